/*
 * Lays out two outdoor islands, a farm and a harbour town, by placing houses, portals, furniture,
 * people and plants on a DrawnIsland. Each Build is an iterator that works in stages and yields
 * rising numbers up to 0.9 between them. Its objects collect in the island's own Roots and reach
 * the caller's list only after the last yield, so an enumeration that stops early hands over
 * nothing. Positions are mostly written in map coordinates, which Plan.World turns into world
 * ones.
 */
using System.Numerics;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Rendering;
using Tavro.Game;
using static Tavro.Game.TavroTeleportPositions.TeleportDirection;

namespace Tavro.Content.Islands;

/// <summary>Bunfall Farm: home, two fields, and a bun that nobody can lift.</summary>
internal static class BunfallFarm
{
    /// <summary>
    /// Nothing happens until the result is enumerated, and it must be enumerated to the end for the
    /// roots to be filled.
    /// </summary>
    public static IEnumerable<float> Build(List<SceneObject> roots)
    {
        var farm = new DrawnIsland("thunderbunnFarm", seed: 21);
        var plan = farm.Plan;
        yield return 0.3f;

        // The map needs at least one block of '#', since First throws without one.
        var house = plan.Blocks('#').First();
        // The footprint is not quite the block: its near edge moves by 1 and its far edge by 0.6
        // along Z, so the house is 0.4 shallower than drawn.
        var cottage = farm.AddHouse("house_cottage", house.Min + new Vector2(0, 1), house.Max + new Vector2(0, 0.6f), Vector3.One);
        farm.AddDoor(cottage, "door_cottage", "umbrellaCottage", NorthWest, South);
        farm.AddPortal("portal_village", "pawVillage", 49, 60, North, South);
        farm.AddRing("ring_farm", 73, 36);
        farm.Arrive(None, 27, 39);

        // Sorting by the lower Z edge tells the fields apart: the first becomes area_second, the
        // last area_home. The map must hold two blocks of '+', or both names would fall on the
        // same ground.
        var fields = plan.Blocks('+').OrderBy(block => block.Min.Y).ToList();
        // The argument is worked out before the call, so the building site already stands when the
        // field gets its builder as openedBy.
        farm.AddField("area_second", fields[0].Min, fields[0].Max, openedBy: AddGreenhouse(farm));
        farm.AddField("area_home", fields[^1].Min, fields[^1].Max);
        farm.AddGate(59.5f, 34);
        farm.AddGate(51, 28, isAlongX: false);
        farm.AddWilds("area_farmWild");
        yield return 0.4f;

        farm.Put("bed_porch", "Bed", Props.Bed, 29, 42, new TavroInteractableObjectBed { Kind = "bed", Reach = 2.1f }, solid: new(1.5f, 0.9f, 2.4f));
        // The lid is made beforehand because it is used twice: the chest's component moves it
        // through Hinged, and the box takes it as a child so that it stays on the chest.
        var lid = IslandBuilder.ChestLid();
        // The keyRusty among the first items is the id that chest_farm names below. Whoever
        // changes one has to change the other.
        farm.Put("chest_main", "Chest box", Props.ChestBox, 33, 42, new TavroInteractableObjectChestInventory
        {
            Kind = "chestMain", sharedInventoryId = SOGameConfig.core.CHEST_MAIN_ID, Lid = IslandBuilder.Hinged(lid), initialItems = [("copperAxe", 1), ("copperPickaxe", 1), ("bread", 2), ("keyRusty", 1)],
        }, radius: 0.55f, solid: new(0.9f, 0.9f, 0.6f)).Children.Add(lid);
        farm.AddChest("chest_farm", 72, 20, -20, "keyRusty", ("loosePage", 2), ("curioHalfHour", 1), ("honeyPudding", 2));
        farm.Put("sellingbox_main", "SellingBox", Props.SellingBox, 43, 38,
            new TavroInteractableObjectChestInventory { Kind = "sellingBox", sharedInventoryId = SOGameConfig.core.SELLING_BOX_MAIN_ID, IsSellingBox = true, Reach = 1.9f }, yaw: -8, solid: new(1.4f, 1, 0.9f));
        farm.Put("water_well", "Well", Props.Well, 41, 30, new TavroInteractableObjectWater { Kind = "waterSource", Reach = 2.2f, PromptHeight = 2, interactionClip = UnitClips.Scoop }, yaw: 12, radius: 1, solid: new(1.7f, 2, 1.7f));
        farm.AddSign("sign_farm", 51.5f, 40, "pawVillage");
        StoryThings.FitTrunk(farm.Put("trunk", "Trunk", Luggage.Trunk, 20, 42, DrawnIsland.Readable("trunk"), solid: new(1.8f, 1, 1)), isFolded: true);
        // The lantern is a root of its own and not a child of the cottage, so the cottage's
        // position and scale are worked into its place by hand. Should the cottage be moved after
        // this, the lantern would stay behind.
        var lantern = StoryThings.Lantern();
        (lantern.Name, lantern.LocalPosition) = ("lantern_porch", cottage.LocalPosition + new Vector3(0.78f, 1.45f, 2.95f) * cottage.LocalScale);
        farm.Roots.Add(lantern);
        // Put down like other things first and then lowered by 0.22, so that it sits a little in
        // the ground.
        farm.PutThing("the_bun", "theBun", 34, 28, DrawnIsland.Readable("the_bun", reach: 2.6f), size: 1.45f, solid: new(2.6f, 1.8f, 2.6f)).LocalPosition -= new Vector3(0, 0.22f, 0);
        farm.PutThing("workbench_farm", "workbenchOak", 36, 42, new TavroInteractableObjectWorkStation { Kind = "workbenchOak", Shop = "station_workbench" }, size: 0.7f, solid: new(1.5f, 1, 0.9f));
        farm.Put("diary_farm", "Diary", Rooms.Diary, 31, 42, new TavroInteractableObjectSavePoint { Kind = "savePoint", PromptHeight = 1.9f }, radius: 0.4f, solid: new(0.7f, 1, 0.6f));
        farm.PutThing("dummy_farm", "scarecrow", 43, 16, new TavroInteractableObjectBreakable { Kind = "dummy", PromptHeight = 2 }, solid: new(0.5f, 1.6f, 0.5f));
        farm.PutThing("mailbox_farm", "mailbox", 46, 42, size: 0.7f, solid: new(0.6f, 1.6f, 0.8f));
        farm.Put("washing_line", "Washing line", Flotsam.WashingLine, 22, 34, DrawnIsland.Readable("washing_line", height: 2.2f), yaw: -6, radius: 1.6f, solid: new(4.7f, 1.8f, 0.2f));
        farm.PutThing("bench_pond", "benchGarden", 39.2f, 27.4f, new TavroInteractableObjectSeat { Kind = "readable", Place = new(0, 0.3f, 0.2f), GetsUpAt = new(0, 0, 1), PromptHeight = 1.5f }, size: 0.75f, yaw: -90, solid: new(1.5f, 1, 0.5f));
        farm.PutThing("crate_farm", "crate", 38, 40, new TavroInteractableObjectTransferable { Kind = "readable" }, size: 0.45f);
        // The kit itself only gives the wood and its solid box. The flame with its light and the
        // sound are added afterwards to the object that PutThing returns.
        var fire = farm.PutThing("campfire_farm", "campfireKit", 40, 24, size: 0.8f, solid: new(1.1f, 0.8f, 1.1f));
        IslandBuilder.Fire(fire, new(0, 0.6f, 0), Ink.Hex(0xFF9E4C), 5);
        fire.Components.Add(new Heard("spot_fire"));
        foreach (var (x, z) in ((float, float)[])[(50, 37), (45, 30), (23, 37), (50, 24)])
            farm.AddLamp(x, z);
        yield return 0.6f;

        farm.AddPier(47, 16, 17);
        farm.AddView("view_pier", 47, 12, new(3, 4, 5), new() { Distance = 27, Pitch = 36, BlendTime = 1.6f, Offset = new(0, 0.6f, 2.5f) });
        farm.Float("buoy", Flotsam.Buoy, 51, 12.5f, new TavroObjectZigZag { zigZagSpeed = 1.7f });
        // The boat's targets are world positions, while Float takes map ones, so the same (36, 11)
        // is written in both. World returns a Vector2 whose Y is the world's Z. The boat starts at
        // sails, heads for home first and then comes back, with a height of 0 at both ends.
        var sails = farm.Plan.World(36, 11);
        var home = farm.Plan.World(43.5f, 11.5f);
        farm.Float("paper_boat", Flotsam.PaperBoat, 36, 11, new TavroObjectMoveInTransformPoints { targetPoints = [new(home.X, 0, home.Y), new(sails.X, 0, sails.Y)], movementTime = 16, stopOnPointDelay = 3 });
        foreach (var (x, z, speed) in ((float, float, float)[])[(47.5f, 27, 150), (58, 38, -110)])
            farm.AddPinwheel(x, z, speed);
        // Growing comes after the buildings and furniture, when the ground they need has been
        // claimed; things put down later would have to share it with the plants.
        farm.Grow(flowers: 900, grass: 2300);
        yield return 0.9f;
        roots.AddRange(farm.Roots);
        // Gather is given the finished list, so it has to come after the last addition to Roots.
        // What it returns goes to the caller beside the farm's roots, not among them.
        roots.Add(LooseThings.Gather(farm.Roots));
    }

