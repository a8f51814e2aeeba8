namespace Tavro.Content;

/// <summary>
/// Writes what is new into the files of all languages. A sentence of a scene gets a number, and whatever English has and a translation lacks is put at the same
/// place there, in English, with "?=" for "=".
/// </summary>
public static class NewTexts
{
    private const string English = "en.txt", Script = "Script";

    /// <param name="folder">That of the text files, in the sources.</param>
    /// <param name="said">What scenes say and no file has, with its place.</param>
    public static void Write(string folder, IEnumerable<(string Place, string Text)> said)
    {
        string script = Path.Combine(folder, Script);
        Number(script, said);
        foreach (string part in (string[])[folder, script])
        {
            var english = ReadAll(Path.Combine(part, English));
            foreach (string file in Directory.GetFiles(part, "*.txt").Where(static file => Path.GetFileName(file) != English))
                Save(file, Complete(ReadAll(file), english));
        }
    }

    /// <summary>What still waits for its translators, as file, line and text.</summary>
    public static IEnumerable<string> FindOpen(string folder) =>
        from file in Directory.GetFiles(folder, "*.txt", SearchOption.AllDirectories).Order(StringComparer.Ordinal)
        from line in TextLine.ReadAll(ReadAll(file))
        where !line.IsTranslated
        select $"{Path.GetRelativePath(folder, file)}, line {line.Number}: {line.Text}";

    /// <summary>New sentences stand at the end, below the scene that says them. A number that was ever given, in any language, is not given again.</summary>
    private static void Number(string folder, IEnumerable<(string Place, string Text)> said)
    {
        int number = Directory.GetFiles(folder, "*.txt")
            .SelectMany(static file => TextLine.ReadAll(ReadAll(file)))
            .Max(static line => int.TryParse(line.Key, out int known) ? known : 0);
        var lines = ReadAll(Path.Combine(folder, English));
        var known = TextLine.ReadAll(lines).Select(static line => line.Text).ToHashSet();      // also what a program that was built earlier has written there
        foreach (var scene in said.Select(static line => (line.Place, Text: line.Text.Replace("\n", "\\n", StringComparison.Ordinal)))
            .Where(line => known.Add(line.Text))
            .GroupBy(static line => line.Place, static line => line.Text))
            lines.AddRange([$"# {scene.Key}", .. scene.Select(text => $"{++number} = {text}")]);
        Save(Path.Combine(folder, English), lines);
    }

    private static IEnumerable<string> Complete(List<string> lines, List<string> english)
    {
        var known = TextLine.ReadAll(lines).ToDictionary(static line => line.Term, static line => line.Number);
        // By the number of the line after which they come; 0 are sections that the file does not have yet.
        var missing = new SortedDictionary<int, List<string>>();
        string section = "";
        int after = 0;
        foreach (var line in TextLine.ReadAll(english))
        {
            if (line.Section != section)
            {
                section = line.Section;
                after = lines.IndexOf($"[{section}]") + 1;
                if (after == 0 && !known.ContainsKey(line.Term))
                    Add(0, "", $"[{section}]");
            }
            if (known.TryGetValue(line.Term, out int there))
                after = there;
            else
                Add(after, $"{line.Key} ?= {line.Text}");
        }
        for (int i = 0; i < lines.Count; i++)
        {
            yield return lines[i];
            foreach (string line in missing.GetValueOrDefault(i + 1) ?? [])
                yield return line;
        }
        foreach (string line in missing.GetValueOrDefault(0) ?? [])
            yield return line;

        void Add(int place, params ReadOnlySpan<string> texts)
        {
            if (!missing.TryGetValue(place, out var list))
                missing[place] = list = [];
            list.AddRange(texts);
        }
    }

    private static List<string> ReadAll(string file) => [.. File.ReadAllText(file).TrimEnd().Split('\n')];

    private static void Save(string file, IEnumerable<string> lines) => File.WriteAllText(file, string.Join('\n', lines) + "\n");
}
