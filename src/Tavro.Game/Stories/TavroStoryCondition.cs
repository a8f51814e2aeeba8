using Tavro.Engine;
using Tavro.Engine.Flow;

namespace Tavro.Game;

/// <summary>
/// Something that happens when the save, the clock and the players say so: what scene events and global events share. The game's own scenes say it as code,
/// in <see cref="IsMoment"/>; the other conditions are values, for whoever writes events without code.
/// </summary>
public abstract class TavroStoryCondition : TavroBehaviour, IStoryPart
{
    private const int Any = -1;

    private readonly Routine _runtimeCheck = new();

    /// <summary>One that may not happen yet is asked again, every so many seconds.</summary>
    public bool runtimeCheck { get; set; }
    public float runtimeCheckDelay { get; init; } = 1;

    /// <summary>It has happened, and is not asked again by itself. What keeps it from happening twice is its switch in the save.</summary>
    public bool isEventExecuted { get; protected set; }

    // What is -1, empty or Switch_None is not asked about.
    public int chapter { get; init; } = Any;
    public int subChapter { get; init; } = Any;

    /// <summary>Islands, by their ids.</summary>
    public string previousIslandID { get; init; } = "";
    public string previousSleepIslandID { get; init; } = "";
    public int islandSelfSwitch { get; init; } = Any;

    public VariableComparator dayVariableComparator { get; init; }
    public int day { get; init; } = Any;

    /// <summary>Empty lists allow every hour, weather or season.</summary>
    public TGC.TimeEvent[] timeEvents { get; init; } = [];
    public TGC.Weather[] weathers { get; init; } = [];
    public TGC.Season[] seasons { get; init; } = [];

    /// <summary>A switch of the save, and what it must be.</summary>
    public (string id, bool isON) globalSwitch { get; init; } = ("", false);

    /// <summary>A variable that was never written passes. Its flag always counts; the rest only when it is given.</summary>
    public (string id, int intValue, string stringValue, bool boolValue, float floatValue) globalVariable { get; init; } = ("", Any, "", false, Any);
    public VariableComparator globalVariableComparator { get; init; }

    /// <summary>Another event and its switches. Whoever names one without them asks whether both are still the first.</summary>
    public string targetEventID { get; init; } = "";
    public VariableComparator targetEventSelfSwitchComparator { get; init; }
    public TGC.EventSelfSwitch targetEventSelfSwitch { get; init; }
    public VariableComparator targetEventSelfSubSwitchComparator { get; init; }
    public TGC.EventSelfSwitch targetEventSelfSubSwitch { get; init; }

    /// <summary>An objective by its id, its state, and the least number of days since it came to that.</summary>
    public string objectiveData { get; init; } = "";
    public TGC.ObjectiveState objectiveState { get; init; }
    public int objectiveDayOffset { get; init; }

    public (string item, int quantity) itemData { get; init; } = ("", 0);
    public bool checkOnAllPlayer { get; init; }

    /// <summary>How often the first player has died and slept.</summary>
    public VariableComparator deathVariableComparator { get; init; }
    public int deathCount { get; init; } = Any;
    public VariableComparator sleepVariableComparator { get; init; }
    public int sleepCount { get; init; } = Any;

    /// <summary>Whatever else must be so, such as somebody having come near. It is asked last, and often.</summary>
    public Func<bool> IsMoment { get; init; } = static () => true;

    /// <summary>What the log calls it.</summary>
    protected abstract string Title { get; }

    /// <summary>Whose bag is looked into when not everybody's counts; null skips the question.</summary>
    protected abstract TavroPlayer? ItemOwner { get; }

    protected abstract bool IsEnough(int have, int asked);

    protected virtual bool IsOwnSwitchValid() => true;

    public abstract void ExecuteEvent();

    public virtual bool IsConditionValid()
    {
        if (TavroUserData.GetSelectedPlayerData() is not { } save)
        {
            Log.Error("No selected player found");
            return true;
        }
        return IsPlaceValid(save) && IsTimeValid(save) && IsRemembered(save) && IsOwnSwitchValid() && IsObjectiveValid() && IsItemValid()
            && IsFirstPlayerValid() && IsMoment();
    }

    private bool IsPlaceValid(TavroSavePlayer save) =>
        (previousIslandID.Length == 0 || previousIslandID == save.previousIslandID)
        && (previousSleepIslandID.Length == 0 || previousSleepIslandID == save.previousSleepIslandID)
        && (islandSelfSwitch == Any || save.Islands.GetIslandSaveData(save.currentIslandID) is not { } island || island.selfSwitch == islandSelfSwitch);

    private bool IsTimeValid(TavroSavePlayer save) =>
        (chapter == Any || chapter == save.currentChapter)
        && (subChapter == Any || subChapter == save.currentSubChapter)
        && (day == Any || dayVariableComparator.IsMatch(save.currentDay, day))
        && (TavroUIDayAndNightTime.core is not { } clock || IsHourValid(save, clock));

    private bool IsHourValid(TavroSavePlayer save, TavroUIDayAndNightTime clock) =>
        (timeEvents.Length == 0 || timeEvents.Contains(clock.GetTimeEvent()))
        && (weathers.Length == 0 || weathers.Contains(clock.GetWeather()))
        && (seasons.Length == 0 || seasons.Contains(save.currentSeason));

