using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Physics;
using static Tavro.Game.TGC.UnitState;

namespace Tavro.Game;

/// <summary>How it strikes: it comes near, shows where the blow will land, gives a fair time to leave, and then it lands.</summary>
public partial class TavroCharacterNPC
{
    private const float CastTimeAttackMultiplier = 0.6f, CastTimeLauncherMultiplier = 0.6f, TurnPerStep = 14, AttackDelay = 0.2f, SkillAim = 0.3f;
    private const int ContAttackFailCount = 5;

    private TavroSkillDynamicIndicator.Showing _sign;
    private float _aimsFor, _attackElapsed;
    private int _failCount;

    /// <summary>Where its target stood when it made up its mind. It does not follow him: whoever leaves in time is safe.</summary>
    public Vector3 currentTargetAttackPosition { get; protected set; }

    /// <summary>Strikes at its target, whichever way it looks.</summary>
    public override void OnAttack(Vector3 attackDirection)
    {
        if (!IsCanDoAction() && (curState != Flinch || combatData.IsThereAnyImmobilizedStatusEffect()))
        {
            if (curState != Attack)
                GiveUpAttack(0.5f);
            else if (equipment.HasChainAttack())
                ContinueRow();
            return;
        }
        if (targeting.GetCurrentTargetAttack() is not { } target)
        {
            GiveUpAttack(0.5f);
            return;
        }
        currentTargetAttackPosition = target.Position;
        if (!CanStrike(target))
        {
            if (unitSOData is { isImmobilize: true })
                GiveUpAttack(0.5f);
            else
                Chase(Attack);
            return;
        }
        if (unitSOData is { needWeaponToAttack: true })
            equipment.UnSheathWeaponCompleted();
        ChangeState(Attack);
        if (currentPattern is not { patternType: TGC.UnitAIPattern.AttackTarget or TGC.UnitAIPattern.LauncherPattern } step)
            return;      // those with a weapon and no habits strike at once
        animator.Clear(UnitFlag.IsAttacking);
        animator.Set(UnitFlag.IsWindingUp);
        if (step.patternType == TGC.UnitAIPattern.LauncherPattern)
            ActivateLauncherDynamicIndicator(target);
        else
            ActivateAttackDynamicIndicator();
    }

    /// <summary>He is near enough, and nobody shoots from behind a wall: one would not see where it comes from.</summary>
    private bool CanStrike(SceneObject target) => FlatDistance(target.Position) <= combatData.attackRange
        && (currentPattern is not { patternType: TGC.UnitAIPattern.LauncherPattern }
            || IsGreat || unitSOData is { isImmobilize: true } || !IsWalledOff(target));

    /// <summary>Something stands between that is higher than a fence.</summary>
    private bool IsWalledOff(SceneObject target)
    {
        const float overFences = 1.4f;
        var way = (target.Position - Object.Position) with { Y = 0 };
        return way != default
            && GameLoop.Current.Physics.Raycast(Object.Position + Vector3.UnitY * overFences, way, out _, way.Length(), Layers.Buildings.Mask);
    }

    private void GiveUpAttack(float delay)
    {
        ResetAttackParams();
        if (IsActive() && curState == Attack)
            ChangeState(Idle);
        WaitAndThink(delay);
    }

    /// <summary>With a weapon one blow leads to the next, if it is asked for in time.</summary>
    private void ContinueRow()
    {
        if (isRegisteringNextAttack)
        {
            RegisterNextChainAttack();
            _failCount = 0;
        }
        else if (_failCount++ >= ContAttackFailCount)
            GiveUpAttack(1);
    }

    /// <summary>The cone is full when the blow lands, not when it begins.</summary>
    public virtual void ActivateAttackDynamicIndicator()
    {
        float charge = combatData.attackCastTime * CastTimeAttackMultiplier * (HasChanged ? unitSOData!.changedCastTime : 1);
        characterMaterialAndShaders.ChangeMaterialsColor(_attackChargeColor);
        DeactivateAttackDynamicIndicator();
        _sign = TavroSkillDynamicIndicator.Show(
            Object, TGC.AOEType.Cone, combatData.hitRange, MathF.Min(180, combatData.attackAngle), Object.Position, YawToBlow, charge + TimeOfBlow());
        Then(Thought.Strike, charge);
        _aimsFor = combatData.attackCastTime;
    }

    /// <summary>The way to where it will strike.</summary>
    private float YawToBlow => SceneObject.YawOf(currentTargetAttackPosition - Object.Position);

