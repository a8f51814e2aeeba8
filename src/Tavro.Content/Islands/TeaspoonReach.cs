/*
 * Builds the island upriverField from a table of colours, plants and hills. Build sets two crossed
 * spoons over the way and a ring of spoons with lintels, treads the yard of the fort, lets the
 * plants grow, and then strews spoons and reeds. The methods that place things change one shared
 * DrawnIsland and return nothing. Its roots go into the caller's list in the last step, and the
 * chalk fort after them.
 */
using System.Numerics;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Rendering;
using static System.MathF;

namespace Tavro.Content.Islands;

/// <summary>Teaspoon Reach: where one wakes up. The river comes out of a teapot, and every spoon that was ever missing lies on its banks.</summary>
internal static class TeaspoonReach
{
    /// <summary>
    /// The first hill has the same middle as the henge, (62, 30), and the second lies under the
    /// fort at (84.2, 35). Whoever moves one must move the other.
    /// </summary>
    private static readonly Land _land = new()
    {
        Grass = Ink.Hex(0x74B06B), GrassDeep = Ink.Hex(0x4A9470), GrassSun = Ink.Hex(0xB9D27E), Sand = Ink.Hex(0xD9D2C3), SandWet = Ink.Hex(0x9DA19E),
        Path = Ink.Hex(0xC9BBA2), PathDry = Ink.Hex(0xE6DCC6), Paving = Ink.Hex(0xAFB4B8), Beach = PaintGravel,
        Trees = [("Birch 1", () => Trees.Birch(1)), ("Reach tree", () => Props.Tree(6, Ink.Hex(0x4A9470), Ink.Hex(0xC6DB7C))),
            ("Willow", () => Trees.Willow(2)), ("White blossom", () => Props.Tree(4, Ink.Hex(0xDFC6D8), Ink.Hex(0xFFF6F2)))],
        Bushes = [("Reach bush 1", () => Props.Bush(1, Ink.Hex(0x8C9CF0))), ("Reach bush 2", () => Props.Bush(2, Ink.Cream))],
        Rocks = [("Rock 1", () => Props.Rock(1)), ("Sugar 1", () => Cutlery.SugarLumps(1)), ("Sugar 2", () => Cutlery.SugarLumps(2))],
        Flowers =
        [
            ("Flowers 1", () => Props.Flowers(1, Vector3.One, Ink.Gold)), ("Flowers 4", () => Props.Flowers(4, Ink.Hex(0x8C9CF0), Ink.Cream)),
            ("Lilac", () => Props.Flowers(5, Ink.Hex(0xC3A6E8), Ink.Gold)), ("Buttercups", () => Props.Flowers(6, Ink.Hex(0xFBE27A), Ink.Gold)),
        ],
        Hills =
        [
            new(62, 30, 14, 12, 1, Side: 3.4f), new(84, 34, 19, 19, 1.1f, Side: 3), new(45.5f, 52, 10, 8, 1.1f, Side: 1.4f), new(26, 54, 17, 9, 1.3f, Side: 4),
        ],
    };

    public static Land Ground => _land;

    /// <summary>
    /// Nothing runs until the sequence is walked, and each rising number is a pause. roots stays
    /// untouched until the walk goes on past 0.9, so whoever stops earlier gets no island.
    /// </summary>
    public static IEnumerable<float> Build(List<SceneObject> roots)
    {
        var reach = new DrawnIsland("upriverField", seed: 55);
        yield return 0.4f;
        CrossSpoons(reach);
        BuildHenge(reach);
        var yard = reach.At(84.2f, 34);      // of the fort: trodden
        reach.Builder.Painting.Dab(yard.X, yard.Z, 5.4f, 5.8f, _land.PathDry * 0.95f, 0.85f, multiplies: false);
        yield return 0.6f;
        reach.Grow(flowers: 1100, grass: 2400);
        Strew(reach);
        yield return 0.9f;
        roots.AddRange(reach.Roots);
        var fort = reach.AtSea(84.2f, 35);
        // The mesh lies around its own origin, so fort.X and fort.Z are added back before the plan
        // is asked for a height.
        roots.Add(LooseThings.Gather(reach.Roots, new SceneObject("fort_chalk")
        {
            LocalPosition = fort,
            Components =
            {
                new Model(Kit.Mesh("Chalk fort", () => Traces.ChalkFort((x, z) => reach.Plan.Height(fort.X + x, fort.Z + z), 7.6f, 7)))
                { CastsShadow = false },
            },
        }));
    }

    /// <summary>Grey stones, each with its own tone; the wet ones are dark.</summary>
    private static Vector3 PaintGravel(Vector3 sand, float x, float z, float inland)
    {
        var (near, gap, id) = Noise.Cells(x * 3.9f, z * 4.4f);
        var stone = Ink.Mix(Ink.Hex(0x9BA3A6), id > 0.7f ? Ink.Hex(0xF1E9DA) : Ink.Hex(0xC9BDA9), id) * (1.06f - near * 0.3f);
        // The two weights run against each other: at an inland of -0.6 a stone is sand at 0.35 of
        // its brightness, at 1 it has its own tone. Where gap is below 0.04 the sand stays bare;
        // from 0.16 on the stone covers 72 % of it.
        return Ink.Mix(
            sand, stone * GroundPlan.Step(-0.6f, 1, inland) + sand * 0.35f * GroundPlan.Step(1, -0.6f, inland), GroundPlan.Step(0.04f, 0.16f, gap) * 0.72f);
    }

