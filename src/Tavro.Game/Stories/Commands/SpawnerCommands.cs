using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Sets the day from which a place counts how long it stays empty: today, or another one.</summary>
public sealed class TavroFlow_SetIslandSpawnerDayOfDeath : StoryCommand
{
    public string islandSpawnerSOData = "";
    public bool setCurrentDay = true;
    public int customDay = -1;

    protected override void Do() => Save?.Islands.UpdateIslandSpawnerDataDayOfDeath(islandSpawnerSOData, setCurrentDay ? Save.currentDay : customDay);
}

/// <summary>Calls those of one place on the island, or sends nobody after them any more.</summary>
public sealed class TavroFlow_IslandSpawner : StoryCommand
{
    public SceneItem spawner;
    public string sceneItemName { init => spawner = value; }
    public bool activate = true;

    protected override void Do()
    {
        // The mark in the island's drawing is called like the place, and each kind has a spawner of its own there.
        var kinds = GameLoop.Current.Scenes.All<TavroIslandSpawner>().FindAll(kind => kind.Object.Name == spawner.Name);
        if (kinds.Count == 0)
            Miss($"place '{spawner.Name}'");
        foreach (var kind in kinds)
            if (activate)
                kind.Activate();
            else
                kind.Deactivate();
    }
}

/// <summary>Lets strays come now that wait for it, from all places or from those with this id, unless the story wants the island quiet.</summary>
public sealed class TavroFlow_ActivateIslandSpawner : StoryCommand
{
    private const float ComesAfter = 0.65f;

    public bool activateAllSpawner;
    public string islandSpawnerSOData = "";

    /// <summary>Also those that only come when they are called.</summary>
    public bool forceLoad = true;
    public bool canSpawnInEvent;

    protected override IEnumerator<Wait> IEDo()
    {
        yield return Wait.Seconds(ComesAfter);
        if (activateAllSpawner)
            TavroIslandSpawnerMgr.core?.ActivateAllSpawner(forceLoad, canSpawnInEvent);
        else
            TavroIslandSpawnerMgr.core?.ActivateSpawner(islandSpawnerSOData, forceLoad, canSpawnInEvent);
    }
}

/// <summary>Brings back at once everybody who belongs to the island.</summary>
public sealed class TavroFlow_ReactivateIslandSpawner : StoryCommand
{
    public bool forceLoad;
    public bool canSpawnInEvent;

    protected override void Do() => TavroIslandSpawnerMgr.core?.ActivateAllSpawner(forceLoad, canSpawnInEvent);
}

public sealed class TavroFlow_DeactivateIslandSpawner : StoryCommand
{
    public bool deactivateAllSpawner;
    public string islandSpawnerSOData = "";

    protected override void Do()
    {
        if (deactivateAllSpawner)
            TavroIslandSpawnerMgr.core?.DeactivateAllSpawner();
        else
            TavroIslandSpawnerMgr.core?.DeactivateSpawner(islandSpawnerSOData);
    }
}

/// <summary>Begins a fight of the island, with its ring around it. Whoever is nearest has come to it, and the other player is brought along.</summary>
public sealed class TavroFlow_TriggerIslandSpecialRegion : StoryCommand
{
    public SceneItem specialRegion;

    protected override void Do()
    {
        if (specialRegion.Find<TavroIslandSpecialRegion>() is { } fight)
            fight.Activate(Players.MinBy(player => player.character?.FlatDistance(fight.Object.Position)));
    }
}
