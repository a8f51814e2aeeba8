/*
 * Moves its object on a level circle around the local place it had at the start.
 */
using System.Numerics;

namespace Tavro.Game;

/// <summary>Carries its particles round and round what it belongs to.</summary>
public sealed class TavroWayCircleParticleEffect : TavroBehaviour
{
    private Vector3 _center;
    private float _travelElapsed;

    public float radius { get; init; } = 1;

    /// <summary>Radians a second.</summary>
    public float travelSpeed { get; init; } = 1;

    protected override void OnStart() => _center = Object.LocalPosition;

    protected override void OnUpdate()
    {
        // The remainder keeps the angle within one turn, so it stays precise; a negative speed
        // runs the other way round.
        _travelElapsed = (_travelElapsed + travelSpeed * Clock.Delta) % MathF.Tau;
        var (sin, cos) = MathF.SinCos(_travelElapsed);
        Object.LocalPosition = _center + new Vector3(sin, 0, cos) * radius;
    }
}
