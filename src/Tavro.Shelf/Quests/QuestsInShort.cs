using Tavro.Engine;
using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>Errands that need no text of their own.</summary>
public static class QuestsInShort
{
    extension(TavroUIQuestItem)
    {
        /// <summary>Says whom to greet, or how many of whom to chase away and how far that is; of other errands nothing.</summary>
        public static (string Note, string Detail, bool IsCompleted) UpdateAutomateDescription(TavroSavePlayer.ObjectiveProgressSaveData record)
        {
            if (record is not { objectiveSOData: { } quest, CurrentLevel: { } level })
                return ("", "", false);
            string unit = level.unitSOData is { } wanted ? GameLoop.Current.Terms.Translate(wanted.NameTerm) : "";
            var (note, detail) = quest.category switch
            {
                TGC.ObjectiveCategory.Greet => ($"Greet {unit}", ""),
                TGC.ObjectiveCategory.Kill => ($"Kill {unit} {level.count} times.", $"{unit} ({record.progress}/{level.count})"),
                _ => ("", ""),
            };
            return (note, detail, record.state == TGC.ObjectiveState.Completed);
        }
    }
}
