using Tavro.Engine;
using Tavro.Engine.Animation;
using Tavro.Engine.Audio;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A kind of weapon or tool.</summary>
public sealed class SOWeaponBaseData
{
    public TGC.WeaponBase id;
    [Names<Sprite>] public string icon = "";

    /// <summary>Laid over the clips of whoever holds it.</summary>
    public ClipSet clips = [];

    /// <summary>One for each attack of the chain.</summary>
    public TavroAttackAnimationEffectData[] attackAnimationData = [];

    public TavroAttackAnimationEffectData? skillEndAnimationData;

    /// <summary>What it shoots.</summary>
    public TavroProjectileLauncherData? projectileLauncher;

    /// <summary>The weapon kind sets the attack animation speed.</summary>
    public bool overrideAttackSpeedMultiplier = true;

    public float attackSpeedMultiplier = 1;

    /// <summary>Auto-targeting of attacks.</summary>
    public bool autoTarget = true;

    public float baseAttacRange;
    public float hitRange;

    /// <summary>Range within which targets are sensed.</summary>
    public float attackSensorRange = 8;

    /// <summary>Hit cone in degrees.</summary>
    public float hitAngle = 60;

    /// <summary>Damage dealt to island objects.</summary>
    public float interactableObjectPower = 1;

    /// <summary>Hands the weapon is held in.</summary>
    public bool rightHand;

    public bool leftHand;

    /// <summary>Forward movement of an attack, read when the weapon trail starts.</summary>
    public float autoMoveRange;

    /// <summary>Knock-back of hits.</summary>
    public float knockBackPower;

    /// <summary>Hits restore mana.</summary>
    public bool regenerateManaOnAttack;

    /// <summary>Mana restored per hit.</summary>
    public float manaRegeneration;

    /// <summary>Combo attacks enabled.</summary>
    public bool isComboAttack = true;

    /// <summary>Chain attacks enabled.</summary>
    public bool isChainAttack = true;

    /// <summary>The weapon is put away automatically.</summary>
    public bool autoSheath = true;

    [Names<Cue>] public string swingCue = "";
    [Names<Cue>] public string unsheathCue = "";
    [Names<Cue>] public string hitCue = "";
}
