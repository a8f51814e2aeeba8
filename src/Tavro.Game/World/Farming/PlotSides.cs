namespace Tavro.Game;

/// <summary>Where other plots lie beside one.</summary>
[Flags]
public enum PlotSides
{
    None = 0,
    North = 1,
    East = 2,
    South = 4,
    West = 8,
    All = North | East | South | West,
}
