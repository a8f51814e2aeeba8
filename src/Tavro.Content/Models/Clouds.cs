using System.Numerics;
using Tavro.Engine.Rendering;

namespace Tavro.Content.Models;

/// <summary>
/// Clouds that hang above the eye: what is seen of them are their shadows. Their row repeats itself, so whoever moves it on by its length
/// sees no difference.
/// </summary>
public static class Clouds
{
    public const float Length = 46;

    private const int Laps = 3, Sides = 10;

    /// <summary>Where they hang: along the row, across it, and how large they are.</summary>
    private static readonly (float X, float Z, float Size)[] _places = [(2, -11, 1.25f), (12, -16, 0.8f), (22, -12.5f, 1), (32, -17, 1.1f), (41, -14, 0.9f)];

    private static readonly (float X, float Y, float Z, float Radius)[] _heap =
        [
            (-2.1f, 0, 0.1f, 0.8f), (-1.1f, 0.25f, -0.2f, 1.15f), (0.2f, 0.45f, 0.1f, 1.4f),
            (1.4f, 0.2f, -0.1f, 1.1f), (2.3f, 0, 0.15f, 0.7f), (0.5f, 0, 0.9f, 0.9f),
        ];

    public static Shape Row()
    {
        var row = new Shape();
        Vector3 shade = Ink.Hex(0xC3D6EA), light = Ink.Hex(0xFFFDF6);
        for (int lap = 0; lap < Laps; lap++)
            foreach (var (x, z, size) in _places)
                foreach (var puff in _heap)
                    row.Ball(x + (lap - Laps / 2f) * Length + puff.X * size, puff.Y * size, z + puff.Z * size, puff.Radius * size, puff.Radius * size * 0.72f,
                        puff.Radius * size, shade, light, Sides);
        return row;
    }
}
