using System.Numerics;

namespace Tavro.Engine.Physics;

/// <summary>A walking unit: an upright capsule on its feet. Solid things higher than a step are walls, everything lower is floor; ground
/// steeper than the limit is a wall too.</summary>
public sealed class CharacterMover
{
    private const int MostPushes = 8;

    /// <summary>So deep in a wall nobody stays if he can help it.</summary>
    private const float Wedged = 0.02f;

    /// <summary>So far he steps aside for a corner.</summary>
    private const float CornerReach = 0.6f;

    private readonly PhysicsWorld _world;
    private float _slopeLimit, _cosLimit, _fallSpeed;
    private Collider[] _near = new Collider[16];
    private int _nearCount;
    private bool _isAtWall;

    /// <summary>Where nothing moved it when it wanted to go nowhere, and how many solids had changed by then: so long it stands there.</summary>
    private (Vector3 Feet, int SolidChanges) _rest;

    /// <param name="girth">How wide it is for others, where that is more than it needs between walls.</param>
    public CharacterMover(PhysicsWorld world, Vector3 feet, float radius = 0.5f, float height = 2, float girth = 0)
    {
        (_world, Radius, Height) = (world, radius, height);
        Body = Collider.Capsule(feet, MathF.Max(radius, girth), height);
        Body.Center = new(0, height / 2, 0);
        Body.Mover = this;
        SlopeLimit = 45;
    }

    /// <summary>The one collider of the unit. Switched off, nobody meets it, but it can still walk.</summary>
    public Collider Body { get; }

    public float Radius { get; }

    /// <summary>The radius of its body, which others are eased out of.</summary>
    public float Girth
    {
        get => Body.Size.X / 2;
        set => Body.Size = new(value * 2, Body.Size.Y, value * 2);
    }

    public float Height { get; }

    /// <summary>
    /// How high it hovers over its feet. Its body begins at the ground nevertheless: what is thrown along the ground meets it, and what is aimed at it too.
    /// </summary>
    public float Lift
    {
        get => Body.Size.Y - Height;
        set
        {
            Body.Size = Body.Size with { Y = Height + value };
            Body.Center = new(0, (Height + value) / 2, 0);
        }
    }

    /// <summary>Switched off it stays where it is, but still fills triggers and answers questions.</summary>
    public bool Enabled { get; set; } = true;

    /// <summary>Whether the last move ended on the ground.</summary>
    public bool IsGrounded { get; private set; }

    public float StepOffset { get; set; } = 0.8f;

    /// <summary>How firmly it stands among others: 0 pushes and is never pushed, below 0 neither.</summary>
    public float Weight { get; set; } = 1;

    /// <summary>In degrees.</summary>
    public float SlopeLimit
    {
        get => _slopeLimit;
        set => (_slopeLimit, _cosLimit) = (value, MathF.Cos(value * MathF.PI / 180));
    }

    /// <summary>The feet. Writing it is a teleport and always holds.</summary>
    public Vector3 Position
    {
        get => Body.Position;
        set
        {
            Body.Position = value;
            _fallSpeed = 0;
            IsGrounded = false;
        }
    }

    /// <summary>Called when others pushed it aside.</summary>
    public Action? Shifted { get; set; }

    /// <summary>What is left of the way that others push it; without this, all of it.</summary>
    public Func<Vector3, Vector3>? Footing { get; set; }

    internal bool IsPushable => Enabled && Body.Enabled && Weight > 0;
    internal Vector3 Push { get; set; }
    internal bool HasWalked { get; set; }

    public void Join()
    {
        _world.Add(Body);
        _world.Movers.Add(this);
    }

    public void Leave()
    {
        _world.Movers.Remove(this);
        _world.Remove(Body);
    }

    /// <summary>Walks with a velocity a second; its height is ignored, falling is added.</summary>
    public void SimpleMove(Vector3 velocity)
    {
        _fallSpeed = IsGrounded ? 0 : _fallSpeed + _world.Gravity.Y * PhysicsWorld.Tick;
        Move(velocity with { Y = _fallSpeed } * PhysicsWorld.Tick);
    }

    /// <summary>Goes a way, sliding along what is there. Several moves of a step add up.</summary>
    public void Move(Vector3 way)
    {
        if (!Enabled || Body.World == null)
            return;
        HasWalked |= way.X != 0 || way.Z != 0;
        Go(way);
    }

    /// <summary>Whoever only clips a corner, the post beside an open gate, is led round it; every other way stays as it is.</summary>
    public Vector3 RoundCorner(Vector3 way)
    {
        if (!_isAtWall || way == default)
            return way;
        var feet = Body.Position;
        var ground = Collect(feet, way, CornerReach + Radius);
        var ahead = Vector3.Normalize(way with { Y = 0 });
        bool isHeldUp = DeepestWall(feet + ahead * Wedged, ground, out var push) > 0 && Vector3.Dot(push, ahead) < -0.5f;
        var aside = new Vector3(-ahead.Z, 0, ahead.X);
        for (int i = 1; isHeldUp && i <= 3; i++)      // the nearer side first
            foreach (var side in (ReadOnlySpan<Vector3>)[aside, -aside])
                if (DeepestWall(feet + ahead * Radius + side * (CornerReach * i / 3), ground, out _) == 0)
                    return Vector3.Normalize(ahead + side) * way.Length();
        return way;
    }

