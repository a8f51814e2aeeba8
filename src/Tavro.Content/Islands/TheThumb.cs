/*
 * Builds the island westPawField, with blossom trees, a great kite whose tail runs over canes, a
 * thread from spool to needle, and petals on land and water. Build is an iterator: it works
 * between its pauses and hands the roots over only after the last one. The helpers share one
 * DrawnIsland, and the pond and the kites also share one grove of petals. The kites come late
 * because they are hung on the trees that stand by then.
 */
using System.Numerics;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Rendering;
using static System.MathF;

namespace Tavro.Content.Islands;

/// <summary>The Thumb: a spring that somebody has left behind, with all its picnics, and a kite in every tree.</summary>
internal static class TheThumb
{
    /// <summary>
    /// The second hill, at (57, 38), carries the old tree and its great kite, and the last one, at
    /// (46, 53), the bees. Their places are written out again below and must move along.
    /// </summary>
    private static readonly Land _land = new()
    {
        Grass = Ink.Hex(0x94C65C), GrassDeep = Ink.Hex(0x62A95C), GrassSun = Ink.Hex(0xCFDB76), Sand = Ink.Hex(0xF8E4C4), SandWet = Ink.Hex(0xD9B48F),
        Path = Ink.Hex(0xE0BE9C), PathDry = Ink.Hex(0xF5DEC2), Paving = Ink.Hex(0xD2B3A6),
        Trees =
        [
            ("Pink blossom", () => Props.Tree(4, Ink.Hex(0xE58CA6), Ink.BlossomSun)),
            ("Pale blossom", () => Props.Tree(9, Ink.Hex(0xEBB9C6), Ink.Hex(0xFFF3EE))),
            ("Peach blossom", () => Props.Tree(12, Ink.Hex(0xF0907C), Ink.Hex(0xFFD9B8))),
            ("Spring tree", () => Props.Tree(2, Ink.Hex(0x6DB356), Ink.Hex(0xDDEB7E))),
        ],
        Bushes = [("Pink bush", () => Props.Bush(1, Ink.Blossom)), ("Cream bush", () => Props.Bush(2, Ink.Cream))],
        Flowers =
        [
            ("Tulips red", () => Props.Flowers(7, Ink.Hex(0xF0705F), Ink.Gold)), ("Flowers 3", () => Props.Flowers(3, Ink.Blossom, Ink.Cream)),
            ("Flowers 1", () => Props.Flowers(1, Vector3.One, Ink.Gold)), ("Buttercups", () => Props.Flowers(6, Ink.Hex(0xFBE27A), Ink.Gold)),
        ],
        Hills =
        [
            new(24, 46, 30, 24, 1.2f, Side: 3), new(57, 38, 14, 12, 1.3f, Side: 4.5f), new(32, 22, 18, 13, 1.5f, Side: 5), new(46, 53, 15, 9, 1.1f, Side: 3.5f),
        ],
    };

    /// <summary>
    /// HangKites goes through these in steps of three: 0, 3, 6, 1, 4, 7, 2, 5. With eight colours
    /// each gets its turn; with nine only three of them would ever be seen.
    /// </summary>
    private static readonly Vector3[] _kites =
        [Ink.Red, Ink.Hex(0x5B9BD0), Ink.Gold, Ink.Teal, Ink.Violet * 1.3f, Ink.Hex(0xF08A55), Ink.Cream, Ink.Hex(0x8CC152)];

    public static Land Ground => _land;

    public static IEnumerable<float> Build(List<SceneObject> roots)
    {
        var thumb = new DrawnIsland("westPawField", seed: 77);
        yield return 0.4f;

        var petals = thumb.Builder.AddGrove("Petals", () => Picnic.PetalRaft(1), isGrass: true);
        BuildGreatKite(thumb);
        LayThread(thumb);
        BuildPond(thumb, petals);
        yield return 0.6f;
        thumb.Grow(flowers: 1500, grass: 2400);
        // This reads the places in the groves of trees as they are now. It must follow BuildPond,
        // which plants two more, or those would get no kite.
        HangKites(thumb, petals);
        thumb.AddAir(new Drifting(Ink.BlossomSun, Ink.Hex(0xFBC6D4), Vector3.One) { Count = 110 });
        yield return 0.9f;
        roots.AddRange(thumb.Roots);
    }

