using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

namespace Tavro.Engine.Audio;

public enum Wave { Sine, Triangle, Saw, Square }

/// <summary>
/// A value that may move over the length of a sound: 440, (220, 880) or (300, 900, 200). It moves by ratio, as the ear hears, so it never touches 0.
/// </summary>
public readonly record struct Glide(double From, double Middle, double To)
{
    public static implicit operator Glide(double value) => new(value, value, value);
    public static implicit operator Glide((double From, double To) glide) => new(glide.From, Math.Sqrt(glide.From * glide.To), glide.To);
    public static implicit operator Glide((double From, double Middle, double To) glide) => new(glide.From, glide.Middle, glide.To);

    public double At(double part) => From == Middle && Middle == To ? From
        : part < .5 ? From * Math.Pow(Middle / From, part * 2) : Middle * Math.Pow(To / Middle, part * 2 - 1);
}

/// <summary>One ringing partial of a struck or plucked thing: its pitch as a multiple, its strength, the seconds until it has faded by 60 dB.</summary>
public readonly record struct Mode(double Ratio, double Gain, double Decay);

/// <summary>
/// One channel of samples. Makers (<see cref="Tone"/>, <see cref="Fm"/>, <see cref="Struck"/>, <see cref="Dice.Noise"/>) start a sound, the other
/// operations work on it in place and hand it back, and + lays two over each other: Tone(Sine, (190, 70), .15).Hit(.12) + dice.Noise(.05).Low(1800).Hit(.03).
/// </summary>
public sealed class Sound(float[] samples)
{
    public const int Rate = 32000;
    private const int Step = 16;                    // moving values are worked out anew every half millisecond

    private static readonly float[] Sines = [.. Enumerable.Range(0, 4098).Select(i => (float)Math.Sin(i * Math.Tau / 4096))];

    public float[] Samples { get; } = samples;
    public double Seconds => (double)Samples.Length / Rate;

    public Sound(double seconds) : this(new float[Math.Max(1, (int)(seconds * Rate))]) { }

    // ---- makers ----

    /// <summary>An oscillator without harmonics above half the sample rate. Vibrato is in semitones.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static Sound Tone(Wave wave, Glide hz, double seconds, double vibrato = 0, double vibratoRate = 5.5)
    {
        var sound = new Sound(seconds);
        var samples = sound.Samples;
        double phase = 0, step = 0, triangle = 0;
        for (var i = 0; i < samples.Length; i++)
        {
            if (i % Step == 0)
                step = hz.At((double)i / samples.Length) / Rate * (vibrato == 0 ? 1 : Math.Pow(2, vibrato / 12 * Math.Sin(Math.Tau * vibratoRate * i / Rate)));
            phase += step;
            phase -= (int)phase;
            if (wave == Wave.Sine)
            {
                samples[i] = SineAt(phase);
                continue;
            }
            var saw = 2 * phase - 1 - Corner(phase, step);
            var shifted = phase + .5 - (int)(phase + .5);
            var square = saw - (2 * shifted - 1 - Corner(shifted, step));
            triangle = 4 * step * square + (1 - step) * triangle;       // a triangle is a summed square; the small leak keeps it centred
            samples[i] = (float)(wave == Wave.Saw ? saw : wave == Wave.Square ? square : triangle);
        }
        return sound;
    }

    /// <summary>One sine bending the phase of another: bells at uneven ratios, soft electric pianos at even ones. The bend glides as the index does.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static Sound Fm(Glide hz, double ratio, Glide index, double seconds)
    {
        var sound = new Sound(seconds);
        var samples = sound.Samples;
        double carrier = 0, modulator = 0, step = 0, bend = 0;
        for (var i = 0; i < samples.Length; i++)
        {
            if (i % Step == 0)
            {
                step = hz.At((double)i / samples.Length) / Rate;
                bend = index.At((double)i / samples.Length) / Math.Tau;
            }
            carrier += step;
            carrier -= (int)carrier;
            modulator += step * ratio;
            modulator -= (int)modulator;
            samples[i] = SineAt(carrier + bend * SineAt(modulator) + 8);    // + 8 keeps the phase above 0
        }
        return sound;
    }

