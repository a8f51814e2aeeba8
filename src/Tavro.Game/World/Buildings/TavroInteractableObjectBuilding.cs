using Tavro.Engine;

namespace Tavro.Game;

/// <summary>What players have built. Some kinds give something every now and then, and some can grow; both take real seconds, whoever is there.</summary>
public sealed class TavroInteractableObjectBuilding : TavroInteractableObject
{
    /// <summary>Counts down to the next payout, or to the next level while they work on it.</summary>
    private readonly TavroTimeSync _timeSync = new() { IsRealtime = true, IsSyncWhileOffline = true };

    private TavroBuildingUpgradeData? Level => interactableSOData?.upgradeData.ElementAtOrDefault((interactableObjectSaveData?.level ?? 1) - 1);

    /// <summary>It has stood there for long, and has something to give to whoever comes first.</summary>
    public bool IsFullAtFirst { get; init; }

    public override float InitialPayout => IsFullAtFirst ? 0 : Level?.restockTime ?? 0;

    /// <summary>It is being raised to its next level: meanwhile it gives nothing.</summary>
    public bool IsUpgrading => interactableObjectSaveData is { IsUpgrading: true };

    private bool Pays => Level is { drops.Length: > 0, restockTime: > 0 };
    public bool IsPayoutReady => Pays && !IsUpgrading && _timeSync.timeElapsed <= 0;
    public override bool HasIndicator => Pays || base.HasIndicator;
    public override string IndicatorIcon => IsPayoutReady ? Level!.drops[0].item?.icon ?? "" : base.IndicatorIcon;

    public override bool HasTimers => Pays || interactableSOData is { upgradeData.Length: > 1 };

    public override void WriteTimers()
    {
        if (!HasTimers || interactableObjectSaveData is not { } record || record.interactableObject != this)
            return;
        if (record.IsUpgrading)
            (record.upgradeElapsed, record.upgradeEncryptedDate) = (_timeSync.timeElapsed, _timeSync.GetEncodedCurrentTime());
        else
        {
            record.payoutElapsed = _timeSync.timeElapsed;
            record.encryptedDate = _timeSync.GetEncodedCurrentTime();
        }
    }

    protected override void Restore(string[] parameters)
    {
        if (!HasTimers)
            return;
        Object.Add(_timeSync);
        StartTimer();
    }

    protected override void OnDisable() => WriteTimers();

    /// <summary>Goes on from its record; what has passed since then counts once.</summary>
    private void StartTimer()
    {
        var record = interactableObjectSaveData!;
        var (left, since) = record.IsUpgrading ? (record.upgradeElapsed, record.upgradeEncryptedDate) : (record.payoutElapsed, record.encryptedDate);
        _timeSync.DeInitialized();
        _timeSync.Initialize(left, since, autoRun: true, null, null, null, UpgradeFinish);
        if (_timeSync.CalculateElapsedBasedOnLastTimeDate() <= 0)
            UpgradeFinish();
    }

    /// <summary>Begins the work on its next level. False when there is none, or they are at it already.</summary>
    public bool Upgrade()
    {
        if (interactableObjectSaveData is not { IsUpgrading: false } record || interactableSOData?.upgradeData.ElementAtOrDefault(record.level) is not { } next)
            return false;
        record.IsUpgrading = true;
        record.upgradeElapsed = next.upgradeTime;
        record.upgradeEncryptedDate = _timeSync.GetEncodedCurrentTime();
        StartTimer();
        return true;
    }

    /// <summary>A new level looks different: another object takes its place.</summary>
    private void UpgradeFinish()
    {
        if (interactableObjectSaveData is not { IsUpgrading: true } record)
            return;
        record.IsUpgrading = false;
        record.upgradeElapsed = 0;
        // What was only put up now has its first level. And the build that began it may have known more of them.
        record.level = record.IsNewStructure ? 1 : Math.Min(record.level + 1, interactableSOData!.upgradeData.Length);
        record.IsNewStructure = false;
        record.payoutElapsed = Level!.restockTime;
        record.encryptedDate = _timeSync.GetEncodedCurrentTime();
        TavroWorldMgr.core!.Rebuild(this);
    }

    public override IEnumerable<TavroIslandObjectUIKeyAction> GetActions(TavroPlayer player)
    {
        if (IsPayoutReady)
            yield return new("Collect", collector => CollectPayout(collector)) { State = TGC.UnitState.Harvesting };
        else if (Pays && !IsUpgrading)
            yield return Tell("Check", TellTimeLeft);
        foreach (var note in ReadNote(Pays && !IsUpgrading ? 1 : 0))
            yield return note;
        if (CanBeTakenDown)
            yield return TakeDownAction;
    }

    private string TellTimeLeft() =>
        GameLoop.Current.Terms.Translate("Notification/ReadyIn").Replace("%_TIME", $"{MathF.Ceiling(_timeSync.timeElapsed / 60)}", StringComparison.Ordinal);

    /// <summary>False when something does not fit, or somebody was quicker: then nothing is given.</summary>
    public bool CollectPayout(TavroPlayer player)
    {
        if (!IsPayoutReady)
            return false;
        (SOItemData Item, int Quantity)[] payout = [.. Level!.drops.Where(static drop => drop.item != null).Select(static drop => (drop.item!, drop.quantity))];
        if (!Save.Items.CheckIfAllFitsAndShowNotification(player.SaveID, payout))
            return false;
        foreach (var (item, quantity) in payout)
            TavroMainController.core?.AddItem(player, item, quantity);
        (interactableObjectSaveData!.payoutElapsed, interactableObjectSaveData.encryptedDate) = (Level.restockTime, _timeSync.GetEncodedCurrentTime());
        StartTimer();
        player.character?.LookToTarget(Object.Position);
        return true;
    }

    /// <summary>Whoever takes it down has what it gives first. Without room for that it stays.</summary>
    protected override void TakeDown(TavroPlayer player)
    {
        if (!IsPayoutReady || CollectPayout(player))
            base.TakeDown(player);
    }
}
