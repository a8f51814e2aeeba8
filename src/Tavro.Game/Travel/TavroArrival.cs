using System.Numerics;

namespace Tavro.Game;

/// <summary>Where the players come out: an island, and the side or the very place.</summary>
public sealed record TavroArrival(
    SOIslandData Island, TavroTeleportPositions.TeleportDirection Direction = TavroTeleportPositions.TeleportDirection.None, Vector3? Position = null)
{
    /// <summary>Which of several ways in on that side.</summary>
    public int TeleportIndex { get; init; }

    /// <summary>Which level of a generated island: 1 is the first one under the stairs.</summary>
    public int Depth { get; init; } = 1;

    /// <summary>What is loaded instead of the island's own scene.</summary>
    public string Scene { get; init; } = "";
}
