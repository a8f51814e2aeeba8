using System.Numerics;
using static System.MathF;

namespace Tavro.Engine.Rendering;

/// <summary>Chance that is the same at the same place: for grounds, plants and patterns.</summary>
public static class Noise
{
    /// <summary>A number from 0 to 1 that always belongs to this place.</summary>
    public static float Hash(int x, int y)
    {
        uint h = (uint)x * 374761393u + (uint)y * 668265263u;
        h = (h ^ h >> 13) * 1274126177u;
        return ((h ^ h >> 16) & 0xFFFFFF) / 16777216f;
    }

    /// <summary>Rolling hills from 0 to 1; with a period they tile.</summary>
    public static float Smooth(float x, float y, int period = 1 << 20)
    {
        int ix = (int)Floor(x), iy = (int)Floor(y);
        float fx = Ease(x - ix), fy = Ease(y - iy);
        int x0 = Wrap(ix, period), x1 = Wrap(ix + 1, period), y0 = Wrap(iy, period), y1 = Wrap(iy + 1, period);
        return float.Lerp(float.Lerp(Hash(x0, y0), Hash(x1, y0), fx), float.Lerp(Hash(x0, y1), Hash(x1, y1), fx), fy);
    }

    public static float Cloud(float x, float y, int period = 1 << 18) =>
        Smooth(x, y, period) * 0.55f + Smooth(x * 2, y * 2, period * 2) * 0.3f + Smooth(x * 4, y * 4, period * 4) * 0.15f;

    /// <summary>Wobbly cells: the distance to the nearest centre, how much farther the next one is, and a number of its own.</summary>
    public static (float Near, float Gap, float Id) Cells(float x, float y, int period = 1 << 20)
    {
        float first = 9, second = 9, id = 0;
        int ix = (int)Floor(x), iy = (int)Floor(y);
        for (int cy = iy - 1; cy <= iy + 1; cy++)
            for (int cx = ix - 1; cx <= ix + 1; cx++)
            {
                int hx = (cx + period) % period, hy = (cy + period) % period;
                float distance = Vector2.Distance(new(x, y), new(cx + Hash(hx, hy), cy + Hash(hx + 71, hy + 13)));
                if (distance < first)
                {
                    second = first;
                    first = distance;
                    id = Hash(hx + 7, hy + 3);
                }
                else
                    second = Min(second, distance);
            }
        return (first, second - first, id);
    }

    /// <summary>Moves a place by whole widths until it lies around the middle: an endless pattern that stays where it is when the view moves.</summary>
    public static float Around(float middle, float place, float width) => middle - width / 2 + ((place - middle + width / 2) % width + width) % width;

    /// <summary>Most periods are powers of two: to divide by them takes longer than all the rest.</summary>
    private static int Wrap(int place, int period) => (period & period - 1) == 0 ? place & period - 1 : (place + period) % period;

    private static float Ease(float t) => t * t * (3 - 2 * t);
}
