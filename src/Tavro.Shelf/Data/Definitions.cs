using System.Numerics;
using System.Runtime.CompilerServices;
using Tavro.Engine;
using Tavro.Engine.Audio;
using Tavro.Engine.UI;
using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>Something with a picture, found by its key.</summary>
public abstract class PicturedData<TKey>
{
    public TKey id = default!;
    [Names<Sprite>] public string icon = "";
}

// ---- fields of work that the game does not have
public sealed class SOFishData : PicturedData<string>
{
    public string fishName = "";
    public string fishDesc = "";
    public Template? fishTransform;
}

/// <summary>Which fish bite there.</summary>
public sealed class SOIslandFishingAreaData : PicturedData<string>
{
    public SOFishData[] fishSOData = [];
}

public sealed class SOCalendarData : PicturedData<string>;
public sealed class SODailyScheduleData : PicturedData<string>;
public sealed class SOGameEventData : PicturedData<string>;

/// <summary>What players read while they wait, from a level, a chapter or a building on.</summary>
public sealed class SOGameLoadingTips : PicturedData<string>
{
    public string[] tips = [];
    public bool unlockWithPlayerLevel = true;
    public int unlockAtLevel;
    public bool unlockWithStageProgression;
    public int unlockAtStageChapter;
    public int unlockAtStageLevel;
    public bool unlockWithPlacedBuilding;
    public string buildingID = "";
}

// ---- units
public sealed class SOClassesData : PicturedData<Vocabulary.TGC.UnitClass>
{
    public Vocabulary.TGC.UnitClass baseClass;
    public int formationIndex;
    public Color color = Color.White;
}

public sealed class SOPersonalityData : PicturedData<TGC.Personality>
{
    public Color color = Color.White;
}

public sealed class SOEmoticonData : PicturedData<TGC.Emoticon>;

public sealed class SOGestureData : PicturedData<string>
{
    [Names<Cue>] public string maleCue = "";
    [Names<Cue>] public string femaleCue = "";
}

/// <summary>What a unit can become, and what that takes.</summary>
public sealed class TavroUnitUpgradeData
{
    public SOUnitData? advancementTo;
    public TavroMaterialData[] requirements = [];
}

// ---- items
public sealed class SOArmorData : PicturedData<string>;

/// <summary>How far equipment of a grade can be improved, and with what.</summary>
public sealed class SOGradeData : PicturedData<TGC.GradeTier>
{
    public Color color = Color.White;
    public int maxLevel;
    public int rebirthRequirementLevel;
    public TavroMaterialData[] weaponUpgradeMaterials = [];
    public TavroMaterialData[] armorUpgradeMaterials = [];
}

/// <summary>Some of an item, for a price of its own.</summary>
public sealed class TavroMaterialShopData : TavroMaterialData
{
    public TavroMaterialData? price;
}

// ---- buildings
public sealed class SOBuildingData : PicturedData<string>
{
    public string buildingName = "";
    public string buildingDesc = "";
    public Vector2 dimension;
    public bool generateResourcesAndPayout = true;
    public SOSkillData[] skills = [];
    public TavroBuildingUpgradeData[] upgradeData = [];
    [Names<Sprite>] public string shopSprite = "";
    public float shopImgScale = 1;
    public Vector3 buildingDisplayOffset;
    public Vector3 buildingStoreDisplayOffset;
}

/// <summary>The database: buildings as things of their own. Those that are placed have their levels in <see cref="SOInteractableObjectData"/>.</summary>
public static class SOGameDatabaseBuildings
{
    private static readonly ConditionalWeakTable<SOGameDatabase, Definitions<string, SOBuildingData>> _buildings = [];

    extension(SOGameDatabase database)
    {
        public Definitions<string, SOBuildingData> allBuildingData => _buildings.GetValue(database, static _ => new(building => building.id));
        public SOBuildingData? GetBuildingData(string id) => database.allBuildingData.Find(id);
    }
}
