/*
 * Wraps the pause entries in a menu with a single page, made in the constructor because the panel
 * needs this menu and a field initializer cannot refer to it.
 */
using System.Numerics;
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>The pause: the world stands still until somebody chooses.</summary>
public sealed class TavroUIGamePauseSelection : TavroMenu
{
    private readonly (string, string, TavroMenuPanel)[] _pages;

    public TavroUIGamePauseSelection() => _pages = [("Menu/Paused", "", new TavroPanelPauseSelection(this))];

    public static TavroUIGamePauseSelection? core { get => field.Live(); internal set; }

    protected override float ClosingGuard => 0.5f;
    protected override Vector2 MostSize => new(580, 640);
    protected override ReadOnlySpan<(string Term, string Icon, TavroMenuPanel Page)> Pages => _pages;
}
