/*
 * Checks a game with two players and the edge events of a stick. The first two tests start a whole
 * game through Player and look at it by way of the static cores of the player and dialog
 * controllers, while the third needs just a bare TestGame with one input component. Where a result
 * depends on the loop, the test calls Run before it reads it.
 */
using Tavro.Content;
using Tavro.Content.Tests;
using Tavro.Engine;
using Tavro.Game;
using Tavro.Testing;

namespace Tavro.Shelf.Tests;

public class PlayerTests
{
    [Fact]
    public void The_second_player_leaves_the_picture_and_comes_back_while_the_first_one_plays_on()
    {
        using var two = new Player(players: 2).Begin();
        Assert.Equal((false, false), Hidden());
        TavroMainController.Hide2ndPlayer();
        Assert.Equal((false, true), Hidden());
        TavroMainController.Show2ndPlayer();
        Assert.Equal((false, false), Hidden());

        static (bool, bool) Hidden()
        {
            var players = TavroPlayerController.core!.players;
            return (players[0].character!.IsHidden, players[1].character!.IsHidden);
        }
    }

    [Fact]
    public void One_of_two_goes_and_the_other_plays_on()
    {
        using var two = new Player(players: 2).Begin();
        var players = TavroPlayerController.core!;
        var (first, second) = (players.players[0], players.players[1]);
        var avatar = second.character!.Object;
        second.SetActivePlayerMenu(TavroPlayerMenuResourcesRef.MenuName.PlayerMenu_core);
        two.Game.Run(0.2);
        // Places 0 and 1 are taken, so the next one is 2, and the open menu of the second player
        // holds the clock.
        Assert.Equal((2, true), (players.GetUnoccupiedPlayerIndex(), Player.Clock.IsPaused));

        players.DeletePlayer(second);
        // Deleting him again must change nothing: the free place stays 1 and the first player
        // remains.
        players.DeletePlayer(second);
        two.Game.Run(1);
        Assert.Equal((1, false, false), (players.GetUnoccupiedPlayerIndex(), avatar.IsLive(), Player.Clock.IsPaused));
        Assert.Equal(first.character!.Object.Position, players.charactersCenterPoint.Position);
        TavroDialogController.core!.AddDialog(TavroDialog.DialogType.Confirm, "General/OK", first);
        players.ClearAll();
        two.Game.Run(0.2);
        // ClearAll must also close the open dialog and bring the loop back to full speed.
        Assert.Equal((0, false, 1), (players.players.Count, TavroDialogController.core.IsActive, two.Game.Loop.Clock.Scale));
    }

    [Fact]
    public void A_stick_tells_once_that_it_is_pushed_and_once_that_it_is_let_go()
    {
        using var game = new TestGame(Controls.Table);
        var input = new TavroInput();
        new SceneObject("player") { Components = { input } }.Spawn();
        input.Initialize(0);
        var edges = new TavroStickEdges(input);
        List<(bool, bool)> told = [];
        // An edge needs a change since the last step: the second value gives the push, the third
        // is silent though still 1, the fourth gives the release.
        foreach (float push in (ReadOnlySpan<float>)[0, 1, 1, 0, 0])
        {
            game.Loop.Input.Players[0].Push("TargetX", push);
            game.Run(GameLoop.StepTime);
            told.Add((edges.RightStick(UIDirection.Right, "TargetX"), edges.RightStickReleased(UIDirection.Right, "TargetX")));
        }
        Assert.Equal([(false, false), (true, false), (false, false), (false, true), (false, false)], told);
    }
}
