/*
 * Builds looping background sounds by synthesis, as recipes looked up by name in All. The table
 * stores delegates, so nothing is rendered while it is filled; a recipe runs when its Make is
 * called. A recipe opens with Start, which pairs a looped Mix with a Dice made from a name, then
 * lays a Bed of noise under most loops, adds strewn or timed events built by small voices such as
 * Tweet, Drop and Tick, and returns the Mix. Loudness and Room stay beside the recipe in the table
 * and are not applied here. The one Dice is handed through the helpers, so the order of calls is
 * the order of draws.
 */
using Tavro.Engine.Audio;
using static Tavro.Engine.Audio.Sound;
using static Tavro.Engine.Audio.Wave;

namespace Tavro.Content.Sounds;

/// <summary>
/// Loops of the surroundings: "amb_" lies over a whole island, "spot_" belongs to a thing that stands somewhere.
/// Steady layers fill the loop exactly; what happens now and then is strewn over it and may ring over the end.
/// </summary>
public static class Ambiences
{
    /// <summary>
    /// Seconds. Waves, Gusts, Leaves and Chirps space their events by Length, so they suit only
    /// loops started with the default; Bed and Strew read mix.Seconds and fit a loop of any length.
    /// </summary>
    private const double Length = 32, Near = 8;

    /// <summary>
    /// These must stand above All: static fields are initialised from top to bottom, and All reads
    /// the rooms while it is being built.
    /// </summary>
    private static readonly Room _outside = new(1.4, 1.2, 2500), _hall = new(4, 1.4, 3000), _chamber = new(.7, .8, 3800), _wool = new(.5, .7, 900);

    /// <summary>A name, a loudness in LUFS, the room it stands in, a recipe.</summary>
    public static readonly Dictionary<string, (double Loudness, Room Room, Func<Mix> Make)> All = new()
    {
        // The hours
        ["amb_birds_first"] = (-33, _outside, FirstBirds), ["amb_birds"] = (-32, _outside, Birds),
        ["amb_meadow"] = (-32, _outside, Meadow), ["amb_crickets"] = (-33, _outside, Crickets), ["amb_owls"] = (-35, _outside, Owls),
        // The weather
        ["amb_rain"] = (-30, _outside, Rain), ["amb_rain_roof"] = (-32, _chamber, RainOnRoof),
        ["amb_snow"] = (-33, _outside, Snow), ["amb_wind"] = (-31, _outside, Wind),
        // Places with an air of their own
        ["amb_sea"] = (-31, _outside, Sea), ["amb_harbour"] = (-31, _outside, Harbour), ["amb_cellar"] = (-33, _hall, Cellar),
        ["amb_light"] = (-30, _outside, Lighthouse), ["amb_pocket"] = (-34, _wool, Pocket),
        // Things
        ["spot_river"] = (-27, _outside, River), ["spot_fountain"] = (-27, _outside, Fountain),
        ["spot_fire"] = (-28, _chamber, Fire), ["spot_forge"] = (-28, _chamber, Forge), ["spot_hive"] = (-29, _chamber, Hive),
        ["spot_clock"] = (-30, _chamber, Clocks), ["spot_kettle"] = (-30, _chamber, Kettle), ["spot_beam"] = (-25, _outside, Beam),
    };

    // ---- the hours ----

    /// <summary>Hardly light: one bird tries its voice, then another.</summary>
    private static Mix FirstBirds()
    {
        var (mix, d) = Start("first birds");
        Bed(mix, d, 380, .5, .16, 1);
        // Four calls, one to a quarter of the loop; the last begins between 24.5 and 27 s.
        for (var call = 0; call < 4; call++)
            mix.Add(Blackbird(d), call * 8 + d.Between(.5, 3), .05, -.4, .8);
        // The cast drops the fraction, so Between(1, 3) gives one or two notes.
        Strew(mix, d, 7, .022, () => Tweet(d, d.Between(3000, 4200), (int)d.Between(1, 3)), .8);
        return mix;
    }

