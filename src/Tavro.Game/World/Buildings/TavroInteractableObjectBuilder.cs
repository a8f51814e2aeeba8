using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A place where something could stand. Whoever brings what it takes sees it built, for good.</summary>
public sealed class TavroInteractableObjectBuilder : TavroInteractableObject
{
    private const float BuildTime = 0.95f;

    private readonly Routine _building = new();

    /// <summary>The term of its name.</summary>
    [Names<Terms>] public required string buildNameTerm { get; init; }

    /// <summary>What it will look like.</summary>
    [Names<Sprite>] public required string Picture { get; init; }

    /// <summary>Item ids with their quantities.</summary>
    [Names<SOItemData>] public required (string Item, int Quantity)[] buildRequirement { get; init; }

    /// <summary>What marks the place, and what stands there in the end.</summary>
    public required SceneObject Site { get; init; }
    public required SceneObject Finished { get; init; }

    /// <summary>What lies about elsewhere until then. It is no part of the site, which has an outline while somebody stands there.</summary>
    public SceneObject? Rubble { get; set; }

    public bool IsBuilt { get; private set; }

    public override string Param => IsBuilt ? Yes : No;
    public override bool HasIndicator => true;
    public override string IndicatorIcon => IsBuilt ? "" : interactableSOData?.brokenIcon ?? "";

    protected override void Restore(string[] parameters)
    {
        IsBuilt = Field(parameters, 0) == Yes;
        Show();
    }

    public override IEnumerable<TavroIslandObjectUIKeyAction> GetActions(TavroPlayer player)
    {
        if (!IsBuilt)
            yield return new("Build", Open);
    }

    /// <summary>What it takes, and what both players have gathered of it.</summary>
    public IEnumerable<(SOItemData Item, int Have, int Need)> GetCosts() =>
        SOGameDatabase.core.GetItems(buildRequirement).Select(row => (row.Item, Save.OwnedItems(row.Item), row.Quantity));

    /// <summary>Whether the players have all that the building takes. Nobody has what does not exist.</summary>
    public bool CanBuild => !IsBuilt && GetCosts().Count(cost => cost.Have >= cost.Need) == buildRequirement.Length;

    private void Open(TavroPlayer player)
    {
        if (!Occupy(player))
            return;
        player.character?.LookToTarget(Object.Position);
        OpenAlone(player, TavroPlayerMenuResourcesRef.MenuName.PlayerMenu_builder);
    }

    /// <summary>Takes what it costs. False when something is missing: then nothing is taken.</summary>
    public bool Build(TavroPlayer player)
    {
        if (!CanBuild || TavroGameData.IsEventPlaying())
            return false;
        foreach (var (item, _, need) in GetCosts().ToList())
        {
            Save.UseOwnedItems(player.SaveID, item, need);
            TavroMainController.core?.UseItemNotification(player, item, need, player.portrait, forceGlobalNotification: true);
        }
        TavroMainController.core?.UpdateGoldDisplay();
        IsBuilt = true;
        SaveParam();
        player.character?.LookToTarget(Object.Position);
        _building.Start(IEBuild(), this);
        return true;
    }

    private IEnumerator<Wait> IEBuild()
    {
        for (int blow = 0; blow < 3; blow++)
        {
            TavroVFXResources.Play("dust", Object.Position, TavroAudioResources.hammer_Cue);
            yield return Wait.Seconds(BuildTime / 4);
        }
        yield return Wait.Seconds(BuildTime / 4);
        BuildComplete();
    }

    /// <summary>Puts up the finished building, whoever has paid for it.</summary>
    public void BuildComplete()
    {
        IsBuilt = true;
        SaveParam();
        Show();
        TavroVFXResources.Play("sparkle", Object.Position + Vector3.UnitY, TavroAudioResources.buildingDropCue);
    }

    private void Show()
    {
        Site.Active = !IsBuilt;
        Finished.Active = IsBuilt;
        if (Rubble != null)
            Rubble.Active = !IsBuilt;
    }
}
