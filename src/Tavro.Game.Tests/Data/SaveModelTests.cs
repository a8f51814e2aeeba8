/*
 * Tries out the rules of a save while it is played: bags and stacks, equipment, quests,
 * achievements, daily claims and the descriptions of items. The constructor starts a game, loads
 * the definitions, selects a user and adds the player P_0, and the tests then act on that save and
 * look at its records. xUnit makes a new instance for each test, so each begins with a fresh save.
 * The clock belongs to the game of the test, while flags such as cheatON are static and have to be
 * put back.
 */
using Tavro.Content;
using Tavro.Engine;
using Tavro.Testing;

namespace Tavro.Game.Tests.Data;

public sealed class SaveModelTests : IDisposable
{
    private readonly TestGame _game = new(Controls.Table);
    private readonly TavroSavePlayer _save;

    /// <summary>
    /// The definitions have to be open before the user and the player are made. The id P_0 given
    /// here is the one that Held and Bag ask for.
    /// </summary>
    public SaveModelTests()
    {
        GameData.Open(_game.Loop);
        new SceneObject("hud") { Components = { new TavroUIQuest() } }.Spawn();
        new TavroUserData().Init(0, "test");
        _save = TavroUserData.GetSelectedPlayerData()!;
        _save.AddNewPlayer("P_0", 0, "Juno", "player_juno", null);
    }

    public void Dispose() => _game.Dispose();

    private static SOItemData Item(string id) => SOGameDatabase.core.GetItemData(id)!;
    private int Held(string id) => _save.Items.GetSavedItemQuantity("P_0", Item(id));
    /// <summary>
    /// Asks again at each use, so it shows the bag as it is now, even after loading.
    /// </summary>
    private TavroSavePlayer.InventoryData Bag => _save.Items.GetInventoryData("P_0")!;

    [Fact]
    public void Stacks_grow_equipment_is_single_and_bags_make_room()
    {
        _save.Items.GetNewItemData("P_0", Item("log"), 3);
        _save.Items.GetNewItemData("P_0", Item("log"), 500);
        // The 500 join the 3 in one record, so a stack is not limited to 99 or the like.
        Assert.Equal((503, 1), (Held("log"), Bag.inventorySaveData.Count(record => record?.itemSOData == Item("log"))));

        // Counts the empty places among the open ones only. One sword for each of them fills the
        // bag exactly, as swords do not stack.
        int free = Bag.inventoryDisplayId.Take(Bag.totalAvailableSlot).Count(id => id.Length == 0);
        _save.Items.GetNewItemData("P_0", Item("swordLamplight"), free);
        Assert.All(
            Bag.inventorySaveData.Where(record => record?.itemSOData == Item("swordLamplight")),
            record => Assert.Equal((1, 3), (record!.quantity, record.bonusData.Count)));
        // No stone is in the bag, so it would need a place of its own. Logs still fit, because
        // they join the stack that is there.
        Assert.True(_save.Items.IsInventoryFull("P_0", Item("stone"), 1));
        Assert.False(_save.Items.IsInventoryFull("P_0", Item("log"), 99));

        // Bags are worn out of sight and count for their owner only.
        _save.Items.GetNewItemData("P_0", Item("bagCanvas"), 1);
        // One bag opens eight more places, 24 instead of 16, and takes up none itself.
        Assert.Equal((24, false), (Bag.totalAvailableSlot, _save.Items.IsInventoryFull("P_0", Item("stone"), 1)));
        // Ten bags would open 80 places, but the number stops at 32, the length of the arrays.
        _save.Items.GetNewItemData("P_0", Item("bagCanvas"), 9);
        Assert.Equal(32, Bag.totalAvailableSlot);
    }

    [Fact]
    public void Developers_begin_with_what_they_need()
    {
        // The flag is static and is read when a player is added, so it has to be set before and
        // turned off afterwards for the other tests.
        TavroGameData.cheatON = true;
        _save.AddNewPlayer("P_1", 1, "Pip", "player_pip", null);
        // P_1 joins a save that already has a player and gets none of the gifts. The first player
        // of a new save below does.
        Assert.Equal(0, _save.Items.GetSavedItemQuantity("P_1", Item("burgerSuper")));
        var save = new TavroSavePlayer();
        save.Init(1, "kit");
        var player = save.AddNewPlayer("P_0", 0, "Juno", "player_juno", null);
        TavroGameData.cheatON = false;
        Assert.Equal(
            (99, 1, "earthWheel"),
            (save.Items.GetSavedItemQuantity("P_0", Item("burgerSuper")), save.Items.GetSavedItemQuantity("P_0", Item("copperAxe")), player.skillSlots[3]));
    }

