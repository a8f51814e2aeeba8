using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Where the players come out: an island, and the side or the very place.</summary>
public sealed record TavroArrival(SOIslandData Island, TavroTeleportPositions.TeleportDirection Direction = TavroTeleportPositions.TeleportDirection.None, Vector3? Position = null)
{
    /// <summary>Which of several ways in on that side.</summary>
    public int TeleportIndex { get; init; }

    /// <summary>Which level of a generated island: 1 is the first one under the stairs.</summary>
    public int Depth { get; init; } = 1;
}

/// <summary>A change of scene: what to load, and what the players see of it.</summary>
public sealed record TavroSceneChange(string Target)
{
    /// <summary>Seconds: before the old scene is told to go, after that, and after the new one is in.</summary>
    public float LoadDelay { get; init; }
    public float CleanTime { get; init; }
    public float LoadFinishDelay { get; init; }

    /// <summary>Covers the picture first; uncovers it at the end.</summary>
    public Fade? FadeIn { get; init; }
    public Fade? FadeOut { get; init; }

    public bool ShowsDisplay { get; init; }

    /// <summary>The display stays for the next change, or for the new scene to take down.</summary>
    public bool KeepsDisplay { get; init; }

    /// <summary>The part of the whole way that this change is.</summary>
    public (float From, float To) Bar { get; init; } = (0, 1);

    /// <summary>Given for islands only: then their scene hooks are called.</summary>
    public TavroArrival? Arrival { get; init; }
}

/// <summary>Every change of scene goes through here, one at a time.</summary>
public sealed class TavroLoadingScreenController : TavroCore<TavroLoadingScreenController>
{
    private const float AfterLoading = 0.25f;

    private readonly Routine _loading = new();
    private readonly TavroLoadingDisplay _display = new();

    public TavroUIScreenOverlay screenOverlay { get; } = new();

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

    protected override void OnWake()
    {
        base.OnWake();
        if (!IsCore)
            return;
        Object.Add(screenOverlay);
        Object.Children.Add(new SceneObject("loading display") { Components = { new WidgetView(new Screen { Order = UIKit.CoverOrder + 1, Children = { _display } }) } });
    }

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
            _display.Hide();
            screenOverlay.FadeOutOverlay(new(0.5f, FinishDelay: 0));
            return false;
        }
        IsLoading = IsTransitioning = true;
        // A menu may have stopped the world, and is gone with it.
        Clock.Scale = 1;
        if (change.Arrival is { } arrival)
            MoveSave(arrival.Island);
        _loading.Start(IELoad(change), this, Phase.RealTime);
        return true;
    }

    public void LockFadeOutTransition(bool locked, bool fullFadeIn)
    {
        (IsTransitioning, IsFadeOutLocked) = (false, locked);
        if (fullFadeIn)
            screenOverlay.ShowOverlay();
    }

    /// <summary>Whoever still waited for a fade no longer does.</summary>
    public void ResetFadeCallbacks()
    {
        IsTransitioning = false;
        screenOverlay.ResetFadeCallbacks();
    }

    /// <summary>Takes down what an earlier change has left standing.</summary>
    public void HideDisplay() => _display.Hide();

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
            TavroIslandSceneHookMgr.core?.Deactivate();
        if (change.CleanTime > 0)
            yield return Wait.Seconds(change.CleanTime);

        if (change.ShowsDisplay)
            _display.Show(change.Bar.From);
        else
            _display.Hide();
        OnLoadingNextScene.Raise();
        var load = Scenes.Load(change.Target);
        while (load.IsPending)
        {
            _display.Progress = float.Lerp(change.Bar.From, change.Bar.To, load.Progress);
            yield return Wait.Frame;
        }
        if (!load.IsDone)
            Log.Error($"'{change.Target}' did not load.");
        _display.Progress = change.Bar.To;
        yield return Wait.Seconds(AfterLoading);

        if (change.Arrival is { } arrival)
            TavroIslandSceneHookMgr.core?.Activate(arrival);
        OnLoadSceneComplete.Raise();
        if (change.LoadFinishDelay > 0)
            yield return Wait.Seconds(change.LoadFinishDelay);
        if (!change.KeepsDisplay)
            _display.Hide();
        yield return Wait.Frame;

        IsLoading = false;
        if (change.FadeOut is { } open && !IsFadeOutLocked)
        {
            screenOverlay.FadeOutOverlay(open);
            yield return Wait.Seconds(open.Delay + open.Time);
        }
        IsTransitioning = false;
    }

    /// <summary>The save knows where the players are as soon as they are on their way.</summary>
    private static void MoveSave(SOIslandData island)
    {
        if (TavroUserData.GetSelectedPlayerData() is not { } save)
            return;
        bool isFirst = save.currentIslandID.Contains("NULL", StringComparison.Ordinal);
        save.previousIslandID = isFirst ? island.id : save.currentIslandID;
        save.currentIslandID = island.id;
        if (island.islandType == TGC.IslandType.Village)
            save.previousVisitedVillageIslandID = island.id;
    }
}

/// <summary>What one looks at meanwhile: something that was lost, bobbing up and down, a piece of advice, and a bar.</summary>
public sealed class TavroLoadingDisplay : Widget
{
    private const int Tips = 6;

    private static readonly string[] _things = ["oddSock", "raffleTicket", "candleStub", "umbrellaRib", "button", "shipInABottle", "carrot", "lampOil", "curioLeftSlipper"];
    private static readonly Skin _ground = new(new Layer(Color.Hex(0x24344A), Color.Hex(0x121A2C)));

    private readonly IconView _thing = new() { At = At.Center, Size = new(230) };
    private readonly Label _tip = new("", 27) { Align = Align.Center, Wrap = true, W = 900, Color = Theme.Cream, Weight = Weight.Bold };
    private readonly WaitingWords _waiting = new(22) { Alpha = 0.75f };
    private readonly Bar _bar = new() { W = 620, H = 30, Value = 0, Top = Theme.Honey, Bottom = Theme.HoneyDeep };

    public TavroLoadingDisplay()
    {
        (At, Skin, Active, CatchesPointer) = (At.Fill, _ground, false, true);
        Children.Add([_thing, new Column { At = At.Bottom, Pos = new(0, -110), Gap = 26, Items = Place.Center, Children = { _tip, _bar, _waiting } }]);
    }

    public float Progress { set => _bar.Value = value; }

    public void Show(float progress)
    {
        if (!Active)
        {
            // Not the game's own dice: a picture must not change its course.
            int choice = (int)(GameLoop.Current.Clock.Steps % 1000);
            _thing.Icon = _things[choice % _things.Length];
            _tip.Term = $"Tips/{choice % Tips + 1}";
        }
        (Active, Progress) = (true, progress);
    }

    public void Hide() => Active = false;

    protected override void OnUpdate(float seconds)
    {
        _thing.Pos = new(0, -90 + 16 * MathF.Sin(Interface.Time * 1.7f));
        _thing.Rotation = 7 * MathF.Sin(Interface.Time * 1.1f);
    }
}
