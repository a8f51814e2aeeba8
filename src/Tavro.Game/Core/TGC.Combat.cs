namespace Tavro.Game;

/// <summary>Skills, damage and status effects.</summary>
public static partial class TGC
{
    /// <summary>Skill family, also the tabs of the skill lists.</summary>
    public enum SkillCategory { SwordSkill, BowSkill, FireMagic, WaterMagic, WindMagic, EarthMagic, LightningMagic, HolyMagic, DarknessMagic }

    /// <summary>Whether a skill is used, or always at work.</summary>
    public enum SkillType { Active, Passive }

    /// <summary>What a skill is for.</summary>
    public enum SkillSubType { DealDamage, Recovery, Buff, Debuff, Other }

    /// <summary>Whether a skill is for one, or for all in an area.</summary>
    public enum SkillDelivery { SingleTarget, AOE }

    /// <summary>Area shape of a skill level or projectile.</summary>
    public enum AOEType { Default, Self, Cone, Square, Line }

    /// <summary>Cast-time class of a skill.</summary>
    public enum SkillCastTime { Instant, VeryShort, Short, Medium, Long, VeryLong }

    /// <summary>What a skill may hit.</summary>
    public enum SkillTarget { Self, Ally, Enemy, InteractableObject, AllyAndEnemy, AllyAndInteractableObject, EnemyAndInteractableObject, All }

    /// <summary>Whether a skill hurts once, or again and again.</summary>
    public enum SkillMode { SingleDamage, ContinuousDamage }

    /// <summary>Whether a skill's hits roll, always make or never make a critical hit.</summary>
    public enum SkillCriticalMode { Default, Always, Never }

    /// <summary>Family of a status effect.</summary>
    public enum StatusEffectType { Buff, Debuff, Abnormal, Attribute }

    /// <summary>Buff kinds.</summary>
    public enum StatusEffectBuff
    {
        None, HealHealth, HealStamina, HealthRegenerationUP, StaminaRegenerationUP, AttackPowerUP, MagicPowerUP, PhysicalDefenseUP,
        MagicDefenseUP, MovementSpeedUP, CriticalChanceUP, CriticalDamageUP, Invisible, Invincible, NegativeStatusEffectImmune, HealMana,
    }

    /// <summary>Abnormal-state kinds.</summary>
    public enum StatusEffectAbnormal { None, Poison, Burn, Frozen, Stun, Silence, Cursed, Slow, Sleep, Petrified, Confused, Charm }

    /// <summary>How an attribute bonus is added.</summary>
    public enum AdditionalType { Flat, Percentage, PercentageFrom }

    /// <summary>How a damage bonus is added.</summary>
    public enum DamageAdditionalType { Flat, PercentageFrom }

    /// <summary>Damage kind.</summary>
    public enum DamageType { Physical, Magic, PhysicalTrueDamage, MagicTrueDamage, Range, RangeTrueDamage }

    /// <summary>Hit-stun length class passed with damage.</summary>
    public enum HitStunDelay { None, Short, Normal, Long }

    /// <summary>Element of damage, skills and status effects.</summary>
    public enum ElementalType { Neutral, Fire, Water, Wind, Earth, Poison, Darkness, Holy, Ghost, Lightning }

    /// <summary>From where to where a blow goes.</summary>
    public enum AttackDirection
    {
        Center_Front, Front_Center, Up_Down, Down_Up, Left_Right, Right_Left,
        TopLeft_BottomRight, BottomRight_TopLeft, TopRight_BottomLeft, BottomLeft_TopRight,
    }
}