    [Fact]
    public void What_is_worn_cannot_be_sorted()
    {
        _save.Items.GetNewItemData("P_0", Item("headStraw"), 1, "hat");
        // Place 2 is chosen because sorting would draw the hat to place 0, as the two before it
        // are empty.
        Assert.True(_save.Items.PlaceItem("P_0", "hat", 1, "P_0_eq", 2));
        _save.Items.SortInventory("P_0_eq", TGC.SortMode.Name);
        Assert.Equal("hat", _save.Items.GetInventoryData("P_0_eq")!.inventoryDisplayId[2]);
    }

    [Fact]
    public void Using_takes_from_the_last_stack_and_says_what_it_took()
    {
        // An id of its own keeps each amount a separate record, where coal without ids would join
        // one stack.
        _save.Items.GetNewItemData("P_0", Item("coal"), 3, "i1");
        _save.Items.GetNewItemData("P_0", Item("coal"), 4, "i2");
        // Takes the 4 of i2 first and then 1 of i1, which leaves 2.
        Assert.Equal(5, _save.Items.UseItemData("P_0", Item("coal"), 5));
        Assert.Equal((2, null), (_save.Items.GetInventorySaveData("P_0", "i1")!.quantity, _save.Items.GetInventorySaveData("P_0", "i2")));
        // Nine are asked for and two are there, so the result is 2. Callers have to go by the
        // result and not by what they asked for.
        Assert.Equal(2, _save.Items.UseItemData("P_0", Item("coal"), 9));
        // The display has to forget the id along with the record, or the place would stay taken.
        Assert.DoesNotContain("i1", Bag.inventoryDisplayId);
        // The 50 coins that a new player gets count as obtained, and using coal is not spending.
        Assert.Equal((50, 0), (_save.Items.totalGoldObtained, _save.Items.totalGoldSpent));
    }

    [Fact]
    public void Moving_keeps_a_record_whole()
    {
        _save.Items.GetNewItemData("P_0", Item("canTin"), 1, "can", customAmunition: 5);
        // Set by hand, like the ammunition of 5, so that a record made anew on the way would be
        // noticed.
        _save.Items.GetInventorySaveData("P_0", "can")!.upgradeLevel = 2;
        // Remembered because moving an item must not count as getting another one.
        int owned = _save.Counts.GetOwnedItemSaveData("canTin")!.count;
        Assert.True(_save.Items.PlaceItem("P_0", "can", 1, "P_0_eq", 0));
        var moved = _save.Items.GetInventorySaveData("P_0_eq", "can")!;
        Assert.Equal((5, 2, "can", owned), (
            moved.curAmmunition, moved.upgradeLevel, _save.Items.GetInventoryData("P_0_eq")!.inventoryDisplayId[0],
            _save.Counts.GetOwnedItemSaveData("canTin")!.count));
        // The can has left the bag, so moving it a second time has to be refused.
        Assert.False(_save.Items.PlaceItem("P_0", "can", 1, "P_0_eq", 0));
        _save.Items.GetNewItemData("P_0", Item("coal"), 5, "coal");
        _save.Items.GetInventorySaveData("P_0", "coal")!.upgradeLevel = 3;
        int free = _save.Items.GetFreePlace("P_0");
        // Moving 2 of 5 splits the stack. The part gets an id of its own, which is looked up
        // through the display, and takes over the upgrade level.
        Assert.True(_save.Items.PlaceItem("P_0", "coal", 2, "P_0", free));
        var part = Bag.GetSaveData(Bag.inventoryDisplayId[free])!;
        Assert.Equal((2, 3), (part.quantity, part.upgradeLevel));
    }

