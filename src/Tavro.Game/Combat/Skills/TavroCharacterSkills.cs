using System.Globalization;
using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Animation;
using static Tavro.Game.TGC.UnitState;

namespace Tavro.Game;

/// <summary>Using skills: coming near enough, gathering one, and letting it loose. What has begun ends once, with a number that says how.</summary>
public sealed partial class TavroCharacterSkills : TavroBehaviour
{
    /// <summary>How the use of a skill has ended; the log gives the number.</summary>
    internal const int Done = 0, NoTarget = 1, WrongState = 2, GivenUp = 3, TargetDied = 12, Moved = 13, Stopped = 15, Stunned = 33;

    /// <summary>Players see it begin as soon as they press.</summary>
    private const float PlayerStartSpeed = 2.5f;

    private readonly Dictionary<string, (double Until, float All)> _cooldowns = [];
    private TavroCharacter _character = null!;
    private Countdown? _cast;
    private Vector3? _skillPlace;

    /// <summary>What it uses now; null for nothing.</summary>
    public SOSkillLevelData? currentUsedSkillLevelSOData { get; private set; }

    /// <summary>The one that it is meant for.</summary>
    public SceneObject? currentUsedSkillTargetTransform { get => field.Live(); private set; }

    /// <summary>Whom it goes up to for it; players only do so for a skill that is meant for one.</summary>
    internal SceneObject? SkillMeantFor { get => field.Live(); private set; }

    /// <summary>The object that carries the skill out. It goes on when its user is done with it, and lets go of him at its end.</summary>
    public TavroSkill? currentSkillObject { get; private set; }

    /// <summary>It is cast: the next moment of the clip lets it loose.</summary>
    public bool IsReadyToExecuteCurrentSkill { get; private set; }

    private Animator Animator => _character.animator;

    /// <summary>Players pay for their skills and see them coming; strays warn.</summary>
    private bool IsPlayers => _character.isLocalPlayer;

    protected override void OnWake() => _character = Get<TavroCharacter>();

    /// <summary>Seconds until it can be used again, of so many in all.</summary>
    public (float Left, float All) CooldownOf(string skill) =>
        _cooldowns.TryGetValue(skill, out var wait) ? (MathF.Max(0, (float)(wait.Until - Clock.Time)), wait.All) : default;

    // ---- asked for

    /// <summary>Begins a skill, or comes near enough to begin it. False: it cannot, and its player knows why.</summary>
    /// <param name="singleTarget">Left out, the nearest one that it can be meant for.</param>
    public bool OnUseSkill(SOSkillLevelData skill, Vector3 skillDirection, SceneObject? singleTarget = null)
    {
        if (_character.isDummyTarget || _character.isStaticObject)      // what is only a thing does nothing
            return false;
        if (!_character.IsCanDoAction() && _character.curState != Attack || _character.IsUsingSkill() || IsRefused(skill))
            return false;
        _character.walk.EndWalk(TavroWalkEnd.Stopped);      // also one that was to bring it near enough for another skill
        if (IsPlayers && _character.targeting.GetCurrentLockOnTarget() is { } locked)
            skillDirection = locked.Object.Position - Object.Position;
        skillDirection = skillDirection with { Y = 0 } is var way && way.Length() > 0.00001f ? Vector3.Normalize(way) : Object.Forward;
        _character.equipment.UnSheathWeaponCompleted();
        if (skill.parentData!.type == TGC.SkillType.Passive)
        {
            if (skill.chance < Random.Between(0, 100))
                return false;
            (currentUsedSkillLevelSOData, currentUsedSkillTargetTransform) = (skill, Object);
            StartUsingSkillAnimation();
            return true;
        }
        var carrier = Pools.Game.Spawn(skill.skillObject!).Get<TavroSkill>();
        carrier.InitializeSkillData(skill, _character);
        singleTarget ??= carrier.GetClosestSkillTarget();
        bool isAimed = skill.delivery == TGC.SkillDelivery.SingleTarget;
        if (singleTarget == null && (isAimed || !IsPlayers))
        {
            carrier.Demolish();
            if (_character.player == null)
                Log.Info("Skill Failed : No Target Found !!");
            _character.player?.Warn("Notification/CantUseSkillNoTarget");
            return false;
        }
        (currentUsedSkillLevelSOData, currentSkillObject) = (skill, carrier);
        (currentUsedSkillTargetTransform, SkillMeantFor) = (isAimed ? singleTarget : null, isAimed || !IsPlayers ? singleTarget : null);
        if (SkillMeantFor == null)
            Object.TurnTowards(skillDirection);
        CheckTargetSkillDistance();
        return true;
    }

