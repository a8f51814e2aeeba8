namespace Tavro.Game;

/// <summary>A room or a corridor of a level.</summary>
public sealed class DungeonCell
{
    public GridArea Area { get; internal set; }

    /// <summary>What a room is for; a corridor is for nothing else.</summary>
    public TGC.DungeonSpecialArea Kind { get; internal set; }

    /// <summary>The rooms to which one can go from here, each through a corridor of its own. A corridor knows its two ends.</summary>
    public List<DungeonCell> Neighbours { get; } = [];

    /// <summary>A locked room is opened from another one, which can be reached before.</summary>
    public DungeonCell? OpenedFrom { get; internal set; }
}
