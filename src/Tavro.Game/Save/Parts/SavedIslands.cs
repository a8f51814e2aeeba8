/*
 * Keeps the records of islands, placed objects, structure areas, spawners, loot and check points
 * in lists that TavroSavePlayer writes and reads. Most lookups search a list from the front.
 * Placed objects also have a dictionary, which has to change together with their list: the list is
 * what gets saved, the dictionary is what lookups ask. Methods hand out the records themselves,
 * not copies, so a change made through one goes into the next save. The current day is passed in
 * by the caller.
 */
using System.Numerics;
using Tavro.Engine;
using static Tavro.Game.TavroSavePlayer;

namespace Tavro.Game;

/// <summary>The islands, what stands on them and what lies on them.</summary>
public sealed class SavedIslands
{
    public List<IslandSaveData> allIslandSaveData = [];
    public List<IslandInteractableObjectSaveData> islandInteractableObjectSaveData = [];
    public List<IslandStructureArea> allIslandStructureArea = [];
    public List<IslandSpawnerData> allIslandSpawnerData = [];
    public List<LootSaveData> allLootSaveData = [];
    public List<CheckPointSaveData> allCheckPoints = [];
    public string currentCheckPointIslandID = "";
    /// <summary>
    /// Finds a placed object without a search through the list. The island is part of the key, so
    /// the same save id may occur on two islands. A record whose saveId or islandID changes later
    /// would still be filed under the old key.
    /// </summary>
    private readonly Dictionary<(string SaveId, string IslandId), IslandInteractableObjectSaveData> _islandObjects = [];

    /// <summary>
    /// Adds without looking for an earlier record, so the caller asks GetIslandSaveData first where
    /// the island may be known already.
    /// </summary>
    public IslandSaveData AddIslandSaveData(string islandId)
    {
        var record = new IslandSaveData { islandSOData = SOGameDatabase.core.GetIslandData(islandId) };
        allIslandSaveData.Add(record);
        return record;
    }

    public IslandSaveData? GetIslandSaveData(string savId) => allIslandSaveData.Find(record => record.islandSOData?.id == savId);

    /// <summary>The last one reached is where its players come back to.</summary>
    public void SetCheckPoint(SOIslandData checkPointIslandData)
    {
        // Set even when the check point is known: going back to an earlier one makes it current
        // again, while the list keeps one entry for each island.
        currentCheckPointIslandID = checkPointIslandData.id;
        if (!IsCheckPointExist(checkPointIslandData.id))
            allCheckPoints.Add(new() { islandId = checkPointIslandData.id, someVal = 1 });
    }

    public bool IsCheckPointExist(string islandId) => allCheckPoints.Exists(record => record.islandId == islandId);

    /// <summary>An object of the scene is known by its name, one that a player placed by an id of its own.</summary>
    public IslandInteractableObjectSaveData AddNewIslandInteractableObject(ISavedThing _intObject, SOInteractableObjectData? soData,
        TGC.IslandObjectMode mode, float restockTime, string islandID, int lastModifiedDay, string customSaveId)
    {
        // An empty customSaveId gets a random id. Hit points start at the maximum of the data: 30
        // gives 30, while a maximum of 0, or no data at all, gives -1.
        var record = new IslandInteractableObjectSaveData
        {
            saveId = customSaveId.Length > 0 ? customSaveId : TavroMath.GetUniqueRandomPrefix(),
            interactableObjectSOData = soData,
            level = 1,
            currentHP = soData?.maxHP is { } hp and > 0 ? hp : -1,
            mode = mode,
            islandID = islandID,
            lastModifiedDay = lastModifiedDay,
            payoutElapsed = restockTime,
            interactablePosition = _intObject.Object.Position,
            interactableEulerAngle = new(0, _intObject.Object.Yaw, 0),
            param = _intObject.Param,
        };
        // Both dates get the very same stamp, since the time is taken once. A thing without timers
        // keeps the dates that a new record has.
        if (_intObject.HasTimers)
            record.encryptedDate = record.upgradeEncryptedDate = TavroMath.GetEncodedCurrentTime();
        islandInteractableObjectSaveData.Add(record);
        _islandObjects[(record.saveId, islandID)] = record;
        return record;
    }

    public IslandInteractableObjectSaveData? GetIslandInteractableObjectSaveData(string saveId, string islandID) =>
        _islandObjects.GetValueOrDefault((saveId, islandID));

    /// <summary>From a file: of two that are the same the first one counts.</summary>
    internal void TakeIslandObject(IslandInteractableObjectSaveData record)
    {
        // TryAdd fails for a key that is already there, and then the list is left alone too, so
        // both hold the same records after reading.
        if (_islandObjects.TryAdd((record.saveId, record.islandID), record))
            islandInteractableObjectSaveData.Add(record);
    }

