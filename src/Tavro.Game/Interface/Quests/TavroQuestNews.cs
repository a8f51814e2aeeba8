using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>
/// Ribbons come down for errands that have begun or are done, one after the other, and never in the middle of a scene, over a menu or beside the title of a
/// chapter.
/// </summary>
public sealed class TavroQuestNews : TavroUIBehaviour
{
    private const float Above = -260, Below = 150, Comes = 0.45f, Stays = 2.8f, Goes = 0.35f, WithoutRewards = 290, WithRewards = 340;

    /// <summary>Where the players' health ends, and the purse.</summary>
    private const float BesideHealth = 500, BelowPurse = 210, Edge = 30;

    private readonly Queue<(SOObjectiveData Quest, TGC.ObjectiveState State, int Level)> _news = [];
    private readonly Routine _showing = new();

    public static TavroQuestNews? core { get => field.Live(); private set; }

    protected override Widget Layout() => new Screen { Order = UIKit.NewsOrder };

    protected override void OnWake()
    {
        base.OnWake();
        core = this;
        TavroSaveNews.ObjectiveChanged.Add(this, news =>
        {
            if (news is { IsAnnounced: true, IsAchieved: false })
                Show(news.Objective, news.State, news.Level);
        });
    }

    /// <summary>How far down it is hung with news, in the middle of the picture; 0 without.</summary>
    public float Reaches => CoversErrands || Root.Children is not [QuestBanner ribbon, ..] ? 0 : ribbon.HasRewards ? WithRewards : WithoutRewards;

    /// <summary>What was earned hangs below the ribbon.</summary>
    public bool ShowsRewards => Root.Children is [QuestBanner { HasRewards: true }, ..];

    /// <summary>In a narrow picture it would lie over somebody's health: there it hangs where the errands are listed, and they make room.</summary>
    public bool CoversErrands { get; private set; }

    /// <param name="level">The one that has begun, or was done.</param>
    public void Show(SOObjectiveData quest, TGC.ObjectiveState state, int level)
    {
        _news.Enqueue((quest, state, level));
        _showing.StartIfIdle(IEShowNext(), this);
    }

    /// <summary>What hung there when a scene or a menu began is out of its picture.</summary>
    protected override void OnUpdate() => Root.Alpha = TavroGameData.IsEventPlaying() || TavroGameState.HasAnyMenu ? 0 : 1;

    private IEnumerator<Wait> IEShowNext()
    {
        while (_news.TryDequeue(out var news))
        {
            do
                yield return Wait.Frame;
            while (!TavroGameData.IsTimeForNews() || TavroGameState.HasAnyMenu || TavroUIChapterDisplay.core is { IsShown: true });
            // Often one scene begins it, completes it or hands it in: only the last of that is news.
            if (_news.Any(next => next.Quest == news.Quest && next.Level == news.Level))
                continue;
            var ribbon = Make(news.Quest, news.State, news.Level);
            float width = Root.Rect.W;
            CoversErrands = width > 0 && (width - QuestBanner.Reach) / 2 < BesideHealth - Edge;
            if (CoversErrands)
                ribbon.HangRight(width - BesideHealth - Edge, Edge);
            Root.Children.Add(ribbon);
            ribbon.MoveTo(ribbon.Pos with { Y = CoversErrands ? BelowPurse : Below }, Comes);
            TavroAudioResources.Play(TavroAudioResources.ui_finalSelectionCue);
            yield return Wait.Seconds(Comes + Stays);
            ribbon.FadeTo(0, Goes);
            yield return Wait.Seconds(Goes);
            Root.Children.Remove(ribbon);
            CoversErrands = false;
        }
    }

    private static QuestBanner Make(SOObjectiveData quest, TGC.ObjectiveState state, int number)
    {
        var level = quest.incrementalData.ElementAtOrDefault(number);
        var gifts = state == TGC.ObjectiveState.Done
            ? level?.itemRewards.Where(static gift => gift.item != null).Select(static gift => (gift.item!.icon, gift.quantity))
            : null;
        return new(TavroPanelQuestDisplay.PictureOf(level) ?? TavroPanelQuestDisplay.SignOf(quest.isMainQuest, state),
            state switch { TGC.ObjectiveState.Done => "Misc/QuestDone", TGC.ObjectiveState.Completed => "Misc/QuestCompleted", _ => "Misc/QuestAccepted" },
            "QuestName/" + quest.id, state is TGC.ObjectiveState.Done or TGC.ObjectiveState.Completed, [.. gifts ?? []]) { Pos = new(0, Above) };
    }
}
