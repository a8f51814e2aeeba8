using System.Globalization;
using System.Text.RegularExpressions;

namespace Tavro.Engine.Audio;

/// <summary>
/// A player in a song: level in dB against the other players (a held chord is four voices, so it wants less), pan from -1 to 1, the share sent to the room, an
/// octave shift for patterns on chord tones.
/// </summary>
public sealed record Part(string Name, Instrument Instrument, double Level = 0, double Pan = 0, double Room = .2, int Octave = 0);

/// <summary>A note of a song: start and length in beats, pitch as a MIDI number.</summary>
public sealed record Note(Part Part, double Start, double Length, int Pitch, double Force)
{
    public double Length { get; set; } = Length;
}

/// <summary>
/// Music as text. The order names the sections to play; a section "[a2 = a]" takes what it does not write itself from another.
/// Every line of a section is a part and its bars; "chords" tells the harmony. A bar is divided evenly by what stands in it:
///   c#5 d    notes; the octave holds until another is written          .  rest
///   -        the note before goes on                                   [c d]  two in the place of one
///   R V      root and fifth of the chord, low                          1 2 3 4 5...  tones of the chord from below
///   *        the whole chord, strummed                                 ~  the whole chord, held and changing with the harmony
///   x X o    a stroke on something without pitch: normal, strong, soft
///   g4'      a note let go after half its time                        g4+b4  two at once
/// A line shorter than its section is repeated; "=lead" copies one written above, "=lead+1" an octave higher. Two more lines have a value for each bar, 1
/// being usual: "swell", how strongly all play, and "tempo".
/// </summary>
public sealed partial class Song
{
    private static readonly Dictionary<char, double> Strokes = new() { ['x'] = .75, ['X'] = 1, ['o'] = .5 };

    private readonly double _swing, _ring;
    private readonly Room _room;
    private readonly Dice _dice = new(7);
    private readonly List<Note> _held = [];
    private readonly List<double> _barStarts = [0];             // in seconds
    private int _octave;
    private double _swell;

    public List<Note> Notes { get; } = [];
    public List<(double Start, double Length, Chord Chord)> Chords { get; } = [];
    public int BeatsPerBar { get; }
    public double Beats { get; }
    public double Seconds => _barStarts[^1] + _ring;
    public bool Loops => _ring == 0;

    /// <param name="ring">Seconds to fade after the last bar; 0 makes a loop.</param>
    /// <param name="swing">How much later the second half of each beat comes, as a share of the beat.</param>
    public Song(double bpm, int beats, string order, Part[] parts, string text, double ring = 0, double swing = 0, Room? room = null)
    {
        (_swing, _ring, _room, BeatsPerBar) = (swing, ring, room ?? new(1.8), beats);
        var sections = Read(text);
        foreach (var name in order.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (!sections.TryGetValue(name, out var section) || !section.TryGetValue("chords", out var harmony))
                throw new FormatException($"The order asks for section {name}, which is not written or has no chords.");
            for (var bar = 0; bar < harmony.Length; bar++)
            {
                foreach (var (chord, start, length) in Divide(harmony[bar], Beats + bar * beats, beats))
                    Chords.Add((start, length, Chord.Parse(chord, Chords.LastOrDefault().Chord)));
                _barStarts.Add(_barStarts[^1] + beats * 60 / bpm / Value(section, "tempo", bar));
            }
            foreach (var (part, bars) in section.Where(line => line.Key is not ("chords" or "tempo" or "swell")))
                WriteLine(
                    parts.FirstOrDefault(p => p.Name == part) ?? throw new FormatException($"Section {name} has a line for {part}, which no part is called."),
                    bars, section, harmony.Length);
            Beats += harmony.Length * beats;
        }
    }

    /// <summary>The same piece with fewer players. It keeps its length, so one can fade over to the other within a phrase.</summary>
    public Song Only(params string[] parts)
    {
        Notes.RemoveAll(note => !parts.Contains(note.Part.Name));
        return this;
    }

