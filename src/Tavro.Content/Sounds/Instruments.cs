/*
 * Turns a played note into sound: each instrument is a name, a note range and a recipe that takes
 * one Stroke, with its pitch, force, length and dice, and returns a Sound. The songs hand these
 * fields to their parts. Pitched recipes go to the engine's generators, some by way of Tuned, Pan
 * or Upright here, while the massed ones play a shared Ensemble whose function weighs harmonic n
 * lying at hz. Unpitched ones go through Drum, which drops the stroke and gives the recipe only
 * dice. Sounds are layered with + and shaped by chained calls such as Hit, Band and Edges.
 */
using Tavro.Engine.Audio;
using static Tavro.Engine.Audio.Instrument;
using static Tavro.Engine.Audio.Sound;
using static Tavro.Engine.Audio.Wave;

namespace Tavro.Content.Sounds;

/// <summary>The players of our music. Numbers after a name are its lowest and highest note; middle C is 60.</summary>
public static class Instruments
{
    /// <summary>
    /// Above 3200 Hz the weight falls faster, and the two branches meet there without a jump: at
    /// 6400 Hz the extra factor is .5^1.5, about .35.
    /// </summary>
    private static readonly Ensemble _stringWave = new(26, (n, hz) => Math.Pow(n, -1.15) * (hz > 3200 ? Math.Pow(3200 / hz, 1.5) : 1));
    /// <summary>
    /// The peaks sit at fixed frequencies, not fixed harmonics, so the vowel stays put while the
    /// melody moves. The .04 keeps harmonics between the peaks from vanishing.
    /// </summary>
    private static readonly Ensemble _choirWave = new(
        20, (n, hz) => Math.Pow(n, -.8) * (Formant(hz, 620, 160) + .45 * Formant(hz, 1080, 200) + .12 * Formant(hz, 2700, 400) + .04));
    private static readonly Ensemble _humWave = new(14, (n, hz) => Math.Pow(n, -1.5) * (Formant(hz, 280, 170) + .1 * Formant(hz, 1000, 250) + .25));
    private static readonly Ensemble _padWave = new(18, (n, _) => Math.Pow(n, -1.7));
    private static readonly Ensemble _hornWave = new(7, (n, hz) => Math.Pow(n, -.7) * (hz > 900 ? Math.Pow(900 / hz, 1.9) : 1));
    /// <summary>
    /// Even harmonics get half weight: below 2200 Hz the second has .5 * 2^-1.1, about .23, and the
    /// third 3^-1.1, about .30, so it outweighs the second.
    /// </summary>
    private static readonly Ensemble _reedWave = new(9, (n, hz) => (n % 2 == 1 ? 1 : .5) * Math.Pow(n, -1.1) * (hz > 2200 ? Math.Pow(2200 / hz, 2) : 1));
    /// <summary>
    /// Harmonics without an entry, such as 5 and 7, drop to .012. Past 2400 Hz the weight steps
    /// down at once: the fourth of an 880 Hz note lies at 3520 Hz and gets .3 * .4 = .12.
    /// </summary>
    private static readonly Ensemble _pipeWave = new(
        3, (n, hz) => n switch { 1 => 1, 2 => .55, 3 => .16, 4 => .3, 6 => .08, 8 => .12, _ => .012 } * (hz > 2400 ? .4 : 1));

    /// <summary>
    /// A bell curve that is 1 at the centre, about .61 one width away and .14 two widths away. It
    /// is never negative, so peaks can be added without cancelling.
    /// </summary>
    private static double Formant(double hz, double centre, double width) => Math.Exp(-Math.Pow((hz - centre) / width, 2) * .5);

    // Winds
    public static readonly Instrument Flute = new("flute", 60, 96, n => Blown(n, [1, .42, .24, .1, .05, .03, .02], .05));
    public static readonly Instrument Whistle = new("whistle", 67, 98, n => Blown(n, [1, .05, .02], .11, .05, .1, .22));
    public static readonly Instrument Clarinet = new("clarinet", 50, 91, n => Blown(n, [.9, .06, .46, .06, .24, .06, .12, .04, .06, .02], .015, .04, .09, .06));
    public static readonly Instrument BassClarinet = new(
        "bass clarinet", 34, 70, n => Blown(n, [.8, .05, .6, .07, .42, .08, .26, .06, .15, .05, .08, .03, .04], .02, .035, .09, .05));
    public static readonly Instrument Tuba = new("tuba", 28, 58, n => Blown(n, [1, .75, .5, .3, .17, .1, .05, .03], .012, .035, .07, .03));

