using Tavro.Content;
using Tavro.Content.Stories;
using Tavro.Engine;
using Tavro.Game;
using Tavro.Testing;

namespace Tavro.Shelf.Tests;

public sealed class PlayerTests : IDisposable
{
    private readonly TestGame _game = new(Controls.Table);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void One_of_two_goes_and_the_other_plays_on()
    {
        GameScenes.Open(_game.Loop);
        TavroGameData.disableAutoRunEvent = true;
        NewGame.SkipPrologue();
        TavroGameData.TOTAL_PLAYER = 2;
        TavroGameData.CurrentSaveSlotID = "test";
        _game.Run(0.5);
        TavroLoadingScreenController.core!.ExecuteLoading(new(TavroGameFlow.Initialization));
        for (int i = 0; i < 100 && TavroWorldMgr.core is not { IsActivated: true }; i++)
            _game.Run(0.1);
        _game.Run(3);
        var players = TavroPlayerController.core!;
        var (first, second) = (players.players[0], players.players[1]);
        var avatar = second.character!.Object;
        second.SetActivePlayerMenu(TavroPlayerMenuResourcesRef.MenuName.PlayerMenu_core);
        _game.Run(0.2);
        Assert.Equal((2, true), (players.GetUnoccupiedPlayerIndex(), TavroUIDayAndNightTime.core!.IsPaused));

        players.DeletePlayer(second);
        players.DeletePlayer(second);
        _game.Run(1);
        Assert.Equal((1, false, false), (players.GetUnoccupiedPlayerIndex(), avatar.IsLive(), TavroUIDayAndNightTime.core.IsPaused));
        Assert.Equal(first.character!.Object.Position, players.charactersCenterPoint.Position);
        players.ClearAll();
        _game.Run(0.2);
        Assert.Empty(players.players);
    }

    [Fact]
    public void A_stick_tells_once_that_it_is_pushed_and_once_that_it_is_let_go()
    {
        var input = new TavroInput();
        new SceneObject("player") { Components = { input } }.Spawn();
        input.Initialize(0);
        var edges = new TavroStickEdges(input);
        List<(bool, bool)> told = [];
        foreach (float push in (ReadOnlySpan<float>)[0, 1, 1, 0, 0])
        {
            _game.Loop.Input.Players[0].Push("TargetX", push);
            _game.Run(GameLoop.StepTime);
            told.Add((edges.RightStick(UIDirection.Right, "TargetX"), edges.RightStickReleased(UIDirection.Right, "TargetX")));
        }
        Assert.Equal([(false, false), (true, false), (false, false), (false, true), (false, false)], told);
    }
}
