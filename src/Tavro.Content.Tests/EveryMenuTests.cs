/*
 * Opens the menus of one list in turn, goes through their pages and looks whether hints, mouse and
 * keys do their work on each. VisitPages is the common path: a test hands it a way to turn the
 * page and a look to take at it, and the look collects its findings in a list. That list is judged
 * at the end, so one run names all the rows that fail. FillMenus has to come after Begin and
 * before the visit, because it writes into the running game's save.
 */
using Tavro.Engine;
using Tavro.Engine.Input;
using Tavro.Engine.UI;
using Tavro.Game;

namespace Tavro.Content.Tests;

/// <summary>What must hold on each page of every menu, those included that are still to come: a new one needs a line in the list.</summary>
public class EveryMenuTests
{
    private static GameLoop Loop => GameLoop.Current;

    private static readonly Action<TavroPlayer>[] _menus =
    [
        static player => player.SetActivePlayerMenu<TavroMenuGameCore>(), static player => TavroMenuGameOptions.core!.Activate(player),
        static player => TavroUIGamePauseSelection.core!.Activate(player),
        static player => TavroMenuSaveAndLoad.core!.Activate(player, TGC.MenuSaveAndLoadType.SaveMode),
        static player => TavroMenuAdvanceWorldMap.core!.Activate(player),
        static player => OpenShop("shop_smith", player),
        static player => new TavroInteractableObjectVanity().GetActions(player).First().Do(player),
        static player => TavroInteractableObjectSkillAlbum.Browse.Do(player),
        Use("chest_main"), Use("mailbox_farm"), Use("site_greenhouse"), Use("ring_farm"), static player => player.SetActivePlayerMenu<TavroMenuQuest>(),
    ];

    /// <summary>
    /// The thing is looked up when the menu is opened, not when the list is built: the list is
    /// static, while the objects belong to the world of the running game. A name that isn't there
    /// makes First throw.
    /// </summary>
    private static Action<TavroPlayer> Use(string thing) =>
        player => Player.World.Objects.First(item => item.Object.Name == thing).GetActions(player).First().Do(player);

    /// <summary>A letter, an errand and a wish.</summary>
    private static void FillMenus()
    {
        Player.Save.Mail.AddMailItem("mail", "Signs/trunk", "", "npc_wren", TGC.MailType.Message, day: 1);
        Accept("farmingTrial");
        Player.Save.Pins.PinCraftItem("chestOak", "thunderbunnFarm", "");
    }

    /// <summary>Opens every menu, looks at each of its pages, and leaves it.</summary>
    private static void VisitPages(Player me, Action<TavroTabList, int> turnTo, Action<int> look)
    {
        foreach (var open in _menus)
        {
            open(TavroPlayer.First!);
            me.Game.Run(1).Draw();
            var tabs = OnScreen.Menus.OfType<TavroTabList>().SingleOrDefault();
            // A menu without tabs counts as one page with index 0; more than one tab list on the
            // screen makes SingleOrDefault throw.
            for (int page = 0; page < (tabs?.Count ?? 1); page++)
            {
                // The first page isn't turned to, as the menu must open on it. The check below
                // holds for that page as well.
                if (page > 0)
                    turnTo(tabs!, page);
                me.Game.Run(0.5).Draw().Run(0.1);      // the signs of a map make room when they have been drawn
                Assert.Equal(page, tabs?.selectedTabIndex ?? 0);
                look(page);
            }
            // The loop goes over a copy, so that menus may leave the list while they are being
            // closed.
            foreach (var menu in TavroGameState.activeMenus.ToArray())
                menu.Deactivate();
            // What the player himself still holds open is closed too, so the next menu starts from
            // a clear screen.
            TavroPlayer.First!.activePlayerMenu?.Deactivate();
            me.Game.Run(0.2);
        }
    }

    private static string Describe(Widget row) => $"{row.GetType().Name} {string.Join(' ', row.Usable().OfType<Label>().Select(static label => label.Text))}";

    [Fact]
    public void Every_hint_of_every_menu_shows_the_device_that_is_used_now()
    {
        using var me = new Player().Begin();
        FillMenus();
        var (input, pad) = (Loop.Input.Players[0], Loop.Input.Connect(new Device(DeviceKind.Gamepad, 3, "Pad")));
        input.Devices.Give(pad);
        List<string> wrong = [];
        int signs = 0;
        VisitPages(me, (_, _) => me.Press("MoveToRightPanel"), page =>
        {
            // The same page is looked at with the pad and then with the keys, without opening the
            // menu again, so hints must change while they are in sight.
            foreach (var device in (Device[])[pad, me.Game.Keys])
            {
                input.Devices.Use(device);
                me.Game.Run(2 * GameLoop.StepTime);
                // The tab list's first child is the sign for turning back. On the first page there
                // is nothing to turn back to, so it must not be fully visible.
                if (page == 0 && OnScreen.Menus.OfType<TavroTabList>().SingleOrDefault() is { Children: [{ Alpha: 1, Children: [{ Alpha: 1 }] }, ..] })
                    wrong.Add($"{device.Kind}: a key leads to the page before the first");
                foreach (var cap in OnScreen.Menus.OfType<KeyCap>().Where(static cap => cap.Parent is not TavroGamepadItem))      // the options list them all
                {
                    signs++;
                    // A sign belongs to the pad if it has the pad's skin or shows an icon whose
                    // name begins with "pad_"; anything else counts as a key.
                    bool isPad = cap.Skin == Theme.PadButton
                        || cap.Usable().OfType<IconView>().Any(static picture => picture.Icon.StartsWith("pad_", StringComparison.Ordinal));
                    // Wrong in both directions: a pad sign while the keys are in use, or a key
                    // while the pad is.
                    if (isPad != (device == pad))
                        wrong.Add($"{device.Kind}, page {page}: {Describe(cap.Parent!)}");
                }
            }
        });
        Loop.Input.Disconnect(pad);
        Assert.Empty(wrong);
        // Guards against an empty success: if no signs were found, the list of wrong ones would be
        // empty too.
        Assert.True(signs > 100);
    }

