/*
 * Makes a row for each finished objective of the type Quest, from the end of the saved list to its
 * start. Reaching a row fills the card with the heading, the day and the closing text of that
 * quest.
 */
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>What has been done already, the last of it first.</summary>
public sealed class TavroPanelCompletedQuestDisplay : PanelWithList
{
    protected override IEnumerable<Widget> MakeLines() =>
        Save.objectiveDoneSaveData.Where(static record => record.objectiveSOData is { type: TGC.ObjectiveType.Quest }).Reverse().Select(MakeLine);

    /// <summary>Old saves did not know the day.</summary>
    private ListRow MakeLine(TavroSavePlayer.ObjectiveDoneSaveData record)
    {
        // A day below 1 counts as day 1 before DoneOn makes words of it.
        record.doneDay = Math.Max(1, record.doneDay);
        var quest = record.objectiveSOData!;
        string note = CalendarText.DoneOn(record.doneDay);
        return new(
            TavroPanelQuestDisplay.PictureOf(quest.incrementalData.LastOrDefault()) ?? "questDone", "QuestName/" + quest.id, note, new IconView("check", 34))
        {
            Reached = () => Sheet.Fill(Card, Sheet.Head("questDone", "QuestName/" + quest.id, note, 112), Sheet.Text(TavroUIQuestItem.GetEnd(quest), 24)),
        };
    }
}
