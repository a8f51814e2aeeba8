/*
 * Holds three lists of story records found by id: event progress, switches and variables. The
 * setters go through the Add methods with lookup on, which find the record or append a fresh one,
 * then write into that stored object and return it. Asking for an unknown id differs by kind:
 * GetEventSaveData and GetGlobalVariableSaveData answer null, while GetGlobalSwitchSaveData and
 * GetGlobalVariableBoolValue add a record with default values.
 */
using static Tavro.Game.TavroSavePlayer;

namespace Tavro.Game;

/// <summary>What the story remembers: how far each event is, switches, and values.</summary>
public sealed class SavedStory
{
    public List<EventSaveData> eventSaveData = [];
    public List<GlobalSwitchSaveData> globalSwitchSaveData = [];
    public List<GlobalVariableSaveData> globalVariableSaveData = [];

    /// <summary>How far an event is; null when it has not begun. Asked in every step, so it leaves nothing behind.</summary>
    public EventSaveData? GetEventSaveData(string id)
    {
        foreach (var record in eventSaveData)
            if (record.id == id)
                return record;
        return null;
    }

    /// <summary>
    /// With lookup off a record is appended without a search, so the caller must know that the id
    /// is new: GetEventSaveData stops at the first match, and a second record would stay hidden
    /// behind it.
    /// </summary>
    public EventSaveData AddEventSaveData(string id, bool lookup)
    {
        if (lookup && GetEventSaveData(id) is { } known)
            return known;
        var record = new EventSaveData { id = id };
        eventSaveData.Add(record);
        return record;
    }

    public EventSaveData SetEventSelfSwitch(string id, int selfSwitch)
    {
        var record = AddEventSaveData(id, lookup: true);
        record.selfSwitch = selfSwitch;
        // Raised after the record is written, so a listener that reads the story finds the new
        // value. It is raised on every call for this id, also when the value is the same as
        // before.
        if (id == MainEvent)
            TavroSaveNews.MainEventChanged.Raise((TGC.EventSelfSwitch)selfSwitch);
        return record;
    }

    public EventSaveData SetEventSelfSubSwitch(string id, int selfSubSwitch)
    {
        var record = AddEventSaveData(id, lookup: true);
        record.selfSubSwitch = selfSubSwitch;
        return record;
    }

    /// <summary>A switch of the story, on or off. One that was never set is off.</summary>
    public GlobalSwitchSaveData GetGlobalSwitchSaveData(string id) => AddGlobalSwitchSaveData(id, lookup: true);

    public GlobalSwitchSaveData AddGlobalSwitchSaveData(string id, bool lookup)
    {
        if (lookup && globalSwitchSaveData.Find(record => record.id == id) is { } known)
            return known;
        var record = new GlobalSwitchSaveData { id = id };
        globalSwitchSaveData.Add(record);
        return record;
    }

    public GlobalSwitchSaveData SetGlobalSwitch(string id, bool isON)
    {
        var record = GetGlobalSwitchSaveData(id);
        record.isON = isON;
        return record;
    }

    public GlobalVariableSaveData? GetGlobalVariableSaveData(string id) => globalVariableSaveData.Find(record => record.id == id);

    public GlobalVariableSaveData AddGlobalVariableSaveData(string id, bool lookup)
    {
        if (lookup && GetGlobalVariableSaveData(id) is { } known)
            return known;
        var record = new GlobalVariableSaveData { id = id };
        globalVariableSaveData.Add(record);
        return record;
    }

    public GlobalVariableSaveData SetGlobalVariable(string id, int intValue, string stringValue, bool boolValue, float floatValue)
    {
        var record = Variable(id);
        record.intValue = intValue;
        record.stringValue = stringValue;
        record.boolValue = boolValue;
        record.floatValue = floatValue;
        return record;
    }

    /// <summary>
    /// Writes the bool alone. The int, string and float of a known variable stay, whereas the
    /// longer overload overwrites all four.
    /// </summary>
    public GlobalVariableSaveData SetGlobalVariable(string id, bool boolValue)
    {
        var record = Variable(id);
        record.boolValue = boolValue;
        return record;
    }

    public bool GetGlobalVariableBoolValue(string id) => Variable(id).boolValue;
    private GlobalVariableSaveData Variable(string id) => AddGlobalVariableSaveData(id, lookup: true);
}
