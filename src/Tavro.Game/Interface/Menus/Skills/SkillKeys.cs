using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>The four skills that a player has on his keys.</summary>
public sealed class SkillKeys : Row
{
    private readonly TavroSkillSlot[] _slots = new TavroSkillSlot[TavroSavePlayer.ShortcutSlots];

    /// <param name="choose">What a touch does; without it they only show.</param>
    public SkillKeys(TavroPlayer player, float side, Action<int>? choose = null)
    {
        Gap = 12;
        for (int i = 0; i < _slots.Length; i++)
            Children.Add(_slots[i] = new(player, i, side, choose));
    }

    public void PlayHighlight(int index) => _slots[index].PlayHighlight();
}