    /// <summary>
    /// Full morning: leaves, three blackbird songs about 10.6 s apart, and thirteen tweets and
    /// three cuckoos on top.
    /// </summary>
    private static Mix Birds()
    {
        var (mix, d) = Start("birds");
        Bed(mix, d, 520, .5, .2, 2);
        Leaves(mix, d, .035);
        for (var call = 0; call < 3; call++)
            mix.Add(Blackbird(d), call * 10.6 + d.Between(1, 5), .05, .5, .6);
        Strew(mix, d, 13, .04, () => Tweet(d, d.Between(2600, 4300), (int)d.Between(2, 6)), .5);
        Strew(mix, d, 3, .035, () => Cuckoo(d), .9);
        return mix;
    }

    /// <summary>Noon: the birds are asleep, the grass is not.</summary>
    private static Mix Meadow()
    {
        var (mix, d) = Start("meadow");
        Bed(mix, d, 460, .5, .18, 2);
        Leaves(mix, d, .04);
        // A burst lasts 1.5 s and the next starts 2.4 to 4.4 s after it began, so one grasshopper
        // never overlaps itself and rests at least .9 s.
        foreach (var (hz, pan, rate) in new[] { (4700.0, -.6, 9.0), (5300.0, .55, 11.0) })               // grasshoppers
            for (double at = d.Between(0, 2); at < Length; at += d.Between(2.4, 4.4))
                mix.Add((d.Noise(1.5).Band(hz, 9) * 2).Tremolo(rate, 1).Edges(.3, .5), at, .022, pan, .1);
        // Five bees 6.4 s apart fill 32 s. The two ears get separate Bee calls, so pitch and
        // length differ between them, and the nearer side is louder and brighter.
        for (var bee = 0; bee < 5; bee++)
            mix.Add(new(Bee(d, .9), Bee(d, .5)), bee * 6.4 + d.Between(0, 3), .03, d.Between(-.6, .6), .1);
        Strew(mix, d, 5, .03, () => Tweet(d, d.Between(2400, 3400), (int)d.Between(1, 4)), .6);
        return mix;
    }

    /// <summary>
    /// Evening: the chirps carry the loop, with one blackbird song in each half and a few low,
    /// distant tweets.
    /// </summary>
    private static Mix Crickets()
    {
        var (mix, d) = Start("crickets");
        Bed(mix, d, 340, .5, .15, 1);
        Chirps(mix, d, .026);
        for (var call = 0; call < 2; call++)
            mix.Add(Blackbird(d), call * 16 + d.Between(2, 7), .03, -.5, .9);
        Strew(mix, d, 4, .02, () => Tweet(d, d.Between(2300, 3000), 2), .9);
        return mix;
    }

    /// <summary>
    /// Night: the owl's short hoot ends at .35 s, and the long, falling one follows at .55 s.
    /// </summary>
    private static Mix Owls()
    {
        var (mix, d) = Start("owls");
        Bed(mix, d, 300, .5, .1, 1);
        Chirps(mix, d, .018);
        Strew(mix, d, 2, .04, () => Tone(Sine, (370, 400, 350), .35).Edges(.08, .2) + Tone(Sine, (360, 390, 330), .7, .15).Edges(.1, .4).After(.55), .9);
        Strew(mix, d, 3, .02, () => Croak(d) + Croak(d).After(.5), .5);
        return mix;
    }

    // ---- the weather ----

    private static Mix Rain()
    {
        // Two beds share the work: a bright one from 500 to 2600 Hz and a dull one below 420 Hz.
        // Their three and two breaths keep them from swelling in step.
        var (mix, d) = Start("rain");
        Bed(mix, d, 2600, .5, .16, 3, 500);
        Bed(mix, d, 420, .5, .12, 2);
        // About 13 drops a second. Strew's .5 to 1 and Drop's own .2 to 1 multiply, so the loudest
        // drop is ten times the faintest.
        Strew(mix, d, 420, .05, () => Drop(d, 700, 2400));
        return mix;
    }

