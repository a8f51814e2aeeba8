using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Quests and achievements. Whoever hears what happens in the game reports it here.</summary>
public sealed partial class TavroSavePlayer
{
    public ObjectiveProgressSaveData? GetObjectiveProgressSaveData(string id) => FindRecord(objectiveProgressSaveData, id);
    public ObjectiveDoneSaveData? GetObjectiveDoneSaveData(string id) => FindRecord(objectiveDoneSaveData, id);

    /// <summary>Everybody with an errand asks for it, again and again: nothing is left behind.</summary>
    private static T? FindRecord<T>(List<T> records, string id) where T : ObjectiveDoneSaveData
    {
        foreach (var record in records)
            if (record.objectiveSOData?.id == id)
                return record;
        return null;
    }

    /// <summary>Begins an objective. One that is on its way stays as it is.</summary>
    public ObjectiveProgressSaveData AcceptQuest(SOObjectiveData _data, bool showNotification)
    {
        if (GetObjectiveProgressSaveData(_data.id) is { } accepted)
        {
            Log.Info("Quest is already accepted!");
            return accepted;
        }
        var record = NewObjective(_data, TavroMath.GetEncodedCurrentTime(), currentDay);
        (record.completedDay, record.doneDay) = (-1, -1);
        objectiveProgressSaveData.Add(record);
        TavroSaveNews.ObjectiveChanged.Raise(new(_data, TGC.ObjectiveState.InProgress, 0, showNotification));
        if (CountsOwnedItems(_data))
            ProgressObjective(_data.id, 1, 0);
        if (playerSaveData is [var first, ..])
            first.npcAcceptQuestCount++;
        return record;
    }

    /// <summary>The one way in which objectives advance. False when the objective is not on.</summary>
    public bool ProgressObjective(string id, int progress, int targetProgress)
    {
        if (GetObjectiveProgressSaveData(id) is not { objectiveSOData: { } data } record || record.CurrentLevel is not { } level)
            return false;
        int before = record.progress;
        record.progress = CountsOwnedItems(data) ? OwnedItems(level.itemSOData) : Advance(data.progressMode, record.progress, progress, level.count);
        record.targetProgress = Math.Max(record.targetProgress, targetProgress);

        if (record.progress != before)
            Log.Info($"Progress Objective : {id} -> {record.progress}/{level.count}");
        bool isMet = record.progress >= level.count && record.targetProgress >= level.target;
        if (isMet)
        {
            if (data.completionMode == TGC.ObjectiveCompletionMode.ProgressReset)
                record.progress = 0;
            if (record.state == TGC.ObjectiveState.Completed)
                return true;
            if (data.type != TGC.ObjectiveType.Achievement)
                SetQuestComplete(record, showNotification: true);
            else
            {
                TavroSaveNews.ObjectiveChanged.Raise(new(data, TGC.ObjectiveState.Completed, record.incLevel, IsAnnounced: false));
                FinishQuest(data, showCompleteNotification: false);
            }
        }
        else if (record.state == TGC.ObjectiveState.Completed)
        {
            record.state = TGC.ObjectiveState.InProgress;
            record.completedDay = -1;
        }
        return true;
    }

    public void SetQuestComplete(ObjectiveProgressSaveData curProgressSaveData, bool showNotification)
    {
        if (curProgressSaveData.objectiveSOData is not { } data)
            return;
        TavroSaveNews.ObjectiveChanged.Raise(new(data, TGC.ObjectiveState.Completed, curProgressSaveData.incLevel, showNotification));
        curProgressSaveData.state = TGC.ObjectiveState.Completed;
        curProgressSaveData.completedDay = currentDay;
        Log.Info($"Set Quest Complete! {data.id}");
    }

    public void SetQuestComplete(string id, bool showNotification)
    {
        foreach (var record in objectiveProgressSaveData.FindAll(record => record.objectiveSOData?.id == id))
            SetQuestComplete(record, showNotification);
    }

