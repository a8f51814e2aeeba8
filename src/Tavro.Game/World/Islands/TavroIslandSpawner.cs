using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Physics;

namespace Tavro.Game;

/// <summary>
/// Sends strays, or things, to its place: all at once or one after the other, and new ones for those that are gone. Whoever was beaten here stays away for
/// some days.
/// </summary>
public sealed class TavroIslandSpawner(SOIslandSpawnerData data) : TavroBehaviour
{
    private const float Together = 0.15f, LooksEvery = 0.5f, From = 200;

    /// <summary>How many places are tried before one is left out.</summary>
    private const int Tries = 30;

    /// <summary>With so few places nobody asks whether they are free.</summary>
    private const int FewPlaces = 3;

    private readonly Routine _looking = new(), _refilling = new(), _filling = new(), _sending = new();
    private readonly List<Collider> _seen = [];
    private TavroWayPointsCircular? _rings;
    private float _elapsed;

    public SOIslandSpawnerData islandSpawnerSOData { get; } = data;
    public TavroSavePlayer.IslandSpawnerData? spawnerSaveData { get; private set; }

    /// <summary>Fixed places; without them the rings of the data are used.</summary>
    public Vector3[] spawnPoints { get; init; } = [];

    /// <summary>What it has sent and is still there.</summary>
    public List<SceneObject> spawnedObjects { get; } = [];
    public int spawnedObjectCount { get; private set; }

    /// <summary>The fight that it belongs to.</summary>
    public TavroIslandSpecialRegion? islandSpecialRegion { get => field.Live(); set; }

    /// <summary>It begins with the island. The others wait until they are called.</summary>
    public bool IsActiveOnLoad { get; init; } = true;
    public bool IsActive { get; private set; }

    /// <summary>It should have begun, and it was not yet time for it: it is asked again when the hour or the weather changes.</summary>
    public bool IsWaiting { get; private set; }
    public bool IsPaused { get; set; }

    /// <summary>The players stand there and look: nobody comes out of nothing.</summary>
    private bool _isWatched;

    /// <summary>Somebody is near enough for the careful ones to begin.</summary>
    public bool IsSomebodyNear { get; private set; }

    /// <summary>The name of each that it sends, if it needs one.</summary>
    [NamesNothing] public string customName { get; init; } = "";

    /// <summary>What it still means to send belongs to the fight as well.</summary>
    public bool IsFilling => _filling.IsRunning || _sending.IsRunning;

    public bool IsCanSpawnObject() => spawnedObjectCount < islandSpawnerSOData.totalSpawnedObject;

    public void Initialize()
    {
        if (islandSpawnerSOData.useCircularWayPoints)
        {
            var rings = _rings = Object.GetOrAdd<TavroWayPointsCircular>();
            var row = islandSpawnerSOData;
            rings.totalWayPoint = row.totalWayPoint;
            rings.wayPointIncPerDistance = row.wayPointIncPerDistance;
            rings.navMeshSampleRadius = row.navMeshSampleRadius;
            rings.validWalkableHeightDistance = row.validWalkableHeightDistance;
            rings.nearDistanceFromTarget = row.nearDistanceFromTarget;
            rings.medDistanceFromTarget = row.medDistanceFromTarget;
            rings.farDistanceFromTarget = row.farDistanceFromTarget;
            rings.snapPointToLayerMaskRaycast = row.snapPointToLayerMaskRaycast;
            rings.rayLayerMask = row.rayLayerMask;
            rings.raySnapOffset = row.raySnapOffset;
            rings.UpdateAll();
        }
        if (islandSpawnerSOData.initializeDatabase && TavroUserData.GetSelectedPlayerData() is { } save)
            spawnerSaveData = save.Islands.AddIslandSpawnerData(islandSpawnerSOData.id, -1);
        _elapsed = 0;
        spawnedObjectCount = 0;
        IsWaiting = false;
    }

    /// <summary>False when it may not begin now: then nobody comes.</summary>
    public bool Activate()
    {
        if (IsActive || !Object.IsActive)
            return false;
        _isWatched = IsWaiting || islandSpecialRegion != null;
        IsWaiting = IsResting || !IsItsTime();
        if (IsWaiting)
            return false;
        IsActive = true;
        if (islandSpawnerSOData.spawnObjectBasedOnDistanceWithPlayer)
            _looking.Start(IELookForPlayers(), this, Phase.Slow);
        if (islandSpawnerSOData is { spawnObjectWithDelay: true, isRespawnDelay: false })
            _refilling.Start(IERefill(), this);
        else
            SpawnAllObject();
        return true;
    }

    /// <summary>Sends no more. Whoever is there stays.</summary>
    public void Deactivate()
    {
        IsActive = false;
        IsWaiting = false;
        _looking.Stop();
    }

