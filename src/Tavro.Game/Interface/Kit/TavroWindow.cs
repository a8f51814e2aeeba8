using System.Numerics;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>The window of every menu: one page under its name, or several under a row of tabs, and the line of hints.</summary>
public sealed class TavroWindow : Column
{
    /// <summary>As large as a window gets.</summary>
    public static readonly Vector2 Book = new(1500, 900);

    private readonly Column _tabPlace = new() { Self = Place.Center };
    private readonly Label _title = UIKit.Title("");
    private readonly Widget _sign;
    private readonly PanelPages _pages;
    private int _first;

    public TavroWindow()
    {
        Gap = -14;
        _sign = UIKit.Sign(_title, 60);
        var hints = new TavroGamePadUIHintGroup { IsHiddenByQuestions = true };
        var hintPlace = new SteadyBox { Children = { hints } };
        _pages = new(hints, ("MoveToLeftPanel", "MoveToRightPanel")) { Grow = 1, Changed = hintPlace.Reset };
        Children.Add([
            _tabPlace,
            new Column { Grow = 1, Skin = Theme.Window, Pad = new(40, 34, 40, 28), Gap = 18, CatchesPointer = true, Children = { _sign, _pages, hintPlace } },
        ]);
    }

    /// <summary>The page that is open now; -1 when there is none.</summary>
    public int selectedTabIndex => _pages.selectedTabIndex;

    public bool HasTabs => _pages.Tabs != null;

    /// <param name="first">The page that is open at the beginning.</param>
    public void Fill(TavroPlayer player, int first, params ReadOnlySpan<(string Term, string Icon, TavroMenuPanel Page)> pages)
    {
        _pages.Fill(player, pages);
        Sheet.Fill(_tabPlace, _pages.Tabs);
        _sign.Active = !HasTabs;
        _tabPlace.Active = HasTabs;
        _title.Term = pages[0].Term;
        _first = first;
    }

    public void Open() => _pages.Open(_first);

    /// <summary>The page that is open now, with everything on it written anew.</summary>
    public void OpenAgain() => _pages.OpenPage(selectedTabIndex);

    public void Close() => _pages.Close();

    /// <summary>Called each step in which the keys are meant for this menu.</summary>
    public void ReadKeys() => _pages.ReadKeys();

    /// <summary>The back key: what lies on top closes first. True when that is the menu itself.</summary>
    public bool MayClose() => _pages.Current is { } page && !page.GoBack() && page.MayLeave();
}
