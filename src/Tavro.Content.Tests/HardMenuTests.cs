/*
 * Plays through menus with the keys of one or two players and checks what holds when something
 * interferes: the other player pays, somebody falls, a scene begins, night comes or the language
 * changes. A test begins its own game, reaches the critical moment by key presses or by direct
 * calls on controllers and save data, lets the game run on, and then compares gold, item totals
 * and open menus. The small helpers at the top hand out items, count them over the stores and
 * press keys with game time in between.
 */
using Tavro.Engine.UI;
using Tavro.Game;

namespace Tavro.Content.Tests;

/// <summary>What happens to menus when something else happens at the same time.</summary>
public class HardMenuTests
{
    private static TavroPlayer Second => TavroPlayerController.core!.players[1];

    /// <summary>
    /// Works for a player's own things; tests that need goods in a chest or in the selling box
    /// write to that store by its id instead.
    /// </summary>
    private static void Give(TavroPlayer player, string id, int quantity) =>
        TavroMainController.core!.AddItem(player, Item(id), quantity, showNotification: false);

    /// <summary>
    /// Sums over the stores, so an item that merely moves leaves the total alone, while one lost or
    /// doubled changes it. Empty places are null records and count for nothing.
    /// </summary>
    private static int Everywhere(string id) => Player.Save.Items.allInventorySaveData.Sum(store =>
        store.inventorySaveData.Where(record => record?.itemSOData?.id == id).Sum(record => record!.quantity));

    /// <summary>
    /// Runs the game for 0.15 after each key, so that one press is handled before the next arrives.
    /// Without the pause, a sequence such as "Select", "Select" could not count on the first having
    /// opened anything.
    /// </summary>
    private static void Keys(Player me, int player, params string[] keys)
    {
        foreach (string key in keys)
            me.Press(key, player).Game.Run(0.15);
    }

    [Fact]
    public void The_last_coins_are_spent_once()
    {
        using var me = new Player(players: 2).Begin();
        // Leaves exactly 8 coins, the price of one bag: a single purchase brings the gold to 0 and
        // the seeds to one more than before.
        Player.Save.Items.UseItemData("P_0", SOGameConfig.core.pawCoin, Player.Save.totalGold - 8);
        OpenShop("shop_seeds");
        OpenShop("shop_seeds", Second);
        me.Game.Run(0.5);
        int seeds = Everywhere("carrotSeed");
        // Both want the last bag: the second one is asked when the first has paid.
        foreach (int player in (int[])[0, 1, 0, 1])
        {
            Keys(me, player, "Select");
            me.Game.Run(0.4);
        }
        Assert.False(TavroDialogController.core!.IsActive);
        Assert.Equal((0, seeds + 1), (Player.Save.totalGold, Everywhere("carrotSeed")));
    }

    [Fact]
    public void Whoever_looks_at_a_price_sees_what_the_other_has_left_him()
    {
        using var me = new Player(players: 2).Begin();
        // 40 coins at 8 a bag make five the most that can be bought, and one step to the left from
        // the start lands on that 5. When the second player buys his five, nothing is left, so the
        // first must see neither the 5 nor "Buy".
        Player.Save.Items.UseItemData("P_0", SOGameConfig.core.pawCoin, Player.Save.totalGold - 40);
        OpenShop("shop_seeds");
        OpenShop("shop_seeds", Second);
        me.Game.Run(0.5);
        Keys(me, 0, "SelectLeft");
        me.Game.Draw();
        Assert.Contains("5", Chosen());
        Keys(me, 1, "SelectLeft", "Select", "Select");
        me.Game.Run(0.5).Draw();
        Assert.False(Chosen().Contains("5", StringComparer.Ordinal) || me.Reads("Buy"));

        // Evaluated afresh at each call, over the steppers of both shops. The comparison is with
        // the whole label, so "15" would not pass for "5".
        IEnumerable<string> Chosen() => me.Widgets.OfType<Stepper>().SelectMany(Player.All).OfType<Label>().Select(static label => label.Text);
    }

    [Fact]
    public void A_question_does_not_outlive_the_menu_that_asked_it()
    {
        using var me = new Player().Begin();
        OpenShop("shop_seeds");
        me.Game.Run(0.5);
        Keys(me, 0, "Select");
        Assert.True(TavroDialogController.core!.IsActive);
        // Read while the question is open. Had the question survived the closing of the menus, the
        // next "Select" would confirm the purchase and lower this sum.
        int gold = Player.Save.totalGold;
        TavroMainController.core!.DeactivatePlayerMenus();      // a scene begins
        Keys(me, 0, "Select");
        Assert.Equal((false, gold), (TavroDialogController.core.IsActive, Player.Save.totalGold));
    }

