/*
 * Checks the rules by which scenes take control of the game and give it back, mostly with charts
 * of a few commands. Tell puts a chart on an object of the same name and spawns it, and Play
 * starts one of its blocks and insists that it was accepted. After that the tests press keys and
 * run the game for measured times, so the pauses in a chart and the running times belong together:
 * change one and the other has to follow. Further tests cover letters, the check for faults in
 * stories, quests and names.
 */
using Tavro.Content.Stories;
using Tavro.Engine;
using Tavro.Engine.Flow;
using Tavro.Engine.Physics;
using Tavro.Game;

namespace Tavro.Content.Tests;

/// <summary>What writers of scenes rely on, with small scenes of its own.</summary>
public class StoryMachineTests
{
    /// <summary>
    /// Adds the chart and its events before Spawn, so they enter the world together. It returns the
    /// chart, through whose Object a test can add more or destroy it all.
    /// </summary>
    private static Flowchart Tell(Flowchart story, params TavroGameEvent[] events)
    {
        var item = new SceneObject(story.Name) { Components = { story } };
        foreach (var part in events)
            item.Components.Add(part);
        item.Spawn();
        return story;
    }

    /// <summary>
    /// Fails at once if the scene is refused; otherwise a later check for "nothing plays" could
    /// pass for the wrong reason.
    /// </summary>
    private static void Play(Flowchart story, string scene = "Scene") =>
        Assert.True(Events.ExecuteEvent(First, story, scene, isGameStateEvent: false, hideGameStaticUI: true));

    /// <summary>
    /// Follows one talk from the first word to the end: time and harm stand still, the answer
    /// decides what is given, and then control, display and clock return.
    /// </summary>
    [Fact]
    public void A_talk_holds_the_world_asks_and_lets_go_again()
    {
        using var me = new Player().Begin();
        me.TravelTo("pawVillage");
        var dulcie = Player.World.Objects.First(item => item.Object.Name == "npc_dulcie").Object;
        // The number before the talk, or 0 if the save knows nothing of her yet, so the test can
        // ask for exactly one more.
        int hearts = Player.Save.GetNPCSaveData("npc_dulcie")?.friendshipPoint ?? 0;
        var story = new Flowchart("talks")
        {
            ["npc_dulcie"] =
            [
                new TavroFlow_ActivateEvent(),
                new TavroFlow_Say { unitSOData = "npc_dulcie", expression = TGC.UnitExpression.Sad, storyText = "He was called Kevin." },
                new TavroFlow_MenuOptions { options = ["Who took them?", "You name your macarons?", "Knock once."] },
                new TavroFlow_If_MenuOptionSelectionIndex(2)
                    { new TavroFlow_AcceptQuest { objectiveSOData = "favoriteDessert" }, new TavroFlow_AddNPCFriendshipPoint() },
                new TavroFlow_DeactivateEvent(),
            ],
        };
        // Ties the chart to the character: the block bears her name, and speaking to her plays it.
        new SceneObject("talks") { Components = { story, new TavroGameNPCEventActivity { npcUnitData = "npc_dulcie" } } }.Spawn();
        me.StandAt(dulcie.Position + new System.Numerics.Vector3(1.5f, 0, 0.5f), -System.Numerics.Vector3.UnitX).Use("npc_dulcie");
        // Kept to show that the clock does not move during the 4 seconds below.
        float hour = Player.Clock.curTimeElapsed;
        // Far more than the 100 health that the avatar has; during the talk none of it may count.
        Player.Avatar.GetDamage(new(1000));
        me.Game.Run(4);
        Assert.Equal(
            (true, false, 100f, hour),
            (Events.IsPlaying, TavroMainController.core!.IsGameStaticUIShown, Player.Avatar.combatData.currentHealth, Player.Clock.curTimeElapsed));
        Assert.False(Player.Avatar.Get<TavroUIPlayerCombatHUD>().Root.Children[0].Active);      // nor what hangs over his head
        me.Until(() => TavroFlow_MenuOptionsDialog.core!.IsActive).Game.Draw();
        // Three steps down end on the third answer, whose index is 2, the one for which the chart
        // holds a quest and a heart.
        me.Press("SelectDown").Press("SelectDown").Press("SelectDown").Press("Interact1");      // as the talk began
        // The answer is known at once, but the commands behind it have not run yet, so the quest
        // is still untouched.
        Assert.Equal((2, false), (Events.menuOptionIndex, Player.Save.IsObjectiveState("favoriteDessert", TGC.ObjectiveState.InProgress)));
        me.Game.Run(0.3);
        Assert.Equal((true, hearts + 1, false, true), (
            Player.Save.IsObjectiveState("favoriteDessert", TGC.ObjectiveState.InProgress),
            Player.Save.GetNPCSaveData("npc_dulcie")!.friendshipPoint, Events.IsPlaying, Player.Avatar.isEnabled));
        // Control is back already; the display and the clock are given two more seconds.
        me.Game.Run(2);
        Assert.True(TavroMainController.core.IsGameStaticUIShown && !Player.Clock.IsPaused);
    }

