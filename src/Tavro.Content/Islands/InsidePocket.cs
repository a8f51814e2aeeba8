/*
 * Builds a knitted floor with stitches around its rim, heaps lost things on it and lets light fall
 * in. Build works in steps on one DrawnIsland and hands its objects over at the end. It also sets
 * _middle, the point from which Knit measures its pattern and over which SeamLight draws. The
 * heaps draw on the builder's seeded random, so one draw more or less changes what is drawn after
 * it.
 */
using System.Numerics;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Rendering;

namespace Tavro.Content.Islands;

/// <summary>The Inside Pocket: wool underfoot, stitches overhead, and everything that was ever lost, dusted. It has the shape of whoever is missing.</summary>
internal static class InsidePocket
{
    private const float StitchWidth = 0.52f, StitchHeight = 0.44f;

    /// <summary>
    /// These must stay above Ground: static fields are set in the order they are written, and
    /// Ground would otherwise read colours that are still zero.
    /// </summary>
    private static readonly Vector3 _cream = Ink.Hex(0xEBD9BC), _red = Ink.Hex(0xB9574C), _deep = Ink.Hex(0x93434A), _gold = Ink.Hex(0xD9A75A);
    private static Vector2 _middle;

    public static readonly Land Ground = new()
    {
        GrassDeep = _deep, Grass = _red, GrassSun = _red * 1.06f, Path = _red, PathDry = _red, Sand = _red,
        SandWet = _deep, Rock = (new(0.30f, 0.13f, 0.20f), new(0.50f, 0.23f, 0.29f)), Cover = Knit,
    };

    /// <summary>What a heap may be made of. One of everything.</summary>
    private static readonly string[] _lost =
    [
        "button", "oddSock", "keyRusty", "marble", "teaspoon", "headStraw", "curioLeftSlipper", "unknownBook", "backLuggage",
        "headTeapot", "umbrellaRib", "curioHalfHour", "theBun", "mailbag", "accScarf", "headBucket", "tinCan", "curioRemote",
        "goldenTeaspoon", "armorSwift", "headKeeper", "potionGold", "crate", "shipInABottle",
    ];

    /// <summary>
    /// Works only as the caller steps through it; roots is filled after the last yield.
    /// </summary>
    public static IEnumerable<float> Build(List<SceneObject> roots)
    {
        var pocket = new DrawnIsland("insidePocket", seed: 73);
        _middle = pocket.Plan.World(42, 29);
        yield return 0.3f;
        var teeth = pocket.Builder.AddGrove("Zip teeth", Hoard.ZipTeeth);
        pocket.Lay(teeth, 0.42f, -0.03f, (31, 22), (36, 21.6f), (42, 21.4f), (48, 21.6f), (53, 22));
        yield return 0.4f;

        HeapTreasures(pocket);
        AddSeams(pocket);
        yield return 0.7f;
        foreach (var (x, z) in ((float, float)[])[(33, 15), (50, 16), (27, 32), (56, 33), (37, 41), (48, 41), (65, 31), (42, 24)])
            pocket.Roots.Add(new("warm light")
            {
                LocalPosition = pocket.At(x, z) + new Vector3(0, 2, 0),
                Components = { new Lamp(Ink.Hex(0xFFC79A), 6.5f) { HasHalo = false, Power = 0.5f } },
            });
        pocket.Roots.Add(new("light through the seam") { LocalPosition = new(_middle.X, 0, _middle.Y), Components = { new SeamLight() } });
        pocket.Grow(flowers: 0, grass: 0);
        pocket.AddAir(new Drifting(Ink.Cream, Ink.Hex(0xF2A08C)) { Count = 44, Size = 0.045f });      // lint
        yield return 0.9f;
        roots.AddRange(pocket.Roots);
    }