    /// <summary>The upper field is all stones until somebody builds a glass house beside it and moves them out.</summary>
    private static TavroInteractableObjectBuilder AddGreenhouse(DrawnIsland farm)
    {
        // Both states of the place exist from the start. Only the site is active at first; the
        // greenhouse waits switched off until the builder, which holds both as Site and Finished,
        // has use for it.
        SceneObject site = new("site") { Components = { new Model(Kit.Mesh("Building site", Rooms.Site)) { IsStill = true } } },
            house = new("greenhouse") { Active = false, Components = { new Model(Kit.Mesh("Greenhouse", Rooms.Greenhouse)) { IsStill = true } } };
        // The price is 15 logs and 8 stones. This same object is returned to Build, where it
        // becomes the key to the upper field.
        var builder = new TavroInteractableObjectBuilder
        {
            Kind = "buildSite", buildNameTerm = "Signs/site_greenhouse", buildRequirement = [("log", 15), ("stone", 8)], Site = site, Finished = house, Reach = 2.4f, PromptHeight = 2.2f,
        };
        // Site and greenhouse become children of this ground, so they share its position and
        // moving the ground moves all three.
        var place = farm.Put("site_greenhouse", "Building ground", Rooms.Ground, 68, 44, builder, radius: 2, solid: new(3, 2, 2.2f));
        place.Children.Add(site);
        place.Children.Add(house);
        return builder;
    }
}

