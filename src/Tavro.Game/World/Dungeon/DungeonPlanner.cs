using Tavro.Engine;
using static Tavro.Game.TGC.DungeonSpecialArea;

namespace Tavro.Game;

/// <summary>
/// Lays out a level: the same seed and depth give the same one. Each room has a lot of its own on a board, and grows from a neighbour, so that
/// everything hangs together; a few more corridors make rounds. Then the rooms learn what they are for, and how large.
/// </summary>
internal sealed class DungeonPlanner
{
    private const int Board = 4, WidestRoom = 8, DeepestRoom = 7, Gap = 3, CorridorWidth = 2;
    private const int FewestRooms = 9, MostRooms = 13;

    private static readonly (int X, int Y)[] _ways = [(1, 0), (0, 1), (-1, 0), (0, -1)];

    private readonly Rng _random;
    private readonly int _depth;
    private readonly DungeonCell?[,] _lots = new DungeonCell?[Board, Board];

    /// <summary>Empty lots through which a corridor leads: two never cross.</summary>
    private readonly bool[,] _crossed = new bool[Board, Board];
    private readonly List<DungeonCell> _rooms = [], _corridors = [];
    private readonly Dictionary<DungeonCell, (int X, int Y)> _lotOf = [];

    private DungeonPlanner(int seed, int depth) => (_random, _depth) = (new Rng(seed), depth);

    /// <param name="depth">1 for the first level. Deeper ones have more rooms, more of them locked, and more to find.</param>
    public static DungeonModel Plan(int seed, int depth)
    {
        var planner = new DungeonPlanner(seed, depth);
        planner.Grow(Math.Min(MostRooms, FewestRooms + Math.Min(depth - 1, 3) + planner._random.Between(0, 1)));
        planner.AddRounds(2 + Math.Min(depth / 2, 2));
        planner.GiveKinds();
        planner.Lock();
        foreach (var room in planner._rooms)
            room.Area = planner.Measure(room);
        foreach (var corridor in planner._corridors)
            corridor.Area = planner.Connect(corridor.Neighbours[0].Area, corridor.Neighbours[1].Area);
        return new(planner._rooms, planner._corridors);
    }

    private void Grow(int count)
    {
        AddRoom((_random.Range(0, Board), _random.Range(0, Board)));
        while (_rooms.Count < count)
        {
            var room = _random.Pick(_rooms);
            var (x, y) = _lotOf[room];
            var (stepX, stepY) = _random.Pick(_ways);
            if (IsOnBoard(x + stepX, y + stepY) && _lots[x + stepX, y + stepY] == null)
                Link(room, AddRoom((x + stepX, y + stepY)));
        }
    }

    private static bool IsOnBoard(int x, int y) => x is >= 0 and < Board && y is >= 0 and < Board;

    private DungeonCell AddRoom((int X, int Y) lot)
    {
        var room = new DungeonCell();
        _rooms.Add(room);
        _lotOf[room] = lot;
        return _lots[lot.X, lot.Y] = room;
    }

    private void Link(DungeonCell a, DungeonCell b)
    {
        a.Neighbours.Add(b);
        b.Neighbours.Add(a);
        _corridors.Add(new() { Neighbours = { a, b } });
    }

    /// <summary>Where a way ends in two rooms, they are joined first: nobody likes to walk back.</summary>
    private void AddRounds(int count)
    {
        List<(DungeonCell From, DungeonCell To, List<(int X, int Y)> Across)> choices = [];
        foreach (var room in _rooms)
            foreach (var way in _ways.AsSpan(0, 2))
                if (FindNext(room, way) is var (next, across) && !room.Neighbours.Contains(next))
                    choices.Insert(_random.Between(0, choices.Count), (room, next, across));
        for (; count > 0 && choices.Count > 0; count--)
        {
            var best = choices.MinBy(choice => choice.From.Neighbours.Count + choice.To.Neighbours.Count);
            Link(best.From, best.To);
            foreach (var (x, y) in best.Across)
                _crossed[x, y] = true;
            choices.RemoveAll(choice => choice == best || choice.Across.Exists(lot => _crossed[lot.X, lot.Y]));
        }
    }

