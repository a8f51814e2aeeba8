using Tavro.Engine.UI;

namespace Tavro.Game;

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
