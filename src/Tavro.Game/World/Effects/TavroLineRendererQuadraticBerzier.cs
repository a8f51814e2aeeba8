using System.Numerics;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>A cord from one place to another, which hangs or rises in a bow.</summary>
public sealed class TavroLineRendererQuadraticBerzier : Effect
{
    public Vector3 from { get; init; }
    public Vector3 to { get; init; }

    /// <summary>How far above the straight way it bends; below 0 it hangs.</summary>
    public float yMaxBendThreshold { get; init; }
    public int segment { get; init; } = 12;
    public float width { get; init; } = 0.04f;
    public Vector3 colour { get; init; }

    /// <summary>A place on it, from 0 at its beginning to 1 at its end.</summary>
    public Vector3 At(float way) => TavroMath.Bow(from, (from + to) / 2 + Vector3.UnitY * yMaxBendThreshold, to, way);

    public override void Draw(Brush brush)
    {
        brush.Shine = false;
        var before = At(0);
        for (int i = 1; i <= segment; i++)
        {
            var next = At((float)i / segment);
            var side = Vector3.Normalize(Vector3.Cross(next - before, brush.View.Direction)) * width / 2;
            brush.Quad(before - side, before + side, next + side, next - side, colour, 1, 1);
            before = next;
        }
    }
}
