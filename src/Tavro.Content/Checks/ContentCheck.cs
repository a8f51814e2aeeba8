using System.Buffers;
using Tavro.Content.Islands;
using Tavro.Content.Sounds;
using Tavro.Engine;
using Tavro.Game;

namespace Tavro.Content;

/// <summary>Finds what is wrong in the game's data, all of it in one run.</summary>
public static class ContentCheck
{
    private static readonly SearchValues<char> _separators = SearchValues.Create("=@~^#?:%");

    private static IEnumerable<object> SeasonsOf(SOIslandData island)
    {
        var season = island.GetSeasonData(TGC.Season.Autumn)!;
        return Enum.GetValues<TGC.TimeEvent>().Select(season.GetTimeEventData).Concat<object?>(Enum.GetValues<TGC.Weather>().Select(season.GetWeatherData)).OfType<object>();
    }

    public static List<string> Run(Terms terms)
    {
        List<string> mistakes = [.. GameData.Mistakes, .. PlanCheck.FindAll(terms)];
        var data = SOGameDatabase.core;

        CheckIds("item", data.allItemData.Select(item => item.id));
        CheckIds("unit", data.allUnitData.Select(item => item.id));
        CheckIds("island", data.allIslandData.Select(item => item.id));
        CheckIds("object", data.allInteractableObjectData.Select(item => item.id));
        CheckIds("skill", data.allSkillData.Select(item => item.id));
        CheckIds("objective", data.allObjectiveData.Concat(data.allAchievementData).Select(item => item.id));
        CheckIds("seed", data.allFarmSeedData.Select(item => item.id));
        CheckIds("shop", data.allShopData.Select(item => item.id));
        CheckIds("structure area", data.allIslandStructureAreaData.Select(item => item.id));
        CheckIds("vegetation", data.allVegetationData.Select(item => item.id));

        foreach (var item in data.allItemData)
        {
            Need(item.NameTerm);
            if (item.subCategory is TGC.ItemSubCategory.Weapon or TGC.ItemSubCategory.Tool && item.weaponBaseData == null)
                mistakes.Add($"The weapon '{item.id}' has no kind.");
            if (item.IsSeed() && item.seedData?.loot?.item == null)
                mistakes.Add($"The seed '{item.id}' has no crop.");
            if (item.subCategory == TGC.ItemSubCategory.Package && item.packageItems.Length == 0)
                mistakes.Add($"The package '{item.id}' is empty.");
        }
        foreach (var unit in data.allUnitData)
            Need($"Units/{unit.id}");
        foreach (var island in data.allIslandData)
            Need($"Island/{island.id}");
        foreach (var skill in data.allSkillData.Where(skill => skill.itemData != null))
            Need($"Skills/{skill.id}");
        foreach (var objective in data.allObjectiveData.Concat(data.allAchievementData))
        {
            Need($"QuestName/{objective.id}");
            if (objective.incrementalData.Length == 0)
                mistakes.Add($"The objective '{objective.id}' asks for nothing.");
        }
        foreach (var shop in data.allShopData)
        {
            Need(shop.shopLocalizeName);
            foreach (var entry in shop.shopItemData.SelectMany(tab => tab.shopItems))
                if (entry.item is { } item && (shop.IsCraftingShop ? item.craftingRequirement.Length == 0 : item.priceItem == null))
                    mistakes.Add($"'{item.id}' has no price in '{shop.id}'.");
        }
        var cues = CueList.All.Select(cue => cue.Name).ToHashSet();
        foreach (object definition in new IEnumerable<object>[]
            { data.allItemData, data.allUnitData, data.allIslandData, data.allInteractableObjectData, data.allShopData, data.allIslandData.SelectMany(SeasonsOf), data.allItemData.Select(item => item.weaponBaseData).OfType<object>().Distinct() }
            .SelectMany(list => list))
            foreach (var field in definition.GetType().GetFields().Where(field => field.FieldType == typeof(string) && field.Name.Contains("cue", StringComparison.OrdinalIgnoreCase)))
                NeedCue((string)field.GetValue(definition)!, $"{definition.GetType().Name}.{field.Name}");
        foreach (var field in typeof(TavroAudioResources).GetFields())
            NeedCue((string)field.GetRawConstantValue()!, field.Name);

        foreach (var (name, count) in new (string, int)[]
        {
            ("attributes", Enum.GetValues<TGC.UnitAttributes>().Length - data.allAttributesData.Count), ("skill families", Enum.GetValues<TGC.SkillCategory>().Length - data.allSkillCategoryData.Count),
        })
            if (count != 0)
                mistakes.Add($"There is not one definition for each of the {name}.");
        return mistakes;

        void Need(string term)
        {
            if (terms.Find(term) == null)
                mistakes.Add($"The text '{term}' is missing.");
        }

        void NeedCue(string cue, string owner)
        {
            if (cue.Length > 0 && !cues.Contains(cue))
                mistakes.Add($"There is no sound '{cue}' for {owner}.");
        }

        void CheckIds(string kind, IEnumerable<string> ids)
        {
            var seen = new HashSet<string>();
            foreach (string id in ids)
            {
                if (!seen.Add(id))
                    mistakes.Add($"There are two {kind}s '{id}'.");
                if (id.Length == 0 || id.AsSpan().IndexOfAny(_separators) >= 0)
                    mistakes.Add($"The {kind} id '{id}' cannot be kept in a save.");
            }
        }
    }
}
