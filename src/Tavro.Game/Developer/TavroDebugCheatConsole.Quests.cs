/*
 * Shows and changes the state of quests, events and switches in the selected save. The commands
 * that look read the save and log what they find. Those that set go through Set, which looks the
 * save up itself and reports when there is none, instead of throwing as the Save property does.
 * SetQuest joins both halves: it finds the quest in the database, then hands it to Put inside Set.
 */
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Errands, events and switches.</summary>
public sealed partial class TavroDebugCheatConsole
{
    public void CheckQuestState(string questID) => DisplayLog($"Quest {questID} -> {Save.GetObjectiveSaveDataState(questID)}");
    /// <summary>
    /// Shows 0 for a quest without a progress record as well as for one that has not moved yet.
    /// </summary>
    public void CheckQuestProgress(string questID) => DisplayLog($"Quest {questID} -> {Save.GetObjectiveProgressSaveData(questID)?.progress ?? 0}");

    public void CheckAllQuestProgress()
    {
        DisplayLog("- All Quest Progress -");
        foreach (var record in Save.objectiveProgressSaveData)
            DisplayLog($"{(record.objectiveSOData?.type == TGC.ObjectiveType.Quest ? "Quest" : "Achievement")} {record.objectiveSOData?.id} -> Progress: {record.progress}");
        DisplayLog("- End -");
    }

    public void CheckEventState(string eventID) => ShowSwitch(eventID, "", static record => record.selfSwitch);
    public void CheckEventSubState(string eventID) => ShowSwitch(eventID, " (Sub)", static record => record.selfSubSwitch);

    /// <summary>
    /// The reader picks which of the two stored numbers is shown, and the cast prints it by its
    /// enum name.
    /// </summary>
    private static void ShowSwitch(string id, string kind, Func<TavroSavePlayer.EventSaveData, int> read) =>
        DisplayLog(Save.Story.GetEventSaveData(id) is { } record ? $"Event {id}{kind} -> {(TGC.EventSelfSwitch)read(record)}" : $"Event {id} is not exist!");

    /// <param name="eventID">Of an errand that is on.</param>
    public void CancelQuest(string eventID)
    {
        if (Save.GetObjectiveProgressSaveData(eventID) is not { } record)
        {
            DisplayLog($"Cancel Quest: {eventID} Failed!");
            return;
        }
        // Whoever still holds this record sees it as Pending, even after it has left the list.
        record.state = TGC.ObjectiveState.Pending;
        Save.objectiveProgressSaveData.Remove(record);
        // Has to follow the removal, or the indicators would be refreshed while the record is
        // still in the list.
        TavroIslandCharacterEvents.RefreshAllNPCQuestIndicator();
        DisplayLog($"Cancel Quest: {eventID}");
    }

    /// <summary>
    /// Each test needs the one before it: the object in the scene, then a character with unit data
    /// on it, then a quest for that unit. The first that fails gives the answer.
    /// </summary>
    public void CheckNPCQuest(string npcName)
    {
        if (Scenes.Find(npcName) is not { } villager)
            DisplayLog($"NPC {npcName} is not found in this area!");
        else if (villager.Find<TavroCharacter>() is not { unitSOData: { } unit })
            DisplayLog($"NPC {npcName} is not a character!");
        else if (TavroNPCQuestAvailabilityMgr.GetCurrentAvailableQuest(unit) is { } quest)
            DisplayLog($"NPC {npcName} -> Available Quest: {quest.id}, State:{Save.GetObjectiveSaveDataState(quest.id)}");
        else
            DisplayLog($"NPC {npcName} has no available Quest at the moment!");
    }

    public void SetEventSelfSwitch(string eventID, TGC.EventSelfSwitch selfSwitch) =>
        Set("Event Self Switch", save => save.Story.SetEventSelfSwitch(eventID, (int)selfSwitch));

    public void SetEventSelfSubSwitch(string eventID, TGC.EventSelfSwitch selfSwitch) =>
        Set("Event Self Sub Switch", save => save.Story.SetEventSelfSubSwitch(eventID, (int)selfSwitch));

    /// <summary>
    /// Only 1 switches on; any other number switches off.
    /// </summary>
    public void SetGlobalSwitch(string switchID, int _isON) => Set("Global Switch", save => save.Story.SetGlobalSwitch(switchID, _isON == 1));

    /// <summary>
    /// Without a save the action is never called, so it may count on getting one.
    /// </summary>
    private static void Set(string name, Action<TavroSavePlayer> set)
    {
        if (TavroUserData.GetSelectedPlayerData() is { } save)
            set(save);
        DisplayLog(TavroUserData.GetSelectedPlayerData() == null ? "Save Player is Null!" : $"Set {name} Succeeded!");
    }

    /// <summary>As if it had been accepted, met or handed in, without a word to the players.</summary>
    public void SetQuest(string questId, TGC.ObjectiveState state)
    {
        var quest = SOGameDatabase.core.GetObjectiveData(questId);
        // An unknown quest is reported only while there is a save. Without one, Set answers that
        // the save is missing and never runs Put, so the quest is never null there.
        if (quest == null && TavroUserData.GetSelectedPlayerData() != null)
            DisplayLog("Quest ID Not Found!");
        else
            Set("Quest", save => Put(save, quest!, state));
    }

    private static void Put(TavroSavePlayer save, SOObjectiveData quest, TGC.ObjectiveState state)
    {
        // Other states change nothing in the save.
        if (state is not (TGC.ObjectiveState.Done or TGC.ObjectiveState.Completed or TGC.ObjectiveState.InProgress))
            return;
        // The quest is accepted first in all three cases, so that there is a record to finish or
        // to mark. InProgress needs no more than that.
        var record = save.AcceptQuest(quest, showNotification: false);
        if (state == TGC.ObjectiveState.Done)
            save.FinishQuest(quest, showCompleteNotification: false);
        else if (state == TGC.ObjectiveState.Completed)
        {
            // Completed is written by hand, together with the day, while Done goes through
            // FinishQuest.
            record.state = state;
            record.completedDay = save.currentDay;
        }
    }
}