    /// <summary>The next room that way, and the empty lots before it.</summary>
    private (DungeonCell Room, List<(int X, int Y)> Across)? FindNext(DungeonCell room, (int X, int Y) way)
    {
        List<(int, int)> across = [];
        var (x, y) = _lotOf[room];
        for (x += way.X, y += way.Y; IsOnBoard(x, y); x += way.X, y += way.Y)
        {
            if (_lots[x, y] is { } next)
                return (next, across);
            across.Add((x, y));
        }
        return null;
    }

    /// <summary>Whoever walks to the end of a way finds something there. Strays live where one has to pass.</summary>
    private void GiveKinds()
    {
        var ends = DungeonModel.FindFurthestRooms(_rooms);
        (ends[0].Kind, ends[1].Kind) = (Start, Boss);
        List<TGC.DungeonSpecialArea> finds = [Chest, Resources, Event];
        if (_depth > 1)
            finds.Add(Resources);
        if (_depth > 2)
            finds.Add(Chest);
        var others = _rooms.Except(ends).OrderBy(room => room.Neighbours.Count).ToList();
        for (int i = 0; i < others.Count; i++)
            others[i].Kind = i < finds.Count ? finds[i] : others[i].Neighbours.Count == 1 ? finds[i % 2] : Monster;
    }

    /// <summary>Of the rooms with strays those are locked behind which most lies. What opens them is kept where one can go without them.</summary>
    private void Lock()
    {
        var start = _rooms.Find(room => room.Kind == Start)!;
        var far = DungeonModel.CountDoors(start).Where(reached => reached.Doors > 1).Select(reached => reached.Room).ToHashSet();
        var locked = _rooms.Where(room => room.Kind == Monster && far.Contains(room))
            .OrderBy(room => DungeonModel.CountDoors(start, shut => shut == room).Count)
            .Take(_depth > 2 ? 2 : 1)
            .ToList();
        foreach (var room in locked)
            room.Kind = MonsterLockedRoom;
        var before = DungeonModel.CountDoors(start, static room => room.Kind == MonsterLockedRoom)
            .Select(reached => reached.Room)
            .Where(static room => room.Kind is not (Start or Boss))
            .ToList();
        foreach (var (i, room) in locked.Index())
            room.OpenedFrom = before[^Math.Min(i + 1, before.Count)];
    }

    /// <summary>Its size by what it is for, somewhere on its lot.</summary>
    private GridArea Measure(DungeonCell room)
    {
        var (least, most) = room.Kind switch
        {
            Start => ((6, 6), (6, 6)), Boss => ((WidestRoom, DeepestRoom), (WidestRoom, DeepestRoom)), MonsterLockedRoom => ((7, 6), (WidestRoom, DeepestRoom)),
            Monster => ((6, 5), (WidestRoom, DeepestRoom)), Chest or Event or Empty => ((5, 5), (6, 5)), Resources => ((5, 5), (7, 6)),
        };
        int width = _random.Between(least.Item1, most.Item1), height = _random.Between(least.Item2, most.Item2);
        var (x, y) = _lotOf[room];
        // The middle of the board is the middle of the world.
        int left = x * (WidestRoom + Gap) - (Board * (WidestRoom + Gap) - Gap) / 2, top = y * (DeepestRoom + Gap) - (Board * (DeepestRoom + Gap) - Gap) / 2;
        return new(left + _random.Between(0, WidestRoom - width), top + _random.Between(0, DeepestRoom - height), width, height);
    }

    /// <summary>Straight from one to the other: rooms are so large that neighbours always face each other.</summary>
    private GridArea Connect(GridArea a, GridArea b)
    {
        if (a.Bottom <= b.Y || b.Bottom <= a.Y)
        {
            var (upper, lower) = a.Y < b.Y ? (a, b) : (b, a);
            return new(Align(a.X, a.Right, b.X, b.Right), upper.Bottom, CorridorWidth, lower.Y - upper.Bottom);
        }
        var (west, east) = a.X < b.X ? (a, b) : (b, a);
        return new(west.Right, Align(a.Y, a.Bottom, b.Y, b.Bottom), east.X - west.Right, CorridorWidth);
    }

    private int Align(int from, int to, int otherFrom, int otherTo) => _random.Between(Math.Max(from, otherFrom), Math.Min(to, otherTo) - CorridorWidth);
}
