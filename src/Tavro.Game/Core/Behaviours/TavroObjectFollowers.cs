using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Physics;
using Tavro.Engine.Rendering;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Keeps its object where something else says, after all have moved. Without that it stays where it is.</summary>
public abstract class TavroObjectFollower : TavroBehaviour
{
    public Vector3 offset { get; set; }

    /// <summary>It glides there, the quicker the farther it is.</summary>
    public bool interpolate { get; set; }
    public float interpolateSpeed { get; set; } = 6;

    protected float Step => Math.Clamp(interpolateSpeed * Clock.Delta, 0, 1);

    protected sealed override void OnLateUpdate()
    {
        if (FindPlace() is { } place)
            Object.Position = interpolate ? Vector3.Lerp(Object.Position, place, Step) : place;
    }

    protected abstract Vector3? FindPlace();
}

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

/// <summary>Stands in the middle of all that are still there.</summary>
public sealed class TavroObjectFollowTransformsCenterPoint : TavroObjectFollower
{
    public List<SceneObject> transforms { get; } = [];

    public void AddTransform(SceneObject item) => transforms.Add(item);
    public void RemoveTransform(SceneObject item) => transforms.Remove(item);
    public void ClearTransforms() => transforms.Clear();

    protected override Vector3? FindPlace()
    {
        var (sum, count) = (Vector3.Zero, 0);
        foreach (var item in transforms)
            if (item.IsLive())
                (sum, count) = (sum + item.Position, count + 1);
        return count == 0 ? null : sum / count + offset;
    }
}

/// <summary>Lies on the ground under the pointer.</summary>
public sealed class TavroObjectAutoFollowMouseWithBaseRaycast : TavroObjectFollower
{
    public uint layerMask { get; init; } = Layers.Terrain.Mask;

    protected override Vector3? FindPlace()
    {
        var game = GameLoop.Current;
        var (from, direction) = game.Cameras.Main.RayThrough(game.Interface.PointerAt / TavroMath.Pixels, game.Cameras.Aspect);
        return game.Physics.Raycast(from, direction, out var hit, layers: layerMask) ? hit.Point + offset : null;
    }
}

/// <summary>Goes across the picture as its target goes past a camera.</summary>
public sealed class TavroObjectFollowDifferentCamera : TavroObjectFollower
{
    private const float Depth = 5;

    public required SceneObject cameraToFollow { get; init; }
    public required SceneObject target { get; init; }

    protected override Vector3? FindPlace() => cameraToFollow.IsLive() && target.IsLive() ? (target.Position - cameraToFollow.Position) with { Z = Depth } : null;
}

/// <summary>Ties a place of the interface and one of the world together.</summary>
public sealed class TavroObjectFollowUI(Widget widget) : TavroObjectFollower
{
    /// <summary>Then the widget is pinned over this; otherwise the object hangs before the widget.</summary>
    public SceneObject? target { get => field.Live(); set; }

    protected override Vector3? FindPlace()
    {
        var game = GameLoop.Current;
        if (target is { } pinned)
        {
            game.Cameras.Main.Project(pinned.Position + offset, game.Cameras.Aspect, out var place);
            widget.AnchorMin = widget.AnchorMax = place;
            return null;
        }
        // Its own offset across the picture, and so many metres into it.
        var (view, aside) = (game.Cameras.Main, game.Cameras.AlongPicture(new(offset.X, 0, 0)));
        return view.PointAt(widget.CenterInPixels / TavroMath.Pixels, offset.Z, game.Cameras.Aspect) + aside + new Vector3(0, offset.Y, 0);
    }
}

/// <summary>Takes over the place, the turn or the size of another object, each with something added.</summary>
public sealed class TavroObjectFollowTransform : TavroBehaviour
{
    public SceneObject? target { get => field.Live(); set; }
    public bool followPosition { get; init; }
    public Vector3 positionOffset { get; init; }
    public bool followRotation { get; init; }

    /// <summary>Degrees about the axes.</summary>
    public Vector3 rotationOffset { get; init; }
    public bool followScale { get; init; }
    public Vector3 scaleOffset { get; init; }

