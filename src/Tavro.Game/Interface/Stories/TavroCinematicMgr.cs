/*
 * Frames a scene with two black bars that slide in from above and below, and offers a way to skip
 * it. News of an offered skip arms the hold prompt for a player, or takes it away when the player
 * is null; each update then polls the prompt and passes a finished hold on to the event manager.
 * HasBars holds the wanted state, which a running slide consults when it ends.
 */
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>What a scene lays around the picture: black bars above and below, and the way out of it.</summary>
public sealed class TavroCinematicMgr : TavroUIBehaviour
{
    private const float BarHeight = 110;

    private static readonly Skin _black = new(new Layer(Color.Hex(0x120A08)));

    private readonly Widget _top = new() { AnchorMin = new(0, 0), AnchorMax = new(1, 0), Pivot = new(0.5f, 0), H = BarHeight, Skin = _black };
    private readonly Widget _bottom = new() { AnchorMin = new(0, 1), AnchorMax = new(1, 1), Pivot = new(0.5f, 1), H = BarHeight, Skin = _black };
    private readonly TavroObjectUIShowAndHide _topBar, _bottomBar;

    public static TavroCinematicMgr? core { get => field.Live(); private set; }

    public TavroCinematicMgr()
    {
        // Each bar hides by its own height beyond its edge: the top one at y = -110, the bottom
        // one at +110.
        _topBar = new(_top) { animateAnchorPos = true, hideAnchorPos = new(0, -BarHeight) };
        _bottomBar = new(_bottom) { animateAnchorPos = true, hideAnchorPos = new(0, BarHeight) };
    }

    /// <summary>Held long enough, it ends the scene.</summary>
    public TavroUISkipEvent Skip { get; } = new() { At = At.BottomRight, Pos = new(-60, -60) };

    public bool HasBars { get; private set; }

    /// <summary>Over the dark picture of a cutscene: it can be left from there, too.</summary>
    protected override Widget Layout() => new Screen { Order = UIKit.CoverOrder + 2, Children = { _top, _bottom, Skip } };

    protected override void OnWake()
    {
        base.OnWake();
        core = this;
        TavroWorldNews.SkipOffered.Add(this, player =>
        {
            if (player != null)
                Skip.Activate(player);
            else
                Skip.Deactivate();
        });
        TavroWorldNews.SceneBrokenOff.Add(this, DeactivateBlackBarMode);
        _topBar.SnapToHide();
        _bottomBar.SnapToHide();
        (_top.Active, _bottom.Active) = (false, false);
    }

    protected override void OnUpdate()
    {
        // A finished hold stays finished until the next Activate, so this can call SkipEvent on
        // several updates in a row.
        if (Skip.IsCompleted)
            TavroGameEventMgr.core?.SkipEvent();
    }

    public void ActivateBlackBarMode()
    {
        HasBars = true;
        _top.Active = true;
        _bottom.Active = true;
        _topBar.Show();
        _bottomBar.Show();
    }

    public void DeactivateBlackBarMode()
    {
        if (!HasBars)
            return;
        HasBars = false;
        _topBar.Hide();
        // HasBars is read when the slide ends, not when it starts: bars called back meanwhile stay
        // active.
        _bottomBar.Hide(() => (_top.Active, _bottom.Active) = (HasBars, HasBars));
    }
}
