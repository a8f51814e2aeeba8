using System.Numerics;

namespace Tavro.Game;

/// <summary>A level as it was laid out: rooms first, then the corridors between them.</summary>
public sealed class DungeonModel(IReadOnlyList<DungeonCell> rooms, IReadOnlyList<DungeonCell> corridors)
{
    /// <summary>Metres along a square of the grid.</summary>
    public const float CellSize = 2;

    public IReadOnlyList<DungeonCell> Rooms { get; } = rooms;
    public IReadOnlyList<DungeonCell> Corridors { get; } = corridors;
    public IEnumerable<DungeonCell> Cells => Rooms.Concat(Corridors);

    public static (Vector2 Min, Vector2 Max) Place(DungeonCell cell) =>
        (new Vector2(cell.Area.X, cell.Area.Y) * CellSize, new Vector2(cell.Area.Right, cell.Area.Bottom) * CellSize);

    /// <summary>The two rooms with the most doors between them; none in a level with a single room.</summary>
    public static IReadOnlyList<DungeonCell> FindFurthestRooms(IReadOnlyList<DungeonCell> rooms)
    {
        (DungeonCell, DungeonCell)? furthest = null;
        int most = 0;
        foreach (var from in rooms)
            foreach (var (room, doors) in CountDoors(from))
                if (doors > most)
                    (most, furthest) = (doors, (from, room));
        return furthest is var (first, last) ? [first, last] : [];
    }

    /// <summary>Every room that can be reached from one, the nearest first, and how many corridors lie between.</summary>
    /// <param name="isShut">Rooms that nobody enters.</param>
    public static List<(DungeonCell Room, int Doors)> CountDoors(DungeonCell from, Func<DungeonCell, bool>? isShut = null)
    {
        List<(DungeonCell Room, int Doors)> reached = [(from, 0)];
        HashSet<DungeonCell> seen = [from];
        for (int i = 0; i < reached.Count; i++)
            foreach (var next in reached[i].Room.Neighbours)
                if (isShut?.Invoke(next) != true && seen.Add(next))
                    reached.Add((next, reached[i].Doors + 1));
        return reached;
    }
}
