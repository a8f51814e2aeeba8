using System.Collections;
using System.Globalization;
using System.Runtime.CompilerServices;
using Tavro.Content.Fighting;
using Tavro.Engine;
using Tavro.Game;

namespace Tavro.Content;

/// <summary>
/// Makes the game's data in two passes. The tables create their definitions first, and leave for later what refers to others, since those
/// refer to each other in circles. What a table names wrongly is noted with its row and column, and said all at once.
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

    private readonly List<(string Place, Action Link)> _links = [];
    private string _place = "";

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
    public Dictionary<string, SOIslandSpawnerData> Spawners { get; } = [];

    public IEnumerable<IDictionary> Unlisted => [WeaponBases, ObjectKinds, UnitCategories, Markers, Elements, CastTimes, Spawners];

    /// <summary>Takes in what a file of tables describes.</summary>
    public void Add(Action<DataBook> tables)
    {
        _place = tables.Method.DeclaringType!.Name;
        tables(this);
        _place = "";
    }

    /// <summary>The rows of a table, one after the other: a mistake that is found meanwhile, or by what is linked there, is one of that row.</summary>
    public IEnumerable<T> Each<T>(IEnumerable<T> rows, Func<T, object> id, [CallerArgumentExpression(nameof(rows))] string table = "")
    {
        string before = _place;
        foreach (var row in rows)
        {
            _place = $"{before}.{table} '{id(row)}'";
            yield return row;
        }
        _place = before;
    }

    /// <summary>Runs when everything exists.</summary>
    public void Link(Action link) => _links.Add((_place, link));

    public void Finish()
    {
        for (int i = 0; i < _links.Count; i++)
        {
            _place = _links[i].Place;
            _links[i].Link();
        }
        _links.Clear();
        _place = "";
    }

    // The last parameter of each is filled in by the compiler: it tells the column.
    public SOItemData? Item(string id, [CallerArgumentExpression(nameof(id))] string column = "") => Known(id, Database.GetItemData(id), "item", column);
    public SOUnitData? Unit(string id, [CallerArgumentExpression(nameof(id))] string column = "") => Known(id, Database.GetUnitData(id), "unit", column);

    public SOIslandData? Island(string id, [CallerArgumentExpression(nameof(id))] string column = "") =>
        Known(id, Database.GetIslandData(id), "island", column);

    public SOSkillData? Skill(string id, [CallerArgumentExpression(nameof(id))] string column = "") => Known(id, Database.GetSkillData(id), "skill", column);

    public SOVegetationData? Vegetation(string id, [CallerArgumentExpression(nameof(id))] string column = "") =>
        Known(id, Database.GetVegetationData(id), "vegetation", column);

    public SOObjectiveData? Objective(string id, [CallerArgumentExpression(nameof(id))] string column = "") =>
        Known(id, Database.GetObjectiveData(id) ?? Database.GetAchievementData(id), "objective", column);

    public SOStatusEffectData? StatusEffect(string id, [CallerArgumentExpression(nameof(id))] string column = "") =>
        Known(id, Database.GetStatusEffectData(id), "status effect", column);

    public TavroProjectileLauncherData? Shot(string name, [CallerArgumentExpression(nameof(name))] string column = "") =>
        Known(name, Shots.OfStrays.GetValueOrDefault(name), "shot", column);

    public Template? Effect(string name, [CallerArgumentExpression(nameof(name))] string column = "") =>
        Known(name, TavroVFXResources.Find(name), "effect", column);

    /// <summary>"log 4, stone 2"; a missing number is one.</summary>
    public TavroMaterialData[] Materials(string text, [CallerArgumentExpression(nameof(text))] string column = "") =>
        [.. Entries(text)
            .Select(parts => new TavroMaterialData { item = Item(parts[0], column), quantity = parts.Length > 1 ? (int)Number(parts[1], column) : 1 })];

    public TavroMaterialData? Material(string text, [CallerArgumentExpression(nameof(text))] string column = "") => Materials(text, column).FirstOrDefault();

    /// <summary>"mucus 80, pawCoin 2 60": the last number is the chance.</summary>
    public TavroMaterialLootsData[] Loots(string text, [CallerArgumentExpression(nameof(text))] string column = "") =>
        [.. Entries(text).Select(parts => new TavroMaterialLootsData
    {
        item = Item(parts[0], column),
        quantity = parts.Length > 2 ? (int)Number(parts[1], column) : 1,
        percentage = parts.Length > 1 ? Number(parts[^1], column) : 100,
    })];

    /// <summary>"HP 25, SPD -0.4, MP 10%"; an attribute may also be named in full.</summary>
    public TavroAttributesBonusData[] Changes(string text, [CallerArgumentExpression(nameof(text))] string column = "") =>
        [.. Entries(text).Select(parts => new TavroAttributesBonusData
    {
        attribute = _attributes.TryGetValue(parts[0], out var known) ? known : Value<TGC.UnitAttributes>(parts[0], column),
        value = Number(parts[^1].TrimEnd('%'), column),
        addType = parts[^1].EndsWith('%') ? TGC.AdditionalType.Percentage : TGC.AdditionalType.Flat,
    })];

    /// <summary>A value of one of the game's lists, by name.</summary>
    public T Value<T>(string name, [CallerArgumentExpression(nameof(name))] string column = "") where T : struct, Enum
    {
        if (!Enum.TryParse(name, out T value) || !Enum.IsDefined(value))
            Complain($"there is no {typeof(T).Name} '{name}'", column);
        return value;
    }

    public float Number(string text, [CallerArgumentExpression(nameof(text))] string column = "")
    {
        if (!float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number))
            Complain($"'{text}' is no number", column);
        return number;
    }

    private static IEnumerable<string[]> Entries(string text) =>
        text.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).Select(entry => entry.Split(' '));

    private T? Known<T>(string name, T? found, string kind, string column) where T : class
    {
        if (found == null)
            Complain($"there is no {kind} '{name}'", column);
        return found;
    }

    /// <param name="column">As the table writes it: "row.Cost" and "costs[1]" are read as they are meant, and a text has no column.</param>
    private void Complain(string what, string column)
    {
        column = column.Contains('"', StringComparison.Ordinal) ? "" : column.Split('[')[0].Split('.')[^1];
        Mistakes.Add($"{_place}{(column.Length > 0 ? $", {column}" : "")}: {what}.");
    }
}
