using System.Numerics;

namespace Tavro.Game;

/// <summary>Where players come out on this island: for each way in as many places as there are players.</summary>
public sealed class TavroIslandPlayerSpawnPoints : TavroCore<TavroIslandPlayerSpawnPoints>
{
    public required Dictionary<TavroTeleportPositions, Vector3[]> Places { get; init; }

    /// <summary>A way without places of its own counts as the first one.</summary>
    public Vector3 GetTransformPosition(TavroTeleportPositions.TeleportDirection direction, int index, int teleportIndex = 0)
    {
        var places = Places.GetValueOrDefault(new(direction, teleportIndex)) ?? Places.Values.FirstOrDefault() ?? [default];
        return places[Math.Min(index, places.Length - 1)];
    }
}
