namespace Tavro.Engine.UI;

/// <summary>One rounded shape of a skin. Inset shrinks it on all sides (negative values grow it), Drop moves it down.</summary>
public readonly record struct Layer(Color Top, Color Bottom)
{
    public float Inset { get; init; }
    public float Drop { get; init; }
    public float Radius { get; init; }
    public float Border { get; init; }
    public Color Edge { get; init; }
    public float Soft { get; init; }                                  // blurs the edge: a shadow
    public float Grain { get; init; }                                 // above 0 paper, below 0 wood
    public bool Inner { get; init; }                                  // a shadow falling inwards
    public float Height { get; init; }                                // above 0: only the upper part of this height
    public Layer(Color c) : this(c, c) { }
}

/// <summary>How a widget's background looks: shapes drawn from back to front. Made once, shared by all widgets.</summary>
public sealed class Skin(params Layer[] layers)
{
    private const float CornerDepth = 0.3f;      // how far a round corner reaches in, as a part of its radius

    private readonly float[] _rims = [.. layers.Select((layer, i) => RimOf(layer, layers.AsSpan(i + 1)))];

    public void Draw(in Transform2D at, in Rect rect)
    {
        for (int n = 0; n < layers.Length; n++)
        {
            ref readonly var l = ref layers[n];
            float i = l.Inset, h = l.Height > 0 ? l.Height : rect.H - 2 * i;
            var place = new Rect(rect.X + i, rect.Y + i + l.Drop, rect.W - 2 * i, h);
            // What fades lets the layers below it show through.
            if (_rims[n] > 0 && Canvas.Alpha >= 1)
                Canvas.Rim(at, place, _rims[n], l.Radius, l.Top, l.Bottom, l.Border, l.Edge, l.Soft, l.Grain, l.Inner);
            else
                Canvas.Box(at, place, l.Radius, l.Top, l.Bottom, l.Border, l.Edge, l.Soft, l.Grain, l.Inner);
        }
    }

    /// <summary>How far in from its edge a layer can be seen; 0 when that is everywhere.</summary>
    private static float RimOf(in Layer layer, ReadOnlySpan<Layer> above)
    {
        if (layer.Height > 0)
            return 0;
        if (layer.Inner || layer is { Top.A: 0, Bottom.A: 0 })
            return (layer.Inner ? layer.Soft : layer.Border) + layer.Radius * CornerDepth + 1;
        foreach (ref readonly var cover in above)
            if (cover is { Top.A: 255, Bottom.A: 255, Soft: 0, Height: 0, Inner: false })
                return MathF.Max(1, cover.Inset - layer.Inset + MathF.Abs(cover.Drop - layer.Drop) + cover.Radius * CornerDepth + 2);
        return 0;
    }
}
