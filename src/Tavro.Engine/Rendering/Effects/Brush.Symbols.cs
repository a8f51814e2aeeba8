using System.Numerics;
using static System.MathF;

namespace Tavro.Engine.Rendering;

/// <summary>Small flat pictures, each told from the others at the size of a thumbnail.</summary>
public enum Symbol { Dot, Spark, Star, Flake, Heart, Plus, Flame, Drop, Leaf, Chip, Page, Bang, Zed, Puff }

/// <summary>Three tones of one thing: where light falls, as it is, and in its own shade.</summary>
public readonly record struct Inks(Vector3 Light, Vector3 Main, Vector3 Deep);

/// <summary>Symbols, clouds and what lies on the ground.</summary>
public sealed partial class Brush
{
    private const float Lift = 0.06f, ShoreLevel = -0.2f, Sunk = 0.45f, Chest = 1.3f;

    /// <summary>Each is made of pieces that are seen whole from their own middle.</summary>
    private static readonly Vector2[][][] _symbols =
    [
        [Points(8, 1)], [Points(4, 0.26f)], [Points(5, 0.48f)], [Points(6, 0.36f)],
        [[.. Enumerable.Range(0, 16).Select(i => Heart(i * Tau / 16))]],
        [[new(-0.34f, 1), new(0.34f, 1), new(0.34f, 0.34f), new(1, 0.34f), new(1, -0.34f), new(0.34f, -0.34f),
            new(0.34f, -1), new(-0.34f, -1), new(-0.34f, -0.34f), new(-1, -0.34f), new(-1, 0.34f), new(-0.34f, 0.34f)]],
        [[new(0.2f, 1.45f), new(0.22f, 0.75f), new(0.55f, 0.95f), new(0.78f, 0.1f), new(0.6f, -0.55f), new(0, -0.85f),
            new(-0.62f, -0.5f), new(-0.8f, 0.15f), new(-0.62f, 0.75f), new(-0.3f, 0.42f), new(-0.18f, 0.95f)]],
        [[new(0, 1.25f), new(0.3f, 0.55f), new(0.6f, 0), new(0.5f, -0.5f), new(0, -0.75f), new(-0.5f, -0.5f), new(-0.6f, 0), new(-0.3f, 0.55f)]],
        [[new(0, 1.1f), new(0.38f, 0.35f), new(0.34f, -0.4f), new(0, -1.1f), new(-0.34f, -0.4f), new(-0.38f, 0.35f)]],
        [[new(-0.1f, 0.9f), new(0.75f, 0.3f), new(0.45f, -0.7f), new(-0.7f, -0.45f)]],
        [[new(-0.72f, 0.95f), new(0.72f, 0.95f), new(0.72f, -0.95f), new(-0.72f, -0.95f)]],
        [[new(-0.36f, 1.2f), new(0.36f, 1.2f), new(0.18f, -0.25f), new(-0.18f, -0.25f)], [.. Points(6, 1).Select(p => p * 0.27f - new Vector2(0, 0.75f))]],
        [[new(-0.75f, 0.85f), new(0.75f, 0.85f), new(0.75f, 0.45f), new(-0.75f, 0.45f)],
            [new(0.2f, 0.45f), new(0.75f, 0.45f), new(-0.2f, -0.45f), new(-0.75f, -0.45f)],
            [new(-0.75f, -0.45f), new(0.75f, -0.45f), new(0.75f, -0.85f), new(-0.75f, -0.85f)]],
    ];

    private Landscape? _land;

    /// <summary>A little above the ground at that place, if what it belongs to stands on the ground and not on a bridge or a floor; or above the sea.</summary>
    public Vector3 OnGround(Vector3 point, bool isOnLand = true)
    {
        const float sea = 0;
        float height = _land == null ? point.Y : MathF.Max(sea, isOnLand ? _land.HeightAt(point.X, point.Z) : point.Y);
        return point with { Y = height + Lift };
    }

