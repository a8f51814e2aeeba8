using System.Numerics;

namespace Tavro.Engine.UI;

/// <summary>Where a widget stands in its parent; the last five also give it the parent's width, height or both.</summary>
public enum At { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight, Fill, FillTop, FillBottom, FillLeft, FillRight }

/// <summary>How a widget places its children; without one they stand by their anchors.</summary>
public enum Flow : byte { None, Down, Across, Grid }

public enum Place : byte { Start, Center, End, Stretch }

public readonly record struct Edges(float Left, float Top, float Right, float Bottom)
{
    public Edges(float all) : this(all, all, all, all) { }
    public Edges(float x, float y) : this(x, y, x, y) { }

    public float Width => Left + Right;
    public float Height => Top + Bottom;

    public static implicit operator Edges(float all) => new(all);
}

public readonly record struct Rect(float X, float Y, float W, float H)
{
    public float Right => X + W;
    public float Bottom => Y + H;
    public Vector2 Corner => new(X, Y);
    public Vector2 Size => new(W, H);
    public Vector2 Center => new(X + W / 2, Y + H / 2);

    public static Rect Between(Vector2 corner, Vector2 opposite) => new(corner.X, corner.Y, opposite.X - corner.X, opposite.Y - corner.Y);

    public bool Contains(Vector2 p) => p.X >= X && p.Y >= Y && p.X < Right && p.Y < Bottom;
    public Rect Shrink(Edges edges) => new(X + edges.Left, Y + edges.Top, W - edges.Width, H - edges.Height);
    public Rect Grow(float by) => new(X - by, Y - by, W + 2 * by, H + 2 * by);

    public static Rect Lerp(Rect a, Rect b, float t) =>
        new(float.Lerp(a.X, b.X, t), float.Lerp(a.Y, b.Y, t), float.Lerp(a.W, b.W, t), float.Lerp(a.H, b.H, t));
}

/// <summary>Leads from layout units to pixels: x' = A x + C y + X, y' = B x + D y + Y.</summary>
public readonly record struct Transform2D(float A, float B, float C, float D, float X, float Y)
{
    /// <summary>How much larger things become.</summary>
    public float Scale => MathF.Sqrt(MathF.Abs(A * D - B * C));
    public bool IsUpright => B == 0 && C == 0;

    public static Transform2D Scaling(float scale) => new(scale, 0, 0, scale, 0, 0);

    public Vector2 Apply(float x, float y) => new(A * x + C * y + X, B * x + D * y + Y);

    /// <summary>Where all of it lies, also when it is turned.</summary>
    public (Vector2 TopLeft, Vector2 BottomRight) Around(in Rect rect)
    {
        var middle = Apply(rect.Center.X, rect.Center.Y);
        var half = new Vector2(MathF.Abs(A) * rect.W + MathF.Abs(C) * rect.H, MathF.Abs(B) * rect.W + MathF.Abs(D) * rect.H) / 2;
        return (middle - half, middle + half);
    }

    public Vector2 Inverse(Vector2 pixel)
    {
        float determinant = A * D - B * C, x = pixel.X - X, y = pixel.Y - Y;
        // What is scaled to nothing holds no point.
        return determinant == 0 ? new(float.NaN) : new((D * x - C * y) / determinant, (A * y - B * x) / determinant);
    }

    /// <summary>This transform after scaling and turning about a point.</summary>
    public Transform2D About(Vector2 p, Vector2 scale, float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * (MathF.PI / 180));
        float a = cos * scale.X, b = sin * scale.X, c = -sin * scale.Y, d = cos * scale.Y;
        float x = p.X - a * p.X - c * p.Y, y = p.Y - b * p.X - d * p.Y;
        return new(A * a + C * b, B * a + D * b, A * c + C * d, B * c + D * d, A * x + C * y + X, B * x + D * y + Y);
    }
}
