namespace Tavro.Game;

/// <summary>Items and inventories.</summary>
public static partial class TGC
{
    /// <summary>Grade of an item, skill level or unit; stored by name in inventory records.</summary>
    public enum GradeTier { Common, Advanced, Rare, Special, Epic, Legendary }

    /// <summary>Decides which inventory holds the item.</summary>
    public enum ItemType { Default, VirtualCurrency, Quest, Skill, SharedHidden, PlayerHidden, Skin, Costume }

    /// <summary>Item category.</summary>
    public enum ItemCategory
    {
        Consumable, Equipment, Quest, Misc, Building_Blueprint, Virtual_Currency, Fragment, Ticket, Skill, Bag, Skin, Special, All = 99,
    }

    /// <summary>Equipment slot family.</summary>
    public enum EquipmentCategory { Weapon, Armor, Headgear, Accessory, Rune }

    /// <summary>Equipment refinement.</summary>
    public enum EquipmentSubCategory { None, Wings }

    /// <summary>Where an equipment item is attached.</summary>
    public enum EquipmentPlacement { None, RightHand, LeftHand, BothHand, Headgear, Back }

    /// <summary>Weapon and tool kind (no members 4 and 5).</summary>
    public enum WeaponBase
    {
        Sword, Bow, Staff, Axe, Scythe = 6, Pickaxe, Hammer, Hoe, Dagger, Shovel, Watering_Can, Spear, Gun, Seed, Sickle, None = 99, All = 999,
    }

    public enum SortMode { Name, Category, Quantity }

    /// <summary>What an inventory slot holds.</summary>
    public enum InventoryCategory { Item, Skill, Unit, Skin }

    /// <summary>Kind of mailbox mail; stored by name in mail records.</summary>
    public enum MailType { Message, DLC }

    /// <summary>What an action shortcut bar holds.</summary>
    public enum ActionShortcutMode { Item, Skill, Gesture }

    public enum ItemSubCategory
    {
        None, Potion, Weapon, Headgear, Armor, Rune, Special, Resource, Golds, Diamonds, Energy, XP, In_App_Purchase, Unit_Fragment,
        Monster_Fragment, Inventory_Bag, Gacha_Ticket, Food, Tool, Accessory, Seed, Package, All = 99,
    }

    /// <summary>The filter tabs of an inventory.</summary>
    public enum InventorySubCategory
    {
        All, Item, Weapon, Headgear, Shield, Armor, Accessory, Rune, Building, CostumeWeapon, CostumeHeadgear, CostumeShield, CostumeArmor,
        CostumeAccessory, Quest, Key, Cash,
    }
}
