using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Brings an island to life after it was loaded, and puts it to rest before it goes, in a fixed order.</summary>
public sealed class TavroIslandSceneHookMgr : TavroCore<TavroIslandSceneHookMgr>
{
    public SOIslandData? islandSOData { get; private set; }

    public void Activate(TavroArrival arrival)
    {
        islandSOData = arrival.Island;
        var dungeon = TavroDungeonMgr.core;
        if (dungeon != null)
        {
            // Of a game that was left down here only what lay about comes along.
            TavroUserData.GetSelectedPlayerData()?.Islands.RemoveAllIslandInteractableObject(arrival.Island.id);
            dungeon.InitializeDungeon(arrival);
        }
        if (TavroMainController.core is not { } main)
            return;
        TavroWorldMgr.core?.Activate(arrival.Island);
        foreach (var area in TavroWorldMgr.core?.Areas ?? [])
            area.Activate();
        // After what they have built, and what has grown: nobody is put into his own fence, or into a tree.
        if (dungeon == null)
            TavroPlayerController.core?.SpawnAllPlayers(arrival);
        main.InitializeSceneCamera(arrival.Island);
        TavroGameGlobalEventMgr.core?.CheckAndExecuteAllGlobalGameEvent();
        TavroIslandSpawnerMgr.core?.Activate();
        if (arrival.Island.showMapDisplayName && arrival.Island.islandType != TGC.IslandType.Dungeon)
            main.DisplayIslandName(arrival.Island);
        TavroIslandAmbientVFX.core?.Activate(arrival.Island.ambientVFXIndex);
        main.ExecuteLastPortalTypeAction();
        TavroGameEventMgr.core?.BeginIsland(arrival.Island.id);
    }

    public void Deactivate()
    {
        TavroWorldNews.PlaceNamed.Raise("");
        TavroIslandAmbientVFX.core?.Deactivate();
        // What is carried belongs to the island.
        foreach (var character in TavroPlayerController.core?.Characters ?? [])
            character.carrying.LeaveCarriedItem();
        TavroGameEventMgr.core?.LeaveIsland();
        TavroIslandSpawnerMgr.core?.Deactivate();
        TavroWorldMgr.core?.Deactivate();
        if (islandSOData is { islandType: TGC.IslandType.Dungeon })
            ForgetLevel();
        TavroPlayerController.core?.MoveAllPlayersToSafeZone();
    }

    /// <summary>
    /// A generated level is never the same again: nothing that stood or lay there may turn up in the next one. Only what somebody was given, and had no room
    /// for, comes after him.
    /// </summary>
    private void ForgetLevel()
    {
        Log.Info("Cleaning Dungeon interactable object data!");
        var save = TavroUserData.GetSelectedPlayerData();
        save?.Islands.RemoveAllIslandInteractableObject(islandSOData!.id);
        save?.Islands.allLootSaveData.RemoveAll(loot => loot.islandID == islandSOData!.id && loot.dropDay != TavroSavePlayer.LootSaveData.AnyDay);
    }
}
