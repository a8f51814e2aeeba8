/*
 * Plays the look island in a bare TestGame as one run: it is drawn, then walked on, then timed,
 * and each step goes on from the state that the last one left.
 */
using System.Numerics;
using Tavro.Content.Islands;
using Tavro.Testing;

namespace Tavro.Content.Tests.Islands;

public class LookIslandTests
{
    [Fact]
    public void The_hero_walks_strikes_and_is_stopped_by_the_house()
    {
        using var game = new TestGame(Controls.Table);
        game.Loop.Scenes.Register(LookIsland.Scene, LookIsland.Build);
        game.GoTo(LookIsland.Scene).Run(0.5).Draw();
        var hero = game.Loop.Scenes.Find("hero")!;
        Assert.Contains(hero, game.Renderer.Seen);
        Assert.True(game.Renderer.EffectTriangles > 0);

        var start = hero.Position;
        game.Push("MoveX", 1, seconds: 1);
        Assert.Equal(start.X + 4.5f, hero.Position.X, 0.2f);
        Assert.True(game.Loop.Cameras.Main.Target.X > start.X + 3);      // the camera came along

        hero.Position = new Vector3(-5.6f, 1, 1);
        game.Push("MoveY", 1, seconds: 4);
        // At 4.5 units a second, four seconds would take him from Z 1 to about -17, so ending here
        // means that something held him.
        Assert.InRange(hero.Position.Z, -3.5f, -1);

        Assert.InRange(Pace.Best(1.2, () => game.Run(seconds: 60)), 0, 1.2);
    }
}
