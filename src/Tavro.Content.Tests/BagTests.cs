/*
 * Drives the bag, chest and selling box through simulated key presses, then compares the save data
 * and what stands on the screen. Many tests begin with Open, which makes a known bag and shows it;
 * Keys and Hold then move the focus and act on the thing under it, and Places turns an inventory
 * into one string to compare. The focus stays where the last key left it, so a key added to or
 * taken from a sequence shifts everything that follows. Save, first player and world are reached
 * through static members, so a test needs its Player begun before it touches them.
 */
using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.UI;
using Tavro.Game;

namespace Tavro.Content.Tests;

/// <summary>The bag and the chests, arranged with the keys of a player.</summary>
public class BagTests
{
    /// <summary>What is where, place by place.</summary>
    private static string Places(string inventory, int count)
    {
        // A place whose id finds no record becomes "-", so order and gaps count in a comparison as
        // much as quantities do. Take stops quietly at the end of an inventory that has fewer
        // places than count.
        var store = Player.Save.Items.GetInventoryData(inventory)!;
        return string.Join(
            ' ', store.inventoryDisplayId.Take(count).Select(id => store.GetSaveData(id) is { } record ? $"{record.itemSOData!.id}{record.quantity}" : "-"));
    }

    /// <summary>
    /// Leaves the logs in place 0, one stone in place 1 and the focus on the logs. Things given
    /// afterwards land from place 2 on, which is why so many sequences begin with two steps to the
    /// right.
    /// </summary>
    private static Player Open(int logs)
    {
        var me = new Player().Begin();
        // ToList copies the records before the first one is removed, so the loop does not walk a
        // collection that it is changing. OfType also drops the null entries of empty places.
        foreach (var record in Player.Save.Items.GetInventoryData("P_0")!.inventorySaveData.OfType<TavroSavePlayer.InventorySaveData>().ToList())
            Player.Save.Items.RemoveItem("P_0", record.id);
        Give("log", logs);
        Give("stone", 1);
        me.Press("OpenMenu");
        me.Game.Run(0.5);
        return me;
    }

    /// <summary>
    /// The bonus is put on this one record and not on the item data, so the card has to read the
    /// record it was given to show the 12.
    /// </summary>
    [Fact]
    public void What_one_sword_has_beyond_others_is_on_its_card()
    {
        using var me = new Player().Begin();
        Give("swordIron");
        var sword = Player.Save.Items.GetInventorySaveData("P_0", Item("swordIron"))!;
        sword.bonusData = [new() { attribute = TGC.UnitAttributes.Health, value = 12 }];
        var card = new TavroUIToolTipMgr();
        card.Show(sword);
        Assert.Contains(Player.All(card).OfType<Label>(), static label => label.Text.Contains("Health <color=green>+12", StringComparison.Ordinal));
    }

    /// <summary>
    /// Assert.Single fails for no match as well as for two, so exactly one label of the card may
    /// contain "100".
    /// </summary>
    [Fact]
    public void A_card_says_once_what_a_thing_brings()
    {
        using var me = new Player().Begin();
        Player.Save.Counts.AddSoldItemCount("shipInABottle", 1);
        var card = new TavroUIToolTipMgr();
        card.Show(Item("shipInABottle"));
        Assert.Single(Player.All(card).OfType<Label>(), static label => label.Text.Contains("100", StringComparison.Ordinal));
    }

    /// <summary>All places of the menu that is open.</summary>
    private static List<TavroInventorySlot> Slots()
    {
        // Climbs from the focused widget to the root of its tree, so a menu with a focus must be
        // open. With a chest open, the places of the bag come first in the list: index 1 is place
        // 1 of "P_0".
        var screen = First.gamepadUISelectionMgr.currentActiveItem!.Widget;
        while (screen.Parent is { } above)
            screen = above;
        return [.. Player.All(screen).OfType<TavroInventorySlot>()];
    }

    /// <summary>
    /// The short run after each key lets the game handle it before the next one arrives. Tests that
    /// need two keys in the same moment must not use this.
    /// </summary>
    private static void Keys(Player me, params string[] keys)
    {
        foreach (string key in keys)
        {
            me.Press(key);
            me.Game.Run(0.1);
        }
    }

    /// <summary>
    /// Keeps the key down while time runs: 0.35 seconds on a stack count as a long press and open
    /// the picker, 0.12 as a short one. The last run lets the release be seen.
    /// </summary>
    private static void Hold(Player me, string key, double seconds)
    {
        me.Game.Loop.Input.Players[0].Press(key);
        me.Game.Run(seconds);
        me.Game.Loop.Input.Players[0].Release(key);
        me.Game.Run(0.1);
    }