    [Fact]
    public void A_gathering_quest_follows_the_bag()
    {
        var quest = SOGameDatabase.core.GetObjectiveData("whatSpellbook_1")!;
        // Two of the three combs are there before the quest begins and count as soon as it is
        // accepted.
        _save.Items.GetNewItemData("P_0", Item("honeyComb"), 2);
        var record = _save.AcceptQuest(quest, showNotification: true);
        Assert.Equal((2, TGC.ObjectiveState.InProgress), (record.progress, record.state));
        _save.Items.GetNewItemData("P_0", Item("honeyComb"), 1);
        Assert.Equal((3, TGC.ObjectiveState.Completed), (record.progress, record.state));
        _save.Items.UseItemData("P_0", Item("honeyComb"), 1);
        // Completed is not final: with one comb less the quest is open again and its day of
        // completion goes back to -1. Done, after FinishQuest, is.
        Assert.Equal((2, TGC.ObjectiveState.InProgress, -1), (record.progress, record.state, record.completedDay));
        _save.Items.GetNewItemData("P_0", Item("honeyComb"), 1);
        _save.FinishQuest(quest, showCompleteNotification: true);
        Assert.True(_save.IsObjectiveState(quest.id, TGC.ObjectiveState.Done));
        Assert.Equal(TGC.ObjectiveState.Done, _save.GetObjectiveSaveDataState(quest.id));
    }

    [Fact]
    public void An_achievement_closes_level_by_level()
    {
        // Built here and not taken from the database, with two levels that close at 5 and 10.
        var achievement = new SOObjectiveData
        {
            id = "two", type = TGC.ObjectiveType.Achievement, category = TGC.ObjectiveCategory.Custom, progressMode = TGC.ObjectiveProgressMode.CopyValue,
            incrementalData = [new() { count = 5 }, new() { count = 10 }],
        };
        var record = _save.AcceptQuest(achievement, showNotification: false);
        // 7 closes the first level and not the second, so the record stays in progress at level 1.
        _save.ProgressObjective("two", 7, 0);
        Assert.Equal((1, 7, TGC.ObjectiveState.InProgress), (record.incLevel, record.progress, record.state));
        // CopyValue replaces the progress instead of adding to it, so this means 12 and not 19.
        // Either closes the second level.
        _save.ProgressObjective("two", 12, 0);
        Assert.True(_save.IsObjectiveState("two", TGC.ObjectiveState.Done));
        // An objective that is done takes no more progress and says so.
        Assert.False(_save.ProgressObjective("two", 12, 0));
    }

    [Fact]
    public void Whoever_has_helped_everybody_and_learnt_all_magic_has_achieved_both()
    {
        _save.InitializeAchievementData();
        var errands = SOGameDatabase.core.allObjectiveData.ToLookup(static quest => quest.season == TGC.ObjectiveSeason.Daily);
        // Doing the daily errands five times must not stand in for the others, however often they
        // count. The achievement stays open until the rest is done.
        for (int day = 0; day < 5; day++)
            DoAll(errands[true]);
        Assert.True(_save.IsObjectiveState("ACV_FriendsOfAll", TGC.ObjectiveState.InProgress));
        DoAll(errands[false]);
        Assert.True(_save.IsObjectiveState("ACV_FriendsOfAll", TGC.ObjectiveState.Done));
        foreach (var skill in SOGameDatabase.core.allSkillData)
            _save.UnlockSkill(skill);
        Assert.True(_save.IsObjectiveState("ACV_LegendaryMagicWielder", TGC.ObjectiveState.Done));

        // Each quest has to be accepted before it can be finished.
        void DoAll(IEnumerable<SOObjectiveData> quests)
        {
            foreach (var quest in quests)
            {
                _save.AcceptQuest(quest, showNotification: false);
                _save.FinishQuest(quest, showCompleteNotification: false);
            }
        }
    }

    /// <summary>
    /// One minute short of a day keeps the progress of 2. After a full day it is counted from the
    /// bag: no socks give 0, and three give 3, which completes the claim.
    /// </summary>
    [Theory]
    [InlineData(23 * 60 + 59, 0, 2, TGC.ObjectiveState.InProgress)]
    [InlineData(24 * 60, 0, 0, TGC.ObjectiveState.InProgress)]
    [InlineData(24 * 60, 3, 3, TGC.ObjectiveState.Completed)]
    public void A_daily_claim_begins_anew_after_a_day_with_what_is_in_the_bag(int minutes, int socks, int progress, TGC.ObjectiveState state)
    {
        _save.Items.GetNewItemData("P_0", Item("oddSock"), socks);
        var record = _save.AcceptQuest(SOGameDatabase.core.GetObjectiveData("dailyClaim_1")!, showNotification: false);
        // Set by hand, so that it differs from what is in the bag and shows whether the count
        // began anew.
        record.progress = 2;
        record.state = TGC.ObjectiveState.InProgress;
        // Written before the clock moves, so that loading these bytes later has to notice the new
        // day by itself, with the same result as in a running game.
        byte[] bytes = _save.GetSavePlayerDataByteArray();
        _game.Loop.Clock.Now = _game.Loop.Clock.Now.AddMinutes(minutes);
        _save.BeginDailyObjectivesAnew();
        Assert.Equal((progress, state), (record.progress, record.state));
        Assert.True(_save.LoadPlayerDataByteArray(bytes));
        // Loading may put new records into the save, so the record is asked for again.
        record = _save.GetObjectiveProgressSaveData("dailyClaim_1")!;
        Assert.Equal((progress, state), (record.progress, record.state));
    }

