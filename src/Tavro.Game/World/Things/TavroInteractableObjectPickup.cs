using System.Globalization;
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Something that lies or grows there for whoever finds it: once, or again after some days.</summary>
public sealed class TavroInteractableObjectPickup : TavroInteractableObject
{
    private int _takenOn;

    [Names<SOItemData>] public required string pickupItemData { get; init; }
    public int quantity { get; init; } = 1;

    /// <summary>It has to be pulled out of the ground.</summary>
    public bool isPlanted { get; init; }

    /// <summary>Seconds of gathering; 0 takes it at once.</summary>
    public float timeToPickup { get; init; }

    /// <summary>So many days later there is another one; 0 for never.</summary>
    public int returnsAfterDays { get; init; }

    public bool IsPickuped { get; private set; }

    public override string Param => !IsPickuped ? No : returnsAfterDays == 0 ? Yes : string.Create(CultureInfo.InvariantCulture, $"{Yes}:{_takenOn}");

    protected override void Restore(string[] parameters)
    {
        IsPickuped = Field(parameters, 0) == Yes;
        _takenOn = Number(parameters, 1);
        DaysPassed(isRaining: false);
    }

    protected override void DaysPassed(bool isRaining)
    {
        if (IsPickuped && returnsAfterDays > 0 && Save.currentDay - _takenOn >= returnsAfterDays)
        {
            IsPickuped = false;
            SaveParam();
        }
        Object.Active = !IsPickuped;
    }

    public override IEnumerable<TavroIslandObjectUIKeyAction> GetActions(TavroPlayer player)
    {
        if (IsPickuped || interactedPlayer != null || !IsItsTime)
            return ReadNote();
        return [timeToPickup > 0 ? new("Collect", finder => Pickup(finder))
            : new(isPlanted ? "Obtain" : "PickUp", finder => Pickup(finder)) { State = isPlanted ? TGC.UnitState.PullingUp : TGC.UnitState.PickUp },
            .. ReadNote(key: 1)];
    }

    /// <summary>False when it is gone, or another one is at it.</summary>
    public bool Pickup(TavroPlayer player)
    {
        if (IsPickuped || !Occupy(player))
            return false;
        if (timeToPickup == 0)
            PickupItem(player);
        else if (player.character?.Begin(TGC.UnitState.Gathering, this) == true)
            Routine.Run(IEGather(player), this);
        else
            interactedPlayer = null;
        return true;
    }

    /// <summary>Whoever is disturbed gets nothing, and it is free again.</summary>
    private IEnumerator<Wait> IEGather(TavroPlayer player)
    {
        yield return Wait.Until(() => player.character is not { walk.IsAutoMoving: true });      // he may have to come up to it first
        var gathering = new Countdown(timeToPickup);
        TavroWorldNews.CountdownBegan.Raise((gathering, Object));
        while (player.character is { curState: TGC.UnitState.Gathering })
        {
            yield return Wait.Frame;
            if (!gathering.Tick(Clock.Delta))
                continue;
            PickupItem(player);
            yield break;
        }
        gathering.Stop();
        interactedPlayer = null;
    }

    public void PickupItem(TavroPlayer player)
    {
        interactedPlayer = null;
        if (IsPickuped || SOGameDatabase.core.GetItemData(pickupItemData) is not { } item)
            return;
        if (player.character is { curState: TGC.UnitState.Gathering } gatherer)
            gatherer.ChangeState(TGC.UnitState.Idle);
        IsPickuped = true;
        _takenOn = Save.currentDay;
        SaveParam();
        TavroMainController.core?.AddItem(player, item, quantity);
        TavroVFXResources.Play("sparkle", Object.Position, TavroAudioResources.cue_default_pickup);
        Object.Active = false;
    }
}