    /// <summary>Players have rules that strays don't mind.</summary>
    private bool IsRefused(SOSkillLevelData skill)
    {
        if (_character.player == null)
            return false;
        var (parent, hands) = (skill.parentData!, _character.equipment);
        var weapon = hands.GetCurrentUsedWeaponBase();
        bool fits = parent.type != TGC.SkillType.Active || parent.IsExecutedByWeaponBase(weapon, hands.GetCurrentUsedWeaponItemSubCategory());
        var (term, icon) = CooldownOf(parent.id).Left > 0 ? ("SkillCooldown", parent.icon)
            : weapon == TGC.WeaponBase.None ? ("CantUseSkillNoWeapon", TavroGameplayResources.notif_exclamationYellowSprite)
            : _character.combatData.currentMana < skill.manaUsage ? ("InsufficientMana", TavroGameplayResources.notif_exclamationRedSprite)
            : !fits ? ("CantUsedSkillWithThisWeapon", TavroGameplayResources.notif_exclamationRedSprite)
            : ("", "");
        if (term.Length > 0)
            _character.player.Warn("Notification/" + term, icon);
        return term.Length > 0;
    }

    /// <summary>The middle of its area: around itself, or so far ahead; strays mean whoever stands there.</summary>
    private Vector3 PlaceOf(SOSkillLevelData skill)
    {
        if (skill.AOEType != TGC.AOEType.Default)
            return Object.Position;
        if (SkillMeantFor != null)
            return SkillMeantFor.Position;
        float ahead = skill.AOEForwardOffset != 0 ? skill.AOEForwardOffset : skill.AOERadius / 2;
        return GameLoop.Current.Physics.SnapToGround(Object.Position + Object.Forward * ahead + Vector3.UnitY);
    }

    /// <summary>How near it has to be.</summary>
    private float ReachOf(SOSkillLevelData skill)
    {
        if (!IsPlayers && skill.monster_moveToAttackRangeToUseSkill)
            return skill.monster_customAttackRange < 0 ? _character.unitSOData!.attackRange : skill.monster_customAttackRange;
        float reach = _character.combatData.magicRange;
        return skill.delivery == TGC.SkillDelivery.SingleTarget && skill.AOERadius > 0 ? MathF.Min(reach, skill.AOERadius) : reach;
    }

    /// <summary>Begins it, or goes nearer first to the one whom it means.</summary>
    private void CheckTargetSkillDistance()
    {
        var skill = currentUsedSkillLevelSOData!;
        var place = SkillMeantFor?.Position ?? Object.Position;
        float reach = ReachOf(skill);
        if (_character.FlatDistance(place) <= reach)
        {
            if (IsPlayers)
                Object.TurnTowards(place - Object.Position);
            StartUsingSkillAnimation();
            return;
        }
        if (_character.curState != Idle)
            _character.ChangeState(Idle);
        _character.walk.MoveToDestination(place, end =>
        {
            if (currentUsedSkillLevelSOData != skill)
                return;
            if (end == TavroWalkEnd.Arrived && SkillMeantFor is { } target && target.Find<TavroCharacter>() is not { curState: Death })
                CheckTargetSkillDistance();
            else
                CancelCurrentSkill(Moved);
        }, reach * 0.95f, IsPlayers ? float.PositiveInfinity : SOGameConfig.core.AI_REPATH_DELAY);
    }

    // ---- from the first gesture to the deed

    private void StartUsingSkillAnimation()
    {
        var skill = currentUsedSkillLevelSOData!;
        if (skill.buffStatusEffectData is { statusEffectType: TGC.StatusEffectType.Buff } buff)
            TavroCombatMgr.InflictStatusEffect(_character, _character, buff, skill.buffStatusEffectPercentage);
        _character.limbs.UseClips();
        _character.ChangeState(SkillPreparation);
        Animator.Clear(UnitFlag.IsExecutingSkill);
        Animator.Set(UnitFlag.IsUsingSkill);
        if (IsPlayers)
            _character.limbs.SetAnimatorSpeed(PlayerStartSpeed);
        _character.SkillBegan();
    }

    /// <summary>Begins the casting: its gesture has come so far. From here on the skill costs, and has to rest.</summary>
    public void CastCurrentSkill()
    {
        if (currentUsedSkillLevelSOData is not { } skill || _character.curState is not (SkillPreparation or Idle))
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
        _character.ChangeState(SkillCast);
        _character.limbs.SetAnimatorSpeedToOriginal(true);
        _skillPlace = isAimed ? null : PlaceOf(skill);
        Pay(skill);
        var time = (IsPlayers ? skill.castTimeData : skill.monster_castTimeData)!;
        bool isInstant = time.id == TGC.SkillCastTime.Instant;
        ShowCast(skill, isInstant ? 0 : time.castTime);
        if (!isInstant && time.skillCastEffect is { } effect)
            Pools.Game.Spawn(effect, Object.Position);
        if (!isInstant && (IsPlayers ? skill.useCastingAnimation : skill.monster_useCastingAnimation))
            _cast = new(time.castTime);
        else
            StartExecutingSkillAnimation();
    }

