/*
 * Opens the player's menus with simulated keys and checks which page, question or key binding
 * comes of it. A test starts a Player, opens a menu by key or through SetActivePlayerMenu, lets
 * game time pass with Run, and then reads the screen or the state behind it. The pauses matter,
 * since several keys are ignored while a page, a map or a question is still on its way. The tests
 * about bindings use Type, which moves a key of the keyboard itself, because the action bound to
 * it is the very thing that changes.
 */
using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Input;
using Tavro.Game;
using Menu = Tavro.Game.TavroMenuGameCore.Menu;

namespace Tavro.Content.Tests;

/// <summary>The player's own book, opened and read with his keys.</summary>
public class HubTests
{
    /// <summary>
    /// None also comes back when some other kind of menu is open. Where nothing at all may be open,
    /// the tests ask HasActiveMenu instead.
    /// </summary>
    private static Menu Page => First.activePlayerMenu is TavroMenuGameCore hub ? hub.GetActiveMenuEnum() : Menu.None;

    [Fact]
    public void Each_key_opens_its_page_and_closes_the_book_again()
    {
        using var me = new Player().Begin();
        // OpenMenu closes the book in both rounds, also where OpenQuest has opened it.
        foreach (var (key, page) in new[] { ("OpenMenu", Menu.CoreInventory), ("OpenQuest", Menu.Quest) })
        {
            me.Keys(key);
            Assert.Equal(page, Page);
            me.Keys("OpenMenu");
            Assert.Equal(Menu.None, Page);
        }
        // None is no page, and the first page is open already, so two steps fewer than there are
        // values lead to the last page: with ten values, eight steps.
        me.Keys(["OpenMenu", .. Enumerable.Repeat("MoveToRightPanel", Enum.GetValues<TavroMenuGameCore.Menu>().Length - 2)]);
        Assert.Equal(Menu.Gamepad, Page);
        me.Press("MoveToRightPanel").Press("MoveToLeftPanel");      // there was no page to wait for
        // Notes lies directly before the last page. Had the step to the right gone round to the
        // beginning, the step to the left would not end here.
        Assert.Equal(Menu.Notes, Page);
        me.Keys("BackClose");
        Assert.False(First.HasActiveMenu);
    }

    [Fact]
    public void A_note_speaks_the_language_that_was_just_chosen()
    {
        using var me = new Player().Begin();
        First.SetActivePlayerMenu<TavroMenuGameCore>(static menu => menu.startMenu = Menu.Notes);
        me.MustRead("Walk in any direction.");
        // The language changes while the page is open, and nobody opens it again: the text has to
        // follow by itself within a tenth of a second.
        me.Game.Loop.Terms.Use("de");
        me.Game.Run(0.1);
        me.MustRead("Geh, wohin du willst.");
    }

    /// <summary>One button of a pad is for the journal and for the aim.</summary>
    [Fact]
    public void A_pad_opens_the_journal_where_there_is_nobody_to_aim_at_and_never_with_a_deed()
    {
        using var me = new Player().Begin();
        // The pad is connected to the running game. Press returns both things the button could
        // have done, the page it opened and the target it locked, so that one comparison also
        // rules out the other effect.
        var pad = me.Game.Loop.Input.Connect(new(DeviceKind.Gamepad, 3, "Pad"));
        (Menu, bool) Press()
        {
            pad.Tap("R3");
            me.Game.Run(0.1);
            return (Page, Player.Avatar.targeting.currentLockedTarget != null);
        }
        Assert.Equal((Menu.Quest, false), Press());
        me.Keys("BackClose");

        // With a monster four units away the same button must lock on to it and leave the book
        // closed.
        GameLoop.Current.Pools.Game.Spawn(SOGameDatabase.core.GetUnitData("monster_lyme")!.unitObject!, Player.Avatar.Object.Position + new Vector3(4, 0, 0));
        me.Game.Run(0.3);
        Assert.Equal((Menu.None, true), Press());

        // Somebody would rather roll with it.
        Assert.True(Elements.TryParse("R3", out var stick));
        // From here on the button is also bound to a deed. What Press returns is not looked at;
        // the check below wants the roll to have begun and no page to be open.
        me.Game.Loop.Input.Players[0].Bind("Dodge", stick);
        me.Game.Run(0.1);
        Press();
        Assert.Equal((Menu.None, TGC.UnitState.Dodge), (Page, Player.Avatar.curState));
    }

