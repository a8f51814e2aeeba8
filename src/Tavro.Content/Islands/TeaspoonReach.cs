using System.Numerics;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Physics;
using Tavro.Engine.Rendering;
using Tavro.Game;
using static System.MathF;
using static Tavro.Game.TavroTeleportPositions.TeleportDirection;

namespace Tavro.Content.Islands;

/// <summary>Teaspoon Reach: where one wakes up. The river comes out of a teapot, and every spoon that was ever missing lies on its banks.</summary>
internal static class TeaspoonReach
{
    private static readonly Land _land = new()
    {
        Grass = Ink.Hex(0x74B06B), GrassDeep = Ink.Hex(0x4A9470), GrassSun = Ink.Hex(0xB9D27E), Sand = Ink.Hex(0xD9D2C3), SandWet = Ink.Hex(0x9DA19E),
        Path = Ink.Hex(0xC9BBA2), PathDry = Ink.Hex(0xE6DCC6), Paving = Ink.Hex(0xAFB4B8), Beach = PaintGravel,
        Trees = [("Birch 1", () => Trees.Birch(1)), ("Reach tree", () => Props.Tree(6, Ink.Hex(0x4A9470), Ink.Hex(0xC6DB7C))), ("Willow", () => Trees.Willow(2)), ("White blossom", () => Props.Tree(4, Ink.Hex(0xDFC6D8), Ink.Hex(0xFFF6F2)))],
        Bushes = [("Reach bush 1", () => Props.Bush(1, Ink.Hex(0x8C9CF0))), ("Reach bush 2", () => Props.Bush(2, Ink.Cream))],
        Rocks = [("Rock 1", () => Props.Rock(1)), ("Sugar 1", () => Cutlery.SugarLumps(1)), ("Sugar 2", () => Cutlery.SugarLumps(2))],
        Flowers =
        [
            ("Flowers 1", () => Props.Flowers(1, Vector3.One, Ink.Gold)), ("Flowers 4", () => Props.Flowers(4, Ink.Hex(0x8C9CF0), Ink.Cream)),
            ("Lilac", () => Props.Flowers(5, Ink.Hex(0xC3A6E8), Ink.Gold)), ("Buttercups", () => Props.Flowers(6, Ink.Hex(0xFBE27A), Ink.Gold)),
        ],
        Hills = [new(62, 30, 14, 12, 1, Side: 3.4f), new(84, 34, 19, 19, 1.1f, Side: 3), new(45.5f, 52, 10, 8, 1.1f, Side: 1.4f), new(26, 54, 17, 9, 1.3f, Side: 4)],
    };

    public static IEnumerable<float> Build(List<SceneObject> roots)
    {
        var reach = new DrawnIsland("upriverField", seed: 55, _land);
        yield return 0.3f;
        reach.AddPortal("portal_village", "pawVillage", 74, 10, South, North);
        reach.AddPortal("portal_thumb", "westPawField", 15, 30, West, South, DrawnIsland.IsOn("Portal_Prologue1"));
        reach.AddPortal("portal_peak", "hatstandPeak", 57, 60, North, South, postsInside: -0.3f);
        reach.Arrive(SouthWest, 34, 19);
        reach.AddRing("ring_reach", 62, 30);
        reach.AddWayStone("checkpoint_reach", 53, 29.6f);
        reach.AddSign("sign_reach", 70, 19, "pawVillage", "westPawField");
        reach.AddWilds("area_reach");
        yield return 0.4f;

        BuildShore(reach);
        BuildRiver(reach);
        BuildHenge(reach);
        BuildFort(reach);
        BuildTrain(reach, 46, 20);
        yield return 0.6f;
        reach.Grow(flowers: 1100, grass: 2400);
        Strew(reach);
        yield return 0.9f;
        roots.AddRange(reach.Roots);
        var fort = reach.Plan.World(84.2f, 35);
        roots.Add(LooseThings.Gather(reach.Roots, new SceneObject("fort_chalk")
        {
            LocalPosition = new(fort.X, 0, fort.Y), Components = { new Model(Kit.Mesh("Chalk fort", () => Traces.ChalkFort((x, z) => reach.Plan.Height(fort.X + x, fort.Y + z), 7.6f, 7))) { IsStill = true, CastsShadow = false } },
        }));
    }

