namespace Tavro.Shelf.Vocabulary;

/// <summary>Words for which nothing in the game has a use yet. Taken down, each goes into the <c>TGC</c> of the game.</summary>
public static class TGC
{
    // ---- builds

    public enum AndroidBuildType { APK, AppBundle }

    // ---- fights

    /// <summary>Shape of a skill's ground indicator.</summary>
    public enum SkillIndicator { Circle, Square, Cone, Line }

    /// <summary>What a state can weaken.</summary>
    public enum StatusEffectDebuff
    {
        None, HealthRegenerationDown, StaminaRegenerationDown, AttackPowerDown, MagicPowerDown, PhysicalDefenseDown, MagicDefenseDown,
        MovementSpeedDown, CriticalChanceDown, CriticalDamageDown,
    }

    // ---- interface

    public enum HeroMenuInfo { Information, Stats, Skill, Rune }

    /// <summary>Tabs of the options menu.</summary>
    public enum GameOptions { General, Video, Graphics, Sound, ControlGamepad, ControlKeyboardMouse }

    /// <summary>The gamepad controls that hints and instructions name.</summary>
    public enum GamepadKey
    {
        Joystick_LeftStick, Joystick_RightStick, Joystick_LeftStick_Left, Joystick_LeftStick_Up, Joystick_LeftStick_Right,
        Joystick_LeftStick_Down, Joystick_DPad_Left, Joystick_DPad_Up, Joystick_DPad_Right, Joystick_DPad_Down, Joystick_LB, Joystick_RB,
        Joystick_LT, Joystick_RT, Joystick_LS, Joystick_RS, Joystick_Action_Left, Joystick_Action_Up, Joystick_Action_Right,
        Joystick_Action_Down, Joystick_Start, Joystick_Select,
    }

    // ---- items

    public enum InventoryTab { All, Available }

    public enum ItemEffect
    {
        None, RestoreHealth, UpdateAttribute, Equip, Ressurection, EventTrigger, RestoreStamina, RestoreMana, RestoreHealthAndStamina,
        RestoreHealthAndMana, RestoreStaminaAndMana, RestoreAll,
    }

    public enum GachaCategory { Heroes, Equipments, Resources, Others }

    public enum GachaRarity { REGULAR, PREMIUM, LEGENDARY }

    // ---- quests

    /// <summary>How an objective's target is shown.</summary>
    public enum ObjectiveTargetDisplayMode { ByCount, ByTarget, ByCountAndTarget }

    public enum RewardSource { Achievement, Daily_Login, Administrator, Player }

    public enum RewardType { Coins, Hints, Gacha, SpinWheel }

    // ---- units

    public enum GameMode { Adventure, PvP, BossRaid }

    /// <summary>Gender in a unit's basic information.</summary>
    public enum UnitGender { Male, Female, Unknown = 999 }

    public enum UnitClass
    {
        All, Hunter, Knight, Magician, Woodcutter, Miner, Forager, Baker, Cook, Angler, Farmer, Medic, Builder, Alchemist, Unemployed = 99,
    }

    public enum UnitStats { STR, WIS, DEX }

    public enum UnitAIType { Fighter, Mage, Marksman, Tank, Support, Assassin }

    public enum UnitAITier { E, D, C, B, A, S }

    public enum Expressions { Happy, Sad, Angry, Shocked, Tired, Motivated, Determined, Indifferent }

    // ---- world

    public enum RegionAreaType { }

    /// <summary>What a placement on a structure area is for.</summary>
    public enum StructureAreaPlacement { None, Tool, InteractableObject }
}
