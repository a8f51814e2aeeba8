/*
 * Holds the everyday recipes for interface, movement, farming, doors, creatures and villagers, and
 * below them the small instruments that the fighting and story tables of this class use as well. A
 * recipe waits as a function until CueList calls it with a Dice; it then adds, scales and delays
 * instruments and returns one Sound, which goes to Mix.Finish together with the entry's loudness.
 * The instruments build on Struck, Tone and d.Noise, and Many mixes whole groups. Changing an
 * instrument changes each cue that calls it, in all three tables.
 */
using Tavro.Engine.Audio;
using static Tavro.Engine.Audio.Sound;
using static Tavro.Engine.Audio.Wave;

namespace Tavro.Content.Sounds;

/// <summary>
/// All effects: a name, a loudness in LUFS, a recipe. Cues that the game's audio registry names keep that name without "Cue".
/// Pitched effects stay on D, E, F sharp, A and B, which suit every piece of music we have; wood and soft bells are the voice of the interface.
/// </summary>
public static partial class Effects
{
    /// <summary>
    /// In a recipe a method call binds tighter than * and +, so After, Ring or Low touch only the
    /// term they hang on, unless brackets gather a sum. In ui_select only the second Wood is
    /// delayed, by .045 s; in ui_finalSelection the brackets let Ring work on all three notes.
    /// Factors inside a recipe balance its layers against each other, while the loudness of the
    /// whole is the number in front. The key matters too: its start selects bus and variant count
    /// in CueList, and the whole key goes into the Dice.
    /// </summary>
    public static readonly Dictionary<string, (double Loudness, Func<Dice, Sound> Make)> All = new()
    {
        // Interface
        ["ui_hoverItem"] = (-34, d => Wood("d6", .07)),
        ["ui_select"] = (-26, d => Wood("a5", .16) + Wood("d6", .22).After(.045)),
        ["ui_finalSelection"] = (-22, d => (Wood("d5", .3) + Wood("a5", .3).After(.05) + Bell("d6", .7).After(.1) * .7).Ring(.6, .12)),
        ["ui_cancel"] = (-26, d => Wood("a5", .14) + Wood("e5", .2).After(.05)),
        ["ui_invalid"] = (-25, d => (Tone(Square, 277, .09).Hit(.14) + Tone(Square, 262, .13).Hit(.16).After(.1)).Low(1300)),
        ["ui_openMenu"] = (-26, d => Air(d, .2, (500, 1900)) * .5 + Wood("e5", .2).After(.03) + Wood("b5", .25).After(.08)),
        ["ui_openActionShortcut"] = (-27, d => Wood("b5", .12) + Wood("e6", .16).After(.04)),
        ["ui_changeTab"] = (-28, d => d.Noise(.06).Band((1500, 3200)).Hit(.06, .01) + Wood("b5", .15).After(.02)),
        ["ui_pickInventoryItem"] = (-26, d => Pop(330, 700, .08)),
        ["ui_dropInventoryItem"] = (-26, d => Pop(520, 260, .07) + Thud(d, 150, .08) * .6),
        ["ui_useEquipment"] = (-25, d => Air(d, .12, (1200, 2600)) * .6 + Metal(900, .3).After(.06) * .35),
        ["ui_newMail"] = (-23, d => d.Noise(.12).Band((1800, 3500), 1).Hit(.12, .03) * .4 + Bell("a5", .7).After(.08) + Bell("e6", .9).After(.2)),
        ["change_autoTarget"] = (-27, d => Wood("e6", .06) + Wood("b6", .08).After(.06)),

        // Things that are found and kept
        ["default_pickup"] = (-25, d => Pop(420, 880, .09) + Wood("a5", .15).After(.05) * .6),
        ["default_goesToPocket"] = (-24, d => Pop(350, 620, .07) + Pop(470, 830, .07).After(.055) + Pop(630, 1250, .09).After(.11)),
        ["getPawCoin"] = (-23, d => Bell("b5", .25) + Bell("e6", .8).After(.07)),
        ["transaction"] = (-21, d => Coins(d, 5) + Bell("a5", .7).After(.2) * .6),

        // Moving
        ["step_grass"] = (-32, d => Brushed(d, .09, d.Between(1500, 2100)) + Thud(d, 95, .06) * .25),
        ["step_sand"] = (-33, d => Brushed(d, .13, d.Between(2300, 2900)) * .8),
        ["step_stone"] = (-31, d => Thud(d, d.Between(170, 200), .06) + d.Noise(.04).Band(d.Between(1900, 2500), 1).Hit(.04) * 2),
        ["step_wood"] = (-30, d => Struck(d.Between(165, 195), .14, new Mode(1, 1, .1), new Mode(2.7, .5, .05)) + d.Noise(.03).Low(2600).Hit(.03) * 1.2),
        ["step_water"] = (-30, d => Brushed(d, .16, 1100) + Drops(d, 5, .16, 500, 1100) * .5),
        ["default_dodge"] = (-23, d => Air(d, .3, (400, 1500, 500))),
        ["jump_land"] = (-26, d => Thud(d, 90, .14) + Brushed(d, .12, 1400) * .5),
        ["interactableObject_groundFriction"] =
            (-27, d => d.Noise(.8).Low(520, 1.2).Tremolo(23, .6).Edges(.08, .15) + d.Noise(.8).Band(1500, 1).Tremolo(31, .9).Edges(.08, .15) * .15),

        // Fighting
        ["swing_light"] = (-24, d => Air(d, .18, (900, 2400, 1100))),
        ["swing_heavy"] = (-22, d => Air(d, .32, (350, 1300, 420)) + Air(d, .3, (900, 2100, 800)) * .3),
        ["hit"] = (-20, d => Thud(d, 140, .16) + d.Noise(.09).Band((2600, 1000), .8).Hit(.09) * 2.6),
        ["hit_wood"] = (-21, d =>
            Struck(d.Between(250, 280), .25, new Mode(1, 1, .12), new Mode(2.6, .5, .07), new Mode(4.1, .3, .04)) + d.Noise(.05).Band(2000, 1).Hit(.05) * 2),
        ["hit_stone"] = (-21, d => Struck(d.Between(640, 720), .2, new Mode(1, .6, .08), new Mode(1.7, .5, .06), new Mode(3.3, .4, .04))
            + Thud(d, 190, .1) + d.Noise(.05).Band(3000, 1).Hit(.04) * 1.5),
        ["criticalDamage"] = (-17, d => Thud(d, 100, .3) * 1.2 + d.Noise(.16).Band((3200, 800), .8).Hit(.16) * 3 + (Metal(740, .6) * .3).After(.02)),
        ["block"] = (-20, d => Metal(520, .45) * .6 + Thud(d, 180, .09)),
        ["arrow_shot"] =
            (-22, d => Struck(150, .2, new Mode(1, 1, .12), new Mode(2.1, .6, .09), new Mode(3.2, .4, .06)) + Air(d, .22, (2600, 900)).After(.02) * .7),
        ["death_puff"] = (-22, d => Air(d, .45, (1600, 300)) + Pop(400, 120, .16)),
        ["interactableObject_spike"] = (-22, d => Metal(1150, .35).After(.02) * .4 + Air(d, .1, (1200, 4000)) + Thud(d, 130, .1).After(.05)),

        // Skills
        ["skillCast"] = (-21,
            d => (Fm((330, 880), 2, (3, .3), .45).Edges(.12, .2) * .5 + Air(d, .5, (500, 3000)) * .5 + Rise("b5 e6 b6", .05, .5).After(.28) * .6).Ring(.8, .2)),
        ["skill_fire"] =
            (-21, d => d.Noise(.9).Low((300, 2400, 350), .9).Edges(.05, .5) + d.Noise(.9).Band(1300, 1).Tremolo(17, .9).Edges(.1, .5) * .4 + Thud(d, 70, .3)),
        ["skill_thunder"] = (-19, d => d.Noise(.07).High(900).Hit(.07) + (d.Noise(1.3).Low((1500, 160), .8).Hit(1.2, .01) * 2).Drive(1.5)),
        ["skill_heal"] = (-21, d => (Rise("d5 a5 d6 e6 f#6", .085, 1) + Soft("d4", 1) * .4 + Soft("a4", 1) * .4).Ring(1.2, .25)),
        ["skill_buff"] = (-22, d => (Soft("a4", .5) + Soft("e5", .5).After(.08) + Soft("b5", .6).After(.16)).Ring(.7, .2)),
        ["resurrection"] = (-20,
            d => (Rise("d4 a4 d5 f#5 a5 d6 f#6 a6", .1, 1.4) + Soft("d4", 1.8) * .5 + Soft("f#4", 1.8) * .4 + Air(d, 1.2, (400, 2600)) * .15).Ring(1.5, .3)),
        ["spawnPlayer"] = (-21, d => (Air(d, .6, (700, 3000)) * .3 + Rise("a5 e6 a6 b6", .07, .7).After(.15)).Ring(.9, .25)),
        ["spawnMonster"] = (-23, d => (Fm((90, 240), 1.5, (5, .6), .5).Edges(.1, .2) + Air(d, .5, (250, 900)) * .7).Low(2200)),
        ["spawnBoss"] = (-18, d => ((Fm((82, 123), 1.5, (7, 2), 1.6).Edges(.4, .8) + Thud(d, 70, .8).After(.5) * 1.5).Drive(1.6).Low(2400)).Ring(1.6, .3)),
        ["teleporterStart"] = (-21, d => (Fm((220, 660), 1.5, (1, 2.5), .9).Tremolo(14, .5).Edges(.3, .1) * .5 + Air(d, .9, (400, 3200)) * .4).Ring(.8, .2)),
        ["teleporterWarp"] =
            (-22, d => (Fm((880, 220), 1.5, (2.5, .2), .7).Edges(.01, .4) * .5 + Bell("d6", 1).After(.08) + Bell("a6", 1).After(.16) * .6).Ring(1, .25)),

        // Farm and workshop
        ["farm_hoeGround"] = (-23, d => Thud(d, 110, .1) + Brushed(d, .2, 900).After(.03) + Drops(d, 6, .15, 180, 320).After(.08) * .2),
        ["farm_plantSeed"] = (-28, d => Thud(d, 190, .05) + Thud(d, 220, .05).After(.08) * .7 + Brushed(d, .1, 1500).After(.16) * .6),
        ["farm_harvest"] = (-23, d => Brushed(d, .12, 2100) * .5 + Pop(240, 560, .09).After(.07) + Wood("d6", .2).After(.13) * .5),
        ["farm_pouringWater"] = (-26, d => Drops(d, 60, 1.1, 450, 1500) + d.Noise(1.2).Band(1700, .8).Tremolo(9, .4).Edges(.12, .35) * .22),
        ["farm_poringWaterEmpty"] = (-26, d => Metal(310, .25) * .5 + Drops(d, 3, .3, 900, 1500).After(.12)),
        ["farm_plantWatered"] = (-27, d => Drops(d, 4, .15, 700, 1300) + Bell("a6", .4).After(.12) * .25),
        ["shovel"] = (-23, d => d.Noise(.1).Band((900, 2600), 1.5).Hit(.1, .02) * .7 + Thud(d, 120, .1).After(.07) + Brushed(d, .22, 1000).After(.22) * .8),
        ["hammer"] = (-21, d => Struck(430, .22, new Mode(1, 1, .09), new Mode(2.4, .5, .06), new Mode(5.1, .4, .05))
            + Thud(d, 170, .08) + d.Noise(.03).Band(3200, 1).Hit(.03) * 1.2),
        ["chop_tree"] =
            (-21, d => Struck(190, .25, new Mode(1, 1, .12), new Mode(2.3, .7, .08), new Mode(3.9, .5, .05)) + d.Noise(.07).Band(1900, .8).Hit(.07) * 2.2),
        ["mine_rock"] = (-21, d => Metal(1250, .22) * .35 + Thud(d, 190, .08) + Drops(d, 5, .2, 300, 700).After(.06) * .25),
        ["buildingDrop"] =
            (-21, d => Thud(d, 75, .25) * 1.3 + Struck(210, .25, new Mode(1, .6, .15), new Mode(2.7, .3, .08)) + Brushed(d, .3, 900).After(.04) * .5),
        ["buildingDestroy"] = (-20, d => Clatter(d, 9, .5) + Thud(d, 80, .3) + Brushed(d, .6, 800).After(.1) * .7),
        ["splash"] = (-22, d => Brushed(d, .4, 1500) + Drops(d, 14, .5, 350, 1200).After(.08) * .7),
        ["eat"] = (-25, d => Crunch(d) + Crunch(d).After(.17) + Crunch(d).After(.36) * .8),
        ["drink"] = (-25, d => Gulp(d) + Gulp(d).After(.2) + Gulp(d).After(.41)),

        // Doors, chests, switches
        ["openDoor"] = (-24, d => Struck(700, .1, new Mode(1, .5, .06), new Mode(2.3, .3, .04)) + Creak((150, 210), .38).After(.06)),
        ["closeDoor"] = (-22, d => Creak((200, 150), .2) * .5 + (Thud(d, 105, .16) + Struck(240, .15, new Mode(1, .5, .1))).After(.18)),
        ["openChest"] =
            (-22, d => Struck(880, .1, new Mode(1, .6, .06), new Mode(1.9, .4, .05)) + Creak((190, 300), .28).After(.05) + Thud(d, 130, .1).After(.33)),
        ["closeChest"] = (-22, d => Creak((280, 200), .12) * .5 + Thud(d, 125, .13).After(.12) + Struck(820, .1, new Mode(1, .3, .05)).After(.14)),
        ["chestVFX"] = (-21, d => Rise("d6 e6 f#6 a6 b6 d7", .05, .8).Ring(1.1, .3)),
        ["interactableObject_switch"] =
            (-22, d => Thud(d, 210, .06) + Struck(560, .15, new Mode(1, .7, .06), new Mode(2.7, .3, .04)).After(.07) + Thud(d, 90, .2).After(.12)),

        // Creatures: a cry when hurt; played lower and slower it is their end
        ["slime"] = (-22, d => (Pop(190, 420, .1) + Pop(330, 150, .14).After(.08)).Low(1500) + Brushed(d, .12, 700) * .4),
        ["beast"] = (-22, d => Voice((145, 190, 95), .42, 520, 1250, .5, d).Tremolo(31, .5)),
        ["bird"] = (-24, d => Tone(Triangle, (1900, 2900, 1500), .11).Edges(.01, .05) + Tone(Triangle, (2300, 2700, 1300), .16).Edges(.01, .08).After(.13)),
        ["insect"] = (-25, d => Tone(Saw, (240, 310, 190), .3).Band(1900, 1.5).Tremolo(46, .8).Edges(.03, .12)),
        ["ghost"] = (-23, d => (Tone(Sine, (390, 620, 330), .9, .5, 6) + Air(d, .9, (700, 1200, 600)) * .5).Edges(.2, .4).Ring(1.2, .4)),
        ["golem"] = (-21, d => Voice((82, 98, 62), .5, 420, 980, .9, d) + Clatter(d, 5, .3) * .4),

        // Villagers: one short syllable a call, from six variants; the pitch tells who speaks
        ["talk_deep"] = (-28, d => Syllable(d, 118)),
        ["talk_low"] = (-28, d => Syllable(d, 165)),
        ["talk_middle"] = (-28, d => Syllable(d, 235)),
        ["talk_high"] = (-28, d => Syllable(d, 315)),
        ["talk_child"] = (-29, d => Syllable(d, 420)),
    };

