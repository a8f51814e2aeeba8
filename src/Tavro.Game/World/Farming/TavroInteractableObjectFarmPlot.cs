using Tavro.Engine;

namespace Tavro.Game;

/// <summary>A tilled patch of ground: sown, watered every day, harvested. What is forgotten wilts, and an empty one grows over.</summary>
public sealed class TavroInteractableObjectFarmPlot : TavroInteractableObject
{
    private SceneObject? _crop;
    private string _shown = "";
    private int _idleDayCount, _wiltDayCount;

    /// <summary>None also for a seed that only a later version knows: its id is kept for that.</summary>
    public SOFarmSeedData? seedData { get; private set; }
    public bool IsEmpty => SeedId.Length == 0;

    private string SeedId
    {
        get;
        set
        {
            field = value;
            seedData = SOGameDatabase.core.GetFarmSeedData(value);
        }
    } = "";

    public bool IsWatered { get; private set; }
    public bool IsWilt { get; private set; }
    public bool IsPayoutReady => seedData != null && !IsWilt && Remaining <= 0;

    /// <summary>Days with water until it is ripe.</summary>
    public float Remaining => interactableObjectSaveData?.payoutElapsed ?? 0;

    public override float ArmLength => 0.8f;
    protected override bool CanBeTakenDown => false;      // that is for the shovel

    public override string Param => string.Join(':', SeedId, IsWatered ? Yes : No, _idleDayCount, IsWilt ? Yes : No, _wiltDayCount);

    protected override void Restore(string[] parameters)
    {
        SeedId = Field(parameters, 0);
        IsWatered = Field(parameters, 1) == Yes;
        _idleDayCount = Number(parameters, 2);
        IsWilt = Field(parameters, 3) == Yes;
        _wiltDayCount = Number(parameters, 4);
        Refresh();
    }

    public override IEnumerable<TavroIslandObjectUIKeyAction> GetActions(TavroPlayer player)
    {
        if (IsPayoutReady || IsWilt)
            yield return new("Harvest", picker =>
            {
                TavroVFXResources.Play("harvest", Object.Position, TavroAudioResources.farm_harvestCue);
                CollectPayout(picker);
            }) { State = TGC.UnitState.Harvesting };
    }

    public void Plant(SOFarmSeedData seed)
    {
        SeedId = seed.id;
        IsWilt = false;
        _wiltDayCount = 0;
        _idleDayCount = 0;
        interactableObjectSaveData!.payoutElapsed = seed.harvestTime;
        Refresh();
        _crop?.PunchScale(0.25f, 0.5f);
    }

    public void SetWatered()
    {
        IsWatered = true;
        Refresh();
    }

    /// <summary>Gives what has grown, or what is left of it, and is empty again; water stays in the ground. What still grows is left alone.</summary>
    public void CollectPayout(TavroPlayer player)
    {
        if (!IsPayoutReady && !IsWilt)
            return;
        var loot = IsWilt ? seedData?.wiltLoot : IsPayoutReady ? seedData?.loot : null;
        if (loot?.item is { } item)
            TavroMainController.core?.AddItem(player, item, loot.quantity);
        if (IsPayoutReady)
            Save.Counts.AddFarmHarvestCount(seedData!.id);
        SeedId = "";
        IsWilt = false;
        _wiltDayCount = 0;
        _idleDayCount = 0;
        Refresh();
    }

    protected override void DaysPassed(bool isRaining)
    {
        if (isRaining)
            IsWatered = true;
        Refresh();
        if (_idleDayCount >= (interactableSOData?.autoDestroyDayCount ?? 3))
            TavroWorldMgr.core?.RemoveIslandInteractableObject(this);
    }

    protected override void PassDay(bool isRaining)
    {
        bool wasWatered = IsWatered;
        IsWatered = isRaining;
        if (seedData is not { } seed)
        {
            (_idleDayCount, _wiltDayCount) = (IsEmpty ? _idleDayCount + 1 : 0, 0);
            return;
        }
        _idleDayCount = 0;
        // Rain in the morning comes too late for what was dry once too often.
        if (wasWatered || IsPayoutReady || !seed.canWilt)
            _wiltDayCount = 0;
        else if (!IsWilt && ++_wiltDayCount >= seed.wiltDayCount)
            IsWilt = true;
        if ((wasWatered || isRaining) && !IsWilt)
            interactableObjectSaveData!.payoutElapsed = MathF.Max(0, Remaining - 1);
    }

    /// <summary>Shows the ground and the crop as they are now.</summary>
    private void Refresh()
    {
        SaveParam();
        int stage = Remaining <= 0 ? 2 : Remaining <= (seedData?.harvestTime ?? 0) / 2 ? 1 : 0;
        string look = $"{SeedId} {stage} {IsWilt} {IsWatered}";
        if (look == _shown)
            return;
        _shown = look;
        var ground = Get<TavroInteractableSpawnedObjectFarmPlot>();
        if (IsWatered)
            ground.SetWatered();
        else if (IsWilt)
            ground.SetWilt();
        else
            ground.SetNormal();
        ShowCrop(seedData == null ? null : IsWilt ? seedData.wiltObject : seedData.farmSeedObjects.ElementAtOrDefault(stage));
    }

    private void ShowCrop(Template? template)
    {
        if (_crop?.Origin == template)
            return;
        if (_crop.IsLive())
            Pools.Game.Despawn(_crop);
        _crop = template == null ? null : Pools.Game.Spawn(template, parent: Object);
    }

    /// <summary>What came from the pool goes back there, before the plot goes.</summary>
    protected override void OnDisable()
    {
        if (Object.IsDestroyed)
            return;
        _shown = "";
        ShowCrop(null);
        Get<TavroInteractableSpawnedObjectFarmPlot>().Clear();
    }
}
