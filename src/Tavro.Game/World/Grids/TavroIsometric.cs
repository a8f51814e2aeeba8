using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

public enum IsoDirection { North, East, South, West, Up, Down }

/// <summary>Between a flat map and its picture from the side, where a tile is twice as wide as high.</summary>
public static class TavroIsometricTools
{
    /// <summary>The third part is the second again: what lies farther up is drawn first.</summary>
    public static Vector3 CartesianToIso(Vector3 flat) => new(flat.X - flat.Y, (flat.X + flat.Y) / 2, (flat.X + flat.Y) / 2);

    public static Vector3 IsoToCartesian(Vector3 iso) => new((iso.X + 2 * iso.Y) / 2, (2 * iso.Y - iso.X) / 2, 0);

    /// <summary>Column and row.</summary>
    public static Vector3 GetTileCoords(Vector3 position, float tileSize) => new(MathF.Round(position.X / tileSize), MathF.Round(position.Y / tileSize), 0);

    public static Vector3 GetPositionFromTileCoords(int row, int column, float tileSize) => new(column * tileSize, row * tileSize, 0);

    public static Vector3 VectorToIsoDirection(IsoDirection direction) => direction switch
    {
        IsoDirection.North => Vector3.UnitX, IsoDirection.East => -Vector3.UnitY, IsoDirection.South => -Vector3.UnitX,
        IsoDirection.West => Vector3.UnitY, IsoDirection.Up => Vector3.UnitZ, IsoDirection.Down => -Vector3.UnitZ,
    };
}

/// <summary>A tile of the map.</summary>
public sealed class TavroIsometricTile : TavroBehaviour
{
    /// <summary>One of the <c>TILE_TYPE</c> numbers of the map.</summary>
    public int tileType { get; init; }

    /// <summary>The lines around it.</summary>
    public SceneObject? grid { get; init; }

    public void ShowGrid() => grid?.Active = true;
    public void HideGrid() => grid?.Active = false;
}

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

/// <summary>Lies over the chosen tiles and says by its colours which of them can be had.</summary>
public sealed class TavroIsometricSelector : TavroBehaviour
{
    private static readonly Vector3 _green = new(0.4f, 1, 0.45f), _yellow = new(1, 0.88f, 0.35f), _red = new(1, 0.35f, 0.28f);

    private readonly List<SceneObject> selectors = [];

    /// <summary>Builds what covers one tile.</summary>
    public required Template isoSelectorTF { get; init; }

    /// <summary>A tile that can be walked on but not built on is told from one that is blocked.</summary>
    public bool showWalkableSelector { get; init; }
    public int tileOffset { get; init; } = 2;
    public int curSizeX { get; private set; }
    public int curSizeY { get; private set; }
    public bool IsAllSelectorValid { get; private set; }

    public void Activate() => Object.Active = true;
    public void Deactivate() => Object.Active = false;

    public void SetSize(float sizeX, float sizeY, float tileSize)
    {
        RemoveAllSelectors();
        (curSizeX, curSizeY) = ((int)sizeX, (int)sizeY);
        for (int row = 0; row < curSizeY; row++)
            for (int column = 0; column < curSizeX; column++)
            {
                selectors.Add(Pools.Game.Spawn(isoSelectorTF, TavroIsometricTools.CartesianToIso(new(column * tileSize, row * tileSize, 0)), Object));
                selectors[^1].Get<Model>().Tint.Colour = _green;
            }
    }

    public void RemoveAllSelectors()
    {
        foreach (var selector in selectors)
            Pools.Game.Despawn(selector);
        selectors.Clear();
    }

    public void CheckSelectorValidation(int curRow, int curCol, int totalRow, int totalCol, TavroIsometricTile[,] tiles)
    {
        if (curSizeX == 0 || curSizeY == 0)
            return;
        IsAllSelectorValid = true;
        for (int i = 0; i < selectors.Count; i++)
        {
            int row = curRow + i / curSizeX, column = curCol + i % curSizeX;
            bool isInside = row >= tileOffset && column >= tileOffset && row < totalRow - tileOffset && column < totalCol - tileOffset;
            int type = isInside ? tiles[row, column].tileType : TavroIsometricMgr.TILE_TYPE_RED;
            IsAllSelectorValid &= type == TavroIsometricMgr.TILE_TYPE_GREEN;
            selectors[i].Get<Model>().Tint.Colour = type == TavroIsometricMgr.TILE_TYPE_GREEN ? _green : type == TavroIsometricMgr.TILE_TYPE_YELLOW && showWalkableSelector ? _yellow : _red;
        }
    }
}
