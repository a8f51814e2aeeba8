/*
 * Moves a ball through one physics tick in short pieces. Step applies gravity and drag, then takes
 * turns between Fly, which goes up to the next obstacle, and BounceOff, which turns Velocity,
 * until the tick or the allowed bounces are used up. A slow ball on a floor falls asleep and is
 * skipped until Wake.
 */
using System.Numerics;

namespace Tavro.Engine.Physics;

/// <summary>A ball that flies, bounces and comes to rest: dropped items.</summary>
public sealed class ItemBody
{
    private const int MostBounces = 3;
    private const float Friction = 0.6f, SlowestBounce = 1, RestSpeed = 0.5f;

    private readonly PhysicsWorld _world;

    public ItemBody(PhysicsWorld world, Vector3 position, float radius)
    {
        _world = world;
        Body = Collider.Sphere(position, radius);
        Body.IsMoving = true;
    }

    public Collider Body { get; }
    public Vector3 Velocity { get; set; }
    public float Drag { get; set; } = 0.001f;

    /// <summary>The part of the speed that a bounce leaves.</summary>
    public float Bounce { get; set; } = 0.4f;
    public bool IsResting { get; private set; }

    public void Join()
    {
        _world.Add(Body);
        _world.Bodies.Add(this);
    }

    public void Leave()
    {
        _world.Bodies.Remove(this);
        _world.Remove(Body);
    }

    /// <summary>It fell asleep on something that is gone.</summary>
    public void Wake() => IsResting = false;

    internal bool IsNear(Vector3 min, Vector3 max)
    {
        var at = Body.Middle;
        return at.X > min.X - 1 && at.X < max.X + 1 && at.Z > min.Z - 1 && at.Z < max.Z + 1;
    }

    internal void Step(PhysicsWorld world)
    {
        if (IsResting || !Body.Enabled)
            return;
        // Held at zero or above, so that a very large drag stops the ball and cannot turn it
        // round.
        Velocity = (Velocity + world.Gravity * PhysicsWorld.Tick) * MathF.Max(0, 1 - Drag * PhysicsWorld.Tick);

        var at = Body.Position;
        float left = 1;
        bool isOnFloor = false;
        for (int i = 0; i < MostBounces && left > 0; i++)
        {
            var way = Velocity * (PhysicsWorld.Tick * left);
            float length = way.Length();
            if (length < 1e-6f || !Fly(world, ref at, way / length, length, ref left, out var normal))
                break;
            BounceOff(normal);
            isOnFloor |= normal.Y > 0.5f;
        }
        Body.Position = at;
        // Only a surface less than 60 degrees steep counts as floor, so a slow touch of a wall
        // brings no rest.
        if (isOnFloor && Velocity.LengthSquared() < RestSpeed * RestSpeed)
            (Velocity, IsResting) = (default, true);
    }

    /// <summary>Goes on until something is in the way, and answers whether there was.</summary>
    private bool Fly(PhysicsWorld world, ref Vector3 at, Vector3 direction, float length, ref float left, out Vector3 normal)
    {
        normal = default;
        bool isHit = false;
        float free = length, radius = Body.Radius;
        HeightField? ground = null;
        var (margin, end) = (new Vector3(radius + 0.01f), at + direction * length);
        foreach (var c in world.Gather(Vector3.Min(at, end) - margin, Vector3.Max(at, end) + margin, world.LayersMetBy(Body)))
        {
            if (!c.IsSolid)
                continue;
            // Terrain is not cast against: its height is checked once, where the flight ends.
            if (c.Shape == ColliderShape.Terrain)
                ground = c.Field;
            else if (Narrow.Cast(c, at, direction, radius, free, out float distance, out var side))
                (free, normal, isHit) = (distance, side, true);
        }
        // Stops a little short, because a cast that starts inside a collider reports no hit.
        at += direction * MathF.Max(0, free - 1e-3f);
        // A hit at 0.05 of a 0.2 way leaves 0.75 of the remaining time; without one, nothing is
        // left and the loop in Step ends.
        left *= 1 - free / length;

        // On a slope the centre is higher above the ground than the radius: 0.4 with a normal Y of
        // 0.8 gives 0.5.
        if (ground == null || !ground.Sample(at.X, at.Z, out float height, out var slope) || at.Y - radius / slope.Y >= height)
            return isHit;
        at.Y = height + radius / slope.Y;
        normal = slope;
        return true;
    }

    private void BounceOff(Vector3 normal)
    {
        float into = Vector3.Dot(Velocity, normal);
        if (into >= 0)
            return;
        // At 5 into the surface and a Bounce of 0.4, it leaves at 2 and keeps 0.4 of its sliding
        // speed. A soft touch loses the inward part and slows its slide gradually.
        bool bounces = into < -SlowestBounce && Bounce > 0;
        var along = Velocity - normal * into;
        Velocity = along * (1 - (bounces ? Friction : MathF.Min(1, 10 * PhysicsWorld.Tick))) - (bounces ? normal * (into * Bounce) : default);
    }
}
