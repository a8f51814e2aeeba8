using Tavro.Engine;

namespace Tavro.Game;

/// <summary>One level of a building or object; the first is level 1.</summary>
public sealed class TavroBuildingUpgradeData
{
    public int level;

    /// <summary>Between payouts.</summary>
    public float restockTime;

    /// <summary>How long it takes to reach this level.</summary>
    public float upgradeTime;
    public Template? buildingObject;

    /// <summary>What a payout yields, or what it leaves behind when it is broken.</summary>
    public TavroMaterialData[] drops = [];
}
