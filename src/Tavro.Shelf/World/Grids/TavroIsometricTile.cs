using Tavro.Engine;
using Tavro.Game;

namespace Tavro.Shelf;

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
