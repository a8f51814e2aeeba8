/*
 * Goes through the screens as players do, from splash and title over the list of saves into a game
 * and back, by pressing keys between short runs of the clock. AtTitle loads the title directly,
 * while LeaveForTitle takes a running game back there and checks that its controller and players
 * are gone. Preferences, TavroGameData and the save files are shared through statics and a data
 * folder, so what a scene reads on opening has to be set before it is loaded. Loop reads
 * GameLoop.Current afresh, so it follows whichever game a test has created.
 */
using Tavro.Engine;
using Tavro.Engine.Input;
using Tavro.Engine.UI;
using Tavro.Game;

namespace Tavro.Content.Tests;

/// <summary>From the first picture into a game, back to the title, and on again.</summary>
public class FlowTests
{
    private static GameLoop Loop => GameLoop.Current;

    private static Player AtTitle(int players = 1)
    {
        var me = new Player(players);
        Loop.Scenes.Load(TavroGameFlow.Title);
        // The title may wait for any key with nothing in focus, so a focus alone cannot end the
        // wait. Once the title exists, more than 4 s on the real clock are enough as well.
        return me.Until(() => Loop.Interface.Focus[0].Current != null || TavroTitleScreenController.core != null && Loop.Clock.RealTime > 4);
    }

    [Fact]
    public void The_first_run_asks_for_the_language_and_keeps_the_answer()
    {
        using var me = new Player();
        Loop.Scenes.Load(TavroGameFlow.Splash);
        me.Until(() => Loop.Interface.Focus[0].Current != null);
        me.Press("SelectRight");
        // Moving the choice changes the language at once, but it is written only on Select. That
        // is why the key must still be missing after KeepGame.
        Assert.Equal("de", Loop.Terms.Language);
        TavroGameFlow.KeepGame();      // whoever closes the window here has chosen none
        Assert.False(TavroSavePref.HasKey(TavroGameData.Language.Save, 0));
        me.Press("Select");
        Assert.Equal(1, TavroSavePref.Load(TavroGameData.Language.Save, 0, 0));
    }

    [Fact]
    public void Whoever_goes_back_from_the_languages_keeps_the_one_he_had()
    {
        using var me = new Player();
        Loop.Scenes.Load(TavroGameFlow.Splash);
        me.Until(() => Loop.Interface.Focus[0].Current != null);
        me.Press("SelectRight");
        me.Press("BackClose");
        Assert.Equal("en", Loop.Terms.Language);
        // The fallback is -1, so a 0 can only come from a stored value: going back counts as an
        // answer and is written too.
        Assert.Equal(0, TavroSavePref.Load(TavroGameData.Language.Save, 0, -1));
    }

    [Theory]
    [InlineData(1, "Schlaf du.")]
    [InlineData(2, "Schlaft ihr.")]
    public void German_speaks_otherwise_to_two(int players, string said)
    {
        using var me = new Player(players: players).Begin();
        Loop.Terms.Use("de");
        // The same English line has two German forms, and the number of players decides between
        // them. Only the beginning is compared.
        Assert.StartsWith(said, Engine.Flow.Stories.Translate("", "You sleep. I'll stay a bit, in case somebody comes."), StringComparison.Ordinal);
    }

    [Fact]
    public void Words_that_were_made_before_the_language_was_chosen_follow_it_at_once()
    {
        using var me = new Player();
        var words = new WaitingWords();
        _ = new Screen { Children = { words } };
        Loop.Terms.Use("de");
        me.Game.Run(0.05);
        Assert.Equal("Einen Moment bitte", words.Text);
    }

    [Fact]
    public void What_covers_the_picture_is_not_taken_away_by_an_older_fade()
    {
        using var me = new Player().Begin();
        var overlay = TavroLoadingScreenController.core!.screenOverlay;
        // Three ways to cover the picture: at once, by a fade that closes like an eye, and by a
        // plain fade.
        foreach (var cover in (Action[])[
            overlay.ShowOverlay,
            () => overlay.FadeInOverlay(new(0.2f) { ClosesLikeEye = true }),
            () => overlay.FadeInOverlay(new(0.2f)),
        ])
        {
            overlay.ShowOverlay();
            overlay.FadeOutOverlay(new(1.5f));
            me.Game.Run(0.3);
            cover();
            // The fade-out takes 1.5 s and is 0.3 s old when the cover comes. Two more seconds go
            // beyond its end, so if it were still running it would have uncovered the picture by
            // now.
            me.Game.Run(2);
            Assert.True(overlay.IsCovered);
        }
    }