    /// <summary>The scene was on its way already when somebody was spoken to.</summary>
    [Fact]
    public void The_end_of_a_talk_takes_nothing_from_the_scene_that_follows_it()
    {
        // Two scenes overlap: the talk ends while the other one holds the players, and its
        // DeactivateEvent must not release them.
        using var me = new Player().Begin();
        me.TravelTo("pawVillage");
        var talk = Tell(new Flowchart("talk")
        {
            ["npc_dulcie"] = [new TavroFlow_ActivateEvent(), new TavroFlow_Say { storyText = "He was called Kevin." }, new TavroFlow_DeactivateEvent()],
        });
        talk.Object.Add(new TavroGameNPCEventActivity { npcUnitData = "npc_dulcie" });
        // Takes control after half a second, in the middle of the talk, and keeps it for 3 seconds
        // more.
        Play(Tell(new Flowchart("scene") { ["Scene"] = [new Pause(0.5f), new TavroFlow_ActivateEvent(), new Pause(3), new TavroFlow_DeactivateEvent()] }));
        me.Use("npc_dulcie").Game.Run(1);
        // The first press completes the line and the second turns it, which ends the talk.
        me.Press("Continue").Press("Continue").Game.Run(1);
        // About 2 seconds have passed, and the scene lasts until about 3.5, so the avatar must
        // still be held.
        Assert.True(Events.IsPlaying && !Events.IsTalking && !Player.Avatar.isEnabled);
        me.Game.Run(3);
        Assert.True(!Events.IsPlaying && Player.Avatar.isEnabled);
    }

    /// <summary>
    /// The bag is opened in the second before the scene takes control; the scene has to close it
    /// instead of playing behind it.
    /// </summary>
    [Fact]
    public void Whoever_has_just_opened_his_bag_sees_the_scene_from_its_beginning()
    {
        using var me = new Player().Begin();
        Play(Tell(new Flowchart("scene") { ["Scene"] = [new Pause(1), new TavroFlow_ActivateEvent(), new Pause(3), new TavroFlow_DeactivateEvent()] }));
        me.Press("OpenMenu");
        // Makes sure that the bag was open, or its absence later would say nothing.
        Assert.True(First.HasActiveMenu);
        me.Game.Run(1);
        Assert.True(Events.IsPlaying && !First.HasActiveMenu && Player.Clock.IsPaused);
    }

    /// <summary>
    /// Closing a shop normally may bring a goodbye; when a scene closes it, the shopkeeper has to
    /// keep silent.
    /// </summary>
    [Fact]
    public void No_shopkeeper_says_goodbye_over_a_scene_that_closes_his_shop()
    {
        using var me = new Player().Begin();
        me.TravelTo("pawVillage");
        OpenShop("shop_seeds");
        Play(Tell(new Flowchart("scene") { ["Scene"] = [new TavroFlow_ActivateEvent(), new Pause(3), new TavroFlow_DeactivateEvent()] }));
        // Time enough for the shop to close and for a goodbye to begin, while the scene still has
        // more than 2 seconds to go.
        me.Game.Run(0.8);
        Assert.True(Events.IsPlaying && !First.HasActiveMenu);
        Assert.False(GameLoop.Current.Scenes.Find("npc_nana")!.Find<TavroCharacter>()!.expressions.IsSpeaking);
    }