    // ---- what the recipes are made of ----

    private static Sound Wood(string note, double ring) =>
        Struck(Chord.Hz(note), ring * 1.3, new Mode(1, 1, ring), new Mode(3.93, .35, ring * .35), new Mode(9.2, .1, ring * .15));

    /// <summary>
    /// Modes are ratio, level and ring. The second lies at 2.003 and not at 2, so it drifts against
    /// a true octave and keeps the tone alive. The upper modes fade sooner: with ring .7 the sound
    /// lasts .84 s and the modes ring .7, .42, .28 and .175 s, bright at the stroke and plain at
    /// the end.
    /// </summary>
    private static Sound Bell(string note, double ring) => Struck(
        Chord.Hz(note), ring * 1.2, new Mode(1, 1, ring), new Mode(2.003, .2, ring * .6), new Mode(3.01, .14, ring * .4), new Mode(5.4, .12, ring * .25));

    /// <summary>
    /// Takes hertz, not a note name, because the ratios between its modes are far from whole
    /// numbers and the ear finds no clear pitch. For block, at 520 Hz, they lie at 520, 764, 1087,
    /// 1435 and 2028 Hz. The levels fall slowly, from 1 to .25, which gives the clang; Bell keeps
    /// its upper modes at .2 and below and so stays a note.
    /// </summary>
    private static Sound Metal(double hz, double ring) => Struck(
        hz, ring * 1.2, new Mode(1, 1, ring), new Mode(1.47, .8, ring * .8),
        new Mode(2.09, .6, ring * .7), new Mode(2.76, .5, ring * .5), new Mode(3.9, .25, ring * .35));

