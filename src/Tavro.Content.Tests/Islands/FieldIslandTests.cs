/*
 * Plays through the islands in a running game and checks that their walkable ground agrees with
 * what is open. A test begins a player, brings the avatar to an island by travel or teleport,
 * pushes movement input for some game time, and then reads positions or asks the navigation for
 * paths. Places lists what stands on the current island and IsReachable measures from where the
 * avatar is now, so both are asked after the journey has ended. Everything goes through the static
 * Player and GameLoop.Current, so a player must have begun first.
 */
using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Physics;
using Tavro.Game;

namespace Tavro.Content.Tests.Islands;

/// <summary>The islands to which one sails: everything on them can be walked up to, and what is behind a lost way cannot until it is found.</summary>
public class FieldIslandTests
{
    /// <summary>
    /// Each row gives an island, the object that bars its lost way, and exactly the places that
    /// must be out of reach before it yields. An unreachable place that is not listed fails the
    /// test as surely as a listed one that can be reached.
    /// </summary>
    [Theory]
    [InlineData("upriverField", "bridge_north", "boulder", "teapot", "sugar_castle", "portal_peak")]
    [InlineData("westPawField", "gate_jelly", "relic_pillar_1")]
    [InlineData("oddSockCove", "bridge_chest", "chest_cove")]
    public void Whoever_arrives_can_walk_to_everything_except_beyond_a_lost_way(string island, string way, params string[] beyond)
    {
        using var me = new Player().Begin();
        me.TravelTo(island);
        Assert.Equal([.. beyond.Order()], Places(island).Where(place => !IsReachable(place)).Select(place => place.Name).Order());

        var thing = GameLoop.Current.Scenes.Find(way)!;
        if (thing.Find<TavroInteractableObjectBridge>() is { } bridge)
            bridge.Activate(Player.Avatar);
        else
            thing.Active = false;
        me.Game.Run(0.5);
        string[] shut = island == "upriverField" ? ["portal_peak"] : [];      // the boulder
        Assert.Equal(shut, Places(island).Where(place => !IsReachable(place)).Select(place => place.Name));
    }

    [Fact]
    public void Nobody_falls_off_the_back_of_the_mountain()
    {
        using var me = new Player().Begin();
        TavroIslandTeleporter.Travel(new(SOGameDatabase.core.GetIslandData("hatstandPeak")!, TavroTeleportPositions.TeleportDirection.NorthWest));
        me.Until(() => TavroIslandManager.core!.currentIslandSOData!.id == "hatstandPeak").Arrive();
        TavroIslandSpawnerMgr.core?.Deactivate();
        var top = Player.Avatar.Object.Position;
        List<string> falls = [];
        // Tries 54 pushes of five seconds: six starts from 4 units west to 16 east of the arrival
        // point, each with nine headings from due west over north to due east. For way 2 the angle
        // is 45 degrees, so both axes get about 0.71.
        for (int step = -1; step < 5; step++)
            for (int way = -4; way <= 4; way++)
            {
                Player.Avatar.Teleport(GameLoop.Current.Physics.SnapToGround(top + new Vector3(step * 4, 0, 0)));
                float height = Player.Avatar.Object.Position.Y;
                var (east, north) = MathF.SinCos(way * MathF.PI / 8);
                GameLoop.Current.Input.Players[0].Push("MoveX", east);
                me.Game.Push("MoveY", north, 5);      // he glides along the rim for a while before it throws him off
                if (Player.Avatar.Object.Position.Y < height - 4)
                    falls.Add($"{step} {way}: {Player.Avatar.Object.Position}");
            }
        Assert.Empty(falls);
    }

    [Fact]
    public void Whoever_pushes_against_a_mountain_stands_still()
    {
        using var me = new Player().Begin();
        me.TravelTo("hatstandPeak");
        Player.Avatar.Teleport(new(18.8f, 0, -12.9f));      // in a fold of it
        me.Game.Loop.Input.Players[0].Push("MoveX", 1);
        me.Game.Run(1.5);
        // Adds up the distance of each single step, so trembling back and forth counts too,
        // although it would leave the end position unchanged.
        float steps = 0;
        for (int i = 0; i < 30; i++)
        {
            var before = Player.Avatar.Object.Position;
            me.Game.Run(GameLoop.StepTime);
            steps += Vector3.Distance(before, Player.Avatar.Object.Position);
        }
        Assert.InRange(steps, 0, 0.05f);
    }

