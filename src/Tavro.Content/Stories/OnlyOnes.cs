using Tavro.Engine;
using Tavro.Engine.Flow;
using Tavro.Game;

namespace Tavro.Content.Stories;

/// <summary>
/// Things that nobody gets a second time. Once they could be sold, thrown away or left on the ground for a night, and something waited for them ever
/// after: whoever has lost his has it again when he next arrives somewhere.
/// </summary>
internal static class OnlyOnes
{
    /// <summary>How many there are of each; of what is held in the hand, for each player.</summary>
    private static readonly (string Item, int Count, Func<bool> IsMissed)[] _things =
    [
        ("dynamite", 1, static () => Now.Is(Milestone.BridgeIsCrossed)),
        ("staffMop", 1, static () => Now.Since(Milestone.SpellIsLearnt) && Had("staffCoral") == 0),      // every better staff is made from it
        ("photoHalf", 2, static () => Had("photoHalf") >= 2 && Had("photoWhole") == 0),
        .. ((string[])["photoWhole", "curioThirdVerse", "curioPlotTwist", "curioFirstPlace", "curioLastWord"])
            .Select(static item => (item, 1, (Func<bool>)(() => Had(item) > 0 && Save?.Counts.HasDonatedThisItem(UnclaimedShelf.Shelf, item) == false))),
    ];

    private static TavroSavePlayer? Save => TavroUserData.GetSelectedPlayerData();

    public static SceneObject Make() =>
        new("only ones") { Components = { new Flowchart("only ones") { ["GiveBack"] = [new Act(GiveBack)] }, Waiting.Places("GiveBack") } };

    private static void GiveBack()
    {
        Sort();
        foreach (var (id, count, isMissed) in _things)
            if (isMissed() && SOGameDatabase.core.GetItemData(id) is { } item && TavroPlayer.First is { } first)
                GiveBack(item, count, TavroMainController.Owners(first, item));
    }

    /// <summary>First to whoever has none.</summary>
    private static void GiveBack(SOItemData item, int count, IReadOnlyList<TavroPlayer> owners)
    {
        int missing = count * owners.Count - Save!.CountEverywhere(item.id);
        foreach (var owner in owners.OrderBy(owner => Save!.Items.GetOwnedQuantity(owner.SaveID, item)))
        {
            if (missing <= 0)
                return;
            TavroMainController.core?.AddItem(owner, item, Math.Min(count, missing));
            missing -= count;
        }
    }

    /// <summary>What has become a thing of the story may still lie where all others do, and nobody looks for it there.</summary>
    private static void Sort()
    {
        string things = SOGameConfig.core.INVENTORY_QUEST_ID;
        foreach (var inventory in Save?.Items.allInventorySaveData.Where(inventory => inventory.inventoryID != things).ToList() ?? [])
            foreach (var record in Array.FindAll(inventory.inventorySaveData, static record => record is { itemSOData.itemType: TGC.ItemType.Quest }))
                Save!.Items.PlaceItem(inventory.inventoryID, record!.id, record.quantity, things, Save.Items.GetPlaceFor(things, record.itemSOData));
    }

    /// <summary>How often players have got one.</summary>
    private static int Had(string item) => Save?.Counts.GetOwnedItemSaveData(item)?.count ?? 0;
}
