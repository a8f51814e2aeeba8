using System.Numerics;
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Where players come out: on a side of an island, and which of several ways there.</summary>
public readonly record struct TavroTeleportPositions(TavroTeleportPositions.TeleportDirection direction, int index = 0)
{
    /// <summary>The side of an island on which players come out. None is its own place: the porch, the bed, the ring.</summary>
    public enum TeleportDirection { None, North, NorthWest, West, SouthWest, South, SouthEast, East, NorthEast }

    public static implicit operator TavroTeleportPositions(TeleportDirection direction) => new(direction);
}

/// <summary>Where players come out on this island: for each way in as many places as there are players.</summary>
public sealed class TavroIslandPlayerSpawnPoints : TavroCore<TavroIslandPlayerSpawnPoints>
{
    public required Dictionary<TavroTeleportPositions, Vector3[]> Places { get; init; }

    /// <summary>A way without places of its own counts as the first one.</summary>
    public Vector3 GetTransformPosition(TavroTeleportPositions.TeleportDirection direction, int index, int teleportIndex = 0)
    {
        var places = Places.GetValueOrDefault(new(direction, teleportIndex)) ?? Places.Values.FirstOrDefault() ?? [default];
        return places[Math.Min(index, places.Length - 1)];
    }
}

/// <summary>The island on which the players are.</summary>
public sealed class TavroIslandManager : TavroCore<TavroIslandManager>
{
    public SOIslandData? currentIslandSOData { get; private set; }

    /// <summary>What the save knows of it.</summary>
    public TavroSavePlayer.IslandSaveData? currentIslandSaveData { get; private set; }

    /// <summary>The players are about to see it. On the first visit it is entered in the save; a village can be found again from then on.</summary>
    public void SetIsland(SOIslandData island)
    {
        var save = TavroUserData.GetSelectedPlayerData()!;
        (currentIslandSOData, currentIslandSaveData) = (island, save.GetIslandSaveData(island.id) ?? save.AddIslandSaveData(island.id));
        if (!currentIslandSaveData.IsDiscovered)
            (currentIslandSaveData.IsDiscovered, currentIslandSaveData.selfSwitch, currentIslandSaveData.IsCheckPointActive) =
                (true, 0, currentIslandSaveData.IsCheckPointActive || island.islandType == TGC.IslandType.Village);
    }

    /// <summary>Everything is in its place: time goes on here.</summary>
    public void Initialize()
    {
        if (TavroUIDayAndNightTime.core is not { } clock || currentIslandSOData is not { } island)
            return;
        clock.Initialize(island);
        if (island.pauseDayAndNightTime)
            clock.Pause();
        else
            clock.Resume();
    }
}

/// <summary>Brings an island to life after it was loaded, and puts it to rest before it goes, in a fixed order.</summary>
public sealed class TavroIslandSceneHookMgr : TavroCore<TavroIslandSceneHookMgr>
{
    public SOIslandData? islandSOData { get; private set; }

    public void Activate(TavroArrival arrival)
    {
        islandSOData = arrival.Island;
        if (TavroDungeonMgr.core is { } dungeon)
        {
            ForgetLevel();      // of a game that was left down here
            dungeon.InitializeDungeon(arrival);
        }
        else
            TavroPlayerController.core?.SpawnAllPlayers(arrival);
        if (TavroMainController.core is not { } main)
            return;
        main.InitializeSceneCamera(arrival.Island);
        TavroWorldMgr.core?.Activate(arrival.Island);
        foreach (var area in Scenes.All<TavroStructureArea>())
            area.Activate();
        if (arrival.Island.showMapDisplayName && arrival.Island.islandType != TGC.IslandType.Dungeon)
            main.DisplayIslandName(arrival.Island);
        main.ExecuteLastPortalTypeAction();
    }

    public void Deactivate()
    {
        TavroMainController.core?.islandName.ResetDisplayName();
        TavroWorldMgr.core?.Deactivate();
        if (islandSOData is { islandType: TGC.IslandType.Dungeon })
            ForgetLevel();
        TavroPlayerController.core?.MoveAllPlayersToSafeZone();
    }

    /// <summary>A generated level is never the same again: nothing that stood or lay there may turn up in the next one.</summary>
    private void ForgetLevel()
    {
        var save = TavroUserData.GetSelectedPlayerData();
        save?.RemoveAllIslandInteractableObject(islandSOData!.id);
        save?.RemoveAllIslandLootObject(islandSOData!.id);
    }
}