    /// <summary>
    /// Both fades are shares of the length, a quarter in and six tenths out, so a note of any
    /// length keeps its swelling shape. At 1.1 s it rises for .275 s and fades for .66 s. It has no
    /// stroke and serves as a bed under bells.
    /// </summary>
    private static Sound Soft(string note, double seconds) => Tone(Triangle, Chord.Hz(note), seconds, .1).Low(1800).Edges(seconds * .25, seconds * .6);
    /// <summary>
    /// The order of the pitches gives the meaning: upwards, as in ui_pickInventoryItem, something
    /// comes loose; downwards, as in ui_dropInventoryItem, it settles. The .004 s fade at the start
    /// avoids the click of a tone that begins abruptly, yet is too short to be heard as a swell.
    /// </summary>
    private static Sound Pop(double from, double to, double seconds) => Tone(Sine, (from, to), seconds).Edges(.004, seconds * .6);

    /// <summary>
    /// The body falls from 1.7 times the pitch through the pitch to .8 of it: for 100 Hz that is
    /// 170, 100, 80, and this drop is what makes it a blow and not a hum. The noise on top is the
    /// contact. Its length is fixed at .035 s, but its cutoff follows the pitch at 14 times, 1400
    /// Hz here, so deep thuds also touch more softly.
    /// </summary>
    private static Sound Thud(Dice d, double hz, double ring) =>
        Tone(Sine, (hz * 1.7, hz, hz * .8), ring * 1.3).Hit(ring * 1.3) * .7 + d.Noise(.035).Low(hz * 14).Hit(.035) * 1.4;

