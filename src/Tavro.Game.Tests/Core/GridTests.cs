/*
 * Lays a grid of four by four cells over ground with one spike and one house, and compares a map
 * of the usable cells with the expected one.
 */
using Tavro.Content;
using Tavro.Engine;
using Tavro.Engine.Physics;
using Tavro.Testing;

namespace Tavro.Game.Tests.Core;

public class GridTests
{
    [Fact]
    public void One_can_build_on_level_ground_where_nothing_stands()
    {
        using var game = new TestGame(Controls.Table);
        float[] heights = new float[21 * 21];
        // Sample 12 of row 10 lies at x = 2, z = 0, as the ground starts at -10. This corner
        // belongs to cells (3, 1) and (3, 2), so both are refused.
        heights[12 + 10 * 21] = 1;
        var target = new SceneObject("target").Spawn();
        new SceneObject("ground") { Layer = Layers.Terrain, Components = { new Hull(Collider.Terrain(new(heights, 20, 20, 1, new(-10)))) } }.Spawn();
        new SceneObject("house") { LocalPosition = new(-1.5f, 0, -1.5f), Layer = Layers.Buildings, Components = { new Hull(Collider.Box(new(0.8f, 2, 0.8f))) } }
            .Spawn();
        var grid = new TavroTerrainGrid { totalColumn = 4, totalRow = 4, targetTransform = target };
        new SceneObject("grid") { Components = { grid } }.Spawn();
        game.Run(0.1);
        string[] rows = [.. Enumerable.Range(0, 4).Select(z => string.Concat(Enumerable.Range(0, 4).Select(x => grid.IsCellValid(x, z) ? '.' : '#')))];
        // Each text is one z, read along x; the house fills cell (0, 0).
        Assert.Equal(["#...", "...#", "...#", "...."], rows);
    }
}
