/*
 * Builds a small island wholly from numbers in code. Inland gives the outline, Height shapes the
 * ground from it and from the distance to the paths, and the building methods place things on that
 * ground through one shared IslandBuilder. Build runs them in order: the fixed things of yard,
 * field and shore come first and mark their ground, then wood and meadow are scattered. The
 * finished roots are handed over only at the end.
 */
using System.Numerics;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Physics;
using Tavro.Engine.Rendering;
using Tavro.Game;
using static System.MathF;

namespace Tavro.Content.Islands;

/// <summary>A small island with a bit of everything: a house, a field, a wood and a shore. Here the look of the game is proven.</summary>
public sealed class LookIsland : GroundPlan
{
    public const string Scene = "Scene_Look";

    private static readonly string[] _beds = ["cabbage_green", "tomato_red", "pumpkin_orange"];

    private readonly IslandBuilder _island;
    private readonly Flora _flora;

    private LookIsland()
    {
        _island = new IslandBuilder(this, seed: 12);
        _flora = new Flora(_island);
    }

    public override float Size => 64;

    /// <summary>
    /// Points are x and z. Each branch starts at a point of an earlier path, so move both together.
    /// Height asks for the distance to these lines: moving the last path also moves the ramp up the
    /// terrace.
    /// </summary>
    protected override Vector2[][] Paths { get; } =
    [
        [new(-5.6f, -2.2f), new(-5.1f, -0.8f), new(-2.6f, 0.6f), new(-0.6f, 3f), new(0.2f, 6f), new(0.4f, 9.5f)],
        [new(-2.6f, 0.6f), new(0.5f, -0.8f), new(2.2f, -1.8f)],
        [new(-2.6f, 0.6f), new(-7f, 2.2f), new(-11f, 1.6f), new(-16f, 3f)],
        [new(0.5f, -0.8f), new(0.4f, -4f), new(1.2f, -8f), new(1.3f, -11.3f), new(5f, -12.6f), new(13f, -11.5f)],
    ];

    public override float Inland(float x, float z)
    {
        // An oval around (0, -8), 25 wide to each side and 15.4 deep, with noise to fray it.
        // Without the noise the middle gives 15, (12.5, -8) gives 7.5 and (0, 7.4) gives 0, the
        // waterline; the sea is negative.
        float reach = new Vector2(x / 25, (z + 8) / 15.4f).Length();
        return (1 - reach) * 15 + (Noise.Smooth(x * 0.16f + 5, z * 0.16f) - 0.5f) * 4.2f;
    }

    /// <summary>A beach, a gentle yard, and a terrace behind it that only the path climbs.</summary>
    public override float Height(float x, float z)
    {
        float inland = Inland(x, z);
        // Both branches give 0 at the waterline, so the beach runs into the sea without a step.
        // The sea floor stops falling at -2.2, and the land levels off towards 0.85.
        float height = inland < 0 ? Math.Max(inland * 0.34f, -2.2f) : 0.85f * (1 - Exp(-inland * 0.42f));
        // The bumps fade in from the shore and have full strength from an inland of 3.3 on, so
        // they do not shift the waterline.
        height += (Noise.Smooth(x * 0.22f, z * 0.22f + 9) - 0.5f) * 0.3f * Math.Clamp(inland * 0.3f, 0, 1);
        float terrace = Step(-9.6f, -10.6f, z + (Noise.Smooth(x * 0.25f, 3) - 0.5f) * 3.4f) * Step(0, 3, inland);
        // Near the path the ramp takes the place of the terrace's edge. Away from it the 1.9 rise
        // happens within about one metre around z -10; where the ramp is full, it is spread from z
        // -7 to -14. Between 1.2 and 2.4 from the path the two blend.
        float ramp = Step(2.4f, 1.2f, PathDistance(x, z)) * Step(-17, -8f, z);
        return height + 1.9f * (terrace * (1 - ramp) + ramp * Step(-7f, -14f, z));
    }

    public static IEnumerable<float> Build(List<SceneObject> roots) => Build(roots, withActors: true);

    public static IEnumerable<float> Build(List<SceneObject> roots, bool withActors)
    {
        // Nothing is built until the caller steps through the result, and the roots arrive only
        // after the step that follows 0.8, so it must be run to its end. The numbers are the share
        // that is done.
        var look = new LookIsland();
        yield return 0.2f;
        look.BuildYard();
        look.BuildField(5.2f, -2.6f);
        look.BuildShore();
        yield return 0.4f;
        look.PlantWood();
        yield return 0.6f;
        look.PlantMeadow();
        yield return 0.8f;
        roots.AddRange(look._island.Roots);
        if (withActors)
            roots.Add(LookActors.Stage(look));
    }

