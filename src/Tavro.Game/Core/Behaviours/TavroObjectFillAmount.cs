using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Lets a part of the interface grow from nothing to its whole width.</summary>
public sealed class TavroObjectFillAmount(Widget image) : TavroObjectOnce
{
    private readonly float _whole = image.W;

    public float preDelay { get; init; } = 3;
    public float animDelay { get; init; } = 1;

    protected override bool InRealTime => true;
    protected override float WaitTime => preDelay;
    protected override float PlayTime => animDelay;
    protected override void Show(float part) => image.W = _whole * part;
}
