/*
 * Opens player menus in a running game and checks where their windows lie, which of them open by
 * name and what the save page reads. Begin comes first, then a menu is opened for a player, and
 * some game time must pass before the result is looked at. The tests about layout also call Draw
 * with a picture size before they read rectangles, and find a menu's window by its skin through
 * Windows.
 */
using Tavro.Engine.UI;
using Tavro.Game;
using MenuName = Tavro.Game.TavroPlayerMenuResourcesRef.MenuName;

namespace Tavro.Content.Tests;

public class MenuPageTests
{
    [Theory]
    [InlineData(1280, 720, 1, 1)]
    [InlineData(1280, 800, 2, 1)]
    [InlineData(800, 600, 2, 1.2f)]
    public void Every_menu_stays_in_its_part_of_the_picture(int width, int height, int players, float textSize)
    {
        using var me = new Player(players).Begin();
        var ui = me.Game.Loop.Interface;
        ui.UserScale = textSize;
        // Each page becomes an action that opens it for one player, so the loop below can give all
        // players the same page at once.
        var menus = Enum.GetValues<TavroMenuGameCore.Menu>().Where(static page => page != TavroMenuGameCore.Menu.None)
            .Select(static page => (Action<TavroPlayer>)(player => player.SetActivePlayerMenu<TavroMenuGameCore>(menu => menu.startMenu = page)));
        foreach (var open in menus)
        {
            TavroPlayerController.core!.players.ForEach(open);
            me.Game.Run(0.5);
            ui.Draw(width, height);
            foreach (var player in TavroPlayerController.core.players)
            {
                var screen = ui.Screens.Single(screen => screen.Active && screen.Order == UIKit.PlayerMenuOrder + player.PlayerIndex);
                var window = Windows(screen).First().RectIn(screen);
                // The screen is cut into equal strips from left to right: with two players and a
                // width of 1280, the window of the second must lie between 640 and 1280.
                float part = screen.Rect.W / players;
                Assert.InRange(window.X, player.PlayerIndex * part, screen.Rect.W);
                Assert.InRange(window.Right, 0, (player.PlayerIndex + 1) * part);
                Assert.InRange(window.Y, 0, screen.Rect.H);
                Assert.InRange(window.Bottom, 0, screen.Rect.H);
            }
        }
    }

    [Fact]
    public void The_window_of_one_of_two_keeps_its_size_when_there_is_nothing_to_tell()
    {
        using var me = new Player(players: 2).Begin();
        var player = First;
        player.SetActivePlayerMenu<TavroMenuGameCore>();
        float Width()
        {
            me.Game.Run(0.3);
            me.Game.Loop.Interface.Draw(1152, 720);
            var screen = me.Game.Loop.Interface.Screens.Single(static screen => screen.Active && screen.Order == UIKit.PlayerMenuOrder);
            return Windows(screen).First().RectIn(screen).W;
        }
        float full = Width();
        me.Press("SelectDown");
        // The step down must have landed on an empty slot, or equal widths would say nothing about
        // a window without anything to tell.
        Assert.Null(((TavroInventorySlot)player.gamepadUISelectionMgr.currentActiveItem!.Widget).Record);
        Assert.Equal(full, Width(), 0.5f);
    }

    /// <summary>
    /// Goes down depth first and stops at a window, so windows inside it are not given. Whatever
    /// hangs below an inactive widget is left out.
    /// </summary>
    private static IEnumerable<Widget> Windows(Widget widget) =>
        !widget.Active ? [] : widget.Skin == Theme.Window ? [widget] : widget.Children.SelectMany(Windows);

    /// <summary>There is no shop on the farm, and a stone only asks.</summary>
    [Fact]
    public void A_story_can_open_the_menus_by_their_names()
    {
        using var me = new Player().Begin();
        var player = First;
        Player.Save.Mail.AddMailItem("mail", "Signs/trunk", "", "npc_wren", TGC.MailType.Message, day: 1);
        List<MenuName> closed = [];
        foreach (var menu in Enum.GetValues<MenuName>())
        {
            TavroPlayerMenuResourcesRef.Open(player, menu);
            me.Game.Run(0.6);
            if (player.activePlayerMenu == null)
                closed.Add(menu);
            // Closed before the next name is tried, or a menu left open would pass for one that
            // the next name had opened.
            player.activePlayerMenu?.Deactivate();
            me.Game.Run(0.3);
        }
        // These three may stay closed but need not; any other name that opens nothing fails.
        Assert.Subset(new HashSet<MenuName> { MenuName.PlayerMenu_shop, MenuName.PlayerMenu_checkPoint, MenuName.PlayerMenu_cheat }, closed.ToHashSet());
    }

    [Fact]
    public void A_save_says_who_plays_it()
    {
        using var me = new Player(players: 2).Begin();
        bool isSaved = false;
        Player.Save.playerSaveData[1]._name = "Mimi";
        Player.Save.SavePlayerPersistentData(isANewFile: false, (success, _) => isSaved = success, saveToCloud: false);
        me.Until(() => isSaved);
        TavroMenuSaveAndLoad.core!.Activate(First, TGC.MenuSaveAndLoadType.SaveMode);
        for (int i = 0; i < 20; i++)
            me.Game.Run(0.1).Draw();
        Assert.True(me.Reads("Juno & Mimi") && me.Reads("Bunfall Farm"));
    }
}
