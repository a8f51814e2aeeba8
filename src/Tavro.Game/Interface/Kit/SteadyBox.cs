using System.Numerics;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Stays as high as what it has held: a window does not jump when the next thing has less to say.</summary>
public sealed class SteadyBox : Column
{
    private const int MostWidths = 8;

    /// <summary>A layout asks for several widths until one fits.</summary>
    private readonly Dictionary<float, float> _highest = [];

    /// <summary>Forgets how high it was, because it holds something else now.</summary>
    public void Reset() => _highest.Clear();

    protected override Vector2 MeasureContent(float freeWidth)
    {
        var content = base.MeasureContent(freeWidth);
        if (_highest.Count == MostWidths && !_highest.ContainsKey(freeWidth))
            _highest.Clear();      // the window was made larger or smaller
        return content with { Y = _highest[freeWidth] = MathF.Max(_highest.GetValueOrDefault(freeWidth), content.Y) };
    }
}
