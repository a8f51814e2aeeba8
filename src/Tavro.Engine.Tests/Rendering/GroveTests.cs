/*
 * Checks that removing one tuft from a lawn drawn at half its share does not change which others
 * are drawn.
 */
using System.Numerics;
using Tavro.Engine.Rendering;

namespace Tavro.Engine.Tests.Rendering;

public class GroveTests
{
    [Fact]
    public void Who_digs_up_a_tuft_of_a_thin_lawn_leaves_the_others_where_they_are()
    {
        var lawn = new Grove(new(new Vector3[3], new Vector3[3], new Vector2[3], new Rgba[3], [0, 1, 2]));
        for (int i = 0; i < 100; i++)
            lawn.Add(new(i % 10, 0, i / 10), yaw: 0, scale: 1, Vector3.One);
        var before = Seen();
        // Tufts stand 1 apart, so a radius of 0.1 takes just this one.
        lawn.Clear(before[3], 0.1f);
        before.RemoveAt(3);
        Assert.Equal(before, Seen());

        // The places come transposed and must be turned back before Translation can be read.
        List<Vector3> Seen() =>
            [.. lawn.Seen(new(Matrix4x4.CreateScale(0.01f)), share: 0.5f).ToArray().Select(static place => Matrix4x4.Transpose(place).Translation)];
    }
}