    /// <summary>Grey stones, each with its own tone; the wet ones are dark.</summary>
    private static Vector3 PaintGravel(Vector3 sand, float x, float z, float inland)
    {
        var (near, gap, id) = Noise.Cells(x * 3.9f, z * 4.4f);
        var stone = Ink.Mix(Ink.Hex(0x9BA3A6), id > 0.7f ? Ink.Hex(0xF1E9DA) : Ink.Hex(0xC9BDA9), id) * (1.06f - near * 0.3f);
        return Ink.Mix(sand, stone * GroundPlan.Step(-0.6f, 1, inland) + sand * 0.35f * GroundPlan.Step(1, -0.6f, inland), GroundPlan.Step(0.04f, 0.16f, gap) * 0.72f);
    }

    /// <summary>The trunk in the reeds, two spoons that cross over the way inland, and a trap with something in it.</summary>
    private static void BuildShore(DrawnIsland reach)
    {
        StoryThings.FitTrunk(reach.Put("trunk_landing", "Trunk", Luggage.Trunk, 32, 17, DrawnIsland.Readable("trunk_landing"), yaw: 12, solid: new(1.8f, 1, 1))).Move(open: true, withAnimation: false);
        foreach (int side in (int[])[-1, 1])
        {
            var spoon = reach.Put("spoon_gate", "Standing spoon 2", () => Cutlery.StandingSpoon(2), 35.7f + side * 2.5f, 21.2f - side * 0.6f, yaw: 24, radius: 0.7f, solid: new(0.6f, 3, 0.6f));
            spoon.Rotation = Quaternion.CreateFromYawPitchRoll(24 * PI / 180, 0, side * 13 * PI / 180);
        }
        reach.AddView("view_landing", 33.6f, 17.6f, new(5, 4, 4), new() { Distance = 25, Pitch = 40, BlendTime = 1.8f, Offset = new(1, 0.8f, -3) });
        reach.AddChest("chest_reach", 20, 24.6f, 8, "", ("pawCoin", 80), ("curioThirdVerse", 1));
        reach.Put("colander", "Colander", Cutlery.Colander, 20, 24.8f, radius: 1.6f);
        reach.Put("bird_bath", "Cup and saucer", Cutlery.CupAndSaucer, 43, 31, DrawnIsland.Readable("bird_bath"), yaw: 30, radius: 1.4f, solid: new(1.7f, 1, 1.7f));
        reach.PutThing("marble_3", "marble", 65, 15.4f, size: 0.42f);
        reach.Put("sugar", "Sugar wall", () => Cutlery.SugarLumps(4), 65.1f, 14.2f, yaw: 12, radius: 0.9f, solid: new(1.2f, 1, 0.8f)).LocalScale = new(1.5f);
        foreach (var (x, z) in ((float, float)[])[(38.5f, 25), (48, 29), (60, 37), (59.5f, 41), (77, 30.5f), (71, 25), (27, 29), (59, 52)])
            reach.AddLamp(x, z, yaw: x * 31);
        reach.Put("water_reach", "Ladle step", Cutlery.LadleStep, 46, 37, new TavroInteractableObjectWater { Kind = "waterSource", Reach = 2.4f, PromptHeight = 1.2f, interactionClip = UnitClips.Scoop }, radius: 1);
        foreach (var (x, z, seed) in ((float, float, int)[])[(21.5f, 32.6f, 1), (26.5f, 31.4f, 2), (31.5f, 30.2f, 3), (36.5f, 30.6f, 4)])
            reach.Put("fork", $"Standing fork {seed}", () => Cutlery.StandingFork(seed), x, z, seed == 3 ? DrawnIsland.Readable("fork", height: 3.6f) : null, yaw: x * 17 % 30 - 15, radius: 0.6f, solid: new(0.6f, 3, 0.6f));
        reach.AddGoose("goose_reach", (72, 13), (76, 13), (75, 15), (73, 15));
    }

