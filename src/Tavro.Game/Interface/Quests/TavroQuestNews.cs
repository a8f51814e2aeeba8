using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>
/// Ribbons come down for errands that have begun or are done, one after the other, and never in the middle of a scene, over a menu, beside the title of a
/// chapter or before the face of somebody great.
/// </summary>
public sealed class TavroQuestNews : TavroUIBehaviour
{
    private const float Above = -410, Comes = 0.45f, Stays = 2.8f, Goes = 0.35f, BesideHealth = 60;

    private readonly Queue<(SOObjectiveData Quest, TGC.ObjectiveState State, int Level)> _news = [];
    private readonly Routine _showing = new();
    private readonly AtEdge _place = new(EdgePiece.Ribbon);

    public static TavroQuestNews? core { get => field.Live(); private set; }

    /// <summary>Players look at something else.</summary>
    private static bool IsPictureTaken =>
        TavroGameData.IsEventPlaying() || TavroGameState.HasAnyMenu || TavroPlayerController.core is { GreatFoe: not null };

    protected override Widget Layout() => new Screen { Order = UIKit.NewsOrder, Children = { _place } };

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

    /// <param name="level">The one that has begun, or was done.</param>
    public void Show(SOObjectiveData quest, TGC.ObjectiveState state, int level)
    {
        _news.Enqueue((quest, state, level));
        _showing.StartIfIdle(IEShowNext(), this);
    }

    /// <summary>What hung there when a scene, a menu or a great fight began is out of its picture.</summary>
    protected override void OnUpdate() => Root.Alpha = IsPictureTaken ? 0 : 1;

    private IEnumerator<Wait> IEShowNext()
    {
        while (_news.TryDequeue(out var news))
        {
            do
                yield return Wait.Frame;
            while (IsPictureTaken || TavroGameData.IsIslandGeneratingAndTransitioning() || TavroUIChapterDisplay.core is { IsShown: true });
            // Often one scene begins it, completes it or hands it in: only the last of that is news.
            if (_news.Any(next => next.Quest == news.Quest && next.Level == news.Level))
                continue;
            var ribbon = Fit(Make(news.Quest, news.State, news.Level));
            _place.Children.Add(ribbon);
            _place.Pos.Y = Above;
            _place.MoveTo(default, Comes);
            TavroAudioResources.Play(TavroAudioResources.ui_finalSelectionCue);
            yield return Wait.Seconds(Comes + Stays);
            ribbon.FadeTo(0, Goes);
            yield return Wait.Seconds(Goes);
            _place.Children.Remove(ribbon);
        }
    }

    /// <summary>Beside the players' health there may be less room.</summary>
    private FitBox Fit(QuestBanner ribbon)
    {
        float width = Root.Rect.W, room = width - AtEdge.FindMiddle(width).Left - BesideHealth;
        float size = width > 0 ? MathF.Min(1, room / ribbon.W) : 1;
        return new() { Size = ribbon.Size * size, Children = { ribbon } };
    }

    private static QuestBanner Make(SOObjectiveData quest, TGC.ObjectiveState state, int number)
    {
        var level = quest.incrementalData.ElementAtOrDefault(number);
        var gifts = state == TGC.ObjectiveState.Done
            ? level?.itemRewards.Where(static gift => gift.item != null).Select(static gift => (gift.item!.icon, gift.quantity))
            : null;
        return new(TavroPanelQuestDisplay.PictureOf(level) ?? TavroPanelQuestDisplay.SignOf(quest.isMainQuest, state),
            state switch { TGC.ObjectiveState.Done => "Misc/QuestDone", TGC.ObjectiveState.Completed => "Misc/QuestCompleted", _ => "Misc/QuestAccepted" },
            "QuestName/" + quest.id, state is TGC.ObjectiveState.Done or TGC.ObjectiveState.Completed, [.. gifts ?? []]);
    }
}
