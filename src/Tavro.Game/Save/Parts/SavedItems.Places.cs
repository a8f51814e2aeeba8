using Tavro.Engine;
using static Tavro.Game.TavroSavePlayer;

namespace Tavro.Game;

/// <summary>What players do with their bags and chests: move, share out, put together, exchange, tidy up.</summary>
public sealed partial class SavedItems
{
    /// <summary>
    /// Brings some of a record to a place of the same or of another store. Equal things that stack are put together; a whole record changes
    /// places with what is there. False when it cannot go there: then nothing has changed.
    /// </summary>
    public bool PlaceItem(string fromInventoryID, string saveID, int quantity, string toInventoryID, int place)
    {
        if (GetInventoryData(fromInventoryID) is not { } from || from.GetSaveData(saveID) is not { } record || GetInventoryData(toInventoryID) is not { } to
            || place < 0 || place >= to.totalAvailableSlot || quantity <= 0)
            return false;
        quantity = Math.Min(quantity, record.quantity);
        var there = to.FindRecord(to.inventoryDisplayId[place]);
        if (there == record)
            return true;
        if (!Fits(to, place, record.itemSOData!))
            return false;

        bool isDone = there == null ? PutIntoEmptyPlace(from, record, quantity, to, place)
            : there.itemSOData == record.itemSOData && record.itemSOData!.stackable ? Merge(from, record, quantity, there)
            : quantity == record.quantity && Exchange(from, record, to, there, place);
        if (isDone)
        {
            TavroSaveNews.ItemsMoved.Raise();
            ItemsChanged();
        }
        return isDone;
    }

    /// <summary>The first usable place that shows nothing; -1 when there is none.</summary>
    public int GetFreePlace(string inventoryID) =>
        GetInventoryData(inventoryID) is { } inventory
            && Array.IndexOf(inventory.inventoryDisplayId, "") is >= 0 and var place && place < inventory.totalAvailableSlot
            ? place
            : -1;

    /// <summary>Where a thing would go by itself: to its stack, or to the first free place; -1 when there is no room for it.</summary>
    public int GetPlaceFor(string inventoryID, SOItemData? item) =>
        item is { stackable: true } && GetInventoryData(inventoryID) is { } inventory && inventory.GetSaveData(item) is { } stack
            ? Array.IndexOf(inventory.inventoryDisplayId, stack.id)
            : GetFreePlace(inventoryID);

    /// <summary>Lays the things in order, without gaps. What is alike stays as it was; the records are not touched. What is worn stays where it is.</summary>
    public void SortInventory(string inventoryID, TGC.SortMode mode)
    {
        if (GetInventoryData(inventoryID) is not { } inventory || IsWorn(inventory))
            return;
        var records = inventory.inventoryDisplayId.Select(inventory.FindRecord).OfType<InventorySaveData>().OrderBy(record => record.itemSOData == null);
        records = mode switch
        {
            TGC.SortMode.Name => records.ThenBy(NameOf, StringComparer.InvariantCultureIgnoreCase),
            TGC.SortMode.Category => records.ThenBy(record => record.itemSOData is { } item ? Config.GetItemSubCategoryIndex(item.subCategory) : 0),
            _ => records.ThenByDescending(record => record.quantity),
        };
        var ordered = records.Select(record => record.id).ToList();
        for (int i = 0; i < inventory.inventoryDisplayId.Length; i++)
            inventory.inventoryDisplayId[i] = i < ordered.Count ? ordered[i] : "";
        ItemsChanged();
    }

    private static string NameOf(InventorySaveData record) => record.itemSOData is { } item ? GameLoop.Current.Terms.Translate(item.NameTerm) : "";

    /// <summary>What a shortcut of a player stands for. When its stack is used up it goes over to another one of the same kind that is on no other shortcut;
    /// without one, only the item is left.</summary>
    public (InventorySaveData? Record, SOItemData? Item) GetShortcut(PlayerSaveData player, int slot)
    {
        if (GetOwnedItem(player.id, player.itemSlots[slot]) is { } record)
            return (record, record.itemSOData);
        player.itemSlots[slot] = "";
        if (player.itemSlotIDs[slot] is not { } item)
            return default;
        var next = GetInventoryData(player.id)?.inventorySaveData.FirstOrDefault(other => other?.itemSOData == item && !player.itemSlots.Contains(other.id));
        player.itemSlots[slot] = next?.id ?? "";
        return (next, item);
    }