    /// <summary>The teapot, what pours out of it, and the bridge that is lost.</summary>
    private static void BuildRiver(DrawnIsland reach)
    {
        const float yaw = 58;
        var pot = reach.Put("teapot", "Teapot", Cutlery.Teapot, 45.6f, 51.4f, DrawnIsland.Readable("teapot", reach: 3.6f, height: 4), yaw: yaw, radius: 2.7f, solid: new(3.6f, 3, 3.6f));
        var sockets = pot.Find<Model>()!.Mesh.Sockets;
        float fall = pot.LocalPosition.Y + sockets["spout"].Y;
        pot.Children.Add(new("tea") { LocalPosition = sockets["spout"], Components = { new Model(Kit.Mesh("Pouring", () => Cutlery.Pouring(fall, 1))) { CastsShadow = false } } });
        pot.Children.Add(new("spray") { LocalPosition = sockets["spout"] + new Vector3(0, 0.2f - fall, 1), Components = { new Emitter(_spray), new Heard("spot_river") } });
        pot.Children.Add(new("steam") { LocalPosition = sockets["steam"], Components = { new Smoke() } });

        reach.AddBridge("bridge_north", 57, 49.6f, 43.3f, 2.5f, length => Cutlery.DoorBridge((int)Round(length / 0.98f), 2.5f), () => Cutlery.LostBridge(2.5f));
        reach.Put("boulder", "Boulder", Cutlery.Boulder, 57, 58, DrawnIsland.Readable("boulder", reach: 2.6f, height: 3), radius: 1.6f, solid: new(3.1f, 2.6f, 1.8f));
        var castle = reach.Put("sugar_castle", "Sugar ruin", Cutlery.SugarRuin, 72.5f, 52.4f, DrawnIsland.Readable("sugar_castle", reach: 3.4f, height: 3.4f), yaw: -10, radius: 3);
        foreach (var (x, z, width, depth) in ((float, float, float, float)[])[(0, -1.9f, 3.4f, 0.8f), (-2.1f, 0, 0.8f, 3.2f), (2.1f, 0, 0.8f, 3.2f)])
            castle.Children.Add(new("wall") { LocalPosition = new(x, 1, z), Layer = Layers.Buildings, Components = { new Hull(Collider.Box(new Vector3(width, 2, depth))) } });
        reach.PutThing("sugar_spoon", "goldenTeaspoon", 72.4f, 53.2f, size: 0.4f);
        foreach (var (index, from, to, z) in ((int, float, float, float)[])[(0, 22, 52, 46), (1, 71.5f, 61, 44.8f), (2, 39, 45, 40.4f)])
        {
            Vector2 start = reach.Plan.World(from, z), end = reach.Plan.World(to, z + 0.6f);
            reach.Float($"cup_boat_{index}", () => Cutlery.CupBoat(index), from, z, new TavroObjectMoveInTransformPoints { targetPoints = [new(end.X, 0, end.Y), new(start.X, 0, start.Y)], movementTime = 26 + index * 7, stopOnPointDelay = 4 });
        }
        reach.AddView("view_teapot", 56.5f, 42, new(7, 4, 3), new() { Distance = 25, Pitch = 38, BlendTime = 1.8f, Offset = new(-1.6f, 1, -4.5f) });
    }

    private static readonly ParticleLook _spray = new()
    {
        PerSecond = 9, Loops = true, Life = (0.8f, 1.5f), Speed = (0.3f, 0.9f), Spread = 60, Room = new(0.7f, 0.1f, 0.5f), Gravity = new(0, -0.4f, 0), Size = 0.16f, SizeAtEnd = 0.6f, Colour = new(0.95f, 1, 1), Alpha = 0.4f,
    };