    /// <summary>How long after the beginning of the clip it strikes.</summary>
    private float TimeOfBlow()
    {
        foreach (var moment in GetCurrentAttackAnimationEffectData()?.attackAnimation?.Events ?? [])
            if (moment.Name is "CalculateAndDamageTarget" or "Shoot")
                return moment.At / MathF.Max(0.1f, equipment.GetCurrentAnimatorAttackSpeed());
        return 0;
    }

    public virtual void ActivateLauncherDynamicIndicator(SceneObject target)
    {
        float charge = unitSOData!.launcherCastTime * CastTimeLauncherMultiplier;
        characterMaterialAndShaders.ChangeMaterialsColor(_attackChargeColor);
        if (target.Find<TavroCharacter>() is { } unit)
            currentTargetAttackPosition = unit.Center;
        Launcher?.Warn(AimShot(), charge + TimeOfBlow());
        Then(Thought.Strike, charge);
        _aimsFor = charge;
    }

    protected override int LauncherIndex => currentPattern?.launcherIndex ?? 0;

    /// <summary>It shoots where its target stood when it drew.</summary>
    protected override TavroFiring AimShot() => base.AimShot() with { Target = null, Place = currentTargetAttackPosition };

    /// <summary>Shoots, but only when it meant to.</summary>
    public override bool Shoot() =>
        (currentPattern is { patternType: TGC.UnitAIPattern.LauncherPattern } || unitSOData is { needWeaponToAttack: true }) && base.Shoot();

    public void DeactivateAttackDynamicIndicator()
    {
        _sign.End();
        _sign = default;
    }

    /// <summary>The time is up: it strikes, unless something has come between.</summary>
    protected virtual void ExecuteAttack()
    {
        animator.Clear(UnitFlag.IsWindingUp);
        if (curState != Attack && (curState != Flinch || combatData.IsThereAnyImmobilizedStatusEffect()))
        {
            DeactivateAttackDynamicIndicator();
            characterMaterialAndShaders.ChangeColorToOriginal();
            WaitAndThink(0.5f);
            return;
        }
        _aimsFor = unitSOData!.attackCastTime;
        _failCount = 0;
        if (curState != Attack)
            ChangeState(Attack);
        animator.Set(UnitFlag.AttackCombo, currentAttackCombo);
        animator.Set(UnitFlag.IsAttacking);
    }

    /// <summary>It turns to where it will strike, and not after whoever leaves in time.</summary>
    protected override void ManageAttack()
    {
        bool aims = (_aimsFor -= Clock.Delta) > 0;
        if (aims)
            Object.TurnTowards(currentTargetAttackPosition - Object.Position, TurnPerStep);
        _sign.Move(Object.Position, aims ? YawToBlow : Object.Yaw);
        if (curState != Attack || currentPattern != null || !IsAIPlaying || !equipment.HasComboAttack() || (_attackElapsed -= Clock.Delta) > 0)
            return;
        _attackElapsed = AttackDelay;
        if (targeting.GetCurrentTargetAttack()?.Find<TavroCharacter>() == null)
            GiveUpAttack(1);
        else if (!isNextAttackRegistered)
            OnAttack(Object.Forward);
    }

    public override void ResetAttackParams()
    {
        base.ResetAttackParams();
        animator.Clear(UnitFlag.IsWindingUp);
        _attackElapsed = AttackDelay;
        DeactivateAttackDynamicIndicator();
        Launcher?.RemoveAllSkillDynamicIndicator();
        characterMaterialAndShaders.ChangeColorToOriginal();
    }

    private bool UseSkill(TavroUnitAIPatternData step, Vector3 way, SceneObject? target)
    {
        StopPatroling();
        _afterMoveState = Idle;
        return step.skillLevelData is { } skill && skills.OnUseSkill(skill, way, target);
    }

    /// <summary>It turns to whom it means while it draws itself together, and not any more when the ground shows where it will strike.</summary>
    protected internal override void SkillBegan()
    {
        currentTargetAttackPosition = skills.SkillMeantFor?.Position ?? Object.Position + Object.Forward;
        _aimsFor = SkillAim;
        characterMaterialAndShaders.ChangeMaterialsColor(_attackChargeColor);
        if (animationSOData?.useSkillCue is { Length: > 0 } cue && Random.Between(0, 100) < 70)
            GameLoop.Current.Sound.Play(cue, Object);
    }

    protected internal override void SkillIsOver()
    {
        characterMaterialAndShaders.ChangeColorToOriginal();
        WaitAndThink(currentPattern?.GetPatternDelay() ?? 2);
    }

    public override void AttackStateEnded() => WaitAndThink(currentPattern?.GetPatternDelay() ?? 1.5f);
}
