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
    public static IEnumerable<float> Build(List<SceneObject> roots)
    {
        var farm = new DrawnIsland("thunderbunnFarm", seed: 21);
        var plan = farm.Plan;
        yield return 0.3f;

        var house = plan.Blocks('#').First();
        var cottage = farm.AddHouse("house_cottage", house.Min + new Vector2(0, 1), house.Max + new Vector2(0, 0.6f), Vector3.One);
        farm.AddDoor(cottage, "door_cottage", "umbrellaCottage", NorthWest, South);
        farm.AddPortal("portal_village", "pawVillage", 49, 60, North, South);
        farm.Arrive(None, 27, 39);
        farm.Arrive(SouthEast, 71, 35);

        var fields = plan.Blocks('+').OrderBy(block => block.Min.Y).ToList();
        farm.AddField("area_second", fields[0].Min, fields[0].Max, openedBy: AddGreenhouse(farm));
        farm.AddField("area_home", fields[^1].Min, fields[^1].Max);
        foreach (var (min, max) in plan.Blocks(';'))
            farm.AddField("area_farmWild", min, max, canUseTools: false);
        yield return 0.4f;

        farm.Put("bed_porch", "Bed", Props.Bed, 29, 42, new TavroInteractableObjectBed { Kind = "bed", Reach = 2.1f }, solid: new(1.5f, 0.9f, 2.4f));
        SceneObject lid = IslandBuilder.ChestLid(), lockedLid = IslandBuilder.ChestLid();
        farm.Put("chest_main", "Chest box", Props.ChestBox, 33, 42, new TavroInteractableObjectChestInventory
        {
            Kind = "chestMain", sharedInventoryId = SOGameConfig.core.CHEST_MAIN_ID, Lid = IslandBuilder.Hinged(lid), initialItems = [("copperAxe", 1), ("copperPickaxe", 1), ("bread", 2), ("keyRusty", 1)],
        }, radius: 0.55f, solid: new(0.9f, 0.9f, 0.6f)).Children.Add(lid);
        farm.Put("chest_farm", "Chest box", Props.ChestBox, 72, 20, new TavroInteractableObjectChest
        {
            Kind = "treasureChest", keyItemData = "keyRusty", loots = [("loosePage", 2), ("curioHalfHour", 1), ("honeyPudding", 2)], Leaf = IslandBuilder.Hinged(lockedLid),
        }, yaw: -20, radius: 0.55f, solid: new(0.9f, 0.9f, 0.6f)).Children.Add(lockedLid);
        farm.Put("sellingbox_main", "SellingBox", Props.SellingBox, 43, 38,
            new TavroInteractableObjectChestInventory { Kind = "sellingBox", sharedInventoryId = SOGameConfig.core.SELLING_BOX_MAIN_ID, IsSellingBox = true, Reach = 1.9f }, yaw: -8, solid: new(1.4f, 1, 0.9f));
        farm.Put("water_well", "Well", Props.Well, 41, 30, new TavroInteractableObjectWater { Kind = "waterSource", Reach = 2.2f, PromptHeight = 2, interactionClip = UnitClips.Scoop }, yaw: 12, radius: 1, solid: new(1.7f, 2, 1.7f));
        farm.Put("sign_farm", "Signpost", Props.Signpost, 51.5f, 40, new TavroInteractableObjectRoadSign { Kind = "roadSign", popupString = "Signs/sign_farm", islandData = ["pawVillage"], PromptHeight = 2 }, yaw: 8, radius: 0.35f, solid: new(0.3f, 2, 0.3f));
        farm.PutThing("trunk", "backLuggage", 20, 42, new TavroInteractableObjectRoadSign { Kind = "readable", popupString = "Signs/trunk" }, size: 0.6f, solid: new(1, 1, 0.7f));
        farm.PutThing("the_bun", "theBun", 34, 28, new TavroInteractableObjectRoadSign { Kind = "readable", popupString = "Signs/the_bun", Reach = 2.6f }, size: 1.25f, solid: new(2.2f, 1.6f, 2.2f));
        farm.PutThing("workbench_farm", "workbenchOak", 36, 42, new TavroInteractableObjectWorkStation { Kind = "workbenchOak", Shop = "station_workbench" }, size: 0.7f, solid: new(1.5f, 1, 0.9f));
        farm.Put("diary_farm", "Diary", Rooms.Diary, 31, 42, new TavroInteractableObjectSavePoint { Kind = "savePoint", PromptHeight = 1.9f }, radius: 0.4f, solid: new(0.7f, 1, 0.6f));
        farm.PutThing("dummy_farm", "scarecrow", 43, 16, new TavroInteractableObjectBreakable { Kind = "dummy", PromptHeight = 2 }, solid: new(0.5f, 1.6f, 0.5f));
        farm.PutThing("mailbox_farm", "mailbox", 46, 42, size: 0.7f, solid: new(0.6f, 1.6f, 0.8f));
        farm.PutThing("crate_farm", "crate", 38, 40, new TavroInteractableObjectTransferable { Kind = "readable" }, size: 0.45f);
        var fire = farm.PutThing("campfire_farm", "campfireKit", 40, 24, size: 0.8f, solid: new(1.1f, 0.8f, 1.1f));
        IslandBuilder.Fire(fire, new(0, 0.6f, 0), Ink.Hex(0xFF9E4C), 5);
        var ring = farm.Put("ring_farm", "Teleporter", Props.Teleporter, 73, 36, radius: 1.7f);
        IslandBuilder.Light(ring, Vector3.UnitY, Ink.Hex(0x3FAFA8), 3.6f);
        foreach (var (x, z) in ((float, float)[])[(50, 37), (45, 30), (23, 37), (50, 24)])
            farm.AddLamp(x, z);
        yield return 0.6f;

        farm.AddPier(47, 16, 17);
        farm.AddView("view_pier", 47, 12, new(3, 4, 5), new() { Distance = 27, Pitch = 36, BlendTime = 1.6f, Offset = new(0, 0.6f, 2.5f) });
        farm.Float("buoy", Flotsam.Buoy, 51, 12.5f, new TavroObjectZigZag { zigZagSpeed = 1.7f });
        var sails = farm.Plan.World(36, 11);
        var home = farm.Plan.World(43.5f, 11.5f);
        farm.Float("paper_boat", Flotsam.PaperBoat, 36, 11, new TavroObjectMoveInTransformPoints { targetPoints = [new(home.X, 0, home.Y), new(sails.X, 0, sails.Y)], movementTime = 16, stopOnPointDelay = 3 });
        foreach (var (x, z, speed) in ((float, float, float)[])[(47.5f, 27, 150), (58, 38, -110)])
            farm.AddPinwheel(x, z, speed);
        farm.Grow(flowers: 900, grass: 2300);
        yield return 0.9f;
        roots.AddRange(farm.Roots);
    }

    /// <summary>The upper field is all stones until somebody builds a glass house beside it and moves them out.</summary>
    private static TavroInteractableObjectBuilder AddGreenhouse(DrawnIsland farm)
    {
        SceneObject site = new("site") { Components = { new Model(Kit.Mesh("Building site", Rooms.Site)) { IsStill = true } } },
            house = new("greenhouse") { Active = false, Components = { new Model(Kit.Mesh("Greenhouse", Rooms.Greenhouse)) { IsStill = true } } };
        var builder = new TavroInteractableObjectBuilder
        {
            Kind = "buildSite", buildNameTerm = "Signs/site_greenhouse", buildRequirement = [("log", 15), ("stone", 8)], Site = site, Finished = house, Reach = 2.4f, PromptHeight = 2.2f,
        };
        var place = farm.Put("site_greenhouse", "Building ground", Rooms.Ground, 68, 44, builder, radius: 2, solid: new(3, 2, 2.2f));
        place.Children.Add(site);
        place.Children.Add(house);
        return builder;
    }
}