    /// <summary>Goes on to the next level; after the last one the objective is done. Rewards are the story's business.</summary>
    public void FinishQuest(SOObjectiveData _data, bool showCompleteNotification)
    {
        var found = objectiveProgressSaveData.FindLast(record => record.objectiveSOData?.id == _data.id);
        int level = found?.incLevel ?? -1;
        if (found != null)
        {
            if (found.incLevel < _data.incrementalData.Length - 1)
            {
                found.incLevel++;
                found.state = TGC.ObjectiveState.InProgress;
            }
            else
                Close(found, _data);
            if (_data.type == TGC.ObjectiveType.Quest && playerSaveData is [var first, ..])
                first.npcFinishQuestCount++;
        }
        TavroSaveNews.ObjectiveChanged.Raise(new(_data, TGC.ObjectiveState.Done, level, showCompleteNotification));
        CountForAchievements();
    }

    /// <summary>For those that are reached by what the save itself counts.</summary>
    public void CountForAchievements()
    {
        ProgressObjective(nameof(TGC.GameAchievements.ACV_FriendsOfAll), GetTotalCompletedSideQuest(), 0);
        ProgressObjective(nameof(TGC.GameAchievements.ACV_LegendaryMagicWielder), GetTotalMagicSkill(), 0);
    }

    public bool IsObjectiveState(string id, TGC.ObjectiveState state)
    {
        var accepted = GetObjectiveProgressSaveData(id)?.state;
        bool isInProgress = accepted == TGC.ObjectiveState.InProgress, isCompleted = accepted == TGC.ObjectiveState.Completed;
        bool isDone = GetObjectiveDoneSaveData(id) != null;
        return state switch
        {
            TGC.ObjectiveState.InProgress => isInProgress,
            TGC.ObjectiveState.Completed => isCompleted,
            TGC.ObjectiveState.Done => isDone,
            TGC.ObjectiveState.Exist => isInProgress || isCompleted || isDone,
            TGC.ObjectiveState.NotExist => !isInProgress && !isCompleted && !isDone,
            TGC.ObjectiveState.NotInProgress => !isInProgress,
            TGC.ObjectiveState.NotCompleted => !isCompleted,
            TGC.ObjectiveState.NotDone => !isDone,
            _ => false,
        };
    }

    /// <summary>What is asked for again counts as it stands now, however often it has been done.</summary>
    public TGC.ObjectiveState GetObjectiveSaveDataState(string id)
    {
        if (GetObjectiveProgressSaveData(id)?.state is { } state and not TGC.ObjectiveState.Pending)
            return state;
        return GetObjectiveDoneSaveData(id) == null ? TGC.ObjectiveState.NotExist : TGC.ObjectiveState.Done;
    }

    /// <summary>Without daily ones: they come again and again.</summary>
    public int GetTotalCompletedSideQuest() => CompletedQuests(isMain: false);
    public int GetTotalCompletedMainQuest() => CompletedQuests(isMain: true);

    // ---- daily ones

    /// <summary>Begins daily objectives anew whose day is over, for those who leave the game running.</summary>
    public void BeginDailyObjectivesAnew() => objectiveProgressSaveData.ForEach(BeginDailyAnew);

    /// <summary>From a file, which may have lain there for days.</summary>
    private void TakeObjective(ObjectiveProgressSaveData record)
    {
        BeginDailyAnew(record);
        objectiveProgressSaveData.Add(record);
    }

    private void BeginDailyAnew(ObjectiveProgressSaveData record)
    {
        if (record.objectiveSOData is not { season: TGC.ObjectiveSeason.Daily } data || !IsOfAnotherDay(record.encryptedDate))
            return;
        record.incLevel = 0;
        record.targetProgress = 0;
        record.progress = 0;
        record.state = TGC.ObjectiveState.InProgress;
        record.encryptedDate = TavroMath.GetEncodedCurrentTime();
        record.acceptedDay = currentDay;
        record.completedDay = -1;
        record.doneDay = -1;
        if (!CountsOwnedItems(data) || record.CurrentLevel is not { } level)
            return;
        // What was gathered yesterday is still in the bag.
        record.progress = OwnedItems(level.itemSOData);
        if (record.progress < level.count)
            return;
        record.state = TGC.ObjectiveState.Completed;
        record.completedDay = currentDay;
    }

