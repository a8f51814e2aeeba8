/*
 * Lists the pinned items, shows on the card what the reached one costs, and lets the player unpin
 * it. MakeLine keeps each row in _lines and its Reached sets _chosen, on which the hint and the
 * unpin key depend. Update compares the number of pins with the one noted in Opened and builds the
 * list again when it differs.
 */
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>What the players want to have: where it is to be had, what it takes, and how much of that lies ready.</summary>
public sealed class TavroPanelPinnedItem : PanelWithList
{
    /// <summary>
    /// From a pin to its row, so that Update can find the same pin again among the new rows.
    /// </summary>
    private readonly Dictionary<TavroSavePlayer.PinnedCraftItemSaveData, ListRow> _lines = [];
    private TavroSavePlayer.PinnedCraftItemSaveData? _chosen;
    private int _count;

    public override (string, string)[]? Hints => _chosen == null ? [] : [("UnpinItem", "PinItem")];

    protected override string EmptyTerm => "Menu/NothingPinned";

    protected override IEnumerable<Widget> MakeLines() => Save.Pins.allPinnedCraftItemSaveData.Where(static pin => pin.itemData != null).Select(MakeLine);

    public override void Opened()
    {
        (_chosen, _count) = (null, Save.Pins.allPinnedCraftItemSaveData.Count);
        _lines.Clear();
        base.Opened();
    }

    private ListRow MakeLine(TavroSavePlayer.PinnedCraftItemSaveData pin)
    {
        var (item, terms) = (pin.itemData!, GameLoop.Current.Terms);
        // Empty ids are dropped before joining, so the dot stands only between two names; with
        // just one id set, that name stands alone.
        string place = string.Join(" · ", new[] { ("Units/", pin.islandShopUnitId), ("Island/", pin.islandShopId) }.Where(static part => part.Item2.Length > 0)
            .Select(part => terms.Translate(part.Item1 + part.Item2)));
        return _lines[pin] = new(
            item.icon, item.NameTerm, place,
            new Label($"({Sheet.Owned(Save.Items.GetOwnedQuantity(player.SaveID, item))})", 19) { Weight = Weight.Bold, Color = Theme.InkSoft })
        {
            Reached = () =>
            {
                _chosen = pin;
                Sheet.Fill(
                    Card, Sheet.Head(item.icon, item.NameTerm, place, 112), Sheet.About(item.GetAutomatedDescription()),
                    new TavroUIToolTipRequirement("Menu/Needs", TavroShopping.CostsOf(player, pin)));
            },
        };
    }

    public override void Update()
    {
        // Removing the pin changes the count, so the player's own unpinning goes through the same
        // rebuilding below as the other player's.
        if (_chosen != null && player.baseInput.KeyDown("PinItem"))
        {
            Save.Pins.RemovePinnedCraftItem(_chosen.id);
            Save.Items.ItemsChanged();
            TavroAudioResources.Play(TavroAudioResources.ui_selectCue);
        }
        // The other player may have let one go.
        if (_count == Save.Pins.allPinnedCraftItemSaveData.Count)
            return;
        // Kept aside because Opened sets _chosen to null and clears _lines. A pin that is gone has
        // no new row, and the lookup gives null.
        var before = _chosen;
        Opened();
        // Whoever reads about another one stays there, or he would let go of the first.
        if (before != null)
            Area.Go(_lines.GetValueOrDefault(before));
        // Comes last, since Hints depends on the _chosen that the rebuilding has left.
        HintLine.Show(player, [.. Hints!, ("Close", "BackClose")]);
    }
}
