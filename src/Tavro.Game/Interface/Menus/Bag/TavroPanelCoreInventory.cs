/*
 * Builds the page of the player's own things: the bag grid with its head row, the shortcuts and
 * worn equipment below, and the tooltip beside them. Layout creates everything once around a
 * TavroBagPanel, and Opened binds the two grids to their stores. Update then refreshes the
 * equipment and the head row each time it is called, before it lets the shared panel read the
 * keys. Whether the page may be left depends on that panel having no question open.
 */
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>What a player carries, what of it is at hand, and what he wears.</summary>
public sealed class TavroPanelCoreInventory : TavroMenuPanel
{
    private readonly Label _room = new("", 22) { Color = Theme.InkSoft, Weight = Weight.Bold };
    private readonly Purse _purse = new();
    private readonly IconView _carried = new() { Size = new(42) };
    private TavroBagPanel _panel = null!;
    private TavroInventory _bag = null!, _worn = null!;

    public override (string, string)[]? Hints => null;

    protected override Widget Layout()
    {
        _panel = new(player, HintLine);
        bool isAlone = !TavroGameData.IsForTwo;
        // Alone there is room for 8 larger columns; for two players it is 7 slightly smaller ones.
        // The number of places stays the same.
        _bag = _panel.AddGrid(isAlone ? 8 : 7, SOGameConfig.core.MAX_INVENTORY_SLOTS, side: isAlone ? 114 : 106);
        _worn = _panel.AddEquipment(4, 4, side: 88);
        // Joins the focus of both grids, so that the keys lead from the bag down to the equipment
        // and back.
        TavroGamePadUIGridCombiner.CombineVertical(_bag, _worn);
        var atHand = Sheet.Part("Menu/AtHand", new Row { Margin = new(0, 4, 0, 0), Children = { new TavroUIItemShortcut(player, 88) } });
        var worn = Sheet.Part("Menu/Equipment", new Row { Margin = new(0, 18, 0, 0), Children = { _worn } });
        var bag = new Column
        {
            Grow = 1, Gap = 16,
            Children =
            {
                new Row { Gap = 10, Children = { _carried, UIKit.Title("Menu/Inventory", 30), _room, new Space(), _purse } },
                new Row { Children = { _bag } }, new Space(), new WrapRow { Gap = 30, LineGap = 12, Items = Place.Start, Children = { atHand, worn } },
            },
        };
        return new Widget
        {
            Children = { new Sides { At = At.Fill, SideWidth = 400, Children = { bag, new SteadyBox { Children = { _panel.ToolTip } } } }, _panel.Overlays },
        };
    }

    public override void Opened()
    {
        _bag.Open(player.SaveID);
        // Worn things lie in a store of their own, whose id is the player's id followed by the
        // equipment prefix.
        _worn.Open(player.SaveID + SOGameConfig.core.INV_EQ_PREFIX);
        _bag.SelectionItems[0].Activate();
    }

    public override void Closed() => _panel.Close();

    public override void Update()
    {
        player.character?.equipment.RefreshEquipedEquipment();
        var store = Save.Items.GetInventoryData(player.SaveID)!;
        // An empty id marks a free place, so only the others are counted: 3 filled places of 20
        // read "3 / 20".
        _room.Set($"{store.inventoryDisplayId.Count(id => id.Length > 0)} / {store.totalAvailableSlot}");
        _purse.Refresh();
        // Without a bag item the icon becomes an empty string, and the line below then hides the
        // picture.
        _carried.Icon = Save.Items.GetPlayerAvailableBagItemData(player.SaveID)?.icon ?? "";
        _carried.Active = _carried.Icon.Length > 0;
        _panel.ReadKeys();
    }

    public override bool GoBack() => _panel.GoBack();
    public override bool MayLeave() => !_panel.IsAsking;
}
