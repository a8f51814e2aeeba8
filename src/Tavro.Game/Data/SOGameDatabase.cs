/*
 * Holds the game's definitions in separate typed lists and finds one by its id, enum-like value or
 * gamepad key. A list keeps its items twice: in a List for authored order and in a Dictionary for
 * lookup. Add fills both, while Find, which the Get methods here go through, reads only the
 * Dictionary. Code reaches the database through core, which has to be assigned before it is first
 * read. All gathers the lists by reflection over the public properties, so a new public
 * Definitions property joins it without further registration, and IDefinitions lets a checker walk
 * them without knowing their types.
 */
using System.Collections;

namespace Tavro.Game;

/// <summary>All definitions that are found by their key. Of two with the same key the first counts.</summary>
public sealed class SOGameDatabase
{
    private static SOGameDatabase? _core;

    /// <summary>The one of this game; set when its data is made.</summary>
    public static SOGameDatabase core
    {
        // Reading before the assignment throws instead of giving null, so callers need no null
        // check. Assigning again replaces the database for later reads.
        get => _core ?? throw new InvalidOperationException("The game's data has not been made yet.");
        set => _core = value;
    }

    /// <summary>
    /// Quests and achievements share a type but not a list, so the same id may stand in both
    /// without a clash, and a lookup in one never finds an entry of the other.
    /// </summary>
    public Definitions<string, SOObjectiveData> allObjectiveData { get; } = new(item => item.id);
    public Definitions<string, SOObjectiveData> allAchievementData { get; } = new(item => item.id);
    public Definitions<string, SOItemData> allItemData { get; } = new(item => item.id);
    public Definitions<TGC.UnitAttributes, SOAttributesData> allAttributesData { get; } = new(item => item.id);
    public Definitions<string, SOSkillData> allSkillData { get; } = new(item => item.id);
    public Definitions<string, SOIslandData> allIslandData { get; } = new(item => item.id);
    public Definitions<string, SOIslandStructureAreaData> allIslandStructureAreaData { get; } = new(item => item.id);
    public Definitions<string, SOFarmSeedData> allFarmSeedData { get; } = new(item => item.id);
    public Definitions<string, SOColorPaletteData> allColorPalette { get; } = new(item => item.id);
    public Definitions<string, SOInteractableObjectData> allInteractableObjectData { get; } = new(item => item.id);
    /// <summary>
    /// The key here is gamepadKey, not an id as in the other lists.
    /// </summary>
    public Definitions<string, SORemapGamepadKeyData> allRemapGamepadKeyData { get; } = new(item => item.gamepadKey);
    public Definitions<string, SOShopData> allShopData { get; } = new(item => item.id);
    public Definitions<string, SOProficiencyData> allProficiencyData { get; } = new(item => item.id);
    public Definitions<string, SOVegetationData> allVegetationData { get; } = new(item => item.id);
    public Definitions<string, SOPlayerSkinData> allPlayerSkinData { get; } = new(item => item.id);
    public Definitions<string, SOHairData> allHairData { get; } = new(item => item.id);
    public Definitions<string, SOMuseumData> allMuseumData { get; } = new(item => item.id);
    public Definitions<string, SOQuestHunterData> allQuestHunterData { get; } = new(item => item.id);
    public Definitions<TGC.ItemSubCategory, SOEquipmentPotentialAttributesData> allEquipmentPotentialAttributesData { get; } = new(item => item.id);
    public Definitions<string, SOUnitData> allUnitData { get; } = new(item => item.id);
    public Definitions<string, SOUnitBasicInfoData> allUnitBasicInfoData { get; } = new(item => item.id);
    public Definitions<TGC.SkillCategory, SOSkillCategoryData> allSkillCategoryData { get; } = new(item => item.id);
    public Definitions<string, SOStatusEffectData> allStatusEffectData { get; } = new(item => item.id);
    public Definitions<string, SOGameDLCData> allGameDLCData { get; } = new(item => item.id);

    /// <summary>All lists, for whoever checks them.</summary>
    public IEnumerable<IDefinitions> All => GetType()
        .GetProperties()
        .Where(list => list.PropertyType.IsAssignableTo(typeof(IDefinitions)))
        .Select(list => (IDefinitions)list.GetValue(this)!);

    public SOItemData? GetItemData(string id) => allItemData.Find(id);

    /// <summary>The items of these ids, with their quantities. What does not exist is left out.</summary>
    public IEnumerable<(SOItemData Item, int Quantity)> GetItems((string Item, int Quantity)[] rows)
    {
        // Being an iterator, this looks items up only while the caller enumerates. Rows are
        // neither merged nor sorted: ("a", 2), ("missing", 1), ("a", 3) gives item a with 2 and
        // then again with 3.
        foreach (var (id, quantity) in rows)
            if (GetItemData(id) is { } item)
                yield return (item, quantity);
    }

