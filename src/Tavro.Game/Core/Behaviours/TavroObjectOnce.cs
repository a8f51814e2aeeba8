using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Waits, changes once, and is done. Each time it is switched on it begins anew.</summary>
public abstract class TavroObjectOnce : TavroObject
{
    private float _elapsed;

    public bool IsPlaying { get; private set; }

    /// <summary>Seconds before it begins, and from there to its end.</summary>
    protected abstract float WaitTime { get; }
    protected abstract float PlayTime { get; }

    protected override void OnEnable() => Begin();

    protected void Begin()
    {
        (_elapsed, IsPlaying) = (0, true);
        Show(0);
    }

    protected override void OnUpdate()
    {
        if (!IsPlaying)
            return;
        _elapsed += Delta;
        float since = _elapsed - WaitTime;
        if (since < 0)
            return;
        bool isOver = since >= PlayTime;
        Show(isOver ? 1 : since / PlayTime);
        if (!isOver)
            return;
        IsPlaying = false;
        Finish();
    }

    /// <param name="part">0 before it begins, 1 at its end.</param>
    protected virtual void Show(float part) { }
    protected virtual void Finish() { }
}

/// <summary>Comes out of nothing after a while.</summary>
public sealed class TavroObjectFadeIn : TavroObjectOnce
{
    public float preDelay { get; init; } = 3;
    public float fadeInDelay { get; init; } = 1;

    /// <summary>What becomes of the object then: it is destroyed, or goes back to its pool. The first comes before the second.</summary>
    public bool destroyAfterFinish { get; init; }
    public bool deactivateAfterFinish { get; init; }

    protected override float WaitTime => preDelay;
    protected override float PlayTime => fadeInDelay;
    protected override void Show(float part) => Alpha = part;

    protected override void Finish()
    {
        if (destroyAfterFinish)
            Object.Destroy();
        else if (deactivateAfterFinish)
            Pools.Game.Despawn(Object);
    }
}

/// <summary>What is shown for a while and then taken back to its pool, or destroyed.</summary>
public abstract class TavroObjectPassing : TavroObjectOnce
{
    public bool onlyDeactivate { get; init; } = true;
    public float showDelay { get; init; } = 3;

    protected sealed override float WaitTime => showDelay;

    protected sealed override void Finish()
    {
        if (onlyDeactivate)
            Pools.Game.Despawn(Object);
        else
            Object.Destroy();
    }
}

/// <summary>Fades into nothing after a while, and is gone. A pause does not hold it up.</summary>
public sealed class TavroObjectFadeOut : TavroObjectPassing
{
    public float fadeOutDelay { get; init; } = 1;

    /// <summary>What it begins with.</summary>
    public float maxAlpha { get; init; } = 1;

    protected override bool InRealTime => true;
    protected override float PlayTime => fadeOutDelay;
    protected override void Show(float part) => Alpha = (1 - part) * maxAlpha;
}

/// <summary>Is gone after a while.</summary>
public sealed class TavroObjectDisabled : TavroObjectPassing
{
    protected override float PlayTime => 0;
}

/// <summary>Fills a picture from nothing to the whole.</summary>
public sealed class TavroObjectFillAmount(Picture image) : TavroObjectOnce
{
    public float preDelay { get; init; } = 3;
    public float animDelay { get; init; } = 1;

    protected override bool InRealTime => true;
    protected override float WaitTime => preDelay;
    protected override float PlayTime => animDelay;
    protected override void Show(float part) => image.Amount = part;
}

/// <summary>Moves, grows and turns from one pose to another: a lever, a gate, a bridge that is let down.</summary>
public sealed class TavroObjectTransform : TavroObjectOnce
{
    private (Vector3 From, Vector3 To)? _position, _scale, _angle;
    private float _time, _delay;
    private Action? _finished;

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
        (_time, _delay, _finished) = (time, delay, finishCallback);
        Begin();
    }

    protected override void Show(float part)
    {
        if (part == 0 && _delay > 0)
            return;
        if (_position is { } way)
            Object.Position = Vector3.Lerp(way.From, way.To, part);
        if (_scale is { } size)
            Object.LocalScale = Vector3.Lerp(size.From, size.To, part);
        if (_angle is not { } turn)
            return;
        var now = (turn.From + new Vector3(Shorter(turn.To.X - turn.From.X), Shorter(turn.To.Y - turn.From.Y), Shorter(turn.To.Z - turn.From.Z)) * part) * (MathF.PI / 180);
        Object.Rotation = Quaternion.CreateFromYawPitchRoll(now.Y, now.X, now.Z);
    }

    private static float Shorter(float angle) => TavroMath.WrapAngle(angle);

    protected override void Finish()
    {
        (_position, _scale, _angle) = (null, null, null);
        var finished = _finished;
        _finished = null;
        finished?.Invoke();
    }
}
