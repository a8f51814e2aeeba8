/*
 * Keeps a list of pages, each with its own place in the window, and lets one of them be open at a
 * time. Show has to run before Opened, because it fills that list and decides whether there are
 * tabs. From then on a page is changed through OpenPage, called directly for a single page and by
 * the tabs for several. Keys and the way back go to the page that is open.
 */
using System.Numerics;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A window with one page under its name, or with several under a row of tabs.</summary>
public class TavroMenuPages : TavroPlayerMenu
{
    private readonly Column _tabPlace = new() { Self = Place.Center };
    private readonly Label _title = UIKit.Title("");
    private readonly Widget _pagePlace = new() { Grow = 1 };
    private readonly List<(MenuPage Page, Widget Place)> _pages = [];
    private Widget _sign = null!;
    private TavroTabs? _tabs;
    private int _first, _shown = -1;

    /// <summary>A wide book for one, a tall page each for two.</summary>
    protected override Vector2 MostSize => TavroGameData.TOTAL_PLAYER < 2 ? new(1500, 900) : new(1000, 1000);

    /// <summary>The page that is open now; -1 when there is none.</summary>
    public int selectedTabIndex => _shown;

    private MenuPage? Current => _shown < 0 ? null : _pages[_shown].Page;

    protected override Widget Body()
    {
        _title.Color = Theme.Cream;
        // The margin of -60 against the window's upper pad of 34 lifts the sign 26 above the
        // window's edge.
        _sign = new Row { Self = Place.Center, Skin = Theme.Sign, Pad = new(38, 6, 38, 8), Margin = new(0, -60, 0, -4), Children = { _title } };
        var window = new Column { Grow = 1, Skin = Theme.Window, Pad = new(40, 34, 40, 28), Gap = 18, CatchesPointer = true, Children = { _sign, _pagePlace, Hints } };
        return new Column { Gap = -14, Children = { _tabPlace, window } };
    }

    public void Show(string title, MenuPage page) => Show(0, (title, "", page));

    /// <param name="first">The page that is open at the beginning.</param>
    public void Show(int first, params ReadOnlySpan<(string Term, string Icon, MenuPage Page)> pages)
    {
        // Reading Root has the layout built first: _sign is null until Body has run, and it is
        // used below.
        _ = Root;
        _pages.Clear();
        Sheet.Fill(_tabPlace);
        Sheet.Fill(_pagePlace);
        var tabs = new (string, string, Widget)[pages.Length];
        for (int i = 0; i < pages.Length; i++)
        {
            var (term, icon, page) = pages[i];
            (page.player, page.HintLine) = (player, Hints);
            var place = new Widget { At = At.Fill };
            _pages.Add((page, place));
            _pagePlace.Children.Add(place);
            tabs[i] = (term, icon, place);
        }
        (_sign.Active, _tabPlace.Active, _title.Term, _first, _tabs) = (pages.Length == 1, pages.Length > 1, pages[0].Term, first, null);
        // _tabs stays null for a single page, and the other methods tell by that which way to go.
        if (pages.Length == 1)
            return;
        // With no page open, MayLeave gives null, which is not false, so the first page can open.
        _tabs = new(("MoveToLeftPanel", "MoveToRightPanel"), tabs) { Changed = (_, index) => OpenPage(index), MayChange = () => Current?.MayLeave() != false };
        _tabPlace.Children.Add(_tabs);
    }

    protected override void Opened()
    {
        if (_tabs == null)
            OpenPage(0);
        else
            _tabs.Open(player, _first);
    }

    protected override void Closed()
    {
        if (_tabs == null)
            OpenPage(-1);
        else
            _tabs.Close();
    }

    protected override void ReadKeys()
    {
        _tabs?.ReadKeys(player.baseInput);
        Current?.Update();
        if (_tabs != null && player.baseInput.KeyDown("OpenMenu"))
            GoBack();
    }

    /// <summary>What lies on top closes first.</summary>
    public override void GoBack()
    {
        // The page is asked to go back first; only if it had nothing to close, and may be left,
        // does the menu close.
        if (Current is { } page && !page.GoBack() && page.MayLeave())
            Deactivate();
    }

    private void OpenPage(int index)
    {
        // Before _shown changes, since Current reads it; -1 only closes.
        Current?.Closed();
        _shown = index;
        if (Current is not { } page)
            return;
        // A page's widgets are put in place when it is first opened here, not in Show.
        if (page.Root.Parent != _pages[index].Place)
        {
            page.Root.At = At.Fill;
            Sheet.Fill(_pages[index].Place, page.Root);
        }
        page.Opened();
        if (page.Hints is { } hints)
            Hints.Show(player, [.. hints, ("Close", "BackClose")]);
    }
}
