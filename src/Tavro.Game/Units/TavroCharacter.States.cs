using Tavro.Engine;
using static Tavro.Game.TGC.UnitState;

namespace Tavro.Game;

/// <summary>What it is doing. It is always in exactly one state, and there is one way from one to another.</summary>
public partial class TavroCharacter
{
    private const float WatchdogDelay = 0.4f;

    /// <summary>What the animator is told when a state begins, and whether that holds until it ends; the others begin a clip and clear themselves.</summary>
    private static readonly Dictionary<TGC.UnitState, (UnitFlag Flag, bool Lasts)> _stateFlags = new()
    {
        [Run] = (UnitFlag.IsRunning, true), [Attack] = (UnitFlag.IsAttacking, true), [Dodge] = (UnitFlag.IsRolling, true),
        [Death] = (UnitFlag.IsDeath, true), [Sleep] = (UnitFlag.IsSleeping, true), [Sit] = (UnitFlag.IsSitting, true),
        [Carrying] = (UnitFlag.IsCarrying, true), [Fishing] = (UnitFlag.IsFishing, true),
        [Gathering] = (UnitFlag.IsGathering, true), [HavingConversation] = (UnitFlag.IsConversation, true),
        [Flinch] = (UnitFlag.IsFlinching, false), [Eat] = (UnitFlag.IsEating, false), [Drink] = (UnitFlag.IsDrinking, false),
        [PickUp] = (UnitFlag.IsPickingUp, false), [PullingUp] = (UnitFlag.IsPullingUp, false),
        [Planting] = (UnitFlag.IsPlanting, false), [Harvesting] = (UnitFlag.IsHarvesting, false), [Watering] = (UnitFlag.IsWatering, false),
        [Shovelling] = (UnitFlag.IsShovelling, false), [Petting] = (UnitFlag.IsPetting, false),
        [HammeringWall] = (UnitFlag.IsHammeringWall, false), [HammeringTable] = (UnitFlag.IsHammeringTable, false),
        [Talk] = (UnitFlag.IsTalking, false), [DoingGesture] = (UnitFlag.IsDoingGesture, false),
    };

    /// <summary>It works on something.</summary>
    private static readonly HashSet<TGC.UnitState> _doing =
        [
            PickUp, Fishing, Planting, Harvesting, Watering, HammeringWall, HammeringTable,
            PullingUp, Shovelling, Drink, Eat, Petting, Carrying, Pushing, Gathering,
        ];

    /// <summary>Seconds since its state began.</summary>
    internal float StateTime { get; private set; }

    public TGC.UnitState curState { get; private set; } = Idle;
    public TGC.UnitState prevState { get; private set; } = Idle;

    /// <summary>It does something else than fight.</summary>
    public bool isOnRelaxedState => curState >= PickUp && curState != Dodge;
    public bool isOnDoingState => _doing.Contains(curState);

    // ---- what it may do now

    /// <summary>It stands or walks, and does nothing else.</summary>
    public bool IsOnNeutralState() => curState is Idle or Run;

    /// <summary>In the world, and alive.</summary>
    public bool IsActive() => isEnabled && curState != Death;

    /// <summary>It has no hands free, and no will.</summary>
    public bool IsImmobilized() => isOnRelaxedState || curState is Death or Flinch or Dodge || combatData.IsThereAnyImmobilizedStatusEffect() || IsUsingSkill();

    public bool IsUsingSkill() => IsSkillState(curState);
    private static bool IsSkillState(TGC.UnitState state) => state is SkillPreparation or SkillCast or SkillExecution;

    // These ask what it is doing, not who leads it: a story moves and poses avatars that are disabled for their players.

    /// <summary>Whoever carries something can always walk, unless he is held.</summary>
    public bool IsCanMove() => carrying.isCarryingItem
        ? curState != Death && !combatData.IsThereAnyImmobilizedStatusEffect()
        : IsOnNeutralState() && !IsImmobilized() || IsWalkingSkill;

    /// <summary>It whirls or holds something up, and its feet are free.</summary>
    private bool IsWalkingSkill => curState == SkillExecution && skills.currentUsedSkillLevelSOData is { enableCharacterMovement: true }
        && !combatData.IsThereAnyImmobilizedStatusEffect();

    /// <summary>It sits, fishes, pushes or carries until its player has had enough of it.</summary>
    public bool IsFreeToStop => carrying.isCarryingItem || curState is Sit or Fishing or Pushing;

    public bool IsCanDoAction() => IsOnNeutralState() && !IsImmobilized() && !carrying.isCarryingItem;

    /// <summary>Prompts are for players who have nothing else open.</summary>
    public bool IsCanInteract() => isEnabled && IsCanDoAction() && player is { HasActiveMenu: false } owner
        && !owner.structurePlacementMgr.IsActive && !owner.IsCircularActionShortcutActive && !TavroGameState.HasMenu;

