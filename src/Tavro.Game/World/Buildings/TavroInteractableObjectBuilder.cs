using System.Numerics;
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>A place where something could stand. Whoever brings what it takes sees it built, for good.</summary>
public sealed class TavroInteractableObjectBuilder : TavroInteractableObject
{
    private const string Yes = "2", No = "1";
    private const float BuildTime = 0.95f;

    private readonly Routine _building = new();

    /// <summary>The term of its name.</summary>
    [Names<Terms>] public required string buildNameTerm { get; init; }

    /// <summary>Item ids with their quantities.</summary>
    [Names<SOItemData>] public required (string Item, int Quantity)[] buildRequirement { get; init; }

    /// <summary>What marks the place, and what stands there in the end.</summary>
    public required SceneObject Site { get; init; }
    public required SceneObject Finished { get; init; }

    public bool IsBuilt { get; private set; }

    public override string Param => IsBuilt ? Yes : No;
    protected override bool HasIndicator => true;
    public override string IndicatorIcon => IsBuilt ? "" : "hammerOld";

    protected override void Restore(string[] parameters)
    {
        IsBuilt = Field(parameters, 0) == Yes;
        Show();
    }

    public override IEnumerable<TavroObjectAction> GetActions(TavroPlayer player)
    {
        if (!IsBuilt)
            yield return new("Build", Ask);
    }

    private IEnumerable<(SOItemData Item, int Have, int Need)> Costs(TavroPlayer player) =>
        SOGameDatabase.core.GetItems(buildRequirement).Select(row => (row.Item, row.Item.GetSavedQuantity(player.SaveID, player), row.Quantity));

    /// <summary>Nobody has what does not exist.</summary>
    private bool CanPay(TavroPlayer player) => Costs(player).Count(cost => cost.Have >= cost.Need) == buildRequirement.Length;

    private void Ask(TavroPlayer player)
    {
        var terms = GameLoop.Current.Terms;
        string costs = string.Join("\n", Costs(player).Select(cost => $"<color={(cost.Have < cost.Need ? "#C8452F" : "#4F8631")}>{terms.Translate(cost.Item.NameTerm)}  {cost.Have}/{cost.Need}</color>"));
        bool canPay = CanPay(player);
        TavroAudioResources.Play(canPay ? TavroAudioResources.ui_selectCue : TavroAudioResources.ui_invalidCue);
        string text = $"{terms.Translate(buildNameTerm)}\n{costs}";
        if (canPay)
            TavroDialogController.core?.AddDialog(TavroDialog.DialogType.Confirm, text, player, new("General/Build", () => Build(player)), new("General/Cancel"));
        else
            TavroDialogController.core?.AddDialog(TavroDialog.DialogType.Ok, text, player, new("General/Close"));
    }

    /// <summary>Takes what it costs. False when something is missing: then nothing is taken.</summary>
    public bool Build(TavroPlayer player)
    {
        if (IsBuilt || !CanPay(player))
            return false;
        foreach (var (item, _, need) in Costs(player))
            TavroUserData.GetSelectedPlayerData()!.UseItemData(item.GetInventoryID(player.SaveID, player), item, need);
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
            TavroVFX.Play("dust", Object.Position, TavroAudioResources.hammer_Cue);
            yield return Wait.Seconds(BuildTime / 4);
        }
        yield return Wait.Seconds(BuildTime / 4);
        BuildComplete();
    }

    /// <summary>It stands there, whoever has paid.</summary>
    public void BuildComplete()
    {
        IsBuilt = true;
        SaveParam();
        Show();
        TavroVFX.Play("sparkle", Object.Position + Vector3.UnitY, TavroAudioResources.buildingDropCue);
    }

    private void Show() => (Site.Active, Finished.Active) = (!IsBuilt, IsBuilt);
}
