namespace Tavro.Engine;

public sealed class Clock
{
    /// <summary>The length of a step in real time.</summary>
    public const float RealDelta = (float)GameLoop.StepTime;
    internal const int StepsPerSlowTick = 3;

    private DateTime? _date;
    private double _dateSetAt;
    private double _scaledSteps, _nextSlowTick = StepsPerSlowTick;

    /// <summary>Steps since the game began.</summary>
    public long Steps { get; private set; }

    /// <summary>1 in play, 0 while the game is paused. A change holds from the next step.</summary>
    public float Scale { get; set; } = 1;

    /// <summary>Game time since whoever asks last ran: 0 while paused, 0.05 in slow routines, real time in real-time ones.</summary>
    public float Delta { get; internal set; }

    /// <summary>Seconds of game time; stands still while paused.</summary>
    public double Time => _scaledSteps * GameLoop.StepTime;

    public double RealTime => Steps * GameLoop.StepTime;

    internal float ScaledDelta { get; private set; }
    internal bool IsSlowTick { get; private set; }

    /// <summary>The date and time of the computer. Once set, it runs with the game's own steps, so that tests and replays know it.</summary>
    public DateTime Now
    {
#pragma warning disable RS0030      // the one place that asks the computer
        get => _date?.AddSeconds(RealTime - _dateSetAt) ?? DateTime.Now;
#pragma warning restore RS0030
        set => (_date, _dateSetAt) = (value, RealTime);
    }

    internal void Advance()
    {
        Steps++;
        _scaledSteps += Scale;
        Delta = ScaledDelta = (float)(GameLoop.StepTime * Scale);

        IsSlowTick = _scaledSteps >= _nextSlowTick;
        if (IsSlowTick)
            _nextSlowTick += StepsPerSlowTick;
    }
}
