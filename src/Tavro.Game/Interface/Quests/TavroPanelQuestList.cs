/*
 * Builds the errand list of a menu from the saved objective records of the player. The outer
 * MakeLines runs the inner one twice, once for each value of isMainQuest, and puts each group
 * under its own heading. Reaching a row fills the card with that record's details.
 */
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Who wants what: the way on first, then all errands, each in the order in which they were taken on.</summary>
public sealed class TavroPanelQuestList : PanelWithList
{
    protected override string EmptyTerm => "Menu/NoQuests";

    protected override IEnumerable<Widget> MakeLines() =>
        [.. Under("Menu/MainQuests", MakeLines(isMain: true)), .. Under("Menu/SideQuests", MakeLines(isMain: false))];

    private IEnumerable<Widget> MakeLines(bool isMain) =>
        Save.objectiveProgressSaveData.Where(record => record.objectiveSOData is { type: TGC.ObjectiveType.Quest } quest && quest.isMainQuest == isMain)
            .Select(MakeLine);

    private ListRow MakeLine(TavroSavePlayer.ObjectiveProgressSaveData record)
    {
        var (quest, level) = (record.objectiveSOData!, record.CurrentLevel);
        string sign = TavroPanelQuestDisplay.SignOf(quest.isMainQuest, record.state);
        // A count needs a level that asks for more than one, and an errand not yet completed.
        // Progress is capped, so 7 of 5 reads 5/5.
        string count = level is { count: > 1 } && record.state != TGC.ObjectiveState.Completed ? $"{Math.Min(record.progress, level.count)}/{level.count}" : "";
        var end = new Row { Gap = 10, Children = { new Label(count, 22) { Weight = Weight.Bold, Color = Theme.InkSoft }, new IconView(sign, 38) } };
        return new(TavroPanelQuestDisplay.PictureOf(level) ?? sign, TavroUIQuestItem.GetName(quest), "", end)
        {
            Reached = () => TavroPanelQuestDisplay.Show(Card, record),
        };
    }
}