    /// <summary>
    /// Fades in over 35 and out over 55 percent of its length, so it passes by and has no hard
    /// start: .3 s gives .105 s in and .165 s out. The glide is the path of the band; up and down
    /// again, as in swing_light, sounds like something going past.
    /// </summary>
    private static Sound Air(Dice d, double seconds, Glide hz) => d.Noise(seconds).Band(hz, 1.3).Edges(seconds * .35, seconds * .55);
    /// <summary>
    /// The band sinks to three quarters of its pitch, from 2000 to 1500 Hz for example, and the cut
    /// at 5000 Hz takes off the hiss. The attack is a fifth of the length, .024 s for .12 s, so it
    /// scuffs where a plain Hit would tick.
    /// </summary>
    private static Sound Brushed(Dice d, double seconds, double hz) => d.Noise(seconds).Band((hz, hz * .75), .8).Low(5000).Hit(seconds, seconds * .2);
    /// <summary>
    /// Pitch comes first here and length second, the other way round than in Air and Brushed. The
    /// glide moves the tone while the band stays at 950 Hz and the tremolo at 27 a second, so a
    /// door that opens upwards and one that closes downwards keep the same wooden colour.
    /// </summary>
    private static Sound Creak(Glide hz, double seconds) => Tone(Saw, hz, seconds, .8, 13).Band(950, 2.5).Tremolo(27, .7).Edges(.04, .1);
    /// <summary>
    /// Band and tremolo rate are drawn on each call, so the three bites of eat differ within one
    /// variant. The full tremolo, 45 to 70 times a second, breaks the noise into crumbs, and the
    /// quiet thud is the jaw.
    /// </summary>
    private static Sound Crunch(Dice d) => d.Noise(.1).Band(d.Between(1300, 2000), 1.2).Tremolo(d.Between(45, 70), 1).Hit(.11, .006) + Thud(d, 160, .04) * .3;
    /// <summary>
    /// The second, lower pop enters at .07 s, before the first ends at .09 s, so the two run
    /// together into one swallow and do not sound like two drops.
    /// </summary>
    private static Sound Gulp(Dice d) => Pop(d.Between(190, 230), d.Between(420, 500), .09) + Pop(150, 260, .06).After(.07) * .6;
    /// <summary>
    /// Notes are separated by exactly one space; a double space would hand an empty name to
    /// Chord.Hz. Note i starts at i * apart and rings on under the next ones. In chestVFX six notes
    /// .05 s apart start between 0 and .25 s, and the last, ringing .8 * 1.2 = .96 s, ends at 1.21
    /// s.
    /// </summary>
    private static Sound Rise(string notes, double apart, double ring) => Many(notes.Split(' ').Select((note, i) => Bell(note, ring).After(i * apart)));

