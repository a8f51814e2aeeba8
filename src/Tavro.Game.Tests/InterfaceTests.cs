using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

namespace Tavro.Game.Tests;

/// <summary>The interface knows the rules, and the rules do not know the interface: a game that nobody looks at plays the same.</summary>
public partial class InterfaceTests
{
    /// <summary>The commands of stories say what the players are to see, and so may name these. Take off what you can; add nothing.</summary>
    private static readonly string[] _stage =
    [
        "MobileUIController", "TavroCinematicMgr", "TavroFlow_MenuOptionsDialog", "TavroGameCreditsMgr", "TavroMenuGameCore", "TavroQuestIndicator",
        "TavroUIChapterDisplay", "TavroUICutscene", "TavroUISayDialog",
    ];

    [Fact]
    public void Rules_name_nothing_of_what_shows_them()
    {
        var files = Directory.EnumerateFiles(Folder(), "*.cs", SearchOption.AllDirectories)
            .Select(file => (Name: Path.GetRelativePath(Folder(), file).Replace('\\', '/'), Text: Comment().Replace(File.ReadAllText(file), "")))
            .ToLookup(file => file.Name.Split('/')[0]);
        var rules = files.Where(folder => folder.Key is not ("Interface" or "Developer") && !folder.Key.EndsWith(".cs", StringComparison.Ordinal))
            .SelectMany(folder => folder)
            .ToList();
        // A class may have a part in both. What the part in the interface adds to it is of the interface too.
        var ruled = rules.SelectMany(file => Declared(Type(), file.Text)).ToHashSet();
        var parts = files["Interface"].ToLookup(file => Declared(Type(), file.Text).Any(ruled.Contains));
        var shown = parts[false].SelectMany(file => Declared(Type(), file.Text))
            .Concat(parts[true].SelectMany(file => Declared(Member(), file.Text)).Except(rules.SelectMany(file => Declared(Member(), file.Text))))
            .Except(ruled)
            .ToHashSet();
        var named = rules.SelectMany(file => Word()
            .Matches(file.Text)
            .Select(word => word.Value)
            .Where(shown.Contains)
            .Distinct()
            .Select(name => (File: file.Name, Name: name))).ToList();
        var onStage = named.ToLookup(static name => name.File.StartsWith("Stories/Commands/", StringComparison.Ordinal) && _stage.Contains(name.Name));
        string[] faults =
        [
            .. onStage[false].Select(static name =>
                $"{name.File} names {name.Name}: raise TavroWorldNews and let the interface listen, or keep what it has to show where the interface can read it."),
            .. _stage.Except(onStage[true].Select(static name => name.Name)).Select(static name => $"No command names {name} any more: take it off the list."),
        ];
        Assert.True(faults.Length == 0, string.Join('\n', faults));
    }

    private static IEnumerable<string> Declared(Regex kind, string text) => kind.Matches(text).Select(match => match.Groups[1].Value);

    private static string Folder([CallerFilePath] string here = "") => Path.GetFullPath("../Tavro.Game", Path.GetDirectoryName(here)!);

    [GeneratedRegex(@"//.*")]
    private static partial Regex Comment();

    /// <summary>Names of one word are left out: members have them too.</summary>
    [GeneratedRegex(@"^(?:\w+ )+(?:class|struct|interface|enum|record) ([A-Z]\w+[A-Z]\w*)", RegexOptions.Multiline)]
    private static partial Regex Type();

    [GeneratedRegex(@"^    (?:public|internal) [^=(;]*?(\w+[A-Z]\w*)(?:<\w+>)?(?: =>| \{|\()", RegexOptions.Multiline)]
    private static partial Regex Member();

    [GeneratedRegex(@"\w+[A-Z]\w*")]
    private static partial Regex Word();
}
