/*
 * Plays the third chapter of the story in a running game and checks both the whole way through and
 * single spots where a player may die, dawdle or come in twos. Begin starts a new game on a chosen
 * island and then writes the main switch and the quest, so a test can enter the chapter halfway.
 * Play goes on from there: it reads the main switch, lets Do make the move that value asks for,
 * and repeats until G1. Win, Talk and Find serve Do and single tests alike, and state passes
 * between them through the static save and the current game loop.
 */
using System.Numerics;
using Tavro.Content.Islands;
using Tavro.Content.Models;
using Tavro.Content.Stories;
using Tavro.Engine;
using Tavro.Engine.Flow;
using Tavro.Engine.Rendering;
using Tavro.Engine.UI;
using Tavro.Game;
using static Tavro.Game.TGC.EventSelfSwitch;

namespace Tavro.Content.Tests;

/// <summary>From the office that has no tickets to the key on a string, by doing what the journal says.</summary>
public class ChapterThreeTests
{
    /// <summary>
    /// The whole chapter in one go: Begin sets T, Play carries the switch to G1, and the bag must
    /// then hold one relicGlass and no cloakTicket.
    /// </summary>
    [Fact]
    public void The_glass_is_found()
    {
        using var me = new Player(isTold: true);
        Begin(me, "upriverField", Switch_T, Chapter3.Ticket);
        Play(me, comesBackEachTime: false);
        Assert.Equal((1, 0), (me.Count("relicGlass"), me.Count("cloakTicket")));
        // Records of other types are passed over; a second record of type Quest, whatever its
        // state, would fail this.
        Assert.Equal(["lightTheLamp"], Player.Save.objectiveProgressSaveData.Where(static record => record.objectiveSOData!.type == TGC.ObjectiveType.Quest)
            .Select(static record => record.objectiveSOData!.id));
    }

    /// <summary>
    /// From D1 the story has to run through to F1 without another step, because the player already
    /// stands at relic_pillar_2, where Do would send him for E1. The camera of that scene must be
    /// switched off again afterwards.
    /// </summary>
    [Fact]
    public void Who_beats_the_captain_beside_the_pillar_sees_himself_again()
    {
        using var me = new Player(isTold: true);
        Begin(me, "oddSockCove", Switch_D1, Chapter3.Glass);
        me.GoTo("oddSockCove", "relic_pillar_2");
        // Written by hand in place of the fight: sub switch E on the quest is what the story takes
        // for a beaten captain.
        Player.Save.Story.SetEventSelfSubSwitch(Chapter3.Glass, (int)Switch_E);
        me.Listen(static () => Now.Is(Switch_F1)).Listen(static () => true).Game.Run(2);
        Assert.False(GameLoop.Current.Scenes.Find("cam_glass")!.Find<VirtualCamera>()!.Enabled);
    }

    /// <summary>
    /// Three changes of music are checked: nightfall during the fight leaves mus_boss playing,
    /// running off to snag_1 brings mus_cove_night, and coming back brings the boss music again
    /// until he is beaten.
    /// </summary>
    [Fact]
    public void Only_who_runs_away_from_the_captain_hears_the_island_at_nightfall()
    {
        using var me = new Player(isTold: true);
        Begin(me, "oddSockCove", Switch_D1, Chapter3.Glass);
        // The clock counts seconds from midnight, so this is 12:30, and the 70,000 further down is
        // about 19:26. Night thus falls while the captain is already there.
        Player.Clock.JumpTime(45_000);
        me.GoTo("oddSockCove", "sock_nest").Listen(static () => Find("monster_giantTurtleSoldier") != null);
        Player.Clock.JumpTime(70_000);
        me.Game.Run(1);
        Assert.Equal("mus_boss", me.Game.Loop.Sound.Music);
        // Kept before running away, so that the player can be put back on the very spot where the
        // fight had its music.
        var place = Player.Avatar.Object.Position;
        me.GoTo("oddSockCove", "snag_1").Game.Run(1);
        Assert.Equal("mus_cove_night", me.Game.Loop.Sound.Music);
        me.StandAt(place, Vector3.UnitZ).Game.Run(1);
        Assert.Equal("mus_boss", me.Game.Loop.Sound.Music);
        Win(me, "monster_giantTurtleSoldier", "The Captain");
        Assert.Equal("mus_cove_night", me.Game.Loop.Sound.Music);
    }

