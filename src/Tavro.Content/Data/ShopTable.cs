/*
 * Builds the shops and crafting stations, and the costs of crafted items, from text tables into
 * the data book. Add makes a shop object per row and puts it in the database at once, then leaves
 * to book.Link whatever needs items, units, objectives or skills looked up by id. Those callbacks
 * fill in the same shop object: its tabs, its icon and the bond with its keeper. The skill shop
 * takes its tabs from the skills in the database instead of its row, so these must be there when
 * its callback runs. A last callback sets the recipes on the items themselves, apart from the
 * shops that list them.
 */
using Tavro.Engine;
using Tavro.Game;
using static Tavro.Game.TGC.TimeEvent;

namespace Tavro.Content;

/// <summary>Who sells what, and what things are made of. "cabbageSeed:droppedBelonging" is for sale once that objective is done.</summary>
internal static class ShopTable
{
    /// <summary>
    /// One array shared by the cloakroom and the two stations, so it must not be changed through
    /// any of them.
    /// </summary>
    private static readonly TGC.TimeEvent[] _always = [Dawn, Day, Noon, Dusk, Night];

    /// <summary>
    /// Stock is a list of entries parted by exactly one space, since two in a row would make an
    /// empty entry. An entry is an item id, or an item id and an objective id with a colon between.
    /// The first entry of a tab also gives the tab its icon, and the first of the first tab gives
    /// the shop its indicator, so order matters. An empty Owner means there is no keeper. The skill
    /// shop has no tabs here because SkillTabs makes them.
    /// </summary>
    private static readonly (string Id, string Owner, TGC.TimeEvent[] Open, (string Tab, string Stock)[] Tabs)[] _shops =
    [
        ("shop_seeds", "npc_nana", [Dawn, Day, Noon],
            [("seeds",
                "carrotSeed wheatSeed turnipSeed cabbageSeed:droppedBelonging tomatoSeed:packageMsApple sockSeed:packageMsApple strawberrySeed:farmingTrial pumpkinSeed:farmingTrial pineappleSeed:runningErrand_1 bulbSeed:findRelic_2"),
             ("farm", "apple scarecrow fenceWood beeHive")]),
        ("shop_general", "npc_barge", [Day, Noon, Dusk],
            [("goods", "lampOil log stone coal raffleTicket headStraw"), ("bags", "bagCanvas bagTravel:defeatBoss_1"), ("trophies", "goldenTeaspoon yachtUmbrella")]),
        ("shop_bakery", "npc_dulcie", [Dawn, Day, Noon], [("food", "bread macaron carrotSoup hamperDulcie honeyPudding:favoriteDessert")]),
        ("shop_potions", "npc_plaster", [Day, Noon, Dusk], [("potions", "potionRed potionBlue:useFirstMagicSkill potionGold:defeatBoss_2 tonicBrave:injuredPerson")]),
        ("shop_smith", "npc_magda", [Day, Noon],
            [("tools",
                "copperBar ironBar copperAxe copperPickaxe hammerOld hoeCopper canCopper sickleCopper hoeIron:defeatBoss_2 canIron:defeatBoss_2 ironAxe ironPickaxe"),
             ("weapons",
                 "swordCopper bowTwig swordIron:pathToTheNorth_6 swordGreat:pathToTheNorth_6 bowComposite:pathToTheNorth_6 staffCoral:pathToTheNorth_6 swordLamplight:lightTheLamp bowLamplight:lightTheLamp staffLamplight:lightTheLamp"),
             ("armour",
                 "armorCloth armorLeather armorIron:pathToTheNorth_6 armorSwift:pathToTheNorth_6 armorLamplight:lightTheLamp headBucket headKeeper:lightTheLamp accButton accScarf accThermos:defeatBoss_2")]),
        ("shop_hats", "npc_fenwick", [Dusk, Night],
            [("costumes", "sakuraOutfit costumeRaincoat costumePillow headEvilHornOrange headTeapot headNothing backLuggage"), ("wings", "backBananaLeaves"),
                ("dips", "luckyDipSmall luckyDipBig")]),
        ("shop_deals", "npc_fenwick", [Night], [("deals", "invisibleHat bridgeDeed:suspiciousDeal_1 bottledMoon:suspiciousDeal_2")]),
        ("shop_skills", "npc_quill", [Day, Noon, Dusk], []),
        ("shop_cloakroom", "npc_attendant", _always, [("cloakroom", "backPinkWings backPhantomWings skin_gnome keyRusty loosePage")]),
        ("station_workbench", "", _always,
            [("place", "chestOak campfireKit lampPost fenceWood benchGarden signWood scarecrow workbenchOak binTrash bowlPet beeHive"),
                ("make", "glassPane shipInABottle photoWhole sockBait:lightTheLamp")]),
        ("station_kitchen", "", _always,
            [("cook",
                "bread carrotSoup honeyPudding mushroomStew tomatoToast cabbageRoll:favoriteDessert coconutPunch:favoriteDessert pumpkinPie:farmingTrial pineappleCake:runningErrand_1 burgerSuper:defeatBoss_2")]),
    ];

