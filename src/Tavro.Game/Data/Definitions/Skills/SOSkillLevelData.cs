using System.Globalization;
using System.Text;
using Tavro.Engine;
using Tavro.Engine.Animation;
using static Tavro.Game.DescriptionText;

namespace Tavro.Game;

/// <summary>What a skill does at one level.</summary>
public sealed class SOSkillLevelData
{
    public SOSkillData? parentData;
    public int level = 1;
    public TGC.GradeTier grade;

    /// <summary>The scene object template that carries out the skill.</summary>
    public Template? skillObject;

    /// <summary>Seconds the skill object lives.</summary>
    public float skillLifeTime = 1;

    /// <summary>Cast-time class for players.</summary>
    public SOSkillCastTimeData? castTimeData;

    /// <summary>Cast-time class for monsters.</summary>
    public SOSkillCastTimeData? monster_castTimeData;

    /// <summary>Players: show the cast-target effect while casting.</summary>
    public bool showCastTargetEffect = true;

    /// <summary>Players: the ground shows the whole shape that it will strike, not only its middle.</summary>
    public bool useSkillDynamicIndicator;

    /// <summary>Players: play the casting animation.</summary>
    public bool useCastingAnimation = true;

    /// <summary>The same three for monsters.</summary>
    public bool monster_showCastTargetEffect = true;

    public bool monster_useSkillDynamicIndicator = true;
    public bool monster_useCastingAnimation = true;

    /// <summary>Monsters: play the execution animation.</summary>
    public bool monster_useSkillExecutionAnimation;

    /// <summary>Seconds before the skill can be used again.</summary>
    public float coolDown;

    public float staminaUsage;

    /// <summary>Mana spent, in mana blocks.</summary>
    public float manaUsage;

    /// <summary>Chance value of the skill.</summary>
    public float chance;

    /// <summary>SingleDamage or ContinuousDamage.</summary>
    public TGC.SkillMode mode;

    /// <summary>Number of executions.</summary>
    public int executionCount;

    /// <summary>Seconds between executions.</summary>
    public float executionInterval;

    /// <summary>Damage for players.</summary>
    public TavroDamageData? damage;

    /// <summary>Damage for monsters.</summary>
    public TavroDamageData? monster_damage;

    /// <summary>The damage is split over damageCount hits.</summary>
    public bool divideByDamageCount;

    public int damageCount = 1;

    /// <summary>Who is affected.</summary>
    public TGC.SkillTarget target;

    /// <summary>Targets with the lowest health first.</summary>
    public bool prioritizeLowestHPTargetFirst;

    /// <summary>SingleTarget or AOE.</summary>
    public TGC.SkillDelivery delivery;

    /// <summary>Radius of the area; -1 unset.</summary>
    public float AOERadius = -1;

    /// <summary>Default, Self, Cone, Square, Line.</summary>
    public TGC.AOEType AOEType;

    /// <summary>Area shifted forward by this.</summary>
    public float AOEForwardOffset;

    /// <summary>Cone opening in degrees.</summary>
    public float coneAngle = 90;

    /// <summary>Width of a square or line area.</summary>
    public float squareWidth = 5;

    /// <summary>A monster walks into range first.</summary>
    public bool monster_moveToAttackRangeToUseSkill;

    /// <summary>Range a monster uses for this skill; -1 unset.</summary>
    public float monster_customAttackRange = -1;

    public Clip? castAnimation;

    /// <summary>Execution animation and its effects.</summary>
    public TavroAttackAnimationEffectData? executeAnimationData;

    public float executeAnimationSpeed = 1;

    /// <summary>The caster may turn, and walk, while the skill runs.</summary>
    public bool enableCharacterRotation;

    public bool enableCharacterMovement;

    /// <summary>Movement speed then.</summary>
    public float characterMovementSpeed;

    /// <summary>Effects at the phases.</summary>
    public TavroVFXData? startVFX;

    public TavroVFXData? executionVFX;
    public TavroVFXData? endVFX;
    public TavroVFXData? hitVFX;

    /// <summary>Without a hit effect of its own it has that of the weapon.</summary>
    public bool useUsedWeaponHitVFX;

    /// <summary>Status effect applied to targets and its chance in percent.</summary>
    public SOStatusEffectData? statusEffectData;

    public int statusEffectPercentage;

    /// <summary>Status effect applied as a buff and its chance in percent.</summary>
    public SOStatusEffectData? buffStatusEffectData;

    public int buffStatusEffectPercentage;

    /// <summary>Free parameters read by skill kinds and text placeholders.</summary>
    [NamesNothing] public string stringValue = "";

    public int intValue;
    public bool boolValue;
    public float floatValue;

