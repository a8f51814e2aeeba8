/*
 * Builds item records: currencies, materials, food, quest items, curios, trinkets, packages, bags
 * and blueprints. The public Add(DataBook) walks the tables group by group, and every record made
 * here goes through the second Add, which fills in icon, stacking and price and appends it. Since
 * that happens at once, later steps can fetch an item by id and adjust it, but only after the loop
 * that made it. Prices, package contents and status effects are set in callbacks given to
 * book.Link.
 */
using Tavro.Game;
using static Tavro.Game.TGC.ItemSubCategory;

namespace Tavro.Content;

/// <summary>Everything that fits into a pocket. A price of 0 means that it is neither sold nor bought.</summary>
internal static class ItemTable
{
    /// <summary>
    /// Kind is stored as the subcategory and also picks the category: only Monster_Fragment leads
    /// to Fragment, so photoHalf, a Unit_Fragment, is filed under Misc.
    /// </summary>
    private static readonly (string Id, int Price, TGC.ItemSubCategory Kind)[] _materials =
    [
        ("log", 4, Resource), ("stone", 4, Resource), ("coal", 10, Resource), ("vine", 4, Resource), ("copperOre", 14, Resource), ("ironOre", 30, Resource),
        ("copperBar", 40, Resource), ("ironBar", 90, Resource), ("crystalShard", 60, Resource), ("glassPane", 50, Resource), ("wool", 16, Resource),
        ("oddSock", 8, Resource), ("teaspoon", 10, Resource), ("button", 6, Resource),
        ("umbrellaRib", 12, Resource), ("lampOil", 18, Energy), ("loosePage", 20, XP),
        ("mucus", 6, Monster_Fragment), ("honeyComb", 12, Monster_Fragment), ("mushroom", 8, Monster_Fragment), ("batWing", 10, Monster_Fragment),
        ("mossTuft", 12, Monster_Fragment), ("shellPlate", 24, Monster_Fragment), ("candleStub", 14, Monster_Fragment), ("snowThumb", 26, Monster_Fragment),
        ("zipTooth", 34, Monster_Fragment), ("hoseRing", 80, Monster_Fragment), ("photoHalf", 20, Unit_Fragment),
    ];

    /// <summary>
    /// Effect is a list of changes, a stat and an amount each, split by commas; an amount may be
    /// negative, as with the light bulb.
    /// </summary>
    private static readonly (string Id, int Price, string Effect, bool IsLiquid)[] _rawFood =
    [
        ("carrot", 16, "HP 8", false), ("turnip", 30, "HP 12", false), ("wheat", 16, "HP 2", false),
        ("cabbage", 96, "HP 25", false), ("tomato", 38, "HP 14", false),
        ("strawberry", 44, "HP 10, ST 20", false), ("pumpkin", 272, "HP 60", false),
        ("pineapple", 152, "HP 40, ST 30", false), ("lightBulb", 340, "HP -5", false),
        ("apple", 10, "HP 8", false), ("coconut", 22, "HP 15", true), ("driedCrop", 2, "HP 1", false),
    ];

    /// <summary>
    /// Effects may also be given in percent, such as "HP 100%". Buff is the id of a status effect,
    /// and an empty one means none.
    /// </summary>
    private static readonly (string Id, int Price, string Effect, string Buff, TGC.ItemSubCategory Kind)[] _meals =
    [
        ("bread", 24, "HP 25", "", Food), ("macaron", 24, "HP 10, MP 1", "", Food), ("carrotSoup", 90, "HP 55", "", Food),
        ("cabbageRoll", 200, "HP 90", "meal_defence", Food), ("tomatoToast", 130, "HP 60", "meal_attack", Food), ("honeyPudding", 100, "HP 50, MP 2", "", Food),
        ("mushroomStew", 84, "HP 70", "meal_magic", Food), ("pumpkinPie", 440, "HP 150, ST 100", "meal_attack", Food),
        ("pineappleCake", 390, "HP 110, MP 3", "meal_speed", Food), ("burgerSuper", 480, "HP 100%, MP 2", "meal_attack", Food),
        ("coconutPunch", 90, "ST 100, MP 1", "meal_speed", Food), ("potionRed", 45, "HP 60", "", Potion), ("potionBlue", 70, "MP 4", "", Potion),
        ("potionGold", 180, "HP 50%, MP 5", "", Potion), ("tonicBrave", 120, "HP -10", "meal_courage", Potion),
    ];

    private static readonly string[] _questItems =
    [
        "mailbag", "albyPackage", "unknownBook", "spellbook", "parcelApple", "tinCan", "trainOfThought", "cloakTicket", "relicWick", "relicGlass", "sockBait",
        "rightMitten", "luggageTag", "dynamite",
    ];

