using System.Numerics;
using Tavro.Engine;
using Tavro.Game;
using Xunit.Abstractions;

namespace Tavro.Content.Tests.Islands;

/// <summary>The edge of the sea is where nobody builds walls, and where everybody strolls.</summary>
public class ShoreTests(ITestOutputHelper output)
{
    private const float Dry = 0.1f, Sea = -0.3f, Apart = 1, Near = 1.5f;

    private static readonly Vector2[] _keys = [Vector2.UnitX, Vector2.UnitY, -Vector2.UnitX, -Vector2.UnitY];

    [Theory]
    [InlineData("thunderbunnFarm")]
    [InlineData("pawVillage")]
    [InlineData("upriverField")]
    [InlineData("westPawField")]
    [InlineData("oddSockCove")]
    [InlineData("hatstandPeak")]
    [InlineData("homingLight")]
    public void Whoever_strolls_along_the_shore_gets_away_from_it(string island)
    {
        using var me = new Player().Begin();
        if (TavroIslandManager.core!.currentIslandSOData!.id != island)
            me.TravelInPeace(island);
        foreach (var portal in GameLoop.Current.Scenes.All<TavroIslandTeleporter>())      // nobody shall leave by another way
            portal.Object.Destroy();
        var chance = new Rng(1);
        var shore = FindShore();
        var traps = new List<Vector3>();
        foreach (var place in shore)
        {
            Player.Avatar.Teleport(place);
            for (int leg = 0; leg < 4; leg++)
            {
                float way = chance.Range(0, MathF.Tau);
                Walk(me, new(MathF.Cos(way), MathF.Sin(way)), 0.8f);
            }
            var stuck = Player.Avatar.Object.Position;
            if (!Array.Exists(_keys, key => Walk(me, key, 0.4f) > 0.6f))
                traps.Add(stuck);
        }
        output.WriteLine($"{shore.Count} places, {traps.Count} traps: {string.Join(' ', traps)}");
        Assert.True(shore.Count > 20);
        Assert.Empty(traps);
    }

    [Theory]
    [InlineData("upriverField")]
    [InlineData("westPawField")]
    public void Nobody_walks_out_onto_the_water(string island)
    {
        const float step = 0.7f;
        using var me = new Player().Begin().TravelInPeace(island);
        foreach (var portal in GameLoop.Current.Scenes.All<TavroIslandTeleporter>())
            portal.Object.Destroy();
        var land = GameLoop.Current.Scenery.Landscape!;
        var atSea = new List<Vector3>();
        foreach (var place in FindShore())
            foreach (var key in _keys)
            {
                Player.Avatar.Teleport(place);
                Walk(me, key, 0.8f);
                var end = Player.Avatar.Object.Position;
                // Dry land is never farther than a step.
                if (land.HeightAt(end.X, end.Z) < 0 && !Enumerable.Range(0, 16)
                    .Select(way => MathF.SinCos(way * MathF.Tau / 16))
                    .Any(way => land.HeightAt(end.X + way.Sin * step, end.Z + way.Cos * step) > 0))
                    atSea.Add(end);
            }
        Assert.Empty(atSea);
    }

    /// <summary>The rock that falls into the sea led him along its side, and from down there nothing leads back.</summary>
    [Fact]
    public void Nobody_slips_into_the_sea_where_a_cliff_begins()
    {
        using var me = new Player().Begin().TravelInPeace("hatstandPeak");
        Player.Avatar.Teleport(new(-16.5f, 0.1f, 27.5f));      // south of the rink
        foreach (var way in (ReadOnlySpan<Vector2>)[-Vector2.UnitY, Vector2.UnitX, -Vector2.UnitX, -Vector2.UnitY])
            Walk(me, way, 0.8f);
        Assert.True(Player.Avatar.Object.Position.Y > Sea, $"He is at {Player.Avatar.Object.Position}.");
    }

    /// <summary>A tree stood so near the rock beside the path that one slid in between, and never out again.</summary>
    [Fact]
    public void Whoever_leans_against_the_rock_of_Hatstand_Peak_gets_away_from_it()
    {
        using var me = OnThePeak(new(16, 0, -2));
        Walk(me, Vector2.Normalize(new(1, -1)), 1.2f);
        Assert.Contains(_keys, key => Walk(me, key, 0.25f) > 0.6f);
    }

    [Theory]
    [InlineData(8.67f, 29.6f, 5, 27)]      // one slides into there from above
    [InlineData(-14.00416f, 19.13182f, -11, 17)]      // behind the snowman at the rink
    public void Whoever_is_caught_is_back_where_he_came_from(float x, float z, float fromX, float fromZ)
    {
        using var me = OnThePeak(new(fromX, 0, fromZ));
        var from = Player.Avatar.Object.Position;
        Player.Avatar.Teleport(new(x, 0, z));
        Walk(me, Vector2.UnitX, 1.7f);
        Assert.InRange(Vector3.Distance(from, Player.Avatar.Object.Position), 0, 2);
    }

