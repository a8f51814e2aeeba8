/*
 * Runs the game with one or two players and checks what is drawn over it: ring, cards, news,
 * speech, maps, prompts and bars. Many tests bring something about, let Run and Draw alternate for
 * some pictures so that things can move to their places, and then compare rectangles of widgets.
 * Widgets on different screens are compared through RectIn, which gives both in the measure of the
 * first screen. Where a test shows that nothing overlaps, it often counts the widgets first,
 * because an empty list would pass as well.
 */
using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Flow;
using Tavro.Engine.Rendering;
using Tavro.Engine.UI;
using Tavro.Game;

namespace Tavro.Content.Tests;

/// <summary>What lies over the running game, used with real keys.</summary>
public sealed class HudTests
{
    private static TavroUICircularActionShortcut Ring => TavroPlayer.First!.actionCircularShortcut!;

    [Fact]
    public void The_ring_brings_things_skills_and_gestures_and_lets_go_of_whoever_rolls()
    {
        using var me = new Player().Begin();
        Player.Save.UnlockAndAddPlayerSkill("fireBall", playNotification: false);
        me.Press(TavroUICircularActionShortcut.Key);
        // The ring opens with things, and while it is open the avatar can use nothing around him.
        Assert.Equal((true, TGC.ActionShortcutMode.Item, false), (Ring.IsActive, Ring.actionShortcutMode, Player.Avatar.IsCanInteract()));
        var place = Player.Avatar.Object.Position;
        me.Press("SelectUp");      // the key that walks elsewhere
        // The upper place stands for slot 0. Choosing closes the ring and puts the thing in the
        // hand, and the unchanged position shows that the same key did not also make him walk.
        me.Game.Run(0.5);
        var inHand = Player.Avatar.equipment.currentUsedWeaponSaveData;
        Assert.Equal((false, TavroPlayer.First!.playerSaveData!.itemSlots[0]), (Ring.IsActive, inHand!.id));
        Assert.Equal(place, Player.Avatar.Object.Position);

        // Pressing the ring's key while it is open goes on to the next kind: from things to
        // skills, and with the press after that to gestures.
        me.Press(TavroUICircularActionShortcut.Key);
        me.Press(TavroUICircularActionShortcut.Key);
        Assert.Equal(TGC.ActionShortcutMode.Skill, Ring.actionShortcutMode);
        me.Press(TavroUICircularActionShortcut.Key);
        me.Press("SelectRight");
        // Up was index 0, so right is index 1, which is the gesture the animator must have been
        // given.
        Assert.Equal((TGC.UnitState.DoingGesture, 1), (Player.Avatar.curState, Player.Avatar.animator.Get(UnitFlag.GestureIndex)));
        // The gesture has to end first, so that the roll below starts from rest and only the ring
        // could be in its way.
        me.Until(() => Player.Avatar.curState == TGC.UnitState.Idle);

        me.Press(TavroUICircularActionShortcut.Key);
        me.Press("Dodge");
        Assert.Equal(TGC.UnitState.Dodge, Player.Avatar.curState);
        me.Game.Run(1);
        Assert.False(Ring.IsActive);
    }

    [Fact]
    public void A_clock_can_blink_while_time_stands_still()
    {
        using var me = new Player().Begin();
        var clock = new TavroUIClockHUD { showPauseIndicator = true };
        new SceneObject("clock") { Components = { clock } }.Spawn();
        var sign = clock.Root.Shown().First(static widget => widget.Name == "pause");
        List<float> seen = [];
        // Takes four samples a quarter of a second apart and adds them to the same list, so that
        // the two calls make up eight values in a row.
        void Look()
        {
            for (int i = 0; i < 4; i++)
            {
                me.Game.Run(0.25);
                seen.Add(sign.Alpha);
            }
        }
        Look();
        Player.Clock.Pause();
        // The tenth of a second lets the pause take effect and shifts the samples that follow.
        me.Game.Run(0.1);
        Look();
        // The first four belong to the running clock and show no sign. After the pause the sign
        // comes and goes although the game's time stands still, so the blinking cannot hang on the
        // clock that is paused.
        Assert.Equal([0, 0, 0, 0, 0, 1, 0, 1], seen);
    }

    [Fact]
    public void Clock_and_map_leave_whoever_stands_about_but_not_while_he_is_struck()
    {
        using var me = new Player().Begin();
        // The four blows fill sixteen seconds, but never more than four pass without one. If the
        // wait did not begin anew with each blow, the players would count as idle before the last
        // round.
        for (int blow = 0; blow < 4; blow++)
        {
            Player.Avatar.GetDamage(new(1));
            me.Game.Run(4);
            Assert.False(TavroPlayerController.core!.IsEverybodyIdle);
        }
        // Now eleven seconds have passed since the last blow, and that is enough. The limit
        // therefore lies somewhere between four and eleven seconds.
        me.Game.Run(7);
        Assert.True(TavroPlayerController.core!.IsEverybodyIdle);
    }

    [Fact]
    public void A_small_face_can_be_shown_larger_where_people_talk()
    {
        using var me = new Player().Begin();
        var talk = TavroUISayDialog.core!;
        talk.Dialogue.Say("Who put a bun there?", new(), static () => { });
        talk.Show(new("honeyComb", "Bees", Portrait: new() { expressionScale = new(1.5f), anchorOffset = new(0, 20) }), TavroPlayer.First);
        me.Game.Run(1);
        var face = talk.Root.Shown().OfType<IconView>().Single(static icon => icon.Icon == "honeyComb");
        // The scale arrives on the icon as it was given, while the offset of 20 comes out as 12 in
        // the layout of the dialog.
        Assert.Equal((new(1.5f), 12), (face.Scale, face.Pos.Y));
    }