    /// <summary>Beside the lever the path leads down along a rock. At its foot he was taken for somebody who falls behind the mountain.</summary>
    [Fact]
    public void Nobody_is_put_back_who_walks_along_the_foot_of_a_rock()
    {
        using var me = new Player().Begin();
        me.TravelTo("hatstandPeak");
        Player.Avatar.Teleport(new(-16.3f, 0, 6.2f));
        me.Game.Loop.Input.Players[0].Push("MoveX", -0.7f);
        me.Game.Loop.Input.Players[0].Push("MoveY", -0.7f);
        float longest = 0;
        for (int i = 0; i < 120; i++)
        {
            var before = Player.Avatar.Object.Position;
            me.Game.Run(GameLoop.StepTime);
            longest = MathF.Max(longest, Vector3.Distance(before, Player.Avatar.Object.Position));
        }
        // The lower bound proves that he walked at all; the upper one catches being put back,
        // which shows as one step far longer than the rest.
        Assert.InRange(longest, 0.05f, 0.3f);
    }

    [Fact]
    public void Every_open_way_has_one_back_and_the_cove_waits_for_the_story()
    {
        using var me = new Player().Begin();
        Dictionary<string, string[]> ways = [];
        Player.Save.Story.SetEventSelfSwitch(TavroSavePlayer.MainEvent, (int)TGC.EventSelfSwitch.Switch_B);      // there is room in the cottage
        Queue<string> ahead = new(["pawVillage"]);
        while (ahead.TryDequeue(out string? island))
        {
            // Ways lead back to islands already seen, so without this check the queue would never
            // run empty.
            if (ways.ContainsKey(island))
                continue;
            me.Game.GoTo(island);
            ways[island] = [.. GameLoop.Current.Scenes.All<TavroIslandTeleporter>().Where(portal => portal.IsOpen).Select(portal => portal.Island)];
            foreach (string next in ways[island])
                ahead.Enqueue(next);
        }
        Assert.Equal(["hatstandPeak", "pawVillage", "thunderbunnFarm", "umbrellaCottage", "upriverField", "westPawField"], ways.Keys.Order());
        Assert.Empty(ways.SelectMany(island => island.Value.Where(next => !ways[next].Contains(island.Key)).Select(next => $"{next} has no way back to {island.Key}")));
    }

    /// <summary>
    /// The collection expression copies the list at once, so it shows the island as it is at the
    /// call.
    /// </summary>
    private static IEnumerable<SceneObject> Places(string island) =>
        [.. Player.World.Objects.Where(item => item is not (TavroInteractableObjectVirtualCamera or TavroInteractableObjectBridge
            or TavroInteractableObjectVegetation)).Select(item => item.Object).Where(item => !item.Name.StartsWith("goose", StringComparison.Ordinal)),
            .. GameLoop.Current.Scenes.All<TavroIslandTeleporter>().Select(portal => portal.Object)];

    /// <summary>Some place around it, no farther than an arm and a step.</summary>
    private static bool IsReachable(SceneObject thing)
    {
        // Tries twelve points 30 degrees apart at the object's own reach, or at 1 where it has no
        // interactable component. A point counts if walkable ground lies within 0.5 of it and the
        // path there is complete; a partial path is not enough.
        var (navigation, path) = (GameLoop.Current.Navigation, new NavPath());
        for (int way = 0; way < 12; way++)
        {
            var (sin, cos) = MathF.SinCos(way * MathF.Tau / 12);
            float reach = thing.Find<TavroInteractableObject>()?.Reach ?? 1;
            if (navigation.Nearest(thing.Position + new Vector3(sin, 0, cos) * reach, 0.5f, out var point)
                && navigation.FindPath(Player.Avatar.Object.Position, point, path) == PathStatus.Complete)
                return true;
        }
        return false;
    }
}
