using Tavro.Game;
using static Tavro.Game.TavroSavePlayer;

namespace Tavro.Shelf;

/// <summary>The save: quests that are offered or wait for their reward, and the values that a story remembers.</summary>
public static class TavroSavePlayerStory
{
    extension(TavroSavePlayer save)
    {
        /// <summary>An accepted objective is on offer again, or is put off and counts as unknown.</summary>
        public void AppealObjective(string id, bool cond) =>
            save.GetObjectiveProgressSaveData(id)?.state = cond ? TGC.ObjectiveState.Unlocked : TGC.ObjectiveState.Pending;

        public bool IsAnyObjectiveThatHasCompletedWithUnclaimedReward() =>
            save.TotalObjectiveThatHasCompletedWithUnclaimedReward(TGC.ObjectiveSeason.All) > 0;

        public int TotalObjectiveThatHasCompletedWithUnclaimedReward(TGC.ObjectiveSeason season) => save.objectiveProgressSaveData.Count(record =>
            record is { state: TGC.ObjectiveState.Completed, objectiveSOData: { } data } && (season == TGC.ObjectiveSeason.All || data.season == season));

        // A variable that was never set begins as 0 and an empty text. Setting one of its values leaves the others.

        public int GetGlobalVariableIntValue(string id) => save.Variable(id).intValue;
        public string GetGlobalVariableStringValue(string id) => save.Variable(id).stringValue;
        public float GetGlobalVariableFloatValue(string id) => save.Variable(id).floatValue;

        public GlobalVariableSaveData SetGlobalVariable(string id, int intValue)
        {
            var record = save.Variable(id);
            record.intValue = intValue;
            return record;
        }

        public GlobalVariableSaveData SetGlobalVariable(string id, string stringValue)
        {
            var record = save.Variable(id);
            record.stringValue = stringValue;
            return record;
        }

        public GlobalVariableSaveData SetGlobalVariable(string id, float floatValue)
        {
            var record = save.Variable(id);
            record.floatValue = floatValue;
            return record;
        }

        private GlobalVariableSaveData Variable(string id) => save.Story.AddGlobalVariableSaveData(id, lookup: true);
    }
}
