using System.Numerics;

namespace Tavro.Engine.Physics;

/// <summary>The distance between a fat line and any convex collider, and all that follows from it.</summary>
internal static class Narrow
{
    private const int MostNewtonSteps = 24;

    /// <summary>The gap between the capsule (a, b, radius) and a collider, negative when they overlap.</summary>
    /// <param name="normal">Points from the collider to the capsule.</param>
    /// <param name="nearest">The nearest point of the collider's core.</param>
    /// <param name="sideways">A deep overlap is left sideways, never upwards.</param>
    public static float Gap(Collider c, Vector3 a, Vector3 b, float radius, out Vector3 normal, out Vector3 nearest, bool sideways = false)
    {
        var half = c.Half;
        var way = Local(c, b - a);
        var start = Local(c, a - c.Middle);
        var point = way == default ? start : start + way * NearestOnWay(start, way, half);
        var inCore = Vector3.Clamp(point, -half, half);
        var apart = point - inCore;
        float gap = apart.Length();
        if (gap > 1e-6f)
            apart /= gap;
        else
            gap = LeaveCore(c, start, way, sideways, out apart);

        normal = c.AxisX * apart.X + c.AxisY * apart.Y + c.AxisZ * apart.Z;
        nearest = c.Middle + c.AxisX * inCore.X + c.AxisY * inCore.Y + c.AxisZ * inCore.Z;
        return gap - c.Radius - radius;
    }

    private static Vector3 Local(Collider c, Vector3 v) => new(Vector3.Dot(v, c.AxisX), Vector3.Dot(v, c.AxisY), Vector3.Dot(v, c.AxisZ));

    /// <summary>The line runs through the core: the nearest side is the way out.</summary>
    private static float LeaveCore(Collider c, Vector3 start, Vector3 way, bool sideways, out Vector3 axis)
    {
        var up = Vector3.Min(start, start + way) - c.Half;
        var down = -c.Half - Vector3.Max(start, start + way);
        float best = float.MinValue;
        axis = default;
        // One by one: the compiler of .NET 10.0 gets vector writes by a variable index wrong.
        if (!sideways || MathF.Abs(c.AxisX.Y) < 0.5f)
        {
            Try(up.X, Vector3.UnitX, ref best, ref axis);
            Try(down.X, -Vector3.UnitX, ref best, ref axis);
        }
        if (!sideways || MathF.Abs(c.AxisY.Y) < 0.5f)
        {
            Try(up.Y, Vector3.UnitY, ref best, ref axis);
            Try(down.Y, -Vector3.UnitY, ref best, ref axis);
        }
        if (!sideways || MathF.Abs(c.AxisZ.Y) < 0.5f)
        {
            Try(up.Z, Vector3.UnitZ, ref best, ref axis);
            Try(down.Z, -Vector3.UnitZ, ref best, ref axis);
        }
        return best;

        static void Try(float gap, Vector3 direction, ref float best, ref Vector3 axis)
        {
            if (gap > best)
                (best, axis) = (gap, direction);
        }
    }

    /// <summary>The part of the way, 0..1, where it is nearest to the box. The slope of the squared distance only rises and is straight
    /// between the points where the way crosses a side plane, so bracketing it is exact.</summary>
    private static float NearestOnWay(Vector3 start, Vector3 way, Vector3 half)
    {
        float low = 0, high = 1, slopeLow = Slope(0), slopeHigh = Slope(1);
        if (slopeLow >= 0)
            return 0;
        if (slopeHigh <= 0)
            return 1;
        Cut((half.X - start.X) / way.X);
        Cut((-half.X - start.X) / way.X);
        Cut((half.Y - start.Y) / way.Y);
        Cut((-half.Y - start.Y) / way.Y);
        Cut((half.Z - start.Z) / way.Z);
        Cut((-half.Z - start.Z) / way.Z);
        return slopeHigh - slopeLow > 1e-12f ? low - slopeLow * (high - low) / (slopeHigh - slopeLow) : low;

        float Slope(float t)
        {
            var p = start + way * t;
            return Vector3.Dot(way, p - Vector3.Clamp(p, -half, half));
        }

        void Cut(float t)
        {
            // Written so that "not a number", from a way along the plane, is left out too.
            if (!(t > low && t < high))
                return;
            float slope = Slope(t);
            if (slope <= 0)
                (low, slopeLow) = (t, slope);
            else
                (high, slopeHigh) = (t, slope);
        }
    }

    /// <summary>The first touch of a flying ball; with radius 0 a ray. The gap to a convex shape is a convex function of the way, so
    /// Newton's steps never pass the touch. A start inside is no hit.</summary>
    public static bool Cast(Collider c, Vector3 from, Vector3 direction, float radius, float length, out float distance, out Vector3 normal)
    {
        normal = default;
        var margin = new Vector3(radius);
        if (!Slab(from, direction, c.Min - margin, c.Max + margin, length, out distance))
            return false;
        bool startedOutside = distance > 0;
        float tolerance = 1e-4f + 1e-6f * distance;
        for (int i = 0; i < MostNewtonSteps; i++, startedOutside = true)
        {
            var point = from + direction * distance;
            float gap = Gap(c, point, point, radius, out normal, out _), approach = -Vector3.Dot(normal, direction);
            if (gap < tolerance)
                return startedOutside;
            if (approach < 1e-6f || (distance += gap / approach) > length)
                return false;
        }
        return true;
    }

