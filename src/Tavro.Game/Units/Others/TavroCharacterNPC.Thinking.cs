using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Physics;
using static Tavro.Game.TGC.UnitBehaviour;
using static Tavro.Game.TGC.UnitState;

namespace Tavro.Game;

/// <summary>How it makes up its mind: one thought leads to one deed, and the end of the deed to the next thought.</summary>
public partial class TavroCharacterNPC
{
    private const float Never = float.PositiveInfinity;
    private const float SteadyAfter = 0.25f;
    private const float IdleToThinkDelay = 5;
    private const float FindsGroundWithin = 1.5f;
    private const float SampleRadius = 5;
    private const float HelpsBelow = 0.75f;
    private const float AfterBlow = 0.2f;
    private const int MostAfterOne = 3;

    /// <summary>
    /// What it has in mind. There is only ever one such thing: whatever is begun anew takes the place of what was to come, so nothing old can strike later.
    /// </summary>
    private enum Thought { Think, Fight, Strike, EndClip, PutWeaponAway, GoStrolling }

    private readonly NavPath _wayToTarget = new();
    private TavroWayPointsCircular? _rings;
    private Thought _next;
    private float _nextIn = Never, _idleFor;
    private bool _hasShownAnger, _isHeld, _isOutOfPicture;

    /// <summary>It acts by itself.</summary>
    public bool IsAIPlaying { get; private set; }

    /// <summary>The step of its habits that it is at, and the one that it carries out; null while it strolls.</summary>
    public int currentPatternIndex { get; private set; }
    public TavroUnitAIPatternData? currentPattern { get; private set; }

    public virtual void StartAI(bool playSpawnAnimation)
    {
        currentPatternIndex = 0;
        currentPattern = null;
        IsAIPlaying = true;
        if (playSpawnAnimation && animationSOData?.clips.ContainsKey("Spawn") == true)
            animator.Set(UnitFlag.IsSpawning);
        else
            WaitAndThink(1.5f);
    }

    /// <summary>The next thing that it does to its target is this skill, if that is one of its habits.</summary>
    public void BeginWith(string skill) =>
        currentPatternIndex = Math.Max(0, Array.FindIndex(Habits?.patterns ?? [], step => step.skillLevelData?.parentData?.id == skill));

    public virtual void StopAI()
    {
        IsAIPlaying = false;
        StopAllThoughts();
        // Nobody would strike the blow that it draws back for.
        if (animator.Is(UnitFlag.IsWindingUp))
        {
            ResetAttackParams();
            ChangeState(Idle);
        }
    }

    private void StopAllThoughts()
    {
        (_nextIn, _strollsIn) = (Never, Never);
        _rings?.StopSearching();
    }

    /// <summary>
    /// Rests about so long, and then makes up its mind. Nobody is quite regular, so that those who began together soon do not strike together.
    /// </summary>
    public void WaitAndThink(float waitDelay) => Then(Thought.Think, Random.Range(0.8f, 1.5f) * waitDelay);

    private void Then(Thought thought, float seconds) => (_next, _nextIn) = (thought, seconds);

    protected override void ManageState()
    {
        base.ManageState();
        HoldStillInScenes();
        // While the picture is closed, or a story holds it, it has time.
        if (IsAIPlaying && !_isHeld && isEnabled && curState != Death && !TavroGameData.IsIslandGeneratingAndTransitioning())
        {
            if ((_nextIn -= Clock.Delta) <= 0)
            {
                _nextIn = Never;
                Do(_next);
            }
            ManageStroll();
        }
        if (curState == Idle)
            ManageIdle();
        else if (curState == Run)
            ManageRun();
        else if (curState == Attack || IsUsingSkill())
            ManageAttack();
    }

    /// <summary>A scene has begun: the stray lets go of whatever it had in mind, and thinks again when the players have had time to look round.</summary>
    private void HoldStillInScenes()
    {
        bool wasHeld = _isHeld;
        _isHeld = (isEnemy || isBossEnemy) && IsAIPlaying && TavroGameEventMgr.core is { KeepsPeace: true };
        StayOutOfThePicture();
        if (!_isHeld || wasHeld || curState == Death)
            return;
        StopCurrentEventAction();
        StopPatroling();
        ResetAttackParams();
        WaitAndThink(SteadyAfter);
    }

