using Tavro.Content.Models;
using Tavro.Engine.Rendering;
using Tavro.Engine.UI;
using Tavro.Game;

namespace Tavro.Desktop;

/// <summary>The menus of the gallery, and what they hold there.</summary>
internal static class GallerySamples
{
    /// <param name="Open">Gives a screen that is taken away afterwards, if it isn't a menu of the player.</param>
    public sealed record Sample(string Name, Func<TavroPlayer, Screen?> Open, bool IsForTwo = false, bool IsAlone = false);

    private static Sample Menu(string name, string title, Func<TavroPlayer, MenuPage> page, bool isForTwo = false) => new(name, player =>
    {
        player.SetActivePlayerMenu<TavroMenuPages>(menu => menu.Show(title, page(player)));
        return null;
    }, isForTwo);

    private static Sample Hub(string name, int tab) => new(name, player =>
    {
        player.SetActivePlayerMenu<TavroMenuPages>(menu => menu.Show(tab,
            ("Menu/Inventory", "bag", new BagPage()), ("Menu/Profile", "person", new PersonPage()), ("Menu/Skill", "spark", new SkillPage(_skills, ["tripleThrust", "fireBall", "healingWind", null], static (_, _) => { })),
            ("Menu/Quest", "quest", Journal()), ("Menu/Map", "map", new MapPage([Farm(), World()])), ("Options/Controls", "keyboard", new KeysPage())));
        return null;
    }, IsForTwo: true);

    /// <param name="isAlone">Without the read-outs of the game.</param>
    private static Sample Overlay(string name, Func<TavroPlayer, Widget[]> make, bool isAlone = false, bool isForTwo = false) => new(name, player =>
    {
        var screen = new Screen { Order = UIKit.HudOrder + 1 };
        foreach (var widget in make(player))
            screen.Children.Add(widget);
        return screen;
    }, isForTwo, isAlone);

    public static Sample[] Screens => field ??=
    [
        Hub("hub-bag", 0), Hub("hub-person", 1), Hub("hub-skills", 2), Hub("hub-journal", 3), Hub("hub-map", 4), Hub("hub-keys", 5),
        Menu("world-map", "Menu/Map", static _ => new MapPage([World(), Farm()])),
        Menu("rings", "Island/Rings", static _ => new MapPage([World("umbrella")], "General/Teleport", static _ => { }), isForTwo: true),
        Menu("mail", "Menu/Mail", static _ => new MailPage(_letters, static _ => { })),
        Menu("mirror", "Menu/Mirror", static _ => new MirrorPage(_looks, Look), isForTwo: true),
        Menu("smithy", "Shops/shop_smith", static _ => new WorkshopPage("General/Craft", _smithy, static (_, _) => { }), isForTwo: true),
        Menu("stove", "Shops/station_kitchen", static _ => new WorkshopPage("General/Cook", _stove, static (_, _) => { }), isForTwo: true),
        Menu("builder", "Menu/Builder", static _ => new BuilderPage("npc_magda", _sites, static _ => { })),
        Menu("museum", "Menu/Museum", static _ => new MuseumPage(_curios, [(2, "raffleTicket", 3), (4, "bagCanvas", 1), (7, "loosePage", 8), (11, "costumePillow", 1)])),
        Menu("hunting-board", "Menu/Hunting", static _ => new HuntPage(_wanted, static _ => { })),
        Menu("notes", "Menu/Notes", static _ => new NotesPage(_notes)),
        Overlay("tutorial", static player => [new Widget { At = At.Fill, Skin = UIKit.Shade }, new Column { At = At.Center, W = 640, Children = { new TutorialCard(player, _notes[2]) } }], isAlone: true),
        Overlay("talk", Talk(false), isAlone: true), Overlay("talk-choices", Talk(true), isAlone: true),
        Overlay("name", static player => [new Widget { At = At.Fill, Skin = UIKit.Shade }, new NameTag(player, "If found, please return to:", hasKeyboard: true, static _ => { }) { Text = "Juno" }], isAlone: true),
        Overlay("hud", Hud, isForTwo: true), Overlay("quest-new", static _ => [new QuestBanner("npc_dulcie", "New errand", "The Great Macaron Robbery", false)]),
        Overlay("quest-done", static _ => [new QuestBanner("npc_nana", "Done", "Lost Her Temper", true, ("committeeStamp", 1), ("cabbageSeed", 6))]),
        Overlay("boss", Boss),
        new("bag", static player =>
        {
            player.SetActivePlayerMenu<TavroMenuGameCore>();
            return null;
        }, IsForTwo: true),
        new("shop", static player =>
        {
            player.SetActivePlayerMenu<TavroMenuShop>(static menu => menu.shopSOData = SOGameDatabase.core.allShopData.First(static shop => shop.id == "shop_seeds"));
            return null;
        }, IsForTwo: true),
        Overlay("name-pad", static player => [new Widget { At = At.Fill, Skin = UIKit.Shade }, new NameTag(player, "If found, please return to:", hasKeyboard: false, static _ => { }) { Text = "Pip" }], isAlone: true),
    ];