    [Fact]
    public void A_fade_can_be_stopped_half_way_and_after_a_flash_it_gets_dark_again()
    {
        using var me = new Player().Begin();
        var overlay = (TavroUIScreenOverlay)TavroLoadingScreenController.core!.screenOverlay;
        var cover = overlay.Root.Children[0];
        overlay.HideOverlay();
        // Read after HideOverlay, so this is the skin of the resting overlay, to which it has to
        // return after the flash.
        var dark = cover.Skin;
        overlay.SetScreenFlash();
        overlay.FadeInOverlay(new(1));
        me.Game.Run(0.5);
        overlay.StopFading();
        me.Game.Run(2);
        // A fade of 1 s stopped after 0.5 s stands at about half, and it must still stand there
        // two seconds later.
        Assert.Equal(0.5f, cover.Alpha, 0.1f);
        // Stopping leaves the skin of the flash on the cover. It is HideOverlay that puts the dark
        // one back and switches the cover off.
        Assert.False(overlay.IsFading || cover.Skin == dark);
        overlay.HideOverlay();
        Assert.Equal((false, dark), (cover.Active, cover.Skin));
    }

    [Fact]
    public void Any_key_leads_past_the_first_pictures()
    {
        // Gives the seconds on the real clock from 0.3 s after the splash was loaded until the
        // title exists. Each call has a Player of its own, so the three measurements do not share
        // a game.
        double Wait(bool isImpatient)
        {
            using var me = new Player();
            Loop.Scenes.Load(TavroGameFlow.Splash);
            me.Game.Run(0.3);
            double before = Loop.Clock.RealTime;
            if (isImpatient)
                me.Press("Select");
            me.Game.Mouse.Set("MouseX", isImpatient ? 0 : 30);      // a mouse that moves is no key
            me.Game.Run(0.05);
            me.Game.Mouse.Set("MouseX", 0);
            me.Until(() => TavroTitleScreenController.core != null);
            return Loop.Clock.RealTime - before;
        }
        Assert.InRange(Wait(isImpatient: true), 0, 0.8);
        Assert.InRange(Wait(isImpatient: false), 0.8, 3);
        // This flag is static and outlives the Player, so it is set back below; otherwise later
        // tests would skip their splash as well.
        TavroSplashScreenController.skipSplashScreen = true;
        Assert.InRange(Wait(isImpatient: false), 0, 0.5);
        TavroSplashScreenController.skipSplashScreen = false;
    }

    [Fact]
    public void A_key_pressed_before_the_title_is_open_counts()
    {
        using var me = new Player();
        TavroGameData.Language.Keep();
        Loop.Scenes.Load(TavroGameFlow.Title);
        // The title exists here but has nothing in focus yet. The press falls into this gap and
        // must not get lost.
        me.Until(() => TavroTitleScreenController.core != null).Game.Run(0.2);
        me.Press("Select").Until(() => Loop.Interface.Focus[0].Current != null);
        // The real clock counts from the start of the game, so reaching the choice within 4 s
        // shows that the press was not left waiting.
        Assert.InRange(Loop.Clock.RealTime, 0, 4);
    }

    [Fact]
    public void Whoever_comes_back_to_the_title_chooses_before_it_is_open()
    {
        using var me = new Player();
        TavroGameData.Language.Keep();
        TavroGameData.hasShownPressAnyKeyAtTitleScreen = true;
        TavroLoadingScreenController.core!.ExecuteLoading(new(TavroGameFlow.Title));
        me.Until(() => TavroTitleScreenController.core != null);
        // Called in the very step in which the title appears. It must be refused, and
        // IsGameStarted shows that it was.
        TavroTitleScreenController.core!.TransitionToGameplay();      // faster than anybody
        Assert.False(TavroTitleScreenController.core.IsGameStarted);
        me.Game.Run(0.2);
        me.Press("SelectDown").Press("SelectDown").Press("Select");
        Assert.True(TavroMenuGameOptions.core is { IsActive: true });
        // The title goes on opening behind the menu, and these 3 s make sure that it does not
        // close the menu or take over when it is done.
        me.Game.Run(3);
        Assert.True(TavroMenuGameOptions.core is { IsActive: true });
    }