    /// <summary>Also what is shown at the middle of a unit belongs to the ground below it; over water there is a bridge.</summary>
    /// <param name="below">What is higher lies on something else. Whoever knows that he means the feet says less.</param>
    public bool StandsOnLand(Vector3 place, float below = Chest) =>
        _land != null && _land.HeightAt(place.X, place.Z) is > ShoreLevel and var height && place.Y - height > -Sunk && place.Y - height < below;

    /// <summary>A symbol that faces the camera, lighter in its middle.</summary>
    /// <param name="flip">From 1 to -1 and back it turns over like a sheet of paper.</param>
    public void Draw(Symbol symbol, Vector3 centre, float size, float turn, in Inks inks, float alpha, float flip = 1)
    {
        if (symbol == Symbol.Puff)
        {
            Puff(centre, size, turn, inks, alpha);
            return;
        }
        var (sin, cos) = SinCos(turn);
        Vector3 across = (Right * cos + Up * sin) * size * flip, along = (Up * cos - Right * sin) * size;
        foreach (var piece in _symbols[(int)symbol])
        {
            Fan(piece, centre, across, along, 1, flip < 0 ? inks.Deep : inks.Main, Vector3.Lerp(inks.Main, inks.Deep, 0.6f), alpha);
            if (size > 0.07f)
                // Lit from above, like everything.
                Fan(piece, centre + (Up * 0.13f - Right * 0.08f) * size, across, along, 0.5f, inks.Light, inks.Light, alpha);
        }
    }

    /// <summary>A small cloud of three bulges, light above and shaded below, with a soft rim.</summary>
    private void Puff(Vector3 centre, float radius, float turn, in Inks inks, float alpha)
    {
        const int sides = 9;
        const float core = 0.66f, dent = 0.76f;
        var middle = Rgba.From(Vector3.Lerp(inks.Main, inks.Light, 0.5f), alpha);
        Vector3 before = default;
        Rgba shadeBefore = default, clearBefore = default;
        for (int i = 0; i <= sides; i++)
        {
            var (sin, cos) = SinCos(turn + i * Tau / sides);
            var way = (Right * cos + Up * sin) * (i % 3 == 0 ? radius * dent : radius);
            var tone = Vector3.Lerp(inks.Deep, inks.Light, 0.5f + 0.5f * sin);
            Rgba shade = Rgba.From(tone, alpha), clear = Rgba.From(tone, 0);
            if (i > 0)
            {
                Triangle(centre, centre + before * core, centre + way * core, middle, shadeBefore, shade);
                Triangle(centre + before * core, centre + way * core, centre + way, shadeBefore, shade, clear);
                Triangle(centre + before * core, centre + way, centre + before, shadeBefore, clear, clearBefore);
            }
            before = way;
            shadeBefore = shade;
            clearBefore = clear;
        }
    }

    private void Fan(Vector2[] corners, Vector3 centre, Vector3 across, Vector3 along, float scale, Vector3 inner, Vector3 outer, float alpha)
    {
        var middle = Vector2.Zero;
        foreach (var corner in corners)
            middle += corner / corners.Length;
        Vector3 At(Vector2 corner) => centre + across * (middle.X + (corner.X - middle.X) * scale) + along * (middle.Y + (corner.Y - middle.Y) * scale);
        Rgba light = Rgba.From(inner, alpha), dark = Rgba.From(outer, alpha);
        for (int i = 0; i < corners.Length; i++)
            Triangle(At(middle), At(corners[i]), At(corners[(i + 1) % corners.Length]), light, dark, dark);
    }

    /// <summary>A star with so many points; with an inner radius of 1 it is round.</summary>
    private static Vector2[] Points(int count, float inner) =>
        [.. Enumerable.Range(0, count * 2).Select(i => new Vector2(Sin(i * PI / count), Cos(i * PI / count)) * (i % 2 == 0 ? 1 : inner))];

    private static Vector2 Heart(float a) => new Vector2(16 * Pow(Sin(a), 3), 13 * Cos(a) - 5 * Cos(2 * a) - 2 * Cos(3 * a) - Cos(4 * a)) / 16;
}
