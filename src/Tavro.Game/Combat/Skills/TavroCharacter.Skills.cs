using System.Globalization;
using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Animation;
using Tavro.Engine.Rendering;
using static Tavro.Game.TGC.UnitState;

namespace Tavro.Game;

/// <summary>Using a skill: aiming it, coming near enough, gathering it, and letting it loose. What has begun ends once, with a number that says how.</summary>
public partial class TavroCharacter
{
    private const string CastSlot = "Unarmed-Cast-R-Attack1_loop", DoSlot = "Unarmed-Cast-R-Attack1_end";
    private const int NoTarget = 1, WrongState = 2, GivenUp = 3, TargetDied = 12, Moved = 13, Stopped = 15, Stunned = 33;

    /// <summary>Players see it begin as soon as they press.</summary>
    private const float PlayerStartSpeed = 2.5f;

    private readonly Dictionary<string, (double Until, float All)> _cooldowns = [];
    private TavroSkillDynamicIndicator.Showing _danger;
    private Countdown? _cast;
    private readonly TavroSkillTargetEffect currentUsedSkillTargetEffect = new();
    private SceneObject? _gathering;
    private ChargeRing? _chargeRing;
    private TavroLineRendererQuadraticBerzier? _aimLine;
    private Vector3? _skillPlace;

    /// <summary>What it uses now; null for nothing.</summary>
    public SOSkillLevelData? currentUsedSkillLevelSOData { get; private set; }

    /// <summary>The one that it is meant for.</summary>
    public SceneObject? currentUsedSkillTargetTransform { get => field.Live(); private set; }

    /// <summary>Whom it goes up to for it; players only do so for a skill that is meant for one.</summary>
    protected SceneObject? SkillMeantFor { get => field.Live(); private set; }

    /// <summary>Where its area will be, while a player casts it.</summary>
    public TavroSkillAreaProjector? currentUsedSkillAOEAreaProjector { get => field.Live(); private set; }

    /// <summary>What carries it out. It outlives its use, and forgets its user when it is over.</summary>
    public TavroSkill? currentSkillObject { get; private set; }

    /// <summary>It is cast: the next moment of the clip lets it loose.</summary>
    public bool IsReadyToExecuteCurrentSkill { get; private set; }

    public virtual bool IsUsingSkill() => IsSkillState(curState);

    private static bool IsSkillState(TGC.UnitState state) => state is SkillPreparation or SkillCast or SkillExecution;

    /// <summary>Seconds until it can be used again, of so many in all.</summary>
    public (float Left, float All) CooldownOf(string skill) => _cooldowns.TryGetValue(skill, out var wait) ? (MathF.Max(0, (float)(wait.Until - Clock.Time)), wait.All) : default;

    // ---- asked for

    /// <summary>Begins a skill, or comes near enough to begin it. False: it cannot, and its player knows why.</summary>
    /// <param name="singleTarget">Left out, the nearest one that it can be meant for.</param>
    public virtual bool OnUseSkill(SOSkillLevelData skill, Vector3 skillDirection, SceneObject? singleTarget = null)
    {
        bool isFree = IsOnNeutralState() && !IsImmobilized() && !carrying.isCarryingItem || curState == Attack;
        if (!isFree || IsUsingSkill() || IsRefused(skill))
            return false;
        walk.EndWalk(TavroWalkEnd.Stopped);      // also one that was to bring it near enough for another skill
        if (isLocalPlayer && targeting.GetCurrentLockOnTarget() is { } locked)
            skillDirection = locked.Object.Position - Object.Position;
        skillDirection = skillDirection with { Y = 0 } is var way && way.Length() > 0.00001f ? Vector3.Normalize(way) : Object.Forward;
        if (!equipment.IsWeaponShowing)
            equipment.UnSheathWeaponCompleted();
        if (skill.parentData!.type == TGC.SkillType.Passive)
        {
            if (skill.chance < Random.Between(0, 100))
                return false;
            (currentUsedSkillLevelSOData, currentUsedSkillTargetTransform) = (skill, Object);
            StartUsingSkillAnimation();
            return true;
        }
        var carrier = Pools.Game.Spawn(skill.skillObject!).Get<TavroSkill>();
        carrier.InitializeSkillData(skill, this);
        singleTarget ??= carrier.GetClosestSkillTarget();
        bool isAimed = skill.delivery == TGC.SkillDelivery.SingleTarget;
        if (singleTarget == null && (isAimed || !isLocalPlayer))
        {
            carrier.Demolish();
            if (player == null)
                Log.Info("Skill Failed : No Target Found !!");
            player?.Warn("Notification/CantUseSkillNoTarget");
            return false;
        }
        (currentUsedSkillLevelSOData, currentSkillObject) = (skill, carrier);
        (currentUsedSkillTargetTransform, SkillMeantFor) = (isAimed ? singleTarget : null, isAimed || !isLocalPlayer ? singleTarget : null);
        if (SkillMeantFor == null)
            Object.TurnTowards(skillDirection);
        CheckTargetSkillDistance();
        return true;
    }

