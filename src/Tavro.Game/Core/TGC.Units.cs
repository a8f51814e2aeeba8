namespace Tavro.Game;

/// <summary>Units and their behaviour.</summary>
public static partial class TGC
{
    /// <summary>A unit definition's stance towards players.</summary>
    public enum UnitBehaviour { Passive, Aggresive, Follower, Assist }

    /// <summary>Face expression of portraits and skins, used by dialogue lines and sleeping.</summary>
    public enum UnitExpression { Default, Think, Smile, Laugh, Scared, Sad, Surprised, Angry }

    /// <summary>Facing of a unit.</summary>
    public enum UnitDirection { Down, Up, Side, Left = 98, Right }

    /// <summary>What kind of unit a definition describes.</summary>
    public enum UnitCategory { Player, NPC, Pet, DummyTarget, Monster, Monster_Boss, StaticShooter }

    /// <summary>Rank of a unit in its basic information.</summary>
    public enum UnitSubCategory { Normal, MiniBoss, Boss }

    /// <summary>One step of a villager's or monster's behaviour pattern.</summary>
    public enum UnitAIPattern { AttackTarget, LauncherPattern, Skill, MoveTo, RotateTo, Idle, DoAnimation, MoveAway, Dodge, Patrol }

    /// <summary>Size of a unit's blob shadow.</summary>
    public enum UnitShadow { None, Small, Normal, Medium, Large }

    /// <summary>A villager's personality.</summary>
    public enum Personality { Happy, Kind, Logical, Lazy, Timid, Devious, Grumpy, Random = 99 }

    public enum RandomTalkMode { Random, Working, BattleCry, LowHP, Hungry, Danger, BuildingHit }

    /// <summary>Emote bubble shown over a unit.</summary>
    public enum Emoticon
    {
        Angry, Bulb, Confused, Exclamation, FlowerFlutter, Heart, Laugh, PanicSweat, Question, ShiningEyes, Silence, Sob, Sweat, OMG, ZZZ,
        None = 999,
    }

    /// <summary>Distance band when behaviour picks a waypoint.</summary>
    public enum DistanceType { Near, Medium, Far, All = 99 }

    /// <summary>The states of the unit state machine.</summary>
    public enum UnitState
    {
        Idle, Stanby, Run, Attack, Flinch, SkillPreparation, SkillCast, SkillExecution, Death, PickUp, Sheath, Unsheath, Dodge, Sit, Sleep,
        Fishing, Talk, Planting, Harvesting, Watering, HammeringWall, HammeringTable, PullingUp, Shovelling, Drink, Eat, Petting, Carrying,
        DoingGesture, HavingConversation, Pushing, Gathering,
    }

    /// <summary>What a unit is made of; equipment, food and status effects add to it.</summary>
    public enum UnitAttributes
    {
        Health, Mana, Stamina, AttackPower, MagicPower, PhysicalDefense, MagicDefense, AttackSpeed, MovementSpeed, HealthRegeneration,
        ManaRegeneration, StaminaRegeneration, CriticalChance, CriticalDamage, BlockChance, Flee, LifeSteal, PhysicalPenetration,
        MagicalPenetration, ReflectPhysicalDamage, ReflectMagicalDamage, FireDamage, WaterDamage, WindDamage, EarthDamage, LightningDamage,
        HolyDamage, DarknessDamage, PoisonDamage, AbnormalResistance, StunResistance, FrozenResistance, BurnResistance, PoisonResistance,
        SlowResistance, DispelResistance,
    }
}
