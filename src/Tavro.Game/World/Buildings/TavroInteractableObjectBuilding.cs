using System.Numerics;

namespace Tavro.Game;

/// <summary>What players have built. Some kinds give something every few days, and some can grow. The hammer takes it down again.</summary>
public sealed class TavroInteractableObjectBuilding : TavroInteractableObject
{
    private int _shownLevel;

    private TavroBuildingUpgradeData? Level => interactableSOData?.upgradeData.ElementAtOrDefault((interactableObjectSaveData?.level ?? 1) - 1);

    public override float InitialPayout => Level?.restockTime ?? 0;

    /// <summary>They work on its next level: meanwhile it gives nothing.</summary>
    public bool IsUpgrading => interactableObjectSaveData is { IsUpgrading: true };

    private bool Pays => Level is { drops.Length: > 0, restockTime: > 0 };
    public bool IsPayoutReady => Pays && !IsUpgrading && interactableObjectSaveData!.payoutElapsed <= 0;
    protected override bool HasIndicator => Pays || base.HasIndicator;
    public override string IndicatorIcon => IsPayoutReady ? Level!.drops[0].item?.icon ?? "" : base.IndicatorIcon;

    protected override void Restore(string[] parameters) => _shownLevel = interactableObjectSaveData!.level;

    /// <summary>Begins the work on its next level. False when there is none, or they are at it already.</summary>
    public bool Upgrade()
    {
        if (interactableObjectSaveData is not { IsUpgrading: false } record || interactableSOData?.upgradeData.ElementAtOrDefault(record.level) is not { } next)
            return false;
        (record.IsUpgrading, record.upgradeElapsed) = (true, next.upgradeTime);
        if (next.upgradeTime <= 0)
        {
            UpgradeFinish(record);
            ShowLevel();
        }
        return true;
    }

    protected override void PassDay(bool isRaining)
    {
        var record = interactableObjectSaveData!;
        if (!record.IsUpgrading)
            record.payoutElapsed = MathF.Max(0, record.payoutElapsed - 1);
        else if (--record.upgradeElapsed <= 0)
            UpgradeFinish(record);
    }

    private void UpgradeFinish(TavroSavePlayer.IslandInteractableObjectSaveData record) =>
        (record.IsUpgrading, record.upgradeElapsed, record.level, record.payoutElapsed) = (false, 0, record.level + 1, interactableSOData!.upgradeData[record.level].restockTime);

    protected override void DaysPassed(bool isRaining) => ShowLevel();

    /// <summary>A new one looks different.</summary>
    private void ShowLevel()
    {
        if (_shownLevel != interactableObjectSaveData!.level)
            TavroWorldMgr.core!.Rebuild(this);
    }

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
