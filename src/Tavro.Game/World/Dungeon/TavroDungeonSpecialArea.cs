using System.Numerics;

namespace Tavro.Game;

/// <summary>A room that does something when players come in; what that is depends on its kind.</summary>
public sealed class TavroDungeonSpecialArea(TGC.DungeonSpecialArea type) : TavroBehaviour
{
    public TGC.DungeonSpecialArea type { get; } = type;

    /// <summary>Its floor.</summary>
    public required (Vector2 Min, Vector2 Max) Bounds { get; init; }

    /// <summary>Where its strays wait.</summary>
    public IEnumerable<TavroDungeonStrayPlace> Places => Object.Children.Select(static child => child.Find<TavroDungeonStrayPlace>()).OfType<TavroDungeonStrayPlace>();
}
