/*
 * Tests path finding on a grid laid over a physics world: the shape and status of paths, the
 * nearest place to stand, and whether a character that follows a path arrives. Each test builds
 * its ground by formula, adds boxes as bridges, piers or walls, and asks a NavGrid over it. One
 * NavPath is reused for several searches, so its corners are those of the latest one.
 */
using System.Numerics;
using Tavro.Engine.Physics;

namespace Tavro.Engine.Tests.Physics;

public class NavigationTests
{
    [Fact]
    public void Paths_are_pulled_tight_and_follow_what_is_built()
    {
        // Two banks with a river between them and one bridge.
        var world = Ground.World((x, _) => MathF.Abs(x) < 4 ? -3 : 0);
        // The planks reach from -5 to 5 across a river 8 wide, with their top at 0. The river bed
        // at -3 is below the water level of -1, so the bridge is the only way over.
        var bridge = Collider.Box(new(0, -0.1f, 5), new(10, 0.2f, 3));
        bridge.Layer = Layers.Terrain;
        world.Add(bridge);
        var grid = new NavGrid(world, new(-32), new(32)) { WaterLevel = -1 };
        var path = new NavPath();

        Assert.Equal(PathStatus.Complete, grid.FindPath(new(-10, 0, -10), new(10, 0, -10), path));
        Assert.InRange(path.Corners.Count, 3, 6);
        Assert.Contains(path.Corners, corner => MathF.Abs(corner.X) < 6 && corner.Z is > 3 and < 7);

        // The gate spans 3 to 7 in z and the bridge only 3.5 to 6.5, so nothing gets past. The
        // grid is not told of it, nor of its being switched off later; the next search has to
        // notice.
        var gate = world.Add(Collider.Box(new(0, 1, 5), new(0.5f, 2, 4)));
        Assert.Equal(PathStatus.Partial, grid.FindPath(new(-10, 0, -10), new(10, 0, -10), path));
        Assert.InRange(Vector3.Distance(path.Corners[^1], new(-4, 0, -10)), 0, 1.5f);      // the bank across from it
        gate.Enabled = false;
        Assert.Equal(PathStatus.Complete, grid.FindPath(new(-10, 0, -10), new(10, 0, -10), path));

        // The goal lies far outside the grid. The corners of the search before must be gone as
        // well.
        Assert.Equal(PathStatus.None, grid.FindPath(new(-10, 0, -10), new(999, 0, 999), path));
        Assert.Empty(path.Corners);
        // From the middle of the river the bank is 4 away: within 8, but not within 2.
        Assert.True(grid.Nearest(new(0, 0, -10), 8, out var bank) && MathF.Abs(bank.X) >= 4);
        Assert.False(grid.Nearest(new(0, 0, -10), 2, out _));
    }

    [Fact]
    public void Nobody_is_put_beside_the_planks_of_a_pier()
    {
        var world = Ground.World(static (_, _) => -3);
        var pier = Collider.Box(new(0, -0.1f, 0), new(1.7f, 0.2f, 10));      // its rims lie within cells whose middle is on it
        pier.Layer = Layers.Terrain;
        world.Add(pier);
        var grid = new NavGrid(world, new(-8), new(8)) { WaterLevel = -1 };
        // Goes over the pier and beyond both rims, at 0.85 each side, in small steps. Each place
        // found must have the planks under it, at 0, and not the bed at -3.
        for (float x = -2; x < 2; x += 0.03f)
            Assert.True(grid.Nearest(new(x, 0, 0), 3, out var place) && world.Ground(place, out var floor) && floor.Point.Y > -1, $"{place}");
    }

    [Fact]
    public void Planned_walks_arrive()
    {
        var world = Ground.World((x, z) => 2 * MathF.Sin(x * 0.2f) * MathF.Cos(z * 0.17f));
        // The fixed seed gives the same walls and walks in every run, so a failing walk can be
        // repeated.
        var chance = new Rng(3);
        for (int i = 0; i < 120; i++)
            world.Add(Collider.Box(new(chance.Range(-28f, 28), 1, chance.Range(-28f, 28)), new(chance.Range(1f, 4), 8, 1), chance.Range(0f, 180)));
        var grid = new NavGrid(world, new(-31), new(31));
        var path = new NavPath();
        int walked = 0;
        for (int i = 0; i < 60; i++)
        {
            Vector3 from = new(chance.Range(-25f, 25), 0, chance.Range(-25f, 25)), to = new(chance.Range(-25f, 25), 0, chance.Range(-25f, 25));
            // Walls may cut off a start or a goal, and such pairs are passed over. The count at
            // the end makes sure that more than half of the 60 were really walked.
            if (grid.FindPath(from, to, path) != PathStatus.Complete)
                continue;
            walked++;
            var mover = world.Walker(path.Corners[0]);
            foreach (var corner in path.Corners)
                WalkTo(mover, corner);
            var goal = path.Corners[^1];
            Assert.True(
                Vector3.Distance(mover.Position with { Y = 0 }, goal with { Y = 0 }) < 0.2f, $"walk {i} ended at {mover.Position} instead of {goal}");
            // Taken out of the world so that it does not stand in the way of the next walker.
            mover.Leave();
        }
        Assert.True(walked > 30);
    }

    private static void WalkTo(CharacterMover mover, Vector3 goal)
    {
        // A walker that is stuck gives up after 1500 moves, which at speed 4 and 60 moves a second
        // is 25 s or 100 units. The caller then sees that it did not arrive.
        for (int step = 0; step < 1500; step++)
        {
            var way = (goal - mover.Position) with { Y = 0 };
            if (way.Length() < 0.1f)
                return;
            mover.SimpleMove(Vector3.Normalize(way) * 4);
        }
    }
}