    private static void HeapTreasures(DrawnIsland pocket)
    {
        // ToArray makes each grove once, so the groves hung in Roots are the same ones that Heap
        // fills later.
        var kinds = _lost.Select(id => new Grove(Things.Find(id)) { CastsShadow = true }).ToArray();
        foreach (var kind in kinds)
            pocket.Roots.Add(new("lost") { Components = { kind } });
        // The remainders of the index give sizes 1, 1.16 and 1.32 and looks 0 to 3, so the same
        // pair returns after twelve heaps.
        var builder = pocket.Builder;
        foreach (var (place, index) in pocket.File.All('o').Select((place, index) => (place, index)).ToList())
            Heap(place.X, place.Y, 1 + index % 3 * 0.16f, index % 4);
        var hoard = pocket.Plan.World(42, 41);
        Heap(hoard.X - 1.9f, hoard.Y + 0.3f, 1.1f, 1);
        Heap(hoard.X + 2, hoard.Y + 0.2f, 1.05f, 2);

        // He has put them in rings, with the finest on top.
        void Heap(float x, float z, float size, int look)
        {
            // The lift of -0.1 sinks the foot of the mound a little. The room kept free grows with
            // size; the box that stops walkers does not.
            builder.Put($"Mound {look}", () => Hoard.Mound(look), x, z, builder.Chance(0, 360), 1.4f * size, lift: -0.1f, solid: new(2.4f, 1.2f, 2));
            for (int i = 0; i < 21; i++)
            {
                // Things 0 to 11 form the low ring, 12 to 18 the middle one, 19 and 20 the top.
                // Steps of 2.4 radians, about 137.5 degrees, keep them from lining up, and look
                // turns the whole pattern.
                float ring = i < 12 ? 1.2f : i < 19 ? 0.72f : 0.2f, a = i * 2.4f + look, height = i < 12 ? 0.34f : i < 19 ? 0.72f : 0.98f;
                builder.Pick(kinds).Add(
                    pocket.Plan.At(x, z) + new Vector3(MathF.Sin(a) * ring * 1.15f, height, MathF.Cos(a) * ring) * size,
                    builder.Chance(-50, 50), builder.Chance(0.26f, 0.42f) * size, Vector3.One);
            }
        }
    }

    /// <summary>Stitches as long as a man run along the lining, and buttons hold what they do not.</summary>
    private static void AddSeams(DrawnIsland pocket)
    {
        var seam = pocket.Builder.AddGrove("Stitch", Hoard.Stitch, castsShadow: true);
        foreach (var (place, along) in Rim(pocket.Plan))
            seam.Add(pocket.Plan.At(place.X, place.Y) + new Vector3(0, 0.12f, 0), along, 1, Vector3.One);
        foreach (var (x, z, colour) in ((float, float, int)[])[
            (30.5f, 44.4f, 0), (54, 43.6f, 1), (42, 47.2f, 2), (62, 35.4f, 0), (25, 21.8f, 1), (58.6f, 20.4f, 2),
        ])
        {
            // These places are cells of the drawing and must go through World first; those from
            // Rim are in world units already.
            var place = pocket.Plan.World(x, z);
            pocket.Roots.Add(new("button")
            {
                LocalPosition = pocket.Plan.At(place.X, place.Y) + new Vector3(0, 0.4f, 0.5f),
                Components = { new Model(Kit.Mesh($"Great button {colour}", () => Hoard.Button(colour))) },
            });
        }
    }

    /// <summary>Places around the floor, a little up the lining, and across which way the seam runs there.</summary>
    private static IEnumerable<(Vector2 Place, float Across)> Rim(DrawnPlan plan)
    {
        const float up = 2.6f, apart = 1.5f;
        var (last, half) = (new List<Vector2>(), plan.Rows);
        for (float z = -half; z < half; z += 0.5f)
            for (float x = -plan.Columns / 2f; x < plan.Columns / 2f; x += 0.5f)
            {
                // Keeps grid points with a cliff distance of 2.25 to 2.95 that lie at least 1.5
                // from those kept before. Three steps of 0.5 are just enough, as 2.25 is not less
                // than 2.25.
                float inside = plan.CliffDistance(x, z);
                if (MathF.Abs(inside - up) > 0.35f || last.Exists(other => Vector2.DistanceSquared(other, new(x, z)) < apart * apart))
                    continue;
                last.Add(new(x, z));
                // Differences over two units give the direction in which the cliff distance grows,
                // which is across the seam. The angle is in degrees: growth along +X gives 0,
                // along +Z -90.
                float dx = plan.CliffDistance(x + 1, z) - plan.CliffDistance(x - 1, z), dz = plan.CliffDistance(x, z + 1) - plan.CliffDistance(x, z - 1);
                yield return (new(x, z), MathF.Atan2(-dz, dx) * 180 / MathF.PI);
            }
    }