    /// <summary>It gave them their hands back in the air.</summary>
    [Fact]
    public void Whoever_leaves_by_a_ring_is_held_up_by_no_scene_that_was_on_its_way()
    {
        // The scene would take control after 1 second and return it after 2, both during the
        // journey. Either would disturb it: the one by playing, the other by giving back control
        // too early.
        using var me = new Player().Begin();
        me.TravelTo("westPawField");
        Play(Tell(new Flowchart("scene") { ["Scene"] = [new Pause(1), new TavroFlow_ActivateEvent(), new Pause(1), new TavroFlow_DeactivateEvent()] }));
        GameLoop.Current.Scenes.All<TavroInteractableObjectTeleporter>()[0].Teleport(SOGameDatabase.core.GetIslandData("pawVillage")!, default);
        // Looks every tenth of a second, because a scene that came and went between two distant
        // checks would be missed.
        for (float time = 0; time < 3.5f; time += 0.1f)
        {
            me.Game.Run(0.1);
            Assert.False(Events.IsPlaying || Player.Avatar.isEnabled);
        }
        // Only on the new island, after landing, may the avatar be free again.
        me.Until(static () => TavroIslandManager.core!.currentIslandSOData!.id == "pawVillage").Arrive();
        Assert.True(!Events.IsPlaying && Player.Avatar.isEnabled);
    }

    /// <summary>
    /// Skip may complete a line that is still being written, but it does not go on to the next, so
    /// the line can't be lost by tapping the key.
    /// </summary>
    [Fact]
    public void The_key_that_leaves_a_scene_ends_the_typing_of_a_line_and_turns_no_page()
    {
        using var me = new Player().Begin();
        Play(Tell(new Flowchart("label")
        {
            ["Scene"] =
            [
                new TavroFlow_ActivateEvent(), new TavroFlow_Say { storyText = "Three spoons, one of which is somebody else's, and nobody says whose." },
                new TavroFlow_DeactivateEvent(),
            ],
        }));
        // The line is long enough to be caught while it is being written. After the press it is
        // complete and waits.
        me.Until(() => me.Game.Loop.Stories.Dialogue.IsWriting).Press("Skip");
        Assert.True(me.Game.Loop.Stories.Dialogue.IsWaiting);
        // The second tap has half a second to do harm; the same line must still be waiting.
        me.Press("Skip").Game.Run(0.5);
        Assert.True(me.Game.Loop.Stories.Dialogue.IsWaiting);
    }

    /// <summary>
    /// Continue can also be pressed by somebody who is still fighting, so presses right at the
    /// beginning of a scene are ignored.
    /// </summary>
    [Fact]
    public void Whoever_still_strikes_when_a_scene_begins_turns_no_page()
    {
        using var me = new Player().Begin();
        Play(Tell(new Flowchart("bag")
        {
            ["Scene"] =
            [
                new TavroFlow_ActivateEvent(), new TavroFlow_Say { storyText = "Three spoons, one of which is somebody else's, and nobody says whose." },
                new TavroFlow_DeactivateEvent(),
            ],
        }));
        me.Until(() => me.Game.Loop.Stories.Dialogue.IsWriting).Press("Continue").Press("Continue");
        // Two early presses have changed nothing. After half a second the same key completes the
        // line.
        Assert.True(me.Game.Loop.Stories.Dialogue.IsWriting);
        me.Game.Run(0.5);
        me.Press("Continue");
        Assert.True(me.Game.Loop.Stories.Dialogue.IsWaiting);
    }

    /// <summary>
    /// The opposite of a scene that begins unasked: the player has started this talk himself, so
    /// his first press counts without any delay.
    /// </summary>
    [Fact]
    public void Whoever_has_asked_for_a_talk_need_not_wait_for_its_letters()
    {
        using var me = new Player().Begin();
        me.TravelTo("pawVillage");
        Accept("favoriteDessert");
        me.Use("npc_dulcie").Until(() => me.Game.Loop.Stories.Dialogue.IsWriting).Press("Continue");
        Assert.True(me.Game.Loop.Stories.Dialogue.IsWaiting);
    }

