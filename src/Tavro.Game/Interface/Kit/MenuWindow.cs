using System.Numerics;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>The window of every menu: one page under its name, or several under a row of tabs, and the line of hints.</summary>
public sealed class MenuWindow : Column
{
    /// <summary>As large as a window gets.</summary>
    public static readonly Vector2 Book = new(1500, 900);

    private readonly Column _tabPlace = new() { Self = Place.Center };
    private readonly Label _title = UIKit.Title("");
    private readonly Widget _pagePlace = new() { Grow = 1 };
    private readonly List<(MenuPage Page, Widget Place)> _pages = [];
    private readonly Widget _sign;
    private readonly TavroGamePadUIHintGroup _hints = new() { IsHiddenByQuestions = true };
    private TavroPlayer _player = null!;
    private TavroTabList? _tabs;
    private int _first, _shown = -1;

    public MenuWindow()
    {
        Gap = -14;
        _sign = UIKit.Sign(_title, 60);
        Children.Add([_tabPlace, new Column { Grow = 1, Skin = Theme.Window, Pad = new(40, 34, 40, 28), Gap = 18, CatchesPointer = true, Children = { _sign, _pagePlace, _hints } }]);
    }

    /// <summary>The page that is open now; -1 when there is none.</summary>
    public int selectedTabIndex => _shown;

    public bool HasTabs => _tabs != null;

    private MenuPage? Current => _shown < 0 ? null : _pages[_shown].Page;

    /// <param name="first">The page that is open at the beginning.</param>
    public void Fill(TavroPlayer player, int first, params ReadOnlySpan<(string Term, string Icon, MenuPage Page)> pages)
    {
        _player = player;
        _pages.Clear();
        Sheet.Fill(_tabPlace);
        Sheet.Fill(_pagePlace);
        var tabs = new (string, string, Widget)[pages.Length];
        for (int i = 0; i < pages.Length; i++)
        {
            var (term, icon, page) = pages[i];
            (page.player, page.HintLine) = (player, _hints);
            var place = new Widget { At = At.Fill };
            _pages.Add((page, place));
            _pagePlace.Children.Add(place);
            tabs[i] = (term, icon, place);
        }
        (_sign.Active, _tabPlace.Active, _title.Term, _first, _tabs) = (pages.Length == 1, pages.Length > 1, pages[0].Term, first, null);
        if (pages.Length == 1)
            return;
        _tabs = new(("MoveToLeftPanel", "MoveToRightPanel"), tabs) { Changed = (_, index) => OpenPage(index), MayChange = () => Current?.MayLeave() != false };
        _tabPlace.Children.Add(_tabs);
    }

    public void Open()
    {
        if (_tabs == null)
            OpenPage(0);
        else
            _tabs.Open(_player, _first);
    }

    public void Close()
    {
        if (_tabs == null)
            OpenPage(-1);
        else
            _tabs.Close();
    }

    /// <summary>Called each step in which the keys are meant for this menu.</summary>
    public void ReadKeys()
    {
        _tabs?.ReadKeys(_player.baseInput);
        Current?.Update();
    }

    /// <summary>The back key: what lies on top closes first. True when that is the menu itself.</summary>
    public bool MayClose() => Current is { } page && !page.GoBack() && page.MayLeave();

    private void OpenPage(int index)
    {
        Current?.Closed();
        _shown = index;
        if (Current is not { } page)
            return;
        if (page.Root.Parent != _pages[index].Place)
        {
            page.Root.At = At.Fill;
            Sheet.Fill(_pages[index].Place, page.Root);
        }
        page.Opened();
        if (page.Hints is { } hints)
            _hints.Show(_player, [.. hints, ("Close", "BackClose")]);
    }
}
