/*
 * Ties the grids of a bag menu to one shared hand, tooltip, row of hints and set of overlays. A
 * change of focus or content in a grid calls ShowSelected, which fills the tooltip and chooses the
 * hints. ReadKeys then lets sorting, dropping and shortcuts through where their hint is present,
 * so hints and keys must be changed together. Picking up and putting down happen in
 * TavroInventory, through the same TavroHeldItem that this panel reads and clears.
 */
using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>What all menus with bags have in common: the hand, the card beside it, the number picker, and the keys.</summary>
public sealed class TavroBagPanel
{
    private const float reEnableSortDelay = 2;

    private readonly TavroPlayer _player;
    private readonly TavroHeldItem _held = new();
    private readonly List<TavroInventory> _grids = [];
    private readonly TavroGamePadUIHintGroup _hints;
    private readonly TavroUIItemQuantityPicker _picker;
    private readonly TavroHeldItemView _heldView;
    private readonly TavroPanelItemActionShortcut _shortcut;
    private readonly TavroPanelConfirmation _question;
    private float _untilNextSort;
    private bool _wasAsking;

    public TavroBagPanel(TavroPlayer player, TavroGamePadUIHintGroup hints)
    {
        (_player, _hints) = (player, hints);
        (_picker, _shortcut, _question) = (new(player), new(player), new(player));
        // It needs no size: the view moves its slot to whichever widget has the focus.
        _heldView = new(player, _held) { At = At.TopLeft, Size = default };
    }

    public TavroUIToolTipMgr ToolTip { get; } = new();

    /// <summary>What may lie over the menu.</summary>
    public IEnumerable<Widget> Overlays => [_heldView, _shortcut, _picker, _question];

    private static TavroSavePlayer Save => TavroUserData.GetSelectedPlayerData()!;
    /// <summary>
    /// A grid without the focus has curIndex -1, so this is null while the focus is outside the
    /// grids.
    /// </summary>
    private TavroInventory? Current => _grids.Find(grid => grid.curIndex >= 0);

    /// <param name="use">What the use key does; without it the item is used or worn.</param>
    public TavroInventory AddGrid(int columns, int count, float side = 88, Action<TavroSavePlayer.InventorySaveData>? use = null) =>
        Add(new(_player, _held, columns, count, side) { HidesLockedRows = TavroGameData.IsForTwo }, use ?? Use);

    /// <summary>What he wears, or some of its places. The use key takes it off.</summary>
    public TavroInventory AddEquipment(int columns, int count, float side, int first = 0) =>
        Add(new TavroInventoryEquipment(_player, _held, columns, count, side, first), TakeOff);

    /// <summary>
    /// All grids get the same callbacks, so a change in any of them ends in ShowSelected, which
    /// looks up the focused grid afresh.
    /// </summary>
    private TavroInventory Add(TavroInventory grid, Action<TavroSavePlayer.InventorySaveData> use)
    {
        grid.Changed = ShowSelected;
        grid.Use = use;
        grid.AskQuantity = _picker.Ask;
        foreach (var item in grid.SelectionItems)
            item.Mapping = this;      // the pointer may go over to the other grids
        _grids.Add(grid);
        return grid;
    }

    /// <summary>The world goes on around him: whoever is struck or held has no hands for his things, and keeps his bag open.</summary>
    private bool HasHandsFree => _player.character is { } character && character.IsCanDoAction();

    private void TakeOff(TavroSavePlayer.InventorySaveData record)
    {
        if (HasHandsFree)
            TavroItemUse.TakeOff(_player, record.id);
    }

    private void Use(TavroSavePlayer.InventorySaveData record)
    {
        if (!HasHandsFree)
            return;
        // A thing with contents is opened after a question; cancelling leaves the record
        // untouched.
        if (record.itemSOData is { packageItems.Length: > 0 } package)
            _question.Ask(new Row { Gap = 12, Children = { new IconView(package.icon, 56), UIKit.Title(package.NameTerm, 28) } },
                ("General/Open", () => TavroItemUse.Use(_player, record)),
                ("General/Cancel", () => TavroAudioResources.Play(TavroAudioResources.ui_cancelCue)));
        else
            TavroItemUse.Use(_player, record);
    }

