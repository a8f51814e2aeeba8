/*
 * Shows two grids, the player's own store and that of Chest, and moves a record to the other store
 * when it is used. Layout builds both grids on one TavroBagPanel, which also supplies the tooltip
 * and the overlays. Opened then binds each grid to its inventory id, so Chest has to be set by
 * then. Send does the move in both directions, and the keys, the back key and closing are passed
 * on to the shared panel.
 */
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>The bag on the left, the chest on the right. The use key sends a thing to the other side.</summary>
public class TavroPanelChestInventory : TavroMenuPanel
{
    private const float SlotSide = 74;

    private readonly Label _side = UIKit.Title("Menu/Chest", 28), _warning = UIKit.Bold("", 22);
    private TavroBagPanel _panel = null!;
    private TavroInventory _bag = null!, _chest = null!;

    /// <summary>
    /// Has to be set before Opened, which reads title, warning and id from it. The use callbacks of
    /// Layout read it anew at each use, so the same layout can serve another chest.
    /// </summary>
    public TavroInteractableObjectChestInventory Chest { get; set; } = null!;

    public override (string, string)[]? Hints => null;

    /// <summary>What else there is to say about it.</summary>
    protected virtual Widget? BelowChest => _warning;

    protected override Widget Layout()
    {
        _panel = new(player, HintLine);
        // Half a picture is high rather than wide.
        bool isAlone = !TavroGameData.IsForTwo;
        // Alone the grids stand side by side with 6 columns each; for two players they stand one
        // above the other with 8. The way the focus is combined below has to follow the same
        // choice, or the keys would not match the picture.
        int slots = SOGameConfig.core.MAX_INVENTORY_SLOTS, columns = isAlone ? 6 : 8;
        _bag = _panel.AddGrid(columns, slots, SlotSide, use: record => Send(record, player.SaveID, Chest.InventoryId));
        _bag.CannotUse = Refuses;
        _chest = _panel.AddGrid(columns, slots, SlotSide, use: record => Send(record, Chest.InventoryId, player.SaveID));
        if (isAlone)
            TavroGamePadUIGridCombiner.CombineHorizontal(_bag, _chest);
        else
            TavroGamePadUIGridCombiner.CombineVertical(_bag, _chest);
        static Column Side(Label name, Widget grid, Widget? below = null) => new() { Gap = 12, Children = { name, grid, below } };
        var both = new Widget
        {
            Flow = isAlone ? Flow.Across : Flow.Down, Grow = 1, Gap = isAlone ? 30 : 16, Items = Place.Start,
            Children = { Side(UIKit.Title("Menu/Inventory", 28), _bag), Side(_side, _chest, BelowChest) },
        };
        return new Widget
        {
            Children =
            {
                new Sides { At = At.Fill, SideWidth = 350, Break = 1300, Children = { both, new SteadyBox { Children = { _panel.ToolTip } } } },
                _panel.Overlays,
            },
        };
    }

    public override void Opened()
    {
        _side.Term = Chest.Title;
        _warning.Term = Chest.Warning;
        // An empty warning hides its label, so that it takes up no room below the chest.
        _warning.Active = Chest.Warning.Length > 0;
        _bag.Open(player.SaveID);
        _chest.Open(Chest.InventoryId);
        // Only after both grids are open does the focus go to the first place of the bag.
        _bag.SelectionItems[0].Activate();
    }

    public override void Closed() => _panel.Close();

    public override void Update() => _panel.ReadKeys();
    public override bool GoBack() => _panel.GoBack();
    public override bool MayLeave() => !_panel.IsAsking;

    /// <summary>The selling box takes nothing that would bring no coins.</summary>
    private bool Refuses(SOItemData item) => Chest.InventoryId == SOGameConfig.core.SELLING_BOX_MAIN_ID && !item.IsSellable;

    /// <summary>To the stack that is there, or to the first free place.</summary>
    private void Send(TavroSavePlayer.InventorySaveData record, string from, string to)
    {
        var item = record.itemSOData!;
        // Only the way into the chest is checked; what already lies there may come back to the
        // bag.
        if (to == Chest.InventoryId && Refuses(item))
        {
            player.Warn("Misc/ItemCantBeSold", item.icon);
            return;
        }
        // GetPlaceFor names the place in the target and the whole quantity of the record goes
        // there. When PlaceItem returns false, the target id decides whether the bag or the chest
        // is reported as full.
        bool isMoved = Save.Items.PlaceItem(from, record.id, record.quantity, to, Save.Items.GetPlaceFor(to, item));
        if (isMoved)
            TavroAudioResources.Play(TavroAudioResources.ui_dropInventoryItemCue);
        else
            player.Warn(to == player.SaveID ? "Notification/InventoryFull" : "Notification/ChestFull", item.icon);
    }
}
