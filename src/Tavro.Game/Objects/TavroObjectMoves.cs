using System.Numerics;
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Turns for ever.</summary>
public sealed class TavroObjectAutoRotate : TavroBehaviour
{
    /// <summary>Degrees a second about each of its own axes.</summary>
    public required Vector3 rotationSpeed { get; init; }

    protected override void OnLateUpdate()
    {
        var turn = rotationSpeed * (Clock.Delta * MathF.PI / 180);
        Object.LocalRotation = Quaternion.Normalize(Object.LocalRotation * Quaternion.CreateFromYawPitchRoll(turn.Y, turn.X, turn.Z));
    }
}

/// <summary>Swings along a line through the place where it began, whatever else moves it along the others.</summary>
public sealed class TavroObjectZigZag : TavroBehaviour
{
    private float _elapsed, _start;

    /// <summary>The way out and how far.</summary>
    public Vector3 zigZagThreshold { get; init; } = new(0, 0.08f, 0);
    public float zigZagSpeed { get; init; } = 1;

    protected override void OnStart() => _start = Vector3.Dot(Object.LocalPosition, Way);

    private Vector3 Way => Vector3.Normalize(zigZagThreshold);

    protected override void OnLateUpdate()
    {
        _elapsed += Clock.Delta * zigZagSpeed;
        float now = Vector3.Dot(Object.LocalPosition, Way), next = _start + MathF.Sin(_elapsed) * zigZagThreshold.Length();
        Object.LocalPosition += Way * (next - now);
    }
}

/// <summary>Goes from point to point and begins again after the last.</summary>
public sealed class TavroObjectMoveInTransformPoints : TavroBehaviour
{
    private readonly Routine _patrol = new();
    private Tween? _leg;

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
        _patrol.Stop();
        _leg?.Stop();
    }

    private IEnumerator<Wait> IEPatrol()
    {
        yield return Wait.Seconds(activeDelay);
        while (true)
        {
            yield return _leg = Object.MoveTo(targetPoints[curTargetPointIndex], movementTime).With(Ease.Linear);
            yield return Wait.Seconds(stopOnPointDelay);
            curTargetPointIndex = (curTargetPointIndex + 1) % targetPoints.Length;
        }
    }
}
