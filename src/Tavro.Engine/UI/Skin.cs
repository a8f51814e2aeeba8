namespace Tavro.Engine.UI;

/// <summary>One rounded shape of a skin.</summary>
public readonly record struct Layer(Color Top, Color Bottom)
{
    public Layer(Color color) : this(color, color) { }

    /// <summary>How much smaller it is on all sides than what it covers; below 0 it is larger.</summary>
    public float Inset { get; init; }

    /// <summary>How far down it is moved.</summary>
    public float Drop { get; init; }

    /// <summary>Above 0 it covers only the upper part, of this height.</summary>
    public float Height { get; init; }

    public float Radius { get; init; }
    public float Border { get; init; }
    public Color Edge { get; init; }

    /// <summary>Blurs the edge: a shadow.</summary>
    public float Soft { get; init; }

    /// <summary>A shadow that falls inwards.</summary>
    public bool Inner { get; init; }

    /// <summary>Above 0 paper, below 0 wood.</summary>
    public float Grain { get; init; }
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
            ref readonly var layer = ref layers[n];
            float inset = layer.Inset, height = layer.Height > 0 ? layer.Height : rect.H - 2 * inset;
            var place = new Rect(rect.X + inset, rect.Y + inset + layer.Drop, rect.W - 2 * inset, height);
            // What fades lets the layers below it show through.
            if (_rims[n] > 0 && Canvas.Alpha >= 1)
                Canvas.Rim(at, place, layer, _rims[n]);
            else
                Canvas.Box(at, place, layer);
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
