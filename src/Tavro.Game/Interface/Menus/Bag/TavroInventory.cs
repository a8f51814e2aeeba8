using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Shows a store of the save as a grid of places and lets a player move what is in them.</summary>
public class TavroInventory : Grid
{
    private const float HoldToSplit = 0.25f, touchDragHoldTime = 0.25f;

    private readonly List<TavroInventorySlot> _slots = [];
    private readonly TavroHeldItem _held;
    private readonly TavroPlayer _player;
    private int _shownVersion = -1;
    private float _pressed;
    private int _pressedSlot = -1;
    private float _touched;
    private int _touchedSlot = -1;
    private bool _isCarried;

    /// <param name="first">The first place that is shown; a grid may show a part of the store.</param>
    public TavroInventory(TavroPlayer player, TavroHeldItem held, int columns, int count, float side = 88, int first = 0)
    {
        (_player, _held, Columns, Gap, First) = (player, held, columns, 9, first);
        for (int i = 0; i < count; i++)
            AddSlot(i, side);
        TavroGamePadUIAutoGridMapping.AutoMapConnection(SelectionItems, columns);
    }

    protected int First { get; }

    /// <summary>Where there is little room, rows that cannot be used yet take none.</summary>
    public bool HidesLockedRows { get; init; }

    public List<TavroGamePadUISelectionItem> SelectionItems { get; } = [];
    public string inventoryID { get; private set; } = "";

    /// <summary>The place that has the focus; -1 when it is elsewhere.</summary>
    public int curIndex => SelectionItems.FindIndex(item => item.IsActive);

    public TavroSavePlayer.InventorySaveData? Selected => curIndex >= 0 ? _slots[curIndex].Record : null;

    /// <summary>Another place, or something else in it.</summary>
    public Action? Changed { get; set; }

    /// <summary>Part of a stack is wanted.</summary>
    public Action<TavroSavePlayer.InventorySaveData, Action<int>>? AskQuantity { get; set; }

    /// <summary>What the use key does with a record.</summary>
    public Action<TavroSavePlayer.InventorySaveData>? Use { get; set; }

    /// <summary>It only says why not: then no hint promises more.</summary>
    public Predicate<SOItemData>? CannotUse { get; set; }

    private static TavroSavePlayer Save => TavroUserData.GetSelectedPlayerData()!;

    public void Open(string inventory)
    {
        inventoryID = inventory;
        _shownVersion = -1;
        _pressedSlot = -1;
        _touchedSlot = -1;
        _isCarried = false;
        foreach (var item in SelectionItems)
            item.player = _player;
        Refresh();
    }

    /// <summary>Shows what the save holds now, whoever has changed it.</summary>
    public void Refresh()
    {
        if (_shownVersion == Save.Items.ItemsVersion || Save.Items.GetInventoryData(inventoryID) is not { } store)
            return;
        _shownVersion = Save.Items.ItemsVersion;
        for (int i = 0; i < _slots.Count; i++)
        {
            int place = First + i;
            var record = store.GetSaveData(store.inventoryDisplayId.ElementAtOrDefault(place));
            int left = record != null && record.id == _held.saveId ? record.quantity - _held.quantity : -1;
            int shortcut = record == null ? -1 : Array.IndexOf(_player.playerSaveData!.itemSlots, record.id);
            if (record == null)
                ShowEmpty(_slots[i], place);
            else
                _slots[i].Show(record, shortcut >= 0 ? KeyOf(shortcut) : "", left);
            _slots[i].Lock(place >= store.totalAvailableSlot);
            _slots[i].Active = !HidesLockedRows || First + i / Columns * Columns < store.totalAvailableSlot;
        }
        Changed?.Invoke();
    }

    protected virtual void ShowEmpty(TavroInventorySlot slot, int place) => slot.Show(null);

    /// <summary>There is room for two parts of one stack.</summary>
    protected virtual bool KeepsParts => true;

    /// <summary>Something was put there.</summary>
    protected virtual string PlacedCue => TavroAudioResources.ui_dropInventoryItemCue;

    /// <summary>The second player has other digits. What is no single letter has no room: then it is the number of the shortcut.</summary>
    private string KeyOf(int shortcut) =>
        _player.baseInput.remapPlayer?.Hint(TavroInput.ItemActions[shortcut]) is { Text: { Length: 1 } key } ? key : $"{shortcut + 1}";

    protected override void OnUpdate(float seconds)
    {
        if (inventoryID.Length == 0)
            return;
        Refresh();
        if (_touchedSlot >= 0 && (_touched += seconds) >= touchDragHoldTime)
            TakeByFinger();
        // Who goes elsewhere with the key held, or has something in his hand already, splits nothing.
        if (_pressedSlot != curIndex)
            _pressedSlot = -1;
        if (_pressedSlot < 0 || !_held.IsEmpty)
            return;
        _pressed += seconds;
        if (_pressed >= HoldToSplit && _slots[_pressedSlot].Record is { quantity: > 1 } record)
        {
            _pressedSlot = -1;
            Split(record);
        }
    }

