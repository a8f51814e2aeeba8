/*
 * Holds the samples that the gallery opens, and the made-up belongings seen in them. A sample is a
 * name with a function that opens something for one player. Menu, Thing, Whole and Asked give back
 * null, because the game or the player holds what they open, while Overlay builds a Screen that
 * the caller must close. Dress fills the bag of a player and the selected save, and has to run
 * before the samples are opened, or the menus lack these things.
 */
using Tavro.Engine;
using Tavro.Engine.UI;
using Tavro.Game;

namespace Tavro.Desktop;

/// <summary>The menus of the gallery, and what they hold there.</summary>
internal static class ScreenSamples
{
    /// <param name="Open">Gives a screen that is taken away afterwards, if it isn't a menu of the player.</param>
    public sealed record Sample(string Name, Func<TavroPlayer, Screen?> Open, bool IsForTwo = false, bool IsAlone = false);

    /// <summary>
    /// The player keeps the menu as his active one, and the gallery shuts it through him; null says
    /// that there is no screen to close. The tab or the shop is set by prepare, which goes along
    /// with the request.
    /// </summary>
    private static Sample Menu<T>(string name, Action<T>? prepare = null, bool isForTwo = true) where T : TavroPlayerMenu, new() => new(name, player =>
    {
        player.SetActivePlayerMenu(prepare);
        return null;
    }, isForTwo);

    private static Sample Hub(string name, TavroMenuGameCore.Menu tab) => Menu<TavroMenuGameCore>(name, menu => menu.startMenu = tab);
    private static Sample Shop(string name, string shop) => Menu<TavroMenuShop>(name, menu => menu.shopSOData = SOGameDatabase.core.GetShopData(shop)!);

    /// <summary>Where the player has his hands in something of the island.</summary>
    private static Sample Thing(string name, string thing) => new(name, player =>
    {
        // Does the first action that the thing offers. First throws if no object has this name or
        // if it offers nothing, so the names in Screens must exist on the loaded island.
        TavroWorldMgr.core!.Objects.First(item => item.Object.Name == thing).GetActions(player).First().Do(player);
        return null;
    });

    /// <summary>What a menu asks when these keys are pressed in it.</summary>
    private static Sample Asked(Sample menu, string name, params string[] actions) => menu with
    {
        Name = name,
        Open = player =>
        {
            // What menu.Open gives back is dropped, so this fits only samples that give null, such
            // as those of Hub and Shop; the screen of an Overlay would stay open.
            menu.Open(player);
            Routine.Run(IEPress(player, actions), player, Phase.RealTime);
            return null;
        },
    };

    /// <summary>Somebody looks at the menu first.</summary>
    private static IEnumerator<Wait> IEPress(TavroPlayer player, string[] actions)
    {
        // One second is well within the 3.2 seconds that the gallery plays before its picture, so
        // the question is up by then. Several actions would be tapped in the same frame, as
        // nothing is yielded between them.
        yield return Wait.Seconds(1);
        foreach (string action in actions)
            player.baseInput.remapPlayer?.Tap(action);
    }

    /// <summary>A menu of the whole game.</summary>
    private static Sample Whole(string name, Action<TavroPlayer> open) => new(name, player =>
    {
        open(player);
        return null;
    });

    /// <param name="isAlone">Without the read-outs of the game.</param>
    private static Sample Overlay(string name, Func<TavroPlayer, Widget[]> make, bool isAlone = false, bool isForTwo = false) => new(name, player =>
    {
        // For whoever stands about, the clock and the map go.
        if (MobileUIController.core is { } touch)
            touch.Tap("Dodge");
        else
            player.baseInput.remapPlayer?.Tap("Dodge");
        var place = new MobileSafeArea();
        foreach (var widget in make(player))
            place.Children.Add(widget);
        // One above the order of the read-outs: the gallery switches those off by their order for
        // a sample that stands alone, and this screen must stay on.
        return new Screen { Order = UIKit.HudOrder + 1, Children = { place } };
    }, isForTwo, isAlone);

