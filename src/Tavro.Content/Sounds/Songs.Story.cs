/*
 * Builds the game's music from scores written as plain text. Each song sets a tempo, an order of
 * sections, a room and a list of named parts, and then gives the score itself: bracketed headers
 * open the sections, and a line's first word says which part, or which of chords, swell and tempo,
 * it is for. The pieces are tied together by name alone, so a section renamed in the text has to
 * be renamed in the order string and in headers such as [two = one] that start from it. One score
 * serves two songs: its second version is made by rewriting the text, chords through a table and
 * notes through a pattern, before the song is built from it.
 */
using System.Text.RegularExpressions;
using Tavro.Engine.Audio;
using static Tavro.Content.Sounds.Instruments;

namespace Tavro.Content.Sounds;

/// <summary>The lamp, the Pocket, and those who stand in the way.</summary>
public static partial class Songs
{
    /// <summary>Dark: one chord on a harmonium, wind, and somebody far off who cannot get the tune together. He always lacks the last note.</summary>
    public static Song Light() => new(bpm: 60, beats: 4, order: "one two three one2 two2 three2", room: new(4, 1.4, 3200), parts:
    [
        new("chord", Harmonium, -8, 0, .5), new("low", Harmonium, -10, -.1, .4), new("lead", ToyPiano, 2, .35, .9),
        new("horn", Tuba, -9, -.5, .9), new("glass", GlassBells, -9, -.3, .8),
    ], text: """
        [one]
        chords   Esus4             | Esus4               | Esus4             | Esus4
        chord    ~
        low      R - - - - - - -
        lead     .                 | . . g5 - - - - -    | .                 | . . g5 - a5 - - -

        [two = one]
        lead     .                 | . . g5 - a5 - b5 -  | - - - - . . . .   | .
        horn     e2 - - - - - . .  | .                   | .                 | .

        [three = one]
        lead     . . g5 - a5 - b5 - | d6 - - - - - . .   | .                 | . . b5 - a5 - - -
        glass    .                 | . . . . . . . .     | . . e6 - - - b5 - | .

        [one2 = one]
        lead     .                 | . . g5 - a5 - - -   | .                 | . . d5 - e5 - g5 -
        glass    . . . . b5 - e6 - | .                   | . . . . . . a5 -  | .

        [two2 = two]
        lead     .                 | . . b5 - a5 - - -   | . . b5 - a5 - - - | .

        [three2 = three]
        lead     . . g5 - a5 - b5 - | d6 - - - b5 - a5 - | g5 - - - - - . .  | .
        """);