    /// <summary>From below: slates, a gutter, and 4,112 umbrellas that hear it too.</summary>
    private static Mix RainOnRoof()
    {
        var (mix, d) = Start("roof");
        Bed(mix, d, 900, .6, .3, 3, 160);
        Strew(mix, d, 300, .05, () => Struck(d.Between(180, 420), .07, new Mode(1, 1, .05), new Mode(2.7, .4, .03)) * d.Between(.2, 1), .3);
        // With up to .12 s of delay on each drip, neighbours fall 1.48 to 1.72 s apart. The narrow
        // pitch range makes them sound like one gutter among the many slates.
        for (double at = 0; at < Length; at += 1.6)
            mix.Add(Drop(d, 480, 560), at + d.Between(0, .12), .12, .6, .6);                            // the gutter
        return mix;
    }

    /// <summary>Snow takes sound away: soft air, and now and then a branch lets go.</summary>
    private static Mix Snow()
    {
        var (mix, d) = Start("snow");
        Bed(mix, d, 260, .5, .3, 2);
        Gusts(mix, d, 5, 420, 700, .25);
        // With a base of 1, the first number of a Mode is the pitch itself, here a 90 Hz thud
        // under the sliding snow. With a real pitch as base, it is a multiple of that pitch.
        Strew(mix, d, 5, .3, () => d.Noise(.5).Low((700, 260), .6).Hit(.45, .03) + Struck(1, .2, new Mode(90, .6, .12)), .5);
        Strew(mix, d, 40, .006, () => Struck(d.Between(3200, 5200), .2, new Mode(1, 1, .15)), .8);
        return mix;
    }

    /// <summary>
    /// Eight gusts start 4 s apart, give or take 2, and last at least 6 s, so one has hardly gone
    /// before the next is there.
    /// </summary>
    private static Mix Wind()
    {
        var (mix, d) = Start("wind");
        Bed(mix, d, 300, .6, .25, 2);
        Gusts(mix, d, 8, 280, 420, .6);
        return mix;
    }

    // ---- places ----

    private static Mix Sea()
    {
        var (mix, d) = Start("sea");
        Bed(mix, d, 520, .5, .34, 2);
        Waves(mix, d, .55);
        Strew(mix, d, 4, .03, () => Gull(d), .6);
        return mix;
    }

    /// <summary>Ropes against masts, boats against boats, gulls against everybody.</summary>
    private static Mix Harbour()
    {
        var (mix, d) = Start("harbour");
        Bed(mix, d, 420, .5, .25, 2);
        Waves(mix, d, .22);
        Strew(mix, d, 9, .05, () => Gull(d), .6);
        // One rope slaps twice: a bright stroke, then a softer one .19 s later.
        Strew(mix, d, 16, .07, () => Struck(d.Between(900, 1300), .5, new Mode(1, 1, .3), new Mode(2.76, .5, .18), new Mode(5.4, .2, .1))
            + (Struck(1100, .3, new Mode(1, .4, .2))).After(.19), .4);
        Strew(mix, d, 7, .2, () => Tone(Saw, (d.Between(85, 110), 130, 90), .9, .5, 9).Band(520, 2).Tremolo(13, .8).Edges(.25, .4), .3);
        Strew(mix, d, 12, .28, () => Struck(d.Between(110, 160), .25, new Mode(1, 1, .16), new Mode(2.4, .4, .08)), .4);
        // somebody's ship's bell.
        mix.Add(Struck(1, 3, new Mode(659, 1, 2.4), new Mode(663, .4, 2.2), new Mode(1580, .4, 1.2), new Mode(2640, .2, .7)), 21, .06, -.6, .8);
        return mix;
    }

