/*
 * Puts the board's own news first, then errands and hunts under their headings, each row filling
 * the card when it is reached. The errands come from a static call, while hunts, hours and homes
 * are asked of this board. Rewards are drawn by TavroPanelQuestDisplay, as in the journal.
 */
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>The notices of a board in a list, and beside it the one that is being read. Whoever takes an errand on speaks to who has pinned it there.</summary>
public sealed class TavroPanelQuestBoard(TavroInteractableObjectQuestBoard board) : PanelWithList
{
    protected override IEnumerable<Widget> MakeLines()
    {
        var news = new ListRow("map_QuestBoard", "General/QuestShop") { Reached = () => Sheet.Fill(Card, Sheet.Text(board.News, 26)) };
        Widget[] wanted =
        [
            .. Under("Menu/SideQuests", TavroInteractableObjectQuestBoard.GetErrands().Select(MakeErrand)),
            .. Under("Menu/Hunting", board.GetHunts().Select(MakeHunt)),
        ];
        // Without errands and hunts a soft line says so below the news, so the list has at least
        // the news row. Headings count in wanted too, so this needs Under to give nothing for an
        // empty group.
        return wanted.Length > 0 ? [news, .. wanted] : [news, new Column { Pad = new(16, 14), Children = { Sheet.Soft("Menu/NoQuests", 22) } }];
    }

    private ListRow MakeErrand((SOUnitData Giver, SOObjectiveData Quest) errand)
    {
        var (giver, quest) = errand;
        // The first level stands for the whole quest here, with a progress of 0, as it is not yet
        // taken on. A quest without levels gives null, and then no rewards are shown.
        var level = quest.incrementalData.FirstOrDefault();
        return new(giver.id, "QuestName/" + quest.id, giver.NameTerm, new IconView(TavroGameplayResources.notif_sideQuestAcceptSprite, 38))
        {
            Reached = () => Sheet.Fill(
                Card, Sheet.Head(giver.id, "QuestName/" + quest.id, giver.NameTerm, 112), Sheet.Text(QuestText.Of("QuestDescription", quest, level, 0), 24),
                Sheet.Soft(string.Format(GameLoop.Current.Terms.Translate("Menu/TellsTheRest"), GameLoop.Current.Terms.Translate(giver.NameTerm)), 22),
                TavroPanelQuestDisplay.MakeRewards(level?.itemRewards ?? [])),
        };
    }

    private ListRow MakeHunt((TavroQuestHunterItemData Hunt, int Caught, string Notice) row)
    {
        var (hunt, caught, notice) = row;
        // Each hunt must have its targetData: its id gives the picture and is the key for hours
        // and homes.
        var stray = hunt.targetData!;
        string hours = board.GetHours(stray.id);
        string homes = GameLoop.Current.Terms.List(board.GetHomes(stray.id).Select(static island => GameLoop.Current.Terms.Translate("Island/" + island)));
        // A check only when the catch equals the number wanted; 2 of 5 reads "2/5".
        Widget progress = caught == hunt.count
            ? new IconView("check", 32)
            : new Label($"{caught}/{hunt.count}", 22) { Weight = Weight.Bold, Color = Theme.InkSoft };
        return new(stray.id, stray.NameTerm, "", progress)
        {
            Reached = () => Sheet.Fill(
                Card, Sheet.Head(stray.id, stray.NameTerm, homes, 112), Sheet.Text(notice, 24),
                hours.Length > 0 ? Sheet.Soft(hours, 22) : null, Sheet.Soft("Menu/PaysForHunts", 22),
                TavroPanelQuestDisplay.MakeRewards(hunt.reward == null ? [] : [hunt.reward])),
        };
    }
}