    /// <summary>Nobody knows who put them up, or how many sugars they took.</summary>
    private static void BuildHenge(DrawnIsland reach)
    {
        const float radius = 4.1f;
        var middle = reach.Plan.World(62, 30);
        const int spoons = 11;
        for (int i = 0; i < spoons; i++)
        {
            float a = i * Tau / spoons + 0.29f;
            if (Cos(a) > 0.8f)      // open to the south
                continue;
            int seed = i % 3 + 1;
            reach.Builder.Put($"Standing spoon {seed}", () => Cutlery.StandingSpoon(seed), middle.X + Sin(a) * radius, middle.Y + Cos(a) * radius * 0.92f, Sin(a) * -38, 0.55f, solid: new(0.6f, 3, 0.6f)).Name = "henge";
        }
        foreach (int pair in (int[])[4, 6, 8])
        {
            float a = (pair + 0.5f) * Tau / spoons + 0.29f;
            var at = new Vector2(middle.X + Sin(a) * radius * 0.96f, middle.Y + Cos(a) * radius * 0.9f);
            reach.Roots.Add(new("lintel")
            {
                LocalPosition = reach.Plan.At(at.X, at.Y) + new Vector3(0, 3.46f, 0), Yaw = a * 180 / PI, Components = { new Model(Kit.Mesh("Spoon lintel", () => Cutlery.SpoonLintel(3.4f))) { IsStill = true } },
            });
        }
        reach.AddView("view_henge", 61.5f, 26.4f, new(9, 4, 3), new() { Distance = 25, Pitch = 42, BlendTime = 1.8f, Offset = new(0.6f, 1, -3.4f) });
        reach.Put("henge_stone", "Henge plaque", Cutlery.LostPlaque, 59, 25.4f, DrawnIsland.Readable("henge"), yaw: -14, radius: 0.6f, solid: new(0.9f, 1, 0.4f));
    }

    private static void BuildFort(DrawnIsland reach)
    {
        void Wall(float x, float z, float length, float yaw, int seed) =>
            reach.Put("fort_wall", $"Palisade {length} {seed}", () => Forts.Palisade(length, seed), x, z, yaw: yaw, radius: 0.6f, solid: new(length, 2, 0.3f));
        Wall(82, 38.5f, 4.6f, 0, 1);
        Wall(86.3f, 38.5f, 4.4f, 0, 2);
        foreach (var (x, yaw) in ((float, float)[])[(79.8f, -90), (88.5f, 90)])
        {
            Wall(x, 36.2f, 4.5f, yaw, 3);
            Wall(x, 31.8f, 4.4f, yaw, 4);
        }
        Wall(81.5f, 29.6f, 3.5f, 0, 5);
        Wall(87.3f, 29.6f, 2.6f, 0, 6);
        reach.Put("fort_gate", "Fort gate", () => Forts.Gate(2.9f), 84.5f, 29.6f, radius: 0.3f);
        var tower = reach.Put("fort", "Fort tower", Forts.Tower, 82, 36.6f, DrawnIsland.Readable("fort", reach: 2.5f, height: 3.4f), yaw: 8, radius: 1.3f, solid: new(1.7f, 3, 1.6f));
        tower.Layer = Layers.Buildings;
        var tent = reach.Put("fort_tent", "Fort tent", Forts.Tent, 86.2f, 35.6f, yaw: -12, radius: 1.4f, solid: new(2.2f, 1.4f, 1.8f));
        IslandBuilder.Light(tent, tent.Find<Model>()!.Mesh.Sockets["flame"], Ink.Hex(0xFFB765), 4.4f);
        var fire = reach.PutThing("fort_fire", "campfireKit", 84.4f, 32.6f, size: 0.7f, solid: new(1, 0.8f, 1));
        IslandBuilder.Fire(fire, new(0, 0.6f, 0), Ink.Hex(0xFF9E4C), 4.6f);
        fire.Components.Add(new Heard("spot_fire"));
        reach.PutThing("fort_can", "tinCan", 81.4f, 32.4f, size: 0.4f, yaw: 30);
        var yard = reach.Plan.World(84.2f, 34);
        reach.Builder.Painting.Dab(yard.X, yard.Y, 5.4f, 5.8f, _land.PathDry * 0.95f, 0.85f, multiplies: false);
        reach.Builder.Take(yard.X, yard.Y, 4.6f);
    }

