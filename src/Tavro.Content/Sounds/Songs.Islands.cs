using Tavro.Engine.Audio;
using static Tavro.Content.Sounds.Instruments;

namespace Tavro.Content.Sounds;

/// <summary>The islands by day. The cottage and the Cellar do not know the hours.</summary>
public static partial class Songs
{
    /// <summary>Early morning: a flute over rolling thirds, and a bank full of teaspoons.</summary>
    public static Song Reach() => new(bpm: 100, beats: 4, order: "ask reply ask2 reply2 river bend spoon1 spoon2 ask3 reply3 mist", room: new(2.2, 1.1), parts:
    [
        new("lead", Flute, 0, .1, .4), new("harp", Harp, -4, -.3, .3), new("second", Clarinet, -7, -.25, .35),
        new("bells", Celesta, -4, .4, .5), new("guitar", Guitar, -8, .3, .15),
        new("strings", Strings, -18, 0, .35), new("bass", Bass, -4), new("spoons", Spoons, -11, .45, .3), new("drum", HandDrum, -9, -.1, .2),
    ], text: """
        [ask]
        chords    G                     | Cmaj7               | G/B                  | D
        lead      g5 - a5 b5 d6 - - b5  | a5 - g5 - e5 - - -  | d5 - e5 g5 b5 - - a5 | a5 - - - - - . .
        harp      1 2 3 2 3 4 3 2
        bass      R - - - - - V -

        [reply]
        chords    G                     | Em7                 | Am7 D7                 | Cmaj7
        lead      g5 - a5 b5 d6 - - e6  | d6 - b5 - g5 - - -  | e5 - g5 a5 b5 - a5 f#5 | e5 - - - - - . .
        harp      1 2 3 2 3 4 3 2
        bass      R - - - - - V -       | R - - - - - V -     | R - - - R - - -        | R - - - - - V -

        [ask2 = ask]
        second    b4 - - - - - g4 -     | e4 - - - g4 a4 b4 - | g4 - - - - - d4 -    | f#4 - a4 - d5 - c5 -
        guitar    . . * . . . * .
        spoons    . . o . . . o .

        [reply2 = reply]
        second    b4 - - - - - - -      | g4 - - - b4 - d5 -  | c5 - - - - - a4 -      | g4 - a4 b4 d5 - b4 -
        guitar    . . * . . . * .
        spoons    . . o . . . o .

        [river]
        chords    Em7                   | Bm7                 | Cmaj7                | G/B
        lead      b5 - - d6 e6 - - d6   | b5 - a5 - f#5 - - - | g5 - - b5 c6 - - b5  | d6 - - - b5 - - -
        second    g4 - - - - - b4 -     | a4 - - - d5 - - -   | e4 - - - g4 - - -    | g4 - - - d5 - - -
        harp      R 2 3 4 5 4 3 2
        strings   ~
        bass      R - - - V - - -
        drum      X . . o . . o .

        [bend = river]
        chords    Am7                   | G/B                 | Cmaj7 C#dim          | D7sus4 D7
        lead      c6 - - d6 e6 - - c6   | b5 - d6 - g5 - - -  | e5 - g5 - b5 - a5 g5 | a5 - - - - - . .
        second    e4 - - - g4 - - -     | d4 - - - - - g4 -   | g4 - - - e4 - - -    | g4 - - - f#4 - - -
        bass      R - - - V - - -       | R - - - V - - -     | R - - - R - - -      | R - - - R - V -

        [spoon1]
        chords    Cmaj7                 | G/B                 | Am7                  | G
        bells     e6 . g6 . b6 . g6 .   | d6 . g6 . b6 - - .  | c6 . e6 . a6 . e6 .  | b5 . d6 . g6 - - .
        guitar    R . 2 . 3 . 2 .
        spoons    x . o x . o x .
        bass      R - . . V - . .

        [spoon2 = spoon1]
        chords    Cmaj7                 | G/B                 | A7                   | D7
        lead      b5 - - - - - a5 g5    | g5 - - - d5 - - -   | e5 - - - g5 - - -    | f#5 - - - - - . .
        bells     e6 . g6 . b6 . g6 .   | d6 . g6 . b6 - - .  | c#6 . e6 . a6 . g6 . | f#6 . e6 . d6 - - .
        strings   ~

        [ask3 = ask2]
        lead      g5 - a5 b5 d6 - [e6 d6] b5 | a5 [b5 a5] g5 - e5 - - - | d5 - e5 g5 b5 - [c6 b5] a5 | a5 - - - - - g5 f#5
        strings   ~
        drum      X . . o . . o .

        [reply3 = reply2]
        lead      g5 - a5 b5 d6 - - g6  | f#6 e6 d6 b5 g5 - - - | e5 [f#5 e5] g5 a5 b5 - a5 f#5 | e5 - - - - - . .
        strings   ~
        bells     .                     | .                   | .                    | . . . . g6 a6 b6 d7
        drum      X . . o . . o .

        [mist]
        swell     .95 | .95 | .9 | .9
        chords    G                     | Cmaj7/G             | G                    | Am7/D
        lead      .                     | . . . . b5 - a5 -   | g5 - - - - - . .     | .
        harp      1 2 3 2 3 4 3 2
        bells     . . . . . . d6 -      | . . b5 - . . . .    | . . . . . . g6 f#6   | . . e6 - . . . .
        strings   ~
        bass      R - - - - - - -
        """);

