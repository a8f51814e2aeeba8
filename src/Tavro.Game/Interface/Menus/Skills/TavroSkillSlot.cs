using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A skill under its key. One that was used a moment ago says how long it still takes.</summary>
public sealed class TavroSkillSlot : Column
{
    private readonly TavroUISkillShortcutItem _item;
    private readonly TavroPlayer _player;
    private readonly int _index;

    /// <param name="choose">What a touch does; without it the slot only shows.</param>
    public TavroSkillSlot(TavroPlayer player, int index, float side, Action<int>? choose)
    {
        (_player, _index, Items) = (player, index, Place.Center);
        _item = new TavroUISkillShortcutItem(side) { IsInMenu = true, CatchesPointer = choose != null, Click = choose == null ? null : () => choose(index) }
            .Follow(player, index);
        Children.Add([
            new KeyCap { Self = Place.Center, Margin = new(0, 0, 0, -4), IsHiddenByTouch = true }.Follow(player, TavroInput.SkillActions[index]),
            _item,
        ]);
    }

    /// <summary>Empty when there is none on this key.</summary>
    public string skillID => _player.playerSaveData!.skillSlots[_index];

    public void PlayHighlight() => _item.Punch(0.2f, 0.3f).InRealTime();
}
