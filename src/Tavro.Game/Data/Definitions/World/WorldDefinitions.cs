using System.Numerics;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Which tools can work a kind of island object.</summary>
public sealed class SOIslandObjectData
{
    public TGC.IslandObjectType id;
    public TGC.WeaponBase[] interactableWeapon = [];
    public TGC.ItemSubCategory interactableSubCategory = TGC.ItemSubCategory.All;

    /// <summary>An empty list means none, unlike that of a skill.</summary>
    public bool IsInteractableByWeaponBase(TGC.WeaponBase weaponBase, TGC.ItemSubCategory weaponSubCategory)
    {
        if (interactableWeapon.Length == 0 || !SOItemData.IsSameSubCategory(interactableSubCategory, weaponSubCategory))
            return false;
        return weaponBase == TGC.WeaponBase.All || interactableWeapon.Contains(weaponBase) || interactableWeapon.Contains(TGC.WeaponBase.All);
    }
}

/// <summary>What a spawner may bring: a unit or an object, with a chance in percent.</summary>
public sealed class TavroIslandSpawnerObjectData
{
    public IDefinition? item;
    public int quantity;
    public int percentage;
    public bool randomizeValue;
}

/// <summary>A plant or rock that grows wild.</summary>
public sealed class SOVegetationData : IDefinition
{
    public string id = "";
    public bool isGrowing;

    /// <summary>In days.</summary>
    public float growTime;

    /// <summary>One of these is picked when it appears.</summary>
    public SOInteractableObjectData[] vegInteractableSOData = [];

    string IDefinition.Id => id;
}

/// <summary>A marker on the minimap.</summary>
public sealed class SOMinimapIndicatorData
{
    public TGC.MinimapIndicator id;
    public string icon = "";
    public Color tintColor = Color.White;
    public Vector3 iconScale = Vector3.One;

    /// <summary>Shown only within this distance of the map's centre; -1 always.</summary>
    public float hideIconDistance = -1;
}

/// <summary>What the generated levels of an island consist of.</summary>
public sealed class SODungeonData : IDefinition
{
    public string id = "";
    public SODungeonSpecialAreaData? spawnArea;
    public SODungeonSpecialAreaData? bossArea;
    public SODungeonSpecialAreaData[] monsterArea = [];
    public SODungeonSpecialAreaData[] monsterLockedRoomArea = [];
    public SODungeonSpecialAreaData[] resourceArea = [];
    public SODungeonSpecialAreaData[] chestArea = [];
    public SODungeonSpecialAreaData[] eventArea = [];
    public string bossBGMCue = "";

    string IDefinition.Id => id;
}

public sealed class SODungeonSpecialAreaData : IDefinition
{
    public string id = "";
    public TGC.DungeonSpecialArea areaType;
    public string musicWhenTriggered = "";
    public bool gatherAllPlayerWhenTriggered;

    string IDefinition.Id => id;
}
