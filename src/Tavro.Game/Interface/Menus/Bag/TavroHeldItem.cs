namespace Tavro.Game;

/// <summary>What a player has in his hand while he arranges things. It stays in the save where it was until it is put down.</summary>
public sealed class TavroHeldItem
{
    public string inventoryID { get; private set; } = "";
    public string saveId { get; private set; } = "";
    public int quantity { get; private set; }

    public bool IsEmpty => saveId.Length == 0;

    public void Pick(string inventory, TavroSavePlayer.InventorySaveData record, int count)
    {
        inventoryID = inventory;
        saveId = record.id;
        quantity = Math.Min(count, record.quantity);
    }

    public void Clear()
    {
        inventoryID = "";
        saveId = "";
        quantity = 0;
    }

    /// <summary>Looked up again each time: it may have been used meanwhile.</summary>
    public TavroSavePlayer.InventorySaveData? Record => TavroUserData.GetSelectedPlayerData()?.Items.GetInventoryData(inventoryID)?.GetSaveData(saveId);
}
