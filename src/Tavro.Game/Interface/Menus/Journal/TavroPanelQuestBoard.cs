/*
 * Lists the news of a board, the errands that are open and the hunts, with a card beside them for
 * the row that is reached. Layout fills the list once, group by group, and each row carries a
 * closure that refills the shared card. The rows only show things: nothing here accepts an errand
 * or hands out a reward.
 */
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>The notices of a board in a list, and beside it the one that is being read. Whoever takes an errand on speaks to who has pinned it there.</summary>
public sealed class TavroPanelQuestBoard(TavroInteractableObjectQuestBoard board) : TavroMenuPanel
{
    private readonly Column _list = new() { Gap = 9 }, _card = Sheet.Card();

    protected override Widget Layout()
    {
        _list.Children.Add(new ListRow("map_QuestBoard", "General/QuestShop") { Reached = () => Sheet.Fill(_card, Sheet.Text(board.News, 26)) });
        AddGroup("Menu/SideQuests", TavroInteractableObjectQuestBoard.GetErrands().Select(MakeErrand));
        AddGroup("Menu/Hunting", board.GetHunts().Select(MakeHunt));
        // The news row is there in any case, so a count of 1 means that both groups came out
        // empty.
        if (_list.Children.Count == 1)
            _list.Children.Add(new Column { Pad = new(16, 14), Children = { Sheet.Soft("Menu/NoQuests", 22) } });
        Area.Children.Add(new Sides { Grow = 1, SideWidth = 640, Children = { new ScrollBox { Children = { _list } }, new Column { Children = { _card } } } });
        return Area;
    }

    private void AddGroup(string term, IEnumerable<Widget> rows)
    {
        // Run through once into an array, so that the rows are not made twice and a heading is not
        // added without rows under it.
        Widget[] all = [.. rows];
        if (all.Length > 0)
            _list.Children.Add([Sheet.Part(term), .. all]);
    }

    private ListRow MakeErrand((SOUnitData Giver, SOObjectiveData Quest) errand)
    {
        var (giver, quest) = errand;
        // An errand not yet taken on is described by its first level with a progress of 0. Without
        // any level the rewards are simply empty.
        var level = quest.incrementalData.FirstOrDefault();
        return new(giver.id, "QuestName/" + quest.id, giver.NameTerm, new IconView(TavroGameplayResources.notif_sideQuestAcceptSprite, 38))
        {
            Reached = () => Sheet.Fill(_card, Sheet.Head(giver.id, "QuestName/" + quest.id, giver.NameTerm, 112), Sheet.Text(QuestText.Of("QuestDescription", quest, level, 0), 24), Rewards(level?.itemRewards ?? [])),
        };
    }

    /// <summary>
    /// The hunt must have its target set, since the name and the picture of the row are both taken
    /// from it.
    /// </summary>
    private ListRow MakeHunt((TavroQuestHunterItemData Hunt, int Caught, string Notice) row)
    {
        var (hunt, caught, notice) = row;
        var stray = hunt.targetData!;
        return new(stray.id, stray.NameTerm, "", new Label($"{caught}/{hunt.count}", 22) { Weight = Weight.Bold, Color = Theme.InkSoft })
        {
            Reached = () => Sheet.Fill(_card, Sheet.Head(stray.id, stray.NameTerm, "", 112), Sheet.Text(notice, 24), Rewards(hunt.reward == null ? [] : [hunt.reward])),
        };
    }

    /// <summary>
    /// Rewards without an item are skipped, and if none remain the result is null, so that no
    /// heading stands over an empty row.
    /// </summary>
    private static Column? Rewards(IEnumerable<TavroMaterialData> rewards)
    {
        List<Widget> things = [.. rewards.Where(static reward => reward.item != null).Select(static reward => new TavroGameSlot(reward.item!.icon, reward.quantity, 76))];
        return things.Count == 0 ? null : Sheet.Part("Menu/Rewards", Sheet.Wrapped(things));
    }
}
