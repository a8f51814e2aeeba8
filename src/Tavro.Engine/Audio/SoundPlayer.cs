using System.Numerics;

namespace Tavro.Engine.Audio;

/// <summary>Plays cues by name. Without a device everything answers as usual and nothing is heard.</summary>
public sealed class SoundPlayer
{
    private const float Near = 6, Far = 26, HalfScreen = 16, MostPan = 0.8f;

    private readonly float[] _volumes = [1, 1, 1, 1];
    private readonly List<SoundRun> _playing = [];
    private readonly Stack<SoundRun> _idle = [];
    private readonly Rng _chance = new(0);      // of its own: a variant must not change the course of the game
    private Playing _music;

    public SoundBank Bank { get; set; } = new([]);
    public ISoundDevice? Device { get; set; }

    /// <summary>From where one listens; of several places the nearest hears. Without any, all sounds are near.</summary>
    public List<Vector3> Listeners { get; } = [];

    /// <summary>Sounds are heard from this place alone: one hears what one looks at.</summary>
    internal void ListenAt(Vector3 place)
    {
        Listeners.Clear();
        Listeners.Add(place);
    }

    /// <summary>0 to 1, also for what is playing already.</summary>
    public float this[Bus bus]
    {
        get => _volumes[(int)bus];
        set => _volumes[(int)bus] = Math.Clamp(value, 0, 1);
    }

    public float MasterVolume
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, 1);
            if (Device != null)
                Device.MasterVolume = field;
        }
    } = 1;

    /// <summary>The name of the music that plays or is on its way.</summary>
    public string? Music => _music.Run?.Cue.Name;

    /// <summary>An unknown name answers like silence.</summary>
    public Playing Play(string name, Vector3? at = null, bool loops = false, float volume = 1, float pitch = 1) =>
        Start(name, at, source: null, loops, volume, pitch);

    /// <summary>Sounds where an object is, follows it and ends with it.</summary>
    public Playing Play(string name, SceneObject source, bool loops = false, float volume = 1, float pitch = 1) =>
        Start(name, source.Position, source, loops, volume, pitch);

    /// <summary>
    /// One piece at a time: the old one fades out while the new one fades in. Null is silence.
    /// Pieces of the same length are readings of one tune: the new one goes on where the old one is, so players seem to join in or to leave.
    /// </summary>
    public void PlayMusic(string? name, float fade = 1.5f)
    {
        if (Music == name)
            return;
        var before = _music;
        before.FadeOut(fade);
        _music = name == null ? default : Play(name, loops: true);
        if (_music.Run is not { } run)
            return;
        run.Before = before;
        run.FadeIn(fade);
    }

    /// <summary>At the end of the game: silence, at once.</summary>
    internal void Silence()
    {
        foreach (var playing in _playing)
            playing.Voice?.Stop();
        _playing.Clear();
    }

    private Playing Start(string name, Vector3? at, SceneObject? source, bool loops, float volume, float pitch)
    {
        if (!Bank.Cues.TryGetValue(name, out var cue))
        {
            // A game without any sounds is one that nobody listens to.
            if (Bank.Cues.Count > 0)
                GameLoop.Miss("sound", name);
            return default;
        }
        var playing = _idle.TryPop(out var idle) ? idle : new SoundRun();
        playing.Prepare(cue, at, source, volume, pitch);
        _playing.Add(playing);
        if (!loops && !cue.Loops)
            Open(playing, Bank.Get(name, _chance.Range(0, cue.Variants)), loops: false);
        else if (Device != null)
            Bank.Prepare(name);      // a long piece is heard from the step that finds it made
        return new(playing);
    }

    private void Open(SoundRun playing, Pcm pcm, bool loops)
    {
        int from = playing.Before.Run is { Voice: { } voice, Pcm: { } old } && old.Samples.Length == pcm.Samples.Length ? voice.Moment : 0;
        if (pcm.Made < Math.Min(from + 2 * Sound.Rate, pcm.Samples.Length / pcm.Channels))
            return;      // it is being made much faster than it plays
        playing.Before = default;
        playing.Pcm = pcm;
        playing.SecondsLeft = loops ? double.PositiveInfinity : pcm.Seconds / playing.Pitch;
        playing.Voice = Device?.Play(pcm, loops, playing.Pitch, from);
    }

    internal void Step()
    {
        for (int i = _playing.Count - 1; i >= 0; i--)
        {
            var playing = _playing[i];
            if (playing.Pcm == null && playing.IsRunning && Bank.TryGet(playing.Cue.Name) is { } pcm)
                Open(playing, pcm, loops: true);
            if (playing.Advance(Clock.RealDelta))
            {
                Place(playing);
                continue;
            }
            playing.Voice?.Stop();
            _playing.RemoveAt(i);
            if (playing.Cue is { Bus: Bus.Music } piece && !IsPlaying(piece))
                Bank.Forget(piece.Name);
            playing.Forget();
            _idle.Push(playing);
        }
    }

    private bool IsPlaying(Cue cue) => _playing.Exists(playing => playing.Cue == cue);

    private void Place(SoundRun playing)
    {
        if (playing.Source.Live() is { } source)
            playing.At = source.Position;
        if (playing.Voice is not { } voice)
            return;
        float volume = playing.Loudness * _volumes[(int)playing.Cue.Bus], pan = 0;
        if (playing.At is { } at && Listeners.Count > 0)
        {
            var listener = Nearest(at);
            float heard = Math.Clamp((Far - Vector3.Distance(listener, at)) / (Far - Near), 0, 1);
            volume *= heard * heard;
            pan = Math.Clamp((at.X - listener.X) / HalfScreen, -MostPan, MostPan);
        }
        voice.Place(volume, pan);
        voice.Update();
    }

    private Vector3 Nearest(Vector3 at)
    {
        var nearest = Listeners[0];
        foreach (var listener in Listeners)
            if (Vector3.DistanceSquared(listener, at) < Vector3.DistanceSquared(nearest, at))
                nearest = listener;
        return nearest;
    }
}