    /// <summary>A day old, or of a day to come: then the clock was wrong, and nobody waits until it is right.</summary>
    private static bool IsOfAnotherDay(string stamp) =>
        TavroMath.DecodeTime(stamp) == null || MathF.Abs(TavroMath.GetTotalSecondsFromEncryptedDate(stamp)) >= SecondsPerDay;

    // ---- how they get on

    private static int Advance(TGC.ObjectiveProgressMode mode, int current, int amount, int count) => mode switch
    {
        TGC.ObjectiveProgressMode.Incremental => current + amount,
        TGC.ObjectiveProgressMode.CopyValue => Math.Max(current, amount),
        TGC.ObjectiveProgressMode.Decremental => current - amount,
        TGC.ObjectiveProgressMode.IncrementalClamp => Math.Min(current + amount, count),
        TGC.ObjectiveProgressMode.DecrementalClamp => Math.Max(current - amount, 0),
        _ => current,
    };

    private static bool CountsOwnedItems(SOObjectiveData data) => data is { recordOwnedItems: true, category: TGC.ObjectiveCategory.Gather };

    private static ObjectiveProgressSaveData NewObjective(SOObjectiveData data, string date, int day) =>
        new() { objectiveSOData = data, encryptedDate = date, state = TGC.ObjectiveState.InProgress, acceptedDay = day };

    private void Close(ObjectiveProgressSaveData record, SOObjectiveData data)
    {
        record.state = TGC.ObjectiveState.Done;
        objectiveDoneSaveData.Add(new() { objectiveSOData = data, encryptedDate = TavroMath.GetEncodedCurrentTime(), doneDay = currentDay });
        objectiveProgressSaveData.Remove(record);
        Log.Info($"Quest {data.id} Completed! Achievement: {data.type == TGC.ObjectiveType.Achievement}");
        if (data is { type: TGC.ObjectiveType.Achievement, useBaseAchievementId: true })
            TavroSaveNews.AchievementReached.Raise(data.baseAchievementId);
        TavroSaveNews.ObjectiveClosed.Raise(data);
    }

    /// <summary>Brings all gathering errands up to what is in the bag now.</summary>
    public void RecountOwnedItems()
    {
        foreach (var record in objectiveProgressSaveData.ToArray())
            if (record.objectiveSOData is { } data && CountsOwnedItems(data))
                ProgressObjective(data.id, 0, 0);
    }

    /// <summary>What those who play carry all together: each of them gathers for both.</summary>
    public int OwnedItems(SOItemData? item) => Items.GetSavedItemQuantity(Bags, item);

    /// <summary>How many there are, in all bags and chests and on the ground.</summary>
    public int CountEverywhere(string item) =>
        Islands.allLootSaveData.Where(loot => loot.itemData?.id == item).Sum(static loot => loot.quantity)
            + Items.allInventorySaveData.SelectMany(static inventory => inventory.inventorySaveData)
                .Where(record => record?.itemSOData?.id == item)
                .Sum(static record => record!.quantity);

    /// <summary>Takes so many from them, or as many as there are: from this player first, and what he lacks from the other one.</summary>
    public int UseOwnedItems(string firstId, SOItemData item, int quantity)
    {
        int taken = 0;
        foreach (string bag in Bags.OrderBy(bag => bag != firstId))
            if (Math.Min(Items.GetSavedItemQuantity(bag, item), quantity - taken) is > 0 and var some)
                taken += Items.UseItemData(bag, item, some);
        return taken;
    }

    private IEnumerable<string> Bags => playerSaveData.Take(Math.Max(TavroGameData.TOTAL_PLAYER, 1)).Select(static player => player.id);

    private int CompletedQuests(bool isMain) =>
        objectiveDoneSaveData.Count(record =>
            record.objectiveSOData is { type: TGC.ObjectiveType.Quest, season: not TGC.ObjectiveSeason.Daily } data && data.isMainQuest == isMain);
}