    /// <summary>Over the way inland two spoons lean on each other.</summary>
    private static void CrossSpoons(DrawnIsland reach)
    {
        foreach (int side in (int[])[-1, 1])
        {
            // side mirrors the pair to (33.2, 21.8) and (38.2, 20.6). The roll below changes its
            // sign with it, so both lean inwards.
            var place = reach.At(35.7f + side * 2.5f, 21.2f - side * 0.6f);
            var spoon = reach.Builder.Put("Standing spoon 2", () => Cutlery.StandingSpoon(2), place.X, place.Z, radius: 0.7f, solid: new(0.6f, 3, 0.6f));
            spoon.Name = "spoon_gate";
            spoon.Rotation = Quaternion.CreateFromYawPitchRoll(24 * PI / 180, 0, side * 13 * PI / 180);
        }
    }

    /// <summary>Nobody knows who put them up, or how many sugars they took.</summary>
    private static void BuildHenge(DrawnIsland reach)
    {
        const float radius = 4.1f;
        var middle = reach.Plan.World(62, 30);
        const int spoons = 11;
        for (int i = 0; i < spoons; i++)
        {
            // The 0.29 puts the gap in the south: places 0 and 10 lie about 16 degrees to either
            // side of it, have a cosine near 0.96 and are skipped, so nine spoons stand.
            float a = i * Tau / spoons + 0.29f;
            if (Cos(a) > 0.8f)      // open to the south
                continue;
            int seed = i % 3 + 1;
            reach.Builder.Put(
                $"Standing spoon {seed}", () => Cutlery.StandingSpoon(seed), middle.X + Sin(a) * radius,
                middle.Y + Cos(a) * radius * 0.92f, Sin(a) * -38, 0.55f, solid: new(0.6f, 3, 0.6f)).Name = "henge";
        }
        foreach (int pair in (int[])[4, 6, 8])
        {
            float a = (pair + 0.5f) * Tau / spoons + 0.29f;
            // Half a step on from spoon pair is the middle between it and the next. The straight
            // line between the two passes there at cos(Tau / 22), about 0.96 of the radius, so
            // another number of spoons needs another factor.
            var at = new Vector2(middle.X + Sin(a) * radius * 0.96f, middle.Y + Cos(a) * radius * 0.9f);
            reach.Roots.Add(new("lintel")
            {
                LocalPosition = reach.Plan.At(at.X, at.Y) + new Vector3(0, 3.46f, 0), Yaw = a * 180 / PI,
                Components = { new Model(Kit.Mesh("Spoon lintel", () => Cutlery.SpoonLintel(3.4f))) },
            });
        }
    }

    /// <summary>Spoons where the gravel is, reeds where the water is still.</summary>
    private static void Strew(DrawnIsland reach)
    {
        var (plan, builder) = (reach.Plan, reach.Builder);
        Grove[] spoons =
        [
            builder.AddGrove("Teaspoons 1", () => Cutlery.Teaspoons(1), isGrass: true),
            builder.AddGrove("Teaspoons 2", () => Cutlery.Teaspoons(2), isGrass: true),
        ];
        // The weight is 0 off the low gravel and within 0.9 of a path. Elsewhere it goes from 0.25
        // to 1 with the noise, so the spoons lie in drifts with a few between them.
        builder.Scatter(760, 0, (x, z) => plan.Inland(x, z) is > 0.15f and < 2.4f && plan.PathDistance(x, z) > 0.9f && plan.Height(x, z) < 1
            ? 0.25f + 0.75f * GroundPlan.Step(0.4f, 0.65f, Noise.Smooth(x * 0.5f, z * 0.5f))
            : 0,
            (x, z) => builder.Pick(spoons).Add(plan.At(x, z), builder.Chance(0, 360), builder.Chance(0.85f, 1.35f), builder.Hue()));
        var reeds = builder.AddGrove("Reeds", () => Trees.Reeds(1), isGrass: true);
        for (int i = 0; i < 16; i++)      // around the trunk, but not before whoever sits in it, nor before whoever finds him
        {
            // Angle 0 is south. From 2.9 to 5.3 the reeds run from the north round the west to the
            // south-west, and the rest stays open.
            var (sin, cos) = SinCos(2.9f + i * 0.16f);
            var at = plan.World(32, 17) + new Vector2(sin * builder.Chance(1.3f, 2.4f), cos * builder.Chance(1, 1.9f));
            reeds.Add(plan.At(at.X, at.Y) + new Vector3(0, 0.05f, 0), builder.Chance(0, 360), builder.Chance(0.85f, 1.15f), builder.Hue());
        }
        float half = plan.Size / 2;
        // i counts only reeds that found a place; tries counts the misses too and ends the search
        // at 40,000, even with fewer than 260 standing.
        for (int i = 0, tries = 0; i < 260 && tries < 40_000; tries++)
        {
            float x = builder.Chance(-half, half), z = builder.Chance(-half, half);
            if (plan.Inland(x, z) is < -0.9f or > 0.35f || Noise.Smooth(x * 0.17f + 11, z * 0.17f) < 0.55f || plan.PathDistance(x, z) < 2.4f)
                continue;
            reeds.Add(plan.At(x, z), builder.Chance(0, 360), builder.Chance(0.75f, 1.2f), builder.Hue());
            i++;
        }
        reach.AddAir(new Mist(), new Glitter(plan), new Drifting(Vector3.One) { Count = 26, Size = 0.05f });
    }
}
