using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;
using Tavro.Engine;
using Tavro.Engine.Animation;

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
    private const float ScoopTime = 1, FullAfter = 0.4f;

    /// <summary>How one bends down to it.</summary>
    public Clip? interactionClip { get; init; }

    public override IEnumerable<TavroObjectAction> GetActions(TavroPlayer player)
    {
        if (player.character?.currentUsedWeaponItemData is { weaponBaseData.id: TGC.WeaponBase.Watering_Can } can && player.character.currentUsedWeaponSaveData!.curAmmunition < can.ammunition)
            yield return new("FillWater", Fill);
    }

    private void Fill(TavroPlayer player)
    {
        var character = player.character!;
        character.LookToTarget(Object.Position);
        if (interactionClip != null)
            character.DoConversationAnimation(interactionClip, forSeconds: ScoopTime);
        Routine.After(FullAfter, () => Scoop(player, character), this);
    }

    /// <summary>He may hold something else by now.</summary>
    private static void Scoop(TavroPlayer player, TavroCharacter character)
    {
        TavroVFX.Play("splash", character.Object.Position + character.Object.Forward * 0.6f, "splash");
        if (character.currentUsedWeaponItemData is not { weaponBaseData.id: TGC.WeaponBase.Watering_Can } can)
            return;
        character.currentUsedWeaponSaveData!.curAmmunition = can.ammunition;
        TavroUserData.GetSelectedPlayerData()!.ItemsChanged();
        player.TriggerUIQuantityDisplay();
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

    private bool Pays => Level is { drops.Length: > 0, restockTime: > 0 };
    public bool IsPayoutReady => Pays && interactableObjectSaveData!.payoutElapsed <= 0;
    protected override bool HasIndicator => Pays || base.HasIndicator;
    public override string IndicatorIcon => IsPayoutReady ? Level!.drops[0].item?.icon ?? "" : base.IndicatorIcon;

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
