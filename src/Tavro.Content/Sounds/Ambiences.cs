using Tavro.Engine.Audio;
using static Tavro.Engine.Audio.Sound;
using static Tavro.Engine.Audio.Wave;

namespace Tavro.Content.Sounds;

/// <summary>Loops of the surroundings. Steady layers fill the loop exactly; what happens now and then is strewn over it and may ring over the end.</summary>
public static class Ambiences
{
    private const double Length = 32;

    public static Mix Sea()
    {
        var (mix, d) = Start("sea");
        Bed(mix, d, 520, .5, .34, 2);
        for (var wave = 0; wave < 6; wave++)                                   // a wave gathers, breaks and runs out
        {
            var seconds = d.Between(7, 9);
            mix.Add(new(Swell(d, seconds), Swell(d, seconds)), wave * Length / 6 + d.Between(-.8, .8), d.Between(.45, .65), d.Between(-.5, .5));
        }
        Strew(mix, d, 9, .05, () => Tweet(d, d.Between(2300, 3300), (int)d.Between(2, 5)));
        Strew(mix, d, 2, .035, () => (Tone(Triangle, (900, 1350, 800), .35, .3, 9).Edges(.05, .2) + Tone(Triangle, (950, 1300, 750), .45, .3, 9).Edges(.05, .25).After(.42)).Low(2600));
        return mix;
    }

    public static Mix Night()
    {
        var (mix, d) = Start("night");
        Bed(mix, d, 300, .5, .1, 1);
        foreach (var (hz, pan, rate) in new[] { (3350.0, -.7, 1.5), (3620.0, .6, 1.25), (2950.0, .1, .75) })
            for (var beat = 0; beat < Length * rate; beat++)
                if (d.Between(0, 1) < .82)
                    mix.Add(Tone(Sine, hz, .16).Tremolo(25, 1, .25).Edges(.03, .05), beat / rate + d.Between(0, .02), .022, pan, .25);
        Strew(mix, d, 2, .035, () => Tone(Sine, (370, 400, 350), .35).Edges(.08, .2) + Tone(Sine, (360, 390, 330), .7, .15).Edges(.1, .4).After(.55));      // an owl
        return mix;
    }

    public static Mix Rain()
    {
        var (mix, d) = Start("rain");
        Bed(mix, d, 2600, .5, .16, 3, 500);
        Bed(mix, d, 420, .5, .12, 2);
        Strew(mix, d, 420, .05, () =>
        {
            var hz = d.Between(700, 2400);
            return Tone(Sine, (hz, hz * 1.4), .03).Hit(.035) * d.Between(.2, 1);
        });
        return mix;
    }

    public static Mix Wind()
    {
        var (mix, d) = Start("wind");
        Bed(mix, d, 300, .6, .25, 2);
        for (var gust = 0; gust < 8; gust++)
        {
            var (seconds, low) = (d.Between(6, 9), d.Between(280, 420));
            Sound Gust() => d.Noise(seconds).Band((low, low * d.Between(1.8, 2.6), low), 2.5).Edges(seconds * .45, seconds * .5);
            mix.Add(new(Gust(), Gust()), gust * 4 + d.Between(-1, 1), d.Between(.4, .8), d.Between(-.5, .5));
        }
        return mix;
    }

    public static Mix Cave()
    {
        var (mix, d) = Start("cave");
        Bed(mix, d, 160, .7, .5, 1);
        foreach (var (hz, pan) in new[] { (65.5, -.4), (98.25, .4) })         // whole numbers of turns in the loop
            mix.Add(Tone(Sine, hz, Length).Tremolo(3 / Length, .7, pan + 1), 0, .035, pan);
        Strew(mix, d, 13, .09, () =>
        {
            var hz = d.Between(650, 1500);
            return Tone(Sine, (hz, hz * 1.5), .06).Hit(.07).Echo(.31, .35, 3);
        }, .9);
        return mix;
    }

    public static readonly Room Outside = new(1.4, 1.2, 2500), Inside = new(4, 1.4, 3000);

    private static (Mix, Dice) Start(string name) => (new(Length, true), new(name));

    /// <summary>Steady noise below a pitch, breathing a whole number of times in the loop, different for each ear.</summary>
    private static void Bed(Mix mix, Dice d, double below, double peak, double gain, int breaths, double above = 40)
    {
        Sound Ear(double phase) => d.Noise(Length).Filter(below, peak, 0, 0, 1, .5).Filter(above, .7, 1, -1 / .7, -1, .5).Tremolo(breaths / Length, .4, phase);
        mix.Add(new(Ear(0), Ear(.2)), 0, gain);
    }

    private static void Strew(Mix mix, Dice d, int count, double gain, Func<Sound> make, double room = .4)
    {
        for (var i = 0; i < count; i++)
            mix.Add(make(), (i + d.Between(0, 1)) * Length / count, gain * d.Between(.5, 1), d.Between(-.8, .8), room);
    }

    private static Sound Swell(Dice d, double seconds) => d.Noise(seconds).Low((250, 1500, 450), .5).Edges(seconds * .4, seconds * .58);

    private static Sound Tweet(Dice d, double hz, int notes)
    {
        var song = new Sound(.1);
        for (var i = 0; i < notes; i++)
            song += Tone(Sine, (hz * d.Between(.9, 1), hz * d.Between(1.05, 1.25), hz * d.Between(.85, 1)), .09).Edges(.02, .05).After(i * .14);
        return song;
    }
}