    /// <summary>
    /// Lit: the islands join in one by one over a bass that comes down the stairs. Here the tune finds the note it lacks everywhere else:
    /// the last one is the first one.
    /// </summary>
    public static Song LightLit() => new(bpm: 92, beats: 4, order: "a1 b1 a2 b2 a3 b3 a4 b4 a5 b5 a6 b6 a7 b7 a8 b8 a9 b9", room: new(2.8, 1.3), parts:
    [
        new("lead", ToyPiano, 4, .05, .4), new("organ", Organ, -15, 0, .35), new("bass", Bass, -3),
        new("flute", Flute, -4, .3, .4), new("guitar", Guitar, -9, -.35, .2), new("clarinet", Clarinet, -7, -.2, .35),
        new("box", MusicBox, -8, .45, .4), new("pizz", Pizzicato, -8, -.45, .3), new("accordion", Accordion, -7, .2, .3),
        new("brush", Brush, -11, -.1), new("steel", SteelDrum, -9, .5, .3), new("shaker", Shaker, -11, .4),
        new("low", BassClarinet, -9, -.15, .3), new("keys", Typewriter, -14, -.5, .3), new("glass", GlassBells, -11, -.4, .6),
        new("strings", Strings, -16, 0, .4), new("horns", Horns, -10, -.1, .4), new("hum", Hum, -8, 0, .35),
    ], text: """
        [a1]
        swell      .9
        chords     G                    | D/F# D/F# D/F# Em7   | Em7                  | G/D
        lead       g5 - a5 - b5 - d6 -  | - - b5 - a5 - g5 -   | e5 - - - - - - -     | - - - - d5 - e5 -
        organ      ~

        [b1]
        swell      .9
        chords     Cmaj7                | G/B                  | Am7                  | D7sus4 D7
        lead       g5 - - - b5 - a5 -   | d6 - - - b5 - g5 -   | c6 - b5 - a5 - g5 -  | a5 - - - - - f#5 -
        organ      ~

        [a2 = a1]
        bass       g3 - - - - - - -     | f#3 - - - - - e3 -   | e3 - - - - - - -     | d3 - - - - - - -
        flute      b5 - - - - - - -     | a5 - - - - - d5 -    | g5 - - - b5 - a5 -   | g5 - - - - - . .

        [b2 = b1]
        bass       c3 - - - - - - -     | b2 - - - - - - -     | a2 - - - - - - -     | d3 - - - d2 - - -
        flute      e5 - g5 - e6 - c6 -  | b5 - - - g5 - - -    | a5 - - - e5 - g5 -   | g5 - - - f#5 - - -

        [a3 = a2]
        guitar     R 1 2 3 4 3 2 1
        clarinet   =lead-1
        lead       .                    | .                    | . . b5 - g5 - e5 -   | d5 - g5 - b5 - - -

        [b3 = b2]
        guitar     R 1 2 3 4 3 2 1
        clarinet   =lead-1
        lead       . . e5 - g5 - - -    | . . d5 - g5 - - -    | . . . . e6 - c6 -    | . . d6 - - - c6 -

        [a4 = a3]
        swell      .9
        clarinet   d4 - - - g4 - - -    | f#4 - - - a4 - - -   | g4 - - - b4 - - -    | b4 - - - g4 - - -
        flute      g5 - a5 - b5 - d6 -  | - - b5 - a5 - g5 -   | e5 - - - - - - -     | - - - - d5 - e5 -
        lead       .
        box        g5 a5 b5 d6 b5 a5 g5 . | f#5 a5 d6 a5 f#5 d5 . . | e5 g5 b5 e6 b5 g5 . . | d5 g5 b5 d6 b5 g5 . .
        pizz       . . d5 . . . b4 .    | . . a4 . . . d5 .    | . . g4 . . . b4 .    | . . b4 . . . d5 .

        [b4 = b3]
        swell      .9
        clarinet   e4 - - - g4 - - -    | d4 - - - g4 - - -    | e4 - - - c5 - - -    | d5 - - - c5 - - -
        flute      g5 - - - b5 - a5 -   | d6 - - - b5 - g5 -   | c6 - b5 - a5 - g5 -  | a5 - - - - - f#5 -
        lead       .
        box        c5 e5 g5 b5 g5 e5 . . | b4 d5 g5 b5 g5 d5 . . | a5 c6 e6 c6 a5 e5 . . | g5 a5 d6 a5 f#5 a5 . .
        pizz       . . g4 . . . b4 .    | . . d5 . . . b4 .    | . . e4 . . . a4 .    | . . g4 . . . f#4 .

        [a5 = a4]
        accordion  =flute-1
        flute      .                    | . . . . . . d6 -     | b5 - - - g5 - b5 -   | d6 - - - - - . .
        brush      . . x . . . x .
        bass       g3 - - . d3 - - .    | f#3 - - . d3 - e3 .  | e3 - - . b2 - - .    | d3 - - . g2 - - .

        [b5 = b4]
        accordion  =flute-1
        flute      .                    | . . . . g5 - b5 -    | e6 - - - c6 - - -    | d6 - - - - - . .
        brush      . . x . . . x .
        bass       c3 - - . g2 - - .    | b2 - - . d3 - - .    | a2 - - . e2 - - .    | d3 - - . d2 - - .

        [a6 = a5]
        swell      .93
        steel      . . b4 d5 . g5 d5 .  | . . a4 d5 . f#5 d5 . | . . b4 e5 . g5 e5 .  | . . b4 d5 . g5 d5 .
        shaker     o x o x o x o x

        [b6 = b5]
        swell      .93
        steel      . . b4 e5 . g5 e5 .  | . . b4 d5 . g5 d5 .  | . . c5 e5 . a5 e5 .  | . . a4 d5 . f#5 d5 .
        shaker     o x o x o x o x

        [a7 = a6]
        flute      =accordion+1
        accordion  b4 - - - - - - -     | a4 - - - d4 - - -    | g4 - - - - - - -     | b4 - - - - - . .
        low        g3 - d3 - b2 - d3 -  | f#3 - d3 - a2 - e3 - | e3 - b3 - g3 - e3 -  | d3 - g3 - b3 - g3 -
        keys       x . o x . o x .

        [b7 = b6]
        flute      =accordion+1
        accordion  e4 - - - - - - -     | d4 - - - - - - -     | e4 - - - - - - -     | a4 - - - - - . .
        low        e3 - g3 - c4 - g3 -  | d3 - g3 - b3 - g3 -  | c3 - e3 - a3 - e3 -  | d3 - a3 - c4 - a3 -
        keys       x . o x . o x .      | x . o x . o x .      | x . o x . o x .      | x o x o X . . .

        [a8 = a7]
        swell      1
        hum        =flute-1
        strings    ~
        horns      d4 - - - g4 - - -    | f#4 - - - a4 - - -   | b4 - - - g4 - - -    | g4 - - - b4 - - -
        glass      . . . . g6 - - -     | . . . . f#6 - - -    | . . . . e6 - - -     | . . . . d6 - - -

        [b8 = b7]
        swell      1
        hum        =flute-1
        strings    ~
        horns      g4 - - - e4 - - -    | g4 - - - d4 - - -    | e4 - - - c4 - - -    | d4 - - - c4 - - -
        glass      . . . . e6 - - -     | . . . . d6 - - -     | . . . . e6 - - -     | . . . . d6 - - -

        [a9 = a2]
        swell      .9
        strings    ~
        hum        =lead-1
        flute      .

        [b9 = b2]
        swell      .86 | .84 | .82 | .8
        tempo      1 | 1 | .97 | .93
        strings    ~
        flute      .
        """);

