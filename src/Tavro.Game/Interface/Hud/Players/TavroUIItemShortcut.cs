/*
 * Shows one slot for each of the player's item shortcuts, with a key cap above it. OnUpdate
 * compares the version of the selected save's items with the one shown last, and when they differ
 * RefreshAll runs Fill on every slot. TavroUIPlayerHUD calls RefreshAll too, whenever it refreshes
 * its own portrait, name and weapon.
 */
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>The four things that a player has at hand, each under its key.</summary>
public sealed class TavroUIItemShortcut : Row
{
    private readonly TavroPlayer _player;
    private readonly TavroInventorySlot[] _items = new TavroInventorySlot[TavroSavePlayer.ShortcutSlots];
    private int _shownItems = -1;

    /// <param name="choose">What a click does; without it they only show.</param>
    public TavroUIItemShortcut(TavroPlayer player, float side, Action<int>? choose = null)
    {
        (_player, Gap, Items) = (player, 10, Place.End);
        for (int i = 0; i < _items.Length; i++)
        {
            // The loop has one i for all its lambdas, and by the time of a click it equals
            // _items.Length; the copy keeps each slot's own number.
            int index = i;
            _items[i] = new(side) { HotSkin = choose == null ? null : Theme.SlotHot, Interactable = choose != null, Click = () => choose?.Invoke(index) };
            Children.Add(new Column
            {
                Items = Place.Center,
                Children =
                {
                    new KeyCap { Self = Place.Center, Margin = new(0, -12, 0, -8), IsHiddenByTouch = true }.Follow(player, TavroInput.ItemActions[i]),
                    _items[i],
                },
            });
        }
    }

    protected override void OnUpdate(float seconds)
    {
        // Without a selected save the right side is null and counts as different, so RefreshAll is
        // tried on each update and returns at its first check.
        if (_shownItems != TavroUserData.GetSelectedPlayerData()?.Items.ItemsVersion)
            RefreshAll();
    }

    public void PlayHighlight(int index) => _items[index].Punch(0.18f, 0.3f).InRealTime();

    /// <summary>What is used up stays, and waits for more.</summary>
    public void RefreshAll()
    {
        if (TavroUserData.GetSelectedPlayerData() is not { } save)
            return;
        _shownItems = save.Items.ItemsVersion;
        for (int i = 0; i < _items.Length; i++)
            Fill(_items[i], save, _player.playerSaveData!, i);
    }

    /// <summary>What is on one of a player's shortcuts.</summary>
    internal static void Fill(TavroInventorySlot slot, TavroSavePlayer save, TavroSavePlayer.PlayerSaveData player, int index)
    {
        // No record but an item means used up; with neither, Show gets null.
        var (record, item) = save.Items.GetShortcut(player, index);
        if (record == null && item != null)
            slot.ShowUsedUp(item);
        else
            slot.Show(record);
    }
}
