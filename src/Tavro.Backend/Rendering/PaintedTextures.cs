using Raylib_cs;
using Tavro.Engine.Rendering;
using static Raylib_cs.Raylib;

namespace Tavro.Backend;

/// <summary>Pictures that are worked out rather than loaded.</summary>
internal static unsafe class PaintedTextures
{
    private const int NoiseSide = 256;

    /// <summary>
    /// The painted ground of an island, made once and kept with it. When it is wanted finer, the old one serves until the new one is painted.
    /// </summary>
    public static Texture2D OnCard(this Landscape landscape, int side)
    {
        if (landscape.PaintingCopy is Texture2D known)
        {
            if (known.Width == side || !landscape.Painting.Prepare(side))
                return known;
            UnloadTexture(known);
        }
        var texture = Load(landscape.Painting.Pixels(side), side);
        SetTextureWrap(texture, TextureWrap.Clamp);
        landscape.PaintingCopy = texture;
        return texture;
    }

    public static void Unload(Landscape landscape)
    {
        if (landscape.PaintingCopy is Texture2D texture)
            UnloadTexture(texture);
        landscape.PaintingCopy = null;
        foreach (var piece in landscape.Pieces)
            CardMeshes.Unload(piece);
        CardMeshes.Unload(landscape.Sea);
    }

    /// <summary>Tiling patterns for the shaders. Red: cloud, green: the borders of cells, blue: broad cloud.</summary>
    public static Texture2D Noise()
    {
        var pixels = new Rgba[NoiseSide * NoiseSide];
        Parallel.For(0, pixels.Length, i =>
        {
            float u = i % NoiseSide / (float)NoiseSide, v = i / NoiseSide / (float)NoiseSide;
            float gap = Engine.Rendering.Noise.Cells(u * 8, v * 8, 8).Gap;
            pixels[i] = Rgba.From(new(
                Engine.Rendering.Noise.Cloud(u * 8, v * 8, 8), MathF.Exp(-gap * 5), Engine.Rendering.Noise.Cloud(u * 4 + 0.5f, v * 4, 4)));
        });
        return Load(pixels, NoiseSide);
    }

    public static Texture2D Load(Rgba[] pixels, int side)
    {
        fixed (Rgba* data = pixels)
        {
            var texture = LoadTextureFromImage(new Image { Data = data, Width = side, Height = side, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 });
            GenTextureMipmaps(ref texture);
            SetTextureFilter(texture, TextureFilter.Bilinear);
            return texture;
        }
    }
}