    /// <summary>Inside a coat. The tune backwards, and very soft.</summary>
    public static Song Pocket() => new(bpm: 62, beats: 4, order: "in deep in2 seam seam2 in3 deep2", room: new(2.4, 1.3, 2200), parts:
    [
        new("lead", Hum, 2, 0, .45), new("heart", Kalimba, -9, -.2, .3), new("glass", GlassBells, -4, .35, .6),
        new("pad", Pad, -16, 0, .4), new("bass", Bass, -6), new("second", Clarinet, -8, .2, .4),
    ], text: """
        [in]
        chords   Cmaj7               | Em7                 | G/D                 | Ebmaj7
        lead     e4 - - - - - - -    | g4 - a4 - b4 - - -  | d5 - - - b4 - a4 -  | g4 - - - - - . .
        heart    1 . 1 . 3 . . .
        pad      ~
        bass     R - - - - - - -

        [deep]
        chords   Am7                 | G/B                 | Cmaj7               | Em
        lead     e4 - - - - - - -    | g4 - a4 - b4 - - -  | d5 - - - b4 - a4 -  | g4 - - - - - . .
        heart    1 . 1 . 3 . . .
        pad      ~
        bass     R - - - - - - -

        [in2 = in]
        second   . . . . b4 - g4 -   | d4 - - - - - - -    | b3 - - - - - - -    | bb3 - - - - - . .
        glass    .                   | .                   | .                   | . . . . d6 - g6 -

        [seam]
        chords   Ebmaj7              | Bb                  | Cm7                 | G
        lead     .                   | .                   | .                   | . . . . . . b4 -
        glass    . . g5 - bb5 - d6 - | . . f5 - bb5 - - -  | . . eb5 - g5 - bb5 - | . . d5 - g5 - - -
        heart    1 . 1 . 3 . . .
        pad      ~
        bass     R - - - - - - -

        [seam2 = seam]
        chords   Ebmaj7              | Bb/D                | Cm6                 | D7sus4 D7
        lead     bb4 - - - g4 - - -  | f4 - - - d4 - - -   | eb4 - - - g4 - - -  | g4 - - - f#4 - . .

        [in3 = in2]
        swell    .92

        [deep2 = deep]
        swell    .9 | .88 | .85 | .8
        second   . . . . c4 - - -    | d4 - - - - - - -    | e4 - - - - - - -    | b3 - - - - - . .
        """);

