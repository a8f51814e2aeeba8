/*
 * Covers a block of tiles with pooled markers and tints them by the type of the tile below.
 * SetSize lays the markers out row by row, and CheckSelectorValidation relies on that order to
 * find the tile of each. The combined answer stays in IsAllSelectorValid until the next check.
 */
using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Rendering;
using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>Lies over the chosen tiles and says by its colours which of them can be had.</summary>
public sealed class TavroIsometricSelector : TavroBehaviour
{
    private static readonly Vector3 _green = new(0.4f, 1, 0.45f), _yellow = new(1, 0.88f, 0.35f), _red = new(1, 0.35f, 0.28f);

    private readonly List<SceneObject> selectors = [];

    /// <summary>Builds what covers one tile.</summary>
    public required Template isoSelectorTF { get; init; }

    /// <summary>A tile that can be walked on but not built on is told from one that is blocked.</summary>
    public bool showWalkableSelector { get; init; }
    /// <summary>
    /// Separate from the tileOffset of TavroIsometricMgr: if the two differ, the colours and
    /// IsAllSelectionValid disagree about the edge.
    /// </summary>
    public int tileOffset { get; init; } = 2;
    public int curSizeX { get; private set; }
    public int curSizeY { get; private set; }
    public bool IsAllSelectorValid { get; private set; }

    public void Activate() => Object.Active = true;
    public void Deactivate() => Object.Active = false;

    public void SetSize(float sizeX, float sizeY, float tileSize)
    {
        // The old markers go back to the pool first, since the list must hold exactly one block.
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
        // Without tiles the last answer stands; going on would call an empty block valid.
        if (curSizeX == 0 || curSizeY == 0)
            return;
        IsAllSelectorValid = true;
        for (int i = 0; i < selectors.Count; i++)
        {
            // Undoes the row by row order: with curSizeX 3, marker 4 lies one row and one column
            // from the start.
            int row = curRow + i / curSizeX, column = curCol + i % curSizeX;
            bool isInside = row >= tileOffset && column >= tileOffset && row < totalRow - tileOffset && column < totalCol - tileOffset;
            // Outside the edge the array is not read. With 10 rows and an offset of 2, rows 2 to 7
            // count as inside.
            int type = isInside ? tiles[row, column].tileType : TavroIsometricMgr.TILE_TYPE_RED;
            // A yellow tile spoils the block even when it is shown in yellow.
            IsAllSelectorValid &= type == TavroIsometricMgr.TILE_TYPE_GREEN;
            selectors[i].Get<Model>().Tint.Colour = type == TavroIsometricMgr.TILE_TYPE_GREEN ? _green
                : type == TavroIsometricMgr.TILE_TYPE_YELLOW && showWalkableSelector ? _yellow
                : _red;
        }
    }
}