/// <summary>Pawport: a harbour town made of what the sea has brought.</summary>
internal static class Pawport
{
    /// <summary>Who stands before which door, what the sea made of the house, and what is written over the door; from west to east, the upper row first.</summary>
    private static readonly (string House, string Person, float X, float Z, Func<Shape> Look, string Sign)[] _houses =
    [
        ("library", "npc_quill", 31, 54, Harbour.Library, "BOOKS"), ("office", "npc_wren", 45, 52, Harbour.Office, "LOST & FOU D"), ("bakery", "npc_dulcie", 68, 52, Flotsam.Bus, "BREAD"), ("hats", "npc_fenwick", 80, 54, Harbour.Hats, "HATS"),
        ("smithy", "npc_magda", 32, 24, Harbour.Smithy, "FORGE"), ("surgery", "npc_plaster", 47, 24, Harbour.Surgery, "DOCTOR"), ("stores", "npc_barge", 66, 24, Harbour.Stores, "STORES"), ("seeds", "npc_nana", 80, 24, Harbour.Seeds, "SEEDS"),
    ];

    public static IEnumerable<float> Build(List<SceneObject> roots)
    {
        var town = new DrawnIsland("pawVillage", seed: 34);
        yield return 0.3f;
        foreach (var (min, max) in town.Plan.Blocks('#'))
        {
            // The map says where houses stand and how large they are; the table says whose they
            // are. Each block takes the row whose door is nearest to its middle. Blocks are in
            // world units and the table in map units, hence World. If a house moves on the map,
            // its row must move too, or the block may take a neighbour's name, look and sign.
            var middle = (min + max) / 2;
            var row = _houses.MinBy(house => Vector2.DistanceSquared(town.Plan.World(house.X, house.Z), middle));
            var house = town.AddHouse(row.House, min, max, Vector3.One, row.Look);
            // A look without a socket called "sign" simply gets none. Where there is one, the
            // board hangs there as a child of the house, at four fifths of its size.
            if (house.Find<Model>()!.Mesh.Sockets.TryGetValue("sign", out var place))
                house.Children.Add(new SceneObject("sign") { LocalPosition = place, LocalScale = new(0.8f), Components = { new Model(Kit.Mesh($"Sign {row.Sign}", () => Flotsam.Sign(row.Sign))) { IsStill = true } } });
            if (row.House is "smithy" or "hats")
                house.Components.Add(new Heard(row.House == "smithy" ? "spot_forge" : "spot_clock"));      // Fenwick sells watches too, if nobody asks
        }
        yield return 0.45f;
        // People stand one map unit off the door's Z, so the librarian at (31, 54) is put at (31,
        // 53).
        foreach (var (_, id, x, z, _, _) in _houses)
            AddPerson(town, id, x, z - 1);
        AddPerson(town, "npc_bertram", 63, 37);
        AddPerson(town, "npc_tolliver", 42, 50);

        town.AddPortal("portal_farm", "thunderbunnFarm", 57, 10, South, North);
        town.AddPortal("portal_thumb", "westPawField", 13, 36, West, East);
        town.AddPortal("portal_reach", "upriverField", 57, 66, North, South);
        // The only one of the four portals that starts closed.
        town.AddPortal("portal_cove", "oddSockCove", 99, 36, East, West, isOpen: false);

        town.Put("fountain", "Fountain", Flotsam.Fountain, 53, 39, new TavroInteractableObjectWater { Kind = "waterSource", Reach = 2.4f, PromptHeight = 2, interactionClip = UnitClips.Scoop }, radius: 2, solid: new(3.2f, 1.4f, 3.2f)).Components.Add(new Heard("spot_fountain"));
        town.AddSign("sign_village", 55, 16);
        town.PutThing("notice_board", "signWood", 59.8f, 30, DrawnIsland.Readable("notice_board"), size: 0.9f, solid: new(1.4f, 1.6f, 0.4f));
        town.AddWayStone("checkpoint_village", 59.5f, 33);
        town.PutThing("mailbox_village", "mailbox", 61, 38, size: 0.7f, solid: new(0.6f, 1.6f, 0.8f));
        town.AddRing("ring_village", 57, 46);
        // The door is placed from the hatch, 1.2 further along Z, so the hatch has to come first
        // and the two move together. The door starts closed.
        var hatch = town.Put("cellar_hatch", "Cellar hatch", Harbour.CellarHatch, 50.4f, 51.4f, radius: 1.2f, solid: new(2.2f, 0.9f, 1.7f));
        town.Roots.Add(DrawnIsland.MakeDoor("cellar_door", "lostPropertyCellar", None, hatch.LocalPosition + new Vector3(0, 0, 1.2f), new(1.6f, 2, 0.8f), isOpen: false));
        foreach (var (x, z) in ((float, float)[])[(50, 42), (64, 42), (50, 34), (64, 34), (54, 22), (60.5f, 58), (38, 40), (76, 40)])
            town.AddLamp(x, z);
        BuildHarbour(town);
        FurnishSquare(town);
        ScatterFinds(town);
        foreach (var (x, z, yaw) in ((float, float, float)[])[(60, 20, 0), (44, 30, 70), (73, 30, -40), (86, 40, 20)])
            town.Put("barrels", "Barrels", Flotsam.Barrels, x, z, yaw: yaw, radius: 0.8f, solid: new(1.4f, 0.9f, 1.2f));
        town.Put("anchor", "Anchor", Flotsam.Anchor, 52, 14, yaw: 30, radius: 0.7f, solid: new(0.7f, 1.2f, 0.6f));
        town.AddGoose("goose", (51, 33), (63, 33), (64, 42), (58, 44), (50, 43));
        // HangLanterns runs while this object is being made, so both strings are in Roots before
        // their keeper is. The keeper has no place of its own; it only holds them as
        // nightSceneItems.
        town.Roots.Add(new("lanterns")
        {
            Components = { new TavroDayAndNightObject { nightSceneItems = [HangLanterns(town, 62, 34.8f, 4), HangLanterns(town, 57, 48.2f, -5)] } },
        });
        foreach (var (x, z, speed) in ((float, float, float)[])[(78, 27, 170), (66, 50, -130), (61, 13, 120)])
            town.AddPinwheel(x, z, speed);
        yield return 0.6f;
        town.Grow(flowers: 1000, grass: 2600);
        yield return 0.9f;
        roots.AddRange(town.Roots);
        // As on the farm, the list must be complete before it is gathered from.
        roots.Add(LooseThings.Gather(town.Roots));
    }

