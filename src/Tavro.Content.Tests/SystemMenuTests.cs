/*
 * Plays the pause menu, options, saves, shop and key bindings with keys, pad and mouse, then reads
 * back what has the focus, what is open and what was stored. A test makes its own Player, lets
 * time pass with Run, and calls Draw before it measures or clicks, because places on the screen
 * are read from the last picture. Loop and Dialogs look up the running game, so they are of use
 * only once that Player exists. WheelAway and FindHint serve several tests: one scrolls a chosen
 * row away, the other finds a hint to click.
 */
using Tavro.Engine;
using Tavro.Engine.Host;
using Tavro.Engine.Input;
using Tavro.Engine.UI;
using Tavro.Game;

namespace Tavro.Content.Tests;

/// <summary>Pause, options and saves, and the mouse in all menus, by players who change their minds.</summary>
public class SystemMenuTests
{
    /// <summary>
    /// Looked up at each use and not stored, so a test gets the loop of its own game and not that
    /// of the test before.
    /// </summary>
    private static GameLoop Loop => GameLoop.Current;
    private static TavroDialogController Dialogs => TavroDialogController.core!;

    [Fact]
    public void A_shop_does_not_grow_and_shrink_while_one_looks_through_its_goods()
    {
        using var me = new Player().Begin();
        foreach (var (item, quantity) in ((string, int)[])[("copperBar", 2), ("log", 4), ("pawCoin", 900)])
            TavroMainController.core!.AddItem(TavroPlayer.First!, Item(item), quantity, showNotification: false);
        OpenShop("shop_smith");
        // The set compares floats exactly: a window that changes its height by a fraction leaves a
        // second entry, and the Single below fails.
        HashSet<float> heights = [];
        for (int row = 0; row < 8; row++)
        {
            // Half a second and a picture come before each measurement, so that the window has
            // answered the last press. Eight heights are taken; the eighth press is not measured
            // any more.
            me.Game.Run(0.5).Draw();
            heights.Add(OnScreen.Menus.OfType<TavroWindow>().Single().Rect.H);
            me.Press("SelectDown");
        }
        Assert.Single(heights);
    }

    [Fact]
    public void Whoever_opens_a_menu_or_his_ring_at_a_run_has_chosen_nothing_yet()
    {
        using var me = new Player().Begin();
        var pad = Loop.Input.Connect(new(DeviceKind.Gamepad));
        // The stick is pushed before the menu opens and is not let go in this test. "South" must
        // still hit "Go on": had the held stick moved the choice, the menu would not have closed.
        pad.Set("LeftY", -1);
        me.Game.Run(0.3);
        pad.Tap("Menu");
        me.Game.Run(1).Draw();
        pad.Tap("South");      // "Go on"
        me.Game.Run(0.3);
        Assert.False(TavroMenu.IsExist);
        // The same push now meets the ring: it has to be open and not fading out, so the held
        // stick has not been taken for a choice.
        pad.Tap("North");
        me.Game.Run(0.3);
        Assert.True(First.actionCircularShortcut is { IsActive: true, IsFadingOut: false });
    }

    /// <summary>While the key is held the list goes on in every fifth step, and in one of these the press comes.</summary>
    [Fact]
    public void A_press_on_the_way_down_a_list_counts_and_what_it_opens_stays_at_its_first_row()
    {
        using var me = new Player().Begin();
        // Five step counts in a row, 18 to 22, cover a whole round of the repeat. Whichever step
        // of the five moves the list, one of these runs lets "Select" fall together with it.
        for (int steps = 18; steps < 23; steps++)
        {
            me.Keys("OpenPauseMenu");
            // Pressed without release until the end of the round, so the key is still down while
            // the options open. That is what could push their choice off the first row.
            Loop.Input.Players[0].Press("SelectDown");
            me.Game.Run(steps * GameLoop.StepTime);
            me.Press("Select");
            Assert.True(TavroMenuGameOptions.core!.IsActive);
            me.Game.Run(1).Draw();
            Assert.Contains(Player.All(Loop.Interface.Focus[0].Current!).OfType<Label>(), static label => label.Text == "Language");
            Loop.Input.Players[0].Release("SelectDown");
            // The key is let go first, then one step back leaves the options and one more the
            // pause menu, so that the next round starts from the open world again.
            me.Keys("BackClose", "BackClose");
        }
    }