    /// <summary>Whoever was beaten here has not come back yet.</summary>
    private bool IsResting => spawnerSaveData is { dayOfDeath: not -1 and var day }
        && TavroUserData.GetSelectedPlayerData()?.currentDay < day + islandSpawnerSOData.spawnAfterDayOffset;

    private bool IsItsTime() => islandSpawnerSOData.IsObjectiveStateValid()
        && (TavroUIDayAndNightTime.core is not { } clock
        || islandSpawnerSOData.IsSpawnAtTimeEvent(clock.GetTimeEvent()) && islandSpawnerSOData.IsSpawnAtWeather(clock.GetWeather()))
        && islandSpawnerSOData.IsSpawnAtSeason(TavroUserData.GetSelectedPlayerData()?.currentSeason ?? default);

    private IEnumerator<Wait> IELookForPlayers()
    {
        while (true)
        {
            yield return Wait.Seconds(LooksEvery);
            GameLoop.Current.Physics.OverlapSphere(Object.Position, islandSpawnerSOData.spawnSightTriggerRadius, _seen, Layers.Player.Mask);
            IsSomebodyNear = _seen.Exists(static body => body.Tag == SOGameConfig.core.TAG_PLAYER || body.Tag == SOGameConfig.core.TAG_NPC);
        }
    }

    // ---- sending

    public void SpawnAllObject() => _filling.Start(IESpawnAllObject(), this);

    private IEnumerator<Wait> IESpawnAllObject()
    {
        // One whose turn it is may be unlucky, or find no place: then another one is tried, but not for ever.
        for (int tries = islandSpawnerSOData.totalSpawnedObject * Tries; IsCanSpawnObject() && tries > 0; tries--)
        {
            SpawnObject();
            yield return Wait.Seconds(Together);
        }
    }

    private IEnumerator<Wait> IERefill()
    {
        for (; ; _elapsed += Clock.Delta)
        {
            if (!IsActive || IsPaused || islandSpawnerSOData.spawnObjectBasedOnDistanceWithPlayer && !IsSomebodyNear || !IsCanSpawnObject())
                _elapsed = 0;
            else if (_elapsed >= islandSpawnerSOData.spawnDelay)
            {
                SpawnObject();
                _elapsed = 0;
            }
            yield return Wait.Frame;
        }
    }

    /// <summary>Sends one lot. While one is still on its way there is no other.</summary>
    public void SpawnObject() => _sending.StartIfIdle(IESpawnObject(), this, Phase.Slow);

    private IEnumerator<Wait> IESpawnObject()
    {
        if (islandSpawnerSOData.spawnedObjects.Length == 0 || Random.Pick(islandSpawnerSOData.spawnedObjects) is not { item: { } kind, percentage: >= 1 } entry
            || Random.Between(0, 100) > entry.percentage)
            yield break;
        for (int left = entry.randomizeValue ? Random.Between(1, entry.quantity) : entry.quantity; left > 0; left--)
        {
            var sent = FindPlace(out var place) ? Send(kind, place) : null;
            if (sent != null)
            {
                spawnedObjects.Add(sent);      // at once: it may be taken back before the next tick
                spawnedObjectCount++;
            }
            yield return Wait.Frame;
            if (sent == null)
                continue;
            if (islandSpawnerSOData.spawnCue.Length > 0)
                GameLoop.Current.Sound.Play(islandSpawnerSOData.spawnCue, place);
            if (islandSpawnerSOData.spawnVFX is { } effect)
                Pools.Game.Spawn(effect, place + islandSpawnerSOData.spawnVFXOffset);
            else if (_isWatched && sent.Find<TavroCharacter>() is { } unit)
                TavroVFXResources.Play(
                    TavroVFXResources.GetSpawnVFX(unit), place, unit.isBossEnemy ? TavroAudioResources.spawnBossCue : TavroAudioResources.spawnMonsterCue);
        }
    }

    private SceneObject? Send(IDefinition kind, Vector3 place)
    {
        var sent = kind switch
        {
            SOUnitData { unitObject: { } body } when islandSpawnerSOData.spawnIslandObjectType == TGC.IslandObjectType.Unit => SendUnit(body, place),
            SOInteractableObjectData thing when islandSpawnerSOData.spawnIslandObjectType != TGC.IslandObjectType.Unit => SendThing(thing.id, place),
            _ => null,
        };
        if (customName.Length > 0)
            sent?.Name = customName;
        return sent;
    }

