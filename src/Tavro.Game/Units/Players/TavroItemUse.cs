namespace Tavro.Game;

/// <summary>What using an item does, wherever it is used from: the bag, a shortcut, a script.</summary>
public static class TavroItemUse
{
    private static SOGameConfig Config => SOGameConfig.core;
    private static TavroSavePlayer Save => TavroUserData.GetSelectedPlayerData()!;

    /// <summary>What using it does: what only this item does, or what its kind is there for. The label is a term; without one it has no use.</summary>
    private static (string Label, Func<TavroPlayer, TavroSavePlayer.InventorySaveData, bool> Do) UseOf(SOItemData item) => item switch
    {
        { deed: ItemDeed own } => (item.packageItems.Length > 0 ? "Open" : "Use", own.Do),
        _ when item.IsWeapon() => ("Hold", PutOn),
        _ when item.EquipmentSlot >= 0 => ("Equip", PutOn),
        { itemEffect.Length: > 0 } => ("Use", Eat),
        _ when IsPlaced(item) => ("Place", Place),
        _ => ("", static (_, _) => false),
    };

    private static bool IsPlaced(SOItemData item) =>
        item.category == TGC.ItemCategory.Building_Blueprint || SOGameDatabase.core.GetInteractableObjectData(item.id)?.IsBuilding() == true;

    /// <summary>The term of what using it is called; empty when it has no use.</summary>
    public static string LabelOf(SOItemData item) => UseOf(item).Label;

    public static bool Use(TavroPlayer player, TavroSavePlayer.InventorySaveData record) => UseOf(record.itemSOData!).Do(player, record);

    /// <summary>It changes places with what was worn there.</summary>
    private static bool PutOn(TavroPlayer player, TavroSavePlayer.InventorySaveData record)
    {
        if (!Save.Items.PlaceItem(player.SaveID, record.id, record.quantity, player.SaveID + Config.INV_EQ_PREFIX, record.itemSOData!.EquipmentSlot))
            return false;
        TavroAudioResources.Play(TavroAudioResources.ui_useEquipmentCue);
        return true;
    }

    public static bool TakeOff(TavroPlayer player, string saveId)
    {
        string worn = player.SaveID + Config.INV_EQ_PREFIX;
        if (Save.Items.GetInventorySaveData(worn, saveId) is not { } record
            || !Save.Items.PlaceItem(worn, saveId, record.quantity, player.SaveID, Save.Items.GetPlaceFor(player.SaveID, record.itemSOData)))
        {
            player.Warn("Notification/InventoryFull");
            return false;
        }
        TavroAudioResources.Play(TavroAudioResources.ui_useEquipmentCue);
        return true;
    }

    private static bool Eat(TavroPlayer player, TavroSavePlayer.InventorySaveData record)
    {
        if (player.character!.eating.WhatIsFull(record.itemSOData!) is { } full)
        {
            player.Warn($"Notification/{full}IsFull", record.itemSOData!.icon);
            return false;
        }
        player.CloseMenu();
        player.characterActionNetwork!.Eating(record);
        return true;
    }

    private static bool Place(TavroPlayer player, TavroSavePlayer.InventorySaveData record)
    {
        player.CloseMenu();
        return player.structurePlacementMgr.SetActiveStructure(record);
    }

    /// <summary>The deed of a package: its contents take its place in the bag.</summary>
    public static bool OpenPackage(TavroPlayer player, TavroSavePlayer.InventorySaveData record)
    {
        var item = record.itemSOData!;
        if (!Save.Items.CheckIfInventoryHasSpaceAndShowNotification(
            player.SaveID, item.GetPackageNeededSpace() - (record.quantity == 1 ? 1 : 0), showNotification: true)
            || Save.Items.UseItemData(player.SaveID, item, 1, record.id) != 1)
            return false;
        player.UseItemNotification(item);
        foreach (var content in item.packageItems)
            if (content.item != null)
                TavroMainController.core?.AddItem(player, content.item, content.quantity);
        TavroAudioResources.Play(TavroAudioResources.getRareItemCue);
        return true;
    }
}
