/*
 * Lists the screens that the gallery photographs and fills them with sample contents. Each Sample
 * holds a function that opens its screen for one player; Menu, Hub, Shop, Thing, Whole and Overlay
 * build such functions for the different ways a screen comes about. The function gives null when
 * the game itself holds the opened menu, which the gallery then deactivates, or a Screen that the
 * gallery has to close. Dress must have run before, as it gives the players the items, skills and
 * errands that the menus show.
 */
using Tavro.Engine.UI;
using Tavro.Game;

namespace Tavro.Desktop;

/// <summary>The menus of the gallery, and what they hold there.</summary>
internal static class GallerySamples
{
    /// <param name="Open">Gives a screen that is taken away afterwards, if it isn't a menu of the player.</param>
    public sealed record Sample(string Name, Func<TavroPlayer, Screen?> Open, bool IsForTwo = false, bool IsAlone = false);

    /// <summary>
    /// The page is made inside the function, at the moment of opening and for the player at hand,
    /// so two players get a page each and nothing is built before the game is loaded.
    /// </summary>
    private static Sample Menu(string name, string title, Func<TavroPlayer, MenuPage> page, bool isForTwo = false) => new(name, player =>
    {
        player.SetActivePlayerMenu<TavroMenuPages>(menu => menu.Show(title, page(player)));
        return null;
    }, isForTwo);

    /// <summary>
    /// The tab is set through the callback on the menu itself, so one menu class serves all the hub
    /// pictures.
    /// </summary>
    private static Sample Hub(string name, TavroMenuGameCore.Menu tab) => new(name, player =>
    {
        player.SetActivePlayerMenu<TavroMenuGameCore>(menu => menu.startMenu = tab);
        return null;
    }, IsForTwo: true);

    private static Sample Shop(string name, string shop) => new(name, player =>
    {
        player.SetActivePlayerMenu<TavroMenuShop>(menu => menu.shopSOData = SOGameDatabase.core.GetShopData(shop)!);
        return null;
    }, IsForTwo: true);

