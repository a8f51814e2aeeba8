using System.Numerics;
using Tavro.Engine.Physics;

namespace Tavro.Engine.Rendering;

/// <summary>The island itself: its ground with the painted colours, and the sea around it.</summary>
public sealed class Landscape(HeightField field, Painting painting) : Component
{
    private const int PieceCells = 32;

    /// <summary>The ground in pieces, so that those out of sight are left out.</summary>
    public List<Mesh> Ground { get; } = BuildGround(field);
    public Mesh Sea { get; } = BuildSea(painting.Size * 2.5f);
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

    private static List<Mesh> BuildGround(HeightField field)
    {
        var pieces = new List<Mesh>();
        for (int z = 0; z < field.CellsZ; z += PieceCells)
            for (int x = 0; x < field.CellsX; x += PieceCells)
                pieces.Add(BuildPiece(field, x, z, Math.Min(PieceCells, field.CellsX - x), Math.Min(PieceCells, field.CellsZ - z)));
        return pieces;
    }

    private static Mesh BuildPiece(HeightField field, int fromX, int fromZ, int cellsX, int cellsZ) => Grid(cellsX, cellsZ, (x, z) =>
    {
        int i = fromX + x, j = fromZ + z;
        float west = field[Math.Max(i - 1, 0), j], east = field[Math.Min(i + 1, field.CellsX), j];
        float north = field[i, Math.Max(j - 1, 0)], south = field[i, Math.Min(j + 1, field.CellsZ)];
        return (new(field.Origin.X + i * field.Cell, field[i, j], field.Origin.Y + j * field.Cell), Vector3.Normalize(new(west - east, 2 * field.Cell, north - south)));
    });

    private static Mesh BuildSea(float size)
    {
        const int cells = 8;
        return Grid(cells, cells, (x, z) => (new((x / (float)cells - 0.5f) * size, 0, (z / (float)cells - 0.5f) * size), Vector3.UnitY));
    }

    /// <summary>Cut along the same diagonal as the height field, or feet would sink into it.</summary>
    private static Mesh Grid(int cellsX, int cellsZ, Func<int, int, (Vector3 Point, Vector3 Normal)> corner)
    {
        int side = cellsX + 1, count = side * (cellsZ + 1);
        var (points, normals, triangles) = (new Vector3[count], new Vector3[count], new List<int>());
        for (int i = 0; i < count; i++)
            (points[i], normals[i]) = corner(i % side, i / side);
        for (int z = 0; z < cellsZ; z++)
            for (int x = 0; x < cellsX; x++)
            {
                int at = z * side + x;
                triangles.AddRange([at, at + side + 1, at + 1, at, at + side, at + side + 1]);
            }
        return new(points, normals, new Vector2[count], new Rgba[count], [.. triangles]);
    }
}
