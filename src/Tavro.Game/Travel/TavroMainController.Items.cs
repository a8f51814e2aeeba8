using System.Numerics;

namespace Tavro.Game;

/// <summary>What players get and spend, and how they are told.</summary>
public sealed partial class TavroMainController
{
    public void RequestGlobalNotification(string icon, string text, string cue = "") => TavroWorldNews.Told.Raise(new(null, icon, text) { Cue = cue });

    /// <summary>
    /// Who gets it when this player is given something. Tools, bags, food and what is worn are for everybody: whoever only stood beside him would have to
    /// buy his own, and would have nothing to eat when he is hurt. Seeds are not, since both have one field; nor are costumes, which both take from one
    /// wardrobe.
    /// </summary>
    public static IReadOnlyList<TavroPlayer> Owners(TavroPlayer player, SOItemData item) =>
        (item.category is TGC.ItemCategory.Equipment or TGC.ItemCategory.Consumable or TGC.ItemCategory.Bag) && !item.IsSeed() && !item.isCostume
        && TavroPlayerController.core is { } all
            ? all.players
            : [player];

    /// <summary>Gives an item to a player; what does not fit lies at his feet.</summary>
    /// <param name="customInventoryId">Into this inventory instead of the item's own.</param>
    public void AddItem(TavroPlayer player, SOItemData item, int quantity, string embededSaveId = "", bool showNotification = true,
        string additionalIcon = "", bool forceGlobalNotification = false, string customInventoryId = "")
    {
        if (item.itemType == TGC.ItemType.Skill)
        {
            Save.UnlockAndAddPlayerSkill(item.id, showNotification);
            return;
        }
        if (item.itemType == TGC.ItemType.Skin)
        {
            Save.UnlockCharacterSkin(item.id, showNotification);
            return;
        }
        if (quantity > 1 && !item.stackable)
        {
            // Each has a place of its own, in the bag or on the ground.
            for (int i = 0; i < quantity; i++)
                AddItem(player, item, 1, embededSaveId, showNotification, additionalIcon, forceGlobalNotification, customInventoryId);
            return;
        }
        string inventory = customInventoryId.Length > 0 ? customInventoryId : player.SaveID;
        if (Save.Items.CheckIfInventoryFullAndShowNotification(inventory, item, quantity, player.SaveID))
        {
            TavroItemObjectLootSpawner.Drop(player.character!.Object.Position + Vector3.UnitY, [(item, quantity)], player);
            return;
        }
        if (!item.isCostume || Save.Items.GetSavedItemQuantity(inventory, item) == 0)
            Save.Items.GetNewItemData(inventory, item, quantity, embededSaveId);
        if (showNotification)
            ShowAddedItem(player, item, quantity, additionalIcon, forceGlobalNotification);
        UpdateGoldDisplay();
    }

    public void ShowAddedItem(TavroPlayer player, SOItemData item, int quantity, string additionalIcon = "", bool forceGlobalNotification = false) =>
        TellChange(
            player, item, quantity, additionalIcon, forceGlobalNotification, item.getCue.Length > 0 ? item.getCue : TavroAudioResources.cue_default_pickup);

    /// <summary>Tells what was spent. Skills and clothes never are.</summary>
    public void UseItemNotification(TavroPlayer player, SOItemData item, int quantity = 1, string additionalIcon = "", bool forceGlobalNotification = false)
    {
        if (item.itemType is not (TGC.ItemType.Skill or TGC.ItemType.Skin) && !item.isCostume)
            TellChange(player, item, -quantity, additionalIcon, forceGlobalNotification);
        UpdateGoldDisplay();
    }

    /// <summary>What belongs to both is told to both. An item that was got swells, and is heard.</summary>
    private void TellChange(TavroPlayer player, SOItemData item, int change, string additionalIcon, bool isForAll, string cue = "")
    {
        string kind = item.isDLC ? "General/DLC" : item.isCostume ? "General/Costume" : "";
        string text = $"{(kind.Length > 0 ? $"<color=blue>[{Translate(kind)}]</color> " : "")}{Translate(item.NameTerm)}";
        bool isMeantForAll = isForAll || item.itemType is TGC.ItemType.VirtualCurrency or TGC.ItemType.Quest or TGC.ItemType.Costume;
        TavroWorldNews.Told.Raise(new(isMeantForAll ? null : player, item.icon, text)
        {
            AdditionalIcon = additionalIcon, AnimatesIcon = cue.Length > 0, Cue = cue, Change = change,
        });
    }

    public void UpdateGoldDisplay() => Save.totalGold = Save.Items.GetSavedItemQuantity(SOGameConfig.core.INVENTORY_VC_ID, SOGameConfig.core.pawCoin);
}