    /// <summary>The tune in minor, all needles and big soft steps. Half beaten he turns to major: the same score without its flats, to the bar.</summary>
    public static Song Lefty() => Lefty(LeftyScore);

    /// <summary>
    /// Rewrites the constant score on each call and hands the result to the same builder as the
    /// minor version, so tempo, order, room and parts cannot drift apart. The rewrite swaps one
    /// chord for one chord and one note for one note and leaves rests, ties and bar lines alone,
    /// which is what keeps both versions in step from bar to bar. A change to the minor score
    /// reaches this song by itself, provided that its new chords are in the table and its new flats
    /// are covered by the pattern.
    /// </summary>
    public static Song LeftyKind() => Lefty(WithoutFlats(LeftyScore));

    /// <summary>
    /// Holds what the minor and the major version have in common; only the score text comes from
    /// the caller. The order has fourteen entries for thirteen sections, because tug is played
    /// twice: first it leads into tug2, later into tug3. The order string is fixed here and does
    /// not go through the rewrite, so a score passed in must still carry these very section names.
    /// The same goes for the part names, which have to match the first words of the score's lines.
    /// Change tempo or parts here and both versions change together.
    /// </summary>
    private static Song Lefty(string score) => new(bpm: 138, beats: 4, order: "knit ask reply ask2 reply2 tug tug2 knit2 tug tug3 ask3 reply3 hold hold2", room: new(1.9, 1.2), parts:
    [
        new("lead", Horns, 0, .05, .3), new("high", Fiddle, -4, .25, .35), new("bows", Bows, -5, -.25, .2),
        new("low", Tuba, -2, -.1, .2), new("choir", Choir, -14, 0, .4), new("strings", Strings, -16, 0, .3),
        new("bells", Celesta, -10, .4, .4), new("bass", Bass, -4), new("needles", Needles, -9, .35, .15),
        new("drum", Taiko, -4, 0, .25), new("brush", Brush, -10, -.2),
    ], text: score);

