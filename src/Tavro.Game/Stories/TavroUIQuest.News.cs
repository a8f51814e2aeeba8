using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Shows players what they have taken on, reached and got.</summary>
public sealed partial class TavroUIQuest
{
    private static void Announce(TavroSaveNews.ObjectiveNews news)
    {
        if (news.State == TGC.ObjectiveState.Completed)
            TavroAchievementBroadcastMgr.core?.RequestBroadcast(news.Objective, news.Level);
        if (!news.IsAnnounced)
            return;
        bool isMain = news.Objective.isMainQuest;
        string completed = isMain ? TavroGameplayResources.notif_mainQuestCompletedSprite : TavroGameplayResources.notif_sideQuestCompletedSprite;
        var (term, icon) = news.State switch
        {
            TGC.ObjectiveState.InProgress => ("Misc/QuestAccepted", isMain ? TavroGameplayResources.notif_mainQuestAcceptSprite : TavroGameplayResources.notif_sideQuestAcceptSprite),
            TGC.ObjectiveState.Completed => ("Misc/QuestCompleted", completed),
            _ => ("Misc/QuestDone", completed),
        };
        Announce((icon, term, $"QuestName/{news.Objective.id}", ""));
    }

    private static void Announce((string Icon, string Before, string Name, string After) gain)
    {
        var terms = GameLoop.Current.Terms;
        string after = gain.After.Length > 0 ? " " + terms.Translate(gain.After) : "";
        TavroMainController.core?.RequestGlobalNotification(gain.Icon, $"{terms.Translate(gain.Before)}<color=green> {terms.Translate(gain.Name)}{after}</color>", TavroAudioResources.ui_finalSelectionCue);
    }
}
