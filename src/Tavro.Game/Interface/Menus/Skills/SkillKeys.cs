using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>The four skills that a player has on his keys, each under its key.</summary>
public sealed class SkillKeys : Row
{
    private readonly TavroPlayer _player;
    private readonly TavroUISkillShortcutItem[] _items = new TavroUISkillShortcutItem[TavroSavePlayer.ShortcutSlots];
    private int _shownItems = -1;

    /// <param name="choose">What a touch does; without it they only show.</param>
    public SkillKeys(TavroPlayer player, float side, Action<int>? choose = null)
    {
        (_player, Gap) = (player, 12);
        for (int i = 0; i < _items.Length; i++)
        {
            int index = i;
            _items[i] = new(side) { CatchesPointer = choose != null, Click = choose == null ? null : () => choose(index) };
            Children.Add(new Column { Items = Place.Center, Children = { new KeyCap { Self = Place.Center, Margin = new(0, 0, 0, -4), IsHiddenByTouch = true }.Follow(player, TavroInput.SkillActions[i]), _items[i] } });
        }
    }

    public void PlayHighlight(int index) => _items[index].Punch(0.2f, 0.3f).InRealTime();

    protected override void OnUpdate(float seconds)
    {
        if (TavroUserData.GetSelectedPlayerData() is not { } save || _shownItems == save.ItemsVersion)
            return;
        _shownItems = save.ItemsVersion;
        var record = _player.playerSaveData!;
        for (int i = 0; i < _items.Length; i++)
            _items[i].Show(record.skillSlots[i] is { Length: > 0 } id ? SOGameDatabase.core.GetSkillLevelData(id, Math.Max(1, record.GetSkillLevel(id))) : null);
    }
}
