/*
 * Checks the markdown pages of the repository against its files and code, and fails with one list
 * of all that is gone. It first gathers the paths and, from the C# files without their comments,
 * the names; then it walks each page line by line. Text in backticks is tried as a path if Place
 * matches, and otherwise searched for names, while links are looked up on disk.
 */
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

namespace Tavro.Game.Tests;

/// <summary>Whoever moves or renames something hears here which page still tells people of the old place or name.</summary>
public partial class PageTests
{
    [Fact]
    public void Pages_name_what_there_is()
    {
        string root = Path.GetFullPath("../..", Path.GetDirectoryName(Here())!);
        // The root is read without its subfolders, so a path outside these four folders counts as
        // gone.
        string[] files = [.. Directory.GetFiles(root), .. ((string[])["src", "docs", "bench", "build"]).SelectMany(folder => All(Path.Combine(root, folder)))];
        // One path a line, with a slash in front, so that the search below finds a slash before
        // names at the root too.
        string places = string.Join('\n', files.Select(file => "/" + Path.GetRelativePath(root, file).Replace('\\', '/')));
        var words = files.Where(static file => Path.GetExtension(file) == ".cs")
            .SelectMany(static file => Word().Matches(Comment().Replace(File.ReadAllText(file), "")))
            .Select(static word => word.Value).ToHashSet();

        List<string> faults = [];
        // The page about commands is written by a test.
        foreach (string page in files.Where(static file => Path.GetExtension(file) == ".md" && Path.GetFileName(file) != "commands.md"))
        {
            bool isExample = false, isIndex = false;
            foreach (var (number, line) in File.ReadLines(page).Index())
            {
                isExample ^= line.StartsWith("```", StringComparison.Ordinal);
                // The first column of such a table has names that are gone.
                isIndex = line.StartsWith("| name |", StringComparison.Ordinal) || isIndex && line.StartsWith('|');
                if (isExample)
                    continue;
                if (isIndex)
                    faults.AddRange(Word().Matches(line[..line.IndexOf('|', 1)]).Select(static word => word.Value).Where(words.Contains)
                        .Select(name => $"{Path.GetRelativePath(root, page)}:{number + 1}: '{name}' is in the code, and needs no row."));
                foreach (string code in Code().Matches(isIndex ? line[line.IndexOf('|', 1)..] : line).Select(static match => match.Groups[1].Value))
                    if (Place().IsMatch(code))
                    {
                        // Escaping comes first: it leaves angle brackets alone, but would spoil
                        // the pattern put in for a hole.
                        string place = Hole().Replace(Regex.Escape(code.TrimStart('.').Trim('/')), "[^/\n]+");
                        // Shots.cs is found in TavroCharacter.Shots.cs by the dot,
                        // Projectiles/TavroFiring by the optional ending, and a folder by the
                        // slash after it.
                        if (!Regex.IsMatch(places, $@"[/.]{place}(\.cs)?(/|$)", RegexOptions.Multiline))
                            Tell(code, "no file or folder");
                    }
                    else
                        foreach (string name in Word().Matches(code).Select(static word => word.Value).Where(name => !words.Contains(name)))
                            Tell(name, "nothing in the code");
                foreach (string link in Link().Matches(line).Select(static match => match.Groups[1].Value))
                    if (!File.Exists(Path.Combine(Path.GetDirectoryName(page)!, link)))
                        Tell(link, "no page");

                void Tell(string name, string what) => faults.Add($"{Path.GetRelativePath(root, page)}:{number + 1}: {what} is called '{name}' any more.");
            }
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    private static string[] All(string folder) => Directory.GetFiles(folder, "*", SearchOption.AllDirectories);

    /// <summary>
    /// The compiler fills in the path of the calling source file, so call it without an argument.
    /// </summary>
    private static string Here([CallerFilePath] string here = "") => here;

    [GeneratedRegex("//.*")]
    private static partial Regex Comment();

    /// <summary>Names of two words and more, as types and most members have them. What ends in dots stands for many.</summary>
    [GeneratedRegex(@"(?<![\w…-])[A-Z]\w*[a-z]\w*[A-Z_]\w*(?![\w…])")]
    private static partial Regex Word();

    [GeneratedRegex("`([^`]+)`")]
    private static partial Regex Code();

    /// <summary>
    /// It takes a slash or one of these endings: TavroFiring.Aim has neither, and is looked up as a
    /// name.
    /// </summary>
    [GeneratedRegex(@"^[\w.<>/-]*(/[\w.<>/-]*|\.(cs|txt|md|sh))$")]
    private static partial Regex Place();

    /// <summary>What a reader puts in: an id, a name.</summary>
    [GeneratedRegex(@"<\w+>")]
    private static partial Regex Hole();

    /// <summary>
    /// Web links are passed over and anchors cut off: guide.md#start gives guide.md, and #start
    /// alone gives nothing.
    /// </summary>
    [GeneratedRegex(@"\]\((?!http)([^)#]+)")]
    private static partial Regex Link();
}
