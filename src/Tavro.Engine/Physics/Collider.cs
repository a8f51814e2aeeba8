using System.Numerics;

namespace Tavro.Engine.Physics;

public enum ColliderShape : byte { Box, Sphere, Capsule, Terrain }

/// <summary>What a collider is to others: an obstacle that navigation cares about too, a volume, or a unit, which is no obstacle.</summary>
[Flags]
internal enum Kinds : byte { Solid = 1, Trigger = 2, Unit = 4, All = 7 }

/// <summary>
/// A solid or a trigger volume. Every convex shape is a box core of half size <see cref="Half"/> blown up by <see cref="Radius"/>: a box
/// has radius 0, a ball a core of size 0, a capsule a core that is a line. So one distance test serves them all.
/// </summary>
public sealed class Collider
{
    private Vector3 _position, _center, _size, _scale = Vector3.One;
    private Quaternion _rotation = Quaternion.Identity;
    private int _layer;
    private bool _enabled = true, _isTrigger;

    private Collider(ColliderShape shape, Vector3 size, HeightField? field = null) => (Shape, _size, Field) = (shape, size, field);

    public ColliderShape Shape { get; }
    public HeightField? Field { get; }

    /// <summary>Whom it belongs to; once that is destroyed, nobody meets the collider any more.</summary>
    public SceneObject? Owner { get; set; }
    public string Tag => Owner?.Tag ?? "";

    /// <summary>Told with this collider and the other one.</summary>
    public Action<Collider, Collider>? Entered { get; set; }
    public Action<Collider, Collider>? Left { get; set; }

    public Vector3 Position { get => _position; set => SetPose(value, _rotation, _scale); }

    /// <summary>Offset in the owner's own space.</summary>
    public Vector3 Center { get => _center; set => Change(ref _center, value); }
    public Vector3 Size { get => _size; set => Change(ref _size, value); }
    public bool IsTrigger { get => _isTrigger; set => Change(ref _isTrigger, value); }
    public int Layer { get => _layer; set => Change(ref _layer, value); }

    public bool Enabled
    {
        get => _enabled;
        set
        {
            if (value && !_enabled)
                Epoch++;
            Change(ref _enabled, value);
        }
    }

    public PhysicsWorld? World { get; internal set; }

    /// <summary>The order in which colliders were added; a new one each time, so that stale pairs cannot match.</summary>
    public int Id { get; internal set; }

    internal bool IsGone => Owner is { IsDestroyed: true };
    internal bool IsThere(PhysicsWorld world) => World == world && _enabled && !IsGone;

    // The shape in the world, valid after PhysicsWorld.TakeChanges: centre, axes, half core, radius, bounds.
    internal Vector3 Middle, AxisX = Vector3.UnitX, AxisY = Vector3.UnitY, AxisZ = Vector3.UnitZ, Half, Min, Max;
    internal float Radius;
    internal bool IsUpright = true;
    internal uint LayerBit;
    internal Kinds Kind;

    /// <summary>The unit whose body it is.</summary>
    internal CharacterMover? Mover { get; set; }
    internal bool IsSolid => Kind == Kinds.Solid;

    /// <summary>Counts how often it was switched on: what is inside is reported anew each time.</summary>
    internal int Epoch;

    internal bool IsChanged;
    internal GridPlace Place;
    internal int Stamp;

    public static Collider Box(Vector3 position, Vector3 size, float yawDegrees = 0) => new(ColliderShape.Box, size)
    {
        _position = position,
        _rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, yawDegrees * MathF.PI / 180),
    };

    public static Collider Box(Vector3 size) => new(ColliderShape.Box, size);

    public static Collider Sphere(Vector3 position, float radius) => new(ColliderShape.Sphere, new(radius * 2)) { _position = position };

    public static Collider Sphere(float radius) => Sphere(default, radius);

    public static Collider Capsule(Vector3 position, float radius, float height) =>
        new(ColliderShape.Capsule, new(radius * 2, height, radius * 2)) { _position = position };

    public static Collider Terrain(HeightField field) => new(ColliderShape.Terrain, default, field);

    public void SetPose(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        if (_position == position && _rotation == rotation && _scale == scale)
            return;
        _position = position;
        _rotation = rotation;
        _scale = scale;
        Touch();
    }

    public override string ToString() => $"{Shape} of '{Owner?.Name}'";

    private void Change<T>(ref T field, T value) where T : IEquatable<T>
    {
        if (field.Equals(value))
            return;
        field = value;
        Touch();
    }

    private void Touch()
    {
        if (World == null || IsChanged)
            return;
        IsChanged = true;
        World.Changed.Add(this);
    }

    /// <summary>Works out its shape in the world.</summary>
    internal void Refresh()
    {
        LayerBit = 1u << _layer;
        Kind = _isTrigger ? Kinds.Trigger : Mover != null ? Kinds.Unit : Kinds.Solid;
        if (Shape == ColliderShape.Terrain)
        {
            (Min, Max) = (Field!.Min, Field.Max);
            return;
        }

        AxisX = Vector3.Transform(Vector3.UnitX, _rotation);
        AxisY = Vector3.Transform(Vector3.UnitY, _rotation);
        AxisZ = Vector3.Cross(AxisX, AxisY);
        IsUpright = AxisY.Y > 0.9999f;

        var (center, size) = (_center * _scale, Vector3.Abs(_size * _scale));
        Middle = _position + AxisX * center.X + AxisY * center.Y + AxisZ * center.Z;
        Radius = Shape == ColliderShape.Box ? 0 : size.X * 0.5f;
        Half = Shape switch
        {
            ColliderShape.Box => size * 0.5f,
            ColliderShape.Capsule => new(0, MathF.Max(0, size.Y * 0.5f - Radius), 0),
            ColliderShape.Sphere or ColliderShape.Terrain => default,
        };
        var reach = Vector3.Abs(AxisX) * Half.X + Vector3.Abs(AxisY) * Half.Y + Vector3.Abs(AxisZ) * Half.Z + new Vector3(Radius);
        (Min, Max) = (Middle - reach, Middle + reach);
    }
}