    /// <summary>
    /// The words of a question have to stay readable above its answers, even when conditions and a
    /// call lie between the two commands.
    /// </summary>
    [Fact]
    public void A_question_is_read_until_it_is_answered_whatever_stands_between()
    {
        using var me = new Player().Begin();
        // The first condition is false, so Else calls "Gate", where the true condition opens the
        // menu. The line with the password comes just before all this.
        Play(Tell(new Flowchart("gate")
        {
            ["Scene"] =
            [
                new TavroFlow_ActivateEvent(), new TavroFlow_Say { storyText = "What's the password?" },
                new If(static () => false) { new TavroFlow_Say { storyText = "There's two of them!" } }, new Else { new Call("Gate") },
                new TavroFlow_DeactivateEvent(),
            ],
            ["Gate"] = [new If(static () => true) { new TavroFlow_MenuOptions { options = ["Please.", "I don't know."] } }],
        }));
        me.Until(() => TavroFlow_MenuOptionsDialog.core!.IsActive).Game.Run(0.5);
        me.MustRead("What's the password?");
    }

    /// <summary>
    /// A click away from the answers picks the answer if there is only one; with two it would be a
    /// guess, so the menu stays open.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_click_beside_the_answers_gives_one_that_stands_alone(bool isAlone)
    {
        using var me = new Player().Begin();
        Play(Tell(new Flowchart("news")
        {
            ["Scene"] =
            [
                new TavroFlow_ActivateEvent(), new TavroFlow_MenuOptions { options = isAlone ? ["Yes"] : ["Yes", "No"] }, new Pause(1),
                new TavroFlow_DeactivateEvent(),
            ],
        }));
        // Drawn once so that the answers have their places before the pointer is put in the
        // corner, away from them.
        me.Until(() => TavroFlow_MenuOptionsDialog.core!.IsActive).Game.Run(0.3).Draw();
        me.Game.Loop.Interface.PointerAt = new(4, 4);
        me.Game.Mouse.Tap("MouseLeft");
        me.Game.Run(0.2);
        // With one answer the menu must be closed, with two still open.
        Assert.Equal(!isAlone, TavroFlow_MenuOptionsDialog.core!.IsActive);
    }

    /// <summary>
    /// A message about an achievement that falls into a scene is held back and shown afterwards,
    /// not dropped.
    /// </summary>
    [Fact]
    public void What_was_achieved_is_told_when_the_scene_is_over()
    {
        using var me = new Player().Begin();
        Play(Tell(new Flowchart("news") { ["Scene"] = [new TavroFlow_ActivateEvent(), new Pause(3), new TavroFlow_DeactivateEvent()] }));
        TavroAchievementBroadcastMgr.core!.RequestBroadcast(SOGameDatabase.core.GetAchievementData(nameof(TGC.GameAchievements.ACV_DefeatChompy))!, 0);
        // The scene lasts 3 seconds, so after 2 the message must still be waiting.
        me.Game.Run(2);
        Assert.False(me.Reads("Unpacked"));
        me.Until(() => me.Reads("Unpacked"));
    }

    /// <summary>
    /// A letter waits for its condition, arrives with its gifts, follows the language and does not
    /// come twice.
    /// </summary>
    [Fact]
    public void A_letter_comes_once_and_can_be_read_in_every_language()
    {
        using var me = new Player().Begin();
        // Makes a new office each time, as if the place were entered again, so nothing is
        // remembered in the object itself.
        SceneObject Office() => Post.Make("mail", new Mail("mail_nana", "npc_nana", "Your CABBAGES are adequate.", "Don't frame this.")
        {
            Holds = [("tomatoSeed", 6)],
            When = static () => Player.Save.currentDay >= 2,
        });
        Office().Spawn();
        me.Game.Run(1);
        Assert.Empty(Player.Save.Mail.allMailSaveData);
        // The condition asks for day 2 or later; the office before this came too early and brought
        // nothing.
        Player.Save.currentDay = 2;
        Office().Spawn();
        me.Game.Run(1);
        var mail = Assert.Single(Player.Save.Mail.allMailSaveData);
        // Heading and text are joined by a line break, and the six seeds lie in the first slot.
        Assert.Equal(("Your CABBAGES are adequate.\nDon't frame this.", 6), (StoryMail.GetText(mail), mail.items[0].quantity));
        // The text is found anew at each reading, so a letter that has already arrived changes
        // with the language.
        me.Game.Loop.Terms.Use("de");
        Assert.DoesNotContain("adequate", StoryMail.GetText(mail));
        // The letter is thrown away, yet no second one comes. That it was sent must therefore be
        // kept somewhere other than in this list.
        Player.Save.Mail.allMailSaveData.Clear();
        Office().Spawn();
        me.Game.Run(1);
        Assert.Empty(Player.Save.Mail.allMailSaveData);
    }

