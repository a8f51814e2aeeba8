/*
 * Tests whether a mesh, scaled and moved, hides one point from another, with a ring whose hole
 * must let the view through.
 */
using System.Numerics;
using Tavro.Engine.Rendering;

namespace Tavro.Engine.Tests.Rendering;

public class MeshTests
{
    [Theory]
    [InlineData(0, 0, -3, false)]
    [InlineData(1, 0, -3, true)]
    [InlineData(0, -1, -3, true)]
    [InlineData(-0.7f, 0.7f, -3, true)]
    [InlineData(0.7f, 0.7f, 2, false)]      // it ends before
    [InlineData(1.3f, 0, -3, false)]
    public void One_looks_through_a_ring_but_not_through_its_rim(float x, float y, float to, bool isHidden)
    {
        // The last of the 25 points falls on the first and closes the ring.
        var round = Enumerable.Range(0, 25).Select(static i => (new Vector3(MathF.Sin(i * MathF.Tau / 24), MathF.Cos(i * MathF.Tau / 24), 0), 0.2f));
        var ring = new Shape().Tube(Vector3.One, Vector3.One, 8, [.. round]).Build();
        var place = Matrix4x4.CreateScale(2) * Matrix4x4.CreateTranslation(5, 0, 0);
        // x and y are in the ring's own units, hence the 5 + 2 * x.
        Assert.Equal(isHidden, ring.IsBetween(new(5 + 2 * x, 2 * y, 3), new(5 + 2 * x, 2 * y, to), place));
    }
}
