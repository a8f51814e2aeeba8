using System.Numerics;

namespace Tavro.Engine.Rendering;

public enum DecalShape { Disc, Ring, Box }

/// <summary>A mark on the ground: where a skill will strike, what is chosen, where something lands.</summary>
public sealed class Decal(DecalShape shape, Vector3 colour) : Effect
{
    private const float Lift = 0.04f;

    public DecalShape Shape { get; set; } = shape;
    public Vector3 Colour { get; set; } = colour;
    public float Alpha { get; set; } = 0.5f;

    /// <summary>Width and depth in metres; a disc takes the width as its diameter.</summary>
    public Vector2 Size { get; set; } = new(2);

    /// <summary>The slice of a disc, in degrees around where the object looks.</summary>
    public float Angle { get; set; } = 360;

    /// <summary>In the object's own space: a box usually lies before it.</summary>
    public Vector3 Offset { get; set; }

    public override void Draw(Brush brush)
    {
        var centre = Object.ToWorld(Offset) + new Vector3(0, Lift, 0);
        float radius = Size.X / 2 * Object.Scale.X;
        switch (Shape)
        {
            case DecalShape.Disc:
                brush.Disc(centre, radius, Object.Yaw, Angle, Colour, Alpha * 0.6f);
                if (Angle >= 360)
                    brush.Ring(centre, radius, Colour, Alpha, radius * 0.12f);
                break;
            case DecalShape.Ring: brush.Ring(centre, radius, Colour, Alpha, radius * 0.2f); break;
            case DecalShape.Box: DrawBox(brush, centre); break;
        }
    }

    private void DrawBox(Brush brush, Vector3 centre)
    {
        Vector3 right = Object.Right * Size.X / 2 * Object.Scale.X, ahead = Object.Forward * Size.Y / 2 * Object.Scale.Z;
        brush.Quad(centre - right - ahead, centre + right - ahead, centre + right + ahead, centre - right + ahead, Colour, Alpha * 0.35f, Alpha * 0.7f);
    }
}
