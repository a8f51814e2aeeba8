/*
 * Holds the recipes for single story moments: knocks, bells, a honk, an avalanche, the lamp. They
 * run longer than the fighting cues and lean on timing: many draw dozens of small sounds and place
 * them along a curve, so that a crowd of them gathers, slows down or thins out. Knuckle and
 * ShipBell serve the recipes here, and the other instruments come from another part of the class.
 * CueList appends this table to the other two and gives these names one variant each.
 */
using Tavro.Engine.Audio;
using static Tavro.Engine.Audio.Sound;
using static Tavro.Engine.Audio.Wave;

namespace Tavro.Content.Sounds;

/// <summary>What is heard once, in one scene, and has to land.</summary>
public static partial class Effects
{
    /// <summary>
    /// The curves decide the feel. story_spoons starts spoon i at .9 * sqrt(i / 16.0): 0, .225,
    /// then .45 s for i = 4 and .87 s for i = 15, so the gaps shrink; with a whole 16 the division
    /// would give 0 for each spoon. story_boulder does the reverse, its gaps widening from .246 to
    /// .33 s until the last thud at 2.304 s meets the brush at 2.3. An exponent above 1 crowds
    /// sounds to the start: in story_coatHangers a draw of .5 lands at .59 of 1.8 s. Below 1, as in
    /// story_umbrellas, it crowds them to the end: .5 lands at 2.09 of 3.4 s.
    /// </summary>
    public static readonly Dictionary<string, (double Loudness, Func<Dice, Sound> Make)> Story = new()
    {
        // A trunk in the reeds, an office, a bun
        ["story_knock"] = (-23, d => Knuckle(d) + Knuckle(d).After(.24)),
        ["story_knockEcho"] = (-22, d => (Knuckle(d) + Knuckle(d).After(.3) + Knuckle(d).After(.6)).Ring(1.4, .3)
            + ((Knuckle(d) + Knuckle(d).After(.3) + Knuckle(d).After(.6)).Low(900) * .4).After(1.5)),
        ["story_boatHook"] = (-26, d => Creak((320, 210, 260), .9) * .5 + d.Noise(.9).Band((1500, 2600, 1200), 2).Tremolo(19, .7).Edges(.1, .3) * .6),
        ["story_spoons"] = (-25, d =>
            Many(Enumerable.Range(0, 16).Select(i => Metal(d.Between(2100, 3900), .16).After(.9 * Math.Sqrt(i / 16.0) + d.Between(0, .05)) * (1 - i / 18.0)))),
        ["story_paper"] = (-29, d => d.Noise(.5).Band((2600, 4800, 2200), .8).Tremolo(23, .9).Edges(.06, .2)),
        ["story_stamp"] =
            (-22, d => Thud(d, 120, .12) + Struck(260, .1, new Mode(1, .8, .07), new Mode(2.6, .4, .04)) + d.Noise(.06).Band(1300, 1).Hit(.05).After(.16) * .5),
        ["story_whistleDown"] = (-24, d => (Tone(Sine, (2500, 1500, 620), 2.2, .2, 7) + Air(d, 2.2, (2600, 1400, 700)) * .25).Edges(.7, .03)),
        ["story_bonk"] = (-17, d => Thud(d, 74, .4) * 1.2
            + Struck(148, .9, new Mode(1, 1, .5), new Mode(1.52, .6, .35), new Mode(2.9, .3, .12)) + (Brushed(d, .5, 700) * .4).After(.1)),
        ["story_butter"] = (-22, d => (Air(d, 1.5, (240, 620, 380)) * .7 + Tone(Sine, (190, 260, 150), 1.5, .4, 3).Edges(.4, .5) * .4)
            + (Brushed(d, .5, 1300) + Drops(d, 16, .6, 300, 1100) * .8).After(1.55)),

        // A book with a temper
        ["story_snap"] = (-21, d => Struck(520, .12, new Mode(1, 1, .05), new Mode(2.3, .6, .03)) + Thud(d, 170, .09) + d.Noise(.03).Band(2400, 1).Hit(.03)),
        ["story_burp"] = (-24, d => Voice((120, 96, 140), .4, 430, 900, .3, d).Tremolo(27, .5) + (d.Noise(.12).Band(3000, 1).Hit(.12, .03) * .3).After(.42)),
        ["story_bookRings"] = (-23, d =>
            (Many(Enumerable.Range(0, 18).Select(i => (Metal(i % 2 == 0 ? 1480 : 1660, .14) * .5).After(i * .045)))
                + d.Noise(.9).Band(700, 2).Tremolo(22, .8).Edges(.05, .1) * .2)
                .Low(3400)),

        // People, and a goose
        ["story_honk"] = (-17, d =>
            (Tone(Saw, (390, 470, 360), .38, .3, 12).Band(980, 2)
                + Tone(Saw, (392, 473, 358), .38, .2, 9).Band(1900, 3) * .6 + d.Noise(.38).Band(1500, 1) * .12)
                .Drive(2.2).Edges(.02, .1)),
        ["story_bell"] =
            (-21, d => Metal(1320, .12) * .2 + Struck(1, 2.2, new Mode(1976, 1, 1.8), new Mode(1984, .5, 1.7), new Mode(4010, .4, .9), new Mode(6930, .2, .4))),
        ["story_ting"] =
            (-23, _ => Struck(1, 2.4, new Mode(2349, 1, 2), new Mode(2356, .6, 1.9), new Mode(5480, .3, .7), new Mode(7900, .1, .3)).Edges(.001, .2)),
        ["story_shipBell"] = (-20, _ => ShipBell() + ShipBell().After(.42)),
        ["story_tramBell"] = (-22, d => Metal(1180, .5) + Metal(1180, .7).After(.2)
            + (Thud(d, 70, .5) * .5 + d.Noise(1.6).Low((500, 260), .8).Tremolo(11, .5).Edges(.2, .8) * .7).After(.3)),
        ["story_kettle"] = (-25, d => (Tone(Sine, (900, 2100, 2250), 1.8, .12, 11) + Air(d, 1.8, (1800, 3600, 3000)) * .5).Edges(.9, .1)),

        // The mountain and its cloakroom
        ["story_coatHangers"] = (-20, d =>
            Many(Enumerable.Range(0, 60)
                .Select(_ => (Struck(d.Between(700, 1900), .3, new Mode(1, .7, .2), new Mode(2.76, .5, .12), new Mode(5.4, .2, .06)) * d.Between(.2, .8))
                    .After(Math.Pow(d.Between(0, 1), 1.6) * 1.8)))
                .Ring(1, .15)),
        ["story_avalanche"] = (-20, d => (d.Noise(3).Low((120, 900, 160), .7).Edges(1, 1.4) * 1.6 + Clatter(d, 12, 2.2) * .3).Low(1800).Ring(1.8, .25)),
        ["story_boulder"] = (-20, d => d.Noise(2.6).Low((500, 240, 130), .9).Tremolo(7, .8).Edges(.1, 1) * 1.5
            + Many(Enumerable.Range(0, 9).Select(i => Thud(d, 80, .25).After(i * .24 + i * i * .006))) + (Brushed(d, .9, 900) * .8).After(2.3)),
        ["story_smallBang"] = (-22, d => Pop(300, 120, .05).After(.01) * .5 + (Thud(d, 120, .14) + d.Noise(.14).Band((1800, 700), .8).Hit(.12)).After(.05)),
        ["story_drawers"] = (-21, d =>
            Many(Enumerable.Range(0, 8).Select(i =>
                (Thud(d, i % 4 == 0 ? 105 : 150, .14) + Struck(d.Between(200, 260), .12, new Mode(1, .7, .08), new Mode(2.5, .4, .05))).After(i * .3125)))
                .Ring(1.2, .25)),
        ["story_drawersClap"] = (-22, d =>
            Many(Enumerable.Range(0, 90)
                .Select(_ => (Struck(d.Between(170, 420), .1, new Mode(1, .8, .06), new Mode(2.6, .4, .03)) * d.Between(.3, 1)).After(2.8 * d.Between(0, 1))))
                .Edges(.7, .9).Ring(1.4, .3)),

        // The lamp and the Pocket
        ["story_lampGlass"] = (-23, _ => (Struck(900, .1, new Mode(1, .6, .05), new Mode(2.3, .4, .03)) + (Bell("b6", 1.4) * .5).After(.05)).Ring(1, .2)),
        ["story_beamRises"] = (-20, d =>
            (Soft("g3", 3) + Soft("d4", 2.6).After(.4) + Soft("b4", 2.3).After(.8) * .7 + Soft("g5", 2).After(1.2) * .4 + Air(d, 3, (200, 1400, 500)) * .5)
                .Ring(1.6, .3)),
        ["story_umbrellas"] = (-20, d =>
            Many(Enumerable.Range(0, 110).Select(_ => ((Pop(170, 330, .06) + d.Noise(.1).Band(d.Between(700, 1700), .9).Hit(.1, .015)) * d.Between(.2, .9))
                .After(3.4 * Math.Pow(d.Between(0, 1), .7)))) + Air(d, 4, (350, 1500, 700)) * .8),
        ["story_zip"] = (-22, d => (Tone(Saw, (52, 160), .9).Band((900, 2600), 1.4) + d.Noise(.9).Band((1400, 3800), 2).Tremolo(44, .9) * .6).Edges(.05, .06)
            + (Thud(d, 80, .3) * .8).After(.9)),
        ["story_breathOut"] =
            (-23, d => (d.Noise(3.4).Low((900, 420, 160), .6).Edges(.5, 2.4) + Tone(Sine, (140, 210, 620), 3.4, .3, 3).Edges(1, 1.6) * .12).Ring(.7, .15)),
        ["story_thread"] = (-24, d => Rise("g4 a4 b4 d5 e5 g5 a5 b5 d6", .13, .7).Ring(1, .2) + Air(d, 1.6, (900, 2200, 1400)) * .2),
    };