    /// <summary>Switches, variables and other events are as they are asked for.</summary>
    private bool IsRemembered(TavroSavePlayer save) =>
        (globalSwitch.id.Length == 0 || save.Story.GetGlobalSwitchSaveData(globalSwitch.id).isON == globalSwitch.isON)
        && (globalVariable.id.Length == 0 || save.Story.GetGlobalVariableSaveData(globalVariable.id) is not { } variable || IsVariableValid(variable))
        && (targetEventID.Length == 0
            || IsTargetSwitch(isSub: false, targetEventSelfSwitch, targetEventSelfSwitchComparator)
            && IsTargetSwitch(isSub: true, targetEventSelfSubSwitch, targetEventSelfSubSwitchComparator));

    private bool IsObjectiveValid() => SOGameDatabase.core.GetObjectiveData(objectiveData) is not { } objective
        || StoryTests.IsObjective(objective, objectiveState, objectiveDayOffset);

    private bool IsFirstPlayerValid() => TavroPlayer.First?.playerSaveData is not { } first
        || (deathCount == Any || deathVariableComparator.IsMatch(first.deathCount, deathCount))
        && (sleepCount == Any || sleepVariableComparator.IsMatch(first.sleepCount, sleepCount));

    private bool IsVariableValid(TavroSavePlayer.GlobalVariableSaveData saved) =>
        (globalVariable.stringValue.Length == 0 || saved.stringValue == globalVariable.stringValue)
        && (globalVariable.intValue == Any || globalVariableComparator.IsMatch(saved.intValue, globalVariable.intValue))
        && (globalVariable.floatValue == Any || globalVariableComparator.IsMatch(saved.floatValue, globalVariable.floatValue))
        && saved.boolValue == globalVariable.boolValue;

    private bool IsTargetSwitch(bool isSub, TGC.EventSelfSwitch value, VariableComparator comparator) =>
        value == TGC.EventSelfSwitch.Switch_None || StoryTests.IsEventSwitch(targetEventID, isSub, value, comparator);

    private bool IsItemValid()
    {
        if (SOGameDatabase.core.GetItemData(itemData.item) is not { } item)
            return true;
        if (checkOnAllPlayer)
            return IsEnough(StoryTests.CountOfAll(item, withWorn: false), itemData.quantity);
        return ItemOwner is not { } owner || IsEnough(StoryTests.CountOf(owner, item), itemData.quantity);
    }

    /// <summary>Happens now, or as soon as it may if it keeps asking.</summary>
    public void CheckAndExecuteEvent()
    {
        bool isValid = IsConditionValid();
        if (TavroGameData.showEventLogs)
            Log.Info($"Try Executing {Title} -> Valid: {isValid}");
        if (isValid)
            Execute();
        else if (!isEventExecuted && runtimeCheck)
        {
            if (TavroGameData.showEventLogs)
                Log.Info($"Runtime Check is Running: {Title}");
            _runtimeCheck.Start(IECheck(), this, Phase.Slow);
        }
    }

    private void Execute()
    {
        isEventExecuted = true;
        _runtimeCheck.Stop();
        ExecuteEvent();
    }

    private IEnumerator<Wait> IECheck()
    {
        while (!isEventExecuted)
        {
            yield return Wait.Seconds(runtimeCheckDelay);
            if (IsConditionValid())
                Execute();
        }
    }

    public virtual IEnumerable<Reference> References
    {
        get
        {
            foreach (var (kind, name) in new[]
            {
                ("island", previousIslandID), ("island", previousSleepIslandID), ("objective", objectiveData), ("item", itemData.item),
            })
                if (name.Length > 0)
                    yield return new(kind, name);
        }
    }

    public virtual IEnumerable<Reference> Needs
    {
        get
        {
            if (globalSwitch is { id.Length: > 0, isON: true })
                yield return new("switch", globalSwitch.id);
            if (globalVariable.id.Length > 0)
                yield return new("variable", globalVariable.id);
            if (targetEventID.Length > 0)
                foreach (var need in StoryFacts.AskEvent(targetEventID, targetEventSelfSwitch, targetEventSelfSwitchComparator))
                    yield return need;
            if (objectiveData.Length > 0)
                yield return new("accepted quest", objectiveData);
        }
    }

    public IEnumerable<Reference> Makes => [];
}

/// <summary>How the check of stories calls what a save remembers.</summary>
internal static class StoryFacts
{
    /// <summary>Only a switch that must have exactly one value has to be set to that value.</summary>
    public static IEnumerable<Reference> AskEvent(string eventID, TGC.EventSelfSwitch value, VariableComparator comparator)
    {
        if (eventID.Length > 0 && value is not (TGC.EventSelfSwitch.Switch_A or TGC.EventSelfSwitch.Switch_None)
            && comparator is VariableComparator.Equal or VariableComparator.GreaterAndEqual or VariableComparator.Greater)
            yield return comparator == VariableComparator.Equal ? Event(eventID, value) : new("switch of the event", eventID);
    }

    public static Reference Event(string eventID, TGC.EventSelfSwitch value) => new("switch of the event", $"{eventID} = {value}");
}
