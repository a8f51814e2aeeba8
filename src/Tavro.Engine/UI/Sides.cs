namespace Tavro.Engine.UI;

/// <summary>Two parts side by side; where that would be too narrow, and in a window that stands upright, the second one goes below the first.</summary>
public sealed class Sides : Widget
{
    private const float MostShare = 0.55f;

    public Sides() => (Gap, Items) = (26, Place.Stretch);

    /// <summary>Of the second part beside the first one, unless that would leave too little of the room.</summary>
    public float SideWidth { get; init; } = 430;

    /// <summary>From this width on they stand side by side.</summary>
    public float Break { get; init; } = 940;

    protected override System.Numerics.Vector2 MeasureContent(float freeWidth)
    {
        bool isWide = freeWidth >= Break && !Interface.IsPlaceUpright;
        Flow = isWide ? Flow.Across : Flow.Down;
        Children[1].W = isWide ? MathF.Min(SideWidth, freeWidth * MostShare) : float.NaN;
        return base.MeasureContent(freeWidth);
    }
}
