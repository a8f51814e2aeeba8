using Tavro.Engine;
using Tavro.Engine.Animation;
using Tavro.Engine.Physics;
using Tavro.Engine.Rendering;
using static Tavro.Game.TGC.UnitState;

namespace Tavro.Game;

/// <summary>Somebody who lives: a player's avatar, a villager, a stray. This part holds who it is and what it is doing.</summary>
public partial class TavroCharacter : TavroBehaviour, IUnit
{
    private const float WatchdogDelay = 0.4f, IdleAfter = 10;

    /// <summary>What the animator is told when a state begins. A state that is not listed needs nothing.</summary>
    private static readonly Dictionary<TGC.UnitState, string> _stateFlags = new()
    {
        [Run] = "IsRunning", [Attack] = "IsAttacking", [Dodge] = "IsRolling", [Death] = "IsDeath", [Sleep] = "IsSleeping", [Sit] = "IsSitting", [Carrying] = "IsCarrying",
        [Eat] = "IsEating", [Drink] = "IsDrinking", [PickUp] = "IsPickingUp", [Planting] = "IsPlanting", [Harvesting] = "IsHarvesting", [Watering] = "IsWatering",
        [PullingUp] = "IsPullingUp", [Shovelling] = "IsShovelling", [HammeringWall] = "IsHammeringWall", [HammeringTable] = "IsHammeringTable", [Petting] = "IsPetting",
        [Talk] = "IsTalking", [DoingGesture] = "IsDoingGesture",
    };

    /// <summary>Flags that stay on as long as the state does; the others begin a clip and clear themselves.</summary>
    private static readonly HashSet<TGC.UnitState> _lasting = [Run, Attack, Dodge, Death, Sleep, Sit, Carrying];

    private float _stateTime, _idleTime;

    public SOUnitData? unitSOData { get; set; }
    public TavroPlayer? player { get => field.Live(); set; }

    public Walker Walker { get; private set; } = null!;
    public Figure Figure { get; private set; } = null!;
    public Animator animator { get; private set; } = null!;
    public TavroCharacterCombatData combatData { get; private set; } = null!;

    /// <summary>The first player's avatar: he opens the pause and talks to villagers.</summary>
    public bool isMaster;
    public bool isImmortal;

    public bool IsLocalPlayer => player != null;
    public TavroCharacterNPC? previousTalkedNPC;

    /// <summary>Whom it talks with.</summary>
    public TavroCharacter? currentTalkToNPC;

    public TGC.UnitState curState { get; private set; } = Idle;
    public bool IsEnabled { get; private set; } = true;
    public bool IsHidden { get; private set; }

    /// <summary>Enabled, and alive.</summary>
    public bool IsControlActive => IsEnabled && curState != Death;

    public bool IsCanMove => IsControlActive && (curState is Idle or Run || IsCarrying) && !animator.Is("IsAttacking");
    public bool IsCanDoAction => IsControlActive && curState is Idle or Run && !IsCarrying;
    public bool IsCanInteract => IsCanDoAction;

    /// <summary>It has stood about for a while.</summary>
    public bool IsIdleForSomeTime => _idleTime > IdleAfter;

    /// <summary>Busy with something that keys do not interrupt.</summary>
    public bool IsImmobilized => !IsControlActive || curState is not (Idle or Run or Carrying);

    protected override void OnWake()
    {
        (Walker, Figure, combatData) = (Get<Walker>(), Get<Figure>(), Get<TavroCharacterCombatData>());
        animator = Get<Animated>().Animator;
        animator.Said = Hear;
        foreach (var hook in animator.Hooks<TavroSMB>())
            hook.character = this;
        if (unitSOData != null)
            combatData.Initialize(unitSOData);
    }

    protected override void OnStart()
    {
        Routine.Run(IERegenerate(), this);
        Routine.Run(IEBlink(), this);
    }

    protected override void OnUpdate()
    {
        _stateTime += Clock.Delta;
        _idleTime = IsEnabled && curState == Idle && player is not { HasActiveMenu: true } ? _idleTime + Clock.Delta : 0;
        UpdateMovement();
        AutoSheath();
        // A clip that was cut off may never have said that it is over.
        if (_stateTime > WatchdogDelay && curState == Attack && !animator.Is("IsAttacking"))
            ChangeState(Idle);
    }