    /// <summary>
    /// Pitch is drawn anew on each call, between 225 and 240 Hz, so knocks in a row differ a
    /// little, as real ones do. The upper modes move with it: the second lies between 529 and 564
    /// Hz. story_knockEcho calls this six times, three for the knocks and three for the answer 1.5
    /// s later, so the answer has pitches of its own and is no exact copy. The .02 s of dull noise
    /// is the touch of the knuckle before the wood speaks.
    /// </summary>
    private static Sound Knuckle(Dice d) =>
        Struck(d.Between(225, 240), .16, new Mode(1, 1, .09), new Mode(2.35, .6, .06), new Mode(4.1, .3, .03)) + d.Noise(.02).Low(1800).Hit(.02);

    /// <summary>
    /// The base pitch is 1, so the modes are given straight in hertz and not as ratios; story_bell
    /// and story_ting do the same. Change the 1 and the whole bell is transposed. The modes at 659
    /// and 664 Hz beat five times a second, which makes the slow throb of a large bell, and higher
    /// modes ring shorter, from 2.6 s down to .4 s. Without a Dice both strokes of story_shipBell
    /// are identical, and the second enters .42 s later, while the first still rings.
    /// </summary>
    private static Sound ShipBell() =>
        Struck(1, 3, new Mode(659, 1, 2.6), new Mode(664, .5, 2.4), new Mode(1582, .5, 1.4), new Mode(2650, .3, .8), new Mode(3900, .15, .4));
}
