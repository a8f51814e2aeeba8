/*
 * Hands opening, closing, keys and the back key on to inner pages, which exist only once Layout
 * has run.
 */
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A page that has pages of its own, under a smaller row of tabs.</summary>
public sealed class PanelWithTabs(params IReadOnlyList<(string Term, string Icon, TavroMenuPanel Page)> pages) : TavroMenuPanel
{
    private PanelPages _pages = null!;

    /// <summary>
    /// The inner page writes the shared hint line during Opened; hints given here would overwrite
    /// it directly afterwards.
    /// </summary>
    public override (string, string)[]? Hints => null;

    protected override Widget Layout()
    {
        _pages = new(HintLine, ("MoveToLeftSubPanel", "MoveToRightSubPanel")) { Grow = 1 };
        _pages.Fill(player, [.. pages], isSmall: true);
        return new Column { Gap = 14, Children = { _pages.Tabs, _pages } };
    }

    public override void Opened() => _pages.Open(0);
    public override void Closed() => _pages.Close();
    public override void Update() => _pages.ReadKeys();
    /// <summary>
    /// Needs an open inner page: Current is null while the index is -1.
    /// </summary>
    public override bool GoBack() => _pages.Current!.GoBack();
    public override bool MayLeave() => _pages.Current!.MayLeave();
}
