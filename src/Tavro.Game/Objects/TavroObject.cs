using Tavro.Engine;
using Tavro.Engine.Rendering;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Moves or fades by itself for as long as it plays: a part of the interface or, without one, the object that it sits on.</summary>
public abstract class TavroObject : TavroBehaviour
{
    private Swing _swing;

    public Widget? widget { get; init; }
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
            Show(_swing.Advance(InRealTime ? Clock.RealDelta : Clock.Delta));
    }

    /// <summary>It goes on while the game is paused.</summary>
    protected virtual bool InRealTime => false;

    protected abstract Swing MakeSwing();

    /// <param name="part">0 at rest, 1 at its farthest.</param>
    protected abstract void Show(float part);

    private void SetActive(bool active)
    {
        if (widget != null)
            widget.Active = active;
        else
            Object.Active = active;
    }
}

/// <summary>There, a rest, and back, over and over. When one part is through, the next begins in the same step.</summary>
public struct Swing(float there, float rest, float back)
{
    private int _part;
    private float _elapsed;

    /// <summary>How far out it is after this time, 0 to 1.</summary>
    public float Advance(float seconds)
    {
        while (true)
        {
            float length = _part == 0 ? there : _part == 1 ? rest : back;
            _elapsed += seconds;
            if (_elapsed < length)
                return _part == 0 ? _elapsed / length : _part == 1 ? 1 : 1 - _elapsed / length;
            (_part, _elapsed) = (_part + 1, 0);
            if (_part < 3)
                continue;
            _part = 0;
            return 0;
        }
    }
}

/// <summary>Fades and comes back: a text that waits for somebody, a mark on what is chosen.</summary>
public sealed class TavroObjectBlink : TavroObject
{
    public float showDelay { get; init; } = 0.5f;
    public float stayDelay { get; init; }
    public float blinkDelay { get; init; } = 0.15f;
    public float minAlpha { get; init; }
    public float maxAlpha { get; init; } = 1;

    protected override bool InRealTime => true;
    protected override Swing MakeSwing() => new(showDelay, stayDelay, blinkDelay);

    protected override void Show(float part)
    {
        float alpha = float.Lerp(maxAlpha, minAlpha, part);
        if (widget != null)
            widget.Alpha = alpha;
        else
            Get<Model>().Tint.Alpha = alpha;
    }
}

/// <summary>Grows and shrinks: look here.</summary>
public sealed class TavroObjectBounce : TavroObject
{
    public float bounceUpDelay { get; init; } = 0.5f;
    public float stayDelay { get; init; }
    public float bounceDownDelay { get; init; } = 0.15f;
    public float minScale { get; init; } = 1;
    public float maxScale { get; init; } = 1;

    protected override Swing MakeSwing() => new(bounceUpDelay, stayDelay, bounceDownDelay);

    protected override void Show(float part)
    {
        float scale = float.Lerp(minScale, maxScale, part);
        if (widget != null)
            widget.Scale = new(scale);
        else
            Object.LocalScale = new(scale);
    }
}
