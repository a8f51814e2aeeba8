/*
 * Shows quests, pinned crafting goals, quest items and finished quests in one list, with a card
 * for the row that is reached. Layout only sets up the two columns; Opened fills the list from the
 * save each time, and Update calls it again after a pin is removed. Most rows write to the card
 * through Fill, which also remembers in _pinned whether a pinned thing is on it. That field
 * decides whether the unpin key does anything and whether the hint line offers it.
 */
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Who wants what, and what there is for it; what the players want to make; what is carried for somebody; and what has been done already.</summary>
public sealed class TavroPanelQuestList : MenuPage
{
    private readonly Column _list = new() { Gap = 9 }, _card = Sheet.Card();

    /// <summary>The chosen one of the things that were pinned in a workshop.</summary>
    private TavroSavePlayer.PinnedCraftItemSaveData? _pinned;

    /// <summary>
    /// The hints change with the selection, so ShowHints sets them itself.
    /// </summary>
    public override (string, string)[]? Hints => null;

    protected override Widget Layout()
    {
        Area.Children.Add(new Sides { Grow = 1, SideWidth = 640, Children = { new ScrollBox { Children = { _list } }, new Column { Children = { _card } } } });
        return Area;
    }

    public override void Opened()
    {
        // The pattern also drops records whose quest is null, which is what makes the later use of
        // it without a check possible. A lookup gives an empty sequence for a missing key, so
        // having no main quests or no side quests needs no special case.
        var quests = Save.objectiveProgressSaveData.Where(static record => record.objectiveSOData is { type: TGC.ObjectiveType.Quest }).ToLookup(static record => record.objectiveSOData!.isMainQuest);
        _list.Children.Clear();
        AddGroup("Menu/MainQuests", quests[true].Select(MakeRow));
        AddGroup("Menu/SideQuests", quests[false].Select(MakeRow));
        AddGroup("General/PinnedItem", Save.allPinnedCraftItemSaveData.Where(static pin => pin.itemData != null).Select(MakePin));
        // A save without this inventory gives an empty list. OfType passes over entries that are
        // null or of another kind.
        var things = Save.GetInventoryData(SOGameConfig.core.INVENTORY_QUEST_ID)?.inventorySaveData.OfType<TavroSavePlayer.InventorySaveData>().Where(static record => record.itemSOData != null).Select(MakeThing).ToList() ?? [];
        if (things.Count > 0)
            _list.Children.Add(Sheet.Part("Menu/QuestItems", Sheet.Wrapped(things)));
        // Reversed, so that the quest recorded last stands on top.
        AddGroup("Menu/DoneQuests", Save.objectiveDoneSaveData.Where(static record => record.objectiveSOData is { type: TGC.ObjectiveType.Quest }).Reverse().Select(MakeDoneRow));
        // With no rows there is nothing to reach that could fill the card, so the message is put
        // there directly.
        if (_list.Children.Count == 0)
            Sheet.Fill(_card, Sheet.Text("Menu/NoQuests", 24));
        base.Opened();
        // Needed even if a row was reached just before: Fill leaves the hints alone when _pinned
        // has not changed, as when it was null and stays null.
        ShowHints();
    }

    private void ShowHints()
    {
        (string, string)[] unpin = _pinned == null ? [] : [("UnpinItem", "PinItem")];
        HintLine.Show(player, [.. unpin, ("Close", "BackClose")]);
    }

    public override void Update()
    {
        // The key counts only while the card shows a pinned thing.
        if (_pinned == null || !player.baseInput.KeyDown("PinItem"))
            return;
        Save.RemovePinnedCraftItem(_pinned.id);
        Save.ItemsChanged();
        // Cleared before the list is built again. If no row is left to reach, nothing else would
        // reset it, and the next press would act on a pin that is gone.
        _pinned = null;
        TavroAudioResources.Play(TavroAudioResources.ui_selectCue);
        Opened();
    }

