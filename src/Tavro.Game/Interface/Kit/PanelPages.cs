using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Pages of which one is open, and the tabs that change them if there are several.</summary>
/// <param name="hints">The line that every page writes while it is open.</param>
/// <param name="keys">The actions that go to the page before and after.</param>
public sealed class PanelPages(TavroGamePadUIHintGroup hints, (string Left, string Right) keys) : Widget
{
    private readonly List<(TavroMenuPanel Panel, Widget Place)> _pages = [];
    private TavroPlayer _player = null!;

    /// <summary>Null when there is one page only.</summary>
    public TavroTabList? Tabs { get; private set; }

    /// <summary>The page that is open now; -1 when there is none.</summary>
    public int selectedTabIndex { get; private set; } = -1;

    /// <summary>Another page comes.</summary>
    public Action? Changed { get; init; }

    public TavroMenuPanel? Current => selectedTabIndex < 0 ? null : _pages[selectedTabIndex].Panel;

    /// <param name="isSmall">The tabs stand on a page, not on a window.</param>
    public void Fill(TavroPlayer player, ReadOnlySpan<(string Term, string Icon, TavroMenuPanel Page)> pages, bool isSmall = false)
    {
        _player = player;
        _pages.Clear();
        Sheet.Fill(this);
        var tabs = new (string, string, Widget)[pages.Length];
        for (int i = 0; i < pages.Length; i++)
        {
            var (term, icon, panel) = pages[i];
            panel.player = player;
            panel.HintLine = hints;
            var place = new Widget { At = At.Fill };
            _pages.Add((panel, place));
            Children.Add(place);
            tabs[i] = (term, icon, place);
        }
        Tabs = pages.Length == 1 ? null : new(keys, isSmall, tabs) { Changed = (_, index) => OpenPage(index), MayChange = () => Current?.MayLeave() != false };
    }

    public void Open(int first)
    {
        if (Tabs == null)
            OpenPage(0);
        else
            Tabs.Open(_player, first);
    }

    public void Close()
    {
        if (Tabs == null)
            OpenPage(-1);
        else
            Tabs.Close();
    }

    public void ReadKeys()
    {
        Tabs?.ReadKeys(_player.baseInput);
        Current?.Update();
    }

    public void OpenPage(int index)
    {
        Current?.Closed();
        selectedTabIndex = index;
        if (Current is not { } panel)
            return;
        Changed?.Invoke();
        if (panel.Root.Parent != _pages[index].Place)
        {
            panel.Root.At = At.Fill;
            Sheet.Fill(_pages[index].Place, panel.Root);
        }
        panel.Opened();
        if (panel.Hints is { } own)
            hints.Show(_player, [.. own, ("Close", "BackClose")]);
    }
}