    /// <summary>Where a ray enters a box along the axes.</summary>
    public static bool Slab(Vector3 from, Vector3 direction, Vector3 min, Vector3 max, float length, out float distance)
    {
        distance = 0;
        float end = length;
        return Cut(from.X, direction.X, min.X, max.X, ref distance, ref end)
            && Cut(from.Y, direction.Y, min.Y, max.Y, ref distance, ref end)
            && Cut(from.Z, direction.Z, min.Z, max.Z, ref distance, ref end);

        static bool Cut(float from, float direction, float min, float max, ref float start, ref float end)
        {
            if (MathF.Abs(direction) < 1e-9f)
                return from >= min && from <= max;
            float a = (min - from) / direction, b = (max - from) / direction;
            start = MathF.Max(start, MathF.Min(a, b));
            end = MathF.Min(end, MathF.Max(a, b));
            return start <= end;
        }
    }

    public static bool Overlap(Collider a, Collider b)
    {
        if (a.Shape == ColliderShape.Terrain)
            return a.Field!.Overlaps(b);
        if (b.Shape == ColliderShape.Terrain)
            return b.Field!.Overlaps(a);
        if (a.Shape == ColliderShape.Box && b.Shape == ColliderShape.Box)
            return BoxesOverlap(a, b);

        var (line, other) = a.Shape == ColliderShape.Box ? (b, a) : (a, b);
        var end = line.AxisY * line.Half.Y;
        return Gap(other, line.Middle - end, line.Middle + end, line.Radius, out _, out _) <= 0;
    }

    /// <summary>Two boxes are apart exactly when one of 15 directions parts them.</summary>
    private static bool BoxesOverlap(Collider a, Collider b)
    {
        var between = b.Middle - a.Middle;
        ReadOnlySpan<Vector3> axesA = [a.AxisX, a.AxisY, a.AxisZ], axesB = [b.AxisX, b.AxisY, b.AxisZ];
        foreach (var axis in axesA)
            if (Parts(axis))
                return false;
        foreach (var axis in axesB)
            if (Parts(axis))
                return false;
        foreach (var axisA in axesA)
            foreach (var axisB in axesB)
                if (Parts(Vector3.Cross(axisA, axisB)))
                    return false;
        return true;

        bool Parts(Vector3 axis) => axis.LengthSquared() > 1e-6f && MathF.Abs(Vector3.Dot(axis, between)) > Reach(a, axis) + Reach(b, axis);

        static float Reach(Collider c, Vector3 axis) => MathF.Abs(Vector3.Dot(axis, c.AxisX)) * c.Half.X
            + MathF.Abs(Vector3.Dot(axis, c.AxisY)) * c.Half.Y + MathF.Abs(Vector3.Dot(axis, c.AxisZ)) * c.Half.Z;
    }

    public static Vector3 NearestOnTriangle(Vector3 p, Vector3 a, Vector3 b, Vector3 c)
    {
        var normal = Vector3.Cross(b - a, c - a);
        if (IsInside(a, b) && IsInside(b, c) && IsInside(c, a))
            return p - normal * (Vector3.Dot(p - a, normal) / normal.LengthSquared());

        Vector3 onAB = OnEdge(a, b), onBC = OnEdge(b, c), onCA = OnEdge(c, a);
        float toAB = Vector3.DistanceSquared(p, onAB), toBC = Vector3.DistanceSquared(p, onBC), toCA = Vector3.DistanceSquared(p, onCA);
        return toAB <= toBC && toAB <= toCA ? onAB : toBC <= toCA ? onBC : onCA;

        bool IsInside(Vector3 from, Vector3 to) => Vector3.Dot(Vector3.Cross(to - from, p - from), normal) >= 0;

        Vector3 OnEdge(Vector3 from, Vector3 to)
        {
            var edge = to - from;
            return from + edge * Math.Clamp(Vector3.Dot(p - from, edge) / edge.LengthSquared(), 0, 1);
        }
    }

    /// <summary>How deep a walker with its feet here stands in a collider, measured sideways, and the way out. What is lower than a step is no wall.</summary>
    public static float Wall(Collider c, Vector3 feet, float radius, float height, float step, out Vector3 push)
    {
        push = default;
        float low = feet.Y + step;
        if (c.Max.Y <= low + 0.01f || c.Min.Y >= feet.Y + height)
            return 0;
        float high = MathF.Max(low, feet.Y + height - radius);
        float gap = Gap(c, feet with { Y = low }, feet with { Y = high }, radius, out var normal, out var nearest, sideways: true);
        float side = MathF.Sqrt(normal.X * normal.X + normal.Z * normal.Z);
        bool isRamp = !c.IsUpright && nearest.Y < low - 1e-3f;      // met below step height
        if (gap >= 0 || side < 0.2f || isRamp)
            return 0;
        push = new Vector3(normal.X, 0, normal.Z) / side;
        return -gap / side;
    }
}