    /// <summary>A ticking that is always in the next room, and drawers that think they are alone.</summary>
    private static Mix Cellar()
    {
        var (mix, d) = Start("cellar");
        Bed(mix, d, 160, .7, .16, 1, 45);
        // 98.25 Hz makes 3144 turns in 32 s; in 30 s it would make 2947.5, and the hum would click
        // at the seam. Adding 1 to pan keeps the phase above zero and sets the two hums' swells
        // apart.
        foreach (var (hz, pan) in new[] { (65.5, -.4), (98.25, .4) })         // whole numbers of turns in the loop
            mix.Add(Tone(Sine, hz, Length).Tremolo(3 / Length, .7, pan + 1), 0, .014, pan);
        // 32 ticks, an even number, so the high and low ticks go on alternating across the seam.
        for (var tick = 0; tick < Length; tick++)
            mix.Add(Tick(d, tick % 2 == 0 ? 1 : .86), tick + .4, .07, -.7, 1.2);
        // The drawer slides for .35 s, and its knock at .33 s catches the last of the sliding.
        Strew(mix, d, 5, .11, () => d.Noise(.35).Band((500, 900), 1.5).Tremolo(24, .6).Edges(.05, .1) * .4
            + (Struck(160, .25, new Mode(1, 1, .14), new Mode(2.3, .5, .08)) + d.Noise(.03).Low(1500).Hit(.03)).After(.33), 1);
        Strew(mix, d, 6, .07, () => Keys(d, (int)d.Between(3, 9)), 1.1);
        Strew(mix, d, 6, .07, () => Drop(d, 650, 1200).Echo(.31, .35, 3), .9);
        return mix;
    }

    /// <summary>Wind round a tower without a light, and a loose shutter.</summary>
    private static Mix Lighthouse()
    {
        var (mix, d) = Start("light");
        Bed(mix, d, 330, .6, .25, 2);
        Gusts(mix, d, 8, 300, 480, .6);
        Gusts(mix, d, 4, 900, 1250, .12);                                       // it finds the keyhole
        // Fixed times, because the shutter bangs in clusters, as at 19.8, 20.2 and 21.1. Strew
        // would give each bang a slot of its own and spread them out.
        foreach (var at in new[] { 3.1, 3.7, 11.4, 19.8, 20.2, 21.1, 28.6 })
            mix.Add(
                Struck(d.Between(150, 180), .3, new Mode(1, 1, .16), new Mode(2.6, .6, .09), new Mode(4.4, .3, .05)) + d.Noise(.05).Low(1800).Hit(.04),
                at, .28 * d.Between(.5, 1), .55, .6);
        Strew(mix, d, 4, .12, () => Tone(Saw, (d.Between(240, 280), 340, 250), .7, .6, 8).Band(900, 3).Tremolo(21, .8).Edges(.2, .2), .5);
        return mix;
    }

    /// <summary>Somebody large breathes. The wool swallows the rest.</summary>
    private static Mix Pocket()
    {
        var (mix, d) = Start("pocket");
        Bed(mix, d, 190, .5, .35, 1, 45);
        // Four breaths of 8 s fill the loop: in from 0 to 3.2, out from 3.6 to 7.4, then .6 s of
        // rest. Another breath length needs another count to meet the seam.
        for (var breath = 0; breath < 4; breath++)
        {
            mix.Add(new(d.Noise(3.2).Low((160, 420, 260), .5).Edges(1.6, 1.4), d.Noise(3.2).Low((160, 420, 260), .5).Edges(1.6, 1.4)), breath * 8, .6);
            mix.Add(new(d.Noise(3.8).Low((330, 240, 120), .5).Edges(.9, 2.7), d.Noise(3.8).Low((330, 240, 120), .5).Edges(.9, 2.7)), breath * 8 + 3.6, .7);
        }
        // A heartbeat: odd beats are pulled forward by .68 s, so beat 1 falls at .32 and beat 3 at
        // 2.32, which gives a strong and a weak thump every two seconds.
        for (var beat = 0; beat < 32; beat++)
            mix.Add(Tone(Sine, (62, 44), .22).Hit(.2, .02), beat + (beat % 2 == 0 ? 0 : -.68), beat % 2 == 0 ? .2 : .14);
        // A jam jar that hums.
        Strew(mix, d, 3, .02, () => Tone(Sine, (392, 394), 2.6, .1, 4).Edges(.9, 1.2) + Tone(Sine, 784, 2.6).Edges(.9, 1.2) * .2, .6);
        return mix;
    }

