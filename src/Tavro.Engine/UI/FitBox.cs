using System.Numerics;

namespace Tavro.Engine.UI;

/// <summary>
/// Gives its one child the place that there is. What is too large for it even so is drawn smaller, never cut off: half a window, large
/// texts and long words need no layout of their own. In a picture that stands upright, as on a phone, a wide window stands too, and fills it.
/// </summary>
public sealed class FitBox : Widget
{
    private const float LargestUpright = 1.3f;

    /// <summary>Up to this the child fills the place; 0 leaves it as large as its content.</summary>
    public Vector2 Most { get; set; }

    /// <summary>It is never laid out narrower than this.</summary>
    public float Least { get; init; }

    protected override void ArrangeChildren(Rect room)
    {
        if (room.W <= 0 || room.H <= 0 || Children is not [var child, ..])
            return;
        // Sides ask this while the child is measured; a box may lie in another one.
        bool wasUpright = Interface.IsPlaceUpright;
        Interface.IsPlaceUpright = Interface.IsUpright && room.H > room.W;
        Fit(child, room, Interface.IsPlaceUpright);
        Interface.IsPlaceUpright = wasUpright;
    }

    private void Fit(Widget child, Rect room, bool isUpright)
    {
        var most = isUpright && Most.X > Most.Y ? new(Most.Y, Most.X) : Most;
        float width = FindWidth(child, MathF.Max(room.W, Least), most.X);
        float largest = isUpright ? Math.Clamp(room.W / width, 1, LargestUpright) : 1;
        float height = MathF.Max(child.Measure(width).Y, MathF.Min(room.H / largest, most.Y));
        Scale = new(MathF.Min(largest, MathF.Min(room.W / width, room.H / height)));
        Origin = new((room.Center.X - Rect.X) / Rect.W, (room.Center.Y - Rect.Y) / Rect.H);
        child.Arrange(new(room.Center.X - width / 2, room.Center.Y - height / 2, width, height));
    }

    private static float FindWidth(Widget child, float free, float most)
    {
        if (most <= 0)
            return child.Measure(free).X;
        float width = MathF.Min(free, most);
        for (int i = 0; i < 2; i++)      // what has become wider may be laid out anew, and need more again
            width = MathF.Max(width, child.Measure(width).X);
        return width;
    }
}
