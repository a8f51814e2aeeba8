using System.Numerics;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>The maps as the players know them: the island they are on, and all islands.</summary>
public static class Atlas
{
    internal const string WorldMap = "map_world";
    private const string Unknown = "???";

    /// <summary>The map of all islands without its empty rims.</summary>
    internal static readonly Rect Painted = new(0.14f, 0.105f, 0.72f, 0.79f);

    /// <summary>Where the sign of the player stands, so that it does not cover the name of his island.</summary>
    internal static readonly Vector2 Beside = new(-0.03f, -0.05f);

    /// <summary>What is worth a sign on the map of an island, and what it is called there.</summary>
    private static readonly Dictionary<TGC.MinimapIndicator, string> _marks = new()
    {
        [TGC.MinimapIndicator.Chest] = "Menu/Chest", [TGC.MinimapIndicator.SellingBox] = "Menu/SellingBox",
        [TGC.MinimapIndicator.QuestBoard] = "General/QuestShop", [TGC.MinimapIndicator.Home] = "Menu/Bed",
        [TGC.MinimapIndicator.Water] = "Menu/Water", [TGC.MinimapIndicator.CheckPoint] = "General/CheckPoint",
        [TGC.MinimapIndicator.SavePoint] = "General/Save", [TGC.MinimapIndicator.Vanity] = "Menu/Mirror",
        [TGC.MinimapIndicator.Mailbox] = "Menu/Mail", [TGC.MinimapIndicator.Teleporter] = "Island/Rings",
    };

    private static TavroSavePlayer Save => TavroUserData.GetSelectedPlayerData()!;

    /// <summary>All that are painted on the map of the world.</summary>
    public static IEnumerable<SOIslandData> Islands =>
        SOGameDatabase.core.allIslandData.Where(static island => island.isInWorldMap && island.mapPlace != default);

    /// <summary>A room lies on the island that it belongs to.</summary>
    public static SOIslandData? Outside(SOIslandData? island) => island is { isInWorldMap: false, parentIslandData: { } parent } ? parent : island;

    public static bool IsKnown(SOIslandData island) => TavroGameData.cheatON || Save.Islands.GetIslandSaveData(island.id) is { IsDiscovered: true };

    public static string NameOf(SOIslandData island) => IsKnown(island) ? "Island/" + island.id : Unknown;

    /// <summary>What is to be done on an island, and what is done and has to be told there.</summary>
    private static IEnumerable<TavroSavePlayer.ObjectiveProgressSaveData> ErrandsOn(SOIslandData island) =>
        Save.objectiveProgressSaveData.Where(record => record.objectiveSOData is { type: TGC.ObjectiveType.Quest }
            && record.state is TGC.ObjectiveState.Completed or TGC.ObjectiveState.InProgress && Outside(TavroUIQuestItem.GetPlace(record)) == island);

    /// <summary>Empty where nobody wants anything. What only has to be told comes first.</summary>
    public static string QuestSignOf(SOIslandData island)
    {
        var (errands, done) = (ErrandsOn(island).ToList(), TGC.ObjectiveState.Completed);
        return (errands.Find(record => record.state == done) ?? errands.LastOrDefault()) is { objectiveSOData: { } quest, state: var state }
            ? TavroPanelQuestDisplay.SignOf(quest.isMainQuest, state)
            : "";
    }

    /// <summary>A room has no map of its own: it lies on the one of its island.</summary>
    public static IReadOnlyList<MapSheet> SheetsFor(TavroPlayer player)
    {
        if (TavroIslandManager.core?.currentIslandSOData is not { } island)
            return [World(null)];
        return island.mapScale > 0 && island.isInWorldMap ? [Ground(island, player), World(island)] : [World(Outside(island))];
    }

    private static MapSheet Ground(SOIslandData island, TavroPlayer player)
    {
        List<MapPlace> places = [];
        foreach (var thing in TavroWorldMgr.core?.Objects ?? [])
            if (thing is TavroInteractableObjectDialogTrigger && thing.Object.Find<TavroCharacter>()?.unitSOData is { } villager)
                places.Add(new(villager.id, villager.NameTerm, On(island, thing.Object.Position), ""));
            else if (thing.interactableSOData?.minimapIndicatorData is { } marker && _marks.TryGetValue(marker.id, out string? term))
                places.Add(new(marker.icon, term, On(island, thing.Object.Position), ""));
        if (TavroQuestGoal.core?.Target is { } goal)
            places.Insert(0, new(TavroGameplayResources.notif_mainQuestAcceptSprite, TavroQuestGoal.core.Aim, On(island, goal.Position), ""));
        return new(
            "map_" + island.id, "Island/" + island.id, island.mapExtent, places,
            player.character is { } avatar ? On(island, avatar.Object.Position) : null) { Ground = Mark(island) };
    }

    private static Vector2 On(SOIslandData island, Vector3 place) => new Vector2(0.5f) + new Vector2(place.X, place.Z) * island.mapScale;

    private static MapPlace Mark(SOIslandData island) =>
        new(QuestSignOf(island), NameOf(island), island.mapPlace, IsKnown(island) ? "IslandText/" + island.id : "")
        {
            Errands = [.. ErrandsOn(island).Select(static record => TavroUIQuestItem.GetName(record.objectiveSOData!))],
        };

    private static MapSheet World(SOIslandData? here)
    {
        List<MapPlace> places = [];
        // The keys begin where one is.
        foreach (var island in Islands.OrderBy(island => island != here))
            places.Add(Mark(island));
        return new(WorldMap, "Menu/World", new(0.5f), places, here is { mapPlace: var at } && at != default ? at + Beside : null);
    }
}