    /// <summary>Spring, which somebody left here: music box and plucked strings, and a kite now and then.</summary>
    public static Song Thumb() => new(bpm: 116, beats: 3, order: "ask reply ask2 reply2 path path2 ask3 reply3 kite kite2 kite kite3 path3 path2 ask2 reply4", room: new(1.9), parts:
    [
        new("lead", MusicBox, 1, .15, .35), new("pizz", Pizzicato, 1, -.2, .25), new("pah", Pizzicato, -9, .25, .25),
        new("whistle", Whistle, -8, .1, .45), new("second", Clarinet, -7, -.3, .3),
        new("bells", Celesta, -9, .4, .4), new("pad", Pad, -17, 0, .3), new("bass", Pizzicato, -1, 0, .2), new("shaker", Shaker, -11, .4),
    ], text: """
        [ask]
        chords    A                  | A/C#               | Dmaj7             | Bm7
        lead      a5 - b5 - c#6 -    | e6 - - - c#6 b5    | a5 - - - f#5 -    | - - - - . .
        pah       . . * . * .
        bass      R - . . . .

        [reply]
        chords    A                  | F#m7               | Bm7               | E7
        lead      a5 - b5 - c#6 -    | e6 - - - f#6 e6    | d6 - - - b5 -     | g#5 - - - . .
        pah       . . * . * .
        bass      R - . . . .        | R - . . . .        | R - . . . .       | R - . . V -

        [ask2 = ask]
        pizz      c#5 . . . a4 .     | a4 . . . e5 .      | f#4 . a4 . d5 .   | c#5 . b4 . f#4 .

        [reply2 = reply]
        chords    A                  | F#m7               | E7/G#             | D
        lead      a5 - b5 - c#6 -    | e6 - - - d6 c#6    | b5 - - - g#5 -    | f#5 - - - - .
        pizz      c#5 . . . a4 .     | c#5 . . . a4 .     | d5 . . . b4 .     | a4 . d5 . f#5 .
        bass      R - . . . .

        [path]
        chords    F#m                | C#m                | D                 | A/C#
        pizz      f#4 - a4 - c#5 -   | e5 - - c#5 g#4 -   | f#4 - a4 - d5 -   | c#5 - - - . .
        pah       . . * . * .
        second    a4 - - - - -       | g#4 - - - - -      | a4 - - - f#4 -    | e4 - - - - .
        bass      R - . . . .

        [path2 = path]
        chords    Bm                 | F#m/A              | B7                | E7
        pizz      d5 - c#5 - b4 -    | c#5 - a4 - f#4 -   | a4 - f#4 - d#5 -  | e5 - - - . .
        second    f#4 - - - - -      | a4 - - - - -       | b4 - - - a4 -     | g#4 - - - - .
        bells     .                  | .                  | .                 | . . e6 f#6 g#6 b6

        [ask3 = ask2]
        lead      a5 - b5 - c#6 [b5 c#6] | e6 - - f#6 e6 c#6  | b5 [c#6 b5] a5 - f#5 - | - - - - c#6 b5
        bells     .                  | . . . . e6 -       | .                 | . . d6 - f#6 -
        second    e4 - - - - -       | a4 - - - - -       | a4 - - - - -      | b4 - - - a4 -
        shaker    o . x . x .

        [reply3 = reply2]
        second    e4 - - - - -       | c#5 - - - a4 -     | b4 - - - - -      | a4 - - - - .
        shaker    o . x . x .

        [kite]
        swell     .88
        chords    D                  | E/D                | C#m7              | F#m7
        whistle   f#5 - - - a5 -     | g#5 - - - b5 -     | e5 - g#5 - b5 -   | a5 - - - - .
        lead      d5 f#5 a5 d6 a5 f#5 | e5 g#5 b5 e6 b5 g#5 | c#5 e5 g#5 b5 g#5 e5 | f#5 a5 c#6 e6 c#6 a5
        pad       ~
        bass      R - - - - -

        [kite2 = kite]
        chords    Bm7                | E7                 | Amaj7             | A7
        whistle   d5 - f#5 - a5 -    | g#5 - f#5 - e5 -   | c#5 - e5 - g#5 -  | g5 - - - - .
        lead      b4 d5 f#5 a5 f#5 d5 | e5 g#5 b5 d6 b5 g#5 | c#5 e5 g#5 a5 g#5 e5 | c#5 e5 g5 a5 g5 e5

        [kite3 = kite]
        chords    Dm6                | A/E                | B7                | E7sus4 E7
        whistle   f5 - - - b5 -      | a5 - - - e5 -      | d#5 - f#5 - a5 -  | b5 - - g#5 - .
        lead      d5 f5 a5 b5 a5 f5  | e5 a5 c#6 e6 c#6 a5 | d#5 f#5 a5 b5 a5 f#5 | e5 a5 b5 d6 b5 g#5

        [path3 = path]
        lead      =pizz+1
        shaker    o . x . x .

        [reply4 = reply2]
        swell     1 | .95 | .9 | .85
        bells     .                  | .                  | .                 | . . . . f#6 a6
        """);

