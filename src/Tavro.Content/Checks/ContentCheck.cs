/*
 * Gathers the mistakes of the whole content as sentences in one set. Run checks everything at once
 * and returns it, building each island's scene from its description; Watch checks the data at the
 * start and each scene when it is entered, and writes to the log. Both begin with CheckData, which
 * makes the NameCheck and hands it the same set, so whatever names.Read finds later lands there
 * too. CheckIds, CheckTexts and CheckRules add what a look at single names cannot show.
 */
using System.Buffers;
using Tavro.Content.Fighting;
using Tavro.Content.Islands;
using Tavro.Content.Models;
using Tavro.Content.Stories;
using Tavro.Engine;
using Tavro.Game;

namespace Tavro.Content.Checks;

/// <summary>Finds what is wrong in the content, all of it in one run, each with its place.</summary>
public static class ContentCheck
{
    /// <summary>
    /// CheckIds reports an id with any of these in it, such as "log#2".
    /// </summary>
    private static readonly SearchValues<char> _separators = SearchValues.Create("=@~^#?:%");

    /// <summary>Everything: the data, the effects, the stories, and what stands on each island.</summary>
    public static IReadOnlyCollection<string> Run(GameLoop game)
    {
        // A set, so the same sentence found in two ways is told once.
        HashSet<string> mistakes = [.. PlanCheck.FindAll(game.Terms)];
        var names = CheckData(game, mistakes);
        // An island whose scene is not there is passed over.
        foreach (var island in SOGameDatabase.core.allIslandData.Where(island => game.Scenes.Has(island.scene)))
            try
            {
                names.Read(island.id, game.Scenes.Describe(island.scene));
            }
            catch (InvalidDataException plan)
            {
                // One that cannot be put up must not hide what is wrong with the others.
                mistakes.UnionWith(plan.Message.Split('\n'));
            }
        mistakes.UnionWith(StoryBook.Check(game));
        // Must come after the loop: names.Things is filled only while the islands are read, and
        // before that the stories' things would be looked for in an empty set.
        mistakes.UnionWith(StoryThingCheck.Find([.. StoryBook.MakeAll(), .. HeartSets.MakeAll()], names.Things, Journal.Goals));
        return mistakes;
    }

    /// <summary>Says in the log what is wrong with the data, at once, and with each scene when it is entered: to build them all takes two seconds.</summary>
    public static void Watch(GameLoop game)
    {
        // The first set grows with every check, the second holds what the log has already. Add is
        // false for a sentence already told, so entering a scene twice does not repeat it.
        HashSet<string> mistakes = [], told = [];
        var names = CheckData(game, mistakes);
        Tell();
        // The handler keeps names and both sets in use after Watch returns, so each scene adds to
        // what was found before.
        game.Scenes.Entered.Add(null, scene =>
        {
            // What is kept from scene to scene is the game itself, with its saves.
            names.Read(scene, game.Scenes.Roots.Where(static root => !root.IsKept));
            Tell();
        });

        void Tell()
        {
            foreach (string mistake in mistakes.Where(told.Add))
                Log.Error(mistake);
        }
    }

    private static NameCheck CheckData(GameLoop game, HashSet<string> mistakes)
    {
        // What went wrong while data and texts were loaded was noted there and is only taken over
        // here.
        mistakes.UnionWith(GameData.Mistakes);
        mistakes.UnionWith(TextFiles.Mistakes);
        var names = new NameCheck(game, mistakes);
        foreach (var list in SOGameDatabase.core.All)
        {
            CheckIds(NameCheck.WordFor(list.Kind), [.. list.Keys], mistakes);
            // No place is given, because NameCheck names an entry with an id by its kind and id,
            // such as "Item 'log'".
            names.Read(list.Items, "");
        }
        foreach (var group in GameData.Unlisted)
            names.Read(group.Values, "");
        names.Read(SOGameConfig.core, "Configuration");
        // An effect names things only in what it builds, so each is built once for this.
        foreach (var effect in TavroVFXResources.All)
            names.Read("Effects", [effect.Build()]);
        names.ReadCode(typeof(TavroGameFlow).Assembly, typeof(ContentCheck).Assembly);
        names.ReadTexts(game.Terms, typeof(TavroGameFlow).Assembly);
        names.ReadTexts(game.Terms, typeof(ContentCheck).Assembly);
        CheckTexts(names);
        CheckRules(mistakes);
        return names;
    }

    /// <summary>Ids are stored in saves. Of what is found by a value of a list, there is one for each.</summary>
    private static void CheckIds(string kind, object[] ids, HashSet<string> mistakes)
    {
        // Ids log, bread, log give one sentence, that there are 2 of log.
        mistakes.UnionWith(ids.CountBy(id => id).Where(id => id.Value > 1).Select(id => $"{kind} '{id.Key}': there are {id.Value} of this id."));
        // Only text ids are looked at here, since keys may also be values of an enum. An empty id
        // is refused as well.
        mistakes.UnionWith(ids.OfType<string>().Where(id => id.Length == 0 || id.AsSpan().IndexOfAny(_separators) >= 0).Select(id => $"{kind} '{id}': this id cannot be kept in a save."));
        // Only some kinds of equipment are made with bonuses.
        if (ids is [Enum first, ..] && first is not TGC.ItemSubCategory)
            mistakes.UnionWith(Enum.GetValues(first.GetType()).Cast<object>().Except(ids).Select(id => $"{kind} '{id}': there is none."));
    }

