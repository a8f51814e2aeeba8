/*
 * Turns one TavroSaveAndLoadData into a finished row when it is constructed. A row with a readable
 * save shows faces, names, island and day; any other shows a faint icon and the words from
 * EmptyTerm, and both end with the row's number. The static helpers keep no state of their own and
 * ask the running GameLoop or the game database, so those must be up before a row is made.
 */
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>One save in the list: who plays it, where, and on which day.</summary>
public sealed class TavroSaveAndLoadItem : Choice
{
    private const float Face = 58, Overlap = -22, Faint = 0.45f;

    private static readonly Skin _own = new(new Layer(Color.Hex(0xE3EDC0), Color.Hex(0xD8E6AC)) { Radius = 16, Border = 2.5f, Edge = Theme.Leaf });

    public TavroSaveAndLoadItem(TavroSaveAndLoadData data, TGC.MenuSaveAndLoadType type)
    {
        contentData = data;
        (Flow, Items, Gap, H, Pad, HotSkin) = (Flow.Across, Place.Center, 14, 78, new(12, 7, 20, 8), Theme.CardHot);
        // Only in save mode does the slot of the running game stand out from the other rows.
        Skin = data.IsCurrent && type == TGC.MenuSaveAndLoadType.SaveMode ? _own : Theme.Card;
        // Save is null for empty, locked and damaged rows alike. Island and Day dereference it, so
        // they belong in this branch only.
        if (data.Save is { } save)
            Children.Add([
                Faces(save, Face, Overlap),
                new Column { Grow = 1, Gap = -1, Children = { Sheet.Text(Names(save), 23, Weight.Bold), Sheet.Soft($"{Island(data)} · {Day(data)}", 18) } },
            ]);
        else
            Children.Add([
                new IconView(data.IsEmpty ? "umbrella" : "question", Face) { Alpha = Faint },
                new Label(EmptyTerm(data, type), 23) { Grow = 1, Weight = Weight.Bold, Color = Theme.InkSoft, MinFont = 14 },
            ]);
        // _index counts from zero: the first row reads "1."
        Children.Add(new Label($"{data._index + 1}.", 24) { Weight = Weight.Title, Color = Theme.InkSoft, Alpha = data.IsEmpty ? Faint : 1 });
    }

    public TavroSaveAndLoadData contentData { get; }

    private static Terms Terms => GameLoop.Current.Terms;

    /// <summary>What an unused row offers, or what is wrong with it.</summary>
    public static string EmptyTerm(TavroSaveAndLoadData data, TGC.MenuSaveAndLoadType type) =>
        data.IsLocked ? "Menu/Unreadable"
            : data.IsDamaged ? TavroSaveFailure.Damaged
            : type == TGC.MenuSaveAndLoadType.SaveMode ? "Menu/NewSlot"
            : "General/NewGame";

    /// <summary>Before the first island nobody is known yet.</summary>
    public static Row Faces(TavroSavePlayer save, float size, float gap) => new()
    {
        Gap = gap,
        Children =
        {
            save.playerSaveData.Count == 0
                ? [new IconView("umbrella", size)]
                : save.playerSaveData.Select(player =>
                    new IconView(HasIcon(player.Look.Portrait) ? player.Look.Portrait : TavroPlayerController.UnitOf(player).id, size)),
        },
    };

    public static string Names(TavroSavePlayer save) => save.playerSaveData.Count == 0
        ? Terms.Translate("General/Prologue")
        : string.Join(" & ", save.playerSaveData.Select(NameOf));

    /// <summary>
    /// A name that is empty or merely the player's number counts as none: at playerIndex 0, "P1"
    /// gives way to the translated name of the unit, while "P2" is kept.
    /// </summary>
    public static string NameOf(TavroSavePlayer.PlayerSaveData player) => player._name.Length > 0 && player._name != $"P{player.playerIndex + 1}"
        ? player._name
        : Terms.Translate(TavroPlayerController.UnitOf(player).NameTerm);

    /// <summary>
    /// Needs a Save. An island that the database does not know becomes a dash.
    /// </summary>
    public static string Island(TavroSaveAndLoadData data) =>
        SOGameDatabase.core.GetIslandData(data.Save!.currentIslandID) is { id: var island } ? Terms.Translate("Island/" + island) : "-";

    public static string Day(TavroSaveAndLoadData data) => data.IsFreshSaveData ? Terms.Translate("General/Prologue") : CalendarText.Day(data.Save!.currentDay);

    /// <summary>
    /// Null and empty names are turned away before the icon set is asked, so Faces can fall back to
    /// the unit's id.
    /// </summary>
    public static bool HasIcon(string? icon) => icon is { Length: > 0 } && GameLoop.Current.Interface.Icons.Has(icon);
}
