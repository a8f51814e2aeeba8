namespace Tavro.Engine.Audio;

/// <summary>A player in a song: level in dB against the other players (a held chord is four voices, so it wants less), pan from -1 to 1, the share sent to the room, an octave shift for patterns on chord tones.</summary>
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
/// A line shorter than its section is repeated.
/// </summary>
public sealed class Song
{
    private static readonly Dictionary<char, double> Strokes = new() { ['x'] = .75, ['X'] = 1, ['o'] = .5 };

    private readonly double _secondsPerBeat, _swing, _ring;
    private readonly Room _room;
    private readonly Dice _dice = new(7);
    private readonly List<Note> _held = [];
    private int _octave;

    public List<Note> Notes { get; } = [];
    public List<(double Start, double Length, Chord Chord)> Chords { get; } = [];
    public int BeatsPerBar { get; }
    public double Beats { get; }
    public double Seconds => Beats * _secondsPerBeat + _ring;

    /// <param name="ring">Seconds to fade after the last bar; 0 makes a loop.</param>
    /// <param name="swing">How much later the second half of each beat comes, as a share of the beat.</param>
    public Song(double bpm, int beats, string order, Part[] parts, string text, double ring = 0, double swing = 0, Room? room = null)
    {
        (_secondsPerBeat, _swing, _ring, _room, BeatsPerBar) = (60 / bpm, swing, ring, room ?? new(1.8), beats);
        var sections = Read(text);
        foreach (var name in order.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (!sections.TryGetValue(name, out var section) || !section.TryGetValue("chords", out var harmony))
                throw new FormatException($"The order asks for section {name}, which is not written or has no chords.");
            for (var bar = 0; bar < harmony.Length; bar++)
                foreach (var (chord, start, length) in Divide(harmony[bar], Beats + bar * beats, beats))
                    Chords.Add((start, length, Chord.Parse(chord, Chords.LastOrDefault().Chord)));
            foreach (var (part, bars) in section.Where(line => line.Key != "chords"))
            {
                var player = parts.FirstOrDefault(p => p.Name == part) ?? throw new FormatException($"Section {name} has a line for {part}, which no part is called.");
                _held.Clear();
                _octave = 4;
                for (var bar = 0; bar < harmony.Length; bar++)
                    foreach (var (token, start, length) in Divide(bars[bar % bars.Length], Beats + bar * beats, beats))
                        Write(player, token, start, length, (bar + .5) / harmony.Length);
            }
            Beats += harmony.Length * beats;
        }
    }

    public Pcm Play(double loudness)
    {
        var mix = new Mix(Seconds, _ring == 0);
        var strokes = new Dictionary<(Instrument, int, int, int), Stereo>();        // a note that comes again sounds again, it is not made again
        foreach (var note in Notes)
        {
            var instrument = note.Part.Instrument;
            double start = Swung(note.Start) * _secondsPerBeat, length = Swung(note.Start + note.Length) * _secondsPerBeat - start;
            var key = (instrument, note.Pitch, (int)Math.Round(length * 50), (int)Math.Round(note.Force * 4));
            if (!strokes.TryGetValue(key, out var sound))
                strokes[key] = sound = instrument.Play(new(440 * Math.Pow(2, (note.Pitch - 69) / 12.0), length, note.Force, new((uint)(note.Pitch * 131 + key.Item3))));
            mix.Add(sound, start + _dice.Between(0, .008), instrument.Evenness * Math.Pow(10, note.Part.Level / 20) * Math.Pow(note.Force, 1.4), note.Part.Pan, note.Part.Room);
        }
        return mix.Finish(loudness, _room);
    }

    private double Swung(double beat)
    {
        var part = beat - Math.Floor(beat);
        return beat + _swing * (part < .5 ? part * 2 : 2 - part * 2);
    }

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
            section[line[..end]] = line[end..].Split('|', StringSplitOptions.TrimEntries);
        }
        return sections;
    }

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
        {
            foreach (var (from, span, held) in Chords.Where(c => c.Start < start + length - .01 && c.Start + c.Length > start + .01))
                foreach (var tone in held.Tones)
                    Add(part, Math.Max(from, start), Math.Min(from + span, start + length) - Math.Max(from, start), tone + 12 * part.Octave, .8);
            return;
        }
        // The first beat leads, the others follow, what falls between them is lighter; a phrase swells to its middle.
        var force = (start % BeatsPerBar < .01 ? .86 : start % 1 < .01 ? .78 : .7) + .1 * Math.Sin(Math.PI * phrase) + _dice.Between(-.03, .03);
        var chord = Chords.Last(c => c.Start <= start + .01).Chord;
        if (token == "*")
            for (var i = 0; i < chord.Tones.Length; i++)
                Add(part, start + i * .014 / _secondsPerBeat, length, chord.Tones[i] + 12 * part.Octave, force * .9);
        else if (token is "R" or "V")
            Add(part, start, length, 40 + ((token == "R" ? chord.Bass : chord.Fifth) + 8) % 12 + 12 * part.Octave, force);       // from the E of a bass upwards
        else if (char.IsDigit(token[0]))
            Add(part, start, length, chord.Tones[(token[0] - '1') % chord.Tones.Length] + 12 * ((token[0] - '1') / chord.Tones.Length + part.Octave), force);
        else if (Strokes.TryGetValue(token[0], out var stroke) && token.Length == 1)
            Add(part, start, length, part.Instrument.Lowest, stroke);
        else
            foreach (var name in token.Split('+'))
            {
                _octave = char.IsDigit(name[^1]) ? name[^1] - '0' : _octave;
                Add(part, start, length, 12 + 12 * _octave + Chord.PitchClass(name.TrimEnd("0123456789".ToCharArray())), force);
            }
    }

    private void Add(Part part, double start, double length, int pitch, double force)
    {
        if (pitch < part.Instrument.Lowest || pitch > part.Instrument.Highest)
            throw new FormatException($"{part.Name} cannot play {pitch} at beat {start}: {part.Instrument.Name} reaches from {part.Instrument.Lowest} to {part.Instrument.Highest}.");
        _held.Add(new(part, start, length, pitch, Math.Clamp(force, 0, 1)));
        Notes.Add(_held[^1]);
    }
}
