using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Here a stray waits, once there is somebody who wakes it.</summary>
public sealed class TavroDungeonMonsterSpawner(string unit, int wave) : TavroBehaviour
{
    [Names<SOUnitData>] public string Unit { get; } = unit;

    /// <summary>1 for those who are there from the beginning; the next come when they are gone.</summary>
    public int Wave { get; } = wave;
}