    /// <summary>
    /// The jitter of at most .02 s is smaller than the step of .045 s, so coins fall unevenly but
    /// keep their order. With five coins the last lands between .18 and .20 s.
    /// </summary>
    private static Sound Coins(Dice d, int count) =>
        Many(Enumerable.Range(0, count).Select(i => Metal(d.Between(2100, 2600), .12).After(i * .045 + d.Between(0, .02)) * .4));

    /// <summary>
    /// Unlike Coins, the starts are drawn freely over the whole time, so pieces may fall together
    /// or leave a hole. Each knock lasts .2 s, so the result can be up to .2 s longer than the
    /// seconds asked for. A count of 0 would fail in Many.
    /// </summary>
    private static Sound Clatter(Dice d, int count, double seconds) => Many(Enumerable.Range(0, count)
        .Select(_ => Struck(d.Between(140, 420), .2, new Mode(1, .7, .1), new Mode(2.6, .6, .07), new Mode(5.3, .4, .04)).After(d.Between(0, seconds))));

    /// <summary>A drop is a bubble: its pitch rises as it closes.</summary>
    private static Sound Drops(Dice d, int count, double seconds, double low, double high) => Many(Enumerable.Range(0, count).Select(_ =>
    {
        // Kept in a variable because the start and the end of the glide both need it. With two
        // separate draws the end could lie below the start, and the drop would fall instead of
        // rise.
        var hz = d.Between(low, high);
        // The factor stays above 1, so the pitch goes up: from 500 Hz to between 600 and 950. The
        // seconds spread the starts and not the ends, so a drop may still sound up to .07 s later;
        // step_water, with .16, can last .23 s.
        return (Pop(hz, hz * d.Between(1.2, 1.9), d.Between(.03, .07)) * d.Between(.3, 1)).After(d.Between(0, seconds));
    }));