    [Fact]
    public void Whoever_clicks_his_way_to_the_journal_is_not_told_how_to_open_it()
    {
        using var me = new Player().Begin();
        var cards = TavroUIInstructionDisplay.core!;
        // Both cards are put up first, so that the empty list at the end proves that they were
        // taken away and not that there were none. One click has to settle the card for the menu
        // as well as the one for the journal.
        foreach (var kind in (TGC.InstructionDisplayType[])[TGC.InstructionDisplayType.OpenMenu, TGC.InstructionDisplayType.OpenQuest])
            cards.DisplayInstruction(First, kind, 0);
        TavroMainController.ShowQuestUIByMouseClick();
        Assert.Equal(Menu.Quest, Page);
        Assert.Empty(cards.Shown(First));
    }

    [Fact]
    public void The_map_of_the_world_tells_what_is_known_and_where_somebody_waits()
    {
        using var me = new Player().Begin();
        var (menu, map, save) = (TavroMenuAdvanceWorldMap.core!, TavroMenuAdvanceWorldMap.core!.worldMapPanel, Player.Save);
        // Three quests are accepted and one of them is completed at once, so that a finished and
        // an unfinished sign can be told apart.
        foreach (string quest in (string[])["farmingTrial", "whatSpellbook", "pathToTheNorth_1"])
            Accept(quest);
        save.SetQuestComplete("whatSpellbook", showNotification: false);
        // The list is compared as a whole and in the order of Atlas.Islands. Islands without a
        // sign are dropped by the length of the text, so a sign too many fails just like a missing
        // one.
        Assert.Equal(
            ["pawVillage questSideDone", "thunderbunnFarm questSide"],
            Atlas.Islands.Where(static island => Atlas.QuestSignOf(island).Length > 0).Select(static island => $"{island.id} {Atlas.QuestSignOf(island)}"));
        // The zoom key follows at once, while the map is still opening, and must have no effect.
        me.Keys("OpenMap", "ZoomInOut");
        Assert.True(menu.IsActive && me.Reads("Bunfall Farm") && me.Reads("???"));
        Assert.False(map.IsZoomOut);      // it has only just opened
        me.Game.Run(0.3);
        // Now the zoom is accepted, but BackClose comes while it is moving. The map must stay open
        // and still end up zoomed out.
        me.Keys("ZoomInOut", "BackClose");
        Assert.True(menu.IsActive && map.IsZoomOut);      // it is still on its way
        me.Game.Run(0.3);
        // Once the zoom has ended, OpenMap closes what it opened, and the choice to hide the names
        // outlives the closing.
        me.Keys("MapNameVisibility", "OpenMap");
        Assert.True(map.IsMapNamesHidden);
        Assert.False(TavroMenu.IsExist);
    }

    [Fact]
    public void A_sign_hangs_where_the_story_goes_on_and_over_the_way_there()
    {
        using var me = new Player().Begin();
        Accept("pathToTheNorth_1");
        // The same quest has two goals one after the other: on the farm the portal that leads
        // away, and on the island itself the person. Until is needed because the sign is not set
        // in the moment of accepting.
        me.Until(static () => TavroQuestGoal.core!.Target is { Name: "portal_village" });
        me.TravelTo("pawVillage").Until(static () => TavroQuestGoal.core!.Target is { Name: "npc_magda" });
        Assert.Contains(Atlas.SheetsFor(First)[0].Places, static place => place.Name == "Talk to Magda");
    }

