/*
 * Tells players about objectives and gains. News of an objective may go to the achievement
 * broadcast, the quest news or a global notification, and a completed quest takes the last way
 * through the overload for gains, which translates the terms and joins them into one line.
 */
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Shows players what they have taken on, reached and got.</summary>
public sealed partial class TavroUIQuest
{
    private static void Announce(TavroSaveNews.ObjectiveNews news)
    {
        // Stands before the check of IsAnnounced, so a completion reaches the achievements even
        // when the players are told nothing.
        if (news.State == TGC.ObjectiveState.Completed)
            TavroAchievementBroadcastMgr.core?.RequestBroadcast(news.Objective, news.Level);
        if (!news.IsAnnounced)
            return;
        if (news is { State: TGC.ObjectiveState.Completed, Objective: var quest })
            Announce((quest.isMainQuest ? TavroGameplayResources.notif_mainQuestCompletedSprite : TavroGameplayResources.notif_sideQuestCompletedSprite, "Misc/QuestCompleted", $"QuestName/{quest.id}", ""));
        else
            TavroQuestNews.core?.Show(news.Objective, news.State, news.Level);
    }

    private static void Announce((string Icon, string Before, string Name, string After) gain)
    {
        var terms = GameLoop.Current.Terms;
        // The space belongs to After, so an empty one leaves no gap before the closing tag.
        string after = gain.After.Length > 0 ? " " + terms.Translate(gain.After) : "";
        TavroMainController.core?.RequestGlobalNotification(gain.Icon, $"{terms.Translate(gain.Before)}<color=green> {terms.Translate(gain.Name)}{after}</color>", TavroAudioResources.ui_finalSelectionCue);
    }
}
