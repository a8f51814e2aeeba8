/*
 * Lets a running game show how island spawners fill, empty and refuse to refill, and how a special
 * region turns a spawner into a closed fight. A test begins a Player, usually travels to an
 * island, lets game time pass with Run or Until, and then compares live objects with the save.
 * Player.Save, Player.Avatar and GameLoop.Current are reached statically, so the helpers here have
 * to be called after Begin. Spawning takes game time, which is why the tests wait for counts and
 * don't read them straight after arrival.
 */
using System.Numerics;
using Tavro.Engine;
using Tavro.Game;

namespace Tavro.Content.Tests;

/// <summary>Who lives on the islands, and what becomes of those who enter a fight.</summary>
public class SpawnerTests
{
    /// <summary>
    /// The journey is requested first, half a second of game time lets it get under way, and Arrive
    /// ends it. The caller owns the returned player and has to dispose it. The island id must
    /// exist, since the lookup result is passed on without a null check.
    /// </summary>
    private static Player On(string island, int players = 1)
    {
        var me = new Player(players).Begin();
        TavroIslandTeleporter.Travel(new(SOGameDatabase.core.GetIslandData(island)!));
        me.Game.Run(0.5);
        return me.Arrive();
    }

    /// <summary>
    /// Searches the loaded scenes anew on each call, so after a journey it finds the spawner of the
    /// new island. First throws when no spawner has the id, so a misspelt id fails at once.
    /// </summary>
    private static TavroIslandSpawner Spawner(string id) =>
        GameLoop.Current.Scenes.All<TavroIslandSpawner>().First(spawner => spawner.islandSpawnerSOData.id == id);

    [Fact]
    public void Strays_live_on_their_island_and_those_who_were_beaten_stay_away_for_a_day()
    {
        using var me = On("westPawField");
        me.Until(() => Spawner("sp_thumb_lyme2").spawnedObjects.Count == 3);
        Assert.Empty(Spawner("sp_thumb_night").spawnedObjects);
        // While none of this spawner's strays has been beaten the save holds -1; after the kill
        // below it holds the current day, and that day decides whether Activate may refill.
        Assert.Equal(-1, Player.Save.Islands.GetIslandSpawnerData("sp_thumb_lyme2")!.dayOfDeath);
        // 500 is more than this stray can take, and the run of 3.5 seconds gives it time to leave
        // the list: 3 - 1 = 2.
        Spawner("sp_thumb_lyme2").spawnedObjects[0].Get<TavroCharacter>().GetDamage(new(500));
        me.Game.Run(3.5);
        Assert.Equal(
            (2, Player.Save.currentDay),
            (Spawner("sp_thumb_lyme2").spawnedObjects.Count, Player.Save.Islands.GetIslandSpawnerData("sp_thumb_lyme2")!.dayOfDeath));

        var spawner = Spawner("sp_thumb_lyme2");
        // These calls imitate leaving and coming back. On the day of the kill Activate has to
        // return false; once the day counter is one higher it returns true. The counter is raised
        // by hand, so no night has to be played through.
        spawner.Deactivate();
        spawner.DespawnAllObject();
        spawner.Initialize();
        Assert.False(spawner.Activate());
        Player.Save.currentDay++;
        Assert.True(spawner.Activate());
    }

    [Fact]
    public void Who_waits_for_the_night_meets_those_who_are_out_only_then()
    {
        using var me = On("upriverField");
        // Spawners fill over time, so an empty list right after arrival would prove nothing. Three
        // seconds give them the chance to send somebody too early.
        me.Game.Run(3);
        Assert.Empty(Spawner("sp_reach_cuffy").spawnedObjects);
        Player.Clock.JumpTime(TGC.TimeEvent.Dusk);
        me.Until(() => Spawner("sp_reach_cuffy").spawnedObjects.Count == 3);
    }

    [Fact]
    public void Nobody_on_The_Thumb_is_after_whoever_fetches_the_first_honey()
    {
        using var me = new Player().Begin();
        // The quests are accepted and finished before the journey, so the island is entered with
        // this progress already in the save. That is why the test doesn't use On, which travels at
        // once.
        Accept("whatSpellbook_1");
        Finish("macaron_kill_lyme");
        TavroIslandTeleporter.Travel(new(SOGameDatabase.core.GetIslandData("westPawField")!));
        me.Game.Run(0.5);
        // Waiting for three bees and one second more makes sure the island is populated, since the
        // check below would also pass on an empty one.
        me.Arrive().Until(() => Spawner("sp_thumb_bee").spawnedObjects.Count == 3).Game.Run(1);
        Assert.DoesNotContain(
            GameLoop.Current.Scenes.All<TavroCharacterNPC>(), static unit => unit is { isEnemy: true, unitSOData.behaviour: TGC.UnitBehaviour.Aggresive });
    }

