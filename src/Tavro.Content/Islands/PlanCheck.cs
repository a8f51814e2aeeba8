/*
 * Checks the plans of the islands against the game's data and returns every mistake as a sentence
 * instead of stopping at the first. FindAll runs Find over each plan and then asks whether each
 * island is known and can be reached. Find goes through the legend line by line, testing the
 * values of options with the table of checks, and finally looks for letters in the drawing that no
 * line explains. The database has to be loaded before, and a check of a title also needs the
 * running game loop. WayBack uses the same search for a return portal that Find uses for its
 * complaint.
 */
using System.Globalization;
using Tavro.Engine;
using Tavro.Game;
using static Tavro.Game.TavroTeleportPositions;

namespace Tavro.Content.Islands;

/// <summary>Finds what is wrong in the drawing of an island and in its legend, all of it at once.</summary>
public static class PlanCheck
{
    /// <summary>What the options of legends say, whatever stands there.</summary>
    private static readonly Dictionary<string, Func<LegendLine, string, bool>> _options = new()
    {
        ["to"] = static (_, id) => SOGameDatabase.core.GetIslandData(id) != null,
        ["names"] = static (line, _) => line.List("names").All(static id => SOGameDatabase.core.GetIslandData(id) != null),
        ["side"] = static (_, side) => Enum.TryParse<TeleportDirection>(side, out var known) && Enum.IsDefined(known),
        ["key"] = static (_, id) => SOGameDatabase.core.GetItemData(id) != null,
        ["needs"] = static (_, id) => SOGameDatabase.core.GetItemData(id) != null,
        ["gives"] = static (_, id) => SOGameDatabase.core.GetItemData(id) != null,
        ["knows"] = static (_, id) => SOGameDatabase.core.GetSkillData(id) != null,
        ["after"] = IsChapter, ["until"] = IsChapter,
        ["opens"] = static (line, _) => line.List("opens").All(line.HasNeighbour),
        ["holdsDown"] = static (line, _) => line.List("holdsDown").All(line.HasNeighbour), ["onto"] = static (line, id) => line.HasNeighbour(id),
        ["loot"] = AreItems, ["holds"] = AreItems, ["costs"] = AreItems,
        ["shop"] = static (_, id) => SOGameDatabase.core.GetShopData(id) != null,
        ["of"] = static (_, id) => SOGameDatabase.core.GetItemData(id) != null || SOGameDatabase.core.GetUnitData(id) != null,
        ["sound"] = static (_, cue) => Sounds.CueList.All.Any(known => known.Name == cue),
        ["like"] = static (_, look) => RegionLook.Find(look) != null, ["title"] = static (_, term) => GameLoop.Current.Terms.Find(term) != null,
        ["building"] = static (line, id) => line.HasNeighbour(id),
        ["room"] = IsVector, ["offset"] = IsVector,
        ["size"] = IsNumber, ["lift"] = IsNumber, ["long"] = IsNumber, ["look"] = IsNumber, ["planks"] = IsNumber,
        ["speed"] = IsNumber, ["count"] = IsNumber, ["days"] = IsNumber, ["seconds"] = IsNumber,
        ["posts"] = IsNumber, ["distance"] = IsNumber, ["pitch"] = IsNumber,
    };

    /// <summary>Of all islands that have a plan.</summary>
    public static List<string> FindAll(Terms terms)
    {
        var mistakes = PlanFile.Islands.SelectMany(island => Find(PlanFile.Of(island), terms)).ToList();
        // A line of any kind counts as a way here, as long as its to= names the island.
        var reached = PlanFile.Islands.SelectMany(static island => PlanFile.Of(island).Legend).Select(static line => line["to"]).ToHashSet();
        // An island without a row gets only that complaint; whether a way leads there is asked
        // once the row exists.
        foreach (string island in PlanFile.Islands)
            if (SOGameDatabase.core.GetIslandData(island) == null)
                mistakes.Add($"The plan '{island}.txt' belongs to no island: it needs a row in WorldTable.");
            else if (!reached.Contains(island))
                mistakes.Add($"No way leads to '{island}': the legend of a neighbour needs a portal with to={island}.");
        return mistakes;
    }

