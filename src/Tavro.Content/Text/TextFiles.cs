using System.Collections.Concurrent;
using System.Reflection;
using Tavro.Engine;

namespace Tavro.Content;

/// <summary>
/// The texts of each language, as translators write them: a file for each, with sections and one term a line.
/// <code>
/// [Items]
/// log = Log
/// axe ?= Axe
/// </code>
/// gives the term "Items/log", which stands only once. Lines that begin with # are notes; "\n" is a line break. "?=" says that it is not translated yet: what
/// stands there is English. Where a language speaks otherwise to two players, "log+ = …" after the line says how. What is said in the story has files of its
/// own, in the folder Script.
/// </summary>
public static class TextFiles
{
    private const string Folder = "Tavro.Content.Text.", ScriptFolder = "Tavro.Content.Script.", Ending = ".txt";

    /// <summary>Read once a process: tests begin hundreds of games.</summary>
    private static readonly ConcurrentDictionary<string, TextTable> _read = [];

    /// <summary>The codes of the languages there are texts for.</summary>
    public static IEnumerable<string> Languages => Assembly.GetExecutingAssembly().GetManifestResourceNames()
        .Where(name => name.StartsWith(Folder, StringComparison.Ordinal) && name.EndsWith(Ending, StringComparison.Ordinal))
        .Select(name => name[Folder.Length..^Ending.Length]);

    /// <summary>Lines that say nothing, and terms that stand twice.</summary>
    internal static IEnumerable<string> Mistakes => Languages.SelectMany(static language => Read(language).Mistakes);

    public static void AddTo(Terms terms)
    {
        foreach (string language in Languages)
            terms.Add(language, Read(language).Terms, Read(language).ForTwo);
    }

    private static TextTable Read(string language) => _read.GetOrAdd(language, static language =>
    {
        var table = new TextTable();
        table.Read($"Text/{language}{Ending}", Open(Folder, language));
        table.Read($"Text/Script/{language}{Ending}", Open(ScriptFolder, language));
        return table;
    });

    private static string Open(string folder, string language)
    {
        using var reader = new StreamReader(Assembly.GetExecutingAssembly().GetManifestResourceStream($"{folder}{language}{Ending}")!);
        return reader.ReadToEnd();
    }
}
