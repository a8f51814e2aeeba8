/*
 * Puts triggers such as zones, bridges, tolls and island gates into a running game and checks what
 * they do when people come, go, pay or answer. Each test begins a Player first, because the
 * helpers Place and StepInto read the avatar and world of a begun game. Both build a trigger
 * volume a few steps from the avatar; the test then moves characters, or calls the trigger
 * directly. Where people walk or teleport in, game time has to pass before the result is read,
 * since the running game is what notices that a volume was entered or left.
 */
using System.Numerics;
using Tavro.Content.Sounds;
using Tavro.Engine;
using Tavro.Engine.Physics;
using Tavro.Game;

namespace Tavro.Content.Tests;

/// <summary>Things that are on or off, on the farm of a real game.</summary>
public class TriggerTests
{
    /// <summary>
    /// Spawns the trigger and its box on one object at the avatar's position plus (5, 0, 2), far
    /// enough that he starts outside, then activates the world for the current island. The place
    /// follows the avatar, so two calls without a move between them build on the same spot.
    /// </summary>
    private static T Place<T>(string name, T trigger) where T : TavroInteractableObjectTrigger
    {
        var volume = Collider.Box(new Vector3(2, 3, 2));
        volume.IsTrigger = true;
        new SceneObject(name)
        {
            LocalPosition = Player.Avatar.Object.Position + new Vector3(5, 0, 2),
            Layer = Layers.Trigger, Components = { new Hull(volume), trigger },
        }.Spawn();
        Player.World.Activate(TavroIslandManager.core!.currentIslandSOData!);
        return trigger;
    }

    [Fact]
    public void A_bridge_that_a_player_has_brought_back_stays()
    {
        using var me = new Player().Begin();
        TavroInteractableObjectBridge Make()
        {
            // The whole half starts switched off, so finding it on later shows that the bridge
            // itself did it.
            SceneObject broken = new("broken"), whole = new("whole") { Active = false };
            return Place("bridge_test", new TavroInteractableObjectBridge { Kind = "bridgeDoors", brokenTF = broken.Spawn(), fixedTF = whole.Spawn() });
        }
        var bridge = Make();
        // Taken before the walk, which changes the avatar's position. Going back here takes him
        // out of the bridge, which must stay whole all the same.
        var far = Player.Avatar.Object.Position;
        me.StandAt(bridge.Object.Position, Vector3.UnitZ).StandAt(far, Vector3.UnitZ);
        Assert.Equal((true, true, "2:-1:2"), (bridge.IsActive, bridge.fixedTF.Active, bridge.Param));
        me.Sleep();
        // This is a new bridge with the same name and kind, and its whole half begins off again.
        // It can only be on if the repair outlived both the night and the first object.
        Assert.True(Make().fixedTF.Active);
    }

    [Fact]
    public void Rings_of_neighbours_end_and_locked_ones_stay_out()
    {
        using var me = new Player().Begin();
        TavroInteractableObjectDamageable[] all =
            [.. Enumerable.Range(0, 3).Select(i => Place($"zone_{i}", new TavroInteractableObjectDamageable { Kind = "lever" }))];
        for (int i = 0; i < 3; i++)
            all[i].neighbours.Add(all[(i + 1) % 3]);
        // The ring runs from 0 to 1 to 2 and back to 0, so this call returns only if the spreading
        // stops by itself.
        all[0].Activate();
        Assert.All(all, zone => Assert.True(zone.IsActive));
        all[0].Deactivate();
        // Switching off has gone round the ring by now. With zone 1 locked, zone 2 stays off as
        // well, because only zone 1 leads to it.
        all[1].SetLocked(true);
        all[0].Activate();
        Assert.Equal([true, false, false], all.Select(zone => zone.IsActive));
    }

    [Theory]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void Neighbours_follow_only_where_they_should(bool on, bool off)
    {
        using var me = new Player().Begin();
        var zone = Place("zone", new TavroInteractableObjectDamageable
            { Kind = "lever", triggerNeighbourOnActivated = on, triggerNeighbourOnDeactivated = off });
        var other = Place("other", new TavroInteractableObjectDamageable { Kind = "lever" });
        zone.neighbours.Add(other);
        zone.Activate();
        Assert.Equal(on, other.IsActive);
        // When activation was not passed on, the neighbour is still off. It is switched on by hand
        // so that the last check can show whether switching off is passed on.
        other.Activate();
        zone.Deactivate();
        Assert.Equal(!off, other.IsActive);
    }