    /// <summary>The only way from one state to another. Whoever has no health left can only be dead.</summary>
    public void ChangeState(TGC.UnitState state, bool loop = true, int trackIndex = 0)
    {
        if (combatData.currentHealth <= 0)
            state = Death;
        if (state == curState)
            return;
        if (_stateFlags.TryGetValue(curState, out string? flag) && _lasting.Contains(curState))
            animator.Clear(flag);
        _work = null;
        bool wasAsleep = curState == Sleep;
        Figure.AreEyesShut = state is Sleep or Death;
        (curState, _stateTime) = (state, 0);
        if (_stateFlags.TryGetValue(state, out flag))
            animator.Set(flag);
        if (player != null && (state == Sleep || wasAsleep))
            ShowOutfit();
        if (state is not (Idle or Run))
            Halt();
        StateChanged();
    }

    protected virtual void StateChanged() { }

    /// <summary>Gives up whatever it is doing.</summary>
    public void StopCurrentEventAction()
    {
        if (IsCarrying)
            DropCarriedItem();
        if (curState is not (Death or Idle))
            ChangeState(Idle);
    }

    public void Enable()
    {
        (IsEnabled, IsHidden, Figure.Enabled) = (true, false, true);
        Walker.CanMove = true;
    }

    /// <param name="hide">Nobody sees it either.</param>
    public void Disable(bool hide)
    {
        (IsEnabled, IsHidden, Figure.Enabled) = (false, hide, !hide);
        Halt();
        if (hide)
            Walker.CanMove = false;
        if (curState == Run)
            ChangeState(Idle);
    }

    // ---- what the animator asks for

    void IUnit.SetAnimatorSpeed(float speed) => animator.Speed = speed;
    void IUnit.SetAnimatorSpeedToOriginal(bool checkForActiveStatusEffect) => animator.Speed = 1;
    float IUnit.GetCurrentAnimatorAttackSpeed() => unitSOData!.attackSpeedMultiplier * (currentUsedWeaponItemData?.weaponBaseData?.attackSpeedMultiplier ?? 1);
    void IUnit.ResetAttackParams() => animator.Clear("IsAttacking");
    void IUnit.AttackStateEnded() { }
    bool IUnit.IsUsingSkill() => false;
    void IUnit.CastCurrentSkill() { }
    void IUnit.SkillExecutionFinish(int errorCode) => ChangeState(Idle);
    void IUnit.FlinchFinish() => ChangeState(Idle);
    void IUnit.SpawnAnimationFinish() { }
    void IUnit.SheathingWeaponAnimationCompleted() { }

    void IUnit.CarryingFinished()
    {
        if (curState == Carrying && !IsCarrying)
            ChangeState(Idle);
    }

    void IUnit.OnDodgeRecovery()
    {
        if (curState == Dodge)
            ChangeState(Idle);
    }

    /// <summary>The clips say when a foot comes down and a blow lands.</summary>
    private void Hear(string name, float value)
    {
        switch (name)
        {
            case "FootL" or "FootR": Step(); break;
            case "CalculateAndDamageTarget": Hit(); break;
            case "Water": Pour(); break;
            case "SheathComplete": SheathCompleted(); break;
            case "Eat" or "Drink": Consume(); break;
            case "Harvest" or "PickUp" or "Plant" or "Pet" or "Shove" or "HammerWall" or "HammerTable": FinishWork(); break;
            case "EnableWeaponTrail" or "DisableWeaponTrail":
                if (Find<Trail>() is { } trail)
                    trail.IsEmitting = name == "EnableWeaponTrail";
                break;
        }
    }

    private void Step()
    {
        if (TavroGameData.FootStepSound && IsEnabled)
            GameLoop.Current.Sound.Play(Object.Position.Y < 0.12f ? "step_sand" : "step_grass", Object, volume: 0.55f);
    }

    private IEnumerator<Wait> IEBlink()
    {
        while (true)
        {
            Figure.AreEyesShut = curState is Sleep or Death;
            yield return Wait.Seconds(Random.Between(1, 4));
            Figure.AreEyesShut = true;
            yield return Wait.Seconds(0.15f);
        }
    }
}
