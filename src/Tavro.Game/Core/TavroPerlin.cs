/*
 * Turns a seed into a shuffled index table and random gradients, which stay unchanged after
 * construction, so equal seeds give equal fields. Each Noise overload splits its coordinates with
 * Axis, looks up the gradients of the surrounding corners through p, and blends their dot products
 * one axis at a time. The field repeats every 256 units.
 */
using System.Numerics;

namespace Tavro.Game;

/// <summary>Gradient noise in one, two and three dimensions: 0 at every whole number, between -1 and 1 elsewhere. Each seed gives another field.</summary>
public sealed class TavroPerlin
{
    private const int B = 256, BM = 255, N = 4096;

    // Twice the table and two more, so that no index has to be wrapped.
    private readonly int[] p = new int[B + B + 2];
    private readonly float[] g1 = new float[B + B + 2];
    private readonly Vector2[] g2 = new Vector2[B + B + 2];
    private readonly Vector3[] g3 = new Vector3[B + B + 2];

    public TavroPerlin(int seed)
    {
        var random = new Random(seed);
        for (int i = 0; i < B; i++)
        {
            p[i] = i;
            g1[i] = Draw();
            g2[i] = Vector2.Normalize(new(Draw(), Draw()));
            g3[i] = Vector3.Normalize(new(Draw(), Draw(), Draw()));
            // Two or three draws of 0 make a vector without direction, which normalizes to NaN;
            // the entry is then drawn again.
            if (!float.IsFinite(g2[i].X) || !float.IsFinite(g3[i].X))
                i--;
        }
        // Must come before the copy below, or the upper half would keep the unshuffled order.
        random.Shuffle(p.AsSpan(0, B));
        for (int i = 0; i < B + 2; i++)
            (p[B + i], g1[B + i], g2[B + i], g3[B + i]) = (p[i % B], g1[i % B], g2[i % B], g3[i % B]);

        float Draw() => (random.Next(B + B) - B) / (float)B;
    }

    public float Noise(float arg)
    {
        var x = new Axis(arg);
        return float.Lerp(x.R0 * g1[p[x.B0]], x.R1 * g1[p[x.B1]], x.Blend);
    }

    public float Noise(float x, float y)
    {
        Axis ax = new(x), ay = new(y);
        return float.Lerp(Row(ay.B0, ay.R0), Row(ay.B1, ay.R1), ay.Blend);

        // Both summands are at most 255, so the index reaches 510 at most and stays inside the
        // doubled table.
        float Row(int by, float ry) => float.Lerp(
            Vector2.Dot(new(ax.R0, ry), g2[p[p[ax.B0] + by]]),
            Vector2.Dot(new(ax.R1, ry), g2[p[p[ax.B1] + by]]), ax.Blend);
    }

    public float Noise(float x, float y, float z)
    {
        Axis ax = new(x), ay = new(y), az = new(z);
        return float.Lerp(Face(az.B0, az.R0), Face(az.B1, az.R1), az.Blend);

        float Face(int bz, float rz) => float.Lerp(Row(ay.B0, ay.R0, bz, rz), Row(ay.B1, ay.R1, bz, rz), ay.Blend);

        float Row(int by, float ry, int bz, float rz) => float.Lerp(
            Vector3.Dot(new(ax.R0, ry, rz), g3[p[p[ax.B0] + by] + bz]),
            Vector3.Dot(new(ax.R1, ry, rz), g3[p[p[ax.B1] + by] + bz]), ax.Blend);
    }

    /// <summary>Between which two entries a coordinate lies, and how far from each.</summary>
    private readonly struct Axis
    {
        public readonly int B0, B1;
        public readonly float R0, R1, Blend;

        public Axis(float value)
        {
            // N is a multiple of B, so it leaves the entries unchanged, but it makes values above
            // -4096 positive, where the cast rounds down. For 2.25, t is 4098.25: entries 2 and 3,
            // distances 0.25 and -0.75, Blend 0.15625.
            float t = value + N;
            int i = (int)t;
            (B0, B1, R0, R1) = (i & BM, (i + 1) & BM, t - i, t - i - 1);
            // The slope is 0 at both ends, so neighbouring cells join without a crease.
            Blend = R0 * R0 * (3 - 2 * R0);
        }
    }
}
