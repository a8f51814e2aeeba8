using Raylib_cs;
using Tavro.Engine;
using Tavro.Engine.Audio;
using Sound = Tavro.Engine.Audio.Sound;
using Voice = Raylib_cs.Sound;

namespace Tavro.Backend;

/// <summary>Plays through the window library. Short sounds are loaded once and copied, long ones are streamed from their samples.</summary>
public sealed unsafe class RaylibSound : ISoundDevice, IDisposable
{
    private const int Chunk = 16384;      // half a second; two of them wait in a stream, so a long frame is not heard
    private const int MostCopies = 4;

    private readonly Dictionary<Pcm, List<Copy>> _loaded = [];

    private RaylibSound() => Raylib.SetAudioStreamBufferSizeDefault(Chunk);

    public float MasterVolume { set => Raylib.SetMasterVolume(value); }

    /// <summary>Null when the machine has no sound device.</summary>
    public static RaylibSound? Open()
    {
        Raylib.InitAudioDevice();
        if (Raylib.IsAudioDeviceReady())
            return new RaylibSound();
        Log.Warn("There is no sound device: the game goes on in silence.");
        return null;
    }

    public IVoice? Play(Pcm pcm, bool loops, float pitch, int from) => loops ? new Streamed(pcm, pitch, from) : new Short(FreeCopy(pcm), pitch);

    public void Dispose()
    {
        foreach (var copies in _loaded.Values)
        {
            foreach (var alias in copies.Skip(1))
                Raylib.UnloadSoundAlias(alias.Voice);
            Raylib.UnloadSound(copies[0].Voice);
        }
        Raylib.CloseAudioDevice();
    }

    /// <summary>Playing a sound again cuts it off, so a few copies share its samples.</summary>
    private Copy FreeCopy(Pcm pcm)
    {
        if (!_loaded.TryGetValue(pcm, out var copies))
            _loaded[pcm] = copies = [new(Load(pcm))];
        foreach (var copy in copies)
            if (!Raylib.IsSoundPlaying(copy.Voice))
                return copy;
        if (copies.Count < MostCopies)
            copies.Add(new(Raylib.LoadSoundAlias(copies[0].Voice)));
        return copies[^1];
    }

    private static Voice Load(Pcm pcm)
    {
        fixed (short* data = pcm.Samples)
            return Raylib.LoadSoundFromWave(new Raylib_cs.Wave      // copies, so the samples need not stay where they are
            {
                SampleCount = (uint)(pcm.Samples.Length / pcm.Channels), SampleRate = Sound.Rate, SampleSize = 16, Channels = (uint)pcm.Channels, Data = data,
            });
    }

    /// <summary>The library's pan runs from 0, right, to 1, left.</summary>
    private static float Turn(float pan) => 0.5f - pan / 2;

    private sealed class Copy(Voice voice)
    {
        public Voice Voice => voice;

        /// <summary>Who has begun it last.</summary>
        public Short? Player { get; set; }
    }

    /// <summary>Its copy may play for somebody else before the game notices that it is over: from then on it leaves it alone.</summary>
    private sealed class Short : IVoice
    {
        private readonly Copy _copy;

        public Short(Copy copy, float pitch)
        {
            _copy = copy;
            _copy.Player = this;
            Raylib.SetSoundPitch(copy.Voice, pitch);
            Raylib.SetSoundVolume(copy.Voice, 0);
            Raylib.PlaySound(copy.Voice);
        }

        private bool IsHeard => _copy.Player == this;

        public void Place(float volume, float pan)
        {
            if (!IsHeard)
                return;
            Raylib.SetSoundVolume(_copy.Voice, volume);
            Raylib.SetSoundPan(_copy.Voice, Turn(pan));
        }

        public int Moment => 0;
        public void Update() { }

        public void Stop()
        {
            if (IsHeard)
                Raylib.StopSound(_copy.Voice);
        }
    }

    private sealed class Streamed : IVoice
    {
        private readonly AudioStream _stream;
        private readonly Pcm _pcm;
        private readonly short[] _chunk;
        private readonly float _pitch;
        private int _next, _heard;
        private float _since;

        public Streamed(Pcm pcm, float pitch, int from)
        {
            (_pcm, _pitch, _heard, _next) = (pcm, pitch, from, from * pcm.Channels);
            _chunk = new short[Chunk * pcm.Channels];
            _stream = Raylib.LoadAudioStream(Sound.Rate, 16, (uint)pcm.Channels);
            Raylib.SetAudioStreamVolume(_stream, 0);
            Raylib.SetAudioStreamPitch(_stream, pitch);
            Feed();
            Raylib.PlayAudioStream(_stream);
        }

        public void Place(float volume, float pan)
        {
            Raylib.SetAudioStreamVolume(_stream, volume);
            Raylib.SetAudioStreamPan(_stream, Turn(pan));
        }

        public int Moment => (_heard + (int)(_since * _pitch * Sound.Rate)) % (_pcm.Samples.Length / _pcm.Channels);

        public void Update()
        {
            _since += Clock.RealDelta;
            if (!Raylib.IsAudioStreamProcessed(_stream))
                return;
            // The other half of the buffer begins to be heard.
            _heard = (_next + _pcm.Samples.Length - _chunk.Length) % _pcm.Samples.Length / _pcm.Channels;
            _since = 0;
            Feed();
        }

        /// <summary>Hands over what is due, round and round.</summary>
        private void Feed()
        {
            while (Raylib.IsAudioStreamProcessed(_stream))
            {
                for (int filled = 0; filled < _chunk.Length;)
                {
                    int count = Math.Min(_chunk.Length - filled, _pcm.Samples.Length - _next);
                    Array.Copy(_pcm.Samples, _next, _chunk, filled, count);
                    filled += count;
                    _next = (_next + count) % _pcm.Samples.Length;
                }
                fixed (short* data = _chunk)
                    Raylib.UpdateAudioStream(_stream, data, Chunk);
            }
        }

        public void Stop() => Raylib.UnloadAudioStream(_stream);
    }
}
