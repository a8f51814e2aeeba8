namespace Tavro.Game;

/// <summary>What there is to do in the game, and what is done, as consoles show it on cards of their own.</summary>
public sealed class TavroPlatformActivityMgr : TavroPlatformService<TavroPlatformActivityMgr>
{
    /// <summary>Errands of the story by their ids, the latest last.</summary>
    public List<string> availableActivityIds { get; } = [];
    public List<string> completedActivityIds { get; } = [];

    protected override void OnWake()
    {
        base.OnWake();
        if (!IsCore)
            return;
        TavroSaveNews.ObjectiveChanged.Add(this, news =>
        {
            if (news.State == TGC.ObjectiveState.InProgress && news.Objective.trackedByActivity)
                AcceptQuest(news.Objective);
        });
        TavroSaveNews.ObjectiveClosed.Add(this, objective =>
        {
            if (objective.trackedByActivity)
                FinishQuest(objective);
        });
    }

    /// <summary>Forgets what there was to do in the last game: another one is played now.</summary>
    public void ResetActivityData()
    {
        var save = TavroUserData.GetSelectedPlayerData();
        availableActivityIds.Clear();
        completedActivityIds.Clear();
        foreach (var quest in save?.objectiveProgressSaveData ?? [])
            if (quest.objectiveSOData is { trackedByActivity: true } objective)
                availableActivityIds.Add(objective.id);
        foreach (var quest in save?.objectiveDoneSaveData ?? [])
            if (quest.objectiveSOData is { trackedByActivity: true } objective)
                completedActivityIds.Add(objective.id);
        Tell($"{availableActivityIds.Count} {completedActivityIds.Count}");
    }

    public void AcceptQuest(SOObjectiveData objectiveData)
    {
        if (!availableActivityIds.Contains(objectiveData.id))
            availableActivityIds.Add(objectiveData.id);
        Tell(objectiveData.id);
    }

    public void FinishQuest(SOObjectiveData objectiveData)
    {
        availableActivityIds.Remove(objectiveData.id);
        if (!completedActivityIds.Contains(objectiveData.id))
            completedActivityIds.Add(objectiveData.id);
        Tell(objectiveData.id);
    }
}
