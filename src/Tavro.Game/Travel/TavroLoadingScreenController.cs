using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Every change of scene goes through here, one at a time.</summary>
public sealed class TavroLoadingScreenController : TavroCore<TavroLoadingScreenController>
{
    private const float AfterLoading = 0.25f;

    private readonly Routine _loading = new();

    public required ITavroScreenOverlay screenOverlay { get; init; }
    public required ITavroLoadingDisplay Display { get; init; }

    /// <summary>From the request until the new scene has begun.</summary>
    public bool IsLoading { get; private set; }

    /// <summary>From the request until the picture is open again.</summary>
    public bool IsTransitioning { get; private set; }

    /// <summary>A story keeps the picture covered: the next change does not open it.</summary>
    public bool IsFadeOutLocked { get; private set; }

    public Signal OnCleaningState { get; } = new();
    public Signal OnLoadingNextScene { get; } = new();
    public Signal OnLoadSceneComplete { get; } = new();

    protected override bool FirstStays => true;

    /// <summary>False while another change is under way: two never cross. An unknown scene is said in the log, and the picture opens again.</summary>
    public bool ExecuteLoading(TavroSceneChange change)
    {
        if (IsLoading)
        {
            Log.Warn($"'{change.Target}' was asked for while another scene is loading.");
            return false;
        }
        if (!Scenes.Has(change.Target))
        {
            Log.Error($"There is no scene '{change.Target}'.");
            IsTransitioning = false;
            Display.Hide();
            screenOverlay.FadeOutOverlay(new(0.5f, FinishDelay: 0));
            return false;
        }
        IsLoading = true;
        IsTransitioning = true;
        // A menu may have stopped the world, and is gone with it.
        Clock.Scale = TavroPlatformMainMgr.core is { IsOverlayShown: true } ? 0 : 1;
        if (change.Arrival is { } arrival)
            MoveSave(arrival);
        _loading.Start(IELoad(change), this, Phase.RealTime);
        return true;
    }

    public void LockFadeOutTransition(bool locked, bool fullFadeIn)
    {
        IsTransitioning = false;
        IsFadeOutLocked = locked;
        if (fullFadeIn)
            screenOverlay.ShowOverlay();
    }

    /// <summary>Forgets everybody who still waits for a fade.</summary>
    public void ResetFadeCallbacks()
    {
        IsTransitioning = false;
        screenOverlay.ResetFadeCallbacks();
    }

    private IEnumerator<Wait> IELoad(TavroSceneChange change)
    {
        if (change.FadeIn is { } cover)
        {
            screenOverlay.FadeInOverlay(cover);
            yield return Wait.Seconds(cover.Delay + cover.Time + cover.FinishDelay);
        }
        if (change.LoadDelay > 0)
            yield return Wait.Seconds(change.LoadDelay);
        yield return Wait.Frame;

        OnCleaningState.Raise();
        if (change.Arrival != null)
            LeaveIsland();
        if (change.CleanTime > 0)
            yield return Wait.Seconds(change.CleanTime);

        if (change.ShowsDisplay)
            ShowDisplay(change);
        else
            Display.Hide();
        OnLoadingNextScene.Raise();
        var load = Scenes.Load(change.Target);
        while (load.IsPending)
        {
            Display.Progress = float.Lerp(change.Bar.From, change.Bar.To, load.Progress);
            yield return Wait.Frame;
        }
        if (!load.IsDone)
            Log.Error($"'{change.Target}' did not load.");
        Display.Progress = change.Bar.To;
        yield return Wait.Seconds(AfterLoading);

        if (change.Arrival is { } arrival)
            TavroIslandSceneHookMgr.core?.Activate(arrival);
        OnLoadSceneComplete.Raise();
        if (change.LoadFinishDelay > 0)
            yield return Wait.Seconds(change.LoadFinishDelay);
        if (!change.KeepsDisplay)
            Display.Hide();
        yield return Wait.Frame;

        IsLoading = false;
        if (change.FadeOut is { } open && !IsFadeOutLocked)
        {
            screenOverlay.FadeOutOverlay(open);
            yield return Wait.Seconds(open.Delay + open.Time);
        }
        IsTransitioning = false;
        change.Completed?.Invoke();
    }

    private static void LeaveIsland()
    {
        if (TavroIslandSceneHookMgr.core is not { } left)
            return;
        left.Deactivate();
        if (!TavroGameData.IsGoingHome)      // a night is written when it is over
            TavroGameFlow.WriteGame();
    }

    private void ShowDisplay(TavroSceneChange change)
    {
        Display.Show(change.Bar.From);
        if (change.Arrival is { Island.id: var island } && TavroUserData.GetSelectedPlayerData() is { } save)
            Display.ShowInfo("Island/" + island, save.currentDay);
    }

    /// <summary>The save knows where the players are as soon as they are on their way.</summary>
    private static void MoveSave(TavroArrival arrival)
    {
        var island = arrival.Island;
        if (TavroUserData.GetSelectedPlayerData() is not { } save)
            return;
        bool isFirst = save.currentIslandID.Contains("NULL", StringComparison.Ordinal);
        save.previousIslandID = isFirst ? island.id : save.currentIslandID;
        save.currentIslandID = island.id;
        TavroPlayerController.KeepPlace(save, arrival.Position ?? default);
        if (island.islandType != TGC.IslandType.Village)
            return;
        save.previousVisitedVillageIslandID = island.id;
        Log.Info($"Entering Village Area: {island.id}");
    }
}