    [Fact]
    public void Whoever_has_to_wait_for_the_menu_of_the_other_one_reads_it()
    {
        using var me = new Player(players: 2).Begin();
        me.Press("OpenMenu", player: 1);
        var desk = GameLoop.Current.Scenes.All<TavroInteractableObjectSavePoint>()[0];
        // The first player uses the save point while the second still has his bag open. He must be
        // told that he is waiting, or the desk would seem not to work.
        desk.GetActions(TavroPlayer.First!).First().Do(TavroPlayer.First!);
        me.Game.Run(0.5);
        string waits = GameLoop.Current.Terms.Translate("Notification/WaitForPartner");
        Assert.Contains(me.Widgets.OfType<Label>(), label => label.Text.Contains(waits, StringComparison.Ordinal));
    }

    [Fact]
    public void The_round_map_shows_a_player_where_he_is_also_at_a_coast()
    {
        using var me = new Player().Begin();
        me.StandAt(GameLoop.Current.Scenes.Find("event_dock")!.Position, Vector3.UnitZ).Game.Run(0.5);
        me.Game.Draw();
        var map = me.Widgets.OfType<Minimap>().First().View;
        // Within gives a point back unchanged if the map can show it there. Close to the edge of
        // the island the player's own place must not be pushed aside.
        Assert.Equal(map.Middle, map.Within(map.Middle));
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 90)]
    public void The_round_map_turns_with_the_camera_where_that_is_wanted_and_its_signs_stay_upright(bool isWanted, float turn)
    {
        using var me = new Player().Begin();
        me.Game.Loop.Scenes.All<TavroUIMiniMap>()[0].rotateMapBasedOnCameraRotation = isWanted;
        // The high priority makes this camera win over the one that follows the players. Five
        // seconds leave time for the picture to turn over to it.
        new SceneObject("eye") { Components = { new VirtualCamera { Priority = 99, Distance = 10, Yaw = 90 } } }.Spawn();
        me.Game.Run(5);
        var map = me.Widgets.OfType<Minimap>().First().View;
        // Map and signs turn by opposite amounts: 90 for the map and -90 for its child add up to
        // 0, so the sign stands upright on the screen. Without the setting both stay at 0.
        Assert.Equal((turn, -turn), (map.Parent!.Rotation, map.Children[0].Rotation));
    }

    [Fact]
    public void Nobody_stands_in_the_ring_when_he_is_called_away_and_any_other_key_leaves_it()
    {
        using var me = new Player(players: 2).Begin();
        var players = TavroPlayerController.core!;
        // One ring left open is enough to fail, whoever's it is.
        bool IsAnyOpen() => players.players.Exists(static player => player.actionCircularShortcut!.IsActive);
        // Two ways of being called away: a scene that takes over, and a journey to another island.
        foreach (var call in (Action[])[
            players.EventModeActivated,
            static () => TavroIslandTeleporter.Travel(new(SOGameDatabase.core.GetIslandData("pawVillage")!)),
        ])
        {
            me.Press(TavroUICircularActionShortcut.Key, 0).Press(TavroUICircularActionShortcut.Key, 1);
            Assert.True(IsAnyOpen());
            call();
            me.Game.Run(0.5);
            Assert.False(IsAnyOpen());
            // Ends the event mode of the first round, so that the second begins with players who
            // can open the ring. In the second round it is called all the same.
            players.EventModeDeactivated();
        }
        // The journey begun in the loop has to be over before a ring can be opened again.
        me.Arrive();
        // A key that means nothing to the ring closes it and still does its own work, here opening
        // the bag.
        me.Press(TavroUICircularActionShortcut.Key).Press("OpenMenu").Game.Run(0.6);
        Assert.Equal((false, true), (Ring.IsActive, TavroPlayer.First!.HasActiveMenu));
    }

    /// <summary>His bar lay half under the bag, while the other player fought on.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void While_one_looks_into_his_bag_the_other_sees_how_much_of_a_great_foe_is_left(int reader)
    {
        using var me = new Player(players: 2).Begin();
        SOGameDatabase.core.GetUnitData("boss_kingGooey")!.unitObject!.Spawn(Player.Avatar.Object.Position + new Vector3(4, 0, 0));
        TavroPlayerController.core!.players[reader].SetActivePlayerMenu<TavroMenuGameCore>();
        // The bar is laid out over twelve pictures, so that it is measured where it comes to rest
        // and not on its way.
        for (int picture = 0; picture < 12; picture++)
            me.Game.Run(0.1).Draw();
        var bar = me.Widgets.OfType<BossBar>().Single(static bar => bar.IsActive);
        float middle = bar.Parent!.Rect.W / 2;
        // The bag covers the half of the one who reads, so the bar must lie wholly in the other.
        // With a parent 1280 wide that is 640 to 1281 for reader 0, and 0 to 641 for reader 1; the
        // one unit is for rounding.
        Assert.InRange(bar.Rect.X, reader == 0 ? middle : 0, bar.Rect.Right);
        Assert.InRange(bar.Rect.Right, 0, (reader == 0 ? 2 * middle : middle) + 1);
    }

    [Fact]
    public void Without_skills_or_leave_to_wave_the_ring_has_only_things()
    {
        using var me = new Player().Begin();
        // No skill is learnt and gestures are forbidden, so things are the only kind left. The
        // second press finds nothing to go on to and closes the ring.
        Player.Save.Controls.controlGestureUsage = false;
        me.Press(TavroUICircularActionShortcut.Key);
        Assert.True(Ring.IsActive);
        me.Press(TavroUICircularActionShortcut.Key);
        me.Game.Run(0.5);
        Assert.False(Ring.IsActive);
    }

    [Theory]
    [InlineData(10, 19, 10f)]
    [InlineData(40, 80, 19f)]
    [InlineData(40, 39, null)]
    [InlineData(10, -1, null)]
    public void A_marker_sits_on_the_rim_until_it_is_too_far_away(float distance, float hidesBeyond, float? shownAt)
    {
        // Four cases: at 10, inside the rim, the marker stands at its true distance. At 40 with a
        // limit of 80 it is held at the rim, 19. At 40 with a limit of 39 it is hidden, and so it
        // is with a limit of -1, which any distance exceeds. A hidden marker has no place at all,
        // hence null.
        using var me = new Player().Begin();
        var marker = new TavroMinimapIndicator();
        marker.SetData(new() { icon = "flag", hideIconDistance = hidesBeyond });
        marker.SetTarget(new SceneObject("flag") { LocalPosition = new(distance, 3, 0) }.Spawn());
        marker.SetEdgeDistanceFromCenter(19);
        Assert.Equal(shownAt, marker.Find(default)?.X);
    }

    [Fact]
    public void Over_a_head_one_sees_whose_errand_it_is_and_how_far_it_is()
    {
        using var me = new Player().Begin();
        var sign = Player.Avatar.Object.Add(new TavroQuestIndicator());
        HashSet<string> signs = [];
        foreach (bool isMainQuest in (bool[])[true, false])
            foreach (var state in (TGC.ObjectiveState[])[TGC.ObjectiveState.Pending, TGC.ObjectiveState.InProgress, TGC.ObjectiveState.Completed])
            {
                sign.ShowQuestIndicator(state, isMainQuest);
                signs.Add(sign.Root.Children[0].Children.OfType<IconView>().Single().Icon);
            }
        // Two kinds of quest in three states make six icons. The set keeps equal ones only once,
        // so a smaller count means that two situations look alike.
        Assert.Equal(6, signs.Count);
    }

    [Fact]
    public void Over_each_thing_at_hand_stands_the_key_that_uses_it()
    {
        using var me = new Player().Begin();
        // The parent is searched and not the shortcuts alone, so that the keys beside the slots
        // are read too.
        var tray = TavroPlayer.First!.uiPlayerHUD!.itemShortcut.Parent!;
        Assert.Equal(["Space", "1", "2", "3", "4", "E"], Read());
        me.Game.Loop.Terms.Use("fr");
        me.Game.Draw();
        Assert.Equal("Espace", Read().First());
        // 68,700 seconds are 19 hours (68,400) and 300 seconds, which are five minutes.
        Assert.Equal("19:05", CalendarText.Clock(68_700));

        // Reads the caps that are shown at the time of the call, from left to right as they stand
        // in the tree. It has to be called again after the language has changed.
        IEnumerable<string> Read() => tray.Shown().OfType<KeyCap>().Select(static cap => cap.Shown().OfType<Label>().Single().Text);
    }

    [Fact]
    public void A_click_on_a_thing_at_hand_does_what_its_key_does_and_strikes_no_blow()
    {
        using var me = new Player().Begin();
        var tray = TavroPlayer.First!.uiPlayerHUD!.itemShortcut;
        me.Game.Run(1);
        me.Game.Click(tray.Shown().OfType<TavroInventorySlot>().First());
        me.Game.Run(0.5);
        Assert.Equal(TavroPlayer.First!.playerSaveData!.itemSlots[0], Player.Avatar.equipment.currentUsedWeaponSaveData?.id);
        // The mouse button is also bound to the blow. An avatar at rest shows that the click was
        // used up by the slot.
        Assert.Equal(TGC.UnitState.Idle, Player.Avatar.curState);
        // The last child of the last part of the tray opens the ring. It is found by its place
        // only, so a new part at the end of the tray would break this line.
        me.Game.Click(tray.Parent!.Children[^1].Children[^1]);
        Assert.True(Ring.IsActive);
    }

    [Fact]
    public void A_card_waits_behind_the_bag_and_nobodys_words_lie_on_it()
    {
        using var me = new Player().Begin();
        const string Words = "Notification/YouHaveDied", Card = "It says what to do next, and for whom.";
        TavroUIInstructionDisplay.core!.DisplayInstruction(TavroPlayer.First!, TGC.InstructionDisplayType.OpenQuest, 8);
        me.Game.Run(1);
        me.Press("OpenMenu");
        // The bag stays open for twelve seconds, and the card must not use up its time behind it:
        // it is hidden now and shown once the bag is closed.
        me.Game.Run(12);
        Assert.False(Find(Card).IsActive);
        me.Press("BackClose");
        me.Game.Run(1);
        Assert.True(Find(Card).IsActive);

        // Somebody far to the left, whose words wait at that edge, where the card is.
        var speaker = new SceneObject("speaker") { Components = { new TavroBubbleDialog() } }.Spawn();
        speaker.Position = Player.Avatar.Object.Position - GameLoop.Current.Cameras.AlongPicture(new Vector3(30, 0, 0));
        speaker.Get<TavroBubbleDialog>().Say(Words, isForPlayers: true);
        for (int i = 0; i < 5; i++)
            me.Game.Run(0.1).Draw();
        Rect words = PlateOf(GameLoop.Current.Terms.Translate(Words)), card = PlateOf(Card);
        // The words must begin inside the picture and lie to the right of the card, below it or
        // above it. One of the three is enough.
        Assert.True(words.X >= 0 && (words.X >= card.Right || words.Y >= card.Bottom || words.Bottom <= card.Y), $"{words} lies on {card}");

        Label Find(string text) => me.Widgets.OfType<Label>().First(label => label.Text == text);
        // Measures the plate behind the text, as this is what would cover something. Both plates
        // are expressed in the first screen, because they belong to different ones.
        Rect PlateOf(string text) => Find(text).Parent!.RectIn(GameLoop.Current.Interface.Screens[0]);
    }

    [Fact]
    public void Words_from_below_the_picture_lie_on_no_key()
    {
        using var me = new Player().Begin();
        const string Words = "Notification/YouHaveDied";
        // Skills that are learnt put more keys on the screen, and with them more that the words
        // could cover.
        foreach (string skill in (string[])["fireBall", "tripleThrust", "chargeAttack"])
            Player.Save.UnlockAndAddPlayerSkill(skill, playNotification: false);
        var speaker = new SceneObject("speaker") { Components = { new TavroBubbleDialog() } }.Spawn();
        speaker.Get<TavroBubbleDialog>().Say(Words, isForPlayers: true);
        // The speaker stands below the picture at thirteen places from left to right, since the
        // words follow him along the lower edge and could meet another key at each.
        for (float aside = -12; aside <= 12; aside += 2)
        {
            speaker.Position = Player.Avatar.Object.Position + GameLoop.Current.Cameras.AlongPicture(new Vector3(aside, 0, 20));
            for (int i = 0; i < 3; i++)
                me.Game.Run(0.05).Draw();
            var words = me.Widgets.OfType<Label>().First(static label => label.Text == GameLoop.Current.Terms.Translate(Words)).Parent!.Rect;
            var keys = me.Game.Loop.Interface.Layer(UIKit.HudOrder).SelectMany(OnScreen.Shown).OfType<KeyCap>().ToList();
            // If the search found no keys, the next line would pass without having checked
            // anything.
            Assert.True(keys.Count > 8);
            Assert.DoesNotContain(keys, key => key.Rect.Overlaps(words));
        }
    }

    [Fact]
    public void Words_glide_out_from_under_news_and_stay_with_who_says_them()
    {
        using var me = new Player().Begin();
        const string Words = "Notification/YouHaveDied", Hint = "Water every plant once a day. Fill the can at a well or at the river.";
        // News that is raised earlier may have to wait, and the movement measured below would then
        // begin too late.
        me.Until(TavroGameData.IsTimeForNews);
        var speaker = new SceneObject("speaker") { Components = { new TavroBubbleDialog() } }.Spawn();
        // The nine distances put the words at different heights of the picture: in some the news
        // falls right upon them, in others it does not reach them.
        for (float ahead = 3; ahead <= 11; ahead++)
        {
            speaker.Position = Player.Avatar.Object.Position + GameLoop.Current.Cameras.AlongPicture(new Vector3(1, 0, -ahead));
            speaker.Get<TavroBubbleDialog>().Say(Words);
            me.Game.Run(1).Draw();
            var before = PlateOf(GameLoop.Current.Terms.Translate(Words));
            TavroWorldNews.Told.Raise(new(null, "canTin", Hint));
            // Forty pictures make one second. From one to the next the words may move by 25 at
            // most, so a jump fails even if it ends in the right place.
            for (int picture = 0; picture < 40; picture++)
            {
                var last = PlateOf(GameLoop.Current.Terms.Translate(Words));
                me.Game.Run(0.025).Draw();
                var next = PlateOf(GameLoop.Current.Terms.Translate(Words));
                Assert.InRange(MathF.Abs(next.Y - last.Y), 0, 25);
            }
            var words = PlateOf(GameLoop.Current.Terms.Translate(Words));
            Assert.False(words.Overlaps(PlateOf(Hint)), $"{ahead}: {words} lies under {PlateOf(Hint)}");
            // The words may only give way upwards or downwards. Sideways they stay where they
            // were, and no more than 100 away in height, so that one still sees who says them.
            Assert.Equal(before.X, words.X, 1f);
            Assert.InRange(MathF.Abs(before.Y - words.Y), 0, 100);
            // The next distance needs a free picture, or its starting place would already be one
            // to which the words had given way.
            me.Until(() => !me.Widgets.OfType<Label>().Any(static label => label.Text == Hint));
        }

        // A ribbon at the upper edge leaves no room above it.
        speaker.Get<TavroBubbleDialog>().Say(Words);
        // A ribbon made by hand: it begins at 26 and is 130 high, so it ends at 156. With no room
        // above, the words must go below it, and by no more than 100, hence the range from 156 to
        // 256.
        _ = new Screen { Order = UIKit.NewsOrder, Children = { new Widget { Skin = Theme.Note, Size = new(900, 130), At = At.Top, Pos = new(0, 26) } } };
        for (int picture = 0; picture < 40; picture++)
            me.Game.Run(0.025).Draw();
        Assert.InRange(PlateOf(GameLoop.Current.Terms.Translate(Words)).Y, 156, 256);

        Rect PlateOf(string text) => me.Widgets.OfType<Label>().First(label => label.Text == text).Parent!.RectIn(GameLoop.Current.Interface.Screens[0]);
    }

    [Fact]
    public void A_card_speaks_the_language_that_was_just_chosen()
    {
        using var me = new Player().Begin();
        TavroUIInstructionDisplay.core!.DisplayInstruction(TavroPlayer.First!, TGC.InstructionDisplayType.LockOnTarget, 0);
        me.Game.Run(0.1);
        me.MustRead("All your blows go to that one.");
        me.Game.Loop.Terms.Use("de");
        me.Game.Run(0.1);
        // It is enough that the English words are gone; what stands there in German is not
        // compared.
        Assert.False(me.Reads("All your blows go to that one."));
    }

    [Fact]
    public void The_first_card_cuts_its_name_in_no_language()
    {
        const int Width = 1152, Height = 720;      // beside the tools of two there is no room for cards
        using var me = new Player(players: 2).Begin();
        foreach (string language in TextFiles.Languages)
        {
            me.Game.Loop.Terms.Use(language);
            foreach (var player in TavroPlayerController.core!.players)
                TavroUIInstructionDisplay.core!.DisplayInstruction(player, TGC.InstructionDisplayType.Movement, 0);
            me.Game.Run(0.1);
            me.Game.Loop.Interface.Draw(Width, Height);
            string name = me.Game.Loop.Terms.Translate("Actions/Walk");
            var names = me.Widgets.OfType<InstructionCard>().SelectMany(OnScreen.Shown).OfType<Label>().Where(label => label.Text == name).ToList();
            // One card for each player must have been found, or the check of the heights could
            // pass on fewer labels than it should.
            Assert.Equal(2, names.Count);
            // One line of text is lower than one and a half times its font. A name broken into two
            // lines would be higher than that.
            Assert.All(names, label => Assert.True(label.Rect.H < 1.5f * label.Font, $"{language}: {name} {label.Rect}"));
        }
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(800, 600)]
    [InlineData(720, 1280)]
    public void What_two_players_are_told_covers_neither_their_health_nor_their_keys(int width, int height)
    {
        using var me = new Player(players: 2).Begin();
        var ui = me.Game.Loop.Interface;
        // The camera gets the proportions of the window, so that what hangs on places in the world
        // is laid out for the size that is drawn.
        GameLoop.Current.Cameras.Aspect = width / (float)height;
        me.Game.Run(8);
        ui.Draw(width, height);
        foreach (var player in TavroPlayerController.core!.players)
            foreach (var card in (TGC.InstructionDisplayType[])[TGC.InstructionDisplayType.LockOnTarget, TGC.InstructionDisplayType.UsingSkill])
                TavroUIInstructionDisplay.core!.DisplayInstruction(player, card, 0);
        var errand = SOGameDatabase.core.GetObjectiveData("worriedGrandfather")!;
        TavroQuestNews.core!.Show(errand, TGC.ObjectiveState.InProgress, 0);
        TavroAchievementBroadcastMgr.core!.RequestBroadcast(errand, 0);
        TavroWorldNews.PlaceNamed.Raise("Teaspoon Reach");
        // Drawing and running take turns for one and a half seconds: a picture measures the
        // pieces, and the time after it lets them move accordingly.
        for (int i = 0; i < 5; i++)
        {
            ui.Draw(width, height);
            me.Game.Run(0.3);
        }
        // News counts only where it has a skin, for a bare container covers nothing. What must
        // stay visible are the bars and key caps of the layer beneath.
        var news = Shown(order => order is UIKit.NewsOrder or UIKit.HudOrder + 1, static widget => widget.Skin != null);
        var stays = Shown(static order => order == UIKit.HudOrder, static widget => widget is Bar or KeyCap);
        Assert.True(news.Count > 8 && stays.Count > 20);
        Assert.DoesNotContain(news, one => stays.Exists(other => one.Overlaps(other)));

        // Leaves out screens that are not active and widgets that cannot be seen, and gives all
        // rectangles in the first screen's measure, so that pieces of different layers can be
        // compared.
        List<Rect> Shown(Func<int, bool> isOn, Func<Widget, bool> isMeant) =>
            [.. ui.Screens.Where(screen => screen.Active && isOn(screen.Order))
                .SelectMany(OnScreen.Shown)
                .Where(widget => widget.Alpha > 0 && isMeant(widget))
                .Select(widget => widget.RectIn(ui.Screens[0]))];
    }

    /// <summary>Everything at once: an errand begins on a new island, something is found, and somebody great comes up.</summary>
    [Theory]
    [InlineData(1, 1280, 720, 1)]
    [InlineData(1, 1280, 720, 1.2f)]
    [InlineData(1, 800, 600, 1)]
    [InlineData(2, 1280, 720, 1)]
    [InlineData(2, 1280, 720, 1.2f)]
    public void At_the_edges_nothing_lies_over_anything_else(int players, int width, int height, float size)
    {
        using var me = new Player(players).Begin();
        var ui = me.Game.Loop.Interface;
        ui.UserScale = size;
        foreach (string errand in (string[])["macaron_kill_lyme", "pathToTheNorth_4", "worriedGrandfather"])
            Player.Accept(errand);
        me.Game.Run(1);
        ui.Draw(width, height);
        var captain = SOGameDatabase.core.GetUnitData("monster_giantTurtleSoldier")!.unitObject!.Spawn(Player.Avatar.Object.Position + new Vector3(3, 0, 0));
        // A captain who has outgrown his kind brings up the bar for great foes, which needs a
        // place at the edge as well.
        captain.Get<TavroCharacterNPC>().Outgrow(new(1.4f, 10));
        TavroQuestNews.core!.Show(SOGameDatabase.core.GetObjectiveData("macaron_kill_lyme")!, TGC.ObjectiveState.InProgress, 0);
        TavroWorldNews.PlaceNamed.Raise("Teaspoon Reach");
        TavroWorldNews.Told.Raise(new(null, "carrot", "Carrot") { Seconds = 5 });
        for (int picture = 0; picture < 15; picture++)
        {
            me.Game.Run(0.1);
            ui.Draw(width, height);
        }
        // Gathers the active pieces directly under each holder at the edge. Holders that have
        // nearly faded are left out, so that one that is just leaving is not counted against its
        // successor.
        List<Widget> all = [.. ui.Screens.Where(static screen => screen is { Active: true, Alpha: > 0 })
            .SelectMany(OnScreen.Shown)
            .OfType<AtEdge>()
            .Where(static edge => edge.Alpha > 0.1f)
            .SelectMany(static edge => edge.Children)
            .Where(static piece => piece.Active)];
        Assert.True(all.Count > 10);
        // Each pair is looked at once, because the inner loop begins behind the outer one. The
        // rectangle is shrunk by 2, so pieces may touch or share a thin seam.
        foreach (var (index, one) in all.Index())
            foreach (var other in all.Skip(index + 1))
                Assert.False(one.Rect.Grow(-2).Overlaps(other.Rect), $"{one} {one.Rect} lies over {other} {other.Rect}");
    }

    [Fact]
    public void What_an_errand_pays_hides_nothing_that_was_given()
    {
        string[] given = ["Mailbag", "Paw Pennies", "Parcel"];
        using var me = new Player().Begin();
        me.Until(TavroGameData.IsTimeForNews);
        TavroQuestNews.core!.Show(SOGameDatabase.core.GetObjectiveData("macaron_kill_lyme")!, TGC.ObjectiveState.Done, 0);
        foreach (string thing in given)
            TavroWorldNews.Told.Raise(new(null, "carrot", thing) { Seconds = 5 });
        // Two seconds are well within the five that each message stays, so all three must be on
        // the screen together with the ribbon.
        for (int picture = 0; picture < 20; picture++)
            me.Game.Run(0.1).Draw();
        var told = me.Widgets.OfType<Label>().Where(label => given.Contains(label.Text)).ToList();
        Assert.Equal(given.Length, told.Count);
        // Each message must begin below the lower end of the ribbon. Find must have a ribbon to
        // return, or the test ends with an exception here.
        Assert.All(told, static label => Assert.True(label.Rect.Y > AtEdge.Find(EdgePiece.Ribbon)!.Value.Bottom, label.Text));
    }

    [Fact]
    public void A_hint_stays_until_it_is_read_and_lies_on_no_scene()
    {
        const string Hint = "Water every plant once a day. Fill the can at a well or at the river.";
        using var me = new Player().Begin();
        me.Until(TavroGameData.IsTimeForNews);
        bool IsShown(string text) => me.Widgets.OfType<Label>().Any(label => label.Text == text && IsSeen(label));
        // A widget is seen only if nothing above it in the tree is wholly transparent. Its own
        // alpha would not tell, since a whole screen can be faded out.
        static bool IsSeen(Widget widget) => widget.Alpha > 0 && (widget.Parent == null || IsSeen(widget.Parent));

        TavroWorldNews.Told.Raise(new(null, "carrot", "Carrot"));
        TavroWorldNews.Told.Raise(new(null, "canTin", Hint));
        me.Game.Run(2.5).Draw();
        // After two and a half seconds the single word has gone and the long sentence is still
        // there: how long a message stays depends on how much there is to read.
        Assert.Equal((false, true), (IsShown("Carrot"), IsShown(Hint)));

        // The scene holds the event mode for nine seconds, longer than the hint would need, so a
        // hint that ran on behind it would be over before it ends.
        var scene = new Flowchart("scene") { ["scene"] = [new TavroFlow_ActivateEvent(), new Pause(9), new TavroFlow_DeactivateEvent()] };
        new SceneObject("scene") { Components = { scene } }.Spawn();
        TavroGameEventMgr.core!.ExecuteEvent(TavroPlayer.First, scene, "scene", isGameStateEvent: false, hideGameStaticUI: true);
        me.Game.Run(1).Draw();
        Assert.False(IsShown(Hint));
        // After the scene the hint comes back for the time it still had. Four more seconds use
        // that up.
        me.Until(TavroGameData.IsTimeForNews).Game.Run(0.5).Draw();
        Assert.True(IsShown(Hint));
        me.Game.Run(4).Draw();
        Assert.False(IsShown(Hint));
    }

    [Fact]
    public void In_a_fight_each_of_two_can_read_which_avatar_is_his()
    {
        using var me = new Player(players: 2).Begin();
        foreach (var avatar in TavroPlayerController.core!.Characters)
        {
            // Both are struck and roll, so that bars and marks are up at once while the avatars
            // move.
            avatar.GetDamage(new(10));
            avatar.dodge.OnDodge(Vector3.UnitZ);
        }
        for (int i = 0; i < 6; i++)
        {
            me.Game.Run(0.1);
            me.Game.Draw();
        }
        foreach (int number in (int[])[1, 2])
        {
            string name = GameLoop.Current.Terms.Translate($"General/Player{number}Mark");
            var mark = me.Widgets.OfType<Label>().First(label => label.Text == name).Rect;
            var bars = me.Widgets.OfType<TavroHPBar>().Where(static bar => bar is { Active: true, Parent.Active: true }).ToList();
            // A bar counts only if its parent is active too. Both must be there, or the check
            // below would not show that they keep clear of the mark.
            Assert.Equal(2, bars.Count);
            Assert.DoesNotContain(bars, bar => bar.Rect.Overlaps(mark));
        }
    }

    /// <summary>One stands in the smithy's door or beside her, the other one before Magda.</summary>
    [Theory]
    [InlineData(0, -2)]
    [InlineData(1, 0.3f)]
    public void What_two_players_can_do_with_neighbours_stands_side_by_side(float x, float z)
    {
        using var me = new Player(players: 2).Begin();
        me.TravelTo("pawVillage");
        var magda = GameLoop.Current.Scenes.Find("npc_magda")!.Position;
        // The places are chosen so that both players have something to do close together, and two
        // prompts want the same spot of the picture.
        Player.Avatar.Teleport(magda + new Vector3(x, 0, z));
        TavroPlayerController.core!.players[1].character!.Teleport(magda + new Vector3(-0.6f, 0, 1));
        // The prompts are drawn, given a moment and drawn again, so that they are compared after
        // they have had a chance to make room for each other.
        me.Game.Run(1);
        me.Game.Draw();
        me.Game.Run(0.2);
        me.Game.Draw();
        var plates = Prompts(me);
        Assert.Equal(2, plates.Count);
        // A gap from left to right is required in either order. Prompts one above the other would
        // fail.
        Assert.True(plates[0].Right < plates[1].X || plates[1].Right < plates[0].X, string.Join(' ', plates));
    }

    /// <summary>Nana Pippin stands before her shop, over which a bag of seeds hangs.</summary>
    [Fact]
    public void No_sign_sticks_out_from_under_a_prompt()
    {
        using var me = new Player().Begin();
        me.GoTo("pawVillage", "npc_nana").Game.Run(0.5).Draw();
        var signs = GameLoop.Current.Scenes.All<TavroInteractableObjectIndicator>().ConvertAll(static sign => sign.Root.Children[0]);
        // Tells whether a sign and a prompt share any area; edges that only touch do not count.
        // The prompts are searched for again at each call, so it sees the latest picture.
        bool IsCovered(Widget sign) => sign.Active && Prompts(me).Exists(prompt =>
            sign.Rect.X < prompt.Right && sign.Rect.Right > prompt.X && sign.Rect.Y < prompt.Bottom && sign.Rect.Bottom > prompt.Y);
        me.Game.Run(0.5).Draw();
        // Exactly one sign must lie under the prompt, which proves that the case came about at
        // all, and that one must be wholly transparent.
        Assert.Equal(0, Assert.Single(signs, IsCovered).Alpha);
    }

    /// <summary>Also while the other player is far away, and everything looks small but the words.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(22)]
    public void Neither_feelings_nor_words_hide_what_can_be_done_with_somebody(float apart)
    {
        using var me = new Player(players: 2).Begin();
        me.GoTo("pawVillage", "npc_nana");
        TavroPlayerController.core!.players[1].character!.Teleport(Player.Avatar.Object.Position + new Vector3(-apart, 0, 1));
        me.Game.Run(1.5).Draw();
        var nana = GameLoop.Current.Scenes.Find("npc_nana")!.Find<TavroCharacter>()!;
        // The second function of each pair is called only after the first one has run, since it
        // looks for the plate that the first one brings up.
        foreach (var (show, plate) in (ReadOnlySpan<(Action, Func<Widget>)>)
        [
            (() => nana.expressions.DoEmoticon(TGC.Emoticon.Heart), () => nana.Find<TavroEmoticon>()!.Root.Children[0]),
            (() => nana.expressions.DoChat("General/Save"), () => nana.Find<TavroBubbleDialog>()!.Root.Children[0]),
        ])
        {
            show();
            me.Game.Run(0.5).Draw().Run(0.1).Draw();
            // The plate must end above the uppermost prompt, whichever player that belongs to. Min
            // throws if there is none, so a missing prompt cannot pass.
            Assert.InRange(plate().Rect.Bottom, 0, Prompts(me).Min(static prompt => prompt.Y));
        }
    }

    [Fact]
    public void Words_go_up_from_under_news_where_one_can_talk()
    {
        using var me = new Player().Begin();
        me.GoTo("pawVillage", "npc_nana").Game.Run(1).Draw();
        var nana = GameLoop.Current.Scenes.Find("npc_nana")!;
        nana.Find<TavroCharacter>()!.expressions.DoChat("General/Save");
        // As high as the words are, wherever that is in this picture.
        me.Game.Run(0.5).Draw();
        var words = nana.Find<TavroBubbleDialog>()!.Root.Children[0];
        // The card is laid right across the words: it begins 40 above their middle and is 58 high,
        // so it reaches 18 below it. They are covered unless they move.
        var card = new Widget { Skin = Theme.Note, Size = new(800, 58), At = At.Top, Pos = new(0, words.Rect.Center.Y - 40) };
        _ = new Screen { Order = UIKit.NewsOrder, Children = { card } };
        for (int picture = 0; picture < 40; picture++)
            me.Game.Run(0.025).Draw();
        // The words must end above the card. Giving way downwards would bring them towards the
        // prompt of the one who can be talked to.
        Assert.InRange(words.Rect.Bottom, 0, card.Rect.Y);
    }

    [Fact]
    public void Feelings_and_words_are_seen_also_while_the_last_ones_fade()
    {
        using var me = new Player().Begin();
        var mind = Player.Avatar.expressions;
        foreach (var (show, plate) in (ReadOnlySpan<(Action, Func<Widget>)>)
        [
            (() => mind.DoEmoticon(TGC.Emoticon.Heart), static () => Player.Avatar.Find<TavroEmoticon>()!.Root.Children[0]),
            (() => mind.DoChat("General/Save"), static () => Player.Avatar.Find<TavroBubbleDialog>()!.Root.Children[0]),
        ])
        {
            show();
            me.Game.Run(0.5);
            // Waits until the first one has begun to fade and then shows the next. The old fading
            // must not go on and take the new one with it.
            me.Until(() => plate().Alpha < 1);
            show();
            me.Game.Run(0.5);
            Assert.Equal((true, 1), (plate().Active, plate().Alpha));
        }
    }

    /// <summary>
    /// A prompt is known by its build: an active widget whose first child is a key hint and which
    /// is held at its lower edge. A change to either in the game makes this list empty.
    /// </summary>
    private static List<Rect> Prompts(Player me) =>
        [.. me.Widgets.Where(static widget => widget.Active && widget.Children is [TavroGamePadUIHintItem, ..] && widget.Pivot.Y == 1)
            .Select(static widget => widget.Rect)];

    [Fact]
    public void What_can_be_done_far_from_the_other_player_is_read_beside_the_small_map()
    {
        using var me = new Player(players: 2).Begin();
        var mailbox = GameLoop.Current.Scenes.Find("mailbox_farm")!.Position;
        // The second player stands far off, so that the view has to take in both, and the first
        // one's prompt comes near the small map.
        TavroPlayerController.core!.players[1].character!.Teleport(GameLoop.Current.Scenes.Find("ring_farm")!.Position + new Vector3(7, 0, 1));
        // His face sends the words to the left, and they stay there.
        foreach (float x in (ReadOnlySpan<float>)[0.9f, -0.1f])
        {
            me.StandAt(mailbox + new Vector3(x, 0, 0.9f), -Vector3.UnitZ);
            for (int i = 0; i < 60; i++)
                me.Game.Run(0.05).Draw();
        }
        var (plate, map) = (Assert.Single(Prompts(me)), AtEdge.Find(EdgePiece.Map)!.Value);
        Assert.True(plate.X > map.Right || plate.Y > map.Bottom || plate.Bottom < map.Y, $"{plate} {map}");
    }

    [Fact]
    public void The_second_player_sees_how_to_turn_a_page()
    {
        using var me = new Player(players: 2).Begin();
        var reader = TavroPlayerController.core!.players[1].character!.Object;
        // The form feed parts the text into two pages, so there is a page to turn, and the first
        // shows nothing but "One".
        var sign = new TavroInteractableObjectRoadSign { Kind = "readable", popupString = "General/Save", popupPrefix = "One\fTwo" };
        new SceneObject("sign") { LocalPosition = reader.Position - Vector3.UnitZ, Components = { sign } }.Spawn();
        // The sign was put up while the game was running, so it is registered by hand before
        // anybody can use it.
        Player.World.RegisterPremade();
        // The first player is moved aside, so that the only prompt left belongs to the reader.
        me.StandAt(reader.Position + new Vector3(4, 0, 0), Vector3.UnitZ);
        reader.TurnTowards(-Vector3.UnitZ);
        me.Game.Run(0.2);
        me.Press("Interact1", player: 1).Game.Run(1);
        me.Game.Draw();
        Assert.InRange(me.Widgets.OfType<Label>().Single(static label => label.Text == "One").Parent!.Rect.Bottom, 0, Assert.Single(Prompts(me)).Y);
    }

    [Fact]
    public void What_a_thing_tells_covers_no_prompt_and_before_a_scene_there_is_none()
    {
        using var me = new Player().Begin();
        var place = Player.Avatar.Object.Position;
        Player.World.PlaceNew("beeHive", place + new Vector3(0, 0, 1.2f), 0);
        me.StandAt(place, Vector3.UnitZ).Press("Interact1").Game.Run(2);
        me.Game.Draw();
        var words = me.Widgets.OfType<Label>().Single(static label => label.Text.StartsWith("Ready in", StringComparison.Ordinal)).Parent!.Rect;
        Assert.InRange(words.Bottom, 0, Assert.Single(Prompts(me)).Y);

        // The event mode begins only after three seconds. The check comes after one, when the
        // scene has started but has not yet taken over, and the prompt must be gone by then.
        var scene = new Flowchart("scene") { ["scene"] = [new Pause(3), new TavroFlow_ActivateEvent(), new TavroFlow_DeactivateEvent()] };
        new SceneObject("scene") { Components = { scene } }.Spawn();
        TavroGameEventMgr.core!.ExecuteEvent(TavroPlayer.First, scene, "scene", isGameStateEvent: false, hideGameStaticUI: true);
        me.Game.Run(1);
        Assert.Empty(Prompts(me));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void What_a_fight_reminds_of_hides_nobody_in_any_language(int players)
    {
        const float Feet = 0.8f;      // whoever fights stands above this part of the picture
        using var me = new Player(players).Begin();
        var ui = me.Game.Loop.Interface;
        foreach (string language in TextFiles.Languages)
        {
            me.Game.Loop.Terms.Use(language);
            // The card is put up again in each language, as the length of its text decides how
            // high it becomes and how far up it reaches.
            foreach (var player in TavroPlayerController.core!.players)
                TavroUIInstructionDisplay.core!.DisplayInstruction(player, TGC.InstructionDisplayType.Dodge, 0);
            for (int i = 0; i < 5; i++)
                me.Game.Run(0.1).Draw();
            var cards = me.Widgets.OfType<InstructionCard>().ToList();
            Assert.Equal(players, cards.Count);
            // The upper edge of the card must lie in the lowest fifth of the picture: on a screen
            // 720 high, below 576.
            Assert.All(cards, card => Assert.True(card.RectIn(ui.Screens[0]).Y > ui.Screens[0].Rect.H * Feet, $"{language}: {card.Rect}"));
        }
    }

    [Fact]
    public void Whoever_waits_for_a_chest_reads_who_has_it()
    {
        using var me = new Player(players: 2).Begin();
        var chest = Player.World.Objects.OfType<TavroInteractableObjectChestInventory>().First(static chest => chest.Object.Name == "chest_main");
        var partner = TavroPlayerController.core!.players[1].character!;
        // The partner stands at the same chest and looks at it, so that he has a prompt of his own
        // that can tell him who has it.
        partner.Teleport(chest.Object.Position + new Vector3(0.6f, 0, 1.1f));
        partner.Object.TurnTowards(chest.Object.Position - partner.Object.Position);
        me.StandAt(chest.Object.Position + new Vector3(-0.6f, 0, 1.1f), -Vector3.UnitZ).Use("chest_main").Game.Run(1);
        Assert.True(TavroPlayer.First!.HasActiveMenu);
        me.MustRead($"{GameLoop.Current.Terms.Read(TavroPlayer.First!.nameTerm)}: Open");
        // His key must do nothing as long as the other one has the chest open.
        me.Press("Interact1", player: 1).Game.Run(0.5);
        Assert.False(TavroPlayerController.core.players[1].HasActiveMenu);
    }

    [Fact]
    public void A_map_cuts_no_sign_and_has_its_name_where_there_is_none()
    {
        using var me = new Player().Begin();
        var map = new MapView { Size = new(300), Map = "map_pawVillage", MakesRoom = true };
        _ = new Screen { Children = { map } };
        me.Game.Draw();
        Widget sign = new() { Size = new(80, 40) }, name = new() { Size = new(120, 30) };
        // Signs are centred on their place. At 0.01 of 300 the middle lies at 3, so half of the 40
        // would stand out by 17 above the edge if the map did not make room.
        map.Put(sign, new(0.4f, 0.01f));
        map.PutTitle(name);
        for (int picture = 0; picture < 3; picture++)
        {
            me.Game.Draw();
            me.Game.Run(0.1);
        }
        // The tenth allows for rounding at the upper edge. The title must begin below the sign, as
        // its usual place is taken.
        Assert.Equal((true, true), (sign.Rect.Y - map.Rect.Y > -0.1f, name.Rect.Y > sign.Rect.Bottom));
    }

    [Fact]
    public void Whoever_tells_of_the_map_shows_all_of_it()
    {
        using var me = new Player(players: 2).Begin();
        var scene = new Flowchart("scene")
        {
            ["Scene"] = [new TavroFlow_ActivateEvent(), new TavroFlow_OpenMenu { menu = TavroMenuGameCore.Menu.WorldMap }, new Pause(3)],
        };
        new SceneObject("scene") { Components = { scene } }.Spawn();
        Assert.True(TavroGameEventMgr.core!.ExecuteEvent(null, scene, "Scene", isGameStateEvent: false, hideGameStaticUI: false));
        me.Game.Run(1);
        var map = First.activePlayerMenu!.Root.Shown().OfType<MapView>().Single();
        // More than 0.7 of the map's width must be in view, so it was not opened close to one
        // island.
        Assert.Equal(("map_world", true), (map.Map, map.Extent.X > 0.7f));
    }

    [Fact]
    public void A_sign_lies_on_its_place_of_the_map_from_its_first_picture()
    {
        using var me = new Player().Begin();
        var map = new MapView { Size = new(200), Map = "map_pawVillage" };
        _ = new Screen { Children = { map } };
        // The map is laid out before the sign is added, and then only one more picture is drawn. A
        // sign that found its place a picture late would be caught here.
        me.Game.Draw();
        var sign = new Widget { Size = new(20) };
        map.Put(sign, new(0.25f, 0.5f));
        me.Game.Draw();
        // A quarter of 200 is 50 and a half is 100. Half the sign's width of 20 is taken off each,
        // which gives 40 and 90.
        Assert.Equal((40, 90, 20), (sign.Rect.X - map.Rect.X, sign.Rect.Y - map.Rect.Y, sign.Rect.W));
    }
}