    [Fact]
    public void What_only_one_counter_takes_is_in_the_purse_and_explained_in_the_journal()
    {
        using var me = new Player().Begin();
        Player.Give("claimStub", 37);
        me.Keys("OpenMenu");
        me.MustRead("37");
        // The first OpenMenu closes the bag again. Two steps to the right inside the journal then
        // lead to the part that explains the stubs.
        me.Keys("OpenMenu", "OpenQuest", "MoveToRightSubPanel", "MoveToRightSubPanel");
        me.MustRead("The Cloakroom on Hatstand Peak takes these");
    }

    [Fact]
    public void Nobody_is_called_home_from_an_errand_that_goes_on_where_he_is()
    {
        using var me = new Player().Begin();
        Player.Save.AcceptQuest(SOGameDatabase.core.GetObjectiveData("pathToTheNorth_4")!, showNotification: false);      // stamps, from people here and there
        // Waiting for the portal first proves that there was a sign to lose. Without that, the
        // null below could just mean that no goal had been looked for yet.
        me.Until(static () => TavroQuestGoal.core!.Target is { Name: "portal_village" });
        Player.Save.AcceptQuest(SOGameDatabase.core.GetObjectiveData("favoriteDessert")!, showNotification: false);       // a pudding, made at home
        me.Until(static () => TavroQuestGoal.core!.Target == null);
    }

    [Fact]
    public void The_journal_tells_what_is_wanted_how_far_it_is_and_what_is_done()
    {
        using var me = new Player().Begin();
        var save = Player.Save;
        // The order matters: the quest that must stand on top is accepted second, so the order of
        // accepting alone would fail the check below.
        foreach (string id in new[] { "farmingTrial", "pathToTheNorth_2", "packageAlby" })
            Accept(id);
        // Seven logs in the bag are what the journal must count as 7/20. The parcel is finished
        // here so that the part for finished errands is not empty.
        TavroMainController.core!.AddItem(First, Item("log"), 7);
        save.FinishQuest(SOGameDatabase.core.GetObjectiveData("packageAlby")!, showCompleteNotification: false);
        me.Keys("OpenQuest");
        // The way on comes first, although it was accepted later.
        Assert.True(me.Reads("Twenty logs for Magda") && me.Reads("7/20"));
        me.Keys("SelectDown");
        me.MustRead("Grow her five cabbages");
        // Steps between the parts of the journal must not turn the page of the book, which is why
        // the page is checked once more before the text is.
        me.Keys("MoveToLeftSubPanel", "MoveToRightSubPanel", "MoveToRightSubPanel", "MoveToRightSubPanel");
        Assert.Equal(Menu.Quest, Page);
        Assert.True(me.Reads("The parcel found its address") && me.Reads("Done on the 1st day"));
        // In Japanese no blank parts two sentences, and the number stands in the word for the day.
        me.Game.Loop.Terms.Use("ja");
        // The book was open when the language changed, so it is closed and opened again. A picture
        // is drawn after each key, before the next one is pressed.
        foreach (string key in (string[])["BackClose", "OpenQuest"])
            me.Press(key).Game.Run(0.4).Draw();
        me.MustRead("と言ってくれた木です。マグダに丸太を二十本。");
        foreach (string key in (string[])["MoveToLeftSubPanel", "MoveToRightSubPanel", "MoveToRightSubPanel", "MoveToRightSubPanel"])
            me.Press(key).Game.Run(0.4).Draw();
        me.MustRead("できた日：1日目");
    }

    [Fact]
    public void A_finished_errand_asks_for_nothing_more()
    {
        using var me = new Player().Begin();
        var quests = SOGameDatabase.core.allObjectiveData;
        // All quests are finished first, so that each has an end to be compared. One without a
        // page, or with nothing to do next, passes; one whose closing text repeats its next step
        // fails.
        foreach (var quest in quests)
            Finish(quest.id);
        Assert.DoesNotContain(quests, static quest =>
            TavroUIQuestItem.GetPage(quest) is { Next.Length: > 0 } page && TavroUIQuestItem.GetEnd(quest).Contains(page.Next, StringComparison.Ordinal));
    }

