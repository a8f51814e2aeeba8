/*
 * Drives a simulated player through the fourth chapter and checks the save and the scene
 * afterwards. The place in the story is the self switch of TavroSavePlayer.MainEvent: Do maps a
 * value to the deed that should move it on, and Play repeats this until "Office" has happened. The
 * shorter tests call Begin, write a later value straight into the save and play from there. Save,
 * clock and scenes are reached through statics, so Begin must have run before a test touches them.
 */
using Tavro.Content.Stories;
using Tavro.Engine;
using Tavro.Engine.Rendering;
using Tavro.Game;
using static Tavro.Game.TGC.EventSelfSwitch;

namespace Tavro.Content.Tests;

/// <summary>From the boat lift to the morning after the credits, by doing what the journal says.</summary>
public class ChapterFourTests
{
    /// <summary>Here the story waits for the players. Its other values pass by themselves.</summary>
    private static readonly TGC.EventSelfSwitch[] _rests =
    [
        Switch_H1, Switch_I1, Switch_J1, Switch_L1, Switch_M1, Switch_N1, Switch_R1, Switch_S1, Switch_T1, Switch_U1, Switch_W1, Switch_X1,
    ];

    [Fact]
    public void Everything_comes_home()
    {
        using var me = Begin(1);
        Play(me, comesBackEachTime: false);
        // The relics, the bait and the mitten must be used up, and the wings are the one thing
        // left in the bag.
        Assert.Equal(
            (0, 0, 0, 0, 1), (me.Count("relicWick"), me.Count("relicGlass"), me.Count("sockBait"), me.Count("rightMitten"), me.Count("backMythicalWingsBlue")));
        Assert.All(
            (string[])["lightTheLamp", "whoIsThat", "defeatBoss_3", "theOtherMitten"],
            static quest => Assert.True(Player.Save.IsObjectiveState(quest, TGC.ObjectiveState.Done), quest));
        Assert.DoesNotContain(Player.Save.objectiveProgressSaveData, IsOfStory);
        // What was said in the end is true: he is up at the lamp.
        Assert.False(Stands(Cast.Tolliver));
        me.GoTo("homingLight", "bench_keeper");
        Assert.True(Stands(Cast.Tolliver));

        static bool Stands(string name) => GameLoop.Current.Scenes.Find(name) != null;
    }

    /// <summary>
    /// The pattern also fails on a record without objectiveSOData, so such a record does not count
    /// as part of the story.
    /// </summary>
    private static bool IsOfStory(TavroSavePlayer.ObjectiveProgressSaveData record) =>
        record.objectiveSOData is { type: TGC.ObjectiveType.Quest, isMainQuest: true };

    /// <summary>
    /// Expects the state that Begin leaves, with the switch at G1. With comesBackEachTime the
    /// player goes to the title screen and returns when the switch has a new value, so that
    /// resuming from the save is tried along the way. A value that needs two rounds, as J1 does
    /// with the feast and then the bed, is interrupted only in the first.
    /// </summary>
    internal static void Play(Player me, bool comesBackEachTime)
    {
        var last = Switch_G1;
        var seen = new HashSet<TGC.EventSelfSwitch>();
        // The limit turns a story that is stuck into a failure that names the last value, instead
        // of an endless loop. Values without a case in Do use up a round too, since they pass
        // while the game runs on.
        for (int steps = 0; !Now.HasHappened("Office"); steps++)
        {
            Assert.True(steps < 90, $"The story does not go on from {last}.");
            do
                me.Until(IsHere).Listen(static () => true);
            while (!IsHere());      // a scene may end with a journey
            var value = (TGC.EventSelfSwitch)Player.Save.Story.GetEventSaveData(TavroSavePlayer.MainEvent)!.selfSwitch;
            if (comesBackEachTime && value != last)
            {
                TavroGameFlow.BackToTitleScreen();
                // The title screen is reached only when the controller is gone and no island is
                // still being built. Begin has to wait for both.
                me.Until(static () => TavroMainController.core == null && !TavroGameData.IsIslandGeneratingAndTransitioning()).Begin();
                me.Game.Run(0.5);
                me.Until(IsHere).Listen(static () => true);
            }
            seen.Add(last = value);
            // Reads as an implication: if the value is a rest, the journal must hold a main quest.
            // Values that pass by themselves may leave it empty.
            Assert.True(!_rests.Contains(value) || Player.Save.objectiveProgressSaveData.Exists(IsOfStory), $"Nobody says what to do at {value}.");
            Do(me, value);
            me.Game.Run(1);
        }
        me.Listen(static () => true);
        // Values outside the rests may have been seen as well, hence a superset and not equality.
        // On failure the message lists what was seen.
        Assert.True(seen.IsSupersetOf(_rests), string.Join(' ', seen));
    }