    /// <summary>
    /// An empty list means that nothing was found. The order of the lines matters, for ids, letters
    /// and sides are compared with those of the lines above.
    /// </summary>
    public static List<string> Find(PlanFile file, Terms terms)
    {
        List<string> mistakes = [];
        HashSet<string> letters = [], ids = [], sides = [];
        foreach (var line in file.Legend)
        {
            void Complain(string what) => mistakes.Add($"{line}: {what}");
            // Without a kind there is nothing more to test. The letter of such a line is not noted
            // either, so if it is drawn, the last loop names it too.
            if (line.Kind.Length == 0)
            {
                Complain("it needs a letter (or -), an id and a kind.");
                continue;
            }
            if (!ids.Add(line.Id))
                Complain("another line has this id.");
            // Only the first of these complaints is made for a line. Add notes the letter while it
            // tests it, so a letter that cannot stand for a thing never gets into the set, and one
            // that was noted before fails here.
            if (line.IsDrawn && (line.Letter.Length > 1 || !PlanFile.IsThing(line.Letter[0])))
                Complain("only one letter or digit can stand for a thing, and o is a boulder.");
            else if (line.IsDrawn && !letters.Add(line.Letter))
                Complain("another line has this letter.");
            else if (line.IsDrawn && line.Places.Count == 0)
                Complain("its letter is not in the drawing.");
            else if (!line.HasRightPlaces)
                Complain(line.IsDrawn ? "it is drawn: its places are counted from the letter, as in +0.5,-1." : "it is not drawn: it needs places, as in 40.5,32.");
            // What is required and what is allowed both come from the kind, so an unknown one ends
            // the checks of this line. Its id and letter are already noted by then.
            if (Furniture.Find(line.Kind) is not { } kind)
            {
                Complain($"there is no kind '{line.Kind}'{Nearest(line.Kind, Furniture.Names)}");
                continue;
            }
            if (line.Places.Count > 1 && kind.IsUnique(line))
                Complain("the save knows it by its name: each needs a line of its own.");
            if (kind.Name == "person" && SOGameDatabase.core.GetUnitData(line.Id) == null)
                Complain("nobody has this id.");
            foreach (string option in kind.Required.Where(option => !line.Has(option)))
                Complain($"a {kind.Name} needs {option}=.");
            // An option has to belong to the kind first, and only then is its value tested. One
            // that has no entry in the table passes with any value; count=abc fails, because
            // IsNumber cannot read it.
            foreach (string option in line.Options)
                if (!kind.Options.Contains(option))
                    Complain($"a {kind.Name} has no '{option}'{Nearest(option, kind.Options)}");
                else if (_options.TryGetValue(option, out var isRight) && !isRight(line, line[option]))
                    Complain($"{option}={line[option]} means nothing.");
            if (line.Has("reads") && terms.Find(line.Text) == null)
                Complain($"the text '{line.Text}' is missing.");
            // A doorway has an arrival of its own.
            if (line.Has("side") && kind.Name != "doorway" && !sides.Add(line["side"]))
                Complain($"people already come out at another place when they come from the side {line["side"]}.");
            // The side is tested before ArrivalAt is asked, so the arrival is worked out only for
            // a side that exists. Outside the drawing At gives Beyond as well, so an arrival past
            // the edge is found too.
            if (kind.Name == "portal" && line.Places.Count > 0 && _options["side"](line, line["side"])
                && file.At(FurnishedPlace.ArrivalAt(line)) == file.Beyond)
                Complain($"people would come out in the sea; does it stand at the side {line["side"]} of the island?");
            // The ids hold only what has been read so far, so the line of a house must stand
            // before those that name it.
            if (line.Has("house") && !ids.Contains(line["house"]))
                Complain($"no line above puts up the house '{line["house"]}'.");
            // A target without a plan is passed over, since it has no legend to search. WayBack
            // depends on this rule: for an island with a plan it uses the line it finds without
            // asking for null.
            if (line.Has("to") && PlanFile.Islands.Contains(line["to"]) && FindWayBack(line["to"], file.Island) == null)
                Complain($"'{line["to"]}' has no way back: its legend needs a portal with to={file.Island}.");
        }
        // Each letter is named once, however often it is drawn.
        foreach (char letter in file.Drawing.SelectMany(static row => row).Where(PlanFile.IsThing).Distinct().Where(letter => !letters.Contains($"{letter}")))
            mistakes.Add($"{file.Island}.txt: the legend does not say what {letter} is.");
        return mistakes;
    }