    /// <summary>Something lies over the grids and waits for an answer.</summary>
    public bool IsAsking => _picker.Active || _question.Active || _shortcut.Active;

    /// <summary>True when the back key has put something back instead of closing.</summary>
    public bool GoBack()
    {
        // One press undoes one layer: picker, question, shortcut, then the hand. False tells the
        // caller that nothing was left to put back.
        if (_picker.Active)
        {
            _picker.Cancel();
            return true;
        }
        if (_question.Active)
        {
            _question.Close();
            TavroAudioResources.Play(TavroAudioResources.ui_cancelCue);
            return true;
        }
        if (_shortcut.GoBack())
            return true;
        if (_held.IsEmpty)
            return false;
        // Emptying the hand is enough to return the thing, since its record stayed in the save.
        // ItemsChanged must follow, because a grid redraws only when ItemsVersion differs and
        // would otherwise go on showing the reduced count.
        _held.Clear();
        Save.Items.ItemsChanged();
        TavroAudioResources.Play(TavroAudioResources.ui_cancelCue);
        return true;
    }

    public void Close()
    {
        // No ItemsChanged is needed for the next opening: TavroInventory.Open resets its shown
        // version and redraws.
        _held.Clear();
        _shortcut.Active = false;
        _picker.Active = false;
        _question.Active = false;
    }

    /// <summary>The keys that are not the focus's own.</summary>
    public void ReadKeys()
    {
        // Counts down in real time by one frame per call, so this method has to run once a frame.
        _untilNextSort -= Clock.RealDelta;
        // An overlay can open or close without any grid reporting a change, so the turn is noticed
        // here and the hints are chosen anew.
        if (_wasAsking != IsAsking)
        {
            _wasAsking = IsAsking;
            ShowSelected();
        }
        _hints.Rest("SortItem", _untilNextSort > 0);
        if (_picker.Active || _question.Active)
            return;
        var input = _player.baseInput;
        // While a shortcut is being chosen the keys go there, and none of the bag's keys below
        // act.
        if (_shortcut.Active)
        {
            _shortcut.ReadKeys();
            return;
        }
        // The hint doubles as permission: where ShowHints leaves out sorting, the key does
        // nothing.
        if (input.KeyDown("SortItem") && _hints.Has("SortItem") && Current is { } grid)
            AskForOrder(grid);
        if (Current?.Selected is not { } record)
            return;
        // Dropping and shortcuts ask for their hint; splitting does not, as TavroInventory.Split
        // itself turns away a full hand and stacks below two.
        if (input.KeyDown("DropItem") && _hints.Has("DropItem"))
            Drop(Current, record);
        else if (input.KeyDown("SplitItem"))
            Current.Split(record);
        else if (input.KeyDown("SetShortcuts") && _hints.Has("SetShortcuts"))
            _shortcut.Ask(record);
    }

    private void AskForOrder(TavroInventory grid)
    {
        if (_untilNextSort > 0)
        {
            TavroAudioResources.Play(TavroAudioResources.ui_invalidCue);
            return;
        }
        (string, Action) By(string term, TGC.SortMode mode) => (term, () =>
        {
            Save.Items.SortInventory(grid.inventoryID, mode);
            // The wait begins when an order is chosen, so opening the question and backing out
            // costs nothing.
            _untilNextSort = reEnableSortDelay;
            TavroAudioResources.Play(TavroAudioResources.ui_selectCue);
        });
        _question.Ask(
            UIKit.Title("General/Sort", 28), By("Menu/SortByKind", TGC.SortMode.Category),
            By("Menu/SortByName", TGC.SortMode.Name), By("Menu/SortByQuantity", TGC.SortMode.Quantity));
    }

    private void ShowSelected()
    {
        // What is in the hand comes before what lies under the focus, so the tooltip stays with
        // the held thing while he looks for a place.
        var record = _held.Record ?? Current?.Selected;
        if (record == null && Current is TavroInventoryEquipment { Place: var place })
            ToolTip.Show(place.Icon, place.Term, "Menu/EmptySlot");
        else
            ToolTip.Show(record);
        ShowHints();
    }