    /// <summary>A harbour town of things that washed up: an accordion, brushes, and the piano that is a flower bed.</summary>
    public static Song Pawport() => new(bpm: 108, beats: 4, order: "ask reply ask2 reply2 gossip gossip2 piano piano2 ask3 reply3 gossip3 gossip4", swing: .13, room: new(1.5), parts:
    [
        new("lead", Accordion, 0, .1, .25), new("clarinet", Clarinet, 1, -.15, .3), new("piano", OldPiano, 4, .2, .25),
        new("second", Accordion, -9, -.3, .25), new("ukulele", Ukulele, -9, -.3, .15),
        new("pizz", Pizzicato, -6, .3, .25), new("bass", Bass, -3), new("brush", Brush, -8, -.1),
        new("swish", Swish, -12, .2), new("tambourine", Tambourine, -13, .4),
    ], text: """
        [ask]
        chords     D                       | Bm7                   | Em7                   | A7
        lead       d5 . e5 f#5 a5 - - f#5  | e5 - d5 - b4 - . .    | b4 . d5 e5 g5 - - f#5 | e5 - - - c#5 - . .
        ukulele    . . * . . . * .
        bass       R - . . V - . .
        brush      . . x . . . x .
        swish      o . . . o . . .

        [reply]
        chords     D/F#                    | Fdim7                 | Em7 A7                | D6
        lead       d5 . e5 f#5 a5 - - b5   | b5 - g#5 - f5 - . .   | e5 - g5 b5 a5 - g5 e5 | f#5 - - d5 b4 - . .
        ukulele    . . * . . . * .
        bass       R - . . V - . .         | R - . . V - . .       | R - . . R - . .       | R - . . V - . .
        brush      . . x . . . x .
        swish      o . . . o . . .

        [ask2 = ask]
        pizz       . . . . . . d5 c#5      | b4 . . . . . f#4 a4   | g4 . . . . . b4 d5    | c#5 . e5 . g5 . e5 .
        second     f#4 - - - - - - -       | f#4 - - - - - - -     | g4 - - - - - - -      | g4 - - - - - . .

        [reply2 = reply]
        pizz       . . . . . . d5 e5       | f5 . d5 . b4 . . .    | g4 . b4 . c#5 . e5 .  | d5 . a4 . f#4 . . .
        second     a4 - - - - - - -        | b4 - - - - - - -      | g4 - - - g4 - - -     | f#4 - - - - - . .

        [gossip]
        chords     G                       | F#m7                  | Em7                   | A7
        clarinet   b4 - d5 - g5 - f#5 g5   | a5 - - e5 c#5 - . .   | g4 - b4 - e5 - d#5 e5 | g5 - - e5 c#5 - . .
        lead       .                       | . . . . . . e5' c#5'  | .                     | . . . . . . g5' e5'
        ukulele    . * . * . * . *
        bass       R - . . V - . .
        brush      . . x . . . x o

        [gossip2 = gossip]
        chords     G                       | G#dim7                | D/A B7                | E7 A7
        clarinet   b4 - d5 - g5 - f#5 g5   | b5 - g#5 - f5 - d5 -  | a4 - d5 - f#5 - d#5 - | e5 - g#5 - g5 - e5 .
        lead       .                       | .                     | .                     | . . . . . . . c#5'
        bass       R - . . V - . .         | R - . . V - . .       | R - . . R - . .       | R - . . R - . .

        [piano]
        chords     D                       | F#7                   | Bm                    | Bm/A
        piano      f#5 - a5 f#5 - d5 f#5 - | e5 - f#5 e5 - c#5 a#4 - | b4 - d5 f#5 - b5 a5 f#5 | d5 - - f#5 - - . .
        ukulele    . . * . . . * .
        bass       R - . . V - . .         | R - . . V - . .       | R - . . V - . .       | R - . . R - . .
        swish      o . . . o . . .

        [piano2 = piano]
        chords     G                       | Gm6                   | D/F# B7               | E7 A7
        piano      g5 - b5 g5 - d5 g5 -    | g5 - bb5 g5 - e5 d5 - | f#5 - a5 f#5 - d#5 f#5 - | e5 - g#5 b5 - a5 g5 e5
        second     d4 - - - - - - -        | d4 - - - - - - -      | f#4 - - - f#4 - - -   | g#4 - - - g4 - . .
        bass       R - . . V - . .         | R - . . V - . .       | R - . . R - . .       | R - . . R - . .

        [ask3 = ask2]
        clarinet   d5 . e5 f#5 a5 - [b5 a5] f#5 | e5 - [f#5 e5] d5 b4 - . . | b4 . d5 e5 g5 - [a5 g5] f#5 | e5 - d5 - c#5 - . .
        lead       f#5 - - - - - - -       | f#5 - - - - - . .     | g5 - - - - - - -      | g5 - - - e5 - . .
        tambourine . . o . . . o o

        [reply3 = reply2]
        clarinet   d5 . e5 f#5 a5 - - d6   | b5 [c6 b5] g#5 - f5 - . . | e5 - g5 b5 [a5 b5 a5] - g5 e5 | f#5 - - d5 b4 - . .
        lead       a5 - - - - - - -        | d5 - - - - - . .      | g5 - - - - - - -      | a5 - - - f#5 - . .
        tambourine . . o . . . o o

        [gossip3 = gossip]
        piano      =clarinet
        clarinet   .

        [gossip4 = gossip2]
        piano      =clarinet
        clarinet   .                       | . . . . . . . b5'     | .                     | .
        """);

