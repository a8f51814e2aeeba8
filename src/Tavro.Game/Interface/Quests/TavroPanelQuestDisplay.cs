/*
 * Fills a card with all that is known of one quest record, and lends its pictures and rewards to
 * the other quest panels. Show gathers heading, note, description, goal and rewards in that order;
 * parts that have nothing to say are passed to Sheet.Fill as null. WantedBy decides what a level
 * asks for, and both the goal and the picture draw on it.
 */
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Everything about one errand: what it is about, how far it is, and what there is for it.</summary>
public static class TavroPanelQuestDisplay
{
    public static void Show(Column card, TavroSavePlayer.ObjectiveProgressSaveData record)
    {
        // CurrentLevel may be null; then goal and rewards are left out and the heading falls back
        // to the sign of the quest.
        var (quest, level) = (record.objectiveSOData!, record.CurrentLevel);
        bool isReady = record.state == TGC.ObjectiveState.Completed;
        string note = QuestText.Of("QuestNote", quest, level, record.progress);
        Sheet.Fill(card,
            Sheet.Head(
                PictureOf(level) ?? SignOf(quest.isMainQuest, record.state), TavroUIQuestItem.GetName(quest),
                TavroUIQuestItem.GetPlace(record) is { } place ? "Island/" + place.id : "", 112),
            note.Length > 0 ? Sheet.Soft(note, 21) : null,
            Sheet.Text(TavroUIQuestItem.GetDescription(record), 24),
            level != null && WantedBy(level) is { } wanted
                ? Sheet.Part("Menu/ToDo", MakeGoal(wanted.Icon, wanted.Term, record.progress, level.count, isReady))
                : null,
            MakeRewards(level?.itemRewards ?? []));
    }

    /// <summary>Null when there is nothing for it.</summary>
    internal static Widget? MakeRewards(IEnumerable<TavroMaterialData> rewards)
    {
        // Rewards without an item are dropped first, so slots and names show the same things. The
        // list is made once because it is gone through several times below.
        var things = rewards.Where(static reward => reward.item != null).ToList();
        string names = GameLoop.Current.Terms.List(things.Select(static reward => GameLoop.Current.Terms.Translate(reward.item!.NameTerm)));
        return things.Count == 0 ? null : Sheet.Part("Menu/Rewards",
            Sheet.Wrapped(things.Select(static reward => new TavroGameSlot(reward.item!.icon, reward.quantity, 76))), Sheet.Soft(names));
    }

    /// <summary>
    /// A single thing gets no bar and no count. Otherwise 3 of 5 fills the bar to 0.6 and reads
    /// "3/5", and 7 of 5 is held at full and "5/5". When isReady is true it shows full whatever
    /// have says. The cast to float matters: in whole numbers 3 / 5 would be 0.
    /// </summary>
    private static Row MakeGoal(string icon, string term, int have, int need, bool isReady)
    {
        var goal = new Row
        {
            Gap = 12,
            Children = { new IconView(isReady ? "check" : icon, 44), new Column { Grow = 1, Children = { Sheet.Text(term, 22, Weight.Bold) } } },
        };
        if (need > 1)
            goal.Children.Add([
                new Bar { Size = new(150, 24), Radius = 12, Value = isReady ? 1 : Math.Clamp(have / (float)need, 0, 1) },
                new Label($"{(isReady ? need : Math.Min(have, need))}/{need}", 22) { Weight = Weight.Bold },
            ]);
        return goal;
    }

    /// <summary>Whose it is, and whether it only has to be told.</summary>
    internal static string SignOf(bool isMainQuest, TGC.ObjectiveState state) => (isMainQuest, state == TGC.ObjectiveState.Completed) switch
    {
        (true, true) => TavroGameplayResources.notif_mainQuestCompletedSprite,
        (true, false) => TavroGameplayResources.notif_mainQuestAcceptSprite,
        (false, true) => TavroGameplayResources.notif_sideQuestCompletedSprite,
        (false, false) => TavroGameplayResources.notif_sideQuestAcceptSprite,
    };

    /// <summary>
    /// The target unit comes first, but only if there is an icon for it; then whatever the level
    /// wants. Null leaves the choice to the caller, who puts a sign of his own.
    /// </summary>
    internal static string? PictureOf(ObjectiveLevelData? level) =>
        level?.questTargetUnit is { } unit && GameLoop.Current.Interface.Icons.Has(unit.id) ? unit.id : level != null ? WantedBy(level)?.Icon : null;

    /// <summary>
    /// The first that is set wins: item, then unit, then skill. A unit without an icon is shown as
    /// "person", and a level with none of the three has no goal to show.
    /// </summary>
    private static (string Icon, string Term)? WantedBy(ObjectiveLevelData level) => level switch
    {
        { itemSOData: { } item } => (item.icon, item.NameTerm),
        { unitSOData: { } unit } => (GameLoop.Current.Interface.Icons.Has(unit.id) ? unit.id : "person", unit.NameTerm),
        { skillSOData: { } skill } => (skill.icon, "Skills/" + skill.id),
        _ => null,
    };
}
