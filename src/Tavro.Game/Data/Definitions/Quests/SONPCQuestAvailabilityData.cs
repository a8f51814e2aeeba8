using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Which quests a villager offers.</summary>
public sealed class SONPCQuestAvailabilityData
{
    public SOUnitData? npcData;
    public TavroNPCQuestAvailabilityData[] availabilityData = [];
}

/// <summary>One errand that a villager has to offer, and when.</summary>
public sealed class TavroNPCQuestAvailabilityData
{
    public SOObjectiveData? questData;

    /// <summary>The highest of the valid offers wins; below 0 it is never chosen.</summary>
    public int priority;

    /// <summary>A sign over his head says so: while nobody has taken it, on the way, and when it can be handed in.</summary>
    public bool showPendingIndicator = true;
    public bool showInProgressIndicator = true;
    public bool showCompleteIndicator = true;

    /// <summary>What else must be so.</summary>
    public Func<bool> IsMoment = static () => true;

    // -1, empty and Switch_None ask nothing.
    public VariableComparator dayComparator;
    public int day = -1;
    public VariableComparator friendshipPointComparator;
    public int friendshipPoint = -1;
    [NamesNothing] public string targetEventID = "";
    public VariableComparator targetEventSelfSwitchComparator;
    public TGC.EventSelfSwitch targetEventSelfSwitch = TGC.EventSelfSwitch.Switch_None;
    public VariableComparator targetEventSelfSubSwitchComparator;
    public TGC.EventSelfSwitch targetEventSelfSubSwitch = TGC.EventSelfSwitch.Switch_None;
    public TavroObjectiveStateData[] objectiveStateData = [];
    public TavroMaterialData[] hasItemData = [];
}

/// <summary>An objective in a certain state, for so many days.</summary>
public sealed class TavroObjectiveStateData
{
    public SOObjectiveData? objectiveData;
    public TGC.ObjectiveState state;
    public int dayOffset;
}
