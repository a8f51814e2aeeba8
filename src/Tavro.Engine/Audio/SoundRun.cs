using System.Numerics;

namespace Tavro.Engine.Audio;

/// <summary>One run of a sound, from its start until nothing of it is heard any more.</summary>
internal sealed class SoundRun : Reused
{
    private const float Click = 0.04f;
    private float _volume, _fade, _fadePerSecond;
    private bool _isPlaying;

    public Cue Cue { get; private set; } = null!;
    public float Pitch { get; private set; }

    /// <summary>Whom it follows, and with whom it ends.</summary>
    public SceneObject? Source { get; private set; }

    /// <summary>Where it sounds; null is everywhere alike.</summary>
    public Vector3? At { get; set; }

    /// <summary>Null until a looping sound has been made.</summary>
    public Pcm? Pcm { get; set; }
    public IVoice? Voice { get; set; }

    /// <summary>The music it takes over from.</summary>
    public Playing Before { get; set; }
    public double SecondsLeft { get; set; }
    public override bool IsRunning => _isPlaying;
    public float Loudness => _volume * _fade;

    public void Prepare(Cue cue, Vector3? at, SceneObject? source, float volume, float pitch)
    {
        Cue = cue;
        At = at;
        Source = source;
        _volume = volume;
        Pitch = pitch;
        SecondsLeft = double.PositiveInfinity;
        _isPlaying = true;
        _fade = 1;
        _fadePerSecond = 0;
    }

    /// <summary>Ends it for whoever kept it, so that it holds nobody while it lies idle.</summary>
    public void Forget()
    {
        Use++;
        Source = null;
        Pcm = null;
        Voice = null;
        Before = default;
        _isPlaying = false;
    }

    public void Stop()
    {
        _isPlaying = false;
        FadeOut(Click);
    }

    public void FadeOut(float seconds) => _fadePerSecond = -1 / MathF.Max(seconds, Click);

    public void FadeIn(float seconds)
    {
        if (seconds > 0)
            (_fade, _fadePerSecond) = (0, 1 / seconds);
    }

    /// <summary>False when it is over.</summary>
    public bool Advance(float seconds)
    {
        if (Source is { IsDestroyed: true } && _isPlaying)
            Stop();
        if (Pcm != null)
            SecondsLeft -= seconds;
        // A long piece may still be in the making: it swells from when it is heard.
        if (Voice != null || _fadePerSecond < 0)
            _fade = Math.Clamp(_fade + _fadePerSecond * seconds, 0, 1);
        bool isOver = SecondsLeft <= 0 || _fade == 0 && _fadePerSecond < 0;
        if (isOver)
            _isPlaying = false;
        return !isOver;
    }
}
