using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

namespace Tavro.Game.Tests;

/// <summary>
/// The interface knows the rules, and the rules do not know the interface: a game that nobody looks at plays the same. They know what there is and what was,
/// and that knows neither.
/// </summary>
public partial class LayerTests
{
    private const string Commands = "Stories/Commands/";

    /// <summary>The commands of stories say what the players are to see, and so may name these. Take off what you can; add nothing.</summary>
    private static readonly string[] _stage =
    [
        "MobileUIController", "TavroCinematicMgr", "TavroFlow_MenuOptionsDialog", "TavroGameCreditsMgr", "TavroMenuGameCore", "TavroQuestIndicator",
        "TavroUIChapterDisplay", "TavroUICutscene", "TavroUISayDialog",
    ];

    private static readonly ILookup<string, (string Name, string Text)> _files = Directory.EnumerateFiles(Folder(), "*.cs", SearchOption.AllDirectories)
        .Select(static file => (Name: Path.GetRelativePath(Folder(), file).Replace('\\', '/'), Text: Comment().Replace(File.ReadAllText(file), "")))
        .Where(static file => file.Name.Contains('/'))
        .ToLookup(static file => file.Name.StartsWith(Commands, StringComparison.Ordinal) ? Commands : file.Name.Split('/')[0]);

    [Fact]
    public void Rules_name_nothing_of_what_shows_them()
    {
        static bool IsRule(string folder) => folder is not ("Interface" or "Developer");
        var onStage = Names(IsRule, static folder => folder == "Interface")
            .ToLookup(static name => name.File.StartsWith(Commands, StringComparison.Ordinal) && _stage.Contains(name.Name));
        string[] faults =
        [
            .. onStage[false].Select(static name =>
                $"{name.File} names {name.Name}: raise TavroWorldNews and let the interface listen, or keep what it has to show where it can be read."),
            .. _stage.Except(onStage[true].Select(static name => name.Name)).Select(static name => $"No command names {name} any more: take it off the list."),
            .. PartsAbove(IsRule),
        ];
        Assert.True(faults.Length == 0, string.Join('\n', faults));
    }

    /// <summary>Each command knows the rules that it speaks to, and many know a screen: whoever named one would know them all.</summary>
    [Fact]
    public void Only_scenes_name_the_commands_of_stories()
    {
        var faults = Names(static folder => folder is not (Commands or "Interface" or "Developer"), static folder => folder == Commands)
            .Select(static name => $"{name.File} names {name.Name}: put what both need among the rules, and let the command call it.")
            .ToList();
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    [Fact]
    public void Definitions_and_saves_can_be_read_without_the_world()
    {
        static bool IsBelow(string folder) => folder is "Core" or "Data" or "Save" or "Platform";
        var faults = Names(IsBelow, static folder => !IsBelow(folder))
            .Select(static name => $"{name.File} names {name.Name}: let whoever uses it ask, or raise TavroSaveNews.")
            .Concat(Names(static folder => folder == "Data", static folder => folder == "Save")
                .Select(static name => $"{name.File} names {name.Name}: what there is does not depend on what was. See DefinitionsInPlay."))
            .ToList();
        faults.AddRange(PartsAbove(IsBelow));
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <summary>What the files of some folders name of others. A static class may have a part in both; then it is what the other part adds to it.</summary>
    private static IEnumerable<(string File, string Name)> Names(Func<string, bool> isBelow, Func<string, bool> isAbove)
    {
        var below = Files(isBelow).ToList();
        var types = below.SelectMany(static file => Declared(Type(), file.Text)).ToHashSet();
        var parts = Files(isAbove).ToLookup(file => Declared(Type(), file.Text).Any(types.Contains));
        var names = parts[false].SelectMany(static file => Declared(Type(), file.Text))
            .Concat(parts[true].SelectMany(static file => Declared(Member(), file.Text)).Except(below.SelectMany(static file => Declared(Member(), file.Text))))
            .Except(types)
            .ToHashSet();
        return below.SelectMany(file => Word()
            .Matches(file.Text)
            .Select(static word => word.Value)
            .Where(names.Contains)
            .Distinct()
            .Select(name => (file.Name, name)));
    }

    /// <summary>A class may stand in several files, but not in two layers. What a higher one adds is an extension.</summary>
    private static IEnumerable<string> PartsAbove(Func<string, bool> isBelow)
    {
        var made = Files(isBelow).SelectMany(static file => Declared(Made(), file.Text)).ToHashSet();
        return from file in Files(folder => !isBelow(folder))
               from name in Declared(Made(), file.Text)
               where made.Contains(name)
               select $"{file.Name} has a part of {name}: make it an extension, or each of them holds what it should not know.";
    }

    private static IEnumerable<(string Name, string Text)> Files(Func<string, bool> isIn) =>
        _files.Where(folder => isIn(folder.Key)).SelectMany(static folder => folder);

    private static IEnumerable<string> Declared(Regex kind, string text) => kind.Matches(text).Select(match => match.Groups[1].Value);

    private static string Folder([CallerFilePath] string here = "") => Path.GetFullPath("../Tavro.Game", Path.GetDirectoryName(here)!);

    [GeneratedRegex(@"//.*")]
    private static partial Regex Comment();

    /// <summary>Names of one word are left out: members have them too.</summary>
    [GeneratedRegex(@"^(?:\w+ )+(?:class|struct|interface|enum|record) ([A-Z]\w+[A-Z]\w*)", RegexOptions.Multiline)]
    private static partial Regex Type();

    /// <summary>Of what is not static, each one holds the fields of all its parts.</summary>
    [GeneratedRegex(@"^(?!.*\bstatic\b)(?:\w+ )+(?:class|struct|record) ([A-Z]\w+[A-Z]\w*)", RegexOptions.Multiline)]
    private static partial Regex Made();

    [GeneratedRegex(@"^    (?:public|internal) [^=(;]*?(\w+[A-Z]\w*)(?:<\w+>)?(?: =>| \{|\()", RegexOptions.Multiline)]
    private static partial Regex Member();

    [GeneratedRegex(@"\w+[A-Z]\w*")]
    private static partial Regex Word();
}