    [Fact]
    public void The_second_page_of_the_title_shows_the_credits_and_leads_back()
    {
        using var me = AtTitle();
        TavroGameData.Language.Keep();
        me.Press("Select").Until(() => Loop.Interface.Focus[0].Current != null);
        // Both rows are remembered: the first one to show that the focus has moved, the other to
        // show that it comes back there and not to the top.
        var first = Loop.Interface.Focus[0].Current;
        me.Press("SelectDown").Press("SelectDown").Press("SelectDown");
        var more = Loop.Interface.Focus[0].Current;
        me.Press("Select").Press("SelectDown").Press("Select").Game.Run(2);
        Assert.True(TavroGameCreditsMgr.core!.IsActive);
        // The pages close from the top down, one for each press: first the credits, then the
        // dialog they were opened from.
        me.Press("BackClose");
        Assert.False(TavroGameCreditsMgr.core.IsActive);
        me.Press("BackClose");
        Assert.False(TavroDialogController.core!.IsActive);
        me.Game.Run(60);      // beyond their last line
        Assert.Equal(more, Loop.Interface.Focus[0].Current);
        Assert.NotEqual(first, more);
        // With nothing left to close, the same key opens a dialog instead.
        me.Press("BackClose");
        Assert.True(TavroDialogController.core.IsActive);
    }

    [Fact]
    public void A_second_player_joins_by_a_press_of_his_own_and_the_first_still_has_all_keys()
    {
        using var me = AtTitle();
        TavroGameData.Language.Keep();
        // Taps real keys and not named actions, because the test is about which key belongs to
        // which player. The 0.7 s after it let a dialog or a page settle before the next key.
        void Key(string name)
        {
            me.Game.Keys.Tap(name);
            me.Game.Run(0.7);
        }
        Key("Space");
        Key("Down");
        // Enter is a key of the second player as soon as there is one. The press that asks for him is not his.
        Key("Enter");
        // Enter has only brought up the request for a second player. It must not count as his
        // answer too, or a menu would be open already.
        Assert.False(TavroMenu.IsExist);
        me.MustRead("press a button");
        Key("Escape");
        Assert.False(TavroDialogController.core!.IsActive);
        Key("Enter");
        // Left is a key of the second player, so this press makes him join, and the list of saves
        // follows.
        Key("Left");
        me.Until(() => TavroMenuSaveAndLoad.core is { IsLoading: false, Data.Count: 15 });
        Key("Enter");
        Assert.True(TavroDialogController.core!.IsActive);
        Key("Enter");
        me.Until(() => TavroPlayerController.core != null).Arrive();
        Assert.Equal(2, TavroPlayerController.core!.players.Count);
        var second = TavroPlayerController.core!.players[1].character!;
        var place = second.Object.Position;
        me.Game.Keys.Set("Left");
        me.Game.Run(0.5);
        // Left is held for half a second, and the second avatar must go towards smaller X. It
        // shows that he has kept the keys he joined with after the game was loaded.
        Assert.InRange(place.X - second.Object.Position.X, 0.5f, 3);
    }

    [Fact]
    public void Whose_pad_is_unplugged_before_he_has_joined_joins_with_his_keys()
    {
        using var me = AtTitle();
        TavroGameData.Language.Keep();
        me.Press("Select").Until(() => Loop.Interface.Focus[0].Current != null);
        var pad = Loop.Input.Connect(new(DeviceKind.Gamepad));
        me.Press("SelectDown").Press("Select").Game.Run(0.5);
        // The new pad is given to the second place as soon as he is asked for, before anybody has
        // joined with it.
        Assert.True(Loop.Input.Players[1].Devices.Has(DeviceKind.Gamepad));
        Loop.Input.Disconnect(pad);
        me.Game.Run(0.1);
        // The pad is gone, and a key on the keyboard has to do for joining. Two players are
        // counted once the list of saves is open.
        me.Game.Keys.Tap("Left");
        me.Until(() => TavroMenuSaveAndLoad.core is { IsActive: true });
        Assert.Equal(2, TavroGameData.TOTAL_PLAYER);
    }