    /// <summary>It has stayed there long enough: the thing goes along with it.</summary>
    private void TakeByFinger()
    {
        int slot = _touchedSlot;
        _touchedSlot = -1;
        if (!_held.IsEmpty || _slots[slot].Record is not { } record)
            return;
        _player.gamepadUISelectionMgr.Choose(SelectionItems[slot]);
        Pick(record, record.quantity);
        _isCarried = true;
    }

    /// <summary>Where it was taken from, the finger has made a click, and that does the same.</summary>
    private void LetGo(TavroInventorySlot takenFrom)
    {
        _touchedSlot = -1;
        bool isPutDown = _isCarried && !_held.IsEmpty && Interface.Pointed != takenFrom;
        _isCarried = false;
        if (!isPutDown)
            return;
        if (_player.gamepadUISelectionMgr.currentActiveItem is { Widget: TavroInventorySlot } place)
        {
            place.OKTriggered();
            place.OKReleasedTriggered();
            return;
        }
        // A question has come over the bag meanwhile. This is no answer to it, and the thing goes back to where it was.
        _held.Clear();
        Save.Items.ItemsChanged();
    }

    /// <summary>Takes some of a stack into the hand. A finger has none: there it goes to a free place.</summary>
    public void Split(TavroSavePlayer.InventorySaveData record)
    {
        if (!_held.IsEmpty || record.quantity < 2)
            return;
        string room = KeepsParts ? inventoryID : _player.SaveID;
        if (!_player.baseInput.IsTouch)
            AskQuantity?.Invoke(record, count => Pick(record, count));
        else if (Save.Items.GetFreePlace(room) >= 0)
            AskQuantity?.Invoke(record, count =>
            {
                if (Save.Items.PlaceItem(inventoryID, record.id, count, room, Save.Items.GetFreePlace(room)))
                    TavroAudioResources.Play(PlacedCue);
            });
    }

    private void AddSlot(int index, float side)
    {
        var slot = new TavroInventorySlot(side);
        _slots.Add(slot);
        Children.Add(slot);
        var item = new TavroGamePadUISelectionItem(slot)
        {
            idx = index,
            IsLookedAtFirst = () => _held.IsEmpty,
            OnActiveItemTriggered = _ => Changed?.Invoke(),
            OnChangeItemTriggered = _ => TavroAudioResources.Play(TavroAudioResources.ui_hoverItemCue),
            OnActionDownTriggered = _ =>
            {
                (_pressed, _pressedSlot) = (0, index);
                return false;
            },
            OnActionDownReleasedTriggered = _ =>
            {
                if (_pressedSlot == index)
                    PickOrPlace(index);
                _pressedSlot = -1;
                return false;
            },
            OnActionLeftTriggered = _ => UseRecord(),
        };
        SelectionItems.Add(item);
        slot.PointerDown = _ => (_touched, _touchedSlot) = (0, _player.baseInput.IsTouch ? index : -1);
        slot.PointerUp = _ => LetGo(slot);
        slot.AltClick = () =>
        {
            if (_player.gamepadUISelectionMgr.Choose(item))
                UseRecord();
        };

        void UseRecord()
        {
            if (slot.Record is { } record && _held.IsEmpty)
                Use?.Invoke(record);
        }
    }

    private void PickOrPlace(int index)
    {
        if (!_held.IsEmpty)
            PlaceHeld(index);
        else if (_slots[index].Record is { } record)
            Pick(record, record.quantity);
    }

    private void PlaceHeld(int index)
    {
        var forSale = WhatGoesIntoSellingBox(index);
        bool isPart = _held.quantity < _held.Record?.quantity;
        bool isPlaced = Save.Items.PlaceItem(_held.inventoryID, _held.saveId, _held.quantity, inventoryID, First + index);
        if (isPlaced || _player.baseInput.IsTouch)      // under a finger it goes back to where it was
            _held.Clear();
        Save.Items.ItemsChanged();
        if (isPlaced)
            TavroAudioResources.Play(PlacedCue);
        else if (forSale is { IsSellable: false })
            _player.Warn("Misc/ItemCantBeSold", forSale.icon);
        else if (isPart && _slots[index].Record != null)
            _player.Warn("Misc/FindEmptySlot");
        else
            TavroAudioResources.Play(TavroAudioResources.ui_invalidCue);
    }

    /// <summary>What he holds cannot be put where the focus is: that would bring something into the selling box that has no price.</summary>
    public bool RefusesHeld => curIndex >= 0 && WhatGoesIntoSellingBox(curIndex) is { IsSellable: false };

    /// <summary>What he holds, or what changes places with something out of the box.</summary>
    private SOItemData? WhatGoesIntoSellingBox(int index)
    {
        string box = SOGameConfig.core.SELLING_BOX_MAIN_ID;
        if (inventoryID == box)
            return _held.Record?.itemSOData;
        return _held.inventoryID == box ? _slots[index].Record?.itemSOData : null;
    }

    private void Pick(TavroSavePlayer.InventorySaveData record, int count)
    {
        _held.Pick(inventoryID, record, count);
        Save.Items.ItemsChanged();
        TavroAudioResources.Play(TavroAudioResources.ui_pickInventoryItemCue);
    }
}
