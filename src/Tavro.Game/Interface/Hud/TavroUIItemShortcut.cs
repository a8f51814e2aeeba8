/*
 * A row of item slots with a key cap above each, kept up to date by polling. OnUpdate compares the
 * save's ItemsVersion and the player's input mode with the last ones shown, and redraws the slots
 * or the caps when they differ. Touches go to the callback from the constructor.
 */
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>The four things that a player has at hand, each under its key.</summary>
public sealed class TavroUIItemShortcut : Row
{
    private readonly TavroPlayer _player;
    private readonly TavroInventorySlot[] _items = new TavroInventorySlot[TavroSavePlayer.ShortcutSlots];
    private readonly KeyCap[] _keys = new KeyCap[TavroSavePlayer.ShortcutSlots];
    private int _shownItems = -1;
    private TGC.HintInputMode _shownMode = TGC.HintInputMode.None;

    /// <param name="choose">What a touch does; without it they only show.</param>
    public TavroUIItemShortcut(TavroPlayer player, float side, Action<int>? choose = null)
    {
        (_player, Gap, Items) = (player, 10, Place.End);
        for (int i = 0; i < _items.Length; i++)
        {
            // A copy for the lambda: i is shared by the whole loop and would stand past the last
            // slot by the time of a click.
            int index = i;
            _items[i] = new(side) { HotSkin = null, Interactable = choose != null, Click = () => choose?.Invoke(index) };
            _keys[i] = new() { Self = Place.Center, Margin = new(0, -12, 0, -8) };
            Children.Add(new Column { Items = Place.Center, Children = { _keys[i], _items[i] } });
        }
    }

    protected override void OnUpdate(float seconds)
    {
        // Without a save the left side is compared with null and always differs; RefreshAll then
        // returns at once and leaves the slots as they were, until a save is there.
        if (_shownItems != TavroUserData.GetSelectedPlayerData()?.ItemsVersion)
            RefreshAll();
        if (_shownMode != _player.baseInput.currentHintInputMode)
            UpdateHintInputMode(_player.baseInput.currentHintInputMode);
    }

    public void PlayHighlight(int index) => _items[index].Punch(0.18f, 0.3f).InRealTime();

    /// <summary>What is used up stays, and waits for more.</summary>
    public void RefreshAll()
    {
        if (TavroUserData.GetSelectedPlayerData() is not { } save)
            return;
        _shownItems = save.ItemsVersion;
        for (int i = 0; i < _items.Length; i++)
        {
            // Three cases: a record is shown as it is, an item without a record as used up, and
            // neither clears the way for Show with null.
            var (record, item) = save.GetShortcut(_player.playerSaveData!, i);
            if (record == null && item != null)
                _items[i].ShowUsedUp(item);
            else
                _items[i].Show(record);
        }
    }

    /// <summary>Fingers need no keys.</summary>
    private void UpdateHintInputMode(TGC.HintInputMode mode)
    {
        _shownMode = mode;
        for (int i = 0; i < _keys.Length; i++)
        {
            _keys[i].Alpha = mode == TGC.HintInputMode.Custom ? 0 : 1;
            _keys[i].Show(_player.baseInput.remapPlayer?.Hint(TavroInput.ItemActions[i]));
        }
    }
}
