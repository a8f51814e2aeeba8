/*
 * Checks the menus in a running game: that they are found and closed by name, and that a quest
 * writes its own description. Player menus belong to one player, so their calls take the player;
 * the others are reached through TavroMenu and a static core. Both tests begin a game first, since
 * Player.First, the menus and the save data are used right away.
 */
using Tavro.Content.Tests;
using Tavro.Game;
using GlobalName = Tavro.Game.TavroMenuResourcesRef.MenuName;
using OwnName = Tavro.Game.TavroPlayerMenuResourcesRef.MenuName;

namespace Tavro.Shelf.Tests;

public class MenuTests
{
    [Fact]
    public void Menus_are_found_by_their_names_and_close_the_oldest_first()
    {
        using var me = new Player().Begin();
        var player = Player.First;
        player.SetActivePlayerMenu<TavroMenuQuest>();
        Assert.True(TavroPlayerMenuResourcesRef.IsMenuActive(OwnName.PlayerMenu_quest, player));
        // Closing a menu that is not the open one must leave the quest menu alone.
        TavroPlayerMenuResourcesRef.DeactivateMenu(OwnName.PlayerMenu_core, player);
        Assert.Same(player.activePlayerMenu, TavroPlayerMenuResourcesRef.GetActiveMenu(OwnName.PlayerMenu_quest, player));
        TavroPlayerMenuResourcesRef.DeactivateMenu(OwnName.PlayerMenu_quest, player);
        Assert.False(player.HasActiveMenu || TavroPlayerMenuResourcesRef.IsMenuActive(OwnName.PlayerMenu_checkPoint, player));
        me.GoTo("pawVillage", "notice_board").Use("notice_board");      // its page goes by the same name
        Assert.True(TavroPlayerMenuResourcesRef.IsMenuActive(OwnName.PlayerMenu_quest, player));
        player.CloseMenu();

        TavroMenu map = TavroMenuAdvanceWorldMap.core!, options = TavroMenuGameOptions.core!;
        map.Activate(player);
        // Opened second and therefore the newer of the two, which decides what the offset below
        // spares.
        options.Activate(player, map.Object);
        Assert.Same(options, TavroMenu.GetActiveMenu(GlobalName.Canvas_MenuGameOptions));
        // An offset of 1 leaves the newest menu open: the map closes and the options stay.
        TavroMenu.RemoveAllActiveMenu(offset: 1);
        Assert.Equal((false, true), (TavroMenu.HasActiveMenu(map), TavroMenu.HasActiveMenu(options)));
        // The map is closed already, and closing it again by name must not keep it from opening on
        // the next line.
        TavroMenuResourcesRef.DeactivateMenu(GlobalName.Canvas_MenuWorldMap);
        map.Activate(player);
        TavroMenu.RemoveAllActiveMenu();
        Assert.False(TavroMenu.IsExist || map.IsActive || options.IsActive);
    }

    [Theory]
    [InlineData("macaron_kill_lyme", "Kill ", " times.")]
    [InlineData("farmingTrial", "", "")]
    public void An_errand_of_few_kinds_tells_itself(string quest, string first, string last)
    {
        using var me = new Player().Begin();
        Player.Accept(quest);
        // The progress record is there only after the quest has been accepted.
        var record = Player.Save.GetObjectiveProgressSaveData(quest)!;
        var (note, detail, isCompleted) = TavroUIQuestItem.UpdateAutomateDescription(record);
        // With empty ends both comparisons hold for any text, so for farmingTrial the real check
        // is the detail below. The note is passed along so that a failure shows it.
        Assert.True(note.StartsWith(first, StringComparison.Ordinal) && note.EndsWith(last, StringComparison.Ordinal) && !isCompleted, note);
        // Takes the last word of the detail, such as (0/5) for a count of 5. Splitting an empty
        // text still gives one empty piece, so the index is valid.
        Assert.Equal(first.Length > 0 ? $"(0/{record.CurrentLevel!.count})" : "", detail.Split(' ')[^1]);
    }
}