    [Fact]
    public void What_was_pinned_in_a_workshop_is_remembered_until_it_is_let_go()
    {
        using var me = new Player().Begin();
        Player.Save.Pins.PinCraftItem("chestOak", "thunderbunnFarm", "");
        me.Keys("OpenQuest", "MoveToRightSubPanel");
        Assert.True(me.Reads("Bunfall Farm") && me.Reads("0/8"));
        // The key lets go of the pin that is selected. Both must be gone afterwards, the record in
        // the save and the line on the page.
        me.Keys("PinItem");
        Assert.False(Player.Save.Pins.IsCraftItemPinned("chestOak") || me.Reads("0/8"));
        // A hive can be made of logs and honeycombs, but not at Nana's.
        Player.Save.Pins.PinCraftItem("beeHive", "pawVillage", "npc_nana");
        // The journal is still open: the first press closes it and the second opens it anew with
        // the pin that has just been added.
        me.Keys("OpenQuest", "OpenQuest", "MoveToRightSubPanel");
        me.MustRead("220");
    }

    [Fact]
    public void Whoever_reads_about_one_pin_stays_there_when_the_other_player_lets_another_one_go()
    {
        using var me = new Player(players: 2).Begin();
        foreach (string thing in (string[])["chestOak", "beeHive", "swordIron"])
            Player.Save.Pins.PinCraftItem(thing, "thunderbunnFarm", "");
        // Both players have the same list of three open, each with a selection of his own.
        foreach (string key in (string[])["OpenQuest", "MoveToRightSubPanel"])
            me.Press(key, player: 1).Keys(key);
        // The second player goes down to swordIron while the first one lets go of chestOak above
        // it. The second player's PinItem must still mean swordIron, so that only beeHive is left.
        // Had his selection slipped with the list, another pin would remain.
        me.Press("SelectDown", player: 1).Press("SelectDown", player: 1).Keys("PinItem");
        me.Press("PinItem", player: 1).Game.Run(0.1);
        Assert.Equal("beeHive", Assert.Single(Player.Save.Pins.allPinnedCraftItemSaveData).itemData!.id);
    }

    [Fact]
    public void A_skill_goes_on_the_key_that_is_pressed_and_leaves_the_one_it_was_on()
    {
        using var me = new Player().Begin();
        Player.Save.UnlockAndAddPlayerSkill("tripleThrust", playNotification: false);
        // A skill that is unlocked goes into the first slot by itself. The rest of the test
        // depends on that, as it watches the skill leave slot 0.
        Assert.Equal("tripleThrust", First.playerSaveData!.skillSlots[0]);
        First.SetActivePlayerMenu<TavroMenuGameCore>(static menu => menu.startMenu = Menu.Skill);
        // Asked once, it goes once; the back key answers with no.
        me.Keys("Select", "Skill3", "Skill4");
        me.Game.Run(0.5);
        // SetShortcuts asks again. While it waits the page cannot be turned, and BackClose ends
        // only the question: slots and page are as before.
        me.Keys("SetShortcuts", "MoveToRightPanel", "BackClose");
        Assert.Equal(["", "", "tripleThrust", ""], First.playerSaveData.skillSlots);
        Assert.Equal(Menu.Skill, Page);
        // The next stone is not learnt yet.
        me.Keys("SelectRight", "Select", "Skill2");
        Assert.Equal(["", "", "tripleThrust", ""], First.playerSaveData.skillSlots);
    }