    /// <summary>Puts a thing on a shortcut of a player; it is on no other one then.</summary>
    public void SetShortcut(PlayerSaveData player, int slot, InventorySaveData record)
    {
        int before = Array.IndexOf(player.itemSlots, record.id);
        if (before >= 0)
            (player.itemSlots[before], player.itemSlotIDs[before]) = ("", null);
        (player.itemSlots[slot], player.itemSlotIDs[slot]) = (record.id, record.itemSOData);
        ItemsChanged();
    }

    /// <summary>The same, on the first free one, if there is any. One that waits for what is used up is taken last.</summary>
    public void PutAtHand(PlayerSaveData player, SOItemData item)
    {
        int free = Enumerable.Range(0, player.itemSlots.Length).Where(i => player.itemSlots[i].Length == 0)
            .OrderBy(i => player.itemSlotIDs[i] != null).FirstOrDefault(-1);
        if (free >= 0 && item.itemType is not (TGC.ItemType.VirtualCurrency or TGC.ItemType.Quest)
            && GetInventorySaveData(player.id, item) is { } record && !player.itemSlots.Contains(record.id))
            SetShortcut(player, free, record);
    }

    /// <summary>Each place of the equipment takes its own kind.</summary>
    private static bool Fits(InventoryData store, int place, SOItemData item) =>
        store.inventoryID == Config.SELLING_BOX_MAIN_ID ? item.IsSellable : !IsWorn(store) || item.EquipmentSlot == place;

    private static bool IsWorn(InventoryData store) => store.inventoryID.EndsWith(Config.INV_EQ_PREFIX, StringComparison.Ordinal);

    private bool PutIntoEmptyPlace(InventoryData from, InventorySaveData record, int quantity, InventoryData to, int place)
    {
        if (quantity == record.quantity && from == to)
        {
            from.inventoryDisplayId[Array.IndexOf(from.inventoryDisplayId, record.id)] = "";
            to.inventoryDisplayId[place] = record.id;
            return true;
        }
        if (!to.inventorySaveData.Contains(null))
            return false;
        if (quantity < record.quantity)
        {
            record.quantity -= quantity;
            record = new()
            {
                id = NewItemId(),
                itemSOData = record.itemSOData,
                quantity = quantity,
                upgradeLevel = record.upgradeLevel,
                gradeTier = record.gradeTier,
                bonusData = [.. record.bonusData],
                curDurability = record.curDurability,
                curAmmunition = record.curAmmunition,
            };
        }
        else
            Take(from, record);
        InsertNewInventorySaveData(to, record, place);
        return true;
    }

    private static bool Merge(InventoryData from, InventorySaveData record, int quantity, InventorySaveData there)
    {
        there.quantity += quantity;
        record.quantity -= quantity;
        if (record.quantity <= 0)
            Take(from, record);
        return true;
    }

    private bool Exchange(InventoryData from, InventorySaveData record, InventoryData to, InventorySaveData there, int place)
    {
        int origin = Array.IndexOf(from.inventoryDisplayId, record.id);
        // What this build does not know goes anywhere but among what is worn.
        if (origin < 0 || !(there.itemSOData is { } item ? Fits(from, origin, item) : !IsWorn(from)))
            return false;
        if (from == to)
        {
            (to.inventoryDisplayId[place], from.inventoryDisplayId[origin]) = (record.id, there.id);
            return true;
        }
        Take(from, record);
        Take(to, there);
        InsertNewInventorySaveData(to, record, place);
        // Seeds that he no longer holds go to the others of their kind.
        if (IsWorn(to) && there.itemSOData is { stackable: true } seeds && from.GetSaveData(seeds) is { } stack)
            stack.quantity += there.quantity;
        else
            InsertNewInventorySaveData(from, there, origin);
        return true;
    }
}
