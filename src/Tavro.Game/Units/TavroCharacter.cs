using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Animation;
using Tavro.Engine.Physics;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>
/// Somebody who lives: a player's avatar, a villager, a stray. This part holds what it is made of, how it comes and goes, and the order of its step.
/// </summary>
public partial class TavroCharacter : TavroGameUnit, IUnit
{
    private const float CenterPart = 0.47f, OverHead = 0.1f;

    private readonly Routine _regenerating = new(), _watchingFall = new();

    /// <summary>The use of its object for which it came into play; the pool counts them.</summary>
    private int _spawnedFor = -1;

    /// <summary>Whose avatar it is; null for everybody else.</summary>
    public TavroPlayer? player { get => field.Live(); set; }
    public bool isLocalPlayer => player != null;

    /// <summary>The first player's avatar: he opens the pause and talks to villagers.</summary>
    public bool isMaster;

    /// <summary>One of many can have a name of his own.</summary>
    [NamesNothing] public string? NameTerm { get => field ?? unitSOData?.NameTerm; set; }

    /// <summary>Blows leave it one point of health.</summary>
    public bool isImmortal { get => field || unitSOData is { isImmortal: true }; set; }

    // ---- its parts, each of which knows one thing about it

    public Walker Walker => field ??= Get<Walker>();
    public Figure Figure => field ??= Get<Figure>();
    public Animator animator => field ??= Get<Animated>().Animator;
    public TavroCharacterModelRefs modelRefs => field ??= Get<TavroCharacterModelRefs>();
    public TavroCharacterCombatData combatData => field ??= Get<TavroCharacterCombatData>();
    public TavroCharacterTargeting targeting => field ??= Get<TavroCharacterTargeting>();
    public TavroCharacterSkills skills => field ??= Get<TavroCharacterSkills>();
    public TavroCharacterEquipment equipment => field ??= Get<TavroCharacterEquipment>();
    public TavroCharacterWalk walk => field ??= Get<TavroCharacterWalk>();
    public TavroCharacterLimbs limbs => field ??= Get<TavroCharacterLimbs>();
    public TavroCharacterDodge dodge => field ??= Get<TavroCharacterDodge>();
    public TavroCharacterCarrying carrying => field ??= Get<TavroCharacterCarrying>();
    public TavroCharacterEating eating => field ??= Get<TavroCharacterEating>();
    public TavroCharacterFarming farming => field ??= Get<TavroCharacterFarming>();
    public TavroCharacterSkin characterSkin => field ??= Get<TavroCharacterSkin>();
    public TavroCharacterExpressions expressions => field ??= Get<TavroCharacterExpressions>();
    public TavroCharacterMaterialAndShaders characterMaterialAndShaders => field ??= Get<TavroCharacterMaterialAndShaders>();
    public TavroAttackEffectMgr attackEffectMgr => field ??= Get<TavroAttackEffectMgr>();

    /// <summary>Its middle, where it is hit, and the place over its head where signs and numbers stand: both by its size, and by how high it flies.</summary>
    public Vector3 Center => Object.Position + new Vector3(0, Walker.Height * CenterPart + Figure.Lift, 0);
    public Vector3 Head => Object.Position + new Vector3(0, Walker.Height + OverHead + Figure.Lift, 0);

    /// <summary>Itself, with all that a unit is made of.</summary>
    public SceneObject Embody(Walker walker, Animator animator, Rig rig) => new(unitSOData!.id)
    {
        Components =
        {
            walker, new Animated(animator), new Figure(rig), new TavroCharacterModelRefs(), new TavroCharacterCombatData(),
            new TavroCharacterMaterialAndShaders(), new TavroAttackEffectMgr(), new TavroCharacterAnimationEvent(), this,
            new TavroCharacterTargeting(), new TavroCharacterEquipment(), new TavroCharacterFarming(), new TavroCharacterSkin(),
            new TavroCharacterExpressions(), new TavroCharacterCarrying(), new TavroCharacterWalk(), new TavroCharacterSkills(),
            new TavroCharacterEating(), new TavroCharacterDodge(), new TavroCharacterLimbs(),
        },
    };

