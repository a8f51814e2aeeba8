namespace Tavro.Content;

/// <summary>What the files of one language say.</summary>
internal sealed class TextTable
{
    /// <summary>Behind the key of a line that two players read in place of the one without it.</summary>
    private const char ForBoth = '+';

    private readonly Dictionary<string, string> _places = [];

    public Dictionary<string, string> Terms { get; } = [];
    public Dictionary<string, string> ForTwo { get; } = [];
    public List<string> Mistakes { get; } = [];

    public void Read(string file, string text)
    {
        foreach (var line in TextLine.ReadAll(text.Split('\n')))
        {
            string place = $"{file}, line {line.Number}";
            if (line.Key.Length == 0)
                Mistakes.Add($"{place}: it has no '=', so nobody ever reads it.");
            else if (!_places.TryAdd(line.Term, place))
                Mistakes.Add($"{place}: '{line.Term}' stands already in {_places[line.Term]}.");
            else if (line.Term[^1] == ForBoth && !_places.ContainsKey(line.Term.TrimEnd(ForBoth)))
                Mistakes.Add($"{place}: '{line.Term}' is for two, and there is none for one before it.");
            else if (line.IsTranslated)
                (line.Term[^1] == ForBoth ? ForTwo : Terms).Add(line.Term.TrimEnd(ForBoth), line.Text.Replace("\\n", "\n", StringComparison.Ordinal));
        }
    }
}

/// <summary>A line of such a file that is neither a note nor the name of a section. Without a key it is a mistake.</summary>
internal readonly record struct TextLine(int Number, string Section, string Key, string Text, bool IsTranslated)
{
    public string Term => $"{Section}/{Key}";

    public static IEnumerable<TextLine> ReadAll(IEnumerable<string> lines)
    {
        string section = "";
        foreach (var (index, row) in lines.Index())
        {
            string line = row.Trim();
            int equals = line.IndexOf('=', StringComparison.Ordinal);
            if (line is ['[', .. var name, ']'])
                section = name;
            else if (line is not ("" or ['#', ..]))
                yield return equals > 0
                    ? new(index + 1, section, line[..equals].TrimEnd(' ', '?'), line[(equals + 1)..].TrimStart(), line[equals - 1] != '?')
                    : new(index + 1, section, "", line, true);
        }
    }
}
