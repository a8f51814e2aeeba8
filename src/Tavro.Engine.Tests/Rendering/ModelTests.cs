/*
 * Checks where shadows belong when things move: a tree counts as still only while its parent
 * rests, and a figure's shade follows its body rather than its feet. Both build scene objects on a
 * stage and ask for the results without drawing a picture.
 */
using System.Numerics;
using Tavro.Engine.Rendering;

namespace Tavro.Engine.Tests.Rendering;

/// <summary>Shadows stay with what they belong to: also the one that is kept of what stands still, when that moves after all.</summary>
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
        // Once, although the ground moved 120 times: only leaving the still ones makes the kept
        // shadow outdated, not each further push.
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
                // Comes after the push, so that in each round it meets the tree at a changed
                // place.
                scenery.LetModelsRest();
            }
        }
    }

    [Fact]
    public void Whoever_lies_on_his_back_has_his_shade_below_his_body()
    {
        using var stage = new Stage();
        var figure = new Figure(new Rig { Joints = { [Bone.Body] = new(0, 0.5f, 0) } });
        var place = new Vector3(3, 1, 2);
        new SceneObject("doctor") { LocalPosition = place, Components = { figure } }.Spawn();
        figure.BonesIn(stage.Game);
        Assert.Equal(place, figure.ShadePlace);
        // Lying back turns the body's height of 0.5 into a distance along the ground. BonesIn has
        // to run again before ShadePlace knows of the new pose.
        figure.Pose = new(Whole: new(-90, 0, 0));
        figure.BonesIn(stage.Game);
        Assert.Equal(0.5f, Vector3.Distance(place, figure.ShadePlace), 0.01f);
    }
}