    /// <summary>The oldest tree has caught the largest one. Its tail hangs along the road to the west, from stick to stick.</summary>
    private static void BuildGreatKite(DrawnIsland thumb)
    {
        const float size = 2.15f;
        var foot = thumb.Plan.World(57, 38.4f);
        var tree = thumb.Builder.Put(
            "Old blossom", () => Props.Tree(4, Ink.Hex(0xE07F9C), Ink.Hex(0xFFD3D2)), foot.X, foot.Y, 30, radius: 1.9f, solid: new(0.7f, 3, 0.7f));
        tree.Name = "old_tree";
        tree.LocalScale = new(size);

        // The kite is a root of its own and not a child of the tree, so the tree's scale of 2.15
        // does not reach it. Its offset is in metres of the island.
        var kite = new SceneObject("great_kite")
        {
            LocalPosition = tree.LocalPosition + new Vector3(-0.9f, 6.1f, 2.1f), Rotation = Quaternion.CreateFromYawPitchRoll(-0.2f, -0.85f, 0.42f),
            Components = { new Model(Kit.Mesh("Great kite", Picnic.GreatKite)) },
        };
        thumb.Roots.Add(kite);
        // Where the tail is tied on, after the kite's turn. The points of the tail are measured
        // from here, which is why the first is zero and from is taken off the others.
        var from = kite.LocalPosition + Vector3.Transform(kite.Find<Model>()!.Mesh.Sockets["tail"], kite.Rotation);
        List<Vector3> tail = [default];
        foreach (var (x, z) in ((float, float)[])[(52.5f, 33.4f), (48, 35.6f), (43.4f, 37.4f), (38.4f, 35.4f), (33.4f, 33.6f), (28, 32), (22.6f, 35.2f)])
        {
            var place = thumb.At(x, z);
            var cane = thumb.Builder.Put("cane", Cane, place.X, place.Z, yaw: x * 40, radius: 0.3f);
            // Just below the knob of the cane, which sits at 2.62. A cane of another height needs
            // another number here.
            tail.Add(cane.LocalPosition + new Vector3(0, 2.55f, 0) - from);
        }
        thumb.Roots.Add(new("tail")
        {
            LocalPosition = from,
            Components = { new Model(Kit.Mesh("Kite tail", () => Picnic.Tail([.. tail]))) },
        });

        static Shape Cane() => new Shape(119).Tube(Ink.Wood, Ink.WoodPale, 6, (new(0, -0.2f, 0), 0.06f), (new(0, 2.6f, 0), 0.045f))
            .Ball(0, 2.62f, 0, 0.09f, 0.09f, 0.09f, Ink.Gold, null, 7);
    }

    /// <summary>Whoever follows it from the spool to the needle stands before a parasol, and behind that a chest has taken cover.</summary>
    private static void LayThread(DrawnIsland thumb)
    {
        // Both are looked up by name and must already be on the island. The needle also needs a
        // model whose mesh has a socket called eye.
        SceneObject spool = thumb["spool"], needle = thumb["needle"];
        Vector3 from = spool.LocalPosition + new Vector3(-0.6f, 0.1f, 0.3f);
        Vector3 eye = needle.LocalPosition + Vector3.Transform(needle.Find<Model>()!.Mesh.Sockets["eye"], needle.Rotation);
        Vector3 end = thumb.Plan.At(eye.X - 3.4f, eye.Z + 2.6f) + new Vector3(0, 0.06f, 0);
        // The first part stops at 29/30 of the way, and the second begins exactly in the eye, so
        // that point is not there twice.
        Vector3[] thread =
            [.. Enumerable.Range(0, 30).Select(i => Along(from, eye, i / 30f)), .. Enumerable.Range(0, 16).Select(i => Along(eye, end, i / 15f))];
        thumb.Roots.Add(new("thread") { Components = { new Model(Kit.Mesh("Thumb thread", () => Laundry.Thread(thread))) } });
        var shelter = thumb.At(37.2f, 19);
        var parasol = thumb.Builder.Put(
            "Fallen parasol", () => Laundry.Canopy(new Shape(1), Ink.Hex(0xE98BA4)), shelter.X, shelter.Z, radius: 1, solid: new(0.8f, 1, 0.8f));
        parasol.Name = "parasol";
        parasol.Rotation = Quaternion.CreateFromYawPitchRoll(0.4f, 1.1f, 0);
        // Tipped by 1.1 radians, the parasol leans towards positive x and z. The shift goes back
        // against that: a point 2.2 up its own axis ends almost straight above shelter.
        parasol.LocalPosition += new Vector3(-0.7f, 0.5f, -1.9f);

        thumb.Roots.Add(new("bees")
        {
            LocalPosition = thumb.At(46, 52.4f) + new Vector3(0, 1.3f, 0),
            Components = { new Emitter(_bees), new Heard("spot_hive") },
        });

        // It lies on the grass and rises only to the eye.
        Vector3 Along(Vector3 start, Vector3 stop, float way)
        {
            var at = Vector3.Lerp(start, stop, way);
            float ground = thumb.Plan.Height(at.X, at.Z) + 0.06f, lift = MathF.Pow(stop.Y > start.Y ? way : 1 - way, 5);
            // The fifth power keeps the thread down until close to the eye: halfway there it has
            // risen by 3 % of the height, at 0.9 by 59 %. The sway is zero at both ends, so the
            // two parts meet.
            return new(at.X + Sin(way * 15) * 0.35f * (1 - way), float.Lerp(ground, Max(start.Y, stop.Y), lift), at.Z + Sin(way * 11) * 0.4f * (1 - way));
        }
    }

