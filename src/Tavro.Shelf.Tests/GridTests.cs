/*
 * Checks what works on grids: finding ways on a map with a wall, the heap that orders nodes by
 * cost, and the isometric tiles with their selector. The way test sends requests through
 * TavroPathRequestMgr and steps the game until the callbacks have answered, then lets a unit walk
 * the same way. The heap test needs no game, while the tile test builds whole maps and compares
 * them.
 */
using System.Numerics;
using Tavro.Content;
using Tavro.Engine;
using Tavro.Engine.Rendering;
using Tavro.Game;
using Tavro.Testing;

namespace Tavro.Shelf.Tests;

public class GridTests
{
    [Fact]
    public void Ways_are_answered_in_turn_and_lead_round_what_is_blocked()
    {
        using var game = new TestGame(Controls.Table);
        // The grid must not build itself on awake, because the map comes from OverrideGridSettings
        // below.
        var grid = new TavroMapGrid { gridWorldSize = new(8, 8), createGridOnAwake = false };
        new SceneObject("grid") { Components = { grid, new TavroPathfinding(), new TavroPathRequestMgr() } }.Spawn();
        int[,] map = new int[8, 8];
        // Blocks column 4 from y 0 to 6 and leaves a single gap at (4, 7), so each way from left
        // to right has to go through there.
        for (int y = 0; y < 7; y++)
            map[4, y] = 2;
        grid.OverrideGridSettings(map, 1, null);

        List<string> answers = [];
        // Notes the path's length, both flags and the cost of its last node. path[^1] relies on
        // the path never being empty: the two failing requests below still get one point.
        void Ask(int fromX, int fromY, int toX, int toY) =>
            TavroPathRequestMgr.RequestPath(grid.gridData[fromX, fromY].worldPosition, grid.gridData[toX, toY].worldPosition,
                (path, success, isThere) => answers.Add($"{path.Length} {success} {isThere} {grid.NodeFromWorldPoint(path[^1]).gCost}"));
        Ask(0, 0, 3, 1);
        Ask(2, 2, 2, 2);
        Ask(0, 0, 4, 0);
        Ask(3, 0, 5, 0);
        game.Run(GameLoop.StepTime);
        // Requests are spread over the steps, so one step may not answer two of them.
        Assert.True(answers.Count < 2);
        game.Run(0.2);
        // A straight step costs 10 and a diagonal one 14. From (0,0) to (3,1) that is 14+10+10 =
        // 34. From (3,0) to (5,0) it is six up, two diagonals through the gap and six down: 120+28
        // = 148 in 14 steps. The second request starts at its goal and the third ends in the wall,
        // so their costs are cut off before comparing.
        Assert.Equal(
            ["3 True False 34", "1 False True", "1 False False", "14 True False 148"],
            answers.Select((answer, i) => i is 1 or 2 ? answer[..answer.LastIndexOf(' ')] : answer));

        var goal = new SceneObject("goal") { LocalPosition = grid.gridData[5, 0].worldPosition }.Spawn();
        var walker = new SceneObject("walker") { LocalPosition = grid.gridData[3, 0].worldPosition, Components = { new TavroMapUnit { target = goal } } }
            .Spawn();
        // The way round the wall has 14 steps; a unit that walked straight through would be at the
        // goal far too early.
        game.Run(0.3);
        Assert.NotEqual(goal.Position, walker.Position);      // the wall is between them
        game.Run(1.5);
        Assert.Equal(goal.Position, walker.Position);
    }

    [Fact]
    public void The_heap_gives_the_cheapest_node_and_of_equals_the_nearer_one()
    {
        var heap = new TavroHeap<TavroMapNode>(64);
        var random = new Rng(5);
        // Fills the heap to exactly its capacity. The small range of costs makes ties likely,
        // which the second half of the order needs.
        for (int i = 0; i < 64; i++)
            heap.Add(new(true, default, i, 0) { gCost = random.Between(0, 20), hCost = random.Between(0, 20) });
        List<(int, int)> order = [];
        // "is var" always matches and only gives the node a name, so the default branch is never
        // taken.
        while (heap.Count > 0)
            order.Add(heap.RemoveFirst() is var node ? (node.fCost, node.hCost) : default);
        // Tuples sort by their first item and then by the second, so among equal fCost the smaller
        // hCost must come out first.
        Assert.Equal(order.Order(), order);
    }

    [Fact]
    public void Tiles_are_the_same_in_every_run_and_none_is_chosen_at_the_edge()
    {
        // Halves go to the even neighbour: 2.5 becomes 2 and 3.5 becomes 4.
        Assert.Equal(new Vector3(2, 4, 0), TavroIsometricTools.GetTileCoords(new(2.5f, 3.5f, 0), 1));
        var flat = new Vector3(3, 5, 0);
        Assert.Equal(flat, TavroIsometricTools.IsoToCartesian(TavroIsometricTools.CartesianToIso(flat)));
        Assert.Equal(
            (-Vector3.UnitY, Vector3.UnitZ),
            (TavroIsometricTools.VectorToIsoDirection(IsoDirection.East), TavroIsometricTools.VectorToIsoDirection(IsoDirection.Up)));

        using var game = new TestGame(Controls.Table);
        var cover = new Template(
            "cover", static () => new SceneObject("cover") { Components = { new Model(new Shape().Box(0, 0, 0, 1, 1, 1, Vector3.One).Build()) } });
        Template[] kinds = [.. Enumerable.Range(0, 3)
            .Select(type => new Template($"tile {type}", () => new SceneObject("tile") { Components = { new TavroIsometricTile { tileType = type } } }))];
        // Builds a new map on each call. The selector is spawned first because the map is given
        // it, and Init is called by hand once the map is spawned.
        TavroIsometricMgr Make()
        {
            var selector = new TavroIsometricSelector { isoSelectorTF = cover };
            new SceneObject("selector") { Components = { selector } }.Spawn();
            var map = new TavroIsometricMgr { selectorObject = selector, gridObject = kinds, totalRow = 8, totalCol = 8 };
            new SceneObject("map") { Components = { map } }.Spawn();
            map.Init();
            return map;
        }
        var first = Make();
        // Two maps made one after the other have to agree tile by tile, so the choice of types may
        // not depend on when a map is made.
        Assert.Equal(
            first.tiles.Cast<TavroIsometricTile>().Select(tile => tile.tileType), Make().tiles.Cast<TavroIsometricTile>().Select(tile => tile.tileType));
        // The second selection starts at index 1, which is on the map but already too near its
        // edge.
        Assert.Equal(
            (true, false, false), (first.IsAllSelectionValid(2, 2, 4, 4), first.IsAllSelectionValid(1, 2, 2, 2), first.IsAllSelectionValid(3, 3, 4, 1)));

        first.ActivateSelector(new(2, 1));
        // A two-dimensional array is walked with the last index running fastest, so i = 19 is tile
        // [2, 3].
        foreach (var (i, tile) in first.tiles.Cast<TavroIsometricTile>().Index())
            if (i / 8 is >= 2 and < 6 && i % 8 is >= 2 and < 5)
            {
                first.selectorObject.CheckSelectorValidation(i / 8, i % 8, 8, 8, first.tiles);
                // Both covered tiles have to be of type 0; one of another type spoils the
                // selection.
                Assert.Equal(tile.tileType == 0 && first.tiles[i / 8, i % 8 + 1].tileType == 0, first.selectorObject.IsAllSelectorValid);
            }
    }
}
