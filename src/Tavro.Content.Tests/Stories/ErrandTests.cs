/*
 * Plays errands against the real save and scenes: a test brings the story to the point it needs,
 * talks to villagers through key presses, and then looks at the state of the quest, the bag or the
 * signs. Talk carries one conversation from the journey to the last line, and Fetch supplies what
 * a gather or craft errand wants. The save is shared by all these steps, so their order matters:
 * the main event and the other errands are settled before the first talk, because they decide what
 * a villager has to say.
 */
using System.Numerics;
using Tavro.Content.Stories;
using Tavro.Engine;
using Tavro.Game;

namespace Tavro.Content.Tests;

/// <summary>Does every errand from the first word to the thanks, by talking to whoever is concerned.</summary>
public class ErrandTests
{
    /// <summary>
    /// Talk looks here for the island to travel to; whoever is not in the set is sought in
    /// pawVillage.
    /// </summary>
    private static readonly HashSet<string> _atTheFort = [Cast.Tilly, Cast.Moss];

    public static TheoryData<string> Quests => [.. Errands.All().Select(errand => errand.Quest)];

    [Theory, MemberData(nameof(Quests))]
    public void Whoever_asks_gets_back_what_he_has_lost(string quest)
    {
        using var me = new Player().Begin();
        var errand = Errands.All().First(item => item.Quest == quest);
        var save = Player.Save;
        save.Story.SetGlobalSwitch(TavroSavePlayer.MainEvent, true);
        save.Story.SetEventSelfSwitch(TavroSavePlayer.MainEvent, (int)Milestone.ShoesAreLost);      // everybody has a word about that, too
        // Others that he could ask for are out of the way.
        foreach (string other in Errands.All().Select(item => item.Quest).Where(other => other != quest).Concat([Chapter2.Stones, "pathToTheNorth_8"]))
            Finish(other);
        save.currentDay += 3;

        Talk(me, errand.Giver);
        Assert.True(save.IsObjectiveState(quest, TGC.ObjectiveState.Exist), "He did not ask, or nobody went along with it.");
        var level = SOGameDatabase.core.GetObjectiveData(quest)!;
        string aim = TavroUIQuestItem.GetAim(save.objectiveProgressSaveData.First(record => record.objectiveSOData == level));
        Assert.True(aim.Length is > 0 and < 60, $"Three such errands fill the edge of the picture: {aim}");
        Fetch(level);
        // Holds only for errands that are fulfilled by Fetch alone and end where they began: then
        // the journal must already name the giver. The others are still open here and are finished
        // by the talks below.
        if (save.IsObjectiveState(quest, TGC.ObjectiveState.Completed) && errand.TakenBackBy == errand.Giver)
            Assert.EndsWith(
                GameLoop.Current.Terms.Translate("Units/" + errand.Giver),
                TavroUIQuestItem.GetAim(save.objectiveProgressSaveData.First(record => record.objectiveSOData == level)), StringComparison.Ordinal);
        // Two rounds are enough for an errand with stations: whoever takes the thing back may be
        // asked too early in the first, then the stations have their turn, and the second round
        // comes back to him. Once the quest is done nobody is spoken to any more, so no further
        // scene is started.
        string[] people = [errand.TakenBackBy, .. errand.Stations.Select(station => station.Who), errand.Giver];
        for (int round = 0; round < 2; round++)
            foreach (string who in people)
                if (!save.IsObjectiveState(quest, TGC.ObjectiveState.Done))
                    Talk(me, who);
        Assert.True(save.IsObjectiveState(quest, TGC.ObjectiveState.Done));
        // Rewards without an item, or with one of another type, are passed over by the pattern.
        foreach (var reward in level.incrementalData[0].itemRewards.Where(reward => reward.item is { itemType: TGC.ItemType.Default }))
            Assert.True(me.Count(reward.item!.id) > 0, $"There is no {reward.item.id}.");
        Assert.False(TavroGameEventMgr.core!.IsPlaying);
    }

