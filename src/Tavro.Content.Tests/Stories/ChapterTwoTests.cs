using System.Numerics;
using Tavro.Content.Stories;
using Tavro.Engine;
using Tavro.Game;
using static Tavro.Game.TGC.EventSelfSwitch;

namespace Tavro.Content.Tests;

/// <summary>From the bridge that nobody has lost to the counter of a mountain, by doing what the journal says.</summary>
public class ChapterTwoTests
{
    [Fact]
    public void The_mountain_says_good_evening()
    {
        using var me = Begin(players: 2);      // tools are for both
        Play(me, comesBackEachTime: false);
        Assert.Equal((0, 0, 0), (me.Count("log"), me.Count("committeeStamp"), me.Count("dynamite")));
        Assert.All(TavroPlayerController.core!.players, static player => Assert.Equal((1, 1), (Tools(player, "copperAxe"), Tools(player, "copperPickaxe"))));
        Assert.Equal("pathToTheNorth_8", Page);
        Assert.Equal(["pathToTheNorth_8"], Player.Save.objectiveProgressSaveData.Where(static record => record.objectiveSOData is { isMainQuest: true, type: TGC.ObjectiveType.Quest }).Select(static record => record.objectiveSOData!.id));
    }

    private static int Tools(TavroPlayer player, string tool) => SOGameDatabase.core.GetItemData(tool)!.GetSavedQuantity(player.SaveID);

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

    [Fact]
    public void Until_it_is_lost_the_bridge_only_dries()
    {
        using var me = Begin(players: 1);
        Go(me, "upriverField", "before_doors");
        var bridge = GameLoop.Current.Scenes.Find("bridge_north")!.Find<TavroInteractableObjectBridge>()!;
        Assert.Equal((false, false, false), (bridge.brokenTF.Active, bridge.fixedTF.Active, bridge.IsActive));
        me.StandAt(GameLoop.Current.Scenes.Find("bridge_sign")!.Position, -Vector3.UnitZ).Use("bridge_sign").Game.Run(0.5);
        Assert.True(me.Reads("WET PAINT"));
    }

    /// <summary>The page of the journal on which the story is.</summary>
    private static string Page => Player.Save.objectiveProgressSaveData.Where(static record => record.objectiveSOData is { isMainQuest: true, type: TGC.ObjectiveType.Quest }).Select(static record => record.objectiveSOData!.id).LastOrDefault() ?? "";

    /// <summary>The evening on which the wick was brought to Tolliver.</summary>
    private static Player Begin(int players)
    {
        var me = new Player(players, isTold: true);
        NewGame.SkipPrologue();
        me.Begin().Listen(static () => Now.Is(Switch_B));
        Player.Save.objectiveProgressSaveData.Clear();
        Finish("findRelic_1");
        Player.Save.AcceptQuest(SOGameDatabase.core.GetObjectiveData(Chapter2.Tomorrow)!, false);
        Player.Save.Story.SetEventSelfSwitch(TavroSavePlayer.MainEvent, (int)Switch_O);
        return me;
    }

    private static void Finish(string quest)
    {
        var data = SOGameDatabase.core.GetObjectiveData(quest)!;
        Player.Save.AcceptQuest(data, false);
        Player.Save.FinishQuest(data, false);
    }

    private static void Do(Player me, TGC.EventSelfSwitch value, string page)
    {
        switch (value, page)
        {
            case (Switch_O, _):
                Sleep(me);
                Go(me, "pawVillage", "fountain");
                break;
            case (Switch_P, Chapter2.Doors) when !Chapter2.IsBuilt: Sleep(me); break;
            case (Switch_P, Chapter2.Doors): Go(me, "upriverField", "before_doors"); break;
            case (Switch_P, Chapter2.Stamps):
                foreach (var favour in CommitteeErrands.All())
                    Finish(favour.Quest);
                Give("committeeStamp", 5);
                Talk(me, "npc_magda");
                break;
            case (Switch_P, _):
                if (page == Chapter2.Logs)
                    Give("log", 20);
                else if (page == Chapter2.Stones)
                    Give("stone", 15);
                Talk(me, "npc_magda");
                break;
            case (Switch_Q, _):
                Go(me, "upriverField", "boulder");
                me.Use("boulder");
                break;
            case (Switch_R, _):
                Go(me, "hatstandPeak", "sign_peak");
                me.Use("sign_peak");
                break;
            case (Switch_S, _):
                Go(me, "hatstandPeak", "cloak_counter");
                me.Use("cloak_counter");
                break;
        }
    }

    private static void Give(string item, int count) => TavroMainController.core!.AddItem(TavroPlayerController.core!.players[0], SOGameDatabase.core.GetItemData(item)!, count);

    private static void Sleep(Player me)
    {
        Go(me, "thunderbunnFarm", "bed_porch");
        me.Game.Run(1);
        me.Listen(static () => true).Sleep();
    }

    private static void Talk(Player me, string who)
    {
        Go(me, "pawVillage", who);
        me.Use(who).Game.Run(0.5);
    }

    private static void Go(Player me, string island, string place)
    {
        me.Listen(static () => true);
        if (TavroIslandManager.core!.currentIslandSOData!.id != island)
        {
            Assert.True(TavroIslandTeleporter.Travel(new(SOGameDatabase.core.GetIslandData(island)!)));
            // The story may have them again at once.
            me.Until(() => TavroIslandManager.core?.currentIslandSOData?.id == island && TavroWorldMgr.core is { IsActivated: true } && !TavroGameData.IsIslandGeneratingAndTransitioning());
        }
        me.Listen(static () => true).StandAt(GameLoop.Current.Scenes.Find(place)!.Position + new Vector3(0, 0, 1.8f), -Vector3.UnitZ);
    }
}