    /// <summary>
    /// The captain counts as beaten, but the player is dead and wakes on another island with the
    /// switch still at D1. Coming back to the cove, even only to snag_1, must be enough to reach
    /// E1.
    /// </summary>
    [Fact]
    public void Who_falls_together_with_the_captain_sees_another_day_what_he_has_sorted()
    {
        using var me = new Player(isTold: true);
        Begin(me, "oddSockCove", Switch_D1, Chapter3.Glass);
        me.GoTo("oddSockCove", "relic_pillar_2");
        // No game time passes between this blow and the sub switch, so the story meets a dead
        // player and a beaten captain at once.
        Player.Avatar.GetDamage(new(99999));
        Player.Save.Story.SetEventSelfSubSwitch(Chapter3.Glass, (int)Switch_E);
        me.Until(static () => TavroIslandManager.core?.currentIslandSOData?.id != "oddSockCove").Arrive();
        Assert.True(Now.Is(Switch_D1));
        me.GoTo("oddSockCove", "snag_1").Listen(static () => Now.Is(Switch_E1));
    }

    /// <summary>
    /// Both die before the chest is opened. On the second visit the chest has to be there at once
    /// and lead to W, and no second monster_chompy may appear.
    /// </summary>
    [Fact]
    public void Who_falls_together_with_the_trunk_need_not_beat_it_again()
    {
        using var me = new Player(isTold: true);
        Begin(me, "upriverField", Switch_V, Chapter3.Ticket);
        me.GoTo("lostPropertyCellar", "trunk_uncollected").Game.Run(1);
        var trunk = GameLoop.Current.Scenes.Find("trunk_uncollected")!.Position;
        Assert.InRange(MathF.Abs(Player.Avatar.Object.Position.X - trunk.X), 2, 4);      // beside it, and not before the camera
        me.Listen(static () => Find("monster_chompy") != null);
        // The player is named as attacker and has to strike while he is alive, so his own death
        // comes on the next line and not before.
        Find("monster_chompy")!.GetDamage(new(99999) { Attacker = Player.Avatar });
        Player.Avatar.GetDamage(new(99999));
        me.Until(static () => TavroIslandManager.core?.currentIslandSOData?.id != "lostPropertyCellar").Arrive().Listen(static () => true);
        TavroIslandTeleporter.Travel(new(SOGameDatabase.core.GetIslandData("lostPropertyCellar")!));
        // The chest is looked for only once the island has finished loading; until then the search
        // could still meet the scene he is leaving.
        me.Until(static () => IsThere && GameLoop.Current.Scenes.Find("ticket_chest") != null).Use("ticket_chest");
        me.Listen(static () => Now.Is(Switch_W));
        Assert.Null(Find("monster_chompy"));
    }

    /// <summary>
    /// Sub switch B on the quest must not be taken for a beaten trunk: with the main switch at V,
    /// monster_chompy still has to come.
    /// </summary>
    [Fact]
    public void The_trunk_still_waits_for_whoever_has_a_word_with_Wren_before_going_down()
    {
        using var me = new Player(isTold: true);
        Begin(me, "pawVillage", Switch_V, Chapter3.Ticket);
        Talk(me, "npc_wren");
        Player.Save.Story.SetEventSelfSubSwitch(Chapter3.Ticket, (int)Switch_B);      // in older games that was noted here
        me.Listen(static () => true).GoTo("lostPropertyCellar", "trunk_uncollected");
        me.Listen(static () => Find("monster_chompy") != null);
    }