    /// <summary>Two piers, and the boats that have not been lost yet.</summary>
    private static void BuildHarbour(DrawnIsland town)
    {
        foreach (float x in (float[])[45, 71])
            town.AddPier(x, 14.4f, 16);
        // The turn and the enlargement to 1.25 are worked into the shape itself, not set on the
        // object. That makes each boat a different shape, and the index gives each its own name.
        foreach (var (index, x, z, yaw, speed) in ((int, float, float, float, float)[])[(0, 42.9f, 10.6f, 8, 1.1f), (1, 68.9f, 11.6f, -6, 1.4f), (2, 73.2f, 9.8f, 172, 0.9f), (3, 49, 8.2f, 64, 1.2f)])
            town.Float($"boat_{index}", () => new Shape().Add(Props.Boat(), Shape.Turn(yaw, 0, 0) * Matrix4x4.CreateScale(1.25f)), x, z, new TavroObjectZigZag { zigZagSpeed = speed });
        foreach (var (x, z, yaw) in ((float, float, float)[])[(68.3f, 15.8f, 12), (69.2f, 16.5f, -20), (42.6f, 15.6f, 30)])
            town.PutThing("catch", "crate", x, z, size: 0.42f, yaw: yaw, solid: new(0.65f, 0.65f, 0.65f));
        town.AddLamp(47.3f, 15.4f, yaw: 180);
        town.AddLamp(73.2f, 15.4f);
    }