    [Fact]
    public void The_sea_leaves_crates_and_takes_its_time_after_one_was_broken()
    {
        using var me = On("westPawField");
        var beach = Spawner("sp_thumb_crate");
        me.Until(() => beach.spawnedObjects.Count == 2);
        // Remembered before anything breaks: a crate put there by a spawner must not add an entry
        // of its own to the saved objects.
        int known = Player.Save.Islands.islandInteractableObjectSaveData.Count;
        var crate = beach.spawnedObjects[0].Find<TavroInteractableObject>()!;
        for (int i = 0; i < 5; i++)
            crate.GetDamage(1, Player.Avatar.Object);      // more than it bears
        me.Game.Run(1.5);
        Assert.Equal(4 + 1, GameLoop.Current.Scenes.All<TavroItemObject>().Count);
        // Unlike a beaten stray, a broken crate keeps its place in the list: its object is
        // inactive, yet the count is still 2.
        Assert.Equal((false, 2, known), (crate.Object.IsActive, beach.spawnedObjects.Count, Player.Save.Islands.islandInteractableObjectSaveData.Count));
        Assert.Equal(Player.Save.currentDay, beach.spawnerSaveData!.dayOfDeath);
        // The day of death is today, so the emptied spawner refuses to start again, and no object
        // in the world may still point to it.
        beach.Deactivate();
        beach.DespawnAllObject();
        Assert.False(beach.Activate());
        Assert.DoesNotContain(Player.World.Objects, thing => thing.spawner == beach);
    }

    [Fact]
    public void Nobody_comes_along_to_the_next_island()
    {
        using var me = On("westPawField");
        // Strays have to be there before the journey, or there would be nobody who could come
        // along.
        me.Until(() => Spawner("sp_thumb_lyme2").spawnedObjects.Count == 3);
        TavroIslandTeleporter.Travel(new(SOGameDatabase.core.GetIslandData("pawVillage")!));
        me.Game.Run(0.5);
        me.Arrive();
        Assert.DoesNotContain(GameLoop.Current.Scenes.All<TavroCharacterNPC>(), unit => unit.isEnemy);
    }

    [Fact]
    public void Strays_come_where_nobody_stands_yet_and_not_always_as_many()
    {
        using var me = On("westPawField");
        var middle = Player.Avatar.Object.Position;
        // Four corners of a square with sides of 3, one for each stray, so a full round has to use
        // them all.
        Vector3[] places = [middle + new Vector3(4, 0, 0), middle + new Vector3(4, 0, 3), middle + new Vector3(7, 0, 0), middle + new Vector3(7, 0, 3)];
        var entry = new TavroIslandSpawnerObjectData { item = SOGameDatabase.core.GetUnitData("monster_lyme"), quantity = 4, percentage = 100 };
        var spawner = new TavroIslandSpawner(new() { spawnIslandObjectType = TGC.IslandObjectType.Unit, totalSpawnedObject = 4, spawnedObjects = [entry] })
        {
            // Kept from starting by itself, so that the rounds come from Send alone.
            IsActiveOnLoad = false, spawnPoints = places,
        };
        new SceneObject("spawner") { LocalPosition = middle, Components = { spawner } }.Spawn();
        // Plays one round and returns how many came. The old strays go first, so rounds don't add
        // up, and the count is read after IsFilling has ended, because SpawnObject doesn't finish
        // at once.
        int Send()
        {
            spawner.DespawnAllObject();
            spawner.SpawnObject();
            me.Until(() => !spawner.IsFilling);
            return spawner.spawnedObjects.Count;
        }
        Assert.Equal(4, Send());
        // Each stray is matched to its nearest place. Four strays with four different nearest
        // places means that no two share one.
        Assert.Equal(4, spawner.spawnedObjects.Select(stray => places.MinBy(place => Vector3.Distance(place, stray.Position))).Distinct().Count());
        entry.randomizeValue = true;
        // The entry is still the one the spawner holds, so the change applies to the next rounds.
        // Over twenty rounds the distinct counts must be exactly 1 to 4: none may be empty, and
        // each size has to turn up.
        Assert.Equal([1, 2, 3, 4], Enumerable.Range(0, 20).Select(_ => Send()).Distinct().Order());
    }

    /// <summary>Three jellies on the meadow before the player, who are not there yet.</summary>
    private static (TavroIslandSpecialRegion Region, SceneObject Wall) MakeFight(string way)
    {
        var middle = Player.Avatar.Object.Position;
        // With a quantity of 1 and a total of 3 the jellies come one after another, which lets the
        // test beat the first before the others are there.
        var lymes = new TavroIslandSpawner(new()
        {
            id = "fight", spawnIslandObjectType = TGC.IslandObjectType.Unit, totalSpawnedObject = 3,
            spawnedObjects = [new() { item = SOGameDatabase.core.GetUnitData("monster_lyme"), quantity = 1, percentage = 100 }],
        }) { IsActiveOnLoad = false, spawnPoints = [middle + new Vector3(2, 0, 0), middle + new Vector3(0, 0, 2)] };
        var wall = new SceneObject("wall");
        // The region refers to the wall and the spawner, and both are also children of its object,
        // so that one Spawn brings them into the scene together.
        var region = new TavroIslandSpecialRegion { barriers = [wall], islandSpawners = [lymes], teleporter = way, triggerMusicCue = "mus_boss" };
        new SceneObject("region") { LocalPosition = middle, Components = { region }, Children = { wall, new("spawner") { Components = { lymes } } } }.Spawn();
        return (region, wall);
    }