    // ---- things ----

    /// <summary>Water over stones, and over teaspoons.</summary>
    private static Mix River()
    {
        var (mix, d) = Start("river", Near);
        Bed(mix, d, 900, .5, .14, 1, 260);
        // About 24 low drops a second run together into a gurgle; the rare high knocks below are
        // the teaspoons.
        Strew(mix, d, 190, .07, () => Drop(d, 350, 1300), .2);
        Strew(mix, d, 9, .012, () => Struck(d.Between(2300, 4200), .25, new Mode(1, 1, .18), new Mode(1.6, .5, .1)), .5);
        return mix;
    }

    /// <summary>
    /// Brighter and denser than the river: the bed starts at 700 Hz, and some 32 drops fall in a
    /// second.
    /// </summary>
    private static Mix Fountain()
    {
        var (mix, d) = Start("fountain", Near);
        Bed(mix, d, 2400, .5, .08, 1, 700);
        Strew(mix, d, 260, .06, () => Drop(d, 700, 2300), .3);
        return mix;
    }

    /// <summary>
    /// Three layers: a low roar, seventy tiny crackles of uneven strength, and five woody snaps
    /// with a hiss on them.
    /// </summary>
    private static Mix Fire()
    {
        var (mix, d) = Start("fire", Near);
        Bed(mix, d, 420, .7, .3, 2, 90);
        Strew(mix, d, 70, .09, () => d.Noise(.02).Band(d.Between(1200, 3600), 1.2).Hit(d.Between(.006, .02), .001) * d.Between(.2, 1.6), .15);
        Strew(
            mix, d, 5, .1,
            () => Struck(d.Between(240, 420), .12, new Mode(1, 1, .06), new Mode(2.8, .6, .03)) + d.Noise(.12).High(1500).Hit(.1, .004) * .4, .2);
        return mix;
    }

    /// <summary>A fire with bellows, and a hammer that says sorry.</summary>
    private static Mix Forge()
    {
        var (mix, d) = Start("forge", Near * 2);
        Bed(mix, d, 420, .7, .25, 4, 90);
        Strew(mix, d, 60, .06, () => d.Noise(.02).Band(d.Between(1200, 3600), 1.2).Hit(d.Between(.006, .02), .001), .15);
        // Seven blows from 1 s to 5.92 s, after which only the fire is heard until the 16 s are
        // over. Just blow 3, at 3.46 s, has a remainder of 3 and is struck softly.
        for (var blow = 0; blow < 7; blow++)
        {
            var soft = blow % 4 == 3 ? .35 : 1;
            mix.Add(Struck(1, .9, new Mode(1180, .7, .5), new Mode(2710, .6, .35), new Mode(4390, .3, .2), new Mode(240, .8, .08))
                + d.Noise(.02).Low(2500).Hit(.02), 1 + blow * .82, .07 * soft, .1, .3);
        }
        return mix;
    }

    /// <summary>
    /// No bed here: the bees are the whole sound. They start .57 s apart and stay 2.5 to 4.5 s, so
    /// four to eight are in the air at once, provided the late ones ring over into the start.
    /// </summary>
    private static Mix Hive()
    {
        var (mix, d) = Start("hive", Near);
        for (var bee = 0; bee < 14; bee++)
            mix.Add(new(Bee(d, 1), Bee(d, .7)), bee * Near / 14, .05, d.Between(-.5, .5), .1);
        return mix;
    }

    /// <summary>Forty watches. One of them goes backwards.</summary>
    private static Mix Clocks()
    {
        var (mix, d) = Start("clocks", Near);
        // Six rates, from one tick a second to five. Whole, even counts keep both the beat and the
        // tick-tock going over the seam. Dividing by the root of the count gives a quick watch the
        // same energy as a slow one: .018 a tick for 8, .008 for 40. Slow ones sit left, quick
        // ones right.
        foreach (var perLoop in new[] { 8, 16, 20, 28, 36, 40 })
            for (var tick = 0; tick < perLoop; tick++)
                mix.Add(
                    Tick(d, 1 + perLoop * .02 - (tick % 2) * .12), tick * Near / perLoop + perLoop * .013, .05 / Math.Sqrt(perLoop), (perLoop - 22) / 30.0, .2);
        return mix;
    }