    private static readonly string[] _stackingQuestItems = ["marble", "committeeStamp", "keyRusty"];

    private static readonly string[] _curios =
    [
        "curioLetterR", "curioLastWord", "curioHalfHour", "curioThirdVerse", "curioRemote", "curioLeftSlipper", "curioFirstPlace", "curioMondays",
        "curioPlotTwist", "curioShortcut",
    ];

    /// <summary>Chests have held the only ones there are, and a shelf waits for them.</summary>
    private static readonly string[] _onlyOnes = ["curioThirdVerse", "curioPlotTwist", "curioFirstPlace", "curioLastWord", "photoHalf", "photoWhole"];

    /// <summary>
    /// Price is text here because not every package is paid for in coins: the lucky dips cost
    /// raffle tickets.
    /// </summary>
    private static readonly (string Id, string Price, string Contents)[] _packages =
    [
        ("hamperDulcie", "pawCoin 200", "bread 4, carrotSoup 2, macaron 3"),
        ("luckyDipSmall", "raffleTicket 1", "button 5, teaspoon 2, potionRed 1"),
        ("luckyDipBig", "raffleTicket 3", "loosePage 4, potionBlue 2, keyRusty 1"),
    ];

    private static readonly (string Id, int Price, bool IsOnce)[] _trinkets =
    [
        ("shipInABottle", 200, false), ("photoWhole", 90, false), ("invisibleHat", 100, true), ("bridgeDeed", 300, true), ("bottledMoon", 900, true),
        ("goldenTeaspoon", 5000, true), ("yachtUmbrella", 15000, true),
    ];

    private static readonly (string Id, int Price, int Width, int Depth)[] _blueprints =
    [
        ("chestOak", 120, 1, 1), ("campfireKit", 60, 1, 1), ("lampPost", 90, 1, 1), ("fenceWood", 8, 1, 1), ("benchGarden", 70, 2, 2), ("scarecrow", 80, 1, 1),
        ("signWood", 20, 1, 1), ("workbenchOak", 160, 2, 2), ("binTrash", 40, 1, 1), ("bowlPet", 30, 1, 1), ("beeHive", 220, 1, 1), ("farmPlot", 0, 1, 1),
    ];

