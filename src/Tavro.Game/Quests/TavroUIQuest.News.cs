/*
 * Turns news of objectives and gains into what players see, choosing the channel by the kind of
 * news and translating the terms on the way.
 */
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Shows players what they have taken on, reached and got.</summary>
public sealed partial class TavroUIQuest
{
    private static void Announce(TavroSaveNews.ObjectiveNews news)
    {
        // A Completed achievement is broadcast whatever IsAnnounced says; only other news depends
        // on that flag.
        if (news is { State: TGC.ObjectiveState.Completed, Objective.type: TGC.ObjectiveType.Achievement })
            TavroAchievementBroadcastMgr.core?.RequestBroadcast(news.Objective, news.Level);
        else if (news.IsAnnounced)
            TavroQuestNews.core?.Show(news.Objective, news.State, news.Level);
    }

    private static void Announce((string Icon, string Before, string Name, string After) gain)
    {
        var terms = GameLoop.Current.Terms;
        // The space belongs to the ending, so a gain without one leaves no gap before the closing
        // tag.
        string after = gain.After.Length > 0 ? " " + terms.Translate(gain.After) : "";
        TavroMainController.core?.RequestGlobalNotification(gain.Icon, $"{terms.Translate(gain.Before)}<color=green> {terms.Translate(gain.Name)}{after}</color>", TavroAudioResources.ui_finalSelectionCue);
    }
}
