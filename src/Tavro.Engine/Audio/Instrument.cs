using System.Runtime.CompilerServices;
using static Tavro.Engine.Audio.Sound;

namespace Tavro.Engine.Audio;

/// <summary>One note as an instrument is asked for it; force runs from 0 to 1. The same stroke always gives the same sound.</summary>
public readonly record struct Stroke(double Hz, double Seconds, double Force, uint Seed)
{
    /// <summary>A fresh one each time it is asked for.</summary>
    public Dice Dice => new(Seed);
}

/// <summary>A recipe for notes, with the range (as MIDI numbers) in which it sounds like itself.</summary>
public sealed class Instrument(string name, int lowest, int highest, Func<Stroke, Stereo> play)
{
    private readonly Lazy<double> _evenness = new(() =>
    {
        var probe = play(new(440 * Math.Pow(2, ((lowest + highest) / 2 - 69) / 12.0), 1.5, .8, 1));
        return Math.Pow(10, (-20 - Mix.Loudness(.1, probe.Left.Samples)) / 20);
    });

    public string Name => name;
    public int Lowest => lowest;
    public int Highest => highest;

    /// <summary>The gain that makes every instrument as loud to the ear as any other, so that the levels in a song are its balance.</summary>
    public double Evenness => _evenness.Value;

    public Stereo Play(Stroke note) => play(note);

    /// <summary>
    /// A string plucked at a point of its length (.5 is the middle, hollow; .1 near the bridge, bright) over a wooden body with a tone of its own.
    /// It is damped when its note ends.
    /// </summary>
    public static Sound Plucked(Stroke note, double ring, double point, double softness, double release = .25, double body = 0)
    {
        Span<Mode> modes = stackalloc Mode[16];
        var length = ring * Math.Pow(220 / note.Hz, .4);
        for (var n = 1; n <= 14; n++)
            modes[n - 1] = new(
                n * Math.Sqrt(1 + .00012 * n * n), Math.Sin(Math.PI * n * point) / Math.Pow(n, softness + .6 * (1 - note.Force)), length / (1 + .22 * (n - 1)));
        modes[14] = new(104 / note.Hz, body, .16);
        modes[15] = new(211 / note.Hz, body * .7, .1);
        var sound = Struck(note.Hz, Math.Min(length, note.Seconds + release), modes);
        var finger = note.Dice.Noise(.014).Band(Math.Clamp(note.Hz * 5, 900, 3200), 1).Hit(.014);
        for (var i = 0; i < Math.Min(finger.Samples.Length, sound.Samples.Length); i++)
            sound.Samples[i] += finger.Samples[i] * (float)(.5 * note.Force);
        return sound.Edges(.001, release);
    }

    /// <summary>
    /// A breathing voice on few harmonics: it comes up to its pitch from just below, opens as it speaks, and longer notes begin to sway.
    /// The breath is heard most where a note begins.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static Sound Blown(Stroke note, ReadOnlySpan<double> harmonics, double breath, double attack = .05, double release = .12, double sway = .13)
    {
        const int size = 1024;
        float[] round = new float[size + 1], bright = new float[size + 1];
        for (var n = 1; n <= harmonics.Length && n * note.Hz < Rate * .45; n++)
            for (var i = 0; i <= size; i++)
            {
                var wave = (float)harmonics[n - 1] * SineAt((double)n * i / size);
                round[i] += wave / n;
                bright[i] += wave * (1 - 1f / n);                       // what opening up adds
            }
        var sound = new Sound(note.Seconds + release);
        var dice = note.Dice;
        double phase = 0, step = 0, beat = dice.Between(4.7, 5.4);
        float level = 0, shine = 0, air = 0;
        var breathing = breath > 0 ? dice.Noise(sound.Seconds + .001).Band(Math.Min(note.Hz * 2, 5000), 1.2).Samples : [];
        for (var i = 0; i < sound.Samples.Length; i++)
        {
            if (i % 16 == 0)
            {
                var time = (double)i / Rate;
                var wave = Math.Clamp((time - .22) * 2.5, 0, 1) * SineAt(time * beat);
                step = note.Hz * size / Rate * Math.Pow(2, (sway * wave - .35 * Math.Exp(-time * 45)) / 12);
                level = (float)(.9 + .1 * Math.Sin(Math.PI * Math.Min(1, time / note.Seconds)) + .06 * wave);
                shine = (float)((.35 + .8 * note.Force) * (1 - Math.Exp(-time * 16)) * (1 + .3 * wave));
                air = (float)(breath * (1 + 3.5 * Math.Exp(-time * 26)));
            }
            var index = (int)phase;
            var part = (float)(phase - index);
            sound.Samples[i] =
                level * (round[index] + part * (round[index + 1] - round[index]) + shine * (bright[index] + part * (bright[index + 1] - bright[index])));
            if (breath > 0)
                sound.Samples[i] += air * breathing[i];
            if ((phase += step) >= size)
                phase -= size;
        }
        return sound.Edges(attack, release);
    }
}