    // Strings under a finger or a bow
    public static readonly Instrument Guitar = new("guitar", 40, 84, n => Plucked(n, 3.2, .16, .8, .7, .12));
    public static readonly Instrument Ukulele = new("ukulele", 48, 88, n => Plucked(n, 1.4, .21, .75, .35, .1));
    public static readonly Instrument Harp = new("harp", 36, 98, n => Plucked(n, 3.4, .31, 1.2, 1.4));
    public static readonly Instrument Pizzicato = new("pizzicato", 36, 88, n => Plucked(n, .55, .16, 1.2, .3, .16));
    public static readonly Instrument Bass = new("bass", 28, 64, n => Plucked(n, 2, .18, 1.25, .09, .1));
    public static readonly Instrument Fiddle = new("fiddle", 55, 93, n => Blown(n, [1, .62, .5, .36, .32, .2, .16, .12, .1, .07, .05, .03], .03, .05, .09, .2));

    // Things that are struck
    public static readonly Instrument Marimba = new(
        "marimba", 45, 96, n => Tuned(n, 1.15, (1, 1), (3.93, .5 * n.Force), (9.6, .25 * n.Force)) + n.Dice.Noise(.012).Band(2400, 1).Hit(.012) * .5);
    public static readonly Instrument Kalimba = new("kalimba", 48, 96, n => Tuned(n, 1.7, (1, 1), (2.002, .2), (3.01, .1), (5.8, .14 * n.Force)));
    public static readonly Instrument MusicBox = new("music box", 60, 103, n => Tuned(n, 2.1, (1, 1), (1.003, .4), (3.01, .2), (6.1, .14 * n.Force)));
    public static readonly Instrument Celesta = new("celesta", 55, 103, n => Tuned(n, 2.3, (1, 1), (2.003, .25), (4.1, .16 * n.Force), (8.2, .03)));
    /// <summary>
    /// The 1.0045 partial beats against the first, about twice a second at 440 Hz. The knock stays
    /// at 610 Hz whatever the key, and force scales it together with the noise.
    /// </summary>
    public static readonly Instrument ToyPiano = new("toy piano", 40, 98, n =>
        Tuned(n, 1.5, (1, 1), (1.0045, .35), (2.76, .22 * n.Force), (5.41, .16 * n.Force))
            + (n.Dice.Noise(.03).Low(900).Hit(.03) * .5 + Struck(610, .05, new Mode(1, .16, .04))) * n.Force);
    public static readonly Instrument SteelDrum = new("steel drum", 52, 93, n => Pan(n));
    public static readonly Instrument GlassBells = new(
        "glass bells", 60, 100, n => Tuned(n, 3, (1, 1), (1.0035, .6), (2.32, .1), (4.25, .1 * n.Force)).Edges(.012, .05));
    /// <summary>
    /// The tone is made .3 s longer than the note, which leaves room for the .25 s edge at its end.
    /// Decay shortens with pitch: 4 s at 220 Hz, about 2.3 s at 880 Hz.
    /// </summary>
    public static readonly Instrument Piano = new("electric piano", 36, 96, n =>
        (Fm(n.Hz, 1, (.3 + n.Force, .12), n.Seconds + .3).Hit(4 * Math.Pow(220 / n.Hz, .4)) + Struck(n.Hz, .5, new Mode(7.02, .05 * n.Force, .3)))
            .Tremolo(4.2, .1).Edges(.002, .25));
    /// <summary>It washed up in tune, mostly: each note has two strings, and they do not quite agree.</summary>
    public static readonly Instrument OldPiano = new("old piano", 33, 96, n => Upright(n));

