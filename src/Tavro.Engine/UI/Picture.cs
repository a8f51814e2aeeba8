using System.Numerics;

namespace Tavro.Engine.UI;

/// <summary>A texture or a part of one. A border, in pixels of the picture, makes it a nine-slice.</summary>
public sealed record Sprite(Texture Texture, Rect Source, Edges Border = default)
{
    public Sprite(Texture texture) : this(texture, new(0, 0, texture.Width, texture.Height)) { }

    /// <summary>Its size; render textures stand upside down and have a negative height.</summary>
    public Vector2 Size => new(MathF.Abs(Source.W), MathF.Abs(Source.H));

    internal Vector4 Uv => new(Source.X / Texture.Width, Source.Y / Texture.Height, Source.Right / Texture.Width, Source.Bottom / Texture.Height);
}

public enum Fill : byte { None, Right, Up, Radial }

/// <summary>Shows a sprite, whole or filled up to a part of it.</summary>
public class Picture : Widget
{
    public Picture() { }

    public Picture(Sprite? sprite, float size = float.NaN) => (Sprite, Size) = (sprite, new(size));

    public Sprite? Sprite;
    public Color Tint = Color.White;
    public float Radius;
    public Fill Fill;
    public float Amount = 1;

    /// <summary>Otherwise the picture keeps its shape.</summary>
    public bool Stretches;

    protected override Vector2 MeasureContent(float freeWidth) => Sprite?.Size ?? default;

    protected override void OnDraw(in Transform2D at)
    {
        if (Sprite is not { } sprite)
            return;
        if (sprite.Border != default)
        {
            DrawNine(at, sprite);
            return;
        }
        var rect = Stretches ? Rect : Fit(sprite.Size);
        var uv = sprite.Uv;
        if (Fill == Fill.Right)
        {
            rect = rect with { W = rect.W * Amount };
            uv.Z = float.Lerp(uv.X, uv.Z, Amount);
        }
        else if (Fill == Fill.Up)
        {
            rect = rect with { Y = rect.Y + rect.H * (1 - Amount), H = rect.H * Amount };
            uv.Y = float.Lerp(uv.W, uv.Y, Amount);
        }
        // A full turn is no turn to the graphics card.
        Canvas.Image(at, rect, sprite.Texture, uv, Tint, Radius, Fill == Fill.Radial ? MathF.Min(Amount, 0.9999f) : 1);
    }

    private Rect Fit(Vector2 size)
    {
        size *= MathF.Min(Rect.W / size.X, Rect.H / size.Y);
        return new(Rect.Center.X - size.X / 2, Rect.Center.Y - size.Y / 2, size.X, size.Y);
    }

    private void DrawNine(in Transform2D at, Sprite sprite)
    {
        var (r, s, b) = (Rect, sprite.Source, sprite.Border);
        float width = sprite.Texture.Width, height = sprite.Texture.Height;
        ReadOnlySpan<float> x = [r.X, r.X + b.Left, r.Right - b.Right, r.Right], y = [r.Y, r.Y + b.Top, r.Bottom - b.Bottom, r.Bottom];
        ReadOnlySpan<float> u = [s.X / width, (s.X + b.Left) / width, (s.Right - b.Right) / width, s.Right / width];
        ReadOnlySpan<float> v = [s.Y / height, (s.Y + b.Top) / height, (s.Bottom - b.Bottom) / height, s.Bottom / height];
        for (int row = 0; row < 3; row++)
            for (int column = 0; column < 3; column++)
                Canvas.Image(at, new(x[column], y[row], x[column + 1] - x[column], y[row + 1] - y[row]), sprite.Texture,
                    new(u[column], v[row], u[column + 1], v[row + 1]), Tint, snaps: true);
    }
}
