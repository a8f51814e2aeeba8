namespace Tavro.Game;

/// <summary>Puts a skill on one of the keys for skills.</summary>
public sealed class TavroPanelSkillActionShortcut : TavroPanelActionShortcut
{
    private readonly SkillKeys _slots;
    private SOSkillData _skill = null!;

    public TavroPanelSkillActionShortcut(TavroPlayer player) : base(player, TavroInput.SkillActions) => Show(_slots = new(player, 84, Choose));

    public void Ask(SOSkillData skill)
    {
        _skill = skill;
        Ask(skill.icon, "Skills/" + skill.id);
    }

    /// <summary>One key is enough for a skill: it leaves the one that it was on.</summary>
    protected override void SetOnSlot(int slot)
    {
        string[] keys = player.playerSaveData!.skillSlots;
        if (Array.IndexOf(keys, _skill.id) is >= 0 and var before)
            keys[before] = "";
        keys[slot] = _skill.id;
        Save.Items.ItemsChanged();
        _slots.PlayHighlight(slot);
    }
}
