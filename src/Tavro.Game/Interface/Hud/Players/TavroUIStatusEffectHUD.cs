/*
 * Shows a chip with an icon and the seconds left for each status effect of a character. OnUpdate
 * reads the effects anew each time and matches them to chips by position; AddChip makes more when
 * there are too few.
 */
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>The states that a unit is in, each with its last seconds.</summary>
public sealed class TavroUIStatusEffectHUD : Row
{
    private const float BlinksFrom = 3, BlinksPerSecond = 3;

    private readonly List<(Row Chip, IconView Icon, Label Time)> _chips = [];

    /// <summary>Null for nobody.</summary>
    public required TavroCharacter? character { get; set; }

    /// <summary>Over a stray there is no room for more than signs.</summary>
    public bool IsSmall { get; init; }

    public TavroUIStatusEffectHUD() => Gap = 8;

    protected override void OnUpdate(float seconds)
    {
        var effects = character?.combatData.statusEffects ?? [];
        // Chips are kept and used again: with three chips and one effect, the other two are only
        // switched off.
        while (_chips.Count < effects.Count)
            AddChip();
        for (int i = 0; i < _chips.Count; i++)
        {
            var (chip, icon, time) = _chips[i];
            chip.Active = i < effects.Count;
            if (!chip.Active)
                continue;
            float left = effects[i].Left;
            icon.Icon = effects[i].Data.icon;
            // An effect without a finite end shows its icon alone.
            time.Active = float.IsFinite(left) && left > 0;
            if (time.Active)
                time.Set($"{MathF.Ceiling(left):F0}");
            // In the last three seconds it is pale for half of each third of a second: 2.4 left
            // gives 7.2, a rest of 0.2 and pale; 2.6 gives 7.8 and full.
            chip.Alpha = left < BlinksFrom && left * BlinksPerSecond % 1 < 0.5f ? 0.4f : 1;
        }
    }

    private void AddChip()
    {
        // Sizes are fixed when the chip is made, which works because IsSmall can only be set at
        // construction.
        var (icon, time) = (
            new IconView { Size = new(IsSmall ? 22 : 28) },
            new Label("", IsSmall ? 14 : 17) { Weight = Weight.Bold, Color = Theme.Cream, Outline = IsSmall ? 2 : 0 });
        var chip = IsSmall
            ? new Row { Gap = 1, Children = { icon, time } }
            : new Row { Skin = Theme.Plate, Pad = new(8, 2, 12, 3), Gap = 5, Children = { icon, time } };
        _chips.Add((chip, icon, time));
        Children.Add(chip);
    }
}
