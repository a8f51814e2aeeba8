using Tavro.Engine;
using static Tavro.Game.TavroSavePlayer;

namespace Tavro.Game;

/// <summary>What the players hold. An item decides by its type in which store it lies; whoever passes an inventory names the player's own.</summary>
public sealed partial class SavedItems(SavedCounts counts)
{
    public List<InventoryData> allInventorySaveData = [];

    /// <summary>Coins, from the first day.</summary>
    public int totalGoldObtained;
    public int totalGoldSpent;

    private static readonly float[] _bonusFactors = [0.6f, 0.8f, 1, 1.2f, 1.4f];

    private static SOGameConfig Config => SOGameConfig.core;

    /// <summary>Grows with every change of an item, for whoever shows items.</summary>
    public int ItemsVersion { get; private set; }

    public void ItemsChanged() => ItemsVersion++;

    public InventoryData? GetInventoryData(string inventoryID)
    {
        // What lies about asks in each step who has room for it.
        foreach (var inventory in allInventorySaveData)
            if (inventory.inventoryID == inventoryID)
                return inventory;
        return null;
    }

    public void AddInventoryData(string invId, int maxSlot, int availableSlot) => allInventorySaveData.Add(new InventoryData
    {
        inventoryID = invId,
        inventorySaveData = new InventorySaveData?[maxSlot],
        inventoryDisplayId = EmptyTexts(maxSlot),
        totalAvailableSlot = availableSlot,
    });

    /// <summary>The stores that a player cannot be without.</summary>
    internal void AddStoresOf(string playerId)
    {
        if (GetInventoryData(playerId) == null)
            AddInventoryData(playerId, Config.MAX_INVENTORY_SLOTS, Config.INITIAL_INVENTORY_SLOTS);
        if (GetInventoryData(playerId + Config.INV_EQ_PREFIX) == null)
            AddStore(playerId + Config.INV_EQ_PREFIX, Config.TOTAL_EQUIPMENT_SLOTS);
        if (GetInventoryData(HiddenStoreOf(playerId)) == null)
            AddStore(HiddenStoreOf(playerId), Config.MAX_INVENTORY_PLAYER_HIDDEN_SLOTS);
    }

    public void UpdateInventoryTotalAvailableSlot(string inventoryID, int availableSlot)
    {
        if (GetInventoryData(inventoryID) is { } inventory)
            inventory.totalAvailableSlot = availableSlot;
        ItemsChanged();
    }

    public void UpgradeSellingBoxAvailableSlot(int totalSlot) => UpdateInventoryTotalAvailableSlot(Config.SELLING_BOX_MAIN_ID, totalSlot);

    /// <summary>Whether so many would not fit. A stack takes any number.</summary>
    public bool IsInventoryFull(string inventoryID, SOItemData? itemData, int quantity) => IsFull(Store(inventoryID, itemData), itemData, quantity);

    /// <summary>As <see cref="IsInventoryFull"/>; whoever it belongs to, or the given player, also hears that there is no room.</summary>
    public bool CheckIfInventoryFullAndShowNotification(string inventoryID, SOItemData? itemData, int quantity, string playerID = "")
    {
        if (itemData == null || !IsInventoryFull(inventoryID, itemData, quantity))
            return false;
        TavroSaveNews.Refused.Raise((playerID.Length > 0 ? playerID : inventoryID, "Notification/InventoryFull"));
        return true;
    }

    public bool CheckIfInventoryHasSpaceAndShowNotification(string inventoryID, int emptySpace, bool showNotification)
    {
        if (GetInventoryData(inventoryID) is { } inventory && inventory.EmptyPlaces >= emptySpace)
            return true;
        if (showNotification)
            TavroSaveNews.Refused.Raise((inventoryID, "Notification/InsufficientInventorySpace"));
        return false;
    }

    /// <summary>
    /// Whether there is room for all of it at once: a single thing may go to its stack, of several each wants a place. Whoever it is for hears when there is
    /// none.
    /// </summary>
    public bool CheckIfAllFitsAndShowNotification(string inventoryID, IReadOnlyList<(SOItemData Item, int Quantity)> things) => things is [var (item, quantity)]
        ? !CheckIfInventoryFullAndShowNotification(inventoryID, item, quantity)
        : CheckIfInventoryHasSpaceAndShowNotification(
            inventoryID, things.Count(static thing => thing.Item.itemType == TGC.ItemType.Default), showNotification: true);

    public InventorySaveData? GetInventorySaveData(string inventoryID, string saveID) =>
        saveID == "null" ? null : GetInventoryData(inventoryID)?.GetSaveData(saveID);

