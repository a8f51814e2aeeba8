using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Animation;
using Tavro.Engine.Physics;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>Somebody who lives: a player's avatar, a villager, a stray. This part holds what it is made of, how it comes and goes, and the order of its step.</summary>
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

    public Walker Walker { get; private set; } = null!;
    public Figure Figure { get; private set; } = null!;
    public Animator animator { get; private set; } = null!;
    public TavroCharacterModelRefs modelRefs { get; private set; } = null!;
    public TavroCharacterCombatData combatData { get; private set; } = null!;
    public TavroCharacterTargeting targeting { get; private set; } = null!;
    public TavroCharacterSkills skills { get; private set; } = null!;
    public TavroCharacterEquipment equipment { get; private set; } = null!;
    public TavroCharacterWalk walk { get; private set; } = null!;
    public TavroCharacterDodge dodge { get; private set; } = null!;
    public TavroCharacterCarrying carrying { get; private set; } = null!;
    public TavroCharacterEating eating { get; private set; } = null!;
    public TavroCharacterFarming farming { get; private set; } = null!;
    public TavroCharacterSkin characterSkin { get; private set; } = null!;
    public TavroCharacterExpressions expressions { get; private set; } = null!;
    public TavroCharacterMaterialAndShaders characterMaterialAndShaders { get; private set; } = null!;
    public TavroAttackEffectMgr attackEffectMgr { get; private set; } = null!;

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
            new TavroCharacterEating(), new TavroCharacterDodge(),
        },
    };

    protected override void OnWake()
    {
        (Walker, Figure, animator, modelRefs) = (Get<Walker>(), Get<Figure>(), Get<Animated>().Animator, Get<TavroCharacterModelRefs>());
        Figure.Blinks = false;      // its data says whether it does
        combatData = Get<TavroCharacterCombatData>();
        targeting = Get<TavroCharacterTargeting>();
        skills = Get<TavroCharacterSkills>();
        equipment = Get<TavroCharacterEquipment>();
        walk = Get<TavroCharacterWalk>();
        dodge = Get<TavroCharacterDodge>();
        carrying = Get<TavroCharacterCarrying>();
        eating = Get<TavroCharacterEating>();
        farming = Get<TavroCharacterFarming>();
        characterSkin = Get<TavroCharacterSkin>();
        expressions = Get<TavroCharacterExpressions>();
        characterMaterialAndShaders = Get<TavroCharacterMaterialAndShaders>();
        attackEffectMgr = Get<TavroAttackEffectMgr>();
        foreach (var hook in animator.Hooks<TavroSMB>())
            hook.character = this;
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
        ManageState();
        skills.GoOnCasting();
        UpdateMovement();
        carrying.MoveCarriedItem();
        WatchAnimator();
    }

    // ---- coming and going

    /// <summary>Comes into play, new or once more out of the pool.</summary>
    public virtual void Spawn()
    {
        if (unitSOData == null)
            return;
        Enable();
        combatData.InitializeAllAttributes(unitSOData);
        UseClips();
        ResetParameter();
    }

    /// <summary>Unhurt, on its feet, and with nothing left of what it did or suffered.</summary>
    public virtual void ResetParameter()
    {
        combatData.ResetParameter();
        (_hasDied, _hasPopped) = (false, false);
        foreach (var routine in (ReadOnlySpan<Routine>)[_vanishing, _stun, _neutralizing, _pulling])
            routine.Stop();
        (_velocity, _impactForce) = (default, default);
        dodge.ResetCooldown();
        ResetAttackParams();
        ChangeState(TGC.UnitState.Idle);
        prevState = TGC.UnitState.Idle;
        ResetDeathProperties();
        SetAnimatorSpeedToOriginal(true);
        characterMaterialAndShaders.Reset();
        characterSkin.ShowShadow();
        VitalsChanged.Raise();
    }

    /// <summary>Leaves play: back to the pool that it came from, or for good. An avatar only goes out of sight.</summary>
    /// <param name="forceDestroy">An avatar goes for good too.</param>
    public virtual void Despawn(bool forceDestroy = false)
    {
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
        (isEnabled, IsHidden, Figure.Enabled) = (true, false, true);
        (Walker.CanMove, Walker.Body.Enabled) = (true, true);
        characterSkin.ShowAuras();
    }

    /// <param name="hide">Nobody sees it either.</param>
    /// <param name="disableCollider">Others walk through it.</param>
    public virtual void Disable(bool hide, bool disableCollider = false)
    {
        (isEnabled, IsHidden, Figure.Enabled) = (false, hide, !hide);
        StopMoving();
        characterSkin.ShowAuras();
        if (hide)
            Walker.CanMove = false;
        if (disableCollider)
            Walker.Body.Enabled = false;
        if (curState == TGC.UnitState.Run)
            ChangeState(TGC.UnitState.Idle);
    }
}
