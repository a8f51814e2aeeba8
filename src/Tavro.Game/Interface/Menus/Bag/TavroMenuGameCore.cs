using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A player's own menu: his bag, what he wears, and how he is.</summary>
public sealed class TavroMenuGameCore : TavroPlayerMenu
{
    private const int Columns = 8;

    private static readonly (string Icon, string Term, TGC.UnitAttributes Attribute)[] _stats =
        [("heart", "Attributes/Health", TGC.UnitAttributes.Health), ("flame", "Attributes/AttackPower", TGC.UnitAttributes.AttackPower), ("bolt", "Attributes/Stamina", TGC.UnitAttributes.Stamina)];

    private readonly Label[] _values = [.. _stats.Select(_ => UIKit.Bold("", 21))];
    private readonly Label _name = new("", 24) { Weight = Weight.Title, Color = Theme.Cream }, _room = new("", 21) { Color = Theme.InkSoft, Weight = Weight.Bold }, _gold = UIKit.Bold("", 24);
    private readonly IconView _portrait = new() { At = At.Fill, Margin = new(3, 12, 3, 3) };
    private TavroBagPanel _panel = null!;
    private TavroInventory _bag = null!, _worn = null!;

    protected override Widget Body()
    {
        _panel = new(player, Hints);
        _bag = _panel.AddGrid(Columns, SOGameConfig.core.MAX_INVENTORY_SLOTS);
        _worn = _panel.AddGrid(4, 4, side: 66, use: record => TavroItemUse.TakeOff(player, record.id));
        TavroBagPanel.Join(_worn, _bag);

        var card = new Column { Skin = Theme.Card, Pad = new(18, 10, 18, 12), Gap = 1 };
        for (int i = 0; i < _stats.Length; i++)
            card.Children.Add(new Row { Gap = 10, Children = { new IconView(_stats[i].Icon, 27), new Label(_stats[i].Term, 20) { Grow = 1 }, _values[i] } });
        var person = new Column
        {
            W = 300, Gap = 16,
            Children =
            {
                new Widget
                {
                    H = 262, Skin = UIKit.Stage,
                    Children = { _portrait, new Row { At = At.Bottom, Pos = new(0, 14), Skin = Theme.Sign, Pad = new(22, 3), Children = { _name } } },
                },
                new Row { Margin = new(0, 8, 0, 0), Self = Place.Center, Children = { _worn } },
                card,
            },
        };
        var bag = new Column
        {
            Gap = 14,
            Children = { new Row { Gap = 10, Children = { UIKit.Title("Menu/Inventory", 32), _room, new Space(), new IconView("pawCoin", 34), _gold } }, _bag },
        };
        var window = UIKit.Window(UIKit.Title("Menu/Inventory"), float.NaN, new Row { Gap = 34, Items = Place.Start, Children = { person, bag } }, new HintShelf(Hints));
        return new Widget
        {
            At = At.Fill,
            Children =
            {
                WithCard(window, _panel.ToolTip),
                _panel.Overlays,
            },
        };
    }

    protected override void Opened()
    {
        _bag.Open(player.SaveID);
        _worn.Open(player.SaveID + SOGameConfig.core.INV_EQ_PREFIX);
        _name.Term = player.nameTerm;
        _portrait.Icon = player.portrait;
        _bag.SelectionItems[0].Activate();
        Refresh();
    }

    public override void GoBack()
    {
        if (!_panel.GoBack())
            Deactivate();
    }

    protected override void Closed() => _panel.Close();

    protected override void OnUpdate()
    {
        Refresh();
        _panel.ReadKeys();
        if (player.baseInput.KeyDown("OpenMenu") && !_panel.GoBack())
            Deactivate();
    }

    private void Refresh()
    {
        player.character?.RefreshEquipedEquipment();
        var store = Save.GetInventoryData(player.SaveID)!;
        _room.Set($"{store.inventoryDisplayId.Count(id => id.Length > 0)} / {store.totalAvailableSlot}");
        _gold.Text = TavroMath.PrettifyNumbers($"{Save.totalGold}");
        for (int i = 0; i < _stats.Length; i++)
            _values[i].Set($"{player.character?.combatData.GetAttributeValue(_stats[i].Attribute) ?? 0:F0}");
    }
}
