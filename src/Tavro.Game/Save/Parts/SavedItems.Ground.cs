using static Tavro.Game.TavroSavePlayer;

namespace Tavro.Game;

/// <summary>What lies about and is one of its kind: the water in a can, the level of a sword.</summary>
public sealed partial class SavedItems
{
    private const string Ground = "Inventory_Ground";
    private const int GroundSlots = 16;

    /// <summary>Takes a record out of an inventory. Gives the id by which it is picked up again, or an empty one for what is like all others of its kind.
    /// Null when it does not lie there: then there is nothing to put on the ground.</summary>
    public string? LayDown(string inventoryID, InventorySaveData record)
    {
        if (GetInventorySaveData(inventoryID, record.id) != record)
            return null;
        RemoveItem(inventoryID, record.id);
        if (record.itemSOData is not { stackable: false })
            return "";
        if (GetInventoryData(Ground) == null)
            AddStore(Ground, GroundSlots);
        var ground = GetInventoryData(Ground)!;
        if (!ground.inventorySaveData.Contains(null))
            ground.Resize(ground.inventorySaveData.Length + GroundSlots);
        InsertNewInventorySaveData(ground, record, -1);
        return record.id;
    }

    /// <summary>Puts what was laid down into an inventory that has room. False when it has no record of its own.</summary>
    public bool PickUp(string embededSaveId, string inventoryID)
    {
        if (GetInventorySaveData(Ground, embededSaveId) is not { itemSOData: { } item } record || Store(inventoryID, item) is not { } inventory)
            return false;
        Take(GetInventoryData(Ground)!, record);
        InsertNewInventorySaveData(inventory, record, -1);
        ReportItem(item, record.quantity);
        ItemsChanged();
        return true;
    }

    /// <summary>Removes what nobody has picked up, with its records: the sea has taken it.</summary>
    public void ClearGround(IEnumerable<LootSaveData> lying)
    {
        foreach (var record in GetInventoryData(Ground)?.inventorySaveData ?? [])
            if (record != null && !lying.Any(loot => loot.embededSaveId == record.id))
                Take(GetInventoryData(Ground)!, record);
    }
}
