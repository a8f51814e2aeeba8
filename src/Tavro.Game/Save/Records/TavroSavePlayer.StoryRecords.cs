/*
 * Keeps letters, objectives, events, switches and variables as records that read and write
 * themselves through Describe. Each passes its fields by reference to a RecordText in a fixed
 * order, and that order is what ties a stored value to its field. An accepted objective builds on
 * the finished one: it shares the lookup and the block of days, but puts its own progress between
 * them. After a read it also fits its level to the definition that was found.
 */
namespace Tavro.Game;

/// <summary>Objectives, letters, and what the story remembers. Records are shared with whoever shows them, and written into by them.</summary>
public sealed partial class TavroSavePlayer
{
    public sealed class MailSaveData : SaveRecord
    {
        public string id = "";
        public List<TavroMaterialData> items = [];
        public string data = "";
        public string parameters = "";
        public string senderId = "";
        public string encryptedDate = "";
        public int inGameDay;
        public bool isItemClaimed;
        public TGC.MailType mailType;

        /// <summary>Something that this build knows can be taken out.</summary>
        public bool HasGifts => !isItemClaimed && items.Exists(static gift => gift.item != null);

        /// <summary>
        /// HasGifts is worked out from isItemClaimed and items, both described here, so it needs no
        /// place in the text.
        /// </summary>
        internal override void Describe(RecordText text)
        {
            text.Text(ref id);
            text.Materials(ref items, '^', '#');
            text.Text(ref data);
            text.Text(ref parameters);
            text.Text(ref senderId);
            text.Text(ref encryptedDate);
            text.Number(ref inGameDay);
            text.Flag(ref isItemClaimed);
            text.Member(ref mailType);
        }
    }

    /// <summary>A finished objective.</summary>
    public class ObjectiveDoneSaveData : SaveRecord
    {
        public SOObjectiveData? objectiveSOData;
        public string encryptedDate = "";
        public int acceptedDay;

        /// <summary>-1 until then.</summary>
        public int completedDay;
        public int doneDay;

        internal override void Describe(RecordText text)
        {
            text.Definition(ref objectiveSOData, FindObjective);
            DescribeDays(text);
        }

        /// <summary>
        /// Achievements are asked when the objectives give null, so one record type serves both,
        /// and an objective wins when both know the id.
        /// </summary>
        protected static SOObjectiveData? FindObjective(string id) => SOGameDatabase.core.GetObjectiveData(id) ?? SOGameDatabase.core.GetAchievementData(id);

        /// <summary>
        /// Called last by the finished record, but followed by the level check in the accepted one.
        /// Both stored texts change with it.
        /// </summary>
        private protected void DescribeDays(RecordText text)
        {
            text.Text(ref encryptedDate);
            text.Number(ref acceptedDay);
            text.Number(ref completedDay);
            text.Number(ref doneDay);
        }
    }

    /// <summary>An accepted objective.</summary>
    public sealed class ObjectiveProgressSaveData : ObjectiveDoneSaveData
    {
        /// <summary>Which of the objective's levels is on.</summary>
        public int incLevel;
        public int targetProgress;
        public int progress;
        public TGC.ObjectiveState state;

        /// <summary>Null when this build does not know the objective.</summary>
        public ObjectiveLevelData? CurrentLevel => objectiveSOData?.incrementalData.ElementAtOrDefault(incLevel);

        /// <summary>
        /// Does not call the base version, which would put the days directly after the objective.
        /// </summary>
        internal override void Describe(RecordText text)
        {
            text.Definition(ref objectiveSOData, FindObjective);
            text.Number(ref incLevel);
            text.Member(ref state);
            text.Number(ref progress);
            text.Number(ref targetProgress);
            DescribeDays(text);
            // The level is fitted after a read alone, so a write never changes it. For 2 levels a
            // stored 5 becomes 1; for none, Max turns the bound of -1 into 0, which Math.Clamp
            // needs to avoid throwing.
            if (text.IsReading && objectiveSOData != null)
                incLevel = Math.Clamp(incLevel, 0, Math.Max(objectiveSOData.incrementalData.Length - 1, 0));
        }
    }

    public sealed class EventSaveData : SaveRecord
    {
        public string id = "";
        public int selfSwitch;
        public int selfSubSwitch;

        internal override void Describe(RecordText text)
        {
            text.Text(ref id);
            text.Number(ref selfSwitch);
            text.Number(ref selfSubSwitch);
        }
    }

    public sealed class GlobalSwitchSaveData : SaveRecord
    {
        public string id = "";
        public bool isON;

        internal override void Describe(RecordText text)
        {
            text.Text(ref id);
            text.Flag(ref isON);
        }
    }

    public sealed class GlobalVariableSaveData : SaveRecord
    {
        public string id = "";
        public int intValue;
        public string stringValue = "";
        public bool boolValue;
        public float floatValue;

        /// <summary>
        /// All four values are written whichever one is in use, so the number of fields is the same
        /// for every variable.
        /// </summary>
        internal override void Describe(RecordText text)
        {
            text.Text(ref id);
            text.Number(ref intValue);
            text.Text(ref stringValue);
            text.Flag(ref boolValue);
            text.Number(ref floatValue);
        }
    }
}
