using System.Numerics;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Rendering;
using Tavro.Game;
using static Tavro.Game.TavroTeleportPositions.TeleportDirection;

namespace Tavro.Content.Islands;

/// <summary>Hatstand Peak: a mountain that is a cloakroom. Two thousand and six coats hang on it, and nobody has come for one yet.</summary>
internal static class HatstandPeak
{
    private static readonly Land _land = new()
    {
        GrassDeep = Ink.Hex(0xCFDCEE), Grass = Ink.Hex(0xE0E8F3), GrassSun = Ink.Hex(0xEDF1F7), Strokes = 0.03f, Path = Ink.Hex(0xB7A795), PathDry = Ink.Hex(0xC9BFB4), Paving = Ink.Hex(0x9AA2B4),
        Sand = Ink.Hex(0xBCC7D6), SandWet = Ink.Hex(0x8496AC), Rock = (new(0.43f, 0.43f, 0.54f), new(0.57f, 0.59f, 0.69f)),
        Trees =
        [
            ("Snow pine 1", () => Props.Pine(3, Ink.Hex(0x4C7A86), Ink.Hex(0xE4EEF7))), ("Snow pine 2", () => Props.Pine(8, Ink.Hex(0x587F94), Ink.Hex(0xF2F7FC))),
            ("Hatstand 1", () => Cloakroom.Hatstand(1)), ("Hatstand 2", () => Cloakroom.Hatstand(2)),
        ],
        Bushes = [("Snow bush 1", () => Props.Bush(1, Ink.Red, Ink.Hex(0x6F93A6), Ink.Hex(0xE9F1F8))), ("Snow bush 2", () => Props.Bush(2, Ink.Hex(0x6F5AA8), Ink.Hex(0x7C9BB0), Ink.Hex(0xF0F5FA)))],
        Rocks = [("Snow rock 1", () => Props.Rock(1, Ink.Hex(0x7C829A), Ink.Hex(0xDCE5F0))), ("Snow rock 5", () => Props.Rock(5, Ink.Hex(0x7C829A), Ink.Hex(0xDCE5F0)))],
        Flowers =
        [
            ("Snowdrops", () => Props.Flowers(1, Vector3.One, Ink.Hex(0xA8CF7A))), ("Snowdrops", () => Props.Flowers(1, Vector3.One, Ink.Hex(0xA8CF7A))),
            ("Crocuses", () => Props.Flowers(4, Ink.Hex(0xA99BE8), Ink.Gold)), ("Crocuses", () => Props.Flowers(4, Ink.Hex(0xA99BE8), Ink.Gold)),
        ],
        // The way winds up from the harbour in the south to the counter in the north.
        Heights =
        [
            (48, 10, 0.1f), (46, 20, 0.3f), (60, 20, 0.5f), (28, 18, 0), (70, 22, 0.9f), (40, 26, 1.1f), (34, 30, 2.3f), (33, 36, 3.6f), (34, 42, 4.8f), (42, 43, 5.3f), (52, 42, 5.7f), (62, 42, 6.4f),
            (66, 46, 7.4f), (66, 50, 8.3f), (62.5f, 53, 9.1f), (60.5f, 55, 9.6f), (55, 57, 10), (48, 60, 10.4f), (48, 64, 10.8f), (40, 62, 10.5f), (73, 30, 2.4f), (66, 35, 4.3f), (20, 40, 3), (84, 44, 3.5f),
        ],
    };

