using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>What a player carries, and what of it is at hand.</summary>
public sealed class BagPage : MenuPage
{
    private readonly Label _room = new("", 22) { Color = Theme.InkSoft, Weight = Weight.Bold }, _gold = UIKit.Bold("", 26);
    private TavroBagPanel _panel = null!;
    private TavroInventory _bag = null!;

    public override (string, string)[]? Hints => null;

    protected override Widget Layout()
    {
        _panel = new(player, HintLine);
        _bag = _panel.AddGrid(8, SOGameConfig.core.MAX_INVENTORY_SLOTS, side: 106);
        _panel.ToolTip.W = float.NaN;
        var bag = new Column
        {
            Grow = 1, Gap = 16,
            Children =
            {
                new Row { Gap = 10, Children = { UIKit.Title("Menu/Inventory", 30), _room, new Space(), new IconView("pawCoin", 38), _gold } },
                new Row { Children = { _bag } }, new Space(),
                Sheet.Part("Menu/AtHand", new Row { Margin = new(0, 4, 0, 0), Children = { new TavroUIItemShortcut(player, 88) } }),
            },
        };
        return new Widget { Children = { new Sides { At = At.Fill, SideWidth = 400, Children = { bag, new Column { Children = { _panel.ToolTip } } } }, _panel.Overlays } };
    }

    public override void Opened()
    {
        _bag.Open(player.SaveID);
        _bag.SelectionItems[0].Activate();
    }

    public override void Update()
    {
        var save = TavroUserData.GetSelectedPlayerData()!;
        var store = save.GetInventoryData(player.SaveID)!;
        _room.Set($"{store.inventoryDisplayId.Count(id => id.Length > 0)} / {store.totalAvailableSlot}");
        _gold.Text = TavroMath.PrettifyNumbers($"{save.totalGold}");
        _panel.ReadKeys();
    }

    public override bool GoBack() => _panel.GoBack();
}
