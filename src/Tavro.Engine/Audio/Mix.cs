using System.Numerics;
using System.Runtime.InteropServices;

namespace Tavro.Engine.Audio;

/// <summary>What one stroke of an instrument gives: two channels, or the same one twice.</summary>
public readonly record struct Stereo(Sound Left, Sound Right)
{
    public static implicit operator Stereo(Sound sound) => new(sound, sound);
}

/// <summary>A stereo stretch of time to lay sounds on. On a loop, what rings beyond the end comes back at the beginning.</summary>
public sealed class Mix(double seconds, bool loops)
{
    private const double WarmUp = 4;

    private readonly float[] _left = Channel(seconds), _right = Channel(seconds), _toRoom = Channel(seconds);

    private static float[] Channel(double seconds) => new float[(int)Math.Ceiling(seconds * Sound.Rate / Limiter.Block) * Limiter.Block];

    public double Seconds => (double)_left.Length / Sound.Rate;

    /// <summary>Pan runs from -1, left, to 1, right; room is the share that is also sent to the reverb.</summary>
    public void Add(Stereo sound, double at, double gain = 1, double pan = 0, double room = 0)
    {
        var angle = (pan + 1) * Math.PI / 4;
        double left = gain * Math.Cos(angle) * Math.Sqrt(2), right = gain * Math.Sin(angle) * Math.Sqrt(2);
        Lay(sound.Left.Samples, _left, at, left);
        Lay(sound.Right.Samples, _right, at, right);
        if (room > 0)
            Lay(sound.Left.Samples, _toRoom, at, gain * room);
    }

    /// <summary>Adds the room, brings the whole to a loudness (in LUFS, about as BS.1770 weighs it) and holds back what would clip.</summary>
    public Pcm Finish(double loudness, Room room)
    {
        var (roomLeft, roomRight) = room.Play(_toRoom, loops ? WarmUp : 0);
        Lay(roomLeft, _left, 0, 1);
        Lay(roomRight, _right, 0, 1);
        foreach (var channel in new[] { _left, _right })
            new Sound(channel).Filter(30, .7, 1, -1 / .7, -1, loops ? WarmUp : 0);          // nothing useful lies below 30 Hz
        var gain = (float)Math.Pow(10, (loudness - Loudness(.4, _left, _right)) / 20);
        return Master(gain, loops, _left, _right);
    }

    /// <summary>One channel, for effects that are placed in the world. Short sounds are weighed by their loudest tenth of a second or so.</summary>
    public static Pcm Finish(Sound sound, double loudness)
    {
        sound.High(35);
        return Master((float)Math.Pow(10, (loudness - Loudness(.1, sound.Samples)) / 20), false, sound.Samples);
    }

    /// <summary>The mean over the blocks that are not more than 10 dB below the mean of all, with treble and bass weighed as heard.</summary>
    public static double Loudness(double window, params float[][] channels)
    {
        var size = (int)(window * Sound.Rate);
        var blocks = new double[channels[0].Length / size + 1];
        foreach (var channel in channels)
        {
            var heard = AsHeard(channel);
            for (var i = 0; i < heard.Length; i++)
                blocks[i / size] += heard[i] * heard[i] / size;
        }
        var gate = blocks.Average() / 10;
        return 10 * Math.Log10(blocks.Where(block => block >= gate).DefaultIfEmpty().Average() + 1e-12) - .7;
    }

    /// <summary>The ear takes little notice of deep bass and a little more of treble.</summary>
    public static float[] AsHeard(float[] samples) => new Sound((float[])samples.Clone()).High(60, .5).Filter(1600, .7, 1.58, -.58 / .7, -.58).Samples;

    private void Lay(float[] from, float[] onto, double at, double gain)
    {
        var place = (int)Math.Round(at * Sound.Rate);
        if (loops)
            place = (place % onto.Length + onto.Length) % onto.Length;
        for (var done = 0; done < from.Length && place < onto.Length;)
        {
            var count = Math.Min(from.Length - done, onto.Length - place);
            AddScaled(from.AsSpan(done, count), onto.AsSpan(place, count), (float)gain);
            done += count;
            place = loops ? 0 : onto.Length;
        }
    }

    internal static void AddScaled(ReadOnlySpan<float> from, Span<float> onto, float gain)
    {
        var source = MemoryMarshal.Cast<float, Vector<float>>(from);
        var target = MemoryMarshal.Cast<float, Vector<float>>(onto);
        for (var i = 0; i < source.Length; i++)
            target[i] += source[i] * gain;
        for (var i = source.Length * Vector<float>.Count; i < from.Length; i++)
            onto[i] += from[i] * gain;
    }

    private static Pcm Master(float gain, bool loops, params float[][] channels)
    {
        const int size = Limiter.Block;
        float[] left = channels[0], right = channels[^1];
        int length = left.Length, blocks = (length + size - 1) / size;
        var limiter = new Limiter(gain, blocks, loops);
        for (int b = 0; b < blocks; b++)
            limiter.Hear(b, left.AsSpan(b * size, Math.Min(size, length - b * size)), right.AsSpan(b * size, Math.Min(size, length - b * size)));
        var pcm = new short[length * channels.Length];
        for (int b = 0; b < blocks; b++)
        {
            float now = limiter.At(b) * short.MaxValue, change = (limiter.At(b + 1) * short.MaxValue - now) / size;
            for (int i = b * size; i < Math.Min(length, (b + 1) * size); i++, now += change)
                for (int c = 0; c < channels.Length; c++)
                    pcm[i * channels.Length + c] = (short)Math.Clamp(MathF.Round(channels[c][i] * now), short.MinValue, short.MaxValue);
        }
        return new(pcm, channels.Length);
    }
}
