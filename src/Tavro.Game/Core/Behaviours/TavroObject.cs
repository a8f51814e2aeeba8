using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Rendering;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Moves or fades something by itself: a part of the interface or, without one, the object that it sits on.</summary>
public abstract class TavroObject : TavroBehaviour
{
    public Widget? widget { get; init; }

    /// <summary>It goes on while the game is paused.</summary>
    protected virtual bool InRealTime => false;

    protected float Delta => InRealTime ? Clock.RealDelta : Clock.Delta;

    protected float Alpha
    {
        set
        {
            if (widget != null)
                widget.Alpha = value;
            else if (Find<Figure>() is { } figure)
                figure.Tint.Alpha = value;
            else
                Get<Model>().Tint.Alpha = value;
        }
    }

    protected float Scale
    {
        set
        {
            if (widget != null)
                widget.Scale = new(value);
            else
                Object.LocalScale = new(value);
        }
    }

    /// <summary>Within its parent: in metres, or in the units of its screen.</summary>
    protected Vector3 Place
    {
        get => widget != null ? new(widget.Pos, 0) : Object.LocalPosition;
        set
        {
            if (widget != null)
                widget.Pos = new(value.X, value.Y);
            else
                Object.LocalPosition = value;
        }
    }

    protected void SetActive(bool active)
    {
        if (widget != null)
            widget.Active = active;
        else
            Object.Active = active;
    }
}

/// <summary>Swings between two looks for as long as it plays.</summary>
public abstract class TavroObjectSwing : TavroObject
{
    private Swing _swing;

    public bool activeOnEnable { get; init; } = true;
    public bool IsPlaying { get; private set; }

    protected override void OnEnable()
    {
        if (activeOnEnable)
            Play();
    }

    /// <summary>Shows it, and begins. Whoever plays goes on.</summary>
    public void Play()
    {
        if (IsPlaying)
            return;
        (_swing, IsPlaying) = (MakeSwing(), true);
        SetActive(true);
        Show(0);
    }

    /// <summary>Back to how it looks at rest; with <paramref name="deactivate"/> it is not seen any more either.</summary>
    public void Stop(bool deactivate = false)
    {
        if (IsPlaying)
            Show(0);
        IsPlaying = false;
        if (deactivate)
            SetActive(false);
    }

    protected override void OnUpdate()
    {
        if (IsPlaying)
            Show(_swing.Advance(Delta, this));
    }

    protected abstract Swing MakeSwing();

    /// <summary>Whether it rests at its farthest this time.</summary>
    protected internal virtual bool Rests() => true;

    /// <param name="part">0 at rest, 1 at its farthest.</param>
    protected abstract void Show(float part);
}

/// <summary>There, a rest, and back, over and over. When one part is through, the next begins in the same step.</summary>
public struct Swing(float there, float rest, float back)
{
    private int _part;
    private float _elapsed;

    /// <summary>How far out it is after this time, 0 to 1.</summary>
    public float Advance(float seconds, TavroObjectSwing owner)
    {
        while (true)
        {
            float length = _part == 0 ? there : _part == 1 ? rest : back;
            _elapsed += seconds;
            if (_elapsed < length)
                return _part == 0 ? _elapsed / length : _part == 1 ? 1 : 1 - _elapsed / length;
            (_part, _elapsed) = (_part + 1, 0);
            if (_part == 1 && !owner.Rests())
                _part = 2;
            if (_part < 3)
                continue;
            _part = 0;
            return 0;
        }
    }
}

/// <summary>Fades and comes back: a text that waits for somebody, a mark on what is chosen.</summary>
public sealed class TavroObjectBlink : TavroObjectSwing
{
    public float showDelay { get; init; } = 0.5f;
    public float stayDelay { get; init; }
    public float blinkDelay { get; init; } = 0.15f;
    public float minAlpha { get; init; }
    public float maxAlpha { get; init; } = 1;

    protected override bool InRealTime => true;
    protected override Swing MakeSwing() => new(showDelay, stayDelay, blinkDelay);
    protected override void Show(float part) => Alpha = float.Lerp(maxAlpha, minAlpha, part);
}

/// <summary>Comes up, stays and fades again, like a beacon; it can blink a few times quickly between two rests.</summary>
public sealed class TavroSpriteBlink : TavroObjectSwing
{
    private int _blinks;

    public float blinkDelay { get; init; } = 0.15f;
    public float stayDelay { get; init; }
    public float showDelay { get; init; } = 0.5f;
    public float minAlpha { get; init; }
    public float maxAlpha { get; init; } = 1;

    /// <summary>Only each time after so many blinks does it stay; 0 is each time.</summary>
    public int noShowDelayBlinkCount { get; init; }

    /// <summary>About half of the series are one blink shorter.</summary>
    public bool randomizeNoShowDelayBlinkCount { get; init; }

    protected override Swing MakeSwing()
    {
        _blinks = 0;
        return new(blinkDelay, stayDelay, showDelay);
    }

    protected internal override bool Rests()
    {
        if (++_blinks < noShowDelayBlinkCount)
            return false;
        _blinks = randomizeNoShowDelayBlinkCount && Random.Between(0, 100) > 50 ? 1 : 0;
        return true;
    }

    protected override void Show(float part) => Alpha = float.Lerp(minAlpha, maxAlpha, part);
}

/// <summary>Grows and shrinks: look here.</summary>
public sealed class TavroObjectBounce : TavroObjectSwing
{
    public float bounceUpDelay { get; init; } = 0.5f;
    public float stayDelay { get; init; }
    public float bounceDownDelay { get; init; } = 0.15f;
    public float minScale { get; init; } = 1;
    public float maxScale { get; init; } = 1;

    protected override Swing MakeSwing() => new(bounceUpDelay, stayDelay, bounceDownDelay);
    protected override void Show(float part) => Scale = float.Lerp(minScale, maxScale, part);
}
