namespace Tavro.Game;

/// <summary>What a room looks like. Each island brings its own.</summary>
public abstract record DungeonTheme;

/// <summary>Gives everything within its bounds a look of its own.</summary>
public sealed class DungeonThemeVolume(DungeonGenerator dungeon, DungeonTheme theme) : TavroBehaviour
{
    public DungeonGenerator Dungeon { get; } = dungeon;
    public DungeonTheme Theme { get; } = theme;
}