    // Many at once
    public static readonly Instrument Strings = new("strings", 36, 93, n => _stringWave.Play(n.Hz, n.Seconds, .28, .45, n.Dice));
    /// <summary>
    /// Same ensemble as Strings, but the length is half the note and at most .16 s: a .2 s note
    /// sounds for .1 s, and anything from .32 s up gets the full .16 s.
    /// </summary>
    public static readonly Instrument Bows = new("short strings", 36, 88, n => _stringWave.Play(n.Hz, Math.Min(n.Seconds * .5, .16), .018, .12, n.Dice));
    public static readonly Instrument Choir = new("choir", 43, 84, n => _choirWave.Play(n.Hz, n.Seconds, .5, .8, n.Dice));
    public static readonly Instrument Hum = new("humming", 43, 81, n => _humWave.Play(n.Hz, n.Seconds, .12, .3, n.Dice));
    public static readonly Instrument Pad = new("pad", 36, 90, n => _padWave.Play(n.Hz, n.Seconds, .7, .9, n.Dice));
    public static readonly Instrument Harmonium = new("harmonium", 36, 91, n => _pipeWave.Play(n.Hz, n.Seconds, 1.6, 2, n.Dice));
    /// <summary>
    /// Shares its wave with Harmonium; only the two times differ, and they alone make one speak
    /// promptly and the other swell.
    /// </summary>
    public static readonly Instrument Organ = new("organ", 36, 91, n => _pipeWave.Play(n.Hz, n.Seconds, .09, .22, n.Dice));
    public static readonly Instrument Horns = new("horns", 40, 79, n => _hornWave.Play(n.Hz, n.Seconds, .06, .16, n.Dice));
    public static readonly Instrument Accordion = new("accordion", 48, 91, n => _reedWave.Play(n.Hz, n.Seconds, .05, .08, n.Dice));

    // Without pitch
    public static readonly Instrument Shaker = Drum("shaker", d => d.Noise(.09).High(3800).Low(7000).Hit(.08, .018));
    /// <summary>
    /// A base of 1 makes each mode's ratio its frequency in hertz, here 4300 and 5650. Woodblock
    /// instead has a base of 820, so its 2.4 means 1968 Hz.
    /// </summary>
    public static readonly Instrument Tambourine = Drum(
        "tambourine", d => d.Noise(.2).Band(6200, 2).Hit(.16, .004) + Struck(1, .2, new Mode(4300, .2, .15), new Mode(5650, .2, .18)));
    public static readonly Instrument Brush = Drum("brush", d => d.Noise(.2).Band(2600, .8).Hit(.17, .006) * .8 + Tone(Triangle, (210, 170), .1).Hit(.07) * .3);
    public static readonly Instrument Swish = Drum("swish", d => d.Noise(.42).Band((1500, 3300, 1900), .9).Edges(.2, .2));
    public static readonly Instrument Woodblock = Drum("woodblock", d => Struck(820, .12, new Mode(1, 1, .07), new Mode(2.4, .3, .04)));
    public static readonly Instrument Kick = Drum("kick", d => Tone(Sine, (110, 52, 46), .3).Hit(.28) + d.Noise(.02).Low(900).Hit(.02) * .3);
    public static readonly Instrument HandDrum = Drum("hand drum", d => Tone(Sine, (190, 128, 118), .35).Hit(.3) + d.Noise(.05).Low(1700).Hit(.04) * .5);
    public static readonly Instrument Taiko = Drum(
        "taiko",
        d => (Tone(Sine, (120, 66, 58), .9).Hit(.75) * 1.3 + Struck(92, .6, new Mode(1.6, .4, .4), new Mode(2.3, .25, .3)) + d.Noise(.08).Low(1300).Hit(.07))
            .Drive(1.2));
    /// <summary>
    /// Two clacks, the second 7% higher, quieter and 28 ms late.
    /// </summary>
    public static readonly Instrument Spoons = Drum("spoons", d => Spoon(d, 1) + (Spoon(d, 1.07) * .6).After(.028));
    public static readonly Instrument Typewriter = Drum(
        "typewriter",
        d => Struck(1, .06, new Mode(1350, .5, .03), new Mode(2650, .5, .025), new Mode(410, .5, .03)) + d.Noise(.02).Band(2900, 1).Hit(.016) * 1.6);
    /// <summary>
    /// The modes at 2093 and 2101 Hz beat eight times a second, which gives the bell its shimmer.
    /// It uses no noise, so the dice are ignored.
    /// </summary>
    public static readonly Instrument Margin = Drum(
        "margin bell", _ => Struck(1, 1.4, new Mode(2093, 1, 1.2), new Mode(2101, .5, 1.1), new Mode(5650, .3, .4)));
    public static readonly Instrument Needles = Drum(
        "needles", d => Struck(1, .09, new Mode(4350, .5, .05), new Mode(6900, .4, .035), new Mode(2480, .3, .03)) + d.Noise(.01).High(3000).Hit(.01) * .5);
    public static readonly Instrument Clock = Drum(
        "clock", d => Struck(1, .08, new Mode(1720, .6, .03), new Mode(3100, .4, .02), new Mode(640, .5, .035)) + d.Noise(.006).High(1500).Hit(.006) * .5);

