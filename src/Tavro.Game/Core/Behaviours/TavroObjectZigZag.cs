using System.Numerics;
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Swings along a line through the place where it began, whatever else moves it along the others. A pause does not hold it up.</summary>
public sealed class TavroObjectZigZag : TavroObject
{
    public enum ZigZagDirection { Y_DIRECTION, X_DIRECTION, Z_DIRECTION }

    private float _elapsed, _start;

    public ZigZagDirection zigzagDirection { get; init; }
    public float zigZagThreshold { get; init; } = 0.08f;
    public float zigZagSpeed { get; init; } = 1;

    /// <summary>Seconds of game time before it begins.</summary>
    public float delay { get; private set; }
    public bool IsAnimating { get; private set; }

    public void SetDelay(float delay) => this.delay = delay;

    protected override void OnStart()
    {
        _start = Vector3.Dot(Place, Way);
        _elapsed = Object.Position.X * 0.9f;      // neighbours do not dance in step
        if (delay > 0)
            Routine.After(delay, Animate, this);
        else
            Animate();
    }

    public void Animate() => IsAnimating = true;

    private Vector3 Way => zigzagDirection switch
    {
        ZigZagDirection.Y_DIRECTION => Vector3.UnitY, ZigZagDirection.X_DIRECTION => Vector3.UnitX, ZigZagDirection.Z_DIRECTION => Vector3.UnitZ,
    };

    protected override void OnLateUpdate()
    {
        if (!IsAnimating)
            return;
        _elapsed += Clock.RealDelta * zigZagSpeed;
        Place += Way * (_start + MathF.Sin(_elapsed) * zigZagThreshold - Vector3.Dot(Place, Way));
    }
}