    /// <summary>A bride sends a pudding by post just when Dulcie begins to long for one.</summary>
    [Theory]
    [InlineData("favoriteDessert", "honeyPudding")]
    [InlineData("perfectGift", "shipInABottle")]
    public void Whoever_has_one_already_need_not_make_another(string quest, string item)
    {
        using var me = new Player().Begin();
        Player.Save.Story.SetGlobalSwitch(TavroSavePlayer.MainEvent, true);
        Player.Save.Story.SetEventSelfSwitch(TavroSavePlayer.MainEvent, (int)Milestone.BoulderIsGone);
        foreach (string other in Errands.All().Select(static errand => errand.Quest).Where(other => other != quest).Append(Chapter2.Stones))
            Finish(other);
        // The thing is in the bag before anybody asks for it, and Fetch is not called. So the
        // quest can only end if the one he has is counted, and the 0 at the end shows that it was
        // handed over.
        Give(item);
        string giver = Errands.All().First(errand => errand.Quest == quest).Giver;
        foreach (string who in (string[])[giver, giver, Cast.Magda, giver])
            Talk(me, who);
        Assert.Equal((TGC.ObjectiveState.Done, 0), (Player.Save.GetObjectiveSaveDataState(quest), me.Count(item)));
    }

    [Fact]
    public void Two_marbles_that_come_together_are_praised_and_he_waits_for_the_rest()
    {
        using var me = new Player().Begin();
        Accept("worriedGrandfather");
        // Both marbles are there before the first talk, and that one talk has to bring the errand
        // to Switch_C. With three more, five in all, the journal must name Tolliver although
        // nobody has spoken to him again.
        Give("marble", 2);
        Talk(me, Cast.Tolliver);
        Assert.True(Now.IsStep("worriedGrandfather", TGC.EventSelfSwitch.Switch_C));
        Give("marble", 3);
        Assert.Equal("Almost done: Tolliver", TavroUIQuestItem.GetAim(Player.Save.GetObjectiveProgressSaveData("worriedGrandfather")!));
    }

    /// <summary>They are the dearest thing on the beach, and nobody knows yet that Moss will want some.</summary>
    [Fact]
    public void Whoever_has_sold_the_wild_pineapples_finds_enough_for_Moss_a_week_later()
    {
        using var me = new Player().Begin();
        // The second visit finds the beach as the first has left it, seven days later, and has to
        // yield enough once more.
        for (int visit = 0; visit < 2; visit++)
        {
            me.GoTo("oddSockCove", "sock_nest");
            // Walks over a copy, because picking and removing change the world during the loop.
            // The vegetation goes as well, so nothing left standing can help the next visit.
            foreach (var plant in Player.World.Objects.ToList())
                if (plant is TavroInteractableObjectPickup { pickupItemData: "pineapple", IsPickuped: false } wild)
                    wild.PickupItem(First);
                else if (plant is TavroInteractableObjectVegetation)
                    Player.World.RemoveIslandInteractableObject(plant);
            // The least is what the errand wants. The most is the six that are taken away next:
            // with more, some would be left over and counted again at the second visit.
            Assert.InRange(me.Count("pineapple"), SOGameDatabase.core.GetObjectiveData("runningErrand_1")!.incrementalData[0].count, 6);
            Player.Save.UseOwnedItems(First.SaveID, Item("pineapple"), 6);
            me.GoTo("pawVillage", "fountain");
            Player.Save.currentDay += 7;
        }
    }

    [Fact]
    public void The_train_of_thought_runs_until_somebody_has_it()
    {
        using var me = new Player().Begin();
        // False both when the train is missing from the scene and when it is there but switched
        // off.
        bool Runs() => GameLoop.Current.Scenes.Find("train") is { IsActive: true };
        me.GoTo("upriverField", "toy_train");
        Assert.True(Runs());
        Accept("whatSpellbook");
        me.Use("toy_train").Listen(static () => Player.Save.IsObjectiveState("whatSpellbook", TGC.ObjectiveState.Completed));
        Assert.False(Runs());
        // The island is left and entered again, so the train must stay away because of what is
        // saved, and not only because an object was switched off.
        me.GoTo("pawVillage", "fountain").GoTo("upriverField", "toy_train");
        Assert.False(Runs());
    }

