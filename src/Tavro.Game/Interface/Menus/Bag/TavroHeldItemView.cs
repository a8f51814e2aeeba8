using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>What is in the hand, drawn over the place that has the focus or under the pointer.</summary>
public sealed class TavroHeldItemView(TavroPlayer player, TavroHeldItem held) : Widget
{
    private const float Side = 88;

    private readonly TavroInventorySlot _slot = new(Side) { Skin = null, HotSkin = null, Interactable = false };

    protected override void OnUpdate(float seconds)
    {
        var record = held.Record;
        if (record == null && !held.IsEmpty)
            held.Clear();
        if (_slot.Parent == null)
            Children.Add(_slot);
        _slot.Active = record != null;
        if (record == null)
            return;
        _slot.Show(record, quantity: held.quantity);
        if (player.gamepadUISelectionMgr.currentActiveItem?.Widget is { } under)
            _slot.Pos = new(under.Rect.Right - Rect.X - Side, under.Rect.Y - Rect.Y - 22);      // its number stays within the frame of the focus
    }
}
