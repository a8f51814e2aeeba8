using System.Numerics;

namespace Tavro.Game;

/// <summary>Ground that can be tilled and built on, in cells of a metre.</summary>
public sealed class TavroStructureArea : TavroBehaviour
{
    public required string Definition { get; init; }

    /// <summary>Its corners on the ground.</summary>
    public required Vector2 Min { get; init; }
    public required Vector2 Max { get; init; }

    public bool canUseTools { get; init; } = true;

    public SOIslandStructureAreaData? Data => SOGameDatabase.core.GetIslandStructureAreaData(Definition);

    public bool Contains(Vector3 point) => point.X >= Min.X && point.X < Max.X && point.Z >= Min.Y && point.Z < Max.Y;

    /// <summary>Catches up with the days that nobody was here.</summary>
    public void Activate()
    {
        var save = TavroUserData.GetSelectedPlayerData()!;
        _ = save.GetIslandStructureAreaData(Definition) ?? save.AddIslandStructureAreaData(Definition, save.currentDay);
        foreach (var plot in TavroWorldMgr.core!.Plots.Where(plot => Contains(plot.Object.Position)).ToList())
            plot.CatchUp();
    }
}