    private StringBuilder? automationDesc;

    public string Translate(string term) => DescriptionText.Translate(term);

    /// <summary>The whole text of its tooltip.</summary>
    public string GetAutomatedDescription()
    {
        var text = automationDesc ??= new StringBuilder();
        text.Clear();
        if (Translate($"SkillDescription/{parentData?.id}") is { Length: > 0 } description)
            text.Append(DecryptText(description)).Append("\n\n");
        if (parentData?.subType == TGC.SkillSubType.Recovery && statusEffectData != null)
            AddRecovery(text, statusEffectData);
        else if (parentData?.subType == TGC.SkillSubType.DealDamage && damage != null)
            text.Append($"{Damage(damage)}\n\n{Translate("Misc/DamageType")} : {Note}{Translate($"Attributes/{damage.damageType}")}{End}\n");
        text.Append($"\n{Translate("Misc/ManaUsage")} : {Note}{Number(manaUsage)} {Translate("Misc/ManaBlock")}{End}\n");
        text.Append($"{Translate("SkillMisc/CastTime")} : {Good}{Translate($"SkillMisc/{castTimeData?.id}")}{End}\n");
        text.Append($"{Translate("Misc/Cooldown")} : {Number(coolDown)} {Translate("General/seconds")}");
        return text.ToString();
    }

    /// <summary>Fills in the placeholders of a text about it.</summary>
    public string DecryptText(string text) => Replace(text,
        ("%_NAME", () => Translate($"Skills/{parentData?.id}")),
        ("%_ECOUNT", () => executionCount.ToString(CultureInfo.InvariantCulture)),
        ("%_BR", () => "\n"),
        ("%_DAMAGEVAL", () => Number(damage?.damage ?? 0)),
        ("%_DAMAGETYPE", () => Translate($"Attributes/{damage?.damageType}")),
        ("%_DAMAGE", DamagePhrase),
        ("%_INT", () => intValue.ToString(CultureInfo.InvariantCulture)),
        ("%_STR", () => stringValue),
        ("%_FLOAT", () => Number(floatValue)),
        ("%_BOOL", () => boolValue.ToString()));

    public bool IsNotInstantCastSkill() =>
        castTimeData is not { id: TGC.SkillCastTime.Instant } || monster_castTimeData is not { id: TGC.SkillCastTime.Instant };

    private string DamagePhrase() => damage switch
    {
        null => "",
        { addType: TGC.DamageAdditionalType.PercentageFrom } => Sentence("SkillMisc/Deals", Name(damage.fromAttribute), $"{Good}{Number(damage.damage)}%{End}"),
        _ => $"{Name(damage.fromAttribute)} {Good}+ {Number(damage.damage)}{End}",
    };

    /// <summary>"Deals 230% of Magic", or for each of several hits "Deals (40% × 3) of Attack".</summary>
    private string Damage(TavroDamageData damage)
    {
        bool isPart = damage.addType == TGC.DamageAdditionalType.PercentageFrom;
        float hit = divideByDamageCount ? MathF.Round(damage.damage / damageCount, MidpointRounding.ToEven) : damage.damage;
        string amount = isPart ? $"{Good}{Number(hit)}%{End}" : $"{Good}+ {Number(hit)}{End}";
        if (divideByDamageCount)
            amount = $"({amount} × {Good}{damageCount}{End})";
        return Sentence(isPart ? "SkillMisc/Deals" : "SkillMisc/Damage", Colored(damage.fromAttribute), amount);
    }

    private static void AddRecovery(StringBuilder text, SOStatusEffectData effect)
    {
        foreach (var change in effect.attributeModification)
            Add(change.attribute, Amount(change.value, Good, change.addType, change.attribute, change.fromAttribute));
        if (effect.startDamage is { damage: > 0 } start)
            Add(TGC.UnitAttributes.Health, Healing(start));
        if (effect.overTimeDamage is { damage: > 0 } part)
            Add(TGC.UnitAttributes.Health, $"({Healing(part)} × {Good}{Number(MathF.Floor(effect.lifeTime / effect.hitInterval))}{End})");

        void Add(TGC.UnitAttributes attribute, string amount) =>
            text.Append(Sentence("General/Restore", Colored(attribute), amount)).Append('\n');
    }

    private static string Healing(TavroDamageData healing) => Amount(healing.damage, Good, healing switch
    {
        { addType: TGC.DamageAdditionalType.Flat } => TGC.AdditionalType.Flat,
        { fromAttribute: TGC.UnitAttributes.Health } => TGC.AdditionalType.Percentage,
        _ => TGC.AdditionalType.PercentageFrom,
    }, TGC.UnitAttributes.Health, healing.fromAttribute);
}