    /// <param name="pinned">Only what is pinned can be let go.</param>
    private void Fill(TavroSavePlayer.PinnedCraftItemSaveData? pinned, params ReadOnlySpan<Widget?> content)
    {
        Sheet.Fill(_card, content);
        // Going from one quest to another passes null both times, so the hint line is set again
        // only when a pin comes onto the card or leaves it.
        if (pinned == _pinned)
            return;
        // Has to be set before ShowHints, which reads it.
        _pinned = pinned;
        ShowHints();
    }

    /// <summary>Where it is made, and how much of it lies ready.</summary>
    private ListRow MakePin(TavroSavePlayer.PinnedCraftItemSaveData pin)
    {
        var (item, terms) = (pin.itemData!, GameLoop.Current.Terms);
        // Ids that are empty are left out before translating, so one place alone gets no comma and
        // none at all gives an empty text.
        string place = string.Join(", ", new[] { ("Units/", pin.islandShopUnitId), ("Island/", pin.islandShopId) }.Where(static part => part.Item2.Length > 0).Select(part => terms.Translate(part.Item1 + part.Item2)));
        return new(item.icon, item.NameTerm, place, new IconView("pin", 34))
        {
            Reached = () => Fill(pin, Sheet.Head(item.icon, item.NameTerm, place, 112), Sheet.Text(item.GetAutomatedDescription().TrimEnd(), 22),
                Sheet.Part("Menu/Needs", Sheet.Wrapped(item.craftingRequirement.Where(static need => need.item != null).Select(need =>
                    Sheet.Need(need.item!.icon, Save.GetSavedItemQuantity(player.SaveID, need.item), need.quantity, need.item.itemType == TGC.ItemType.VirtualCurrency))))),
        };
    }

    private void AddGroup(string term, IEnumerable<Widget> rows)
    {
        Widget[] all = [.. rows];
        if (all.Length == 0)
            return;
        _list.Children.Add(Sheet.Part(term));
        _list.Children.Add(all);
    }

    private ListRow MakeRow(TavroSavePlayer.ObjectiveProgressSaveData record)
    {
        var (quest, level) = (record.objectiveSOData!, record.CurrentLevel);
        // Shown only for goals above 1 that are not yet completed. The progress is capped, so 7 of
        // 5 reads 5/5.
        string count = level is { count: > 1 } && record.state != TGC.ObjectiveState.Completed ? $"{Math.Min(record.progress, level.count)}/{level.count}" : "";
        var end = new Row { Gap = 10, Children = { new Label(count, 22) { Weight = Weight.Bold, Color = Theme.InkSoft }, new IconView(SignOf(quest, record.state), 38) } };
        // The picture falls back to the sign of the quest when its level has nothing to show.
        return new(PictureOf(level) ?? SignOf(quest, record.state), TavroUIQuestItem.GetName(quest), "", end) { Reached = () => Show(record) };
    }

    /// <summary>Old saves did not know the day.</summary>
    private ListRow MakeDoneRow(TavroSavePlayer.ObjectiveDoneSaveData record)
    {
        // Written back into the record itself and not only into the text: a day of 0 becomes 1
        // there.
        record.doneDay = Math.Max(1, record.doneDay);
        var (quest, terms) = (record.objectiveSOData!, GameLoop.Current.Terms);
        string note = $"{terms.Translate("Misc/CompletedOnThe")} {TavroMath.GetDayWithSuffixFormat(record.doneDay)} {terms.Translate("General/Day")}";
        return new(PictureOf(quest.incrementalData.LastOrDefault()) ?? "questDone", "QuestName/" + quest.id, note, new IconView("check", 34))
        {
            Reached = () => Fill(null, Sheet.Head("questDone", "QuestName/" + quest.id, note, 112), Sheet.Text(TavroUIQuestItem.GetEnd(quest), 24)),
        };
    }

