/*
 * Plays the second chapter from switch O to T with the moves the journal asks for, and checks what
 * is left in the bags and on the journal's page. Begin builds the evening on which the chapter
 * starts, Play repeats one round after another, and Do picks the move from the main switch and the
 * page together. The page is needed because P covers several errands, one after the other. Both
 * values are read afresh from the static save in each round, so the story alone decides when to go
 * on.
 */
using System.Numerics;
using Tavro.Content.Stories;
using Tavro.Engine;
using Tavro.Game;
using static Tavro.Game.TGC.EventSelfSwitch;

namespace Tavro.Content.Tests;

/// <summary>From the bridge that nobody has lost to the counter of a mountain, by doing what the journal says.</summary>
public class ChapterTwoTests
{
    /// <summary>
    /// What was gathered must all be used up, with no log, committeeStamp or dynamite left over,
    /// and each of the two players must own exactly one axe and one pickaxe.
    /// </summary>
    [Fact]
    public void The_mountain_says_good_evening()
    {
        using var me = Begin(players: 2);      // tools are for both
        Give("copperAxe");      // whoever has bought one before has his money back, and no second one
        Play(me, comesBackEachTime: false);
        Assert.Equal((0, 0, 0), (Player.Save.OwnedItems(Item("log")), me.Count("committeeStamp"), me.Count("dynamite")));
        Assert.All(TavroPlayerController.core!.players, static player => Assert.Equal((1, 1), (Tools(player, "copperAxe"), Tools(player, "copperPickaxe"))));
        Assert.Equal("pathToTheNorth_8", Page);
        Assert.Equal(
            ["pathToTheNorth_8"],
            Player.Save.objectiveProgressSaveData.Where(static record => record.objectiveSOData is { isMainQuest: true, type: TGC.ObjectiveType.Quest })
                .Select(static record => record.objectiveSOData!.id));
    }

    /// <summary>
    /// Counted under the player's own SaveID, since a total for both could hide one with two tools
    /// and one with none.
    /// </summary>
    private static int Tools(TavroPlayer player, string tool) => Item(tool).GetSavedQuantity(player.SaveID);

    /// <summary>
    /// A stage is the switch together with the page. If either changes, comesBackEachTime leaves
    /// and comes back before the next move, and 60 rounds are the limit.
    /// </summary>
    internal static void Play(Player me, bool comesBackEachTime)
    {
        var last = (Switch_O, "");
        for (int steps = 0; !Now.Is(Switch_T); steps++)
        {
            Assert.True(steps < 60, $"The story does not go on from {last}.");
            me.Listen(static () => true);
            var here = ((TGC.EventSelfSwitch)Player.Save.Story.GetEventSaveData(TavroSavePlayer.MainEvent)!.selfSwitch, Page);
            if (comesBackEachTime && here != last)
                me.ComeBack();
            last = here;
            Do(me, here.Item1, here.Page);
            me.Game.Run(1);
        }
        me.Listen(static () => true);
    }

    /// <summary>
    /// Before the story reaches the bridge, neither its broken nor its mended shape may be shown,
    /// and it cannot be active; only the sign has something to say.
    /// </summary>
    [Fact]
    public void Until_it_is_lost_the_bridge_only_dries()
    {
        using var me = Begin(players: 1);
        me.GoTo("upriverField", "before_doors");
        var bridge = GameLoop.Current.Scenes.Find("bridge_north")!.Find<TavroInteractableObjectBridge>()!;
        Assert.Equal((false, false, false), (bridge.brokenTF.Active, bridge.fixedTF.Active, bridge.IsActive));
        me.StandAt(GameLoop.Current.Scenes.Find("bridge_sign")!.Position, -Vector3.UnitZ).Use("bridge_sign").Game.Run(0.5);
        me.MustRead("WET PAINT");
    }

    /// <summary>The page of the journal on which the story is.</summary>
    private static string Page =>
        Player.Save.objectiveProgressSaveData.Where(static record => record.objectiveSOData is { isMainQuest: true, type: TGC.ObjectiveType.Quest })
            .Select(static record => record.objectiveSOData!.id)
            .LastOrDefault() ?? "";

    /// <summary>The evening on which the wick was brought to Tolliver.</summary>
    private static Player Begin(int players)
    {
        var me = new Player(players, isTold: true);
        NewGame.SkipPrologue();
        // The opening is really played until B. Then the journal is emptied, so that Page, which
        // takes the last main quest, finds only what the next lines put there.
        me.Begin().Listen(static () => Now.Is(Switch_B));
        Player.Save.objectiveProgressSaveData.Clear();
        Finish("findRelic_1");
        Accept(Chapter2.Tomorrow);
        Player.Save.Story.SetEventSelfSwitch(TavroSavePlayer.MainEvent, (int)Switch_O);
        return me;
    }

    /// <summary>
    /// The cases are tried from the top, so the narrower ones for P stand before the general one.
    /// Until the bridge is built, Doors means another night's sleep, and only then a walk to it.
    /// </summary>
    private static void Do(Player me, TGC.EventSelfSwitch value, string page)
    {
        switch (value, page)
        {
            case (Switch_O, _):
                Sleep(me);
                me.MustRead("Go to the bridge");      // or they would go back to bed
                me.GoTo("pawVillage", "fountain");
                break;
            case (Switch_P, Chapter2.Doors) when !Chapter2.IsBuilt: Sleep(me); break;
            case (Switch_P, Chapter2.Doors): me.GoTo("upriverField", "before_doors"); break;
            case (Switch_P, Chapter2.Stamps):
                // The favours are not played here: each is marked as finished, and the five stamps
                // are given by hand.
                foreach (var favour in CommitteeErrands.All())
                    Finish(favour.Quest);
                Give("committeeStamp", 5);
                Talk(me, "npc_magda");
                break;
            case (Switch_P, _):
                if (page == Chapter2.Logs)
                {
                    Give("log", 12);
                    // 12 logs and these 8 make 20, split between two bags. With one player the
                    // last is also the first, and all 20 are his.
                    Player.Save.Items.GetNewItemData(TavroPlayerController.core!.players[^1].SaveID, Item("log"), 8);      // each gathers for both
                }
                else if (page == Chapter2.Stones)
                    Give("stone", 15);
                Talk(me, "npc_magda");
                break;
            case (Switch_Q, _):
                me.GoTo("upriverField", "boulder");
                me.Use("boulder");
                break;
            case (Switch_R, _):
                me.GoTo("hatstandPeak", "sign_peak");
                me.Use("sign_peak");
                break;
            case (Switch_S, _):
                me.GoTo("hatstandPeak", "cloak_counter");
                var counter = Player.World.Objects.First(static thing => thing.Object.Name == "cloak_counter");
                // Ringing has to be the first thing the counter offers, as that is what the next
                // line relies on.
                Assert.Equal("Ring", counter.GetActions(First).First().Label);
                me.Use("cloak_counter");
                break;
        }
    }

    /// <summary>
    /// The talk is finished before lying down.
    /// </summary>
    private static void Sleep(Player me)
    {
        me.GoTo("thunderbunnFarm", "bed_porch");
        me.Game.Run(1);
        me.Listen(static () => true).Sleep();
    }

    private static void Talk(Player me, string who)
    {
        me.GoTo("pawVillage", who);
        me.Use(who).Game.Run(0.5);
    }
}
