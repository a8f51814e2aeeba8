/*
 * Describes generated levels as data: a dungeon refers to one area for the spawn, one for the boss
 * and five pools of others, while each area holds its own kind and music.
 */
using Tavro.Engine;
using Tavro.Engine.Audio;

namespace Tavro.Game;

/// <summary>What the generated levels of an island consist of.</summary>
public sealed class SODungeonData : IDefinition
{
    public string id = "";
    /// <summary>
    /// This and the boss area are null until set, while the pools start as empty arrays.
    /// </summary>
    public SODungeonSpecialAreaData? spawnArea;
    public SODungeonSpecialAreaData? bossArea;
    public SODungeonSpecialAreaData[] monsterArea = [];
    public SODungeonSpecialAreaData[] monsterLockedRoomArea = [];
    public SODungeonSpecialAreaData[] resourceArea = [];
    public SODungeonSpecialAreaData[] chestArea = [];
    public SODungeonSpecialAreaData[] eventArea = [];
    [Names<Cue>] public string bossBGMCue = "";

    string IDefinition.Id => id;
}

public sealed class SODungeonSpecialAreaData : IDefinition
{
    public string id = "";
    public TGC.DungeonSpecialArea areaType;
    [Names<Cue>] public string musicWhenTriggered = "";
    public bool gatherAllPlayerWhenTriggered;

    string IDefinition.Id => id;
}