    /// <summary>Players have rules that strays don't mind.</summary>
    private bool IsRefused(SOSkillLevelData skill)
    {
        if (player == null)
            return false;
        var parent = skill.parentData!;
        var (term, icon) = CooldownOf(parent.id).Left > 0 ? ("SkillCooldown", parent.icon)
            : equipment.GetCurrentUsedWeaponBase() == TGC.WeaponBase.None ? ("CantUseSkillNoWeapon", TavroGameplayResources.notif_exclamationYellowSprite)
            : combatData.currentMana < skill.manaUsage ? ("InsufficientMana", TavroGameplayResources.notif_exclamationRedSprite)
            : parent.type == TGC.SkillType.Active && !parent.IsExecutedByWeaponBase(equipment.GetCurrentUsedWeaponBase(), equipment.GetCurrentUsedWeaponItemSubCategory())
                ? ("CantUsedSkillWithThisWeapon", TavroGameplayResources.notif_exclamationRedSprite)
            : ("", "");
        if (term.Length > 0)
            player.Warn("Notification/" + term, icon);
        return term.Length > 0;
    }

    /// <summary>The middle of its area: around itself, or so far ahead; strays mean whoever stands there.</summary>
    private Vector3 PlaceOf(SOSkillLevelData skill) =>
        skill.AOEType != TGC.AOEType.Default ? Object.Position
        : SkillMeantFor != null ? SkillMeantFor.Position
        : GameLoop.Current.Physics.SnapToGround(Object.Position + Object.Forward * (skill.AOEForwardOffset != 0 ? skill.AOEForwardOffset : skill.AOERadius / 2) + Vector3.UnitY);

    /// <summary>Begins it, or goes nearer first to the one whom it means.</summary>
    private void CheckTargetSkillDistance()
    {
        var skill = currentUsedSkillLevelSOData!;
        var place = SkillMeantFor?.Position ?? Object.Position;
        float reach = !isLocalPlayer && skill.monster_moveToAttackRangeToUseSkill
            ? skill.monster_customAttackRange < 0 ? unitSOData!.attackRange : skill.monster_customAttackRange
            : skill.delivery == TGC.SkillDelivery.SingleTarget && skill.AOERadius > 0 ? MathF.Min(combatData.magicRange, skill.AOERadius) : combatData.magicRange;
        if (((place - Object.Position) with { Y = 0 }).Length() <= reach)
        {
            if (isLocalPlayer)
                Object.TurnTowards(place - Object.Position);
            StartUsingSkillAnimation();
            return;
        }
        if (curState != Idle)
            ChangeState(Idle);
        walk.MoveToDestination(place, end =>
        {
            if (currentUsedSkillLevelSOData != skill)
                return;
            if (end == TavroWalkEnd.Arrived && SkillMeantFor is { } target && target.Find<TavroCharacter>() is not { curState: Death })
                CheckTargetSkillDistance();
            else
                CancelCurrentSkill(Moved);
        }, reach * 0.95f, isLocalPlayer ? float.PositiveInfinity : SOGameConfig.core.AI_REPATH_DELAY);
    }

    // ---- from the first gesture to the deed

    protected virtual void StartUsingSkillAnimation()
    {
        var skill = currentUsedSkillLevelSOData!;
        if (skill.buffStatusEffectData is { statusEffectType: TGC.StatusEffectType.Buff } buff)
            TavroCombatMgr.InflictStatusEffect(this, this, buff, skill.buffStatusEffectPercentage);
        if (curState == Attack)
            ResetAttackParams();
        UseClips();
        ChangeState(SkillPreparation);
        animator.Clear("IsExecutingSkill");
        animator.Set("IsUsingSkill");
        if (isLocalPlayer)
            SetAnimatorSpeed(PlayerStartSpeed);
    }

