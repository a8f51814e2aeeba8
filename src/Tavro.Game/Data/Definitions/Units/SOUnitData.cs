using System.Numerics;
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>A player, villager, pet, dummy, stray or boss.</summary>
public sealed class SOUnitData : IDefinition
{
    public string id = "";
    public SOUnitBasicInfoData? basicInfoData;

    /// <summary>The term of its name.</summary>
    public string NameTerm => "Units/" + id;

    /// <summary>How he says what anybody could say.</summary>
    public TGC.Personality personality = TGC.Personality.Random;

    /// <summary>The scene object template spawned for the unit.</summary>
    public Template? unitObject;

    /// <summary>Size of the ground shadow (None, Small, Normal, Medium, Large).</summary>
    public TGC.UnitShadow shadowType = TGC.UnitShadow.Normal;

    /// <summary>Light attached at night instead of the common one.</summary>
    public Template? customNightLight;

    /// <summary>Position of that light above the unit.</summary>
    public Vector3 nightLightOffset = Vector3.UnitY;

    /// <summary>Passive, Aggresive, Follower, Assist.</summary>
    public TGC.UnitBehaviour behaviour;

    /// <summary>The unit's sight check takes units with its category's first, respectively second, enemy tag as targets.</summary>
    public bool attackEnemyTags1 = true;

    public bool attackEnemyTags2;

    /// <summary>What flies off it when it is struck: cloth, jelly, stone...</summary>
    [Names<Template>(Before = "hit_")] public string material = "cloth";

    /// <summary>Its minimap marker.</summary>
    public SOMinimapIndicatorData? minimapIndicatorData;

    /// <summary>Animations and sounds.</summary>
    public SOUnitAnimationData? animationData;

    public bool isBlinking;

    /// <summary>Dialogue portrait.</summary>
    public SOUnitPortraitData? portraitData;

    public bool isNPC;

    /// <summary>Which quests the villager offers.</summary>
    public SONPCQuestAvailabilityData? questAvailabilityData;

    /// <summary>The villager keeps a shop or serves; others only talk.</summary>
    public bool hasBuilding;

    public TGC.NPCBuildingType buildingType;

    /// <summary>The villager's shop.</summary>
    public SOShopData? shopSOData;

    /// <summary>Units counted as its family.</summary>
    public SOUnitData[] family = [];

    /// <summary>Fights only from range.</summary>
    public bool isPureArcher;

    /// <summary>Flies: spike traps and trigger areas treat it as airborne.</summary>
    public bool isFlying;

    public bool isImmobilize;
    public bool isImmortal;

    /// <summary>Attacks with its weapon item.</summary>
    public bool needWeaponToAttack = true;

    public SOItemData? weaponItemData;

    /// <summary>Invincible while it blinks after a hit.</summary>
    public bool invincibleAfterGetHit;

    /// <summary>Hits make it flinch.</summary>
    public bool canFlinch = true;

    /// <summary>Hits push it back.</summary>
    public bool canGetKnockback = true;

    /// <summary>Switches to the attacker when hit.</summary>
    public bool isChangeTargetWhenGotHit = true;

    public float attackSpeedMultiplier = 1;

    /// <summary>Forward movement of an attack.</summary>
    public float attackAutoMoveRange = 2;

    public float attackKnockbackPower = 2.1f;
    public float attackHitAngle = 120;
    public float attackRange = 4;
    public float attackHitRange = 5.5f;

    /// <summary>Range of its skills.</summary>
    public float magicRange = 20;

    /// <summary>Range within which it notices targets.</summary>
    public float sightRange = 25;

    public float attackSensorRange = 8;

    /// <summary>Wind-up seconds of an attack, shown by its attack indicator.</summary>
    public float attackCastTime = 0.5f;

    /// <summary>Wind-up seconds of a launcher attack.</summary>
    public float launcherCastTime = 1;

    /// <summary>What it shoots, for those who do: each step of its habits chooses one of them.</summary>
    public TavroProjectileLauncherData[] launcherSet = [];

    /// <summary>Damage to island objects.</summary>
    public float interactableObjectPower = 1;

    /// <summary>Seconds between dodges.</summary>
    public float dodgeCooldown = 0.5f;

    /// <summary>Stamina a dodge costs.</summary>
    public float dodgeStamina = 10;

    /// <summary>The same while the players fight each other.</summary>
    public float pvp_dodgeCooldown = 0.5f, pvp_dodgeStamina = 20;

    /// <summary>Skills the unit can use.</summary>
    public SOSkillLevelData[] skills = [];

    /// <summary>Behaviour patterns while it has no target.</summary>
    public SOUnitAIPatternData? aiStanbyPatternData;

    /// <summary>Behaviour patterns while it has a target.</summary>
    public SOUnitAIPatternData? aiPatternData;

    /// <summary>The same of one that has outgrown its kind, if it knows more then.</summary>
    public SOUnitAIPatternData? greatPatternData;

    /// <summary>
    /// Below this part of its health a great one fights in another way: by these patterns, and with wind-ups that last so much of the others.
    /// </summary>
    public float changesBelow;
    public SOUnitAIPatternData? changedPatternData;
    public float changedCastTime = 1;

    /// <summary>Patterns are picked at random instead of in order.</summary>
    public bool randomizePatternData;

    /// <summary>The target patterns start as soon as a target is found.</summary>
    public bool startPatternWhenTargetFound = true;

    /// <summary>One record per UnitAttributes value, in enumeration order.</summary>
    public TavroUnitBaseAttributeData[] baseBattleAttributes = [];

    /// <summary>What the unit drops when it dies; each entry rolled on its own.</summary>
    public TavroMaterialLootsData[] lootData = [];

    /// <summary>Display class when shown in an inventory slot.</summary>
    public TGC.InventoryCategory inventoryCategory;

    public TGC.InventorySubCategory inventorySubCategory;

    string IDefinition.Id => id;

    public bool HasBuilding() => isNPC && hasBuilding;
}
