using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Something to read. It can also be a thing that only stands there, with nothing written on it.</summary>
public sealed partial class TavroInteractableObjectRoadSign : TavroInteractableObject
{
    /// <summary>The term of what it says.</summary>
    public string popupString { get; init; } = "";

    /// <summary>Ids of what the text names by number: "%_ISLAND_0" is the name of the first island here.</summary>
    public string[] islandData { get; init; } = [];
    public string[] itemData { get; init; } = [];
    public string[] unitData { get; init; } = [];
    public string[] stringData { get; init; } = [];

    [GeneratedRegex("%_(ISLAND|ITEM|UNIT|STR)_([0-9]+)")]
    private static partial Regex Placeholder { get; }

    /// <summary>What stands there, with all names filled in. A number that stands for nothing is left.</summary>
    public string DecryptText(string text) => Placeholder.Replace(text, match =>
    {
        var (ids, family) = match.Groups[1].Value switch { "ISLAND" => (islandData, "Island/"), "ITEM" => (itemData, "Items/"), "UNIT" => (unitData, "Units/"), _ => (stringData, "") };
        if (!int.TryParse(match.Groups[2].Value, NumberStyles.None, CultureInfo.InvariantCulture, out int index) || index >= ids.Length)
            return match.Value;
        return family.Length > 0 ? GameLoop.Current.Terms.Translate(family + ids[index]) : ids[index];
    });

    public override IEnumerable<TavroObjectAction> GetActions(TavroPlayer player)
    {
        if (popupString.Length > 0)
            yield return new("Read", reader => TavroDialogController.core?.AddDialog(TavroDialog.DialogType.Ok, DecryptText(GameLoop.Current.Terms.Translate(popupString)), reader, new("General/Close")));
    }
}

/// <summary>Fills a watering can.</summary>
public sealed class TavroInteractableObjectWater : TavroInteractableObject
{
    public override IEnumerable<TavroObjectAction> GetActions(TavroPlayer player)
    {
        if (player.character?.currentUsedWeaponItemData is { weaponBaseData.id: TGC.WeaponBase.Watering_Can } can && player.character.currentUsedWeaponSaveData!.curAmmunition < can.ammunition)
            yield return new("FillWater", Fill);
    }

    private void Fill(TavroPlayer player)
    {
        var can = player.character!.currentUsedWeaponSaveData!;
        can.curAmmunition = can.itemSOData!.ammunition;
        TavroUserData.GetSelectedPlayerData()!.ItemsChanged();
        player.character.LookToTarget(Object.Position);
        TavroVFX.Play("splash", player.character.Object.Position + player.character.Object.Forward * 0.6f, "splash");
        player.RequestNotification("drop", GameLoop.Current.Terms.Translate("Notification/WaterFilled"));
    }
}

/// <summary>A place to sleep.</summary>
public sealed class TavroInteractableObjectBed : TavroInteractableObject
{
    /// <summary>Where one climbs in, and where one's feet lie, seen from the bed.</summary>
    public Vector3 Edge { get; init; } = new(1, 0, 0.2f);
    public Vector3 Feet { get; init; } = new(0, 0.2f, 0.93f);

    public override IEnumerable<TavroObjectAction> GetActions(TavroPlayer player)
    {
        // The first player says when the day is over.
        if (player.character is { isMaster: true })
            yield return new("Sleep", _ => TavroMainController.core?.PlayerShowSleepConfirmation(this));
    }
}

/// <summary>A chest with an inventory. Chests of one id share what is in them.</summary>
public sealed class TavroInteractableObjectChest : TavroInteractableObject
{
    /// <summary>Empty: it has an inventory of its own.</summary>
    public string sharedInventoryId { get; init; } = "";

    public string InventoryId => sharedInventoryId.Length > 0 ? sharedInventoryId : $"ChestInventory_{interactableObjectSaveData!.saveId}";

    /// <summary>Whether it sells over night what is put in.</summary>
    public bool IsSellingBox { get; init; }

    public override IEnumerable<TavroObjectAction> GetActions(TavroPlayer player) => [new(IsSellingBox ? "Sell" : "Open", Open)];

    /// <summary>What lies in it when it is opened for the first time: item ids with their quantities.</summary>
    public (string Item, int Quantity)[] initialItems { get; init; } = [];

    private void Open(TavroPlayer player)
    {
        if (!Occupy(player))
            return;
        var save = TavroUserData.GetSelectedPlayerData()!;
        int slots = interactableSOData?.availableSlots ?? 15;
        if (save.GetInventoryData(InventoryId) == null)
        {
            save.AddInventoryData(InventoryId, Math.Max(slots, SOGameConfig.core.MAX_INVENTORY_CHEST_SLOTS), slots);
            foreach (var (id, quantity) in initialItems)
                save.GetNewItemData(InventoryId, SOGameDatabase.core.GetItemData(id), quantity);
        }
        TavroAudioResources.Play(TavroAudioResources.openChestCue);
        player.character?.LookToTarget(Object.Position);
        player.SetActivePlayerMenu<TavroMenuChestInventory>(menu => menu.Chest = this);
    }
}

