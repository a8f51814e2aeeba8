/*
 * Builds the long night songs as Song values, each from named parts, a room and a score in text
 * whose sections are played in the sequence that order gives. A heading such as [ask2 = ask]
 * starts from the rows of ask and writes only what is added or replaced, so an edit to a base
 * section also reaches the sections built on it, down to the first one that writes that row anew.
 * These links can chain, as in FarmNight, where home builds on reply2 and reply2 on reply. Order
 * may name a section twice, as ThumbNight does with kite, and then both passes share one text. A
 * row of a single bar, such as a bass pattern, serves the whole section.
 */
using Tavro.Engine.Audio;
using static Tavro.Content.Sounds.Instruments;

namespace Tavro.Content.Sounds;

/// <summary>The same islands by night. Each remembers its tune: half the notes, slower, and other chords beneath.</summary>
public static partial class Songs
{
    /// <summary>
    /// The room shared by FarmNight, ReachNight, ThumbNight, PawportNight and CoveNight, so a
    /// change to these three numbers is heard in all five at once. PeakNight passes a room of its
    /// own, 4, 1.4 and 3600, and does not follow along. To alter the sound of one island only, give
    /// that song its own room in the same way and leave this one be. The expression runs anew at
    /// each read, so no Room is stored here between songs. Being private, it can be reached from
    /// the whole of Songs, the short pieces included, but from nowhere outside it.
    /// </summary>
    private static Room Dark => new(3, 1.3, 3300);

    /// <summary>The clarinet can be left alone with it: it hardly ever stops.</summary>
    public static Song FarmNight() => new(bpm: 68, beats: 4, order: "ask reply ask2 reply2 moon moon2 ask3 home", room: Dark, parts:
    [
        new("lead", Clarinet, 0, .05, .5), new("guitar", Guitar, -8, -.3, .3), new("kalimba", Kalimba, -10, .35, .45),
        new("pad", Pad, -16, 0, .4), new("bass", Bass, -2), new("hum", Hum, -11, -.15, .4),
    ], text: """
        [ask]
        chords   G                 | Bm7                 | Em7                 | Cmaj7
        lead     g4 - a4 - b4 - - - | d5 - - - b4 - a4 -  | g4 - - - - - - -    | e4 - - - - - . .
        guitar   R - - 2 - 3 - -
        bass     R - - - - - - -

        [reply]
        chords   G/B               | Em7                 | Am7                 | D7sus4
        lead     d4 - e4 - g4 - - - | b4 - - - a4 - g4 -  | a4 - - - - - - -    | - - - - - - . .
        guitar   R - - 2 - 3 - -
        bass     R - - - - - - -

        [ask2 = ask]
        kalimba  .                 | . . . . . . f#5 -   | . . . . b4 - d5 -   | . . . . g5 - - -
        pad      ~

        [reply2 = reply]
        chords   G                 | Bm7                 | Am7 D7              | Cmaj7
        lead     g4 - a4 - b4 - - - | d5 - - - e5 - d5 -  | c5 - b4 - a4 - f#4 - | e4 - - - - - . .
        guitar   R - - 2 - 3 - -   | R - - 2 - 3 - -     | R - - 2 R - - 2     | R - - 2 - 3 - -
        bass     R - - - - - - -   | R - - - - - - -     | R - - - R - - -     | R - - - - - - -
        kalimba  .                 | .                   | .                   | . . g5 - b5 - - -
        pad      ~

        [moon]
        chords   Em7               | A7                  | Dmaj7               | Bm7
        lead     e5 - - - - - d5 b4 | c#5 - - - a4 - - -  | f#4 - a4 - d5 - - - | b4 - - - f#4 - . .
        guitar   R - - 2 - 3 - 4
        pad      ~
        bass     R - - - - - - -

        [moon2 = moon]
        chords   Cmaj7             | Cm6                 | G/D                 | D7sus4 D7
        lead     e5 - - - g5 - e5 - | eb5 - - - - - c5 -  | b4 - - - d5 - - -   | a4 - - - - - . .
        kalimba  .                 | . . . . . . g5 -    | .                   | . . . . f#5 - a5 -

        [ask3 = ask2]
        hum      b3 - - - d4 - - -  | d4 - - - - - - -    | b3 - - - - - - -    | g3 - - - - - . .

        [home = reply2]
        tempo    1 | .98 | .94 | .88
        hum      b3 - - - d4 - - -  | f#4 - - - - - - -   | e4 - - - d4 - c4 -  | g3 - - - - - . .
        """);

