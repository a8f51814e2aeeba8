using System.Numerics;
using Tavro.Content.Islands;
using Tavro.Engine;
using Tavro.Engine.Physics;

namespace Tavro.Content.Tests.Islands;

/// <summary>What a drawing promises must still be true when cliffs, stairs and furniture stand on it.</summary>
public class WalkTests
{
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
        for (int i = 2; i < way.Length; i += 2)
            Assert.True(Walk(plan.World(way[i - 2], way[i - 1]), plan.World(way[i], way[i + 1])) == PathStatus.Complete, $"There is no way from {way[i - 2]}, {way[i - 1]} to {way[i]}, {way[i + 1]}.");
    }

    [Fact]
    public void Nobody_gets_past_the_cloakroom_until_the_rope_is_down()
    {
        using var me = new Player();
        me.Game.GoTo("hatstandPeak").Run(0.5);
        var plan = DrawnPlan.Of("hatstandPeak");
        Vector2 counter = plan.World(61, 54.5f), summit = plan.World(50, 58);
        Assert.Equal(PathStatus.Partial, Walk(counter, summit));
        GameLoop.Current.Scenes.Find("cloak_rope")!.Active = false;
        me.Game.Run(0.5);
        Assert.Equal(PathStatus.Complete, Walk(counter, summit));
    }

    private PathStatus Walk(Vector2 from, Vector2 to)
    {
        var navigation = GameLoop.Current.Navigation;
        return navigation.Nearest(Ground(from), 2, out var start) && navigation.Nearest(Ground(to), 2, out var end)
            ? navigation.FindPath(start, end, _path)
            : PathStatus.None;

        static Vector3 Ground(Vector2 place) => GameLoop.Current.Physics.SnapToGround(new(place.X, 40, place.Y));
    }
}