/// <summary>A chest that gives what is in it once. Some want a key.</summary>
public sealed class TavroInteractableObjectTreasureChest : TavroInteractableObject
{
    private const string Opened = "2";

    private bool _isOpened;

    /// <summary>Item ids with their quantities.</summary>
    public required (string Item, int Quantity)[] Loot { get; init; }

    /// <summary>The item that it takes for opening.</summary>
    public string Key { get; init; } = "";

    public override string Param => _isOpened ? Opened : "1";

    protected override void Restore(string[] parameters) => _isOpened = Field(parameters, 0) == Opened;

    public override IEnumerable<TavroObjectAction> GetActions(TavroPlayer player)
    {
        if (!_isOpened)
            yield return new("Open", Open);
    }

    private void Open(TavroPlayer player)
    {
        var save = TavroUserData.GetSelectedPlayerData()!;
        if (Key.Length > 0 && save.UseItemData(player.SaveID, SOGameDatabase.core.GetItemData(Key), 1) != 1)
        {
            player.RequestNotification("lock", GameLoop.Current.Terms.Translate("Notification/NeedKeyToOpen"));
            TavroAudioResources.Play(TavroAudioResources.ui_invalidCue);
            return;
        }
        // It is theirs as soon as it is open; what one sees comes after.
        _isOpened = true;
        SaveParam();
        player.character?.LookToTarget(Object.Position);
        TavroVFX.Play("sparkle", Object.Position + Vector3.UnitY * 0.7f, TavroAudioResources.openChestCue);
        foreach (var (id, quantity) in Loot)
            if (SOGameDatabase.core.GetItemData(id) is { } item)
                TavroMainController.core?.AddItem(player, item, quantity);
    }
}

/// <summary>Can be picked up and put somewhere else.</summary>
public sealed class TavroInteractableObjectTransferable : TavroInteractableObject
{
    public override IEnumerable<TavroObjectAction> GetActions(TavroPlayer player) => [new("Carry", carrier => carrier.character?.OnCarrying(this))];

    protected override void Restore(string[] parameters)
    {
        // One of the scene stands where it was last put down.
        if (interactableObjectSaveData is { mode: TGC.IslandObjectMode.Premade } record && record.interactablePosition != default)
            (Object.Position, Object.Yaw) = (record.interactablePosition, record.interactableEulerAngle.Y);
    }
}

/// <summary>What players have built. Some kinds give something every few days. The hammer takes it down again.</summary>
public sealed class TavroInteractableObjectBuilding : TavroInteractableObject
{
    private TavroBuildingUpgradeData? Level => interactableSOData?.upgradeData.ElementAtOrDefault((interactableObjectSaveData?.level ?? 1) - 1);

    public override float InitialPayout => Level?.restockTime ?? 0;

    public bool IsPayoutReady => Level is { drops.Length: > 0, restockTime: > 0 } && interactableObjectSaveData!.payoutElapsed <= 0;

    protected override void PassDay(bool isRaining) => interactableObjectSaveData!.payoutElapsed = MathF.Max(0, interactableObjectSaveData.payoutElapsed - 1);

    public override IEnumerable<TavroObjectAction> GetActions(TavroPlayer player)
    {
        if (IsPayoutReady)
            yield return new("Collect", collector => CollectPayout(collector)) { State = TGC.UnitState.Harvesting };
        if (interactableObjectSaveData?.mode == TGC.IslandObjectMode.UGC)
            yield return new("Destroy", _ => TakeDown()) { Key = 3, State = TGC.UnitState.HammeringWall, Tool = TGC.WeaponBase.Hammer };
    }

    /// <summary>False when something did not fit: it stays ready for the rest.</summary>
    public bool CollectPayout(TavroPlayer player)
    {
        var save = TavroUserData.GetSelectedPlayerData()!;
        foreach (var drop in Level!.drops)
        {
            if (drop.item == null || save.CheckIfInventoryFullAndShowNotification(player, drop.item.GetInventoryID(player.SaveID, player), drop.item, drop.quantity))
                return false;
            TavroMainController.core?.AddItem(player, drop.item, drop.quantity);
        }
        interactableObjectSaveData!.payoutElapsed = Level.restockTime;
        player.character?.LookToTarget(Object.Position);
        return true;
    }

    public override bool IsWorkableWith(SOItemData tool) => tool.weaponBaseData?.id == TGC.WeaponBase.Hammer && interactableObjectSaveData?.mode == TGC.IslandObjectMode.UGC;
    public override void TakeHit(TavroCharacter character, SOItemData tool) => TakeDown();

    /// <summary>Whoever built it gets it back.</summary>
    private void TakeDown()
    {
        TavroVFX.Play("dust", Object.Position, TavroAudioResources.buildingDestroyCue);
        if (interactableSOData?.itemData is { } item)
            TavroItemObjectLootSpawner.Drop(Object.Position + Vector3.UnitY * 0.4f, [(item, 1)]);
        TavroWorldMgr.core!.RemoveIslandInteractableObject(this);
    }
}
