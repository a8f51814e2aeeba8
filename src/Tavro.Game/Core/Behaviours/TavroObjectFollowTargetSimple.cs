using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Physics;

namespace Tavro.Game;

/// <summary>Goes where another object is.</summary>
public class TavroObjectFollowTargetSimple : TavroObjectFollower
{
    public SceneObject? target { get => field.Live(); set; }

    public void SetTarget(SceneObject? target, Vector3 offset = default)
    {
        this.target = target;
        this.offset = offset;
    }

    protected override Vector3? FindPlace() => target?.Position + offset;
}

/// <summary>The same along the ground, however high the other one is.</summary>
public sealed class TavroObjectFollowTargetSimpleWithBaseRaycast : TavroObjectFollowTargetSimple
{
    /// <summary>It lies on a slope as the slope does.</summary>
    public bool rotateBasedOnBaseNormal { get; init; }
    public uint rayLayerMask { get; init; } = Layers.Terrain.Mask;

    protected override Vector3? FindPlace()
    {
        if (base.FindPlace() is not { } place || !GameLoop.Current.Physics.Ground(place, out var hit, rayLayerMask))
            return base.FindPlace();
        if (rotateBasedOnBaseNormal)
            Object.Rotation = FromUpTo(hit.Normal);
        return place with { Y = hit.Point.Y + offset.Y };
    }

    /// <summary>The shortest turn that lays the vertical on a normal.</summary>
    private static Quaternion FromUpTo(Vector3 normal) => Quaternion.Normalize(new(Vector3.Cross(Vector3.UnitY, normal), 1 + normal.Y));
}
