/*
 * Looks for holes in the meshes of Things that a view from above would reveal. Each named mesh
 * goes through SeenThrough, which drops a grid of 24 by 24 upright lines on it and returns the
 * share of hit lines that meet a back first; more than a tenth fails. The bench is tried apart,
 * for a point that is low and at its smallest Z.
 */
using System.Numerics;
using Tavro.Content.Models;
using Tavro.Engine.Rendering;

namespace Tavro.Content.Tests;

public class ThingTests
{
    [Fact]
    public void Nobody_looks_through_a_thing_that_lies_on_the_ground() =>
        Assert.DoesNotContain(Things.Names, static name => SeenThrough(Things.Find(name)) > 0.1f);

    [Fact]
    public void The_back_of_a_bench_does_not_hang_in_the_air()
    {
        var bench = Things.Find("benchGarden");
        Assert.Contains(bench.Points, point => point.Z < bench.Min.Z + 0.1f && point.Y < bench.Min.Y + 0.1f);
    }

    /// <summary>How much of it shows nothing but the back of a face from above. Backs are not drawn.</summary>
    private static float SeenThrough(Mesh mesh)
    {
        const int Side = 24;
        const float Thin = 0.2f;      // leaves have two sides
        var faces = mesh.Triangles.Select(corner => mesh.Points[corner]).Chunk(3).ToArray();
        int seen = 0, through = 0;
        for (int i = 0; i < Side * Side; i++)
        {
            var place = mesh.Min + (mesh.Max - mesh.Min) * new Vector3(i % Side + 0.5f, 0, i / Side + 0.5f) / Side;
            float front = float.MinValue, back = float.MinValue;
            foreach (var at in faces)
            {
                // Signed areas in the XZ plane: all positive is a front over this place, all
                // negative a back, and they weigh the corner heights too. For an upright face they
                // sum to zero, so the signs cannot agree and its height is dropped.
                float a = Turn(at[1] - place, at[2] - place), b = Turn(at[2] - place, at[0] - place), c = Turn(at[0] - place, at[1] - place);
                float height = (a * at[0].Y + b * at[1].Y + c * at[2].Y) / (a + b + c);
                if (a > 0 && b > 0 && c > 0)
                    front = MathF.Max(front, height);
                else if (a < 0 && b < 0 && c < 0)
                    back = MathF.Max(back, height);
            }
            seen += MathF.Max(front, back) > float.MinValue ? 1 : 0;
            // Where no front was hit, front is still float.MinValue, so a lone back counts too.
            through += back > front + Thin ? 1 : 0;
        }
        return (float)through / seen;

        static float Turn(Vector3 from, Vector3 to) => from.Z * to.X - from.X * to.Z;
    }
}
