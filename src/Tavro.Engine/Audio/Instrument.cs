using System.Runtime.CompilerServices;

namespace Tavro.Engine.Audio;

/// <summary>One note as an instrument is asked for it; force runs from 0 to 1.</summary>
public readonly record struct Stroke(double Hz, double Seconds, double Force, Dice Dice);

/// <summary>A recipe for notes, with the range (as MIDI numbers) in which it sounds like itself.</summary>
public sealed class Instrument(string name, int lowest, int highest, Func<Stroke, Stereo> play)
{
    private readonly Lazy<double> _evenness = new(() =>
    {
        var probe = play(new(440 * Math.Pow(2, ((lowest + highest) / 2 - 69) / 12.0), .5, .8, new(1)));
        return Math.Pow(10, (-20 - Mix.Loudness(.1, probe.Left.Samples)) / 20);
    });

    public string Name => name;
    public int Lowest => lowest;
    public int Highest => highest;

    /// <summary>The gain that makes every instrument as loud to the ear as any other, so that the levels in a song are its balance.</summary>
    public double Evenness => _evenness.Value;

    public Stereo Play(Stroke note) => play(note);

    /// <summary>A string plucked at a point of its length (.5 is the middle, hollow; .1 near the bridge, bright). It is damped when its note ends.</summary>
    public static Sound Plucked(Stroke note, double ring, double point, double softness, double release = .25)
    {
        Span<Mode> modes = stackalloc Mode[16];
        var length = ring * Math.Pow(220 / note.Hz, .4);
        for (var n = 1; n <= modes.Length; n++)
            modes[n - 1] = new(n * Math.Sqrt(1 + .00012 * n * n), Math.Sin(Math.PI * n * point) / Math.Pow(n, softness + .5 * (1 - note.Force)), length / (1 + .22 * (n - 1)));
        return Sound.Struck(note.Hz, Math.Min(length, note.Seconds + release), modes).Edges(.001, release);
    }

    /// <summary>A breathing voice on few harmonics: it starts softly, and longer notes begin to sway.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static Sound Blown(Stroke note, ReadOnlySpan<double> harmonics, double breath, double attack = .05, double release = .12, double sway = .13)
    {
        const int size = 1024;
        var wave = new float[size + 1];
        for (var n = 1; n <= harmonics.Length && n * note.Hz < Sound.Rate * .45; n++)
            for (var i = 0; i <= size; i++)
                wave[i] += (float)harmonics[n - 1] * Sound.SineAt((double)n * i / size);
        var sound = new Sound(note.Seconds + release);
        double phase = 0, step = 0;
        for (var i = 0; i < sound.Samples.Length; i++)
        {
            if (i % 16 == 0)
            {
                var time = (double)i / Sound.Rate;
                var bend = sway * Math.Clamp((time - .22) * 2.5, 0, 1) * Sound.SineAt(time * 5.1) - .35 * Math.Exp(-time * 45);     // comes up to the pitch from just below
                step = note.Hz * size / Sound.Rate * Math.Pow(2, bend / 12);
            }
            var index = (int)phase;
            sound.Samples[i] = wave[index] + (float)(phase - index) * (wave[index + 1] - wave[index]);
            if ((phase += step) >= size)
                phase -= size;
        }
        if (breath > 0)
            sound += note.Dice.Noise(sound.Seconds).Band(Math.Min(note.Hz * 2, 5000), 1.2) * breath;
        return sound.Edges(attack, release);
    }
}