    /// <summary>Only from his second step on was he held at the rim.</summary>
    [Fact]
    public void Whoever_is_put_at_the_rim_of_the_summit_does_not_step_off_it()
    {
        using var me = OnThePeak(new(-2, 0, -17));
        Player.Avatar.Teleport(new(-9.7f, 0, -25.5f));      // behind the boat lift
        float height = Player.Avatar.Object.Position.Y;
        Walk(me, Vector2.UnitY, 1.2f);
        Assert.Equal(height, Player.Avatar.Object.Position.Y, 0.5f);
    }

    /// <summary>He slid up and down there, and that counted as getting on.</summary>
    [Fact]
    public void Whoever_slides_up_and_down_between_rocks_is_let_out()
    {
        using var me = OnThePeak(new(-2, 0, -17));
        Player.Avatar.Object.Position = new(-10.699532f, 9.290428f, -25.676702f);
        Assert.True(Walk(me, -Vector2.UnitY, 4) > 2);
    }

    private static Player OnThePeak(Vector3 place) => new Player().Begin().TravelInPeace("hatstandPeak").StandAt(place, default);

    /// <summary>He went on along its foot and came out at the summit, which nobody reaches without a ticket.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    public void Nobody_gets_round_Hatstand_Peak_through_the_water(int side)
    {
        using var me = new Player().Begin().TravelInPeace("hatstandPeak");
        float south = Player.Avatar.Object.Position.Z;
        Walk(me, new(side, 0), 7);
        for (int i = 0; i < 5; i++)
        {
            Walk(me, Vector2.Normalize(new(side, 1)), 1.5f);
            Walk(me, Vector2.UnitY, 1.5f);
        }
        var end = Player.Avatar.Object.Position;
        Assert.True(GameLoop.Current.Navigation.Nearest(end, 1.5f, out _), $"He stands at {end}, and came from {south:F0}.");
    }

    /// <summary>What closes the foot of the cliffs was as low as a step: from its top one fell into the sea behind the mountain, and never came out.</summary>
    [Theory]
    [InlineData(-23.6f, 23.1f, -1, -1)]      // beside the rink
    [InlineData(28, 11, 1, -1)]      // behind the locked chest
    [InlineData(-12, -25, -1, 0)]      // from the summit, beside the boat lift
    public void Nobody_goes_to_sea_over_the_foot_of_a_cliff(float x, float z, int east, int north)
    {
        using var me = new Player().Begin().TravelInPeace("hatstandPeak");
        Player.Avatar.Teleport(new(x, 0, z));
        Walk(me, Vector2.Normalize(new(east, north)), 4);
        var end = Player.Avatar.Object.Position;
        Assert.True(GameLoop.Current.Navigation.Nearest(end, 1.5f, out _), $"He stands at {end}.");
    }

    /// <summary>Whoever stands in a crowd is eased out of it. From a pier he fell, and walked about on the bottom of the sea.</summary>
    [Fact]
    public void Nobody_is_crowded_off_a_pier()
    {
        using var me = new Player().Begin().TravelInPeace("oddSockCove");
        Player.Avatar.Teleport(new(6.7f, 0, 16.8f));
        var place = Player.Avatar.Object.Position;
        foreach (float east in (ReadOnlySpan<float>)[0.1f, 0.2f, 0.3f])
            GameLoop.Current.Pools.Game.Spawn(SOGameDatabase.core.GetUnitData("monster_kingCobra")!.unitObject!, place + new Vector3(east, 0, 0));
        me.Game.Run(1.5);
        Assert.InRange(Player.Avatar.Object.Position.Y, place.Y - 0.2f, place.Y + 0.2f);
    }

    /// <summary>Dry places with the sea before them, where somebody may walk.</summary>
    private static List<Vector3> FindShore()
    {
        var land = GameLoop.Current.Scenery.Landscape!;
        float half = land.Painting.Size / 2 - Near;
        var found = new List<Vector3>();
        for (float z = -half; z < half; z += Apart)
            for (float x = -half; x < half; x += Apart)
                if (land.HeightAt(x, z) > Dry && Array.Exists(_keys, way => land.HeightAt(x + way.X * Near, z + way.Y * Near) < Sea)
                    && new Vector3(x, land.HeightAt(x, z), z) is var place && GameLoop.Current.Navigation.Nearest(place, Apart, out _))
                    found.Add(place);
        return found;
    }

    /// <summary>Goes that way for so long and tells how far that has led.</summary>
    private static float Walk(Player me, Vector2 way, float seconds)
    {
        var from = Player.Avatar.Object.Position;
        var input = me.Game.Loop.Input.Players[0];
        input.Push("MoveX", way.X);
        input.Push("MoveY", way.Y);
        me.Game.Run(seconds);
        input.Push("MoveX", 0);
        input.Push("MoveY", 0);
        return Vector3.Distance(from, Player.Avatar.Object.Position);
    }
}
