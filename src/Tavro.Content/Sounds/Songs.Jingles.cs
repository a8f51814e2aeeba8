/*
 * Builds the short pieces as Song values: each method returns a new one from a speed, a list of
 * parts and a score held as text. The first string of a part is the name its row carries in the
 * score, and order names the bracketed sections to play, so a renamed part or section must change
 * in both places; the compiler checks neither. In a row, bars are split by upright strokes, a dash
 * holds the note before it and a dot is silence. Tune alone runs two sections, ask and then found;
 * the others play a single section named a.
 */
using Tavro.Engine.Audio;
using static Tavro.Content.Sounds.Instruments;

namespace Tavro.Content.Sounds;

/// <summary>Short pieces that end. Each is a corner of the tune, so that even a finished errand belongs to it.</summary>
public static partial class Songs
{
    /// <summary>
    /// Two bars of four beats, so at 126 beats a minute the written notes last 8 / 126 of a minute,
    /// about 3.8 seconds. Eight marks to a bar make each one half a beat. The first bar holds two
    /// chords, G for marks one to four and D7 for five to eight, which is why harp and bass start
    /// again from R on the fifth mark and the horns move to f#4 and a4 there. The second bar stays
    /// on G, so the harp can climb from R to 7 without a restart. Move a chord change and those
    /// rows must move with it.
    /// </summary>
    public static Song QuestDone() => new(bpm: 126, beats: 4, order: "a", ring: 1.8, parts:
    [
        new("lead", Flute, 0, .1, .3), new("bells", Celesta, -3, .3, .35), new("horns", Horns, -7, -.2, .3),
        new("strings", Strings, -14, 0, .3), new("harp", Harp, -7, -.3, .3), new("bass", Bass, -3), new("drum", HandDrum, -6),
    ], text: """
        [a]
        chords    G D7                    | G
        lead      g5 a5 b5 d6 e6 - d6 f#6 | g6 - - - - - - -
        bells     .                       | g6 - b6 d7 - - - -
        horns     d4 - g4 - f#4 - a4 -    | b4 - - - d5 - - -
        strings   ~
        harp      R 1 2 3 R 1 2 3         | R 1 2 3 4 5 6 7
        bass      R - - - R - - -         | R - - - - - - -
        drum      x . . x x . x x         | X . . . . . . .
        """);

    /// <summary>
    /// One bar of four beats, two seconds at 120 beats a minute. Square brackets inside a row
    /// squeeze several notes into one slot: the harp has four slots, one to a beat, and its first
    /// three hold four notes each, so those run at an eighth of a second apiece before the lone 7
    /// fills the last beat. The bells rest for a beat and then play in pairs, a quarter of a second
    /// to a note. The bass counts in eight slots instead, and its second R lands on beat three,
    /// where A/G gives way to G. Rows may differ in slot count, but each must still fill the same
    /// bar.
    /// </summary>
    public static Song RareFind() => new(bpm: 120, beats: 4, order: "a", ring: 1.6, parts:
    [
        new("bells", Celesta, 0, .15, .45), new("harp", Harp, -3, -.2, .4), new("strings", Strings, -14, 0, .4), new("bass", Bass, -5),
    ], text: """
        [a]
        chords    A/G G
        harp      [1 2 3 4] [5 6 7 8] [3 4 5 6] 7
        bells     . [g5 a5] [c#6 b5] [d6 g6]
        strings   ~
        bass      R - - - R - - -
        """);

    /// <summary>Someone winds up the music box, and lies down.</summary>
    public static Song Sleep() => new(bpm: 76, beats: 4, order: "a", ring: 2.6, room: new(2.8, 1.2, 3500), parts:
    [
        new("lead", MusicBox, 0, .15, .4), new("piano", Piano, -5, -.2, .3), new("pad", Pad, -12, 0, .4), new("bass", Bass, -5),
    ], text: """
        [a]
        tempo    1.1 | .8
        chords   G Cm6                     | G
        lead     [g5 a5] b5 d6 b5 a5 g5 eb5 - | d5 - - - . . . .
        piano    1 2 3 4 1 2 3 4           | 1 2 3 4 5 - - -
        pad      ~
        bass     R - - - R - - -           | R - - - - - - -
        """);

    /// <summary>A new day, and it has all its notes in front of it.</summary>
    public static Song Morning() => new(bpm: 92, beats: 4, order: "a", ring: 2.2, parts:
    [
        new("lead", Clarinet, 0, .1, .35), new("flute", Flute, -4, .3, .4),
        new("guitar", Guitar, -4, -.3, .2), new("kalimba", Kalimba, -8, .35, .3), new("bass", Bass, -5),
    ], text: """
        [a]
        tempo     1 | .95
        chords    Cmaj7 D7               | Gadd9
        lead      . g4 a4 b4 d5 - - -    | d5 - - - - - - .
        flute     .                      | . . g5 a5 b5 - d6 -
        guitar    R 2 3 4 R 2 3 4        | R 1 2 3 4 5 - -
        kalimba   .                      | . . . . . . g5 b5
        bass      R - - - R - - -        | R - - - - - - -
        """);