    /// <summary>
    /// Made at the first reading and kept. The place in the list is the number that chooses a
    /// screen and begins the name of its picture: "mail" is the ninth, so 9 opens it and its file
    /// starts with 09. An entry put in the middle shifts those after it. Asked copies the other
    /// settings of its menu, so shop-question has to take back IsForTwo by itself.
    /// </summary>
    public static Sample[] Screens => field ??=
    [
        Hub("hub-bag", TavroMenuGameCore.Menu.CoreInventory),
        Hub("hub-person", TavroMenuGameCore.Menu.Attribute), Hub("hub-skills", TavroMenuGameCore.Menu.Skill),
        Hub("hub-journal", TavroMenuGameCore.Menu.Quest), Hub("hub-map", TavroMenuGameCore.Menu.WorldMap),
        Hub("hub-notes", TavroMenuGameCore.Menu.Notes), Hub("hub-keys", TavroMenuGameCore.Menu.Gamepad),
        Menu<TavroMenuTeleporter>("rings", static menu => menu.Show()), Thing("mail", "mailbox_farm"), Menu<TavroMenuVanity>("mirror"),
        Shop("smithy", "shop_smith"), Shop("stove", "station_kitchen"),
        Thing("builder", "site_greenhouse"),
        Overlay("talk", Talk(false), isAlone: true), Overlay("talk-choices", Talk(true), isAlone: true),
        Overlay("name", static player => [new Widget { At = At.Fill, Skin = Theme.Shade },
            new NameTag(player, hasKeyboard: true, static _ => { }) { Text = "Juno" }], isAlone: true),
        Overlay("hud", static _ => [], isForTwo: true),
        Overlay("quest-new", static _ => Ribbon(new("npc_dulcie", "New errand", "The Great Macaron Robbery", false))),
        Overlay("quest-done", static _ =>
            Ribbon(new("npc_nana", "Done", "Lost Her Temper", true, ("committeeStamp", 1), ("cabbageSeed", 6)))),
        Overlay("boss", Boss),
        Shop("shop", "shop_seeds"), Thing("chest", "chest_main"), Thing("selling-box", "sellingbox_main"),
        Whole("pause", static player => TavroUIGamePauseSelection.core!.Activate(player)),
        Whole("options", static player => TavroMenuGameOptions.core!.Activate(player)),
        Whole("saves", static player =>
        {
            TavroUserData.GetSelectedPlayerData()!.SavePlayerPersistentData(isANewFile: false, null, saveToCloud: false);
            TavroMenuSaveAndLoad.core!.Activate(player, TGC.MenuSaveAndLoadType.SaveMode);
        }),
        Overlay("name-pad", static player => [new Widget { At = At.Fill, Skin = Theme.Shade },
            new NameTag(player, hasKeyboard: false, static _ => { }) { Text = "Pip" }], isAlone: true),
        Whole("world-map", static player => TavroMenuAdvanceWorldMap.core!.Activate(player)),
        Menu<TavroMenuSkillAlbum>("skill-album"), Menu<TavroMenuQuest>("journal"),
        Asked(Hub("", TavroMenuGameCore.Menu.CoreInventory), "hub-bag-sort", "SortItem"),
        Asked(Hub("", TavroMenuGameCore.Menu.CoreInventory), "hub-bag-shortcut", "SetShortcuts"),
        Asked(Hub("", TavroMenuGameCore.Menu.Skill), "hub-skills-key", "Select"), Asked(Hub("", TavroMenuGameCore.Menu.Gamepad), "hub-keys-new", "Select"),
        Asked(Shop("", "shop_seeds"), "shop-question", "Select") with { IsForTwo = false },
    ];

