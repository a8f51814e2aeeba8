namespace Tavro.Engine.Audio;

/// <summary>A chord such as Dmaj7 or G/B, laid out in four tones or fewer near the chord before it, with a bass note of its own.</summary>
public sealed record Chord(string Name, int Root, int Bass, int[] Intervals, int[] Tones)
{
    private static readonly Dictionary<string, int[]> Kinds = new()
    {
        [""] = [0, 4, 7], ["m"] = [0, 3, 7], ["5"] = [0, 7], ["6"] = [0, 4, 7, 9], ["m6"] = [0, 3, 7, 9],
        ["7"] = [0, 4, 7, 10], ["maj7"] = [0, 4, 7, 11], ["m7"] = [0, 3, 7, 10],
        ["sus2"] = [0, 2, 7], ["sus4"] = [0, 5, 7], ["7sus4"] = [0, 5, 7, 10], ["add9"] = [0, 2, 4, 7],
        ["madd9"] = [0, 2, 3, 7], ["9"] = [2, 4, 7, 10], ["m9"] = [2, 3, 7, 10],
        ["maj9"] = [2, 4, 7, 11], ["7b9"] = [1, 4, 7, 10], ["dim"] = [0, 3, 6], ["dim7"] = [0, 3, 6, 9], ["m7b5"] = [0, 3, 6, 10], ["aug"] = [0, 4, 8],
    };

    /// <summary>Lays the chord out so that the voices move least from the one before; without one, around middle C.</summary>
    public static Chord Parse(string name, Chord? before)
    {
        var (head, bass) = name.Split('/') is [var a, var b] ? (a, PitchClass(b)) : (name, -1);
        var letters = head.Length > 1 && head[1] is '#' or 'b' ? 2 : 1;
        var root = PitchClass(head[..letters]);
        if (!Kinds.TryGetValue(head[letters..], out var intervals))
            throw new FormatException($"No chord is called {name}. Known endings: {string.Join(" ", Kinds.Keys)}");
        var from = before?.Tones ?? [55, 60, 64, 67];
        var tones = Layouts(root, intervals).MinBy(tones => Movement(from, tones))!;
        return new(name, root, bass < 0 ? root : bass, intervals, tones);
    }

    public static int PitchClass(string name) =>
        ("c d ef g a b".IndexOf(char.ToLowerInvariant(name[0])) + (name.Length == 1 ? 0 : name[1] == '#' ? 1 : -1) + 12) % 12;

    public int Fifth => Root + (Intervals.Contains(7) ? 7 : Intervals.Contains(6) ? 6 : 8);

    /// <summary>The frequency of a note such as f#5.</summary>
    public static double Hz(string note) => 440 * Math.Pow(2, (12 + 12 * (note[^1] - '0') + PitchClass(note[..^1]) - 69) / 12.0);

    public bool Holds(int pitch) => Intervals.Contains(((pitch - Root) % 12 + 12) % 12) || pitch % 12 == Root || pitch % 12 == Bass;

    private static IEnumerable<int[]> Layouts(int root, int[] intervals)
    {
        for (var lowest = 50; lowest <= 64; lowest++)
        {
            if (!intervals.Contains(((lowest - root) % 12 + 12) % 12))
                continue;
            var close = Enumerable.Range(lowest, 13).Where(pitch => intervals.Contains(((pitch - root) % 12 + 12) % 12)).Take(4).ToArray();
            yield return close;
            if (close.Length == 4)
                yield return [close[2] - 12, close[0], close[1], close[3]];         // opened up: the third voice goes below
        }
    }

    private static double Movement(int[] from, int[] to)
    {
        double moved = 0;
        for (var i = 0; i < to.Length; i++)
            moved += Math.Abs(to[i] - from[Math.Min(i, from.Length - 1)]);
        for (var i = 1; i < to.Length; i++)
            moved += to[i] - to[i - 1] == 1 ? 14 : 0;                                    // no semitone between neighbours
        var middle = to.Average();
        return moved + Math.Max(0, 57 - middle) + Math.Max(0, middle - 64) * 1.5 + Math.Max(0, 50 - to[0]) * 2;       // stay under the melody and above the mud
    }
}
