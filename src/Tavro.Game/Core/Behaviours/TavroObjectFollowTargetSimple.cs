using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Physics;

namespace Tavro.Game;

/// <summary>Goes where another object is.</summary>
public class TavroObjectFollowTargetSimple : TavroObjectFollower
{
    public SceneObject? target { get => field.Live(); set; }

    public void SetTarget(SceneObject? target, Vector3 offset = default) => (this.target, this.offset) = (target, offset);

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

/// <summary>Stays within a circle: what is farther away sits on its rim, on the side where it is. A player can push it with his right stick.</summary>
public sealed class TavroObjectFollowTargetSimpleWithCircularDistance : TavroObjectFollower
{
    public SceneObject? targetTransform { get => field.Live(); set; }
    public SceneObject? centerTransform { get => field.Live(); set; }
    public float maxDistanceFromCenter { get; set; } = 20;

    /// <summary>Whose stick moves it. A mouse that moves comes first.</summary>
    public TavroInput? Input { get; init; }
    public bool IsOverrideJoystickControl { get; set; }

    protected override Vector3? FindPlace()
    {
        if (targetTransform is not { } target || centerTransform is not { } center)
            return null;
        var place = target.Position;
        if (IsOverrideJoystickControl && Input != null && !GameLoop.Current.Interface.HasPointerMoved)
        {
            var push = GameLoop.Current.Cameras.AlongPicture(new(Input.Axis("TargetX"), 0, -Input.Axis("TargetY")));
            place = Object.Position - offset + push * (SOGameConfig.core.AOE_DRAG_SPEED * Clock.Delta);
            place.Y = target.Position.Y;
        }
        var way = (place - center.Position) with { Y = 0 };
        if (way.Length() > maxDistanceFromCenter)
            place = (center.Position + Vector3.Normalize(way) * maxDistanceFromCenter) with { Y = place.Y };
        return place + offset;
    }
}