    public static void Add(DataBook book)
    {
        // Every price given as a number is turned into an amount of pawCoin, so this id must match
        // the text in the other Add. The coin has no price itself, and as a VirtualCurrency it
        // does not get canBeSold cleared there.
        var coin = Add(book, new()
        {
            id = "pawCoin", itemType = TGC.ItemType.VirtualCurrency, category = TGC.ItemCategory.Virtual_Currency, subCategory = Golds,
            inventorySubCategory = TGC.InventorySubCategory.Cash, getCue = TavroAudioResources.getPawCoinCue,
        });
        Add(book, new()
        {
            id = "claimStub", itemType = TGC.ItemType.VirtualCurrency, category = TGC.ItemCategory.Virtual_Currency, subCategory = Diamonds,
            inventorySubCategory = TGC.InventorySubCategory.Cash,
        });
        Add(book, new() { id = "raffleTicket", category = TGC.ItemCategory.Ticket, subCategory = Gacha_Ticket }, 60);
        book.Config.pawCoin = coin;
        // These are plain texts that match ids of items made in this class; an id that is renamed
        // must be renamed in both lists too.
        book.Config.loadingThings =
            ["oddSock", "raffleTicket", "candleStub", "umbrellaRib", "button", "shipInABottle", "carrot", "lampOil", "curioLeftSlipper"];
        book.Config.sortedThings = ["coal", "oddSock", "loosePage", "umbrellaRib", "keyRusty", "ironOre", "claimStub", "button", "shipInABottle", "copperOre",
            "candleStub"];
        // Its own icon keeps Add from using the id as one, and the Costume type keeps it out of
        // the branch that clears canBeSold.
        book.Config.noneItem = Add(
            book, new() { id = "noneItem", itemType = TGC.ItemType.Costume, category = TGC.ItemCategory.Misc, dummyItem = true, icon = "cross" });

        foreach (var (id, price, kind) in book.Each(_materials, row => row.Id))
            Add(book, new() { id = id, category = kind == Monster_Fragment ? TGC.ItemCategory.Fragment : TGC.ItemCategory.Misc, subCategory = kind }, price);
        var relish = new TavroVFXData { vfx = book.Effect("heal"), offset = new(0, 1, 0) };
        foreach (var (id, price, effect, isLiquid) in book.Each(_rawFood, row => row.Id))
            Add(book, new() { id = id, subCategory = Food, isLiquid = isLiquid, itemEffect = book.Changes(effect), useItemVfx = relish }, price);
        foreach (var (id, price, effect, buff, kind) in book.Each(_meals, row => row.Id))
        {
            // Potions count as liquid by their kind; coconutPunch is listed as Food and has to be
            // named.
            var meal = Add(book, new()
            {
                id = id, subCategory = kind, isLiquid = kind == Potion || id == "coconutPunch", itemEffect = book.Changes(effect), useItemVfx = relish,
            }, price);
            // Without this check the meals with no buff would ask for a status effect with an
            // empty name. The others get theirs at 100 percent.
            if (buff.Length > 0)
                book.Link(() => (meal.statusEffectData, meal.statusEffectPercentage) = (book.StatusEffect(buff), 100));
        }
        // What can be eaten without being food: the mushroom counts as a part of the stray that dropped it.
        book.Database.GetItemData("mushroom")!.itemEffect = book.Changes("HP 6");

        foreach (string id in _questItems)
            AddQuestItem(book, id, stacks: false);
        foreach (string id in _stackingQuestItems)
            AddQuestItem(book, id, stacks: true);
        book.Database.GetItemData("sockBait")!.canOnlyBePurchasedOnce = true;      // the only one that players make themselves
        foreach (string id in _curios)
            Add(book, new() { id = id, category = TGC.ItemCategory.Misc }, 40);
        foreach (var (id, price, isOnce) in book.Each(_trinkets, row => row.Id))
            Add(book, new() { id = id, category = TGC.ItemCategory.Misc, canOnlyBePurchasedOnce = isOnce }, price);
        // These ids come from three tables, and the loop must follow them all. It overrides what
        // Add decided: photoHalf keeps its price of 20 but can no longer be sold. An id without an
        // item is skipped.
        foreach (string id in _onlyOnes)
            if (book.Database.GetItemData(id) is { } keepsake)
                keepsake.canBeSold = keepsake.canBeDropped = false;
        foreach (var (id, price, contents) in book.Each(_packages, row => row.Id))
        {
            // No price is passed, so Add sets no coin price, and the callback below is the one
            // place that fills priceItem.
            var package = Add(
                book, new() { id = id, category = TGC.ItemCategory.Special, subCategory = Package, deed = new ItemDeed(TavroItemUse.OpenPackage) });
            book.Link(() =>
            {
                package.priceItem = book.Material(price);
                package.packageItems = book.Materials(contents);
            });
        }
        AddBag(book, "bagCanvas", 300);
        AddBag(book, "bagTravel", 1200);

        // The price is set, yet canBeSold is off for all of them. farmPlot with its 0 gets no
        // priceItem at all.
        foreach (var (id, price, width, depth) in book.Each(_blueprints, row => row.Id))
            Add(book, new()
            {
                id = id, category = TGC.ItemCategory.Building_Blueprint, buildingDimension = new(width, depth), canBeSold = false,
                inventorySubCategory = TGC.InventorySubCategory.Building,
            }, price);
        book.Config.farmPlotItemData = book.Database.GetItemData("farmPlot");
    }

    /// <summary>
    /// Completes an item and returns the same object, so callers can go on changing it after it has
    /// been listed. The parameter stacks always wins over a stackable set in the initializer.
    /// </summary>
    public static SOItemData Add(DataBook book, SOItemData item, int price = 0, bool stacks = true)
    {
        // An empty icon means that the picture bears the item's id; icon must not be null.
        if (item.icon.Length == 0)
            item.icon = item.id;
        item.stackable = stacks;
        // A price of 16 becomes "pawCoin 16". Without a price only items of the Default type lose
        // canBeSold; other types keep what the caller has set.
        if (price > 0)
            book.Link(() => item.priceItem = book.Material($"pawCoin {price}"));
        else if (item.itemType == TGC.ItemType.Default)
            item.canBeSold = false;
        book.Database.allItemData.Add(item);
        return item;
    }

    /// <summary>
    /// canBeSold is cleared here by hand because Add does so only for the Default type, and these
    /// are of type Quest.
    /// </summary>
    private static void AddQuestItem(DataBook book, string id, bool stacks) =>
        Add(book, new()
        {
            id = id, itemType = TGC.ItemType.Quest, category = TGC.ItemCategory.Quest, canBeSold = false, canBeDropped = false,
            inventorySubCategory = TGC.InventorySubCategory.Quest,
        }, stacks: stacks);

    /// <summary>
    /// Bags differ only in id and price: each adds 8 slots, is bought once and does not stack.
    /// </summary>
    private static void AddBag(DataBook book, string id, int price) => Add(book, new()
    {
        id = id, itemType = TGC.ItemType.PlayerHidden, category = TGC.ItemCategory.Bag, subCategory = Inventory_Bag,
        additionalSlot = 8, canOnlyBePurchasedOnce = true, shareBetweenPlayers = false, canBeSold = false, canBeDropped = false,
    }, price, stacks: false);
}
