namespace Tavro.Game;

/// <summary>
/// Seconds that have to pass before the rules go on: with a cast, with a plant that is pulled up, with getting up again. Whoever waits for it ticks it; a bar
/// may show it.
/// </summary>
public sealed class Countdown(float seconds)
{
    private float _passed;

    public bool IsRunning { get; private set; } = true;

    /// <summary>The part of it that has passed, 0 to 1.</summary>
    public float Passed => seconds > 0 ? MathF.Min(1, _passed / seconds) : 1;

    /// <summary>Once in each step. True in the one in which it comes to its end, and never again.</summary>
    public bool Tick(float delta)
    {
        if (!IsRunning)
            return false;
        _passed += delta;
        IsRunning = _passed < seconds;
        return !IsRunning;
    }

    /// <summary>Ends it before its time: what it was for does not happen.</summary>
    public void Stop() => IsRunning = false;
}