    [Fact]
    public void The_story_moves_objectives_and_one_may_take_another_along()
    {
        _save.InitializeAchievementData();
        int open = _save.objectiveProgressSaveData.Count;
        _save.Story.SetEventSelfSwitch("MainEvent", (int)TGC.EventSelfSwitch.Switch_A);
        // The switch closes an objective of the story, and its record leaves the list.
        Assert.Equal(open - 1, _save.objectiveProgressSaveData.Count);
        _save.AcceptQuest(SOGameDatabase.core.GetObjectiveData("suspiciousDeal_1")!, showNotification: false);
        _save.FinishQuest(SOGameDatabase.core.GetObjectiveData("suspiciousDeal_1")!, showCompleteNotification: false);
        // The achievement was never touched directly. Finishing the deal has to bring it along.
        Assert.True(_save.IsObjectiveState("ACV_TrickedByACheekyMerchant", TGC.ObjectiveState.Done));
    }

    [Fact]
    public void Descriptions_say_what_an_item_does()
    {
        string bread = Item("tomatoToast").GetAutomatedDescription();
        Assert.Contains("Tops up <color=#B5382E>Health</color> by <color=green>60</color> points", bread, StringComparison.Ordinal);
        Assert.Contains("Lasts : 180 seconds\nThe next meal ends it.", bread, StringComparison.Ordinal);
        // Splitting at a word that occurs once gives two pieces, so the duration is named exactly
        // once.
        Assert.Equal(2, Item("tonicBrave").GetAutomatedDescription().Split("Lasts").Length);
        Assert.Contains("Ripe in 2 days</color> · <color=green>2 ×</color> Carrot", Item("carrotSeed").GetAutomatedDescription(), StringComparison.Ordinal);
        Assert.Contains("by <color=green>1</color> point</", Item("macaron").GetAutomatedDescription(), StringComparison.Ordinal);
        Assert.Contains("When drunk", Item("coconutPunch").GetAutomatedDescription(), StringComparison.Ordinal);
        // The price stays hidden until one has been sold. The text is a finished string, so it is
        // made again after the sale.
        Assert.DoesNotContain("Sells for", bread, StringComparison.Ordinal);
        _save.Counts.AddSoldItemCount("tomatoToast", 1);
        Assert.Contains("Sells for : <color=orange>65 Paw Pennies</color>", Item("tomatoToast").GetAutomatedDescription(), StringComparison.Ordinal);
        // For a seed the sale of its crop counts: toast changes nothing here, and one carrot sold
        // brings up the price for the two carrots it yields.
        Assert.DoesNotContain("Sells for", Item("carrotSeed").GetAutomatedDescription(), StringComparison.Ordinal);
        _save.Counts.AddSoldItemCount("carrot", 1);
        Assert.Contains("Sells for : <color=orange>2 × 8 Paw Pennies</color>", Item("carrotSeed").GetAutomatedDescription(), StringComparison.Ordinal);
        string fireball = SOGameDatabase.core.GetSkillLevelData("fireBall", 1)!.GetAutomatedDescription();
        Assert.Contains("Deals <color=green>230%</color> of <color=#2F6FA3>Magic</color>", fireball, StringComparison.Ordinal);
        string healing = SOGameDatabase.core.GetSkillLevelData("healingWind", 1)!.GetAutomatedDescription();
        Assert.Contains("Tops up <color=#B5382E>Health</color> by (<color=green>7</color>% × <color=green>8</color>)", healing, StringComparison.Ordinal);
    }
}