    /// <summary>
    /// Five single gifts with a gap of 0.6 seconds among them still add up to +5, and the stones
    /// keep their own sum of +2. After three quiet seconds a new sum begins, so the sixth gift
    /// reads +1 and not +6. The "&lt;" marks the end of the number, so that "+1&lt;" does not match
    /// "+12&lt;".
    /// </summary>
    [Fact]
    public void What_is_got_together_is_told_in_one_sum()
    {
        using var me = new Player().Begin();
        foreach (double pause in (double[])[0, 0, 0.6, 0, 0])
        {
            me.Game.Run(pause);
            Give("mucus", 1);
        }
        Give("stone", 2);
        me.Game.Run(0.7);
        Assert.True(me.Reads("+5<") && me.Reads("+2<") && !me.Reads("+1<"));
        me.Game.Run(3);
        Give("mucus", 1);
        me.Game.Run(0.7);
        Assert.True(me.Reads("+1<") && !me.Reads("+6<"));
    }

    /// <summary>
    /// Goes through the picker twice, first giving up and then putting the part down, and at last
    /// joins the stacks again. Each sequence starts from the place where the one before it left the
    /// focus.
    /// </summary>
    [Fact]
    public void Part_of_a_stack_is_taken_by_holding_the_key_and_goes_back_with_the_back_key()
    {
        using var me = Open(10);
        Assert.Equal("log10 stone1 - -", Places("P_0", 4));
        Hold(me, "Select", 0.35);
        // The picker begins at one, and its ends meet.
        Keys(me, "SelectLeft", "SelectLeft", "SelectLeft", "SelectLeft", "Select", "SelectRight", "SelectRight", "BackClose");
        // The back key returned the part although the focus had moved on to place 2, so the ten
        // are whole again.
        Assert.Equal("log10 stone1 - -", Places("P_0", 4));

        // Two steps back to the logs, because the focus was left on place 2.
        Keys(me, "SelectLeft", "SelectLeft");
        Hold(me, "Select", 0.35);
        // Up and three steps left bring the picker from one to seven. Select takes them, and two
        // places further they are put down: 10 - 7 leaves three.
        Keys(me, "SelectUp", "SelectLeft", "SelectLeft", "SelectLeft", "Select", "SelectRight", "SelectRight", "Select");
        Assert.Equal("log3 stone1 log7 -", Places("P_0", 4));
        // Back together, and places change.
        Keys(me, "Select", "SelectLeft", "SelectLeft", "Select", "Select", "SelectRight", "Select");
        // The seven from place 2 were laid on the three in place 0 and made ten. Then the ten were
        // laid on the stone in place 1, and since different things cannot join, the two changed
        // places.
        Assert.Equal("stone1 log10 - -", Places("P_0", 4));
    }

    /// <summary>
    /// SelectRight stays down while Select is pressed, so the focus is still travelling. The pick
    /// must count for the place it had when Select went down: the bread in place 2, which then ends
    /// in place 3.
    /// </summary>
    [Fact]
    public void A_thing_is_picked_up_on_the_way_along_its_row()
    {
        using var me = Open(10);
        Give("bread", 3);
        me.Game.Loop.Input.Players[0].Press("SelectRight");
        me.Game.Run(0.42);
        Hold(me, "Select", 0.12);      // by then he would be a place further
        me.Game.Loop.Input.Players[0].Release("SelectRight");
        Keys(me, "SelectRight", "Select");
        Assert.Equal("log10 stone1 - bread3", Places("P_0", 4));
    }

    /// <summary>
    /// Item2 stands for index 1 of the shortcuts and Item3 for index 2. The hoe gets its key in
    /// place 2 and is sorted to place 0, so the key works afterwards only if the shortcut holds on
    /// to the item and not to the place.
    /// </summary>
    [Fact]
    public void Shortcuts_follow_their_item_and_the_bag_can_be_sorted()
    {
        using var me = Open(2);
        Give("hoeCopper", 1);
        Keys(me, "SelectRight", "SelectRight", "SetShortcuts", "Item2");
        me.Game.Run(0.6);
        Keys(me, "SortItem", "Select", "BackClose");
        Assert.StartsWith("hoeCopper1", Places("P_0", 3), StringComparison.Ordinal);
        me.Press("Item2");
        me.Game.Run(0.2);
        Assert.Equal("hoeCopper", Player.Avatar.equipment.currentUsedWeaponItemData?.id);
        // It changes its key while he holds it.
        Keys(me, "OpenMenu", "SelectDown", "SelectDown", "SelectDown", "SelectDown", "SetShortcuts", "Item3");
        // The range covers indices 1 and 2. Giving the hoe its new key has to empty the old one,
        // and an empty shortcut is read as "" here.
        Assert.Equal(["", "hoeCopper"], First.playerSaveData!.itemSlotIDs[1..3].Select(static item => item?.id ?? ""));
    }