    public static IEnumerable<float> Build(List<SceneObject> roots)
    {
        var peak = new DrawnIsland("hatstandPeak", seed: 41, _land);
        peak.Weather.IsWinter = true;
        yield return 0.3f;

        peak.AddPortal("portal_reach", "upriverField", 48, 10, South, North);
        peak.AddPortal("portal_light", "homingLight", 40, 64, NorthWest, South, isOpen: false);
        peak.AddRing("ring_peak", 46, 22);
        peak.AddWayStone("checkpoint_peak", 51, 20);
        peak.Put("sign_peak", "Signstand", Cloakroom.Signstand, 45, 16, new TavroInteractableObjectRoadSign { Kind = "roadSign", popupString = "Signs/sign_peak", islandData = ["upriverField"], PromptHeight = 2.6f }, radius: 0.5f, solid: new(0.4f, 2, 0.4f));
        peak.AddChest("chest_peak", 73, 30, -16, "keyRusty", ("crystalShard", 2), ("photoHalf", 1), ("curioFirstPlace", 1));

        var counter = peak.Put("cloak_counter", "Cloak counter", Cloakroom.Counter, 59, 56.6f, DrawnIsland.Readable("cloak_counter", reach: 2.6f), radius: 2.2f, solid: new(4.3f, 2.5f, 1));
        IslandBuilder.Light(counter, counter.Find<Model>()!.Mesh.Sockets["flame"], Ink.Hex(0xFFB765), 5);
        var place = counter.LocalPosition;
        peak.Roots.Add(new("counter sign") { LocalPosition = place + new Vector3(0, 3.75f, 0.1f), Components = { new Model(Kit.Mesh("Cloakroom sign", () => Flotsam.Sign("CLOAKROOM"))) { IsStill = true } } });
        // Whoever has no ticket stays on this side of it.
        peak.Put("cloak_rope", "Rope 4.6", () => Cloakroom.Rope(4.6f), 57, 54.4f, yaw: 90, radius: 0.4f, solid: new(5, 1.4f, 0.3f));
        peak.AddRelicPillar("relic_pillar_3", 48, 65.5f, hasThread: true);
        peak.AddMark("region_cloak", 48, 60);
        peak.Put("switch_peak", "Lever", Cloakroom.Lever, 32, 34, yaw: 10, solid: new(0.7f, 0.8f, 0.5f));
        foreach (float x in (float[])[38, 40.2f])
            peak.Put(x < 39 ? "spikes_peak" : "spikes_peak_2", "Hatpins", Cloakroom.Hatpins, x, 43.4f, radius: 1.2f);
        peak.AddStray("shooter_peak", "shooter_snowball", 67.6f, 46, yaw: -30);      // all other snowmen are only snow
        peak.Put("boat_lift", "Boat lift", Cloakroom.BoatLift, 40, 66.4f, radius: 2, solid: new(3.6f, 3, 0.6f));
        peak.AddWilds("area_peak");
        yield return 0.45f;

        AddSights(peak);
        foreach (var (x, z, yaw) in ((float, float, float)[])[(50.5f, 15, 180), (44, 25.4f, 0), (37.5f, 27.5f, 0), (31, 31, 0), (31, 39, 0), (36, 41, 0), (46, 45, 0), (57, 44.5f, 0), (63.6f, 48.6f, 0), (67, 52.4f, 180), (68, 31, 0)])
            peak.AddLamp(x, z, yaw);
        yield return 0.6f;
        HangCoats(peak);
        PlantHeights(peak);
        peak.Grow(flowers: 160, grass: 420);
        yield return 0.9f;
        roots.AddRange(peak.Roots);
    }

    /// <summary>What a walker stops for, and what leads him there.</summary>
    private static void AddSights(DrawnIsland peak)
    {
        // The frozen pond: whoever skated here left in a figure of eight.
        peak.AddDeck("ice", "Ice", () => Cloakroom.Ice(12, 7.5f), 31.5f, 18, new(11, 0.6f, 7), 0.12f);
        peak.PutThing("lost_sock", "oddSock", 27.5f, 15.2f, size: 0.35f, yaw: 30);
        foreach (var (kind, x, z, yaw) in ((int, float, float, float)[])[(0, 33.6f, 21, -20), (1, 35.2f, 20.2f, -34), (2, 53.5f, 17, -16), (3, 29.5f, 41.5f, 24), (1, 53.5f, 40.8f, 10), (2, 70.5f, 33, 0), (0, 69, 48, -30), (3, 44.4f, 65, 20)])
            peak.Put("snowman", $"Snowman {kind}", () => Cloakroom.Snowman(kind), x, z, yaw: yaw, radius: 0.7f, solid: new(0.9f, 1.8f, 0.9f));

        // A coat that fits a hill hangs where the path turns.
        HangOnWall(peak, "great_coat", "Great coat", Cloakroom.GreatCoat, 40.5f, 29.4f, 6.6f);
        var stand = peak.Put("great_hatstand", "Great hatstand", Cloakroom.GreatHatstand, 53.5f, 66.4f, radius: 1.8f, solid: new(1, 6, 1));
        IslandBuilder.Light(stand, new(0, 3, 1.5f), Ink.Hex(0xFF9E5C), 4.5f);

        // Stairs with a runner lead past the ropes to the counter and on to the pillar.
        var treads = peak.Builder.AddGrove("Tread", Cloakroom.Tread);
        peak.Lay(treads, 0.5f, 0, (64, 44.5f), (65.4f, 47.5f), (66, 50.4f), (63.6f, 52.6f), (61.8f, 54.2f), (59.2f, 54.6f), (55, 55.6f), (50.5f, 59), (48.2f, 61.6f), (48, 64));
        foreach (var (x, z, yaw, length) in ((float, float, float, float)[])[(68.3f, 49, 90, 5.1f), (55, 60.5f, 33, 3.4f), (45.4f, 62.6f, 90, 3.4f), (50.6f, 62.6f, 90, 3.4f)])
            peak.Put("rope", $"Rope {length}", () => Cloakroom.Rope(length), x, z, yaw: yaw, radius: 0.4f, solid: new(length, 1, 0.2f));
        peak.Put("hatstand", "Hatstand 2", () => Cloakroom.Hatstand(2), 42, 58, radius: 0.6f, solid: new(0.4f, 2, 0.4f));
    }

