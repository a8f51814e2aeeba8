/*
 * Draws soft glows of small and large radius, with and without a core, and checks each triangle
 * for an area.
 */
using System.Numerics;
using Tavro.Engine.Rendering;

namespace Tavro.Engine.Tests.Rendering;

public class BrushTests
{
    /// <summary>A snowy picture has hundreds of them.</summary>
    [Theory]
    [InlineData(0.05f, 0), InlineData(0.05f, 0.5f), InlineData(2, 0), InlineData(2, 0.5f)]
    public void A_soft_light_has_no_triangles_that_nobody_can_see(float radius, float core)
    {
        var brush = new Brush();
        brush.Begin(View.Above(default, 22), time: 0);
        // The cross product of two edges is twice the triangle's area, so corners that coincide or
        // lie on one line give 0.
        brush.Glow(default, radius, Vector3.One, 1, core);
        Assert.All(
            brush.Covering.Chunk(3),
            static corners => Assert.NotEqual(0, Vector3.Cross(corners[1].Point - corners[0].Point, corners[2].Point - corners[0].Point).Length()));
    }
}
