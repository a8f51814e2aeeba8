using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Authored data with a key. Nothing changes it once the game runs; saves hold only the key.</summary>
public interface IDefinition
{
    string Id { get; }
}

/// <summary>An item with a quantity: prices, recipes, rewards, contents.</summary>
public class TavroMaterialData
{
    public SOItemData? item;
    public int quantity;

    /// <summary>How many items each dropped object carries.</summary>
    public int itemQuantity = 1;
}

/// <summary>Something that may drop; the chance is in percent.</summary>
public sealed class TavroMaterialLootsData : TavroMaterialData
{
    public float percentage;
    public bool randomizeValue;
}

/// <summary>An entry of a shop, for sale once its objective is done.</summary>
public sealed class TavroShopItemData : TavroMaterialData
{
    public SOObjectiveData? unlockedObjectiveData;
}

/// <summary>One tab of a shop.</summary>
public sealed class TavroShopItemCategoryData
{
    public SOShopItemCategoryData? category;
    public TavroShopItemData[] shopItems = [];
}

public sealed class SOShopItemCategoryData : IDefinition
{
    public string id = "";

    /// <summary>The term of its title.</summary>
    public string localizeName = "";
    public string icon = "";

    string IDefinition.Id => id;
}

/// <summary>A change of one attribute.</summary>
public sealed class TavroAttributesBonusData
{
    public float value;
    public TGC.UnitAttributes attribute;
    public TGC.AdditionalType addType;

    /// <summary>Whose percentage is added, for <c>PercentageFrom</c>.</summary>
    public TGC.UnitAttributes fromAttribute;
}

/// <summary>An amount of damage or healing.</summary>
public sealed class TavroDamageData
{
    public float damage;
    public TGC.DamageAdditionalType addType;
    public TGC.UnitAttributes fromAttribute;
    public TGC.DamageType damageType;
    public TGC.ElementalType elementalType;

    /// <summary>From whoever causes it: an amount, or percents of one of his attributes.</summary>
    public float GetActualDamage(TavroCharacterCombatData caster) =>
        addType == TGC.DamageAdditionalType.PercentageFrom ? caster.GetAttributeValue(fromAttribute) * damage / 100 : damage;
}

/// <summary>An effect to show at a place.</summary>
public sealed class TavroVFXData
{
    public Template? vfx;
    public Vector3 offset;
    public float forwardOffset;

    /// <summary>It drops onto the ground.</summary>
    public bool baseRaycast;
    public string cue = "";
    public bool shakeCamera;
}

/// <summary>What random bonuses equipment of a sub-category may be made with.</summary>
public sealed class SOEquipmentPotentialAttributesData
{
    public TGC.ItemSubCategory id;
    public Color color = Color.White;

    /// <summary>By grade.</summary>
    public Grade[] grades = [];

    public sealed class Grade
    {
        public TGC.GradeTier grade;
        public TavroAttributesBonusData[] randAttributeData = [];
    }
}

public sealed class SOElementalData
{
    public TGC.ElementalType id;
    public string icon = "";
}

public sealed class SOSkillCastTimeData
{
    public TGC.SkillCastTime id;
    public string icon = "";

    /// <summary>In seconds.</summary>
    public float castTime;
    public Template? skillCastEffect;
}

public sealed class SOSkillCategoryData
{
    public TGC.SkillCategory id;
    public string icon = "";
}

/// <summary>One level of a building or object; the first is level 1.</summary>
public sealed class TavroBuildingUpgradeData
{
    public int level;

    /// <summary>Between payouts.</summary>
    public float restockTime;

    /// <summary>How long it takes to reach this level.</summary>
    public float upgradeTime;
    public Template? buildingObject;

    /// <summary>What a payout yields, or what it leaves behind when it is broken.</summary>
    public TavroMaterialData[] drops = [];
}

/// <summary>Gifts for donations.</summary>
public sealed class SOMuseumData : IDefinition
{
    public string id = "";
    public string icon = "";
    public TavroMuseumItemData[] museumItems = [];

    string IDefinition.Id => id;
}

public sealed class TavroMuseumItemData
{
    /// <summary>Donations needed.</summary>
    public int donateCount;
    public TavroMaterialData? reward;
}

/// <summary>A board that rewards the popping of strays.</summary>
public sealed class SOQuestHunterData : IDefinition
{
    public string id = "";
    public string icon = "";
    public TavroQuestHunterItemData[] questHunterItems = [];

    string IDefinition.Id => id;

    public TavroQuestHunterItemData? GetQuestHunterItemData(string id) => Array.Find(questHunterItems, item => item.targetData?.id == id);
}

public sealed class TavroQuestHunterItemData
{
    public SOUnitData? targetData;
    public int count;
    public TavroMaterialData? reward;
}

/// <summary>An add-on, as the mailbox presents it.</summary>
public sealed class SOGameDLCData : IDefinition
{
    public string id = "";
    public string icon = "";
    public TGC.GameDLCType dlcType;
    public TavroMaterialData[] packageItems = [];

    string IDefinition.Id => id;
}

/// <summary>Played with the title of a chapter.</summary>
public sealed class SOGameChapterData : IDefinition
{
    public string id = "";
    public string showCue = "";

    string IDefinition.Id => id;
}

public sealed class SOColorPaletteData : IDefinition
{
    public string id = "";
    public string paletteName = "";
    public string icon = "";
    public ColorData[] colorPalettes = [];

    string IDefinition.Id => id;

    /// <summary>None when it has no colours.</summary>
    public ColorData? GetRandomColor() => colorPalettes.Length == 0 ? null : GameLoop.Current.Random.Pick(colorPalettes);

    public sealed record ColorData(string colorName, Color color);
}