    /// <summary>Golden and quiet. Strings under fingers, and a clarinet that is late for every bar.</summary>
    public static Song Farm() => new(bpm: 92, beats: 4, order: "ask reply ask2 reply2 fence fence2 nap nap2 ask3 reply3 dusk", swing: .08, room: new(1.7), parts:
    [
        new("lead", Clarinet, 0, .1, .35), new("pick", Ukulele, 2, .25, .2), new("guitar", Guitar, -5, -.3, .15),
        new("strum", Ukulele, -11, .35, .15), new("second", Clarinet, -8, -.25, .35),
        new("kalimba", Kalimba, -5, .3, .3), new("pad", Pad, -17, 0, .3), new("bass", Bass, -3),
        new("shaker", Shaker, -11, .4), new("drum", HandDrum, -10, -.1, .2),
    ], text: """
        [ask]
        chords    Gmaj7                | Cmaj7               | G/B                  | Am7 D7
        lead      . g4 a4 b4 d5 - - -  | - b4 a4 g4 e4 - - - | . d4 e4 g4 b4 - - a4 | c5 - - b4 a4 - . .
        guitar    R 2 3 4 V 4 3 2      | R 2 3 4 V 4 3 2     | R 2 3 4 V 4 3 2      | R 2 3 4 R 4 3 2
        bass      R - - - . . V -      | R - - - . . V -     | R - - - . . V -      | R - - - R - - .

        [reply]
        chords    Gmaj7                | Em7                 | Am7 D7               | Cmaj7
        lead      . g4 a4 b4 d5 - - -  | e5 - d5 b4 g4 - - - | . e4 g4 a4 c5 - b4 a4 | g4 - - - e4 - . .
        guitar    R 2 3 4 V 4 3 2      | R 2 3 4 V 4 3 2     | R 2 3 4 R 4 3 2      | R 2 3 4 V 4 3 2
        bass      R - - - . . V -      | R - - - . . V -     | R - - - R - - .      | R - - - V - - .

        [ask2 = ask]
        strum     . . * . . . * .
        kalimba   .                    | . . . . . . b4 d5   | .                    | . . . . . . d5 f#5
        shaker    . o x . . o x .

        [reply2 = reply]
        strum     . . * . . . * .
        kalimba   .                    | .                   | .                    | . . . . g5 - b5 -
        shaker    . o x . . o x .

        [fence]
        chords    Cmaj7                | Bm7                 | Am7                  | Gmaj7
        pick      e5 - - g5 - - e5 -   | d5 - - f#5 - - d5 - | c5 - - e5 - - c5 -   | b4 - - - d5 - - -
        second    g4 - - - - - - -     | f#4 - - - - - a4 -  | e4 - - - - - g4 -    | f#4 - - - - - b4 a4
        guitar    R 1 3 2 4 2 3 1
        bass      R - - - - - V -
        drum      X . . . . . o .

        [fence2 = fence]
        chords    Cmaj7                | Cm6                 | G/B E7               | A7 D7
        pick      e5 - - g5 - - e5 -   | eb5 - - - g5 - - -  | d5 - b4 - d5 - e5 -  | c#5 - e5 - d5 - c5 -
        second    g4 - - - - - b4 -    | a4 - - - - - g4 -   | g4 - - - g#4 - - -   | g4 - - - f#4 - - -
        bass      R - - - - - V -      | R - - - - - V -     | R - - - R - - -      | R - - - R - - -

        [nap]
        chords    Em7                  | A7                  | Dmaj7                | Bm7
        lead      . . b4 - e5 - - d5   | c#5 - - - a4 - - -  | . . a4 - d5 - - c#5  | b4 - - - f#4 - . .
        kalimba   1 . 3 . 4 . 3 .
        pad       ~
        bass      R - - - - - - -

        [nap2 = nap]
        chords    Em7                  | A7                  | Am7                  | D7
        lead      . . g4 - b4 - e5 -   | d5 - c#5 - e5 - - - | c5 - - - e5 - - -    | d5 - - c5 a4 - f#4 .
        guitar    .                    | .                   | R - 2 - 3 - 4 -      | R - 2 - 3 - 4 -

        [ask3 = ask2]
        swell     .88
        pick      . g4 a4 b4 d5 - [e5 d5] - | b4 - a4 g4 e4 - - -  | . d4 e4 g4 b4 - [c5 b4] a4 | c5 - [d5 c5] b4 a4 - . .
        lead      b4 - - - - - - -     | g4 - - - - - - -    | g4 - - - - - d5 -    | e5 - - - f#4 - . .
        drum      X . . . . . o .

        [reply3 = reply2]
        lead      . g4 a4 b4 d5 - - g5 | f#5 e5 d5 b4 g4 - - - | . e4 g4 a4 c5 - [b4 c5 b4] a4 | g4 - - - e4 - . .
        second    b3 - - - - - f#4 -   | g4 - - - b4 - - -   | g4 - - - f#4 - - -   | e4 - - - b3 - . .
        drum      X . . . . . o .

        [dusk]
        swell     .95 | .95 | .9 | .85
        chords    Gmaj7                | Cmaj7/G             | Gmaj7                | Am7/D
        guitar    R 2 3 4 V 4 3 2
        kalimba   . . . . d5 - e5 -    | b4 - - - . . . .    | . . . . b4 - d5 -    | e5 - - - . . . .
        bass      R - - - - - - -
        """);

