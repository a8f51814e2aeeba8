using System.Numerics;
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Ground that can be tilled and built on, in cells of a metre.</summary>
public sealed class TavroStructureArea : TavroBehaviour
{
    [Names<SOIslandStructureAreaData>] public required string Definition { get; init; }

    /// <summary>Its corners on the ground.</summary>
    public required Vector2 Min { get; init; }
    public required Vector2 Max { get; init; }

    /// <summary>So much of it can be grown over by itself: between the trees there is room for another one, and for whoever fells them.</summary>
    private const float MostGrown = 0.3f;

    private readonly bool _canUseTools = true;

    /// <summary>Nothing is tilled or built here before the site that opens the ground is finished.</summary>
    public bool IsOpen => OpenedBy is null or { IsBuilt: true };

    /// <summary>Tools work here.</summary>
    public bool canUseTools { get => _canUseTools && IsOpen; init => _canUseTools = value; }
    public TavroInteractableObjectBuilder? OpenedBy { get; init; }

    public SOIslandStructureAreaData? Data => SOGameDatabase.core.GetIslandStructureAreaData(Definition);

    public bool Contains(Vector3 point) => point.X >= Min.X && point.X < Max.X && point.Z >= Min.Y && point.Z < Max.Y;

    /// <summary>Lets grow what has grown since somebody was last here.</summary>
    public void Activate()
    {
        var (save, world) = (TavroUserData.GetSelectedPlayerData()!, TavroWorldMgr.core!);
        if (Data is not { } data)
            return;
        var record = save.GetIslandStructureAreaData(Definition) ?? save.AddIslandStructureAreaData(Definition, save.currentDay + data.startDayOffset);
        if (!data.spawnVegetation)
            return;
        for (int cycle = Math.Max(1, data.spawnCycleInDays); save.currentDay - record.lastModifiedDay >= cycle; record.lastModifiedDay += cycle)
            for (int attempts = Random.Between(1, data.maxSpawnedPerDay); attempts > 0; attempts--)
                SpawnVegetation(world, data, record.lastModifiedDay);
    }

    /// <summary>One try on one cell: each kind has its own chance.</summary>
    private void SpawnVegetation(TavroWorldMgr world, SOIslandStructureAreaData data, int day)
    {
        var cell = new Vector3(Random.Between((int)Min.X, (int)Max.X - 1) + 0.5f, 0, Random.Between((int)Min.Y, (int)Max.Y - 1) + 0.5f);
        if (world.IsOccupied(cell) || FillsSquare(world, cell) || world.Objects.Count(item => item is TavroInteractableObjectVegetation && Contains(item.Object.Position)) >= (Max.X - Min.X) * (Max.Y - Min.Y) * MostGrown)
            return;
        // Whoever is asked first has the best chances, so each comes first in turn.
        for (int first = Random.Between(0, data.vegetationData.Length - 1), i = 0; i < data.vegetationData.Length; i++)
        {
            var entry = data.vegetationData[(first + i) % data.vegetationData.Length];
            if (entry.vegetationSOData is not { } kind || Random.Between(1, 100) > entry.percentage)
                continue;
            world.GrowNew(kind, cell, day);
            return;
        }
    }

    /// <summary>The last of four that touch: whoever stood between them could not get out.</summary>
    private static bool FillsSquare(TavroWorldMgr world, Vector3 cell)
    {
        for (int x = -1; x <= 1; x += 2)
            for (int z = -1; z <= 1; z += 2)
                if (world.IsOccupied(cell + new Vector3(x, 0, 0)) && world.IsOccupied(cell + new Vector3(0, 0, z)) && world.IsOccupied(cell + new Vector3(x, 0, z)))
                    return true;
        return false;
    }
}