    /// <summary>
    /// Low, thick bubbles, about 15 a second, over a thin hiss, with the lid rattling now and then.
    /// </summary>
    private static Mix Kettle()
    {
        var (mix, d) = Start("kettle", Near);
        Bed(mix, d, 1500, .8, .07, 2, 400);
        Strew(mix, d, 120, .06, () => Drop(d, 220, 620), .2);
        Strew(mix, d, 12, .05, () => Struck(d.Between(900, 1200), .08, new Mode(1, 1, .05), new Mode(2.4, .5, .03)), .2);      // the lid
        return mix;
    }

    /// <summary>The lamp goes round once in the loop, as it does over the sea: a warm hum that passes.</summary>
    private static Mix Beam()
    {
        var (mix, d) = Start("beam", 12);
        // The tones fit 12 s, for example 293.75 Hz with 3525 turns; a new length must suit all
        // five. The 12.0 matters too, since 1 / 12 in whole numbers is 0 and the hum would not
        // swell.
        foreach (var (hz, gain) in new[] { (98.0, .5), (196.0, .4), (293.75, .25), (392.0, .15), (587.5, .06) })      // whole numbers of turns in the loop
            mix.Add(new(Tone(Sine, hz, 12).Tremolo(1 / 12.0, .85, 0), Tone(Sine, hz, 12).Tremolo(1 / 12.0, .85, .06)), 0, gain * .3);
        // Six seconds of air from 6 to 12, loudest at 9 and faded out just at the seam.
        mix.Add(new(d.Noise(6).Band((250, 900, 300), .8).Edges(3, 3), d.Noise(6).Band((250, 900, 300), .8).Edges(3, 3)), 6, .12, 0, .3);
        Strew(mix, d, 6, .02, () => Struck(d.Between(170, 210), .1, new Mode(1, 1, .05), new Mode(3.1, .5, .03)), .4);          // the old gear below it
        return mix;
    }

    // ---- what they are made of ----

    private static (Mix, Dice) Start(string name, double length = Length) => (new(length, true), new(name));

    /// <summary>Steady noise below a pitch, breathing a whole number of times in the loop, different for each ear.</summary>
    private static void Bed(Mix mix, Dice d, double below, double peak, double gain, int breaths, double above = 110)
    {
        // The first filter keeps what lies under below; the second subtracts the band and low
        // parts and so keeps what lies over above. Three breaths in 32 s are one in 10.7 s.
        // breaths is an int because a broken breath would make the level jump at the seam.
        Sound Ear(double phase) =>
            d.Noise(mix.Seconds).Filter(below, peak, 0, 0, 1, .5).Filter(above, .7, 1, -1 / .7, -1, .5).Tremolo(breaths / mix.Seconds, .4, phase);
        // Ear runs once for each side, so the sides get their own noise as well as their own
        // phase.
        mix.Add(new(Ear(0), Ear(.2)), 0, gain);
    }

    /// <summary>
    /// Cuts the loop into count equal slots and drops one event at random into each, so events are
    /// uneven but never all bunched: with 5 in 32 s, the last falls between 25.6 and 32. make is
    /// called afresh for each event, which lets its draws differ; a ready-made Sound would only
    /// repeat itself.
    /// </summary>
    private static void Strew(Mix mix, Dice d, int count, double gain, Func<Sound> make, double room = .4)
    {
        for (var i = 0; i < count; i++)
            mix.Add(make(), (i + d.Between(0, 1)) * mix.Seconds / count, gain * d.Between(.5, 1), d.Between(-.8, .8), room);
    }

