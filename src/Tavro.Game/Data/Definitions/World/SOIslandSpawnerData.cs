using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Audio;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>What appears at a place of an island, and when.</summary>
public sealed class SOIslandSpawnerData : IDefinition
{
    public string id = "";
    [Names<Sprite>] public string icon = "";

    /// <summary>The spawner keeps a record in the save: the day its spawned unit died, for day-based respawning.</summary>
    public bool initializeDatabase;

    /// <summary>Days before the spawner first spawns.</summary>
    public int spawnAfterDayOffset;

    /// <summary>Objects alive at once.</summary>
    public int totalSpawnedObject = 1;

    /// <summary>What is spawned (Unit spawns units from unit definitions).</summary>
    public TGC.IslandObjectType spawnIslandObjectType;

    /// <summary>Spawn and respawn after spawnDelay seconds.</summary>
    public bool spawnObjectWithDelay;

    public bool isRespawnDelay;
    public float spawnDelay = 10;

    /// <summary>Spawn only when a player comes within the sight radius; deactivate beyond the deactivate radius.</summary>
    public bool spawnObjectBasedOnDistanceWithPlayer;

    public float spawnSightTriggerRadius = 30;
    public float spawnDeactivateTriggerRadius = 100;

    /// <summary>Respawn when any one, respectively all, spawned objects are gone.</summary>
    public bool respawnAfterAnyObjectDestroyed;

    public bool respawnAfterAllObjectDestroyed;

    /// <summary>Time-event filter.</summary>
    public bool spawnObjectBasedOnTimeEvent;

    public TGC.TimeEvent[] timeEvents = [];
    public bool spawnObjectBasedOnWeather;
    public TGC.Weather[] weathers = [];
    public bool spawnObjectBasedOnSeason;
    public TGC.Season[] seasons = [];

    /// <summary>Objective filter.</summary>
    public bool spawnObjectBasedOnObjectiveState;

    public SOObjectiveData? objectiveData;
    public TGC.ObjectiveState objectiveState;

    /// <summary>Spawned units play their spawn animation.</summary>
    public bool playSpawnAnimation;

    /// <summary>The spawn entries.</summary>
    public TavroIslandSpawnerObjectData[] spawnedObjects = [];

    /// <summary>Rings of way points around a target, for the near, middle and far ring.</summary>
    public bool useCircularWayPoints;

    public float nearDistanceFromTarget;
    public float medDistanceFromTarget;
    public float farDistanceFromTarget;

    /// <summary>Search radius for a walkable point near a way point.</summary>
    public float navMeshSampleRadius = 5;

    /// <summary>Way points are snapped to the ground by a ray cast.</summary>
    public bool snapPointToLayerMaskRaycast;

    /// <summary>Layers that snapping ray hits, and the offset added to a snapped point.</summary>
    public uint rayLayerMask;

    public Vector3 raySnapOffset;

    /// <summary>Greatest height difference of a usable way point; -1 no limit.</summary>
    public float validWalkableHeightDistance = -1;

    /// <summary>Way points on the first ring.</summary>
    public int totalWayPoint = 10;

    /// <summary>Way points added per further ring.</summary>
    public int wayPointIncPerDistance = 2;

    /// <summary>Spawn effect and sound.</summary>
    public Template? spawnVFX;

    [Names<Cue>] public string spawnCue = "";

    /// <summary>Offset of the spawn effect from the spawn position.</summary>
    public Vector3 spawnVFXOffset;

    string IDefinition.Id => id;

    public bool IsSpawnAtTimeEvent(TGC.TimeEvent timeEvent) => Passes(spawnObjectBasedOnTimeEvent, timeEvents, timeEvent);
    public bool IsSpawnAtWeather(TGC.Weather weather) => Passes(spawnObjectBasedOnWeather, weathers, weather);
    public bool IsSpawnAtSeason(TGC.Season season) => Passes(spawnObjectBasedOnSeason, seasons, season);

    private static bool Passes<T>(bool isFiltered, T[] allowed, T value) => !isFiltered || allowed.Length == 0 || allowed.Contains(value);
}

/// <summary>What a spawner may bring: a unit or an object, with a chance in percent.</summary>
public sealed class TavroIslandSpawnerObjectData
{
    public IDefinition? item;
    public int quantity;
    public int percentage;

    /// <summary>So many at most, and one at least.</summary>
    public bool randomizeValue;
}
