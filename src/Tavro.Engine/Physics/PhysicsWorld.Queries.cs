using System.Numerics;
using System.Runtime.InteropServices;

namespace Tavro.Engine.Physics;

/// <summary>What can be asked. Lists of results belong to whoever asks: keep one for each purpose, since a callback may ask again.</summary>
public sealed partial class PhysicsWorld
{
    private const float GroundSearchHeight = 200;

    private readonly Comparison<Collider> _byId = static (a, b) => a.Id.CompareTo(b.Id);

    /// <summary>The nearest collider along a ray. One that holds the start is passed over.</summary>
    public bool Raycast(Vector3 from, Vector3 direction, out RayHit hit, float length = float.PositiveInfinity, uint layers = AllLayers, bool triggers = false)
    {
        TakeChanges();
        var ray = new Ray(from, Vector3.Normalize(direction), length, layers, triggers, all: null);
        _grid.Walk(ref ray);
        hit = ray.Nearest.GetValueOrDefault();
        return ray.Nearest != null;
    }

    /// <summary>Every collider along a segment, nearest first.</summary>
    public int RaycastAll(Vector3 from, Vector3 direction, float length, List<RayHit> results, uint layers = AllLayers, bool triggers = false)
    {
        results.Clear();
        TakeChanges();
        var ray = new Ray(from, Vector3.Normalize(direction), length, layers, triggers, results);
        _grid.Walk(ref ray);
        results.Sort(static (a, b) => a.Distance != b.Distance ? a.Distance.CompareTo(b.Distance) : a.Collider.Id.CompareTo(b.Collider.Id));
        return results.Count;
    }

    /// <summary>The ground, or whatever else is on the layers, under a point: a ray from 200 above straight down.</summary>
    public bool Ground(Vector3 point, out RayHit hit, uint? layers = null) =>
        Raycast(point + new Vector3(0, GroundSearchHeight, 0), -Vector3.UnitY, out hit, layers: layers ?? Layers.Terrain.Mask);

    /// <summary>The same place on the ground; where there is none, unchanged.</summary>
    public Vector3 SnapToGround(Vector3 point) => Ground(point, out var hit) ? point with { Y = hit.Point.Y } : point;

    /// <summary>Everything that a ball flown from one place to another touches, also at the start, in the order it was added.</summary>
    public int SweepSphere(Vector3 from, Vector3 to, float radius, List<Collider> results, uint layers = AllLayers, bool triggers = false)
    {
        results.Clear();
        var margin = new Vector3(radius);
        foreach (var c in Gather(Vector3.Min(from, to) - margin, Vector3.Max(from, to) + margin, layers, triggers ? Kinds.All : Kinds.Solid | Kinds.Unit))
        {
            bool touches = c.Shape == ColliderShape.Terrain
                ? MathF.Min(from.Y, to.Y) - radius <= c.Field!.HeightAt(from.X, from.Z)
                : Narrow.Gap(c, from, to, radius, out _, out _) <= 0;
            if (touches)
                results.Add(c);
        }
        results.Sort(_byId);
        return results.Count;
    }

    public int OverlapSphere(Vector3 centre, float radius, List<Collider> results, uint layers = AllLayers, bool triggers = false) =>
        SweepSphere(centre, centre, radius, results, layers, triggers);

    /// <summary>Keeps the first collider of each object, so that one blow hits nobody twice.</summary>
    public static void OnePerOwner(List<Collider> list)
    {
        int kept = 0;
        var all = CollectionsMarshal.AsSpan(list);
        foreach (var collider in all)
            if (collider.Owner is not { } owner || !IsOneOf(all[..kept], owner))
                all[kept++] = collider;
        list.RemoveRange(kept, list.Count - kept);

        static bool IsOneOf(ReadOnlySpan<Collider> kept, SceneObject owner)
        {
            foreach (var collider in kept)
                if (collider.Owner == owner)
                    return true;
            return false;
        }
    }

    /// <summary>Whether a walker would stand in a wall here: the navigation grid asks what the mover will feel.</summary>
    internal bool IsBlocked(Vector3 feet, float radius, float height, float step, uint layers)
    {
        var margin = new Vector3(radius, 0, radius);
        foreach (var c in Gather(feet - margin, feet + margin + new Vector3(0, height, 0), layers, Kinds.Solid))
            if (c.Shape != ColliderShape.Terrain && Narrow.Wall(c, feet, radius, height, step, out _) > 0)
                return true;
        return false;
    }
}
