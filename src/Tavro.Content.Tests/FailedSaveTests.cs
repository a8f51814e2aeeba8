using Tavro.Engine;
using Tavro.Game;

namespace Tavro.Content.Tests;

/// <summary>Nobody loses a day without having been told. A file stands where the folder of the saves would be, so that nothing can be written.</summary>
public class FailedSaveTests
{
    private const string Reason = "May the game write into its own folder?";

    private static void Block()
    {
        string folder = DataFolder.File("saves");
        if (Directory.Exists(folder))
            Directory.Delete(folder, recursive: true);
        File.WriteAllText(folder, "");
    }

    [Fact]
    public void Whoever_plays_on_hears_each_minute_that_nothing_is_saved_and_may_stay()
    {
        using var me = new Player().Begin();
        Block();
        me.Game.Run(60);
        // It is written beside the game, which on a busy machine takes longer than the game does.
        Assert.True(SpinWait.SpinUntil(() =>
        {
            me.Game.Run(0.05);
            return me.Reads(Reason);
        }, TimeSpan.FromMinutes(5)));
        me.Game.Run(10);
        TavroGameFlow.BackToTitleScreen();
        Assert.True(TavroDialogController.core!.IsActive && me.Reads(Reason));
        me.Game.Run(0.5);
        GameLoop.Current.Suspended.Raise(true);      // he looks for room on his disk
        GameLoop.Current.Suspended.Raise(false);
        Assert.Equal(0, GameLoop.Current.Clock.Scale);
        me.Press("Select").Game.Run(5);
        Assert.Equal(1, GameLoop.Current.Clock.Scale);
        Assert.NotNull(TavroMainController.core);      // to stay is offered first
        var window = (Engine.Host.HeadlessWindow)GameLoop.Current.Window;
        TavroGameFlow.ExitGame();
        Assert.True(TavroDialogController.core.IsActive && !window.IsClosed);
        me.Game.Run(0.5);
        me.Press("Select").Game.Run(0.5);

        TavroGameFlow.BackToTitleScreen();
        me.Game.Run(0.5);
        me.Press("SelectLeft").Press("Select").Until(() => TavroTitleScreenController.core != null);
    }

    [Fact]
    public void Whoever_wants_to_leave_in_bed_and_stays_after_all_sleeps_one_night()
    {
        using var me = new Player().Begin();
        Block();
        Player.Clock.JumpTime(70_000);
        me.Use("bed_porch").Press("Select").Game.Run(1);
        TavroGameFlow.ExitGame();
        me.Game.Run(0.5);
        me.Press("Select").Arrive();      // to stay is offered first
        Assert.Equal((2, TGC.TimeEvent.Day), (Player.Clock.curDay, Player.Clock.GetTimeEvent()));
    }

    /// <summary>Two running games would each write over what the other has done.</summary>
    [Fact]
    public void A_save_that_is_open_in_another_window_is_left_to_it()
    {
        using var me = new Player().Begin("other");
        string path = DataFolder.File("saves/S_0_other.dat"), mark = DataFolder.File("S_0_other.dat.lock");
        Assert.Null(FileClaim.Take(mark));
        TavroGameFlow.BackToTitleScreen();
        me.Until(static () => TavroTitleScreenController.core != null && !TavroGameData.IsIslandGeneratingAndTransitioning());
        using (var other = FileClaim.Take(mark))
        {
            Assert.NotNull(other);
            string before = File.ReadAllText(path);
            TavroLoadingScreenController.core!.ExecuteLoading(new(TavroGameFlow.Initialization));
            me.Until(static () => TavroDialogController.core is { IsActive: true });
            me.MustRead("open in another window");
            Assert.Equal((null, before), (TavroMainController.core, File.ReadAllText(path)));
            me.Game.Run(2);
            me.Press("Select");
        }
        me.Begin("other");
    }

    [Fact]
    public void A_new_game_that_cannot_be_saved_does_not_begin_and_is_not_called_damaged()
    {
        using var me = new Player();
        Block();
        // Whoever has chosen a game has passed the questions of the title.
        TavroSavePref.Save(TavroGameData.Language.Save, 0, 0);
        TavroGameData.hasShownPressAnyKeyAtTitleScreen = true;
        TavroGameData.CurrentSaveSlotID = "new";
        TavroLoadingScreenController.core!.ExecuteLoading(new(TavroGameFlow.Initialization));
        me.Until(() => TavroDialogController.core is { IsActive: true } && TavroTitleScreenController.core != null);
        me.MustRead(Reason);
        me.Game.Run(2);
        me.Press("Select").Game.Run(0.5);
        Assert.False(TavroDialogController.core!.IsActive);
        Assert.False(TavroMenu.IsExist);
    }
}
