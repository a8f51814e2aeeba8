using System.Collections.Concurrent;
using System.Reflection;
using Tavro.Engine;

namespace Tavro.Content;

/// <summary>
/// The texts of each language, as translators write them: a file for each, with sections and one term a line.
/// <code>
/// [Items]
/// log = Log
/// </code>
/// gives the term "Items/log", which stands only once. Lines that begin with # are notes; "\n" is a line break. What is said in the story has files of its own, in the folder Script.
/// </summary>
public static class TextFiles
{
    private const string Folder = "Tavro.Content.Text.", ScriptFolder = "Tavro.Content.Script.", Ending = ".txt";

    /// <summary>Read once a process: tests begin hundreds of games.</summary>
    private static readonly ConcurrentDictionary<string, Dictionary<string, string>> _read = [];

    /// <summary>The codes of the languages there are texts for.</summary>
    public static IEnumerable<string> Languages => Assembly.GetExecutingAssembly().GetManifestResourceNames()
        .Where(name => name.StartsWith(Folder, StringComparison.Ordinal) && name.EndsWith(Ending, StringComparison.Ordinal)).Select(name => name[Folder.Length..^Ending.Length]);

    public static void AddTo(Terms terms)
    {
        foreach (string language in Languages)
            terms.Add(language, Read(language));
    }

    public static IReadOnlyDictionary<string, string> Read(string language) =>
        _read.GetOrAdd(language, static language => Parse(Open(Folder, language) + "\n" + Open(ScriptFolder, language)));

    private static string Open(string folder, string language)
    {
        using var reader = new StreamReader(Assembly.GetExecutingAssembly().GetManifestResourceStream($"{folder}{language}{Ending}")!);
        return reader.ReadToEnd();
    }

    public static Dictionary<string, string> Parse(string text)
    {
        var terms = new Dictionary<string, string>();
        string section = "";
        foreach (string line in text.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            if (line[0] == '[' && line[^1] == ']')
                section = line[1..^1] + "/";
            else if (line[0] != '#' && line.IndexOf('=') is > 0 and var equals)
                terms.Add(section + line[..equals].TrimEnd(), line[(equals + 1)..].TrimStart().Replace("\\n", "\n", StringComparison.Ordinal));
        }
        return terms;
    }
}