    public static void Dress(TavroPlayer player)
    {
        string[] gifts = ["swordIron", "armorSwift", "headStraw", "backPinkWings", "carrot", "tomatoToast", "honeyPudding", "loosePage", "teaspoon", "oddSock"];
        foreach (var (index, id) in gifts.Index())
        {
            var item = SOGameDatabase.core.GetItemData(id)!;
            TavroMainController.core!.AddItem(player, item, index < 4 ? 1 : 3 + index, showNotification: false);
            if (index < 4 || id == "tomatoToast")
                TavroItemUse.Use(player, TavroUserData.GetSelectedPlayerData()!.GetInventorySaveData(player.SaveID, item)!);
        }
    }

    private static (string, int, int)[] Pages(int need, int coins) => [("loosePage", 10, need), ("pawCoin", 845, coins)];

    private static readonly (string, SkillEntry[])[] _skills =
    [
        ("SwordSkill", [new("tripleThrust", 2, 5, "95 % × 4", true), new("chargeAttack", 2, 7, "240 %", true), new("whirlwindSwing", 3, 10, "70 % × 7", false, Pages(9, 420)), new("ultimateSlash", 5, 20, "120 % × 6", false, Pages(18, 1400))]),
        ("BowSkill", [new("tripleStrafe", 2, 5, "90 % × 3", true), new("arrowShower", 3, 9, "75 % × 5", false, Pages(8, 380)), new("ultimateShoot", 5, 20, "700 %", false, Pages(18, 1400))]),
        ("FireMagic", [new("fireBall", 1, 3, "230 %", true), new("magnumSplitter", 3, 9, "90 % × 4", true), new("searingCrown", 5, 18, "100 % × 6", false, Pages(16, 1200))]),
        ("WaterMagic", [new("frostMisty", 2, 7, "160 %", true), new("frostNova", 3, 10, "210 %", false, Pages(8, 380)), new("frostCrush", 4, 15, "110 % × 5", false, Pages(14, 900))]),
        ("WindMagic", [new("grabbingWind", 2, 7, "120 %", false, Pages(4, 140)), new("howlingWind", 3, 11, "110 % × 4", false, Pages(9, 420)), new("hurricane", 4, 15, "65 % × 8", false, Pages(14, 900))]),
        ("EarthMagic", [new("earthWheel", 2, 6, "260 %", true), new("earthParry", 3, 14, "30 % × 20", false, Pages(8, 380)), new("heavensDrive", 5, 18, "640 %", false, Pages(16, 1200))]),
        ("LightningMagic", [new("shieldDPS", 3, 14, "24 % × 25", false, Pages(8, 380)), new("stormEye", 4, 12, "460 %", false, Pages(14, 900))]),
        ("HolyMagic", [new("healingWind", 3, 14, "7 % × 8", true), new("warmBlanket", 2, 20, "+12 %", false, Pages(6, 260))]),
        ("DarknessMagic", [new("blackHole", 5, 20, "70 % × 9", false, Pages(18, 1400))]),
    ];