    [Fact]
    public void Whose_pad_is_unplugged_while_the_game_is_loading_plays_with_his_keys()
    {
        using var me = AtTitle(players: 2);
        Device[] pads = [Loop.Input.Connect(new(DeviceKind.Gamepad)), Loop.Input.Connect(new(DeviceKind.Gamepad, 1))];
        TavroTitleScreenController.core!.TransitionToGameplay();
        me.Game.Run(0.5);
        // Half a second into the change of scene, so the pad disappears before the second avatar
        // exists.
        Loop.Input.Disconnect(pads[1]);
        me.Until(() => TavroPlayerController.core != null).Arrive();
        Assert.True(Loop.Input.Players[1].Devices.Has(DeviceKind.Keyboard));
    }

    [Fact]
    public void Whoever_is_left_of_two_chooses_at_the_title_with_his_own_pad()
    {
        using var me = new Player(players: 2);
        TavroGameData.Language.Keep();
        TavroGameData.hasShownPressAnyKeyAtTitleScreen = true;
        Device[] pads = [Loop.Input.Connect(new(DeviceKind.Gamepad)), Loop.Input.Connect(new(DeviceKind.Gamepad, 1))];
        LeaveForTitle(me.Begin());
        Loop.Input.Disconnect(pads[0]);
        // The pad of the second player is the only one left. Pressing it must open the list of
        // saves although the first place had the other pad.
        pads[1].Set("South");
        me.Until(() => TavroMenuSaveAndLoad.core!.IsActive);
    }

    [Fact]
    public void A_new_game_is_chosen_from_fifteen_rows_and_its_file_is_there_before_the_players_are()
    {
        using var me = AtTitle();
        TavroGameData.Language.Keep();
        me.Press("Select").Until(() => Loop.Interface.Focus[0].Current != null);
        me.Press("Select").Until(() => TavroMenuSaveAndLoad.core is { IsLoading: false, Data.Count: 15 });
        me.Press("Select").Press("Select");
        me.Until(() => TavroPlayerController.core != null);
        // Checked before Arrive: the file must be written by the time the player controller
        // exists, and one new game makes one file.
        Assert.Single(Directory.GetFiles(DataFolder.File("saves")));
        me.Arrive();
        Assert.Equal("thunderbunnFarm", Player.Save.currentIslandID);
    }

    [Fact]
    public void What_was_done_is_still_so_when_the_game_is_continued()
    {
        using var me = new Player().Begin();
        me.StandAt(57, 30, System.Numerics.Vector3.UnitZ).Hold("hoeOld").Strike().Hold("carrotSeed").Strike();
        Player.Avatar.UpdateHealth(42);
        // The jump takes the clock to Noon, which is compared again after the game has been
        // continued.
        Player.Clock.JumpTime(50_000);
        me.Game.Run(0.5);
        var place = Player.Avatar.Object.Position;
        // The logs are dropped 9 m away from the avatar, so they still lie there when the game is
        // left and must come back as one heap of 3.
        TavroItemObjectLootSpawner.Drop(place + new System.Numerics.Vector3(9, 1, 0), [(Item("log"), 3)]);

        LeaveForTitle(me);
        // Begin is called without a name both times, so the second call opens the save of the
        // first instead of a new game.
        me.Begin();
        Assert.InRange(System.Numerics.Vector3.Distance(place, Player.Avatar.Object.Position), 0, 0.2f);
        Assert.Equal(42, Player.Avatar.combatData.currentHealth);
        Assert.Equal(("carrot_orange", TGC.TimeEvent.Noon), (Player.World.Plots.Single().seedData?.id, Player.Clock.GetTimeEvent()));
        Assert.Equal("carrotSeed", Player.Avatar.equipment.currentUsedWeaponItemData?.id);
        Assert.Equal(3, Assert.Single(Loop.Scenes.All<TavroItemObject>()).quantity);
    }

