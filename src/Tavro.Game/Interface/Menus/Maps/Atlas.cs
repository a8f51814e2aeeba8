using System.Numerics;

namespace Tavro.Game;

/// <summary>The maps as the players know them: the island they are on, and all islands.</summary>
public static class Atlas
{
    private const string WorldMap = "map_world", Unknown = "???";

    /// <summary>What is worth a sign on the map of an island, and what it is called there.</summary>
    private static readonly Dictionary<TGC.MinimapIndicator, string> _marks = new()
    {
        [TGC.MinimapIndicator.Chest] = "Menu/Chest", [TGC.MinimapIndicator.SellingBox] = "Menu/SellingBox", [TGC.MinimapIndicator.QuestBoard] = "General/QuestShop", [TGC.MinimapIndicator.Home] = "Menu/Bed",
        [TGC.MinimapIndicator.Water] = "Menu/Water", [TGC.MinimapIndicator.CheckPoint] = "General/CheckPoint", [TGC.MinimapIndicator.SavePoint] = "General/Save", [TGC.MinimapIndicator.Vanity] = "Menu/Mirror",
        [TGC.MinimapIndicator.Mailbox] = "Menu/Mail", [TGC.MinimapIndicator.Teleporter] = "Island/Rings",
    };

    private static TavroSavePlayer Save => TavroUserData.GetSelectedPlayerData()!;

    /// <summary>A room has no map of its own: it lies on the one of its island.</summary>
    public static IReadOnlyList<MapSheet> SheetsFor(TavroPlayer player)
    {
        if (TavroIslandManager.core?.currentIslandSOData is not { } island)
            return [World(null)];
        var outside = island.isInWorldMap ? island : island.parentIslandData ?? island;
        return island.mapScale > 0 && island.isInWorldMap ? [Ground(island, player), World(outside)] : [World(outside)];
    }

    private static MapSheet Ground(SOIslandData island, TavroPlayer player)
    {
        List<MapPlace> places = [];
        foreach (var thing in TavroWorldMgr.core?.Objects ?? [])
            if (thing is TavroVillagerTalk && thing.Object.Find<TavroCharacter>()?.unitSOData is { } villager)
                places.Add(new(villager.id, villager.NameTerm, On(island, thing.Object.Position), ""));
            else if (thing.interactableSOData?.minimapIndicatorData is { } marker && _marks.TryGetValue(marker.id, out string? term))
                places.Add(new(marker.icon, term, On(island, thing.Object.Position), ""));
        return new("map_" + island.id, "Island/" + island.id, island.mapExtent, places, player.character is { } avatar ? On(island, avatar.Object.Position) : null);
    }

    private static Vector2 On(SOIslandData island, Vector3 place) => new Vector2(0.5f) + new Vector2(place.X, place.Z) * island.mapScale;

    private static MapSheet World(SOIslandData? here)
    {
        List<MapPlace> places = [];
        // The keys begin where one is.
        foreach (var island in SOGameDatabase.core.allIslandData.Where(static island => island.isInWorldMap && island.mapPlace != default).OrderBy(island => island != here))
        {
            bool isKnown = TavroGameData.cheatON || Save.GetIslandSaveData(island.id) is { IsDiscovered: true };
            var errands = Save.objectiveProgressSaveData.Where(record => record.objectiveSOData is { type: TGC.ObjectiveType.Quest } && record.CurrentLevel is { } level && (level.questProgressLocation == island || level.questTargetLocation == island));
            string[] wanted = [.. errands.Select(static record => "QuestName/" + record.objectiveSOData!.id)];
            places.Add(new(wanted.Length > 0 ? TavroGameplayResources.notif_mainQuestAcceptSprite : "", isKnown ? "Island/" + island.id : Unknown, island.mapPlace, isKnown ? "IslandText/" + island.id : "") { Errands = wanted });
        }
        return new(WorldMap, "Menu/World", new(0.72f, 0.79f), places, here is { mapPlace: var at } && at != default ? at + new Vector2(-0.03f, -0.05f) : null);
    }
}
