/*
 * Builds the cove from its drawing in steps: heaps of socks, a thread across the island, plants,
 * and last the loose socks and shells. The colours of the beach and the socks upon it follow the
 * same measure, the distance inland divided into tides, so each sock lies on the stripe of its own
 * colour. Places written here are those of the drawing and have to be turned into world places
 * before anything is laid there.
 */
using System.Numerics;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Rendering;
using static System.MathF;

namespace Tavro.Content.Islands;

/// <summary>Odd Sock Cove: noon, palms, and one of each pair. The socks are sorted by tide, not by size.</summary>
internal static class OddSockCove
{
    /// <summary>
    /// The first tide has its middle 0.55 inland and the next ones follow every 0.66, at 1.21 and
    /// 1.87. PaintTides and SortSocks both reckon with these, so colours and socks move together.
    /// </summary>
    private const float FirstTide = 0.55f, TideWidth = 0.66f;

    private static readonly Land _land = new()
    {
        Grass = Ink.Hex(0x7FC254), GrassDeep = Ink.Hex(0x3FA062), GrassSun = Ink.Hex(0xCBDA58), Sand = Ink.Hex(0xEDD5A2), SandWet = Ink.Hex(0xDDB980),
        Path = Ink.Hex(0xE9C88D), PathDry = Ink.Hex(0xECD6AA), Paving = Ink.Hex(0xE2B8A2), Beach = PaintTides,
        Trees =
        [
            ("Palm 1", () => Props.Palm(200)), ("Palm 2", () => Props.Palm(31)), ("Palm 3", () => Props.Palm(77)),
            ("Cove tree", () => Props.Tree(6, Ink.Hex(0x3F9A62), Ink.Hex(0xC8DC4F))),
        ],
        Bushes = [("Hibiscus", () => Props.Bush(3, Ink.Hex(0xF0607A))), ("Sun bush", () => Props.Bush(4, Ink.Gold))],
        Flowers =
        [
            ("Hibiscus flowers", () => Props.Flowers(8, Ink.Hex(0xF0607A), Ink.Gold)), ("Flowers 2", () => Props.Flowers(2, Ink.Gold, Ink.RoofSun)),
            ("Coral flowers", () => Props.Flowers(9, Ink.Hex(0xFF9A62), Ink.Cream)), ("Flowers 1", () => Props.Flowers(1, Vector3.One, Ink.Gold)),
        ],
        Hills = [new(71.5f, 43, 17, 14, 1.5f, Side: 5), new(74, 20, 9, 8, 0.9f, Side: 2.2f), new(24, 47, 16, 9, 1.4f, Side: 4)],
    };

    /// <summary>Where the machine spits, the socks run down to the nest; by the places of the drawing.</summary>
    private static readonly Vector2[] _spate = [new(71, 36.5f), new(69.6f, 33), new(71.5f, 29.5f), new(69, 26), new(68, 23.6f)];

    public static Land Ground => _land;

    /// <summary>
    /// Nothing runs until the caller enumerates, and the roots are handed over only after the last
    /// value, so it has to go on to the end.
    /// </summary>
    public static IEnumerable<float> Build(List<SceneObject> roots)
    {
        var cove = new DrawnIsland("oddSockCove", seed: 91);
        yield return 0.4f;
        HeapSocks(cove);
        LayThread(cove);
        yield return 0.6f;
        cove.Grow(flowers: 900, grass: 1900);
        SortSocks(cove);
        yield return 0.9f;
        roots.AddRange(cove.Roots);
    }

    /// <summary>Each tide leaves a colour of its own, soft as a wash.</summary>
    private static Vector3 PaintTides(Vector3 sand, float x, float z, float inland)
    {
        // The whole part of line names the tide and near is the distance from its middle, 0.5 at
        // most. At 1.3 inland line is about 1.14: tide 1, with near 0.14.
        float line = (inland - FirstTide) / TideWidth, near = Abs(line - Round(line));
        if (line < -0.5f || Round(line) >= Laundry.Tides.Length)
            return sand;
        // The edges for near stand in reverse, 0.46 before 0.1, so the colour is strong along the
        // middle of a tide and fades between two. SortSocks asks the same noise at the same scale,
        // which puts the socks where the stripes show.
        return Ink.Mix(
            sand, Laundry.Tides[(int)Math.Max(0, Round(line))],
            0.42f * GroundPlan.Step(0.46f, 0.1f, near) * GroundPlan.Step(0.2f, 0.5f, Noise.Smooth(x * 0.3f, z * 0.3f)));
    }

