/*
 * Offers one item's worth of filling per day and remembers only the day on which it was filled.
 * Fill uses up an item from the player's inventory, stores the current day and saves it through
 * Param; Restore reads that number back. Fullness is never stored: it follows from comparing the
 * two days, so a new day empties the thing by itself.
 */
using System.Globalization;
using Tavro.Engine;
using Tavro.Engine.Audio;

namespace Tavro.Game;

/// <summary>What players fill is used up by the next morning: a bowl's food, a fire's wood.</summary>
public sealed class TavroInteractableObjectFillable : TavroInteractableObject
{
    /// <summary>
    /// The day of the last filling; -1 stands for none, and Restore falls back to it when nothing
    /// was saved.
    /// </summary>
    private int _filledOn = -1;

    /// <summary>What its prompt says.</summary>
    [NamesNothing] public required string Label { get; init; }

    /// <summary>What it takes; empty is any food, the cheapest first.</summary>
    [Names<SOItemData>] public string Takes { get; init; } = "";
    [Names<Cue>] public string Cue { get; init; } = TavroAudioResources.ui_dropInventoryItemCue;

    /// <summary>Seen as long as there is something in it.</summary>
    public required SceneObject Filling { get; init; }

    public bool IsFull => _filledOn == Save.currentDay;
    public override string Param => _filledOn.ToString(CultureInfo.InvariantCulture);

    protected override void Restore(string[] parameters)
    {
        _filledOn = Number(parameters, 0, missing: -1);
        DaysPassed(isRaining: false);
    }

    /// <summary>
    /// Only the visible filling needs refreshing here, since IsFull already follows the day. Filled
    /// on day 4, it is hidden when this runs on day 5.
    /// </summary>
    protected override void DaysPassed(bool isRaining) => Filling.Active = IsFull;

    public override IEnumerable<TavroIslandObjectUIKeyAction> GetActions(TavroPlayer player)
    {
        if (!IsFull)
            yield return new(Label, Fill);
        foreach (var note in ReadNote(IsFull ? 0 : 1))
            yield return note;
        if (CanBeTakenDown)
            yield return TakeDownAction;
    }

    private void Fill(TavroPlayer player)
    {
        // Nothing changes unless exactly one item was really used up; finding a record alone is
        // not enough.
        if (FindIn(player) is not { } record || Save.Items.UseItemData(player.SaveID, record.itemSOData, 1, record.id) != 1)
        {
            Tremble();
            if (SOGameDatabase.core.GetItemData(Takes) is { } wanted)
                player.Warn("Notification/InsufficientRequirementForBuild", wanted.icon, $" ({GameLoop.Current.Terms.Translate(wanted.NameTerm)})");
            else
                player.Warn("Notification/InsufficientRequirementForBuild");
            return;
        }
        player.UseItemNotification(record.itemSOData!);
        player.character?.LookToTarget(Object.Position);
        _filledOn = Save.currentDay;
        SaveParam();
        Filling.Active = true;
        GameLoop.Current.Sound.Play(Cue, Object.Position);
    }

    /// <summary>
    /// With no Takes, food without a price counts as 0 and so goes first.
    /// </summary>
    private TavroSavePlayer.InventorySaveData? FindIn(TavroPlayer player) => Save.Items.GetInventoryData(player.SaveID)?.inventorySaveData
        .Where(record => record?.itemSOData is { } item && (Takes.Length > 0 ? item.id == Takes : item.subCategory == TGC.ItemSubCategory.Food))
        .MinBy(static record => record!.itemSOData!.priceItem?.quantity ?? 0);
}