    /// <summary>Rows of stitches, each a V, with bands of a pattern around the middle.</summary>
    private static Vector3 Knit(Vector3 colour, float x, float z, float fine)
    {
        float column = x / StitchWidth, across = MathF.Abs(column - MathF.Floor(column) - 0.5f) * 2;      // 0 in the middle of a stitch, 1 between two
        // Shifting z by up to 0.26 towards the edges of a stitch bends the row into its V.
        float row = (z - across * 0.26f) / StitchHeight, along = row - MathF.Floor(row);
        // Floor comes before the cast because a cast alone cuts towards zero: -0.3 must be stitch
        // -1, not 0.
        int ix = (int)MathF.Floor(column), iz = (int)MathF.Floor(row);
        // Measured from the stitch's corner, not from the point, so a whole stitch gets one band.
        // At 6, stitches whose ix + iz divides by 3 are cream, and the others fall through to the
        // mixed red.
        float away = Vector2.Distance(new(ix * StitchWidth, iz * StitchHeight), _middle);
        var wool = away switch
        {
            < 1.6f => _gold, > 4.2f and < 4.9f => _cream, > 5.4f and < 6.6f when (ix + iz) % 3 == 0 => _cream,
            > 7.1f and < 7.8f => _cream, > 8.4f and < 9.6f when (ix - iz) % 4 == 0 => _gold,
            > 10.2f and < 10.9f => _cream, _ => Ink.Mix(_red, _deep, 0.25f + 0.5f * fine),
        };
        // round is 0 where rows meet and 1 halfway. valley darkens to about 0.66 down the middle
        // of a stitch and 0.8 between two, and is close to 1 at across 0.5.
        float round = MathF.Sin(MathF.PI * along), valley = 1 - 0.34f * MathF.Exp(-across * across * 26) - 0.2f * MathF.Exp(-(1 - across) * (1 - across) * 40);
        return wool * (0.7f + 0.34f * round) * valley * (0.95f + 0.1f * Noise.Hash(ix, iz));
    }
}

/// <summary>Somebody has left the pocket open a little: light falls in, and dust dances in it.</summary>
internal sealed class SeamLight : Effect
{
    private const int Shafts = 5, Motes = 70;

    public override void Draw(Brush brush)
    {
        brush.Shine = true;
        Vector3 warm = Ink.Hex(0xFFC98A), middle = Object.Position;
        for (int i = 0; i < Shafts; i++)
        {
            // The 2 centres five shafts, so it has to change with Shafts.
            float x = (i - 2) * 6.2f + MathF.Sin(i * 3f) * 1.5f;
            float z = -4 + MathF.Cos(i * 2.3f) * 5;
            float width = 1 + Noise.Hash(i, 3) * 1.3f;
            float breath = 0.75f + 0.25f * MathF.Sin(brush.Time * 0.5f + i * 2);
            Vector3 foot = middle + new Vector3(x, 0.9f, z), top = foot + new Vector3(-4.5f, 11, -2.5f), side = new(width, 0, 0);
            brush.Quad(top - side * 0.35f, top + side * 0.35f, foot + side, foot - side, warm, 0.13f * breath, 0.015f);
            brush.Quad(top - side * 0.15f, top + side * 0.15f, foot + side * 0.5f, foot - side * 0.5f, warm, 0.1f * breath, 0.01f);
        }
        for (int i = 0; i < Motes; i++)
        {
            float time = brush.Time * 0.12f + i;
            // A mote climbs 0.08 a second from 1.4 to 6.4 above the middle, 62.5 seconds for the
            // whole way, then starts again at the bottom.
            var place = middle + new Vector3(
                (Noise.Hash(i, 1) - 0.5f) * 34 + MathF.Sin(time * 2) * 0.8f, 1.4f + (Noise.Hash(i, 2) * 5 + brush.Time * 0.08f) % 5,
                (Noise.Hash(i, 4) - 0.5f) * 24 + MathF.Cos(time * 1.7f) * 0.8f);
            brush.Glow(place, 0.05f, warm, 0.5f + 0.4f * MathF.Sin(time * 7), 0.3f);
        }
    }
}