    /// <summary>
    /// In the list of orders the second entry sorts by name and the third by number, largest first.
    /// A new request soon after a sort is ignored, which the test checks once by the unchanged
    /// order and once by the missing list.
    /// </summary>
    [Fact]
    public void A_bag_is_sorted_without_gaps_by_name_or_by_number_and_then_rests_for_a_moment()
    {
        using var me = Open(1);
        Give("bread", 5);
        Keys(me, "SortItem", "SelectDown", "Select");
        Assert.Equal("bread5 log1 stone1 -", Places("P_0", 4));      // Bread, Log, Stone
        Give("stone", 2);
        Keys(me, "SortItem", "SelectDown", "SelectDown", "Select");
        // By number this would read bread5 stone3 log1. The order by name still stands because the
        // request came too soon after the first sort.
        Assert.Equal("bread5 log1 stone3 -", Places("P_0", 4));
        // Two seconds are enough for the rest to be over, so the next request is carried out.
        me.Game.Run(2);
        Keys(me, "SortItem", "SelectDown", "SelectDown", "Select", "SortItem", "BackClose");
        Assert.Equal("bread5 stone3 log1 -", Places("P_0", 4));
        Assert.False(First.HasActiveMenu);      // nothing was asked so soon, so the back key closed the bag
    }

    /// <summary>
    /// A shortcut is a pair of record and item. When the stack is gone the record becomes null but
    /// the item stays, which keeps the key reserved until bread comes again.
    /// </summary>
    [Fact]
    public void A_shortcut_whose_stack_is_used_up_waits_for_the_next_one()
    {
        using var me = Open(1);
        Give("bread", 3);
        var save = Player.Save;
        var data = First.playerSaveData!;
        var bread = Item("bread");
        Keys(me, "SelectRight", "SelectRight", "SetShortcuts", "Item1");
        Assert.Equal(bread, save.Items.GetShortcut(data, 0).Record?.itemSOData);
        save.Items.UseItemData("P_0", bread, 3);
        me.Game.Run(0.2);
        Assert.Equal((null, bread), save.Items.GetShortcut(data, 0));
        Give("hoeCopper", 1);
        save.Items.PutAtHand(data, Item("hoeCopper"));      // as a story does
        // The hoe had to find another key: index 0 has no record, yet it does not count as free.
        Assert.Equal((null, bread), save.Items.GetShortcut(data, 0));
        me.ComeBack();      // there may be no bread before another day
        Give("bread", 1);
        me.Game.Run(0.2);
        // Read again through Player.Save and First, because save and data were fetched before
        // ComeBack. The shortcut now holds the id of the new record.
        Assert.Equal(Player.Save.Items.GetInventorySaveData("P_0", bread)!.id, First.playerSaveData!.itemSlots[0]);
    }

    /// <summary>
    /// The seeds are moved to the hand, "P_0_eq", and a new day begins before they are used up
    /// there. The shortcut was set on the record in the bag, so it has to survive both the move and
    /// the return.
    /// </summary>
    [Fact]
    public void Seeds_that_one_holds_overnight_keep_their_shortcut()
    {
        using var me = new Player().Begin();
        Give("turnipSeed", 3);
        var seeds = Item("turnipSeed");
        Player.Save.Items.SetShortcut(First.playerSaveData!, 3, Player.Save.Items.GetInventorySaveData("P_0", seeds)!);
        me.Hold("turnipSeed").ComeBack();
        Player.Save.Items.UseItemData("P_0_eq", seeds, 3);      // sown
        Assert.Equal((null, seeds), Player.Save.Items.GetShortcut(First.playerSaveData!, 3));
    }

