using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Rendering;
using Tavro.Game;

namespace Tavro.Content.Islands;

/// <summary>What players can do with a thing, from the line that puts it there.</summary>
internal static class FurnitureUses
{
    /// <summary>Something with a text of its own.</summary>
    public static TavroInteractableObjectRoadSign Readable(string name, float reach = 1.9f, float height = 1.9f) =>
        new() { Kind = "readable", popupString = "Signs/" + name, Reach = reach, PromptHeight = height };

    public static TavroInteractableObject Directions(SceneObject post, LegendLine line) =>
        new TavroInteractableObjectRoadSign { Kind = "roadSign", popupString = "Signs/" + line.Id, islandData = line.List("names") };

    public static TavroInteractableObject CheckPoint(SceneObject stone, LegendLine line) => new TavroInteractableObjectCheckPoint { Kind = "checkPoint" };

    public static TavroInteractableObject Sleep(SceneObject bed, LegendLine line) => new TavroInteractableObjectBed { Kind = "bed", Edge = new(line.Kind == "doubleBed" ? 1.3f : 1, 0, 0.2f) };

    public static TavroInteractableObject SitOnBench(SceneObject bench, LegendLine line) => new TavroInteractableObjectSeat { Kind = "readable", Place = new(0, 0.3f, 0.2f), GetsUpAt = new(0, 0, 1) };

    public static TavroInteractableObject SitOnCushion(SceneObject cushion, LegendLine line) => new TavroInteractableObjectSeat { Kind = "readable", Place = new(0, 0.2f, 0) };

    public static TavroInteractableObject FillCan(SceneObject water, LegendLine line) => new TavroInteractableObjectWater { Kind = "waterSource", interactionClip = UnitClips.Scoop };

    public static TavroInteractableObject Save(SceneObject diary, LegendLine line) => new TavroInteractableObjectSavePoint { Kind = "savePoint" };

    public static TavroInteractableObject Hit(SceneObject dummy, LegendLine line) => new TavroInteractableObjectBreakable { Kind = "dummy" };

    public static TavroInteractableObject Carry(SceneObject crate, LegendLine line) => new TavroInteractableObjectTransferable { Kind = "readable" };

    public static TavroInteractableObject Harvest(SceneObject hive, LegendLine line) => new TavroInteractableObjectBuilding { Kind = "beeHive" };

    public static TavroInteractableObject Craft(SceneObject bench, LegendLine line) => new TavroInteractableObjectWorkStation { Kind = "workbenchOak", Shop = line["shop"] };

    public static TavroInteractableObject Cook(SceneObject stove, LegendLine line) => new TavroInteractableObjectWorkStation { Kind = "stove", Shop = line["shop"] };

    public static TavroInteractableObject Open(SceneObject chest, LegendLine line) =>
        new TavroInteractableObjectChest { Kind = "treasureChest", keyItemData = line["key"], loots = line.Items("loot"), Leaf = AddLid(chest) };

    public static TavroInteractableObject Store(SceneObject chest, LegendLine line) =>
        new TavroInteractableObjectChestInventory { Kind = "chestMain", sharedInventoryId = SOGameConfig.core.CHEST_MAIN_ID, Lid = AddLid(chest), initialItems = line.Items("holds") };

    public static TavroInteractableObject Sell(SceneObject box, LegendLine line) =>
        new TavroInteractableObjectChestInventory { Kind = "sellingBox", sharedInventoryId = SOGameConfig.core.SELLING_BOX_MAIN_ID, IsSellingBox = true };

    /// <summary>A building site until somebody brings what it takes.</summary>
    public static TavroInteractableObject BuildGreenhouse(SceneObject ground, LegendLine line)
    {
        SceneObject site = new("site") { Components = { new Model(Kit.Mesh("Building site", Rooms.Site)) { IsStill = true } } },
            house = new("greenhouse") { Active = false, Components = { new Model(Kit.Mesh("Greenhouse", Rooms.Greenhouse)) { IsStill = true } } };
        ground.Children.Add(site);
        ground.Children.Add(house);
        return new TavroInteractableObjectBuilder { Kind = "buildSite", buildNameTerm = "Signs/" + line.Id, buildRequirement = line.Items("costs"), Site = site, Finished = house };
    }

    private static Leaf AddLid(SceneObject chest)
    {
        var lid = IslandBuilder.ChestLid();
        chest.Children.Add(lid);
        return IslandBuilder.Hinged(lid);
    }
}