    [Fact]
    public void The_album_goes_from_the_family_to_the_skill_to_its_key_and_back_again()
    {
        using var me = new Player().Begin();
        foreach (string skill in (string[])["chargeAttack", "tripleThrust", "fireBall"])
            Player.Save.UnlockAndAddPlayerSkill(skill, playNotification: false);
        TavroInteractableObjectSkillAlbum.Browse.Do(First);
        me.Game.Run(0.4).Draw();
        // Past the last one there is nothing.
        me.Keys("Select", "SelectRight", "SelectRight", "SetShortcuts", "Skill4");
        me.Game.Run(0.6);
        Assert.Equal(["chargeAttack", "", "fireBall", "tripleThrust"], First.playerSaveData!.skillSlots);
        // Nobody has learnt to use a bow: no key can be asked for.
        me.Keys("BackClose", "SelectRight", "Select", "SetShortcuts", "Skill1", "BackClose");
        Assert.Equal("chargeAttack", First.playerSaveData.skillSlots[0]);
        Assert.True(First.HasActiveMenu);
        me.Keys("BackClose");
        Assert.False(First.HasActiveMenu);
    }

    [Fact]
    public void Skills_are_drawn_along_by_hand_and_none_is_meant_by_that()
    {
        using var me = new Player().Begin();
        foreach (string skill in (string[])["chargeAttack", "tripleThrust"])
            Player.Save.UnlockAndAddPlayerSkill(skill, playNotification: false);
        TavroInteractableObjectSkillAlbum.Browse.Do(First);
        me.Game.Run(0.4).Draw();
        me.Keys("Select").Game.Run(0.4).Draw();
        var strip = me.Widgets.OfType<TavroScrollRectHorizontalSnap>().Single();
        var second = strip.Children[1];
        // The hand takes hold in the middle of the second skill, the place where a click would
        // choose it.
        var hand = second.CenterInPixels;
        // The button stays down while the pointer moves 140 pixels to the left in steps. A picture
        // after each step lets the strip follow, as it would under a real hand.
        foreach (float way in (float[])[0, -60, -140])
        {
            GameLoop.Current.Interface.PointerAt = hand + new Vector2(way, 0);
            me.Game.Mouse.Set("MouseLeft");
            me.Game.Run(0.05).Draw();
        }
        me.Game.Mouse.Set("MouseLeft", 0);
        // After the button is let go the strip needs time to settle on the nearest skill. It must
        // be the one with index 1, and the panel that asks for a key must be closed, so the
        // release did not count as a click.
        me.Game.Run(1).Draw();
        Assert.Equal((1, false), (strip.minButtonNum, me.Widgets.OfType<TavroPanelSkillActionShortcut>().Single().Active));
        Assert.Equal(0, second.Pos.X, 1f);
    }

    [Fact]
    public void Back_answers_what_lies_on_top_and_then_closes_the_book()
    {
        using var me = new Player().Begin();
        TavroMainController.core!.AddItem(First, Item("log"), 5);
        // SortItem puts a question before it sorts, and MoveToRightPanel must not turn the page
        // behind it.
        me.Keys("OpenMenu", "SortItem", "MoveToRightPanel");
        Assert.Equal(Menu.CoreInventory, Page);      // there is a question to be answered
        // This press is used up by the question and does not close the book. That the question is
        // gone shows at the end, where one BackClose is enough for the dialog and one for the
        // book.
        me.Keys("OpenMenu");
        Assert.Equal(Menu.CoreInventory, Page);
        TavroDialogController.core!.AddDialog(TavroDialog.DialogType.Confirm, "General/PleaseWait", First, new("General/OK"), new("General/Cancel"));
        me.Keys("OpenMenu", "MoveToRightPanel");
        Assert.Equal(Menu.CoreInventory, Page);      // the question lies over everything
        me.Keys("BackClose");
        Assert.False(TavroDialogController.core.IsActive);
        Assert.Equal(Menu.CoreInventory, Page);
        me.Keys("BackClose");
        Assert.False(First.HasActiveMenu);
    }

