using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Where a ring leads to: a list of places, and a look at the one that is chosen.</summary>
public sealed class TavroPanelTeleporter(TavroInteractableObjectTeleporter teleporter) : MenuPage
{
    private readonly Column _card = Sheet.Card();
    private SOIslandData? _chosen;

    public override (string, string)[]? Hints => _chosen == null ? [] : [("Teleport", "Select")];

    protected override Widget Layout()
    {
        ListRow[] rows = [.. TavroInteractableObjectTeleporter.GetDestinations().Select(place => new ListRow(place.Island.icon, $"Island/{place.Island.id}",
            IsHere(place.Island) ? "General/YouAreHere" : "", place.Type == TGC.CheckPointType.Field ? new IconView("flag", 36) : null) { Reached = () => Show(place.Island), Confirmed = () => Confirm(place.Island) })];
        if (rows.Length == 0)
            Sheet.Fill(_card, Sheet.Text("Signs/ring", 26));
        Area.Children.Add(new Sides { Grow = 1, SideWidth = 620, Children = { new ScrollBox { Children = { new Column { Gap = 9, Children = { rows } } } }, new Column { Children = { _card } } } });
        return Area;
    }

    private static bool IsHere(SOIslandData island) => island == TavroIslandManager.core?.currentIslandSOData;

    private void Show(SOIslandData island)
    {
        _chosen = island;
        Sheet.Fill(_card, new MapView { Grow = 1, H = 380, Map = $"map_{island.id}" }, Sheet.Text($"Island/{island.id}", 31, Weight.Title));
    }

    private void Confirm(SOIslandData island)
    {
        var terms = Engine.GameLoop.Current.Terms;
        if (IsHere(island))
            TavroMainController.core?.RequestGlobalNotification(TavroGameplayResources.notif_exclamationYellowSprite, terms.Translate("General/YouAreHere"), TavroAudioResources.ui_invalidCue);
        else
            TavroDialogController.core?.AddDialog(TavroDialog.DialogType.Confirm, $"{terms.Translate("Notification/TeleportTo")}\n<color=#185880>{terms.Translate($"Island/{island.id}")}</color>?", player,
                new("General/Teleport", () => Teleport(island)), new("General/Cancel"));
    }

    /// <summary>The menu goes first, so that the ring may use its players.</summary>
    private void Teleport(SOIslandData island)
    {
        player.activePlayerMenu?.Deactivate();
        TavroAudioResources.Play(TavroAudioResources.ui_finalSelectionCue);
        teleporter.Teleport(island, island.checkPointSpawnDirection);
    }
}