/// <summary>Pawport: a harbour town made of what the sea has brought.</summary>
internal static class Pawport
{
    /// <summary>Who stands before which door, and the colour of the walls; from west to east, the upper row first.</summary>
    private static readonly (string House, string Person, float X, float Z, int Wall)[] _houses =
    [
        ("library", "npc_quill", 31, 54, 0xE6DCF5), ("office", "npc_wren", 45, 52, 0xFFFFFF), ("bakery", "npc_dulcie", 68, 52, 0xFFE9D6), ("hats", "npc_fenwick", 80, 54, 0xDDF0E6),
        ("smithy", "npc_magda", 32, 24, 0xE9DDD2), ("surgery", "npc_plaster", 47, 24, 0xDCEBF5), ("stores", "npc_barge", 66, 24, 0xF5EBD2), ("seeds", "npc_nana", 80, 24, 0xE4F2D6),
    ];

    public static IEnumerable<float> Build(List<SceneObject> roots)
    {
        var town = new DrawnIsland("pawVillage", seed: 34);
        yield return 0.3f;
        foreach (var (min, max) in town.Plan.Blocks('#'))
        {
            var middle = (min + max) / 2;
            var row = _houses.MinBy(house => Vector2.DistanceSquared(town.Plan.World(house.X, house.Z), middle));
            var colour = Ink.Hex(row.Wall);
            var house = town.AddHouse(row.House, min, max, colour / MathF.Max(colour.X, MathF.Max(colour.Y, colour.Z)), row.House == "bakery" ? Flotsam.Bus : null);
            if (row.House == "office")
                house.Children.Add(new SceneObject("sign") { LocalPosition = new(0, 2.95f, 2.95f), Components = { new Model(Kit.Mesh("Office sign", () => Flotsam.Sign("LOST & FOU D"))) { IsStill = true } } });
        }
        yield return 0.45f;
        foreach (var (_, id, x, z, _) in _houses)
            AddPerson(town, id, x, z - 1);
        AddPerson(town, "npc_bertram", 63, 37);
        AddPerson(town, "npc_tolliver", 42, 50);

        town.AddPortal("portal_farm", "thunderbunnFarm", 57, 10, South, North);
        town.AddPortal("portal_thumb", "westPawField", 13, 36, West, East);
        town.AddPortal("portal_reach", "upriverField", 57, 66, North, South);
        town.AddPortal("portal_cove", "oddSockCove", 99, 36, East, West, isOpen: false);
        town.Arrive(SouthEast, 56, 43);
        town.Arrive(None, 56, 43);

        town.Put("fountain", "Fountain", Flotsam.Fountain, 53, 39, new TavroInteractableObjectWater { Kind = "waterSource", Reach = 2.4f, PromptHeight = 2, interactionClip = UnitClips.Scoop }, radius: 2, solid: new(3.2f, 1.4f, 3.2f));
        town.Put("sign_village", "Signpost", Props.Signpost, 55, 16, new TavroInteractableObjectRoadSign { Kind = "roadSign", popupString = "Signs/sign_village", PromptHeight = 2 }, radius: 0.35f, solid: new(0.3f, 2, 0.3f));
        town.PutThing("notice_board", "signWood", 57, 30, new TavroInteractableObjectRoadSign { Kind = "readable", popupString = "Signs/notice_board" }, size: 0.9f, solid: new(1.4f, 1.6f, 0.4f));
        var stone = town.Put("checkpoint_village", "WayStone", Rooms.WayStone, 59.5f, 33, new TavroInteractableObjectCheckPoint { Kind = "checkPoint", PromptHeight = 2.1f }, radius: 0.8f, solid: new(0.9f, 2, 0.7f));
        IslandBuilder.Light(stone, new(0, 1, 0.6f), Ink.Rune, 2.6f);
        town.PutThing("mailbox_village", "mailbox", 61, 38, size: 0.7f, solid: new(0.6f, 1.6f, 0.8f));
        var ring = town.Put("ring_village", "Teleporter", Props.Teleporter, 57, 46, radius: 1.7f);
        IslandBuilder.Light(ring, Vector3.UnitY, Ink.Hex(0x3FAFA8), 3.6f);
        foreach (var (x, z) in ((float, float)[])[(50, 42), (64, 42), (50, 34), (64, 34), (54, 22), (60.5f, 58), (38, 40), (76, 40)])
            town.AddLamp(x, z);
        foreach (var (x, z, yaw) in ((float, float, float)[])[(48, 40, 90), (66, 40, -90)])
            town.PutThing("bench", "benchGarden", x, z, size: 0.75f, yaw: yaw, solid: new(1.5f, 1, 0.6f));
        foreach (var (x, z, yaw) in ((float, float, float)[])[(49, 46, 10), (70, 44, -14)])
            town.Put("piano", "Piano", Flotsam.Piano, x, z, yaw: yaw, radius: 1.1f, solid: new(1.9f, 1.4f, 0.9f));
        foreach (var (x, z, yaw) in ((float, float, float)[])[(60, 20, 0), (44, 30, 70), (73, 30, -40), (86, 40, 20)])
            town.Put("barrels", "Barrels", Flotsam.Barrels, x, z, yaw: yaw, radius: 0.8f, solid: new(1.4f, 0.9f, 1.2f));
        town.Put("anchor", "Anchor", Flotsam.Anchor, 52, 14, yaw: 30, radius: 0.7f, solid: new(0.7f, 1.2f, 0.6f));
        town.AddGoose("goose", (51, 33), (63, 33), (64, 42), (58, 44), (50, 43));
        town.Roots.Add(new("lanterns")
        {
            Components = { new TavroDayAndNightObject { nightSceneItems = [HangLanterns(town, 57, 36.5f, 4), HangLanterns(town, 57, 46.5f, -5)] } },
        });
        foreach (var (x, z, speed) in ((float, float, float)[])[(78, 27, 170), (66, 50, -130), (61, 13, 120)])
            town.AddPinwheel(x, z, speed);
        yield return 0.6f;
        town.Grow(flowers: 1000, grass: 2600);
        yield return 0.9f;
        roots.AddRange(town.Roots);
    }

    /// <summary>Somebody hangs them out every evening. Nobody has seen who.</summary>
    private static SceneObject HangLanterns(DrawnIsland town, float x, float z, float yaw)
    {
        var place = town.Plan.World(x, z);
        var lanterns = new SceneObject("lanterns") { LocalPosition = town.Plan.At(place.X, place.Y), Yaw = yaw, Active = false, Components = { new Model(Kit.Mesh("Lanterns", () => Flotsam.Lanterns(9))) } };
        foreach (float side in (float[])[-2.4f, 2.4f])
            IslandBuilder.Light(lanterns, new(side, 2.3f, 0), Ink.Hex(0xFFB765), 4.6f);
        town.Roots.Add(lanterns);
        return lanterns;
    }

    private static void AddPerson(DrawnIsland town, string id, float x, float z)
    {
        if (SOGameDatabase.core.GetUnitData(id)?.unitObject?.Build() is not { } person)
            return;
        var place = town.Plan.World(x, z);
        person.LocalPosition = town.Plan.At(place.X, place.Y);
        person.Components.Add(new TavroVillagerTalk { Kind = "readable", Lines = "Talk/" + id });
        town.Roots.Add(person);
        town.Builder.Take(place.X, place.Y, 1.2f);
    }
}