    /// <summary>
    /// The closing quotes set the margin: their indentation is cut from each line, so a chord line
    /// really begins with "chords" at its first character, and the rewrite recognises it by that.
    /// Indent the text further than the quotes and chord lines would be taken for notes. Write
    /// chords with spaces around them, since they are looked up as whole words, and notes in lower
    /// case with the octave right behind, as in bb4 or f#5. A plain f, as in f5, turns into f#5 in
    /// the major version, so no natural f survives there.
    /// </summary>
    private const string LeftyScore = """
        [knit]
        chords   Gm                  | Gm                  | Ebmaj7              | D7
        bows     1 1 3 1 4 1 3 2
        low      g2 . . d3 . . g2 .  | g2 . . d3 . . bb2 . | eb3 . . bb2 . . eb3 . | d3 . . a2 . . f#2 .
        needles  [x o] x [x o] x [x o] x x o
        drum     X . . . . . x .     | X . . . . . x .     | X . . . . . x .     | X . . x X . x x

        [ask]
        chords   Gm                  | Cm7                 | Gm/Bb               | D7
        lead     g4 - a4 bb4 d5 - - bb4 | a4 - g4 - eb4 - - - | d4 - eb4 g4 bb4 - - a4 | a4 - - - f#4 - . .
        bows     1 1 3 1 4 1 3 2
        bass     R - . R - . V -
        needles  [x o] x [x o] x [x o] x x o
        drum     X . . x . . x .

        [reply]
        chords   Gm                  | Ebmaj7              | Cm7 D7              | Gm
        lead     g4 - a4 bb4 d5 - - eb5 | d5 - bb4 - g4 - - - | eb4 - g4 a4 c5 - a4 f#4 | bb4 - - - - - . .
        bows     1 1 3 1 4 1 3 2
        bass     R - . R - . V -     | R - . R - . V -     | R - . . R - V -     | R - . R - . V -
        needles  [x o] x [x o] x [x o] x x o
        drum     X . . x . . x .     | X . . x . . x .     | X . . x . . x .     | X . x . X . x x

        [ask2 = ask]
        strings  ~
        high     d5 - - - g5 - - -   | g5 - - - eb5 - - -  | bb5 - - - g5 - - -  | f#5 - a5 - d6 - c6 a5
        brush    . . x . . . x .

        [reply2 = reply]
        strings  ~
        high     bb5 - - - g5 - - -  | bb5 - - - d6 - - -  | g5 - - - f#5 - a5 - | g5 - d5 - bb4 - . .
        brush    . . x . . . x .

        [tug]
        chords   Cm7                 | F7                  | Bbmaj7              | Ebmaj7
        low      c3 - g3 - eb3 - - - | f2 - c3 - a2 - - -  | bb2 - f3 - d3 - - - | eb2 - bb2 - g2 - - -
        high     . . . . g5 bb5 c6 - | . . . . f5 a5 c6 -  | . . . . f5 a5 bb5 - | . . . . d5 g5 bb5 -
        bows     . . 3 . . . 4 .
        strings  ~
        needles  x . o . x . o .
        drum     X . . . X . . .

        [tug2 = tug]
        chords   Am7b5               | D7                  | Gm                  | Gm
        low      a2 - eb3 - c3 - - - | d3 - a2 - f#2 - - - | g2 - d3 - bb2 - - - | g2 - - - - - . .
        high     . . . . eb5 g5 a5 - | . . . . f#5 a5 c6 - | bb5 - - - - - a5 g5 | d5 - - - - - . .
        drum     X . . . X . . .     | X . . . X . . .     | X . . . X . x .     | X . x . X x x x

        [knit2 = knit]
        bells    d6 bb5 g5 . d6 bb5 g5 . | d6 bb5 g5 . a5 bb5 d6 . | eb6 bb5 g5 . eb6 bb5 g5 . | f#6 d6 a5 . c6 . a5 .

        [tug3 = tug2]
        choir    ~
        high     . . . . eb5 g5 a5 - | . . . . f#5 a5 c6 - | d6 - - - - - c6 bb5 | a5 - - - d6 - . .

        [ask3 = ask2]
        choir    ~
        bells    . . g5 a5 bb5 . d6 . | .                   | . . d6 . bb5 . g5 . | .

        [reply3 = reply2]
        choir    ~

        [hold]
        chords   Ebmaj7              | F7                  | Gm                  | Gm/Bb
        lead     g4 - - - bb4 - - -  | a4 - - - c5 - - -   | bb4 - - - d5 - - -  | - - - - . . bb4 c5
        high     d5 - - - g5 - - -   | f5 - - - a5 - - -   | g5 - - - bb5 - - -  | - - - - . . . .
        choir    ~
        bass     R - - - V - - -
        drum     X . . . . . x .
        needles  x . o . x . o .

        [hold2 = hold]
        chords   Ebmaj7              | Cm7                 | D7sus4              | D7
        lead     d5 - - - bb4 - g4 - | c5 - - - g4 - - -   | a4 - - - g4 - - -   | f#4 - - - a4 - . .
        high     g5 - - - d5 - - -   | g5 - - - eb5 - - -  | d5 - - - - - - -    | c5 - - - f#5 - . .
        drum     X . . . . . x .     | X . . . . . x .     | X . . x X . . x     | X . x . X x X x
        """;

    /// <summary>
    /// Chords of the minor score and what replaces them in major. The match is exact and minds
    /// upper and lower case, so a chord with a bass note, such as Gm/Bb, needs an entry of its own
    /// beside Gm. Chords not listed stay as they are, which is right for D7 and D7sus4, as they
    /// have no flats. The choices must agree with the notes after their rewrite: under F7 the low
    /// part plays f2 c3 a2, which becomes f#2 c3 a2, and these are all notes of D7/F#. A new flat
    /// chord in the score needs an entry here, or it sounds against the changed notes without any
    /// error.
    /// </summary>
    private static readonly Dictionary<string, string> _kinder = new()
    {
        ["Gm"] = "G", ["Cm7"] = "Cmaj7", ["Gm/Bb"] = "G/B", ["Ebmaj7"] = "Em7", ["F7"] = "D7/F#", ["Bbmaj7"] = "Bm7", ["Am7b5"] = "Am7",
    };