    /// <summary>Tables, cushions and flowers around the fountain.</summary>
    private static void FurnishSquare(DrawnIsland town)
    {
        // No solid is passed, so the paving is there to be walked over.
        town.Put("paving", "Paving", Square.Paving, 53, 39, radius: 4.4f);
        // The colour is part of the mesh name because each colour is a shape of its own; the
        // cushions below do the same.
        foreach (var (colour, x, z, yaw) in ((int, float, float, float)[])[(0, 48.6f, 44.6f, 20), (1, 65.2f, 36.6f, -15), (2, 49, 35.6f, -30)])
            town.Put("parasol", $"Parasol {colour}", () => Square.ParasolTable(colour), x, z, yaw: yaw, radius: 1.6f, solid: new(1.5f, 2, 1.5f));
        foreach (var (name, colour, x, z, yaw) in ((string, int, float, float, float)[])[("cushion_teal", 1, 50.4f, 36.6f, 45), ("cushion_gold", 2, 53, 35.4f, 0), ("cushion_rose", 4, 55.7f, 36.5f, -45)])
            town.Put(name, $"Cushion {colour}", () => Square.Cushion(colour), x, z, new TavroInteractableObjectSeat { Kind = "readable", Place = new(0, 0.2f, 0), PromptHeight = 1.1f, Reach = 1.2f }, yaw: yaw, radius: 0.4f);
        foreach (var (name, x, z, yaw) in ((string, float, float, float)[])[("bench_west", 47.6f, 40, 90), ("bench_east", 66.4f, 40, -90)])
            town.PutThing(name, "benchGarden", x, z, new TavroInteractableObjectSeat { Kind = "readable", Place = new(0, 0.3f, 0.2f), GetsUpAt = new(0, 0, 1), PromptHeight = 1.5f }, size: 0.75f, yaw: yaw, solid: new(1.5f, 1, 0.5f));
        foreach (var (x, z, yaw) in ((float, float, float)[])[(60.8f, 44.2f, 20), (46.8f, 37.2f, 80), (62.6f, 32.4f, -12)])
            town.Put("bathtub", "Bathtub", Square.Bathtub, x, z, yaw: yaw, radius: 1, solid: new(1.9f, 1, 1.1f));
        // These are the places and angles of the two strings of lanterns in Build, so bunting and
        // lanterns share their lines. Change them together. The radius of 0 leaves the ground
        // beneath unclaimed.
        foreach (var (x, z, yaw) in ((float, float, float)[])[(62, 34.8f, 4), (57, 48.2f, -5)])
            town.Put("bunting", "Bunting", () => Square.Bunting(9), x, z, yaw: yaw, radius: 0);
        town.Put("piano", "Piano", Flotsam.Piano, 70, 44, yaw: -14, radius: 1.1f, solid: new(1.9f, 1.4f, 0.9f));
    }

