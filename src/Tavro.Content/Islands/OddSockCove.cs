using System.Numerics;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Rendering;
using Tavro.Game;
using static System.MathF;
using static Tavro.Game.TavroTeleportPositions.TeleportDirection;

namespace Tavro.Content.Islands;

/// <summary>Odd Sock Cove: noon, palms, and one of each pair. The socks are sorted by tide, not by size.</summary>
internal static class OddSockCove
{
    private const float FirstTide = 0.55f, TideWidth = 0.66f;

    private static readonly Land _land = new()
    {
        Grass = Ink.Hex(0x7FC254), GrassDeep = Ink.Hex(0x3FA062), GrassSun = Ink.Hex(0xCBDA58), Sand = Ink.Hex(0xEDD5A2), SandWet = Ink.Hex(0xDDB980),
        Path = Ink.Hex(0xE9C88D), PathDry = Ink.Hex(0xECD6AA), Paving = Ink.Hex(0xE2B8A2), Beach = PaintTides,
        Trees = [("Palm 1", () => Props.Palm(200)), ("Palm 2", () => Props.Palm(31)), ("Palm 3", () => Props.Palm(77)), ("Cove tree", () => Props.Tree(6, Ink.Hex(0x3F9A62), Ink.Hex(0xC8DC4F)))],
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

    public static IEnumerable<float> Build(List<SceneObject> roots)
    {
        var cove = new DrawnIsland("oddSockCove", seed: 91, _land);
        yield return 0.3f;
        cove.AddPortal("portal_village", "pawVillage", 15, 32, West, East);
        cove.AddRing("ring_cove", 24, 35.4f);
        cove.AddWayStone("checkpoint_cove", 22, 29.4f);
        cove.AddSign("sign_cove", 19, 34.2f, "pawVillage");
        cove.AddWilds("area_cove");
        yield return 0.4f;

        BuildMachine(cove);
        BuildNest(cove);
        BuildBeach(cove);
        BuildPier(cove);
        BuildIslet(cove);
        yield return 0.6f;
        cove.Grow(flowers: 900, grass: 1900);
        SortSocks(cove);
        yield return 0.9f;
        roots.AddRange(cove.Roots);
    }

    /// <summary>Each tide leaves a colour of its own, soft as a wash.</summary>
    private static Vector3 PaintTides(Vector3 sand, float x, float z, float inland)
    {
        float line = (inland - FirstTide) / TideWidth, near = Abs(line - Round(line));
        if (line < -0.5f || Round(line) >= Laundry.Tides.Length)
            return sand;
        return Ink.Mix(sand, Laundry.Tides[(int)Math.Max(0, Round(line))], 0.42f * GroundPlan.Step(0.46f, 0.1f, near) * GroundPlan.Step(0.2f, 0.5f, Noise.Smooth(x * 0.3f, z * 0.3f)));
    }

    /// <summary>The one that takes them. It has been through with its programme for years and still finds something.</summary>
    private static void BuildMachine(DrawnIsland cove)
    {
        var machine = cove.Put("machine", "Washing machine", Laundry.Machine, 71.2f, 39.4f, DrawnIsland.Readable("machine", reach: 3.6f, height: 4), yaw: -10, radius: 2.6f, solid: new(3.6f, 4, 3.2f));
        var sockets = machine.Find<Model>()!.Mesh.Sockets;
        machine.Children.Add(new("drum") { LocalPosition = sockets["drum"], Components = { new Model(Kit.Mesh("Drum", Laundry.Drum)), new TavroObjectAutoRotate { rotationSpeed = new(0, 0, 70) } } });
        machine.Children.Add(new("bubbles") { LocalPosition = sockets["drum"] + new Vector3(0, 0.4f, 0.6f), Components = { new Bubbles() } });
        IslandBuilder.Light(machine, sockets["lamp"], Ink.Rune, 3);
        foreach (var (x, z, size, seed) in ((float, float, float, int)[])[(71, 36.2f, 1.3f, 1), (72.8f, 35.6f, 0.8f, 2), (69.2f, 35.2f, 0.9f, 3)])
            cove.Put("heap", $"Sock heap {seed}", () => Laundry.SockHeap(seed, size, (int)(size * 26)), x, z, yaw: x * 20, radius: size * 0.7f);
        cove.AddView("view_machine", 69, 33, new(8, 4, 4), new() { Distance = 25, Pitch = 38, BlendTime = 1.8f, Offset = new(1.2f, 1, -3.5f) });
    }

    /// <summary>A thread of wool leads here from the landing. Whoever was knitted with it must be getting cold.</summary>
    private static void BuildNest(DrawnIsland cove)
    {
        cove.Put("sock_nest", "Sock nest", Laundry.Nest, 68, 21.6f, DrawnIsland.Readable("sock_nest", reach: 3), radius: 2.3f, solid: new(2.8f, 0.9f, 2.8f));
        cove.AddRelicPillar("relic_pillar_2", 74, 20);
        cove.AddView("view_nest", 64.6f, 23.6f, new(5, 4, 5), new() { Distance = 24, Pitch = 42, BlendTime = 1.7f, Offset = new(3, 0.8f, -1) });
        Vector2[] way = [new(17.6f, 31), new(22, 31.6f), new(27, 28), new(33, 27.4f), new(37, 24.6f), new(42, 23), new(47, 23.6f), new(52, 21.4f), new(57, 23), new(61, 20.8f), new(64, 22.4f), new(66.6f, 21.8f)];
        List<Vector3> thread = [];
        for (int i = 0; i + 1 < way.Length; i++)
            for (int part = 0; part < 12; part++)
            {
                float t = part / 12f;
                var at = cove.Plan.World(float.Lerp(way[i].X, way[i + 1].X, t), float.Lerp(way[i].Y, way[i + 1].Y, t));
                float wander = Sin((i * 12 + part) * 0.55f) * 0.4f;
                thread.Add(cove.Plan.At(at.X + wander * 0.4f, at.Y + wander) + new Vector3(0, 0.06f, 0));
            }
        cove.Roots.Add(new("thread") { Components = { new Model(Kit.Mesh("Thread", () => Laundry.Thread(thread))) { IsStill = true, CastsShadow = false } } });
        cove.PutThing("yarn", "wool", 17.2f, 30.2f, size: 0.5f);
    }

    private static void BuildBeach(DrawnIsland cove)
    {
        foreach (var (x, z, yaw, length, seed) in ((float, float, float, float, int)[])[(32, 34.4f, 3, 7, 1), (43, 33, -5, 8, 2), (55, 35.4f, 4, 7, 3), (60, 28.6f, -14, 6, 4)])
            cove.Put("washing", $"Washing {length} {seed}", () => Laundry.Line(length, seed), x, z, yaw: yaw, radius: 1);
        foreach (var (x, z, yaw, colour) in ((float, float, float, int)[])[(61, 44, 12, 0), (66, 47, -20, 3), (56.6f, 48, 24, 4), (75, 31, -8, 2), (51, 22.4f, 16, 5), (25, 25, -12, 0)])
            cove.Put("parasol", $"Parasol {colour}", () => Laundry.Parasol(colour), x, z, yaw: yaw, radius: 1.8f, solid: new(0.4f, 3, 0.4f));
        var theatre = cove.Put("theatre", "Sock theatre", Laundry.Theatre, 50, 40, DrawnIsland.Readable("theatre", reach: 2.8f, height: 3.4f), yaw: 6, radius: 2.4f, solid: new(2.8f, 3, 1.2f));
        IslandBuilder.Light(theatre, theatre.Find<Model>()!.Mesh.Sockets["lamp"], Ink.Hex(0xFFB765), 4);
        cove.Put("sandcastle", "Sand castle", Laundry.SandCastle, 59, 33, DrawnIsland.Readable("sandcastle"), yaw: 12, radius: 1.4f, solid: new(1.8f, 1, 1.4f));
        cove.Put("sandcastle_small", "Sand castle", Laundry.SandCastle, 60, 38.6f, yaw: -30, radius: 1.3f, solid: new(1.7f, 1, 1.3f));
        cove.PutThing("marble_5", "marble", 60, 40, size: 0.42f);      // behind the castle
        cove.PutThing("marble_4", "marble", 46, 22, size: 0.42f);
        foreach (var (index, x, z) in ((int, float, float)[])[(0, 62, 25), (1, 57, 30), (2, 38, 22.6f), (3, 70, 45), (4, 24, 26)])
        {
            Vector3[] round = [.. new (float X, float Z)[] { (0, 0), (3, 0.6f), (2.2f, 2.4f), (-1.4f, 1.6f) }.Select(step => cove.Plan.World(x + step.X, z + step.Z)).Select(place => cove.Plan.At(place.X, place.Y))];
            cove.Roots.Add(new($"crab_{index}") { LocalPosition = round[0], Components = { new Model(Kit.Mesh($"Slipper crab {index % 2}", () => Laundry.SlipperCrab(index % 2))), new Waddles { targetPoints = round } } });
        }
        foreach (var (x, z) in ((float, float)[])[(20, 33.6f), (30, 30.6f), (39, 32.4f), (49, 31.6f), (57, 27), (57.6f, 21.6f), (65, 25.4f), (66, 40), (33, 23.4f)])
            cove.AddLamp(x, z, yaw: x * 31);
    }

    /// <summary>She is a fine ship. She has never been anywhere, and has always come back.</summary>
    private static void BuildPier(DrawnIsland cove)
    {
        cove.AddPier(55, 21, 34);
        cove.Float("bathtub_hull", Laundry.Bathtub, 57.6f, 15, new Bob());
        var place = cove.Plan.World(56.2f, 15);
        cove.Roots.Add(new("bathtub") { LocalPosition = new(place.X, 0.5f, place.Y), Components = { DrawnIsland.Readable("bathtub", reach: 2.2f) } });
        cove.Float("buoy", Flotsam.Buoy, 60, 12, new TavroObjectZigZag { zigZagSpeed = 1.6f });
        cove.AddView("view_bathtub", 55, 14, new(3, 4, 8), new() { Distance = 24, Pitch = 36, BlendTime = 1.7f, Offset = new(1.5f, 0.6f, 1) });
    }

    /// <summary>Whoever puts the crate where it wants to stand can walk over to the chest.</summary>
    private static void BuildIslet(DrawnIsland cove)
    {
        cove.PutThing("pushable_crate", "crate", 28, 40, new TavroInteractableObjectTransferable { Kind = "readable" }, size: 0.55f);
        cove.Put("crate_plate", "Plate", Laundry.Plate, 33, 38.2f, radius: 0.9f);
        cove.AddBridge("bridge_chest", 32, 23.4f, 18.8f, 1.7f, length => Laundry.PegBridge(length, 1.7f), () => Cutlery.LostBridge(1.7f), fromNorth: true);
        cove.AddChest("chest_cove", 32, 17.4f, 12, "keyRusty", ("loosePage", 4), ("potionBlue", 2), ("curioPlotTwist", 1));
        cove.Put("islet_palm", "Palm 1", () => Props.Palm(200), 34, 15, yaw: 60, radius: 0.6f, solid: new(0.5f, 3, 0.5f));
    }

    /// <summary>Along each tide its own colour, and everything mixed where the machine spits.</summary>
    private static void SortSocks(DrawnIsland cove)
    {
        var (plan, builder) = (cove.Plan, cove.Builder);
        Grove[] socks = [.. Enumerable.Range(0, Laundry.Tides.Length).Select(tide => builder.AddGrove($"Sock {tide}", () => Laundry.Sock(tide), isGrass: true))];
        Vector2[] spate = [.. _spate.Select(place => plan.World(place.X, place.Y))];
        void Lay(float x, float z, Grove sock) => sock.Add(plan.At(x, z), builder.Chance(0, 360), builder.Chance(0.75f, 1.4f), builder.Hue());

        builder.Scatter(1900, 0, (x, z) =>
        {
            float line = (plan.Inland(x, z) - FirstTide) / TideWidth;
            return line > -0.2f && line < Laundry.Tides.Length - 0.6f && Abs(line - Round(line)) < 0.17f && plan.PathDistance(x, z) > 1 ? GroundPlan.Step(0.2f, 0.5f, Noise.Smooth(x * 0.3f, z * 0.3f)) : 0;
        }, (x, z) => Lay(x, z, socks[(int)Math.Max(0, Round((plan.Inland(x, z) - FirstTide) / TideWidth))]));

        Grove[] shells = [builder.AddGrove("Shells 1", () => Laundry.Shells(1), isGrass: true), builder.AddGrove("Shells 2", () => Laundry.Shells(2), isGrass: true)];
        builder.Scatter(170, 0, (x, z) => plan.Shore(x, z) < 2.2f && plan.PathDistance(x, z) > 1.2f ? 0.6f : 0, (x, z) => builder.Pick(shells).Add(plan.At(x, z), builder.Chance(0, 360), builder.Chance(0.7f, 1.3f), builder.Hue()));

        for (int i = 0; i + 1 < spate.Length; i++)
            for (int sock = 0; sock < 46; sock++)
            {
                var at = Vector2.Lerp(spate[i], spate[i + 1], sock / 46f);
                float aside = builder.Chance(-1, 1);
                Lay(at.X + aside * Abs(aside) * 1.9f, at.Y + builder.Chance(-0.3f, 0.3f), builder.Pick(socks));
            }
    }
}
