using System.Numerics;
using Tavro.Engine.Animation;

namespace Tavro.Engine.Rendering;

/// <summary>Soft bodies lag behind when they set off and swing on when they stop. It is added to whatever their clips do.</summary>
/// <param name="softness">1 for jelly.</param>
public sealed class Wobble(float softness) : Component
{
    private const float Stiffness = 190, Damping = 6.5f, DegreesPerSpeed = 42, Most = 34, Leap = 25;

    private Vector3 _place, _speed, _lean, _before, _swing;

    /// <summary>A blow sets it swinging, in metres a second.</summary>
    public void Push(Vector3 way) => _swing += way * DegreesPerSpeed * softness;

    /// <summary>The pose as it swings now: the head goes farther than the body.</summary>
    public Pose Bend(in Pose pose, float between)
    {
        // Around its own axes, whichever way it looks.
        var lean = Vector3.Transform(Vector3.Lerp(_before, _lean, between), Quaternion.Inverse(Object.Rotation));
        var turn = new Vector3(lean.Z, 0, -lean.X);
        return pose with { Body = pose.Body + turn * 0.35f, Head = pose.Head + turn };
    }

    protected override void OnEnable()
    {
        _place = Object.Position;
        _speed = default;
        _lean = default;
        _before = default;
        _swing = default;
    }

    protected override void OnAnimate()
    {
        float step = Clock.Delta;
        if (step <= 0)
            return;
        var speed = (Object.Position - _place) / step;
        speed.Y = 0;
        if (speed.Length() > Leap)      // it was put somewhere else
            speed = _speed;
        Push(_speed - speed);
        _place = Object.Position;
        _speed = speed;
        _before = _lean;
        _swing -= (_lean * Stiffness + _swing * Damping) * step;
        _lean += _swing * step;
        if (_lean.Length() > Most)
            _lean *= Most / _lean.Length();
    }
}
