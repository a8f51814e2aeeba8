using System.Numerics;
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>The map of the world, for all who play: time stands still while somebody looks at it.</summary>
public sealed class TavroMenuAdvanceWorldMap : TavroMenu
{
    private readonly (string, string, TavroMenuPanel)[] _pages;

    public TavroMenuAdvanceWorldMap() => _pages = [("Menu/World", "map", worldMapPanel)];

    public static TavroMenuAdvanceWorldMap? core { get => field.Live(); internal set; }

    public TavroPanelAdvanceWorldMap worldMapPanel { get; } = new();

    protected override float ClosingGuard => 0.5f;
    protected override Vector2 MostSize => new(1800, 1000);
    protected override ReadOnlySpan<(string Term, string Icon, TavroMenuPanel Page)> Pages => _pages;
}
