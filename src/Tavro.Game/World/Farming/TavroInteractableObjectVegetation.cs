using Tavro.Engine;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>A tree, a bush or a rock on wild ground. It grows by the day; felled young, it gives little.</summary>
public sealed class TavroInteractableObjectVegetation : TavroInteractableObject
{
    private const int HalfGrown = 1, Grown = 2;

    private TavroIslandObjectUIKeyAction[]? _harvest;

    public required SOVegetationData vegetationSOData { get; init; }

    /// <summary>How each stage looks, or each of its sort.</summary>
    public required Mesh[] Looks { get; init; }

    /// <summary>The stage that is shown, or which of its sort it is when it doesn't grow; -1 before it has a record.</summary>
    public int currentVegetationLevel { get; private set; } = -1;

    public override SOInteractableObjectData? interactableSOData => vegetationSOData.vegInteractableSOData[Math.Max(0, currentVegetationLevel)];
    public override string Param => vegetationSOData.id;
    public override float InitialPayout => vegetationSOData.isGrowing ? vegetationSOData.growTime : 0;

    /// <summary>Bushes and fruit can be picked by hand when they are grown; wood and stone want a tool.</summary>
    public bool IsPayoutReady => vegetationSOData.isGrowing && currentVegetationLevel == Grown
        && interactableSOData is { IslandObjectType: TGC.IslandObjectType.Plant } && interactableObjectSaveData?.state != TGC.IslandObjectState.Destroyed;

    public override IEnumerable<TavroIslandObjectUIKeyAction> GetActions(TavroPlayer player) =>
        IsPayoutReady ? _harvest ??= [new("Harvest", CollectPayout) { State = TGC.UnitState.Harvesting }] : [];

    /// <summary>Gives all that it bears, and is gone. What does not fit into the bag lies at his feet.</summary>
    public void CollectPayout(TavroPlayer player)
    {
        // Somebody else may have been quicker, with his hands or with a blade.
        if (!IsPayoutReady || Object.IsDestroyed)
            return;
        TavroVFXResources.Play("harvest", Object.Position, TavroAudioResources.farm_harvestCue);
        foreach (var drop in interactableSOData!.upgradeData[0].drops)
            if (drop.item is { } item)
                TavroMainController.core?.AddItem(player, item, drop.quantity);
        TavroWorldMgr.core?.RemoveIslandInteractableObject(this);
    }

    /// <summary>Only trembles: somebody tries it with the wrong thing, and is told which tool it takes.</summary>
    public void Withstand(TavroPlayer player)
    {
        Tremble();
        if (interactableSOData?.IslandObjectType is TGC.IslandObjectType.Trees)
            player.WarnOnce("Notification/WantsAxe");
        else if (interactableSOData?.IslandObjectType is TGC.IslandObjectType.Rock)
            player.WarnOnce("Notification/WantsPickaxe");
    }

    protected override void Restore(string[] parameters) => ShowStage();

    protected override void PassDay(bool isRaining) => interactableObjectSaveData!.payoutElapsed = MathF.Max(0, interactableObjectSaveData.payoutElapsed - 1);

    protected override void DaysPassed(bool isRaining) => ShowStage();

    private void ShowStage()
    {
        var record = interactableObjectSaveData!;
        int stage = !vegetationSOData.isGrowing ? Math.Max(0, Array.IndexOf(vegetationSOData.vegInteractableSOData, record.interactableObjectSOData))
            : record.payoutElapsed <= 0 ? Grown : record.payoutElapsed <= vegetationSOData.growTime / 2 ? HalfGrown : 0;
        if (stage == currentVegetationLevel)
            return;
        bool hasGrown = currentVegetationLevel >= 0;
        currentVegetationLevel = stage;
        Get<Model>().Mesh = Looks[stage];
        if (record.interactableObjectSOData == interactableSOData && !hasGrown)
            return;
        // A new stage is unhurt.
        record.interactableObjectSOData = interactableSOData;
        record.currentHP = interactableSOData!.maxHP;
        if (hasGrown)
            Object.PunchScale(0.2f, 0.6f);
    }
}