    /// <summary>Goes on with the casting; called in each step.</summary>
    internal void GoOnCasting()
    {
        if (_cast?.Tick(Clock.Delta) == true)
            StartExecutingSkillAnimation();
    }

    private void Pay(SOSkillLevelData skill)
    {
        string id = skill.parentData!.id;
        if (skill.coolDown > 0 && !TavroGameData.noSkillCooldown)
            _cooldowns[id] = (Clock.Time + skill.coolDown, skill.coolDown);
        if (_character.player == null)
            return;
        if (!TavroGameData.unlimitedMana)
            _character.UpdateMana(_character.combatData.currentMana - skill.manaUsage);
        if (!TavroGameData.unlimitedStamina)
            _character.DecreaseStamina(skill.staminaUsage);
        _character.player.playerSaveData?.AddSkillEXP(id, 1);
    }

    /// <summary>The cast is over.</summary>
    private void StartExecutingSkillAnimation()
    {
        _cast = null;
        IsReadyToExecuteCurrentSkill = true;
        _character.EndHitStun();
        _character.limbs.SetAnimatorSpeed(currentUsedSkillLevelSOData!.executeAnimationSpeed);
        Animator.Set(UnitFlag.IsExecutingSkill);
        Animator.Clear(UnitFlag.IsCastingSkill);
        currentSkillObject?.OnCastFinish();
    }

    /// <summary>Lets the skill loose: the clip has come to its moment.</summary>
    public void ExecuteCurrentSkill()
    {
        if (!_character.IsUsingSkill() || !IsReadyToExecuteCurrentSkill)
            return;
        if (currentUsedSkillAOEAreaProjector is { IsControllable: true } area)
            _skillPlace = area.Object.Position;
        EndCastEffects();
        _danger = default;      // it is full when the strike comes, and goes by itself
        _character.ChangeState(SkillExecution);
        currentSkillObject?.ExecuteSkill(currentUsedSkillTargetTransform, _skillPlace);
    }

    // ---- the end

    /// <summary>Gives up a skill that its player does not want after all. False: he cannot steer it, and it takes its course.</summary>
    public bool GiveUpSteeredSkill()
    {
        if (currentUsedSkillAOEAreaProjector is not { IsControllable: true })
            return false;
        CancelCurrentSkill(GivenUp);
        return true;
    }

    public void CancelCurrentSkill(int errorCode)
    {
        Animator.Clear(UnitFlag.IsUsingSkill);
        SkillExecutionFinish(errorCode);
    }

    /// <param name="errorCode"><see cref="Done"/>, or why it was cut short.</param>
    public void SkillExecutionFinish(int errorCode)
    {
        if (errorCode != Done)
            Log.Info(string.Create(CultureInfo.InvariantCulture, $"Skill Execution Finish! With Code: {errorCode}"));
        if (_character.IsUsingSkill() || _character.IsOnNeutralState())      // on the way to it he may have begun to roll, or to strike
            _character.ChangeState(Idle);
        ResetSkillParameters();
        _character.SkillIsOver();
    }

    /// <summary>Forgets this use of the skill; what it has let loose goes on.</summary>
    internal void ResetSkillParameters()
    {
        if (currentUsedSkillLevelSOData == null)
            return;
        currentUsedSkillLevelSOData = null;
        currentUsedSkillTargetTransform = null;
        SkillMeantFor = null;
        _skillPlace = null;
        IsReadyToExecuteCurrentSkill = false;
        _cast = null;
        foreach (var flag in (ReadOnlySpan<UnitFlag>)[UnitFlag.IsUsingSkill, UnitFlag.IsCastingSkill, UnitFlag.IsExecutingSkill])
            Animator.Clear(flag);
        _danger.End();
        _danger = default;
        EndCastEffects();
        if (currentSkillObject is { IsExecuted: false } unused)
            unused.Demolish();
        _character.limbs.UseClips();
        _character.limbs.SetAnimatorSpeedToOriginal(true);
        _character.equipment.HideWeaponTrail();
    }

    /// <summary>Lets go of a skill that is over: its object may serve somebody else.</summary>
    internal void Forget(TavroSkill skill)
    {
        if (currentSkillObject == skill)
            currentSkillObject = null;
    }
}