    public InventorySaveData? GetInventorySaveData(string inventoryID, SOItemData? itemData, string targetedSaveId = "") =>
        RecordsOf(inventoryID, itemData, targetedSaveId).FirstOrDefault();

    public int GetSavedItemQuantity(string inventoryID, SOItemData? itemData, string targetedSaveId = "") =>
        RecordsOf(inventoryID, itemData, targetedSaveId).Sum(record => record.quantity);

    /// <summary>The same of several inventories; a store that they share counts once.</summary>
    public int GetSavedItemQuantity(IEnumerable<string> inventoryIDs, SOItemData? itemData) =>
        inventoryIDs.SelectMany(id => RecordsOf(id, itemData, "")).Distinct().Sum(record => record.quantity);

    /// <summary>One thing that a player has in his bag or on himself.</summary>
    public InventorySaveData? GetOwnedItem(string playerId, string saveID) =>
        GetInventorySaveData(playerId, saveID) ?? GetInventorySaveData(playerId + Config.INV_EQ_PREFIX, saveID);

    /// <summary>What a player has in his bag, or when nothing of it is there, on himself.</summary>
    public int GetOwnedQuantity(string playerId, SOItemData item) =>
        GetSavedItemQuantity(playerId, item) is > 0 and var held ? held : GetSavedItemQuantity(playerId + Config.INV_EQ_PREFIX, item);

    /// <summary>
    /// Adds items. Whether there is room is for the caller to ask: what finds none is not kept. Equipment comes one by one, with its own
    /// bonuses; what stacks joins the stack there is.
    /// </summary>
    /// <param name="customItemSaveID">The id of the new record; a stack of another id is then left alone, unless forced.</param>
    /// <param name="invIndex">The place that shows it.</param>
    public void GetNewItemData(string inventoryID, SOItemData? itemData, int quantity, string customItemSaveID = "", int invIndex = -1,
        int customAmunition = -1, int customDurability = -1, bool forceCombine = false)
    {
        if (itemData == null)
            return;
        var inventory = Store(inventoryID, itemData);
        if (IsCoin(itemData))
            TavroSaveNews.IncomeCounted.Raise(totalGoldObtained += quantity);

        bool isEquipment = itemData.category == TGC.ItemCategory.Equipment && !itemData.IsSeed();
        if (isEquipment)
            for (int i = 0; i < quantity; i++)
                InsertNewInventorySaveData(inventory, NewRecord(1, customDurability, customAmunition, Roll(itemData)), invIndex);
        else if (inventory != null && !itemData.stackable)
            for (int i = 0; i < quantity; i++)
                InsertNewInventorySaveData(inventory, NewRecord(1, -1, -1, []), invIndex);
        else if (inventory != null && FindStack(inventory, itemData, forceCombine ? "" : customItemSaveID) is { } stack)
            stack.quantity = (int)Math.Min((long)stack.quantity + quantity, int.MaxValue);
        else if (inventory != null)
            InsertNewInventorySaveData(inventory, NewRecord(quantity, 0, 0, []), invIndex);
        if (IsBag(itemData))
            CountAllPlaces();
        if (isEquipment || inventory != null)
            ReportItem(itemData, quantity);
        counts.AddOwnedItemCount(itemData.id, quantity);
        ItemsChanged();

        InventorySaveData NewRecord(int count, int durability, int ammunition, List<TavroAttributesBonusData> bonuses) => new()
        {
            id = customItemSaveID.Length > 0 ? customItemSaveID : NewItemId(),
            itemSOData = itemData,
            quantity = count,
            gradeTier = isEquipment ? itemData.grade : TGC.GradeTier.Common,
            curDurability = durability == -1 ? itemData.durability : durability,
            curAmmunition = ammunition == -1 ? itemData.ammunition : ammunition,
            bonusData = bonuses,
        };
    }

    /// <summary>The stack that more of an item joins; with an id, only the one that has it.</summary>
    private static InventorySaveData? FindStack(InventoryData inventory, SOItemData item, string id)
    {
        var stack = Array.FindLast(inventory.inventorySaveData, record => record?.itemSOData?.id == item.id);
        return id.Length == 0 || stack?.id == id ? stack : null;
    }

    /// <summary>Takes items away, from the last record to the first, and gives how many it took.</summary>
    public int UseItemData(string inventoryID, SOItemData? itemData, int quantity, string targetedSaveId = "")
    {
        if (itemData == null || itemData.itemType == TGC.ItemType.Skill || quantity <= 0
            || Store(inventoryID, itemData) is not { } inventory)
            return 0;
        int remaining = quantity;
        for (int i = inventory.inventorySaveData.Length - 1; i >= 0 && remaining > 0; i--)
        {
            if (inventory.inventorySaveData[i] is not { } record || record.itemSOData?.id != itemData.id
                || targetedSaveId.Length > 0 && record.id != targetedSaveId)
                continue;
            int taken = Math.Min(record.quantity, remaining);
            remaining -= taken;
            record.quantity -= taken;
            if (record.quantity <= 0)
                Take(inventory, record);
        }
        int used = quantity - remaining;
        if (IsCoin(itemData))
            totalGoldSpent += used;
        ReportItem(itemData, -used);
        ItemsChanged();
        return used;
    }