    /// <summary>Where the player has his hands in something of the island.</summary>
    private static Sample Thing(string name, string thing) => new(name, player =>
    {
        // Does what the player would do by using the thing: the first action of the first object
        // with that name. Both calls to First throw when there is nothing, so a renamed object
        // stops the run here instead of giving an empty picture.
        TavroWorldMgr.core!.Objects.First(item => item.Object.Name == thing).GetActions(player).First().Do(player);
        return null;
    });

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
        // One above the order of the read-outs. This draws it over them and also keeps it visible
        // for samples that stand alone, because the gallery switches off just the screens whose
        // order equals HudOrder.
        return new Screen { Order = UIKit.HudOrder + 1, Children = { place } };
    }, isForTwo, isAlone);

    /// <summary>
    /// Built on first use and kept. The place in this list is the number of the screen, counted
    /// from 1, both in the file name and in the wishes: "mail" is ninth, so it is asked for with 9
    /// and saved as 09-mail.png. A new entry in the middle shifts the numbers of all that follow.
    /// </summary>
    public static Sample[] Screens => field ??=
    [
        Hub("hub-bag", TavroMenuGameCore.Menu.CoreInventory), Hub("hub-person", TavroMenuGameCore.Menu.Attribute), Hub("hub-skills", TavroMenuGameCore.Menu.Skill),
        Hub("hub-journal", TavroMenuGameCore.Menu.Quest), Hub("hub-map", TavroMenuGameCore.Menu.WorldMap), Hub("hub-notes", TavroMenuGameCore.Menu.Notes), Hub("hub-keys", TavroMenuGameCore.Menu.Gamepad),
        Menu("rings", "Island/Rings", static _ => new TavroPanelTeleporter(TavroInteractableObjectTeleporter.GetDestinations(), static _ => { }), isForTwo: true),
        Menu("mail", "Menu/Mail", static _ => new TavroPanelMail(_letters, static _ => { })),
        new("mirror", static player =>
        {
            // The mirror needs no object in the world; a new one is made just to borrow its first
            // action.
            new TavroInteractableObjectVanity().GetActions(player).First().Do(player);
            return null;
        }, IsForTwo: true),
        Shop("smithy", "shop_smith"), Shop("stove", "station_kitchen"),
        Thing("builder", "site_greenhouse"),
        Overlay("talk", Talk(false), isAlone: true), Overlay("talk-choices", Talk(true), isAlone: true),
        Overlay("name", static player => [new Widget { At = At.Fill, Skin = UIKit.Shade }, new NameTag(player, "If found, please return to:", hasKeyboard: true, static _ => { }) { Text = "Juno" }], isAlone: true),
        Overlay("hud", static _ => [], isForTwo: true), Overlay("quest-new", static _ => [new QuestBanner("npc_dulcie", "New errand", "The Great Macaron Robbery", false)]),
        Overlay("quest-done", static _ => [new QuestBanner("npc_nana", "Done", "Lost Her Temper", true, ("committeeStamp", 1), ("cabbageSeed", 6))]),
        Overlay("boss", Boss),
        Shop("shop", "shop_seeds"), Thing("chest", "chest_main"), Thing("selling-box", "sellingbox_main"),
        Whole("pause", static player => TavroUIGamePauseSelection.core!.Activate(player)), Whole("options", static player => TavroMenuGameOptions.core!.Activate(player)),
        Whole("saves", static player =>
        {
            // The game is saved first, so that there is an entry to show when the menu opens.
            TavroUserData.GetSelectedPlayerData()!.SavePlayerPersistentData(isANewFile: false, null, saveToCloud: false);
            TavroMenuSaveAndLoad.core!.Activate(player, TGC.MenuSaveAndLoadType.SaveMode);
        }),
        Overlay("name-pad", static player => [new Widget { At = At.Fill, Skin = UIKit.Shade }, new NameTag(player, "If found, please return to:", hasKeyboard: false, static _ => { }) { Text = "Pip" }], isAlone: true),
        Whole("world-map", static player => TavroMenuAdvanceWorldMap.core!.Activate(player)),
        Menu("skill-album", "Menu/Skill", static _ => new TavroPanelSkillAlbum(), isForTwo: true),
    ];

    public static void Dress(TavroPlayer player)
    {
        // The order matters, because the loop below goes by position: the first four are things to
        // wear.
        string[] gifts = ["swordIron", "armorSwift", "headStraw", "backPinkWings", "carrot", "tomatoToast", "honeyPudding", "loosePage", "teaspoon", "oddSock", "sakuraOutfit"];
        foreach (var (index, id) in gifts.Index())
        {
            var item = SOGameDatabase.core.GetItemData(id)!;
            // One each of the first four, and 3 plus the position of the others, so that the
            // stacks show different numbers: carrot, at 4, comes 7 times, and sakuraOutfit, at 10,
            // comes 13 times.
            TavroMainController.core!.AddItem(player, item, index < 4 ? 1 : 3 + index, showNotification: false);
            // Using an item from the first four puts it on. The toast is used as well, and it has
            // to be in the bag by then, since its entry is looked up there.
            if (index < 4 || id == "tomatoToast")
                TavroItemUse.Use(player, TavroUserData.GetSelectedPlayerData()!.GetInventorySaveData(player.SaveID, item)!);
        }
        // Skills and errands go into the selected save without naming a player, so doing this for
        // the first one is enough.
        if (player.PlayerIndex > 0)
            return;
        var save = TavroUserData.GetSelectedPlayerData()!;
        foreach (string skill in (string[])["tripleThrust", "chargeAttack", "fireBall", "frostNova", "healingWind"])
            save.UnlockAndAddPlayerSkill(skill, playNotification: false);
        foreach (string errand in (string[])["macaron_kill_lyme", "pathToTheNorth_4", "worriedGrandfather", "farmingTrial", "favoriteDessert", "injuredPerson", "packageAlby", "dailyClaim_1"])
            save.AcceptQuest(SOGameDatabase.core.GetObjectiveData(errand)!, showNotification: false);
        // It was accepted in the loop above and is finished here, so the journal has a finished
        // errand beside the open ones.
        save.FinishQuest(SOGameDatabase.core.GetObjectiveData("packageAlby")!, showCompleteNotification: false);
    }

    private static readonly Letter[] _letters =
    [
        new("npc_nana", "Nana Pippin", "Day 14", "Your CABBAGES are adequate.<br><br>Don't frame this.", true, ("tomatoSeed", 6)),
        new("npc_tilly", "General Tilly", "Day 12", "You're promoted! Tell nobody, bring cake.<br><br>Moss has licked one of these. We don't know which.", true, ("macaron", 2)),
        new("npc_fenwick", "A Friend", "Day 9", "Congratulations on your hat. I didn't see you in it!<br><br>This letter is not from Fenwick, my friend.", false, ("raffleTicket", 1)),
        new("npc_plaster", "Dr. Plaster", "Day 5", "You are not dead. I checked twice, the second time for me.", false, ("potionRed", 2)),
        new("npc_tolliver", "Tolliver", "Day 3", "Storage of one person, two nights: nothing.<br><br>Your change is enclosed.", false, ("pawCoin", 30)),
        new("npc_wren", "Wren", "Day 2", "Welcome! Please sign, date and return this letter.<br><br>Never mind, I'll come and get it.", false, ("bread", 2)),
    ];

    /// <summary>
    /// Gives a function rather than widgets, so each opening makes a new box. With asks, the line
    /// comes with three answers, whose actions do nothing because nobody picks one; without, it is
    /// a plain line.
    /// </summary>
    private static Func<TavroPlayer, Widget[]> Talk(bool asks) => player =>
    {
        var box = new TalkBox(player);
        if (asks)
            box.Say("npc_dulcie Sad", "Units/npc_dulcie", "I've lost my appetite, dear. It was here at breakfast. Would you go and look for it?", ("honeyPudding", "I'll bring it a pudding.", static () => { }), ("question", "What does it look like?", static () => { }), ("silence", "I'm rather busy being lost.", static () => { }));
        else
            box.Say("npc_wren Smile", "Units/npc_wren", "Good morning! You've been handed in. Would you like to be claimed, or shall I put you on a shelf?");
        return [box];
    };

    /// <summary>Two players have them over their own things.</summary>
    private static TavroUISkillShortcut Skills(TavroPlayer player, bool isBusy)
    {
        // A single player has the bar at the right. With two, the first has it at the left and the
        // second at the right, 40 from the edge each, and both sit higher, at -158 instead of -84.
        bool isAlone = TavroGameData.TOTAL_PLAYER < 2, isRight = isAlone || player.PlayerIndex > 0;
        var bar = new TavroUISkillShortcut(player, "tripleThrust", "fireBall", "frostNova", "healingWind") { At = isRight ? At.BottomRight : At.BottomLeft, Pos = new(isRight ? -40 : 40, isAlone ? -84 : -158) };
        bar.Roll.Set(isBusy ? 0.55f : 1, 0.2f);
        // A busy bar shows several states at once: the first and third skill wait, the fourth is
        // marked short, and the second is left as it is.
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
