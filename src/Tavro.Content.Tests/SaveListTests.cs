using Tavro.Engine;
using Tavro.Engine.UI;
using Tavro.Game;

namespace Tavro.Content.Tests;

/// <summary>The list of saves, with files in the folder that no player wants to have there.</summary>
public class SaveListTests
{
    private const string Rubbish = "AAAAbroken", Damaged = "This save is damaged", Locked = "This save cannot be read";

    private static string FileOf(string name) => Path.Combine(Directory.CreateDirectory(DataFolder.File("saves")).FullName, name);
    private static TavroMenuSaveAndLoad Menu => TavroMenuSaveAndLoad.core!;

    private static Player Look(Player me, TGC.MenuSaveAndLoadType type)
    {
        Menu.Activate(TavroPlayer.First!, type);
        me.Until(static () => !Menu.IsLoading).Game.Run(0.6);
        return me;
    }

    /// <summary>Goes to the row that shows this file.</summary>
    private static void Reach(Player me, string slot)
    {
        for (int i = Menu.Data.ToList().FindIndex(data => data.slotID == slot); i > 0; i--)
            me.Keys("SelectDown");
    }

    [Fact]
    public void A_damaged_save_can_be_written_over_or_deleted_and_takes_no_place_from_the_others()
    {
        using var me = new Player().Begin("good");
        for (int i = 0; i < 16; i++)
            File.WriteAllText(FileOf($"S_0_bad{i}.dat"), Rubbish);
        Assert.True(Player.Save.SaveNow());
        string good = File.ReadAllText(FileOf("S_0_good.dat"));

        Look(me, TGC.MenuSaveAndLoadType.SaveMode);
        Assert.Equal(14, Menu.Data.Count(static data => data.IsEmpty));
        Reach(me, "bad3");
        me.MustRead(Damaged);
        me.Keys("Select", "SelectLeft", "Select");      // to leave it is offered first
        me.Until(static () => TavroDialogController.core!.GetCurrentActiveDialog() is { dialogType: TavroDialog.DialogType.Ok });
        me.Keys("Select", "BackClose");
        Assert.Equal("bad3", Player.Save.slotID);
        Assert.NotNull(TavroSavePlayer.ReadHeader(File.ReadAllText(FileOf("S_0_bad3.dat"))));
        Assert.Equal(good, File.ReadAllText(FileOf("S_0_good.dat")));

        Look(me, TGC.MenuSaveAndLoadType.PlayMode);
        Reach(me, "bad5");
        me.Keys("DeleteSaveData", "SelectLeft", "Select");
        me.Until(static () => TavroDialogController.core!.GetCurrentActiveDialog() is { dialogType: TavroDialog.DialogType.Ok });
        Assert.Equal((false, true, true), (File.Exists(FileOf("S_0_bad5.dat")), File.Exists(FileOf("S_0_bad4.dat")), File.Exists(FileOf("S_0_good.dat"))));
    }

    [Fact]
    public void A_save_of_another_build_has_no_gap_in_its_row()
    {
        using var me = new Player().Begin("mine");
        var record = Player.Save.playerSaveData[0];
        Player.Save.currentIslandID = "atlantis";
        record.unitSODataID = "player_gone";
        record.skinID = "skin_gone";
        Assert.True(Player.Save.SaveNow());
        Look(me, TGC.MenuSaveAndLoadType.SaveMode);
        me.MustRead("- · Day 1");
    }

    [Fact]
    public void No_hour_stands_beside_a_game_whose_clock_has_not_run_yet()
    {
        using var me = new Player().Begin("young");
        Assert.True(Player.Save.SaveNow());
        Look(me, TGC.MenuSaveAndLoadType.SaveMode);
        Assert.DoesNotContain(OnScreen.Menus.OfType<Label>(), static label => label.Text.EndsWith("AM", StringComparison.Ordinal));
    }

    /// <summary>A link to nowhere is what the computer does not give out.</summary>
    [Fact]
    public void A_file_that_cannot_be_read_now_may_be_a_good_one_and_stays()
    {
        using var me = new Player().Begin("mine");
        File.CreateSymbolicLink(FileOf("S_0_away.dat"), FileOf("nowhere"));
        foreach (var type in (ReadOnlySpan<TGC.MenuSaveAndLoadType>)[TGC.MenuSaveAndLoadType.SaveMode, TGC.MenuSaveAndLoadType.PlayMode])
        {
            Look(me, type);
            Reach(me, "away");
            me.MustRead(Locked);
            me.Keys("DeleteSaveData");
            Assert.False(TavroDialogController.core!.IsActive);
            me.Keys("Select", "Select", "BackClose");
            Assert.Equal(("mine", false), (Player.Save.slotID, Menu.IsActive));
        }
        Assert.NotNull(new FileInfo(FileOf("S_0_away.dat")).LinkTarget);
    }

    [Fact]
    public void Whoever_would_leave_the_second_player_at_home_is_told_so()
    {
        using var me = new Player(players: 2).Begin("both");
        TavroGameFlow.BackToTitleScreen();
        me.Until(static () => TavroTitleScreenController.core != null && TavroLoadingScreenController.core is { IsLoading: false });
        foreach (var (players, question) in ((int, string)[])[(2, "Go on with this one?"), (1, "Go on without Pip?<br>To play together, choose \"Two players\" on the title.")])
        {
            TavroGameData.TOTAL_PLAYER = players;
            Look(me, TGC.MenuSaveAndLoadType.PlayMode).Keys("Select");
            me.MustRead(question);
            me.Keys("BackClose", "BackClose");
        }
    }

    [Fact]
    public void A_copy_with_a_number_of_its_own_is_a_save_of_its_own()
    {
        using var me = new Player().Begin("old");
        TavroMainController.core!.AddItem(TavroPlayer.First!, Item("log"), 7);
        TavroGameFlow.BackToTitleScreen();
        me.Until(static () => TavroTitleScreenController.core != null && TavroLoadingScreenController.core is { IsLoading: false });
        File.Copy(FileOf("S_0_old.dat"), FileOf("S_2_old.dat"));
        string original = File.ReadAllText(FileOf("S_0_old.dat"));

        TavroGameData.CurrentSaveSlotIndex = 2;
        me.Begin("old");
        Assert.Equal(7, me.Count("log"));
        TavroMainController.core!.AddItem(TavroPlayer.First!, Item("log"), 1);
        Assert.True(TavroGameFlow.KeepGame());
        Assert.Equal(original, File.ReadAllText(FileOf("S_0_old.dat")));
        Assert.NotEqual(original, File.ReadAllText(FileOf("S_2_old.dat")));
    }
}