    /// <summary>Deletes one record.</summary>
    public void RemoveItem(string inventoryID, string saveID)
    {
        if (GetInventoryData(inventoryID) is not { } inventory || inventory.GetSaveData(saveID) is not { } record)
            return;
        Take(inventory, record);
        if (record.itemSOData != null)
            ReportItem(record.itemSOData, -record.quantity);
        ItemsChanged();
    }

    /// <summary>Exchanges one unit of an item for one of another.</summary>
    public void SwitchItem(string playerID, SOItemData fromItemData, SOItemData toItemData)
    {
        if (Store(playerID, fromItemData) != Store(playerID, toItemData))
            Log.Error("The Switched Items don't have the same Item Type!");
        else if (UseItemData(playerID, fromItemData, 1) == 1)
            GetNewItemData(playerID, toItemData, 1);
    }

    /// <summary>The first bag that the player owns.</summary>
    public SOItemData? GetPlayerAvailableBagItemData(string playerID) => BagsOf(playerID).FirstOrDefault();

    /// <summary>Counts the places that the player's bags give.</summary>
    public void UpdatePlayerInventoryAvailableSlot(string playerID)
    {
        AddStoresOf(playerID);
        CountPlaces(playerID);
    }

    private static bool IsCoin(SOItemData item) => item.itemType == TGC.ItemType.VirtualCurrency && item.id == Config.pawCoin?.id;

    private static bool IsBag(SOItemData item) => item is { category: TGC.ItemCategory.Bag, subCategory: TGC.ItemSubCategory.Inventory_Bag };

    /// <summary>Only players have a store out of sight.</summary>
    private bool IsBagOfPlayer(string inventoryID) => GetInventoryData(HiddenStoreOf(inventoryID)) != null;

    private static string HiddenStoreOf(string playerId) => $"{Config.INVENTORY_SHARED_HIDDEN_ID}_{playerId}";

    /// <summary>One that no item has: many are made in the same moment.</summary>
    private string NewItemId()
    {
        string id;
        do
            id = "i" + TavroMath.GetUniqueRandomPrefix();
        while (allInventorySaveData.Exists(inventory => inventory.IsSavDataExist(id)));
        return id;
    }

    private static void ReportItem(SOItemData item, int quantity) => TavroSaveNews.ItemChanged.Raise((item, quantity));

    private static bool IsFull(InventoryData? inventory, SOItemData? item, int quantity)
    {
        if (inventory == null || item == null)
            return true;
        if (item.stackable && inventory.GetSaveData(item) != null)
            return false;
        int empty = inventory.EmptyPlaces;
        return empty < quantity && !(item.stackable && empty > 0);
    }

    /// <summary>Better equipment is made with bonuses: a rare one has one, the best four.</summary>
    private static List<TavroAttributesBonusData> Roll(SOItemData item)
    {
        var bonuses = new List<TavroAttributesBonusData>();
        if (SOGameDatabase.core.GetEquipmentPotentialAttributesData(item.subCategory) is not { } potential)
            return bonuses;
        var random = GameLoop.Current.Random;
        for (int grade = 1; grade < (int)item.grade; grade++)
        {
            if (grade >= potential.grades.Length || potential.grades[grade].randAttributeData is not { Length: > 0 } pool)
            {
                Log.Warn($"'{item.id}' of grade {item.grade} has nothing to be given at {grade}.");
                continue;
            }
            float factor = random.Pick(_bonusFactors);
            var drawn = random.Pick(pool);
            bonuses.Add(new() { attribute = drawn.attribute, addType = drawn.addType, fromAttribute = drawn.fromAttribute, value = factor * drawn.value });
        }
        return bonuses;
    }

