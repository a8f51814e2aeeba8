using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

namespace Tavro.Game.Tests;

/// <summary>The interface knows the rules, and the rules do not know the interface: a game that nobody looks at plays the same.</summary>
public partial class InterfaceTests
{
    /// <summary>
    /// What the rules of a folder name of the interface all the same: they ask players, wait while something lies over the game, and stories have a stage.
    /// Take off what you can; add nothing.
    /// </summary>
    private static readonly Dictionary<string, string> _allowed = new()
    {
        ["Stories"] = "TavroUINameInput TavroFlow_MenuOptionsDialog TavroUISayDialog TavroUICutscene TavroCinematicMgr TavroUIChapterDisplay TavroUIScreenOverlay "
            + "TavroUIInstructionDisplay TavroRootTutorialUI TavroQuestIndicator TavroMenuGameCore MobileUIController TavroGameCreditsMgr",
        ["Travel"] = "TavroUIScreenOverlay TavroLoadingDisplay TavroSPTransition",
        ["Units"] = "TavroBubbleDialog TavroEmoticon",
        ["World"] = "TavroUIInstructionDisplay",
    };

    [Fact]
    public void Rules_name_nothing_of_what_shows_them()
    {
        var files = Directory.EnumerateFiles(Folder(), "*.cs", SearchOption.AllDirectories)
            .Select(file => (Name: Path.GetRelativePath(Folder(), file).Replace('\\', '/'), Text: Comment().Replace(File.ReadAllText(file), "")))
            .ToLookup(file => file.Name.Split('/')[0]);
        var rules = files.Where(folder => folder.Key is not ("Interface" or "Developer") && !folder.Key.EndsWith(".cs", StringComparison.Ordinal)).ToList();
        // A class may have a part in both.
        var shown = files["Interface"].SelectMany(file => Types(file.Text))
            .Except(rules.SelectMany(folder => folder).SelectMany(file => Types(file.Text)))
            .ToHashSet();
        List<string> faults = [];
        foreach (var folder in rules)
        {
            var allowed = _allowed.GetValueOrDefault(folder.Key, "").Split(' ', StringSplitOptions.RemoveEmptyEntries);
            var named = folder.SelectMany(file => Word()
                .Matches(file.Text)
                .Select(word => word.Value)
                .Where(shown.Contains)
                .Distinct()
                .Select(type => (File: file.Name, Type: type))).ToList();
            faults.AddRange(named.Where(name => !allowed.Contains(name.Type)).Select(name =>
                $"{name.File} names {name.Type}: raise TavroWorldNews and let the interface listen, or keep what it has to show where the interface can read it."));
            faults.AddRange(allowed.Except(named.Select(name => name.Type)).Select(type => $"Nothing in {folder.Key} names {type} any more: take it off the list."));
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    private static IEnumerable<string> Types(string text) => Declaration().Matches(text).Select(match => match.Groups[1].Value);

    private static string Folder([CallerFilePath] string here = "") => Path.GetFullPath("../Tavro.Game", Path.GetDirectoryName(here)!);

    [GeneratedRegex(@"//.*")]
    private static partial Regex Comment();

    /// <summary>Names of one word are left out: members have them too.</summary>
    [GeneratedRegex(@"^(?:\w+ )+(?:class|struct|interface|enum|record) ([A-Z]\w+[A-Z]\w*)", RegexOptions.Multiline)]
    private static partial Regex Declaration();

    [GeneratedRegex(@"(?<![\w.])[A-Z]\w+")]
    private static partial Regex Word();
}
