using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Audio;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Something that only one item does. Its definition holds it; how it is done is up to the rules.</summary>
public interface IItemDeed;

/// <summary>What an item is.</summary>
public sealed partial class SOItemData : IDefinition
{
    public string id = "";

    /// <summary>Never shown or given; it only stands for something.</summary>
    public bool dummyItem;

    /// <summary>Listed by the developer item list.</summary>
    public bool displayOnCheatMenu = true;

    [Names<Sprite>] public string icon = "";

    /// <summary>Decides which inventory holds it.</summary>
    public TGC.ItemType itemType;

    /// <summary>Belongs to add-on content.</summary>
    public bool isDLC;

    /// <summary>A costume (cosmetic) piece.</summary>
    public bool isCostume;

    /// <summary>A shop sells it once.</summary>
    public bool canOnlyBePurchasedOnce;

    /// <summary>
    /// For an item sold once: true when the save's owned-item count decides that it was bought (for both players), false when the buying player's own
    /// inventory decides.
    /// </summary>
    public bool shareBetweenPlayers = true;

    /// <summary>Most that may be bought in one purchase; -1 means no limit besides what the buyer can pay.</summary>
    public int purchaseMaxQuantity = -1;

    /// <summary>Grade; from Rare on an item is made with random bonuses.</summary>
    public TGC.GradeTier grade;

    /// <summary>Several fit in one slot.</summary>
    public bool stackable;

    /// <summary>May be thrown away from the inventory.</summary>
    public bool canBeDropped = true;

    public bool canBeSold = true;

    /// <summary>Starting durability of a new item record.</summary>
    public int durability;

    /// <summary>The item has an ammunition count (the watering can's water).</summary>
    public bool hasAmmunition;

    /// <summary>Starting ammunition of a new item record.</summary>
    public int ammunition;

    /// <summary>Using it shows the item's quantity display on the player's combat HUD.</summary>
    public bool showQuantityDisplay;

    /// <summary>That display shows the remaining ammunition.</summary>
    public bool useAmmunitionAsQuantityDisplay;

    /// <summary>Colour of that display.</summary>
    public Color quantityDisplayColor = Color.White;

    public TGC.ItemCategory category;
    public TGC.ItemSubCategory subCategory;

    /// <summary>Contents of a package (sub-category Package).</summary>
    public TavroMaterialData[] packageItems = [];

    /// <summary>The scene object template shown when worn or carried.</summary>
    public Template? itemObject;

    /// <summary>The player drinks it (drinking action and sound) instead of eating it.</summary>
    public bool isLiquid;

    /// <summary>For bags: main-inventory slots the bag adds.</summary>
    public int additionalSlot;

    /// <summary>What using it does, in place of what its kind does.</summary>
    public IItemDeed? deed;

    /// <summary>Effects of using a consumable.</summary>
    public TavroAttributesBonusData[] itemEffect = [];

    /// <summary>Effect shown when used.</summary>
    public TavroVFXData? useItemVfx;

    public TGC.EquipmentCategory equipmentCategory;
    public TGC.EquipmentSubCategory equipmentSubCategory;

    /// <summary>Element of a weapon's hits.</summary>
    public SOElementalData? elementalData;

    /// <summary>Aura shown while armour, headgear or accessory is worn.</summary>
    public Template? equipmentAuraVFX;

    /// <summary>Offset of that aura.</summary>
    public Vector3 equipmentAuraOffset;

    /// <summary>Weapon kind of a weapon or tool; every item of sub-category Weapon or Tool has one.</summary>
    public SOWeaponBaseData? weaponBaseData;

    /// <summary>Where an accessory is attached.</summary>
    public TGC.EquipmentPlacement equipmentPlacement;

    /// <summary>Crop of a seed; every item of sub-category Seed has one.</summary>
    public SOFarmSeedData? seedData;

    /// <summary>Cells a farming tool works: columns × rows.</summary>
    public Vector2 toolDimension = new(1, 1);

    /// <summary>Finds work beside the player when there is none before him.</summary>
    public bool optimizeFollowerSwitcher;

    public TGC.DamageType damageType;

    /// <summary>Added to the weapon base's values when equipped.</summary>
    public float additionalAttackRange;

    public float additionalHitRange;
    public float additionalHitAngle;
    public float additionalInteractablePower;

    /// <summary>Use this item's attack speed multiplier.</summary>
    public bool overrideAttackSpeedMultiplier;

    public float attackSpeedMultiplier;
    [Names<Cue>] public string weaponSwingCue = "";
    public TavroVFXData? weaponHitVfx;