    /// <summary>Quests only.</summary>
    public SOObjectiveData? GetObjectiveData(string id) => allObjectiveData.Find(id);
    public SOObjectiveData? GetAchievementData(string id) => allAchievementData.Find(id);
    public SOSkillData? GetSkillData(string id) => allSkillData.Find(id);
    /// <summary>
    /// An unknown skill ends in null before GetLevelData is called, so null alone does not tell
    /// whether the skill or the level was missing.
    /// </summary>
    public SOSkillLevelData? GetSkillLevelData(string id, int level) => GetSkillData(id)?.GetLevelData(level);
    public SOSkillCategoryData? GetSkillCategoryData(TGC.SkillCategory category) => allSkillCategoryData.Find(category);
    public SOStatusEffectData? GetStatusEffectData(string id) => allStatusEffectData.Find(id);
    public SOAttributesData? GetAttributeData(TGC.UnitAttributes attribute) => allAttributesData.Find(attribute);

    public SOEquipmentPotentialAttributesData? GetEquipmentPotentialAttributesData(TGC.ItemSubCategory subCategory) =>
        allEquipmentPotentialAttributesData.Find(subCategory);

    public SOUnitData? GetUnitData(string id) => allUnitData.Find(id);
    public SOUnitBasicInfoData? GetUnitBasicInfoData(string id) => allUnitBasicInfoData.Find(id);
    public SOIslandData? GetIslandData(string id) => allIslandData.Find(id);
    public SOInteractableObjectData? GetInteractableObjectData(string id) => allInteractableObjectData.Find(id);
    public SOVegetationData? GetVegetationData(string id) => allVegetationData.Find(id);
    public SOIslandStructureAreaData? GetIslandStructureAreaData(string id) => allIslandStructureAreaData.Find(id);
    public SOFarmSeedData? GetFarmSeedData(string id) => allFarmSeedData.Find(id);
    public SOShopData? GetShopData(string id) => allShopData.Find(id);
    public SOMuseumData? GetMuseumData(string id) => allMuseumData.Find(id);
    public SOQuestHunterData? GetQuestHunterData(string id) => allQuestHunterData.Find(id);
    public SOProficiencyData? GetProficiencyData(string id) => allProficiencyData.Find(id);
    public SOPlayerSkinData? GetPlayerSkinData(string id) => allPlayerSkinData.Find(id);
    public SOColorPaletteData? GetColorPaletteData(string id) => allColorPalette.Find(id);
    public SOGameDLCData? GetGameDLCData(string id) => allGameDLCData.Find(id);
    public SORemapGamepadKeyData? GetRemapGamepadKeyData(string gamepadKey) => allRemapGamepadKeyData.Find(gamepadKey);
}

/// <summary>A list of definitions, whatever is in it.</summary>
public interface IDefinitions
{
    Type Kind { get; }
    IEnumerable<object> Items { get; }

    /// <summary>As they were authored: the same may come twice.</summary>
    IEnumerable<object> Keys { get; }
}

/// <summary>Definitions in the order they were authored, found by key.</summary>
public sealed class Definitions<TKey, T>(Func<T, TKey> key) : IReadOnlyList<T>, IDefinitions where TKey : notnull where T : class
{
    /// <summary>
    /// Holds what was added, duplicates included; indexing, counting and enumeration work on this
    /// list.
    /// </summary>
    private readonly List<T> _items = [];
    /// <summary>
    /// Holds only the first item of each key, so it can be smaller than _items.
    /// </summary>
    private readonly Dictionary<TKey, T> _byKey = [];

    public int Count => _items.Count;
    public T this[int index] => _items[index];

    public void Add(T item)
    {
        _items.Add(item);
        // The key is taken once, at this moment, so an item needs its final key before it is
        // added. TryAdd leaves an existing entry alone: after adding A and then B, both with key
        // "x", Count is 2 and Find("x") gives A, while B is reached only by index or enumeration.
        _byKey.TryAdd(key(item), item);
    }

    /// <summary>
    /// An unknown key gives null, since T is a reference type; a null key throws.
    /// </summary>
    public T? Find(TKey id) => _byKey.GetValueOrDefault(id);
    Type IDefinitions.Kind => typeof(T);
    /// <summary>
    /// Passes as a sequence of objects without copying because T is constrained to classes.
    /// </summary>
    IEnumerable<object> IDefinitions.Items => _items;
    /// <summary>
    /// Worked out from _items and not from _byKey, because the dictionary has already dropped the
    /// duplicates a checker would look for. The cast boxes keys that are value types.
    /// </summary>
    IEnumerable<object> IDefinitions.Keys => _items.Select(item => (object)key(item));
    public IEnumerator<T> GetEnumerator() => _items.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