    private void BuildYard()
    {
        var house = _island.Put("House", Props.House, -5.6f, -5.3f, radius: 3.1f, lift: -0.05f, solid: new(5.1f, 4, 3.7f));
        // Door, lamp and smoke hang on named points of the house's mesh and follow it when the
        // model changes; the two lights at x ±1.8 are plain numbers and do not.
        house.Children.Add(IslandBuilder.HouseDoor(house.Find<Model>()!.Mesh.Sockets["hinge"]));
        var sockets = house.Find<Model>()!.Mesh.Sockets;
        IslandBuilder.Light(house, sockets["lamp"], Ink.Hex(0xFFAE5C), 4.2f);
        IslandBuilder.Light(house, new(-1.8f, 1, 2.3f), Ink.Hex(0xFF9E4C), 2.6f);
        IslandBuilder.Light(house, new(1.8f, 1, 2.3f), Ink.Hex(0xFF9E4C), 2.6f);
        house.Children.Add(new SceneObject("smoke") { LocalPosition = sockets["smoke"], Components = { new Smoke() } });

        _island.Put("Well", Props.Well, -10.3f, -1.9f, 12, radius: 1, solid: new(1.7f, 2, 1.7f));
        _island.Put("SellingBox", Props.SellingBox, -1.4f, -2.9f, -8, solid: new(1.4f, 1, 0.9f));
        _island.Put("Signpost", Props.Signpost, 1.2f, 1.2f, 8, radius: 0.35f, solid: new(0.3f, 2, 0.3f));
        var teleporter = _island.Put("Teleporter", () => Props.Teleporter(isAwake: true), -9.4f, 3.9f, radius: 1.7f);
        IslandBuilder.Light(teleporter, Vector3.UnitY, Ink.Hex(0x3FAFA8), 3.6f);
        foreach (var (x, z, yaw) in ((float, float, float)[])[(-3.1f, 1.9f, 20), (1.7f, -0.9f, -160), (-7.7f, -0.7f, 0), (1.6f, 4.6f, 180)])
            FurnitureParts.HangLantern(_island.Put("Lamp post", Props.LampPost, x, z, yaw, radius: 0.35f, solid: new(0.3f, 2, 0.3f)));
    }

    /// <summary>Four rows of crops at four ages, the lower two freshly watered, and a fence around them.</summary>
    private void BuildField(float left, float top)
    {
        Shape Bed()
        {
            var bed = new Shape();
            var plants = new Rng(3);
            for (int row = 0; row < 4; row++)
                for (int column = 0; column < 6; column++)
                {
                    var at = new Vector3(column, 0, row);
                    // A plot joins its neighbours only where there is one: row 0, column 0 has
                    // South and East.
                    var joined = (row > 0 ? PlotSides.North : 0) | (row < 3 ? PlotSides.South : 0)
                        | (column > 0 ? PlotSides.West : 0) | (column < 5 ? PlotSides.East : 0);
                    bed.Add(Fields.Soil(row > 1, joined), Matrix4x4.CreateTranslation(at));
                    // Two plants stand corner to corner in each plot. Their age is 2, 2, 1, 0 for
                    // rows 0 to 3, as the cap makes the first two rows alike.
                    for (int half = 0; half < 2; half++)
                        bed.Add(
                            Crops.Make(_beds[column / 2], Math.Min(3 - row, 2)), Matrix4x4.CreateScale(0.8f) * Matrix4x4.CreateRotationY(plants.Range(0, Tau))
                                * Matrix4x4.CreateTranslation(at + new Vector3(half * 0.46f - 0.23f, 0.05f, half * 0.3f - 0.15f)));
                }
            return bed;
        }
        // Measured at one point for the whole field, which lies flat: it needs level ground. The
        // fences use it too and end up 0.03 below the ground there.
        float height = Height(left + 2.5f, top + 2) + 0.05f;
        _island.Roots.Add(new SceneObject("field")
        {
            LocalPosition = new(left, height, top),
            Components = { new Model(Kit.Mesh("Field", Bed)) },
        });
        _island.Painting.Dab(left + 2.5f, top + 1.5f, 4.6f, 3.4f, Ink.Mix(Ink.Soil, Ink.Path, 0.45f), 0.95f, multiplies: false);
        // A row of overlapping circles follows the long field more closely than a single one
        // would.
        for (int i = 0; i < 8; i++)
            _island.Take(left + i * 0.72f, top + 1.5f, 2.35f);

        foreach (var (x, z, yaw, length) in ((float, float, float, float)[])[
            (2.5f, -1.1f, 0, 7f), (6f, 1.5f, 90, 5.2f), (3.6f, 4.1f, 0, 4.8f), (-1, 3.2f, 90, 1.8f),
        ])
        {
            // The fence leaves the south-west corner open: the west side stands only from z 2.3 to
            // 4.1, and the south side begins at x 1.2.
            var fence = new SceneObject("fence") { LocalPosition = new(left + x, height - 0.08f, top + z), Yaw = yaw, Layer = Layers.Buildings };
            fence.Components.Add(new Model(Kit.Mesh($"Fence {length}", () => Props.Fence(length))));
            fence.Components.Add(Hull.StandingBox(new(length, 1, 0.15f)));
            _island.Roots.Add(fence);
        }
    }