    private static JournalPage Journal()
    {
        var followed = new HashSet<string> { "pathToTheNorth_4" };
        return new(
        [
            new("pathToTheNorth_4", "npc_magda", "Pawport", true, [("committeeStamp", "Collect the stamps of the Bridge Committee", 3, 5)], [("pawCoin", 200)]),
            new("findRelic_1", "npc_tolliver", "The Thumb", true, [("relicWick", "Find the wick under the pudding", 1, 1)], [("pawCoin", 150)]),
            new("worriedGrandfather", "npc_tolliver", "Pawport", false, [("marble", "Find Tolliver's marbles", 2, 5)], [("committeeStamp", 1), ("pawCoin", 120)]),
            new("farmingTrial", "npc_nana", "Bunfall Farm", false, [("cabbage", "Grow CABBAGES", 5, 5)], [("canCopper", 1), ("pawCoin", 250)]),
            new("favoriteDessert", "npc_dulcie", "Pawport", false, [("honeyPudding", "Cook a honey pudding", 0, 1)], [("committeeStamp", 1), ("hamperDulcie", 1)]),
            new("whatSpellbook", "npc_quill", "Teaspoon Reach", false, [("trainOfThought", "Catch the train of thought", 0, 1)], [("loosePage", 6)]),
            new("perfectGift", "npc_barge", "Pawport", false, [("shipInABottle", "Make a ship in a bottle in a ship", 0, 1)], [("pawCoin", 400), ("accButton", 1)]),
            new("injuredPerson", "npc_plaster", "Pawport", false, [("mushroom", "Pick brolly mushrooms", 6, 8)], [("healingWind", 1)]),
        ], followed.Contains, id => { if (!followed.Remove(id)) followed.Add(id); });
    }

    private static MapSheet Farm() => new("map_thunderbunnFarm", "Island/thunderbunnFarm", new(0.95f, 0.66f),
    [
        new("heart", "Porch", new(0.3f, 0.44f), "Your bed is here. It has been waiting since 16:30.", "player_juno", "player_pip") { Finds = ["apple", "chestOak"] },
        new("carrot", "Fields", new(0.7f, 0.6f), "Six carrots are ripe, and one is shy."),
        new("umbrella", "Draught Ring", new(0.42f, 0.64f), "Stand in the draught with an umbrella up."),
        new("mail", "Letter box", new(0.4f, 0.46f), "One new letter. It hums.", "npc_bertram"),
    ], new(0.49f, 0.52f));

    private static MapSheet World(string icon = "") => new(Maps.World, "Tavro", new(0.72f, 0.79f),
    [
        new(icon, "Bunfall Farm", Maps.Place(60, 82), "Home. The cabbages say hello, standing up straight.", "player_juno", "player_pip") { Finds = ["carrot", "turnip", "log", "stone"] },
        new(icon, "Pawport", Maps.Place(46, 67), "Nine people, one bus that is a bakery, and an office with a letter missing.", "npc_wren", "npc_tolliver", "npc_dulcie", "npc_magda", "npc_quill", "npc_nana"),
        new(icon, "The Thumb", Maps.Place(25, 51), "Somebody left spring here.") { Finds = ["log", "vine", "honeyComb", "mucus"] },
        new(icon, "Teaspoon Reach", Maps.Place(43.5f, 45), "This is where they all go.", "npc_tilly", "npc_moss") { Finds = ["teaspoon", "copperOre", "log", "mushroom"] },
        new(icon, "Odd Sock Cove", Maps.Place(64.5f, 49), "High summer, one sock at a time.") { Finds = ["oddSock", "coconut", "pineapple"] },
        new(icon, "Hatstand Peak", Maps.Place(53.5f, 26), "Bring a scarf. Bring the other end as well.") { Finds = ["ironOre", "crystalShard", "snowThumb"] },
    ], icon.Length > 0 ? null : Maps.Place(56, 60));