    [Fact]
    public void The_lamp_is_lit_late_in_the_evening_and_nobody_disturbs_it()
    {
        using var me = Begin(1);
        Player.Clock.JumpTime(78_000);
        Player.Save.Story.SetEventSelfSwitch(TavroSavePlayer.MainEvent, (int)Switch_H1);
        Assert.True(TavroIslandTeleporter.Travel(new(SOGameDatabase.core.GetIslandData("homingLight")!)));
        me.Game.Run(0.1);
        // The strays have to be there first, or their absence further down would prove nothing.
        me.Until(static () => IsHere() && HasStrays());
        Do(me, Switch_H1);
        me.Until(static () => Now.Is(Switch_I1)).Listen(static () => true);
        Assert.False(HasStrays());
        // Leaving and returning loads the island afresh, and the three seconds at the lamp give
        // strays time to appear if they still could.
        me.GoTo("pawVillage", "fountain");      // and back
        me.GoTo("homingLight", "lamp");
        me.Game.Run(3);
        Assert.False(HasStrays());
        float hour = Player.Clock.curTimeElapsed;
        Do(me, Switch_I1);
        me.Listen(static () => Now.Is(Switch_J1));
        // Lighting the flame may neither turn the clock back nor carry it on by more than 3600. If
        // it stood at 78 000 before, 81 600 is the highest value that passes.
        Assert.InRange(Player.Clock.curTimeElapsed, hour, hour + 3600);

        static bool HasStrays() => GameLoop.Current.Scenes.All<TavroCharacterNPC>().Exists(static unit => unit.isEnemy);
    }

    /// <summary>The flame goes in, the pocket is found, and the trunk is opened.</summary>
    [Theory]
    [InlineData(Switch_I1)]
    [InlineData(Switch_T1)]
    [InlineData(Switch_W1)]
    public void Whoever_leaves_in_the_middle_of_what_he_has_come_for_sees_it_again(TGC.EventSelfSwitch at)
    {
        using var me = Begin(2);
        me.Until(static () => TavroUIChapterDisplay.core is { IsShown: false });
        Player.Save.Story.SetEventSelfSwitch(TavroSavePlayer.MainEvent, (int)at);
        ComeToIt();
        me.Game.Run(2);
        TavroGameFlow.BackToTitleScreen();
        me.Until(static () => TavroMainController.core == null && !TavroGameData.IsIslandGeneratingAndTransitioning()).Begin();
        // Breaking off the scene must not have moved the story on, otherwise the player would
        // return to find it skipped.
        Assert.True(Now.Is(at));
        ComeToIt();
        me.Listen(() => Now.Since(at + 1));

        // Returns with a scene playing, either because loading the save started it or because the
        // player was brought to its place. The check comes first so that a player who is already
        // in the scene is not moved out of it.
        void ComeToIt()
        {
            me.Game.Run(1);
            if (TavroGameEventMgr.core is { IsPlaying: true })      // he stands there already
                return;
            if (at == Switch_T1)
                Assert.True(TavroIslandTeleporter.Travel(new(SOGameDatabase.core.GetIslandData("insidePocket")!)));
            else
                Do(me, at);
            me.Until(static () => TavroGameEventMgr.core is { IsPlaying: true });
        }
    }

    [Fact]
    public void Whoever_comes_home_from_the_feast_and_sleeps_in_the_cottage_has_that_night_too()
    {
        using var me = Begin(2);
        Player.Save.Story.SetEventSelfSwitch(TavroSavePlayer.MainEvent, (int)Milestone.LampIsLit);
        Player.Save.Story.SetEventSelfSubSwitch("lightTheLamp", (int)Switch_B);
        Player.Clock.JumpTime(70_000);
        // Do ends this evening at bed_porch on the farm. The cottage door has to lead to the same
        // value, L1.
        me.GoTo("thunderbunnFarm", "door_cottage").Listen(static () => Now.Is(Switch_L1));
    }

