/*
 * Checks that islands can be walked, partly by asking the navigation for paths and partly by
 * pushing a real avatar about. Path tests turn plan coordinates into world points through
 * DrawnPlan, then Walk drops both ends to the ground and fills the shared _path, which Length
 * measures afterwards. The corner and gate tests leave pathfinding out: they feed MoveX and MoveY
 * to the loop and look at where the avatar ends up.
 */
using System.Numerics;
using Tavro.Content.Islands;
using Tavro.Engine;
using Tavro.Engine.Physics;

namespace Tavro.Content.Tests.Islands;

/// <summary>What a drawing promises must still be true when cliffs, stairs and furniture stand on it.</summary>
public class WalkTests
{
    /// <summary>
    /// Overwritten by each search in Walk and read by Length, so Length only speaks of the latest
    /// walk.
    /// </summary>
    private readonly NavPath _path = new();

    [Theory]
    [InlineData("hatstandPeak", new float[] { 48, 14, 46, 19, 34, 36, 42, 43, 62, 44, 66, 50, 61, 54.5f, 66, 50, 73, 28, 48, 14 })]
    [InlineData("hatstandPeak", new float[] { 50, 58, 48, 63, 42, 62 })]
    [InlineData("homingLight", new float[] { 41, 18, 47, 17, 42, 34, 51, 26, 58, 34, 23, 31 })]
    [InlineData("insidePocket", new float[] { 41, 15, 42, 30, 42, 36, 62, 30 })]
    public void One_can_walk_to_everything_that_is_drawn(string island, float[] way)
    {
        using var me = new Player();
        me.Game.GoTo(island).Run(0.5);
        var plan = DrawnPlan.Of(island);
        // The array is a flat run of x, z pairs, and each leg joins one pair to the next: 50, 58,
        // 48, 63, 42, 62 makes two legs. An odd count would read past the end.
        for (int i = 2; i < way.Length; i += 2)
        {
            var (from, to) = (plan.World(way[i - 2], way[i - 1]), plan.World(way[i], way[i + 1]));
            bool isOpen = Walk(from, to) == PathStatus.Complete && Length() < 3 * Vector2.Distance(from, to);      // and not round half the island
            Assert.True(isOpen, $"There is no way from {way[i - 2]}, {way[i - 1]} to {way[i]}, {way[i + 1]}.");
        }
    }

    [Fact]
    public void Nobody_gets_past_the_cloakroom_until_the_rope_is_down()
    {
        using var me = new Player();
        me.Game.GoTo("hatstandPeak").Run(0.5);
        var plan = DrawnPlan.Of("hatstandPeak");
        Vector2 counter = plan.World(61, 54.5f), summit = plan.World(50, 58);
        // Partial rather than None matters here: both ends were found, but the way between them is
        // cut.
        Assert.Equal(PathStatus.Partial, Walk(counter, summit));
        GameLoop.Current.Scenes.Find("cloak_rope")!.Active = false;
        me.Game.Run(0.5);
        Assert.Equal(PathStatus.Complete, Walk(counter, summit));
    }

    /// <summary>A blow throws players to where no way leads.</summary>
    [Theory]
    [InlineData("hatstandPeak", 69.3f, 46.8f)]      // between a rope, a tree and the rock
    public void Whoever_is_thrown_into_a_corner_can_walk_out_of_it(string island, float x, float z)
    {
        using var me = new Player().Begin();
        me.TravelTo(island);
        var corner = DrawnPlan.Of(island).World(x, z);
        var start = GameLoop.Current.Physics.SnapToGround(new(corner.X, 40, corner.Y));
        float farthest = 0;
        for (int way = 0; way < 8; way++)
        {
            // Back to the same spot for each direction, since the distance is measured from there.
            Player.Avatar.Teleport(start);
            for (int i = 0; i < 20; i++)
            {
                // Eight headings, 45 degrees apart; way 2 gives sin 1 and cos 0, a push along
                // MoveX alone. Twenty steps of 0.05 make one second for each.
                var (sin, cos) = MathF.SinCos(way * MathF.Tau / 8);
                me.Game.Loop.Input.Players[0].Push("MoveX", sin);
                me.Game.Loop.Input.Players[0].Push("MoveY", cos);
                me.Game.Run(0.05);
            }
            // The best of the eight counts, so a single way out is enough.
            farthest = MathF.Max(farthest, Vector3.Distance(start, Player.Avatar.Object.Position));
        }
        Assert.True(farthest > 2.5f, $"He gets no farther than {farthest:F1} m.");
    }

    [Fact]
    public void Whoever_clips_the_post_of_an_open_gate_gets_through()
    {
        using var me = new Player().Begin();
        var gate = GameLoop.Current.Scenes.Find("gate_field")!.Position;
        Assert.True(GetsThrough(-1.2f) && GetsThrough(-0.8f) && GetsThrough(0) && GetsThrough(1.2f));
        Assert.False(GetsThrough(-1.7f) || GetsThrough(1.7f));      // that is the fence

        // Starts 1.2 before the gate and must end more than 1 behind it, so at least 2.2 have to
        // be covered in 0.8 seconds. The axis is set back to zero so that the push does not run on
        // into the next try.
        bool GetsThrough(float aside)
        {
            me.StandAt(gate + new Vector3(aside, 0, 1.2f), -Vector3.UnitZ);
            me.Game.Loop.Input.Players[0].Push("MoveY", 1);
            me.Game.Run(0.8);
            me.Game.Loop.Input.Players[0].Push("MoveY", 0);
            return Player.Avatar.Object.Position.Z < gate.Z - 1;
        }
    }

    /// <summary>
    /// Adds up the gaps between neighbouring corners, height included; fewer than two corners give
    /// 0.
    /// </summary>
    private float Length() => _path.Corners.Zip(_path.Corners.Skip(1), Vector3.Distance).Sum();

    /// <summary>
    /// Gives None when either end has no navigable point near it, and then no search is made and
    /// _path keeps its old corners.
    /// </summary>
    private PathStatus Walk(Vector2 from, Vector2 to)
    {
        var navigation = GameLoop.Current.Navigation;
        return navigation.Nearest(Ground(from), 2, out var start) && navigation.Nearest(Ground(to), 2, out var end)
            ? navigation.FindPath(start, end, _path)
            : PathStatus.None;

        static Vector3 Ground(Vector2 place) => GameLoop.Current.Physics.SnapToGround(new(place.X, 40, place.Y));
    }
}