    /// <summary>Terms that are made of an id.</summary>
    private static void CheckTexts(NameCheck names)
    {
        var data = SOGameDatabase.core;
        // Names are asked for by the item's own NameTerm, while the terms below are put together
        // from a section and an id: "log" needs "ItemDescription/log".
        foreach (var item in data.allItemData)
            names.Need<Terms>(item.NameTerm, $"Item '{item.id}'");
        foreach (string term in data.allUnitData.Select(unit => $"Units/{unit.id}").Concat(data.allIslandData.Select(island => $"Island/{island.id}"))
            .Concat(data.allSkillData.Where(skill => skill.itemData != null).Select(skill => $"Skills/{skill.id}"))
            .Concat(data.allObjectiveData.Concat(data.allAchievementData).Select(objective => $"QuestName/{objective.id}")))
            names.Need<Terms>(term, "Texts");
        // What nobody ever holds in his hand needs no description.
        foreach (string term in data.allItemData.Where(item => !item.dummyItem
            && item.itemType is not (TGC.ItemType.Skin or TGC.ItemType.Skill) && item != SOGameConfig.core.farmPlotItemData)
            .Select(item => $"ItemDescription/{item.id}")
            .Concat(data.allSkillData.Where(skill => skill.itemData != null).Select(skill => $"SkillDescription/{skill.id}"))
            .Concat(data.allObjectiveData.Where(objective => !objective.isMainQuest).Select(objective => $"QuestDescription/{objective.id}"))
            .Concat(data.allObjectiveData.Where(static objective => objective is { isMainQuest: false, category: TGC.ObjectiveCategory.Greet })
                .Select(static objective => $"QuestAim/{objective.id}"))
            .Concat(Stories.Errands.All().Select(static errand => $"QuestComplete/{errand.Quest}")))
            names.Need<Terms>(term, "Texts");
    }

    private static void CheckRules(HashSet<string> mistakes)
    {
        var data = SOGameDatabase.core;
        // The achievement must exist, or First throws and the check ends there. Its count is
        // written by hand and has to follow the number of errands.
        int friends = data.allAchievementData.First(static one => one.id == nameof(TGC.GameAchievements.ACV_FriendsOfAll)).incrementalData[0].count;
        int errands = Stories.Errands.All().Count();
        Must(friends == errands, $"ACV_FriendsOfAll counts {friends}, but there are {errands} errands: change the number in QuestTable.cs, and its text in all languages.");
        foreach (var item in data.allItemData)
        {
            // The rules read as "either it does not concern this item, or it holds". An item that
            // is no weapon or tool passes the first by its subcategory; one that is needs
            // weaponBaseData.
            Must(item.weaponBaseData != null || item.subCategory is not (TGC.ItemSubCategory.Weapon or TGC.ItemSubCategory.Tool), $"Item '{item.id}': a weapon or tool of no kind.");
            Must(!item.IsSeed() || item.seedData?.loot?.item != null, $"Item '{item.id}': a seed without a crop.");
            // A package needs both something in it and a deed to open it with.
            Must(item.subCategory != TGC.ItemSubCategory.Package || item is { packageItems.Length: > 0, deed: not null }, $"Item '{item.id}': a package that is empty, or that nobody can open.");
            Must(item.itemObject != null || item.dummyItem || item.itemType is TGC.ItemType.Skill or TGC.ItemType.Skin, $"Item '{item.id}': it has no model in Things.");
        }
        // An empty Item means that this furniture names no thing, and passes.
        foreach (var kind in FurnitureTable.All)
            Must(kind.Item.Length == 0 || Things.Names.Contains(kind.Item), $"FurnitureTable '{kind.Name}', Item: there is no thing '{kind.Item}'.");
        foreach (var skill in data.allSkillData)
            Must(SkillLooks.All.ContainsKey(skill.id), $"Skill '{skill.id}': it has no look in SkillLooks.");
        foreach (var crop in data.allFarmSeedData)
            Must(Crops.Has(crop.id), $"FarmSeed '{crop.id}': it has no plant in Crops.");
        foreach (var unit in data.allUnitData)
            Must(unit.unitObject != null, $"Unit '{unit.id}': it has no body.");
        foreach (var objective in data.allObjectiveData.Concat(data.allAchievementData))
            Must(objective.incrementalData.Length > 0, $"Objective '{objective.id}': it asks for nothing.");
        // A crafting shop is paid with the ingredients of the item, any other with its priceItem,
        // so the same item can be right in one and a mistake in the other. Entries without an item
        // are dropped by OfType.
        foreach (var shop in data.allShopData)
            foreach (var item in shop.shopItemData.SelectMany(tab => tab.shopItems).Select(entry => entry.item).OfType<SOItemData>())
                Must(shop.IsCraftingShop ? item.craftingRequirement.Length > 0 : item.priceItem != null, $"Shop '{shop.id}': '{item.id}' has no price there.");

        void Must(bool holds, string otherwise)
        {
            if (!holds)
                mistakes.Add(otherwise);
        }
    }
}
