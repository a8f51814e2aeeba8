using System.Numerics;

namespace Tavro.Engine.Rendering;

/// <summary>
/// The colours of the ground, seen from above: a formula, and soft patches dabbed over it (the shade under trees and walls, tilled soil).
/// Nobody works it out before a renderer asks, and then on all cores.
/// </summary>
public sealed class Painting(float size, Func<float, float, Vector3> colour, Func<float, float, float> height)
{
    private const float DeepestSea = 2;

    private readonly record struct Patch(Vector2 Centre, Vector2 Radius, Vector3 Colour, float Strength, bool Multiplies);

    private readonly List<Patch> _patches = [];
    private Task<Rgba[]>? _pixels;
    private int _side;

    /// <summary>The length of its sides in metres; it lies around the origin.</summary>
    public float Size => size;

    /// <summary>Sand, soil and grass, on which grains and blades show close up; not boards or a carpet.</summary>
    public bool IsLoose { get; init; } = true;

    /// <summary>With twice as many pixels along each side. Only for what is quickly painted.</summary>
    public bool IsFine { get; init; }

    public void Dab(float x, float z, float width, float depth, Vector3 colour, float strength, bool multiplies = true) =>
        _patches.Add(new(new(x, z), new(width, depth), colour, strength, multiplies));

    public Vector3 ColourAt(float x, float z)
    {
        var painted = colour(x, z);
        foreach (var patch in _patches)
            painted = Apply(patch, painted, x, z);
        return painted;
    }

    /// <summary>Begins the work and tells whether it is done; <paramref name="side"/> is the number of pixels along each side.</summary>
    public bool Prepare(int side)
    {
        if (_pixels == null || _side != side)
        {
            _pixels = Task.Run(() => Paint(side));
            _side = side;
        }
        return _pixels.IsCompleted;
    }

    /// <summary>All pixels, row by row; their alpha holds the depth of the sea.</summary>
    public Rgba[] Pixels(int side)
    {
        Prepare(side);
        var pixels = _pixels!.Result;
        _pixels = null;      // from here on the graphics card has them
        return pixels;
    }

    private Rgba[] Paint(int side)
    {
        var painted = new Vector3[side * side];
        float ToWorld(int pixel) => ((pixel + 0.5f) / side - 0.5f) * size;
        Parallel.For(0, side, row =>
        {
            for (int column = 0; column < side; column++)
                painted[row * side + column] = colour(ToWorld(column), ToWorld(row));
        });
        foreach (var patch in _patches)
        {
            int Pixel(float world) => Math.Clamp((int)((world / size + 0.5f) * side), 0, side - 1);
            for (int row = Pixel(patch.Centre.Y - patch.Radius.Y); row <= Pixel(patch.Centre.Y + patch.Radius.Y); row++)
                for (int column = Pixel(patch.Centre.X - patch.Radius.X); column <= Pixel(patch.Centre.X + patch.Radius.X); column++)
                    painted[row * side + column] = Apply(patch, painted[row * side + column], ToWorld(column), ToWorld(row));
        }
        var pixels = new Rgba[side * side];
        Parallel.For(0, side, row =>
        {
            for (int column = 0; column < side; column++)
                pixels[row * side + column] = Rgba.From(painted[row * side + column], -height(ToWorld(column), ToWorld(row)) / DeepestSea);
        });
        return pixels;
    }

    private static Vector3 Apply(Patch patch, Vector3 painted, float x, float z)
    {
        float distance = ((new Vector2(x, z) - patch.Centre) / patch.Radius).Length();
        if (distance >= 1)
            return painted;
        float inside = Math.Clamp((1 - distance) / 0.65f, 0, 1);
        return Vector3.Lerp(painted, patch.Multiplies ? painted * patch.Colour : patch.Colour, patch.Strength * inside * inside * (3 - 2 * inside));
    }
}
