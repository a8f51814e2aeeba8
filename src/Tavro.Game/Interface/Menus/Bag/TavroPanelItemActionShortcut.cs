/*
 * Lets the player pick a key for one record of the bag, using the asking, key reading and closing
 * of its base class.
 */
namespace Tavro.Game;

/// <summary>Puts a thing of the bag on one of the keys for things.</summary>
public sealed class TavroPanelItemActionShortcut : TavroPanelActionShortcut
{
    private readonly TavroUIItemShortcut _slots;
    private TavroSavePlayer.InventorySaveData _record = null!;

    /// <summary>
    /// Choose is handed to the places, so touching one takes the same path as pressing its key.
    /// </summary>
    public TavroPanelItemActionShortcut(TavroPlayer player) : base(player, TavroInput.ItemActions) => Show(_slots = new(player, 84, Choose));

    public void Ask(TavroSavePlayer.InventorySaveData record)
    {
        // Kept before the panel opens, because SetOnSlot needs it once a place is chosen.
        _record = record;
        Ask(record.itemSOData!.icon, record.itemSOData.NameTerm);
    }

    protected override void SetOnSlot(int slot)
    {
        Save.Items.SetShortcut(player.playerSaveData!, slot, _record);
        _slots.PlayHighlight(slot);
    }
}