    /// <summary>
    /// Copies Param only; position, level and hit points in the record stay as they were. Null when
    /// the thing has no record.
    /// </summary>
    public IslandInteractableObjectSaveData? UpdateIslandInteractableObjectParams(ISavedThing _intObject)
    {
        if (_intObject.interactableObjectSaveData is { } record)
            record.param = _intObject.Param;
        return _intObject.interactableObjectSaveData;
    }

    public void RemoveIslandInteractableObject(ISavedThing _intObject, string islandID)
    {
        // A thing without a record, or one whose record is no longer in the list, leaves the
        // dictionary untouched.
        if (_intObject.interactableObjectSaveData is not { } record || !islandInteractableObjectSaveData.Remove(record))
            return;
        _islandObjects.Remove((record.saveId, record.islandID));
    }

    public void RemoveAllIslandInteractableObject(string islandID)
    {
        // The dictionary is cleared first, because the list still tells which keys belong to the
        // island. Removing from the dictionary does not disturb the loop, which runs over the
        // list.
        foreach (var record in islandInteractableObjectSaveData)
            if (record.islandID == islandID)
                _islandObjects.Remove((record.saveId, islandID));
        islandInteractableObjectSaveData.RemoveAll(record => record.islandID == islandID);
    }

    /// <summary>
    /// Every area of the database gets its own starting day: on day 10 an offset of -3 gives 7.
    /// Areas that are already known are set anew as well.
    /// </summary>
    public void InitializeIslandStructureAreaData(int day)
    {
        foreach (var area in SOGameDatabase.core.allIslandStructureAreaData)
            AddIslandStructureAreaData(area.id, day + area.startDayOffset);
    }

    public IslandStructureArea AddIslandStructureAreaData(string id, int lastModifiedDay)
    {
        // A known area takes the new day, so of two entries in a save the last one counts, unlike
        // with placed objects.
        if (UpdateIslandStructureAreaDataModifiedDay(id, lastModifiedDay) is { } known)
            return known;
        var area = new IslandStructureArea { id = id, lastModifiedDay = lastModifiedDay };
        allIslandStructureArea.Add(area);
        return area;
    }

    public IslandStructureArea? GetIslandStructureAreaData(string id) => allIslandStructureArea.Find(area => area.id == id);

    public IslandStructureArea? UpdateIslandStructureAreaDataModifiedDay(string id, int modifiedDay)
    {
        var area = GetIslandStructureAreaData(id);
        if (area != null)
            area.lastModifiedDay = modifiedDay;
        return area;
    }

    public IslandSpawnerData AddIslandSpawnerData(string id, int dayOfDeath)
    {
        // A known spawner keeps its day of death; to change that,
        // UpdateIslandSpawnerDataDayOfDeath is needed.
        if (GetIslandSpawnerData(id) is { } known)
            return known;
        var spawner = new IslandSpawnerData { id = id, dayOfDeath = dayOfDeath };
        allIslandSpawnerData.Add(spawner);
        return spawner;
    }

    public IslandSpawnerData? GetIslandSpawnerData(string id) => allIslandSpawnerData.Find(spawner => spawner.id == id);

    /// <summary>
    /// Null for an unknown spawner, and none is added.
    /// </summary>
    public IslandSpawnerData? UpdateIslandSpawnerDataDayOfDeath(string id, int dayOfDeath)
    {
        var spawner = GetIslandSpawnerData(id);
        if (spawner != null)
            spawner.dayOfDeath = dayOfDeath;
        return spawner;
    }

    /// <summary>Notes an item that stays behind, on walkable ground near where it is now.</summary>
    public LootSaveData AddNewIslandLoot(SOItemData itemData, int quantity, Vector3 position, string islandID, string embededSaveId, int day)
    {
        const float searchRadius = 2;
        var game = GameLoop.Current;
        // The item is first shifted sideways at random, then set on the ground, so that the height
        // fits the new spot and not the old one.
        position += new Vector3(game.Random.Between(-3, 2), 0, game.Random.Between(-3, 2));
        position = game.Physics.SnapToGround(position);
        // Without walkable ground within the radius, the spot found on the ground is kept.
        if (game.Navigation.Nearest(position, searchRadius, out var walkable))
            position = walkable;

        // The saved position is one unit above the spot that was found: a height of 4 is stored as
        // 5.
        var record = new LootSaveData
        {
            saveId = "l" + TavroMath.GetUniqueRandomPrefix(),
            islandID = islandID,
            position = position + Vector3.UnitY,
            itemData = itemData,
            quantity = quantity,
            dropDay = day,
            encryptedDate = TavroMath.GetEncodedCurrentTime(),
            embededSaveId = embededSaveId,
        };
        allLootSaveData.Add(record);
        return record;
    }

    public void RemoveIslandLoot(LootSaveData lootSaveData) => allLootSaveData.Remove(lootSaveData);
    public void RemoveAllIslandLootObject(string islandID) => allLootSaveData.RemoveAll(loot => loot.islandID == islandID);
}