    /// <summary>
    /// Two remarks fall due at one place, and the labels are read four times a second to see that
    /// they never stand there together.
    /// </summary>
    [Fact]
    public void What_Wren_says_through_the_tubes_is_heard_one_after_the_other()
    {
        using var me = new Player(isTold: true);
        Begin(me, "upriverField", Switch_V, Chapter3.Ticket);
        Player.Save.Story.SetEventSelfSwitch("Tube", (int)Switch_B);      // she has said hello
        me.GoTo("lostPropertyCellar", "clerk_desk");
        // The player stands at the desk already; this volume puts him inside the Teeth theme as
        // well, so that there is cause for both remarks.
        new SceneObject("theme")
        {
            LocalPosition = Player.Avatar.Object.Position, LocalScale = new(9),
            Components = { new DungeonThemeVolume(TavroDungeonMgr.core!.dungeon!, new CellarTheme(Filed.Teeth)) },
        }.Spawn();
        string[] remarks = ["The clerk's on strike", "Is it Teeth?"];
        var heard = new HashSet<string>();
        // 25 seconds in steps of 0.25 make 100 looks at the screen.
        for (double seconds = 0; seconds < 25; seconds += 0.25)
        {
            // A remark counts only when its label is active and shows as many characters as its
            // text has; one still being spelled out is left out.
            var read = me.Widgets.OfType<Label>().Where(static label => label.IsActive && label.Visible >= label.Text.Length).ToList();
            var said = remarks.Where(remark => read.Exists(label => label.Text.StartsWith(remark, StringComparison.Ordinal))).ToList();
            Assert.InRange(said.Count, 0, 1);
            // A remark stays up for several looks, and the set counts it once, so the final count
            // of 2 means that both were heard.
            heard.UnionWith(said);
            me.Game.Run(0.25);
        }
        Assert.Equal(remarks.Length, heard.Count);
    }

    [Fact]
    public void The_second_player_too_is_spoken_to_in_the_Cellar_and_helped_when_he_stands_about()
    {
        using var me = new Player(players: 2, isTold: true);
        Begin(me, "upriverField", Switch_V, Chapter3.Ticket);
        Player.Save.Story.SetEventSelfSwitch("Tube", (int)Switch_B);      // she has said hello
        me.GoTo("lostPropertyCellar", "speaking_tube");
        var second = TavroPlayerController.core!.players[1].character!;
        // Only the second player stands at the desk, as the first stays by the speaking tube; the
        // remark must therefore be meant for the second.
        second.Teleport(GameLoop.Current.Scenes.Find("clerk_desk")!.Position + new Vector3(0, 0, 1.8f));
        me.Until(() => me.Reads("The clerk's on strike"));

        Player.Save.Story.SetEventSelfSwitch(TavroSavePlayer.MainEvent, (int)Switch_F1);
        me.GoTo("pawVillage", "npc_wren");
        var place = Player.Avatar.Object.Position;
        second.Teleport(place);
        // The first player jumps between 6 and 12 units away each second (6 + 0 * 6, then 6 + 1 *
        // 6), so that only the second stands about. The help has 45 seconds to come.
        for (int seconds = 0; seconds < 45 && !me.Reads("Grandpa's at the window"); seconds++)
            me.StandAt(place + new Vector3(6 + seconds % 2 * 6, 0, 0), Vector3.UnitZ).Game.Run(1);
        me.MustRead("Grandpa's at the window");
    }

    /// <summary>
    /// The second player stands on the snag and the first 9 units off. When the scene plays, the
    /// first must have been brought within 4 units, while the second has hardly moved.
    /// </summary>
    [Fact]
    public void What_the_second_player_finds_is_shown_to_the_first()
    {
        using var me = new Player(players: 2, isTold: true);
        Begin(me, "oddSockCove", Switch_C1, Chapter3.Glass);
        var second = TavroPlayerController.core!.players[1].character!;
        var chair = GameLoop.Current.Scenes.Find("snag_1")!.Position;
        Player.Avatar.Teleport(chair + new Vector3(9, 0, 0));
        second.Teleport(chair);
        me.Until(static () => TavroGameEventMgr.core is { IsPlaying: true });
        Assert.InRange(Vector3.Distance(chair, second.Object.Position), 0, 1);
        Assert.InRange(Vector3.Distance(chair, Player.Avatar.Object.Position), 0, 4);
    }

