namespace Tavro.Game;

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