    /// <summary>Whoever was after a player would stand between him and the one who speaks.</summary>
    private void StayOutOfThePicture()
    {
        bool isPlaying = _isHeld && TavroGameData.IsEventPlaying();
        if (isPlaying && targeting.currentTargetAttack?.Find<TavroCharacter>() is { player: not null })
            LeaveThePicture();
        else if (!isPlaying && _isOutOfPicture)
        {
            _isOutOfPicture = false;
            Enable();
        }
    }

    /// <summary>Hides it until the scene is over. Those that a scene has brought, and great ones, belong to it and stay.</summary>
    internal void LeaveThePicture()
    {
        if (_isOutOfPicture || !_isHeld || isBossEnemy || !isEnabled || curState == Death)
            return;
        _isOutOfPicture = true;
        Disable(hide: true);
    }

    /// <summary>Whether it hides another one, at least in part, from whoever looks from there.</summary>
    internal bool StandsBefore(TavroCharacter other, Vector3 eye)
    {
        const float halfAPerson = 0.75f;
        Vector3 way = other.Object.Position + new Vector3(0, halfAPerson, 0) - eye, own = Object.Position + new Vector3(0, Walker.Height / 2, 0) - eye;
        float part = Vector3.Dot(own, way) / way.LengthSquared();
        return part is > 0 and < 1 && Vector3.Distance(own, way * part) < halfAPerson + MathF.Max(Walker.Radius, Walker.Height / 2);
    }

    private void Do(Thought thought)
    {
        switch (thought)
        {
            case Thought.Think: Think(); break;
            case Thought.Fight: TakeFightingStep(); break;
            case Thought.Strike: ExecuteAttack(); break;
            case Thought.EndClip:
                expressions.ConversationAnimationEnded();
                WaitAndThink(1);
                break;
            case Thought.PutWeaponAway:
                equipment.SheathWeapon();
                Then(Thought.GoStrolling, SteadyAfter);
                break;
            case Thought.GoStrolling: GoStrolling(); break;
        }
    }

    /// <summary>Whoever has stood about for long enough looks up.</summary>
    protected virtual void ManageIdle()
    {
        if (!IsAIPlaying || (_idleFor += Clock.Delta) < IdleToThinkDelay)
            return;
        _idleFor = 0;
        WaitAndThink(0.5f);
    }

    // ---- one thought

    private void Think()
    {
        StandWhereOneCanWalk();
        if (!IsCanDoAction())
        {
            WaitAndThink(0.5f);
            return;
        }
        characterMaterialAndShaders.ChangeColorToOriginal();
        DeactivateAttackDynamicIndicator();
        if (unitSOData!.behaviour == Assist)
            targeting.currentTargetAttack ??= targeting.IsAllyGotTarget();
        // The gentle ones fight only those who began. A great one was called up to fight: he takes on whoever comes back.
        if (unitSOData.behaviour is Passive or Assist && !IsGreat && targeting.currentTargetAttack == null)
        {
            TakeRestingStep();
            return;
        }
        targeting.currentTargetAttack = targeting.GetCurrentTargetAttack() ?? FindValidTarget()?.Object;
        if (targeting.currentTargetAttack != null && unitSOData.startPatternWhenTargetFound)
        {
            bool isStartled = ShowAnger();
            if (!float.IsPositiveInfinity(_strollsIn) || isStartled)
            {
                StopPatroling();
                Then(Thought.Fight, SteadyAfter);
                return;
            }
        }
        TakeFightingStep();
    }

    /// <summary>Pushed against a wall or into a bush, it would find no way out.</summary>
    private void StandWhereOneCanWalk()
    {
        var ways = GameLoop.Current.Navigation;
        if (!isFlying && !ways.Nearest(Object.Position, FindsGroundWithin, out _) && ways.Nearest(Object.Position, SampleRadius, out var ground))
            Object.Position = ground;
    }

    /// <summary>Starts at whoever comes, once until it has calmed down.</summary>
    private bool ShowAnger()
    {
        if (_hasShownAnger)
            return false;
        _hasShownAnger = true;
        animator.Set(UnitFlag.IsNoticing);
        LookToTarget(targeting.currentTargetAttack!.Position);
        LetOn(Feelings?.GetAgroEmoticon());
        return true;
    }