    /// <summary>
    /// Seven sections of four bars make 112 beats, about 91 seconds at 74 beats a minute. The harp
    /// row gives R and chord steps instead of pitches, so its one bar fits whatever chord stands
    /// above it. The section stars2 keeps harp and bass from stars but brings new chords, a lead
    /// and other glass notes; where B7/D# comes in, the lead has d#5 to match, so chords and
    /// written pitches have to be changed together. Its last bar goes from A7sus4 to A7 over one
    /// held bass note, which works because both share a root. The closing bank builds on no other
    /// section and has no lead row, so the flute is silent there.
    /// </summary>
    public static Song ReachNight() => new(bpm: 74, beats: 4, order: "ask reply stars stars2 ask2 reply2 bank", room: Dark, parts:
    [
        new("lead", Flute, 4, .1, .55), new("harp", Harp, -1, -.25, .4), new("glass", GlassBells, -1, .4, .6),
        new("pad", Pad, -18, 0, .4), new("bass", Bass, -2), new("second", Clarinet, -9, -.3, .5),
    ], text: """
        [ask]
        chords   Em7                 | Cmaj7               | G/D                  | D7sus4
        lead     g4 - a4 b4 d5 - - - | b4 - - - a4 - g4 -  | e4 - - - g4 - - -    | a4 - - - - - . .
        harp     R - 2 - 3 - 4 -
        pad      ~
        bass     R - - - - - - -

        [reply]
        chords   Em7                 | G/B                 | Am7                  | Cmaj7
        lead     g4 - a4 b4 d5 - - - | g5 - - - d5 - b4 -  | c5 - - - a4 - - -    | e4 - - - - - . .
        harp     R - 2 - 3 - 4 -
        pad      ~
        bass     R - - - - - - -

        [stars]
        chords   Cmaj7               | Bm7                 | Am7                  | G
        glass    . . b5 - . . e6 -   | . . d6 - . . a5 -   | . . c6 - . . g5 -    | . . b5 - . . d6 -
        harp     R - 2 - 3 - 4 -
        bass     R - - - - - - -

        [stars2 = stars]
        chords   Cmaj7               | B7/D#               | Em7                  | A7sus4 A7
        lead     e5 - - - g5 - - -   | f#5 - - - d#5 - - - | e5 - - - b4 - - -    | d5 - - - c#5 - . .
        glass    . . b5 - . . e6 -   | . . a5 - . . b5 -   | . . g5 - . . b5 -    | . . d6 - . . a5 -
        pad      ~

        [ask2 = ask]
        second   b3 - - - - - - -    | e4 - - - - - - -    | b3 - - - d4 - - -    | g4 - - - - - . .

        [reply2 = reply]
        second   b3 - - - - - - -    | d4 - - - g4 - - -   | e4 - - - - - - -     | b3 - - - - - . .

        [bank]
        swell    .85 | .8 | .8 | .75
        chords   Em7                 | Cmaj7               | Em7                  | Am7/D
        harp     R - 2 - 3 - 4 -
        glass    .                   | . . . . . . g5 a5   | b5 - - - - - - -     | . . . . . . . .
        pad      ~
        bass     R - - - - - - -
        """);

    /// <summary>A music box that nobody winds up: every few lines it grows slower, and somebody takes pity.</summary>
    public static Song ThumbNight() => new(bpm: 82, beats: 3, order: "ask reply ask2 reply2 kite kite2 ask3 reply3 kite kite3", room: Dark, parts:
    [
        new("lead", MusicBox, 0, .1, .5), new("second", MusicBox, -9, -.25, .5), new("harp", Harp, -7, -.3, .4),
        new("whistle", Whistle, -6, .2, .6), new("pad", Pad, -15, 0, .4), new("bass", Pizzicato, -2, 0, .35),
    ], text: """
        [ask]
        chords   F#m7              | A/C#              | Dmaj7             | Bm7
        lead     a5 - b5 - c#6 -   | e6 - - - c#6 -    | a5 - - - - -      | f#5 - - - - .
        harp     R - - 2 - -
        bass     R - - - - -

        [reply]
        tempo    1 | .96 | .9 | .82
        chords   A                 | F#m7              | Bm7 E7            | D
        lead     a5 - b5 - c#6 -   | e6 - - - c#6 -    | b5 - - g#5 - -    | f#5 - - - - .
        harp     R - - 2 - -       | R - - 2 - -       | R - - R - -       | R - - 2 - -
        bass     R - - - - -       | R - - - - -       | R - - R - -       | R - - - - -

        [ask2 = ask]
        second   . . . . . a5      | . . . . a5 -      | . . c#5 - f#5 -   | . . d5 - a5 -
        pad      ~

        [reply2 = reply]
        second   . . . . . a5      | . . . . a5 -      | . . . . . .       | . . a4 - d5 -
        pad      ~

        [kite]
        chords   Dmaj7             | C#m7              | Bm7               | A
        whistle  f#5 - - - a5 -    | g#5 - - - e5 -    | d5 - - - f#5 -    | e5 - - - - .
        lead     . . c#6 . . .     | . . b5 . . .      | . . a5 . . .      | . . c#6 . . .
        harp     R - 2 - 3 -
        pad      ~
        bass     R - - - - -

        [kite2 = kite]
        chords   Dm6               | A/E               | B7                | E7sus4 E7
        whistle  f5 - - - b5 -     | a5 - - - e5 -     | f#5 - - - d#5 -   | e5 - - - - .
        lead     . . d6 . . .      | . . c#6 . . .     | . . a5 . . .      | . . a5 . . g#5

        [ask3 = ask2]
        harp     R - 2 - 3 -

        [reply3 = reply2]
        harp     R - 2 - 3 -       | R - 2 - 3 -       | R - 2 R - 2       | R - 2 - 3 -

        [kite3 = kite2]
        tempo    1 | .95 | .88 | .78
        """);

