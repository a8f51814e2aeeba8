using System.Numerics;
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Moves, grows and turns from one pose to another: a lever, a gate, a bridge that is let down.</summary>
public sealed class TavroObjectTransform : TavroObjectOnce
{
    private (Vector3 From, Vector3 To)? _position, _scale, _angle;
    private float _time, _delay;
    private Action? _finished;

    /// <summary>How it comes to rest.</summary>
    public Ease Ease { get; init; } = Ease.Linear;

    protected override float WaitTime => _delay;
    protected override float PlayTime => _time;

    /// <summary>It stands still until it is told to move.</summary>
    protected override void OnEnable() { }

    // What is set takes part in the next animation only.
    public void SetPosition(Vector3 start, Vector3 target) => _position = (start, target);
    public void SetScale(Vector3 start, Vector3 target) => _scale = (start, target);

    /// <summary>Degrees about the axes; each turns the shorter way.</summary>
    public void SetAngle(Vector3 start, Vector3 target) => _angle = (start, target);

    public void Animate(float time, float delay = 0, Action? finishCallback = null)
    {
        _time = time;
        _delay = delay;
        _finished = finishCallback;
        Begin();
    }

    protected override void Show(float part)
    {
        if (part == 0 && _delay > 0)
            return;
        part = Ease.At(part);
        if (_position is { } way)
            Object.Position = Vector3.Lerp(way.From, way.To, part);
        if (_scale is { } size)
            Object.LocalScale = Vector3.Lerp(size.From, size.To, part);
        if (_angle is not { } turn)
            return;
        var now = (turn.From + new Vector3(Shorter(turn.To.X - turn.From.X), Shorter(turn.To.Y - turn.From.Y), Shorter(turn.To.Z - turn.From.Z)) * part)
            * (MathF.PI / 180);
        Object.Rotation = Quaternion.CreateFromYawPitchRoll(now.Y, now.X, now.Z);
    }

    private static float Shorter(float angle) => TavroMath.WrapAngle(angle);

    protected override void Finish()
    {
        _position = null;
        _scale = null;
        _angle = null;
        var finished = _finished;
        _finished = null;
        finished?.Invoke();
    }
}