    /// <summary>A throat: a rough tone through the two resonances that make a vowel.</summary>
    private static Sound Voice(Glide hz, double seconds, double first, double second, double rough, Dice d)
    {
        // A function and not a value, so each of the three calls below renders its own tone and
        // asks d for noise again. Rough sets the breath in it: .0175 of noise for a villager at
        // .05, .315 for the golem at .9.
        Sound Throat() => Tone(Saw, hz, seconds, .15, 7) + d.Noise(seconds) * (.35 * rough);
        // Three throats run side by side: one through each resonance, the second at half level,
        // and one below the first resonance for the chest. For the golem, with a first resonance
        // of 420 Hz, that last cut lies at 294 Hz. Rough counts twice, since it also raises the
        // drive, here to 1.9. The fade takes the last 45 percent, so a voice trails off and does
        // not stop short.
        return (Throat().Band(first, 3.5) + Throat().Band(second, 5) * .5 + Throat().Low(first * .7) * .4).Drive(1 + rough).Edges(.02, seconds * .45);
    }

    /// <summary>
    /// All villagers share this and differ only in hz. Vowel, pitch, bend and length are drawn from
    /// d, so the variants of one speaker sound like different syllables from the same mouth.
    /// </summary>
    private static Sound Syllable(Dice d, double hz)
    {
        // The pairs are the two resonances of five vowels. The cast cuts off the fraction, so a
        // draw of 0 to 4.99 gives index 0 to 4, and 5, which would run past the end, stays out of
        // reach. If a vowel is added or removed, the 4.99 has to move with it.
        var (first, second) = new[] { (730.0, 1150.0), (480.0, 1750.0), (330.0, 2100.0), (520.0, 900.0), (360.0, 800.0) }[(int)d.Between(0, 4.99)];
        // Moves the voice by -2 to 3 semitones, a factor of .891 to 1.189. For talk_middle, at 235
        // Hz, that is about 209 to 279 Hz, which varies the melody without turning one speaker
        // into another.
        var pitch = hz * Math.Pow(2, d.Between(-2, 3) / 12);
        // Taken from hz and not from the drawn pitch, so a speaker keeps the same throat through
        // all syllables. The fourth root keeps the change mild: 118 Hz gives .88, 200 gives 1 and
        // 420 gives 1.20, although the pitches lie more than three times apart.
        var size = Math.Pow(hz / 200, .25);                                                // small people have small throats
        // Each syllable rises by 2 to 12 percent and then drops 6 percent below its start, like a
        // scrap of speech. Only .07 to .1 s long, it can be repeated quickly, and the cut at 3200
        // Hz takes the edge off the saw.
        return Voice((pitch, pitch * d.Between(1.02, 1.12), pitch * .94), d.Between(.07, .1), first * size, second * size, .05, d).Low(3200);
    }

    /// <summary>Adds up many sounds without a copy for each.</summary>
    private static Sound Many(IEnumerable<Sound> sounds)
    {
        // The list is needed because callers pass lazy sequences whose Select renders and draws.
        // They are walked twice here, once for the length and once for the sum; without the list
        // each sound would be rendered twice, and the second draw could be longer than the buffer
        // measured from the first.
        var all = sounds.ToList();
        // The longest sound sets the length. Max throws on an empty sequence, so at least one
        // sound has to come in; the counts given to Coins, Clatter and Drops must therefore be 1
        // or more.
        var sum = new Sound(new float[all.Max(sound => sound.Samples.Length)]);
        // Adds into the one buffer, where a chain of + would make a new sound at each step. Only
        // Samples is read, so a delay from After has to be in them already. Shorter sounds simply
        // stop contributing at their end.
        foreach (var sound in all)
            for (var i = 0; i < sound.Samples.Length; i++)
                sum.Samples[i] += sound.Samples[i];
        // Nothing is divided by the number of sounds, so a dense group comes out louder than a
        // thin one. Recipes allow for this with a factor on each sound or on the whole, such as
        // the .4 in Coins.
        return sum;
    }
}
