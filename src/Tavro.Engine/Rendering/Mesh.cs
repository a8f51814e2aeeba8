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

    /// <summary>So many corners have a box of their own. They follow each other, so they nearly always lie side by side.</summary>
    private const int Together = 16 * 3;

    /// <param name="effects">x: how far the wind moves it, or the number of the bone; y: how much it glows.</param>
    public Mesh(Vector3[] points, Vector3[] normals, Vector2[] effects, Rgba[] colours, int[] triangles, IReadOnlyDictionary<string, Vector3>? sockets = null)
    {
        if (points.Length > MostCorners)
            throw new ArgumentException(
                $"A mesh of {points.Length} corners is too large: the graphics card counts to {MostCorners}. Build it in pieces.", nameof(points));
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

    /// <summary>A person could stand behind it.</summary>
    public bool IsTall => Max.Y - Min.Y > 1.4f;

    /// <summary>What the renderer keeps of it on the graphics card.</summary>
    public object? Copy { get; set; }

    /// <summary>Several in one, each at its place.</summary>
    public static Mesh Join(params ReadOnlySpan<(Mesh Mesh, Matrix4x4 At)> parts)
    {
        List<Vector3> points = [], normals = [];
        List<Vector2> effects = [];
        List<Rgba> colours = [];
        List<int> triangles = [];
        foreach (var (mesh, at) in parts)
        {
            int first = points.Count;
            points.AddRange(mesh.Points.Select(point => Vector3.Transform(point, at)));
            normals.AddRange(mesh.Normals.Select(normal => Vector3.Normalize(Vector3.TransformNormal(normal, at))));
            effects.AddRange(mesh.Effects);
            colours.AddRange(mesh.Colours);
            triangles.AddRange(mesh.Triangles.Select(index => index + first));
        }
        return new([.. points], [.. normals], [.. effects], [.. colours], [.. triangles]);
    }

    /// <summary>The same, to be seen from within.</summary>
    public Mesh InsideOut()
    {
        int[] turned = Array.ConvertAll(Triangles, static index => (int)index);
        for (int i = 0; i < turned.Length; i += 3)
            (turned[i], turned[i + 1]) = (turned[i + 1], turned[i]);
        return new(Points, Array.ConvertAll(Normals, static normal => -normal), Effects, Colours, turned, Sockets);
    }

    /// <summary>Whether it stands in the way from one point to another.</summary>
    /// <param name="place">Where it is.</param>
    public bool IsBetween(Vector3 from, Vector3 to, in Matrix4x4 place)
    {
        // First the ball around it, then boxes, then each triangle: nothing is hidden by the empty corners of a box.
        Vector3 middle = Vector3.Transform(Middle, place), way = to - from;
        float nearest = Math.Clamp(Vector3.Dot(middle - from, way) / way.LengthSquared(), 0, 1);
        if (Vector3.Distance(from + way * nearest, middle) > Radius * new Vector3(place.M11, place.M12, place.M13).Length()
            || !Matrix4x4.Invert(place, out var back))
            return false;
        Vector3 start = Vector3.Transform(from, back), along = Vector3.TransformNormal(way, back);
        if (!MayCross(start, along, (Min, Max)))
            return false;
        for (int i = 0; i < Triangles.Length; i += 3)
            if (i % Together == 0 && !MayCross(start, along, Boxes[i / Together]))
                i += Together - 3;
            else if (Crosses(start, along, Points[Triangles[i]], Points[Triangles[i + 1]], Points[Triangles[i + 2]]))
                return true;
        return false;
    }

    private (Vector3 Min, Vector3 Max)[] Boxes => field ??=
    [
        .. Triangles.Chunk(Together).Select(corners =>
            (corners.Select(corner => Points[corner]).Aggregate(Vector3.Min), corners.Select(corner => Points[corner]).Aggregate(Vector3.Max))),
    ];

    /// <summary>Whether a way comes through a box.</summary>
    private static bool MayCross(Vector3 start, Vector3 along, in (Vector3 Min, Vector3 Max) box)
    {
        Vector3 low = (box.Min - start) / along, high = (box.Max - start) / along, enters = Vector3.Min(low, high), leaves = Vector3.Max(low, high);
        // A way along a side of the box gives no number there, and is looked at more closely.
        return !(MathF.Max(MathF.Max(enters.X, enters.Y), MathF.Max(enters.Z, 0)) > MathF.Min(MathF.Min(leaves.X, leaves.Y), MathF.Min(leaves.Z, 1)));
    }

    private static bool Crosses(Vector3 start, Vector3 along, Vector3 a, Vector3 b, Vector3 c)
    {
        Vector3 right = b - a, up = c - a, across = Vector3.Cross(along, up), to = start - a;
        float size = Vector3.Dot(right, across);
        if (MathF.Abs(size) < 1e-9f)
            return false;
        float x = Vector3.Dot(to, across) / size;
        if (x is < 0 or > 1)
            return false;
        var turned = Vector3.Cross(to, right);
        float y = Vector3.Dot(along, turned) / size, way = Vector3.Dot(up, turned) / size;
        return y >= 0 && x + y <= 1 && way is > 0 and < 1;
    }
}
