using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Where one can go from here: a list of places, and a look at the one that is chosen.</summary>
/// <param name="destinations">Of places in the wild and of those where people live.</param>
/// <param name="travel">What takes the players there; without it they are there at once.</param>
public sealed class TavroPanelTeleporter(IEnumerable<(SOIslandData Island, TGC.CheckPointType Type)> destinations, Action<SOIslandData>? travel = null)
    : TavroMenuPanel
{
    private readonly Column _list = new() { Gap = 9 }, _card = Sheet.Card();
    private string _lastStone = "";

    public override (string, string)[]? Hints => null;

    protected override Widget Layout()
    {
        Area.Children.Add(Sheet.ListWithCard(_list, _card, cardWidth: 620));
        return Area;
    }

    private void Fill()
    {
        _lastStone = Save.Islands.currentCheckPointIslandID;
        ListRow[] rows = [.. destinations.Select(place => new ListRow(place.Island.icon, $"Island/{place.Island.id}",
            IsHere(place.Island) ? "General/YouAreHere" : "", place.Type == TGC.CheckPointType.Field ? new IconView("flag", 36) : null)
            {
                Reached = () => Show(place.Island), Confirmed = () => Confirm(place.Island),
            })];
        if (rows.Length == 0)
            Sheet.Fill(_card, Sheet.Text("Signs/ring", 26));
        _list.Children.Clear();
        _list.Children.Add(rows);
        if (travel != null && !destinations.Any(static place => IsHere(place.Island)))
            _list.Children.Add(new Column { Pad = new(16, 10), Children = { Sheet.Soft("Signs/ring_way_back", 21) } });
    }

    public override void Opened()
    {
        Fill();
        HintLine.Show(player, ("Close", "BackClose"));
        base.Opened();
    }

    /// <summary>The other player may touch this island's stone meanwhile.</summary>
    public override void Update()
    {
        if (_lastStone != Save.Islands.currentCheckPointIslandID)
            Opened();
    }

    private static bool IsHere(SOIslandData island) => island == TavroIslandManager.core?.currentIslandSOData;

    private void Show(SOIslandData island)
    {
        Sheet.Fill(
            _card, new MapView { Grow = 1, H = 380, Map = $"map_{island.id}" },
            Sheet.Text($"Island/{island.id}", 31, Weight.Title), Sheet.Text($"IslandText/{island.id}", 21));
        if (IsHere(island))
            HintLine.Show(player, ("Close", "BackClose"));
        else
            HintLine.Show(player, ("Teleport", "Select"), ("Close", "BackClose"));
    }

    private void Confirm(SOIslandData island)
    {
        var terms = Engine.GameLoop.Current.Terms;
        if (IsHere(island))
            TavroMainController.core?.RequestGlobalNotification(
                TavroGameplayResources.notif_exclamationYellowSprite, terms.Translate("General/YouAreHere"), TavroAudioResources.ui_invalidCue);
        else
            TavroDialogController.core?.AddDialog(
                TavroDialog.DialogType.Confirm,
                terms.Translate("Notification/TeleportTo")
                    .Replace("%_PLACE", $"<color=#185880>{terms.Translate($"Island/{island.id}")}</color>", StringComparison.Ordinal), player,
                new("General/Teleport", () => Teleport(island)), new("General/Cancel"));
    }

    /// <summary>The menu goes first, so that whatever takes them may use its players. Nobody leaves while a story is told.</summary>
    private void Teleport(SOIslandData island)
    {
        player.activePlayerMenu?.Deactivate();
        if (TavroGameData.IsEventPlaying())
            return;
        TavroAudioResources.Play(TavroAudioResources.ui_finalSelectionCue);
        if (travel != null)
            travel(island);
        else
            TavroIslandTeleporter.Travel(new(island, island.checkPointSpawnDirection));
    }
}
