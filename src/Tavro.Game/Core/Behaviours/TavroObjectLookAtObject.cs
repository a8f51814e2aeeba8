using System.Numerics;
using Tavro.Engine;

namespace Tavro.Game;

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
