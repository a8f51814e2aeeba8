using System.Runtime.CompilerServices;

namespace Tavro.Engine.Audio;

/// <summary>
/// Players at work. A note is made when it begins and laid on a short piece of tape, so a long song needs little memory
/// and can be heard while its end is still being played. A loop begins some seconds before its beginning: what rings over the seam is there.
/// </summary>
internal sealed class Performance
{
    /// <summary>A note on its way: where it begins, in samples, how loud it is for both ears and for the room.</summary>
    public readonly record struct Cued(Instrument Instrument, Stroke Stroke, int At, float Left, float Right, float Room);

    private sealed class Sounding(Stereo sound, Cued cued)
    {
        public Stereo Sound => sound;
        public Cued Cued => cued;
    }

    private const int Chunk = 64 * Limiter.Block, Lag = (Limiter.Ahead + 1) * Limiter.Block, WarmUp = 6 * Sound.Rate;
    private const int MostKept = 4 << 20;           // samples of notes that may come again: 16 MB

    private readonly List<Cued> _notes;
    private readonly short[] _samples;
    private readonly int _length;
    private readonly Room.Echoes _room;
    private readonly Limiter _limiter;
    private readonly List<Sounding> _sounding = [];
    private readonly Dictionary<(Instrument, Stroke), (Stereo Sound, int Used)> _kept = [];
    private readonly float[] _left = new float[Chunk + Lag], _right = new float[Chunk + Lag], _toRoom = new float[Chunk];
    private readonly float[] _drift = new float[4];
    private int _next, _at, _tape, _keptSize;

    /// <summary>The notes need not be in order.</summary>
    public Performance(IEnumerable<Cued> notes, double seconds, bool loops, float gain, Room room)
    {
        int blocks = (int)Math.Ceiling(seconds * Sound.Rate / Limiter.Block);
        (_length, _room, _limiter) = (blocks * Limiter.Block, room.Enter(), new Limiter(gain, blocks, loops));
        _samples = new short[_length * 2];
        _notes = [.. notes.OrderBy(note => note.At)];
        if (loops)
        {
            _at = -Math.Min(WarmUp, _length) / Limiter.Block * Limiter.Block;
            // Whoever still plays then has begun before.
            _notes.InsertRange(0,
                _notes.Where(note => note.At + note.Stroke.Seconds * Sound.Rate > _length + _at).Select(note => note with { At = note.At - _length }).ToList());
        }
        _tape = _at - Lag;
    }

    /// <summary>The piece, of which so far only the first seconds are there.</summary>
    public Pcm Begin(double seconds)
    {
        var pcm = new Pcm(_samples, 2, PlayOn);
        PlayUntil(pcm, (int)(seconds * Sound.Rate));
        return pcm;
    }

    private void PlayOn(Pcm pcm)
    {
        PlayUntil(pcm, _length);
        _sounding.Clear();
        _kept.Clear();
    }

    private void PlayUntil(Pcm pcm, int end)
    {
        while (pcm.Made < Math.Min(end, _length))
        {
            int size = Math.Min(Chunk, (_at < 0 ? 0 : _length) - _at);
            if (size > 0)
                PlayChunk(size);
            int ready = Math.Min(_at - (_at < _length ? Lag : 0), _length);
            if (ready > pcm.Made)
                HandOver(pcm, ready);
        }
    }

    private void PlayChunk(int size)
    {
        // The tape holds what the limiter has not let go yet, then this chunk.
        _left.AsSpan(_at - Lag - _tape, Lag).CopyTo(_left);
        _right.AsSpan(_at - Lag - _tape, Lag).CopyTo(_right);
        _tape = _at - Lag;
        Span<float> left = _left.AsSpan(Lag, size), right = _right.AsSpan(Lag, size), toRoom = _toRoom.AsSpan(0, size);
        left.Clear();
        right.Clear();
        toRoom.Clear();
        for (; _next < _notes.Count && _notes[_next].At < _at + size; _next++)
            _sounding.Add(new Sounding(Make(_notes[_next]), _notes[_next]));
        for (int i = _sounding.Count - 1; i >= 0; i--)
        {
            var (note, sound) = (_sounding[i].Cued, _sounding[i].Sound);
            Lay(sound.Left.Samples, note.At, left, note.Left);
            Lay(sound.Right.Samples, note.At, right, note.Right);
            Lay(sound.Left.Samples, note.At, toRoom, note.Room);
            if (note.At + sound.Left.Samples.Length <= _at + size)
                _sounding.RemoveAt(i);
        }
        _room.Add(toRoom, left, right);
        Centre(left, ref _drift[0], ref _drift[1]);
        Centre(right, ref _drift[2], ref _drift[3]);
        for (int done = 0; done < size; done += Limiter.Block)
            _limiter.Hear((_at + done) / Limiter.Block, left.Slice(done, Limiter.Block), right.Slice(done, Limiter.Block));
        _at += size;
    }

    /// <summary>A note that comes again sounds again, it is not made again.</summary>
    private Stereo Make(Cued note)
    {
        var key = (note.Instrument, note.Stroke);
        if (!_kept.TryGetValue(key, out var kept))
        {
            kept.Sound = note.Instrument.Play(note.Stroke);
            _keptSize += Size(kept.Sound);
        }
        _kept[key] = (kept.Sound, _next);
        if (_keptSize > MostKept)
            foreach (var (old, (sound, _)) in _kept.OrderBy(entry => entry.Value.Used).Take(_kept.Count / 2).ToList())
            {
                _kept.Remove(old);
                _keptSize -= Size(sound);
            }
        return kept.Sound;
    }

    private static int Size(Stereo sound) => sound.Left.Samples.Length * (sound.Left == sound.Right ? 1 : 2);

    private void Lay(float[] from, int at, Span<float> onto, float gain)
    {
        int skip = Math.Max(0, _at - at), start = Math.Max(0, at - _at), count = Math.Min(from.Length - skip, onto.Length - start);
        if (count > 0 && gain != 0)
            Mix.AddScaled(from.AsSpan(skip, count), onto.Slice(start, count), gain);
    }

    /// <summary>Nothing useful lies below 30 Hz.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static void Centre(Span<float> channel, ref float slow, ref float slower)
    {
        const float step = (float)(Math.Tau * 20 / Sound.Rate);
        float one = slow, two = slower;
        foreach (ref float sample in channel)
        {
            sample -= one += step * (sample - one);
            sample -= two += step * (sample - two);
        }
        (slow, slower) = (one, two);
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private void HandOver(Pcm pcm, int ready)
    {
        for (int at = pcm.Made; at < ready; at += Limiter.Block)
        {
            float gain = _limiter.At(at / Limiter.Block) * short.MaxValue;
            float change = (_limiter.At(at / Limiter.Block + 1) * short.MaxValue - gain) / Limiter.Block;
            for (int i = 0; i < Limiter.Block; i++, gain += change)
            {
                _samples[(at + i) * 2] = (short)(_left[at + i - _tape] * gain);
                _samples[(at + i) * 2 + 1] = (short)(_right[at + i - _tape] * gain);
            }
        }
        pcm.Made = ready;
    }
}
