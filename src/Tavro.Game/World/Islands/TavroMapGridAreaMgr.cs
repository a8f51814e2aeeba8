using System.Numerics;

namespace Tavro.Game;

/// <summary>What the ground of an island is made of, in squares around its middle. Steps sound by it.</summary>
public sealed class TavroMapGridAreaMgr : TavroCore<TavroMapGridAreaMgr>
{
    private readonly TGC.AreaType[,] _mapData;

    /// <param name="mapData">By row, from north to south, and column.</param>
    public TavroMapGridAreaMgr(TGC.AreaType[,] mapData, float cellSize)
    {
        (_mapData, this.cellSize, totalRow, totalColumn) = (mapData, cellSize, mapData.GetLength(0), mapData.GetLength(1));
        (halfWidth, halfHeight) = (cellSize * totalColumn / 2, cellSize * totalRow / 2);
    }

    public float cellSize { get; }
    public int totalColumn { get; }
    public int totalRow { get; }

    /// <summary>From the middle to the eastern and to the southern edge.</summary>
    public float halfWidth { get; }
    public float halfHeight { get; }

    /// <summary>Null beyond the edge.</summary>
    public TGC.AreaType? GetMapDataValue(Vector3 position) => GetMapDataValue(RowOf(position), ColumnOf(position));
    public TGC.AreaType? GetMapDataValue(int row, int column) => IsInRange(row, column) ? _mapData[row, column] : null;

    /// <summary>Beyond the edge nothing changes.</summary>
    public void SetMapDataValue(Vector3 position, TGC.AreaType value)
    {
        if (IsInRange(RowOf(position), ColumnOf(position)))
            _mapData[RowOf(position), ColumnOf(position)] = value;
    }

    public bool IsInRange(int row, int column) => row >= 0 && row < totalRow && column >= 0 && column < totalColumn;

    private int ColumnOf(Vector3 position) => (int)MathF.Floor((position.X + halfWidth) / cellSize);
    private int RowOf(Vector3 position) => (int)MathF.Floor((position.Z + halfHeight) / cellSize);
}
