using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Wakes all spawners of the island soon after the players have come, and calls single ones for a story.</summary>
public sealed class TavroIslandSpawnerMgr : TavroCore<TavroIslandSpawnerMgr>
{
    private const float ActivationDelay = 0.65f;

    private readonly Routine _waking = new(), _wakingLate = new();

    public List<TavroIslandSpawner> islandSpawners { get; private set; } = [];

    protected override void OnStart() =>
        Messages.On<(TGC.TimeEvent, TGC.Weather)>(TavroUIDayAndNightTime.ChangeMessage).Add(this, _ => _wakingLate.Start(IEActivateWaiting(), this));

    /// <summary>The island is there, and everything on it has its place.</summary>
    public void Activate()
    {
        islandSpawners = Scenes.All<TavroIslandSpawner>();
        foreach (var spawner in islandSpawners)
            spawner.Initialize();
        _waking.Start(IEActivate(), this);
    }

    private IEnumerator<Wait> IEActivate()
    {
        yield return Wait.Seconds(ActivationDelay);
        ActivateAllSpawner(forceLoad: false, canSpawnInEvent: false);
    }

    /// <summary>Whoever waits on the island for the night meets those who are out only then. Nobody comes into a scene.</summary>
    private IEnumerator<Wait> IEActivateWaiting()
    {
        yield return Wait.Until(static () => TavroGameEventMgr.core is not { KeepsPeace: true });
        foreach (var spawner in MayCome(canSpawnInEvent: false) ? islandSpawners : [])
            if (spawner is { IsWaiting: true, IsActiveOnLoad: true })
                spawner.Activate();
    }

    public void Deactivate()
    {
        _waking.Stop();
        _wakingLate.Stop();
        DeactivateAllSpawner();
        foreach (var spawner in islandSpawners)
            spawner.DespawnAllObject();
        islandSpawners = [];
        // Those who were called in a fight belong to nobody, and would come along.
        foreach (var stray in Scenes.All<TavroCharacterNPC>())
            if (stray.isEnemy && Pools.Game.IsSpawned(stray.Object))
                stray.Despawn();
    }

    /// <param name="forceLoad">Also those that wait until they are called.</param>
    /// <param name="canSpawnInEvent">Otherwise nobody comes while a story is told.</param>
    public void ActivateAllSpawner(bool forceLoad, bool canSpawnInEvent)
    {
        foreach (var spawner in MayCome(canSpawnInEvent) ? islandSpawners : [])
            if (forceLoad || spawner.IsActiveOnLoad)
                spawner.Activate();
    }

    public void ActivateSpawner(string spawnerID, bool forceLoad, bool canSpawnInEvent)
    {
        foreach (var spawner in MayCome(canSpawnInEvent) ? islandSpawners : [])
            if (spawner.islandSpawnerSOData.id == spawnerID && (forceLoad || spawner.IsActiveOnLoad))
                spawner.Activate();
    }

    /// <summary>Several kinds may live at one place, each with a spawner of this id.</summary>
    public void DeactivateSpawner(string spawnerID)
    {
        foreach (var spawner in islandSpawners)
            if (spawner.islandSpawnerSOData.id == spawnerID)
                spawner.Deactivate();
    }

    public void DeactivateAllSpawner()
    {
        foreach (var spawner in islandSpawners)
            if (spawner.IsLive())
                spawner.Deactivate();
    }

    private static bool MayCome(bool canSpawnInEvent) =>
        canSpawnInEvent || TavroUserData.GetSelectedPlayerData()?.Story.GetGlobalSwitchSaveData(SOGameConfig.core.GAME_EVENT_GLOBALSWITCH).isON != true;
}
