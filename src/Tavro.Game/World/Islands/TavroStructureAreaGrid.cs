using System.Numerics;
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>A cell of a structure area. They are counted from north to south, column after column.</summary>
public readonly record struct TavroStructureAreaGrid(TavroStructureArea parentArea, int gridIndex)
{
    public Vector3 Middle => new(parentArea.Min.X + gridIndex / parentArea.totalRow + 0.5f, 0, parentArea.Min.Y + gridIndex % parentArea.totalRow + 0.5f);

    /// <summary>Nothing stands there, and whoever walks by would still get out if something did.</summary>
    public bool isSpotEmpty => TavroWorldMgr.core is { } world && !world.IsOccupied(Middle) && !FillsSquare(world);

    /// <summary>Lets something wild grow there, if chance wants it: one try for each kind.</summary>
    /// <param name="day">Since when it grows.</param>
    public void SpawnVegetation(SOIslandStructureAreaData data, int day)
    {
        if (!isSpotEmpty)
            return;
        // Whoever is asked first has the best chances, so each comes first in turn.
        var random = GameLoop.Current.Random;
        for (int first = random.Between(0, data.vegetationData.Length - 1), i = 0; i < data.vegetationData.Length; i++)
        {
            var entry = data.vegetationData[(first + i) % data.vegetationData.Length];
            if (entry.vegetationSOData is not { } kind || random.Between(1, 100) > entry.percentage)
                continue;
            TavroWorldMgr.core!.GrowNew(kind, Middle, day);
            if (entry.consumeOnSpawn)
                return;
        }
    }

    /// <summary>The last of four that touch: whoever stood between them could not get out.</summary>
    private bool FillsSquare(TavroWorldMgr world)
    {
        var cell = Middle;
        for (int x = -1; x <= 1; x += 2)
            for (int z = -1; z <= 1; z += 2)
                if (world.IsOccupied(cell + new Vector3(x, 0, 0)) && world.IsOccupied(cell + new Vector3(0, 0, z))
                    && world.IsOccupied(cell + new Vector3(x, 0, z)))
                    return true;
        return false;
    }
}
