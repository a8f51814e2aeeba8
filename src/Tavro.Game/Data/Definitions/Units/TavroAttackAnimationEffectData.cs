using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Animation;
using Tavro.Engine.Audio;

namespace Tavro.Game;

/// <summary>What one attack clip shows and changes.</summary>
public sealed class TavroAttackAnimationEffectData
{
    [NamesNothing] public string _name = "";
    public Clip? attackAnimation;

    /// <summary>Effects shown by the clip's events, by index.</summary>
    public AnimationEffect[] animationEffects = [];

    /// <summary>Damage factor of projectiles fired during this clip.</summary>
    public float launcherAttackMultiplier = 1;

    /// <summary>When set, the monster behaviour takes the reach values below into its combat data for the attack that plays this clip.</summary>
    public bool overrideAttackParams;

    /// <summary>Value for combatData.attackRange.</summary>
    public float attackRange = 4;

    /// <summary>Value for combatData.hitRange.</summary>
    public float attackHitRange = 5.5f;

    /// <summary>Value for combatData.attackSensorRange.</summary>
    public float attackSensorRange = 8;

    /// <summary>Value for combatData.attackCastTime.</summary>
    public float attackCastTime = 0.5f;

    /// <summary>When set, the monster behaviour takes attackAngle into combatData.attackAngle.</summary>
    public bool overrideAttackAngle;

    /// <summary>Value for combatData.attackAngle.</summary>
    public float attackAngle = 60;

    /// <summary>Status effect the clip's hit may inflict.</summary>
    public SOStatusEffectData? statusEffectData;

    /// <summary>Chance in percent of that effect.</summary>
    public int statusEffectPercentage;
}

/// <summary>An effect that a clip shows at one of its events.</summary>
public sealed class AnimationEffect
{
    /// <summary>From where to where the blow goes: the effect is turned like that.</summary>
    public TGC.AttackDirection attackDirection;

    /// <summary>The effect knows its way itself and only follows the unit's facing.</summary>
    public bool useSelfDirection;

    /// <summary>Forward placement.</summary>
    public float forwardOffset;

    /// <summary>Height placement.</summary>
    public float yOffset;

    /// <summary>The swing-start event shows the weapons' trails.</summary>
    public bool weaponTrail;

    public Template? vfx;

    /// <summary>Place the effect on the ground.</summary>
    public bool baseRaycast;

    public float vfxSpeed = 1;
    public Vector3 vfxScale = new(1, 1, 1);

    /// <summary>Sound with the effect.</summary>
    [Names<Cue>] public string vfxCue = "";
}
