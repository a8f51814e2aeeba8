using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>What a skill is, and who may use it.</summary>
public sealed class SOSkillData : IDefinition
{
    public string id = "";

    /// <summary>Sold in the skill shop; such skills have an item definition of the same id.</summary>
    public bool displayOnSkillShop;

    /// <summary>The skill's item (item type Skill).</summary>
    public SOItemData? itemData;

    [Names<Sprite>] public string icon = "";
    public TGC.ElementalType elementalType;

    /// <summary>The level records; entry 0 is level 1.</summary>
    public SOSkillLevelData[] skillLevels = [];

    /// <summary>Categories the skill belongs to.</summary>
    public TGC.SkillCategory[] categories = [];

    /// <summary>Active or Passive.</summary>
    public TGC.SkillType type;

    /// <summary>DealDamage, Recovery, Buff, Debuff, Other; chooses the tooltip lines.</summary>
    public TGC.SkillSubType subType;

    /// <summary>Weapon bases that can use the skill; empty means any.</summary>
    public TGC.WeaponBase[] executedWeapons = [];

    /// <summary>Item sub-category the weapon must have; All means any.</summary>
    public TGC.ItemSubCategory weaponItemSubCategory = TGC.ItemSubCategory.All;

    /// <summary>Cost of the skill.</summary>
    public TavroMaterialData[] craftingRequirement = [];

    /// <summary>Display class in inventory slots.</summary>
    public TGC.InventoryCategory inventoryCategory;

    public TGC.InventorySubCategory inventorySubCategory;

    string IDefinition.Id => id;

    /// <summary>Levels count from 1.</summary>
    public SOSkillLevelData? GetLevelData(int level) => level >= 1 && level <= skillLevels.Length ? skillLevels[level - 1] : null;

    public bool IsInCategory(TGC.SkillCategory category) => categories.Contains(category);

    /// <summary>An empty list means any, unlike that of an island object.</summary>
    public bool IsExecutedByWeaponBase(TGC.WeaponBase weaponBase, TGC.ItemSubCategory weaponSubCategory)
    {
        if (!SOItemData.IsSameSubCategory(weaponItemSubCategory, weaponSubCategory))
            return false;
        return weaponBase == TGC.WeaponBase.All || executedWeapons.Length == 0
            || executedWeapons.Contains(weaponBase) || executedWeapons.Contains(TGC.WeaponBase.All);
    }
}
