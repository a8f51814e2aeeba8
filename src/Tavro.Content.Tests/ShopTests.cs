using Tavro.Game;

namespace Tavro.Content.Tests;

public class ShopTests
{
    private static (TavroShopping Shopping, TavroShopItemData Entry) At(string shopId, string item)
    {
        var shop = SOGameDatabase.core.GetShopData(shopId)!;
        return (new(First, shop), shop.shopItemData.SelectMany(tab => tab.shopItems).First(entry => entry.item!.id == item));
    }

    [Fact]
    public void Seeds_are_bought_with_the_keys_and_paid_for()
    {
        using var me = new Player().Begin();
        OpenShop("shop_seeds");
        me.Game.Run(0.5);
        // Three of them: right, right, buy, and yes.
        foreach (string key in (string[])["SelectRight", "SelectRight", "Select", "Select"])
        {
            me.Press(key);
            me.Game.Run(0.9);
        }
        Assert.Equal((50 - 3 * 8, 6 + 3), (Player.Save.totalGold, me.Count("carrotSeed")));

        // The pause key closes the shop, and does not pause as well.
        me.Press("OpenPauseMenu");
        me.Game.Run(0.3);
        Assert.False(TavroMenu.IsExist || First.HasActiveMenu);
    }

    [Fact]
    public void The_picture_of_what_was_bought_drops_into_its_place()
    {
        using var me = new Player().Begin();
        OpenShop("shop_seeds");
        me.Game.Run(0.5).Draw();
        me.Press("Select").Game.Run(0.9);
        bool IsFalling() => me.Widgets.OfType<TavroShopItem>().Any(static row => row.Children[0].Scale.X > 1);
        Assert.False(IsFalling());
        me.Press("Select").Until(IsFalling).Until(() => !IsFalling());
    }

    [Fact]
    public void What_somebody_wears_is_his_too()
    {
        using var me = new Player().Begin();
        Give("copperAxe");
        me.Hold("copperAxe");
        OpenShop("shop_smith");
        me.Game.Run(0.5).Draw();
        for (int i = 0; i < 12 && !me.Reads("Owned: 1"); i++)
            me.Press("SelectDown").Game.Run(0.1);
        me.MustRead("Owned: 1");
    }

    [Theory]
    [InlineData("en", "Buy <", ">?")]
    [InlineData("es", "¿Comprar <", ">?")]
    [InlineData("de", "> kaufen?", "")]
    public void The_shop_asks_as_one_does_in_each_language(string language, string words, string end)
    {
        using var me = new Player().Begin();
        me.Game.Loop.Terms.Use(language);
        OpenShop("shop_seeds");
        me.Game.Run(0.5);
        me.Press("Select").Game.Run(0.3);
        me.MustRead(words);
        me.MustRead(end);
    }

    [Fact]
    public void Two_cook_with_what_both_have_gathered()
    {
        using var me = new Player(players: 2).Begin();
        var second = TavroPlayerController.core!.players[1];
        int Wheat(TavroPlayer player) => Item("wheat").GetSavedQuantity(player.SaveID);
        TavroMainController.core!.AddItem(First, Item("wheat"), 1);
        TavroMainController.core.AddItem(second, Item("wheat"), 4);
        var (shopping, bread) = At("station_kitchen", "bread");
        Assert.Equal((5, 1), (shopping.CostsOf(bread.item!, 1).Single().Have, shopping.GetMaximumQuantity(bread.item!)));
        Assert.True(shopping.Buy(bread, 1));
        Assert.Equal((0, 2), (Wheat(First), Wheat(second)));
    }

    [Fact]
    public void Who_wants_to_buy_while_the_other_one_is_asked_reads_that_he_has_to_wait()
    {
        using var me = new Player(players: 2).Begin();
        foreach (var player in TavroPlayerController.core!.players)
            OpenShop("shop_seeds", player);
        me.Game.Run(0.5);
        me.Press("Select").Press("Select", player: 1).Game.Run(0.5);
        Assert.True(TavroDialogController.core!.interactablePlayer == First && me.Reads("Waiting for the other one"));
        me.Press("Select").Game.Run(0.9);
        me.Press("Select", player: 1).Game.Run(0.5);
        Assert.Equal(TavroPlayerController.core!.players[1], TavroDialogController.core.interactablePlayer);
    }

    [Fact]
    public void A_look_is_sold_once_and_then_it_is_theirs()
    {
        using var me = new Player(players: 2).Begin();
        var (shopping, look) = At("shop_cloakroom", "skin_gnome");
        foreach (var cost in shopping.CostsOf(look.item!, 2))
            Give(cost.Item.id, cost.Need);
        Assert.Equal(1, shopping.GetMaximumQuantity(look.item!));
        Assert.Equal((true, true, false), (shopping.Buy(look, 1), shopping.IsOwned(look.item!), shopping.Buy(look, 1)));
    }

    [Fact]
    public void What_a_pinned_thing_takes_is_known_until_it_is_let_go()
    {
        using var me = new Player().Begin();
        var shop = SOGameDatabase.core.GetShopData("station_workbench")!;
        var material = shop.shopItemData[0].shopItems[0].item!.craftingRequirement[0].item!;
        First.SetActivePlayerMenu<TavroMenuShop>(menu => menu.shopSOData = shop);
        me.Game.Run(0.5);
        foreach (bool isPinned in (bool[])[true, false])
        {
            me.Press("PinItem").Game.Run(0.2);
            Assert.Equal(isPinned, Player.Save.Pins.IsRequirementForPinnedCraftItem(material.id));
        }
        // Seeds are not made of anything, but one can save up for them.
        OpenShop("shop_seeds");
        me.Game.Run(0.5);
        me.Press("PinItem").Press("BackClose").Press("OpenQuest").Game.Run(0.5);
        me.Press("MoveToRightSubPanel").Game.Run(0.3);
        me.MustRead("Owned: 6<");
    }

