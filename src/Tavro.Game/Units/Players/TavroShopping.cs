namespace Tavro.Game;

/// <summary>
/// What one thing costs: coins, or something it is made of. What both players have gathered counts, but not what the other one could wear; of his own things it
/// also counts what he wears, when nothing of it is in the bag.
/// </summary>
public readonly record struct TavroShopCost(SOItemData Item, int Have, int Need)
{
    public bool IsMet => Have >= Need;

    /// <summary>What stands there twice is needed twice.</summary>
    public static IEnumerable<TavroShopCost> Of(TavroPlayer player, IEnumerable<TavroMaterialData> materials, int quantity = 1, bool countsWorn = true) =>
        materials.Where(static material => material.item != null).GroupBy(static material => material.item!).Select(same => new TavroShopCost(same.Key,
            !IsGear(same.Key) ? TavroUserData.GetSelectedPlayerData()!.OwnedItems(same.Key)
                : countsWorn ? TavroUserData.GetSelectedPlayerData()!.Items.GetOwnedQuantity(player.SaveID, same.Key)
                : same.Key.GetSavedQuantity(player.SaveID),
            same.Sum(static material => material.quantity) * quantity));

    /// <summary>Something that one would miss.</summary>
    public static bool IsGear(SOItemData item) => item.category == TGC.ItemCategory.Equipment;
}

/// <summary>The rules of buying, making, cooking and learning, for one player at one counter.</summary>
public sealed class TavroShopping(TavroPlayer player, SOShopData shop)
{
    private const int FreeShoppingQuantity = 999;

    private static TavroSavePlayer Save => TavroUserData.GetSelectedPlayerData()!;
    private static SOGameConfig Config => SOGameConfig.core;

    private string Worn => player.SaveID + Config.INV_EQ_PREFIX;

    /// <summary>What a tab of the shop shows. What somebody waits for stands first.</summary>
    public IEnumerable<TavroShopItemData> Entries(TavroShopItemCategoryData tab) =>
        tab.shopItems.Where(entry => entry.item is { } item && IsListed(item)).OrderBy(static entry => ErrandFor(entry) == null);

    /// <summary>The errand that asks for it now.</summary>
    public static SOObjectiveData? ErrandFor(TavroShopItemData entry) => IsLocked(entry) ? null
        : Save.objectiveProgressSaveData.Find(record =>
            record is { state: TGC.ObjectiveState.InProgress, objectiveSOData.type: TGC.ObjectiveType.Quest, CurrentLevel.itemSOData: { } wanted }
                && wanted == entry.item)?.objectiveSOData;

    private bool IsListed(SOItemData item) =>
        shop.IsCraftingShop ? !shop.showCraftableItemsOnly || item.craftingRequirement.Length > 0 : item.priceItem != null;

    public IEnumerable<TavroShopCost> CostsOf(SOItemData item, int quantity) =>
        TavroShopCost.Of(
            player, shop.IsCraftingShop ? item.craftingRequirement : item.priceItem == null ? [] : [item.priceItem], quantity, countsWorn: shop.IsCraftingShop);

    /// <summary>What a pinned thing takes where it was seen: some are sold at a counter, and made at a bench. A bench has no keeper.</summary>
    public static IEnumerable<TavroShopCost> CostsOf(TavroPlayer player, TavroSavePlayer.PinnedCraftItemSaveData pin) =>
        SOGameDatabase.core.allShopData
            .Where(shop => shop.shopItemData.Any(tab => tab.shopItems.Any(entry => entry.item == pin.itemData)))
            .MinBy(shop => (shop.owner?.id ?? "") != pin.islandShopUnitId) is { } shop
                ? new TavroShopping(player, shop).CostsOf(pin.itemData!, 1)
                : [];

    /// <summary>Whether it is not for sale yet: it waits for an errand.</summary>
    public static bool IsLocked(TavroShopItemData entry) =>
        entry.unlockedObjectiveData is { } objective && Save.GetObjectiveSaveDataState(objective.id) != TGC.ObjectiveState.Done;

    /// <summary>Whether there is only one of it, and it is theirs already.</summary>
    public bool IsOwned(SOItemData item) =>
        shop.IsOneTimePurchaseShop ? Save.Items.GetSavedItemQuantity(Config.INVENTORY_SKILL_ID, item) > 0
        : item.itemType == TGC.ItemType.Skin ? Save.HasCharacterSkin(item.id)
        : item.canOnlyBePurchasedOnce && (item.shareBetweenPlayers ? Save.Counts.GetOwnedItemSaveData(item.id) is { count: > 0 } : Held(item) > 0);

    /// <summary>The term that stands at what is theirs already.</summary>
    public string OwnedTermFor(SOItemData item) =>
        shop.IsOneTimePurchaseShop ? shop.oneTimePurchaseText
        : VerbFor(item) == "Craft" ? "Misc/youHaveMadeItem"
        : "Misc/youHaveBoughtItem";

    public bool IsAvailable(TavroShopItemData entry, int quantity) =>
        !IsLocked(entry) && !IsOwned(entry.item!) && (TavroGameData.freeShoping || CostsOf(entry.item!, quantity).All(cost => cost.IsMet));