    [Fact]
    public void A_diary_writes_new_saves_and_over_old_ones_and_the_title_deletes_and_continues()
    {
        using var me = new Player().Begin("first");
        string[] Files() => Directory.GetFiles(DataFolder.File("saves"));
        // Draws before each key, so that what the key acts on has been laid out, and then waits.
        // Saving and loading get the long pauses, moving the focus the short ones.
        void Keys(double pause, params string[] keys)
        {
            foreach (string key in keys)
            {
                me.Game.Draw();
                me.Press(key);
                me.Game.Run(pause);
            }
        }
        me.Use("diary_farm").Game.Run(1);
        Keys(3.5, "Select", "Select");                              // over itself
        Assert.Single(Files());
        Keys(0.4, "SelectDown");
        Keys(3.5, "Select", "Select", "Select");                    // into the second row: a save of its own
        Assert.Equal(2, Files().Length);
        // Set after the second file was written, so only the save that is overwritten next can
        // hold 777.
        Player.Save.totalGold = 777;
        TavroMainController.core!.AddItem(TavroPlayer.First!, SOGameConfig.core.pawCoin!, 727);
        Keys(0.6, "SelectDown", "Select", "SelectLeft");            // over the first one
        Keys(3.5, "Select", "Select");
        Keys(0.6, "BackClose");
        Assert.False(TavroMenu.IsExist);
        Assert.Equal(2, Files().Length);

        TavroGameData.Language.Keep();
        LeaveForTitle(me);
        me.Game.Run(3);
        Keys(1.5, "Select", "Select");                              // any key, and one player
        Keys(0.6, "SelectDown", "DeleteSaveData", "SelectLeft");
        Keys(5, "Select", "Select");
        // One of two files is left. The 777 at the end tells that it is the one that was
        // overwritten last and not its neighbour.
        Assert.Single(Files());
        Keys(0.6, "Select", "Select");
        me.Until(() => TavroMainController.core != null).Arrive();
        Assert.Equal(("thunderbunnFarm", 777), (Player.Save.currentIslandID, Player.Save.totalGold));
    }

    [Fact]
    public void Ten_games_in_a_row_leave_nothing_behind()
    {
        using var me = new Player();
        int objects = 0;
        for (int round = 0; round < 10; round++)
        {
            me.Begin($"round{round}");
            Assert.Single(Loop.Scenes.All<TavroMainController>());
            LeaveForTitle(me);
            int now = CountObjects();
            // The first round has nothing to be compared with, and the second is not compared yet
            // either. From the third round on the count at the title must equal that of the round
            // before.
            Assert.True(round < 2 || now == objects, $"Round {round}: {objects} objects became {now}.");
            objects = now;
        }
    }