    /// <summary>
    /// Ids from _shops whose shop gets IsCraftingShop. An id that matches no row has no effect, and
    /// a shop left out is an ordinary one.
    /// </summary>
    [Names<SOShopData>] private static readonly string[] _crafting = ["shop_smith", "shop_skills", "shop_cloakroom", "station_workbench", "station_kitchen"];

    /// <summary>
    /// Needs is a list of "item count", parted by commas, and coins are a material like the rest.
    /// Costs add up through the steps: hoeCopper takes 2 copperBar, and so 6 copperOre and 2 coal
    /// besides its 4 log and 120 pawCoin. The costs of skills are not here but in the rows of
    /// SkillTable.
    /// </summary>
    private static readonly (string Id, string Needs)[] _recipes =
    [
        ("bread", "wheat 3"), ("carrotSoup", "carrot 4, turnip 1"), ("honeyPudding", "honeyComb 2, wheat 2, apple 1"), ("mushroomStew", "mushroom 4, turnip 1"),
        ("tomatoToast", "tomato 2, bread 1"), ("cabbageRoll", "cabbage 1, mushroom 2, tomato 1"), ("coconutPunch", "coconut 2, strawberry 1"),
        ("pumpkinPie", "pumpkin 1, wheat 3, honeyComb 1"), ("pineappleCake", "pineapple 1, wheat 3, strawberry 2"),
        ("burgerSuper", "bread 2, cabbage 1, tomato 2, mushroom 3"),

        ("copperBar", "copperOre 3, coal 1"), ("ironBar", "ironOre 3, coal 2"),
        ("copperAxe", "pawCoin 90"), ("copperPickaxe", "pawCoin 90"), ("hammerOld", "pawCoin 60"),
        ("hoeCopper", "copperBar 2, log 4, pawCoin 120"), ("canCopper", "copperBar 2, log 4, pawCoin 120"), ("sickleCopper", "copperBar 2, log 4, pawCoin 120"),
        ("hoeIron", "ironBar 3, pawCoin 350"), ("canIron", "ironBar 3, pawCoin 350"), ("ironAxe", "ironBar 2, log 4, pawCoin 250"),
        ("ironPickaxe", "ironBar 2, log 4, pawCoin 250"),
        ("swordCopper", "copperBar 2, mucus 6, pawCoin 100"), ("bowTwig", "log 6, vine 8, pawCoin 60"), ("swordIron", "swordCopper 1, ironBar 3, pawCoin 350"),
        ("swordGreat", "log 20, ironBar 4, hoseRing 1, pawCoin 400"), ("bowComposite", "bowTwig 1, ironBar 2, mossTuft 8, pawCoin 400"),
        ("staffCoral", "staffMop 1, candleStub 8, copperBar 3, pawCoin 400"), ("swordLamplight", "swordIron 1, crystalShard 6, candleStub 10, pawCoin 1500"),
        ("bowLamplight", "bowComposite 1, crystalShard 6, candleStub 10, pawCoin 1500"), ("staffLamplight", "staffCoral 1, crystalShard 6, candleStub 10, pawCoin 1500"),
        ("armorCloth", "wool 4, button 6, pawCoin 40"), ("armorLeather", "armorCloth 1, batWing 8, vine 10, pawCoin 160"),
        ("armorIron", "ironBar 5, shellPlate 6, pawCoin 500"),
        ("armorSwift", "armorLeather 1, wool 10, batWing 12, pawCoin 500"), ("armorLamplight", "wool 20, crystalShard 8, zipTooth 6, pawCoin 1800"),
        ("headBucket", "copperBar 2, shellPlate 2, pawCoin 90"),
        ("headKeeper", "wool 12, crystalShard 4, pawCoin 900"), ("accButton", "button 12, honeyComb 2"),
        ("accScarf", "wool 16, oddSock 10"), ("accThermos", "ironBar 2, snowThumb 6, pawCoin 400"),

        ("glassPane", "stone 6, coal 2"), ("shipInABottle", "log 4, glassPane 2, vine 4"),
        ("photoWhole", "photoHalf 2"), ("sockBait", "oddSock 1, button 1, teaspoon 1"),
        ("chestOak", "log 8"), ("campfireKit", "log 4, stone 4"), ("lampPost", "log 4, lampOil 1"), ("fenceWood", "log 1"), ("benchGarden", "log 6"),
        ("signWood", "log 2"),
        ("scarecrow", "log 4, oddSock 2"), ("workbenchOak", "log 12, stone 4"), ("binTrash", "log 4"), ("bowlPet", "stone 4"),
        ("beeHive", "log 10, honeyComb 5, pawCoin 60"),

        ("backPinkWings", "claimStub 40"), ("backPhantomWings", "claimStub 60"), ("skin_gnome", "claimStub 50"), ("keyRusty", "claimStub 5"),
        ("loosePage", "claimStub 2"),
    ];

