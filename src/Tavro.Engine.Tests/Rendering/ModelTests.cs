using System.Numerics;
using Tavro.Engine.Rendering;

namespace Tavro.Engine.Tests.Rendering;

/// <summary>The shadow of what stands still is kept, and must not stay behind when it moves after all.</summary>
public sealed class ModelTests
{
    [Fact]
    public void A_tree_stands_still_until_the_ground_under_it_moves()
    {
        using var stage = new Stage();
        var (game, scenery) = (stage.Game, stage.Game.Scenery);
        var tree = new Model(new Mesh(new Vector3[3], new Vector3[3], new Vector2[3], new Rgba[3], [0, 1, 2]));
        var ground = new SceneObject("ground") { Children = { new SceneObject("tree") { Components = { tree } } } }.Spawn();
        Run(push: 0);
        Assert.True(tree.IsStill);
        int version = scenery.StillVersion;

        Run(push: 0.1f);
        Assert.False(tree.IsStill);
        Assert.Equal(ground.Drawn(game), tree.PlaceIn(game));
        Assert.Equal(version + 1, scenery.StillVersion);

        Run(push: 0);
        Assert.True(tree.IsStill);
        Assert.Equal(ground.Drawn(game), tree.PlaceIn(game));

        void Run(float push)
        {
            for (int i = 0; i < 120; i++)
            {
                game.Step();
                ground.Position += new Vector3(push, 0, 0);
                scenery.LetModelsRest();
            }
        }
    }
}
