/*
 * Plays the generated cellar levels in a running game and checks that a player can get through
 * them, is asked at the doors, and carries over the right things. Most tests begin a Player and
 * call Descend, which travels to a depth and waits until IsOnLevel reports that level as finished.
 * They then read the world through shared statics such as GameLoop.Current, TavroDungeonMgr.core
 * and Player.Avatar, while me.Until and me.Game.Run let game time pass. IsReachable and WalkTo put
 * their questions to the navigation of the level now loaded, so neither means anything before the
 * level is complete.
 */
using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Physics;
using Tavro.Game;
using static Tavro.Game.TGC.DungeonSpecialArea;

namespace Tavro.Content.Tests.Islands;

/// <summary>The Cellar is another one for every visit: whatever it comes up with, one can walk through it to the end.</summary>
public class CellarTests
{
    [Fact]
    public void One_walks_down_from_level_to_level_once_the_bells_are_rung()
    {
        using var me = new Player().Begin();
        Descend(me, 1);
        // Each pass starts on level depth and ends on depth + 1, so the third pass finishes on
        // level 4.
        for (int depth = 1; depth <= 3; depth++)
        {
            var bells = GameLoop.Current.Scenes.All<TavroInteractableObjectBell>();
            Assert.NotEmpty(bells);
            // Reachability is checked before any bell is rung: a bell behind a locked room could
            // never open it. The locked rooms must still be out of reach at this point.
            Assert.All(bells, bell => Assert.True(IsReachable(bell.Object), $"{bell.Object.Name} cannot be rung."));
            var locked = GameLoop.Current.Scenes.All<TavroDungeonSpecialArea>().Where(area => area.type == MonsterLockedRoom).ToList();
            Assert.All(locked, room => Assert.False(IsReachable(room.Places.First().Object)));

            foreach (var bell in bells)
                me.Use(bell.Object.Name);
            me.Game.Run(0.2);
            var things = GameLoop.Current.Scenes.All<TavroInteractableObject>().Select(item => item.Object)
                .Concat(GameLoop.Current.Scenes.All<TavroIslandTeleporter>().Select(way => way.Object));
            // The reach of 0.1 is tighter than the 0.4 in IsReachable, because a monster appears
            // exactly at its place and not somewhere beside it.
            Assert.All(GameLoop.Current.Scenes.All<TavroDungeonMonsterSpawner>(), place =>
                Assert.True(GameLoop.Current.Navigation.Nearest(place.Object.Position, 0.1f, out _), $"{place.Object.Name} would be born in a shelf."));
            // Unreachable things are turned into text first, so a failure lists each name with the
            // level and the seed that made it.
            Assert.Empty(things.Where(thing => !IsReachable(thing)).Select(thing => $"{thing.Name} on level {depth}, made from {TavroDungeonMgr.core!.dungeon!.Seed}"));
            foreach (var room in GameLoop.Current.Scenes.All<TavroDungeonSpecialArea>())
                room.Object.Destroy();      // with all who would come between
            WalkTo(me, GameLoop.Current.Scenes.Find("door_down")!.Position);
            // Nothing here calls Travel: reaching the door has to start the journey by itself.
            me.Until(() => IsOnLevel(depth + 1)).Arrive();
        }
    }

    [Fact]
    public void One_is_asked_before_one_goes_down_and_who_says_no_can_ask_himself_again()
    {
        using var me = new Player(players: 2).Begin();
        me.TravelTo("pawVillage");
        var door = GameLoop.Current.Scenes.Find("cellar_door")!.Find<TavroIslandTeleporter>()!;
        door.EnablePortal();
        // The refusal has to come first, since agreeing starts loading and leaves the village. The
        // second pass then shows that a "no" does not keep the question from coming again.
        foreach (bool goes in (bool[])[false, true])
        {
            // Both characters step 4 units away and the game runs briefly, so that the following
            // teleport counts as a fresh arrival at the door.
            foreach (var character in TavroPlayerController.core!.Characters)
                character.Teleport(door.Object.Position + new Vector3(0, 0, 4));
            me.Game.Run(0.2);
            foreach (var character in TavroPlayerController.core.Characters)
                character.Teleport(door.Object.Position);
            me.Until(() => TavroDialogController.core!.IsActive).Game.Run(0.5);
            Assert.False(Player.Avatar.isEnabled);
            if (goes)
                me.Press("SelectLeft");      // "no" is chosen at first
            me.Press("Select").Game.Run(0.5);
            // For "no" this expects (false, true), no loading and an avatar that can move again;
            // for "yes" it expects (true, false).
            Assert.Equal((goes, !goes), (TavroLoadingScreenController.core!.IsLoading, Player.Avatar.isEnabled));
        }
    }