    [Fact]
    public void What_one_holds_while_the_other_uses_it_up_is_gone_from_his_hand()
    {
        using var me = new Player(players: 2).Begin();
        Player.Save.Items.GetNewItemData("Chest_Main", Item("log"), 5);
        me.Use("chest_main").Until(() => First.HasActiveMenu).Game.Run(0.4);
        // To the chest, and the logs into the hand.
        var log = Player.Save.Items.GetInventorySaveData("Chest_Main", Item("log"))!;
        Keys(me, 0, "SelectDown", "SelectDown");
        // Ends as well when the focus is on something other than an inventory slot.
        while (First.gamepadUISelectionMgr.currentActiveItem?.Widget is TavroInventorySlot slot && slot.Record != log)
            Keys(me, 0, "SelectRight");
        Keys(me, 0, "Select");
        // Empties the stack straight in the save data, in place of the other player, while the
        // first still has the logs in his hand. The keys that follow try to put them down, and the
        // total must stay 0.
        Player.Save.Items.UseItemData("Chest_Main", Item("log"), 5);
        me.Game.Run(0.2);
        Keys(me, 0, "SelectRight", "Select", "BackClose");
        Assert.Equal(0, Everywhere("log"));
        Assert.False(First.HasActiveMenu);
    }

    [Fact]
    public void Whoever_falls_while_the_lid_opens_sees_no_chest_and_leaves_it_to_others()
    {
        using var me = new Player(players: 2).Begin();
        var chest = Player.World.Objects.OfType<TavroInteractableObjectChestInventory>().First(static thing => thing.Object.Name == "chest_main");
        // The action is started directly and no game time passes before the death, so the fall
        // comes while the chest is still opening. A null interactedPlayer at the end means that it
        // is free for others.
        chest.GetActions(First).First().Do(First);
        Player.Avatar.UpdateHealth(0);
        me.Game.Run(1);
        Assert.Equal((false, null), (First.HasActiveMenu, chest.interactedPlayer));
    }

    [Fact]
    public void Whoever_falls_before_the_mirror_wears_his_own_things()
    {
        using var me = new Player().Begin();
        Give(First, "sakuraOutfit", 1);
        var mirror = new TavroInteractableObjectVanity();
        mirror.GetActions(First).First().Do(First);
        me.Game.Run(0.4).Draw();
        Keys(me, 0, "SelectDown", "SelectRight");
        // Makes sure that the outfit really is tried on; otherwise the null checks further down
        // would pass without proving anything.
        Assert.NotNull(Player.Avatar.characterSkin.TriedOn?.Armor);
        // Called directly instead of letting the player die. Afterwards the outfit must be neither
        // tried on nor saved as worn, and the camera must be back in the island's own mode.
        TavroPlayerController.core!.LetGoOfEverything();
        me.Game.Run(0.2);
        Assert.Null(Player.Avatar.characterSkin.TriedOn);
        Assert.Null(First.playerSaveData!.costumeArmorItemData);
        Assert.Equal(TavroIslandManager.core!.currentIslandSOData!.cameraMode, TavroCameraOrbitImproved.core!.currentCameraMode);
    }

    [Fact]
    public void Each_of_two_has_his_own_menu_and_the_clock_waits_for_both()
    {
        using var me = new Player(players: 2).Begin();
        Keys(me, 0, "OpenMenu");
        Keys(me, 1, "OpenMenu");
        // Taken while both bags are open. The first check against it comes after one bag is
        // closed, when time must still stand; the second after both are closed, when it must have
        // moved on.
        float time = Player.Clock.curTimeElapsed;
        Keys(me, 0, "SelectRight", "MoveToRightPanel");
        Assert.Equal(
            (TavroMenuGameCore.Menu.Quest, TavroMenuGameCore.Menu.CoreInventory),
            (((TavroMenuGameCore)First.activePlayerMenu!).GetActiveMenuEnum(), ((TavroMenuGameCore)Second.activePlayerMenu!).GetActiveMenuEnum()));
        Keys(me, 0, "BackClose");
        me.Game.Run(2);
        Assert.Equal(time, Player.Clock.curTimeElapsed);
        Keys(me, 1, "BackClose");
        me.Game.Run(2);
        Assert.True(Player.Clock.curTimeElapsed > time);
    }

