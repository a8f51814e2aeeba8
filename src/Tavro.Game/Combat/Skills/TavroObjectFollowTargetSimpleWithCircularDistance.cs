using System.Numerics;
using Tavro.Engine;

namespace Tavro.Game;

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