    /// <summary>On the tops that nobody reaches: woods well away from the paths behind them, bushes nearer, and hats anywhere.</summary>
    private static void PlantHeights(DrawnIsland peak)
    {
        const float forTrees = 7, forBushes = 3;
        var (plan, builder) = (peak.Plan, peak.Builder);
        Grove[] hats = [.. Enumerable.Range(0, 4).Select(kind => builder.AddGrove($"Blown hat {kind}", () => Cloakroom.Hat(kind)))];
        foreach (var place in plan.All('^'))
        {
            float x = place.X + builder.Chance(-0.5f, 0.5f), z = place.Y + builder.Chance(-1, 1), height = plan.Height(x, z), behind = 1;
            if (plan.CliffDistance(x, z) < 1.5f || !plan.IsCliff(x, z + 1.5f) || MathF.Abs(plan.Height(x, z + 0.7f) - height) > 0.5f)
                continue;
            while (behind <= forTrees && plan.IsCliff(x, z - behind))
                behind++;
            if (behind > forTrees && Noise.Smooth(x * 0.2f, z * 0.2f) + builder.Chance(0, 1) > 1.2f)
                builder.PlantTree(peak.Flora.Trees[(int)builder.Chance(0, 1.99f)], x, z, builder.Chance(0.65f, 1.1f));
            else if (behind > forBushes && builder.Chance(0, 1) < 0.1f)
                builder.Pick<Action<float, float>>(peak.Flora.PlantBush, peak.Flora.PutRock)(x, z);
            else if (builder.Chance(0, 1) < 0.13f)
                builder.Pick(hats).Add(plan.At(x, z), builder.Chance(0, 360), builder.Chance(0.9f, 1.2f), Vector3.One);
        }
    }

    /// <summary>At a cliff, so high above its foot.</summary>
    private static void HangOnWall(DrawnIsland peak, string name, string mesh, Func<Shape> build, float x, float z, float height)
    {
        var place = peak.Plan.World(x, z);
        peak.Roots.Add(new(name) { LocalPosition = peak.Plan.At(place.X, place.Y) + new Vector3(0, height, 0), Components = { new Model(Kit.Mesh(mesh, build)) { IsStill = true } } });
    }

    /// <summary>In rows along every wall that can be seen, as high as the mountain goes. The Attendant brushes them on Mondays.</summary>
    private static void HangCoats(DrawnIsland peak)
    {
        const float apart = 0.82f, row = 1.75f, step = 0.2f, steepest = 1.25f;
        var (plan, builder) = (peak.Plan, peak.Builder);
        Grove[] coats = [.. Enumerable.Range(0, 3).Select(kind => builder.AddGrove($"Coat {kind}", () => Cloakroom.Coat(kind), castsShadow: true))];
        var pegs = builder.AddGrove("Coat peg", Cloakroom.Peg);
        float half = plan.Rows;
        for (float x = -plan.Columns / 2f; x < plan.Columns / 2f; x += apart)
            for (float z = half, before = plan.Height(x, half); z > -half; z -= step)
            {
                float height = plan.Height(x, z);
                bool isWall = (height - before) / step > steepest, isRow = MathF.Floor((height + 0.3f) / row) > MathF.Floor((before + 0.3f) / row);
                before = height;
                if (!isWall || !isRow || height < 2 || plan.Inland(x, z) < 3 || builder.Chance(0, 1) < 0.14f)
                    continue;
                var peg = new Vector3(x, height + 0.1f, z + 0.32f);
                pegs.Add(peg, 0, 1, Vector3.One);
                builder.Pick(coats).Add(peg, builder.Chance(-14, 14), builder.Chance(0.92f, 1.12f), builder.Pick(Cloakroom.Cloths) * builder.Chance(0.92f, 1.1f));
            }
    }
}
