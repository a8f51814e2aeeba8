using System.Numerics;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A shape with corners. They count from the upper left corner of its place.</summary>
public sealed class TavroUIPolygon : Widget
{
    private readonly List<float> _crossings = [];

    public Vector2[] Points { get; set; } = [];
    public Color Color { get; init; } = Color.White;
    public Color Edge { get; init; }
    public float EdgeWidth { get; init; }

    /// <summary>The side from the last corner to the first has no edge: there it grows out of something else.</summary>
    public bool IsOpen { get; init; }

    protected override void OnDraw(in Transform2D at)
    {
        if (Points.Length < 3)
            return;
        var corner = new Vector2(Rect.X, Rect.Y);
        float row = 1 / at.Scale, top = float.MaxValue, bottom = float.MinValue;
        foreach (var point in Points)
            (top, bottom) = (MathF.Min(top, point.Y), MathF.Max(bottom, point.Y));
        for (float y = top; y < bottom; y += row)
            FillRow(at, corner, y + row / 2, row);
        for (int i = 0; i < Points.Length - (IsOpen ? 1 : 0) && EdgeWidth > 0; i++)
        {
            Vector2 from = corner + Points[i], way = Points[(i + 1) % Points.Length] - Points[i], middle = from + way / 2;
            float length = way.Length() + EdgeWidth;
            Canvas.Box(
                at.About(middle, Vector2.One, MathF.Atan2(way.Y, way.X) * 180 / MathF.PI),
                new(middle.X - length / 2, middle.Y - EdgeWidth / 2, length, EdgeWidth), EdgeWidth / 2, Edge);
        }
    }

    /// <summary>Between the first side that the row crosses and the second it is inside, and so on.</summary>
    private void FillRow(in Transform2D at, Vector2 corner, float y, float height)
    {
        _crossings.Clear();
        for (int i = 0; i < Points.Length; i++)
        {
            Vector2 from = Points[i], to = Points[(i + 1) % Points.Length];
            if (from.Y <= y != to.Y <= y)
                _crossings.Add(from.X + (to.X - from.X) * (y - from.Y) / (to.Y - from.Y));
        }
        _crossings.Sort();
        for (int i = 0; i + 1 < _crossings.Count; i += 2)
            Canvas.Box(at, new(corner.X + _crossings[i], corner.Y + y - height / 2, _crossings[i + 1] - _crossings[i], height), 0, Color);
    }
}
