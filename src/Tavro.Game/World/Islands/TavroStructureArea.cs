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

    /// <summary>Its cells, from west to east and from north to south.</summary>
    public int totalColumn => (int)(Max.X - Min.X);
    public int totalRow => (int)(Max.Y - Min.Y);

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

    /// <summary>False when its definition wants no cells.</summary>
    public bool GenerateGrids()
    {
        if (Data is { hasArea: true })
            return true;
        Log.Error($"Generate Grids Failed: This is not farming area!! ({Definition})");
        return false;
    }

    /// <summary>Lets grow what has grown since somebody was last here.</summary>
    public void Activate()
    {
        var (save, world) = (TavroUserData.GetSelectedPlayerData()!, TavroWorldMgr.core!);
        if (Data is not { } data)
            return;
        var record = save.Islands.GetIslandStructureAreaData(Definition)
            ?? save.Islands.AddIslandStructureAreaData(Definition, save.currentDay + data.startDayOffset);
        if (!data.spawnVegetation)
            return;
        for (int cycle = Math.Max(1, data.spawnCycleInDays); save.currentDay - record.lastModifiedDay >= cycle; record.lastModifiedDay += cycle)
            for (int attempts = Random.Between(1, data.maxSpawnedPerDay); attempts > 0; attempts--)
            {
                int column = Random.Between(0, totalColumn - 1), row = Random.Between(0, totalRow - 1);
                if (!IsGrownOver(world))
                    new TavroStructureAreaGrid(this, column * totalRow + row).SpawnVegetation(data, record.lastModifiedDay);
            }
    }

    private bool IsGrownOver(TavroWorldMgr world) =>
        world.Objects.Count(item => item is TavroInteractableObjectVegetation && Contains(item.Object.Position)) >= totalColumn * totalRow * MostGrown;
}
