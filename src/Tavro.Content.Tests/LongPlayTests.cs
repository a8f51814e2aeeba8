/*
 * Plays the game through long or costly stretches and checks where two players end up, what ten
 * days of farming earn, and how much processor time and memory that takes. A test makes a Player,
 * calls Begin, and drives the running game through it by named actions and stretches of game time.
 * What came of it is read from global state such as TavroPlayerController.core, GameLoop.Current
 * and Player.Save, so Begin has to come first. Two of the tests compare processor time with fixed
 * limits, and one of these also compares the memory in use.
 */
using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Physics;
using Tavro.Game;
using Tavro.Testing;
using Xunit.Abstractions;

namespace Tavro.Content.Tests;

/// <summary>Many days, two people, and what that costs.</summary>
public class LongPlayTests(ITestOutputHelper output)
{
    /// <summary>
    /// Read anew at each use, so it belongs to the game that is running; index 0 is the first
    /// player and 1 the second.
    /// </summary>
    private static List<TavroPlayer> Players => TavroPlayerController.core!.players;

    /// <summary>
    /// The first player alone at the portal must not set off the journey: a second later they are
    /// still on thunderbunnFarm. Only when the second stands there too does the island change, and
    /// both must arrive active.
    /// </summary>
    [Fact]
    public void Both_players_go_through_a_portal_together()
    {
        using var me = new Player(players: 2).Begin();
        var gate = GameLoop.Current.Scenes.All<TavroIslandTeleporter>().First(portal => portal.Island == "pawVillage").Object.Position;
        Players[0].character!.Teleport(gate);
        me.Game.Run(1);
        Assert.Equal("thunderbunnFarm", TavroIslandManager.core!.currentIslandSOData!.id);
        Players[1].character!.Teleport(gate);
        me.Until(() => TavroIslandManager.core!.currentIslandSOData!.id == "pawVillage").Arrive();
        Assert.All(Players, player => Assert.True(player.character!.IsActive()));
    }

    /// <summary>
    /// The limit lies between the two distances tried. At 49 the second is left where he is, so
    /// after 0.6 s they are still 40 to 50 apart; at 50.5 he is fetched and ends less than 4 away.
    /// </summary>
    [Fact]
    public void Who_falls_far_behind_stands_behind_the_first()
    {
        using var me = new Player(players: 2).Begin();
        var (first, second) = (Players[0].character!, Players[1].character!);
        me.StandAt(50, 58, Vector3.UnitZ);
        second.Teleport(first.Object.Position + new Vector3(0, 0, 49));
        me.Game.Run(0.6);
        Assert.InRange(Vector3.Distance(first.Object.Position, second.Object.Position), 40, 50);
        second.Teleport(first.Object.Position + new Vector3(0, 0, 50.5f));
        me.Until(() => Vector3.Distance(first.Object.Position, second.Object.Position) < 4);
    }

    /// <summary>Each scene calls the second player, and some begin with the first one's back to a wall.</summary>
    [Fact]
    public void Who_is_called_stands_on_the_same_side_of_the_wall()
    {
        using var me = new Player(players: 2).Begin();
        me.TravelTo("lostPropertyCellar");
        var (first, second, ways) = (Players[0].character!, Players[1].character!, GameLoop.Current.Navigation);
        var start = first.Object.Position;
        foreach (var thing in Player.World.Objects.ToList())
        {
            // An object for which no place is found has nothing to test and is passed over.
            if (!TavroPlayerController.FindPlaceWithin(thing.Object.Position, start, out var place))
                continue;
            first.Teleport(place);
            TavroMainController.Teleport2ndPlayerTo1stPlayer();
            // The way is sought from the start and not from the first player, so a second one put
            // behind a wall fails here even if he stands close to the first.
            Assert.True(ways.FindPath(start, second.Object.Position, new()) == PathStatus.Complete, $"Beside {thing.Object.Name} he is put to {second.Object.Position}.");
        }
    }

    /// <summary>The free place beside the first player lies in a pen of their own.</summary>
    [Fact]
    public void Who_goes_on_beside_a_pen_is_not_put_into_it()
    {
        using var me = new Player(players: 2).Begin();
        me.StandAt(56, 30, Vector3.UnitZ);
        var middle = TavroWorldMgr.MiddleOf(Player.Avatar.Object.Position);
        // Eight hives stand in a ring round the middle, which i == 4 leaves free. i % 3 - 1 is the
        // step in X and i / 3 - 1 the one in Z, so 0 gives (-1, -1) and 5 gives (1, 0).
        for (int i = 0; i < 9; i++)
            if (i != 4)
                Player.World.PlaceNew("beeHive", middle + new Vector3(i % 3 - 1, 0, i / 3 - 1), 0);
        // At 1.9 from the middle he is just outside the ring, whose hives on this side stand at 1,
        // with the free place behind them.
        me.StandAt(middle - new Vector3(1.9f, 0, 0), Vector3.UnitZ).ComeBack();
        Assert.Equal(
            PathStatus.Complete, GameLoop.Current.Navigation.FindPath(Players[0].character!.Object.Position, Players[1].character!.Object.Position, new()));
    }

