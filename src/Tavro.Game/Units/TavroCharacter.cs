using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Animation;
using Tavro.Engine.Physics;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>Somebody who lives: a player's avatar, a villager, a stray. This part holds who it is, and the order of its step.</summary>
public partial class TavroCharacter : TavroBehaviour, IUnit
{
    private const float HeadHeight = 1.6f, CenterHeight = 0.7f;

    /// <summary>How far the dark below their feet reaches, by the size that their data gives them.</summary>
    private static readonly float[] _shades = [0, 0.4f, 0.55f, 0.85f, 1.3f];

    public SOUnitData? unitSOData { get; set; }
    public SOUnitCategoryData? categorySOData => unitSOData?.basicInfoData?.unitCategoryData;
    public SOUnitAnimationData? animationSOData => unitSOData?.animationData;

    public bool isEnemy => categorySOData is { isEnemy: true };
    public bool isDummyTarget => categorySOData is { isDummyTarget: true };

    /// <summary>Whose avatar it is; null for everybody else.</summary>
    public TavroPlayer? player { get => field.Live(); set; }
    public bool isLocalPlayer => player != null;

    /// <summary>The first player's avatar: he opens the pause and talks to villagers.</summary>
    public bool isMaster;

    /// <summary>Blows leave it one point of health.</summary>
    public bool isImmortal { get => field || unitSOData is { isImmortal: true }; set; }

    public Walker Walker { get; private set; } = null!;
    public Figure Figure { get; private set; } = null!;
    public Animator animator { get; private set; } = null!;
    public TavroCharacterCombatData combatData { get; private set; } = null!;
    public TavroCharacterMaterialAndShaders characterMaterialAndShaders { get; private set; } = null!;

    public Vector3 Center => Object.Position + new Vector3(0, CenterHeight, 0);
    public Vector3 Head => Object.Position + new Vector3(0, HeadHeight, 0);

    /// <summary>Itself, with all that a unit is made of.</summary>
    public SceneObject Embody(Walker walker, Animator animator, Rig rig) => new(unitSOData!.id)
    {
        Components = { walker, new Animated(animator), new Figure(rig), new TavroCharacterCombatData(), new TavroCharacterMaterialAndShaders(), new TavroCharacterAnimationEvent(), this },
    };

    protected override void OnWake()
    {
        (Walker, Figure, animator) = (Get<Walker>(), Get<Figure>(), Get<Animated>().Animator);
        (combatData, characterMaterialAndShaders) = (Get<TavroCharacterCombatData>(), Get<TavroCharacterMaterialAndShaders>());
        foreach (var hook in animator.Hooks<TavroSMB>())
            hook.character = this;
        if (unitSOData == null)
            return;
        animator.Clips = animationSOData?.clips ?? [];
        ShowShadow();
        combatData.InitializeAllAttributes(unitSOData);
    }

    protected override void OnStart()
    {
        Routine.Run(IERegeneration(), this);
        Routine.Run(IEDeathZoneCheck(), this, Phase.Slow);
        StartBlinkEyes();
    }

    protected override void OnUpdate()
    {
        ManageState();
        UpdateMovement();
        WatchAnimator();
    }

    // ---- being there

    /// <summary>It takes part in the world: it can be seen, met and hit.</summary>
    public bool isEnabled { get; private set; } = true;
    public bool IsHidden { get; private set; }

    public virtual void Enable()
    {
        (isEnabled, IsHidden, Figure.Enabled) = (true, false, true);
        Walker.CanMove = true;
    }

    /// <param name="hide">Nobody sees it either.</param>
    public virtual void Disable(bool hide)
    {
        (isEnabled, IsHidden, Figure.Enabled) = (false, hide, !hide);
        StopMoving();
        if (hide)
            Walker.CanMove = false;
        if (curState == TGC.UnitState.Run)
            ChangeState(TGC.UnitState.Idle);
    }

    private Lamp? _nightLight;

    /// <summary>A light of its own, which is seen when lamps are.</summary>
    public void AddNightLight()
    {
        _nightLight ??= Object.Add(new Lamp(new(0.85f, 0.72f, 0.5f), 4.2f) { Power = 0.4f, HasHalo = false });
        _nightLight.Enabled = true;
    }

    public void RemoveNightLight() => _nightLight?.Enabled = false;

    public void ShowShadow() => Figure.Shade = _shades[(int)(unitSOData?.shadowType ?? TGC.UnitShadow.Normal)];
    public void HideShadow() => Figure.Shade = 0;

    /// <summary>Leaves play: back to the pool that it came from, or for good. An avatar only goes out of sight.</summary>
    public void Despawn()
    {
        Dispell();
        if (isLocalPlayer)
            Object.Active = false;
        else if (Object.Origin != null)
            Pools.Game.Despawn(Object);
        else
            Object.Destroy();
    }
}
