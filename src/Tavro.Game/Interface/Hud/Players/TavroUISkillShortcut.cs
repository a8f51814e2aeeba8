using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>What a hand reaches while it fights: up to four skills under their keys, and the breath for a roll.</summary>
public sealed class TavroUISkillShortcut : Row
{
    private readonly TavroPlayer _player;
    private readonly TavroUISkillShortcutItem[] _slots = [new(80), new(80), new(80), new(80)];

    /// <param name="skills">Left out, those that the player has put on his keys.</param>
    public TavroUISkillShortcut(TavroPlayer player, params ReadOnlySpan<string> skills)
    {
        (_player, Gap, Items) = (player, 10, Place.End);
        for (int i = 0; i < _slots.Length; i++)
        {
            if (skills.Length == 0)
                _slots[i].Follow(player, i);
            else
                _slots[i].Skill = i < skills.Length ? skills[i] : "";
            Children.Add(new Column { Items = Place.Center, Children = { Key(TavroInput.SkillActions[i]), _slots[i] } });
        }
        Children.Add(new Column { Items = Place.Center, Margin = new(8, 0, 0, 0), Children = { Key("Dodge"), Roll } });

        KeyCap Key(string action) => new KeyCap { Self = Place.Center, Margin = new(0, 0, 0, -4) }.Follow(player, action);
    }

    protected override void OnUpdate(float seconds)
    {
        bool isShown = TavroUserData.GetSelectedPlayerData() is not { Controls.controlUIShortcutVisibility: false };
        for (int i = 0; i < _slots.Length; i++)
        {
            _slots[i].Refresh();      // one that is hidden would never hear of a new skill
            Children[i].Active = isShown && _slots[i].Skill.Length > 0;
        }
        Alpha = _player.baseInput.IsTouch ? 0 : 1;      // fingers have buttons of their own
    }

    public TavroUIDodgeHUD Roll { get; } = new(80);
    public TavroUISkillShortcutItem this[int index] => _slots[index];

    public void PlayHighlight(int index) => _slots[index].Punch(0.18f, 0.3f).InRealTime();
}