    [Fact]
    public void The_map_of_one_stops_the_bag_of_the_other()
    {
        using var me = new Player(players: 2).Begin();
        Give(Second, "log", 9);
        Keys(me, 1, "OpenMenu");
        Keys(me, 0, "OpenMap");
        Assert.True(TavroMenuAdvanceWorldMap.core!.IsActive);
        // Keys for the second player's bag while the map of the first is open. "DropItem" would
        // take from the 9 logs and "OpenMenu" would close the bag, so the checks below show that
        // neither got through.
        Keys(me, 1, "DropItem", "SelectRight", "OpenMenu");
        Assert.True(Second.HasActiveMenu);
        Assert.Equal(9, Everywhere("log"));
        me.Game.Run(0.5);
        // Either may close it.
        Keys(me, 1, "BackClose");
        Assert.True(Second.HasActiveMenu && !TavroMenu.IsExist);
    }

    [Fact]
    public void A_package_goes_into_the_place_that_it_leaves()
    {
        using var me = new Player().Begin();
        var package = new SOItemData
        {
            id = "hamperDulcie", icon = "chest", deed = new ItemDeed(TavroItemUse.OpenPackage),
            packageItems = [new() { item = Item("bread"), quantity = 2 }, new() { item = Item("macaron"), quantity = 1 }],
        };
        Player.Save.Items.GetNewItemData("P_0", package, 1);
        // Sixteen kinds, one of each as long as there is room, because different kinds cannot
        // share a stack and so fill the places quickly.
        var fillers = SOGameDatabase.core.allItemData.Where(static item => item.subCategory == TGC.ItemSubCategory.Resource).Take(16).ToList();
        foreach (var item in fillers)
            if (!Player.Save.Items.IsInventoryFull("P_0", item, 1))
                Give(First, item.id, 1);
        var record = Player.Save.Items.GetInventorySaveData("P_0", package)!;
        // With the bag full, the package must be refused as a whole: it stays at quantity 1 and no
        // bread has come out.
        Assert.False(TavroItemUse.Use(First, record));
        Assert.Equal((1, 0), (record.quantity, Everywhere("bread")));
        // Bread and macaron need two places. Using up one filler gives the first, and the package
        // gives the second by leaving its own.
        Player.Save.Items.UseItemData("P_0", fillers[0], 1);
        Assert.True(TavroItemUse.Use(First, record));
        Assert.Equal((2, 1, 0), (Everywhere("bread"), Everywhere("macaron"), Everywhere("hamperDulcie")));
    }

    [Fact]
    public void Whatever_interrupts_him_a_held_part_is_back_in_its_stack()
    {
        using var me = new Player().Begin();
        Give(First, "log", 10);
        // The three ways run in one game, one after the other. "faint" is last because it sets the
        // health to 0 and nothing in the loop restores it.
        foreach (string way in (string[])["MoveToRightPanel", "OpenMenu", "faint"])
        {
            Keys(me, 0, "OpenMenu");
            while (First.gamepadUISelectionMgr.currentActiveItem?.Widget is TavroInventorySlot slot && slot.Record?.itemSOData != Item("log"))
                Keys(me, 0, "SelectRight");
            Keys(me, 0, "SplitItem", "SelectRight", "SelectRight", "Select");
            if (way == "faint")
                Player.Avatar.UpdateHealth(0);
            else
                Keys(me, 0, way);
            me.Game.Run(0.5);
            // Checks the total and the number of stacks together: 10 logs in one record means that
            // the split part was neither lost nor left as a second stack.
            Assert.Equal((10, 1),
                (Everywhere("log"), Player.Save.Items.GetInventoryData("P_0")!.inventorySaveData.Count(static record => record?.itemSOData?.id == "log")));
            // Some ways may have closed the bag already, hence the look at HasActiveMenu. The
            // limit of three keeps a menu that will not close from hanging the test; the last
            // assertion then fails.
            for (int i = 0; i < 3 && First.HasActiveMenu; i++)
                Keys(me, 0, "BackClose");
        }
        Assert.False(First.HasActiveMenu);
    }

    [Fact]
    public void What_cannot_be_sold_does_not_come_into_the_box_by_changing_places()
    {
        using var me = new Player().Begin();
        var (save, box) = (Player.Save, SOGameConfig.core.SELLING_BOX_MAIN_ID);
        me.Use(Player.World.Objects.OfType<TavroInteractableObjectSellingBox>().First().Object.Name).Until(() => First.HasActiveMenu);
        save.Items.GetNewItemData(box, Item("log"), 3);
        Give(First, "staffMop", 1);
        var staff = save.Items.GetInventorySaveData("P_0", Item("staffMop"))!;
        Assert.False(save.Items.PlaceItem("P_0", staff.id, 1, box, 0));
        int place = Array.IndexOf(save.Items.GetInventoryData("P_0")!.inventoryDisplayId, staff.id);
        // The reverse direction: logs from the box are put on the place where the mop lies, which
        // would send the mop into the box in exchange. This must be refused too, leaving 1 mop and
        // 3 logs where they were.
        Assert.False(save.Items.PlaceItem(box, save.Items.GetInventorySaveData(box, Item("log"))!.id, 3, "P_0", place));
        Assert.Equal((1, 3), (me.Count("staffMop"), save.Items.GetSavedItemQuantity(box, Item("log"))));
    }