    /// <summary>What the machine has spat out lies before it.</summary>
    private static void HeapSocks(DrawnIsland cove)
    {
        foreach (var (x, z, size, seed) in ((float, float, float, int)[])[(71, 36.2f, 1.3f, 1), (72.8f, 35.6f, 0.8f, 2), (69.2f, 35.2f, 0.9f, 3)])
        {
            var place = cove.At(x, z);
            // The last argument of SockHeap grows with the size and is cut to a whole number: 33,
            // 20 and 23 for the three heaps.
            cove.Builder.Put($"Sock heap {seed}", () => Laundry.SockHeap(seed, size, (int)(size * 26)), place.X, place.Z, yaw: x * 20, radius: size * 0.7f);
        }
    }

    /// <summary>It leads from the landing to the nest. Whoever was knitted with it must be getting cold.</summary>
    private static void LayThread(DrawnIsland cove)
    {
        Vector2[] way =
        [
            new(17.6f, 31), new(22, 31.6f), new(27, 28), new(33, 27.4f), new(37, 24.6f), new(42, 23),
            new(47, 23.6f), new(52, 21.4f), new(57, 23), new(61, 20.8f), new(64, 22.4f), new(66.6f, 21.8f),
        ];
        List<Vector3> thread = [];
        for (int i = 0; i + 1 < way.Length; i++)
            for (int part = 0; part < 12; part++)
            {
                // t stops at 11/12, so a corner shared by two sections is not laid twice.
                float t = part / 12f;
                var at = cove.Plan.World(float.Lerp(way[i].X, way[i + 1].X, t), float.Lerp(way[i].Y, way[i + 1].Y, t));
                // The count runs on through all sections, so the wave does not jump at a corner.
                // It swings 0.4 in z and 0.16 in x.
                float wander = Sin((i * 12 + part) * 0.55f) * 0.4f;
                thread.Add(cove.Plan.At(at.X + wander * 0.4f, at.Y + wander) + new Vector3(0, 0.06f, 0));
            }
        cove.Roots.Add(new("thread") { Components = { new Model(Kit.Mesh("Thread", () => Laundry.Thread(thread))) { CastsShadow = false } } });
    }

    /// <summary>Along each tide its own colour, and everything mixed where the machine spits.</summary>
    private static void SortSocks(DrawnIsland cove)
    {
        var (plan, builder) = (cove.Plan, cove.Builder);
        // The place of a grove in this array is the number of its tide, which the scattering below
        // uses as the index.
        Grove[] socks =
            [.. Enumerable.Range(0, Laundry.Tides.Length).Select(tide => builder.AddGrove($"Sock {tide}", () => Laundry.Sock(tide), isGrass: true))];
        Vector2[] spate = [.. _spate.Select(place => plan.World(place.X, place.Y))];
        void Lay(float x, float z, Grove sock) => sock.Add(plan.At(x, z), builder.Chance(0, 360), builder.Chance(0.75f, 1.4f), builder.Hue());

        builder.Scatter(1900, 0, (x, z) =>
        {
            float line = (plan.Inland(x, z) - FirstTide) / TideWidth;
            // Socks keep within 0.17 of a tide's middle, about 0.11 in the world, and off the
            // path. The bounds on line also keep the index right: above -0.2 it rounds to 0 or
            // more, below Length - 0.6 to the last tide at most.
            return line > -0.2f && line < Laundry.Tides.Length - 0.6f && Abs(line - Round(line)) < 0.17f && plan.PathDistance(x, z) > 1
                ? GroundPlan.Step(0.2f, 0.5f, Noise.Smooth(x * 0.3f, z * 0.3f))
                : 0;
        }, (x, z) => Lay(x, z, socks[(int)Math.Max(0, Round((plan.Inland(x, z) - FirstTide) / TideWidth))]));

        Grove[] shells =
            [builder.AddGrove("Shells 1", () => Laundry.Shells(1), isGrass: true), builder.AddGrove("Shells 2", () => Laundry.Shells(2), isGrass: true)];
        builder.Scatter(
            170, 0, (x, z) => plan.Shore(x, z) < 2.2f && plan.PathDistance(x, z) > 1.2f ? 0.6f : 0,
            (x, z) => builder.Pick(shells).Add(plan.At(x, z), builder.Chance(0, 360), builder.Chance(0.7f, 1.3f), builder.Hue()));

        for (int i = 0; i + 1 < spate.Length; i++)
            for (int sock = 0; sock < 46; sock++)
            {
                var at = Vector2.Lerp(spate[i], spate[i + 1], sock / 46f);
                // Multiplied by its own size the number keeps its sign but shrinks towards the
                // middle: 0.5 becomes 0.25 and lies 0.475 aside, while 1 lies the full 1.9 aside.
                // So the run is dense in the middle and thin at its edges.
                float aside = builder.Chance(-1, 1);
                Lay(at.X + aside * Abs(aside) * 1.9f, at.Y + builder.Chance(-0.3f, 0.3f), builder.Pick(socks));
            }
    }
}
