using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A piece of ground with cells for fields and buildings.</summary>
public sealed class SOIslandStructureAreaData : IDefinition
{
    public string id = "";
    [Names<Sprite>] public string icon = "";

    /// <summary>It has cells. Without them nothing is tilled, built or grown there.</summary>
    public bool hasArea;

    /// <summary>Players may place objects in it.</summary>
    public bool canPlaceInteractableObject;

    /// <summary>What tilling a cell may turn up: one entry drawn at random, kept when a roll from 0 to 99.9 is at most its chance.</summary>
    public TavroMaterialLootsData[] hoeLoots = [];

    /// <summary>Vegetation grows in the area by itself.</summary>
    public bool spawnVegetation;

    /// <summary>Days between vegetation spawns.</summary>
    public int spawnCycleInDays = 1;

    /// <summary>Most vegetation spawned per cycle.</summary>
    public int maxSpawnedPerDay = 1;

    /// <summary>Days before the first spawn; stored in the area's save record at a new game.</summary>
    public int startDayOffset;

    /// <summary>What may grow.</summary>
    public VegetationData[] vegetationData = [];

    string IDefinition.Id => id;

    public sealed class VegetationData
    {
        public SOVegetationData? vegetationSOData;

        /// <summary>The chance in percent.</summary>
        public int percentage;

        /// <summary>It wants its cell for itself. Beside others something else may grow at the same time.</summary>
        public bool consumeOnSpawn = true;
    }
}