    // ---- the way from one state to another

    /// <summary>Changes what it is doing. Whoever has no health left can only be dead. A state can also be begun anew.</summary>
    public virtual void ChangeState(TGC.UnitState state, bool loop = true, int trackIndex = 0)
    {
        if (combatData.currentHealth <= 0)
            state = Death;
        bool hadOwnSpeed = animator.Speed != 1 && !_stun.IsRunning && state is not (Attack or Flinch) && !IsUsingSkill();
        if (state != curState)
            ExitState();
        prevState = curState;
        curState = state;
        StateTime = 0;
        if (hadOwnSpeed)
            limbs.SetAnimatorSpeedToOriginal(true);      // now that it is known whose speed counts
        characterSkin.LeaveAfterImages(state == Dodge);
        EnterState();
    }

    protected virtual void ExitState()
    {
        if (_stateFlags.TryGetValue(curState, out var told) && told.Lasts)
            animator.Clear(told.Flag);
        if (curState == Attack)
            ResetAttackParams();      // also when a scene has broken it off: the next one begins its row anew
        else if (curState == Sleep)
            animator.Clear(UnitFlag.IsInBed);
        else if (curState == Run)
            animator.Clear(UnitFlag.IsWalking);
        _deed = null;
    }

    protected virtual void EnterState()
    {
        if (curState != prevState && _stateFlags.TryGetValue(curState, out var told))
            animator.Set(told.Flag);
        if (IsSkillState(prevState) && !IsUsingSkill())
            skills.ResetSkillParameters();
        if (StandsStillIn(curState))
            StopMoving();
        if (NeedsFreeHands(curState) || NeedsFreeHands(prevState))
            characterSkin.ShowOutfit();
        else
            characterSkin.ShowFace();
    }

    /// <summary>A walk ends with it. Skills say themselves whether they move.</summary>
    protected virtual bool StandsStillIn(TGC.UnitState state) => state is not (Idle or Run or Carrying or SkillPreparation or SkillCast or SkillExecution);

    /// <summary>What a state does in each step.</summary>
    protected virtual void ManageState()
    {
        StateTime += Clock.Delta;
        dodge.Recover();
        if (StateTime > WatchdogDelay && HasNoClip())
            ChangeState(Idle);      // a clip that was cut off may never have said that it is over
    }

    /// <summary>Its blow was cut off, or it was called up again before it had sat down.</summary>
    private bool HasNoClip() => curState switch
    {
        Attack => !animator.Is(UnitFlag.IsAttacking) && !animator.Is(UnitFlag.IsWindingUp),
        Sit or Sleep => !animator.Is(_stateFlags[curState].Flag) && animator.State == "Idle",
        _ => false,
    };

    /// <summary>Gives up whatever it is doing.</summary>
    public virtual void StopCurrentEventAction()
    {
        if (carrying.isCarryingItem)
            carrying.DropCarriedItem();
        if (skills.currentUsedSkillLevelSOData != null)
            skills.CancelCurrentSkill(TavroCharacterSkills.Stopped);
        if (curState is not (Death or Idle))
            ChangeState(Idle);
    }

    // ---- the animator says that something is over

    /// <summary>The clip may have been cut: by a step it is put away at once, by a blow it stays in the hand.</summary>
    public virtual void SheathingWeaponAnimationCompleted()
    {
        if (IsOnNeutralState())
            equipment.SheathWeaponCompleted();
    }

    void IUnit.SetAnimatorSpeed(float speed) => limbs.SetAnimatorSpeed(speed);
    void IUnit.SetAnimatorSpeedToOriginal(bool checkForActiveStatusEffect) => limbs.SetAnimatorSpeedToOriginal(checkForActiveStatusEffect);
    float IUnit.GetCurrentAnimatorAttackSpeed() => equipment.GetCurrentAnimatorAttackSpeed();
    void IUnit.CastCurrentSkill() => skills.CastCurrentSkill();
    void IUnit.SkillExecutionFinish(int errorCode) => skills.SkillExecutionFinish(errorCode);

    /// <summary>Those who think for themselves aim here, and think again when it is over.</summary>
    protected internal virtual void SkillBegan() { }
    protected internal virtual void SkillIsOver() { }

    public virtual void SpawnAnimationFinish() => ChangeState(Idle);

    /// <summary>Called when a blow is over: those who think for themselves think again here.</summary>
    public virtual void AttackStateEnded() { }

    public virtual void FlinchFinish()
    {
        if (!IsUsingSkill() && curState != Dodge)
            ChangeState(Idle);
    }

    public virtual void OnDodgeRecovery()
    {
        if (curState == Dodge)
            ChangeState(Idle);
    }

    public virtual void CarryingFinished()
    {
        if (curState == Carrying && !carrying.isCarryingItem)
            ChangeState(Idle);
    }
}