    private SOUnitEmoticonData? Feelings => unitSOData!.basicInfoData?.emoticonData;

    /// <summary>One feeling at a time, and none into a scene.</summary>
    private void LetOn(TGC.Emoticon? feeling)
    {
        if (!TavroGameData.IsEventPlaying() && !expressions.HasEmoticon)
            expressions.DoEmoticon(feeling ?? TGC.Emoticon.None);
    }

    /// <summary>It has lost so much that it fights in another way.</summary>
    public bool HasChanged => IsGreat && unitSOData is { changesBelow: > 0 and var part } && combatData.HealthPart < part;

    private SOUnitAIPatternData? Habits => HasChanged ? unitSOData!.changedPatternData
        : IsGreat && unitSOData!.greatPatternData is { } great ? great : unitSOData!.aiPatternData;

    private bool CanFight => unitSOData is { needWeaponToAttack: false } || equipment.GetCurrentUsedWeaponBase() != TGC.WeaponBase.None;

    private void TakeFightingStep()
    {
        bool fights = !unitSOData!.startPatternWhenTargetFound || targeting.currentTargetAttack != null && CanFight;
        if (!fights || Habits is not { patterns: { Length: > 0 } steps })
        {
            TakeRestingStep();
            return;
        }
        combatData.ResetAttackVariables(unitSOData);
        TakeStep(steps);
        if (IsChosen(currentPattern!))
            Act(currentPattern!);
        else
            WaitAndThink(SteadyAfter);
    }

    /// <summary>The present step becomes the one that is carried out, and the next one the present.</summary>
    private void TakeStep(TavroUnitAIPatternData[] steps)
    {
        currentPattern = steps[currentPatternIndex < steps.Length ? currentPatternIndex : 0];
        currentPatternIndex = unitSOData!.randomizePatternData ? Random.Range(0, steps.Length) : (currentPatternIndex + 1) % steps.Length;
    }

    private static bool IsChosen(TavroUnitAIPatternData step) => step.IsPatternRandNumberValid(Random.Between(0, 100));

    private void Act(TavroUnitAIPatternData step)
    {
        switch (step.patternType)
        {
            case TGC.UnitAIPattern.AttackTarget:
                ChooseBlow(step.attackIndex);
                break;
            case TGC.UnitAIPattern.LauncherPattern:
                ChooseBlow(step.launcherAttackIndex);
                break;
            case TGC.UnitAIPattern.Skill:
                var way = targeting.currentTargetAttack is { } target ? target.Position - Object.Position : Object.Forward * 1.1f;
                bool isHidden = !IsGreat && targeting.currentTargetAttack is { } meant && IsWalledOff(meant);
                if (!isHidden && UseSkill(step, way, null))
                    LetOn(Feelings?.GetUsingSkillEmoticon());
                else
                    WaitAndThink(SteadyAfter);
                break;
            case TGC.UnitAIPattern.MoveTo:
                WalkTo(step.moveToPosition);
                WaitAndThink(step.GetPatternDelay());
                break;
            case TGC.UnitAIPattern.RotateTo:
                LookToTarget(step.rotationEuler);
                WaitAndThink(step.GetPatternDelay());
                break;
            case TGC.UnitAIPattern.Idle:
                ChangeState(Idle);
                WaitAndThink(step.idleTime);
                break;
            case TGC.UnitAIPattern.DoAnimation when step.animationClip != null:
                expressions.DoConversationAnimation(step.animationClip, step.isLoopAnimation ? step.animationClip : null);
                Then(Thought.EndClip, step.GetPatternDelay());
                break;
            // From somebody far off it would back out of its own sight, and forget him.
            case TGC.UnitAIPattern.MoveAway when _rings != null && targeting.GetCurrentTargetAttack() is { } enemy
                && FlatDistance(enemy.Position) < combatData.sightRange / 2:
                _rings.GetFurthestWayPointFromTarget(enemy, TGC.DistanceType.Near, sampleNavmeshPosition: true, _walkThere);
                break;
            case TGC.UnitAIPattern.Dodge:
                dodge.OnDodge(Object.Forward);
                if (curState != Dodge)
                    WaitAndThink(SteadyAfter);
                break;
            case TGC.UnitAIPattern.DoAnimation or TGC.UnitAIPattern.MoveAway or TGC.UnitAIPattern.Patrol:
                WaitAndThink(SteadyAfter);
                break;
        }
    }

