using System.Numerics;
using Tavro.Engine.Animation;

namespace Tavro.Engine.Rendering;

/// <summary>Turns the head of a figure towards a place, as far as a neck goes; the rest is moved by its clips.</summary>
public sealed class Neck : Component
{
    /// <summary>Degrees to each side. Whoever wants to see more has to turn himself.</summary>
    public const float Widest = 65;

    private const float GivesUpFrom = 110, Steepest = 24, Quickness = 7;

    private Figure _figure = null!;

    /// <summary>Pitch and yaw in degrees, and how much they count against what the clip does with the head.</summary>
    private Vector3 _look, _before;

    /// <summary>What it looks at; null is whatever its clip looks at.</summary>
    public Vector3? Target { get; set; }

    /// <summary>How high above its feet somebody looks from.</summary>
    public static float EyesOf(Figure figure) => figure.Rig.Joints.GetValueOrDefault(Bone.Eyes).Y * figure.Object.Scale.Y;

    /// <summary>The pose with its head turned to the target: the body may lean and turn, the eyes stay on it.</summary>
    public Pose Bend(in Pose pose, float between)
    {
        var look = Vector3.Lerp(_before, _look, between);
        return pose with { Head = Vector3.Lerp(pose.Head, new(look.X - pose.Body.X, look.Y - pose.Body.Y, pose.Head.Z), look.Z) };
    }

    protected override void OnWake() => _figure = Get<Figure>();

    protected override void OnEnable()
    {
        _look = default;
        _before = default;
    }

    protected override void OnAnimate()
    {
        var goal = Find(Target);
        if (_look.Z < 0.01f)      // from wherever the clip has its head now
            (_look.X, _look.Y) = (goal.X, goal.Y);
        _before = _look;
        _look = Vector3.Lerp(_look, goal, 1 - MathF.Exp(-Quickness * Clock.Delta));
    }

    private Vector3 Find(Vector3? target)
    {
        if (target is not { } place)
            return _look with { Z = 0 };
        var way = place - Object.Position - new Vector3(0, EyesOf(_figure), 0);
        float yaw = MathF.IEEERemainder(SceneObject.YawOf(way) - Object.Yaw, 360);
        float pitch = -MathF.Atan2(way.Y, new Vector2(way.X, way.Z).Length()) * 180 / MathF.PI;
        return MathF.Abs(yaw) > GivesUpFrom ? _look with { Z = 0 } : new(Math.Clamp(pitch, -Steepest, Steepest), Math.Clamp(yaw, -Widest, Widest), 1);
    }
}