    public static void Add(DataBook book)
    {
        foreach (var (id, owner, open, tabs) in book.Each(_shops, row => row.Id))
        {
            // The special flags hang on literal ids: renaming "shop_skills" or "station_kitchen"
            // in the table alone would silently turn such a shop into a plain one.
            var shop = new SOShopData
            {
                id = id, openTime = open, shopLocalizeName = $"Shops/{id}", IsCraftingShop = _crafting.Contains(id), IsSkillShop = id == "shop_skills",
                IsOneTimePurchaseShop = id == "shop_skills",
                IsCookeryShop = id == "station_kitchen", showCraftableItemsOnly = false,
                oneTimePurchaseText = "Misc/Learnt", transactionCompleteCue = "transaction",
            };
            // It goes in without its items; the callback below completes this same object.
            book.Database.allShopData.Add(shop);
            // The loop variables are new for each row, so the callback keeps the id, owner and
            // tabs of its own shop.
            book.Link(() =>
            {
                // For the skill shop the tabs of the row are ignored, whatever they hold.
                shop.shopItemData = id == "shop_skills" ? SkillTabs(book)
                    : [.. tabs.Select(tab => new TavroShopItemCategoryData { category = Tab(tab.Tab, tab.Stock), shopItems = Stock(book, tab.Stock) })];
                // For shop_seeds this is the icon of carrotSeed. Only the first entry of the first
                // tab is tried; if that or its item is missing, the icon is empty and no later one
                // is taken.
                shop.indicatorIcon = shop.shopItemData.FirstOrDefault()?.shopItems.FirstOrDefault()?.item?.icon ?? "";      // what one comes for
                // The stations stop here for want of an owner, and so does a shop whose owner is
                // not found. Both have their stock by now.
                if (owner.Length == 0 || book.Unit(owner) is not { } keeper)
                    return;
                shop.owner = keeper;
                keeper.hasBuilding = true;
                // Only the first shop to get here becomes the keeper's own. npc_fenwick owns two:
                // with the callbacks run in table order he keeps shop_hats, while shop_deals still
                // names him as its owner.
                keeper.shopSOData ??= shop;
            });
        }
        book.Link(() =>
        {
            // The cost is set on the item, so it is the same wherever the item is listed: bread
            // has one recipe, though both the bakery and the kitchen offer it. An id without an
            // item is passed over.
            foreach (var (id, needs) in book.Each(_recipes, row => row.Id))
                if (book.Item(id) is { } item)
                    item.craftingRequirement = book.Materials(needs);
        });
    }

    /// <summary>Its sign is the first thing that is for sale.</summary>
    private static SOShopItemCategoryData Tab(string id, string stock) => new() { id = id, localizeName = $"ShopTabs/{id}", icon = stock.Split(' ', ':')[0] };

    /// <summary>
    /// "cabbageSeed:droppedBelonging" splits into the item cabbageSeed and the objective that
    /// unlocks it; plain "carrotSeed" has one part, and so no objective. Anything after a second
    /// colon would be ignored.
    /// </summary>
    private static TavroShopItemData[] Stock(DataBook book, string text) =>
        [.. text.Split(' ').Select(entry => entry.Split(':')).Select(parts => new TavroShopItemData
        {
            item = book.Item(parts[0], "stock"), quantity = 1, unlockedObjectiveData = parts.Length > 1 ? book.Objective(parts[1], "stock") : null,
        })];

    /// <summary>A tab for each family, with what it has for sale.</summary>
    private static TavroShopItemCategoryData[] SkillTabs(DataBook book) =>
    [
        .. from family in Enum.GetValues<TGC.SkillCategory>()
           let skills = book.Database.allSkillData.Where(skill => skill.displayOnSkillShop && skill.IsInCategory(family)).ToArray()
           where skills.Length > 0
           select new TavroShopItemCategoryData
           {
               // A family without a skill on show gets no tab. The name of the family serves as
               // id, icon and end of the text key, so FireMagic looks for
               // "SkillCategory/FireMagic", and renaming the enum member changes all three.
               category = new() { id = family.ToString(), localizeName = $"SkillCategory/{family}", icon = family.ToString() },
               shopItems = [.. skills.Select(skill => new TavroShopItemData { item = skill.itemData, quantity = 1 })],
           },
    ];
}