    /// <summary>
    /// Goes through the score line by line. A chord line is split at single spaces, each word is
    /// looked up and the words are joined again; runs of spaces give empty words that come back
    /// unchanged, so "Cm7 D7 | Gm" becomes "Cmaj7 D7 | G". On other lines a match with the flat
    /// group gives back just the letter, and a match without it can only be a plain f, which
    /// becomes f#: "bb4 - eb5 f5" turns into "b4 - e5 f#5". Lines are expected to end in a bare
    /// line feed, since a carriage return would stick to the last chord and hide it from the table.
    /// </summary>
    private static string WithoutFlats(string score) => string.Join('\n', score.Split('\n').Select(line => line.StartsWith("chords", StringComparison.Ordinal)
        ? string.Join(' ', line.Split(' ').Select(chord => _kinder.GetValueOrDefault(chord, chord)))
        : NoteWithFlat().Replace(line, note => note.Groups["flat"].Success ? note.Groups["flat"].Value : "f#")));

    /// <summary>
    /// Finds eb, ab or bb before a digit, or an f before a digit. The digit is only looked at and
    /// not taken, so the octave stays in place. In bb4 the first b is the note and the second the
    /// flat; b4 alone does not match, nor does f#5, whose f is followed by a sharp, so sharps
    /// already written are not doubled. A db or gb would pass through unchanged. Headers are
    /// searched too: a section called half2 would turn into half#2 and no longer match the order
    /// string, so keep such endings out of section names.
    /// </summary>
    [GeneratedRegex(@"(?<flat>[eab])b(?=\d)|f(?=\d)")]
    private static partial Regex NoteWithFlat();