    [Fact]
    public void The_second_player_stays_at_the_train_that_he_has_found()
    {
        using var me = new Player(players: 2).Begin();
        me.GoTo("upriverField", "toy_train");
        Accept("whatSpellbook");
        var train = GameLoop.Current.Scenes.Find("toy_train")!.Position;
        TavroPlayerController.core!.players[1].character!.Teleport(train + new Vector3(0, 0, 1.8f));
        // This is about 11.4 units off (the root of 121 + 9), well outside the 6 allowed at the
        // end, while the second player stands 1.8 away. So the scene has to bring the first one to
        // the second, and not the other way round.
        Player.Avatar.Teleport(train + new Vector3(-11, 0, 3));
        me.Use("toy_train", player: 1).Game.Run(1);
        Assert.All(TavroPlayerController.core.Characters, player => Assert.InRange(Vector3.Distance(train, player.Object.Position), 0, 6));
    }

    [Fact]
    public void Whoever_has_lost_something_shows_it()
    {
        using var me = new Player().Begin();
        me.TravelTo("pawVillage");
        var tolliver = GameLoop.Current.Scenes.Find(Cast.Tolliver)!;
        // The same widget is looked at to the end, so it must go on working after its owner was
        // switched off and on.
        var sign = tolliver.Find<TavroQuestIndicator>()!.Root.Children[0];
        Assert.False(sign.Active);
        tolliver.Active = false;      // a scene sends him away, and he comes back
        me.Game.Run(0.1);
        tolliver.Active = true;
        Player.Save.Story.SetEventSelfSwitch(TavroSavePlayer.MainEvent, (int)TGC.EventSelfSwitch.Switch_P);
        me.Game.Run(1);
        Assert.False(sign.Active);      // there is no paper yet for him to stamp
        Finish(Chapter2.Stones);
        me.Until(() => sign.Active);
    }

    [Fact]
    public void Whom_an_errand_leads_to_has_a_sign_and_a_helmet_for_each_player()
    {
        using var me = new Player(players: 2).Begin();
        Player.Save.Story.SetGlobalSwitch(TavroSavePlayer.MainEvent, true);
        Player.Save.Story.SetEventSelfSwitch(TavroSavePlayer.MainEvent, (int)TGC.EventSelfSwitch.Switch_P);
        Finish(Chapter2.Stones);
        Talk(me, Cast.Magda);
        // Only sets the journey going; Arrive below waits for its end, and the sign is looked for
        // after that.
        TavroIslandTeleporter.Travel(new(SOGameDatabase.core.GetIslandData("upriverField")!));
        static bool HasSign() => GameLoop.Current.Scenes.Find(Cast.Tilly)!.Find<TavroQuestIndicator>()!.Root.Children[0].Active;
        me.Arrive().Until(HasSign);
        Talk(me, Cast.Tilly);
        Assert.All(TavroPlayerController.core!.players, static player => Assert.Equal(1, Item("headBucket").GetSavedQuantity(player.SaveID)));
        var tilly = GameLoop.Current.Scenes.Find(Cast.Tilly)!.Position;
        // Measured after the scene, in the order of the players: the second must be more than one
        // unit farther from her than the first.
        float[] away = [.. TavroPlayerController.core.Characters.Select(player => Vector3.Distance(player.Object.Position, tilly))];
        Assert.True(away[1] > away[0] + 1, "The second stands before the first, and hides him.");
        me.Until(static () => !HasSign());
        Accept("myDearNiece");      // another one only leads past her
        me.Until(HasSign);
    }