    /// <summary>
    /// Size multiplies the mode frequencies only: at 1.07 the 2350 Hz mode moves to about 2515 Hz,
    /// while the noise click keeps its filter.
    /// </summary>
    private static Sound Spoon(Dice d, double size) =>
        Struck(size, .12, new Mode(2350, .7, .06), new Mode(3720, .6, .05), new Mode(5400, .4, .035), new Mode(760, .5, .02))
            + d.Noise(.005).High(1800).Hit(.005) * .5;

    /// <summary>A beaten dent in a barrel: its octave is tuned by hand and rings nearly as long.</summary>
    private static Sound Pan(Stroke note)
    {
        // 1.7 s at 440 Hz, about 1.24 s at 880 Hz. The mode rings below are shares of this, except
        // the last, which is a fixed .12 s.
        var ring = 1.7 * Math.Pow(440 / note.Hz, .45);
        return Struck(
            note.Hz, ring, new Mode(1, 1, ring), new Mode(1.005, .3, ring * .9),
            new Mode(2.003, .6 * note.Force, ring * .75), new Mode(3.01, .3 * note.Force, ring * .45),
            new Mode(4.06, .16 * note.Force, ring * .3), new Mode(6.2, .06, .12)).Edges(.003, .05);
    }

    private static Sound Upright(Stroke note)
    {
        // Twelve slots: the loop fills 0 to 8 and the lines after it 9 to 11. Adding a partial
        // means enlarging the span and moving those three indexes.
        Span<Mode> modes = stackalloc Mode[12];
        var ring = 5 * Math.Pow(220 / note.Hz, .55);
        // The square root stretches the upper partials, so the ninth lies at about 9.14 instead of
        // 9. The sine thins those with a node near .12 of the string, such as the eighth. Softer
        // or higher notes raise the exponent and lose brightness: at 262 Hz the second partial's
        // gain is about .24 at force 1 and .16 at force .5, while the first stays at .37.
        for (var n = 1; n <= 9; n++)
            modes[n - 1] = new(
                n * Math.Sqrt(1 + .0004 * n * n),
                Math.Sin(Math.PI * n * .12) / Math.Pow(n, 1.5 + 1.2 * (1 - note.Force) + .3 * Math.Log2(note.Hz / 262)), ring / (1 + .35 * (n - 1)));
        // The second string, slightly sharp of the first two partials. This must follow the loop,
        // since it reads the gains set there.
        modes[9] = new(1.0022, modes[0].Gain * .7, ring * .8);
        modes[10] = new(2.009, modes[1].Gain * .6, ring * .5);
        // Dividing by the note's pitch cancels the base given to Struck, so this thump stays at
        // 118 Hz on every key.
        modes[11] = new(118 / note.Hz, .12 * note.Force, .12);
        // A short note is damped .3 s after its end, long enough for the .22 s edge; a held one
        // stops when its ring is over. Tuned instruments, by contrast, ignore the note's length.
        return Struck(note.Hz, Math.Min(ring, note.Seconds + .3), modes).Edges(.002, .22);
    }

    /// <summary>
    /// Pitch, force and length of the stroke never reach the recipe. Dice are made anew from the
    /// name on each stroke, in place of the stroke's own, so the name is an input to the noise and
    /// not just a label.
    /// </summary>
    private static Instrument Drum(string name, Func<Dice, Sound> make) => new(name, 60, 60, n => make(new(name)));

    /// <summary>Low notes ring longer than high ones, low partials longer than high ones.</summary>
    private static Sound Tuned(Stroke note, double ring, params (double Ratio, double Gain)[] modes)
    {
        // Rescales the ring before the lambda below reads it: 1.7 s stays 1.7 s at 440 Hz and
        // becomes about 1.24 s at 880 Hz. Each mode then divides it by ratio^.9, so at 440 Hz a
        // 3.01 partial rings about .63 s. Ratios must be above zero, and one below 1 would be
        // given a ring longer than the sound itself.
        ring *= Math.Pow(440 / note.Hz, .45);
        return Struck(note.Hz, ring, [.. modes.Select(mode => new Mode(mode.Ratio, mode.Gain, ring / Math.Pow(mode.Ratio, .9)))]);
    }
}
