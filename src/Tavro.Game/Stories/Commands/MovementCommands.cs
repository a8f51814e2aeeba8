/*
 * Turns characters, moves them and sets how fast they go. Where a command can wait, Enter first
 * does the work through Do and then either continues or runs a routine that holds the scene. A
 * move works out its goal for each character and hands it to Put, which places it, or to Send,
 * which lets it walk. Walking changes the movement speed in combatData, which
 * TavroFlow_CharacterUpdateMovementSpeed also writes; when the walk is over the speed is reset,
 * not put back to what that command had set.
 */
using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Flow;

namespace Tavro.Game;

/// <summary>Turns to something, to the players, or to a side.</summary>
public sealed class TavroFlow_CharacterChangeDirection : UnitCommand
{
    /// <summary>A side of the picture; or of the island, where up is north; or its own, where up is straight on.</summary>
    public TGC.UnitDirection direction;
    public bool relativeToCamera = true;
    public bool relativeToForwardDirection;
    public bool lookAtPlayer;
    public SceneItem transformDirection;
    public string transformName { init => transformDirection = value; }
    /// <summary>
    /// Only how long the scene waits with waitUntilFinished; the turn itself does not get it.
    /// </summary>
    public float turnTime = 1;

    /// <summary>Less is slower.</summary>
    public float rotationMultiplier = 1;
    public bool waitUntilFinished;

    public override void Enter(Entry entry)
    {
        Do();
        if (waitUntilFinished)
            entry.Run(TimedCommand.IEWait(turnTime));
        else
            entry.Continue();
    }

    protected override void Do(TavroCharacter unit)
    {
        // A named target goes before the players. If it is named but not found, the direction is
        // used, and lookAtPlayer is not tried. Players never turn to themselves this way.
        var target = transformDirection.IsNamed ? transformDirection.Find() : lookAtPlayer && !IsPlayer ? Players.FirstOrDefault()?.character?.Object : null;
        if (target != null)
            unit.LookToTarget(target.Position, rotationMultiplier);
        else
            unit.ChangeDirection(direction, relativeToCamera, relativeToForwardDirection, rotationMultiplier);
    }
}

/// <summary>Walks or runs to a place, or stands there at once. The second player stays a little behind the first.</summary>
public sealed class TavroFlow_CharacterMoveTo : StaggeredCommand
{
    private const float Behind = 3.5f, WalkingSpeed = 2.4f, SampleRadius = 5;

    private readonly Routine _watching = new();

    public Vector3 movePosition;
    public SceneItem transformPosition;

    /// <summary>At once, or gliding for a time.</summary>
    public bool snap;
    public bool snapInterpolation;
    public float interpolationTime;

    public bool isWalking;

    /// <summary>Round whatever stands between, instead of straight on.</summary>
    public bool findsWay;
    public TGC.UnitState afterMoveState = TGC.UnitState.Idle;

    /// <summary>Only where one can walk.</summary>
    public bool samplePosition;

    /// <summary>Goes on when somebody has arrived; also when this way has come to an end in any other manner.</summary>
    public bool waitUntilFinished;

    public override void Enter(Entry entry)
    {
        bool hasArrived = false;
        // Listens before Do, since an arrival announced while Do still runs would otherwise be
        // missed.
        if (waitUntilFinished)
            GameLoop.Current.Messages.On<SceneObject>(TavroCharacterWalk.CompleteMessage).Once(Flowchart, _ => hasArrived = true);
        Do();
        if (!waitUntilFinished)
            entry.Continue();
        else if (snap)
            entry.Run(TimedCommand.IEWait(snapInterpolation ? interpolationTime : 0));
        else
            entry.Run(IEArrive(() => hasArrived, [.. Targets()]));
    }

    private static IEnumerator<Wait> IEArrive(Func<bool> hasArrived, TavroCharacter[] units)
    {
        // The second condition lets the scene go on when a way ends without the message. With no
        // units it holds at once.
        yield return Wait.Until(() => hasArrived() || !Array.Exists(units, static unit => unit.IsLive() && unit.walk.IsAutoMoving));
    }

    protected override void Do(TavroCharacter unit)
    {
        // A named place that is not found moves nobody; movePosition counts only if no place is
        // named.
        var place = transformPosition.IsNamed ? transformPosition.Find()?.Position : movePosition;
        if (place is not { } goal)
            return;
        // Measured against where the first player looks at this moment: with Forward (0, 0, 1) a
        // goal of (10, 0, 20) becomes (10, 0, 16.5).
        if (IsPlayer && !unit.isMaster && Players[0].character is { } first)
            goal -= first.Object.Forward * Behind;
        // Comes after the step back, so that the shifted goal is the one checked. If nothing
        // walkable lies within the radius, the goal stays.
        if (samplePosition && GameLoop.Current.Navigation.Nearest(goal, SampleRadius, out var walkable))
            goal = walkable;
        unit.expressions.ConversationAnimationEnded();
        if (snap)
            Put(unit, goal);
        else
            Send(unit, goal);
    }

    private void Put(TavroCharacter unit, Vector3 goal)
    {
        // Only gliding looks for the ground, starting one unit above the goal. Without a time
        // above zero the character is teleported to the goal as it is.
        if (snapInterpolation && interpolationTime > 0)
            unit.Object.MoveTo(GameLoop.Current.Physics.SnapToGround(goal + Vector3.UnitY), interpolationTime);
        else
            unit.Teleport(goal);
    }

    private void Send(TavroCharacter unit, Vector3 goal)
    {
        if (unit.curState is not (TGC.UnitState.Idle or TGC.UnitState.Run))
            unit.ChangeState(TGC.UnitState.Idle);
        if (isWalking)
        {
            // Never faster than it goes now: 4 becomes 2.4, but 1.5 stays 1.5.
            unit.combatData.SetMovementSpeed(MathF.Min(WalkingSpeed, unit.combatData.currentMovementSpeed));
            _watching.Start(IEResetSpeed(unit), unit);
        }
        if (findsWay)
            unit.walk.MoveToDestination(goal, end =>
            {
                // If no way round is accepted, it goes straight on after all.
                if (end == TavroWalkEnd.Refused)
                    unit.walk.MoveToTargetPosition(goal);
            });
        else if (afterMoveState == TGC.UnitState.Idle)
            unit.walk.MoveToTargetPosition(goal);
        else
            unit.walk.MoveToTargetPosition(goal, () => unit.ChangeState(afterMoveState));
    }

    private static IEnumerator<Wait> IEResetSpeed(TavroCharacter unit)
    {
        // The routine is started before the walk is, so without this frame it could find nobody
        // moving and reset the speed too early.
        yield return Wait.Frame;
        yield return Wait.Until(() => !unit.walk.IsAutoMoving);
        unit.combatData.ResetMovementSpeed();
    }
}

public sealed class TavroFlow_CharacterUpdateMovementSpeed : UnitCommand
{
    public float speed;
    public bool resetSpeed;

    protected override void Do(TavroCharacter unit)
    {
        // The speed is taken as given, without the upper bound that walking has.
        if (resetSpeed)
            unit.combatData.ResetMovementSpeed();
        else
            unit.combatData.SetMovementSpeed(speed);
    }
}
