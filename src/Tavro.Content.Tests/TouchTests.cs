/*
 * Plays the game as on a device with a touch screen and checks the controls on the glass, the
 * menus under a finger and the layout on several shapes of screen. The constructor marks the
 * shared platform definition before a test makes its Player, and Dispose puts it back. One finger
 * is played as the pointer with the left mouse button, mostly through Touch; where two are needed,
 * numbered points go to the interface. The controls come only with their layout, so tests wait for
 * HasControls before they look for the stick or a button through Find.
 */
using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Flow;
using Tavro.Engine.Input;
using Tavro.Engine.UI;
using Tavro.Game;

namespace Tavro.Content.Tests;

/// <summary>A phone, played with one finger.</summary>
public sealed class TouchTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each test, so this is set before the test body creates its
    /// Player.
    /// </summary>
    public TouchTests() => PlatformDefinitionSO.Current.hasTouchScreen = true;

    /// <summary>
    /// Runs after a failed test as well. PlatformDefinitionSO.Current is shared, so what is not put
    /// back here would still hold for tests that come later. A test that changes another of its
    /// fields has to have it restored here.
    /// </summary>
    public void Dispose()
    {
        PlatformDefinitionSO.Current.hasTouchScreen = false;
        PlatformDefinitionSO.Current.platform = TGC.Platform.Default;
        PlatformDefinitionSO.Current.coveredEdges = default;
    }

    private static Widget Controls => MobileUIController.core!.Root;
    /// <summary>
    /// Goes by the name of the type as text, as ButtonOf does too: renaming the class breaks these
    /// tests only when they run, not when they are built.
    /// </summary>
    private static Widget Stick => Find(Controls, static widget => widget.GetType().Name == "TouchStick")!;

    /// <summary>The round button with this picture.</summary>
    private static Widget ButtonOf(string icon) => Find(
        Controls, widget => widget.GetType().Name == "TouchButton" && Find(widget, child => child is IconView view && view.Icon == icon) != null)!;

    /// <summary>
    /// The layout with stick and buttons. It is passed to Until, since the controls are not there
    /// at the very start, and it gives way to None while a menu is open.
    /// </summary>
    private static bool HasControls() => MobileUIController.core!.currentLayout == MobileUIController.LayoutKind.Combat;

    /// <summary>
    /// Draws first so that the centre of the widget is up to date, and moves the pointer before the
    /// button goes down, so that the touch begins in the right place. The offset is in pixels. The
    /// last tenth of a second lets the game act on the release; the pointer stays where it was.
    /// </summary>
    private static void Touch(Player me, Widget widget, Vector2 aside, double seconds)
    {
        me.Game.Draw();
        GameLoop.Current.Interface.PointerAt = widget.CenterInPixels + aside;
        me.Game.Mouse.Set("MouseLeft");
        me.Game.Run(seconds);
        me.Game.Mouse.Set("MouseLeft", 0);
        me.Game.Run(0.1);
    }

    /// <summary>
    /// Looks at the widget itself, then goes depth first through its children, and returns the
    /// first match or null. It does not ask whether a widget is active, so a hidden one can be
    /// found as well.
    /// </summary>
    private static Widget? Find(Widget widget, Func<Widget, bool> isIt)
    {
        if (isIt(widget))
            return widget;
        foreach (var child in widget.Children)
            if (Find(child, isIt) is { } found)
                return found;
        return null;
    }

    [Fact]
    public void A_finger_walks_opens_the_bag_and_closes_it()
    {
        using var me = new Player().Begin();
        Assert.True(MobileUIController.inMobileMode);
        me.Until(HasControls).Game.Run(1);
        var place = Player.Avatar.Object.Position;
        Touch(me, Stick, new(80, 0), 1);
        // One second with the stick pushed to the right carries him between 3 and 6 units along X.
        Assert.InRange(Player.Avatar.Object.Position.X - place.X, 3, 6);

        Touch(me, ButtonOf("bag"), default, 0.1);
        Assert.True(TavroPlayer.First!.HasActiveMenu);
        me.Game.Run(0.5);
        Assert.Equal(MobileUIController.LayoutKind.None, MobileUIController.core!.currentLayout);
        // Taking the first child of the hint group is the point of the check: the way out has to
        // be the first hint there.
        var close = Find(TavroPlayer.First.activePlayerMenu!.Root, widget => widget is TavroGamePadUIHintGroup)!.Children[0];
        Assert.Equal("BackClose", ((TavroGamePadUIHintItem)close).CurrentAction);      // whatever else can be done, it is in the same place
        Touch(me, close, default, 0.1);
        Assert.False(TavroPlayer.First.HasActiveMenu);
    }

    /// <summary>The first thumb stays on the stick. A menu takes it off, and it stays off.</summary>
    [Fact]
    public void One_thumb_walks_while_the_other_strikes_rolls_and_opens_the_bag()
    {
        using var me = new Player().Begin();
        TavroMainController.core!.AddItem(TavroPlayer.First!, Item("swordRusty"), 1);
        me.Hold("swordRusty").StandAt(57, 30, Vector3.UnitX)
            .Until(HasControls).Game.Run(1).Draw();
        var ui = me.Game.Loop.Interface;
        // Worked out once, while the stick is on the screen, so that the first thumb rests on the
        // same spot through all three rounds.
        var stick = Stick.CenterInPixels + new Vector2(60, 0);
        foreach (var (icon, seen) in ((string, Func<bool>)[])[
            (TavroGameplayResources.attackSprite, static () => Player.Avatar.curState == TGC.UnitState.Attack),
            ("roll", static () => Player.Avatar.curState == TGC.UnitState.Dodge),
            ("bag", static () => TavroPlayer.First!.HasActiveMenu),
        ])
        {
            // The numbers tell the fingers apart: 4 is the thumb on the stick, 7 the one that
            // presses. A finger that is missing from the next call has been lifted.
            ui.Touch([new(4, stick)]);
            me.Game.Run(0.4);
            Assert.Equal(TGC.UnitState.Run, Player.Avatar.curState);
            ui.Touch([new(4, stick), new(7, ButtonOf(icon).CenterInPixels)]);
            me.Game.Run(0.05);
            ui.Touch([new(4, stick)]);
            me.Game.Run(0.05);
            Assert.True(seen(), icon);
            // Waits until the strike or the roll is over and he runs again, as the next round
            // expects. After the bag he does not run, so the open menu ends the wait as well.
            me.Until(() => TavroPlayer.First!.HasActiveMenu || Player.Avatar.curState == TGC.UnitState.Run);
        }
        me.Game.Run(1);
        // Finger 4 was never lifted, yet the axis is 0: the open menu has taken the stick from it.
        Assert.Equal(0, GameLoop.Current.Input.Players[0].Axis("MoveX"));
    }

    [Fact]
    public void Two_fingers_push_the_map_away_and_draw_it_near()
    {
        using var me = new Player().Begin();
        me.Keys("OpenMap").Game.Run(0.5);
        var map = TavroMenuAdvanceWorldMap.core!.worldMapPanel;
        // The zoom carries over from row to row. Closing the fingers from 300 to 240 is too
        // little, from 300 to 210 shows the map from afar, and spreading them from 100 to 190
        // brings it near again.
        foreach (var (from, to, isFar) in ((float, float, bool)[])[(300, 240, false), (300, 210, true), (100, 190, false)])
        {
            foreach (float apart in (float[])[from, to])
            {
                me.Game.Loop.Interface.Touch([new(1, new(400, 300)), new(2, new(400 + apart, 300))]);
                me.Game.Run(0.7);
            }
            // Both fingers are lifted, so that the next pinch is measured from its own first
            // distance.
            me.Game.Loop.Interface.Touch([]);
            me.Game.Run(0.1);
            Assert.Equal(isFar, map.IsZoomOut);
        }
    }

    [Fact]
    public void A_finger_that_only_comes_across_the_stick_pushes_nobody()
    {
        using var me = new Player().Begin();
        me.Until(HasControls).Game.Run(1).Draw();
        var (ui, place) = (GameLoop.Current.Interface, Player.Avatar.Object.Position);
        // The finger goes down beside the stick, slides over it and away again without being
        // lifted. A touch belongs to the place where it began, so the position must be exactly the
        // same afterwards.
        foreach (var at in (Vector2[])[new(700, 300), Stick.CenterInPixels + new Vector2(60, 0), new(700, 300)])
        {
            ui.PointerAt = at;
            me.Game.Mouse.Set("MouseLeft");
            me.Game.Run(0.1);
        }
        me.Game.Mouse.Set("MouseLeft", 0);
        me.Game.Run(1);
        Assert.Equal(place, Player.Avatar.Object.Position);
    }

    [Fact]
    public void A_finger_ends_what_it_has_begun()
    {
        using var me = new Player().Begin();
        me.Until(HasControls).Game.Run(1);
        // Kept as widgets because ButtonOf searches by picture: later touches reach the same two
        // buttons, whatever picture they show by then.
        Widget use = ButtonOf("check"), other = ButtonOf("next");
        me.Use("bench_pond").Game.Run(1);
        Assert.Equal(TGC.UnitState.Sit, Player.Avatar.curState);
        // A push on the stick is enough to get him up from the bench; he can act again afterwards.
        Touch(me, Stick, new(-80, 0), 1);
        Assert.True(Player.Avatar.IsCanDoAction());

        // One unit in front of the crate and facing it, so that it is what the button acts on. The
        // first touch lifts it and the second, on the same button, puts it down.
        me.StandAt(GameLoop.Current.Scenes.Find("crate_farm")!.Position - Vector3.UnitZ, Vector3.UnitZ).Game.Run(0.5);
        Touch(me, use, default, 0.1);
        me.Game.Run(1.5);
        Assert.True(Player.Avatar.carrying.isCarryingItem);
        Touch(me, use, default, 0.1);
        me.Until(() => Player.Avatar.IsCanDoAction());

        // The second prompt of what players have built is not the second key.
        Player.World.PlaceNew("benchGarden", Player.Avatar.Object.Position + new Vector3(8, 0, 0), 0);
        me.StandAt(Player.Avatar.Object.Position + new Vector3(8, 0, 1.2f), -Vector3.UnitZ).Game.Run(0.5);
        // The word must not be on the screen before the touch, or reading it afterwards would not
        // show that the second button did anything.
        Assert.False(me.Reads("Hammer"));
        Touch(me, other, default, 0.1);
        me.MustRead("Hammer");      // he has none
    }

    [Fact]
    public void The_first_touch_shows_what_there_is_to_buy_and_the_second_asks()
    {
        using var me = new Player().Begin();
        var menu = OpenShop("shop_seeds");
        me.Game.Run(0.5).Draw();
        me.Game.Run(0.1).Draw();
        // The row is found by the label inside it, since the item widget is what has to be touched
        // and not its text.
        var wheat = Find(menu.Root, static widget => widget is TavroShopItem && Find(widget, static child => child is Label { Text: "Wheat Seeds" }) != null)!;
        // The first touch only chooses the row, and no dialog may come. The second finds it chosen
        // already and opens the question.
        Touch(me, wheat, default, 0.1);
        Assert.False(TavroDialogController.core!.IsActive);
        Touch(me, wheat, default, 0.1);
        Assert.True(TavroDialogController.core.IsActive);
    }

    [Fact]
    public void A_finger_carries_things_to_their_places_and_parts_a_stack()
    {
        using var me = new Player().Begin();
        Give("log", 10);
        me.Until(HasControls);
        MobileUIController.core!.Tap("OpenMenu");
        me.Game.Run(1).Draw();
        // Only slots that lie directly in a TavroInventory count. The list is made once, so an
        // index stands for the same place through the whole test while its content changes.
        var slots = me.Widgets.OfType<TavroInventorySlot>().Where(static slot => slot.Parent is TavroInventory).ToList();
        // Finds the place of a stack of logs by its size, which tells the parts of a split apart:
        // 10 becomes 9 and 1. It gives -1 if there is no such stack, and using that as an index
        // would throw.
        int PlaceOf(int count) => slots.FindIndex(slot => slot.Record is { itemSOData.id: "log" } record && record.quantity == count);
        int from = PlaceOf(10), free = slots.FindIndex(static slot => slot.Record == null);

        // Holding still for 0.4 seconds takes the stack up; only then does the finger move, and it
        // rests for a moment over the goal before it is lifted. The start is looked up each time,
        // so it works from wherever the stack of 10 lies.
        void Carry(int to)
        {
            me.Game.Loop.Interface.PointerAt = slots[PlaceOf(10)].CenterInPixels;
            me.Game.Mouse.Set("MouseLeft");
            me.Game.Run(0.4);
            me.Game.Loop.Interface.PointerAt = slots[to].CenterInPixels;
            me.Game.Run(0.1);
            me.Game.Mouse.Set("MouseLeft", 0);
            me.Game.Run(0.1).Draw();
        }
        Carry(free);
        Assert.Equal(free, PlaceOf(10));
        Carry(slots.Count - 1);      // nobody wears logs on his back
        // Starts from wherever the refused drop left the logs: they must still be one stack of 10
        // for PlaceOf to find them.
        Carry(from);
        Assert.Equal(from, PlaceOf(10));

        // Parts one from the slot that is chosen. The picker is confirmed with its last button and
        // its number left alone, which gives one piece.
        void TakeOne()
        {
            MobileUIController.core!.Tap("SplitItem");
            me.Game.Run(0.2).Draw();
            Touch(me, me.Widgets.OfType<TavroUIItemQuantityPicker>().Single(static picker => picker.Active).Shown().OfType<Button>().Last(), default, 0.1);
        }
        TakeOne();
        // Of the 10 logs 9 stay where they were, and the one goes to the place that was the first
        // free one.
        Assert.Equal((from, free), (PlaceOf(9), PlaceOf(1)));
        me.Hold("carrotSeed").Game.Draw();
        Touch(me, slots.Find(static slot => slot.Record?.itemSOData?.id == "carrotSeed")!, default, 0.1);
        TakeOne();      // out of the hand into the bag
        Assert.Equal(1, me.Count("carrotSeed"));
    }

    [Fact]
    public void A_finger_that_carries_something_answers_no_question_that_comes_meanwhile()
    {
        using var me = new Player().Begin();
        Give("log", 10);
        me.Until(HasControls);
        MobileUIController.core!.Tap("OpenMenu");
        me.Game.Run(1).Draw();
        me.Game.Loop.Interface.PointerAt = me.Widgets.OfType<TavroInventorySlot>().First(static slot => slot.Record is { itemSOData.id: "log" }).CenterInPixels;
        me.Game.Mouse.Set("MouseLeft");
        // As long as it takes to pick a stack up, so the finger is carrying the logs when the
        // question appears.
        me.Game.Run(0.4);
        TavroDialogController.core!.AddDialog(TavroDialog.DialogType.Confirm, "Notification/GoToSleep", First, new("General/OK"), new("General/Later"));
        me.Game.Run(0.6).Draw();
        // Letting go ends the carrying and nothing else. The dialog has to be open still, so the
        // release has not been taken for a touch on an answer.
        me.Game.Mouse.Set("MouseLeft", 0);
        me.Game.Run(0.1);
        Assert.True(TavroDialogController.core.IsActive);
    }

    [Fact]
    public void A_finger_finds_the_skills_and_uses_them()
    {
        using var me = new Player().Begin();
        TavroMainController.core!.AddItem(TavroPlayer.First!, Item("staffMop"), 1);
        Player.Save.UnlockAndAddPlayerSkill("frostNova", playNotification: false);
        // The flag belongs to the data of the island and not to this test. It is set to false
        // again before the assertion, so that a failure there cannot leave it on.
        var island = TavroIslandManager.core!.currentIslandSOData!;
        island.canUseSkill = true;
        me.Hold("staffMop").Until(HasControls).Game.Run(1);
        var shown = (TavroUISkillShortcutItem)Find(Controls, static widget => widget is TavroUISkillShortcutItem { Skill: "frostNova" })!;
        Touch(me, shown, default, 0.1);
        island.canUseSkill = false;
        Assert.True(Player.Avatar.IsUsingSkill());
    }

    [Fact]
    public void Who_sows_with_a_finger_reads_how_many_seeds_he_has_left()
    {
        using var me = new Player().Begin();
        me.Hold("carrotSeed").Until(HasControls).Game.Run(1);
        var inHand = Find(Controls, static widget => widget is TavroInventorySlot { Record.itemSOData.id: "carrotSeed" })!;
        // Later children are drawn over earlier ones. The slot has to be the last active part, so
        // that nothing hides the number of seeds.
        Assert.Same(inHand, inHand.Parent!.Children.Last(static part => part.Active));      // the mark of what is in his hand lies below it
    }

    [Fact]
    public void A_finger_that_works_touches_its_tool_and_one_that_fights_a_sword()
    {
        using var me = new Player().Begin();
        (string, string)[] all = [("canTin", "canTin"), ("carrotSeed", "carrotSeed"), ("swordRusty", TavroGameplayResources.attackSprite)];
        // The items are taken up in turn in one game, so the button has to change its picture each
        // time. Tools and seeds show themselves, the sword the picture for attack. ButtonOf gives
        // null at run time if no button has the picture, and the assertion catches that.
        foreach (var (item, icon) in all)
        {
            Player.Give(item);
            me.Hold(item).Game.Run(0.2);
            Assert.NotNull(ButtonOf(icon));
        }
    }

    [Fact]
    public void A_finger_anywhere_answers_the_title_and_calls_off_the_wait_for_a_second_player()
    {
        using var me = new Player();
        TavroGameData.Language.Keep();
        // Goes to the title directly, without Begin. There the whole screen is one button, so
        // touching the middle of the controls is as good as touching anywhere.
        GameLoop.Current.Scenes.Load(TavroGameFlow.Title);
        me.Until(() => MobileUIController.core!.currentLayout == MobileUIController.LayoutKind.WholeScreenButton).Game.Run(3);
        Touch(me, Controls, default, 0.1);
        me.Game.Run(1);
        Assert.NotNull(GameLoop.Current.Interface.Focus[0].Current);

        Touch(me, me.Widgets.OfType<Label>().Single(static label => label.Term == "Title/TwoPlayers" && label.IsActive), default, 0.1);
        me.MustRead("press a button");
        Touch(me, me.Widgets.OfType<TavroGamePadUIHintItem>().Single(static hint => hint.CurrentAction == "BackClose" && hint.IsActive), default, 0.1);
        // After the wait has been called off something is chosen again, so the title can be used
        // as before.
        Assert.NotNull(GameLoop.Current.Interface.Focus[0].Current);
    }

    [Fact]
    public void A_finger_finds_no_answer_marked_and_gives_the_one_that_it_touches()
    {
        using var me = new Player().Begin();
        string given = "";
        TavroDialogController.core!.AddDialog(
            TavroDialog.DialogType.Confirm, "Notification/GoToSleep", TavroPlayer.First,
            new("General/OK", () => given = "yes"), new("General/Later", () => given = "no"));
        me.Game.Run(1).Draw();
        // Nothing is marked for a finger, so the single touch below has to choose the answer and
        // give it in one go.
        Assert.Null(GameLoop.Current.Interface.Focus[0].Current);
        // Goes by the term and not by the text shown, so the test does not depend on the language.
        Touch(me, me.Widgets.OfType<Label>().Single(static label => label.Term == "General/Later"), default, 0.1);
        Assert.Equal("no", given);
    }

    [Fact]
    public void A_phone_has_no_window_to_choose()
    {
        // Set before the Player is made, so that the game starts as on that platform; Dispose sets
        // it back.
        PlatformDefinitionSO.Current.platform = TGC.Platform.Android;
        using var me = new Player().Begin();
        TavroMenuGameOptions.core!.Activate(TavroPlayer.First!);
        me.Keys("MoveToRightPanel");
        // Compares only the first three visible rows of the second page, in their order: a row for
        // the window above or among them would push one of these out.
        Assert.Equal(
            [TavroGameData.Resolution, TavroGameData.Brightness, TavroGameData.Bloom],
            me.Widgets.OfType<TavroGameOptionItem>().Where(static row => row.IsActive).Select(static row => row.Option).Take(3));
    }

    [Fact]
    public void A_finger_writes_a_name_in_the_letters_of_its_language()
    {
        using var me = new Player().Begin();
        me.Game.Loop.Terms.Use("ru");
        TavroUINameInput.core!.AskForName(TavroPlayer.First!, static () => { });
        me.Game.Run(0.5);
        // Three capitals are touched, but the name comes out as "Аня": only the first stays large.
        // The letter is a label, and its parent, the Choice, is what gets the touch.
        foreach (string letter in (string[])["А", "Н", "Я"])
            Touch(me, Find(TavroUINameInput.core.Root, widget => widget is Label { Parent: Choice } tile && tile.Text == letter)!.Parent!, default, 0.1);
        Assert.Equal("Аня", TavroUINameInput.core.Text);
    }

    [Fact]
    public void A_card_shows_a_finger_its_button_and_tells_of_none_that_the_glass_lacks()
    {
        using var me = new Player().Begin();
        var cards = TavroUIInstructionDisplay.core!;
        cards.DisplayInstruction(TavroPlayer.First!, TGC.InstructionDisplayType.LockOnTarget, 0);
        cards.DisplayInstruction(TavroPlayer.First!, TGC.InstructionDisplayType.Dodge, 0);
        me.Game.Run(0.5).Draw();
        // The card for LockOnTarget was asked for first and is still not there, because the glass
        // has no button for it. Only Dodge is left.
        Assert.Equal([TGC.InstructionDisplayType.Dodge], cards.Shown(TavroPlayer.First!));
        // The same picture has to be on the card and on the controls, or the card would point to a
        // button that cannot be found.
        foreach (var root in (Widget[])[cards.Root, Controls])
            Assert.NotNull(Find(root, static widget => widget is IconView { Icon: "roll" }));
    }

    [Fact]
    public void What_comes_into_a_bag_is_told_beside_the_buttons_of_its_menu()
    {
        using var me = new Player().Begin();
        me.Until(HasControls).Game.Run(1);
        MobileUIController.core!.Tap("OpenMenu");
        me.Game.Run(1).Draw();
        TavroWorldNews.Told.Raise(new(TavroPlayer.First, "bread", "A loaf for everybody"));
        me.Game.Run(0.6).Draw();
        // Notice and hint may lie on different screens. RectIn gives both in the measure of this
        // one, so their edges can be compared.
        var screen = GameLoop.Current.Interface.Screens[0];
        var notice = me.Widgets.OfType<Label>().Single(static label => label.Text == "A loaf for everybody").Parent!.RectIn(screen);
        Assert.True(notice.X > 0 && notice.Y >= 0 && notice.Right < screen.Rect.W, $"{notice}");
        var close = me.Widgets.OfType<TavroGamePadUIHintItem>().Single(static hint => hint.CurrentAction == "BackClose").RectIn(screen);
        // Clear of the way out means wholly above it or wholly to its right. If that fails, the
        // message gives both rectangles.
        Assert.True(notice.Bottom < close.Y || notice.X > close.Right, $"{notice} lies on {close}");
    }

    [Fact]
    public void A_phone_is_set_up_once_and_its_owner_still_says_what_he_speaks()
    {
        using var me = new Player();
        // Read anew from the file, so that only what was really written counts. The fallback for
        // the first time is 1, so the 0 must have been stored; for the language there must be no
        // entry at all.
        var kept = new Preferences(DataFolder.File("preferences.json"));
        Assert.Equal((0, false), (kept.Get("0_Mobile.FirstTime", 1), kept.Has("0_" + TavroGameData.Language.Save)));
    }

    [Fact]
    public void A_finger_reads_on_and_skips_the_rest_by_staying()
    {
        using var me = new Player().Begin();
        static TavroFlow_Say Line(string text) => new() { isCutscene = true, storyText = text };
        // Skipping is allowed only after the first line, so "One" is read without it, and "Two"
        // and "Three" can be passed over.
        var story = new Flowchart("words")
        {
            ["words"] =
                [new TavroFlow_ActivateEvent(), new TavroFlow_ActivateCutscene(), Line("One"), new TavroFlow_ActivateSkipEvent(), Line("Two"), Line("Three")],
        };
        new SceneObject("words") { Components = { story } }.Spawn();
        TavroGameEventMgr.core!.ExecuteEvent(TavroPlayer.First, story, "words", isGameStateEvent: false, hideGameStaticUI: true);
        me.Game.Run(3);
        var words = TavroUICutscene.core!.Root;
        me.MustRead("One");
        Touch(me, words, default, 0.1);
        me.Game.Run(1);
        me.MustRead("Two");

        var skip = Find(TavroCinematicMgr.core!.Root, widget => widget is TavroGamePadUIHintItem { CurrentAction: "Skip" })!;
        // 1.5 seconds are too short to skip, and "Two" must still be there: a touch on this hint
        // does not turn the page either. Staying for 3.5 seconds ends the scene before "Three" has
        // been read.
        Touch(me, skip, default, 1.5);
        me.MustRead("Two");
        Touch(me, skip, default, 3.5);
        Assert.False(TavroUICutscene.core.IsActive);
    }

    [Fact]
    public void The_words_of_a_talk_hold_no_finger_back_from_turning_the_page()
    {
        using var me = new Player().Begin();
        var talk = TavroUISayDialog.core!;
        talk.Dialogue.Say("Who put a bun there?", new(), static () => { });
        talk.Show(new(Name: "Bertram"), TavroPlayer.First);
        me.Game.Run(1).Draw();
        GameLoop.Current.Interface.PointerAt = Find(talk.Root, static widget => widget is TalkBox)!.CenterInPixels;
        me.Game.Run(0.1);
        // The pointer is right over the box, yet nothing is pointed at: the box lets the finger
        // through instead of taking the touch for itself.
        Assert.Null(GameLoop.Current.Interface.Pointed);
    }

    [Fact]
    public void Who_only_looks_has_the_picture_for_himself_until_he_touches_it()
    {
        using var me = new Player().Begin();
        me.Until(HasControls).Game.Run(1);
        // Kept as a widget, so the same parent is asked for its Alpha throughout, whether it can
        // be seen or not.
        var stick = Stick;
        Assert.Equal(1, stick.Parent!.Alpha);
        // Twelve seconds without a touch fade the controls out completely. One tap, wherever the
        // pointer happens to be, brings them back.
        me.Game.Run(12);
        Assert.Equal(0, stick.Parent.Alpha);
        me.Game.Mouse.Tap("MouseLeft");
        me.Game.Run(1);
        Assert.Equal(1, stick.Parent.Alpha);
    }

    [Fact]
    public void On_a_phone_held_upright_everything_has_its_place()
    {
        using var me = new Player().Begin();
        me.Until(HasControls);
        (int Width, int Height) phone = (480, 720);
        // The camera gets the shape of the phone before the picture is drawn, so that world and
        // interface are measured for the same 480 by 720.
        GameLoop.Current.Cameras.Aspect = phone.Width / (float)phone.Height;
        me.Game.Loop.Interface.Draw(phone.Width, phone.Height);
        // Pixels for one unit of the interface. Upright, the interface is as wide as
        // Screen.Narrowest, so this must be 480 divided by that.
        float unit = phone.Width / Controls.Rect.W;
        Assert.Equal(phone.Width / Screen.Narrowest, unit, 0.001f);
        GameLoop.Current.Cameras.Main.Project(Player.Avatar.Object.Position, GameLoop.Current.Cameras.Aspect, out var seen);
        var sign = TavroObjectFollowTarget.OnScreen(Player.Avatar.Object.Position) * unit;
        // The camera gives a fraction of the picture and the sign a place in interface units. Both
        // are turned into pixels and may differ by one at most.
        Assert.InRange(Vector2.Distance(sign, seen * new Vector2(phone.Width, phone.Height)), 0, 1);
    }

    [Theory]
    [InlineData(800, 600)]
    [InlineData(1280, 800)]
    [InlineData(1000, 1000)]
    [InlineData(700, 1000)]
    public void Nothing_lies_under_the_controls_or_under_the_camera_of_the_device(int width, int height)
    {
        // Set before the game begins, so that the layout knows of the covered edges from the
        // start. Dispose clears them.
        PlatformDefinitionSO.Current.coveredEdges = new(0.05f, 0, 0.05f, 0.03f);
        using var me = new Player().Begin();
        var ui = me.Game.Loop.Interface;
        me.Game.Loop.Window.Show(new(width, height));
        foreach (string errand in (string[])["macaron_kill_lyme", "pathToTheNorth_4", "worriedGrandfather"])
            Accept(errand);
        me.Until(HasControls);
        // Time and pictures alternate, so that parts whose place depends on the last layout have
        // come to rest before they are measured.
        for (int i = 0; i < 8; i++)
        {
            me.Game.Run(0.2);
            ui.Draw(width, height);
        }
        // Buttons and the stick; and whatever else has a face of its own: plates, bars, signs.
        List<Rect> controls = [], others = [];
        // Sorts what can be seen into the two lists. It stops at a control or at the first widget
        // with a skin and takes that as a whole, as its children lie on it by design; only
        // containers without a face are searched further. What is inactive or wholly transparent
        // is left out with its children.
        void Collect(Widget widget)
        {
            if (!widget.Active || widget.Alpha == 0)
                return;
            if (widget is TavroUIActionShortcutHUD || widget.GetType().Name is "TouchButton" or "TouchStick")
                controls.Add(widget.Rect);
            else if (widget.Skin != null)
                others.Add(widget.Rect);
            else
                foreach (var child in widget.Children)
                    Collect(child);
        }
        foreach (var screen in ui.Screens.Where(static screen => screen.Active && screen.Order is UIKit.HudOrder or UIKit.HudOrder + 1))
            foreach (var area in screen.Children.OfType<MobileSafeArea>())
                Collect(area);
        // An exact count, because controls are found partly by type name: if one were missed, the
        // checks below would pass without it. Adding or removing a button means changing this
        // number.
        Assert.Equal(8, controls.Count);
        Assert.True(others.Count > 5);
        float whole = ui.Screens[0].Rect.W, edge = whole * 0.05f;
        // Only the sides are checked. With a width of 1000 the edge is 50, and a plate 100 wide
        // may begin anywhere from 50 to 850.
        Assert.All([.. controls, .. others], place => Assert.InRange(place.X, edge, whole - edge - place.W));
        Assert.DoesNotContain(others, place => controls.Exists(pad => pad.Overlaps(place)));
    }

    [Fact]
    public void A_first_skill_is_shown_at_once_and_a_game_goes_on_with_the_things_at_hand()
    {
        using var me = new Player().Begin();
        var shortcuts = me.Widgets.OfType<TavroUIActionShortcutHUD>().Single();
        me.Until(() => shortcuts.actionShortcutMode == TGC.ActionShortcutMode.Item);
        Player.Save.UnlockAndAddPlayerSkill("fireBall", playNotification: false);
        // The first skill turns the shortcuts over by itself, without a touch.
        me.Until(() => shortcuts.actionShortcutMode == TGC.ActionShortcutMode.Skill);
        me.ComeBack().Game.Run(1);
        // The widget is looked up again because coming back may have built a new one. The skill is
        // still known, yet the shortcuts begin with the things.
        Assert.Equal(TGC.ActionShortcutMode.Item, me.Widgets.OfType<TavroUIActionShortcutHUD>().Single().actionShortcutMode);
    }

    [Fact]
    public void A_measure_has_values_for_some_platforms_and_one_for_all_others()
    {
        var measure = new TavroPlatformDisplayModifier(new(TGC.Platform.Default, 1, 2), new(TGC.Platform.PS5, 3, 4));
        // PS5 has values of its own, so its minimum is 3. Luna is not listed and gets those of
        // Default, so 1. Without any entry, not even Default, the answer is null.
        Assert.Equal((3f, 1f), (measure.GetItem(TGC.Platform.PS5)!.Value.min, measure.GetItem(TGC.Platform.Luna)!.Value.min));
        Assert.Null(new TavroPlatformDisplayModifier().GetItem(TGC.Platform.Default));
        // The ease rises with the width of the screen in relation to its height: 0 for a square,
        // 0.156 at 4:3, 0.855 at 16:9, and 1 at 2.4. Rounding to three places keeps float noise
        // out of the comparison.
        Assert.Equal(
            [0, 0.156f, 0.855f, 1],
            new[] { 1, 4 / 3f, 16 / 9f, 2.4f }.Select(static shape => MathF.Round(TavroPlatformDisplayModifier.TouchEase(shape, 1), 3)));
    }

    /// <summary>
    /// The third row lies one below the first in both graphics and main memory and has only 2
    /// cores, and it still counts as Medium. The values change together, so the rows do not show
    /// which of them alone would lower the tier.
    /// </summary>
    [Theory]
    [InlineData(4096, 6000, 8, DevicePerformanceTier.High)]
    [InlineData(2048, 4000, 8, DevicePerformanceTier.Medium)]
    [InlineData(4095, 5999, 2, DevicePerformanceTier.Medium)]
    [InlineData(1023, 1999, 8, DevicePerformanceTier.Low)]
    public void A_device_is_judged_by_what_it_is_made_of(int gpu, int memory, int cores, DevicePerformanceTier tier) =>
        Assert.Equal(tier, new ZT_MobileDeviceInfo("", "", "", gpu, true, "", cores, memory).Tier);

    [Fact]
    public void Whoever_takes_up_a_gamepad_has_his_controls_back_as_soon_as_he_touches_the_screen_or_it_is_gone()
    {
        using var me = new Player().Begin();
        var ui = GameLoop.Current.Interface;
        var pad = GameLoop.Current.Input.Connect(new Device(DeviceKind.Gamepad, 3, "Pad"));
        me.Game.Run(0.1);
        // Connecting the pad is enough, no button has to be pressed: the touch controls go and the
        // interface returns to its normal scale of 1.
        Assert.Equal((false, 1f), (MobileUIController.inMobileMode, ui.UserScale));
        me.Game.Mouse.Tap("MouseLeft");
        me.Game.Run(0.1);
        Assert.True(MobileUIController.inMobileMode && ui.UserScale > 1);
        // The last device used decides: the tap brought the controls back although the pad was
        // still connected, and a button on the pad takes them away again.
        pad.Tap("South");
        me.Game.Run(0.1);
        Assert.False(MobileUIController.inMobileMode);
        GameLoop.Current.Input.Disconnect(pad);
        // No time passes between the two calls, so the mode has to change with the disconnection
        // itself and not in a later step.
        Assert.True(MobileUIController.inMobileMode);
    }
}