    /// <param name="level">In dB, beside the levels of the parts.</param>
    public Pcm Play(double level) =>
        new Performance(Notes.Select(Cue), Seconds, Loops, (float)Math.Pow(10, level / 20), _room).Begin(2);

    private Performance.Cued Cue(Note note)
    {
        var (part, instrument) = (note.Part, note.Part.Instrument);
        double start = Time(note.Start), length = Math.Round((Time(note.Start + note.Length) - start) * 50) / 50, force = Math.Round(note.Force * 5) / 5;
        double gain = instrument.Evenness * Math.Pow(10, part.Level / 20) * Math.Pow(note.Force, 1.4), angle = (part.Pan + 1) * Math.PI / 4;
        var stroke = new Stroke(440 * Math.Pow(2, (note.Pitch - 69) / 12.0), Math.Max(length, .04), force, (uint)(note.Pitch * 131));
        return new(instrument, stroke, (int)((start + _dice.Between(0, .008)) * Sound.Rate),
            (float)(gain * Math.Cos(angle) * Math.Sqrt(2)), (float)(gain * Math.Sin(angle) * Math.Sqrt(2)), (float)(gain * part.Room));
    }

    /// <summary>When a beat comes, in seconds.</summary>
    public double Time(double beat)
    {
        var within = beat - Math.Floor(beat);
        beat += _swing * (within < .5 ? within * 2 : 2 - within * 2);
        var bar = Math.Clamp((int)(beat / BeatsPerBar), 0, _barStarts.Count - 2);
        return _barStarts[bar] + (beat / BeatsPerBar - bar) * (_barStarts[bar + 1] - _barStarts[bar]);
    }

    private static double Value(Dictionary<string, string[]> section, string name, int bar) =>
        section.TryGetValue(name, out var values) ? double.Parse(values[bar % values.Length], CultureInfo.InvariantCulture) : 1;

    private static Dictionary<string, Dictionary<string, string[]>> Read(string text)
    {
        var sections = new Dictionary<string, Dictionary<string, string[]>>();
        Dictionary<string, string[]> section = [];
        foreach (var line in text.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            if (line[0] == '[')
            {
                var names = line.Trim('[', ']').Split('=', StringSplitOptions.TrimEntries);
                sections[names[0]] = section = names.Length == 1 ? [] : new(sections[names[1]]);
                continue;
            }
            var end = line.IndexOf(' ');
            var bars = line[end..].Trim();
            section[line[..end]] = bars[0] == '=' ? Copy(section, bars[1..]) : bars.Split('|', StringSplitOptions.TrimEntries);
        }
        return sections;
    }

    private static string[] Copy(Dictionary<string, string[]> section, string what)
    {
        var end = what.IndexOfAny(['+', '-']);
        var octaves = end < 0 ? 0 : int.Parse(what[end..], CultureInfo.InvariantCulture);
        return [.. section[end < 0 ? what : what[..end]].Select(bar => OctaveOfNote().Replace(bar, octave => $"{octave.Value[0] - '0' + octaves}"))];
    }

    [GeneratedRegex("(?<=[a-g][#b]?)[0-9]")]
    private static partial Regex OctaveOfNote();

    /// <summary>Shares out a bar, or what stands in brackets, evenly.</summary>
    private static IEnumerable<(string Token, double Start, double Length)> Divide(string text, double start, double length)
    {
        var items = new List<string>();
        int depth = 0, begin = 0;
        for (var i = 0; i <= text.Length; i++)
        {
            if (i < text.Length && (text[i] != ' ' || depth > 0))
            {
                depth += text[i] == '[' ? 1 : text[i] == ']' ? -1 : 0;
                continue;
            }
            if (i > begin)
                items.Add(text[begin..i]);
            begin = i + 1;
        }
        var share = length / items.Count;
        return items.SelectMany((item, i) => item[0] == '[' ? Divide(item[1..^1], start + i * share, share) : [(item, start + i * share, share)]);
    }