    [Fact]
    public void Seeds_go_from_the_hand_to_their_stack_even_when_the_bag_is_full()
    {
        using var me = Open(1);
        Give("carrotSeed", 10);
        Keys(me, "SelectRight", "SelectRight", "QuickSelect");
        Assert.Equal("carrotSeed10", Places("P_0_eq", 1));
        Give("carrotSeed", 5);
        // Fills the free places with hoes, so the ten seeds from the hand have nowhere to go but
        // onto the five in place 2. That makes 15.
        while (Player.Save.Items.GetFreePlace("P_0") >= 0)
            Player.Save.Items.GetNewItemData("P_0", Item("hoeCopper"), 1);
        Assert.True(TavroItemUse.TakeOff(First, Player.Save.Items.GetInventoryData("P_0_eq")!.inventorySaveData.Single(static record => record != null)!.id));
        Assert.Equal(("log1 stone1 carrotSeed15", "-"), (Places("P_0", 3), Places("P_0_eq", 1)));
        // So do they when he takes something else in his hand.
        me.Game.Run(0.1);
        // The 15 go to the hand and five new seeds lie in the bag. Taking the hoe then sends the
        // 15 back to the five, which gives 20 in one stack.
        me.Hold("carrotSeed");
        Give("carrotSeed", 5);
        me.Hold("hoeCopper");
        Assert.Equal(("log1 stone1 carrotSeed20", "hoeCopper1"), (Places("P_0", 3), Places("P_0_eq", 1)));
    }

    /// <summary>
    /// The first opening fills the chest. The second must add nothing, which the empty fifth place
    /// at the end shows.
    /// </summary>
    [Fact]
    public void A_chest_gives_its_first_things_once_and_takes_stacks_to_stacks()
    {
        using var me = Open(7);
        Keys(me, "BackClose");
        me.Use("chest_main");
        Assert.Equal("copperAxe1 copperPickaxe1 bread2 -", Places("Chest_Main", 4));
        Player.Save.Items.GetNewItemData("Chest_Main", Item("log"), 3);
        me.Game.Run(0.3);
        // The focus begins on the seven logs of the bag, and the quick key lays them on the three
        // in the chest: 3 + 7 = 10 in one place.
        Keys(me, "QuickSelect", "BackClose");
        Assert.Equal("copperAxe1 copperPickaxe1 bread2 log10", Places("Chest_Main", 4));
        me.Use("chest_main");
        Assert.Equal("copperAxe1 copperPickaxe1 bread2 log10 -", Places("Chest_Main", 5));
    }

    /// <summary>
    /// With one player the chest holds one axe, one pickaxe and two breads; here each number is
    /// doubled. Tools take a place each while the bread shares one.
    /// </summary>
    [Fact]
    public void The_chest_by_the_bed_has_an_axe_for_each_of_two()
    {
        using var we = new Player(players: 2).Begin();
        we.Use("chest_main").Game.Run(0.5);
        Assert.Equal("copperAxe1 copperAxe1 copperPickaxe1 copperPickaxe1 bread4 -", Places("Chest_Main", 6));
    }

    /// <summary>
    /// The bag is opened before the chest has shown its own menu. A second later the bag must still
    /// be there, not replaced by the chest.
    /// </summary>
    [Fact]
    public void Whoever_opens_his_bag_while_the_lid_goes_up_keeps_it_open()
    {
        using var me = new Player().Begin();
        me.Use("chest_main").Press("OpenMenu").Game.Run(1);
        Assert.IsType<TavroMenuGameCore>(First.activePlayerMenu);
        me.Press("BackClose").Use("chest_main").Until(() => First.activePlayerMenu is TavroMenuChestInventory);      // nobody stands before it any more
    }

    [Fact]
    public void The_selling_box_takes_only_what_can_be_sold()
    {
        using var me = Open(3);
        Give("hoeOld", 1);
        Keys(me, "BackClose");
        me.Use(Player.World.Objects.OfType<TavroInteractableObjectSellingBox>().First().Object.Name).Until(() => First.HasActiveMenu);
        // The logs go into the box. Two steps further the same key on the old hoe does nothing, so
        // it is still counted in the bag.
        Keys(me, "QuickSelect", "SelectRight", "SelectRight", "QuickSelect");
        Assert.Equal("log3 - -", Places(SOGameConfig.core.SELLING_BOX_MAIN_ID, 3));
        Assert.Equal(1, me.Count("hoeOld"));
        // True while a hint for this key is on the screen. The hints should name a key only where
        // it would do something, so they are checked place by place.
        bool IsNamed(string key) => OnScreen.Menus.OfType<TavroGamePadUIHintItem>().Any(hint => hint.CurrentAction == key);
        Assert.False(IsNamed("QuickSelect"));
        Keys(me, "SelectLeft");
        Assert.True(IsNamed("QuickSelect"));      // a stone
        Keys(me, "SelectRight", "Select");
        Assert.True(IsNamed("Select"));
        // Four steps carry the picked-up hoe out of the bag and over a place of the box, where it
        // may not be put down.
        Keys(me, "SelectRight", "SelectRight", "SelectRight", "SelectRight");
        Assert.False(IsNamed("Select"));      // it would have to go into the box
    }

