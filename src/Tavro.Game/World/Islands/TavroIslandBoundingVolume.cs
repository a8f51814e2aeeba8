using System.Numerics;

namespace Tavro.Game;

/// <summary>The camera's focus stays within this part of the island.</summary>
public sealed class TavroIslandBoundingVolume : TavroCore<TavroIslandBoundingVolume>
{
    public required (Vector2 Min, Vector2 Max) Bounds { get; init; }
}