    /// <summary>Its gesture has come to the casting: from here on it costs, and has to rest.</summary>
    public virtual void CastCurrentSkill()
    {
        if (currentUsedSkillLevelSOData is not { } skill || curState is not (SkillPreparation or Idle))
        {
            CancelCurrentSkill(WrongState);
            return;
        }
        bool isAimed = skill.delivery == TGC.SkillDelivery.SingleTarget && skill.parentData!.type == TGC.SkillType.Active;
        if (isAimed && (currentUsedSkillTargetTransform is not { } target || target.Find<TavroCharacter>() is { curState: Death }))
        {
            CancelCurrentSkill(currentUsedSkillTargetTransform == null ? NoTarget : TargetDied);
            return;
        }
        ChangeState(SkillCast);
        SetAnimatorSpeedToOriginal(true);
        _skillPlace = isAimed ? null : PlaceOf(skill);
        Pay(skill);
        var time = (isLocalPlayer ? skill.castTimeData : skill.monster_castTimeData)!;
        bool isInstant = time.id == TGC.SkillCastTime.Instant, waits = !isInstant && (isLocalPlayer ? skill.useCastingAnimation : skill.monster_useCastingAnimation);
        ShowCast(skill, isInstant ? 0 : time.castTime);
        if (!isInstant && time.skillCastEffect is { } effect)
            Pools.Game.Spawn(effect, Object.Position);
        if (waits)
            _cast = new(time.castTime);
        else
            StartExecutingSkillAnimation();
    }

    private void GoOnCasting()
    {
        if (_cast?.Tick(Clock.Delta) == true)
            StartExecutingSkillAnimation();
    }

    private void Pay(SOSkillLevelData skill)
    {
        string id = skill.parentData!.id;
        if (skill.coolDown > 0 && !TavroGameData.noSkillCooldown)
            _cooldowns[id] = (Clock.Time + skill.coolDown, skill.coolDown);
        if (player == null)
            return;
        if (!TavroGameData.unlimitedMana)
            UpdateMana(combatData.currentMana - skill.manaUsage);
        if (!TavroGameData.unlimitedStamina)
            DecreaseStamina(skill.staminaUsage);
        player.playerSaveData?.AddSkillEXP(id, 1);
    }

    /// <summary>Strays warn: the ground fills until it strikes. Players draw light together, and see where it will be.</summary>
    private void ShowCast(SOSkillLevelData skill, float seconds)
    {
        if (!isLocalPlayer)
        {
            if (skill.monster_useSkillDynamicIndicator && skill.damage != null)
                ShowDanger(_skillPlace ?? currentUsedSkillTargetTransform?.Position ?? Object.Position, null);
            return;
        }
        if (seconds == 0 || !skill.IsDisplayCastTargetEffect(this))
            return;
        var inks = SOGameDatabase.core.GetSkillCategoryData(skill.parentData!.categories[0])!.inks;
        _gathering = TavroVFXResources.Begin("gather_" + skill.parentData!.categories[0], Object);
        Object.Add(_chargeRing = new ChargeRing { Inks = inks });
        _chargeRing.Begin(seconds);
        if (skill.useSkillDynamicIndicator)
            ShowDanger(Object.Position, inks);
        else if (_skillPlace is { } place && skill.AOEType is TGC.AOEType.Default or TGC.AOEType.Self)
            currentUsedSkillAOEAreaProjector = TavroSkillAreaProjector.Show(this, place, skill.AOERadius);
        else if (currentUsedSkillTargetTransform is { } target)
        {
            currentUsedSkillTargetEffect.FollowTarget(target);
            ShowWhomItIsFor(target, seconds, inks.Light);
        }

        void ShowDanger(Vector3 place, Inks? colours)
        {
            _danger = TavroSkillDynamicIndicator.Show(Object, skill, place, Object.Yaw, seconds + TimeUntilStrike(skill), colours);
            // Whoever is pushed about meanwhile strikes from where he is then; whoever leaps comes down here.
            if (currentSkillObject is { Kind: { StaysWithOwner: true, Leap.Seconds: 0 } })
                _danger.GoWith(Object);
        }
    }

    /// <summary>A line of light runs from him to the one who is meant, and is there when the cast is over.</summary>
    private void ShowWhomItIsFor(SceneObject target, float seconds, Vector3 colour)
    {
        const int steps = 20;
        Object.Add(_aimLine = new TavroLineRendererQuadraticBerzier { offset = new(0, 0.9f, 0), yMaxBendThreshold = 3, segment = steps, IsAnimated = true, animDelay = seconds / steps, width = 0.09f, colour = colour });
        _aimLine.SetTarget(Object, target, combatData.magicRange);
    }

    /// <summary>From the end of the cast: the clip takes its time to come to the point, and so does what comes then.</summary>
    private float TimeUntilStrike(SOSkillLevelData skill)
    {
        var kind = currentSkillObject?.Kind ?? TavroSkillKind.Plain;
        float seconds = kind.Delay + (kind.StaysWithOwner ? kind.Leap.Seconds : 0);
        foreach (var moment in DeedClip(skill)?.Events ?? [])
            if (moment.Name is "ExecuteSkill" or "Shoot" or "CalculateAndDamageTarget")
                return seconds + moment.At / skill.executeAnimationSpeed;
        return seconds;
    }

