/*
 * Carries events of the game to the objectives of the selected player. OnWake subscribes to the
 * save's news, and the handlers there and the public Trigger methods mostly end in Report, which
 * gives it a category, an amount and a test for the level. Report walks the progress records and
 * calls ProgressObjective on those that match. Income goes to its achievements by id instead, and
 * the villager's counters are changed directly.
 */
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Tells the objectives what happens in the game. Each report goes to those whose present level asks for it.</summary>
public sealed class TavroUIQuest : TavroCore<TavroUIQuest>
{
    /// <summary>
    /// Looked up anew at each use, so handlers subscribed once in OnWake follow a change of the
    /// selected player. Null while none is selected.
    /// </summary>
    private static TavroSavePlayer? Save => TavroUserData.GetSelectedPlayerData();

    protected override void OnWake()
    {
        base.OnWake();
        // One change of an item serves two categories: Gather and Profit levels are both told,
        // with the same quantity.
        TavroSaveNews.ItemChanged.Add(this, change =>
        {
            TriggerQuest_Gather(change.Item, change.Quantity);
            TriggerQuest_Profit(change.Item, change.Quantity);
        });
        TavroSaveNews.ItemsMoved.Add(this, () => Save?.RecountOwnedItems());
        TavroSaveNews.IncomeCounted.Add(this, CountIncome);
        TavroSaveNews.OwnedCountChanged.Add(this, TriggerQuestMultipleItemOwned);
        // Two reports, because levels that name one skill and levels that list several are tested
        // by different rules.
        TavroSaveNews.SkillLearnt.Add(this, skill =>
        {
            TriggerQuest_UnlockSkill(skill.id);
            TriggerQuestMultipleSkillOwned();
        });
        TavroSaveNews.ObjectiveClosed.Add(this, TriggerQuest_ObjectiveCompletion);
        TavroSaveNews.MainEventChanged.Add(this, TriggerQuest_MainEvent);
        TavroSaveNews.ObjectiveChanged.Add(this, CountForVillager);
        TavroSaveNews.Gained.Add(this, Announce);
    }

    /// <summary>In older games nobody was told of these. Whoever has learnt all magic there learns nothing more that could remind them.</summary>
    protected override void OnStart() => Save?.CountForAchievements();

    private static void Announce((string Icon, string Before, string Name, string After) gain)
    {
        var terms = GameLoop.Current.Terms;
        string after = gain.After.Length > 0 ? " " + terms.Translate(gain.After) : "";
        // The space before the name stands inside the tag: "Got" and "Rope" give "Got<color=green>
        // Rope</color>", so only the name and what follows are green.
        TavroMainController.core?.RequestGlobalNotification(gain.Icon, $"{terms.Translate(gain.Before)}<color=green> {terms.Translate(gain.Name)}{after}</color>", TavroAudioResources.ui_finalSelectionCue);
    }

    private static void CountIncome(int total)
    {
        // The name of the enum member is the id of the objective, so renaming a member here would
        // cut it off from its progress.
        foreach (var achievement in (ReadOnlySpan<TGC.GameAchievements>)[
            TGC.GameAchievements.ACV_LetsSave, TGC.GameAchievements.ACV_LetsSaveMore, TGC.GameAchievements.ACV_AreWeRichAlready,
        ])
            Save?.ProgressObjective(achievement.ToString(), total, 0);
    }

    /// <summary>An errand comes from whoever the first player has talked with last, and goes back to him.</summary>
    private static void CountForVillager(TavroSaveNews.ObjectiveNews news)
    {
        // The list pattern fails for no controller, no players, or a first player whose last
        // partner has no save record; then nothing is counted.
        if (news.Objective.type != TGC.ObjectiveType.Quest || news.Level < 0
            || TavroPlayerController.core?.players is not [{ character.previousTalkedNPC.npcSaveData: { } villager }, ..])
            return;
        // Taking on counts at InProgress and handing in at Done. Completed lies between them and
        // changes neither counter.
        if (news.State == TGC.ObjectiveState.InProgress)
            villager.playerAcceptQuestCount++;
        else if (news.State == TGC.ObjectiveState.Done)
            villager.playerFinishQuestCount++;
    }

    public void TriggerQuest_Kill(SOUnitData unitSOData) => Report(TGC.ObjectiveCategory.Kill, 1, level => level.unitSOData == unitSOData);
    public void TriggerQuest_Greet(SOUnitData unitSOData) => Report(TGC.ObjectiveCategory.Greet, 1, level => level.unitSOData?.id == unitSOData.id);

    public void TriggerQuest_Gather(SOItemData itemSOData, int quantity) =>
        Report(TGC.ObjectiveCategory.Gather, quantity, level => level.itemSOData == itemSOData);

    public void TriggerQuest_Profit(SOItemData itemSOData, int quantity) =>
        Report(TGC.ObjectiveCategory.Profit, quantity, level => level.itemSOData == itemSOData);

    public void TriggerQuest_Craft(SOItemData itemSOData, int quantity) =>
        Report(TGC.ObjectiveCategory.Craft, quantity, level => level.itemSOData == itemSOData);

    /// <summary>
    /// Levels with useArrayData are left out, as one skill would otherwise pass for the whole list;
    /// TriggerQuestMultipleSkillOwned handles them.
    /// </summary>
    public void TriggerQuest_UnlockSkill(string skillSODataID) =>
        Report(TGC.ObjectiveCategory.SkillUnlock, 1, level => !level.useArrayData && level.skillSOData?.id == skillSODataID);

    /// <summary>For levels that ask for several skills: all have to be owned.</summary>
    public void TriggerQuestMultipleSkillOwned() => Report(TGC.ObjectiveCategory.SkillUnlock, 1,
        level => level.useArrayData && level.arraySkillSOData.All(skill => Save?.GetSkillAuthorityData(skill) != null));

    /// <summary>
    /// The whole list is checked again at each report. With two of three items owned nothing moves;
    /// an item without a record compares null with 0 and counts as not owned.
    /// </summary>
    public void TriggerQuestMultipleItemOwned() => Report(TGC.ObjectiveCategory.Own, 1,
        level => level.useArrayData && level.arrayItemSOData.All(item => Save?.Counts.GetOwnedItemSaveData(item.id)?.count > 0));

    public void TriggerQuest_ObjectiveCompletion(SOObjectiveData objectiveSOData) =>
        Report(TGC.ObjectiveCategory.ObjectiveCompletion, 1, level => level.objectiveSOData?.id == objectiveSOData.id);

    public void TriggerQuest_MainEvent(TGC.EventSelfSwitch mainEventSelfSwitch) =>
        Report(TGC.ObjectiveCategory.MainEvent, 1, level => level.mainEventSelfSwitch == mainEventSelfSwitch);

    /// <summary>From the last to the first: whoever is finished leaves the list, and may take others along.</summary>
    private static void Report(TGC.ObjectiveCategory category, int amount, Predicate<ObjectiveLevelData> asksForIt)
    {
        if (Save is not { } save)
            return;
        var records = save.objectiveProgressSaveData;
        // ProgressObjective may remove several records, so the index is checked again before each
        // access. If five records shrink to two while i is 4, then 3 and 2 are skipped and the
        // walk goes on at 1. The category is compared first, so the test sees only levels of its
        // own kind.
        for (int i = records.Count - 1; i >= 0; i--)
            if (i < records.Count && records[i] is { objectiveSOData: { } data, CurrentLevel: { } level } && data.category == category && asksForIt(level))
                save.ProgressObjective(data.id, amount, 0);
    }
}