    /// <summary>The row that is chosen when a menu opens, and how high it stood before the wheel was turned.</summary>
    private static (Widget Row, float Before) WheelAway(Player me)
    {
        // The height is copied as a number before the wheel turns, while the row is returned as
        // the live widget: its Rect then tells the new place, and callers compare the two. The
        // pointer goes onto the row first, so that the wheel turns over that list. The wheel is
        // set back to 0 because a value that is set stays until it is set again.
        me.Game.Run(1).Draw();
        var row = Loop.Interface.Focus[0].Current!;
        float before = row.Rect.Y;
        Loop.Interface.PointerAt = row.CenterInPixels;
        me.Game.Mouse.Set("Wheel", -20);
        me.Game.Run(2 * GameLoop.StepTime);
        me.Game.Mouse.Set("Wheel", 0);
        me.Game.Run(1).Draw();
        return (row, before);
    }

    [Fact]
    public void Options_open_at_their_first_row_however_far_somebody_scrolled_the_last_time()
    {
        using var me = new Player().Begin();
        TavroMenuGameOptions.core!.Activate(TavroPlayer.First!);
        var (row, before) = WheelAway(me);
        // Proves that the wheel did move the list. Without it the comparison at the end would also
        // pass if nothing had ever scrolled.
        Assert.True(row.Rect.Y < before);
        me.Keys("BackClose");
        me.Game.Run(1);
        TavroMenuGameOptions.core.Activate(TavroPlayer.First!);
        me.Game.Run(1).Draw();
        // Compares the widget itself and its exact height, so this relies on the menu keeping the
        // same row widgets from one opening to the next.
        Assert.Equal((row, before), (Loop.Interface.Focus[0].Current, row.Rect.Y));
    }

    [Fact]
    public void A_choice_that_was_wheeled_out_of_sight_comes_back_before_it_is_confirmed()
    {
        using var me = new Player().Begin();
        TavroMenuSaveAndLoad.core!.Activate(TavroPlayer.First!, TGC.MenuSaveAndLoadType.SaveMode);
        var (row, before) = WheelAway(me);
        // The lower edge of the row now lies above where its upper edge was, so it has travelled
        // by more than its own height.
        Assert.True(row.Rect.Bottom < before);

        // The first press only brings the row back: no question is asked, the choice is the same,
        // and the height is right to within 1. Only the second press opens the dialog.
        me.Keys("Select");
        me.Game.Draw();
        Assert.Equal((false, row), (Dialogs.IsActive, Loop.Interface.Focus[0].Current));
        Assert.Equal(before, row.Rect.Y, 1f);
        me.Keys("Select");
        Assert.True(Dialogs.IsActive);
    }

