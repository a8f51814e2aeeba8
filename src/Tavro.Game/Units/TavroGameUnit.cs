using Tavro.Engine;
using Tavro.Engine.Physics;

namespace Tavro.Game;

/// <summary>Who a unit is and on whose side it stands: its data says it, and its category.</summary>
public abstract class TavroGameUnit : TavroBehaviour
{
    public SOUnitData? unitSOData { get; set; }
    public SOUnitCategoryData? categorySOData => unitSOData?.basicInfoData?.unitCategoryData;
    public SOUnitAnimationData? animationSOData => unitSOData?.animationData;

    /// <summary>Which weapons and tools can hit it.</summary>
    public SOIslandObjectData? islandObjectSOData => unitSOData?.basicInfoData?.islandObjectData;

    public bool isEnemy => categorySOData is { isEnemy: true };
    public bool isBossEnemy => categorySOData is { isBossEnemy: true };
    public bool isDummyTarget => categorySOData is { isDummyTarget: true };
    public bool isStaticObject => categorySOData is { isStaticObject: true };
    public bool isStaticShooter => categorySOData is { isStaticShooter: true };

    /// <summary>Water, spikes and plates on the ground are nothing to it.</summary>
    public bool isFlying => unitSOData is { isFlying: true };

    /// <summary>Tags of those it helps, and of those it fights.</summary>
    public string allyTags { get; private set; } = "";
    public string allyTags2 { get; private set; } = "";
    public string enemyTags { get; private set; } = "";
    public string enemyTags2 { get; private set; } = "";

    /// <summary>The layers in which it looks for things.</summary>
    public uint scanLayerMask => categorySOData?.objectScanLayerMask ?? 0;

    public bool IsAlly(SceneObject other) => other.Tag.Length > 0 && (other.Tag == allyTags || other.Tag == allyTags2);
    public bool IsFoe(SceneObject other) => other.Tag.Length > 0 && (other.Tag == enemyTags || other.Tag == enemyTags2);

    /// <summary>Whether somebody is family: its own kind, or one named with it. Whoever knows of no family has none, not even his own kind.</summary>
    public bool IsFamily(SOUnitData unitData) =>
        unitSOData is { family: { } family } own && (unitData.id == own.id || Array.Exists(family, kin => kin.id == unitData.id));

    /// <summary>Tag, layer and sides. Nobody else sets them.</summary>
    protected void InitializeDataBasedOnUnitCategory(int playerIndex)
    {
        if (categorySOData is not { } category)
            return;
        TakeSide(category.tag, category.allyTags, category.allyTags2, category.enemyTags, category.enemyTags2);
        if (category.layer.Length > 0)
            Object.SetLayer(Layers.Named(category.layer), includeChildren: false);
        if (!TavroGameData.PVP_MODE_ACTIVE)
            return;
        // Two players against each other, and the strays against both.
        var (one, two, strays) = (SOGameConfig.core.TAG_PVP_TEAM_1, SOGameConfig.core.TAG_PVP_TEAM_2, SOGameConfig.core.TAG_ENEMY);
        if (category.isLocalPlayer && playerIndex is 0 or 1)
        {
            var (own, other) = playerIndex == 0 ? (one, two) : (two, one);
            TakeSide(own, own, own, other, strays);
        }
        else if (category.isEnemy || category.isBossEnemy)
            TakeSide(strays, strays, strays, one, two);
    }

    private void TakeSide(string tag, string ally, string ally2, string enemy, string enemy2)
    {
        Object.Tag = tag;
        allyTags = ally;
        allyTags2 = ally2;
        enemyTags = enemy;
        enemyTags2 = enemy2;
    }
}