    [Theory]
    [InlineData("portal_reach", false)]
    [InlineData("ring_thumb", true)]
    public void A_fight_shuts_both_players_in_until_the_last_is_beaten_or_they_go_home(string way, bool goesHome)
    {
        using var me = On("westPawField", players: 2);
        var (region, wall) = MakeFight(way);
        var exit = GameLoop.Current.Scenes.Find(way)!;
        // The two ways out are different kinds of teleporter with their own open flags. If no
        // TavroIslandTeleporter is found on the exit, the other kind is expected on the object
        // itself.
        bool IsOpen() => exit.Find<TavroIslandTeleporter>()?.IsOpen ?? exit.Get<TavroInteractableObjectTeleporter>().isOpen;
        var partner = TavroPlayerController.core!.players[1].character!;
        // Nine away, so that being within 2 after Activate can come from nothing but the region
        // fetching him.
        partner.Teleport(Player.Avatar.Object.Position + new Vector3(-9, 0, 0));
        me.Game.Run(0.1);
        Assert.Equal((false, true), (wall.Active, IsOpen()));

        var passer = GameLoop.Current.Pools.Game.Spawn(
            SOGameDatabase.core.GetUnitData("monster_orcWarrior")!.unitObject!, Player.Avatar.Object.Position + new Vector3(8, 0, 0)).Get<TavroCharacterNPC>();
        // The passer-by may aim at the avatar before the fight, so the false further down is the
        // region's doing.
        Assert.True(passer.IsTargetValid(Player.Avatar.Object));
        region.Activate(First);
        Assert.Equal((true, false, false), (wall.Active, IsOpen(), passer.IsTargetValid(Player.Avatar.Object)));      // nobody shoots at them from outside
        Assert.InRange(Vector3.Distance(partner.Object.Position, Player.Avatar.Object.Position), 0, 2);
        me.Until(() => region.islandSpawners[0].spawnedObjects.Count == 1);
        var beaten = region.islandSpawners[0].spawnedObjects[0].Get<TavroCharacter>();
        beaten.GetDamage(new(500));      // before the others have come
        // spawnedObjectCount reaches 3 although one has already been beaten. The region must still
        // be active then: an empty field between two arrivals is no victory.
        me.Until(() => region.islandSpawners[0].spawnedObjectCount == 3);
        me.Game.Run(0.3);
        Assert.True(region.IsActive);
        // Both ways out of the fight have to leave the same state behind. The strays are copied to
        // an array first, because beating them can change the list while it is walked.
        if (goesHome)
            TavroMainController.core!.TeleportToHome(TGC.TeleportToHomeType.Died);
        else
            foreach (var stray in region.islandSpawners[0].spawnedObjects.ToArray())
                stray.Get<TavroCharacter>().GetDamage(new(500));
        me.Game.Run(0.1);
        Assert.Equal((false, false, true), (region.IsActive, wall.Active, IsOpen()));
    }

    [Fact]
    public void The_king_of_the_picnic_wakes_when_his_day_has_come()
    {
        using var me = On("westPawField", players: 2);
        var place = GameLoop.Current.Scenes.Find("fight_jelly")!.Position;
        var partner = TavroPlayerController.core!.players[1].character!;
        Player.Avatar.Teleport(place + new Vector3(2.5f, 0, 0));      // too early
        me.Game.Run(0.2);
        // Both players leave the ring before the quest is accepted, and the partner is down at 11
        // from its middle. When the avatar steps back in, the partner has to be brought within 8.
        Player.Avatar.Teleport(place + new Vector3(12, 0, 0));
        partner.Teleport(place + new Vector3(11, 0, 0));
        partner.UpdateHealth(0);
        me.Game.Run(0.2);
        Accept("defeatBoss_1");
        Player.Avatar.Teleport(place + new Vector3(2.5f, 0, 0));
        me.Until(() => Spawner("fight_jelly").spawnedObjects.Count == 1);
        Assert.InRange(Vector3.Distance(partner.Object.Position, place), 0, 8);      // or he gets up outside the ring
        var king = Spawner("fight_jelly").spawnedObjects[0].Get<TavroCharacter>();
        me.Until(() => king.targeting.currentTargetAttack == Player.Avatar.Object);
        king.GetDamage(new(99_999) { Attacker = Player.Avatar });
        me.Game.Run(0.2);
        Assert.False(GameLoop.Current.Scenes.All<TavroIslandSpecialRegion>()[0].IsActive);
        // Asks just that the objective has left InProgress, whichever state follows.
        Assert.NotEqual(TGC.ObjectiveState.InProgress, Player.Save.GetObjectiveSaveDataState("defeatBoss_1"));
    }
}
