using System.Numerics;

namespace Tavro.Engine.UI;

/// <summary>
/// Gives its one child the place that there is. What is too large for it even so is drawn smaller, never cut off: half a window, large
/// texts and long words need no layout of their own.
/// </summary>
public sealed class FitBox : Widget
{
    /// <summary>Up to this the child fills the place; 0 leaves it as large as its content.</summary>
    public Vector2 Most { get; init; }

    /// <summary>It is never laid out narrower than this.</summary>
    public float Least { get; init; }

    protected override void ArrangeChildren(Rect room)
    {
        if (room.W <= 0 || room.H <= 0 || Children is not [var child, ..])
            return;
        float width = MathF.Max(room.W, Least);
        width = Most.X > 0 ? MathF.Max(MathF.Min(width, Most.X), child.Measure(MathF.Min(width, Most.X)).X) : child.Measure(width).X;
        float height = MathF.Max(child.Measure(width).Y, MathF.Min(room.H, Most.Y));
        Scale = new(MathF.Min(1, MathF.Min(room.W / width, room.H / height)));
        Origin = new((room.Center.X - Rect.X) / Rect.W, (room.Center.Y - Rect.Y) / Rect.H);
        child.Arrange(new(room.Center.X - width / 2, room.Center.Y - height / 2, width, height));
    }
}