    [Fact]
    public void While_one_has_paused_the_other_moves_nothing_in_his_bag()
    {
        using var me = new Player(players: 2).Begin();
        var second = TavroPlayerController.core!.players[1];
        second.SetActivePlayerMenu<TavroMenuGameCore>();
        me.Game.Run(0.5);
        // The selected widget itself is remembered, so that Same and NotSame can tell whether the
        // selection has moved.
        var before = second.gamepadUISelectionMgr.currentActiveItem;
        TavroMainController.core!.ShowGamePauseSelectionUI(First);
        me.Game.Run(0.6);
        // Neither key may work during the pause: SelectRight would move the selection, OpenMenu
        // would close the second player's book.
        me.Press("SelectRight", player: 1).Press("OpenMenu", player: 1).Game.Run(0.2);
        Assert.Same(before, second.gamepadUISelectionMgr.currentActiveItem);
        Assert.True(second.HasActiveMenu);
        me.Press("BackClose").Game.Run(0.2);
        // The counter-check: once the first player has ended the pause, the same key does move the
        // selection. So it was the pause that held it, and not the end of a row.
        me.Press("SelectRight", player: 1).Game.Run(0.2);
        Assert.NotSame(before, second.gamepadUISelectionMgr.currentActiveItem);
    }

    /// <summary>Presses a key of the keyboard, whatever it is bound to.</summary>
    private static void Type(Player me, string key)
    {
        // The key is set at the device, beneath all bindings, and so can answer a question
        // whatever it does otherwise. It is the keyboard of the first player's input also where
        // the second player is being asked. An unknown name fails the assertion before anything is
        // pressed.
        var keyboard = me.Game.Loop.Input.Players[0].Devices.First(DeviceKind.Keyboard)!;
        Assert.True(Elements.TryParse(key, out var element));
        keyboard.Set(element.Index, 1);
        me.Game.Run(0.1);
        keyboard.Set(element.Index, 0);
        me.Game.Run(0.5).Draw();
    }

    [Fact]
    public void A_new_key_works_at_once_and_nobody_leaves_while_something_has_none()
    {
        using var me = new Player().Begin();
        var input = me.Game.Loop.Input.Players[0];
        First.SetActivePlayerMenu<TavroMenuGameCore>(static menu => menu.startMenu = Menu.Gamepad);
        me.Game.Run(0.4).Draw();
        // The first row is what one does with the thing in the hand: now by B alone, also not by the mouse any more. Who chooses it twice has not answered yet.
        me.Press("Select").Game.Run(0.2);
        me.Keys("Select");
        Type(me, "B");
        Assert.Equal("B", input.Bound("Attack", DeviceKind.Keyboard)?.Element.Name);
        Assert.Null(input.Bound("Attack", DeviceKind.Mouse));

        // Rolling takes it away: the book stays open until the blow has another key.
        me.Keys("SelectDown", "Select");
        Type(me, "B");
        Assert.Null(input.Bound("Attack", DeviceKind.Keyboard));
        me.Keys("BackClose");
        Assert.True(TavroDialogController.core!.IsActive && me.Reads("has no key"));
        // Select closes the message. Turning the page is refused just like closing the book, and
        // the second Select closes the message that this brings up.
        me.Keys("Select", "MoveToLeftPanel", "Select");
        Assert.Equal(Menu.Gamepad, Page);

        // Whoever is taken away by force has the keys that were kept last.
        First.activePlayerMenu!.Deactivate();
        Assert.NotNull(input.Bound("Attack", DeviceKind.Keyboard) ?? input.Bound("Attack", DeviceKind.Mouse));
    }