    /// <summary>The cast is over.</summary>
    private void StartExecutingSkillAnimation()
    {
        _cast = null;
        IsReadyToExecuteCurrentSkill = true;
        _stun.Stop();
        SetAnimatorSpeed(currentUsedSkillLevelSOData!.executeAnimationSpeed);
        animator.Set("IsExecutingSkill");
        animator.Clear("IsCastingSkill");
        currentSkillObject?.OnCastFinish();
    }

    /// <summary>The clip is at the point where it happens.</summary>
    public void ExecuteCurrentSkill()
    {
        if (!IsUsingSkill() || !IsReadyToExecuteCurrentSkill)
            return;
        if (currentUsedSkillAOEAreaProjector is { IsControllable: true } area)
            _skillPlace = area.Object.Position;
        EndCastEffects();
        _danger = default;      // it is full when the strike comes, and goes by itself
        ChangeState(SkillExecution);
        currentSkillObject?.ExecuteSkill(currentUsedSkillTargetTransform, _skillPlace);
    }

    // ---- the end

    /// <summary>Its player does not want it after all. False: he cannot steer it, and it takes its course.</summary>
    public bool GiveUpSteeredSkill()
    {
        if (currentUsedSkillAOEAreaProjector is not { IsControllable: true })
            return false;
        CancelCurrentSkill(GivenUp);
        return true;
    }

    public void CancelCurrentSkill(int errorCode)
    {
        animator.Clear("IsUsingSkill");
        SkillExecutionFinish(errorCode);
    }

    /// <summary>0 is a skill that was done; all others were cut short.</summary>
    public virtual void SkillExecutionFinish(int errorCode)
    {
        if (errorCode != 0)
            Log.Info(string.Create(CultureInfo.InvariantCulture, $"Skill Execution Finish! With Code: {errorCode}"));
        ChangeState(Idle);
        ResetSkillParameters();
    }

    /// <summary>Nothing of this use is left but what it has let loose.</summary>
    protected virtual void ResetSkillParameters()
    {
        if (currentUsedSkillLevelSOData == null)
            return;
        (currentUsedSkillLevelSOData, currentUsedSkillTargetTransform, SkillMeantFor, _skillPlace, IsReadyToExecuteCurrentSkill) = (null, null, null, null, false);
        foreach (string flag in (ReadOnlySpan<string>)["IsUsingSkill", "IsCastingSkill", "IsExecutingSkill"])
            animator.Clear(flag);
        _cast = null;
        _danger.End();
        _danger = default;
        EndCastEffects();
        if (currentSkillObject is { IsExecuted: false } unused)
            unused.Demolish();
        UseClips();
        SetAnimatorSpeedToOriginal(true);
        equipment.HideWeaponTrail();
    }

    private void EndCastEffects()
    {
        TavroVFXResources.End(_gathering);
        currentUsedSkillTargetEffect.Deactivate();
        currentUsedSkillAOEAreaProjector?.Deactivate();
        (_gathering, currentUsedSkillAOEAreaProjector) = (null, null);
        if (_chargeRing != null)
            Object.Remove(_chargeRing);
        if (_aimLine != null)
            Object.Remove(_aimLine);
        (_chargeRing, _aimLine) = (null, null);
    }

    /// <summary>A skill is over, and its object may serve somebody else.</summary>
    internal void Forget(TavroSkill skill)
    {
        if (currentSkillObject == skill)
            currentSkillObject = null;
    }

    /// <summary>Throws itself there, whatever it weighs.</summary>
    internal void Leap(Vector3 to, float seconds) => _pulling.Start(IEConstantForce((to - Object.Position) with { Y = 0 } / seconds, seconds), this);

    // ---- how it looks

    /// <summary>Its own gesture for this skill, or that of the skill, or that of its weapon.</summary>
    private Clip? DeedClip(SOSkillLevelData skill) =>
        isLocalPlayer || skill.monster_useSkillExecutionAnimation ? skill.executeAnimationData?.attackAnimation : animationSOData?.skillClips.GetValueOrDefault(skill.parentData!.id)?.GetValueOrDefault(DoSlot);

    private void AddSkillClips(ClipSet clips)
    {
        if (currentUsedSkillLevelSOData is not { } skill)
            return;
        foreach (var (slot, clip) in animationSOData?.skillClips.GetValueOrDefault(skill.parentData!.id) ?? [])
            clips[slot] = clip;
        if (skill.castAnimation != null)
            clips[CastSlot] = skill.castAnimation;
        if (DeedClip(skill) is { } deed)
            clips[DoSlot] = deed;
    }
}