    /// <summary>
    /// Gives the check a chart full of mistakes and expects each of them to be named.
    /// </summary>
    [Fact]
    public void The_check_names_what_would_leave_players_stuck()
    {
        using var me = new Player();
        // "Stuck" returns control only behind a switch that nobody sets. "Late" sets its switch
        // before the gift, so whoever leaves in between loses it; "Twice" gives before the pause
        // and sets its switch after it, so whoever leaves there gets the gift again. "Round" and
        // "About" call each other without end.
        var story = new Flowchart("test")
        {
            ["Stuck"] = [new TavroFlow_ActivateEvent(), new TavroFlow_If_GlobalSwitch("NOBODY_SETS_IT") { new TavroFlow_DeactivateEvent() }],
            ["Dumb"] = [new TavroFlow_Say { storyText = "This stands in no table." }],
            ["Endless"] = [new TavroFlow_AcceptQuest { objectiveSOData = "useFirstMagicSkill" }],
            ["Late"] = [new TavroFlow_SetEventSelfSwitch { eventID = "Late", selfSwitch = TGC.EventSelfSwitch.Switch_B },
                new If(static () => true) { new Call("Lost") }],
            ["Lost"] = [new Pause(1), new TavroFlow_SetGlobalSwitch { switchID = "NEVER_SET", isON = true }],
            ["Twice"] = [new TavroFlow_AddNPCFriendshipPoint { unitSOData = "npc_moss" }, new Pause(1),
                new TavroFlow_SetEventSelfSwitch { eventID = "Twice", selfSwitch = TGC.EventSelfSwitch.Switch_B }],
            ["Picky"] = [new If(static () => Now.Holds("macaroon") > 0 && Now.IsStep("findRelic", TGC.EventSelfSwitch.Switch_B)) { new Pause(1) }],
            ["Early"] = [new If(static () => Now.IsAt("Late", TGC.EventSelfSwitch.Switch_C)) { new Pause(1) }],
            ["Round"] = [new Call("About")],
            ["About"] = [new Call("Round")],
        };
        // The activity names npc_moss, for whom the chart has no block, which is one more fault.
        // Questions.In gets the assembly of this test because the conditions above are written in
        // it.
        string all = string.Join('\n', StoryFaults.Find(
            me.Game.Loop, [new SceneObject("test") { Components = { story, new TavroGameNPCEventActivity { npcUnitData = "npc_moss" } } }],
            Questions.In(GetType().Assembly)));
        // Pieces of the messages only, so the rest of their wording may change.
        foreach (string fault in (string[])[
            "'control'", "'NOBODY_SETS_IT'", "no table", "finished quest 'useFirstMagicSkill'", "completed quest 'useFirstMagicSkill'", "no item 'macaroon'",
            "sub switch of the event 'findRelic'", "'Late = Switch_C'", "Round waits", "npc_moss has a talk",
            "Whoever leaves never gets it", "Whoever leaves gets it twice",
        ])
            Assert.Contains(fault, all);
    }