    private static readonly Letter[] _letters =
    [
        new("npc_nana", "Nana Pippin", "Day 14", "Your CABBAGES are adequate.<br><br>Don't frame this.", true, ("tomatoSeed", 6)),
        new("npc_tilly", "General Tilly", "Day 12", "You're promoted! Tell nobody, bring cake.<br><br>Moss has licked one of these. We don't know which.", true, ("macaron", 2)),
        new("npc_fenwick", "A Friend", "Day 9", "Congratulations on your hat. I didn't see you in it!<br><br>This letter is not from Fenwick, my friend.", false, ("raffleTicket", 1)),
        new("npc_plaster", "Dr. Plaster", "Day 5", "You are not dead. I checked twice, the second time for me.", false, ("potionRed", 2)),
        new("npc_tolliver", "Tolliver", "Day 3", "Storage of one person, two nights: nothing.<br><br>Your change is enclosed.", false, ("pawCoin", 30)),
        new("npc_wren", "Wren", "Day 2", "Welcome! Please sign, date and return this letter.<br><br>Never mind, I'll come and get it.", false, ("bread", 2)),
    ];

    private static readonly LookOption[] _looks =
    [
        new("scissors", "Menu/Hair", ["Short", "Long", "Bun"], []), new("drop", "Menu/HairColour", [], [.. new uint[] { 0x7A452B, 0xF0B04A, 0xB5382E, 0x2E2A36, 0xF1ECE4, 0x4FA8A0, 0xE98BA4 }.Select(static hex => Color.Hex(hex))]),
        new("armorCloth", "Menu/Clothes", ["Tunic", "Skirt", "Apron"], []), new("accButton", "Menu/Colour", [], [.. new uint[] { 0x2F9C95, 0xB5524A, 0x34406E, 0x7DB249, 0xF6C83A, 0x8A6CC0 }.Select(static hex => Color.Hex(hex))]),
        new("headStraw", "Menu/Hat", ["Straw Hat", "Teapot", "Bucket, Reversed", "None"], []), new("backPinkWings", "Menu/Wings", ["Ballet Wings", "Curtain Wings", "None"], []),
    ];

    private static (Rig, IReadOnlyList<HeldThing>) Look()
    {
        int Chosen(int option) => _looks[option].Chosen;
        Style[] hair = [Style.Short, Style.Long, Style.Bun], clothes = [Style.Scarf, Style.Skirt, Style.Skirt | Style.Apron];
        var person = Figures.Hero with { Hair = _looks[1].Colors[Chosen(1)].Rgb, Top = _looks[3].Colors[Chosen(3)].Rgb, Style = hair[Chosen(0)] | clothes[Chosen(2)] };
        string[] hats = ["headStraw", "headTeapot", "headBucket", ""], wings = ["backPinkWings", "backPhantomWings", ""], worn = [hats[Chosen(4)], wings[Chosen(5)]];
        return (Figures.Make(person), [.. worn.Where(static id => id.Length > 0).Select(static id => TavroCharacter.GripOf(SOGameDatabase.core.GetItemData(id)!, false)).OfType<HeldThing>()]);
    }

    private const string Boulder = "Comes after Excuse Me, Boulder", Lamp = "Comes after Leave a Light On", Attendant = "Comes after The Customer Is Always Wrong";

