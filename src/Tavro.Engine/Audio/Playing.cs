namespace Tavro.Engine.Audio;

/// <summary>
/// A sound that was started. It ends by the game's clock, so a machine without a sound device behaves like any other. A routine may wait for it.
/// </summary>
public readonly struct Playing
{
    private readonly SoundRun? _run;
    private readonly int _use;

    internal Playing(SoundRun run) => (_run, _use) = (run, run.Use);

    /// <summary>None when it is over and another sound uses its run.</summary>
    internal SoundRun? Run => _run?.Use == _use ? _run : null;

    public bool IsPlaying => Run is { IsRunning: true };

    public static implicit operator Wait(Playing playing) => Wait.For(playing._run, playing._use);

    /// <summary>Over at once for the game; for the ear it takes a moment, which saves a click.</summary>
    public void Stop() => Run?.Stop();

    public void FadeIn(float seconds) => Run?.FadeIn(seconds);
    public void FadeOut(float seconds) => Run?.FadeOut(seconds);
}