    /// <summary>Puts a record into the store and shows it. An id that already shows another item is exchanged for a new one.</summary>
    public void InsertNewInventorySaveData(InventoryData? inventory, InventorySaveData newSaveData, int invIndex)
    {
        if (inventory == null)
            return;
        int free = Array.IndexOf(inventory.inventorySaveData, null);
        if (free < 0)
        {
            Log.Warn($"'{newSaveData.itemSOData?.id}' finds no room in '{inventory.inventoryID}'.");
            return;
        }
        if (inventory.FindRecord(newSaveData.id) is { } other)
        {
            Log.Warn($"Item Save ID is already registered {other.itemSOData?.id} and {newSaveData.itemSOData?.id}: it gets a new one.");
            newSaveData.id = NewItemId();
        }
        inventory.inventorySaveData[free] = newSaveData;

        // A place that shows something else is not taken from it.
        int place = invIndex >= 0 && invIndex < inventory.inventoryDisplayId.Length && inventory.inventoryDisplayId[invIndex].Length == 0
            ? invIndex
            : Array.IndexOf(inventory.inventoryDisplayId, "");
        if (place >= 0)
            inventory.inventoryDisplayId[place] = newSaveData.id;
    }

    private static void Take(InventoryData inventory, InventorySaveData record)
    {
        inventory.inventorySaveData[Array.IndexOf(inventory.inventorySaveData, record)] = null;
        if (Array.IndexOf(inventory.inventoryDisplayId, record.id) is >= 0 and var place)
            inventory.inventoryDisplayId[place] = "";
    }

    internal void AddStore(string id, int slots) => AddInventoryData(id, slots, slots);

    /// <summary>Where the item goes that is meant for this inventory: some kinds have one of their own, and what a player
    /// wears out of sight is not in his bag.</summary>
    private InventoryData? Store(string inventoryID, SOItemData? item) => item == null ? null : GetInventoryData(
        item.GetInventoryID(inventoryID, isSharedInventoryID: item.itemType == TGC.ItemType.PlayerHidden && IsBagOfPlayer(inventoryID)));

    private IEnumerable<InventorySaveData> RecordsOf(string inventoryID, SOItemData? item, string saveId)
    {
        if (item == null || Store(inventoryID, item) is not { } inventory)
            yield break;
        foreach (var record in inventory.inventorySaveData)
            if (record?.itemSOData?.id == item.id && (saveId.Length == 0 || record.id == saveId))
                yield return record;
    }

    private IEnumerable<SOItemData> BagsOf(string playerId) =>
        from record in GetInventoryData(HiddenStoreOf(playerId))?.inventorySaveData ?? []
        where record?.itemSOData is { } item && IsBag(item)
        select record.itemSOData;

    private void CountAllPlaces()
    {
        foreach (var store in allInventorySaveData)
            if (IsBagOfPlayer(store.inventoryID))
                CountPlaces(store.inventoryID);
    }

    /// <summary>All bags together give no more places than there are.</summary>
    private void CountPlaces(string playerId) => UpdateInventoryTotalAvailableSlot(playerId,
        Math.Min(Config.INITIAL_INVENTORY_SLOTS + BagsOf(playerId).Sum(bag => bag.additionalSlot), GetInventoryData(playerId)?.inventorySaveData.Length ?? 0));

    /// <summary>Takes the place of the store of that id that a new game has; equipment and chests get at least the size they should have.</summary>
    internal void TakeInventory(InventoryData inventory)
    {
        var config = SOGameConfig.core;
        MakeIdsDiffer(inventory);
        if (inventory.inventoryID.EndsWith(config.INV_EQ_PREFIX, StringComparison.Ordinal))
            Expand(inventory, "Equipment", config.TOTAL_EQUIPMENT_SLOTS);
        else if (inventory.inventoryID == config.CHEST_MAIN_ID || inventory.inventoryID.Contains("ChestInventory", StringComparison.Ordinal))
            Expand(inventory, "Chest Inventory", config.MAX_INVENTORY_CHEST_SLOTS);
        inventory.totalAvailableSlot = Math.Min(inventory.totalAvailableSlot, inventory.inventorySaveData.Length);

        int known = allInventorySaveData.FindIndex(own => own.inventoryID == inventory.inventoryID);
        if (known < 0)
            allInventorySaveData.Add(inventory);
        else
            allInventorySaveData[known] = inventory;
    }

    private static void Expand(InventoryData inventory, string kind, int count)
    {
        int found = inventory.inventorySaveData.Length;
        inventory.Resize(count);
        if (inventory.inventorySaveData.Length != found)
            Log.Info($"Expanding {kind} Slots of '{inventory.inventoryID}': {found} -> {inventory.inventorySaveData.Length}");
    }

    /// <summary>Of two things of one id only the first would ever be seen.</summary>
    private void MakeIdsDiffer(InventoryData inventory)
    {
        var ids = new HashSet<string>();
        bool isChanged = false;
        foreach (var record in inventory.inventorySaveData)
            if (record != null && !ids.Add(record.id))
            {
                record.id = NewItemId();
                isChanged = true;
            }
        if (isChanged)
            inventory.Resize(inventory.inventorySaveData.Length);
    }
}