    [Fact]
    public void Whoever_has_come_far_down_is_asked_before_the_stairs_take_him_all_the_way_up()
    {
        using var me = new Player().Begin();
        Descend(me, 2);
        Player.Avatar.Teleport(GameLoop.Current.Scenes.Find("door_out")!.Position);
        me.Until(() => me.Reads("All the way back up?")).Game.Run(0.5);
        me.Press("SelectLeft").Press("Select");
        // From level 2 the way leads straight to the village, not to level 1.
        me.Until(() => TavroIslandManager.core!.currentIslandSOData!.id == "pawVillage").Arrive();
    }

    [Fact]
    public void Whoever_enters_a_locked_room_is_shut_in_with_its_strays_until_the_last_one_is_gone()
    {
        using var me = new Player().Begin();
        Descend(me, 1);
        foreach (var bell in GameLoop.Current.Scenes.All<TavroInteractableObjectBell>())
            me.Use(bell.Object.Name);
        // Ringing the bells opens the rooms but must not wake anyone; the strays come only once
        // the avatar is inside.
        Assert.Empty(Strays());
        var room = GameLoop.Current.Scenes.All<TavroDungeonSpecialArea_MonsterLockedRoom>()[0];
        Player.Avatar.Teleport(room.Places.First().Object.Position);
        // GroupBy keeps the order in which waves first occur in Places, so Places has to list them
        // in the order they appear. With waves of 2 and 3, the loop waits for two living strays,
        // kills them, then waits for three.
        foreach (var wave in room.Places.GroupBy(place => place.Wave))
        {
            me.Until(() => Strays().Count == wave.Count());
            Assert.All(room.Enclosure.Barriers, barrier => Assert.True(barrier.Active));
            Assert.Equal("mus_danger", Player.Mood.lastMusicCue);
            foreach (var stray in Strays())
                stray.GetDamage(new(100_000));
        }
        me.Until(() => room.Enclosure.Barriers.All(barrier => !barrier.Active));
        Assert.Empty(Strays());
        Assert.Equal("mus_cellar", Player.Mood.lastMusicCue);
    }

    [Fact]
    public void Who_waits_in_the_last_room_has_his_music_and_a_shut_lift_until_he_is_gone()
    {
        using var me = new Player().Begin();
        // The story switches are set before Descend makes the level, which is then expected to
        // hold a boss room; without one the index [0] below throws.
        Player.Save.Story.SetGlobalSwitch(TavroSavePlayer.MainEvent, isON: true);
        Player.Save.Story.SetEventSelfSwitch(TavroSavePlayer.MainEvent, (int)TGC.EventSelfSwitch.Switch_W);
        Descend(me, 1);
        Player.Avatar.Teleport(GameLoop.Current.Scenes.All<TavroDungeonSpecialArea_Boss>()[0].Object.Position);
        me.Until(() => Strays().Count == 1);
        var lift = GameLoop.Current.Scenes.Find("door_down")!.Get<TavroIslandTeleporter>();
        Assert.Equal(("mus_boss", false), (Player.Mood.lastMusicCue, lift.IsOpen));
        Strays()[0].GetDamage(new(100_000));
        // The text is awaited before music and lift are checked, as the death takes effect only
        // while the game runs on.
        me.Until(() => me.Reads("Everything here is filed"));
        Assert.Equal(("mus_cellar", true), (Player.Mood.lastMusicCue, lift.IsOpen));
    }

    /// <summary>
    /// Gives the living characters whose parent object leads to a special area; one without a
    /// parent is left out. The dead drop out as soon as their state is Death. Every call builds a
    /// new list, so callers may kill while they loop over it.
    /// </summary>
    private static List<TavroCharacterNPC> Strays() => [.. GameLoop.Current.Scenes.All<TavroCharacterNPC>()
        .Where(unit => unit.curState != TGC.UnitState.Death && unit.Object.Parent?.Find<TavroDungeonSpecialArea>() != null)];