    /// <summary>One toy piano, played by somebody who has time.</summary>
    public static Song Cottage() => new(bpm: 80, beats: 4, order: "ask reply ask2 reply2 attic attic2 drip drip2 ask3 reply3", room: new(1.1, .7, 3800), parts:
    [
        new("right", ToyPiano, 0, .15, .3), new("left", ToyPiano, -7, -.2, .25), new("low", ToyPiano, -5, -.3, .25),
    ], text: """
        [ask]
        tempo    1 | 1 | 1 | .94
        chords   G                     | C                    | G/B                  | D7
        right    g5 - a5 b5 d6 - - b5  | a5 - g5 - e5 - - -   | d5 - e5 g5 b5 - - a5 | a5 - - - - - . .
        left     . . 1+3 . . . 2+3 .
        low      R - . . V - . .

        [reply]
        tempo    1 | 1 | .98 | .9
        chords   G                     | Em7                  | Am7 D7               | C
        right    g5 - a5 b5 d6 - - e6  | d6 - b5 - g5 - - -   | e5 - g5 a5 b5 - a5 f#5 | e5 - - - - - . .
        left     . . 1+3 . . . 2+3 .
        low      R - . . V - . .       | R - . . V - . .      | R - . . R - . .      | R - . . . . . .

        [ask2 = ask]
        left     . 1 2 3 . 1 3 2

        [reply2 = reply]
        right    g5 - a5 b5 d6 - - g6  | f#6 - e6 - b5 - - -  | c6 - b5 a5 g5 - f#5 a5 | e5 - - - g5 - . .
        left     . 1 2 3 . 1 3 2

        [attic]
        tempo    1 | 1 | 1 | .97
        chords   Em                    | B7/D#                | G/D                  | A7/C#
        right    b5 - - g5 e5 - g5 -   | a5 - - f#5 b4 - d#5 - | d5 - - g5 b5 - g5 - | a5 - - g5 e5 - c#5 .
        left     . . 1 . 3 . 2 .
        low      R - - - . . . .

        [attic2 = attic]
        tempo    1 | 1 | .95 | .86
        chords   C                     | G/B                  | Am7                  | D7
        right    e5 - g5 - c6 - b5 -   | d6 - - b5 g5 - - -   | c6 - b5 - a5 - e5 -  | f#5 - - - - - . .

        [drip]
        swell    .95
        tempo    .95
        chords   Cmaj7                 | Bm7                  | Am7                  | Gmaj7
        right    . . e6 . . . b5 .     | . . d6 . . . a5 .    | . . c6 . . . g5 .    | . . b5 . . . . .
        left     1 . . . 3 . . .
        low      R - - - . . . .

        [drip2 = drip]
        chords   Cmaj7                 | Cm6                  | G/D                  | D7sus4 D7
        right    . . e6 . . . g6 .     | . . eb6 . . . a5 .   | . . d6 . . . b5 g5   | a5 - - - f#5 - . .

        [ask3 = ask]
        right    d6+g5 - a5 b5 d6+f#5 - - b5 | a5+e5 - g5 - e5+b4 - - - | d5 - e5 g5 b5+d5 - - a5 | a5+c5 - - - - - . .

        [reply3 = reply]
        tempo    1 | 1 | .94 | .8
        right    d6+g5 - a5 b5 d6+g5 - - e6 | d6+g5 - b5 - g5+b4 - - - | e5 - g5 a5 b5 - a5 f#5 | e5+g4 - - - - - . .
        """);