    internal void Shift(Vector3 way)
    {
        Go(Footing?.Invoke(way) ?? way);
        Shifted?.Invoke();
    }

    private void Go(Vector3 way)
    {
        bool stands = way == default && IsGrounded;
        if (stands && _rest == (Body.Position, _world.SolidChanges))
            return;
        float level = MathF.Sqrt(way.X * way.X + way.Z * way.Z);
        int pieces = Math.Max(1, (int)MathF.Ceiling(level / (Radius * 0.5f)));      // half a radius at a time: nothing is jumped over
        var piece = way / pieces;
        var feet = Body.Position;
        var ground = Collect(feet, way, level);
        _isAtWall = false;
        for (int i = 0; i < pieces; i++)
        {
            var wanted = feet + new Vector3(piece.X, 0, piece.Z);
            var next = LeaveWalls(feet, wanted, ground);
            _isAtWall |= next != wanted;
            // In a fold each slope throws him onto the other one: who gains nothing by a step stays where he is.
            if (Vector3.Dot(next - feet, piece with { Y = 0 }) > 0 || DeepestWall(feet, ground, out _) > Wedged)
                feet = next;
            float floor = FindFloor(feet, ground);
            bool staysDown = IsGrounded && piece.Y <= 0 && feet.Y - floor <= StepOffset;
            if (staysDown)      // down slopes and stairs without hopping
                feet.Y = MathF.Max(floor, feet.Y - MathF.Max(level / pieces * 1.01f, 0.05f));
            else
            {
                IsGrounded = feet.Y + piece.Y <= floor;
                feet.Y = IsGrounded ? floor : feet.Y + piece.Y;
            }
        }
        if (stands && feet == Body.Position)
            _rest = (feet, _world.SolidChanges);
        Body.Position = feet;
    }

    /// <summary>Notes the solids near the way and answers the ground.</summary>
    private HeightField? Collect(Vector3 feet, Vector3 way, float level)
    {
        var reach = new Vector3(level + Radius, level + StepOffset, level + Radius);
        HeightField? ground = null;
        _nearCount = 0;
        foreach (var c in _world.Gather(
            feet - reach + new Vector3(0, MathF.Min(0, way.Y), 0), feet + reach + new Vector3(0, Height, 0), PhysicsWorld.AllLayers, Kinds.Solid))
        {
            if (c.Shape == ColliderShape.Terrain)
            {
                ground = c.Field;
                continue;
            }
            if (_nearCount == _near.Length)
                Array.Resize(ref _near, _nearCount * 2);
            _near[_nearCount++] = c;
        }
        return ground;
    }

    /// <summary>The deepest wall first: neighbours in a flush row of boxes then never show their hidden edges.</summary>
    private Vector3 LeaveWalls(Vector3 start, Vector3 feet, HeightField? ground)
    {
        for (int i = 0; i < MostPushes; i++)
        {
            float depth = DeepestWall(feet, ground, out var push);
            if (depth < 1e-4f)
                return feet;
            if (i < MostPushes - 1)
                feet += push * depth;
            else if (depth > Wedged && depth > DeepestWall(start, ground, out _))
                return start;      // wedged: stay
        }
        return feet;
    }

    private float DeepestWall(Vector3 feet, HeightField? ground, out Vector3 push)
    {
        float deepest = 0;
        push = default;
        for (int i = 0; i < _nearCount; i++)
        {
            float depth = Narrow.Wall(_near[i], feet, Radius, Height, StepOffset, out var way);
            if (depth > deepest)
                (deepest, push) = (depth, way);
        }
        if (ground == null)
            return deepest;

        // A ball that just rests on a slope of the limit: only steeper ground can touch it.
        float steep = ground.DeepestSteep(feet + new Vector3(0, Radius / _cosLimit, 0), Radius, _cosLimit, out var normal);
        float side = MathF.Sqrt(normal.X * normal.X + normal.Z * normal.Z);
        if (side > 0.2f && steep / side > deepest)
            (deepest, push) = (steep / side, new Vector3(normal.X, 0, normal.Z) / side);
        return deepest;
    }

    /// <summary>The highest floor under the feet: the ground under the middle, solids as a ball dropped from step height would meet them.</summary>
    private float FindFloor(Vector3 feet, HeightField? ground)
    {
        float floor = ground?.HeightAt(feet.X, feet.Z) ?? float.NegativeInfinity, top = feet.Y + StepOffset + 0.01f;
        for (int i = 0; i < _nearCount; i++)
        {
            var c = _near[i];
            if (c.IsUpright && c.Max.Y > top)
                continue;      // a wall
            float radius = c.IsUpright ? MathF.Min(Radius, StepOffset) : 0;      // a tilted box is a ramp: no rounding
            if (Narrow.Cast(c, feet with { Y = top + radius }, -Vector3.UnitY, radius, 1000, out float depth, out var normal)
                && (c.IsUpright || normal.Y >= _cosLimit))
                floor = MathF.Max(floor, top - depth);
        }
        return floor;
    }
}
