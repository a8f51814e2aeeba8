using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>The save: what single things have left in them, and stores that are emptied.</summary>
public static class TavroSavePlayerItems
{
    extension(TavroSavePlayer save)
    {
        /// <summary>-1 when there is no such thing.</summary>
        public int GetItemDurability(string inventoryID, string saveID) => save.Items.GetInventorySaveData(inventoryID, saveID)?.curDurability ?? -1;

        /// <summary>-1 when there is no such thing.</summary>
        public int GetItemAmmunition(string inventoryID, string saveID) => save.Items.GetInventorySaveData(inventoryID, saveID)?.curAmmunition ?? -1;

        public void SetItemDurability(string inventoryID, string saveID, int value)
        {
            save.Items.GetInventorySaveData(inventoryID, saveID)?.curDurability = value;
            save.Items.ItemsChanged();
        }

        public void SetItemAmmunition(string inventoryID, string saveID, int value)
        {
            save.Items.GetInventorySaveData(inventoryID, saveID)?.curAmmunition = value;
            save.Items.ItemsChanged();
        }

        /// <summary>One by one, so that quests hear of it.</summary>
        public void RemoveAllItems(string inventoryID)
        {
            foreach (var record in save.Items.GetInventoryData(inventoryID)?.inventorySaveData ?? [])
                if (record != null)
                    save.Items.RemoveItem(inventoryID, record.id);
        }
    }
}