    /// <summary>High noon all year: steel drums, a hammock and somebody who whistles in it.</summary>
    public static Song Cove() => new(bpm: 104, beats: 4, order: "ask reply ask2 reply2 tide tide2 hammock hammock2 ask3 reply3 tide3 tide4", room: new(1.6, 1.1), parts:
    [
        new("lead", SteelDrum, 0, .12, .3), new("thirds", SteelDrum, -8, -.25, .3), new("marimba", Marimba, -5, .35, .2),
        new("whistle", Whistle, -3, -.1, .45), new("ukulele", Ukulele, -13, -.3, .15),
        new("second", Clarinet, -10, -.35, .3), new("pad", Pad, -18, 0, .3), new("bass", Bass, -2),
        new("shaker", Shaker, -9, .4), new("drum", HandDrum, -7, -.15, .15), new("wood", Woodblock, -15, .5, .3),
    ], text: """
        [ask]
        chords    D                     | G                    | D/F#                 | A7
        lead      d5 - e5 f#5 - a5 - f#5 | e5 - d5 b4 - - . .  | d5 - e5 f#5 - b5 - a5 | a5 - - f#5 e5 - . .
        ukulele   . . * . . * * .
        bass      R - - V - - R -
        shaker    o x o x o x o x
        drum      X . . o . . x .

        [reply]
        chords    D                     | Bm7                  | Em7 A7               | G
        lead      d5 - e5 f#5 - a5 - b5 | a5 - f#5 d5 - - . .  | e5 - f#5 g5 - e5 - c#5 | b4 - - - - - . .
        ukulele   . . * . . * * .
        bass      R - - V - - R -       | R - - V - - R -      | R - - . R - V -      | R - - V - - R -
        shaker    o x o x o x o x
        drum      X . . o . . x .

        [ask2 = ask]
        thirds    f#4 - g4 a4 - d5 - a4 | g4 - g4 g4 - - . .   | a4 - a4 a4 - d5 - d5 | c#5 - - a4 g4 - . .
        marimba   .                     | . . . . . b4 d5 g5   | .                    | . . . . . a4 c#5 e5

        [reply2 = reply]
        thirds    f#4 - g4 a4 - d5 - d5 | d5 - a4 f#4 - - . .  | g4 - a4 b4 - g4 - e4 | d4 - - - - - . .
        marimba   .                     | . . . . . d5 f#5 a5  | .                    | . . . d5 . e5 d5 b4

        [tide]
        chords    G                     | A                    | F#m7                 | Bm7
        lead      g5 - b5 g5 - d5 - g5  | a5 - c#6 a5 - e5 - . | a5 - f#5 e5 - c#5 - e5 | d5 - - f#5 - - . .
        marimba   . b4 d5 . b4 d5 . b4  | . c#5 e5 . c#5 e5 . c#5 | . a4 c#5 . a4 c#5 . a4 | . b4 d5 . b4 d5 . f#5
        ukulele   . . * . . * * .
        bass      R - - V - - R -
        shaker    o x o x o x o x
        drum      X . . o . . x .
        wood      . . . x . . x .

        [tide2 = tide]
        chords    G                     | A/G                  | F#m7 B7              | Em7 A7
        lead      g5 - b5 g5 - d5 - g5  | a5 - g5 e5 - c#5 - e5 | f#5 - a5 f#5 - d#5 - f#5 | g5 - - e5 - - . .
        marimba   . b4 d5 . b4 d5 . b4  | . c#5 e5 . c#5 e5 . c#5 | . a4 c#5 . a4 d#5 . a4 | . b4 d5 . c#5 e5 . g5
        bass      R - - V - - R -       | R - - R - - R -      | R - - . R - V -      | R - - . R - V -

        [hammock]
        chords    Bm7                   | F#m7                 | Gmaj7                | D
        whistle   f#5 - - - d5 - f#5 -  | e5 - - - c#5 - - -   | d5 - - - b5 - a5 -   | a5 - - - f#5 - . .
        ukulele   * . . * . . * .
        pad       ~
        bass      R - - - - - V -
        drum      X . . . . . o .

        [hammock2 = hammock]
        chords    Em7                   | F#m7                 | Gmaj7 Gm6            | A7sus4 A7
        whistle   g5 - - - e5 - g5 -    | a5 - - - c#6 - - -   | b5 - a5 - bb5 - g5 - | a5 - - - - - . .
        second    b4 - - - - - - -      | c#5 - - - - - - -    | d5 - - - d5 - - -    | d5 - - - c#5 - . .
        bass      R - - - - - V -       | R - - - - - V -      | R - - - R - - -      | R - - - R - V -
        shaker    . . . . . . . .       | . . . . . . . .      | o . o . o . o .      | o x o x o x o x

        [ask3 = ask2]
        whistle   d5 - e5 f#5 - a5 - f#5 | e5 - [f#5 e5] d5 b4 - - . | d5 - e5 f#5 - b5 - a5 | a5 - [b5 a5] f#5 e5 - . .
        lead      f#5 - - a5 - - - -    | b4 - - d5 - - . .    | f#5 - - a5 - - - -   | c#5 - - e5 - - . .

        [reply3 = reply2]
        whistle   =lead
        lead      f#5 - - a5 - - - -    | a4 - - d5 - - . .    | g5 - - b5 - - a5 -   | d5 - - g5 - - . .

        [tide3 = tide]
        thirds    d5 - g5 d5 - b4 - d5  | e5 - a5 e5 - c#5 - . | c#5 - a4 c#5 - a4 - c#5 | b4 - - d5 - - . .

        [tide4 = tide2]
        thirds    d5 - g5 d5 - b4 - d5  | e5 - c#5 c#5 - a4 - c#5 | c#5 - c#5 c#5 - a4 - d#5 | b4 - - c#5 - - . .
        """);

