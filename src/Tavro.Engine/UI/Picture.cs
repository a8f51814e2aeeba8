using System.Numerics;

namespace Tavro.Engine.UI;

/// <summary>A texture or a part of one.</summary>
public sealed record Sprite(Texture Texture, Rect Source)
{
    public Sprite(Texture texture) : this(texture, new(0, 0, texture.Width, texture.Height)) { }

    /// <summary>Its size; render textures stand upside down and have a negative height.</summary>
    public Vector2 Size => new(MathF.Abs(Source.W), MathF.Abs(Source.H));

    internal Vector4 Uv => new(Source.X / Texture.Width, Source.Y / Texture.Height, Source.Right / Texture.Width, Source.Bottom / Texture.Height);
}

/// <summary>Shows a sprite in its own shape.</summary>
public class Picture : Widget
{
    public Sprite? Sprite;
    public Color Tint = Color.White;

    protected override Vector2 MeasureContent(float freeWidth) => Sprite?.Size ?? default;

    protected override void OnDraw(in Transform2D at)
    {
        if (Sprite is not { } sprite)
            return;
        var size = sprite.Size * MathF.Min(Rect.W / sprite.Size.X, Rect.H / sprite.Size.Y);
        Canvas.Image(at, new(Rect.Center.X - size.X / 2, Rect.Center.Y - size.Y / 2, size.X, size.Y), sprite.Texture, sprite.Uv, Tint);
    }
}
