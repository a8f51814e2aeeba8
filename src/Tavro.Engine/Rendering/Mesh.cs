using System.Numerics;

namespace Tavro.Engine.Rendering;

/// <summary>A colour as the graphics card reads it.</summary>
public readonly record struct Rgba(byte R, byte G, byte B, byte A)
{
    public static Rgba From(Vector3 colour, float alpha = 1)
    {
        colour = Vector3.Clamp(colour, Vector3.Zero, Vector3.One) * 255;
        return new((byte)colour.X, (byte)colour.Y, (byte)colour.Z, (byte)(Math.Clamp(alpha, 0, 1) * 255));
    }
}

/// <summary>The triangles of a model. Colour lies in the corners, so that the whole game has one material.</summary>
public sealed class Mesh
{
    private const int MostCorners = ushort.MaxValue;

    /// <param name="effects">x: how far the wind moves it, or the number of the bone; y: how much it glows.</param>
    public Mesh(Vector3[] points, Vector3[] normals, Vector2[] effects, Rgba[] colours, int[] triangles, IReadOnlyDictionary<string, Vector3>? sockets = null)
    {
        if (points.Length > MostCorners)
            throw new ArgumentException($"A mesh of {points.Length} corners is too large: the graphics card counts to {MostCorners}. Build it in pieces.", nameof(points));
        (Points, Normals, Effects, Colours, Sockets) = (points, normals, effects, colours, sockets ?? new Dictionary<string, Vector3>());
        Triangles = Array.ConvertAll(triangles, index => (ushort)index);
        if (points.Length > 0)
            (Min, Max) = (points.Aggregate(Vector3.Min), points.Aggregate(Vector3.Max));
    }

    public Vector3[] Points { get; }
    public Vector3[] Normals { get; }
    public Vector2[] Effects { get; }
    public Rgba[] Colours { get; }
    public ushort[] Triangles { get; }

    /// <summary>Named places on the model: "hand.R", "flame", "smoke".</summary>
    public IReadOnlyDictionary<string, Vector3> Sockets { get; }

    public Vector3 Min { get; }
    public Vector3 Max { get; }
    public Vector3 Middle => (Min + Max) / 2;
    public float Radius => Vector3.Distance(Min, Max) / 2;

    /// <summary>What the renderer keeps of it on the graphics card.</summary>
    public object? Copy { get; set; }
}