    /// <summary>Endless shelves and green lamps. Somebody types in the next room, and stops when you come in.</summary>
    public static Song Cellar() => new(bpm: 96, beats: 4, order: "file ask reply ask2 reply2 drawer drawer2 next next2 ask3 reply3", swing: .15, room: new(2.6, 1.3, 3000), parts:
    [
        new("lead", BassClarinet, 0, -.1, .3), new("bells", Celesta, -3, .35, .55),
        new("second", Clarinet, -5, .2, .45), new("pizz", Pizzicato, -5, -.3, .35), new("pad", Pad, -16, 0, .4),
        new("bass", Bass, -3), new("keys", Typewriter, -3, .3, .3), new("margin", Margin, -19, .45, .5), new("clock", Clock, -12, -.55, .7),
    ], text: """
        [file]
        chords    Bm                     | Bm                  | Bm                   | F#7
        bass      R - . . V - . .
        keys      x . o x . o x .        | x o . x . o x o     | x . o x . o x .      | x o x o X . . .
        margin    .                      | .                   | .                    | . . . . . . x .
        clock     x . . . o . . .

        [ask]
        chords    Bm7                    | G7                  | Em7                  | F#7
        lead      d4 - e4 f#4 a4 - - f#4 | e4 - d4 - b3 - . .  | e4 - g4 - b3 - d4 e4 | f#4 - - - a#3 - . .
        bass      R - . . V - . .
        keys      x . o x . o x .

        [reply]
        chords    Bm7                    | E7                  | G7 F#7               | Bm
        lead      d4 - e4 f#4 a4 - - a4  | g#4 - f#4 - e4 - . . | f4 - d4 - e4 - c#4 - | b3 - - - . . . .
        bass      R - . . V - . .        | R - . . V - . .     | R - . . R - . .      | R - . . V - . .
        keys      x . o x . o x .        | x . o x . o x .     | x . o x . o x .      | x o x o X . . .
        margin    .                      | .                   | .                    | . . . . . . x .

        [ask2 = ask]
        pizz      . . f#4 . . . d5 .     | . . f4 . . . b4 .   | . . g4 . . . b4 .    | . . e4 . . . c#5 .
        bells     .                      | . . . . . . d6 b5   | .                    | . . . . . . e6 c#6

        [reply2 = reply]
        pizz      . . f#4 . . . d5 .     | . . g#4 . . . d5 .  | . . f4 . . . e4 .    | . . f#4 . b4 . d5 .
        bells     .                      | . . . . . . b5 g#5  | .                    | .

        [drawer]
        chords    Bm                     | Bm                  | Em6                  | Bm
        lead      b2' . b2' d3' . e3 f3 - | f#3 - - - . . . .  | e3' . e3' g3' . a3 a#3 - | b3 - - - . . . .
        pizz      b3' . b3' d4' . e4 f4 . | f#4 . . . . . . .  | e4' . e4' g4' . a4 a#4 . | b4 . . . . . . .
        second    .                      | . . . d5 - - b4 -   | .                    | . . . f#5 - - d5 -
        bass      R . . . . . . .
        keys      X . X X . X X .        | . . . . x o x o     | X . X X . X X .      | . . . . x o x o

        [drawer2 = drawer]
        chords    G7                     | G7                  | F#7                  | F#7
        lead      g3' . g3' b3' . c4 c#4 - | d4 - - - . . . .  | f#3' . f#3' a#3' . b3 c4 - | c#4 - - - . . . .
        pizz      g3' . g3' b3' . c4 c#4 . | d4 . . . . . . .  | f#3' . f#3' a#3' . b3 c4 . | c#4 . . . . . . .
        second    .                      | . . . f5 - - d5 -   | .                    | . . . e5 - c#5 a#4 .
        margin    .                      | .                   | .                    | . . . . . . x .

        [next]
        chords    Gmaj7                  | F#m7                | Em7                  | Bm7
        bells     . . f#5 - b5 - a5 -    | . . e5 - a5 - - -   | . . d5 - g5 - f#5 -  | . . d5 - - - . .
        pad       ~
        bass      R - - - - - - -
        clock     x . o . x . o .

        [next2 = next]
        chords    Gmaj7                  | C#m7b5              | F#7sus4              | F#7
        bells     . . f#5 - b5 - d6 -    | . . b5 - g5 - e5 -  | . . f#5 - b5 - - -   | . . a#5 - - - . .
        lead      .                      | . . . . . . b3 -    | c#4 - - - b3 - - -   | a#3 - - - . . . .
        keys      .                      | .                   | . . . . . . o .      | . o . o x o X .

        [ask3 = ask2]
        second    f#4 - - - - - - -      | b4 - - - - - . .    | g4 - - - - - - -     | e4 - - - - - . .

        [reply3 = reply2]
        second    f#4 - - - - - - -      | b4 - - - - - . .    | b4 - - - a#4 - - -   | b4 - - - . . . .
        """);