    /// <summary>Mallets, bells, strings: a sum of fading sines, eight of them worked out at a time.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static Sound Struck(double hz, double seconds, params ReadOnlySpan<Mode> modes)
    {
        var sound = new Sound(seconds);
        var samples = sound.Samples;
        Span<double> a = stackalloc double[8], b = stackalloc double[8], y1 = stackalloc double[8], y2 = stackalloc double[8];
        for (var first = 0; first < modes.Length; first += 8)
        {
            a.Clear();
            b.Clear();
            y1.Clear();
            y2.Clear();
            int length = 0, lengthOfFour = 0;
            for (var k = 0; k < 8 && first + k < modes.Length; k++)
            {
                var mode = modes[first + k];
                var angle = Math.Tau * hz * mode.Ratio / Rate;
                if (angle > 2.8 || mode.Gain == 0)
                    continue;                                           // would fold back as a false tone, or is not there
                var fade = Math.Pow(.001, 1 / (mode.Decay * Rate));
                a[k] = 2 * fade * Math.Cos(angle);
                b[k] = -fade * fade;
                y1[k] = -mode.Gain * Math.Sin(angle) / fade;
                y2[k] = -mode.Gain * Math.Sin(2 * angle) / (fade * fade);
                var last = Math.Min((int)(mode.Decay * Rate * 1.25), samples.Length);
                (length, lengthOfFour) = (Math.Max(length, last), k < 4 ? lengthOfFour : Math.Max(lengthOfFour, last));
            }
            var (va, vb, v1, v2) = (Vector256.Create<double>(a), Vector256.Create<double>(b), Vector256.Create<double>(y1), Vector256.Create<double>(y2));
            var (wa, wb, w1, w2) =
                (Vector256.Create<double>(a[4..]), Vector256.Create<double>(b[4..]), Vector256.Create<double>(y1[4..]), Vector256.Create<double>(y2[4..]));
            for (var i = 0; i < lengthOfFour; i++)
            {
                Vector256<double> next = va * v1 + vb * v2, other = wa * w1 + wb * w2;
                v2 = v1;
                v1 = next;
                w2 = w1;
                w1 = other;
                samples[i] += (float)Vector256.Sum(next + other);
            }
            for (var i = lengthOfFour; i < length; i++)                 // the second four have usually faded by now
            {
                var next = va * v1 + vb * v2;
                (v2, v1) = (v1, next);
                samples[i] += (float)Vector256.Sum(next);
            }
        }
        return sound.Edges(0, .01);
    }

    // ---- shaping ----

    /// <summary>Starts at once and fades by 60 dB within the decay.</summary>
    public Sound Hit(double decay, double attack = .002)
    {
        double level = 1, fade = Math.Pow(.001, 1 / (decay * Rate));
        for (var i = 0; i < Samples.Length; i++)
            Samples[i] *= (float)(level *= fade);
        return Edges(attack, .005);
    }

    /// <summary>Rounds off the beginning and the end.</summary>
    public Sound Edges(double attack, double release)
    {
        int rise = Math.Min((int)(attack * Rate), Samples.Length), fall = Math.Min((int)(release * Rate), Samples.Length);
        for (var i = 0; i < rise; i++)
            Samples[i] *= .5f - .5f * SineAt(.25 + .5 * i / rise);
        for (var i = 0; i < fall; i++)
            Samples[^(i + 1)] *= .5f - .5f * SineAt(.25 + .5 * i / fall);
        return this;
    }

    public Sound Low(Glide hz, double peak = .7) => Filter(hz, peak, 0, 0, 1);
    public Sound High(Glide hz, double peak = .7) => Filter(hz, peak, 1, -1 / peak, -1);
    public Sound Band(Glide hz, double peak = 2) => Filter(hz, peak, 0, 1 / peak, 0);