    [Fact]
    public void While_a_level_is_made_it_says_how_far_it_is_and_the_clock_stands_still()
    {
        using var me = new Player().Begin();
        // Travels directly instead of through Descend, which would return only after the loading
        // texts had gone by.
        Assert.True(TavroIslandTeleporter.Travel(new(SOGameDatabase.core.GetIslandData("lostPropertyCellar")!)));
        me.Until(() => TavroDungeonMgr.core?.islandSOData != null);
        List<string> texts = [];
        float time = Player.Save.currentTimeElapsed;
        double seconds = 0;
        // Steps through loading 0.05 seconds at a time until the text is empty. A text is noted
        // only when it differs from the last one, so a stage lasting many steps appears once.
        for (; TavroDungeonMgr.core!.LoadingText.Length > 0; seconds += 0.05)
        {
            if (texts.LastOrDefault() != TavroDungeonMgr.core.LoadingText)
                texts.Add(TavroDungeonMgr.core.LoadingText);
            me.Game.Run(0.05);
        }
        Assert.Equal(
            [
                "InitializingLevel", "GatheringLevelInfo", "GeneratingLevel", "GeneratingFavourites", "GeneratingPath",
                "GeneratingProps", "SpawningMonster", "CalculateWeather", "FinalizingLevel", "GetReady",
            ],
            texts.Select(text => text["Dungeon/".Length..]));
        // The last argument is a tolerance: 4.7 to 5.5 seconds of game time pass, which is about
        // 94 to 110 steps.
        Assert.Equal(5.1, seconds, 0.4);
        // Then he appears, and only when he is there he may go.
        Assert.Equal((true, false), (Player.Avatar.IsHidden, TavroDungeonMgr.core.IsDungeonLoadComplete));
        me.Until(() => TavroDungeonMgr.core.IsDungeonLoadComplete);
        Assert.Equal((false, time), (Player.Avatar.IsHidden, Player.Save.currentTimeElapsed));
        // The map is found by its position among the children, so rearranging the minimap's
        // objects breaks this check.
        Assert.False(me.Game.Loop.Scenes.All<TavroUIMiniMap>()[0].Root.Children[0].Children[0].Active, "The map of another island hangs in the Cellar.");
    }

    [Fact]
    public void Whoever_goes_on_in_the_cellar_comes_down_the_stairs_into_another_one()
    {
        using var me = new Player().Begin();
        Descend(me, 2);
        // The seed is kept before leaving, to show afterwards that the level was made anew.
        int seed = TavroDungeonMgr.core!.dungeon!.Seed;
        me.Use(Player.World.Objects.OfType<TavroInteractableObjectChest>().First().Object.Name);
        me.Game.Run(2);
        TavroGameData.Language.Keep();      // the title asks for it otherwise, once in a process
        // Dropped 9 units away so that it still lies on the ground when the game is left; after
        // the return it is expected in the bag.
        TavroItemObjectLootSpawner.Drop(Player.Avatar.Object.Position + new Vector3(9, 1, 0), [(Item("honeyComb"), 2)]);
        TavroGameFlow.BackToTitleScreen();
        me.Game.Run(8);

        me.Begin();
        me.Game.Run(2);
        Assert.Equal(2, Player.Save.Items.GetSavedItemQuantity("P_0", Item("honeyComb")));
        Assert.Equal((1, false), (TavroDungeonMgr.core!.dungeon!.Depth, seed == TavroDungeonMgr.core.dungeon.Seed));
        // A chest was opened before leaving, and that must not carry over to the chests of the new
        // level.
        Assert.All(Player.World.Objects.OfType<TavroInteractableObjectChest>(), chest => Assert.False(chest.IsActive));
        Assert.True(Vector3.Distance(Player.Avatar.Object.Position, GameLoop.Current.Scenes.Find("door_out")!.Position) < 4);

        // The ring at the end asks once, and brings them up again.
        me.Use("ring_cellar").Press("BackClose").Game.Run(5);
        me.Use("ring_cellar").Press("Select");
        me.Until(() => TavroIslandManager.core!.currentIslandSOData!.id == "pawVillage").Arrive();
        Assert.DoesNotContain(Player.Save.Islands.islandInteractableObjectSaveData, record => record.islandID == "lostPropertyCellar");
    }

    [Fact]
    public void What_found_no_room_in_a_bag_comes_along_to_the_next_level_and_what_only_lay_about_does_not()
    {
        using var me = new Player().Begin();
        Descend(me, 1);
        // A negative free place means the bag is full. The loop ends only because further hoes
        // keep taking up places.
        while (Player.Save.Items.GetFreePlace("P_0") >= 0)
            Player.Save.Items.GetNewItemData("P_0", Item("hoeCopper"), 1);
        Give("honeyComb", 3);
        TavroItemObjectLootSpawner.Drop(Player.Avatar.Object.Position, [(Item("log"), 2)]);
        Descend(me, 2);
        // Single also proves that the logs stayed behind, as they were dropped on the ground and
        // never offered to the bag.
        Assert.Equal("honeyComb", Assert.Single(GameLoop.Current.Scenes.All<TavroItemObject>()).itemData.id);
        // Using up one hoe frees a place, and the waiting honeycombs must then go into the bag
        // without further help.
        Player.Save.Items.UseItemData("P_0", Item("hoeCopper"), 1);
        me.Until(() => me.Count("honeyComb") == 3);
    }