    /// <summary>How many the player can pay for; 0 when not even one.</summary>
    public int GetMaximumQuantity(SOItemData item)
    {
        if (TavroGameData.freeShoping)
            return FreeShoppingQuantity;
        int most = CostsOf(item, 1).Where(cost => cost.Need > 0).Select(cost => cost.Have / cost.Need).DefaultIfEmpty(FreeShoppingQuantity).Min();
        return item.canOnlyBePurchasedOnce || shop.IsOneTimePurchaseShop ? Math.Min(most, 1)
            : item.purchaseMaxQuantity == -1 ? most
            : Math.Min(most, item.purchaseMaxQuantity);
    }

    /// <summary>The term of what is done here.</summary>
    public string VerbFor(SOItemData item) => shop switch
    {
        { IsSkillShop: true } => "Learn",
        { IsCookeryShop: true } => "Cook",
        // What takes nothing but money of one kind is not made here, only sold.
        { IsCraftingShop: true } when item.craftingRequirement is not [{ item.itemType: TGC.ItemType.VirtualCurrency }] => "Craft",
        _ => "Buy",
    };

    /// <summary>Pays and takes it. False when it cannot be had, or does not fit into the bag: then nothing is paid.</summary>
    public bool Buy(TavroShopItemData entry, int quantity)
    {
        if (entry.item is not { } item || quantity < 1 || !IsAvailable(entry, quantity) || !FindsRoom(item, quantity))
            return false;
        float health = player.character?.combatData.currentHealth ?? 0;
        bool wearsIt = false;
        int coins = TavroGameData.freeShoping ? 0 : Pay(item, quantity, ref wearsIt);
        Deliver(item, quantity);
        Count(item, quantity, coins);

        if (wearsIt && Save.Items.GetInventorySaveData(player.SaveID, item) is { } made)
            TavroItemUse.Use(player, made);
        // A change of clothes costs no health: he is looked at when the new ones are on.
        player.character?.equipment.RefreshEquipedEquipment();
        if (player.character is { } character && character.combatData.currentHealth < health)
            character.UpdateHealth(health);
        return true;
    }

    /// <summary>Whether the bag takes it. Its player hears when it does not.</summary>
    public bool FindsRoom(SOItemData item, int quantity) =>
        MakesRoom(item, quantity) || !Save.Items.CheckIfInventoryFullAndShowNotification(player.SaveID, item, quantity);

    /// <summary>What is used up to the last piece leaves its place in the bag to what is made of it.</summary>
    private bool MakesRoom(SOItemData item, int quantity)
    {
        bool IsUsedUp(TavroShopCost cost) => cost.Item.itemType == TGC.ItemType.Default && Held(cost.Item) > 0 && Held(cost.Item) <= cost.Need;
        return !TavroGameData.freeShoping && CostsOf(item, quantity).Count(IsUsedUp) >= (item.stackable ? 1 : quantity);
    }

    private int Pay(SOItemData item, int quantity, ref bool wearsIt)
    {
        int coins = 0;
        foreach (var (material, _, need) in CostsOf(item, quantity).ToList())
        {
            bool isWorn = TavroShopCost.IsGear(material) && Held(material) == 0;
            wearsIt |= isWorn && TavroShopCost.IsGear(item) && material.equipmentCategory == item.equipmentCategory;
            if (isWorn)
                Save.Items.UseItemData(Worn, material, need);
            else
                Save.UseOwnedItems(player.SaveID, material, need);
            player.UseItemNotification(material, need);
            if (material == Config.pawCoin)
                coins += need;
        }
        TavroMainController.core?.UpdateGoldDisplay();
        return coins;
    }

    private void Deliver(SOItemData item, int quantity)
    {
        if (shop.IsSkillShop)
            Save.UnlockAndAddPlayerSkill(item.id, playNotification: true);
        else
            TavroMainController.core?.AddItem(player, item, quantity);
        Save.Items.UpdatePlayerInventoryAvailableSlot(player.SaveID);      // a bag has room
    }

    /// <summary>What villagers, quests and achievements want to know.</summary>
    private void Count(SOItemData item, int quantity, int coins)
    {
        if (shop.owner is { } owner && Save.GetNPCSaveData(owner.id) is { } keeper)
        {
            keeper.playerBuyCount += quantity;
            keeper.totalGold += coins;
        }
        Save.Counts.AddBoughtItemCount(item.id, quantity);
        player.playerSaveData!.npcBuyCount += quantity;
        TavroUIQuest.core?.TriggerQuest_Craft(item, quantity);
        TGC.GameAchievements? achievement = item switch
        {
            { equipmentSubCategory: TGC.EquipmentSubCategory.Wings } => TGC.GameAchievements.ACV_CanIFly,
            { category: TGC.ItemCategory.Equipment, equipmentCategory: TGC.EquipmentCategory.Headgear } => TGC.GameAchievements.ACV_ItLooksGood,
            { category: TGC.ItemCategory.Equipment, equipmentCategory: TGC.EquipmentCategory.Armor } => TGC.GameAchievements.ACV_ExtraProtection,
            _ => null,
        };
        if (achievement is { } reached)
            TavroPlatformGameCenterMgr.core?.UnlockAchievement(reached);
    }

    private int Held(SOItemData item) => Save.Items.GetSavedItemQuantity(player.SaveID, item);
}
