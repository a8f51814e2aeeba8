namespace Tavro.Game;

/// <summary>Where players come out: on a side of an island, and which of several ways there.</summary>
public readonly record struct TavroTeleportPositions(TavroTeleportPositions.TeleportDirection direction, int index = 0)
{
    /// <summary>The side of an island on which players come out. None is its own place: the porch, the bed, the ring.</summary>
    public enum TeleportDirection { None, North, NorthWest, West, SouthWest, South, SouthEast, East, NorthEast }

    public static implicit operator TavroTeleportPositions(TeleportDirection direction) => new(direction);
}