    /// <summary>Colour of the band that a blade leaves when it is swung.</summary>
    public Vector3 slashColor = new(0.56f, 0.9f, 0.96f);

    /// <summary>Attribute bonuses of equipment.</summary>
    public TavroAttributesBonusData[] attributes = [];

    /// <summary>Status effect that a weapon's hits apply, or that a consumable applies to its user.</summary>
    public SOStatusEffectData? statusEffectData;

    /// <summary>Chance in percent that it is applied.</summary>
    public int statusEffectPercentage;

    /// <summary>Footprint of a placeable building item.</summary>
    public Vector2 buildingDimension;

    /// <summary>Free parameters read by the item's kind and by its text placeholders.</summary>
    [NamesNothing] public string stringValue = "";

    public int intValue;
    public bool boolValue;
    public float floatValue;

    /// <summary>Price as an item with a quantity (normally the currency item).</summary>
    public TavroMaterialData? priceItem;

    /// <summary>What crafting or buying it consumes.</summary>
    public TavroMaterialData[] craftingRequirement = [];

    /// <summary>Sound when obtained or sold.</summary>
    [Names<Cue>] public string getCue = "";

    /// <summary>How an inventory slot shows it (item, skill, unit, skin).</summary>
    public TGC.InventoryCategory inventoryCategory;

    /// <summary>Finer display class.</summary>
    public TGC.InventorySubCategory inventorySubCategory;

    string IDefinition.Id => id;

    /// <summary>Whether two sub-categories mean the same. All agrees with everything.</summary>
    public static bool IsSameSubCategory(TGC.ItemSubCategory one, TGC.ItemSubCategory other) =>
        one == other || one == TGC.ItemSubCategory.All || other == TGC.ItemSubCategory.All;

    /// <summary>The inventory that holds it, when it is meant for the given one.</summary>
    /// <param name="isSharedInventoryID">The given one is a player's: he has another for what is worn out of sight.</param>
    public string GetInventoryID(string inventoryID, bool isSharedInventoryID = false)
    {
        var config = SOGameConfig.core;
        return itemType switch
        {
            TGC.ItemType.VirtualCurrency => config.INVENTORY_VC_ID,
            TGC.ItemType.Quest => config.INVENTORY_QUEST_ID,
            TGC.ItemType.Skill => config.INVENTORY_SKILL_ID,
            TGC.ItemType.SharedHidden => config.INVENTORY_SHARED_HIDDEN_ID,
            TGC.ItemType.Costume => config.INVENTORY_COSTUME_ID,
            TGC.ItemType.PlayerHidden when isSharedInventoryID => $"{config.INVENTORY_SHARED_HIDDEN_ID}_{inventoryID}",
            _ => inventoryID,
        };
    }

    public bool IsFarmingTool() => IsSeed()
        || weaponBaseData?.id is TGC.WeaponBase.Hoe or TGC.WeaponBase.Shovel or TGC.WeaponBase.Watering_Can or TGC.WeaponBase.Sickle;

    /// <summary>Whether it is held to work or to fight with: two players can't share it.</summary>
    public bool IsTool() => subCategory is TGC.ItemSubCategory.Tool or TGC.ItemSubCategory.Weapon;

    public bool IsWeapon() => IsEquipment(TGC.EquipmentCategory.Weapon);
    public bool IsArmor() => IsEquipment(TGC.EquipmentCategory.Armor);
    public bool IsHeadgear() => IsEquipment(TGC.EquipmentCategory.Headgear);
    public bool IsAccessory() => IsEquipment(TGC.EquipmentCategory.Accessory);

    /// <summary>The slot of the equipment in which it is worn; -1 for what is not worn.</summary>
    public int EquipmentSlot => this switch
    {
        _ when IsWeapon() => SOGameConfig.core.WEAPON_INVENTORY_SLOTINDEX,
        _ when IsArmor() => SOGameConfig.core.ARMOR_INVENTORY_SLOTINDEX,
        _ when IsHeadgear() => SOGameConfig.core.HEADGEAR_INVENTORY_SLOTINDEX,
        _ when IsAccessory() => SOGameConfig.core.ACC_INVENTORY_SLOTINDEX,
        _ => -1,
    };

    public bool IsSeed() => subCategory == TGC.ItemSubCategory.Seed;

    /// <summary>The bag slots that opening it takes.</summary>
    public int GetPackageNeededSpace() => packageItems.Count(content => content.item?.itemType == TGC.ItemType.Default);

    private bool IsEquipment(TGC.EquipmentCategory kind) => category == TGC.ItemCategory.Equipment && equipmentCategory == kind;
}
