using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Rendering;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Turns for ever.</summary>
public sealed class TavroObjectAutoRotate : TavroObject
{
    /// <summary>Degrees a second about each of its own axes.</summary>
    public required Vector3 rotationSpeed { get; init; }

    protected override void OnLateUpdate()
    {
        var turn = rotationSpeed * (Clock.Delta * MathF.PI / 180);
        Object.LocalRotation = Quaternion.Normalize(Object.LocalRotation * Quaternion.CreateFromYawPitchRoll(turn.Y, turn.X, turn.Z));
    }
}

/// <summary>Swings along a line through the place where it began, whatever else moves it along the others. A pause does not hold it up.</summary>
public sealed class TavroObjectZigZag : TavroObject
{
    public enum ZigZagDirection { Y_DIRECTION, X_DIRECTION, Z_DIRECTION }

    private float _elapsed, _start;

    public ZigZagDirection zigzagDirection { get; init; }
    public float zigZagThreshold { get; init; } = 0.08f;
    public float zigZagSpeed { get; init; } = 1;

    /// <summary>Seconds of game time before it begins.</summary>
    public float delay { get; private set; }
    public bool IsAnimating { get; private set; }

    public void SetDelay(float delay) => this.delay = delay;

    protected override void OnStart()
    {
        _start = Vector3.Dot(Place, Way);
        if (delay > 0)
            Routine.After(delay, Animate, this);
        else
            Animate();
    }

    public void Animate() => IsAnimating = true;

    private Vector3 Way => zigzagDirection switch
    {
        ZigZagDirection.Y_DIRECTION => Vector3.UnitY, ZigZagDirection.X_DIRECTION => Vector3.UnitX, ZigZagDirection.Z_DIRECTION => Vector3.UnitZ,
    };

    protected override void OnLateUpdate()
    {
        if (!IsAnimating)
            return;
        _elapsed += Clock.RealDelta * zigZagSpeed;
        Place += Way * (_start + MathF.Sin(_elapsed) * zigZagThreshold - Vector3.Dot(Place, Way));
    }
}

/// <summary>Goes from point to point and begins again after the last.</summary>
public sealed class TavroObjectMoveInTransformPoints : TavroBehaviour
{
    private readonly Routine _patrol = new();
    private Tween? _leg;

    public required Vector3[] targetPoints { get; init; }
    public required float movementTime { get; init; }
    public float stopOnPointDelay { get; init; }
    public float activeDelay { get; init; }
    public bool activeOnStart { get; init; } = true;

    public int curTargetPointIndex { get; private set; }
    public bool IsActive => _patrol.IsRunning;

    protected override void OnStart()
    {
        if (activeOnStart)
            Activate();
    }

    public void Activate() => _patrol.StartIfIdle(IEPatrol(), this);

    /// <summary>It stays where it is, and heads for the same point later.</summary>
    public void Deactivate()
    {
        _patrol.Stop();
        _leg?.Stop();
    }

    public void NextTargetPoint() => curTargetPointIndex = (curTargetPointIndex + 1) % targetPoints.Length;

    private IEnumerator<Wait> IEPatrol()
    {
        yield return Wait.Seconds(activeDelay);
        while (true)
        {
            yield return _leg = Object.MoveTo(targetPoints[curTargetPointIndex], movementTime).With(Ease.Linear);
            yield return Wait.Seconds(stopOnPointDelay);
            NextTargetPoint();
        }
    }
}

/// <summary>Slides from where it was put to the place of its parent, each time it is switched on.</summary>
public sealed class TavroObjectMoveToZeroLocalPosition : TavroBehaviour
{
    private Tween? _way;

    public bool resetOnEnabled { get; init; } = true;
    public bool autoAssignStartLocalPosition { get; init; } = true;
    public float animDuration { get; init; } = 1;
    public float animDelay { get; init; }
    public Vector3 startLocalPosition { get; set; }

    protected override void OnWake()
    {
        if (autoAssignStartLocalPosition)
            startLocalPosition = Object.LocalPosition;
    }

    protected override void OnEnable()
    {
        if (resetOnEnabled)
            Object.LocalPosition = startLocalPosition;
        _way = Object.MoveLocalTo(default, animDuration).After(animDelay);
    }

    protected override void OnDisable() => _way?.Stop();
}