    /// <summary>Below a bag and beside a list there are buttons for what is chosen: on its way there the pointer comes past everything else.</summary>
    [Theory]
    [InlineData(typeof(TavroInventorySlot))]
    [InlineData(typeof(TavroMailItem))]
    [InlineData(typeof(TavroShopItem))]
    public void The_pointer_passes_over_things_and_a_click_chooses_one(Type kind)
    {
        using var me = new Player().Begin();
        var ui = Loop.Interface;
        // Three letters give the mailbox the three rows that are needed below, where things[0],
        // things[1] and things[2] are used. They are put in before the menu opens.
        foreach (string id in (string[])["a", "b", "c"])
        {
            Player.Save.Mail.AddMailItem(id, "Signs/trunk", "", "npc_wren", TGC.MailType.Message, day: 1);
            Player.Save.Mail.AddMailItemData(id, Item("bread"), 1);
        }
        if (kind == typeof(TavroShopItem))
            OpenShop("shop_smith");
        else
            me.Use(kind == typeof(TavroInventorySlot) ? "chest_main" : "mailbox_farm");
        me.Game.Run(1).Draw();
        me.Game.Run(0.1).Draw();
        // The exact type is compared, so a class derived from one of the three kinds would not be
        // counted.
        var things = OnScreen.Menus.Where(thing => thing.GetType() == kind).ToList();
        var last = kind == typeof(TavroInventorySlot) ? things[^1] : things[2];      // that place is in the chest
        // Begins with the second thing and then changes each time, so the pointer comes to
        // something other than what was clicked last. Otherwise the focus staying the same would
        // prove nothing.
        foreach (var thing in (Widget[])[things[1], last, things[0]])
        {
            var before = ui.Focus[0].Current;
            ui.PointerAt = thing.CenterInPixels;
            me.Game.Run(0.1);
            Assert.Same(before, ui.Focus[0].Current);
            me.Game.Click(thing);
            Assert.Same(thing, ui.Focus[0].Current);
            Assert.False(Dialogs.IsActive);      // one looks at it first
        }
        if (kind != typeof(TavroInventorySlot))
            return;
        // The loop ended with things[0] chosen, so this further click takes it into the hand. From
        // then on the rule is the opposite one: the focus follows the pointer without a click.
        me.Game.Click(things[0]);      // what is in the hand goes along with the pointer
        ui.PointerAt = last.CenterInPixels;
        me.Game.Run(0.1);
        Assert.Same(last, ui.Focus[0].Current);
    }

    /// <summary>To the title, and out of the game.</summary>
    [Theory]
    [InlineData("SelectDown", "SelectDown")]
    [InlineData("SelectUp")]
    public void Who_leaves_reads_that_all_is_kept_and_who_thinks_better_of_it_is_back_where_he_was(params string[] way)
    {
        using var me = new Player().Begin();
        // The way is one or two steps from the entry that is chosen when the pause menu opens, and
        // it is spliced in after the key that opens it.
        me.Keys(["OpenPauseMenu", .. way]);
        var entry = Loop.Interface.Focus[0].Current;
        me.Keys("Select");
        me.MustRead("Everything stays as it is now.");
        me.Keys("BackClose");
        // The first step back closes only the question. The pause menu is still open below it,
        // with the same entry chosen; the second step closes that too and lets the clock run at 1
        // again.
        Assert.Equal((false, true, entry), (Dialogs.IsActive, TavroUIGamePauseSelection.core!.IsActive, Loop.Interface.Focus[0].Current));
        me.Keys("BackClose");
        Assert.Equal((false, 1f), (TavroMenu.IsExist, Loop.Clock.Scale));
    }

    [Fact]
    public void Whatever_was_changed_can_be_taken_back_and_is_kept_only_when_the_options_close()
    {
        using var me = new Player().Begin();
        TavroMenuGameOptions.core!.Activate(TavroPlayer.First!);
        // Three pages to the right and one row down lies the music. Two presses to the left take
        // it from 80 to 70, 5 at a time, and the sound bus has 0.7 at once, before anything is
        // closed.
        me.Keys("MoveToRightPanel", "MoveToRightPanel", "MoveToRightPanel", "SelectDown", "SelectLeft", "SelectLeft");
        Assert.Equal((70f, 0.7f), (TavroGameData.MusicVolume.Value, Loop.Sound[Engine.Audio.Bus.Music]));
        me.Keys("ResetToDefault");
        Assert.Equal((80f, 0.8f), (TavroGameData.MusicVolume.Value, Loop.Sound[Engine.Audio.Bus.Music]));
        me.Keys("SelectLeft", "BackClose");
        // Reads the stored value and not the option in memory: 80 less one step is 75, and it must
        // have been written by the time the menu has closed.
        Assert.Equal((75f, false), (TavroSavePref.Load(TavroGameData.MusicVolume.Save, 0, 0f), TavroMenu.IsExist));
    }