    [Fact]
    public void What_the_story_asks_for_is_the_first_thing_on_the_bench()
    {
        using var me = new Player().Begin();
        Accept("gone_bait");
        Finish("lightTheLamp");
        foreach (string part in (string[])["oddSock", "button", "teaspoon"])
            Give(part, 2);
        OpenShop("station_workbench");
        me.Game.Run(0.5);
        me.Press("Select").Game.Run(0.3);
        me.MustRead("The Most Losable Thing in the World</color>?");
    }

    [Fact]
    public void What_cannot_be_paid_or_carried_is_not_sold()
    {
        using var me = new Player().Begin();
        var (seeds, locked) = At("shop_seeds", "cabbageSeed");
        Assert.True(TavroShopping.IsLocked(locked));
        Assert.False(seeds.Buy(locked, 1));

        var (bench, chest) = At("station_workbench", "chestOak");
        Assert.Equal((0, false), (bench.GetMaximumQuantity(chest.item!), bench.Buy(chest, 1)));
        Give("log", 20);
        Assert.Equal((2, "Craft"), (bench.GetMaximumQuantity(chest.item!), bench.VerbFor(chest.item!)));
        Assert.True(bench.Buy(chest, 2));
        Assert.Equal((4, 2), (me.Count("log"), me.Count("chestOak")));

        // Stubs are money: the Attendant sells his wings.
        var (cloakroom, wings) = At("shop_cloakroom", "backPinkWings");
        Assert.Equal("Buy", cloakroom.VerbFor(wings.item!));

        // A full bag takes nothing, and nothing is paid.
        foreach (var item in SOGameDatabase.core.allItemData.Where(item => item.subCategory == TGC.ItemSubCategory.Resource).Take(16))
            Give(item.id, 1);
        var (kitchen, bread) = At("station_kitchen", "bread");
        Assert.Equal("Cook", kitchen.VerbFor(bread.item!));
        int gold = Player.Save.totalGold;
        var (food, macaron) = At("shop_bakery", "macaron");
        Assert.False(food.Buy(macaron, 1));
        Assert.Equal(gold, Player.Save.totalGold);
        OpenShop("shop_bakery");
        me.Game.Run(0.5);
        me.Press("Select").Game.Run(0.1);
        Assert.False(TavroDialogController.core!.IsActive);      // he hears so before he is asked
        First.activePlayerMenu!.Deactivate();

        // What is made of the last logs lies where they lay.
        var (_, fence) = At("station_workbench", "fenceWood");
        Assert.False(bench.Buy(fence, 1));
        Assert.True(bench.Buy(fence, me.Count("log")));
    }

    [Fact]
    public void What_is_made_from_worn_armour_is_worn_and_costs_no_health()
    {
        using var me = new Player().Begin();
        var config = SOGameConfig.core;
        var shop = SOGameDatabase.core.GetShopData("shop_smith")!;
        // Any piece that is made from another one for the same place.
        var entry = shop.shopItemData.SelectMany(static tab => tab.shopItems)
            .First(entry => entry.item!.equipmentCategory == TGC.EquipmentCategory.Armor && entry.item.craftingRequirement.Any(IsArmour));
        var (made, old) = (entry.item!, entry.item!.craftingRequirement.First(IsArmour).item!);
        static bool IsArmour(TavroMaterialData material) => material.item is { equipmentCategory: TGC.EquipmentCategory.Armor };
        foreach (var material in made.craftingRequirement)
            TavroMainController.core!.AddItem(First, material.item!, material.quantity);
        if (entry.unlockedObjectiveData is { } quest)
            Player.Save.FinishQuest(quest, showCompleteNotification: false);
        TavroItemUse.Use(First, Player.Save.Items.GetInventorySaveData("P_0", old)!);
        me.Game.Run(0.1);
        Player.Avatar.HealHealth(999);
        float health = Player.Avatar.combatData.currentHealth;
        Assert.True(health > 100);
        Assert.True(new TavroShopping(First, shop).Buy(entry, 1));
        me.Game.Run(0.1);
        Assert.Equal(made, Player.Avatar.equipment.GetEquipped(config.ARMOR_INVENTORY_SLOTINDEX)?.itemSOData);
        Assert.Equal(0, me.Count(old.id));
        Assert.True(Player.Avatar.combatData.currentHealth >= health);
    }

    [Theory]
    [InlineData("carrot", 10, 80)]      // half of 16
    [InlineData("log", 3, 6)]           // half of 4
    public void The_box_is_emptied_and_paid_for_in_the_morning(string id, int quantity, int paid)
    {
        using var me = new Player().Begin();
        me.Use("sellingbox_main").Press("BackClose");
        Player.Save.Items.GetNewItemData(SOGameConfig.core.SELLING_BOX_MAIN_ID, Item(id), quantity);
        Player.Save.Items.GetNewItemData(SOGameConfig.core.SELLING_BOX_MAIN_ID, Item("hoeOld"), 1);
        me.Sleep().Game.Run(5);
        Assert.Equal(50 + paid, Player.Save.totalGold);
        Assert.Equal(
            "hoeOld",
            Assert.Single(Player.Save.Items.GetInventoryData(SOGameConfig.core.SELLING_BOX_MAIN_ID)!.inventorySaveData
                .OfType<TavroSavePlayer.InventorySaveData>()).itemSOData?.id);
    }
}
