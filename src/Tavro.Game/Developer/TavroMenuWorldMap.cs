using System.Numerics;
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>
/// Maps for developers: every island, found or not, and everything that stands on this one. What is chosen there is where the players are next.
/// </summary>
public sealed class TavroMenuWorldMap : TavroMenu
{
    private readonly (string, string, TavroMenuPanel)[] _pages =
        [("Menu/World", "map", new TavroPanelWorldMap()), ("Menu/Map", "flag", new TavroPanelMiniMap())];

    public static TavroMenuWorldMap? core { get => field.Live(); internal set; }

    protected override float ClosingGuard => 0.5f;
    protected override Vector2 MostSize => new(1800, 1000);
    protected override ReadOnlySpan<(string Term, string Icon, TavroMenuPanel Page)> Pages => _pages;
}