    [Fact]
    public void By_mouse_alone_one_gets_out_of_every_menu()
    {
        using var me = new Player().Begin();
        // The menus are opened one after another in the same game, so each has to leave nothing
        // behind for the next. Both flags are checked, as some count as a TavroMenu and the last
        // is opened as the menu of a player.
        foreach (var open in (Action<TavroPlayer>[])
        [
            static player => TavroUIGamePauseSelection.core!.Activate(player), static player => TavroMenuGameOptions.core!.Activate(player),
            static player => TavroMenuSaveAndLoad.core!.Activate(player, TGC.MenuSaveAndLoadType.SaveMode),
            static player => player.SetActivePlayerMenu<TavroMenuGameCore>(),
        ])
        {
            open(TavroPlayer.First!);
            me.Game.Run(1).Draw();
            me.Game.Click(FindHint("BackClose"));
            me.Game.Run(0.2);
            Assert.False(TavroMenu.IsExist || TavroPlayer.First!.HasActiveMenu);
        }
    }

    /// <summary>
    /// Takes the last match among the active screens, so a hint further on in the list wins over
    /// one with the same action before it. Last throws if there is none, and the test fails here
    /// instead of clicking on nothing.
    /// </summary>
    private static TavroGamePadUIHintItem FindHint(string action) => Loop.Interface.Screens.Where(static screen => screen.Active)
        .SelectMany(OnScreen.Usable)
        .OfType<TavroGamePadUIHintItem>()
        .Last(hint => hint.CurrentAction == action);

    [Fact]
    public void The_mouse_presses_hints_over_the_world_too_but_none_that_its_button_does_anyway()
    {
        using var me = new Player().Begin();
        me.Game.Run(0.2);
        me.Game.Click(FindHint("OpenMenu"));
        me.Game.Run(0.2);
        Assert.True(TavroPlayer.First!.HasActiveMenu);

        var hint = new TavroGamePadUIHintItem();
        hint.Enable(TavroPlayer.First, "Continue", "Continue");
        Assert.Null(hint.Click);      // a line of a talk would be skipped

        string? name = null;
        var tag = new NameTag(TavroPlayer.First!, hasKeyboard: true, text => name = text) { Text = "Juno" };
        // The tag is on no screen, so its click is called directly. Single also demands that just
        // one visible row can be clicked, and the callback has to receive the text as it stands.
        tag.Shown().OfType<Row>().Single(static row => row.Click != null).Click!();
        Assert.Equal("Juno", name);
    }

    [Fact]
    public void The_second_player_finds_his_own_keys_in_the_options_and_the_first_one_changes_nothing()
    {
        using var me = new Player(players: 2).Begin();
        var second = TavroPlayerController.core!.players[1];
        TavroMenuGameOptions.core!.Activate(second);
        me.Game.Run(0.6);
        // The number is the screen shake, whatever the variable is called. It is taken before the
        // presses so that it can be compared with the value after them.
        float volume = TavroGameData.ScreenShake;
        me.Game.Draw();
        // The step back names player 0, although the second player opened the menu: it may be
        // closed that way, but the shake must not have changed.
        me.Press("SelectDown").Press("SelectLeft").Press("BackClose", player: 0);
        Assert.Equal((volume, false), (TavroGameData.ScreenShake.Value, TavroMenuGameOptions.core.IsActive));

        TavroMenuGameOptions.core.Activate(second);
        // Index 1 is the second player, who turns the four pages to the keys himself.
        for (int i = 0; i < 4; i++)
        {
            me.Game.Press("MoveToRightPanel", 1);
            me.Game.Run(0.3);
        }
        me.MustRead("Out and about");
        me.Game.Draw();
        me.Game.Press("Select", 1);
        me.Game.Run(0.4);
        me.Game.Keys.Tap("F9");
        me.Game.Run(0.5);
        // Both bindings are read: F9 must have gone to the second player alone, and the first
        // still strikes with Space.
        Assert.Equal(("Space", "F9"), (
            Loop.Input.Players[0].Bound("Attack", DeviceKind.Keyboard)?.Element.Name,
            Loop.Input.Players[1].Bound("Attack", DeviceKind.Keyboard)?.Element.Name));
    }