    [Fact]
    public void A_key_moves_what_the_pointer_is_over_until_the_focus_has_gone_on_by_keys()
    {
        using var me = Open(3);
        Give("carrot", 5);
        Keys(me, "BackClose");
        me.Use("chest_main").Until(() => First.HasActiveMenu).Game.Run(0.5).Draw();
        var slots = Slots();
        me.Game.Loop.Interface.PointerAt = slots[1].CenterInPixels;
        me.Game.Run(0.1);
        Keys(me, "QuickSelect");
        Assert.Equal("log3 - carrot5", Places("P_0", 3));
        me.Game.Loop.Interface.PointerAt = slots[0].CenterInPixels;
        me.Game.Run(0.1);
        // The pointer still rests on the logs, but the step by key came later and decides: the
        // carrots leave and the logs stay.
        Keys(me, "SelectRight", "QuickSelect");
        Assert.Equal("log3 - -", Places("P_0", 3));
    }

    [Fact]
    public void The_selling_box_says_what_it_will_pay_and_a_full_one_takes_no_more()
    {
        using var me = Open(1);
        Keys(me, "BackClose");
        Give("carrot", 5);
        var box = Player.World.Objects.OfType<TavroInteractableObjectSellingBox>().First();
        me.Use(box.Object.Name).Until(() => First.HasActiveMenu).Game.Run(0.3);
        Keys(me, "SelectRight", "SelectRight", "QuickSelect");
        Assert.Equal((5 * Item("carrot").SellValue, 0), (box.SaleValue, me.Count("carrot")));
        Assert.True(box.SaleValue > 0 && me.Reads($"{box.SaleValue}"));
        // Fills the box directly in the save, because through the menu it would refuse hoes.
        while (Player.Save.Items.GetFreePlace(box.InventoryId) >= 0)
            Player.Save.Items.GetNewItemData(box.InventoryId, Item("hoeCopper"), 1);
        Keys(me, "SelectLeft", "QuickSelect");
        me.Game.Run(0.3);
        Assert.Equal(1, me.Count("stone"));
        me.MustRead("no room");

        // They do not change places with what nobody would buy.
        Give("hoeCopper", 1);
        // The carrots are picked up in the box and laid on the hoe in the bag, which would send
        // the hoe into the box in exchange. Find returns the first match, and the bag is listed
        // before the box, so it is the bag's hoe that is clicked.
        me.Game.Run(0.1);
        foreach (string item in (string[])["carrot", "carrot", "hoeCopper"])      // the first click only looks at it
            Slots().Find(slot => slot.Record?.itemSOData == Item(item))!.Click!();
        me.Until(() => me.Widgets.Any(static widget => widget is Label { Text: "<color=red>Nobody buys this from you</color>" }));
    }

    [Fact]
    public void A_slow_press_puts_things_together_too()
    {
        using var me = Open(10);
        Hold(me, "Select", 0.35);
        Keys(me, "SelectRight", "SelectRight", "Select", "SelectRight", "SelectRight", "Select", "Select", "SelectLeft", "SelectLeft");
        // The three logs are already picked up again and the focus is back on place 0, yet the
        // save still shows them in place 2. It changes only when they are put down.
        Assert.Equal("log7 stone1 log3 -", Places("P_0", 4));
        // The same long press that opened the picker before now puts down what is carried, 7 + 3 =
        // 10.
        Hold(me, "Select", 0.35);
        Assert.Equal("log10 stone1 - -", Places("P_0", 4));
    }

    [Fact]
    public void Who_uses_and_drops_a_thing_in_one_press_has_only_used_it()
    {
        using var me = Open(1);
        Give("hoeCopper", 1);
        Keys(me, "SelectRight", "SelectRight");
        var keys = me.Game.Loop.Input.Players[0];
        // No time runs between the two taps, so both keys are waiting when the game next looks.
        // The use must win: the hoe is in the hand and nothing lies on the ground.
        keys.Tap("QuickSelect");
        keys.Tap("DropItem");
        me.Game.Run(0.5);
        Assert.Equal("hoeCopper1", Places("P_0_eq", 1));
        Assert.Empty(Player.Save.Islands.allLootSaveData);
    }

