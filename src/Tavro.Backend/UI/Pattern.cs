/*
 * Computes a square texture from layers of value noise and uploads it with repeating wrap. Load
 * mixes several calls of Noise for each pixel; since each layer repeats at the texture's edge, so
 * does the sum. Nothing is random: the same picture comes out each time.
 */
using Raylib_cs;

namespace Tavro.Backend;

/// <summary>A small repeating texture: red holds paper fibres, green holds wood grain.</summary>
internal static unsafe class Pattern
{
    public static uint Load()
    {
        const int side = 256;
        var data = new byte[side * side * 4];
        for (int y = 0; y < side; y++)
            for (int x = 0; x < side; x++)
            {
                // The weights add up to 1, so the sum stays between 0 and 1.
                float paper = 0.55f * Noise(x, y, 64, 64) + 0.30f * Noise(x, y, 128, 128) + 0.15f * Noise(x, y, 16, 16);
                float warp = Noise(x, y, 4, 8) * 1.5f;
                // Twelve waves from top to bottom, a whole number, so the last row runs on into
                // the first. The warp bends them by up to one and a half waves.
                float rings = 0.5f + 0.5f * MathF.Sin((y / (float)side * 12 + warp) * MathF.Tau);
                // Few cells across and many down stretch the noise sideways, so the grain runs
                // horizontally.
                float wood = 0.45f * rings + 0.35f * Noise(x, y, 4, 64) + 0.20f * Noise(x, y, 16, 128);
                int i = (y * side + x) * 4;
                data[i] = (byte)(255 * Math.Clamp(paper, 0, 1));
                data[i + 1] = (byte)(255 * Math.Clamp(wood, 0, 1));
                data[i + 3] = 255;
            }
        fixed (byte* p = data)
        {
            uint id = Rlgl.LoadTexture(p, side, side, PixelFormat.UncompressedR8G8B8A8, 1);
            Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_REPEAT);
            Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_REPEAT);
            Rlgl.TextureParameters(id, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
            Rlgl.TextureParameters(id, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
            return id;
        }
    }

    /// <summary>Smooth noise that repeats after 256 pixels, with the given cells across and down.</summary>
    private static float Noise(int x, int y, int cx, int cy)
    {
        // With 64 cells, x = 10 gives 2.5: cell 2, halfway to the next.
        float fx = x * cx / 256f, fy = y * cy / 256f;
        int ix = (int)fx, iy = (int)fy;
        float tx = fx - ix, ty = fy - iy;
        // The curve is flat at both ends, so no creases show where cells meet.
        tx = tx * tx * (3 - 2 * tx);
        ty = ty * ty * (3 - 2 * ty);
        float H(int a, int b)
        {
            // The remainder makes the noise repeat: in the last of 64 cells, the right neighbour
            // 64 becomes 0. The cell counts are mixed in so that layers of different grids differ.
            // The products overflow and must be allowed to wrap.
            uint h = (uint)(a % cx * 374761393 + b % cy * 668265263 + cx * 97 + cy * 31);
            h = (h ^ (h >> 13)) * 1274126177;
            return ((h ^ (h >> 16)) & 0xffff) / 65535f;
        }
        return float.Lerp(float.Lerp(H(ix, iy), H(ix + 1, iy), tx), float.Lerp(H(ix, iy + 1), H(ix + 1, iy + 1), tx), ty);
    }
}