    /// <summary>Lost, for the moment. The last chord is a hand on the shoulder.</summary>
    public static Song Death() => new(bpm: 72, beats: 4, order: "a", ring: 2.6, room: new(3, 1.2, 3200), parts:
    [
        new("lead", Clarinet, 0, .1, .4), new("strings", Strings, -13, 0, .4),
        new("harp", Harp, -6, -.3, .4), new("bass", Bass, -4), new("drum", Taiko, -9, 0, .5),
    ], text: """
        [a]
        chords    Em Am6               | B7sus4 E
        lead      b4 - a4 g4 e4 - f#4 - | e4 - - - - - - -
        strings   ~
        harp      R 1 2 3 R 1 2 3      | R 1 2 3 4 5 6 -
        bass      R - - - R - - -      | R - - - R - - -
        drum      X . . . . . . .      | o . . . . . . .
        """);

    /// <summary>The one who was in the way has gone *pop*.</summary>
    public static Song Victory() => new(bpm: 132, beats: 4, order: "a", ring: 2.2, parts:
    [
        new("lead", Horns, 0, .05, .3), new("fiddle", Fiddle, -5, .3, .3), new("accordion", Accordion, -7, -.3, .3),
        new("tuba", Tuba, -3, -.1, .2), new("strings", Strings, -14, 0, .3), new("bells", Celesta, -8, .4, .4),
        new("drum", Taiko, -5, 0, .25), new("tambourine", Tambourine, -13, .4), new("bass", Bass, -6),
    ], text: """
        [a]
        tempo       1 | 1 | .95 | .9
        chords      G                     | Cmaj7 G/B            | Am7 D7               | G
        lead        g4 - a4 b4 d5 - - b4  | e5 - - - d5 - - -    | c5 - b4 a4 f#4 - a4 - | g4 - - - - - - -
        fiddle      d5 - - - g5 - - -     | g5 - - - b5 - - -    | a5 - - - c6 - - a5   | b5 - - - - - - -
        accordion   b4+d5' . b4+d5' . b4+d5' . b4+d5' . | g4+c5' . g4+c5' . g4+d5' . g4+d5' . | a4+e5' . a4+e5' . a4+c5' . a4+c5' . | b4+d5 - - - - - - -
        tuba        R - . . V - . .       | R - . . R - . .      | R - . . R - . .      | R - - - . . . .
        bells       .                     | .                    | .                    | . g5 a5 b5 d6 - g6 -
        strings     ~
        drum        X . . x X . . x       | X . . x X . . x      | X . . x X . x x      | X . . . . . . .
        tambourine  . . x . . . x .       | . . x . . . x .      | . . x . . . x x      | x . . . . . . .
        bass        R - - - V - - -       | R - - - R - - -      | R - - - R - - -      | R - - - - - - -
        """);

    /// <summary>A piece of the lamp lies in your hand. It knows the tune, up to a point.</summary>
    public static Song Relic() => new(bpm: 66, beats: 4, order: "a", ring: 3, room: new(3.4, 1.3, 3800), parts:
    [
        new("lead", GlassBells, 0, .1, .5), new("harp", Harp, -5, -.3, .4),
        new("strings", Strings, -12, 0, .4), new("hum", Hum, -8, 0, .4), new("bass", Bass, -6),
    ], text: """
        [a]
        tempo     1 | .95 | .85
        chords    G                    | Em7                  | Cmaj7
        lead      g5 - a5 - b5 - d6 -  | b5 - a5 - g5 - - -   | e5 - - - - - - -
        harp      R 1 2 3 4 3 2 1      | R 1 2 3 4 3 2 1      | R 1 2 3 4 5 6 7
        strings   ~
        hum       .                    | b3 - - - - - - -     | b3 - - - - - - -
        bass      R - - - - - - -
        """);

    /// <summary>The right way round, on one toy piano. This time it knows how it ends.</summary>
    public static Song Tune() => new(bpm: 76, beats: 4, order: "ask found", ring: 3, room: new(1.6, .9, 3600), parts:
    [
        new("right", ToyPiano, 0, .1, .35), new("left", ToyPiano, -8, -.2, .3),
    ], text: """
        [ask]
        tempo    1 | 1 | .98 | .92
        chords   G                    | D/F# D/F# D/F# Em7   | Em7                  | G/D
        right    g5 - a5 - b5 - d6 -  | - - b5 - a5 - g5 -   | e5 - - - - - - -     | . . . . d5 - e5 -
        left     1 - 2 - 3 - 2 -

        [found]
        tempo    1 | .98 | .88 | .7
        chords   Cmaj7                | G/B                  | Am7 D7               | G
        right    g5 - - - b5 - a5 -   | d6 - - - b5 - g5 -   | c6 - b5 - a5 - f#5 - | g5 - - - - - - -
        left     1 - 2 - 3 - 2 -      | 1 - 2 - 3 - 2 -      | 1 - 2 - 1 - 2 -      | 1 - 2 - 3 - 4 -
        """);
}
