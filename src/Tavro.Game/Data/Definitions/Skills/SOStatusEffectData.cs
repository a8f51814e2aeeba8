using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A state that a unit is in for a while.</summary>
public sealed class SOStatusEffectData : IDefinition
{
    public string id = "";

    /// <summary>Effects of one non-empty group replace each other: adding one to a unit ends an active effect of the same group.</summary>
    [NamesNothing] public string groupId = "";

    /// <summary>Shown on the status-effect HUD.</summary>
    [Names<Sprite>] public string icon = "";

    /// <summary>Buff, Debuff, Abnormal, Attribute.</summary>
    public TGC.StatusEffectType statusEffectType;

    public TGC.StatusEffectBuff buffStatus;

    /// <summary>Which abnormal state.</summary>
    public TGC.StatusEffectAbnormal abnormalStatus;

    /// <summary>Acts once instead of every hitInterval.</summary>
    public bool isSingleHit;

    /// <summary>Seconds between over-time hits.</summary>
    public float hitInterval = 1;

    /// <summary>Seconds the effect lasts.</summary>
    public float lifeTime;

    public TGC.ElementalType elementalType;

    /// <summary>Attribute changes while the effect lasts.</summary>
    public TavroAttributesBonusData[] attributeModification = [];

    /// <summary>Damage or healing at the start, at each interval, at the end.</summary>
    public TavroDamageData? startDamage;

    public TavroDamageData? overTimeDamage;
    public TavroDamageData? endDamage;

    /// <summary>The unit cannot move.</summary>
    public bool immobilizedTarget;

    public bool manipulateTargetColor;
    public Color targetColor = Color.White;

    /// <summary>Change the unit's animation speed.</summary>
    public bool manipulateTargetAnimatorSpeed;

    public float targetAnimatorSpeed = 1;

    /// <summary>Adding the effect again restarts its lifetime.</summary>
    public bool refreshLifeTimeWhenStacked = true;

    /// <summary>Applying it cancels the unit's skill, attack.</summary>
    public bool skillCancelling;

    public bool attackCanceling;

    /// <summary>Hits make the unit flinch.</summary>
    public bool flinchTarget;

    /// <summary>Taking damage ends the effect.</summary>
    public bool deactivateAfterGotDamage;

    /// <summary>Effects while active and at each hit.</summary>
    public TavroVFXData? runtimeVFX;

    public TavroVFXData? hitStartVFX;
    public TavroVFXData? hitOvertimeVFX;
    public TavroVFXData? hitEndVFX;

    /// <summary>Those effects are placed above the unit's head.</summary>
    public bool showVFXAboveCharacterHead;

    string IDefinition.Id => id;
}