    /// <summary>However a scene ends, players can walk afterwards.</summary>
    [Theory]
    [InlineData("forgets to give back")]
    [InlineData("is stopped")]
    [InlineData("is left by holding the key")]
    public void Control_always_comes_back(string how)
    {
        // Three ways out of a scene that has no DeactivateEvent, and after each of them everything
        // it took must be given back.
        using var me = new Player().Begin();
        // One second lets the scene end by itself. A hundred outlast the test, so there only the
        // stop or the key can end it.
        Command last = how == "forgets to give back" ? new Pause(1) : new Pause(100);
        var story = Tell(new Flowchart("test")
        {
            ["Scene"] =
            [
                new TavroFlow_ActivateEvent(), new TavroFlow_ActivateBlackBarDialogue(), new TavroFlow_ActivateSkipEvent(),
                new TavroFlow_CameraLockTransition { locked = true }, last,
            ],
        });
        Play(story);
        // Less than the shortest pause, so in all three cases the scene still plays when it is
        // checked.
        me.Game.Run(0.8);
        Assert.True(Events.IsPlaying && !Player.Avatar.isEnabled);
        if (how == "is stopped")
            story.StopAll();
        else if (how == "is left by holding the key")
        {
            me.Game.Keys.Set("Tab", 1);
            // Too short a hold, after which the key is let go. The scene must go on, and the time
            // does not carry over: the next hold has to last its full 3 seconds by itself.
            me.Game.Run(2.9);
            me.Game.Keys.Set("Tab", 0);
            me.Game.Run(0.2);
            Assert.True(Events.IsPlaying);
            me.Game.Keys.Set("Tab", 1);
            me.Game.Run(3.1);
            me.Game.Keys.Set("Tab", 0);
        }
        me.Game.Run(1);
        Assert.False(TavroLoadingScreenController.core!.IsFadeOutLocked);
        // Beside control and display, the black bars and the hint for leaving have to be gone too.
        Assert.Equal(
            (false, true, true, false, 0f),
            (Events.IsPlaying, Player.Avatar.isEnabled, TavroMainController.core!.IsGameStaticUIShown, TavroCinematicMgr.core!.HasBars,
                TavroCinematicMgr.core.Skip.Alpha));
    }

    /// <summary>
    /// Leaving a scene must also cancel music that is still waiting for a fade, or it would start
    /// when the scene is long over.
    /// </summary>
    [Fact]
    public void Whoever_leaves_a_scene_does_not_hear_the_music_that_was_to_come()
    {
        using var me = new Player().Begin();
        Play(Tell(new Flowchart("test")
        {
            ["Scene"] =
            [
                new TavroFlow_ActivateEvent(), new TavroFlow_ActivateSkipEvent(), new TavroFlow_PlayCueMusic { cue = "mus_boss" },
                new TavroFlow_PlayCueMusic { cue = "mus_feast", useTransition = true, fadeOutFirst = true }, new Pause(5), new TavroFlow_DeactivateEvent(),
            ],
        }));
        me.Game.Run(0.5);
        // Half a second in, the boss music has been asked for and the feast is to follow after a
        // fade. The long pause keeps the scene open.
        Events.SkipEvent();
        me.Game.Run(1);
        // Neither of the two pieces is left; the music of the farm is back.
        Assert.Equal("mus_farm", me.Game.Loop.Sound.Music);
    }

    /// <summary>
    /// Commands with waitUntilFinished hold up the ones behind them, but a goal out of reach must
    /// not hold them for ever.
    /// </summary>
    [Fact]
    public void A_scene_waits_for_a_fade_and_for_a_walk_that_never_arrives()
    {
        using var me = new Player().Begin();
        var (faded, arrived) = (false, false);
        // The flags are set by the command right behind the one that waits, so they show when it
        // lets go.
        var story = Tell(new Flowchart("test")
        {
            ["Fade"] = [new TavroFlow_CameraFadeIn { fadeDelay = 0.5f, fadeTime = 1, fadeFinishDelay = 0.5f, waitUntilFinished = true },
                new Act(() => faded = true), new TavroFlow_CameraFadeOut()],
            ["Walk"] = [new TavroFlow_ActivateEvent(),
                new TavroFlow_CharacterMoveTo { IsPlayer = true, movePosition = new(500, 0, 500), waitUntilFinished = true },
                new Act(() => arrived = true), new TavroFlow_DeactivateEvent()],
        });
        Play(story, "Fade");
        // The delay, the fade and the delay at its end add up to 0.5 + 1 + 0.5 = 2 seconds: at 1.9
        // the next command has not run, at 2.1 it has.
        me.Game.Run(1.9);
        Assert.False(faded);
        me.Game.Run(0.2);
        Assert.True(faded);
        var from = Player.Avatar.Object.Position;
        Play(story, "Walk");
        me.Until(() => arrived).Game.Run(0.1);
        // The avatar has really set out, and the scene has ended although the goal was not
        // reached.
        Assert.True(System.Numerics.Vector3.Distance(from, Player.Avatar.Object.Position) > 1 && !Events.IsPlaying);
    }

