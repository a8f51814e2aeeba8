using System.Numerics;

namespace Tavro.Game;

/// <summary>A room of a level, by what it is for.</summary>
public class TavroDungeonSpecialArea(TGC.DungeonSpecialArea type) : TavroBehaviour
{
    /// <summary>So far inside nobody stands in the door when it shuts.</summary>
    private const float Doorstep = 1.5f;

    public TGC.DungeonSpecialArea type { get; } = type;

    /// <summary>Its floor.</summary>
    public required (Vector2 Min, Vector2 Max) Bounds { get; init; }

    /// <summary>Where its strays wait.</summary>
    public IEnumerable<TavroDungeonMonsterSpawner> Places =>
        Object.Children.Select(static child => child.Find<TavroDungeonMonsterSpawner>()).OfType<TavroDungeonMonsterSpawner>();

    /// <summary>A player who has come in.</summary>
    public TavroPlayer? FindGuest()
    {
        if (TavroDungeonMgr.core is not { IsDungeonLoadComplete: true } || TavroPlayerController.core is not { } controller)
            return null;
        foreach (var player in controller.players)
            if (player.character is { curState: not TGC.UnitState.Death, Object.Position: var place }
                && place.X > Bounds.Min.X + Doorstep && place.X < Bounds.Max.X - Doorstep
                && place.Z > Bounds.Min.Y + Doorstep && place.Z < Bounds.Max.Y - Doorstep)
                return player;
        return null;
    }
}