    [Fact]
    public void Whoever_sat_on_the_steps_all_night_finds_the_way_home()
    {
        using var me = Begin(1);
        Player.Save.Story.SetEventSelfSwitch(TavroSavePlayer.MainEvent, (int)Milestone.EverythingIsGone);
        me.GoTo("thunderbunnFarm", "bed_porch");
        me.Listen(static () => Now.Is(Switch_L1));
        // Gives those who were in the night scene 24 seconds to walk off before their distance
        // from the steps is measured. Enemies are left out of that check.
        me.Game.Run(24);
        var steps = GameLoop.Current.Scenes.Find("bed_porch")!.Position;
        Assert.DoesNotContain(
            GameLoop.Current.Scenes.All<TavroCharacterNPC>(), unit => !unit.isEnemy && System.Numerics.Vector3.Distance(unit.Object.Position, steps) < 12);
    }

    [Fact]
    public void Whoever_quits_in_the_credits_sees_them_another_day_and_whoever_skips_them_wakes_up_on_the_farm()
    {
        using var me = Begin(1);
        Player.Save.Story.SetEventSelfSwitch(TavroSavePlayer.MainEvent, (int)Switch_Z1);
        // Setting Z1 is enough to start the credits. They are left after three seconds, and the
        // same value in the save must start them again after the return.
        me.Until(static () => TavroGameCreditsMgr.core is { IsActive: true }).Game.Run(3);
        TavroGameFlow.BackToTitleScreen();
        me.Until(static () => TavroMainController.core == null && !TavroGameData.IsIslandGeneratingAndTransitioning()).Begin();
        me.Until(static () => TavroGameCreditsMgr.core is { IsActive: true });
        // Taken before the skip, so that a higher number later shows that a night has passed.
        int day = Player.Save.currentDay;
        // The last bed is set to another island, so waking up on thunderbunnFarm cannot come from
        // simply returning to where one last slept.
        Player.Save.previousSleepIslandID = "umbrellaCottage";      // as most do by then
        // Skipping takes a held key: it goes down, the game runs 3.2 seconds with it pressed, and
        // only then is it released.
        me.Game.Keys.Set("Tab", 1);
        me.Game.Run(3.2);
        me.Game.Keys.Set("Tab", 0);
        Assert.False(TavroMainController.core!.IsGameStaticUIShown);      // nothing comes up while it gets dark
        me.Until(() => Player.Save.currentDay > day && IsHere() && TavroIslandManager.core?.currentIslandSOData?.id == "thunderbunnFarm");
        Assert.True(Now.Is(Switch_A2));
        // The scene of that morning has them to itself.
        me.Until(static () => TavroGameEventMgr.core is { IsPlaying: true, eventID: "Keeper" }).Game.Run(3);
        // The avatar is disabled while the scene plays. Both it and the game's static UI must be
        // back when the scene has ended.
        Assert.True(TavroGameEventMgr.core is { IsPlaying: true } && !Player.Avatar.isEnabled);
        me.Listen(static () => Now.HasHappened("Keeper"));
        Assert.True(TavroMainController.core!.IsGameStaticUIShown && Player.Avatar.isEnabled);
    }

    [Fact]
    public void One_sees_the_letter_that_Wren_hangs_up_and_nothing_floats_before_it()
    {
        using var me = Begin(1);
        Player.Save.Story.SetEventSelfSwitch(TavroSavePlayer.MainEvent, (int)Milestone.EverythingIsBack);
        Assert.True(TavroIslandTeleporter.Travel(new(SOGameDatabase.core.GetIslandData("pawVillage")!)));
        me.Until(static () => TavroGameEventMgr.core is { IsPlaying: true });
        var sign = GameLoop.Current.Scenes.Find("office")!.FindBelow("sign")!.Get<Model>();
        // Counted before the letter is written. Strokes add triangles to the mesh of the sign, so
        // a higher count afterwards shows that something was drawn.
        int strokes = sign.Mesh.Triangles.Length;
        // The scene is stopped in the middle, as soon as Wren is within 1 of the letter, because
        // the view is to be checked while she is at work.
        me.Listen(static () => AwayFromLetter(Cast.Wren) < 1, toItsEnd: false).Game.Run(5);
        Assert.True(AwayFromLetter("Macaron 3") > 12);
        me.Listen(() => me.Game.Loop.Stories.Dialogue.Text == "It is an N.", toItsEnd: false);
        Assert.True(sign.Mesh.Triangles.Length > strokes);

        // A thing that is not in the scene counts as infinitely far: the wait for Wren goes on
        // until she is there, and a missing Macaron passes the check for more than 12.
        static float AwayFromLetter(string what) => GameLoop.Current.Scenes.Find(what) is { } thing
            ? System.Numerics.Vector3.Distance(thing.Position, GameLoop.Current.Scenes.Find("below_letter")!.Position) : float.MaxValue;
    }