    /// <summary>On which side one comes out who goes from one island to another: where the way back is. A place without a plan has only one.</summary>
    internal static TeleportDirection WayBack(string from, string to) =>
        PlanFile.Islands.Contains(from) ? FindWayBack(from, to)!.Side("side") : TeleportDirection.None;

    /// <summary>
    /// Find takes the first match, so where several lines lead to the same island the upper one
    /// decides the side. Null means there is none.
    /// </summary>
    private static LegendLine? FindWayBack(string from, string to) => PlanFile.Of(from).Legend.Find(line => line["to"] == to);

    /// <summary>
    /// Items are parted by commas, each an id alone or an id with a count, as in id:3. The count
    /// may have digits only: id:-3, id: and id:1:2 are all refused.
    /// </summary>
    private static bool AreItems(LegendLine line, string items) =>
        items.Split(',').All(static item => item.Split(':') is var parts && SOGameDatabase.core.GetItemData(parts[0]) != null
            && (parts.Length == 1 || parts.Length == 2 && int.TryParse(parts[1], NumberStyles.None, CultureInfo.InvariantCulture, out _)));

    /// <summary>
    /// The letter is compared with the names of the enum, capitals included: after=A needs a member
    /// Switch_A.
    /// </summary>
    private static bool IsChapter(LegendLine line, string letter) => Enum.GetNames<TGC.EventSelfSwitch>().Contains("Switch_" + letter);
    /// <summary>
    /// The invariant culture makes 1.5 a number on every machine, whatever its language; 1,5 is
    /// none.
    /// </summary>
    private static bool IsNumber(LegendLine line, string number) => float.TryParse(number, NumberStyles.Float, CultureInfo.InvariantCulture, out _);

    private static bool IsVector(LegendLine line, string numbers) =>
        numbers.Split(',') is { Length: 3 } parts && Array.TrueForAll(parts, part => IsNumber(line, part));

    /// <summary>What was probably meant.</summary>
    private static string Nearest(string word, IEnumerable<string> known) =>
        known.MinBy(other => Distance(word, other)) is { } best && Distance(word, best) <= 3 ? $"; is it '{best}'?" : ".";

    /// <summary>
    /// Counts the letters to insert, drop or exchange to turn one word into the other, capitals
    /// aside: prtal and portal are 1 apart. A single row of the table is kept and overwritten for
    /// each letter of a.
    /// </summary>
    private static int Distance(string a, string b)
    {
        int[] row = [.. Enumerable.Range(0, b.Length + 1)];
        for (int i = 1; i <= a.Length; i++)
        {
            // Corner keeps the value up and to the left, which the row itself has already lost.
            // The pair below reads the old row[j] before writing, and so hands it on as the next
            // corner.
            int corner = row[0];
            row[0] = i;
            for (int j = 1; j <= b.Length; j++)
                (corner, row[j]) =
                    (row[j], Math.Min(Math.Min(row[j], row[j - 1]) + 1, corner + (char.ToLowerInvariant(a[i - 1]) == char.ToLowerInvariant(b[j - 1]) ? 0 : 1)));
        }
        return row[^1];
    }
}