    private static readonly (string, Recipe[])[] _smithy =
    [
        ("ShopTabs/tools",
        [
            new("copperBar", "", [("copperOre", 14, 3), ("coal", 6, 1)]), new("ironBar", "", [("ironOre", 2, 3), ("coal", 6, 2)]), new("copperAxe", "", [("pawCoin", 845, 90)]), new("copperPickaxe", "", [("pawCoin", 845, 90)]), new("hammerOld", "", [("pawCoin", 845, 60)]),
            new("hoeCopper", "", [("copperBar", 5, 2), ("log", 31, 4), ("pawCoin", 845, 120)]), new("canCopper", "", [("copperBar", 5, 2), ("log", 31, 4), ("pawCoin", 845, 120)]), new("sickleCopper", "", [("copperBar", 5, 2), ("log", 31, 4), ("pawCoin", 845, 120)]),
            new("ironAxe", "", [("ironBar", 0, 2), ("log", 31, 4), ("pawCoin", 845, 250)]), new("ironPickaxe", "", [("ironBar", 0, 2), ("log", 31, 4), ("pawCoin", 845, 250)]), new("hoeIron", "", [("ironBar", 0, 3)], Attendant), new("canIron", "", [("ironBar", 0, 3)], Attendant),
        ]),
        ("ShopTabs/weapons",
        [
            new("swordCopper", "+14", [("copperBar", 5, 2), ("mucus", 4, 6), ("pawCoin", 845, 100)]), new("bowTwig", "+6", [("log", 31, 6), ("vine", 12, 8), ("pawCoin", 845, 60)]), new("swordIron", "+26", [("ironBar", 0, 3)], Boulder), new("swordGreat", "+36", [("ironBar", 0, 4)], Boulder),
            new("bowComposite", "+22", [("ironBar", 0, 2)], Boulder), new("staffCoral", "+28", [("staffMop", 1, 1)], Boulder), new("swordLamplight", "+44", [("ironBar", 0, 2)], Lamp), new("bowLamplight", "+36", [("ironBar", 0, 2)], Lamp), new("staffLamplight", "+46", [("ironBar", 0, 2)], Lamp),
        ]),
        ("ShopTabs/armour",
        [
            new("armorCloth", "+15", [("wool", 9, 4), ("button", 11, 6), ("pawCoin", 845, 40)]), new("armorLeather", "+35", [("armorCloth", 1, 1), ("batWing", 3, 8), ("vine", 12, 10), ("pawCoin", 845, 160)]), new("headBucket", "+15", [("copperBar", 5, 2), ("shellPlate", 2, 2), ("pawCoin", 845, 90)]),
            new("accButton", "+4", [("button", 11, 12), ("honeyComb", 3, 2)]), new("accScarf", "+4", [("wool", 9, 16), ("oddSock", 12, 10)]), new("armorIron", "+60", [("ironBar", 0, 5)], Boulder), new("armorSwift", "+40", [("ironBar", 0, 5)], Boulder), new("headKeeper", "+30", [("wool", 9, 12)], Lamp),
        ]),
    ];

    private static readonly (string, Recipe[])[] _stove =
    [
        ("ShopTabs/food",
        [
            new("carrotSoup", "55", [("carrot", 13, 4), ("turnip", 3, 1)]), new("bread", "25", [("wheat", 9, 3)]), new("honeyPudding", "50", [("honeyComb", 3, 2), ("wheat", 9, 2), ("apple", 4, 1)]), new("mushroomStew", "70", [("mushroom", 2, 4), ("turnip", 3, 1)]),
            new("tomatoToast", "60", [("tomato", 6, 2), ("bread", 4, 1)]), new("cabbageRoll", "90", [("cabbage", 5, 1), ("mushroom", 2, 2), ("tomato", 6, 1)]), new("coconutPunch", "", [("coconut", 0, 2), ("strawberry", 0, 1)]),
            new("pumpkinPie", "150", [("pumpkin", 0, 1)], "Comes after Lost the Plot"), new("pineappleCake", "110", [("pineapple", 0, 1)], "Comes after Lost the Battle"), new("burgerSuper", "100 %", [("bread", 4, 2)], Attendant),
        ]),
    ];

    private static readonly Site[] _sites =
    [
        new("bridge", "A Bridge", "Teaspoon Reach", "The old one is lost. Somebody will bring it back.", [("log", 20, 20), ("stone", 11, 15), ("committeeStamp", 3, 5)]),
        new("greenhouse", "Greenhouse", "Bunfall Farm", "A second field, with a lid.", [("log", 20, 20), ("stone", 24, 20), ("pawCoin", 200, 200)]),
        new("bandstand", "Bandstand", "Pawport", "For the band. There is no band yet.", [("log", 20, 30), ("glassPane", 1, 4), ("pawCoin", 400, 400)]),
    ];

    private static readonly Curio[] _curios =
    [
        new("curioLetterR", "Somebody at the office would be glad of an N. This isn't one.", true), new("curioHalfHour", "Lost on a Sunday, in March.", true), new("curioThirdVerse", "La la la, something, the sea.", true), new("curioLeftSlipper", "Still warm.", true), new("curioMondays", "Keep it shut.", true),
        new("curioLastWord", "", false), new("curioRemote", "", false), new("curioFirstPlace", "", false), new("curioPlotTwist", "", false), new("curioShortcut", "", false), new("photoWhole", "", false),
    ];

