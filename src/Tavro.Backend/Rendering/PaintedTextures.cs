using Raylib_cs;
using Tavro.Engine.Rendering;
using static Raylib_cs.Raylib;

namespace Tavro.Backend;

/// <summary>Pictures that are worked out rather than loaded.</summary>
internal static unsafe class PaintedTextures
{
    private const int NoiseSide = 256;

    /// <summary>The painted ground of an island, made once and kept with it. When it is wanted finer, the old one serves until the new one is painted.</summary>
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

    /// <summary>Tiling patterns for the shaders. Red: cloud, green: the borders of cells, blue: broad cloud, alpha: blades of grass.</summary>
    public static Texture2D Noise()
    {
        var blades = Blades();
        var pixels = new Rgba[NoiseSide * NoiseSide];
        Parallel.For(0, pixels.Length, i =>
        {
            float u = i % NoiseSide / (float)NoiseSide, v = i / NoiseSide / (float)NoiseSide;
            float gap = Engine.Rendering.Noise.Cells(u * 8, v * 8, 8).Gap;
            pixels[i] = Rgba.From(new(Engine.Rendering.Noise.Cloud(u * 8, v * 8, 8), MathF.Exp(-gap * 5), Engine.Rendering.Noise.Cloud(u * 4 + 0.5f, v * 4, 4)), blades[i]);
        });
        return Load(pixels, NoiseSide);
    }

    /// <summary>A lawn from above, dark at the roots and light at the tips: the far blades first, so that the near ones stand before them.</summary>
    private static float[] Blades()
    {
        const int Rows = 64, InRow = 40;
        const float Length = 22, Width = 3.2f;
        var shade = new float[NoiseSide * NoiseSide];
        var random = new Random(7);
        for (int blade = 0; blade < 2 * Rows * InRow; blade++)      // twice round: the first rows must lie over the last ones too
        {
            float x = random.NextSingle() * NoiseSide, root = (blade / InRow + random.NextSingle()) * NoiseSide / Rows;
            float length = Length * (0.6f + 0.4f * random.NextSingle()), lean = (random.NextSingle() - 0.5f) * 14, light = 0.25f + 0.35f * random.NextSingle();
            for (float up = 0; up < length; up++)
            {
                float tip = up / length, half = Width / 2 * (1 - tip * tip), middle = x + lean * tip * tip;
                for (int column = (int)MathF.Ceiling(middle - half); column <= middle + half; column++)
                    shade[((int)(root - up) & (NoiseSide - 1)) * NoiseSide + (column & (NoiseSide - 1))] = light + 0.45f * tip;
            }
        }
        return shade;
    }

    private static Texture2D Load(Rgba[] pixels, int side)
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
