/*
 * Runs a patrol as a routine that waits once, then tweens to a point, pauses and steps the index,
 * over and over.
 */
using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Goes from point to point and begins again after the last.</summary>
public sealed class TavroObjectMoveInTransformPoints : TavroBehaviour
{
    private readonly Routine _patrol = new();
    private Tween _leg;

    public required Vector3[] targetPoints { get; init; }
    public required float movementTime { get; init; }
    public float stopOnPointDelay { get; init; }
    public float activeDelay { get; init; }
    public bool activeOnStart { get; init; } = true;

    public int curTargetPointIndex { get; private set; }
    public bool IsActive => _patrol.IsRunning;

    protected override void OnStart()
    {
        if (activeOnStart)
            Activate();
    }

    public void Activate() => _patrol.StartIfIdle(IEPatrol(), this);

    /// <summary>It stays where it is, and heads for the same point later.</summary>
    public void Deactivate()
    {
        // Both have to stop: the routine only waits for the tween, which would otherwise carry the
        // object on to its point.
        _patrol.Stop();
        _leg.Stop();
    }

    /// <summary>
    /// The remainder wraps it: with three points, 2 goes to 0. An empty array throws.
    /// </summary>
    public void NextTargetPoint() => curTargetPointIndex = (curTargetPointIndex + 1) % targetPoints.Length;

    private IEnumerator<Wait> IEPatrol()
    {
        yield return Wait.Seconds(activeDelay);
        while (true)
        {
            // Each leg takes movementTime whatever its length, so farther points are reached at a
            // higher speed.
            yield return _leg = Object.MoveTo(targetPoints[curTargetPointIndex], movementTime).With(Ease.Linear);
            yield return Wait.Seconds(stopOnPointDelay);
            NextTargetPoint();
        }
    }
}
