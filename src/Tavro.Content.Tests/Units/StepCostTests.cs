/*
 * Measures what single steps of the game allocate and how long they take, and holds both to
 * limits. A named case prepares the world for two players, then 900 steps are run and recorded one
 * by one while the first player walks and strikes. The figures are sorted before they are judged,
 * so the limits apply to the usual step and not to rare peaks.
 */
using System.Diagnostics;
using System.Numerics;
using Tavro.Engine;
using Tavro.Game;

namespace Tavro.Content.Tests;

/// <summary>What a step of the running game costs, for two players, one of whom walks and strikes.</summary>
public class StepCostTests
{
    private const int Steps = 900;
    private static readonly string[] _strays = ["monster_lyme", "monster_wickedShroom", "monster_snowmonster", "monster_dracuffy"];

    /// <summary>
    /// The name is the test's data and also the key to the action that prepares the world, so a new
    /// entry here becomes a new test without further change.
    /// </summary>
    private static readonly Dictionary<string, Action<Player>> _cases = new()
    {
        ["a day on the farm"] = static _ => Player.Clock.JumpTime(42_000),
        ["rain on the farm"] = static _ => Player.Clock.ChangeWeather(TGC.Weather.Rainy),
        ["a day in the village"] = static me => Visit(me, 42_000),
        ["dusk in the village"] = static me => Visit(me, 64_000),
        ["a can in the hand and no room for what lies about"] = static me => LitterWithFullBags(me),
        ["forty strays"] = static _ => WakeStrays(),
    };

    public static TheoryData<string> Cases => [.. _cases.Keys];

    [Theory, MemberData(nameof(Cases))]
    public void What_goes_on_leaves_no_garbage_and_what_begins_next_to_none(string where)
    {
        using var me = new Player(players: 2).Begin();
        _cases[where](me);
        me.Game.Push("MoveX", 0.3f, 10);
        var (garbage, times) = (new long[Steps], new double[Steps]);
        for (int i = 0; i < Steps; i++)
        {
            // Steps 0, 40 and so on up to 880 give 23 taps. The tap comes before the counters are
            // read, so its own cost isn't measured.
            if (i % 40 == 0)
                me.Game.Loop.Input.Players[0].Tap("Attack");
            long start = Stopwatch.GetTimestamp(), before = GC.GetAllocatedBytesForCurrentThread();
            me.Game.Loop.Step();
            (garbage[i], times[i]) = (GC.GetAllocatedBytesForCurrentThread() - before, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        Array.Sort(garbage);
        Array.Sort(times);
        // Index 675 of the sorted 900 must be zero, so at least 676 steps allocate nothing. Below,
        // the 9 dearest are dropped and the other 891 may average 60 bytes.
        Assert.Equal(0, garbage[Steps * 3 / 4]);
        // Once a minute the game is kept, and some things are met for the first time: a few steps may be dear.
        Assert.InRange(garbage.Take(Steps * 99 / 100).Average(), 0, 60);
        Assert.InRange(times[Steps / 2], 0, 1);      // a fifth of it, unless the machine is busy
    }

    private static void Visit(Player me, float time)
    {
        me.TravelTo("pawVillage");
        Player.Clock.JumpTime(time);
    }

    private static void LitterWithFullBags(Player me)
    {
        var (sword, comb) = (Item("swordIron"), Item("honeyComb"));
        me.Hold("canTin");
        // Swords are added until not one more fits, for both players, so the combs dropped at the
        // avatar's feet stay a pickup that is tried in vain.
        foreach (string player in (string[])["P_0", "P_1"])
            while (!Player.Save.Items.IsInventoryFull(player, sword, 1))
                Player.Save.Items.GetNewItemData(player, sword, 1);
        for (int i = 0; i < 12; i++)
            TavroItemObject.Spawn(comb, 1, Player.Avatar.Object.Position + Vector3.UnitY);
    }

    /// <summary>More than any island has, all after the players, and nobody can be felled.</summary>
    private static void WakeStrays()
    {
        // The island's own spawners are stopped so that the number stays at forty, and the peace
        // is ended so that the strays may attack.
        TavroIslandSpawnerMgr.core?.Deactivate();
        TavroGameEventMgr.core!.EndPeace();
        var players = TavroPlayerController.core!.Characters.ToArray();
        foreach (var player in players)
            player.isImmortal = true;
        for (int i = 0; i < 40; i++)
        {
            // Eight columns and five rows; i / 8 is a whole-number division. For i = 11 the offset
            // is x = 3 + 3 = 6 and z = 1 * 1.5 - 3 = -1.5.
            var place = GameLoop.Current.Physics.SnapToGround(Player.Avatar.Object.Position + new Vector3(3 + i % 8, 2, i / 8 * 1.5f - 3));
            var stray = GameLoop.Current.Pools.Game.Spawn(SOGameDatabase.core.GetUnitData(_strays[i % _strays.Length])!.unitObject!, place)
                .Get<TavroCharacterNPC>();
            stray.StartAI(playSpawnAnimation: false);
            stray.isImmortal = true;
            stray.targeting.currentTargetAttack = players[i % players.Length].Object;
        }
    }
}