    [Fact]
    public void It_stays_dark_from_the_last_signature_to_the_credits()
    {
        using var me = Begin(1);
        Player.Save.Story.SetEventSelfSwitch(TavroSavePlayer.MainEvent, (int)Milestone.EverythingIsBack);
        Assert.True(TavroIslandTeleporter.Travel(new(SOGameDatabase.core.GetIslandData("pawVillage")!)));
        me.Until(static () => TavroGameEventMgr.core is { IsPlaying: true }).Listen(static () => Now.Is(Switch_Z1), toItsEnd: false);
        // Samples the screen ten times a second for as long as the office is still in the scene.
        // The overlay must cover it until the town has been taken down.
        for (; GameLoop.Current.Scenes.Find("office") != null; me.Game.Run(0.1))
            Assert.True(TavroLoadingScreenController.core is { screenOverlay.IsCovered: true });
        me.Until(static () => TavroGameCreditsMgr.core is { IsActive: true }).Game.Run(2);
        // Once the credits run, the overlay has to be lifted again, or they would play unseen
        // behind it.
        Assert.False(TavroLoadingScreenController.core!.screenOverlay.IsCovered);
    }

    /// <summary>
    /// Both ways out of the fight, falling and travelling, end on thunderbunnFarm. What Wren says
    /// afterwards must differ, so the line is expected exactly when falls is true.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Only_who_has_fallen_hears_that_he_was_carried_out(bool falls)
    {
        using var me = BeforeLefty();
        if (falls)
            Player.Avatar.GetDamage(new(99999));
        else
            Assert.True(TavroIslandTeleporter.Travel(new(SOGameDatabase.core.GetIslandData("thunderbunnFarm")!)));
        me.Until(static () => TavroIslandManager.core?.currentIslandSOData?.id == "thunderbunnFarm").Arrive().GoTo("pawVillage", "npc_wren");
        me.Use("npc_wren").Game.Run(1);
        Assert.Equal(falls, me.Reads("He carried you out"));
    }

    [Fact]
    public void Nobody_is_told_to_stand_up_to_him_who_is_beaten()
    {
        using var me = BeforeLefty();
        // Read first while he still stands, so that its absence after the blow is a change and not
        // a line that never showed.
        me.MustRead("Stand up to him");
        Lefty!.GetDamage(new(99999) { Attacker = Player.Avatar });
        me.Game.Run(1);
        Assert.False(me.Reads("Stand up to him"));
        Assert.Equal("He has stopped. He's still holding your hand.", TavroUIQuestItem.GetDescription(Player.Save.GetObjectiveProgressSaveData("defeatBoss_3")!));
    }

    /// <summary>
    /// Puts the player in front of Lefty with the fight's quest accepted, which is needed because
    /// Begin leaves only lightTheLamp in the journal. It waits until he exists, so callers may use
    /// Lefty at once. The caller disposes the returned player.
    /// </summary>
    private static Player BeforeLefty()
    {
        var me = Begin(1);
        Player.Save.Story.SetEventSelfSwitch(TavroSavePlayer.MainEvent, (int)Switch_U1);
        Accept("defeatBoss_3");
        me.GoTo("insidePocket", "fight_lefty").Until(static () => Lefty != null).Game.Run(1);
        return me;
    }

    [Fact]
    public void Whoever_comes_back_to_the_empty_pocket_is_led_home()
    {
        using var me = Begin(1);
        // The player has to be in the pocket before Y1 is written. The save then holds both the
        // place and the value, and the journey to pawVillage must start from loading it.
        me.GoTo("insidePocket", "pocket_way_in");
        Player.Save.Story.SetEventSelfSwitch(TavroSavePlayer.MainEvent, (int)Switch_Y1);
        TavroGameFlow.BackToTitleScreen();
        me.Until(static () => TavroMainController.core == null && !TavroGameData.IsIslandGeneratingAndTransitioning()).Begin();
        me.Listen(static () => TavroIslandManager.core?.currentIslandSOData?.id == "pawVillage");
    }