    /// <summary>A wave gathers, breaks and runs out.</summary>
    private static void Waves(Mix mix, Dice d, double gain)
    {
        // Swells for .4 of its time and runs out for .58, while the filter opens from 250 to 1500
        // Hz and closes again.
        Sound Swell(double seconds) => d.Noise(seconds).Low((250, 1500, 450), .5).Edges(seconds * .4, seconds * .58);
        // Six waves start 5.3 s apart, at most 6.9 with the shifts, and last at least 7, so the
        // sea never falls silent. The first may start at -.8 s, which leans on the looped mix to
        // take times outside the loop.
        for (var wave = 0; wave < 6; wave++)
        {
            var seconds = d.Between(7, 9);
            mix.Add(new(Swell(seconds), Swell(seconds)), wave * Length / 6 + d.Between(-.8, .8), gain * d.Between(.85, 1.15), d.Between(-.5, .5));
        }
    }

    /// <summary>
    /// Bands of noise whose pitch rises to 1.6 to 2.4 times its start and sinks back, with a peak
    /// of its own for each ear. Starts shift by up to 1 s, the first perhaps to before zero. Fewer
    /// gusts leave pauses: with 5, two starts can lie 8.4 s apart.
    /// </summary>
    private static void Gusts(Mix mix, Dice d, int count, double from, double to, double gain)
    {
        for (var gust = 0; gust < count; gust++)
        {
            var (seconds, low) = (d.Between(6, 9), d.Between(from, to));
            Sound Ear() => d.Noise(seconds).Band((low, low * d.Between(1.6, 2.4), low), 2.5).Edges(seconds * .45, seconds * .5);
            mix.Add(new(Ear(), Ear()), gust * Length / count + d.Between(-1, 1), gain * d.Between(.7, 1.3), d.Between(-.5, .5));
        }
    }

    /// <summary>
    /// Five rustles, one in each 6.4 s, as high noise that flutters at a different speed in each
    /// ear.
    /// </summary>
    private static void Leaves(Mix mix, Dice d, double gain)
    {
        for (var gust = 0; gust < 5; gust++)
        {
            var seconds = d.Between(4, 7);
            Sound Ear() => d.Noise(seconds).Band((1900, 3400, 2200), .7).Tremolo(d.Between(5, 8), .3).Edges(seconds * .5, seconds * .45);
            mix.Add(new(Ear(), Ear()), gust * Length / 5 + d.Between(0, 3), gain * d.Between(.5, 1.2), d.Between(-.6, .6));
        }
    }

    /// <summary>Three crickets, each with its own opinion of the beat.</summary>
    private static void Chirps(Mix mix, Dice d, double gain)
    {
        // Rate times Length must be whole to keep the beat over the seam: here 48, 40 and 24
        // beats. About a fifth of them are left out at random, so that no cricket sounds like a
        // machine.
        foreach (var (hz, pan, rate) in new[] { (3350.0, -.7, 1.5), (3620.0, .6, 1.25), (2950.0, .1, .75) })
            for (var beat = 0; beat < Length * rate; beat++)
                if (d.Between(0, 1) < .82)
                    mix.Add(Tone(Sine, hz, .16).Tremolo(25, 1, .25).Edges(.03, .05), beat / rate + d.Between(0, .02), gain, pan, .25);
    }

    /// <summary>It has heard the tune somewhere: G, A, B, sometimes the D. It never gets further.</summary>
    private static Sound Blackbird(Dice d)
    {
        // A tenth of a second to start from; the sum grows as notes are added later and later.
        var song = new Sound(.1);
        var at = 0.0;
        // Between(3, 4.99) cut to a whole number is 3 or 4, so the D comes only with a 4.
        foreach (var hz in new[] { 1568.0, 1760, 1975, 2349 }.Take((int)d.Between(3, 4.99)))
        {
            var seconds = d.Between(.16, .3);
            song += (Tone(Sine, (hz * .97, hz, hz * d.Between(.97, 1.01)), seconds, .12, 11) + Tone(Sine, (hz * 1.94, hz * 2, hz * 1.96), seconds) * .12)
                .Edges(.03, .08).After(at);
            at += seconds + d.Between(.02, .09);
        }
        // at has already passed the last note and its gap, so the quiet twitter at the end never
        // covers the tune.
        return song + Tweet(d, d.Between(3300, 4300), (int)d.Between(2, 5)).After(at + .05) * .4;
    }