    /// <summary>The town's march comes home as a waltz, on an accordion with one window open.</summary>
    public static Song PawportNight() => new(bpm: 94, beats: 3, order: "ask reply ask2 reply2 quay quay2 ask3 reply3 quay3 quay2 ask reply4", room: Dark, parts:
    [
        new("lead", Accordion, 0, .15, .45), new("piano", OldPiano, 2, -.2, .4), new("pah", OldPiano, -7, -.25, .3),
        new("clarinet", Clarinet, -2, .25, .5), new("pad", Pad, -17, 0, .4), new("bass", Bass, -1), new("swish", Swish, -15, .2),
    ], text: """
        [ask]
        chords    D                 | Bm7               | Gmaj7             | A7sus4
        lead      d5 - e5 - f#5 -   | a5 - - - f#5 -    | d5 - - - b4 -     | - - - - . .
        pah       . . 1+2 . 2+3 .
        bass      R - - - - -

        [reply]
        chords    D/F#              | Fdim7             | Em7 A7            | D6
        lead      d5 - e5 - f#5 -   | b5 - - - g#5 -    | g5 - - e5 - c#5   | b4 - - - - .
        pah       . . 1+2 . 2+3 .
        bass      R - - - - -       | R - - - - -       | R - - R - -       | R - - - - -

        [ask2 = ask]
        piano     .                 | . . . . . .       | . . f#5 - b5 -    | a5 - - - e5 -
        swish     . . o . . .

        [reply2 = reply]
        piano     .                 | .                 | .                 | . . f#5 - a5 -
        swish     . . o . . .

        [quay]
        chords    G                 | F#m7              | Em7               | D
        clarinet  b4 - - - d5 -     | c#5 - - - a4 -    | g4 - - - b4 -     | a4 - - - - .
        pah       . . 1+2 . 2+3 .
        pad       ~
        bass      R - - - - -

        [quay2 = quay]
        chords    Gm6               | D/F#              | E7                | A7
        clarinet  bb4 - - - d5 -    | a4 - - - f#4 -    | g#4 - - - b4 -    | a4 - - - - .
        piano     .                 | . . . . d6 a5     | .                 | . . e5 - g5 -

        [ask3 = ask]
        piano     =lead
        lead      f#4 - - - - -     | f#4 - - - - -     | f#4 - - - - -     | g4 - - - . .

        [reply3 = reply]
        piano     =lead
        lead      a4 - - - - -      | b4 - - - - -      | b4 - - a4 - -     | f#4 - - - - .

        [quay3 = quay]
        piano     . . d6 . b5 .     | . . c#6 . a5 .    | . . b5 . g5 .     | . . a5 . f#5 .

        [reply4 = reply]
        tempo     1 | .97 | .92 | .85
        """);