    [Fact]
    public void Whoever_is_done_with_his_keys_has_them_while_the_other_one_still_looks_for_one()
    {
        using var me = new Player(players: 2).Begin();
        var (players, input) = (TavroPlayerController.core!.players, me.Game.Loop.Input);
        (string?, string?) Blows() => (
            input.Players[0].Bound("Attack", DeviceKind.Keyboard)?.Element.Name, input.Players[1].Bound("Attack", DeviceKind.Keyboard)?.Element.Name);
        // The first player's Attack is set to N and stored, so that the file differs from what
        // both choose later. Going back to the file for both of them would show up as N.
        Assert.True(Elements.TryParse("N", out var usual));
        input.Players[0].Bind("Attack", usual);
        BindingStore.Save(input, TavroPlatformMgr.BindingsFile);
        foreach (var player in players)
            player.SetActivePlayerMenu<TavroMenuGameCore>(static menu => menu.startMenu = Menu.Gamepad);
        me.Game.Run(0.4).Draw();
        me.Press("Select", player: 1).Game.Run(0.4);
        Type(me, "U");      // that was his first skill's
        me.Keys("Select");
        Type(me, "B");
        // The first player closes his book alone. His B counts at once and is stored, while the
        // second player's U is only tried out as long as his book is open.
        me.Keys("BackClose");
        Assert.Equal((false, ("B", "U")), (First.HasActiveMenu, Blows()));

        // Taken away by force, the second player falls back to RightShift. The first one's B must
        // survive that, in the game and in the file.
        players[1].activePlayerMenu!.Deactivate();
        Assert.Equal(("B", "RightShift"), Blows());
        Assert.Contains("\"B\"", File.ReadAllText(TavroPlatformMgr.BindingsFile));
    }

    [Fact]
    public void Whoever_strikes_with_a_key_for_walking_finds_another_one_for_that()
    {
        using var me = new Player().Begin();
        First.SetActivePlayerMenu<TavroMenuGameCore>(static menu => menu.startMenu = Menu.Gamepad);
        me.Game.Run(0.4).Draw();
        me.Keys("Select");
        // W was the key for walking up, so that action loses it, and the book refuses to close
        // until it has another.
        Type(me, "W");
        me.Keys("BackClose");
        Assert.True(TavroDialogController.core!.IsActive && me.Reads("Walk: up\nhas no key"));
        // Up, down, left and right are the last ones of their part.
        me.Keys([.. Enumerable.Repeat("SelectDown", 15).Prepend("Select"), "Select"]);
        Type(me, "B");
        me.Keys("BackClose");
        Assert.False(First.HasActiveMenu);
        Assert.Equal("B", me.Game.Loop.Input.Players[0].Bound("MoveUp", DeviceKind.Keyboard)?.Element.Name);
    }

    [Fact]
    public void A_blow_gets_no_key_of_a_page_without_a_word()
    {
        using var me = new Player().Begin();
        var input = me.Game.Loop.Input.Players[0];
        First.SetActivePlayerMenu<TavroMenuGameCore>(static menu => menu.startMenu = Menu.Gamepad);
        me.Game.Run(0.4).Draw();
        // The bag's key cannot be changed, so it stays where it is.
        me.Keys("Select");
        Type(me, "Tab");
        Assert.True(TavroDialogController.core!.IsActive && me.Reads("Bag\nkeeps this key"));
        Assert.Equal("Space", input.Bound("Attack", DeviceKind.Keyboard)?.Element.Name);

        // The map gives its key away, and wants another one.
        me.Keys("Select", "Select");
        Type(me, "M");
        me.Keys("BackClose");
        Assert.True(TavroDialogController.core!.IsActive && me.Reads("Map\nhas no key"));
        Assert.Equal("M", input.Bound("Attack", DeviceKind.Keyboard)?.Element.Name);
    }

    [Fact]
    public void Five_seconds_without_a_key_leave_the_old_one()
    {
        using var me = new Player().Begin();
        var input = me.Game.Loop.Input.Players[0];
        First.SetActivePlayerMenu<TavroMenuGameCore>(static menu => menu.startMenu = Menu.Gamepad);
        me.Game.Run(0.4).Draw();
        var before = input.Bound("Attack", DeviceKind.Mouse);
        // BackClose answers the question with no and must not close the book as well.
        me.Keys("Select", "BackClose");
        Assert.True(First.HasActiveMenu);
        me.Keys("Select");
        // Six seconds are more than the question waits. Were it still open, the BackClose below
        // would end only the question, and the book would still be there.
        me.Game.Run(6);
        Assert.Equal(before, input.Bound("Attack", DeviceKind.Mouse));
        me.Keys("BackClose");
        Assert.False(First.HasActiveMenu);
    }
}
