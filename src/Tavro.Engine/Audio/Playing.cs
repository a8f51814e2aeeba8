using System.Numerics;

namespace Tavro.Engine.Audio;

/// <summary>A sound that was started. It ends by the game's clock, so a machine without a sound device behaves like any other. A routine may wait for it.</summary>
public sealed class Playing : IPending
{
    private const float Click = 0.04f;
    private float _fade = 1, _fadePerSecond;

    internal Playing(Cue? cue, Vector3? at, SceneObject? source, float volume, float pitch) =>
        (Cue, At, Source, Volume, Pitch, IsPlaying) = (cue, at, source, volume, pitch, cue != null);

    internal Cue? Cue { get; }
    internal SceneObject? Source { get; }
    internal float Pitch { get; }

    /// <summary>Null until a looping sound has been made.</summary>
    internal Pcm? Pcm { get; set; }
    internal IVoice? Voice { get; set; }

    /// <summary>The music it takes over from.</summary>
    internal Playing? Before { get; set; }
    internal double SecondsLeft { get; set; }

    /// <summary>0 to 1, beside the volume of its bus.</summary>
    public float Volume { get; set; }

    /// <summary>Where it sounds; null is everywhere alike. May be moved while it plays.</summary>
    public Vector3? At { get; set; }

    public bool IsPlaying { get; private set; }
    bool IPending.IsPending => IsPlaying;

    public static implicit operator Wait(Playing playing) => Wait.For(playing);

    /// <summary>Over at once for the game; for the ear it takes a moment, which saves a click.</summary>
    public void Stop()
    {
        IsPlaying = false;
        FadeOut(Click);
    }

    public void FadeOut(float seconds) => _fadePerSecond = -1 / MathF.Max(seconds, Click);

    internal void FadeIn(float seconds)
    {
        if (seconds > 0)
            (_fade, _fadePerSecond) = (0, 1 / seconds);
    }

    internal float Loudness => Volume * _fade;

    /// <summary>False when it is over.</summary>
    internal bool Advance(float seconds)
    {
        if (Source is { IsDestroyed: true } && IsPlaying)
            Stop();
        if (Pcm != null)
            SecondsLeft -= seconds;
        _fade = Math.Clamp(_fade + _fadePerSecond * seconds, 0, 1);
        bool isOver = SecondsLeft <= 0 || _fade == 0 && _fadePerSecond < 0;
        if (isOver)
            IsPlaying = false;
        return !isOver;
    }
}
