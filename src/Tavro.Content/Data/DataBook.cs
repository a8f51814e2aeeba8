using System.Globalization;
using Tavro.Game;

namespace Tavro.Content;

/// <summary>
/// Makes the game's data in two passes. The tables create their definitions first, and leave for later what refers to others, since those
/// refer to each other in circles. What a table names wrongly is noted and said all at once.
/// </summary>
/// <remarks>
/// Tables write short: "log 4, stone 2" are items with quantities, "mucus 80, pawCoin 2 60" the same with a chance in percent at the end,
/// "HP 25, MP 10%" changes of attributes.
/// </remarks>
internal sealed class DataBook
{
    private static readonly Dictionary<string, TGC.UnitAttributes> _attributes = new()
    {
        ["HP"] = TGC.UnitAttributes.Health, ["MP"] = TGC.UnitAttributes.Mana, ["ST"] = TGC.UnitAttributes.Stamina,
        ["AP"] = TGC.UnitAttributes.AttackPower, ["MG"] = TGC.UnitAttributes.MagicPower,
        ["PD"] = TGC.UnitAttributes.PhysicalDefense, ["MD"] = TGC.UnitAttributes.MagicDefense,
        ["CC"] = TGC.UnitAttributes.CriticalChance, ["CD"] = TGC.UnitAttributes.CriticalDamage, ["SPD"] = TGC.UnitAttributes.MovementSpeed,
    };

    private readonly List<Action> _links = [];

    public SOGameDatabase Database { get; } = new();
    public SOGameConfig Config { get; } = new();
    public List<string> Mistakes { get; } = [];

    // Definitions that are reached only through others.
    public Dictionary<TGC.WeaponBase, SOWeaponBaseData> WeaponBases { get; } = [];
    public Dictionary<TGC.IslandObjectType, SOIslandObjectData> ObjectKinds { get; } = [];
    public Dictionary<TGC.UnitCategory, SOUnitCategoryData> UnitCategories { get; } = [];
    public Dictionary<TGC.MinimapIndicator, SOMinimapIndicatorData> Markers { get; } = [];
    public Dictionary<TGC.ElementalType, SOElementalData> Elements { get; } = [];
    public Dictionary<TGC.SkillCastTime, SOSkillCastTimeData> CastTimes { get; } = [];
    public Dictionary<string, SOStatusEffectData> StatusEffects { get; } = [];
    public Dictionary<string, SOIslandSpawnerData> Spawners { get; } = [];

    /// <summary>Runs when everything exists.</summary>
    public void Link(Action link) => _links.Add(link);

    public void Finish()
    {
        for (int i = 0; i < _links.Count; i++)
            _links[i]();
        _links.Clear();
    }

    public SOItemData? Item(string id) => Known(id, Database.GetItemData(id), "item");
    public SOUnitData? Unit(string id) => Known(id, Database.GetUnitData(id), "unit");
    public SOIslandData? Island(string id) => Known(id, Database.GetIslandData(id), "island");
    public SOSkillData? Skill(string id) => Known(id, Database.GetSkillData(id), "skill");
    public SOObjectiveData? Objective(string id) => Known(id, Database.GetObjectiveData(id) ?? Database.GetAchievementData(id), "objective");
    public SOStatusEffectData? StatusEffect(string id) => Known(id, StatusEffects.GetValueOrDefault(id), "status effect");

    /// <summary>"log 4, stone 2"; a missing number is one.</summary>
    public TavroMaterialData[] Materials(string text) => [.. Entries(text).Select(parts => new TavroMaterialData { item = Item(parts[0]), quantity = Number(parts, 1, 1) })];

    public TavroMaterialData? Material(string text) => Materials(text).FirstOrDefault();

    /// <summary>"mucus 80, pawCoin 2 60": the last number is the chance.</summary>
    public TavroMaterialLootsData[] Loots(string text) => [.. Entries(text).Select(parts => new TavroMaterialLootsData
    {
        item = Item(parts[0]),
        quantity = parts.Length > 2 ? Number(parts, 1, 1) : 1,
        percentage = Number(parts, parts.Length - 1, 100),
    })];

    /// <summary>"HP 25, SPD -0.4, MP 10%"; an attribute may also be named in full.</summary>
    public TavroAttributesBonusData[] Changes(string text) => [.. Entries(text).Select(parts => new TavroAttributesBonusData
    {
        attribute = Attribute(parts[0]),
        value = float.Parse(parts[1].TrimEnd('%'), CultureInfo.InvariantCulture),
        addType = parts[1].EndsWith('%') ? TGC.AdditionalType.Percentage : TGC.AdditionalType.Flat,
    })];

    public TGC.UnitAttributes Attribute(string name)
    {
        if (_attributes.TryGetValue(name, out var known) || Enum.TryParse(name, out known))
            return known;
        Mistakes.Add($"There is no attribute '{name}'.");
        return default;
    }

    private static IEnumerable<string[]> Entries(string text) =>
        text.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).Select(entry => entry.Split(' '));

    private static int Number(string[] parts, int index, int otherwise) => index < parts.Length ? int.Parse(parts[index], CultureInfo.InvariantCulture) : otherwise;

    private T? Known<T>(string id, T? found, string kind) where T : class
    {
        if (found == null)
            Mistakes.Add($"There is no {kind} '{id}'.");
        return found;
    }
}