    /// <summary>Deep winter, blue shadows: glass bells over low strings, and horns where a lamp is lit.</summary>
    public static Song Peak() => new(bpm: 84, beats: 3, order: "ask reply ask2 reply2 lamp lamp2 ridge ridge2 lamp3 lamp4 ask3 reply3", room: new(3.2, 1.35, 3800), parts:
    [
        new("lead", GlassBells, 0, .15, .5), new("horns", Horns, -4, -.2, .4), new("cello", Strings, -8, -.15, .35),
        new("violins", Strings, -10, .25, .45), new("strings", Strings, -17, 0, .4),
        new("harp", Harp, -9, .35, .4), new("bells", Celesta, -11, .45, .6), new("bass", Bass, -6, 0, .2),
    ], text: """
        [ask]
        chords    Em                  | Bm/D              | Cmaj7             | Cmaj7
        lead      g5 - a5 - b5 -      | d6 - - - b5 a5    | g5 - - - e5 -     | - - - - . .
        strings   ~
        cello     e3 - - - - -        | d3 - - - - -      | c3 - - - - -      | - - - - e3 -
        bass      R - - - - -

        [reply]
        chords    Am7                 | Em/G              | F#m7b5            | B7
        lead      a5 - b5 - c6 -      | e6 - - - d6 b5    | a5 - - - c6 -     | b5 - - - . .
        strings   ~
        cello     a2 - - - - -        | g2 - - - - -      | f#2 - - - - -     | b2 - - - d#3 -
        bass      R - - - - -

        [ask2 = ask]
        harp      1 2 3 4 3 2
        bells     .                   | . . . . . d7      | . . b6 . . .      | .

        [reply2 = reply]
        harp      1 2 3 4 3 2
        violins   c5 - - - - -        | b4 - - - - -      | a4 - - - - -      | a4 - - - - -

        [lamp]
        chords    G                   | D/F#              | Em                | Bm
        horns     b4 - - - d5 -       | a4 - - - - -      | g4 - a4 - b4 -    | f#4 - - - . .
        harp      R 1 2 3 2 1
        strings   ~
        bass      R - - - V -

        [lamp2 = lamp]
        chords    C                   | G/B               | Am7               | B7sus4 B7
        horns     e4 - g4 - c5 -      | d5 - b4 - g4 -    | c5 - b4 - a4 -    | b4 - - - . .
        lead      .                   | . . . . g5 b5     | . . . . e5 g5     | . . . f#5 a5 b5

        [ridge]
        chords    Cmaj7               | D                 | Bm7               | Em
        violins   e5 - - - g5 -       | f#5 - - - a5 -    | d5 - f#5 - a5 -   | g5 - - - e5 -
        cello     g3 - - - e3 -       | a3 - - - d3 -     | f#3 - - - b3 -    | b3 - - - g3 -
        lead      e6 . b5 . g5 .      | f#6 . d6 . a5 .   | d6 . a5 . f#5 .   | e6 . b5 . g5 .
        strings   ~
        bass      R - - - - -

        [ridge2 = ridge]
        chords    Am7                 | Em/G              | C                 | B7
        violins   c5 - e5 - g5 -      | b5 - - - g5 -     | e5 - g5 - c6 -    | b5 - - - d#5 -
        cello     e3 - - - a3 -       | b3 - - - e3 -     | g3 - - - c4 -     | a3 - - - f#3 -
        lead      c6 . a5 . e5 .      | b5 . g5 . e5 .    | c6 . g5 . e5 .    | b5 . a5 . f#5 .

        [lamp3 = lamp]
        violins   d5 - - - - -        | f#5 - - - - -     | e5 - - - - -      | d5 - - - - -

        [lamp4 = lamp2]
        violins   c5 - - - e5 -       | g5 - - - d5 -     | e5 - - - c5 -     | e5 - - d#5 - -

        [ask3 = ask]
        swell     .9 | .88 | .85 | .8

        [reply3 = reply]
        swell     .85 | .85 | .82 | .8
        violins   c5 - - - - -        | b4 - - - - -      | a4 - - - - -      | a4 - - - - -
        """);
}