    [Fact]
    public void Whoever_is_struck_while_he_looks_for_food_keeps_his_bag_open_and_eats_when_he_can()
    {
        using var me = Open(1);
        Give("bread", 2);
        Player.Avatar.UpdateHealth(10);
        Keys(me, "SelectRight", "SelectRight");
        // While he flinches the bread cannot be eaten, and the refused key must not close the bag
        // either. The focus stays on the bread, so later the same key alone is enough.
        Player.Avatar.ChangeState(TGC.UnitState.Flinch);
        Keys(me, "QuickSelect");
        Assert.True(First.HasActiveMenu);
        me.Until(() => Player.Avatar.IsCanDoAction());
        Keys(me, "QuickSelect");
        me.Until(() => me.Count("bread") == 1);
    }

    [Fact]
    public void What_leaves_the_bag_for_the_ground_or_is_unpacked_is_told()
    {
        using var me = Open(12);
        Keys(me, "DropItem");
        me.Game.Run(0.7);
        me.MustRead("-12<");
        // Takes the first item that holds others, whichever it is, so the test does not depend on
        // a name.
        var package = SOGameDatabase.core.allItemData.First(static item => item.packageItems.Length > 0);
        Give(package.id);
        Assert.Equal("Open", TavroItemUse.LabelOf(package));
        // The dropped logs left place 0 free and the package went there, so the focus is already
        // on it.
        Keys(me, "QuickSelect", "Select");
        me.Game.Run(0.7);
        me.MustRead("-1<");
        Assert.Equal(0, me.Count(package.id));
    }

    [Fact]
    public void Where_one_player_has_his_hands_the_other_waits()
    {
        using var me = new Player(players: 2).Begin();
        var (chest, second) = (Player.World.Objects.First(item => item.Object.Name == "chest_main"), TavroPlayerController.core!.players[1]);
        me.Use("chest_main");
        // While the first player is at the chest, it offers the second no action at all. It does
        // so again once the first has closed the menu.
        Assert.DoesNotContain(chest.GetActions(second), action => action.IsFor(second));
        me.Until(() => First.HasActiveMenu).Press("BackClose").Use("chest_main", player: 1).Until(() => second.HasActiveMenu);
        // The chest was opened by both, but the key for the quest came only once.
        Assert.Equal(1, Player.Save.Items.GetSavedItemQuantity(SOGameConfig.core.INVENTORY_QUEST_ID, Item("keyRusty")));
    }

    /// <summary>
    /// The whistle is made here and is not in the item database; what it does comes only from the
    /// function in its deed, which is called when the shortcut is used.
    /// </summary>
    [Fact]
    public void An_item_can_do_what_no_other_does()
    {
        using var me = new Player().Begin();
        me.TravelTo("pawVillage");
        var whistle = new SOItemData { id = "whistle", icon = "button", deed = new ItemDeed(CallVillagers) };
        Player.Save.Items.GetNewItemData("P_0", whistle, 1);
        Player.Save.Items.SetShortcut(First.playerSaveData!, 0, Player.Save.Items.GetInventorySaveData("P_0", whistle)!);
        me.Press("Item1").Game.Run(1);

        Assert.Equal("Use", TavroItemUse.LabelOf(whistle));
        var called = Villagers().FindAll(static villager => villager.curState == TGC.UnitState.Idle);
        // Assert.All passes on an empty list, so it must first be certain that some villagers are
        // there.
        Assert.True(called.Count > 2);
        // A product above 0.95 means the villager looks within about 18 degrees of the player.
        // Height is removed from the direction, so uneven ground does not matter.
        Assert.All(called, static villager => Assert.True(Vector3.Dot(villager.Object.Forward, WayToPlayer(villager)) > 0.95f, villager.Object.Name));

        static List<TavroCharacterNPC> Villagers() => [.. GameLoop.Current.Scenes.All<TavroCharacterNPC>().Where(static unit => !unit.isEnemy)];
        static Vector3 WayToPlayer(TavroCharacter villager) => Vector3.Normalize((Player.Avatar.Object.Position - villager.Object.Position) with { Y = 0 });

        static bool CallVillagers(TavroPlayer player, TavroSavePlayer.InventorySaveData record)
        {
            Villagers().ForEach(villager => villager.LookToTarget(player.character!.Object.Position));
            return true;
        }
    }
}
