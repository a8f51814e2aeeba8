using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>What a hand reaches while it fights: four skills under their keys, and the breath for a roll.</summary>
public sealed class SkillBar : Row
{
    private const float RoomForBoth = 1560;

    private readonly SkillSlot[] _slots = [new(80), new(80), new(80), new(80)];

    public SkillBar(TavroPlayer player, params ReadOnlySpan<string> skills)
    {
        (Gap, Items) = (10, Place.End);
        for (int i = 0; i < _slots.Length; i++)
        {
            var key = new KeyCap { Self = Place.Center, Margin = new(0, 0, 0, -4) };
            key.Show(player.baseInput.remapPlayer?.Hint($"Skill{i + 1}"));
            _slots[i].Skill = i < skills.Length ? skills[i] : "";
            Children.Add(new Column { Items = Place.Center, Children = { key, _slots[i] } });
        }
        var roll = new KeyCap { Self = Place.Center, Margin = new(0, 0, 0, -4) };
        roll.Show(player.baseInput.remapPlayer?.Hint("Dodge"));
        Children.Add(new Column { Items = Place.Center, Margin = new(8, 0, 0, 0), Children = { roll, Roll } });
    }

    /// <summary>It stands beside the things at hand; where there is no room, above them.</summary>
    public bool IsBeside { get; init; }

    protected override void OnUpdate(float seconds) => Pos.Y = IsBeside && Parent!.Rect.W > RoomForBoth ? -84 : -158;

    public DodgeGauge Roll { get; } = new(80);
    public SkillSlot this[int index] => _slots[index];
}
