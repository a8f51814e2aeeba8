using System.Numerics;
using Tavro.Engine;
using static Tavro.Game.TGC.UnitState;

namespace Tavro.Game;

/// <summary>Its ways: strolling about its place, and going after whom it means to strike.</summary>
public partial class TavroCharacterNPC
{
    private const float StrollsAfter = 3, ReCheckTargetDelay = 0.2f;

    /// <summary>How many cells of the ground it looks at.</summary>
    private const int WayLimit = 6000;

    private Action<Vector3?> _walkThere = null!;
    private Action<TavroWalkEnd> _walkIsOver = null!;
    private TGC.UnitState _afterMoveState;
    private float _strollsIn = Never, _walksFor, _reCheckIn;

    /// <summary>Nothing to do: after a while it has a look round.</summary>
    private void GoStrolling()
    {
        if (float.IsPositiveInfinity(_strollsIn))
            _strollsIn = StrollsAfter;
        LetOn(Feelings?.GetIdleEmoticon());
        _hasShownAnger = false;
        currentPattern = null;
    }

    private void ManageStroll()
    {
        if ((_strollsIn -= Clock.Delta) > 0)
            return;
        _strollsIn = Never;
        if (patrolMaxDistance >= 0 && FlatDistance(spawnOriginPosition) >= patrolMaxDistance)
            WalkTo(spawnOriginPosition);
        else
            _rings?.GetRandomWayPoint(TGC.DistanceType.All, sampleNavmeshPosition: true, _walkThere);
    }

    public void StopPatroling()
    {
        _strollsIn = Never;
        _rings?.StopSearching();
        StopMovement(Idle);
    }

    public virtual void StopMovement(TGC.UnitState nextState)
    {
        StopMoving();
        if (curState != nextState)
            ChangeState(nextState);
    }

    /// <summary>There may be nowhere to go. Whoever does something else by now has no use for the answer.</summary>
    private void WalkToFound(Vector3? place)
    {
        if (!IsOnNeutralState())
            return;
        if (place is { } found)
            WalkTo(found);
        else
            WaitAndThink(SteadyAfter);
    }

    /// <summary>Goes there for its own sake.</summary>
    private void WalkTo(Vector3 place)
    {
        _afterMoveState = Idle;
        walk.MoveToDestination(place, _walkIsOver, timeLimit: SOGameConfig.core.AI_REPATH_DELAY, limit: WayLimit);
    }

    /// <summary>Goes after its target, to do this when it is near enough.</summary>
    private void Chase(TGC.UnitState afterMoveState)
    {
        _afterMoveState = afterMoveState;
        _walksFor = 0;
        _reCheckIn = ReCheckTargetDelay;
        FollowTarget();
    }

    /// <summary>The way was found when it was asked whether there is one.</summary>
    private void FollowTarget()
    {
        if (targeting.currentTargetAttack is not { } target)
            return;
        if (_wayToTarget.Corners.Count > 1)
            walk.MoveAlong(_wayToTarget.Corners, _walkIsOver);
        else
            walk.MoveToDestination(target.Position, _walkIsOver, limit: WayLimit);
    }

    /// <summary>On its way to somebody it keeps an eye on him.</summary>
    private void ManageRun()
    {
        if (!IsAIPlaying || !walk.IsAutoMoving || _afterMoveState == Idle)
            return;
        if (targeting.currentTargetAttack is { } target && CanStrike(target))
        {
            StopMovement(Idle);
            OnAttack(Object.Forward);
            return;
        }
        if ((_walksFor += Clock.Delta) >= SOGameConfig.core.AI_REPATH_DELAY)
        {
            StopMovement(Idle);
            WaitAndThink(ReCheckTargetDelay);
            return;
        }
        if ((_reCheckIn -= Clock.Delta) > 0)
            return;
        _reCheckIn = ReCheckTargetDelay;
        if (targeting.GetCurrentTargetAttack() != null)
        {
            FollowTarget();
            return;
        }
        StopMovement(Idle);
        WaitAndThink(1);
    }

    /// <summary>Whoever was stopped has been told what comes next by what stopped him.</summary>
    private void WalkIsOver(TavroWalkEnd end)
    {
        if (end == TavroWalkEnd.Stopped || !IsAIPlaying)
            return;
        if (end == TavroWalkEnd.Refused)
            WaitAndThink(0.5f);
        else if (_afterMoveState == Attack && targeting.currentTargetAttack is { } target && CanStrike(target))
            OnAttack(Object.Forward);
        else
            WaitAndThink(targeting.currentTargetAttack != null ? 0.2f : 1);
    }
}
