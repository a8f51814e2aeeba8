/*
 * Plans many dungeon levels from seeds and checks each for faults in shape and for rooms that
 * can't be reached, and also runs the manager in a game for a level that can't be made. FindFault
 * does the checking: it returns the first fault as text, or null, so that a failing test can name
 * both seed and fault. It looks at geometry first, then at the kinds of rooms, and last walks the
 * level as a player would.
 */
using Tavro.Content;
using Tavro.Engine;
using Tavro.Testing;
using static Tavro.Game.TGC.DungeonSpecialArea;

namespace Tavro.Game.Tests.Core;

public class DungeonTests
{
    [Fact]
    public void Ten_thousand_levels_hold_together_and_can_all_be_finished()
    {
        for (int seed = 0; seed < 10_000; seed++)
        {
            // Depth runs from 1 to 5 with the seed, so each depth gets 2,000 levels.
            var model = DungeonPlanner.Plan(seed, depth: seed % 5 + 1);
            string? fault = FindFault(model);
            Assert.True(fault == null, $"Level {seed}: {fault}");
        }
    }

    [Fact]
    public void Deeper_levels_have_more_rooms_and_the_same_seed_gives_the_same_level()
    {
        float[] rooms =
            [.. Enumerable.Range(1, 4).Select(depth => (float)Enumerable.Range(0, 200).Average(seed => DungeonPlanner.Plan(seed, depth).Rooms.Count))];
        // The averages for depths 1 to 4 must already be in rising order; equal neighbours would
        // pass, which is why the next line also asks for a clear distance between first and last.
        Assert.Equal(rooms.Order(), rooms);
        Assert.True(rooms[3] > rooms[0] + 2);
        Assert.Equal(DungeonPlanner.Plan(7, 2).Cells.Select(cell => cell.Area), DungeonPlanner.Plan(7, 2).Cells.Select(cell => cell.Area));
    }

    [Fact]
    public void Where_no_level_can_be_made_one_gets_in_all_the_same()
    {
        using var game = new TestGame(Controls.Table);
        GameData.Open(game.Loop);
        var dungeon = new TavroDungeonMgr();
        new SceneObject("dungeon") { Components = { dungeon } }.Spawn();
        dungeon.InitializeDungeon(new(new() { id = "nowhere" }));
        game.Run(0.2);
        // Even without a level the change of scene takes its time: it still runs after 0.2 seconds
        // and must be over after 0.4.
        Assert.True(TavroGameData.IsIslandGeneratingAndTransitioning());
        game.Run(0.2);
        Assert.False(TavroGameData.IsIslandGeneratingAndTransitioning());
    }

    private static string? FindFault(DungeonModel model)
    {
        var cells = model.Cells.ToList();
        for (int i = 0; i < cells.Count; i++)
            for (int j = 0; j < i; j++)
                if (cells[i].Area.Overlaps(cells[j].Area))
                    return "two rooms or corridors overlap";
        if (model.Rooms.Count is < 9 or > 13 || model.Rooms.Any(room => room.Area is not { Width: >= 5 and <= 8, Height: >= 5 and <= 7 }))
            return "a size is wrong";
        if (model.Corridors.Any(corridor => corridor.Area is not ({ Width: 2, Height: > 0 } or { Width: > 0, Height: 2 })
            || !corridor.Neighbours.All(room => Touch(corridor.Area, room.Area))))
            return "a corridor ends at a wall";
        if (Enum.GetValues<TGC.DungeonSpecialArea>().Any(kind => kind != Empty && model.Rooms.All(room => room.Kind != kind)))
            return "a kind of room is missing";
        // A room with one neighbour is a dead end, so it has to hold more than monsters or
        // nothing.
        if (model.Rooms.Any(room => room.Neighbours.Count == 1 && room.Kind is Monster or Empty))
            return "a way ends with nothing to find";

        // Go as far as one can, open what is opened from there, and go on.
        var start = model.Rooms.Single(room => room.Kind == Start);
        HashSet<DungeonCell> open = [];
        int reached = 0;
        while (true)
        {
            // Rooms opened from elsewhere block the way until they are in the open set. If A opens
            // B and B opens C, the walk sees start and A, then B, then C, and stops when a round
            // adds nothing. Rooms that can only be opened from behind each other leave the count
            // short of the total.
            var seen = DungeonModel.CountDoors(start, room => room.OpenedFrom != null && !open.Contains(room)).Select(found => found.Room).ToList();
            if (seen.Count == reached)
                return reached == model.Rooms.Count ? null : "a room stays shut";
            reached = seen.Count;
            open.UnionWith(model.Rooms.Where(room => room.OpenedFrom is { } from && seen.Contains(from)));
        }
    }

    /// <summary>Along a whole side of a corridor's end, not only at a corner.</summary>
    private static bool Touch(GridArea a, GridArea b) =>
        a.Width == 2 && (a.Bottom == b.Y || b.Bottom == a.Y) && a.X >= b.X && a.Right <= b.Right
            || a.Height == 2 && (a.Right == b.X || b.Right == a.X) && a.Y >= b.Y && a.Bottom <= b.Bottom;
}