    /// <summary>He tills, sows, waters, sells and sleeps, with nothing but what a player has.</summary>
    [Fact]
    public void Ten_days_of_farming_pay_and_pass_quickly()
    {
        using var me = new Player().Begin();
        var before = Environment.CpuUsage.TotalTime;      // others may have the machine for minutes
        long memory = 0;
        for (int day = 1; day <= 10; day++)
        {
            for (int column = 0; column < 3; column++)
            {
                me.StandAt(56 + column * 2, 30, Vector3.UnitZ);
                // The order matters, and Plot is asked again before each step because the last
                // strike may have changed it: a bare spot can be tilled, sown and watered in one
                // visit.
                if (Plot() is { IsPayoutReady: true })
                    me.Hold("sickleOld").Strike().Game.Run(1.5);
                if (Plot() == null)
                    me.Hold("hoeOld").Strike();
                if (Plot() is { seedData: null } && me.Count("carrotSeed") + HeldSeeds() > 0)
                    me.Hold("carrotSeed").Strike();
                if (Plot() is { IsWatered: false, seedData: not null })
                    me.Hold("canTin").Strike();
            }
            // A can that is not found gives null, which does not match the pattern either, so he
            // stays away from the well.
            if (Player.Save.Items.GetInventorySaveData("P_0_eq", Item("canTin")) is { curAmmunition: < 5 })
                me.Use("water_well");
            me.Game.Run(1);
            if (me.Count("carrot") is > 0 and var carrots)
            {
                me.Use("sellingbox_main").Press("BackClose");
                // The whole harvest goes into the box at once. Its entry is looked up by the item
                // first, because PlaceItem is given the id of the entry.
                Assert.True(
                    Player.Save.Items.PlaceItem(
                        "P_0", Player.Save.Items.GetInventorySaveData("P_0", Item("carrot"))!.id, carrots, SOGameConfig.core.SELLING_BOX_MAIN_ID, 0),
                    $"{carrots} carrots");
            }
            me.Sleep();
            // The measure starts after the fourth night, so what the first days load and keep is
            // not counted as growth.
            if (day == 4)
                memory = GC.GetTotalMemory(forceFullCollection: true);
        }
        me.Game.Run(4);
        double worked = (Environment.CpuUsage.TotalTime - before).TotalSeconds;
        output.WriteLine($"{worked:0.0} s, {Player.Save.totalGold} coins, {(GC.GetTotalMemory(true) - memory) / 1024} KB more than on day 4");
        // Ten nights from day 1 lead to day 11.
        Assert.Equal(11, Player.Clock.curDay);
        Assert.True(Player.Save.totalGold > 80);
        Assert.InRange(worked, 0, 20);
        // 8 << 20 is 8,388,608 bytes, or 8 MB. Less memory than on day 4 gives a negative number,
        // which passes.
        Assert.InRange(GC.GetTotalMemory(true) - memory, long.MinValue, 8 << 20);
    }

    private static int HeldSeeds() => Player.Save.Items.GetSavedItemQuantity("P_0_eq", Item("carrotSeed"));

    /// <summary>The plot before his feet.</summary>
    private static TavroInteractableObjectFarmPlot? Plot()
    {
        var feet = Player.Avatar.Object.Position;
        // This fits only while he looks along +Z, as the farming test makes him stand. From X 58 a
        // plot at 58.5 is found, and one in the next column at 60 is not.
        return Player.World.Plots.FirstOrDefault(plot => MathF.Abs(plot.Object.Position.X - feet.X) < 0.6f && plot.Object.Position.Z - feet.Z is > 0 and < 2);
    }

    /// <summary>A journey is measured from the portal to the first step on the other side, by the time that the processor works for it.</summary>
    [Fact]
    public void Every_island_is_there_soon_and_cheap_with_two_players()
    {
        const int steps = 600;
        const double mostEach = 2, mostJourney = 6;      // a tenth of it, unless the machine is slow or busy
        using var me = new Player(players: 2).Begin();
        TavroGameData.unlimitedHP = true;
        List<string> slow = [];
        foreach (var island in SOGameDatabase.core.allIslandData)
        {
            var before = Environment.CpuUsage.TotalTime;
            Assert.True(TavroIslandTeleporter.Travel(new(island)), island.id);
            me.Arrive();
            double journey = (Environment.CpuUsage.TotalTime - before).TotalSeconds;
            me.Game.Run(3);
            // The limit is handed over in seconds, 600 * 2 / 1000 = 1.2, and the result is turned
            // into milliseconds for one step: 0.6 s would be 1 ms.
            double each = Pace.Best(steps * mostEach / 1000, () => me.Game.Run(steps * GameLoop.StepTime)) * 1000 / steps;
            output.WriteLine($"{island.id}: {journey:0.00} s, {each:0.000} ms a step");
            // Slow islands are gathered and told together at the end, so the first one does not
            // hide the others.
            if (each > mostEach || journey > mostJourney)
                slow.Add($"{island.id}: {journey:0.00} s, {each:0.000} ms");
        }
        Assert.Empty(slow);
    }
}