    public static void Dress(TavroPlayer player)
    {
        string[] gifts =
        [
            "swordIron", "armorSwift", "headStraw", "backPinkWings", "carrot", "tomatoToast",
            "honeyPudding", "loosePage", "teaspoon", "oddSock", "sakuraOutfit",
        ];
        foreach (var (index, id) in gifts.Index())
        {
            var item = SOGameDatabase.core.GetItemData(id)!;
            // The first four are to be worn and come once. The others come as 3 + index, which
            // gives the bag different counts: the carrot at 4 gives 7, the sakuraOutfit at 10
            // gives 13.
            TavroMainController.core!.AddItem(player, item, index < 4 ? 1 : 3 + index, showNotification: false);
            // Use wants the entry in the inventory and not the item itself, so the item has to be
            // added first.
            if (index < 4 || id == "tomatoToast")
                TavroItemUse.Use(player, TavroUserData.GetSelectedPlayerData()!.Items.GetInventorySaveData(player.SaveID, item)!);
        }
        // The rest goes into the one selected save, so a second player would only repeat it.
        if (player.PlayerIndex > 0)
            return;
        var save = TavroUserData.GetSelectedPlayerData()!;
        foreach (string skill in (string[])["tripleThrust", "chargeAttack", "fireBall", "frostNova", "healingWind"])
            save.UnlockAndAddPlayerSkill(skill, playNotification: false);
        foreach (string errand in (string[])[
            "macaron_kill_lyme", "pathToTheNorth_4", "worriedGrandfather", "farmingTrial", "favoriteDessert", "injuredPerson", "packageAlby", "dailyClaim_1",
        ])
            save.AcceptQuest(SOGameDatabase.core.GetObjectiveData(errand)!, showNotification: false);
        // Comes after the loop that accepts it, so the journal has one finished errand beside
        // seven open ones.
        save.FinishQuest(SOGameDatabase.core.GetObjectiveData("packageAlby")!, showCompleteNotification: false);
        save.Pins.PinCraftItem("chestOak", save.currentIslandID, "");
        foreach (var (from, gift, quantity, lines) in _letters)
        {
            // The first line of the letter goes into both calls and ties the gift to its letter,
            // so it must be the same in both.
            StoryMail.Send(save, lines[0], from, lines);
            save.Mail.AddMailItemData(lines[0], SOGameDatabase.core.GetItemData(gift)!, quantity);
        }
    }

    /// <summary>
    /// Each letter needs at least one line, and a first line unlike those of the others, because
    /// Dress uses it to find the letter again.
    /// </summary>
    private static readonly (string From, string Gift, int Quantity, string[] Lines)[] _letters =
    [
        ("npc_wren", "bread", 2,
            ["Welcome! I've brought this myself, to be sure that it gets here.", "Please sign, date and return it. I'm behind the hedge."]),
        ("npc_tolliver", "pawCoin", 30, ["Storage, two nights, dry: nothing.", "Your change is enclosed."]),
        ("npc_tilly", "macaron", 2, ["You're promoted! Tell nobody, bring cake.", "Moss has licked one of these. We don't know which."]),
        ("A Friend", "raffleTicket", 1, ["Congratulations on your hat. I didn't see you in it!", "This letter is not from Fenwick, my friend."]),
        ("npc_nana", "tomatoSeed", 6, ["Your CABBAGES are adequate.", "Don't frame this."]),
    ];

    /// <summary>
    /// Gives back a function, so each opening makes a new box for its player, while asks is settled
    /// when the list is built. The answers do nothing when chosen, as only their look matters here.
    /// </summary>
    private static Func<TavroPlayer, Widget[]> Talk(bool asks) => player =>
    {
        var box = new TalkBox(player);
        if (asks)
            box.Say(
                "npc_dulcie Sad", "Units/npc_dulcie", "I've lost my appetite, dear. It was here at breakfast. Would you go and look for it?",
                ("honeyPudding", "I'll bring it a pudding.", static () => { }), ("question", "What does it look like?", static () => { }),
                ("silence", "I'm rather busy being lost.", static () => { }));
        else
            box.Say("npc_wren Smile", "Units/npc_wren", "Good morning! You've been handed in. Would you like to be claimed, or shall I put you on a shelf?");
        return [new AtEdge(EdgePiece.Talk) { Children = { box } }];
    };

    /// <summary>
    /// When busy, index 1 is left as it is, so the bar shows a plain skill beside two that wait and
    /// one that is short.
    /// </summary>
    private static AtEdge Skills(TavroPlayer player, bool isBusy)
    {
        var bar = new TavroUISkillShortcut(player, "tripleThrust", "fireBall", "frostNova", "healingWind");
        bar.Roll.Set(isBusy ? 0.55f : 1, 0.2f);
        if (isBusy)
        {
            bar[0].Wait(3.2f, 5);
            bar[2].Wait(8.7f, 10);
            bar[3].IsShort = true;
        }
        return new(EdgePiece.Skills, player.PlayerIndex) { Children = { bar } };
    }

    private static Widget[] Ribbon(QuestBanner ribbon) => [new AtEdge(EdgePiece.Ribbon) { Children = { ribbon } }];

    private static Widget[] Boss(TavroPlayer player)
    {
        var boss = new BossBar();
        boss.Show("boss_kingGooey", "Units/boss_kingGooey", "a wedding jelly", 0.68f);
        return [new AtEdge(EdgePiece.Foe) { Children = { boss } }, Skills(player, true)];
    }
}
