using static Tavro.Game.TGC.UnitAttributes;

namespace Tavro.Game;

/// <summary>One attribute of a unit: what it starts with, what is added to it, and how far it may go.</summary>
public sealed class TavroAttribute
{
    public float baseValue = 1, maxValue = 99_999;

    /// <summary>What states, what is worn, and another attribute add.</summary>
    public float statusEffectValue, eqValue, extraValue;

    public float CurValue => MathF.Min(maxValue, baseValue + statusEffectValue + eqValue + extraValue);
}

/// <summary>What a unit can do and bear. Its attributes are added up anew whenever something that adds to them comes or goes.</summary>
public sealed partial class TavroCharacterCombatData : TavroBehaviour
{
    /// <summary>These are as strong as the blow that carries them.</summary>
    private static readonly TGC.UnitAttributes[] _elements =
        [FireDamage, WaterDamage, WindDamage, EarthDamage, LightningDamage, HolyDamage, DarknessDamage, PoisonDamage];

    private readonly TavroAttribute[] _attributes = [.. Enum.GetValues<TGC.UnitAttributes>().Select(_ => new TavroAttribute())];
    private TavroAttributesBonusData[] _worn = [];
    private TavroCharacter _character = null!;

    private float _size = 1;

    /// <summary>Whole numbers only.</summary>
    public float currentHealth;
    public float currentMana, currentStamina;

    /// <summary>0 to 1.</summary>
    public float HealthPart => currentHealth / Value(Health);

    /// <summary>Multiplies every speed that the unit's animations are set to; 0 holds them.</summary>
    public float currentAnimatorSpeed = 1;

    /// <summary>How far blows and skills reach, and what they do to things; what is in the hand brings its own.</summary>
    public float attackRange, hitRange, attackAngle, attackSensorRange, magicRange, sightRange,
        interactableObjectPower, knockbackPower, attackCastTime, dodgeCooldown, dodgeStamina;

    /// <summary>Blows turn to what they can hit.</summary>
    public bool autoTarget = true;

    public float currentMovementSpeed { get; private set; }

    public float currentAttackPower => Hardness.Attack * Value(AttackPower);
    public float currentMagicPower => Hardness.Attack * Value(MagicPower);
    public float currentPhysicalDefense => Hardness.Defence + Value(PhysicalDefense);
    public float currentMagicDefense => Hardness.Defence + Value(MagicDefense);
    public float currentHealthRegeneration => Value(HealthRegeneration);
    public float currentStaminaRegeneration => Value(StaminaRegeneration);
    public float currentLifeSteal => Value(LifeSteal);
    public float currentReflectPhysical => Value(ReflectPhysicalDamage);
    public float currentReflectMagical => Value(ReflectMagicalDamage);

    /// <summary>Strays are as strong as the chosen difficulty says, and stronger against two.</summary>
    private (float Attack, float Defence) Hardness
    {
        get
        {
            if (!_character.isEnemy || TavroUserData.GetSelectedPlayerData() is not { } save)
                return (1, 0);
            var row = TavroGameData.Choose(SOGameConfig.core.gameDifficulties, save.gameDifficulty);
            return TavroGameData.TOTAL_PLAYER == 1
                ? (row.enemyAttackMultiplier, row.enemyAdditionalDefense)
                : (row.coop_enemyAttackMultiplier, row.coop_enemyAdditionalDefense);
        }
    }

    protected override void OnWake() => _character = Get<TavroCharacter>();

    /// <summary>With the attributes of its data and empty hands.</summary>
    public void InitializeAllAttributes(SOUnitData unit)
    {
        foreach (var row in unit.baseBattleAttributes)
            (_attributes[(int)row.attribute].baseValue, _attributes[(int)row.attribute].maxValue) = (row.baseValue, row.maxValue);
        _size = 1;
        ResetAttackVariables(unit);
        _worn = [];
        ReInitializeVariables();
        ResetParameter();
    }

    /// <summary>Makes the unit unhurt and rested.</summary>
    public void ResetParameter()
    {
        currentHealth = MathF.Truncate(Value(Health));
        currentMana = Value(Mana);
        currentStamina = Value(Stamina);
        currentAnimatorSpeed = 1;
    }

    /// <summary>Lets it bear and strike so many times as much as others of its kind, and makes it unhurt.</summary>
    public void Multiply(float health, float strength)
    {
        _attributes[(int)Health].baseValue *= health;
        _attributes[(int)AttackPower].baseValue *= strength;
        _attributes[(int)MagicPower].baseValue *= strength;
        ResetParameter();
    }

    /// <summary>It has grown so many times, and its arms with it: else its blows, and the signs of them, would end under its own body.</summary>
    public void Grow(SOUnitData unit, float size)
    {
        _size *= size;
        ResetAttackVariables(unit);
    }

