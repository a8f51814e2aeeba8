/*
 * Shows one skill with its key cap and holds what a use costs and how long it must rest. SetSkill
 * fills the slot, IsAvailable checks mana, health and rest together, and CoolingDown starts a rest
 * that OnUpdate counts down and draws. Nothing here takes mana or health or starts the rest by
 * itself: the caller does that.
 */
using Tavro.Engine;
using Tavro.Engine.Input;
using Tavro.Engine.UI;
using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>A skill that belongs to nobody: it has its own price, in mana and in health, its own key and its own rest.</summary>
public sealed class TavroFreeSkillSlot : Column
{
    private readonly KeyCap _shortcutKey = new() { Self = Place.Center, Active = false };
    private readonly TavroUISkillShortcutItem _item;
    private float _left, _coolDown;

    public TavroFreeSkillSlot(float side) => Children.Add([_shortcutKey, _item = new(side)]);

    public string skillID { get; private set; } = "";
    public int manaCost { get; private set; }
    public int hpCost { get; private set; }
    public bool IsCoolingDown => _left > 0;

    public void SetSkill(string skillID, int level, int manaCost, int hpCost)
    {
        this.skillID = skillID;
        this.manaCost = manaCost;
        this.hpCost = hpCost;
        _item.Show(SOGameDatabase.core.GetSkillLevelData(skillID, level));
    }

    public void SetEmpty() => SetSkill("", 0, 0, 0);

    public void SetShortcutKey(Element newKey)
    {
        _shortcutKey.Active = true;
        _shortcutKey.Show(Engine.Input.Glyph.Of(newKey));
    }

    public bool IsAvailable(float playerMana, float playerHP) => skillID.Length > 0 && playerMana >= manaCost && playerHP >= hpCost && !IsCoolingDown;

    public void CoolingDown(float coolDown) => (_left, _coolDown) = (coolDown, coolDown);

    protected override void OnUpdate(float seconds)
    {
        // Counts by the game clock and not by the seconds handed in. It stops at 0: 0.1 left less
        // 0.25 gives 0.
        _left = MathF.Max(0, _left - GameLoop.Current.Clock.Delta);
        _item.Wait(_left, _coolDown);
    }
}
