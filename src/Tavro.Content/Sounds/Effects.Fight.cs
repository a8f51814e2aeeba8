/*
 * Holds the recipes for blows on different materials, for skills by element and for the attacks of
 * strays. A recipe layers a few short sounds, often a low body, a burst of noise and something
 * that rings, and shifts the later ones with After. The instruments it calls, such as Thud, Air,
 * Metal and Many, are private helpers in another part of this partial class, so a change to one of
 * them is heard here too. CueList reads the table and runs a recipe with a Dice for each variant.
 */
using Tavro.Engine.Audio;
using static Tavro.Engine.Audio.Sound;
using static Tavro.Engine.Audio.Wave;

namespace Tavro.Content.Sounds;

/// <summary>
/// Blows and spells. What is heard ten times a minute is short and dry; what costs three blocks of mana may ring. Repeated blows of a skill stay
/// below the one that ends it. Household goods sound like themselves: one hears the toaster before one sees it.
/// </summary>
public static partial class Effects
{
    /// <summary>
    /// Entries are set by index, so a repeated key replaces the earlier one without an error.
    /// Scattered sounds follow a small timetable inside Many. In skill_shower arrow i starts at .12
    /// + i * .05 plus at most .03, so the first comes at .12 to .15 s and the last, i = 23, at 1.27
    /// to 1.30 s. In skill_coldFeet the weight .4 + i * .05 grows from .4 to .95 over twelve steps.
    /// In skill_strike knock 0 is pinned to time 0, so the cue answers at once while the other
    /// eleven fall between .01 and .34 s.
    /// </summary>
    public static readonly Dictionary<string, (double Loudness, Func<Dice, Sound> Make)> Fight = new()
    {
        // What is struck
        ["hit_jelly"] =
            (-21, d => (Pop(d.Between(170, 210), 90, .12) + Pop(240, 520, .09).After(.05) * .6).Low(1700) + Brushed(d, .1, 800) * .5 + Thud(d, 130, .1) * .7),
        ["hit_cloth"] = (-22, d => d.Noise(.13).Low((1500, 380), .8).Hit(.13) * 2.2 + Thud(d, 105, .13) * .8),
        ["hit_metal"] = (-21, d => Metal(d.Between(820, 960), .34) * .55 + Thud(d, 190, .08) + d.Noise(.03).High(2500).Hit(.03)),
        ["hit_plant"] = (-22, d => d.Noise(.09).Band((3600, 1600), 1).Hit(.09) * 2 + Thud(d, 160, .07) * .7),
        ["hit_glass"] = (-22, d =>
            Struck(d.Between(1500, 1900), .22, new Mode(1, .7, .16), new Mode(2.32, .5, .1), new Mode(3.71, .4, .07)) + d.Noise(.04).High(3000).Hit(.04) * 1.2
                + Thud(d, 210, .06) * .7),
        ["hit_leather"] =
            (-21, d => Struck(d.Between(150, 180), .14, new Mode(1, 1, .09), new Mode(2.1, .4, .05)) + d.Noise(.07).Band((1700, 800), 1).Hit(.07) * 2),
        ["hit_heavy"] = (-18,
            d => Thud(d, 74, .34) * 1.5 + d.Noise(.14).Band((2200, 500), .8).Hit(.14) * 2.6 + Struck(190, .22, new Mode(1, .6, .14), new Mode(2.4, .3, .08))),
        ["shot_spark"] = (-24, d => Fm((1300, 420), 1.4, (2.4, .3), .2).Edges(.004, .14) * .6 + Bell("b6", .2) * .25),
        ["pop"] = (-18, d => Pop(240, 980, .07) * 1.3 + d.Noise(.03).Band(1600, 1).Hit(.03) * 1.5
            + (Air(d, .3, (1800, 500)) * .35).After(.03) + (Pop(700, 1050, .05) * .4).After(.13)),
        ["pop_found"] = (-27, d => Bell("a6", .5) + (Bell("d7", .7) * .7).After(.07)),
        ["pop_boss"] = (-16, d =>
            (Pop(90, 640, .2) * 1.6 + Thud(d, 60, .6) * 1.4 + (Air(d, .9, (2400, 300)) * .6).After(.05) + (Rise("d5 a5 d6 f#6 a6 d7", .07, .9) * .5).After(.2))
                .Ring(1.1, .2)),

        // Sword
        ["skill_thrust"] = (-23, d => Air(d, .13, (1500, 4200, 2200)) + Metal(1500, .12) * .22),
        ["skill_point"] = (-19, d => Air(d, .2, (700, 3600, 900)) + Metal(1180, .5) * .35 + Thud(d, 120, .16).After(.05) + (Wood("d6", .12) * .8).After(.14)),
        // Two rings of a bicycle bell, and then it is too late.
        ["skill_coming"] = (-20, d => BicycleBell(.16) + BicycleBell(.22).After(.11) + (Air(d, .4, (400, 2300, 700)) * 1.1).After(.02)),
        ["skill_door"] = (-24, d => Air(d, .24, (500, 1700, 450)) + (Creak((260, 340), .1) * .3).After(.04)),
        ["skill_slash"] = (-22, d => Air(d, .22, (900, 3300, 800)) + Metal(d.Between(1250, 1500), .2) * .2),
        ["skill_lastWord"] = (-16, d => (Thud(d, 58, .6) * 1.8 + d.Noise(.2).Band((2600, 350), .8).Hit(.2) * 2.6
            + Struck(147, .9, new Mode(1, .8, .7), new Mode(2, .5, .5), new Mode(3, .35, .3))).Ring(.9, .18)),
        ["skill_umbrella"] = (-21, d => d.Noise(.16).Low((400, 2600, 900), .9).Hit(.2, .02) * 1.6
            + Struck(620, .1, new Mode(1, .5, .06), new Mode(2.3, .3, .04)) + Thud(d, 130, .12).After(.06)),

        // Bow
        ["skill_strafe"] = (-22, d => Struck(d.Between(150, 175), .18, new Mode(1, 1, .11), new Mode(2.1, .6, .08)) + (Air(d, .2, (3400, 1100)) * .8).After(.01)
            + (d.Noise(.05).Band(4200, 2).Hit(.05) * .6).After(.03)),
        ["skill_shower"] = (-20, d => Many(Enumerable.Range(0, 24)
            .Select(i => ((Air(d, .12, (3600, 1500)) * .5 + (Thud(d, d.Between(190, 260), .05) * .8).After(.1)) * d.Between(.5, 1)).After(.12
                + i * .05 + d.Between(0, .03)))) + Drops(d, 26, 1.2, 600, 1500).After(.3) * .35),
        ["skill_express"] = (-17, d =>
            Struck(92, .4, new Mode(1, 1, .3), new Mode(2.1, .6, .2), new Mode(3.2, .4, .1)) * 1.4 + Air(d, .75, (700, 3800, 500)) * 1.2 + (Thud(d, 150, .09)
                + d.Noise(.04).Band(1900, 1).Hit(.04) * 1.6).After(.02)),

        // Fire
        ["skill_fireBall"] = (-18, d => Thud(d, 72, .35) * 1.5 + d.Noise(.5).Low((2600, 260), .9).Hit(.5, .004) * 1.5
            + (d.Noise(.4).Band(2400, 1).Tremolo(31, 1).Edges(.05, .3) * .25).After(.1)
            + (Pop(420, 900, .06) * .5).After(.32)),
        // The lever goes down. One waits.
        ["skill_toaster"] = (-22, d => Struck(390, .12, new Mode(1, .8, .07), new Mode(2.7, .5, .05))
            + Thud(d, 150, .08) + (Tone(Saw, 118, .2).Band(1300, 3).Edges(.04, .06) * .12).After(.06)),
        ["skill_toast"] = (-20, d => Metal(d.Between(590, 640), .3) * .5 + Pop(300, 760, .07)
            + (d.Noise(.25).Low((2200, 380), .9).Hit(.26, .01) * 1.1).After(.01) + Struck(1760, .4, new Mode(1, .22, .3))),
        ["skill_birthday"] = (-21, d => Many(Enumerable.Range(0, 9).Select(i => (d.Noise(.09).Band((1500, 4200), 1.4).Hit(.09, .02) * .7).After(i * .022)))
            + (d.Noise(1.2).Low((300, 1900, 500), .9).Edges(.15, .5) * .7).After(.15)
            + (Bell("a5", .3) + Bell("f#5", .3).After(.2) + Bell("b5", .4).After(.4) + Bell("a5", .4).After(.6) + Bell("d6", .8).After(.8)) * .45),
        ["skill_wish"] = (-18, d =>
            (Air(d, .35, (900, 2600, 500)) * 1.4 + Thud(d, 80, .3).After(.1)
                + (Tone(Square, (420, 880, 830), .26, .3, 18).Band(1500, 1.4).Edges(.02, .06) * .5).After(.16)
                + (Rise("a6 d7 f#7", .05, .4) * .25).After(.2)).Ring(.6, .12)),
        ["skill_blast"] =
            (-16, d => (Thud(d, 52, .8) * 1.8 + d.Noise(1).Low((3600, 130), .8).Hit(1, .002) * 2.2).Drive(1.4) + Clatter(d, 6, .5).After(.15) * .3),

        // Water
        ["skill_shoulder"] =
            (-21, d => (Voice((190, 235, 150), .22, 480, 1300, .4, d) * .5 + (d.Noise(.5).Band((3200, 5200, 2600), 2).Edges(.1, .3) * .5).After(.14)
                + (Rise("b6 f#7 d7", .06, .5) * .4).After(.26)).Ring(.7, .2)),
        ["skill_coldFeet"] = (-20, d => Many(Enumerable.Range(0, 12)
            .Select(i => ((d.Noise(.05).Band(d.Between(2600, 3600), 2).Hit(.05) + Thud(d, 240, .03) * .5) * (.4 + i * .05)).After(i * .03)))
            + (Rise("d7 b6 a6 f#6", .07, .4) * .3).After(.02)),
        ["skill_snap"] = (-21, d =>
            d.Noise(.025).High(1800).Hit(.025) * 2.4 + Struck(d.Between(1300, 1700), .3, new Mode(1, .5, .2), new Mode(2.7, .4, .12), new Mode(4.4, .25, .07))
                + Thud(d, 130, .1) * .8),
        ["skill_iceBurst"] = (-18, d => (Thud(d, 90, .25) + d.Noise(.12).Band((5200, 1800), 1).Hit(.14) * 2.2
            + Many(Enumerable.Range(0, 12)
                .Select(_ => (Struck(d.Between(1500, 4200), .3, new Mode(1, .4, .2), new Mode(2.4, .2, .1)) * d.Between(.3, .8)).After(d.Between(0, .3)))))
            .Ring(.9, .2)),
        ["skill_freeze"] = (-23, d => d.Noise(.3).Band((1800, 5400), 2).Tremolo(43, .8).Edges(.02, .1) * .9
            + (Struck(2100, .4, new Mode(1, .4, .3), new Mode(2.6, .3, .2)) * .7).After(.2)),

        // Wind
        ["skill_comeHere"] = (-21, d => Air(d, .3, (700, 2200, 1100))
            + (Tone(Sine, (880, 1320, 1180), .24, .2, 7).Edges(.03, .08) * .35).After(.04) + (Air(d, .42, (2400, 500)) * 1.1).After(.28)),
        ["skill_draught"] =
            (-20, d => Creak((140, 230), .26) * .7 + (Air(d, 1.1, (420, 1500, 480)) + Tone(Sine, (440, 560, 410), 1, .4, 4).Edges(.3, .4) * .14).After(.12)),
        ["skill_doorSlam"] = (-17, d => Thud(d, 84, .35) * 1.6
            + Struck(185, .3, new Mode(1, .9, .18), new Mode(2.3, .6, .1), new Mode(3.9, .4, .06)) + d.Noise(.06).Band(1500, .8).Hit(.06) * 2),
        ["skill_teacup"] = (-20, d =>
            Many(Enumerable.Range(0, 16)
                .Select(i => (Struck(d.Between(1900, 2300), .2, new Mode(1, .5, .14), new Mode(2.76, .3, .08)) * d.Between(.3, .8)).After(i * .12
                    + d.Between(0, .05)))) * .5 + Air(d, 2, (350, 1300, 420)) + (d.Noise(.5).Low((900, 160), .8).Hit(.5, .01) * .7).After(.7)),

        // Earth
        ["skill_bowling"] = (-19, d => Thud(d, 88, .2) + (d.Noise(.85).Low((260, 420), 1.6).Tremolo(13, .4).Edges(.05, .1) * 2.4
            + Tone(Sine, (62, 76), .85).Tremolo(13, .3).Edges(.05, .1) * .6).After(.08)),
        ["skill_strike"] = (-17, d => Many(Enumerable.Range(0, 12)
            .Select(i => (Struck(d.Between(520, 900), .2, new Mode(1, .8, .1), new Mode(2.6, .5, .06), new Mode(4.8, .3, .03)) * d.Between(.4, 1))
                .After(i == 0 ? 0 : d.Between(.01, .34)))) + Thud(d, 110, .2) * 1.2),
        ["skill_rocks"] = (-25, d => Clatter(d, 3, .25) * .6 + d.Noise(.3).Band(900, 1).Tremolo(19, .8).Edges(.05, .12) * .7),
        ["skill_whistle"] = (-24, d => Tone(Sine, (1900, 900), .55, .15, 9).Edges(.04, .02)),
        // Everything in it was packed.
        ["skill_house"] =
            (-14, d => (Thud(d, 46, .9) * 2.2 + d.Noise(.5).Low((2400, 180), .8).Hit(.6, .002) * 2.4).Drive(1.3) + Clatter(d, 12, .6).After(.04) * .6
                + (Many(Enumerable.Range(0, 7)
                    .Select(_ => (Struck(d.Between(1500, 2600), .25, new Mode(1, .5, .15), new Mode(2.7, .3, .08)) * .5).After(d.Between(.05, .5)))) * .5)
                    .After(.1)
                + (Bell("d6", .5) * .4 + (Bell("a5", .7) * .4).After(.22)).After(.95)),

        // Lightning
        ["skill_static"] = (-25,
            d => Many(Enumerable.Range(0, 9).Select(_ => (d.Noise(.012).High(d.Between(2200, 4500)).Hit(.012) * d.Between(.5, 1.6)).After(d.Between(0, .3))))
                + Tone(Saw, 100, .32).Band(2100, 4).Tremolo(50, .8).Edges(.05, .1) * .12),
        ["skill_idea"] =
            (-21, d => Bell("d7", .9) + Bell("a6", .6) * .4 + (Tone(Saw, (100, 100, 200), .42).Band((900, 2800), 3).Edges(.1, .02) * .2).After(.06)),
        ["skill_lightning"] =
            (-14, d => d.Noise(.06).High(900).Hit(.06) * 2.2 + (d.Noise(1.6).Low((2400, 90), .8).Hit(1.5, .004) * 2.4 + Thud(d, 48, .8) * 1.2).Drive(1.5)
                + Struck(2300, .2, new Mode(1, .5, .1), new Mode(2.4, .4, .06))),
        ["skill_stun"] = (-24, d => Rise("d6 f#6 d6 f#6", .08, .25) * .6 + Tone(Sine, (700, 520), .4, 1.2, 9).Edges(.03, .2) * .3),

        // Holy
        ["skill_there"] = (-21, d =>
            (Thud(d, 210, .05) * .7 + d.Noise(.04).Low(1400).Hit(.04) + (Thud(d, 210, .05) * .7 + d.Noise(.04).Low(1400).Hit(.04)).After(.42)
                + (Soft("d4", 1.1) + Soft("f#4", 1.1) + Soft("a4", 1.1)) * .4 + (Rise("d5 f#5 a5 d6", .11, .9) * .6).After(.1)).Ring(1, .22)),
        ["skill_blanket"] = (-22,
            d => d.Noise(.5).Low((500, 1500, 380), .8).Edges(.15, .25) * 1.2 + (Thud(d, 95, .2) * .7 + Soft("d4", .9) * .5 + Soft("a4", .9) * .5).After(.42)
                + (Bell("f#5", .7) * .35).After(.55)),

        // Darkness
        ["skill_handbag"] = (-18, d => Struck(1250, .12, new Mode(1, .6, .05), new Mode(2.2, .4, .04)) + (Tone(Sine, (180, 62), 1.9, .4, 3).Edges(.2, .3) * .8
            + d.Noise(1.9).Low((1700, 300), 1.6).Tremolo(7, .4).Edges(.15, .2) * 1.1 + Clatter(d, 9, 1.6) * .25 + Coins(d, 5).After(.7) * .4).After(.1)),
        ["skill_clasp"] = (-17, d => Struck(1500, .18, new Mode(1, .9, .06), new Mode(1.9, .7, .05), new Mode(3.4, .4, .03)) * 1.4 + Thud(d, 100, .16)
            + (Voice((92, 118, 70), .2, 380, 760, .6, d) * .5).After(.34)
            + (Struck(2600, .14, new Mode(1, .3, .08)) + (Struck(2600, .1, new Mode(1, .2, .06))).After(.1) * .6).After(1.0)),

        // Strays
        ["skill_wobble"] =
            (-16, d => Thud(d, 54, .5) * 1.7 + (Tone(Sine, (210, 120, 160), .7, 3, 8).Low(900).Edges(.01, .5) * .8).After(.04) + Brushed(d, .3, 600)),
        ["skill_spores"] = (-23, d => d.Noise(.26).Low((1100, 300), .8).Hit(.26, .03) * 1.5 + Pop(170, 300, .1)),
        ["skill_snore"] = (-19, d =>
            (Tone(Saw, (58, 84, 52), .8, .2, 5).Tremolo(27, .85).Low(700, 1.4) * .7 + d.Noise(.8).Band((500, 900, 380), 1.6).Tremolo(27, .7) * .9)
                .Edges(.2, .25)
                + (Air(d, .5, (1500, 500)) * .5).After(.6)),
        ["skill_coat"] = (-19, d => d.Noise(.2).Low((1100, 300), .8).Hit(.2) * 2 + Thud(d, 90, .2) + (Metal(1900, .2) * .2).After(.05)),
        ["skill_call"] = (-20, d => Metal(1050, .35) * .5 + (Metal(1050, .6) * .5).After(.16) + (Fm((90, 240), 1.5, (5, .6), .5).Edges(.1, .2) * .5).After(.4)),
        // A pan lid on a kitchen floor, and a pot that somebody has struck with a spoon.
        ["skill_roll"] = (-19, d => Air(d, .5, (300, 1300, 400)) * .8 + (d.Noise(.55).Band((700, 1700, 500), 1.4).Tremolo(24, .8).Edges(.04, .2) * 1.4)
            + Metal(410, .5) * .3 + (Metal(540, .4) * .35).After(.5)),
        ["skill_gong"] = (-17, d => Struck(196, 1.6, new Mode(1, 1, 1.3), new Mode(1.49, .6, .9), new Mode(2.74, .5, .6), new Mode(4.1, .25, .3))
            + Thud(d, 70, .3) * 1.2 + d.Noise(.04).High(2200).Hit(.04)),
        ["skill_grab"] = (-18, d => Air(d, .34, (300, 1700, 700)) * 1.2
            + (d.Noise(.14).Low((1300, 350), .8).Hit(.14) * 2.2 + Thud(d, 85, .2)).After(.32) + (Brushed(d, .4, 700) * .9).After(.42)),
    };

    /// <summary>
    /// The first two modes lie almost on top of each other, 2090 Hz and 2090 * 1.004 = 2098.4 Hz,
    /// and beat about eight times a second; set both to 1 and that shimmer is gone. The tremolo
    /// adds the fast rattle on top. The sound lasts ring * 1.6, so the .16 ring in skill_coming
    /// runs .256 s and still sounds when the second ring starts at .11 s. The high mode gets half
    /// the ring and dies first. No Dice is taken, so strokes with the same ring come out alike.
    /// </summary>
    private static Sound BicycleBell(double ring) =>
        Struck(2090, ring * 1.6, new Mode(1, .8, ring), new Mode(1.004, .7, ring), new Mode(2.71, .4, ring * .5)).Tremolo(29, .8);
}
