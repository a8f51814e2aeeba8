using System.Numerics;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Rendering;
using Tavro.Game;

namespace Tavro.Content.Islands;

internal partial class FurnishedPlace
{
    private const float NearestMooring = 2.8f, FurthestMooring = 7, MooringOnLand = 4, Widens = 0.22f, DeepEnough = -0.7f, BuoySize = 0.8f, BuoyTop = 0.84f;

    /// <summary>
    /// Strings of small lamps hang from the two posts down to the water, one on each side of the way out: they lead there and bar nothing, from wherever one
    /// looks.
    /// </summary>
    private void AddWayLights(SceneObject way, SceneObject post, Vector2 outwards, Vector2 aside)
    {
        var foot = new Vector2(post.LocalPosition.X, post.LocalPosition.Z);
        var end = Moor(foot, outwards + aside * Widens, out bool isAfloat);
        SceneObject top = new("knot") { LocalPosition = new(0, post.Find<Model>()!.Mesh.Max.Y * 0.96f, 0) }, knot = new("knot") { LocalPosition = end };
        post.Children.Add(top);
        if (isAfloat)
        {
            // It takes the end of its cord along.
            knot.LocalPosition = new(0, BuoyTop, 0);
            Roots.Add(new("buoy")
            {
                LocalPosition = end - new Vector3(0, BuoyTop * BuoySize, 0), LocalScale = new(BuoySize),
                Components = { new Model(Kit.Mesh("Buoy", Flotsam.Buoy)), new Bob() },
                Children = { knot },
            });
        }
        else
            Roots.Add(knot);
        var cord = new TavroLineRendererQuadraticBerzier { yMinBendThreshold = -0.7f, yMaxBendThreshold = -0.7f, segment = 12, colour = Ink.Hex(0x5A4030) };
        cord.SetTarget(top, knot, FurthestMooring);
        Roots.Add(new("way lights") { LocalPosition = post.LocalPosition, Components = { cord, new LampString(cord, way.Find<TavroIslandTeleporter>()!) } });
    }

    /// <summary>At a buoy where the water is deep enough for one, or else on the ground.</summary>
    private Vector3 Moor(Vector2 foot, Vector2 way, out bool isAfloat)
    {
        for (float far = NearestMooring; far <= FurthestMooring; far += 0.4f)
            if (foot + way * far is var place && Builder.Plan.Inland(place.X, place.Y) < DeepEnough)
            {
                isAfloat = true;
                return new(place.X, BuoyTop * BuoySize, place.Y);
            }
        isAfloat = false;
        return OnGround(foot + way * MooringOnLand) + Vector3.UnitY * 0.15f;
    }
}

/// <summary>Small lamps along a cord. They burn while one can leave there.</summary>
internal sealed class LampString(TavroLineRendererQuadraticBerzier cord, TavroIslandTeleporter way) : Effect
{
    private const float Size = 0.085f, Halo = 0.3f;
    private const int Count = 8;

    private static readonly Vector3 _dark = Ink.Hex(0x6E6A70);

    public override void Draw(Brush brush)
    {
        // By day one sees that they burn; by night one sees by them.
        float night = Math.Clamp(GameLoop.Current.Scenery.Sky.Lamps, 0.25f, 1);
        for (int i = 0; i < Count; i++)
        {
            var place = cord.At((i + 0.5f) / Count) - new Vector3(0, Size, 0);
            brush.Shine = false;
            brush.Glow(place, Size, way.IsOpen ? FurnitureParts.Lamplight : _dark, 1, 0.75f);
            brush.Shine = true;
            if (way.IsOpen)
                brush.Glow(place, Halo, FurnitureParts.Lamplight, 0.28f * night);
        }
    }
}
