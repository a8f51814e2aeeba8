using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Asks under which of the four keys a thing shall be at hand, and shows for a moment what was chosen.</summary>
public sealed class TavroPanelItemActionShortcut : TavroMenuPanel
{
    private const float ConfirmTime = 0.5f;

    private readonly IconView _icon = new() { Size = new(64) };
    private readonly Label _name = UIKit.Title("", 28);
    private readonly TavroUIItemShortcut _slots;
    private TavroSavePlayer.InventorySaveData _record = null!;
    private float _closesIn;

    public TavroPanelItemActionShortcut(TavroPlayer player) : base(player)
    {
        _slots = new(player, 84, SetOnItemSlot);
        Children.Add(new Column
        {
            At = At.Center, Skin = Theme.Window, Pad = new(50, 36, 50, 36), Gap = 20, Items = Place.Center,
            Children = { new Row { Gap = 12, Items = Place.Center, Children = { _icon, _name } }, new Label("Menu/PressShortcut", 22) { Weight = Weight.Bold, Color = Theme.InkSoft }, _slots },
        });
    }

    /// <summary>It has its answer, and is about to close.</summary>
    public bool IsSelected => _closesIn > 0;

    private static TavroSavePlayer Save => TavroUserData.GetSelectedPlayerData()!;

    public void Ask(TavroSavePlayer.InventorySaveData record)
    {
        (_record, _closesIn) = (record, 0);
        Open();
        player.gamepadUISelectionMgr.SetActiveItem(null);
        (_icon.Icon, _name.Term) = (record.itemSOData!.icon, record.itemSOData.NameTerm);
        TavroAudioResources.Play(TavroAudioResources.ui_selectCue);
    }

    /// <summary>Read by the menu each step while it is open.</summary>
    public void ReadKeys()
    {
        if (IsSelected)
        {
            _closesIn -= Clock.RealDelta;
            if (!IsSelected)
                Close();
            return;
        }
        for (int i = 0; i < TavroSavePlayer.ShortcutSlots; i++)
            if (player.baseInput.KeyDown(TavroInput.ItemActions[i]))
            {
                SetOnItemSlot(i);
                return;
            }
    }

    private void SetOnItemSlot(int slot)
    {
        if (IsSelected)
            return;
        Save.SetShortcut(player.playerSaveData!, slot, _record);
        _closesIn = ConfirmTime;
        _slots.PlayHighlight(slot);
        TavroAudioResources.Play(TavroAudioResources.ui_finalSelectionCue);
    }
}