    /// <summary>
    /// A state-variable filter; what comes out is a blend of its input, its band and its low output. For loops, a warm-up starts it as the end left it.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public Sound Filter(Glide hz, double peak, double input, double band, double low, double warmUp = 0)
    {
        double s1 = 0, s2 = 0, a1 = 0, a2 = 0, a3 = 0;
        for (var i = -Math.Min((int)(warmUp * Rate), Samples.Length); i < Samples.Length; i++)
        {
            if (i % Step == 0)
            {
                var g = Math.Tan(Math.PI * Math.Min(.48, hz.At(Math.Max(0d, i) / Samples.Length) / Rate));
                a1 = 1 / (1 + g * (g + 1 / peak));
                a2 = g * a1;
                a3 = g * a2;
            }
            double x = Samples[i < 0 ? i + Samples.Length : i], v3 = x - s2, v1 = a1 * s1 + a2 * v3, v2 = s2 + a2 * s1 + a3 * v3;
            s1 = 2 * v1 - s1;
            s2 = 2 * v2 - s2;
            if (i >= 0)
                Samples[i] = (float)(input * x + band * v1 + low * v2);
        }
        return this;
    }

    public Sound Tremolo(double rate, double depth, double phase = 0)
    {
        for (var i = 0; i < Samples.Length; i++)
            Samples[i] *= (float)(1 - depth * (.5 + .5 * SineAt(phase + rate * i / Rate)));
        return this;
    }

    /// <summary>Warms and thickens: loud parts are rounded, not cut.</summary>
    public Sound Drive(double amount)
    {
        foreach (ref var sample in Samples.AsSpan())
            sample = MathF.Tanh(sample * (float)amount);
        return this;
    }

    /// <summary>Moves the sound later, for laying it over another.</summary>
    public Sound After(double seconds)
    {
        var later = new Sound(Seconds + seconds);
        Samples.CopyTo(later.Samples, later.Samples.Length - Samples.Length);
        return later;
    }

    public Sound Echo(double seconds, double gain, int times)
    {
        var sum = this;
        for (var i = 1; i <= times; i++)
            sum += After(seconds * i) * Math.Pow(gain, i);
        return sum;
    }

    /// <summary>Lets the sound ring in a small bright room.</summary>
    public Sound Ring(double seconds = .8, double amount = .25)
    {
        var longer = this + new Sound(Seconds + seconds);
        var (left, _) = new Room(seconds, .6, 5000).Play(longer.Samples, 0);
        return (longer + new Sound(left) * amount).Edges(0, seconds * .3);
    }

    public static Sound operator +(Sound one, Sound other)
    {
        var (longer, shorter) = one.Samples.Length >= other.Samples.Length ? (one, other) : (other, one);
        var sum = new Sound((float[])longer.Samples.Clone());
        for (var i = 0; i < shorter.Samples.Length; i++)
            sum.Samples[i] += shorter.Samples[i];
        return sum;
    }

    public static Sound operator *(Sound sound, double gain)
    {
        foreach (ref var sample in sound.Samples.AsSpan())
            sample *= (float)gain;
        return sound;
    }

    /// <summary>The sine of a phase in turns, which must not be below 0.</summary>
    internal static float SineAt(double turns)
    {
        var place = (turns - (int)turns) * 4096;
        var index = (int)place;
        return Sines[index] + (float)(place - index) * (Sines[index + 1] - Sines[index]);
    }

    /// <summary>Rounds the jump of a saw over the two samples around it, which removes most of the harmonics that cannot be held.</summary>
    private static double Corner(double phase, double step)
    {
        if (phase < step)
            return 2 * (phase /= step) - phase * phase - 1;
        return phase > 1 - step ? (phase = (phase - 1) / step) * phase + 2 * phase + 1 : 0;
    }
}