    [Fact]
    public void Whoever_has_his_socks_back_writes_next_morning()
    {
        using var me = Begin(1);
        foreach (string scene in (string[])["Keeper", "Office", "Bench"])
            Player.Save.Story.SetEventSelfSwitch(scene, (int)Switch_B);
        Player.Save.Story.SetEventSelfSwitch(TavroSavePlayer.MainEvent, (int)Switch_A2);
        Player.Save.currentDay = 20;
        Assert.Equal("dailyClaim_1", Sign());
        Talk();
        Assert.True(Player.Save.IsObjectiveState("dailyClaim_1", TGC.ObjectiveState.InProgress));
        Player.Give("oddSock", 3);
        int hearts = Now.Hearts("npc_wren");
        Assert.Equal("Almost done: Wren", TavroUIQuestItem.GetAim(Player.Save.GetObjectiveProgressSaveData("dailyClaim_1")!));
        Talk();
        Assert.Null(Sign());
        // Handing in takes the three socks, gives three stubs and adds one heart. The hearts were
        // read before the talk for this comparison.
        Assert.Equal((0, 3, hearts + 1), (me.Count("oddSock"), me.Count("claimStub"), Now.Hearts("npc_wren")));
        Talk();      // one a day
        Assert.False(Player.Save.IsObjectiveState("dailyClaim_2", TGC.ObjectiveState.InProgress));
        Assert.False(TavroGameNPCEventActivityMgr.GetNPCEventActivity(SOGameDatabase.core.GetUnitData("npc_wren"))!.CanTalk);      // but a word of everyday
        // Checked on the day of the handing in, before the day is raised: the thanks may come only
        // with the next one.
        Assert.DoesNotContain(Player.Save.Mail.allMailSaveData, IsThanks);
        Player.Save.currentDay++;
        Assert.Equal("dailyClaim_2", Sign());
        me.GoTo("thunderbunnFarm", "bed_porch");
        Assert.Equal("They're back. We've moved the washing machine into another room.", StoryMail.GetText(Assert.Single(Player.Save.Mail.allMailSaveData, IsThanks)));
        Talk();
        Assert.True(Player.Save.IsObjectiveState("dailyClaim_2", TGC.ObjectiveState.InProgress));

        // Spoons, buttons, and socks again: the sign tells of each letter, and of what is found.
        foreach (var (item, next) in (ReadOnlySpan<(string, string)>)[("teaspoon", "dailyClaim_3"), ("button", "dailyClaim_1")])
        {
            Player.Give(item, 5);
            Talk();
            Player.Save.currentDay++;
            Assert.Equal(next, Sign());
            Talk();
        }
        Player.Give("oddSock", 3);
        // Nobody has talked to Wren since the socks were given, so the quest is Completed but not
        // yet handed in, and the sign must already point to it.
        Assert.Equal(("dailyClaim_1", TGC.ObjectiveState.Completed), (Sign(), Player.Save.GetObjectiveSaveDataState("dailyClaim_1")));

        // Gives null when Wren has no quest to offer or to take back, which is what the test
        // expects after a claim has been handed in that day.
        static string? Sign() => TavroNPCQuestAvailabilityMgr.GetCurrentAvailableQuest(SOGameDatabase.core.GetUnitData("npc_wren")!)?.id;
        static bool IsThanks(TavroSavePlayer.MailSaveData mail) => mail.id.StartsWith("mail_claim", StringComparison.Ordinal);

        // One visit either accepts a claim or hands it in, depending on the state of the quest
        // when it starts.
        void Talk()
        {
            me.GoTo("pawVillage", "npc_wren");
            me.Use("npc_wren").Game.Run(0.5);
            me.Listen(static () => true);
        }
    }

    /// <summary>The lamp is in reach, and everything before it is done.</summary>
    private static Player Begin(int players)
    {
        var me = new Player(players, isTold: true);
        NewGame.SkipPrologue();
        me.Begin();
        // The opening scene has to be over before the switch is overwritten, or it could still set
        // its own value afterwards.
        me.Listen(static () => Now.Is(Switch_B));
        Player.Save.Story.SetEventSelfSwitch(TavroSavePlayer.MainEvent, (int)Switch_G1);
        // Empties the journal of what the opening has put there. lightTheLamp is accepted only
        // after this, or it would be wiped out too.
        Player.Save.objectiveProgressSaveData.Clear();
        foreach (string item in (string[])["relicWick", "relicGlass", "staffMop"])
            Player.Save.Items.GetNewItemData("P_0", Item(item), 1);
        Accept("lightTheLamp");
        return me;
    }