    private static readonly Wanted[] _wanted =
    [
        new("monster_lyme", "Lyme", "a jelly", "", 15, 15, 3), new("monster_bee", "B", "a letter", "", 9, 15, 3), new("monster_wickedShroom", "Brolly", "an umbrella", "", 4, 12, 5), new("monster_dracuffy", "Cuffy", "an opera glove", "", 7, 15, 6), new("monster_orcWarrior", "Mossy", "a garden gnome", "", 0, 15, 8),
        new("monster_giantTurtleSoldier", "Helmet", "a helmet", "", 2, 12, 8), new("monster_freddyLantern", "Night Light", "afraid of the dark", "", 0, 12, 10), new("monster_snowmonster", "Snow Mitten", "half of a pair", "", 0, 15, 12), new("monster_kingCobra", "The Hose", "His Majesty", "", 1, 2, 15),
    ];

    private static readonly NotebookEntry[] _notes =
    [
        new("player_juno", "Walking", "Walk in any direction. Mind the teaspoons."), new("swordRusty", "Hitting", "Press to hit what is in front of you, press again for the next blow.", ("Actions/Attack", "Attack")),
        new("roll", "Rolling", "Roll out of the way. It costs breath, and breath comes back by itself.", ("Actions/Dodge", "Dodge")), new("carrotSoup", "Eating", "Put food on a shortcut, then eat it whenever you like. It heals.", ("Menu/AtHand", "Item1")),
        new("fireBall", "Magic", "Aim at something that isn't a curtain, and cast.", ("Actions/Skill1", "Skill1")), new("canTin", "Watering", "Water every plant once a day. Fill the can at a well or at the river.", ("Actions/Attack", "Attack")), new("chestOak", "Selling", "What you put in the selling box is paid for in the morning, at half its price."),
    ];

    private static Func<TavroPlayer, Widget[]> Talk(bool asks) => player =>
    {
        var box = new TalkBox(player);
        if (asks)
            box.Say("npc_dulcie Sad", "Units/npc_dulcie", "I've lost my appetite, dear. It was here at breakfast. Would you go and look for it?", ("honeyPudding", "I'll bring it a pudding.", static () => { }), ("question", "What does it look like?", static () => { }), ("silence", "I'm rather busy being lost.", static () => { }));
        else
            box.Say("npc_wren Smile", "Units/npc_wren", "Good morning! You've been handed in. Would you like to be claimed, or shall I put you on a shelf?");
        return [box];
    };

    private static Widget[] Hud(TavroPlayer player)
    {
        if (player.PlayerIndex > 0)
            return [Skills(player, true)];
        var tracker = new QuestTracker();
        tracker.Show(("committeeStamp", "The Bridge Committee", "Collect the stamps", 3, 5), ("marble", "Lost His Marbles", "Look on the Thumb", 2, 5));
        var map = new Minimap(236, "map_thunderbunnFarm");
        map.Put("umbrella", new(0.42f, 0.64f));
        map.Put("quest", new(0.52f, 0.46f));
        map.Look(new(0.48f, 0.52f), 30);
        return [new Column { At = At.TopRight, Pos = new(-30, 186), Gap = 18, Items = Place.End, Children = { map, tracker } }, Skills(player, false)];
    }

    /// <summary>Two players have them over their own things.</summary>
    private static SkillBar Skills(TavroPlayer player, bool isBusy)
    {
        bool isAlone = TavroGameData.TOTAL_PLAYER < 2, isRight = isAlone || player.PlayerIndex > 0;
        var bar = new SkillBar(player, "tripleThrust", "fireBall", "frostNova", "healingWind") { At = isRight ? At.BottomRight : At.BottomLeft, Pos = new(isRight ? -40 : 40, 0), IsBeside = isAlone };
        bar.Roll.Set(isBusy ? 0.55f : 1, 0.2f);
        if (isBusy)
        {
            bar[0].Wait(3.2f, 5);
            bar[2].Wait(8.7f, 10);
            bar[3].IsShort = true;
        }
        return bar;
    }

    private static Widget[] Boss(TavroPlayer player)
    {
        var boss = new BossBar();
        boss.Show("boss_kingGooey", "Units/boss_kingGooey", "a wedding jelly", 0.68f);
        return [boss, Skills(player, true)];
    }
}