    [Fact]
    public void Two_of_a_kind_that_does_not_stack_need_two_places()
    {
        using var me = new Player().Begin();
        var shop = SOGameDatabase.core.GetShopData("shop_smith")!;
        var axe = shop.shopItemData.SelectMany(static tab => tab.shopItems).First(static entry => entry.item!.id == "copperAxe");
        // Plenty of money, so that the refusal below comes from the lack of room.
        Give(First, "pawCoin", 500);
        // Fills up to 15 taken places; an empty id marks a free one. One place remains, so two
        // axes are refused without taking gold, and a single axe can still be bought.
        foreach (var item in SOGameDatabase.core.allItemData.Where(static item => item.subCategory == TGC.ItemSubCategory.Resource).Take(16))
            if (Player.Save.Items.GetInventoryData("P_0")!.inventoryDisplayId.Count(static id => id.Length > 0) < 15)
                Give(First, item.id, 1);
        int gold = Player.Save.totalGold;
        var shopping = new TavroShopping(First, shop);
        Assert.False(shopping.Buy(axe, 2));
        Assert.Equal((gold, 0), (Player.Save.totalGold, Everywhere("copperAxe")));
        Assert.True(shopping.Buy(axe, 1));
    }

    [Fact]
    public void A_menu_stays_open_when_night_falls_and_the_night_waits()
    {
        using var me = new Player().Begin();
        Player.Clock.JumpTime(68_300);
        Keys(me, 0, "OpenMenu");
        me.Game.Run(20);
        Assert.True(First.HasActiveMenu);
        // The upper bound leaves room for the little time that passes before the bag is open;
        // after that, running on for 20 must not carry the clock into the night.
        Assert.InRange(Player.Clock.curTimeElapsed, 68_300, 68_400);
    }

    [Fact]
    public void A_pad_in_the_middle_of_the_bag_changes_every_sign()
    {
        using var me = new Player().Begin();
        Keys(me, 0, "OpenMenu");
        me.Game.Draw();
        me.MustRead("Space");
        // The pad is connected while the bag is already open, and one press and release must be
        // enough to replace the keyboard signs that were read just before.
        var pad = me.Game.Loop.Input.Connect(new(Engine.Input.DeviceKind.Gamepad));
        pad.Set("PadRight");
        me.Game.Run(0.1);
        pad.Set("PadRight", 0);
        me.Game.Run(0.2).Draw();
        Assert.False(me.Reads("Space") || me.Reads("Esc"));
    }

    [Fact]
    public void Whoever_reads_where_a_ring_leads_sees_that_the_other_one_touches_the_stone()
    {
        const string wayBack = "until you have touched this island's stone";
        using var me = new Player(players: 2).Begin();
        me.TravelTo("upriverField");
        var ring = Engine.GameLoop.Current.Scenes.All<TavroInteractableObjectTeleporter>()[0];
        First.SetActivePlayerMenu(TavroPlayerMenuResourcesRef.MenuName.PlayerMenu_teleporter, ring);
        me.Game.Run(0.3);
        me.MustRead(wayBack);
        // Touches the stone without either player walking there, while the first is reading the
        // ring's menu. The text must change in that open menu, without its being opened again.
        Engine.GameLoop.Current.Scenes.All<TavroInteractableObjectCheckPoint>()[0].SetCheckPoint();
        me.Game.Run(0.1);
        Assert.False(me.Reads(wayBack));
        me.MustRead("You are here");
    }

    [Fact]
    public void A_language_that_one_chooses_is_read_in_the_open_bag_of_the_other_too()
    {
        using var me = new Player(players: 2).Begin();
        Keys(me, 1, "OpenMenu");
        me.MustRead("Old Hoe");
        TavroMenuGameOptions.core!.Activate(First);
        me.Game.Run(0.5);
        // One step to the right picks the next language and "BackClose" leaves the options. The
        // second player's bag has stayed open throughout, so its item names must be rewritten in
        // place.
        Keys(me, 0, "SelectRight", "BackClose");
        Assert.False(me.Reads("Old Hoe"));
        Assert.True(me.Reads("Alte Hacke") && Second.HasActiveMenu);
    }
}
