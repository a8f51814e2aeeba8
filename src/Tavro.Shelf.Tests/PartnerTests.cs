/*
 * Loads a game for two and checks that hiding the second character leaves the first one visible,
 * and that showing it again undoes this.
 */
using Tavro.Content;
using Tavro.Content.Stories;
using Tavro.Game;
using Tavro.Testing;

namespace Tavro.Shelf.Tests;

public class PartnerTests
{
    [Fact]
    public void The_second_player_leaves_the_picture_and_comes_back_while_the_first_one_plays_on()
    {
        using var game = new TestGame(Controls.Table);
        GameScenes.Open(game.Loop);
        TavroGameData.disableAutoRunEvent = true;
        // Set before the loading below, which has to bring in a second character; Hidden reads
        // players[1] and would fail without it.
        TavroGameData.TOTAL_PLAYER = 2;
        NewGame.SkipPrologue();
        game.Run(0.5);
        TavroLoadingScreenController.core!.ExecuteLoading(new(TavroGameFlow.Initialization));
        // Gives the loading time to finish, because the characters are read right afterwards.
        game.Run(10);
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
}
