/*
 * Walks characters through small worlds and compares where they end with positions worked out from
 * the boxes' faces and a body radius of 0.5. Walk covers a span of time in one call, SimpleMove a
 * single step, and Move a plain distance. Bodies that overlap are parted by the world's own Step,
 * so the tests with two walkers must call it. The last test takes the same walker through scene
 * objects, loading and path finding.
 */
using System.Numerics;
using Tavro.Engine.Physics;

namespace Tavro.Engine.Tests.Physics;

public class WalkerTests
{
    [Fact]
    public void Walls_stop_him_and_let_him_slide_along_with_full_side_speed()
    {
        var world = Ground.World();
        for (int i = -10; i < 10; i++)      // a row of flush boxes has no edges to catch on
            world.Add(Collider.Box(new(5, 1, i), new(2, 2, 1)));
        var walker = world.Walker(default);
        walker.Walk(new(6, 0, 0), seconds: 2);
        // The boxes are 2 wide around x 5, so their face is at 4, and a radius of 0.5 stops him at
        // 3.5.
        Assert.Equal(3.5f, walker.Position.X, 1e-2f);
        walker.Walk(new(6, 0, 6), seconds: 1);
        // He still pushes into the wall with 6 a second, yet covers the full 6 units along it. The
        // row reaches to z 9.5, so he does not come to its end.
        Assert.Equal(6, walker.Position.Z, 1e-1f);

        world.Add(Collider.Box(new(-10, 1, 0), new(0.1f, 2, 20)));
        walker.Position = default;
        // One single move of 30 units against a wall 0.1 thick: testing only the end of the move
        // would miss it. The near face is at -9.95, and the radius makes that -9.45.
        walker.Move(new(-30, 0, 0));
        Assert.Equal(-9.45f, walker.Position.X, 1e-2f);      // nothing is jumped over
    }

    /// <summary>
    /// 44 and 46 degrees enclose the limit from both sides.
    /// </summary>
    [Theory]
    [InlineData(20, true)]
    [InlineData(44, true)]
    [InlineData(46, false)]
    [InlineData(85, false)]
    public void Slopes_up_to_the_limit_are_walked_without_a_gap_under_the_feet(float degrees, bool isWalkable)
    {
        float rise = MathF.Tan(degrees * MathF.PI / 180);
        // Flat up to x 0, then rising evenly: at 45 degrees by 1 for each unit.
        Func<float, float, float> hill = (x, _) => MathF.Max(0, x) * rise;
        var world = Ground.World(hill);
        var walker = world.Walker(new(-2, 0, 0));
        // He starts at -2 and covers 0.4, so this still happens on the flat part.
        walker.Walk(new(4, 0, 0), seconds: 0.1f);
        for (int i = 0; i < 120; i++)
        {
            walker.SimpleMove(new(4, 0, 0));
            Assert.True(walker.IsGrounded);
        }
        Assert.Equal(isWalkable, walker.Position.X > 2);
        // The feet must be within a millimetre of the ground's height at his x, also where he was
        // refused and stands at the foot of the slope.
        Assert.Equal(Ground.Make(hill).HeightAt(walker.Position.X, 0), walker.Position.Y, 1e-3f);
    }

    [Fact]
    public void Steps_are_climbed_and_walls_are_not()
    {
        var world = Ground.World();
        // Its top is at 0.7 and it spans x 2 to 4, so three units of walking end in the middle of
        // it.
        world.Add(Collider.Box(new(3, 0.35f, 0), new(2, 0.7f, 4)));
        world.Add(Collider.Box(new(-3, 0.5f, 0), new(2, 1, 4)));
        var walker = world.Walker(default);
        walker.Walk(new(3, 0, 0), seconds: 1);
        Assert.Equal(0.7f, walker.Position.Y, 1e-2f);
        walker.Position = default;
        walker.Walk(new(-3, 0, 0), seconds: 2);
        // The other box is 1 high, which is too much for a step. Its face at -2 and the radius
        // leave him at -1.5.
        Assert.Equal(-1.5f, walker.Position.X, 1e-2f);
    }

    [Fact]
    public void Whoever_stands_still_falls_with_the_floor_and_leaves_a_wall_that_comes()
    {
        var world = Ground.World();
        var floor = world.Add(Collider.Box(new(0, 0.25f, 0), new(2, 0.5f, 2)));
        var walker = world.Walker(new(0, 0.5f, 0));
        walker.Walk(default, seconds: 1);
        Assert.Equal(0.5f, walker.Position.Y, 1e-3f);
        world.Remove(floor);
        // He asks for no movement, but walking has to go on: it is what lets him fall the 0.5 to
        // the ground.
        walker.Walk(default, seconds: 1);
        Assert.Equal(0, walker.Position.Y, 1e-3f);
        world.Add(Collider.Box(new(0.8f, 1, 0), new(1, 2, 1)));
        walker.Walk(default, seconds: 1);
        // The new box covers x 0.3 to 1.3 and so overlaps him at 0. He is pushed out until the
        // radius fits before its face: 0.3 - 0.5 = -0.2.
        Assert.Equal(-0.2f, walker.Position.X, 1e-2f);
    }

    [Fact]
    public void Units_in_one_another_part_and_the_one_who_stands_stays()
    {
        var world = Ground.World();
        var stands = world.Walker(default);
        // The 0.01 to the side keeps the two from meeting exactly head on.
        var walks = world.Walker(new(-1.5f, 0, 0.01f));
        for (int i = 0; i < 60; i++)
        {
            walks.SimpleMove(new(2, 0, 0));
            world.Step();
        }
        Assert.True(MathF.Abs(stands.Position.X) < 0.6f, $"{stands.Position}");
        Assert.True(Vector3.Distance(stands.Position, walks.Position) > 0.7f);

        // Both stand on the very same spot, so their positions give no direction in which to part.
        // They must still end 1 apart, which is twice the radius.
        var twins = (world.Walker(new(10, 0, 10)), world.Walker(new(10, 0, 10)));
        for (int i = 0; i < 60; i++)
            world.Step();
        Assert.Equal(1, Vector3.Distance(twins.Item1.Position, twins.Item2.Position), 0.05f);
    }

    [Fact]
    public void A_scene_object_walks_teleports_and_crosses_scenes()
    {
        using var stage = new Stage();
        stage.Game.Scenes.Register("island", () => [new SceneObject("ground")
        {
            Layer = Layers.Terrain,
            Components = { new Hull(Collider.Terrain(Ground.Make())), new WalkableArea(new(-32), new(32)) },
        }]);
        var walker = new Walker();
        // IsKept carries the unit over each Load, while the factory makes a new ground every time.
        // The second visit shows that walker and navigation have let go of the first ground.
        var unit = new SceneObject("unit") { IsKept = true, Components = { walker } }.Spawn();
        for (int visit = 0; visit < 2; visit++)
        {
            stage.Game.Scenes.Load("island");
            stage.Step(2);
            // Setting the position teleports him to one unit above the ground. In the 60 steps he
            // must both land at 0 and walk from x 3 to 4.
            unit.Position = new(3, 1, 4);
            for (int i = 0; i < 60; i++)
            {
                walker.SimpleMove(new(1, 0, 0));
                stage.Game.Step();
            }
            Assert.Equal(4, unit.Position.X, 1e-2f);
            Assert.Equal(0, unit.Position.Y, 1e-3f);
            Assert.True(walker.IsGrounded);
            Assert.Equal(PathStatus.Complete, stage.Game.Navigation.FindPath(unit.Position, new(-20, 0, 5), new NavPath()));
        }
    }
}
