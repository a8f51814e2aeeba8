namespace Tavro.Engine;

/// <summary>One run of a tween, from its creation to its end.</summary>
internal abstract class TweenRun : Reused
{
    private const double Tolerance = 1e-4;
    private object _property = null!;
    private double _duration;
    private bool _isRunning, _hasBegun;

    public object Target { get; private set; } = null!;
    public double Elapsed { get; set; }
    public Ease Ease { get; set; }
    public bool InRealTime { get; set; }
    public Action? Done { get; set; }
    public override bool IsRunning => _isRunning;

    /// <summary>Takes the value from which it starts.</summary>
    protected abstract void Begin();

    /// <param name="way">0 at the start, 1 at the end.</param>
    protected abstract void Apply(float way);

    /// <summary>Makes it free for the next one: nobody reads what it was any more.</summary>
    public abstract void TakeBack();

    protected TweenRun Prepare(object target, object property, float duration)
    {
        Target = target;
        _property = property;
        _duration = duration;
        _isRunning = true;
        _hasBegun = false;
        Elapsed = 0;
        Ease = default;
        InRealTime = false;
        return this;
    }

    /// <summary>Holds nobody while it lies idle.</summary>
    protected void Forget()
    {
        Use++;
        Target = null!;
        _property = null!;
        Done = null;
    }

    public void Stop() => _isRunning = false;

    /// <summary>It takes over its value in its first step. One with a delay begins later, where the others have brought it by then.</summary>
    public bool IsNew(Clock clock) => _isRunning && Elapsed == 0 && Step(clock) > 0;

    private float Step(Clock clock) => InRealTime ? Clock.RealDelta : clock.ScaledDelta;

    public void Advance(Clock clock)
    {
        Elapsed += Step(clock);
        if (Target is ILive { IsDestroyed: true })
            Stop();
        else if (Elapsed >= Tolerance)
            Change();
    }

    private void Change()
    {
        try
        {
            if (!_hasBegun)
            {
                GameLoop.Current.Tweens.MakeWay(this);
                _hasBegun = true;
                Begin();
            }
            bool isLast = Elapsed >= _duration - Tolerance;
            Apply(Ease.At(isLast ? 1 : (float)(Elapsed / _duration)));
            if (isLast)
            {
                Stop();
                Done?.Invoke();
            }
        }
        catch (Exception error) when (GameLoop.Survives(error, Target))
        {
            Stop();
        }
    }

    /// <summary>Ends before another that begins to change the same value.</summary>
    public void Yield(TweenRun beginner)
    {
        if (!_hasBegun || !_isRunning || Target != beginner.Target || _property != beginner._property)
            return;
        // What only swings is put back first, or each interrupted punch would leave a dent.
        if (Ease == Ease.Punch)
            Apply(0);
        Stop();
    }
}
