/*
 * Carries one query through the grid by ref, so that PhysicsWorld can read afterwards what Meet
 * kept.
 */
using System.Numerics;

namespace Tavro.Engine.Physics;

public readonly record struct RayHit(Collider Collider, Vector3 Point, Vector3 Normal, float Distance);

/// <summary>A ray under way: keeps the nearest hit, or all when it was given a list.</summary>
internal struct Ray(Vector3 from, Vector3 direction, float length, uint layers, bool triggers, List<RayHit>? all)
{
    public readonly Vector3 From => from;
    public readonly Vector3 Direction => direction;
    public readonly uint Layers => layers;

    /// <summary>Nothing beyond this matters any more.</summary>
    public float Reach { get; private set; } = length;

    public RayHit? Nearest { get; private set; }

    public void Meet(Collider c)
    {
        if (c.IsTrigger && !triggers)
            return;
        bool isHit = c.Shape == ColliderShape.Terrain
            ? c.Field!.Cast(from, direction, Reach, out float distance, out var normal)
            : Narrow.Cast(c, from, direction, 0, Reach, out distance, out normal);
        if (!isHit)
            return;
        // Distance is a true length only because the callers normalize the direction.
        var hit = new RayHit(c, from + direction * distance, normal, distance);
        // With a list, Nearest stays null and Reach keeps its full length; without one, a tie goes
        // to the lower Id, the collider added first.
        if (all != null)
            all.Add(hit);
        else if (Nearest is not { } nearest || distance < nearest.Distance || distance == nearest.Distance && c.Id < nearest.Collider.Id)
        {
            Nearest = hit;
            // Shortens the casts that follow: after a hit at 5 they are given 5 as their limit.
            Reach = distance;
        }
    }
}