    [Fact]
    public void Between_two_who_write_to_each_other_the_sign_hangs_over_whose_turn_it_is()
    {
        using var me = new Player().Begin();
        me.TravelTo("pawVillage");
        Accept("perfectGift");
        // The quest counts as complete from here on, and only the sub-switch tells whose turn it
        // is. The comparison is with a list of one, so a sign over both fails just as none does.
        Player.Save.SetQuestComplete("perfectGift", showNotification: false);
        foreach (var (step, who) in ((TGC.EventSelfSwitch, string)[])
            [(TGC.EventSelfSwitch.Switch_A, Cast.Barge), (TGC.EventSelfSwitch.Switch_B, Cast.Magda), (TGC.EventSelfSwitch.Switch_C, Cast.Barge)])
        {
            Player.Save.Story.SetEventSelfSubSwitch("perfectGift", (int)step);
            me.Game.Run(2.5);
            Assert.Equal([who], ((string[])[Cast.Barge, Cast.Magda]).Where(static villager =>
                GameLoop.Current.Scenes.Find(villager)!.Find<TavroQuestIndicator>()!.Root.Children[0].Active));
        }
    }

    [Fact]
    public void Who_had_no_money_for_a_deal_can_buy_it_another_night()
    {
        using var me = new Player().Begin();
        // The errand is accepted without the purchase, which is how it stands after a night
        // without money. Talking to Fenwick must then end in the shop menu.
        Accept("suspiciousDeal_1");
        me.TravelTo("pawVillage").Use(Cast.Fenwick).Listen(static () => TavroPlayer.First!.activePlayerMenu is TavroMenuShop { shopSOData.id: "shop_deals" });
    }

    [Fact]
    public void The_boards_that_errands_leave_behind_can_be_read()
    {
        using var me = new Player().Begin();
        foreach (var errand in Errands.All())
            Finish(errand.Quest);
        // The errands are all finished before the first journey, so the islands are entered with
        // the boards due. A part of the text is enough for MustRead.
        foreach (var (island, board, words) in (ReadOnlySpan<(string, string, string)>)[
            ("pawVillage", "sign_marble", "FOUND: one marble."), ("pawVillage", "sign_appetite", "Please don't feed."),
            ("pawVillage", "sign_timetable", "OWLS: on time."), ("pawVillage", "sign_surgery", "THE DOCTOR IS"),
            ("thunderbunnFarm", "sign_plot", "THIS PLOT BELONGS TO"),
        ])
            me.GoTo(island, board).Use(board).MustRead(words);
    }

