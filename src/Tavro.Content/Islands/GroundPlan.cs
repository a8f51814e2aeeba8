using System.Numerics;
using Tavro.Content.Models;
using Tavro.Engine.Physics;
using Tavro.Engine.Rendering;
using Tavro.Game;
using static System.MathF;

namespace Tavro.Content.Islands;

/// <summary>The lie of an island's land as formulas of the place: height, paths, where grass grows, and the painted colours.</summary>
public abstract class GroundPlan
{
    private const float HeightCell = 0.5f;

    public Land Land { get; protected init; } = Land.Home;

    /// <summary>The length of its sides in metres, around the origin.</summary>
    public abstract float Size { get; }

    protected virtual Vector2[][] Paths => [];

    /// <summary>Boards or flagstones: all of it is in <see cref="PaintOver"/>, with straight joints that need a finer painting.</summary>
    public virtual bool IsFloor => false;

    /// <summary>Metres inland from the waterline; negative at sea.</summary>
    public abstract float Inland(float x, float z);

    /// <summary>The same as long as there is sand; more where grass begins.</summary>
    public virtual float Shore(float x, float z) => Inland(x, z);

    public abstract float Height(float x, float z);

    public Vector3 At(float x, float z) => new(x, Height(x, z), z);

    /// <summary>Metres from the middle of the nearest path.</summary>
    public virtual float PathDistance(float x, float z)
    {
        float best = float.MaxValue;
        var place = new Vector2(x, z);
        foreach (var path in Paths)
            for (int i = 0; i + 1 < path.Length; i++)
            {
                Vector2 start = path[i], way = path[i + 1] - start;
                best = Min(best, Vector2.Distance(place, start + way * Math.Clamp(Vector2.Dot(place - start, way) / way.LengthSquared(), 0, 1)));
            }
        return best;
    }

    /// <summary>How willingly grass grows here, 0 to 1.</summary>
    public virtual float Lush(float x, float z) =>
        Step(2.3f, 3.6f, Shore(x, z) + (Noise.Smooth(x, z) - 0.5f) * 1.2f)
            * Step(0.75f, 1.15f, PathDistance(x, z) + (Noise.Smooth(x * 1.6f, z * 1.6f) - 0.5f) * 0.5f);

    /// <summary>What one walks on.</summary>
    public virtual TGC.AreaType AreaAt(float x, float z) =>
        Inland(x, z) < 0 ? TGC.AreaType.Water : Shore(x, z) < 2.5f ? TGC.AreaType.Sand : PathDistance(x, z) < 0.75f ? TGC.AreaType.Rocky : TGC.AreaType.Grass;

    /// <summary>The same by the metre, as a map.</summary>
    public TGC.AreaType[,] BuildAreas()
    {
        int side = (int)Size;
        var areas = new TGC.AreaType[side, side];
        Parallel.For(0, side, row =>
        {
            for (int column = 0; column < side; column++)
                areas[row, column] = AreaAt(column + 0.5f - side / 2f, row + 0.5f - side / 2f);
        });
        return areas;
    }

    /// <summary>The ground to walk on, worked out once.</summary>
    public HeightField Field => field ??= BuildField();

    private HeightField BuildField()
    {
        int cells = (int)(Size / HeightCell);
        var heights = new float[(cells + 1) * (cells + 1)];
        Parallel.For(0, cells + 1, row =>
        {
            for (int column = 0; column <= cells; column++)
                heights[row * (cells + 1) + column] = Height(column * HeightCell - Size / 2, row * HeightCell - Size / 2);
        });
        return new(heights, cells, cells, HeightCell, new(-Size / 2));
    }

    public Painting BuildPainting() => new(Size, IsFloor ? PaintFloor : Paint, Height) { IsLoose = !IsFloor && Land.Cover == null, IsFine = IsFloor };

    private Vector3 PaintFloor(float x, float z) =>
        PaintOver(default, x, z, Noise.Cloud(x * 0.75f + 40, z * 0.75f)) * (0.93f + 0.14f * Noise.Cloud(x * 1.68f, z * 1.68f));

    /// <summary>Sand by the sea, grass inland, trodden paths with flat stones.</summary>
    private Vector3 Paint(float x, float z)
    {
        float fine = Noise.Cloud(x * 0.75f + 40, z * 0.75f), rough = Noise.Cloud(x * 2.6f, z * 2.6f + 9);
        float stroke = Noise.Smooth(x * 11 + fine * 6, z * 4.2f);      // short upright brush strokes

        float distance = PathDistance(x, z) + (fine - 0.5f) * 0.7f + (rough - 0.5f) * 0.3f;
        var worn = Ink.Mix(new(0.80f, 0.78f, 0.70f), Vector3.One, Step(0.76f, 1.3f, distance));
        var land = Ink.Mix(PaintPath(x, z, fine, stroke), PaintGrass(x, z, fine, stroke) * worn, Step(0.74f, 0.79f, distance));

        float inland = Inland(x, z), shore = Shore(x, z) + (fine - 0.5f) * 1.5f + (rough - 0.5f) * 0.5f;
        var sand = Ink.Mix(Land.SandWet, Land.Sand, Step(-0.2f, 0.9f, inland + (fine - 0.5f) * 0.4f))
            * (0.96f + 0.06f * Noise.Smooth(x * 2.2f + fine * 5, z * 9 + fine * 9));
        sand = Land.Beach?.Invoke(sand, x, z, inland) ?? sand;
        sand = Ink.Mix(sand, Land.Sand * new Vector3(0.93f, 0.9f, 0.82f), Step(2.2f, 2.5f, shore));
        var colour = PaintOver(Ink.Mix(sand, land, Step(2.5f, 2.58f, shore)), x, z, fine) * (0.93f + 0.14f * Noise.Cloud(x * 1.68f, z * 1.68f));
        return Land.Cover?.Invoke(colour, x, z, fine) ?? colour;
    }

    /// <summary>What an island has besides sand, grass and paths.</summary>
    /// <param name="fine">A soft cloud, 0 to 1, to break up edges.</param>
    protected virtual Vector3 PaintOver(Vector3 colour, float x, float z, float fine) => colour;

    private Vector3 PaintGrass(float x, float z, float fine, float stroke)
    {
        float broad = Noise.Cloud(x * 0.11f, z * 0.11f);
        var grass = Ink.Mix(Land.GrassDeep, Land.Grass, Step(0.28f, 0.62f, broad * 0.7f + fine * 0.3f));
        return Ink.Mix(grass, Land.GrassSun, Step(0.5f, 0.74f, broad * 0.4f + fine * 0.6f) * 0.85f) * (1 + Land.Strokes * (Step(0.3f, 0.75f, stroke) - 0.54f));
    }

    private Vector3 PaintPath(float x, float z, float fine, float stroke)
    {
        var path = Ink.Mix(Land.Path * 0.94f, Land.PathDry, fine) * (0.96f + stroke * 0.07f);
        var (near, gap, id) = Noise.Cells(x * 2.1f, z * 2.5f);
        bool isStone = id > 0.52f;
        return isStone
            ? Ink.Mix(path, Ink.Mix(Land.Paving, Ink.Cream, id * 0.7f) * (1.02f - near * 0.25f), Step(0.1f, 0.2f, gap) * Step(0.46f, 0.38f, near) * 0.4f)
            : path;
    }

    /// <summary>Rises softly from 0 to 1 between two values.</summary>
    public static float Step(float from, float to, float value)
    {
        value = Math.Clamp((value - from) / (to - from), 0, 1);
        return value * value * (3 - 2 * value);
    }
}
