/*
 * Defines save records whose Describe names their fields one after another to a RecordText. The
 * same calls serve reading and writing, because each field goes in by ref. Their order is
 * therefore the format: moving, dropping or inserting a call would put the wrong text into the
 * fields that follow when an existing save is read.
 */
namespace Tavro.Game;

/// <summary>What was counted and handed in. Records are shared with whoever shows them, and written into by them.</summary>
public sealed partial class TavroSavePlayer
{
    public sealed class DLCSaveData : SaveRecord
    {
        public string dlcId = "";

        /// <summary>What it brings has been handed over.</summary>
        public bool IsImplemented;

        internal override void Describe(RecordText text)
        {
            text.Text(ref dlcId);
            text.Flag(ref IsImplemented);
        }
    }

    /// <summary>How often something happened with one thing.</summary>
    public sealed class CountSaveData : SaveRecord
    {
        public string id = "";
        public int count;

        internal override void Describe(RecordText text)
        {
            text.Text(ref id);
            text.Number(ref count);
        }
    }

    public sealed class MuseumSaveData : SaveRecord
    {
        public SOMuseumData? museumSOData;
        public List<DonatedItem> donatedItems = [];

        internal override void Describe(RecordText text)
        {
            // The lookup goes along so that reading can find the definition again. The field can
            // be null, so code that uses it has to check.
            text.Definition(ref museumSOData, SOGameDatabase.core.GetMuseumData);
            // The two characters separate the text of the nested list. Existing saves were written
            // with them, so they must stay as they are.
            text.List(ref donatedItems, '~', '^');
        }

        public sealed class DonatedItem : SaveRecord
        {
            public string itemID = "";
            public bool someBool;

            internal override void Describe(RecordText text)
            {
                text.Text(ref itemID);
                text.Flag(ref someBool);
            }
        }
    }

    public sealed class QuestHunterSaveData : SaveRecord
    {
        public SOQuestHunterData? questHunterSOData;
        public List<HunterItem> questHunterItems = [];

        /// <summary>
        /// Built like the museum record: the definition first, then the entries, with the same pair
        /// of separators.
        /// </summary>
        internal override void Describe(RecordText text)
        {
            text.Definition(ref questHunterSOData, SOGameDatabase.core.GetQuestHunterData);
            text.List(ref questHunterItems, '~', '^');
        }

        public sealed class HunterItem : SaveRecord
        {
            public string objectID = "";
            public bool rewardClaimed;

            internal override void Describe(RecordText text)
            {
                text.Text(ref objectID);
                text.Flag(ref rewardClaimed);
            }
        }
    }
}