    /// <summary>For everybody who has been waiting too long: a jelly, a trunk, a mountain in a bow tie.</summary>
    public static Song Boss() => new(bpm: 140, beats: 4, order: "riff o1 o2 o3 o4 p1 p2 wobble wobble2 tune tune2 tune3 tune4 p1 p2", room: new(1.6), parts:
    [
        new("lead", Horns, 0, .1, .3), new("high", Strings, -2, .2, .35), new("bows", Bows, -5, -.25, .2),
        new("choir", Choir, -14, 0, .4), new("bass", Bass, -4), new("low", Bows, -6, .15, .2), new("tuba", Tuba, 0, -.1, .2),
        new("marimba", Marimba, -1, .3, .25), new("fiddle", Fiddle, -6, -.3, .3),
        new("taiko", Taiko, -4, 0, .25), new("brush", Brush, -8, .2), new("spoons", Spoons, -9, .4, .2),
    ], text: """
        [riff]
        chords   Em                 | Em                  | C                    | B7
        bows     1 1 3 1 4 1 3 2
        low      R . . R . . R .
        bass     R - . R - . R -
        taiko    X . . x . . x .    | X . . x . . x .     | X . . x . . x .      | X . x . X . x x

        [o1 = riff]
        chords   Em                 | C                   | Am                   | B7
        lead     e4 - - g4 b4 - - - | c5 - - b4 g4 - - -  | a4 - - c5 e5 - d5 c5 | b4 - - - d#5 - . .
        brush    . . x . . . x .

        [o2 = o1]
        chords   Em                 | C                   | Am B7                | Em
        lead     e4 - - g4 b4 - - - | c5 - - d5 g5 - e5 - | e5 - c5 - d#5 - f#5 - | e5 - - - - - . .
        taiko    X . . x . . x .    | X . . x . . x .     | X . . x X . . x      | X . x . X . x x
        bass     R - . R - . R -    | R - . R - . R -     | R - . . R - R -      | R - . R - . R -

        [o3 = o1]
        choir    ~
        high     b4 - - - e5 - - -  | g5 - - - e5 - - -   | e5 - - - c5 - - -    | f#5 - - - a5 - - -

        [o4 = o2]
        choir    ~
        high     b4 - - - g5 - - -  | e5 - - - c6 - g5 -  | a5 - - - b5 - - -    | g5 - - - e5 - - -

        [p1]
        chords   C                  | D                   | Em                   | Em
        high     g5 - - e5 - - c5 - | a5 - - f#5 - - d5 - | b5 - - - g5 - e5 -   | - - - - f#5 - g5 -
        choir    ~
        bows     1 3 4 3 1 3 4 3
        bass     R - - - V - - -
        taiko    X . . . . . x .

        [p2 = p1]
        chords   C                  | D                   | B/D#                 | B7
        high     g5 - - e5 - - g5 - | a5 - - f#5 - - a5 - | b5 - - - - - a5 -    | f#5 - d#5 - b4 - . .
        taiko    X . . . . . x .    | X . . . . . x .     | X . . x . . x .      | X . x . X x X x

        [wobble]
        chords   Am                 | E7/G#               | C/G                  | F#7
        tuba     a2 . e3 . a2 . e3 . | g#2 . e3 . g#2 . e3 . | g2 . e3 . g2 . e3 . | f#2 . c#3 . f#2 . c#3 .
        marimba  a4 . c5 e5 . d#5 e5 . | d5 . b4 g#4 . . . . | g4 . c5 e5 . d#5 e5 . | c#5 . a#4 f#4 . . . .
        spoons   . . x . . . x o
        taiko    x . . . . . . .

        [wobble2 = wobble]
        chords   F                  | C/E                 | Dm6                  | B7
        tuba     f2 . c3 . f2 . c3 . | e2 . c3 . e2 . c3 . | d3 . a2 . d3 . a2 .  | b2 . f#3 . b2 . . .
        marimba  a4 . c5 f5 . e5 f5 . | e5 . c5 g4 . . . . | b4 . d5 f5 . e5 f5 . | f#5 . d#5 b4 . a4 f#4 .
        taiko    x . . . . . . .    | x . . . . . . .     | x . . . . . . .      | X . x . X x X x

        [tune]
        chords   Em                 | Bm/D                | Cmaj7                | Em/B
        lead     g4 - - - a4 - - -  | b4 - - - d5 - - -   | b4 - a4 - g4 - - -   | e4 - - - - - - -
        fiddle   b5 e5 g5 e5 c6 e5 a5 e5 | b5 f#5 d5 f#5 b5 f#5 d5 f#5 | b5 g5 e5 g5 b5 g5 e5 g5 | g5 e5 b4 e5 g5 e5 b4 e5
        bows     1 1 3 1 4 1 3 2
        bass     R - . R - . R -
        taiko    X . . x . . x .
        brush    . . x . . . x .

        [tune2 = tune]
        chords   Em                 | G/D                 | Am/C                 | B7
        lead     g4 - - - a4 - - -  | b4 - - - e5 - d5 -  | c5 - b4 - a4 - c5 -  | b4 - - - d#5 - . .
        fiddle   b5 e5 g5 e5 c6 e5 a5 e5 | b5 g5 d5 g5 b5 g5 d5 g5 | a5 e5 c5 e5 a5 e5 c5 e5 | a5 f#5 d#5 f#5 b5 a5 f#5 d#5
        taiko    X . . x . . x .    | X . . x . . x .     | X . . x . . x .      | X . x . X . x x

        [tune3 = tune]
        choir    ~
        high     e5 - - - - - - -   | f#5 - - - - - - -   | g5 - - - - - - -     | b5 - - - - - - -

        [tune4 = tune2]
        choir    ~
        high     e5 - - - - - - -   | g5 - - - b5 - - -   | a5 - - - e5 - - -    | f#5 - - - a5 - . .
        """);

