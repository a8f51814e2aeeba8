namespace Tavro.Game;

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
