using System.Numerics;
using Tavro.Engine;
using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>A map of tiles, always the same one, on which a block of them can be chosen.</summary>
public sealed class TavroIsometricMgr : TavroBehaviour
{
    public const int TILE_TYPE_GREEN = 0, TILE_TYPE_YELLOW = 1, TILE_TYPE_RED = 2;
    private const int Seed = 10111993;

    public required TavroIsometricSelector selectorObject { get; init; }

    /// <summary>Each builds a tile.</summary>
    public required Template[] gridObject { get; init; }
    public int totalRow { get; init; }
    public int totalCol { get; init; }
    public float tileSize { get; init; } = 1;

    /// <summary>So many rows and columns at the edge can never be chosen.</summary>
    public int tileOffset { get; init; } = 2;

    public TavroIsometricTile[,] tiles { get; private set; } = new TavroIsometricTile[0, 0];
    public bool IsSelectorActive { get; private set; }

    public void Init()
    {
        GenerateTile();
        selectorObject.Deactivate();
    }

    private void GenerateTile()
    {
        var random = new Rng(Seed);
        tiles = new TavroIsometricTile[totalRow, totalCol];
        for (int row = 0; row < totalRow; row++)
            for (int column = 0; column < totalCol; column++)
            {
                var tile = random.Pick(gridObject).Spawn(TavroIsometricTools.CartesianToIso(new(tileSize * column, tileSize * row, 0)), Object);
                tile.Name = $"{column},{row}";
                tiles[row, column] = tile.Get<TavroIsometricTile>();
            }
    }

    public void ActivateSelector(Vector2 size)
    {
        if (IsSelectorActive)
            return;
        IsSelectorActive = true;
        selectorObject.SetSize(size.X, size.Y, tileSize);
        selectorObject.Activate();
    }

    public void DeactivateSelector()
    {
        if (IsSelectorActive)
            selectorObject.Deactivate();
        IsSelectorActive = false;
    }

    public void ShowMapGrids()
    {
        foreach (var tile in tiles)
            tile.ShowGrid();
    }

    public void HideMapGrids()
    {
        foreach (var tile in tiles)
            tile.HideGrid();
    }

    /// <summary>A block of tiles from a place of the flat map lies within the part that can be chosen.</summary>
    public bool IsAllSelectionValid(float x, float y, float sizeX, float sizeY)
    {
        var first = TavroIsometricTools.GetTileCoords(new(x, y, 0), tileSize);
        return first.X >= tileOffset && first.Y >= tileOffset && first.X + (int)sizeX <= totalCol - tileOffset && first.Y + (int)sizeY <= totalRow - tileOffset;
    }
}
