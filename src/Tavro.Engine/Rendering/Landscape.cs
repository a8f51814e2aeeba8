using System.Numerics;
using Tavro.Engine.Physics;

namespace Tavro.Engine.Rendering;

/// <summary>The island itself: its ground with the painted colours, and the sea around it. A room has none.</summary>
public sealed class Landscape(HeightField field, Painting painting) : Component
{
    private const int PieceCells = 32;

    /// <summary>A corner whose normal rises less than this shows rock.</summary>
    private const float Steep = 0.83f;

    /// <summary>The ground above the sea in pieces, so that those out of sight are left out. Where it is steep it is a cliff.</summary>
    public List<Mesh> Ground { get; } = BuildGround(field, isSteep: false);
    public List<Mesh> Cliffs { get; } = BuildGround(field, isSteep: true);
    public IEnumerable<Mesh> Pieces => Ground.Concat(Cliffs);

    /// <summary>It reaches beyond every haze, and as far as a scene puts something out at sea.</summary>
    public Mesh Sea { get; } = BuildSea(MathF.Max(painting.Size * 2.5f, 800));
    public bool HasSea { get; init; } = true;
    public Painting Painting => painting;

    /// <summary>Two layers of rock, which shows wherever the ground is steep.</summary>
    public (Vector3 Dark, Vector3 Light) Rock { get; init; }

    public float HeightAt(float x, float z) => field.HeightAt(x, z);

    /// <summary>What the renderer keeps of the painting on the graphics card.</summary>
    public object? PaintingCopy { get; set; }

    protected override void OnEnable()
    {
        GameLoop.Current.Scenery.Landscape = this;
        GameLoop.Current.Scenery.ChangeStill();
    }

    protected override void OnDisable()
    {
        if (GameLoop.Current.Scenery.Landscape == this)
            GameLoop.Current.Scenery.Landscape = null;
    }

    private static List<Mesh> BuildGround(HeightField field, bool isSteep)
    {
        var pieces = new List<Mesh>();
        for (int z = 0; z < field.CellsZ; z += PieceCells)
            for (int x = 0; x < field.CellsX; x += PieceCells)
                if (BuildPiece(field, x, z, isSteep) is { Triangles.Length: > 0 } piece)
                    pieces.Add(piece);
        return pieces;
    }

    /// <summary>What the sea covers is left out.</summary>
    private static Mesh BuildPiece(HeightField field, int fromX, int fromZ, bool isSteep)
    {
        return Grid(Math.Min(PieceCells, field.CellsX - fromX), Math.Min(PieceCells, field.CellsZ - fromZ), CornerAt,
            (a, b, c) => MathF.Max(a.Point.Y, MathF.Max(b.Point.Y, c.Point.Y)) > 0
                && MathF.Min(a.Normal.Y, MathF.Min(b.Normal.Y, c.Normal.Y)) < Steep == isSteep);

        Corner CornerAt(int x, int z)
        {
            int i = fromX + x, j = fromZ + z;
            float west = field[Math.Max(i - 1, 0), j], east = field[Math.Min(i + 1, field.CellsX), j];
            float north = field[i, Math.Max(j - 1, 0)], south = field[i, Math.Min(j + 1, field.CellsZ)];
            return new(
                new(field.Origin.X + i * field.Cell, field[i, j], field.Origin.Y + j * field.Cell),
                Vector3.Normalize(new(west - east, 2 * field.Cell, north - south)));
        }
    }

    private static Mesh BuildSea(float size)
    {
        const int cells = 8;
        return Grid(
            cells, cells, (x, z) => new(new((x / (float)cells - 0.5f) * size, 0, (z / (float)cells - 0.5f) * size), Vector3.UnitY), static (_, _, _) => true);
    }

    /// <summary>Cut along the same diagonal as the height field, or feet would sink into it.</summary>
    /// <param name="belongs">Whether the triangle of these corners is wanted.</param>
    private static Mesh Grid(int cellsX, int cellsZ, Func<int, int, Corner> cornerAt, Func<Corner, Corner, Corner, bool> belongs)
    {
        int side = cellsX + 1;
        var corners = new Corner[side * (cellsZ + 1)];
        for (int i = 0; i < corners.Length; i++)
            corners[i] = cornerAt(i % side, i / side);
        var (used, triangles) = (new List<Corner>(), new List<int>());
        var numbers = new int[corners.Length];      // among those used, from 1
        for (int z = 0; z < cellsZ; z++)
            for (int x = 0; x < cellsX; x++)
            {
                int at = z * side + x;
                Add(at, at + side + 1, at + 1);
                Add(at, at + side, at + side + 1);
            }
        return new(
            [.. used.Select(corner => corner.Point)], [.. used.Select(corner => corner.Normal)], new Vector2[used.Count], new Rgba[used.Count], [.. triangles]);

        void Add(int a, int b, int c)
        {
            if (!belongs(corners[a], corners[b], corners[c]))
                return;
            foreach (int corner in (ReadOnlySpan<int>)[a, b, c])
            {
                if (numbers[corner] == 0)
                {
                    used.Add(corners[corner]);
                    numbers[corner] = used.Count;
                }
                triangles.Add(numbers[corner] - 1);
            }
        }
    }

    private readonly record struct Corner(Vector3 Point, Vector3 Normal);
}