    /// <summary>
    /// Does one deed for the given value and leaves it to the caller to let the game run on. A
    /// value without a case does nothing. Cases with a condition stand before the plain case of the
    /// same value, since the first match wins.
    /// </summary>
    private static void Do(Player me, TGC.EventSelfSwitch value)
    {
        switch (value)
        {
            case Switch_G1: me.GoTo("homingLight", "portal_peak"); break;
            case Switch_H1: me.GoTo("homingLight", "lamp"); break;
            case Switch_I1:
                me.GoTo("homingLight", "lamp");
                // Begin jumps over the chapter in which fireBall is learned, so the skill is given
                // here before the staff is used on the lamp.
                Player.Save.UnlockAndAddPlayerSkill("fireBall", false);
                me.Game.Run(1);
                me.Listen(static () => true).Hold("staffMop").Press("Skill1").Game.Run(2);
                break;
            // J1 covers two deeds: the feast at the fountain, and in a later round the bed on the
            // porch.
            case Switch_J1 when !Chapter4Town.HasFeasted:
                Player.Clock.JumpTime(66_000);
                me.GoTo("pawVillage", "fountain");
                break;
            case Switch_J1: me.GoTo("thunderbunnFarm", "bed_porch"); break;
            case Switch_L1:
                foreach (var (island, who) in ((string, string)[])[("pawVillage", "npc_magda"), ("upriverField", "npc_tilly"), ("pawVillage", "npc_nana")])
                    if (!Now.HasHappened($"witness{who[3..]}"))
                    {
                        me.GoTo(island, who);
                        me.Use(who).Game.Run(0.5);
                        me.Listen(static () => true);
                    }
                break;
            case Switch_M1:
                me.GoTo("thunderbunnFarm", "workbench_farm");
                me.Game.Run(1);
                me.Listen(static () => true);
                // Puts the bait straight into the bag if the visit to the workbench has not
                // brought one, as the deed at N1 comes next.
                if (me.Count("sockBait") == 0)
                    Player.Save.Items.GetNewItemData("P_0", Item("sockBait"), 1);
                break;
            case Switch_N1:
                Player.Clock.JumpTime(66_000);
                me.GoTo("thunderbunnFarm", "event_dock");
                break;
            case Switch_R1:
                foreach (var (island, thing, print) in ((string, string, string)[])[
                    ("hatstandPeak", "cloak_counter", "print_counter"),
                    ("thunderbunnFarm", "trunk", "print_porch"), ("upriverField", "trunk_landing", "print_reeds"),
                ])
                    if (!Now.HasHappened(print))
                    {
                        me.GoTo(island, thing);
                        me.Game.Run(1);
                        me.Listen(static () => true);
                    }
                break;
            case Switch_S1: me.GoTo("homingLight", "pocket_seam"); break;
            case Switch_T1: me.GoTo("insidePocket", "pocket_way_in"); break;
            case Switch_U1:
                me.GoTo("insidePocket", "fight_lefty");
                // He appears only some time after the arrival, and the blow needs him to exist.
                me.Until(static () => Lefty != null);
                Lefty!.GetDamage(new(99999) { Attacker = Player.Avatar });
                me.Game.Run(4);
                break;
            case Switch_W1: me.GoTo("thunderbunnFarm", "trunk"); break;
            case Switch_X1: me.GoTo("insidePocket", "lefty_sits"); break;
            // Until "Keeper" has happened this value has no deed, and Play just lets the morning
            // scene run.
            case Switch_A2 when Now.HasHappened("Keeper"):
                me.GoTo("pawVillage", "npc_wren");
                me.Use("npc_wren").Game.Run(0.5);
                break;
        }
    }

    /// <summary>
    /// Both parts are needed: the world must be active and no journey may be under way. A missing
    /// world manager counts as not being here.
    /// </summary>
    private static bool IsHere() => TavroWorldMgr.core is { IsActivated: true } && !TavroGameData.IsIslandGeneratingAndTransitioning();

    /// <summary>
    /// Searched anew at each use, so it is null until he appears and does not hold on to a unit
    /// from a scene that has been left.
    /// </summary>
    private static TavroCharacterNPC? Lefty => GameLoop.Current.Scenes.All<TavroCharacterNPC>().Find(static unit => unit.unitSOData?.id == "boss_greed");
}
