using System.Runtime.CompilerServices;

namespace Tavro.Engine.Audio;

/// <summary>
/// Many players at once: strings, choirs, soft pads. Instead of many oscillators, one long wave per octave holds every partial smeared into
/// a narrow band of neighbouring frequencies, as players a little apart in pitch would make it. Both ears read that wave from different places.
/// A steady part in the middle of each band keeps a note from fading when its players happen to cancel each other.
/// </summary>
/// <param name="width">How far apart the players are, in cents.</param>
/// <param name="partial">The strength of a partial, from its number and its frequency.</param>
public sealed class Ensemble(double width, Func<int, double, double> partial)
{
    private const int Size = 1 << 16;
    private const double Steady = 2.4;

    private readonly Lazy<float[]>[] _waves = [.. Enumerable.Range(0, 6).Select(octave => new Lazy<float[]>(() => MakeWave(Base(octave), width, partial)))];

    /// <summary>
    /// The pitch a wave is made for: its partials lie on even steps of the transform, so they stand at the same place half a wave on, for the other ear.
    /// </summary>
    private static double Base(int octave) => 2 * Math.Round(65.4 * Math.Pow(2, octave + .5) * Size / Sound.Rate / 2) * Sound.Rate / Size;

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public Stereo Play(double hz, double seconds, double attack, double release, Dice dice)
    {
        var octave = Math.Clamp((int)Math.Round(Math.Log2(hz / 65.4) - .5), 0, _waves.Length - 1);
        var wave = _waves[octave].Value;
        Sound left = new(seconds + release), right = new(seconds + release);
        double step = hz / Base(octave), l = dice.Between(0, Size), r = (l + Size / 2) % Size;
        for (var i = 0; i < left.Samples.Length; i++)
        {
            int li = (int)l, ri = (int)r;
            left.Samples[i] = wave[li] + (float)(l - li) * (wave[li + 1] - wave[li]);
            right.Samples[i] = wave[ri] + (float)(r - ri) * (wave[ri + 1] - wave[ri]);
            if ((l += step) >= Size)
                l -= Size;
            if ((r += step) >= Size)
                r -= Size;
        }
        return new(left.Edges(attack, release), right.Edges(attack, release));
    }

    private static float[] MakeWave(double hz, double width, Func<int, double, double> partial)
    {
        double[] re = new double[Size], im = new double[Size];
        var dice = new Dice((uint)(hz * 10));
        for (var n = 1; n * hz < Sound.Rate * .35; n++)                 // room for notes half an octave above
        {
            double centre = n * hz * Size / Sound.Rate;
            double spread = Math.Max(.6, centre * (Math.Pow(2, width / 1200) - 1));
            double loud = partial(n, n * hz) / Math.Sqrt(spread);
            for (var bin = (int)(centre - 3 * spread); bin <= centre + 3 * spread; bin++)
            {
                var (sin, cos) = Math.SinCos(dice.Swing() * Math.PI);
                var level = loud * Math.Exp(-Math.Pow((bin - centre) / spread, 2));
                re[bin] += level * cos;
                im[bin] += level * sin;
            }
            var (steadySin, steadyCos) = Math.SinCos(dice.Swing() * Math.PI);
            var steady = Steady * partial(n, n * hz);
            re[(int)Math.Round(centre)] += steady * steadyCos;
            im[(int)Math.Round(centre)] += steady * steadySin;
        }
        Fourier.Transform(re, im);
        var scale = .25 / Math.Sqrt(re.Sum(x => x * x) / Size);
        return [.. re.Append(re[0]).Select(x => (float)(x * scale))];
    }
}

public static class Fourier
{
    /// <summary>The discrete Fourier transform in place, for lengths that are powers of two.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static void Transform(double[] re, double[] im)
    {
        var size = re.Length;
        for (int i = 1, j = 0; i < size; i++)
        {
            var bit = size >> 1;
            for (; (j & bit) != 0; bit >>= 1)
                j ^= bit;
            j ^= bit;
            if (i < j)
            {
                (re[i], re[j]) = (re[j], re[i]);
                (im[i], im[j]) = (im[j], im[i]);
            }
        }
        double[] cos = new double[size / 2], sin = new double[size / 2];
        for (var i = 0; i < size / 2; i++)
            (sin[i], cos[i]) = Math.SinCos(-Math.Tau * i / size);
        for (var half = 1; half < size; half *= 2)
            for (var start = 0; start < size; start += half * 2)
                for (int i = start, turn = 0; i < start + half; i++, turn += size / 2 / half)
                {
                    double x = re[i + half] * cos[turn] - im[i + half] * sin[turn], y = re[i + half] * sin[turn] + im[i + half] * cos[turn];
                    (re[i + half], im[i + half]) = (re[i] - x, im[i] - y);
                    (re[i], im[i]) = (re[i] + x, im[i] + y);
                }
    }
}