    /// <summary>It belongs to the island, and goes with it.</summary>
    private SceneObject SendUnit(Template body, Vector3 place)
    {
        var sent = Pools.Game.Spawn(body, Object.ToLocal(place), Object);
        sent.Yaw = Random.Range(0f, 360f);
        if (sent.Find<TavroCharacterNPC>() is not { } unit)
            return sent;
        unit.spawner = this;
        unit.islandSpecialRegion = islandSpecialRegion;
        unit.SetPatrolOriginAndMaxDistance(place, islandSpawnerSOData.spawnSightTriggerRadius);
        unit.StartAI(islandSpawnerSOData.playSpawnAnimation);
        if (islandSpawnerSOData.playSpawnAnimation && unit.animationSOData?.spawnCue is { Length: > 0 } cue)
            GameLoop.Current.Sound.Play(cue, place);
        islandSpecialRegion?.TriggerUnitSpawn();
        return sent;
    }

    /// <summary>It stays in the count when it is broken: another one comes on another day.</summary>
    private SceneObject? SendThing(string kind, Vector3 place)
    {
        if (TavroWorldMgr.core?.PlaceForVisit(kind, place, Random.Range(0f, 360f)) is not { } thing)
            return null;
        thing.spawner = this;
        return thing.Object;
    }

    /// <summary>A place on the ground where there is room.</summary>
    private bool FindPlace(out Vector3 place)
    {
        uint strays = Layers.Named(SOGameConfig.core.LAYER_ENEMIES).Mask;
        place = Object.Position;
        bool isFound = false;
        for (int i = 0; i < Tries && !isFound; i++)
        {
            if (spawnPoints.Length > 0)
            {
                place = Random.Pick(spawnPoints);
                isFound = spawnPoints.Length <= FewPlaces || !Below(place, strays, out _);
            }
            else
                isFound = _rings is { combinedWayPointPositions: { Length: > 0 } places } && _rings.CanUse(Random.Pick(places), mustReach: true, out place);
            isFound &= islandSpawnerSOData.spawnIslandObjectType != TGC.IslandObjectType.Unit || TavroIslandManager.core?.IsSafe(place) != true;
        }
        if (isFound && Below(place, Layers.Terrain.Mask, out var ground))
            place.Y = ground.Point.Y;
        return isFound;
    }

    private static bool Below(Vector3 place, uint layers, out RayHit hit) =>
        GameLoop.Current.Physics.Raycast(place + Vector3.UnitY * From, -Vector3.UnitY, out hit, layers: layers);

    // ---- those that go

    /// <summary>Takes one back, and may send another one for it.</summary>
    public void DespawnObject(SceneObject sent)
    {
        if (!spawnedObjects.Contains(sent))
            return;
        if (sent.Find<TavroCharacterNPC>() is { } unit)
            unit.Despawn(forceDestroy: true);      // which tells of it
        else
        {
            TakeAway(sent);
            Forget(sent);
        }
    }

    private static void TakeAway(SceneObject sent)
    {
        if (sent.Find<TavroInteractableObject>() is { } thing && TavroWorldMgr.core is { } world)
            world.RemoveIslandInteractableObject(thing);
        else
            sent.Destroy();
    }

    /// <summary>Called when one of its units has left for good.</summary>
    internal void UnitIsGone(SceneObject unit)
    {
        Forget(unit);
        KeepDayOfDeath();
    }

    /// <summary>From today on those who are asked for here take their time.</summary>
    internal void KeepDayOfDeath()
    {
        if (islandSpawnerSOData.initializeDatabase && TavroUserData.GetSelectedPlayerData() is { } save)
            save.Islands.UpdateIslandSpawnerDataDayOfDeath(islandSpawnerSOData.id, save.currentDay);
    }

    private void Forget(SceneObject sent)
    {
        _elapsed = 0;
        if (!spawnedObjects.Remove(sent))
            return;
        if (islandSpawnerSOData.respawnAfterAnyObjectDestroyed)
            spawnedObjectCount--;
        if (spawnedObjects.Count == 0 && islandSpawnerSOData.respawnAfterAllObjectDestroyed)
            spawnedObjectCount = 0;
        if (islandSpawnerSOData is { spawnObjectWithDelay: true, isRespawnDelay: true })
            _refilling.StartIfIdle(IERefill(), this);
    }

    /// <summary>Takes all back, and those who were on their way do not come. Whoever was not beaten may come again today.</summary>
    public void DespawnAllObject()
    {
        _filling.Stop();
        _sending.Stop();
        foreach (var sent in spawnedObjects.ToArray())
        {
            if (sent.Find<TavroCharacterNPC>() is { } unit)
            {
                if (unit.curState == TGC.UnitState.Death)
                    KeepDayOfDeath();
                unit.spawner = null;
                unit.Despawn(forceDestroy: true);
            }
            else
                TakeAway(sent);
            spawnedObjectCount--;
        }
        spawnedObjects.Clear();
        _elapsed = 0;
    }
}
