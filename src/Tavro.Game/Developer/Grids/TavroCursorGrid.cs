using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Physics;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>A cloth of nine by nine points that lies over the ground under the pointer.</summary>
public sealed class TavroCursorGrid : Effect
{
    private const int Points = 9, Middle = Points / 2;
    private const float Alpha = 0.4f;

    private static readonly Vector3 _colour = new(1, 0.86f, 0.3f);

    /// <summary>The ground of the scene, unless another one is given.</summary>
    public HeightField? terrain { get; set; }

    /// <summary>From point to point, in steps of the ground's own grid.</summary>
    public float indicatorSize { get; init; } = 1;
    public float indicatorOffsetY { get; init; } = 5;

    public Vector3 rayHitPoint { get; private set; }
    public Vector3[,] mapGrid { get; } = new Vector3[Points, Points];

    protected override void OnStart() =>
        terrain ??= Scenes.All<Hull>().Select(static hull => hull.Collider.Field).FirstOrDefault(static field => field != null);

    protected override void OnUpdate()
    {
        if (terrain == null || !WorldPointer.Find(out var hit))
            return;
        rayHitPoint = hit.Point;
        CalculateGrid(terrain);
    }

    /// <summary>At the edge of the ground its last height goes on.</summary>
    private void CalculateGrid(HeightField ground)
    {
        float x = Math.Clamp(MathF.Round((rayHitPoint.X - ground.Origin.X) / ground.Cell), 0, ground.CellsX);
        float z = Math.Clamp(MathF.Round((rayHitPoint.Z - ground.Origin.Y) / ground.Cell), 0, ground.CellsZ);
        for (int row = 0; row < Points; row++)
            for (int column = 0; column < Points; column++)
            {
                float atX = x + indicatorSize * (column - Middle), atZ = z + indicatorSize * (row - Middle);
                float height = ground[(int)Math.Clamp(atX, 0, ground.CellsX), (int)Math.Clamp(atZ, 0, ground.CellsZ)];
                mapGrid[column, row] = new(ground.Origin.X + atX * ground.Cell, height + indicatorOffsetY, ground.Origin.Y + atZ * ground.Cell);
            }
    }

    public override void Draw(Brush brush)
    {
        for (int row = 0; row < Points - 1; row++)
            for (int column = 0; column < Points - 1; column++)
                WorldPointer.DrawSquare(
                    brush, mapGrid[column, row], mapGrid[column, row + 1], mapGrid[column + 1, row + 1], mapGrid[column + 1, row], _colour, Alpha);
    }
}