    /// <summary>He was fetched back to the first, and both stood outside the ring.</summary>
    [Fact]
    public void Where_the_second_player_meets_the_great_Attendant_both_are_shut_in_with_him()
    {
        using var me = new Player(players: 2, isTold: true);
        // X is the stage of the fight on the peak. Only the second player is put near the
        // Attendant, so it is he who sets it off, and both must end up within 9 units of the
        // middle of the ring.
        Begin(me, "upriverField", Switch_X, "defeatBoss_2");
        me.GoTo("hatstandPeak", "cloak_counter");
        TavroPlayerController.core!.players[1].character!.Teleport(GameLoop.Current.Scenes.Find("attendant_summit")!.Position + new Vector3(3.5f, 0, 2));
        me.Until(static () => TavroIslandSpecialRegion.Current != null);
        var middle = TavroIslandSpecialRegion.Current!.Object.Position;
        Assert.All(TavroPlayerController.core.Characters, character => Assert.InRange(Vector3.Distance(middle, character.Object.Position), 0, 9));
    }

    /// <summary>
    /// At cellar_door the story would go from U to V. While the title is shown it has to stay at U,
    /// and V may come only afterwards.
    /// </summary>
    [Fact]
    public void The_title_of_a_chapter_can_be_read_before_the_next_scene()
    {
        using var me = new Player(isTold: true);
        Begin(me, "pawVillage", Switch_U, Chapter3.Ticket);
        TavroUIChapterDisplay.core!.DisplayUI(new() { number = 3 });
        me.GoTo("pawVillage", "cellar_door").Game.Run(1);
        Assert.True(Now.Is(Switch_U) && TavroUIChapterDisplay.core.IsShown);
        me.Listen(static () => Now.Is(Switch_V));
    }

    [Fact]
    public void The_goose_is_called_what_players_have_chosen_in_their_language()
    {
        using var me = new Player().Begin();
        me.Game.Loop.Terms.Use("es");
        // Slot 4 is set to 1 as though the second answer had been picked, and NameGoose turns that
        // into the name which $GOOSE stands for. In Spanish it has to be Duquesa.
        var story = new Flowchart("goose") { ["Name"] = [Stage.Remember(TGC_GlobalVariable.GlobalVariable.SLOT_4, 1), .. Chapter4.NameGoose()] };
        new SceneObject("goose story") { Components = { story } }.Spawn();
        Assert.True(story.Execute("Name"));
        me.Game.Run(0.2);
        Assert.Equal("Duquesa dice", story.Fill("$GOOSE dice"));
    }

    /// <summary>
    /// The order matters: the island and the initial switches go into the configuration before
    /// me.Begin starts the game from it, while the main switch and the quest belong to the save and
    /// can be written only after that.
    /// </summary>
    private static void Begin(Player me, string island, TGC.EventSelfSwitch value, string quest)
    {
        NewGame.SkipPrologue();
        SOGameConfig.core.initialSwitches = [.. SOGameConfig.core.initialSwitches, TavroSavePlayer.MainEvent, "Portal_Cove"];
        SOGameConfig.core.startingIslandData = SOGameDatabase.core.GetIslandData(island)!;
        me.Begin();
        Player.Save.Story.SetEventSelfSwitch(TavroSavePlayer.MainEvent, (int)value);
        Accept(quest);
    }

