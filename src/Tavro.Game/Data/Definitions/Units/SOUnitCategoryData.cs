using Tavro.Engine;
using Tavro.Engine.Physics;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>What all units of a category share.</summary>
[NamesNothing]
public sealed class SOUnitCategoryData
{
    public TGC.UnitCategory id;
    [Names<Sprite>] public string icon = "";

    /// <summary>What kind of unit this category is.</summary>
    public bool isEnemy;

    public bool isLocalPlayer;
    public bool isBossEnemy;
    public bool isDummyTarget;
    public bool isStaticShooter;

    /// <summary>A thing that can be hit, and does nothing itself.</summary>
    public bool isStaticObject;

    /// <summary>The unit's name is shown over it.</summary>
    public bool displayName = true;

    /// <summary>Scene tags of its allies.</summary>
    public string allyTags = "Player";

    public string allyTags2 = "NPC";

    /// <summary>Scene tags of its enemies.</summary>
    public string enemyTags = "Enemies";

    public string enemyTags2 = "Enemies";

    /// <summary>Layer and tag given to the unit.</summary>
    public string layer = "";

    public string tag = "";

    /// <summary>Layers the unit scans for objects.</summary>
    public uint objectScanLayerMask = Layers.Enemy.Mask | Layers.Player.Mask;

    /// <summary>Degrees that it turns in a step while it walks.</summary>
    public float rotationSpeed = 18;
}