    [Fact]
    public void Every_row_of_every_menu_is_reached_by_mouse_alone()
    {
        using var me = new Player().Begin();
        FillMenus();
        List<string> lost = [];
        int reached = 0;
        // Child 0 is the sign before the first tab, so the tab of page 1 is child 2.
        VisitPages(me, (tabs, page) => me.Game.Click(tabs.Children[page + 1]), page =>
        {
            // KeyButton is taken out of the buttons alone, since "and" binds closer than "or". The
            // rows are put in a list first, because scrolling and pointing go on while they are
            // tried.
            foreach (var row in OnScreen.Menus.Where(static widget => widget is Choice or TavroInventorySlot or Button and not KeyButton).ToList())
                if (Reach(row))
                    reached++;
                else
                    lost.Add($"Page {page}: {Describe(row)}");
        });
        Assert.Empty(lost);
        Assert.True(reached > 150);

        // The wheel brings what is not in sight.
        bool Reach(Widget row)
        {
            // Each pass either finds the row in sight and points at it, or turns the wheel by one
            // notch. After 80 notches the row counts as lost.
            for (int turns = 0; turns < 80; turns++)
            {
                me.Game.Draw();
                // An arrow on a row stands for the row as well.
                var (at, height) =
                    ((row.Children.LastOrDefault(static part => part is { IsActive: true, Click: not null }) ?? row).CenterInPixels, row.SeenIn(row).H);
                // More than 60 percent of the height must show: of a row 50 high, more than 30.
                if (height > row.Rect.H * 0.6f)
                {
                    Loop.Interface.PointerAt = at;
                    me.Game.Run(0.05);
                    // Being in sight isn't enough: with the pointer on it, the row must respond,
                    // which fails if something else lies over it.
                    return row.IsHot;
                }
                var box = row.Parent;
                // Climbs to the nearest scroll box around the row. If there is none, no wheel can
                // bring the row into sight, and the search ends at once.
                while (box is not (null or ScrollBox))
                    box = box.Parent;
                if (box == null)
                    return false;
                Loop.Interface.PointerAt = box.CenterInPixels;
                // A row above the middle of the box needs the wheel at 1, one below it at -1. It
                // is set back to 0 after a single step, so a pass doesn't scroll past the row.
                me.Game.Mouse.Set("Wheel", at.Y < box.CenterInPixels.Y ? 1 : -1);
                me.Game.Run(GameLoop.StepTime);
                me.Game.Mouse.Set("Wheel", 0);
                me.Game.Run(0.3);
            }
            return false;
        }
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Every_row_of_every_menu_is_reached_by_keys_alone(int players)
    {
        using var me = new Player(players).Begin();
        FillMenus();
        // The first player's focus is the one that is moved, also when two are playing.
        var focus = TavroPlayer.First!.gamepadUISelectionMgr;
        List<string> lost = [];
        VisitPages(me, (_, _) => me.Press("MoveToRightPanel"), page =>
        {
            var rows = OnScreen.Menus.Where(static widget => widget is Choice or TavroInventorySlot { Parent: TavroInventory }).ToList();
            var reached = Wander();
            lost.AddRange(rows.Where(row => !reached.Contains(row)).Select(row => $"Page {page}: {Describe(row)}"));
        });
        Assert.Empty(lost);

        // From everything that was reached, one step each way.
        HashSet<Widget> Wander()
        {
            HashSet<Widget> reached = [];
            // A place is the focused item and, inside a choice area, the row chosen there; for
            // other items the second part is null.
            Queue<(TavroGamePadUISelectionItem, Choice?)> next = [];
            Note();
            while (next.TryDequeue(out var from))
                foreach (var way in Enum.GetValues<UIDirection>())
                {
                    // Before every step the focus goes back to the place being explored, since the
                    // step before has moved it away.
                    from.Item1.Activate();
                    (from.Item1.Widget as ChoiceArea)?.Go(from.Item2);
                    me.Game.Run(0.05).Draw();
                    focus.currentActiveItem!.MoveTriggered(way);
                    Note();
                }
            return reached;

            void Note()
            {
                if (focus.currentActiveItem is not { } item)
                    return;      // the large map has a cursor
                var choice = (item.Widget as ChoiceArea)?.Current;
                // Add is false for a widget that is already known, so each is queued once and the
                // search comes to an end even where the ways run in a circle.
                if (reached.Add(choice ?? item.Widget))
                    next.Enqueue((item, choice));
            }
        }
    }
}
