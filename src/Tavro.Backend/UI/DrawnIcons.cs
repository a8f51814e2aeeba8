/*
 * Rasterises vector drawings with Skia in main memory and uploads the pixels as a mipmapped
 * texture, handed back as a sprite. Paint parses the paths, strokes the rims, lays the fills over
 * them and then uploads. It needs a live graphics context.
 */
using Raylib_cs;
using SkiaSharp;
using Tavro.Engine.UI;

namespace Tavro.Backend;

/// <summary>Turns drawings of signs into pictures on the graphics card.</summary>
internal static unsafe class DrawnIcons
{
    private const float Square = 100;
    private static readonly SKColor _ink = new(0x2B, 0x18, 0x10);

    public static Sprite Paint(Drawing drawing, int size)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(size, size, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Transparent);
        // The rim needs room around the square.
        float scale = size / (Square + drawing.Rim);
        // A rim of 10 and a size of 220 give a scale of 2: the square takes 200 pixels and 10 are
        // left on each side, just what the outer half of the stroke needs.
        canvas.Scale(scale);
        canvas.Translate(drawing.Rim / 2, drawing.Rim / 2);
        var paths = Array.ConvertAll(
            drawing.Shapes, shape => (shape.Color, Path: SKPath.ParseSvgPathData(shape.Path) ?? throw new FormatException($"'{shape.Path}' is no path.")));
        // All rims come before the first fill, so the rim of one shape cannot cover the colour of
        // its neighbour.
        if (drawing.Rim > 0)
            using (var rim = new SKPaint
            {
                IsAntialias = true, Color = _ink, Style = SKPaintStyle.StrokeAndFill, StrokeWidth = drawing.Rim, StrokeJoin = SKStrokeJoin.Round,
            })
                foreach (var (_, path) in paths)
                    canvas.DrawPath(path, rim);
        using var fill = new SKPaint { IsAntialias = true };
        foreach (var (color, path) in paths)
        {
            // The top byte is forced to full alpha: a shape is opaque whatever its colour holds
            // there.
            fill.Color = new SKColor(0xFF000000 | color);
            canvas.DrawPath(path, fill);
            path.Dispose();
        }
        canvas.Flush();

        var texture = new Texture2D
        {
            Id = Rlgl.LoadTexture((void*)bitmap.GetPixels(), size, size, PixelFormat.UncompressedR8G8B8A8, 1),
            Width = size, Height = size, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8,
        };
        // This must come before the filter, since trilinear filtering blends between mipmap
        // levels.
        Raylib.GenTextureMipmaps(ref texture);
        Raylib.SetTextureFilter(texture, TextureFilter.Trilinear);
        return new(new Texture(texture.Id, size, size));
    }
}