    [Fact]
    public void A_damaged_file_stays_as_it_is_and_the_title_is_usable()
    {
        using var me = new Player();
        string file = DataFolder.File("saves/S_0_broken.dat");
        // No game has been saved in this test, so the folder for the file is made here. The name
        // of the file has to match the slot chosen below.
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, "AAAAbroken");
        TavroSavePref.Save(TavroGameData.Language.Save, 0, 0);      // whoever has a save has chosen his language
        TavroGameData.CurrentSaveSlotID = "broken";
        TavroLoadingScreenController.core!.ExecuteLoading(new(TavroGameFlow.Initialization));
        me.Until(() => TavroDialogController.core is { IsActive: true } && TavroTitleScreenController.core != null);
        Assert.Equal("AAAAbroken", File.ReadAllText(file));
        Assert.Null(TavroMainController.core);
    }

    [Fact]
    public void Holding_a_direction_repeats_also_while_the_world_stands_still()
    {
        using var me = new Player().Begin();
        me.Press("OpenPauseMenu");
        Assert.Equal(0, Loop.Clock.Scale);
        List<double> moves = [];
        object? focus = Loop.Interface.Focus[0].Current;
        Loop.Input.Players[0].Press("SelectDown");
        // Measured on the real clock, because the pause menu has set the scale of the game clock
        // to 0.
        double start = Loop.Clock.RealTime;
        while (moves.Count < 4)
        {
            Loop.Step();
            // A move is noticed only after the step in which it happens. Taking one step off makes
            // a move in the very first step count as 0.
            if (Loop.Interface.Focus[0].Current != focus)
                moves.Add(Loop.Clock.RealTime - start - GameLoop.StepTime);
            focus = Loop.Interface.Focus[0].Current;
        }
        // The first move comes at once, the second after 0.38 s, and from then on one every 0.08
        // s: 0.38, 0.46, 0.54. Each may be late by one step.
        double[] expected = [0, 0.38, 0.46, 0.54];
        for (int i = 0; i < 4; i++)
            Assert.InRange(moves[i], expected[i] - 0.001, expected[i] + GameLoop.StepTime);
    }

    [Fact]
    public void Options_hold_at_once_and_are_written_only_when_they_have_changed()
    {
        using var me = new Player().Begin();
        Assert.Equal(1f, Loop.Sound.MasterVolume);
        string file = DataFolder.File("preferences.json");
        TavroMenuGameOptions.core!.Activate(TavroPlayer.First!);
        // The file is deleted while the menu is open, so if it exists afterwards it was written on
        // closing. Nothing was changed here, so nothing may be written.
        File.Delete(file);
        TavroMenuGameOptions.core!.Deactivate();
        Assert.False(File.Exists(file));

        TavroMenuGameOptions.core!.Activate(TavroPlayer.First!);
        TavroGameData.MusicVolume.Value = 30;
        TavroGameOption.Apply(TavroGameData.MusicVolume);
        // The option runs to 100 and the bus to 1, so 30 becomes 0.3. It is heard before the menu
        // is closed.
        Assert.Equal(0.3f, Loop.Sound[Engine.Audio.Bus.Music], 0.001f);
        TavroUIBrightness.core!.SetBrightness(0);
        Assert.InRange(TavroUIBrightness.core.Root.Children[0].Alpha, 0.4f, 0.7f);      // or nobody would find the way back
        TavroUIBrightness.core.SetBrightness(99.5f);
        Assert.False(TavroUIBrightness.core.Root.Children[0].Active);
        me.Press("BackClose");
        Assert.Equal(30, TavroSavePref.Load(TavroGameData.MusicVolume.Save, 0, 0f));
        Assert.Equal(1, Loop.Clock.Scale);
    }

    [Theory]
    [InlineData(0.9f, true)]
    [InlineData(0.993f, false)]
    public void Preferences_of_an_old_version_are_wiped(float version, bool isWiped)
    {
        // Built without a Player, so that both preferences can be written before GameScenes.Open
        // reads them.
        using var game = new Testing.TestGame(Controls.Table);
        TavroSavePref.Save("PrefVersion", version, 0);
        TavroSavePref.Save(TavroGameData.MusicVolume.Save, 12f, 0);
        GameScenes.Open(game.Loop);
        game.Run(1);
        // A wiped volume falls back to 80, while a kept one is the stored 12. The version is
        // brought up to date in both cases.
        Assert.Equal(isWiped ? 80 : 12, TavroGameData.MusicVolume.Value);
        Assert.Equal(TavroGameData.GAME_VERSION, TavroSavePref.Load("PrefVersion", 0, 0f));
    }

    [Fact]
    public void An_avatar_can_be_played_by_a_script_and_given_back()
    {
        using var me = new Player().Begin();
        var place = Player.Avatar.Object.Position;
        // Entries are start, end, action and value. He walks until 0.5 s, the menu opens at 1 s
        // and closes at 2 s, and the checks below fall at 0.9, 1.5 and 2.5 s, between those
        // moments.
        var script = new Testing.TavroInputScript((0, 0.5f, "MoveX", 1), (1, 1.1f, "OpenMenu", 1), (2, 2.1f, "BackClose", 1));
        new SceneObject("script") { Components = { script } }.Spawn();
        TavroPlayer.First!.baseInput.platformInput = script;
        Loop.Input.Players[0].Push("MoveX", -1);      // his own keys rest
        me.Game.Run(0.9);
        Assert.InRange(Player.Avatar.Object.Position.X - place.X, 1, 4);
        me.Game.Run(0.6);
        Assert.True(TavroPlayer.First.HasActiveMenu);
        me.Game.Run(1);
        Assert.False(TavroPlayer.First.HasActiveMenu);
        place = Player.Avatar.Object.Position;
        // With the script off, his own input counts again. It has been pushing to the left all the
        // time, so he now walks the other way.
        script.Enabled = false;
        me.Game.Run(0.5);
        Assert.InRange(place.X - Player.Avatar.Object.Position.X, 1, 4);
    }

    [Fact]
    public void The_world_waits_while_something_lies_over_the_game_or_its_window_is_minimised()
    {
        using var me = new Player().Begin();
        float hour = Player.Save.currentTimeElapsed;
        Loop.Suspended.Raise(true);
        me.Press("OpenPauseMenu").Game.Run(5);
        me.Press("BackClose").Game.Run(1);
        // Two things hold the clock, the suspension and the pause menu. Closing the menu must not
        // start the clock while the suspension lasts, and below, the end of the suspension must
        // not start it while the menu is open.
        Assert.Equal((0f, false, hour), (Loop.Clock.Scale, TavroMenu.IsExist, Player.Save.currentTimeElapsed));
        me.Press("OpenPauseMenu").Game.Run(1);
        Loop.Suspended.Raise(false);
        Assert.Equal(0, Loop.Clock.Scale);      // the pause is still there
        me.Press("BackClose").Game.Run(3);
        Assert.Equal(1, Loop.Clock.Scale);
        Assert.True(Player.Save.currentTimeElapsed > hour);
    }

    [Fact]
    public void A_platform_hears_what_there_is_to_do_and_which_saves_there_are()
    {
        using var me = new Player();
        List<string> told = [];
        // Set before Begin, because the first call to be recorded comes while the game starts.
        PlatformDefinitionSO.Current.serviceCalled = call => told.Add($"{call.Operation} {call.About}");
        me.Begin();
        Finish("findRelic_1");
        TavroMenuSaveAndLoad.core!.Activate(TavroPlayer.First!, TGC.MenuSaveAndLoadType.SaveMode);
        me.Until(static () => !TavroMenuSaveAndLoad.core.IsLoading);
        PlatformDefinitionSO.Current.serviceCalled = null;
        // The order is compared as well: the quest is accepted before it is finished, and a save
        // is checked before the list is refreshed.
        Assert.Equal(["ResetActivityData 0 0", "AcceptQuest findRelic_1", "FinishQuest findRelic_1", "CheckAndSyncFile S_0_test.dat", "Refresh "], told);
        Assert.Equal(["findRelic_1"], TavroPlatformActivityMgr.core!.completedActivityIds);
    }

    [Fact]
    public void An_unknown_scene_opens_the_picture_again()
    {
        using var me = new Player();
        Assert.False(TavroLoadingScreenController.core!.ExecuteLoading(new("nowhere")));
        // A refused load must not leave the game in transition.
        Assert.False(TavroGameData.IsIslandGeneratingAndTransitioning());
    }

    private static void LeaveForTitle(Player me)
    {
        TavroGameFlow.BackToTitleScreen();
        // The title can exist while the loading screen is still at work, so both conditions are
        // needed before anything is checked or pressed.
        me.Until(() => TavroTitleScreenController.core != null && TavroLoadingScreenController.core is { IsLoading: false });
        Assert.Null(TavroMainController.core);
        Assert.Empty(TavroPlayerController.core?.players ?? []);
    }

    /// <summary>
    /// Counts the roots of the loaded scenes and, by calling itself, the children below them at any
    /// depth, so a leftover hidden under another object is found too.
    /// </summary>
    private static int CountObjects()
    {
        int count = 0;
        void Count(IReadOnlyList<SceneObject> items)
        {
            foreach (var item in items)
            {
                count++;
                Count(item.Children);
            }
        }
        Count(Loop.Scenes.Roots);
        return count;
    }
}
