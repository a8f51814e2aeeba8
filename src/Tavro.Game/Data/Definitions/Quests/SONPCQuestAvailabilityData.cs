namespace Tavro.Game;

/// <summary>Which quests a villager offers.</summary>
public sealed class SONPCQuestAvailabilityData
{
    public SOUnitData? npcData;
    public TavroNPCQuestAvailabilityData[] availabilityData = [];
}

/// <summary>One offer. Its conditions come with the villagers' behaviour.</summary>
public sealed class TavroNPCQuestAvailabilityData
{
    public SOObjectiveData? questData;

    /// <summary>The highest of the valid offers wins; below 0 it is never chosen.</summary>
    public int priority;
    public bool showPendingIndicator;
    public bool showInProgressIndicator;
    public bool showCompleteIndicator;
}

/// <summary>An objective in a certain state, for so many days.</summary>
public sealed class TavroObjectiveStateData
{
    public SOObjectiveData? objectiveData;
    public TGC.ObjectiveState state;
    public int dayOffset;
}
