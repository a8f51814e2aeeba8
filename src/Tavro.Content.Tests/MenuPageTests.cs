using Tavro.Engine.UI;
using Tavro.Game;

namespace Tavro.Content.Tests;

public class MenuPageTests
{
    private static readonly JournalEntry[] _errands = [.. new[] { "farmingTrial", "perfectGift", "injuredPerson" }.Select(static id => new JournalEntry(id, "npc_nana", "Pawport", false, [("cabbage", "Grow CABBAGES", 2, 5)], [("pawCoin", 250)]))];

    [Theory]
    [InlineData(1280, 720, 1, 1)]
    [InlineData(1280, 800, 2, 1)]
    [InlineData(800, 600, 2, 1.2f)]
    public void Every_menu_stays_in_its_part_of_the_picture(int width, int height, int players, float textSize)
    {
        using var me = new Player(players).Begin();
        var ui = me.Game.Loop.Interface;
        ui.UserScale = textSize;
        Action<TavroPlayer>[] menus =
        [
            static player => player.SetActivePlayerMenu<TavroMenuGameCore>(), static player => player.SetActivePlayerMenu<TavroMenuPages>(static menu => menu.Show("Menu/Quest", new JournalPage(_errands, static _ => false, static _ => { }))),
            static player => player.SetActivePlayerMenu<TavroMenuPages>(static menu => menu.Show(0, ("Menu/Inventory", "bag", new BagPage()), ("Menu/Profile", "person", new PersonPage()), ("Options/Controls", "pad", new KeysPage()))),
        ];
        foreach (var open in menus)
        {
            TavroPlayerController.core!.players.ForEach(open);
            me.Game.Run(0.5);
            ui.Draw(width, height);
            foreach (var player in TavroPlayerController.core.players)
            {
                var screen = ui.Screens.Single(screen => screen.Active && screen.Order == UIKit.PlayerMenuOrder + player.PlayerIndex);
                var window = Windows(screen).First().RectIn(screen);
                float part = screen.Rect.W / players;
                Assert.InRange(window.X, player.PlayerIndex * part, screen.Rect.W);
                Assert.InRange(window.Right, 0, (player.PlayerIndex + 1) * part);
                Assert.InRange(window.Y, 0, screen.Rect.H);
                Assert.InRange(window.Bottom, 0, screen.Rect.H);
            }
        }
    }

    private static IEnumerable<Widget> Windows(Widget widget) =>
        !widget.Active ? [] : widget.Skin == Theme.Window ? [widget] : widget.Children.SelectMany(Windows);

    [Fact]
    public void Keys_reach_every_errand_and_follow_the_chosen_one()
    {
        using var me = new Player().Begin();
        var followed = new List<string>();
        TavroPlayerController.core!.players[0].SetActivePlayerMenu<TavroMenuPages>(menu => menu.Show("Menu/Quest", new JournalPage(_errands, followed.Contains, followed.Add)));
        me.Game.Run(0.5).Draw();
        for (int i = 0; i < _errands.Length; i++)
        {
            me.Press("Select");
            me.Game.Draw();
            me.Press("SelectDown");
            me.Game.Draw();
        }
        Assert.Equal(_errands.Select(static errand => errand.Id), followed);
    }

    [Fact]
    public void The_bag_key_closes_the_hub_on_every_page()
    {
        using var me = new Player().Begin();
        var player = TavroPlayerController.core!.players[0];
        for (int pages = 0; pages < 3; pages++)
        {
            player.SetActivePlayerMenu<TavroMenuPages>(static menu => menu.Show(0, ("Menu/Inventory", "bag", new BagPage()), ("Menu/Profile", "person", new PersonPage()), ("Options/Controls", "pad", new KeysPage())));
            for (int i = 0; i < pages; i++)
                me.Press("MoveToRightPanel").Game.Run(0.4).Draw();
            me.Press("OpenMenu").Game.Run(0.3);
            Assert.False(player.HasActiveMenu);
        }
    }
}