    /// <param name="knows">It keeps in mind who has come.</param>
    /// <param name="forgets">And who has gone.</param>
    [Theory]
    [InlineData(true, true, true, false)]
    [InlineData(false, true, false, false)]
    [InlineData(true, false, true, true)]
    public void A_thing_stays_on_while_it_thinks_that_somebody_is_there(bool knows, bool forgets, bool afterOne, bool afterBoth)
    {
        using var me = new Player(players: 2).Begin();
        var zone = Place("zone", new TavroInteractableObjectDamageable
            { Kind = "lever", damage = 0, addCharacterOnTriggerEnter = knows, removeCharacterOnTriggerExit = forgets });
        var (players, away) = (TavroPlayerController.core!.Characters.ToList(), Player.Avatar.Object.Position);
        // Both come, then the second goes, then the first. With both flags the one left behind
        // keeps the zone on. Without remembering, the first to go switches it off although
        // somebody is still inside; without forgetting, it stays on after both have gone.
        foreach (var (player, place, isOn) in ((int, Vector3, bool)[])
            [(0, zone.Object.Position, true), (1, zone.Object.Position, true), (1, away, afterOne), (0, away, afterBoth)])
        {
            players[player].Teleport(place);
            me.Game.Run(0.3);
            Assert.Equal(isOn, zone.IsActive);
        }
    }

    [Fact]
    public void What_only_takes_its_price_stands_there_for_the_next_one()
    {
        using var me = new Player().Begin();
        int told = 0;
        var toll = Place("toll", new TavroInteractableObjectDestroyable
            { Kind = "boulder", activateItemData = "stone", destroyOnActivate = false, gameEventTrigger = _ => told++ });
        Player.Give("stone", 2);
        // Two stones pay for two of three activations. The third finds nothing to take, so the
        // event count stays at 2.
        for (int i = 0; i < 3; i++)
            toll.Activate(Player.Avatar);
        Assert.Equal((2, 0, false), (told, me.Count("stone"), toll.IsGone));
    }

    [Fact]
    public void Whoever_is_in_two_volumes_of_a_thing_has_left_it_when_he_is_out_of_both()
    {
        using var me = new Player().Begin();
        var zone = Place("zone", new TavroInteractableObjectDamageable { Kind = "lever", damage = 0 });
        var volume = Collider.Box(new Vector3(2, 3, 2));
        volume.IsTrigger = true;
        // A second volume, one unit along X from the zone, reports to the same zone through
        // intTrigger.
        new SceneObject("beside it")
        {
            LocalPosition = zone.Object.Position + Vector3.UnitX, Layer = Layers.Trigger,
            Components = { new Hull(volume), new TavroInteractableObjectColliderTrigger { intTrigger = zone } },
        }.Spawn();
        // The way leads out past the second volume and back through it, then out on the other
        // side. Only 5 and -5 are clear of both volumes, so only there may the zone go off.
        foreach (var (aside, isOn) in ((float, bool)[])[(0.5f, true), (1.6f, true), (5, false), (1.6f, true), (0.5f, true), (-5, false)])
        {
            me.StandAt(zone.Object.Position + Vector3.UnitX * aside, Vector3.UnitZ).Game.Run(0.3);
            Assert.Equal(isOn, zone.IsActive);
        }
    }

    [Fact]
    public void Bad_ground_hurts_again_as_soon_as_somebody_can_be_hurt()
    {
        using var me = new Player().Begin();
        var zone = Place("nettles", new TavroInteractableObjectDamageable { Kind = "lever" });
        var safe = Player.Avatar.Object.Position;
        // In 0.8 seconds the ground hits exactly twice for 5, which takes 100 down to 90.
        me.StandAt(zone.Object.Position, Vector3.UnitZ).Game.Run(0.8);
        Assert.Equal(100 - 2 * 5, Player.Avatar.combatData.currentHealth);
        me.StandAt(safe, Vector3.UnitZ).Game.Run(2);
        Assert.Equal(100 - 2 * 5, Player.Avatar.combatData.currentHealth);
    }

    [Fact]
    public void Bad_ground_waits_for_the_dead_and_rests_when_they_are_gone()
    {
        using var me = new Player(players: 2).Begin();
        var zone = Place("nettles", new TavroInteractableObjectDamageable { Kind = "lever" });
        var safe = Player.Avatar.Object.Position;
        me.StandAt(zone.Object.Position, Vector3.UnitZ);
        Player.Avatar.UpdateHealth(1);
        me.Until(() => Player.Avatar.curState == TGC.UnitState.Death);
        Player.Avatar.Resurrection(1, 1, 1, showVfx: false);
        // Taken after the revival, so the next wait ends only when the ground hurts him again
        // although he never stepped off it.
        float healed = Player.Avatar.combatData.currentHealth;
        me.Until(() => Player.Avatar.combatData.currentHealth < healed);
        // No Run follows, so the zone has to be off by the time StandAt returns.
        me.StandAt(safe, Vector3.UnitZ);
        Assert.False(zone.IsActive);
    }

