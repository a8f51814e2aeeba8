using System.Reflection;
using Tavro.Engine;

namespace Tavro.Content;

/// <summary>
/// The texts of each language, as translators write them: a file for each, with sections and one term a line.
/// <code>
/// [Items]
/// log = Log
/// </code>
/// gives the term "Items/log". Lines that begin with # are notes; "\n" is a line break.
/// </summary>
public static class TextFiles
{
    private const string Folder = "Tavro.Content.Text.", Ending = ".txt";

    /// <summary>The codes of the languages there are texts for.</summary>
    public static IEnumerable<string> Languages => Assembly.GetExecutingAssembly().GetManifestResourceNames()
        .Where(name => name.StartsWith(Folder, StringComparison.Ordinal) && name.EndsWith(Ending, StringComparison.Ordinal)).Select(name => name[Folder.Length..^Ending.Length]);

    public static void AddTo(Terms terms)
    {
        foreach (string language in Languages)
            terms.Add(language, Read(language));
    }

    public static Dictionary<string, string> Read(string language)
    {
        using var reader = new StreamReader(Assembly.GetExecutingAssembly().GetManifestResourceStream($"{Folder}{language}{Ending}")!);
        return Parse(reader.ReadToEnd());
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
                terms[section + line[..equals].TrimEnd()] = line[(equals + 1)..].TrimStart().Replace("\\n", "\n", StringComparison.Ordinal);
        }
        return terms;
    }
}