/// <summary>
/// Drifts on for ever. What it moves repeats itself after a length: when one is through it is back where it began, and nobody sees that.
/// </summary>
public abstract class TavroObjectAutoScroll : TavroBehaviour
{
    private Vector2 _elapsed;

    /// <summary>How many of its lengths it goes in a second, to the right and down.</summary>
    public Vector2 speed { get; private set; } = new(0.2f);

    /// <summary>After this it looks the same again.</summary>
    public required Vector2 Length { get; init; }

    /// <summary>Told when it has faded out.</summary>
    public Signal<TavroObjectAutoScroll> OnFadeComplete { get; } = new();

    public void Activate() => Object.Active = true;
    public void Deactivate() => Object.Active = false;
    public void SetSpeed(Vector2 speed) => this.speed = speed;

    public abstract void SetColor(Color color);
    public void FadeIn(float time) => Fade(1, time);
    public void FadeOut(float time) => Fade(0, time).Then(() => OnFadeComplete.Raise(this));

    protected abstract Tween Fade(float alpha, float time);

    /// <param name="way">From where it began.</param>
    protected abstract void Move(Vector2 way);

    protected override void OnLateUpdate()
    {
        _elapsed += speed * Clock.Delta;
        _elapsed = new(TavroMath.Wrap01(_elapsed.X), TavroMath.Wrap01(_elapsed.Y));
        Move(_elapsed * Length);
    }

    protected override void OnDisable()
    {
        _elapsed = default;
        Move(default);
    }
}

/// <summary>The same for a model of the world, over the ground.</summary>
public sealed class TavroObjectQuadAutoScroll : TavroObjectAutoScroll
{
    private static readonly TweenProperty<Model, float> _alpha = new(static model => model.Tint.Alpha, static (model, value) => model.Tint.Alpha = value, float.Lerp);

    private Vector3 _start;

    protected override void OnWake() => _start = Object.LocalPosition;
    protected override void Move(Vector2 way) => Object.LocalPosition = _start + new Vector3(way.X, 0, way.Y);
    protected override Tween Fade(float alpha, float time) => _alpha.To(Get<Model>(), alpha, time);

    public void SetBackground(Mesh mesh) => Get<Model>().Mesh = mesh;
    public override void SetColor(Color color) => Get<Model>().Tint.Colour = color.Rgb;
}

/// <summary>The same for a part of the interface.</summary>
public sealed class TavroObjectQuadUIAutoScroll(Widget widget) : TavroObjectAutoScroll
{
    private readonly Vector2 _start = widget.Pos;

    protected override void Move(Vector2 way) => widget.Pos = _start + way;
    protected override Tween Fade(float alpha, float time) => widget.FadeTo(alpha, time);

    public void SetBackground(Skin skin) => widget.Skin = skin;

    public override void SetColor(Color color)
    {
        if (widget is Picture picture)
            picture.Tint = color;
    }
}

/// <summary>Takes a size once, when it begins.</summary>
public sealed class TavroObjectScale : TavroBehaviour
{
    public Vector3 scale { get; init; } = Vector3.One;
    public Vector3 offset { get; init; }

    protected override void OnStart() => Object.LocalScale = scale + offset;
}

/// <summary>Scatters what lies in a row, so that it does not look laid out.</summary>
public sealed class TavroRandomizeChildPosOffset : TavroBehaviour
{
    public enum PosAxis { X, Y, Z }

    public float offsetMin { get; init; }
    public float offsetMax { get; init; }
    public PosAxis posAxis { get; init; }

    /// <summary>From the place of the parent, not from their own.</summary>
    public bool offsetFromZero { get; init; }

    public void RandomizePosOffset()
    {
        foreach (var child in Object.Children)
        {
            float away = Random.Range(offsetMin, offsetMax);
            child.LocalPosition = (offsetFromZero ? default : child.LocalPosition)
                + posAxis switch { PosAxis.X => new Vector3(away, 0, 0), PosAxis.Y => new Vector3(0, away, 0), PosAxis.Z => new Vector3(0, 0, away) };
        }
    }
}

/// <summary>Clears away what an object holds.</summary>
public sealed class TavroDestroyAllChild : TavroBehaviour
{
    public void Destroy()
    {
        for (int i = Object.Children.Count - 1; i >= 0; i--)
            Object.Children[i].Destroy();
    }
}