    /// <summary>
    /// An event that checks its conditions while the game runs starts when they come true, and its
    /// own switch keeps it from starting again.
    /// </summary>
    [Fact]
    public void An_event_waits_for_its_switch_and_happens_once()
    {
        using var me = new Player().Begin();
        TavroGameData.disableAutoRunEvent = false;
        int played = 0;
        // Made anew for each spawn, like the chart below, so that the second time only the save
        // can know of the first.
        TavroGameEvent Waiting() => new() { eventID = "Scene", runtimeCheck = true, globalSwitch = ("MOON", true), selfSwitch = TGC.EventSelfSwitch.Switch_A };
        Flowchart Story() =>
            new("test") { ["Scene"] = [new TavroFlow_SetEventSelfSwitch { selfSwitch = TGC.EventSelfSwitch.Switch_B }, new Act(() => played++)] };
        // MOON is not set, so two seconds pass without the scene.
        var story = Tell(Story(), Waiting());
        me.Game.Run(2);
        Assert.Equal(0, played);
        Player.Save.Story.SetGlobalSwitch("MOON", true);
        // No more than the switch has changed; the event has to notice it by itself within this
        // time.
        me.Game.Run(1.2);
        Assert.Equal(1, played);
        // The scene has moved its switch from A to B, while the event asks for A. The new object
        // must therefore stay quiet even though MOON is still on.
        story.Object.Destroy();
        Tell(Story(), Waiting());
        me.Game.Run(2);
        Assert.Equal(1, played);
    }

    /// <summary>
    /// The second player sets off the scene by entering a place, the first is brought to him, and
    /// entering again changes nothing.
    /// </summary>
    [Fact]
    public void A_place_begins_its_scene_once_whoever_of_two_walks_into_it()
    {
        using var me = new Player(players: 2).Begin();
        var (played, passed, second) = (0, 0, TavroPlayerController.core!.players[1].character!);
        var story = Tell(
            new Flowchart("test") { ["Scene"] = [new Act(() => played++)], ["Aside"] = [new Act(() => passed++)] },
            new TavroGameEvent { eventID = "Scene", triggerType = TavroGameEvent.TriggerType.Trigger });
        // Starts another block one second after the beginning, whoever moves where, to show that
        // it runs once and apart from the event.
        story.Object.Add(new TavroFlow_StartWithDelayHandler { blockName = "Aside", delay = 1 });
        System.Numerics.Vector3 home = Player.Avatar.Object.Position, place = home + new System.Numerics.Vector3(6, 0, 0);
        // The place reaches 1.5 around its middle and lies 6 away from home, so nobody touches it
        // at the start.
        var ground = Collider.Sphere(1.5f);
        ground.IsTrigger = true;
        new SceneObject("place")
        {
            LocalPosition = place, Layer = Layers.Trigger,
            Components = { new TavroGameEventTrigger { triggeredEvent = "Scene" }, new Hull(ground) },
        }.Spawn();
        me.Game.Run(0.5);
        Assert.Equal((0, 0), (played, passed));
        // In, out and in again: the count is 1 after the first step and must stay there.
        foreach (var goal in (System.Numerics.Vector3[])[place, home, place])
        {
            second.Teleport(goal);
            me.Game.Run(0.5);
            Assert.Equal(1, played);
        }
        // The first player was never moved by the test, so he can be this near only because the
        // scene fetched him.
        Assert.True(System.Numerics.Vector3.Distance(place, Player.Avatar.Object.Position) < 2);
        Assert.Equal(1, passed);
    }