    /// <summary>Whoever leaves the path finds something, and it has a word to say.</summary>
    private static void ScatterFinds(DrawnIsland town)
    {
        // One name serves as object name, mesh name and the key passed to Readable, so renaming a
        // find also changes which text is asked for.
        foreach (var (name, look, x, z, yaw, solid) in ((string, Func<Shape>, float, float, float, Vector3)[])
        [
            ("phone_box", Square.PhoneBox, 39, 46, 12, new(1.2f, 2.4f, 1.2f)), ("left_shoe", Square.Shoe, 74.5f, 47, -35, new(1.5f, 2, 1.9f)), ("chess_knight", Square.Knight, 40.5f, 33.6f, 30, new(1.3f, 2, 1.3f)),
            ("traffic_light", Square.TrafficLight, 59.7f, 27, -8, new(0.5f, 2, 0.5f)),
        ])
            town.Put(name, name, look, x, z, DrawnIsland.Readable(name), yaw: yaw, radius: 1.3f, solid: solid);
    }

    /// <summary>Somebody hangs them out every evening. Nobody has seen who.</summary>
    private static SceneObject HangLanterns(DrawnIsland town, float x, float z, float yaw)
    {
        // The Vector2's Y is the world's Z; Plan.At adds the height of the ground there.
        var place = town.Plan.World(x, z);
        // Inactive from the start, so it stays dark until whoever holds the returned object
        // switches it on.
        var lanterns = new SceneObject("lanterns") { LocalPosition = town.Plan.At(place.X, place.Y), Yaw = yaw, Active = false, Components = { new Model(Kit.Mesh("Lanterns", () => Flotsam.Lanterns(9))) } };
        // The two lights are hung on the lantern object at 2.4 to either side and 2.3 up, so they
        // turn with its yaw and go on and off with it.
        foreach (float side in (float[])[-2.4f, 2.4f])
            IslandBuilder.Light(lanterns, new(side, 2.3f, 0), Ink.Hex(0xFFB765), 4.6f);
        town.Roots.Add(lanterns);
        return lanterns;
    }

    private static void AddPerson(DrawnIsland town, string id, float x, float z)
    {
        // Without unit data, without a unit object, or when Build gives null, the town simply goes
        // without this person and no error tells of it. A mistyped id therefore shows only as
        // somebody missing.
        if (SOGameDatabase.core.GetUnitData(id)?.unitObject?.Build() is not { } person)
            return;
        var place = town.Plan.World(x, z);
        person.LocalPosition = town.Plan.At(place.X, place.Y);
        // The id also picks the lines: npc_quill speaks from "Talk/npc_quill".
        person.Components.Add(new TavroVillagerTalk { Kind = "readable", Lines = "Talk/" + id });
        town.Roots.Add(person);
        // Claims a circle of 1.2 around the person. It has to happen before Grow for the planting
        // to take account of it.
        town.Builder.Take(place.X, place.Y, 1.2f);
    }
}
