namespace Tavro.Game;

/// <summary>Which quests a villager offers.</summary>
public sealed class SONPCQuestAvailabilityData
{
    public SOUnitData? npcData;
    public TavroNPCQuestAvailabilityData[] availabilityData = [];
}

public sealed partial class TavroNPCQuestAvailabilityData
{
    public SOObjectiveData? questData;

    /// <summary>The highest of the valid offers wins; below 0 it is never chosen.</summary>
    public int priority;

    /// <summary>A sign over his head says so: while nobody has taken it, on the way, and when it can be handed in.</summary>
    public bool showPendingIndicator = true;
    public bool showInProgressIndicator = true;
    public bool showCompleteIndicator = true;
}

/// <summary>An objective in a certain state, for so many days.</summary>
public sealed class TavroObjectiveStateData
{
    public SOObjectiveData? objectiveData;
    public TGC.ObjectiveState state;
    public int dayOffset;
}