    /// <summary>
    /// Each round finishes the talk, reads the main switch and makes one move. With
    /// comesBackEachTime the game is also left for the title and entered again whenever the value
    /// has changed, which shows that every stage can be taken up from a save.
    /// </summary>
    internal static void Play(Player me, bool comesBackEachTime)
    {
        // Starting from T means that no return to the title comes before the first move.
        var last = Switch_T;
        for (int steps = 0; !Now.Is(Switch_G1); steps++)
        {
            // One value may need several rounds, but 80 is the limit. A value for which Do has no
            // case changes nothing and ends here too, with the last value tried in the message.
            Assert.True(steps < 80, $"The story does not go on from {last}.");
            me.Listen(static () => true);
            var value = (TGC.EventSelfSwitch)Player.Save.Story.GetEventSaveData(TavroSavePlayer.MainEvent)!.selfSwitch;
            if (comesBackEachTime && value != last)
            {
                TavroGameFlow.BackToTitleScreen();
                // The old game must be gone and no island in the making before Begin is called
                // again.
                me.Until(static () => TavroMainController.core == null && !TavroGameData.IsIslandGeneratingAndTransitioning()).Begin().Game.Run(0.5);
                me.Until(static () => IsThere).Listen(static () => true);
            }
            Do(me, last = value);
            me.Game.Run(1);
        }
        me.Listen(static () => true);
    }

    private static void Do(Player me, TGC.EventSelfSwitch value)
    {
        switch (value)
        {
            case Switch_T: Talk(me, "npc_wren"); break;
            case Switch_U: me.GoTo("pawVillage", "cellar_door"); break;
            case Switch_V:
                me.GoTo("lostPropertyCellar", "trunk_uncollected");
                Win(me, "monster_chompy", "Units/greatTrunk");
                // The chest appears only after the trunk is beaten, so it is waited for before it
                // is used.
                me.Until(static () => Player.World.Objects.Any(static item => item.Object.Name == "ticket_chest"))
                    .Listen(static () => true).Use("ticket_chest");
                break;
            case Switch_W: me.GoTo("hatstandPeak", "cloak_counter"); break;
            case Switch_X:
                me.GoTo("hatstandPeak", "fight_cloak");
                Win(me, "boss_crystalGuardian");
                break;
            case Switch_Y: me.GoTo("hatstandPeak", "fight_cloak"); break;
            case Switch_Z or Switch_A1: me.GoTo("hatstandPeak", "relic_pillar_3"); break;
            case Switch_B1: me.GoTo("pawVillage", "fountain"); break;
            case Switch_C1:
                // All three snags are visited in order, with a second at each for the story to
                // notice.
                for (int snag = 1; snag <= 3; snag++)
                {
                    me.GoTo("oddSockCove", $"snag_{snag}");
                    me.Game.Run(1);
                }
                break;
            case Switch_D1:
                me.GoTo("oddSockCove", "sock_nest");
                Win(me, "monster_giantTurtleSoldier", "The Captain");
                break;
            case Switch_E1: me.GoTo("oddSockCove", "relic_pillar_2"); break;
            case Switch_F1: Talk(me, "npc_tolliver"); break;
        }
    }

    /// <summary>
    /// False while there is no world at all, and also while an island is still being made or
    /// changed.
    /// </summary>
    private static bool IsThere => TavroWorldMgr.core is { IsActivated: true } && !TavroGameData.IsIslandGeneratingAndTransitioning();

    /// <summary>Waits for whoever the story sends, and beats him.</summary>
    private static void Win(Player me, string unit, string? name = null)
    {
        me.Game.Run(1);
        me.Listen(() => Find(unit) != null);
        // The name is checked before the blow. Without a name the term is made from the id, as in
        // Units/boss_crystalGuardian; monster_chompy goes by Units/greatTrunk here and so has to
        // be given one.
        Assert.Equal(name ?? $"Units/{unit}", Find(unit)!.NameTerm);
        Find(unit)!.GetDamage(new(99999) { Attacker = Player.Avatar });
        me.Game.Run(4);
    }

    /// <summary>
    /// The dead are passed over, and so is a unit outside a special region whose object is called
    /// just like its id. What is left is the one the story has sent, or null while nobody has come.
    /// </summary>
    private static TavroCharacterNPC? Find(string unit) =>
        GameLoop.Current.Scenes.All<TavroCharacterNPC>().Find(found => found.unitSOData?.id == unit
            && found.curState != TGC.UnitState.Death && (found.islandSpecialRegion != null || found.Object.Name != unit));

    private static void Talk(Player me, string who)
    {
        me.GoTo("pawVillage", who);
        me.Use(who).Game.Run(0.5);
    }
}