    private void ChooseBlow(int index)
    {
        if (unitSOData is { needWeaponToAttack: true })
            equipment.UnSheathWeaponCompleted();
        SetCurrentAttackCombo(index + 1);
        OnAttack(Object.Forward);
    }

    /// <summary>With nobody to fight it helps its own, or strolls. Whoever is rooted to the spot only waits.</summary>
    private void TakeRestingStep()
    {
        if (unitSOData!.aiStanbyPatternData is { patterns: { Length: > 0 } steps })
        {
            targeting.currentTargetAttack = null;
            combatData.ResetAttackVariables(unitSOData);
            TakeStep(steps);
            if (currentPattern is { patternType: TGC.UnitAIPattern.Skill, skillLevelData: { } skill } step && IsChosen(step))
            {
                var weakest = skill.prioritizeLowestHPTargetFirst ? targeting.GetLowestAllyHealthPercentageFromSightRange(HelpsBelow) : null;
                if ((weakest != null || !skill.prioritizeLowestHPTargetFirst)
                    && UseSkill(step, weakest != null ? default : Object.Forward * 1.1f, weakest?.Object))
                    return;
            }
        }
        else
            (currentPatternIndex, currentPattern) = (0, null);
        if (unitSOData.isImmobilize)
            WaitAndThink(0.5f);
        else
            Then(equipment.IsWeaponShowing && unitSOData.needWeaponToAttack ? Thought.PutWeaponAway : Thought.GoStrolling, SteadyAfter);
    }

    public override void SpawnAnimationFinish()
    {
        base.SpawnAnimationFinish();
        StopAllThoughts();
        WaitAndThink(1);
    }

    /// <summary>Whoever has something in mind already keeps to it.</summary>
    public override void FlinchFinish()
    {
        if (IsUsingSkill())
            return;
        base.FlinchFinish();
        if (IsAIPlaying && float.IsPositiveInfinity(_nextIn))
            Then(Thought.Think, AfterBlow);
    }

    public override void OnDodgeRecovery()
    {
        base.OnDodgeRecovery();
        WaitAndThink(1.5f);
    }

    // ---- whom it can get at

    /// <summary>Of those in sight the one with the simplest way to him.</summary>
    private TavroCharacter? FindValidTarget()
    {
        (TavroCharacter? best, int corners) = (null, int.MaxValue);
        foreach (var unit in targeting.enemyFoundInSight)
            if (unit.IsLive() && unit.IsActive() && (IsGreat || !IsBeset(unit)) && CanReach(unit.Object) && _wayToTarget.Corners.Count < corners)
                (best, corners) = (unit, _wayToTarget.Corners.Count);
        return best;
    }

    /// <summary>So many are after him that one more would leave him no way out: it waits its turn. Whoever is hit or called does not ask.</summary>
    private bool IsBeset(TavroCharacter unit)
    {
        int after = 0;
        foreach (var other in unit.targeting.enemyFoundInSight)
            if (other != this && other.IsLive() && other.IsActive() && other.targeting.currentTargetAttack == unit.Object)
                after++;
        return after >= MostAfterOne;
    }

    /// <summary>Those who shoot need no way, but go as far as there is one.</summary>
    public override bool IsTargetValid(SceneObject target) => base.IsTargetValid(target) && (CanReach(target) || unitSOData is { isPureArcher: true });

    /// <summary>
    /// Those who fly always have a way. Others need one that leads to him, or so near that a blow meets him: he may stand in the water or over a ledge.
    /// </summary>
    private bool CanReach(SceneObject target)
    {
        _wayToTarget.Clear();
        if (isFlying)
            return true;
        var ways = GameLoop.Current.Navigation;
        if (!ways.Nearest(target.Position, SampleRadius, out var place))
            place = target.Position;
        bool isThere = ways.FindPath(Object.Position, place, _wayToTarget, WayLimit) == PathStatus.Complete
            || _wayToTarget.Corners is [.., var end] && TavroMath.FlatDistance(target.Position, end) <= combatData.attackRange;
        return isThere && _wayToTarget.Corners.Count <= SOGameConfig.core.AI_PATH_MAX_LENGTH;
    }
}