    /// <summary>
    /// The first case that fits wins, so overlays come before the hand and the hand before the
    /// focused record. ReadKeys asks these hints what is allowed, so a hint removed here also
    /// disables its key.
    /// </summary>
    private void ShowHints()
    {
        if (_shortcut.Active)
            _hints.Show(_player, ("Cancel", "BackClose"));
        else if (IsAsking)
            _hints.Show(_player, (_picker.Active ? "Split" : "Select", "Select"), ("Cancel", "BackClose"));
        else if (Current is { RefusesHeld: true })
            _hints.Show(_player, ("Back", "BackClose"));
        else if (!_held.IsEmpty)
        {
            // Another kind of thing there means a swap. Wood held over stone reads "Swap"; wood
            // over wood, or over an empty place, reads "PutDown".
            bool isSwap = Current?.Selected is { } there && there.itemSOData != _held.Record?.itemSOData;
            _hints.Show(_player, (isSwap ? "Swap" : "PutDown", "Select"), ("Back", "BackClose"));
        }
        else if (Current is { Selected: { itemSOData: { } item } selected } grid)
            _hints.Show(_player, [.. HintsFor(grid, item, selected.quantity)]);
        else if (Current is TavroInventoryEquipment)
            _hints.Show(_player, ("Close", "BackClose"));
        else
            _hints.Show(_player, ("Sort", "SortItem"), ("Close", "BackClose"));
    }

    private List<(string Label, string Action)> HintsFor(TavroInventory grid, SOItemData item, int quantity)
    {
        bool isOwn = grid.inventoryID == _player.SaveID, isWorn = grid is TavroInventoryEquipment;
        // Items of another store get no label of their own here; the line for the use key below
        // decides between moving and nothing.
        string ownUse = isOwn ? TavroItemUse.LabelOf(item) : "";
        // Beside a chest the use key sends the bag's things over instead of using them.
        bool isInBag = isOwn && grid.Use == Use;
        // Delegates are equal when target and method match, so isInBag holds for a grid added
        // without its own use action. Otherwise worn things read "Unequip", and the rest "Move"
        // unless CannotUse objects; an empty text adds no hint.
        string use = isInBag ? ownUse : isWorn ? "Unequip" : grid.CannotUse?.Invoke(item) == true ? "" : "Move";
        List<(string, string)> hints = [("PickUp", "Select")];
        if (use.Length > 0)
            hints.Add((use, "QuickSelect"));
        // Binds as worn, or in the bag with a use label; either way the save's controlSetShortcut
        // must be on. A bag item without a use gets no shortcut.
        if ((isWorn || isInBag && ownUse.Length > 0) && Save.Controls.controlSetShortcut)
            hints.Add(("SetShortcut", "SetShortcuts"));
        if (quantity > 1)
            hints.Add(("Split", "SplitItem"));
        if ((isInBag || isWorn) && Save.Controls.controlDropItem)
            hints.Add(("Drop", "DropItem"));
        if (!isWorn)
            hints.Add(("Sort", "SortItem"));
        hints.Add(("Close", "BackClose"));
        return hints;
    }

    /// <summary>The whole stack lands at the avatar's feet.</summary>
    private void Drop(TavroInventory grid, TavroSavePlayer.InventorySaveData record)
    {
        // With something in the hand the key is ignored, so a stack that is partly held cannot be
        // dropped from under it.
        if (_player.character is not { } character || !_held.IsEmpty)
            return;
        if (!record.itemSOData!.canBeDropped)
        {
            _player.Warn("Misc/ItemCantBeDropped", record.itemSOData.icon);
            return;
        }
        // Used in this very step, it may be in his hand by now.
        if (Save.Items.LayDown(grid.inventoryID, record) is not { } id)
            return;
        // Spawning waits until LayDown has returned an id, so a refusal leaves no copy in the
        // world. The object carries that id and appears 0.6 ahead of the avatar and 1 up.
        TavroItemObject.Spawn(
            record.itemSOData, record.quantity, character.Object.Position + character.Object.Forward * 0.6f + Vector3.UnitY, id, ignored: _player);
        _player.UseItemNotification(record.itemSOData, record.quantity);
        TavroAudioResources.Play(TavroAudioResources.ui_dropInventoryItemCue);
    }
}
