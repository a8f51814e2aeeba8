using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A chest beside the bag. The use key sends a thing to the other side.</summary>
public sealed class TavroMenuChestInventory : TavroPlayerMenu
{
    private readonly Label _title = UIKit.Title("Menu/Chest"), _side = UIKit.Title("Menu/Chest", 28);
    private TavroBagPanel _panel = null!;
    private TavroInventory _bag = null!, _chest = null!;

    public TavroInteractableObjectChestInventory? Chest { get; set; }

    protected override Widget Body()
    {
        _panel = new(player, Hints);
        int slots = SOGameConfig.core.MAX_INVENTORY_SLOTS;
        _bag = _panel.AddGrid(6, slots, side: 80, use: record => Send(record, player.SaveID, Chest!.InventoryId));
        _chest = _panel.AddGrid(6, slots, side: 80, use: record => Send(record, Chest!.InventoryId, player.SaveID));
        TavroBagPanel.Join(_bag, _chest);
        static Column Side(Label name, Widget grid) => new() { Gap = 12, Children = { name, grid } };
        var window = UIKit.Window(_title, float.NaN, new Row { Gap = 40, Items = Place.Start, Children = { Side(UIKit.Title("Menu/Inventory", 28), _bag), Side(_side, _chest) } }, new HintShelf(Hints));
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
        _title.Term = _side.Term = Chest!.IsSellingBox ? "Menu/SellingBox" : "Menu/Chest";
        _bag.Open(player.SaveID);
        _chest.Open(Chest.InventoryId);
        _bag.SelectionItems[0].Activate();
    }

    public override void GoBack()
    {
        if (!_panel.GoBack())
            Deactivate();
    }

    protected override void Closed()
    {
        _panel.Close();
        Chest!.Close();
    }

    protected override void OnUpdate() => _panel.ReadKeys();

    /// <summary>To the stack that is there, or to the first free place.</summary>
    private void Send(TavroSavePlayer.InventorySaveData record, string from, string to)
    {
        var store = Save.GetInventoryData(to)!;
        var stack = record.itemSOData!.stackable ? store.GetSaveData(record.itemSOData) : null;
        int place = stack != null ? Array.IndexOf(store.inventoryDisplayId, stack.id) : Save.GetFreePlace(to);
        bool isMoved = Save.PlaceItem(from, record.id, record.quantity, to, place);
        TavroAudioResources.Play(isMoved ? TavroAudioResources.ui_dropInventoryItemCue : TavroAudioResources.ui_invalidCue);
    }
}
