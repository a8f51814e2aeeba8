/*
 * Moves players in and out of regions and compares the name of the current region with the last
 * music cue. The game has to run for a while after each teleport before either is read. One test
 * needs two players, because a region counts only when both are in it; the other shows that a
 * region can wait for a building.
 */
using Tavro.Content.Islands;
using Tavro.Engine;
using Tavro.Game;

namespace Tavro.Content.Tests.Islands;

/// <summary>Parts of an island that have a light, music and a name of their own.</summary>
public class RegionTests
{
    private static string? Region => TavroIslandManager.core!.CurrentRegion?.Object.Name;

    [Fact]
    public void Whoever_walks_into_the_fort_hears_its_band_and_reads_its_name_once()
    {
        using var me = new Player(players: 2).Begin();
        me.TravelTo("upriverField");
        // The plan's column and row become a place in the world; its Y is used as Z below.
        var fort = PlanFile.Of("upriverField").World(84, 33);
        Assert.Equal(("spoonhenge", "mus_reach_tea"), (Region, Player.Mood.lastMusicCue));      // there is the ring

        Player.Avatar.Teleport(new(fort.X, 1, fort.Y));
        me.Game.Run(1.5);
        Assert.Equal("mus_reach", Player.Mood.lastMusicCue);      // the other one is still outside
        TavroPlayerController.core!.players[1].character!.Teleport(new(fort.X + 1, 1, fort.Y));
        me.Game.Run(3);
        Assert.Equal(("rivero_fort", "mus_reach_camp", true), (Region, Player.Mood.lastMusicCue, me.Reads("Rivero Fort")));
        // Night changes nothing inside the fort, while the field around it has a night cue of its
        // own, as the next steps show.
        Player.Clock.JumpTime(TGC.TimeEvent.Night);
        Assert.Equal("mus_reach_camp", Player.Mood.lastMusicCue);

        // Another name takes the place of the fort's. If coming back announced the fort again,
        // this one would no longer be read at the end.
        TavroWorldNews.PlaceNamed.Raise("Elsewhere");
        // Only the first player leaves, and that is enough to end the region for both.
        Player.Avatar.Teleport(new(fort.X - 12, 1, fort.Y));
        me.Game.Run(1.5);
        Assert.Equal("mus_reach_night", Player.Mood.lastMusicCue);
        Player.Avatar.Teleport(new(fort.X, 1, fort.Y));
        me.Game.Run(1.5);
        Assert.Equal(("rivero_fort", true), (Region, me.Reads("Elsewhere")));
    }

    [Fact]
    public void The_band_plays_once_there_is_a_bandstand()
    {
        using var me = new Player().Begin();
        me.TravelTo("pawVillage");
        var site = GameLoop.Current.Scenes.Find("site_bandstand")!;
        Player.Avatar.Teleport(site.Position + new System.Numerics.Vector3(0, 0, 4));
        me.Game.Run(1.5);
        Assert.Equal("mus_pawport", Player.Mood.lastMusicCue);
        // Standing at the empty site gave the village's cue, so the building alone makes the
        // difference here.
        site.Find<TavroInteractableObjectBuilder>()!.BuildComplete();
        me.Game.Run(1.5);
        Assert.Equal("mus_pawport_band", Player.Mood.lastMusicCue);
    }
}