    [Fact]
    public void Nothing_in_a_level_stands_in_a_wall_and_nobody_on_pins()
    {
        using var me = new Player().Begin();
        Descend(me, 1);
        // Borrowed from the live level, so the sixty levels below are furnished by the same code
        // the game uses.
        var furnish = TavroDungeonMgr.core!.dungeon!.Furnish;
        for (int seed = 0; seed < 60; seed++)
        {
            // Depth runs from 1 to 5 and starts over: seed 4 gives 5, seed 5 gives 1, so each
            // depth gets twelve seeds.
            var maker = new DungeonGenerator { Furnish = furnish, Seed = seed, Depth = seed % 5 + 1 };
            var holder = new SceneObject("maker") { Components = { maker } }.Spawn();
            maker.Build();
            // Spread into an array so that furnishing happens once, although the result is
            // searched several times.
            SceneObject[] things = [.. furnish(maker, new Dictionary<DungeonCell, DungeonTheme>())];
            foreach (var thing in things)
                // Tape hangs where the doors are.
                if (thing.Components.OfType<TavroInteractableObject>().Any() && !thing.Name.StartsWith("tape", StringComparison.Ordinal))
                    Assert.True(maker.Model!.Rooms.Any(room => IsInside(thing.LocalPosition, room)), $"Level {seed}: {thing.Name}");
            foreach (var pins in things.Where(static thing => thing.Components.OfType<TavroInteractableObjectSpikeTrap>().Any()))
                foreach (var area in things.Where(static thing => thing.Components.OfType<TavroDungeonSpecialArea>().Any()))
                    Assert.All(area.Children, stray => Assert.True(
                        Vector3.Distance(area.LocalPosition + stray.LocalPosition, pins.LocalPosition) > 2, $"Level {seed}: {stray.Name} on {pins.Name}"));
            holder.Destroy();
        }

        // Rooms are flat, so their Y is the world's Z. A room from (0, 0) to (6, 4) accepts X
        // between 0.3 and 5.7 and Z between 0.2 and 3.8, edges excluded.
        static bool IsInside(Vector3 place, DungeonCell room) =>
            DungeonModel.Place(room) is var (min, max) && place.X > min.X + 0.3f && place.X < max.X - 0.3f && place.Z > min.Y + 0.2f && place.Z < max.Y - 0.2f;
    }

    /// <summary>
    /// Also works from inside the cellar, where it goes on to another depth without using the door.
    /// </summary>
    private static void Descend(Player me, int depth)
    {
        Assert.True(TavroIslandTeleporter.Travel(new(SOGameDatabase.core.GetIslandData("lostPropertyCellar")!) { Depth = depth }));
        me.Until(() => IsOnLevel(depth)).Arrive();
    }

    /// <summary>
    /// False while there is no manager or the level is still being made; the depth is read only
    /// after loading is complete.
    /// </summary>
    private static bool IsOnLevel(int depth) => TavroDungeonMgr.core is { IsDungeonLoadComplete: true } level && level.dungeon!.Depth == depth;

    private static void WalkTo(Player me, Vector3 goal)
    {
        var path = new NavPath();
        GameLoop.Current.Navigation.FindPath(Player.Avatar.Object.Position, goal, path);
        // The goal is added as a last corner, so the walk ends exactly there, and goes straight to
        // it if the path has no corners.
        foreach (var corner in path.Corners.Append(goal))
        {
            bool isThere = false;
            Player.Avatar.walk.MoveToTargetPosition(corner, () => isThere = true);
            // Loading ends the wait too, because a door may take the avatar away before he gets to
            // the corner.
            me.Until(() => isThere || TavroLoadingScreenController.core!.IsLoading);
        }
    }

    /// <summary>
    /// Tries twelve points, 30 degrees apart, on a circle of 1.3 around the thing, since its own
    /// spot may be blocked by itself. One complete path from where the avatar now stands is enough;
    /// a partial one does not count.
    /// </summary>
    private static bool IsReachable(SceneObject thing)
    {
        var path = new NavPath();
        for (int way = 0; way < 12; way++)
        {
            var (sin, cos) = MathF.SinCos(way * MathF.Tau / 12);
            if (GameLoop.Current.Navigation.Nearest(thing.Position + new Vector3(sin, 0, cos) * 1.3f, 0.4f, out var point)
                && GameLoop.Current.Navigation.FindPath(Player.Avatar.Object.Position, point, path) == PathStatus.Complete)
                return true;
        }
        return false;
    }
}