    [Fact]
    public void A_gate_waits_for_whoever_is_still_busy_and_for_what_he_carries()
    {
        using var me = new Player(players: 2).Begin();
        var second = TavroPlayerController.core!.players[1].character!;
        var gate = GameLoop.Current.Scenes.All<TavroIslandTeleporter>().First(portal => portal.Island == "pawVillage");
        var crate = Player.World.Objects.First(item => item.Object.Name == "crate_farm");
        second.Teleport(crate.Object.Position - Vector3.UnitZ);
        // The second player must really have the crate up before he goes to the gate, or the last
        // check would prove nothing.
        me.Use("crate_farm", player: 1).Until(() => crate.Object.Position.Y > 1);
        me.Game.Run(1);
        me.StandAt(gate.Object.Position, Vector3.UnitZ);
        // The gesture keeps the avatar busy, so the journey must not have begun 0.1 seconds after
        // both are in the gate.
        Player.Avatar.OnDoingGesture(0);
        second.Teleport(gate.Object.Position);
        me.Game.Run(0.1);
        Assert.False(TavroGameData.IsIslandGeneratingAndTransitioning());
        me.Until(() => TavroIslandManager.core!.currentIslandSOData!.id == "pawVillage");
        Assert.False(second.carrying.isCarryingItem);
    }

    [Fact]
    public void A_gate_takes_whoever_stands_there_when_it_opens_and_whoever_turns_round_at_once()
    {
        using var me = new Player(players: 2).Begin();
        var gate = GameLoop.Current.Scenes.All<TavroIslandTeleporter>().First(portal => portal.Island == "pawVillage");
        gate.DisablePortal();
        StandIn(gate);
        me.Game.Run(1);
        Assert.False(TavroLoadingScreenController.core!.IsLoading);
        // Nobody steps in after this, so the gate has to find those who are already inside.
        gate.EnablePortal();
        // Waits for the avatar to be enabled as well. The gate back is looked up only then, among
        // the scenes loaded at that moment.
        me.Until(() => TavroIslandManager.core!.currentIslandSOData!.id == "pawVillage" && Player.Avatar.isEnabled);
        StandIn(GameLoop.Current.Scenes.All<TavroIslandTeleporter>().First(portal => portal.Island == "thunderbunnFarm"));      // the picture is not open yet
        me.Until(() => TavroIslandManager.core!.currentIslandSOData!.id == "thunderbunnFarm");

        static void StandIn(TavroIslandTeleporter gate)
        {
            foreach (var character in TavroPlayerController.core!.Characters)
                character.Teleport(gate.Object.Position);
        }
    }

    /// <summary>
    /// Builds a gate beside the avatar and lets the game run briefly before he enters, so that the
    /// gate is already there when he comes. Only the avatar is moved; a second player stays
    /// outside.
    /// </summary>
    private static void StepInto(Player me, TavroIslandTeleporter gate)
    {
        var place = Player.Avatar.Object.Position + new Vector3(5, 0, 2);
        new SceneObject("gate") { LocalPosition = place, Layer = Layers.Trigger, Components = { Hull.Box(new(2, 3, 2), isTrigger: true), gate } }.Spawn();
        me.Game.Run(0.1);
        Player.Avatar.Teleport(place);
    }

    [Fact]
    public void A_gate_that_waits_for_nobody_takes_the_other_one_along()
    {
        using var me = new Player(players: 2).Begin();
        StepInto(me, new() { Island = "pawVillage", waitForAllPlayer = false });
        me.Until(() => TavroIslandManager.core!.currentIslandSOData!.id == "pawVillage");
    }

    [Theory]
    [InlineData(0, "ui_select")]
    [InlineData(1, "ui_cancel")]
    public void Whoever_answers_a_gate_hears_it(int answer, string heard)
    {
        using var me = new Player().Begin();
        StepInto(me, new() { Island = "pawVillage", showConfirmationDialog = true });
        me.Until(static () => TavroDialogController.core!.IsActive);
        // Swapped in once the dialog is open, so that earlier sounds do not count. Every cue
        // becomes 64 silent samples, and one counts as heard if the bank has something for it
        // afterwards.
        var sounds = me.Game.Loop.Sound.Bank = new(CueList.All.Select(static cue => cue with { Make = static _ => new(new short[64], 1) }));
        TavroDialogController.core!.GetCurrentActiveDialog()!.Choose(answer);
        Assert.Equal([heard], new[] { "ui_select", "ui_cancel" }.Where(cue => sounds.TryGet(cue) != null));
    }

    [Fact]
    public void A_way_to_nowhere_leaves_its_players_free()
    {
        using var me = new Player().Begin();
        // Travel has to report the failure and also leave the avatar enabled, or the player would
        // be stuck where he is.
        Assert.False(TavroIslandTeleporter.Travel(new(new SOIslandData { id = "nowhere", scene = "nowhere", IsInn = true })));
        Assert.True(Player.Avatar.isEnabled);
    }
}