    [Fact]
    public void Confirm_and_back_change_places_and_the_button_still_held_throws_nobody_out()
    {
        using var me = new Player().Begin();
        var pad = Loop.Input.Connect(new Device(DeviceKind.Gamepad, 3, "Pad"));
        TavroMenuGameOptions.core!.Activate(TavroPlayer.First!);
        me.Keys("MoveToRightPanel", "MoveToRightPanel", "MoveToRightPanel", "MoveToRightPanel");
        var row = Loop.Interface.Screens.SelectMany(OnScreen.Shown)
            .OfType<TavroGameOptionItemCheckbox>()
            .Single(static row => row.Option == TavroGameData.swapEnterButtonMode);
        // Climbs from the row to the ChoiceArea around it, which can move the choice there without
        // counting key presses. The row must lie in such an area, as the climb has no other end.
        var page = row.Parent!;
        while (page is not ChoiceArea)
            page = page.Parent!;
        ((ChoiceArea)page).Go(row);
        // The button goes down and stays down. The option turns at once, so "South" now means
        // back, and the press that changed it must not count a second time and close the menu.
        pad.Set("South");
        me.Game.Run(0.5);
        Assert.Equal((true, true), (TavroGameData.swapEnterButtonMode.Value, TavroMenuGameOptions.core.IsActive));
        pad.Set("South", 0);
        me.Game.Run(0.2);
        // After the release a fresh press has the new meaning and closes the options.
        pad.Tap("South");
        me.Game.Run(0.5);
        Assert.False(TavroMenuGameOptions.core.IsActive);
        Loop.Input.Disconnect(pad);
    }

    [Fact]
    public void All_options_are_as_they_were_left_when_the_game_is_started_again()
    {
        using var me = new Player();
        // Moves the options off their defaults by kind: a flag is reversed, a choice goes up by
        // one, and a number becomes 35. An option of a fourth kind would throw at the cast, here
        // and in Values.
        foreach (var option in TavroGameData.Options)
        {
            if (option is Option<bool> flag)
                flag.Value = !flag.Default;
            else if (option is Option<int> choice)
                choice.Value = choice.Default + 1;
            else
                ((Option<float>)option).Value = 35;
        }
        TavroGameOption.SaveChanges(TavroGameData.Options);
        // Puts the values into one string in the order of Options, so a single comparison covers
        // them all.
        string Values() => string.Join(' ', TavroGameData.Options.Select(static option => option switch
        {
            Option<bool> flag => $"{flag.Value}", Option<int> choice => $"{choice.Value}", _ => $"{((Option<float>)option).Value}",
        }));
        string left = Values();
        foreach (var option in TavroGameData.Options)
            option.Reset();
        // Shows that the reset really changed something; otherwise the load below could do nothing
        // and still pass.
        Assert.NotEqual(left, Values());
        TavroGameOption.LoadAndApplyAllOptions();
        Assert.Equal(left, Values());
    }

    [Fact]
    public void A_hint_shows_the_new_key_as_soon_as_it_is_bound()
    {
        using var me = new Player().Begin();
        me.Game.Run(0.2);
        // F9 must not be on the screen yet, or finding it after the binding would prove nothing.
        Assert.False(me.Reads("F9"));
        Assert.True(Elements.TryParse("F9", out var key));
        Loop.Input.Players[0].Bind("OpenMenu", key);
        me.Game.Run(0.2);
        me.MustRead("F9");
    }

