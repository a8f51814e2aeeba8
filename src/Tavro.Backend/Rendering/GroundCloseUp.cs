using System.Numerics;
using Raylib_cs;
using Tavro.Engine.Rendering;

namespace Tavro.Backend;

/// <summary>
/// What the painted ground is too coarse for, as a pattern that tiles. Red and green lead to the middle of a dab of paint, which has one colour throughout;
/// blue holds grains and small stones, alpha blades of grass.
/// </summary>
internal static class GroundCloseUp
{
    private const int Side = 512, Dabs = 64;

    public static Texture2D Paint()
    {
        var (blades, grains) = (Blades(), Grains());
        var pixels = new Rgba[Side * Side];
        Parallel.For(0, Side, row =>
        {
            for (int column = 0; column < Side; column++)
            {
                var way = ToDab((column + 0.5f) * Dabs / Side, (row + 0.5f) * Dabs / Side);
                int at = row * Side + column;
                pixels[at] = Rgba.From(new(0.5f + way.X / 3, 0.5f + way.Y / 3, grains[at]), blades[at]);
            }
        });
        return PaintedTextures.Load(pixels, Side);
    }

    /// <summary>The way to the nearest middle, at most one and a half dabs long.</summary>
    private static Vector2 ToDab(float x, float y)
    {
        var (best, nearest) = (default(Vector2), float.MaxValue);
        int ix = (int)x, iy = (int)y;
        for (int cy = iy - 1; cy <= iy + 1; cy++)
            for (int cx = ix - 1; cx <= ix + 1; cx++)
            {
                int hx = cx & (Dabs - 1), hy = cy & (Dabs - 1);
                var way = new Vector2(cx + Noise.Hash(hx, hy) - x, cy + Noise.Hash(hx + 71, hy + 13) - y);
                if (way.LengthSquared() < nearest)
                    (best, nearest) = (way, way.LengthSquared());
            }
        return best;
    }

    /// <summary>A lawn from above, dark at the roots and light at the tips: the far blades first, so that the near ones stand before them.</summary>
    private static float[] Blades()
    {
        const int Rows = 128, InRow = 80;
        const float Length = 22, Width = 3.2f;
        var shade = new float[Side * Side];
        var random = new Random(7);
        for (int blade = 0; blade < (Rows + Rows / 4) * InRow; blade++)      // a little more than once round: the first rows must lie over the last ones too
        {
            float x = random.NextSingle() * Side, root = (blade / InRow + random.NextSingle()) * Side / Rows;
            float length = Length * (0.6f + 0.4f * random.NextSingle()), lean = (random.NextSingle() - 0.5f) * 14, light = 0.25f + 0.35f * random.NextSingle();
            for (float up = 0; up < length; up++)
            {
                float tip = up / length, half = Width / 2 * (1 - tip * tip), middle = x + lean * tip * tip;
                for (int column = (int)MathF.Ceiling(middle - half); column <= middle + half; column++)
                    shade[Place(column, (int)(root - up))] = light + 0.45f * tip;
            }
        }
        return shade;
    }

    /// <summary>Sand with small stones on it, lit from the left like everything; 0.5 changes nothing.</summary>
    private static float[] Grains()
    {
        const int Stones = 900;
        var shade = new float[Side * Side];
        for (int i = 0; i < shade.Length; i++)
            shade[i] = 0.53f + 0.12f * (Noise.Hash(i % Side, i / Side) - 0.5f) + 0.14f * (Noise.Smooth(i % Side / 3f, i / Side / 3f) - 0.5f);
        var random = new Random(5);
        for (int stone = 0; stone < Stones; stone++)
        {
            float x = random.NextSingle() * Side, y = random.NextSingle() * Side, light = 0.46f + 0.3f * random.NextSingle();
            float size = 1 + 3.2f * MathF.Pow(random.NextSingle(), 3), wide = size * (1 + 0.5f * random.NextSingle());
            for (int row = (int)(y - size) - 1; row <= y + size + 2; row++)
                for (int column = (int)(x - wide) - 1; column <= x + wide + 2; column++)
                {
                    float dx = (column - x) / wide, dy = (row - y) / size;
                    if (dx * dx + dy * dy < 1)
                        shade[Place(column, row)] = light - 0.16f * (dx + dy);
                    else if ((dx - 0.5f) * (dx - 0.5f) + (dy - 0.4f) * (dy - 0.4f) < 1)
                        shade[Place(column, row)] = 0.36f;
                }
        }
        return shade;
    }

    private static int Place(int column, int row) => (row & (Side - 1)) * Side + (column & (Side - 1));
}