    /// <summary>
    /// A quest of gathering goes back from completed to in progress when items are lost; handing in
    /// takes the items and gives the reward.
    /// </summary>
    [Fact]
    public void What_is_gathered_can_be_lost_again_before_it_is_handed_in()
    {
        using var me = new Player().Begin();
        var state = () => Player.Save.GetObjectiveSaveDataState("worriedGrandfather");
        var story = Tell(new Flowchart("test")
        {
            ["Begin"] = [new TavroFlow_AcceptQuest { objectiveSOData = "worriedGrandfather" }, new TavroFlow_GetItem { itemData = "marble", quantity = 5 }],
            ["Lose"] = [new TavroFlow_UseItem { itemData = "marble" }],
            ["Again"] = [new TavroFlow_GetItem { itemData = "marble" }],
            ["HandIn"] = [new TavroFlow_ConsumeQuestItems { objectiveSOData = "worriedGrandfather" },
                new TavroFlow_GiveQuestRewards { objectiveSOData = "worriedGrandfather" },
                new TavroFlow_FinishQuest { objectiveSOData = "worriedGrandfather" }],
        });
        List<TGC.ObjectiveState> states = [];
        // Counted beforehand, so that exactly one more can be asked for.
        int stamps = me.Count("committeeStamp");
        // Each block runs by itself, and the state is noted after it, which gives the four states
        // compared below.
        foreach (string scene in (string[])["Begin", "Lose", "Again", "HandIn"])
        {
            Play(story, scene);
            me.Game.Run(0.1);
            states.Add(state());
        }
        Assert.Equal([TGC.ObjectiveState.Completed, TGC.ObjectiveState.InProgress, TGC.ObjectiveState.Completed, TGC.ObjectiveState.Done], states);
        // No marble is left after handing in, and one stamp has been added.
        Assert.Equal((0, stamps + 1), (me.Count("marble"), me.Count("committeeStamp")));
    }

    /// <summary>Whoever sweeps nearby begins in the middle of a talk.</summary>
    [Fact]
    public void A_heart_and_a_switch_go_to_the_scene_in_which_they_stand()
    {
        // Two scenes run at once, and commands that name no target must go by the block they stand
        // in, not by the scene that began last.
        using var me = new Player().Begin();
        // She has to be in the save before a heart can be counted for her.
        Player.Save.AddNewNPC("npc_nana", "");
        // Has no eventID, so the scene has to supply it.
        var toB = new TavroFlow_SetEventSelfSwitch { selfSwitch = TGC.EventSelfSwitch.Switch_B };
        var talk = Tell(new Flowchart("talk") { ["npc_nana"] = [new Pause(1), new TavroFlow_AddNPCFriendshipPoint(), toB, new Pause(1)] });
        var other = Tell(new Flowchart("other") { ["Sweeping"] = [new Pause(5)] });
        Play(talk, "npc_nana");
        Play(other, "Sweeping");
        // Past the first pause of the talk, whose next two commands have run while "Sweeping"
        // still has over 3 seconds to go.
        me.Game.Run(1.5);
        Assert.Equal(
            (1, (int)TGC.EventSelfSwitch.Switch_B),
            (Player.Save.GetNPCSaveData("npc_nana")!.friendshipPoint, Player.Save.Story.GetEventSaveData("npc_nana")?.selfSwitch));
        // The later scene must have received nothing, not even an empty entry.
        Assert.Null(Player.Save.Story.GetEventSaveData("Sweeping"));
    }

    /// <summary>
    /// Spaces at the ends go, and so do signs such as @, =, ~ and ^ as well as control characters,
    /// which can leave a name empty. A long name is cut to 14 characters; letters of other scripts
    /// and a space between words stay.
    /// </summary>
    [Theory]
    [InlineData("  Juno  ", "Juno")]
    [InlineData("a@b=c~d^e#f?g:h<i", "abcdefghi")]
    [InlineData("\u0007=\u0085", "")]
    [InlineData("Wolfeschlegelsteinhausen", "Wolfeschlegels")]
    [InlineData("Жанна 花子", "Жанна 花子")]
    public void A_name_never_breaks_a_save(string typed, string kept) => Assert.Equal(kept, StoryNames.Clean(typed));
}
