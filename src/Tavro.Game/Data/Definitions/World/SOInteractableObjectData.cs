using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Audio;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Something on an island that can be used, hit or placed.</summary>
public sealed class SOInteractableObjectData : IDefinition
{
    public string id = "";

    /// <summary>The item that places it.</summary>
    public SOItemData? itemData;

    /// <summary>Its object kind.</summary>
    public SOIslandObjectData? islandObjectData;

    /// <summary>The prompt icons over it.</summary>
    public bool hasIndicator;

    [Names<Sprite>] public string indicatorIcon = "";

    /// <summary>Over a place where it could stand, and over one that is locked.</summary>
    [Names<Sprite>] public string brokenIcon = "";

    [Names<Sprite>] public string lockedIcon = "";

    /// <summary>Its category (Farm_Plot, House, Chest, Sellingbox, Shop, Teleporter, ...).</summary>
    public TGC.IslandObjectCategory buildingCategory;

    /// <summary>Slots of a chest or selling box.</summary>
    public int availableSlots = 15;

    /// <summary>For a farm plot: days without a crop after which it is removed.</summary>
    public int autoDestroyDayCount = 3;

    /// <summary>Its minimap marker.</summary>
    public SOMinimapIndicatorData? minimapIndicatorData;

    /// <summary>Its levels, entry 0 being level 1.</summary>
    public TavroBuildingUpgradeData[] upgradeData = [];

    public int maxHP;

    /// <summary>Shakes when hit, and by how many degrees on each axis.</summary>
    public bool IsShakingAfterGotHit;

    public Vector3 shakePower = new(3, 3, 0);

    /// <summary>Falls over when destroyed.</summary>
    public bool IsFallingOnDestroy;

    /// <summary>Hit effect and sound.</summary>
    public Template? hitVFX;

    public Vector3 hitVFXOffset;
    [Names<Cue>] public string hitCue = "";

    /// <summary>Destruction sounds and effect.</summary>
    [Names<Cue>] public string destroyingCue = "";

    [Names<Cue>] public string destroyedCue = "";
    public Template? destroyedVFX;
    public Vector3 destroyedVFXOffset;

    string IDefinition.Id => id;

    public TGC.IslandObjectType IslandObjectType => islandObjectData?.id ?? TGC.IslandObjectType.Misc;

    public bool IsBuilding() => IslandObjectType == TGC.IslandObjectType.Building;
    public bool IsStaticLoot() => IslandObjectType == TGC.IslandObjectType.StaticLoot;
    public bool HasSlots() => buildingCategory is TGC.IslandObjectCategory.Sellingbox or TGC.IslandObjectCategory.Chest;
}