    /// <summary>
    /// Five a second, living 1.4 to 2.4 seconds, make about seven to twelve bees at a time.
    /// </summary>
    private static readonly ParticleLook _bees = new()
    {
        PerSecond = 5, Loops = true, Life = (1.4f, 2.4f), Speed = (0.3f, 0.9f), Spread = 85,
        Room = new(4, 0.8f, 2.4f), Size = 0.05f, SizeAtEnd = 0.05f, Colour = Ink.Hex(0xF0A92C), Alpha = 1,
    };

    /// <summary>Petals go round on the water, and nine neckties have the afternoon off.</summary>
    private static void BuildPond(DrawnIsland thumb, Grove petals)
    {
        var builder = thumb.Builder;
        foreach (float side in (float[])[-1, 1])
        {
            var at = thumb.Plan.World(70.4f + side * 2.35f, 40.8f);
            builder.PlantTree(thumb.Flora.Trees[side < 0 ? 0 : 2], at.X, at.Y, 1.15f);
            builder.Take(at.X, at.Y, 1);
        }

        var pond = thumb.Plan.World(66.5f, 46);
        for (int i = 0; i < 90; i++)
        {
            // Throws that miss the water are dropped and not repeated, so fewer than 90 may float.
            // They lie at height 0, not on the ground of the plan.
            float x = pond.X + builder.Chance(-10, 10), z = pond.Y + builder.Chance(-7, 7);
            if (thumb.Plan.Inland(x, z) < -0.25f)
                petals.Add(new(x, 0, z), builder.Chance(0, 360), builder.Chance(0.8f, 2), Vector3.One);
        }
    }

    /// <summary>One in every tree. Nobody has ever let go of a kite here on purpose.</summary>
    private static void HangKites(DrawnIsland thumb, Grove petals)
    {
        var builder = thumb.Builder;
        Grove[] kites = [builder.AddGrove("Kite 1", () => Picnic.Kite(1)), builder.AddGrove("Kite 2", () => Picnic.Kite(2))];
        int count = 0;
        foreach (var grove in thumb.Flora.Trees)
            foreach (var tree in grove.Places)
            {
                Drop(tree.Translation, 5, 1.9f);
                // The length of the matrix's second row is the tree's scale in height, so a tree
                // planted at 1.15 gets a kite 1.15 times the size, at the height where it hangs in
                // the crown.
                builder.Pick(kites)
                    .Add(tree.Translation, builder.Chance(-24, 24), new Vector3(tree.M21, tree.M22, tree.M23).Length(), _kites[count++ * 3 % _kites.Length]);
            }
        var old = thumb.Plan.World(57, 38.4f);
        // The old tree was put up on its own, not through these groves, so it gets its petals
        // here. Drop reads only x and z, and the height may stay 0.
        Drop(new(old.X, 0, old.Y), 34, 5);

        // The sea brings back what has blown away.
        builder.Scatter(
            170, 0, (x, z) => thumb.Plan.Inland(x, z) is > 0.25f and < 1 ? 0.9f : 0,
            (x, z) => petals.Add(thumb.Plan.At(x, z), builder.Chance(0, 360), builder.Chance(0.7f, 1.5f), Vector3.One));

        void Drop(Vector3 tree, int heaps, float reach)
        {
            for (int i = 0; i < heaps; i++)
            {
                float x = tree.X + 0.3f + builder.Chance(-reach, reach), z = tree.Z + 0.3f + builder.Chance(-reach, reach) * 0.85f;
                // Heaps too near the water are left out, so heaps is the most that can fall, not a
                // promise.
                if (thumb.Plan.Inland(x, z) > 0.3f)
                    petals.Add(thumb.Plan.At(x, z), builder.Chance(0, 360), builder.Chance(0.8f, 1.7f), Vector3.One);
            }
        }
    }
}
