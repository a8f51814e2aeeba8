/*
 * Keeps a short list of errands at the edge of the screen in step with the save. IELook calls
 * Refresh every quarter of a second, and Refresh rebuilds the rows only when a hash of the quest
 * records, the language version or the island differs from the last fill. A changed hash also
 * makes the list and its button jump. Apart from that, OnUpdate decides whether the whole is seen,
 * and Slide moves the list aside while the button stays in its place.
 */
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>
/// The errands that the players are on, at the edge of the picture: those of the story first, then what can be done here, the newest before the others.
/// Whoever wants to see more of the island puts them away; the button that brings them back rings when one of them moves on.
/// </summary>
public sealed class TavroUIQuestTracker : TavroUIBehaviour
{
    private const int Most = 3;
    private const float LooksEvery = 0.25f, Ring = 0.12f, BellRing = 0.4f, RingTime = 0.4f, notifTime = 2, animTime = 0.5f, Away = 634;

    private readonly QuestTracker _list = new() { Click = TavroMainController.ShowQuestUIByMouseClick };
    private readonly IconView _button = new("next", 26) { At = At.TopRight, Pos = new(29, 22), CatchesPointer = true };
    private readonly Routine _ringing = new();
    private bool _isHidden;
    private TavroObjectUIShowAndHide _visibility = null!;
    /// <summary>
    /// With _place these hold what the rows were last built from. A _language of -1 means that
    /// nothing has been listed yet, so the first fill cannot pass for news.
    /// </summary>
    private int _shown, _language = -1;
    private SOIslandData? _place;

    protected override Widget Layout() => new Screen
    {
        Order = UIKit.HudOrder, Children = { new AtEdge(EdgePiece.Errands) { Children = { new Widget { Children = { _list, _button } } } } },
    };

    protected override void OnWake()
    {
        base.OnWake();
        _visibility = new(Root) { animateAlpha = true };
        _button.Click = () => Slide(!_isHidden);
    }

    protected override void OnStart() => Routine.Run(IELook(), this, Phase.Slow);

    /// <summary>Here, because a menu of the whole game stops the time of what looks only now and then.</summary>
    protected override void OnUpdate() => _visibility.Set(TavroUserData.GetSelectedPlayerData() is { Controls.controlUIQuestVisibility: true }
        && TavroMainController.core is { IsGameStaticUIShown: true } && !TavroGameState.HasAnyMenu);

    private void Slide(bool isHidden)
    {
        _isHidden = isHidden;
        TavroAudioResources.Play(TavroAudioResources.ui_selectCue);
        _list.MoveToX(isHidden ? Away : 0, animTime).InRealTime();
        _button.TurnTo(isHidden ? 180 : 0, animTime).InRealTime();
    }

    private IEnumerator<Wait> IERing()
    {
        // With 2 seconds to fill and 0.4 for each ring, the button is punched five times.
        for (float rung = 0; rung < notifTime; rung += RingTime)
        {
            _button.Punch(BellRing, RingTime).InRealTime();
            yield return Wait.Seconds(RingTime);
        }
    }

    private IEnumerator<Wait> IELook()
    {
        while (true)
        {
            if (TavroUserData.GetSelectedPlayerData() is { } save)
                Refresh(save);
            yield return Wait.Seconds(LooksEvery);
        }
    }

    private void Refresh(TavroSavePlayer save)
    {
        var news = new HashCode();
        foreach (var record in save.objectiveProgressSaveData)
            if (record.objectiveSOData is { type: TGC.ObjectiveType.Quest } quest)
            {
                news.Add((quest.id, record.incLevel, record.progress, record.state));
                // An errand with a story page adds its aims and count as well, so that a step
                // there is noticed even when the four values of the record stay the same.
                if (TavroUIQuestItem.GetPage(quest) is { } page)
                    news.Add((page.Aims, page.FindAim(record), page.CountFor(record)));
            }
        int now = news.ToHashCode(), language = GameLoop.Current.Terms.Version;
        var place = TavroIslandManager.core?.currentIslandSOData;
        if (now == _shown && language == _language && place == _place)
            return;
        // Only a changed hash is news: a new language or island rebuilds the rows without a ring,
        // and so does the first fill.
        bool isNews = now != _shown && _language >= 0;
        _shown = now;
        _language = language;
        _place = place;
        // The sort is stable, so the reversed order holds among equals. Side errand A here, main
        // B, side C elsewhere and side D here become B, D, A, C, and the first three stay. Empty
        // aims drop out before Take, so they use up no place.
        _list.Show([.. save.objectiveProgressSaveData.Where(record => record.objectiveSOData is { type: TGC.ObjectiveType.Quest })
            .Reverse()
            .OrderByDescending(static record => record.objectiveSOData!.isMainQuest).ThenByDescending(IsHere)
            .Select(record => (Record: record, Aim: TavroUIQuestItem.GetAim(record)))
            .Where(row => row.Aim.Length > 0)
            .Take(Most)
            .Select(row => MakeRow(row.Record, row.Aim))]);
        _button.Active = _list.Children.Count > 0;
        if (!isNews)
            return;
        _list.Punch(Ring, RingTime).InRealTime();
        _ringing.Start(IERing(), this);
    }

    private static bool IsHere(TavroSavePlayer.ObjectiveProgressSaveData record) =>
        TavroIslandManager.core?.currentIslandSOData is { } here && TavroQuestGoal.GoesOnAt(here, record);

    /// <summary>What the story says counts by itself, or there is nothing to count any more.</summary>
    private static TrackedQuest MakeRow(TavroSavePlayer.ObjectiveProgressSaveData record, string aim)
    {
        var (quest, level) = (record.objectiveSOData!, record.CurrentLevel);
        // A need of 0 brings the progress passed on down to 0 too. Otherwise it is capped: 7 done
        // of a level of 5 gives 5 of 5. A missing level needs 0.
        int need = TavroUIQuestItem.GetPage(quest) != null || record.state == TGC.ObjectiveState.Completed || aim.Contains('/', StringComparison.Ordinal)
            ? 0 : level?.count ?? 0;
        return new(Icon(quest, level), TavroUIQuestItem.GetName(quest), aim, Math.Min(record.progress, need), need);
    }

    /// <summary>What it is about.</summary>
    private static string Icon(SOObjectiveData quest, ObjectiveLevelData? level) => level?.itemSOData?.icon ?? level?.unitSOData?.id
        ?? (quest.isMainQuest ? TavroGameplayResources.notif_mainQuestAcceptSprite : TavroGameplayResources.notif_sideQuestAcceptSprite);
}
