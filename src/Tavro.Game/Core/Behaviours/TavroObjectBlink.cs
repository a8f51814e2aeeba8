using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Fades and comes back: a text that waits for somebody, a mark on what is chosen.</summary>
public sealed class TavroObjectBlink : TavroObjectSwing
{
    public float showDelay { get; init; } = 0.5f;
    public float stayDelay { get; init; }
    public float blinkDelay { get; init; } = 0.15f;
    public float minAlpha { get; init; }
    public float maxAlpha { get; init; } = 1;

    /// <summary>In which colour it fades. Without one it keeps its own.</summary>
    public Color? normalColor { get; init; }

    /// <summary>How it looks when it has faded, and at rest; otherwise as on the way there.</summary>
    public Color? minAlphaColor { get; init; }
    public Color? maxAlphaColor { get; init; }

    protected override bool InRealTime => true;
    protected override Swing MakeSwing() => new(showDelay, stayDelay, blinkDelay);

    protected override void Show(float part)
    {
        var end = part == 0 ? maxAlphaColor : part == 1 ? minAlphaColor : null;
        Alpha = end is { A: var alpha } ? alpha / 255f : float.Lerp(maxAlpha, minAlpha, part);
        if ((end ?? normalColor) is { } color)
            Colour = color;
    }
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
