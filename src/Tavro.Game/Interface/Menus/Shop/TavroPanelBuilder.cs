/*
 * Shows a building site's picture and costs and leads the player through building it. Opened fills
 * the card and the list; the button and each cost row lead to Confirm, which asks a question, and
 * only a yes reaches Build. Whether it can be built is decided by the site, and both steps answer
 * a no through Refuse.
 */
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>What a building site takes, and how much of it its player has.</summary>
public sealed class TavroPanelBuilder(TavroInteractableObjectBuilder builder) : TavroMenuPanel
{
    private readonly Column _list = new() { Gap = 9 }, _card = Sheet.Card();

    protected override Widget Layout()
    {
        Area.Children.Add(Sheet.ListWithCard(_list, _card, cardWidth: 620));
        return Area;
    }

    public override void Opened()
    {
        Sheet.Fill(
            _card, new Widget { Grow = 1, H = 340, Skin = Theme.Stage, Children = { new IconView(builder.Picture, 300) { At = At.Center } } },
            Sheet.Text(builder.buildNameTerm, 29, Weight.Title),
            builder.CanBuild ? Sheet.Do(player, "General/Build", "Select", Confirm) : null);
        // Opened fills the same list each time, so without this the rows would pile up when it
        // runs again.
        _list.Children.Clear();
        foreach (var (item, have, need) in builder.GetCosts())
            _list.Children.Add(new ListRow(item.icon, item.NameTerm, "", new TavroUIToolTipReqItem(new(item, have, need))) { Confirmed = Confirm });
        base.Opened();
    }

    private void Confirm()
    {
        // The button is missing when the site cannot be built, but the cost rows still lead here.
        if (!builder.CanBuild)
        {
            Refuse();
            return;
        }
        string site = GameLoop.Current.Terms.Translate(builder.buildNameTerm);
        TavroAudioResources.Play(TavroAudioResources.ui_selectCue);
        TavroDialogController.core?.AddDialog(
            TavroDialog.DialogType.Confirm, TavroPanelShopConfirmation.Whether("Build", site, "185880", isNamed: false), player,
            new("General/Build", Build), TavroDialog.Answer.No());
    }

    /// <summary>The other player may have spent the coins while the question was open: the site looks again before it takes anything.</summary>
    private void Build()
    {
        if (builder.Build(player))
            TavroAudioResources.Play(TavroAudioResources.ui_finalSelectionCue);
        else
            Refuse();
        // The menu closes after a refusal as well as after a success, so the costs listed before
        // the attempt do not stay on screen.
        player.activePlayerMenu?.Deactivate();
    }

    private static void Refuse() => TavroMainController.core?.RequestGlobalNotification(TavroGameplayResources.notif_exclamationYellowSprite,
        GameLoop.Current.Terms.Translate("Notification/InsufficientRequirementForBuild"), TavroAudioResources.ui_invalidCue);
}