    /// <summary>
    /// Notes of .09 s, one every .14 s, each sliding up and down again round hz; five of them take
    /// .65 s.
    /// </summary>
    private static Sound Tweet(Dice d, double hz, int notes)
    {
        var song = new Sound(.1);
        for (var i = 0; i < notes; i++)
            song += Tone(Sine, (hz * d.Between(.9, 1), hz * d.Between(1.05, 1.25), hz * d.Between(.85, 1)), .09).Edges(.02, .05).After(i * .14);
        return song;
    }

    private static Sound Cuckoo(Dice d)
    {
        // Drawn once for both calls, so the second is exactly .8 of the first, a major third
        // lower: 640 Hz falls to 512.
        var hz = d.Between(610, 640);
        Sound Call(double pitch) => (Tone(Sine, (pitch * .97, pitch, pitch * .98), .26) + Tone(Sine, pitch * 2, .26) * .1).Edges(.04, .1);
        return Call(hz) + Call(hz * .8).After(.42);
    }

    private static Sound Gull(Dice d)
    {
        // One pitch for the whole cry; each call leaps to one and a half times it and falls below
        // where it began.
        var hz = d.Between(820, 980);
        var cry = new Sound(.1);
        for (var i = 0; i < (int)d.Between(2, 5); i++)
            cry += Tone(Triangle, (hz, hz * 1.5, hz * .88), .36 + .06 * i, .3, 9).Edges(.05, .2).After(i * .44);
        return cry.Low(2600);
    }

    /// <summary>
    /// The tremolo of 34 a second chops the buzzing tone into a rattle.
    /// </summary>
    private static Sound Croak(Dice d) => Tone(Saw, (d.Between(150, 190), 230), .28).Band(760, 3).Tremolo(34, .9).Edges(.04, .08);

    /// <summary>One bee on its way past: it comes, it leaves, and its pitch drops a little in between.</summary>
    private static Sound Bee(Dice d, double near)
    {
        // At 200 Hz the pitch slides from 206 to 190. near sets the loudness and how bright the
        // bee is as it comes: the filter starts at 1600 Hz for 1 and at 1150 for .5.
        var (seconds, hz) = (d.Between(2.5, 4.5), d.Between(165, 215));
        return (Tone(Saw, (hz * 1.03, hz, hz * .95), seconds, .35, 7).Low((700 + 900 * near, 1900, 600)) * near).Edges(seconds * .5, seconds * .45);
    }

    /// <summary>
    /// A short tone rising to 1.4 times its pitch. Low drops last longer: .07 s at 300 Hz, .035 s
    /// at 2400. The pitch is a divisor, so low must be above zero.
    /// </summary>
    private static Sound Drop(Dice d, double low, double high)
    {
        var hz = d.Between(low, high);
        return Tone(Sine, (hz, hz * 1.4), .03 + 12 / hz).Hit(.03 + 14 / hz) * d.Between(.2, 1);
    }

    /// <summary>
    /// size multiplies the pitches, so a greater size ticks higher: 1.8 lifts 1720 Hz to 3096.
    /// </summary>
    private static Sound Tick(Dice d, double size) =>
        Struck(size, .07, new Mode(1720, .6, .03), new Mode(3100, .4, .02), new Mode(640, .5, .035)) + d.Noise(.006).High(1500).Hit(.006) * .5;

    private static Sound Keys(Dice d, int count)
    {
        var line = new Sound(.1);
        // Clinks of .06 s start .08 to .2 s apart, so they stay separate; a count of 0 leaves only
        // the opening tenth of a second.
        for (var (i, at) = (0, 0.0); i < count; i++, at += d.Between(.08, .2))
            line += (Struck(1, .06, new Mode(1350, .5, .03), new Mode(2650, .5, .025), new Mode(410, .5, .03)) + d.Noise(.02).Band(2900, 1).Hit(.016))
                .After(at) * d.Between(.6, 1);
        return line;
    }
}