    private SlotChoice MakeThing(TavroSavePlayer.InventorySaveData record)
    {
        var item = record.itemSOData!;
        // A single thing gets no number.
        return new(item.icon, 84, record.quantity > 1 ? $"{record.quantity}" : "") { Reached = () => Fill(null, Sheet.Head(item.icon, item.NameTerm, "", 112), Sheet.Text(item.GetAutomatedDescription(), 23)) };
    }

    private void Show(TavroSavePlayer.ObjectiveProgressSaveData record)
    {
        var (quest, level) = (record.objectiveSOData!, record.CurrentLevel);
        bool isReady = record.state == TGC.ObjectiveState.Completed;
        string note = QuestText.Of("QuestNote", quest, level, record.progress);
        // Null stands for a part that does not apply, such as an empty note or a level without a
        // goal. Passing null as the pin also takes the unpin hint away.
        Fill(null,
            Sheet.Head(PictureOf(level) ?? SignOf(quest, record.state), TavroUIQuestItem.GetName(quest), level?.questProgressLocation is { } place ? "Island/" + place.id : "", 112),
            note.Length > 0 ? Sheet.Soft(note, 21) : null,
            Sheet.Text(TavroUIQuestItem.GetDescription(record), 24),
            level != null && WantedBy(level) is { } wanted ? Sheet.Part("Menu/ToDo", Goal(wanted.Icon, wanted.Term, record.progress, level.count, isReady)) : null,
            level is { itemRewards.Length: > 0 } ? Sheet.Part("Menu/Rewards", Sheet.Wrapped(level.itemRewards.Where(static reward => reward.item != null).Select(static reward => Sheet.Thing(reward.item!.icon, reward.quantity, 76)))) : null);
    }

    /// <summary>
    /// A goal of 1 has no bar, only its text and icon. With 3 of 5 the bar stands at 0.6 and reads
    /// 3/5; once ready it is full and reads 5/5, whatever the recorded progress says.
    /// </summary>
    private static Row Goal(string icon, string term, int have, int need, bool isReady)
    {
        var goal = new Row { Gap = 12, Children = { new IconView(isReady ? "check" : icon, 44), new Column { Grow = 1, Children = { Sheet.Text(term, 22, Weight.Bold) } } } };
        if (need > 1)
            goal.Children.Add([new Bar { Size = new(150, 24), Radius = 12, Value = isReady ? 1 : Math.Clamp(have / (float)need, 0, 1) }, new Label($"{(isReady ? need : Math.Min(have, need))}/{need}", 22) { Weight = Weight.Bold }]);
        return goal;
    }

    /// <summary>
    /// Completed is asked first, so main and side quests share one sign when they are done and
    /// differ only before that.
    /// </summary>
    internal static string SignOf(SOObjectiveData quest, TGC.ObjectiveState state) => state == TGC.ObjectiveState.Completed ? TavroGameplayResources.notif_mainQuestCompletedSprite
        : quest.isMainQuest ? TavroGameplayResources.notif_mainQuestAcceptSprite : TavroGameplayResources.notif_sideQuestAcceptSprite;

    /// <summary>
    /// The target unit comes first, but only if there is an icon for it; otherwise the picture is
    /// that of the thing wanted. Null leaves the choice of a substitute to the caller.
    /// </summary>
    internal static string? PictureOf(ObjectiveLevelData? level) =>
        level?.questTargetUnit is { } unit && GameLoop.Current.Interface.Icons.Has(unit.id) ? unit.id : level != null ? WantedBy(level)?.Icon : null;

    /// <summary>
    /// The order counts: a level that names both an item and a unit is shown by its item. A unit
    /// without an icon of its own is shown as a person.
    /// </summary>
    private static (string Icon, string Term)? WantedBy(ObjectiveLevelData level) => level switch
    {
        { itemSOData: { } item } => (item.icon, item.NameTerm),
        { unitSOData: { } unit } => (GameLoop.Current.Interface.Icons.Has(unit.id) ? unit.id : "person", unit.NameTerm),
        { skillSOData: { } skill } => (skill.icon, "Skills/" + skill.id),
        _ => null,
    };
}