    /// <summary>
    /// Seven sections of four bars at 72 beats a minute last about 93 seconds. When a bar holds two
    /// chords with different roots, the bass is written out for all four bars so that it can strike
    /// again on the fifth mark: see Em7 A7 in reply, and D/F# B7 in shell2. The section shell3
    /// builds on shell, not shell2, and so returns to the plain chords and the one-bar bass. Its
    /// lone dot for the whistle is needed, since without it the inherited whistle would sound along
    /// with the lead, which now picks out the same pitches, f#5 d5, a5 f#5, g5 e5, f#5, as short
    /// notes.
    /// </summary>
    public static Song CoveNight() => new(bpm: 72, beats: 4, order: "ask reply shell shell2 ask2 reply2 shell3", room: Dark, parts:
    [
        new("lead", SteelDrum, 0, .1, .5), new("marimba", Marimba, -7, -.3, .4), new("whistle", Whistle, -5, -.1, .6),
        new("ukulele", Ukulele, -9, .3, .3), new("pad", Pad, -15, 0, .4), new("bass", Bass, -5), new("shaker", Shaker, -16, .4, .3),
    ], text: """
        [ask]
        chords   Gmaj7               | F#m7                | Em7                 | A7sus4
        lead     d5 - e5 f#5 a5 - - - | f#5 - - e5 - - d5 - | b4 - - - - - - -    | . . . . . . . .
        marimba  1 . . 3 . . 4 .
        bass     R - - - - - V -

        [reply]
        chords   D/F#                | Bm7                 | Em7 A7              | G
        lead     d5 - e5 f#5 a5 - - - | b5 - - a5 - - f#5 - | e5 - - - c#5 - - -  | b4 - - - - - . .
        marimba  1 . . 3 . . 4 .
        bass     R - - - - - V -     | R - - - - - V -     | R - - - R - - -     | R - - - - - V -

        [shell]
        chords   Gmaj7               | D/F#                | Em7                 | D
        whistle  f#5 - - - d5 - - -  | a5 - - - - - f#5 -  | g5 - - - e5 - - -   | f#5 - - - - - . .
        ukulele  1 - 2 - 3 - 4 -
        pad      ~
        bass     R - - - - - - -
        shaker   o . . . o . . .

        [shell2 = shell]
        chords   Gmaj7               | Gm6                 | D/F# B7             | Em7 A7
        whistle  b5 - - - a5 - g5 -  | bb5 - - - g5 - - -  | a5 - - - f#5 - - -  | e5 - - - c#5 - . .
        bass     R - - - - - - -     | R - - - - - - -     | R - - - R - - -     | R - - - R - - -

        [ask2 = ask]
        ukulele  . . 3 - . . 4 -
        pad      ~
        shaker   o . . . o . . .

        [reply2 = reply]
        ukulele  . . 3 - . . 4 -
        pad      ~
        shaker   o . . . o . . .

        [shell3 = shell]
        swell    .9 | .85 | .8 | .75
        whistle  .
        lead     . . f#5 . . . d5 .  | . . a5 . . . f#5 .  | . . g5 . . . e5 .   | . . f#5 . . . . .
        """);

    /// <summary>Snow has taken most of the notes.</summary>
    public static Song PeakNight() => new(bpm: 66, beats: 3, order: "ask reply ask2 reply2 lamp lamp2 ask3 reply3 snow", room: new(4, 1.4, 3600), parts:
    [
        new("lead", GlassBells, 0, .1, .6), new("choir", Hum, -12, 0, .5), new("cello", Strings, -8, -.2, .45),
        new("bells", Celesta, -7, .45, .7), new("pad", Pad, -14, 0, .5), new("harp", Harp, -5, .3, .5),
    ], text: """
        [ask]
        chords   Em                | Em                | Cmaj7             | Cmaj7
        lead     g5 - a5 - b5 -    | d6 - - - - -      | b5 - a5 - g5 -    | e5 - - - - -
        cello    e3 - - - - -      | - - - - - -       | c3 - - - - -      | - - - - - -
        pad      ~

        [reply]
        chords   Am7               | Am7               | F#m7b5            | B7
        lead     a5 - - - c6 -     | e6 - - - - -      | c6 - - - a5 -     | b5 - - - - -
        cello    a2 - - - - -      | - - - - - -       | f#2 - - - - -     | b2 - - - - -
        pad      ~

        [ask2 = ask]
        harp     . . . . 4 -       | . . . . . .       | . . . . 3 -       | . . 4 - - -

        [reply2 = reply]
        harp     . . . . 4 -       | . . . . . .       | . . . . 3 -       | . . 4 - - -

        [lamp]
        chords   G                 | Bm/F#             | Em                | G/D
        choir    b3 - - - d4 -     | d4 - - - b3 -     | b3 - - - g3 -     | g3 - - - - .
        harp     R - 2 - 3 -
        bells    .                 | . . . . f#6 -     | . . . . . .       | . . d6 - - -
        pad      ~

        [lamp2 = lamp]
        chords   C                 | G/B               | Am7               | B7sus4 B7
        choir    e4 - - - c4 -     | d4 - - - b3 -     | c4 - - - e4 -     | e4 - - d#4 - .

        [ask3 = ask2]
        choir    b3 - - - - -      | - - - - - .       | g3 - - - - -      | - - - - - .

        [reply3 = reply2]
        choir    c4 - - - - -      | - - - - - .       | c4 - - - - -      | b3 - - - - .

        [snow]
        swell    .85
        chords   Em                | Em                | Cmaj7             | B7sus4
        bells    . . . . g6 -      | . . . . . .       | . . b5 - . .      | . . . . . .
        harp     R - - - - -
        pad      ~
        """);
}
