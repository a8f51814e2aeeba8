using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>The painted map of an island, north up, with the middle of the island in its middle.</summary>
public sealed class TavroIslandMinimap : TavroCore<TavroIslandMinimap>
{
    [Names<Sprite>] public required string Map { get; init; }

    /// <summary>How much of its sides a metre takes.</summary>
    public required float Scale { get; init; }

    public Vector2 Place(Vector3 place) => new Vector2(0.5f) + new Vector2(place.X, place.Z) * Scale;
}