    protected override void OnWake()
    {
        Figure.Blinks = false;      // its data says whether it does
        foreach (var hook in animator.Hooks<TavroSMB>())
            hook.character = this;
        Walker.Footing = KeepAshore;
        InitializeDataBasedOnUnitCategory(player?.PlayerIndex ?? -1);      // before its body enters the world, which asks for the layer
    }

    protected override void OnEnable()
    {
        // Whoever was only out of sight goes on as he was.
        if (_spawnedFor != Object.Use)
        {
            _spawnedFor = Object.Use;
            Spawn();
        }
        _regenerating.Start(IERegeneration(), this);
        _watchingFall.Start(IEDeathZoneCheck(), this, Phase.Slow);
        targeting.StartLooking();
        if (unitSOData is { isBlinking: true })
            expressions.StartBlinkEyes();
    }

    protected override void OnUpdate()
    {
        Walker.Lift = MathF.Max(0, Figure.Lift);      // it is hit where one sees it
        _invincible?.Tick(Clock.Delta);
        ManageState();
        skills.GoOnCasting();
        UpdateMovement();
        carrying.MoveCarriedItem();
        limbs.WatchAnimator();
    }

    // ---- coming and going

    /// <summary>Comes into play, new or once more out of the pool.</summary>
    public virtual void Spawn()
    {
        if (unitSOData == null)
            return;
        Enable();
        combatData.InitializeAllAttributes(unitSOData);
        limbs.UseClips();
        ResetParameter();
    }

    /// <summary>Unhurt, on its feet, and with nothing left of what it did or suffered.</summary>
    public virtual void ResetParameter()
    {
        combatData.ResetParameter();
        _hasDied = false;
        _hasPopped = false;
        foreach (var routine in (ReadOnlySpan<Routine>)[_vanishing, _stun, _pulling])
            routine.Stop();
        _invincible?.Stop();
        limbs.StopNeutralizeAnimatorSpeed();
        _velocity = default;
        _impactForce = default;
        dodge.ResetCooldown();
        ResetAttackParams();
        ChangeState(TGC.UnitState.Idle);
        prevState = TGC.UnitState.Idle;
        ResetDeathProperties();
        limbs.SetAnimatorSpeedToOriginal(true);
        characterMaterialAndShaders.Reset();
        characterSkin.ShowShadow();
        VitalsChanged.Raise();
    }

    /// <summary>Leaves play: back to the pool that it came from, or for good. An avatar only goes out of sight.</summary>
    /// <param name="forceDestroy">An avatar goes for good too.</param>
    public virtual void Despawn(bool forceDestroy = false)
    {
        StopMoving();
        Dispell();
        skills.ResetSkillParameters();      // what it was about to let loose goes with it
        characterSkin.RemoveNightLight();
        if (Pools.Game.IsSpawned(Object))
            Pools.Game.Despawn(Object);
        else if (forceDestroy || !isLocalPlayer)
            Object.Destroy();
        else
            Object.Active = false;
    }

    // ---- being there

    /// <summary>It takes part in the world: it can be met and hit, and its player leads it. A story still moves and poses whoever does not.</summary>
    public bool isEnabled { get; private set; } = true;
    public bool IsHidden { get; private set; }

    public virtual void Enable()
    {
        isEnabled = true;
        IsHidden = false;
        Figure.Enabled = true;
        Walker.CanMove = true;
        Walker.Body.Enabled = true;
        characterSkin.ShowAuras();
    }

    /// <param name="hide">Nobody sees it either.</param>
    /// <param name="disableCollider">Others walk through it.</param>
    public virtual void Disable(bool hide, bool disableCollider = false)
    {
        isEnabled = false;
        IsHidden = hide;
        Figure.Enabled = !hide;
        StopMoving();
        characterSkin.ShowAuras();
        if (hide)
        {
            Walker.CanMove = false;
            expressions.StopEmoticon();
        }
        if (disableCollider)
            Walker.Body.Enabled = false;
        if (curState == TGC.UnitState.Run)
            ChangeState(TGC.UnitState.Idle);
    }
}