    public void SetTarget(SceneObject? target) => this.target = target;

    protected override void OnLateUpdate()
    {
        if (target is not { } other)
            return;
        if (followPosition)
            Object.Position = other.Position + positionOffset;
        if (followRotation)
        {
            var turn = rotationOffset * (MathF.PI / 180);
            Object.Rotation = other.Rotation * Quaternion.CreateFromYawPitchRoll(turn.Y, turn.X, turn.Z);
        }
        if (followScale)
            Object.LocalScale = other.LocalScale + scaleOffset;
    }
}

/// <summary>Makes the camera of its object look as another does.</summary>
public sealed class TavroObjectFollowCamera : TavroBehaviour
{
    private VirtualCamera _cam = null!;

    public required VirtualCamera target { get; init; }

    /// <summary>It moves with the other one anyway.</summary>
    public bool isChild { get; init; }
    public bool followRotation { get; init; }
    public bool followPosition { get; init; }
    public bool followFOV { get; init; }

    protected override void OnWake() => _cam = Get<VirtualCamera>();

    protected override void OnLateUpdate()
    {
        if (!target.IsLive())
            return;
        if (followPosition && !isChild)
            (Object.Position, _cam.Distance) = (target.View.Target, target.View.Distance);
        if (followRotation && !isChild)
            (_cam.Pitch, _cam.Yaw) = (target.Pitch, target.Yaw);
        if (followFOV)
            _cam.FieldOfView = target.FieldOfView;
    }
}

/// <summary>Turns as another object is turned, or its front to the camera: a sign that everybody can read.</summary>
public sealed class TavroObjectLookAtObject : TavroBehaviour
{
    public SceneObject? target { get => field.Live(); set; }

    /// <summary>Without a target it is the camera.</summary>
    public bool defaultMainCamera { get; init; } = true;

    /// <summary>Seen in a mirror.</summary>
    public bool reverseScale { get; init; }

    /// <summary>Turns softly, and to where the other one stands.</summary>
    public bool interpolate { get; init; }
    public float interpolateSpeed { get; init; } = 6;
    public bool OnlyOnceUpdate { get; init; }

    protected override void OnWake()
    {
        if (reverseScale)
            Object.LocalScale *= new Vector3(-1, 1, 1);
    }

    protected override void OnEnable()
    {
        if (FindTurn(isSoft: false) is { } turn)
            Object.Rotation = turn;
    }

    protected override void OnLateUpdate()
    {
        if (FindTurn(interpolate) is not { } turn)
            return;
        Object.Rotation = interpolate ? Quaternion.Slerp(Object.Rotation, turn, Math.Clamp(interpolateSpeed * Clock.Delta, 0, 1)) : turn;
        if (OnlyOnceUpdate)
            Enabled = false;
    }

    private Quaternion? FindTurn(bool isSoft)
    {
        var view = GameLoop.Current.Cameras.Main;
        if (target is { } other)
            return isSoft ? Towards(other.Position - Object.Position) : other.Rotation;
        if (!defaultMainCamera || view.Position == view.Target)
            return null;
        return Towards(isSoft ? view.Position - Object.Position : -view.Direction);
    }

    private static Quaternion? Towards(Vector3 way) => way == default
        ? null
        : Quaternion.CreateFromYawPitchRoll(MathF.Atan2(way.X, way.Z), -MathF.Asin(Vector3.Normalize(way).Y), 0);
}

/// <summary>Takes the size once that goes with how far it stands behind what the camera looks at.</summary>
public sealed class TavroPerspectiveIndependentSize : TavroBehaviour
{
    protected override void OnStart()
    {
        var view = GameLoop.Current.Cameras.Main;
        float height = 2 * MathF.Tan(view.FieldOfView * MathF.PI / 360), behind = MathF.Max(0, view.DepthOf(Object.Position) - view.Distance);
        Object.LocalScale = new(height / (height + behind));
        Enabled = false;
    }
}