    private void BuildShore()
    {
        // Pier and boat get their height from the water at 0, not from the ground below, and go
        // straight to the roots; so the landing is marked by hand.
        var pier = new SceneObject("pier")
        {
            LocalPosition = new(0.5f, 0, 6.6f), Layer = Layers.Terrain,
            Components = { new Model(Kit.Mesh("Pier", () => Props.Pier(17))) },
        };
        var boat = new SceneObject("boat")
        {
            LocalPosition = new(4.3f, -0.06f, 7.8f), Yaw = 68,
            Components = { new Model(Kit.Mesh("Boat", Props.Boat)), new Bob() },
        };
        _island.Roots.AddRange([pier, boat]);
        _island.Take(0.5f, 7.2f, 1.6f);
        foreach (var (x, z, seed) in ((float, float, int)[])[(8.2f, 4.6f, 200), (11.6f, 3.4f, 30), (-4.6f, 4.5f, 160), (-14f, 3.4f, 100)])
            _island.Put($"Palm {seed}", () => Props.Palm(seed), x, z, seed, radius: 0.6f, solid: new(0.5f, 3, 0.5f));
        _island.Put("Chest", Props.Chest, 5.2f, 4.9f, -24, radius: 0.55f, solid: new(0.9f, 0.9f, 0.6f));
    }

    private void PlantWood()
    {
        // A few chosen trees frame the yard.
        foreach (var (x, z, kind, size) in ((float, float, int, float)[])[(-10.6f, -6.4f, 0, 1.2f), (-0.6f, -7.6f, 3, 1.1f), (-13.2f, 0.2f, 1, 1.1f),
            (11.9f, -5.4f, 1, 1.1f), (4.2f, -7.6f, 0, 0.95f), (8.2f, -7.2f, 2, 1.15f)])
        {
            // The kind is an index into the flora's trees. The cherry is 3, and the petals below
            // repeat its place, so move both.
            _island.PlantTree(_flora.Trees[kind], x, z, size);
            _island.Take(x, z, 1.2f);
        }
        // Petals fall from the cherry by the house.
        _island.Roots.Add(new SceneObject("petals")
        {
            LocalPosition = At(-0.6f, -7.6f) + new Vector3(0, 2.6f, 0), Components = { new Emitter(Particles.Petals) },
        });
        _island.Scatter(
            300, 1.15f, (x, z) => z < -9.5f || Abs(x) > 12 ? Lush(x, z) * Step(0.3f, 0.5f, Noise.Smooth(x * 0.3f, z * 0.3f + 4)) : 0, _flora.PlantTree);
    }

    private void PlantMeadow()
    {
        _island.Scatter(60, 0.8f, (x, z) => Lush(x, z) * (z < -8 || Abs(x) > 11 ? 0.6f : 0.05f), _flora.PlantBush);
        // The first condition that fits decides: a path has no rocks, and a low beach at x 13 gets
        // 0.3, not 0.1, because the sides are asked first.
        _island.Scatter(90, 0.6f, (x, z) => PathDistance(x, z) < 1.2f ? 0 : z < -8 || Abs(x) > 11 ? 0.3f : Height(x, z) < 0.3f ? 0.1f : 0.02f, _flora.PutRock);
        _flora.GrowMeadow(flowers: 550, grass: 1250);
    }
}