    /// <summary>With nothing in its hands a unit reaches as far as its arms.</summary>
    public void ResetAttackVariables(SOUnitData unit)
    {
        attackRange = unit.attackRange * _size;
        hitRange = unit.attackHitRange * _size;
        attackAngle = unit.attackHitAngle;
        attackSensorRange = unit.attackSensorRange;
        knockbackPower = unit.attackKnockbackPower;
        magicRange = unit.magicRange;
        sightRange = unit.sightRange;
        attackCastTime = unit.attackCastTime;
        interactableObjectPower = unit.interactableObjectPower;
        (dodgeCooldown, dodgeStamina) = TavroGameData.PVP_MODE_ACTIVE && _character.isLocalPlayer
            ? (unit.pvp_dodgeCooldown, unit.pvp_dodgeStamina)
            : (unit.dodgeCooldown, unit.dodgeStamina);
        autoTarget = true;
    }

    /// <summary>A weapon reaches farther than its kind when it says so.</summary>
    public void SetWeapon(SOWeaponBaseData kind, SOItemData weapon)
    {
        attackRange = kind.baseAttacRange + weapon.additionalAttackRange;
        attackSensorRange = kind.attackSensorRange;
        knockbackPower = kind.knockBackPower;
        autoTarget = kind.autoTarget;
        hitRange = kind.hitRange + weapon.additionalHitRange;
        attackAngle = kind.hitAngle + weapon.additionalHitAngle;
        interactableObjectPower = kind.interactableObjectPower + weapon.additionalInteractablePower;
    }

    /// <summary>Takes over the reach of a blow: some blows of those who fight with bare hands bring their own.</summary>
    public void SetAttack(SOUnitData unit, TavroAttackAnimationEffectData attack)
    {
        (attackRange, hitRange, attackSensorRange, attackCastTime) = attack.overrideAttackParams
            ? (attack.attackRange, attack.attackHitRange, attack.attackSensorRange, attack.attackCastTime)
            : (unit.attackRange, unit.attackHitRange, unit.attackSensorRange, unit.attackCastTime);
        attackRange *= _size;
        hitRange *= _size;
        attackAngle = attack.overrideAttackAngle ? attack.attackAngle : unit.attackHitAngle;
    }

    public float GetAttributeValue(TGC.UnitAttributes attribute) => Value(attribute);

    /// <summary>What all that is worn adds, in place of what was worn before.</summary>
    public void SetEquipment(IEnumerable<TavroAttributesBonusData> worn)
    {
        _worn = [.. worn];
        ReInitializeVariables();
    }

    /// <summary>Adds up all attributes anew, from what is worn and what states bring. Nobody keeps more health than he can have.</summary>
    public void ReInitializeVariables()
    {
        foreach (var attribute in _attributes)
        {
            attribute.eqValue = 0;
            attribute.statusEffectValue = 0;
            attribute.extraValue = 0;
        }
        foreach (var change in _worn)
            _attributes[(int)change.attribute].eqValue += Amount(change);
        foreach (var effect in _statusEffects)
            if (effect is { IsActive: true, Data.statusEffectType: not TGC.StatusEffectType.Attribute })
                foreach (var change in effect.Data.attributeModification)
                    _attributes[(int)change.attribute].statusEffectValue += Amount(change);
        foreach (var element in _elements)
            _attributes[(int)element].extraValue = Value(AttackPower);
        ResetMovementSpeed();
        currentHealth = MathF.Min(currentHealth, MathF.Truncate(Value(Health)));
        currentMana = MathF.Min(currentMana, Value(Mana));
        currentStamina = MathF.Min(currentStamina, Value(Stamina));
        if (_character is { isEnemy: true, isDummyTarget: false })
            MarkHighAttributes();
    }

    public void SetMovementSpeed(float speed) => currentMovementSpeed = speed;
    public void ResetMovementSpeed() => currentMovementSpeed = Value(MovementSpeed);

    /// <summary>What is left of damage after its defence; never nothing. True damage goes through.</summary>
    public float CalculateDamageFromTargetParameters(TavroCharacterCombatData? attacker, float damage, TGC.DamageType damageType)
    {
        var (defence, penetration) = damageType switch
        {
            TGC.DamageType.Physical or TGC.DamageType.Range => (currentPhysicalDefense, PhysicalPenetration),
            TGC.DamageType.Magic => (currentMagicDefense, MagicalPenetration),
            _ => (0, Health),
        };
        float left = damage * (1 - defence * (1 - (attacker?.Value(penetration) ?? 0) / 100) / 100);
        return left > 0 ? left : 1;
    }

    /// <summary>A percentage is one of the base value alone, of this or of another attribute.</summary>
    private float Amount(TavroAttributesBonusData change) => change.addType switch
    {
        TGC.AdditionalType.Flat => change.value,
        TGC.AdditionalType.Percentage => _attributes[(int)change.attribute].baseValue * change.value / 100,
        TGC.AdditionalType.PercentageFrom => _attributes[(int)change.fromAttribute].baseValue * change.value / 100,
    };

    private float Value(TGC.UnitAttributes attribute) => _attributes[(int)attribute].CurValue;
}