    [Fact]
    public void The_window_stands_as_the_options_say_and_the_world_is_as_sharp()
    {
        using var me = new Player().Begin();
        // Full screen takes its mode from the kind, where 0 and 1 both give Borderless; without
        // full screen the window is Framed even with kind 3. The sharpness picks the most lines: 0
        // gives 540, 1 gives 720, 2 gives 900 and 3 sets no limit.
        foreach (var (isFull, kind, sharpness, mode, lines) in ((bool, int, int, WindowMode, int)[])[
            (true, 1, 0, WindowMode.Borderless, 540), (true, 2, 1, WindowMode.Maximized, 720), (true, 3, 3, WindowMode.Exclusive, int.MaxValue),
            (true, 0, 2, WindowMode.Borderless, 900), (false, 3, 3, WindowMode.Framed, int.MaxValue),
        ])
        {
            (TavroGameData.FullScreen.Value, TavroGameData.FullScreenMode.Value) = (isFull, kind);
            TavroGameData.Resolution.Value = sharpness;
            TavroGameOption.Apply(TavroGameData.FullScreenMode);
            Assert.Equal((mode, lines), (Loop.Window.Mode, Loop.Renderer.Quality.MostLines));
        }
        // Holds for the last row of the table, the framed window: higher than 900, yet at least 60
        // lower than the last resolution in the list.
        Assert.InRange(Loop.Window.Size.Height, 901, Loop.Window.Resolutions[^1].Height - 60);      // its frame has to be seen as well
    }

    [Fact]
    public void A_save_that_fails_is_told_and_the_diary_can_be_closed()
    {
        using var me = new Player().Begin();
        me.Use("diary_farm").Game.Run(1);
        // A plain file takes the place of the folder, so nothing can be written below that path
        // any more.
        string folder = DataFolder.File("saves");
        Directory.Delete(folder, recursive: true);
        File.WriteAllText(folder, "");
        me.Keys("Select", "Select", "Select");      // whoever is in a hurry presses again
        me.Until(() => Dialogs.GetCurrentActiveDialog() is { dialogType: TavroDialog.DialogType.Ok });
        me.MustRead("May the game write into its own folder?");
        me.Keys("Select");
        Assert.False(TavroMenuSaveAndLoad.core!.IsLoading);
        // Nor does the game move to a place where it could not be written.
        var slot = (TavroGameData.CurrentSaveSlotID, Player.Save.slotID);
        me.Keys("SelectDown", "Select", "Select");
        me.Until(() => Dialogs.GetCurrentActiveDialog() is { dialogType: TavroDialog.DialogType.Ok });
        Assert.Equal(slot, (TavroGameData.CurrentSaveSlotID, Player.Save.slotID));
        me.Keys("Select");
        me.Keys("BackClose");
        Assert.Equal((false, 1f), (TavroMenu.IsExist, Loop.Clock.Scale));
    }

    [Fact]
    public void A_pad_that_goes_while_its_new_button_is_waited_for_leaves_everything_as_it_was()
    {
        using var me = new Player().Begin();
        var pad = Loop.Input.Connect(new Device(DeviceKind.Gamepad, 3, "Pad"));
        var player = TavroPlayer.First!;
        // Taken while the pad is connected, and compared only after it has been connected again,
        // so that both readings are made under the same conditions.
        string? before = player.baseInput.remapPlayer!.Bound("Attack", DeviceKind.Gamepad)?.Element.Name;
        player.SetActivePlayerMenu<TavroMenuGameCore>(static menu => menu.startMenu = TavroMenuGameCore.Menu.Gamepad);
        me.Keys("Select");
        Loop.Input.Disconnect(pad);
        // Six seconds pass without the pad, so that a wait that was still open could do its harm
        // before the menu is closed.
        me.Game.Run(6);
        me.Keys("BackClose");
        Assert.False(player.HasActiveMenu);
        Loop.Input.Connect(pad);
        Assert.Equal(before, player.baseInput.remapPlayer.Bound("Attack", DeviceKind.Gamepad)?.Element.Name);
    }
}
