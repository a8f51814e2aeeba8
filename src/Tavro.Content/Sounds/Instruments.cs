using Tavro.Engine.Audio;
using static Tavro.Engine.Audio.Instrument;
using static Tavro.Engine.Audio.Sound;
using static Tavro.Engine.Audio.Wave;

namespace Tavro.Content.Sounds;

/// <summary>The players of our music. Numbers after a name are its lowest and highest note; middle C is 60.</summary>
public static class Instruments
{
    private static readonly Ensemble StringWave = new(26, (n, hz) => Math.Pow(n, -1.15) * (hz > 3200 ? Math.Pow(3200 / hz, 1.5) : 1));
    private static readonly Ensemble ChoirWave = new(20, (n, hz) => Math.Pow(n, -.8) * (Formant(hz, 620, 160) + .45 * Formant(hz, 1080, 200) + .12 * Formant(hz, 2700, 400) + .04));
    private static readonly Ensemble PadWave = new(18, (n, hz) => Math.Pow(n, -1.7));
    private static readonly Ensemble HornWave = new(7, (n, hz) => Math.Pow(n, -.7) * (hz > 900 ? Math.Pow(900 / hz, 1.9) : 1));
    private static readonly Ensemble ReedWave = new(9, (n, hz) => (n % 2 == 1 ? 1 : .5) * Math.Pow(n, -1.1) * (hz > 2200 ? Math.Pow(2200 / hz, 2) : 1));

    private static double Formant(double hz, double centre, double width) => Math.Exp(-Math.Pow((hz - centre) / width, 2) * .5);

    // Winds
    public static readonly Instrument Flute = new("flute", 60, 96, n => Blown(n, [1, .42, .24, .1, .05, .03, .02], .05));
    public static readonly Instrument Ocarina = new("ocarina", 60, 91, n => Blown(n, [1, .2, .2, .07, .05, .02], .08, .035, .1, .1));
    public static readonly Instrument Clarinet = new("clarinet", 50, 88, n => Blown(n, [.9, .06, .42, .06, .2, .05, .1, .03, .05, .02], .015, .04, .09, .05));

    // Strings under a finger
    public static readonly Instrument Guitar = new("guitar", 40, 84, n => Plucked(n, 3.2, .16, .8, .7));
    public static readonly Instrument Ukulele = new("ukulele", 50, 88, n => Plucked(n, 1.4, .21, .75, .35));
    public static readonly Instrument Harp = new("harp", 36, 98, n => Plucked(n, 3.4, .31, 1.2, 1.4));
    public static readonly Instrument Pizzicato = new("pizzicato", 36, 88, n => Plucked(n, .55, .16, 1.2, .3));
    public static readonly Instrument Bass = new("bass", 28, 64, n => Plucked(n, 2, .18, 1.25, .09));

    // Things that are struck
    public static readonly Instrument Marimba = new("marimba", 45, 96, n => Tuned(n, 1.15, (1, 1), (3.93, .5 * n.Force), (9.6, .25 * n.Force)) + n.Dice.Noise(.012).Band(2400, 1).Hit(.012) * .5);
    public static readonly Instrument Kalimba = new("kalimba", 48, 96, n => Tuned(n, 1.7, (1, 1), (2.002, .2), (3.01, .1), (5.8, .14 * n.Force)));
    public static readonly Instrument MusicBox = new("music box", 60, 103, n => Tuned(n, 2.1, (1, 1), (1.003, .4), (3.01, .2), (6.1, .14 * n.Force)));
    public static readonly Instrument Celesta = new("celesta", 55, 103, n => Tuned(n, 2.3, (1, 1), (2.003, .25), (4.1, .16 * n.Force), (8.2, .03)));
    public static readonly Instrument Piano = new("electric piano", 36, 96, n =>
        (Fm(n.Hz, 1, (.3 + n.Force, .12), n.Seconds + .3).Hit(4 * Math.Pow(220 / n.Hz, .4)) + Struck(n.Hz, .5, new Mode(7.02, .05 * n.Force, .3))).Tremolo(4.2, .1).Edges(.002, .25));

    // Many at once
    public static readonly Instrument Strings = new("strings", 36, 93, n => StringWave.Play(n.Hz, n.Seconds, .28, .45, n.Dice));
    public static readonly Instrument Bows = new("short strings", 36, 88, n => StringWave.Play(n.Hz, Math.Min(n.Seconds * .5, .16), .018, .12, n.Dice));
    public static readonly Instrument Choir = new("choir", 43, 84, n => ChoirWave.Play(n.Hz, n.Seconds, .5, .8, n.Dice));
    public static readonly Instrument Pad = new("pad", 36, 90, n => PadWave.Play(n.Hz, n.Seconds, .7, .9, n.Dice));
    public static readonly Instrument Horns = new("horns", 40, 79, n => HornWave.Play(n.Hz, n.Seconds, .06, .16, n.Dice));
    public static readonly Instrument Accordion = new("accordion", 48, 88, n => ReedWave.Play(n.Hz, n.Seconds, .05, .08, n.Dice));

    // Without pitch
    public static readonly Instrument Shaker = Drum("shaker", d => d.Noise(.09).High(3800).Low(7000).Hit(.08, .018));
    public static readonly Instrument Tambourine = Drum("tambourine", d => d.Noise(.2).Band(6200, 2).Hit(.16, .004) + Struck(1, .2, new Mode(4300, .2, .15), new Mode(5650, .2, .18)));
    public static readonly Instrument Brush = Drum("brush", d => d.Noise(.2).Band(2600, .8).Hit(.17, .006) * .8 + Tone(Triangle, (210, 170), .1).Hit(.07) * .3);
    public static readonly Instrument Woodblock = Drum("woodblock", d => Struck(820, .12, new Mode(1, 1, .07), new Mode(2.4, .3, .04)));
    public static readonly Instrument Kick = Drum("kick", d => Tone(Sine, (110, 52, 46), .3).Hit(.28) + d.Noise(.02).Low(900).Hit(.02) * .3);
    public static readonly Instrument HandDrum = Drum("hand drum", d => Tone(Sine, (190, 128, 118), .35).Hit(.3) + d.Noise(.05).Low(1700).Hit(.04) * .5);
    public static readonly Instrument Taiko = Drum("taiko", d => (Tone(Sine, (120, 66, 58), .9).Hit(.75) * 1.3 + Struck(92, .6, new Mode(1.6, .4, .4), new Mode(2.3, .25, .3)) + d.Noise(.08).Low(1300).Hit(.07)).Drive(1.2));

    private static Instrument Drum(string name, Func<Dice, Sound> make) => new(name, 60, 60, n => make(new(name)));

    /// <summary>Low notes ring longer than high ones, low partials longer than high ones.</summary>
    private static Sound Tuned(Stroke note, double ring, params (double Ratio, double Gain)[] modes)
    {
        ring *= Math.Pow(440 / note.Hz, .45);
        return Struck(note.Hz, ring, [.. modes.Select(mode => new Mode(mode.Ratio, mode.Gain, ring / Math.Pow(mode.Ratio, .9)))]);
    }
}