    /// <summary>Fenwick sells it as well. Both players have one wardrobe, and one purse.</summary>
    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 350)]
    public void Whoever_has_bought_the_teapot_gets_what_it_costs_for_the_moon(bool isBought, int coins)
    {
        using var me = new Player(players: 2).Begin();
        if (isBought)
            Give("headTeapot");
        // Counted after the teapot was given, so only the scene can make a difference. A buyer
        // keeps his one teapot and gets 350; anybody else gets a teapot and no coins. Were each of
        // the two players paid, it would be 700 and the test would fail.
        int before = me.Count("pawCoin");
        Accept("suspiciousDeal_3");
        Player.Save.SetQuestComplete("suspiciousDeal_3", showNotification: false);
        me.TravelTo("pawVillage");
        Talk(me, Cast.Fenwick);
        Assert.Equal((1, before + coins), (me.Count("headTeapot"), me.Count("pawCoin")));
    }

    /// <summary>All are open at once, and he asks around as it comes.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void In_whatever_order_they_are_done_none_is_locked_out(int seed)
    {
        using var me = new Player().Begin();
        var (save, chance) = (Player.Save, new Rng(seed));
        var bag = save.Items.GetInventoryData(First.SaveID)!;
        bag.totalAvailableSlot = bag.inventorySaveData.Length;      // what all errands bring has to find room
        save.Story.SetGlobalSwitch(TavroSavePlayer.MainEvent, true);
        save.Story.SetEventSelfSwitch(TavroSavePlayer.MainEvent, (int)TGC.EventSelfSwitch.Switch_S);
        Finish(Chapter2.Stones);
        Finish("pathToTheNorth_8");      // the main story waits for nobody's errand, but some wait for it
        var left = Errands.All().ToList();
        // Each round is three days later and visits everybody who still matters, as an errand may
        // wait for a day or for another errand. Twelve rounds without an end mean that something
        // is locked, and the message names what is left.
        for (int round = 0; left.Count > 0; round++)
        {
            Assert.True(round < 12, $"Never done: {string.Join(", ", left.Select(static errand => errand.Quest))}");
            save.currentDay += 3;
            string[] people =
            [
                .. left.SelectMany(static errand => (string[])[errand.Giver, errand.TakenBackBy, .. errand.Stations.Select(static station => station.Who)])
                    .Distinct(),
            ];
            // The seed fixes the order, so a failure can be repeated with the same number; each
            // round draws a new one.
            foreach (string who in people.OrderBy(_ => chance.Range(0, 1000)))
            {
                Talk(me, who);
                // Looked through after every talk, since any talk may have begun an errand. What
                // is fetched at once can be handed over later in the same round.
                foreach (var errand in left)
                    if (save.IsObjectiveState(errand.Quest, TGC.ObjectiveState.InProgress))
                        Fetch(SOGameDatabase.core.GetObjectiveData(errand.Quest)!);
            }
            // Taken out only after the round, because the loops above still walk over this list.
            left.RemoveAll(errand => save.IsObjectiveState(errand.Quest, TGC.ObjectiveState.Done));
        }
    }

    /// <summary>Gets or makes what is asked for.</summary>
    private static void Fetch(SOObjectiveData errand)
    {
        // Leaves alone what has to be done by talking: other categories, an errand that names no
        // item, and myDearNiece.
        if (errand.category is not (TGC.ObjectiveCategory.Gather or TGC.ObjectiveCategory.Craft)
            || errand.id == "myDearNiece" || errand.incrementalData[0].itemSOData is not { } wanted)
            return;
        TavroMainController.core!.AddItem(First, wanted, errand.incrementalData[0].count);
        // The thing was put into the bag and not made, so the quest has to be told of the making
        // separately.
        if (errand.category == TGC.ObjectiveCategory.Craft)
            TavroUIQuest.core!.TriggerQuest_Craft(wanted, 1);
    }

    private static void Talk(Player me, string who)
    {
        string island = _atTheFort.Contains(who) ? "upriverField" : "pawVillage";
        if (TavroIslandManager.core!.currentIslandSOData!.id != island)
        {
            me.TravelTo(island);
        }
        // He must be on the island already, or First throws; that is why the journey comes before.
        me.StandAt(Player.World.Objects.First(item => item.Object.Name == who).Object.Position + new System.Numerics.Vector3(1.3f, 0, -1), default).Use(who);
        // Each question is answered one further down than the last: some come back until somebody says the right thing.
        for (int i = 0, asked = 0; i < 400 && TavroGameEventMgr.core!.IsPlaying; i++)
        {
            // The first question gets no step down, the second one, the third two. The count
            // starts anew with each talk. After 400 rounds the loop just ends without failing, so
            // it is for the caller to check what has come of the talk.
            if (TavroFlow_MenuOptionsDialog.core!.IsActive)
            {
                me.Game.Draw();      // answers lie where the picture puts them
                for (int down = asked++; down > 0; down--)
                    me.Press("SelectDown");
            }
            me.Press("Select").Game.Run(0.2);
        }
        // Some talks end in a menu, such as a shop, which would be in the way of the next one.
        if (TavroPlayerController.core!.PlayerHasActiveMenu)
            me.Press("BackClose");
        me.Game.Run(0.6);
    }
}