    /// <summary>Something is about in the reeds. It tiptoes, and so do you.</summary>
    public static Song Danger() => new(bpm: 126, beats: 4, order: "creep ask reply creep2 ask2 reply2 run run2 peek peek2 ask3 reply3", room: new(1.6), parts:
    [
        new("lead", Pizzicato, 2, .15, .3), new("low", BassClarinet, 0, -.2, .25), new("second", Clarinet, -6, .3, .35),
        new("marimba", Marimba, -3, -.35, .25), new("bows", Bows, -6, .2, .25), new("strings", Strings, -15, 0, .35),
        new("bass", Bass, -5), new("wood", Woodblock, -11, .4, .4), new("drum", HandDrum, -4, 0, .25),
        new("brush", Brush, -11, -.2), new("clock", Clock, -9, -.5, .4),
    ], text: """
        [creep]
        chords   Em                  | Em                   | Em                   | B7
        low      e3 . g3 . a3 . a#3 b3 | . . . . . . . .    | e3 . g3 . a3 . a#3 b3 | . . a3 . f#3 . d#3 .
        clock    x . o . x . o .
        drum     X . . . . . . .

        [ask]
        chords   Em                  | C7                   | Am6                  | B7
        lead     g4 . a4 b4 d5 . . b4 | a4 . g4 . e4 . . .  | e4 . f#4 a4 c5 . . b4 | b4 . a4 . f#4 . d#4 .
        low      e3 . . . b3 . . .   | c3 . . . bb3 . . .   | a3 . . . e3 . . .    | b3 . . . f#3 . . .
        clock    x . o . x . o .
        drum     X . . . o . . .

        [reply]
        chords   Em                  | Em/D                 | C#m7b5               | C7 B7
        lead     g4 . a4 b4 d5 . . e5 | d5 . b4 . g4 . . .  | e4 . g4 b4 c#5 . b4 . | bb4 . g4 . a4 . f#4 .
        low      e3 . . . b3 . . .   | d3 . . . b3 . . .    | c#3 . . . g3 . . .   | c3 . . . b2 . . .
        clock    x . o . x . o .
        drum     X . . . o . . .     | X . . . o . . .      | X . . . o . . .      | X . . o X . o o

        [creep2 = creep]
        wood     .                   | . . . . x . x .      | .                    | . . . . . . . x
        second   .                   | . . . . b4' . d5' .  | .                    | .

        [ask2 = ask]
        second   b4 - - - - - . .    | bb4 - - - - - . .    | c5 - - - - - . .     | a4 - - - - - . .
        marimba  . . . . . . g5 b5   | .                    | . . . . . . e5 a5    | .
        brush    . . x . . . x .

        [reply2 = reply]
        second   b4 - - - - - . .    | b4 - - - - - . .     | g4 - - - - - . .     | e4 - - - d#4 - . .
        brush    . . x . . . x .

        [run]
        chords   Am                  | Em/G                 | F#7                  | B7
        bows     1 3 4 3 1 3 4 3
        second   e5 - - - c5 - a4 -  | b4 - - - g4 - e4 -   | a#4 - - - c#5 - e5 - | d#5 - - - b4 - . .
        strings  ~
        bass     R - . R - . V -
        drum     X . o x . o x .
        brush    . . x . . . x .

        [run2 = run]
        chords   Am                  | Em/G                 | Cmaj7                | B7
        second   e5 - - - a5 - e5 -  | g5 - - - e5 - b4 -   | e5 - g5 - b5 - g5 -  | f#5 - - - . . . .
        drum     X . o x . o x .     | X . o x . o x .      | X . o x . o x .      | X . . . . . . .

        [peek]
        swell    .85
        chords   Em                  | Bbmaj7               | Am7                  | Fmaj7
        lead     . . g4 . . . b4 .   | . . f4 . . . a4 .    | . . e4 . . . g4 .    | . . e4 . . . a4 .
        marimba  . . . . g5 . . .    | . . . . d5 . . .     | . . . . c5 . . .     | . . . . c5 . . .
        strings  ~
        bass     R - - - - - - -
        clock    x . o . x . o .

        [peek2 = peek]
        chords   Em                  | Bbmaj7               | Am7                  | B7
        lead     . . g4 . . . b4 .   | . . f4 . . . d5 .    | . . e4 . . . c5 .    | . . . . d#4 . f#4 .
        wood     .                   | .                    | .                    | . . . . . . x x

        [ask3 = ask2]
        strings  ~
        bass     R - . R - . V -

        [reply3 = reply2]
        strings  ~
        bass     R - . R - . V -     | R - . R - . V -      | R - . R - . V -      | R - . . R - . .
        """);
}