    /// <summary>A train of thought. It always comes back to the same point.</summary>
    private static void BuildTrain(DrawnIsland reach, float x, float z)
    {
        const float radius = 2.5f;
        var rails = reach.Put("toy_train", "Rails", () => Cutlery.Rails(radius), x, z, DrawnIsland.Readable("toy_train", reach: 3.4f), radius: 0.5f);
        reach.Put("book_tunnel", "Book tunnel", Cutlery.BookTunnel, x + 0.2f, z + radius, yaw: 90, radius: 0.4f).LocalScale = new(1.25f);
        var train = new SceneObject("train") { Components = { new TavroObjectAutoRotate { rotationSpeed = new(0, 34, 0) } } };
        for (int car = 0; car < 3; car++)
        {
            int which = car;
            float a = -car * 0.43f;
            train.Children.Add(new($"car {car}") { LocalPosition = new(Sin(a) * radius, 0.02f, Cos(a) * radius), Yaw = a * 180 / PI + 180, Components = { new Model(Kit.Mesh($"Train {car}", () => Cutlery.TrainCar(which))) } });
        }
        train.Children[0].Children.Add(new("smoke") { LocalPosition = new(-0.34f, 1.1f, 0), LocalScale = new(0.4f), Components = { new Emitter(_puffs) } });
        rails.Children.Add(train);
        var middle = reach.Plan.World(x, z);
        for (int i = 0; i < 12; i++)
            reach.Builder.Take(middle.X + Sin(i * Tau / 12) * radius, middle.Y + Cos(i * Tau / 12) * radius, 0.55f);
    }

    private static readonly ParticleLook _puffs = new()
    {
        PerSecond = 3, Loops = true, Life = (0.9f, 1.4f), Speed = (0.4f, 0.7f), Spread = 12, Size = 0.3f, SizeAtEnd = 0.9f, Colour = new(0.97f), Alpha = 0.65f,
    };

    /// <summary>Spoons where the gravel is, reeds where the water is still.</summary>
    private static void Strew(DrawnIsland reach)
    {
        var (plan, builder) = (reach.Plan, reach.Builder);
        Grove[] spoons = [builder.AddGrove("Teaspoons 1", () => Cutlery.Teaspoons(1), isGrass: true), builder.AddGrove("Teaspoons 2", () => Cutlery.Teaspoons(2), isGrass: true)];
        builder.Scatter(760, 0, (x, z) => plan.Inland(x, z) is > 0.15f and < 2.4f && plan.PathDistance(x, z) > 0.9f && plan.Height(x, z) < 1 ? 0.25f + 0.75f * GroundPlan.Step(0.4f, 0.65f, Noise.Smooth(x * 0.5f, z * 0.5f)) : 0,
            (x, z) => builder.Pick(spoons).Add(plan.At(x, z), builder.Chance(0, 360), builder.Chance(0.85f, 1.35f), builder.Hue()));
        var reeds = builder.AddGrove("Reeds", () => Trees.Reeds(1), isGrass: true);
        for (int i = 0; i < 16; i++)      // around the trunk
        {
            var (sin, cos) = SinCos(2.2f + i * 0.28f);
            var at = plan.World(32, 17) + new Vector2(sin * builder.Chance(1.3f, 2.4f), cos * builder.Chance(1, 1.9f));
            reeds.Add(plan.At(at.X, at.Y) + new Vector3(0, 0.05f, 0), builder.Chance(0, 360), builder.Chance(0.85f, 1.15f), builder.Hue());
        }
        float half = plan.Size / 2;
        for (int i = 0, tries = 0; i < 260 && tries < 40_000; tries++)
        {
            float x = builder.Chance(-half, half), z = builder.Chance(-half, half);
            if (plan.Inland(x, z) is < -0.9f or > 0.35f || Noise.Smooth(x * 0.17f + 11, z * 0.17f) < 0.55f || plan.PathDistance(x, z) < 2.4f)
                continue;
            reeds.Add(plan.At(x, z), builder.Chance(0, 360), builder.Chance(0.75f, 1.2f), builder.Hue());
            i++;
        }
        reach.Roots.Add(new("air") { Components = { new Mist(), new Glitter(plan), new Drifting(Vector3.One) { Count = 26, Size = 0.05f } } });
    }
}