    /// <summary>What one part plays in a section.</summary>
    private void WriteLine(Part part, string[] bars, Dictionary<string, string[]> section, int count)
    {
        _held.Clear();
        _octave = 4;
        for (var bar = 0; bar < count; bar++)
        {
            _swell = Value(section, "swell", bar);
            foreach (var (token, start, length) in Divide(bars[bar % bars.Length], Beats + bar * BeatsPerBar, BeatsPerBar))
                Write(part, token, start, length, (bar + .5) / count);
        }
    }

    /// <param name="phrase">How far the section has come, from 0 to 1.</param>
    private void Write(Part part, string token, double start, double length, double phrase)
    {
        if (token == "-")
        {
            foreach (var note in _held)
                note.Length += length;
            return;
        }
        _held.Clear();
        if (token == ".")
            return;
        if (token == "~")
            HoldChords(part, start, start + length);
        else
            Strike(part, token, start, length, phrase);
    }

    private void HoldChords(Part part, double start, double end)
    {
        foreach (var (from, span, held) in Chords.Where(c => c.Start < end - .01 && c.Start + c.Length > start + .01))
            foreach (var tone in held.Tones)
                Hold(part, Math.Max(from, start), Math.Min(from + span, end), tone + 12 * part.Octave);
    }

    private void Strike(Part part, string token, double start, double length, double phrase)
    {
        // The first beat leads, the others follow, what falls between them is lighter; a phrase swells to its middle.
        var force = ((start % BeatsPerBar < .01 ? .82 : start % 1 < .01 ? .74 : .66) + .1 * Math.Sin(Math.PI * phrase) + _dice.Between(-.03, .03)) * _swell;
        var chord = Chords.Last(c => c.Start <= start + .01).Chord;
        if (token[^1] == '\'')
            (token, length) = (token[..^1], length / 2);
        if (token == "*")
            for (var i = 0; i < chord.Tones.Length; i++)
                Add(part, start + i * .025, length, chord.Tones[i] + 12 * part.Octave, force * .9);
        else if (token is "R" or "V")
            Add(part, start, length, 40 + ((token == "R" ? chord.Bass : chord.Fifth) + 8) % 12 + 12 * part.Octave, force);       // from the E of a bass upwards
        else if (char.IsDigit(token[0]))
            foreach (var tone in token.Split('+').Select(tone => tone[0] - '1'))
                Add(part, start, length, chord.Tones[tone % chord.Tones.Length] + 12 * (tone / chord.Tones.Length + part.Octave), force);
        else if (Strokes.TryGetValue(token[0], out var stroke) && token.Length == 1)
            Add(part, start, length, part.Instrument.Lowest, stroke * _swell);
        else
            foreach (var name in token.Split('+'))
            {
                _octave = char.IsDigit(name[^1]) ? name[^1] - '0' : _octave;
                Add(part, start, length, 12 + 12 * _octave + Chord.PitchClass(name.TrimEnd("0123456789".ToCharArray())), force);
            }
    }

    /// <summary>A tone that the next chord shares goes on, for two bars at most.</summary>
    private void Hold(Part part, double start, double end, int pitch)
    {
        var before = Notes.FindLast(note => note.Part == part && note.Pitch == pitch);
        if (before != null && Math.Abs(before.Start + before.Length - start) < .01 && end - before.Start <= 2 * BeatsPerBar)
            before.Length = end - before.Start;
        else
            Add(part, start, end - start, pitch, .8 * _swell);
    }

    private void Add(Part part, double start, double length, int pitch, double force)
    {
        if (pitch < part.Instrument.Lowest || pitch > part.Instrument.Highest)
            throw new FormatException(
                $"{part.Name} cannot play {pitch} at beat {start}: {part.Instrument.Name} reaches from {part.Instrument.Lowest} to {part.Instrument.Highest}.");
        _held.Add(new(part, start, length, pitch, Math.Clamp(force, 0, 1)));
        Notes.Add(_held[^1]);
    }
}
