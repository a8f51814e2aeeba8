/*
 * Drives a running game through the small rules of the farm: tilling, sowing, watering,
 * harvesting, loot, chests, buildings and signs. A test begins a player, places him and his
 * belongings, then presses keys or calls an object's own methods, and reads the outcome from the
 * world, the save or the text on screen. Work, flight of loot and menus take game time, so the Run
 * and Until calls between an action and its assertion belong to the order that a test needs.
 * Several tests sleep, travel or come back in between and look their objects up anew afterwards
 * instead of keeping a reference.
 */
using System.Numerics;
using Tavro.Content.Islands;
using Tavro.Content.Stories;
using Tavro.Engine;
using Tavro.Engine.Physics;
using Tavro.Engine.Rendering;
using Tavro.Engine.UI;
using Tavro.Game;

namespace Tavro.Content.Tests.Islands;

/// <summary>What happens to ground, crops and things that are left lying about.</summary>
public class FieldTests
{
    [Fact]
    public void A_can_is_filled_at_the_well_by_the_key_that_pours_and_has_to_be_in_the_hand()
    {
        using var me = new Player().Begin().GoTo("thunderbunnFarm", "water_well");
        var can = Player.Save.Items.GetInventorySaveData("P_0", Item("canTin"))!;
        // One unit is neither empty nor full, so both outcomes show: the hoe at the well must
        // leave it at one, and the can must bring it up to the capacity of its item.
        can.curAmmunition = 1;
        me.Hold("hoeOld").Game.Run(1);
        me.Press("Interact1").Game.Run(0.5);
        me.MustRead("You need the right tool: Watering can");
        Assert.Equal(1, can.curAmmunition);

        me.Hold("canTin").Game.Run(1);
        me.Press("Attack").Game.Run(2);
        Assert.Equal(can.itemSOData!.ammunition, can.curAmmunition);
    }

    [Fact]
    public void A_large_hoe_works_nine_cells_one_a_step_and_a_large_can_spends_one_swing()
    {
        using var me = new Player().Begin();
        Give("hoeIron");
        Give("canIron");
        me.StandAt(57, 30, Vector3.UnitZ).Hold("hoeIron");
        me.Press("Attack");
        int before = 0;
        List<int> steps = [];
        // Looks after each single step and notes by how much the number of plots grew. Nine cells
        // one by one give nine ones; three cells in the same step would put a 3 into the list and
        // fail. Sixty steps are the limit if the hoe stops early.
        for (int i = 0; i < 60 && before < 9; i++)
        {
            me.Game.Run(GameLoop.StepTime);
            if (Player.World.Plots.Count() is var now && now > before)
                steps.Add(now - before);
            before = Player.World.Plots.Count();
        }
        Assert.Equal(Enumerable.Repeat(1, 9), steps);

        me.Until(() => Player.Avatar.IsCanDoAction()).Hold("canIron").StandAt(57, 30, Vector3.UnitZ).Strike();
        Assert.All(Player.World.Plots, plot => Assert.True(plot.IsWatered));
        // Nine plots are wet, yet the can went from 20 to 19: a swing costs one unit however many
        // cells it covers. The bar on screen must show the same fraction.
        Assert.Equal(19, Player.Avatar.equipment.currentUsedWeaponSaveData!.curAmmunition);
        Assert.Equal(19 / 20f, me.Widgets.OfType<TavroUIItemAmmunition>().Single().Children.OfType<Bar>().Single().Value);
    }

    [Theory]
    [InlineData("swordRusty")]
    [InlineData("hoeOld")]
    public void The_wrong_tool_does_nothing_to_a_tree_and_the_first_time_one_reads_why(string tool)
    {
        using var me = new Player().Begin();
        Give(tool);
        // The lookup is a copy made up front, so bushes can be taken out of the world while it is
        // being read.
        var wild = Player.World.Objects.OfType<TavroInteractableObjectVegetation>().ToLookup(static item => item.vegetationSOData.id);
        foreach (var bush in wild["veg_bush"])      // he would rather cut those
            Player.World.RemoveIslandInteractableObject(bush);
        var tree = wild["veg_oak"].First();
        me.StandAt(tree.Object.Position + new Vector3(0, 0, 1.1f), -Vector3.UnitZ).Hold(tool);
        // Waits until the hint has come and gone before the second strike. If it were still on
        // screen from the first one, the check below could not tell whether it had been given
        // again.
        me.Strike().Until(() => me.Reads("Trees want an axe")).Until(() => !me.Reads("Trees want an axe"));
        me.Strike().Game.Run(1);
        Assert.False(me.Reads("Trees want an axe"));
        Assert.Equal(tree.interactableSOData!.maxHP, tree.interactableObjectSaveData!.currentHP);
    }

    [Fact]
    public void Whoever_strikes_from_too_far_away_with_an_axe_is_not_told_to_take_one()
    {
        using var me = new Player().Begin();
        Give("copperAxe");
        var plants = Player.World.Objects.OfType<TavroInteractableObjectVegetation>().ToList();
        var tree = plants.Find(static plant => plant.vegetationSOData.id == "veg_oak")!;
        foreach (var other in plants)      // he would rather cut those
            if (other != tree)
                Player.World.RemoveIslandInteractableObject(other);
        // The offset of 0.4 and 2.2 puts him about 2.24 from the tree, twice the 1.1 from which
        // the test above strikes. The blow misses, and a miss with the right tool must neither
        // hurt the tree nor bring up the hint about axes.
        me.StandAt(tree.Object.Position + new Vector3(0.4f, 0, 2.2f), -Vector3.UnitZ).Hold("copperAxe").Strike().Game.Run(0.3);
        Assert.Equal(tree.interactableSOData!.maxHP, tree.interactableObjectSaveData!.currentHP);
        Assert.False(me.Reads("Trees want an axe"));
    }

    [Fact]
    public void An_axe_on_a_tree_without_a_ribbon_is_told_so()
    {
        using var me = new Player().Begin();
        Give("copperAxe");
        // Takes the centre of the hull and not the position of the object, since that is the body
        // he has to stand before; the height is then set to zero to get a place on the ground.
        var trunk = GameLoop.Current.Scenes.Find("trunks")!.Find<Hull>()!.Collider.Center;
        var aside = new Vector3(0.6f, 0, 1);      // hardly anybody stands right before it
        me.StandAt(trunk with { Y = 0 } + aside, -Vector3.UnitZ).Hold("copperAxe").Strike().Until(() => me.Reads("red ribbon"));
    }

    [Fact]
    public void A_can_finds_the_dry_plot_beside_a_wet_one_and_a_hoe_tills_only_what_lies_before_it()
    {
        using var me = new Player().Begin();
        me.StandAt(57, 30, Vector3.UnitZ);
        var ahead = TavroWorldMgr.MiddleOf(Player.Avatar.Object.Position + Vector3.UnitZ);
        // The cell straight ahead is wet and its neighbour dry. The hoe finds its cell already
        // tilled and must not turn to another, so the count stays at two; the can has nothing to
        // do ahead and goes to the neighbour.
        Player.World.MakePlot(ahead).SetWatered();
        var aside = Player.World.MakePlot(ahead + Vector3.UnitX);
        me.Hold("hoeOld").Strike();
        Assert.Equal(2, Player.World.Plots.Count());
        me.Hold("canTin").Strike();
        Assert.True(aside.IsWatered);
        // Whoever stands one step short of a plant reaches it, too.
        var beyond = Player.World.MakePlot(ahead + Vector3.UnitZ);
        // Both nearer plots are wet by now, so the dry one in the second cell ahead is what is
        // left for the can to find.
        me.Strike();
        Assert.True(beyond.IsWatered);
    }

    [Theory]
    [InlineData("hoeOld")]
    [InlineData("carrotSeed")]
    [InlineData("canTin")]
    [InlineData("sickleOld")]
    public void Who_walks_with_the_key_held_works_each_cell_of_the_row_and_none_beside_it(string tool)
    {
        using var me = new Player().Begin();
        me.StandAt(52, 30, Vector3.UnitX).Hold(tool);
        var first = TavroWorldMgr.MiddleOf(Player.Avatar.Object.Position + Vector3.UnitX);
        // The hoe starts on bare ground. The other tools get a strip of six by three plots, so the
        // rows on both sides are there to be worked by mistake.
        if (tool != "hoeOld")
            for (int x = 0; x < 6; x++)
                for (int z = -1; z <= 1; z++)
                    if (Player.World.MakePlot(first + new Vector3(x, 0, z)) is var plot && tool == "sickleOld")
                    {
                        plot.Plant(SOGameDatabase.core.GetFarmSeedData("carrot_orange")!);
                        plot.interactableObjectSaveData!.payoutElapsed = 0;
                    }
        me.Game.Keys.Set("Space");
        me.Game.Keys.Set("D");
        // Cell middles lie one unit apart, so at 4.2 he stands in the fifth cell and works the
        // sixth before him. This is why exactly six cells, at offsets 0 to 5, are expected below.
        me.Until(() => Player.Avatar.Object.Position.X > first.X + 4.2f);
        // The walking key is released first and the tool key a moment later, so the last cell is
        // still worked while he comes to a stop.
        me.Game.Keys.Set("D", 0);
        me.Game.Run(0.1);
        me.Game.Keys.Set("Space", 0);
        me.Game.Run(0.5);
        var worked = Player.World.Plots.Where(IsWorked).Select(static plot => plot.Object.Position).ToList();
        Assert.All(worked, cell => Assert.Equal(first.Z, cell.Z));
        Assert.Equal(Enumerable.Range(0, 6).Select(x => first.X + x), worked.Select(static cell => cell.X).Order());

        // What counts as worked depends on the tool. For the hoe a plot's existence is proof
        // enough, because none was made beforehand; a can leaves it wet, a sickle leaves it
        // without a seed, and the seed bag leaves a seed in it.
        bool IsWorked(TavroInteractableObjectFarmPlot plot) =>
            tool switch { "hoeOld" => true, "canTin" => plot.IsWatered, "sickleOld" => plot.seedData == null, _ => plot.seedData != null };
    }

    [Fact]
    public void Whoever_goes_on_sowing_after_his_last_seed_reads_that_he_holds_none()
    {
        using var me = new Player().Begin();
        me.StandAt(57, 30, Vector3.UnitZ);
        var first = TavroWorldMgr.MiddleOf(Player.Avatar.Object.Position + Vector3.UnitZ);
        var next = Player.World.MakePlot(first + Vector3.UnitX);
        Player.World.MakePlot(first);
        // Takes away all seeds but one, so the first strike uses up the last seed and must still
        // succeed without the complaint.
        Player.Save.Items.UseItemData("P_0", Item("carrotSeed"), me.Count("carrotSeed") - 1);
        me.Hold("carrotSeed").Strike().MustRead("<color=red>-1</color>");
        Assert.False(me.Reads("You hold no seeds"));
        // The second plot is free and tilled, so the lack of seeds is the one reason why nothing
        // can be sown there.
        me.StandAt(next.Object.Position - Vector3.UnitZ, Vector3.UnitZ).Strike().Until(() => me.Reads("You hold no seeds"));
    }

    [Fact]
    public void Who_walks_along_beds_with_a_broad_can_waters_those_on_both_sides_too()
    {
        using var me = new Player().Begin();
        Give("canCopper");
        me.StandAt(52, 30, Vector3.UnitX).Hold("canCopper");
        var first = TavroWorldMgr.MiddleOf(Player.Avatar.Object.Position + Vector3.UnitX);
        // The plots lie in a zigzag, at one side for x 0 and 2 and at the other for x 1, with none
        // in the row that he walks along. A can that waters just the cell ahead would leave all
        // three dry.
        for (int x = 0; x < 3; x++)
            Player.World.MakePlot(first + new Vector3(x, 0, x % 2 == 0 ? 1 : -1));
        me.Game.Keys.Set("Space");
        me.Game.Keys.Set("D");
        me.Until(() => Player.Avatar.Object.Position.X > first.X + 2.5f);
        Assert.All(Player.World.Plots, static plot => Assert.True(plot.IsWatered));
    }

    [Fact]
    public void What_is_not_watered_wilts_and_an_empty_plot_grows_over()
    {
        using var me = new Player().Begin();
        var place = Player.Avatar.Object.Position;
        me.StandAt(57, 30, Vector3.UnitZ);
        var at = TavroWorldMgr.MiddleOf(Player.Avatar.Object.Position);
        // One plot is sown and its neighbour stays empty, and neither is watered, so the same
        // nights show both fates side by side.
        Player.World.MakePlot(at + new Vector3(0, 0, 2)).Plant(SOGameDatabase.core.GetFarmSeedData("carrot_orange")!);
        Player.World.MakePlot(at + new Vector3(1, 0, 2));
        me.Sleep().Sleep();
        Assert.Equal(["carrot_orange:1:0:1:2", ":1:2:1:0"], Player.World.Plots.Select(plot => plot.Param));
        // Both plots outlast two nights. The third wilts the sown one and removes the empty one,
        // which is why exactly one is left.
        me.Sleep();
        var wilted = Assert.Single(Player.World.Plots);
        Assert.True(wilted.IsWilt);
        // A wilted plant can still be collected, but it pays one dried crop in place of the
        // carrot.
        wilted.CollectPayout(First);
        Assert.Equal((1, 0), (me.Count("driedCrop"), me.Count("carrot")));
    }

    [Fact]
    public void Rain_waters_the_fields()
    {
        using var me = new Player().Begin();
        me.StandAt(57, 30, Vector3.UnitZ).Hold("hoeOld").Strike();
        // The plot was tilled and no can has touched it, so water on it can come from the weather
        // alone. The weather has to be set before the new day is begun.
        Player.Clock.ChangeWeather(TGC.Weather.Rainy);
        Player.World.NewDay();
        Assert.True(Player.World.Plots.Single().IsWatered);
    }

    [Fact]
    public void Whoever_tills_his_fields_digs_up_each_curio_and_none_twice()
    {
        string[] curios = ["curioLetterR", "curioHalfHour", "curioLeftSlipper", "curioRemote"];
        using var me = new Player().Begin();
        me.StandAt(57, 30, Vector3.UnitZ);
        Till();
        Assert.All(curios, static curio => Assert.Equal(1, Player.Save.CountEverywhere(curio)));
        // A curio that was dug up first lies in the world. It has to reach the bag before it can
        // be taken out again on the next line.
        me.Until(() => me.Count("curioRemote") == 1);
        Player.Save.Items.UseItemData("P_0", Item("curioRemote"), 1);
        // After this no copy is left in the bag, but the museum knows of it. Another 120 cells
        // must not bring up a second one, so the count stays at zero.
        Player.Save.Counts.DonateToMuseum("museum_shelf", "curioRemote");
        Till();
        Assert.Equal(0, Player.Save.CountEverywhere("curioRemote"));

        // Asks for the finds of 120 tilled cells directly at the avatar's feet, without swinging a
        // hoe or making plots.
        static void Till()
        {
            for (int cell = 0; cell < 120; cell++)
                Player.World.DropHoeLoot(Player.Avatar.Object.Position);
        }
    }

    [Fact]
    public void What_is_dropped_lies_there_until_the_next_day()
    {
        using var me = new Player().Begin();
        // Counts objects and not pieces: the two logs lie there as one stack beside the stone,
        // which makes two.
        int Lying() => GameLoop.Current.Scenes.All<TavroItemObject>().Count;

        // Fourteen units are well beyond the distance from which things fly to the avatar, so
        // nothing is picked up while he is on the farm. Leaving the island must keep the things
        // and a night must clear them away.
        TavroItemObjectLootSpawner.Drop(Player.Avatar.Object.Position + new Vector3(14, 1, 0), [(Item("log"), 2), (Item("stone"), 1)]);
        me.TravelTo("pawVillage");
        Assert.Equal(0, Lying());
        me.TravelTo("thunderbunnFarm");
        Assert.Equal(2, Lying());
        me.Sleep();
        Assert.Equal(0, Lying());
    }

    [Fact]
    public void A_bow_that_is_dropped_does_not_stick_in_the_ground()
    {
        using var me = new Player().Begin();
        TavroItemObjectLootSpawner.Drop(Player.Avatar.Object.Position + new Vector3(14, 1, 0), [(Item("bowTwig"), 1)]);
        // The bow needs time to fall and come to rest before its height means anything.
        me.Game.Run(2);
        var bow = GameLoop.Current.Scenes.All<TavroItemObject>().Single().Object;
        // Takes the lowest corner of the mesh from the model's own space into the world and
        // compares it with the ground below, so that it is the rim of the model that is measured
        // and not its origin.
        float end = bow.ToWorld(bow.Find<Model>()!.Mesh.Min).Y;
        Assert.InRange(end - GameLoop.Current.Scenery.SurfaceAt(bow.Position.X, bow.Position.Z), -0.1f, 0.1f);
    }

    [Fact]
    public void What_somebody_was_given_waits_for_room_in_his_bag_also_over_night()
    {
        using var me = new Player().Begin();
        // Each copper hoe takes a place of its own, so this goes on until GetFreePlace returns a
        // negative number and the bag is full. Using up one hoe later frees exactly one place.
        while (Player.Save.Items.GetFreePlace("P_0") >= 0)
            Player.Save.Items.GetNewItemData("P_0", Item("hoeCopper"), 1);
        Give("honeyComb", 3);
        // Plain loot is gone after one night. What did not fit into the bag has to outlast two,
        // and without a place for it nothing may be picked up meanwhile.
        me.Sleep().Sleep();
        Assert.Equal(0, me.Count("honeyComb"));
        Player.Save.Items.UseItemData("P_0", Item("hoeCopper"), 1);
        me.StandAt(GameLoop.Current.Scenes.All<TavroItemObject>().Single().Object.Position, Vector3.UnitZ).Until(() => me.Count("honeyComb") == 3);
    }

    [Fact]
    public void Of_two_who_are_given_a_tool_the_one_with_room_leaves_the_other_his()
    {
        using var we = new Player(players: 2).Begin();
        // Fills the bag of the first player and leaves that of the second empty, so one has room
        // for his tool and the other does not.
        while (Player.Save.Items.GetFreePlace("P_0") >= 0)
            Player.Save.Items.GetNewItemData("P_0", Item("hoeCopper"), 1);
        foreach (var player in TavroPlayerController.core!.players)
            TavroMainController.core!.AddItem(player, Item("copperPickaxe"), 1);
        TavroMainController.core!.AddItem(First, Item("log"), 3);      // what they share he carries for both
        we.Game.Run(8);
        // The second player must end with one pickaxe, not two, although the other lies within the
        // world unclaimed. The three logs were given to the first player and still go to the
        // second, because these are shared.
        Assert.Equal((0, 1, 3), (Has("P_0", "copperPickaxe"), Has("P_1", "copperPickaxe"), Has("P_1", "log")));
        // Whose pickaxe it is has to survive leaving the game and coming back, so eight more
        // seconds must not bring the second player another one.
        we.ComeBack().Game.Run(8);
        Assert.Equal(1, Has("P_1", "copperPickaxe"));
        Player.Save.Items.UseItemData("P_0", Item("hoeCopper"), 1);
        we.Until(() => Has("P_0", "copperPickaxe") == 1);

        static int Has(string player, string item) => Player.Save.Items.GetSavedItemQuantity(player, Item(item));
    }

    [Fact]
    public void What_was_taken_down_waits_for_room_in_a_bag_also_over_night()
    {
        using var me = new Player().Begin();
        while (Player.Save.Items.GetFreePlace("P_0") >= 0)
            Player.Save.Items.GetNewItemData("P_0", Item("hoeCopper"), 1);
        // The bag is full, so the chest that the hammer takes down cannot go into it and has to
        // lie in the world as an item, still there after the night.
        Player.World.PlaceNew("chestOak", Player.Avatar.Object.Position + new Vector3(3, 0, 0), 0)!.TakeHit(Player.Avatar, Item("hammerOld"));
        me.Sleep();
        Assert.Equal("chestOak", GameLoop.Current.Scenes.All<TavroItemObject>().Single().itemData.id);
    }

    [Fact]
    public void What_was_carried_away_stands_where_it_was_put_down()
    {
        using var me = new Player().Begin();
        // Looks the crate up by its name at each call, so it also finds the one that stands there
        // after the night.
        Vector3 Crate() => Player.World.Objects.First(item => item.Object.Name == "crate_farm").Object.Position;
        me.StandAt(Crate() - Vector3.UnitZ, Vector3.UnitZ).Use("crate_farm");
        Assert.True(Player.Avatar.carrying.isCarryingItem);
        // The crate is lifted over some time; its height above 1 tells that it is up and can be
        // carried away.
        me.Until(() => Crate().Y > 1);
        me.StandAt(30, 34, Vector3.UnitX).Press("Interact1").Until(() => Player.Avatar.IsCanDoAction());
        var place = Crate();
        // Probes the ground from one unit above the crate and takes the difference in height.
        Assert.InRange(place.Y - GameLoop.Current.Physics.SnapToGround(place + Vector3.UnitY).Y, 0.3f, 0.5f);      // it stands, and is not sunk
        Assert.True(Player.World.IsOccupied(place));
        // The place has to be in the save as well: after the night the crate must stand at exactly
        // the same coordinates.
        me.Sleep();
        Assert.Equal(place, Crate());
    }

    [Fact]
    public void One_crate_has_one_carrier_and_stays_on_its_island()
    {
        using var me = new Player(players: 2).Begin();
        var crate = Player.World.Objects.First(item => item.Object.Name == "crate_farm");
        TavroPlayerController.core!.players[1].character!.Teleport(crate.Object.Position - Vector3.UnitZ);
        me.Use("crate_farm", player: 1);
        // While the second player has hold of it, the crate offers the first one no action at all.
        Assert.Empty(crate.GetActions(First));
        me.Until(() => crate.Object.Position.Y > 1);
        var place = crate.Object.Position;
        // The night begins with the crate still in his hands. It must come back near the spot
        // where he held it, within 2.5 units, and be free for the first player again, who sees one
        // action.
        me.Sleep();
        crate = Player.World.Objects.First(item => item.Object.Name == "crate_farm");
        Assert.InRange(Vector3.Distance(place, crate.Object.Position), 0, 2.5f);
        Assert.Single(crate.GetActions(First));
    }

    [Fact]
    public void A_chest_gives_its_first_things_even_when_another_one_was_opened_before()
    {
        using var me = new Player().Begin();
        // Both chests lead to the same inventory, that of the main chest. Opening this one first
        // creates the inventory, which must not be mistaken for a main chest that has already
        // handed out its first things.
        SceneObject shared = new("chest_other")
        {
            LocalPosition = Player.Avatar.Object.Position,
            Components = { new TavroInteractableObjectChestInventory { Kind = "chestMain", sharedInventoryId = SOGameConfig.core.CHEST_MAIN_ID } },
        };
        shared.Spawn();
        // Comes after the spawn, so that the world takes the new chest in and it can be used like
        // the rest.
        Player.World.RegisterPremade();
        // The main chest is opened twice, so the check below also shows that its first things come
        // once: one axe in the shared inventory and one key with the player.
        foreach (string chest in (string[])["chest_other", "chest_main", "chest_main"])
        {
            me.Use(chest).Game.Run(1);
            First.activePlayerMenu!.Deactivate();
            me.Game.Run(1);
        }
        Assert.Equal((1, 1), (Player.Save.Items.GetSavedItemQuantity(SOGameConfig.core.CHEST_MAIN_ID, Item("copperAxe")), me.Count("keyRusty")));
    }

    [Fact]
    public void A_chest_can_have_less_room_than_others_of_its_kind()
    {
        using var me = new Player().Begin();
        // The slot count set on this one chest has to win over the one that its kind brings along.
        var chest = new TavroInteractableObjectChestInventory { Kind = "chestOak", availableSlot = 3 };
        new SceneObject("chest_small") { LocalPosition = Player.Avatar.Object.Position, Components = { chest } }.Spawn();
        Player.World.RegisterPremade();
        // The inventory is read after the chest has been opened once, when it is sure to have been
        // set up.
        me.Use("chest_small").Game.Run(1);
        Assert.Equal(3, Player.Save.Items.GetInventoryData(chest.InventoryId)!.totalAvailableSlot);
    }

    [Fact]
    public void The_hammer_takes_an_empty_chest_and_leaves_a_full_one()
    {
        using var me = new Player().Begin();
        Give("hammerOld");
        var chest = (TavroInteractableObjectChestInventory)Player.World.PlaceNew("chestOak", Player.Avatar.Object.Position + new Vector3(0, 0, 1.2f), 0)!;
        chest.GetActions(First).First().Do(First);
        me.Game.Run(1);
        // An open chest shows by its lid, which is turned away from its resting position.
        Assert.NotEqual(Quaternion.Identity, chest.Object.Children.Single(static part => part.Name == "lid").LocalRotation);
        First.activePlayerMenu!.Deactivate();
        Player.Save.Items.GetNewItemData(chest.InventoryId, Item("log"), 7);
        // With seven logs inside the blow must have no effect. They are put in and taken out
        // through the save, so nothing but the content differs between this blow and the next.
        chest.TakeHit(Player.Avatar, Item("hammerOld"));
        Assert.Contains(chest, Player.World.Objects);
        Player.Save.Items.UseItemData(chest.InventoryId, Item("log"), 7);
        Assert.True(chest.IsWorkableWith(Item("hammerOld")) && !chest.IsWorkableWith(Item("hoeOld")));
        chest.TakeHit(Player.Avatar, Item("hammerOld"));
        // The chest is not handed over in the same instant; it has to get into the bag first.
        me.Until(() => me.Count("chestOak") == 1);
        Assert.DoesNotContain(Player.World.Objects, item => item is TavroInteractableObjectChestInventory { Kind: "chestOak" });
    }

    [Fact]
    public void What_is_dropped_keeps_its_water_and_its_level_also_over_a_save()
    {
        using var me = new Player().Begin();
        me.Game.Run(0.5);
        var can = Player.Save.Items.GetInventorySaveData(First.SaveID, Item("canTin"))!;
        // Both values are set by hand, so a fresh can from the database would be noticed when it
        // is picked up again.
        can.curAmmunition = 3;
        can.upgradeLevel = 2;
        // LayDown takes the record out of the inventory and hands it on to the loot, so the same
        // can, with water and level, lies in the world. The distance of twelve units keeps it from
        // flying straight back.
        TavroItemObject.Spawn(can.itemSOData!, 1, Player.Avatar.Object.Position + new Vector3(12, 1, 0), Player.Save.Items.LayDown(First.SaveID, can)!);
        Assert.Equal(0, me.Count("canTin"));
        TavroGameFlow.BackToTitleScreen();
        // The next game may begin once the controller of the old one is gone and no island is
        // still being left or built.
        me.Until(() => TavroMainController.core == null && !TavroGameData.IsIslandGeneratingAndTransitioning()).Begin();
        me.StandAt(GameLoop.Current.Scenes.All<TavroItemObject>().Single().Object.Position, Vector3.UnitZ).Until(() => me.Count("canTin") == 1);
        var found = Player.Save.Items.GetInventorySaveData(First.SaveID, Item("canTin"))!;
        Assert.Equal((3, 2), (found.curAmmunition, found.upgradeLevel));
        // Picking the can up must also remove its loot record; otherwise it would be found a
        // second time after the next load.
        Assert.Empty(Player.Save.Islands.allLootSaveData);
    }

    [Fact]
    public void The_wood_of_a_falling_tree_is_in_the_save_before_it_lies_there()
    {
        using var me = new Player().Begin();
        Player.World.GrowNew(SOGameDatabase.core.GetVegetationData("veg_oak")!, Player.Avatar.Object.Position + new Vector3(15, 0, 0), -20);
        // A newly grown plant stands at the end of the world's objects, so the last piece of
        // vegetation is the oak from the line above.
        var oak = Player.World.Objects.OfType<TavroInteractableObjectVegetation>().Last();
        var record = oak.interactableObjectSaveData!;
        oak.GetDamage(1000, Player.Avatar.Object);
        // No game time has passed since the blow, and the save already has five logs and no longer
        // has the tree, while the tree itself is still to be seen. Whoever saves during the fall
        // thus neither loses the wood nor gets the tree back.
        Assert.Equal(5, Player.Save.Islands.allLootSaveData.Where(loot => loot.itemData!.id == "log").Sum(loot => loot.quantity));
        Assert.DoesNotContain(record, Player.Save.Islands.islandInteractableObjectSaveData);
        Assert.True(oak.Object.IsActive);
        // Three seconds are enough for the fall to end, after which the object must be gone as
        // well.
        me.Game.Run(3);
        Assert.False(oak.IsLive());
    }

    [Fact]
    public void Work_that_cannot_be_done_costs_nothing_and_says_so()
    {
        using var me = new Player().Begin();
        // There is no plot before him, so the seeds have nowhere to go. All six must still be in
        // his hand, and the message has to name what is missing.
        me.StandAt(57, 30, Vector3.UnitZ).Hold("carrotSeed").Press("Attack").Game.Run(0.3);
        Assert.Equal(6, Player.Avatar.equipment.currentUsedWeaponSaveData!.quantity);
        me.MustRead("tilled soil");
    }

    /// <summary>
    /// Rows give the plot's param before and after one rainy morning. The second part goes up by
    /// one in each; the fourth goes from 1 to 2 only in the first row, where the last part already
    /// stood at 2. The third row has a seed that the database does not know, and its last part
    /// stays at 0.
    /// </summary>
    [Theory]
    [InlineData("carrot_orange:1:0:1:2", "carrot_orange:2:0:2:3")]      // dry once too often: the rain comes too late
    [InlineData("carrot_orange:1:0:1:1", "carrot_orange:2:0:1:2")]
    [InlineData("moonbean_blue:1:0:1:0", "moonbean_blue:2:0:1:0")]      // of a later version
    public void A_rainy_morning(string before, string after)
    {
        using var me = new Player().Begin();
        var plot = Player.World.MakePlot(Player.Avatar.Object.Position + new Vector3(4, 0, 0));
        var record = plot.interactableObjectSaveData!;
        record.param = before;
        record.payoutElapsed = 2;
        // Dates the record one day back, so that the new day finds a day that has passed.
        record.lastModifiedDay--;
        // The param was written straight into the record, so the plot has to be rebuilt from it
        // before the morning comes.
        Player.World.Rebuild(plot);
        Player.Save.currentWeather = TGC.Weather.Rainy;
        Player.World.NewDay();
        Assert.Equal(after, record.param);
    }

    [Fact]
    public void Nothing_is_tilled_or_built_on_ground_that_is_still_closed_and_players_read_why()
    {
        using var me = new Player().Begin();
        var area = GameLoop.Current.Scenes.All<TavroStructureArea>().Single(area => area.Definition == "area_second");
        Give("beeHive");
        // The bounds of an area are flat: their Y is the Z of the world. The middle is taken so
        // that the cell ahead lies inside the closed area as well.
        me.StandAt(new Vector3((area.Min.X + area.Max.X) / 2, 0, (area.Min.Y + area.Max.Y) / 2), Vector3.UnitZ).Hold("hoeOld").Press("Attack").Game.Run(0.3);
        me.MustRead("glass house");
        me.Until(() => Player.Avatar.IsCanDoAction());
        // Using the hive does not put it down yet but starts choosing a place for it. The choice
        // stays active up to the end of the test.
        TavroItemUse.Use(First, Player.Save.Items.GetInventorySaveData(First.SaveID, Item("beeHive"))!);
        me.Game.Run(0.2);
        Assert.False(First.gridAreaSelector.CanPlaceCurrentActiveStructure);
        me.Press("Interact1").Game.Run(0.3);
        me.MustRead("on your fields");
        // Finishing the building opens the area while the hive is still being placed. The same
        // cell must become valid without his moving or starting over.
        Site().BuildComplete();
        Assert.True(First.gridAreaSelector.CanPlaceCurrentActiveStructure);

        static TavroInteractableObjectBuilder Site() => Player.World.Objects.OfType<TavroInteractableObjectBuilder>().Single();
    }

    /// <summary>Whoever walks through a scene would stand in a hive.</summary>
    [Fact]
    public void A_lawn_takes_things_but_no_hoe_and_lies_clear_of_ways_and_scenes()
    {
        using var me = new Player().Begin();
        var lawns = Player.World.Areas.Where(static area => area.Definition == "area_lawn").ToList();
        Assert.Equal(3, lawns.Count);
        // Gathers the marks of the stories from all root objects of the scene and demands that
        // none of them lies on a lawn.
        var marks = GameLoop.Current.Scenes.Roots.SelectMany(StoryBook.MarksIn);
        Assert.All(marks, place => Assert.DoesNotContain(lawns, lawn => lawn.Contains(place.Position)));
        // Nobody comes in on the fields either: there, too, players may have built.
        Assert.All(
            GameLoop.Current.Scenes.All<TavroCharacterEvent>(),
            static who => Assert.False(Player.World.GetArea(who.Object.Position) is { Data.canPlaceInteractableObject: true }, who.Object.Name));
        // On each lawn he first strikes with a hoe and then puts up a hive. No hive left in the
        // bag means that all three lawns took one, and no plot means that none of them could be
        // tilled.
        foreach (var lawn in lawns)
        {
            Give("beeHive");
            me.StandAt(new Vector3(lawn.Min.X + 1.5f, 0, lawn.Min.Y + 0.5f), Vector3.UnitZ).Hold("hoeOld").Strike();
            TavroItemUse.Use(First, Player.Save.Items.GetInventorySaveData(First.SaveID, Item("beeHive"))!);
            me.Game.Run(0.2);
            me.Press("Interact1").Game.Run(0.3);
        }
        Assert.Equal((0, 0), (me.Count("beeHive"), Player.World.Plots.Count()));
    }

    [Fact]
    public void A_slow_hand_does_not_tear_out_what_was_just_sown()
    {
        using var me = new Player().Begin();
        var carrot = SOGameDatabase.core.GetFarmSeedData("carrot_orange")!;
        me.StandAt(57, 30, Vector3.UnitZ);
        var plot = Player.World.MakePlot(Player.Avatar.Object.Position + new Vector3(0, 0, 2));
        plot.Plant(carrot);
        // Collecting right after sowing is what a late press of the harvest key amounts to. The
        // plant is not ripe, and the seed must stay in the ground.
        plot.CollectPayout(First);
        Assert.Equal(carrot, plot.seedData);
    }

    [Fact]
    public void A_locked_chest_takes_one_key_and_gives_its_things_once()
    {
        using var me = new Player().Begin();
        var chest = new TavroInteractableObjectChest { Kind = "treasureChest", keyItemData = "keyRusty", loots = [("curioLastWord", 1), ("log", 3)] };
        new SceneObject("chest_test") { LocalPosition = Player.Avatar.Object.Position, Components = { chest } }.Spawn();
        Player.World.Activate(TavroIslandManager.core!.currentIslandSOData!);
        // The first attempt is made without a key and must give nothing.
        me.Use("chest_test");
        Assert.Equal(0, me.Count("log"));
        // Two keys are given so that it shows how many the chest takes: one has to be left. The
        // chest then offers no action any more, so its things cannot be had twice.
        Give("keyRusty", 2);
        me.Use("chest_test");
        Assert.Equal((3, 1, 1), (me.Count("log"), me.Count("curioLastWord"), me.Count("keyRusty")));
        Assert.Empty(chest.GetActions(First));
    }

    [Fact]
    public void A_chest_with_a_key_that_does_not_exist_stays_shut_and_one_with_unknown_things_gives_the_rest()
    {
        using var me = new Player().Begin();
        // Both chests hold an item id that the database does not know, lgo, next to stone, which
        // it knows. The unknown entry must be passed over without costing the player the three
        // stones after it.
        SceneObject Chest(string name, string key) =>
            new(name)
            {
                LocalPosition = Player.Avatar.Object.Position,
                Components = { new TavroInteractableObjectChest { Kind = "treasureChest", keyItemData = key, loots = [("lgo", 2), ("stone", 3)] } },
            };
        Chest("chest_shut", "keyRustd").Spawn();
        Chest("chest_open", "").Spawn();
        Player.World.Activate(TavroIslandManager.core!.currentIslandSOData!);
        me.Use("chest_shut");
        Assert.Equal(0, me.Count("stone"));
        me.Use("chest_open");
        me.Game.Run(2);
        Assert.Equal(3, me.Count("stone"));
    }

    [Fact]
    public void Behind_a_door_there_is_a_way_that_opens_with_it()
    {
        using var me = new Player().Begin();
        SceneObject leaf = new("leaf");
        var portal = GameLoop.Current.Scenes.All<TavroIslandTeleporter>().First(portal => portal.Island == "pawVillage");
        // The portal starts out shut, so that the door alone decides whether it is open.
        portal.DisablePortal();
        var door = new TavroInteractableObjectDoor { Kind = "lever", Leaf = new(leaf) { OpenEuler = new(0, 90, 0) }, activatedPortal = portal };
        new SceneObject("door_test") { LocalPosition = Player.Avatar.Object.Position, Children = { leaf }, Components = { door } }.Spawn();
        Player.World.Activate(TavroIslandManager.core!.currentIslandSOData!);
        // He stands on the portal for a second, and no journey may begin while it is shut.
        me.StandAt(portal.Object.Position, Vector3.UnitZ).Game.Run(1);
        Assert.False(TavroGameData.IsIslandGeneratingAndTransitioning() || portal.IsOpen);
        me.StandAt(door.Object.Position, Vector3.UnitZ).Use("door_test").Game.Run(0.6);
        Assert.True(portal.IsOpen);
        Assert.Equal(90, leaf.Yaw, 0.5f);
        // The same use closes the door again: the leaf goes back to zero and the portal shuts with
        // it. Rounding forgives a tiny rest of the turn.
        me.Use("door_test").Game.Run(0.6);
        Assert.Equal((false, 0f), (portal.IsOpen, MathF.Round(leaf.Yaw)));
    }

    [Fact]
    public void The_second_field_opens_when_the_glass_house_is_built()
    {
        using var me = new Player().Begin();
        TavroInteractableObjectBuilder Site() => Player.World.Objects.OfType<TavroInteractableObjectBuilder>().Single();
        bool IsOpen() => GameLoop.Current.Scenes.All<TavroStructureArea>().Single(area => area.Definition == "area_second").canUseTools;
        bool IsStony() => GameLoop.Current.Scenes.Find("rubble") is { IsActive: true };
        Give("log", 20);
        Give("stone", 7);
        // Twenty logs would do, but seven stones are too few. The attempt must fail and take
        // nothing, or the sums further down would not come out.
        Assert.False(Site().Build(First) || IsOpen());
        Assert.True(IsStony());
        Give("stone", 3);
        Assert.True(Site().Build(First) && IsOpen());
        // From 20 logs and 10 stones 5 and 2 are left, so the house costs 15 logs and 8 stones.
        Assert.Equal((5, 2), (me.Count("log"), me.Count("stone")));
        // Tools may be used on the field as soon as the house is built. The rubble is looked at
        // after the night, when it has to be gone and the building still has to stand.
        me.Sleep();
        Assert.True(Site().IsBuilt && IsOpen() && !IsStony());
    }

    [Fact]
    public void A_hive_pays_every_30_minutes_and_counts_those_away_from_it_once()
    {
        using var me = new Player(players: 2).Begin();
        TavroInteractableObjectBuilding Hive() => Player.World.Objects.OfType<TavroInteractableObjectBuilding>().Single();
        Player.World.PlaceNew("beeHive", Player.Avatar.Object.Position + new Vector3(3, 0, 0), 0);
        // The absences add up to 10, 29 and 31 minutes, and the hive is due at 30. If the first
        // ten were counted again on the second return, it would be 39 and ready too early.
        foreach (var (minutes, isReady) in ((int, bool)[])[(10, false), (19, false), (2, true)])
        {
            me.TravelTo("pawVillage");
            // Moves the clock of the loop itself while the player is on the other island, so the
            // time passes for a hive that is not in the scene.
            me.Game.Loop.Clock.Now += TimeSpan.FromMinutes(minutes);
            me.TravelTo("thunderbunnFarm");
            Assert.Equal(isReady, Hive().IsPayoutReady);
            if (minutes == 10)
            {
                Hive().GetActions(First).First().Do(First);
                me.Game.Run(0.1);
                me.MustRead("Ready in 20 min of real time");      // the clock in the game is much faster
            }
        }
        // Of two who reach into it at once, one is quicker.
        Assert.True(Hive().CollectPayout(First));
        // The first player has just emptied it, so the second gets nothing and the hive has to
        // start over.
        Assert.False(Hive().CollectPayout(TavroPlayerController.core!.players[1]) || Hive().IsPayoutReady);
        Assert.Equal(3, me.Count("honeyComb"));
    }

    [Fact]
    public void Whoever_takes_down_a_full_hive_has_the_honey_too()
    {
        using var me = new Player().Begin();
        Player.World.PlaceNew("beeHive", Player.Avatar.Object.Position + new Vector3(3, 0, 0), 0);
        me.TravelTo("pawVillage");
        // Exactly 30 minutes are already enough for the honey to be ready.
        me.Game.Loop.Clock.Now += TimeSpan.FromMinutes(30);
        me.TravelTo("thunderbunnFarm");
        // Nobody has collected before the hammer strikes, so the blow itself must pay out the
        // three combs besides giving back the hive.
        Player.World.Objects.OfType<TavroInteractableObjectBuilding>().Single().TakeHit(Player.Avatar, Item("hammerOld"));
        me.Until(() => me.Count("beeHive") == 1);
        Assert.Equal(3, me.Count("honeyComb"));
    }

    [Fact]
    public void A_building_that_grows_gives_nothing_meanwhile_and_more_afterwards()
    {
        using var me = new Player().Begin();
        var kind = SOGameDatabase.core.GetInteractableObjectData("beeHive")!;
        // Adds a second level to the kind, with short times of two seconds to build and three to
        // restock, so that both can be waited for. Its two different drops need two places in a
        // bag, which matters further down.
        kind.upgradeData =
        [
            .. kind.upgradeData,
            new()
            {
                level = 2, upgradeTime = 2, restockTime = 3,
                drops = [new() { item = Item("log"), quantity = 4 }, new() { item = Item("stone"), quantity = 1 }],
                buildingObject = kind.upgradeData[0].buildingObject,
            },
        ];
        var place = Player.Avatar.Object.Position + new Vector3(3, 0, 0);
        // Looked up anew at each call, since the test does not rely on a building remaining the
        // same object while it grows.
        TavroInteractableObjectBuilding Hive() => Player.World.Objects.OfType<TavroInteractableObjectBuilding>().Single();
        Player.World.PlaceNew("beeHive", place, 90);
        // What they have only begun to put up has its first level when they are done.
        Hive().interactableObjectSaveData!.IsNewStructure = true;
        Assert.True(Hive().Upgrade());
        me.Game.Run(2.1);
        Assert.Equal(1, Hive().interactableObjectSaveData!.level);
        Assert.True(Hive().Upgrade());
        // While it is growing it neither pays nor accepts another upgrade.
        Assert.False(Hive().IsPayoutReady || Hive().Upgrade());
        me.Game.Run(2.1);
        // Level and rotation are right as soon as it is done, but the three seconds of restocking
        // start from here.
        Assert.Equal((2, 90, false), (Hive().interactableObjectSaveData!.level, Hive().Object.Yaw, Hive().IsPayoutReady));
        me.Game.Run(3.1);
        // Goes on as long as two places are free, so it ends with exactly one. The two kinds of
        // drops cannot both fit in then.
        while (Player.Save.Items.CheckIfInventoryHasSpaceAndShowNotification(First.SaveID, 2, showNotification: false))
            Give("hoeOld");
        Assert.False(Hive().CollectPayout(First));
        Assert.Equal(0, me.Count("log") + me.Count("stone"));      // there is room for one of them only
        Player.Save.Items.UseItemData(First.SaveID, Item("hoeOld"), 1);
        // With a second place free both drops come together, having lost nothing by the refusal. A
        // further upgrade fails because level 2 is the last one.
        Assert.True(Hive().CollectPayout(First) && !Hive().Upgrade());
        Assert.Equal((4, 1), (me.Count("log"), me.Count("stone")));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_harvests_by_hand_walks_up_first_and_has_the_crop_when_the_clip_says_so(bool holdsKey)
    {
        using var me = new Player().Begin();
        me.StandAt(57, 30, Vector3.UnitZ);
        var plot = Player.World.MakePlot(TavroWorldMgr.MiddleOf(Player.Avatar.Object.Position) + new Vector3(0, 0, 2));
        plot.Plant(SOGameDatabase.core.GetFarmSeedData("carrot_orange")!);
        // Leaves nothing to wait for, so the crop is ripe at once.
        plot.interactableObjectSaveData!.payoutElapsed = 0;
        // He may stand in the middle of it and look away.
        me.StandAt(plot.Object.Position + new Vector3(0, 0, 0.6f), Vector3.UnitZ).Game.Run(0.2);
        // He is 0.6 past the middle of the plot and faces away from it, and it must still be the
        // one that his action goes to.
        Assert.Same(plot, First.Get<TavroIslandObjectActionSelector>().Target);
        me.StandAt(plot.Object.Position - new Vector3(0, 0, 1.8f), Vector3.UnitZ);
        me.Game.Run(0.2);
        // In the second case a movement key stays pressed across the harvest key. It must not keep
        // him from walking to the plot.
        if (holdsKey)
            me.Game.Loop.Input.Players[0].Push("MoveX", 1);
        me.Press("Interact1");
        me.Game.Run(0.1);
        // The crop must not be his as soon as the key is pressed; it comes with the harvesting
        // clip, once he has walked there from 1.8 units away.
        Assert.Equal(0, me.Count("carrot"));
        me.Until(() => Player.Avatar.curState == TGC.UnitState.Harvesting);
        me.Game.Loop.Input.Players[0].Push("MoveX", 0);
        Assert.True(Vector3.Distance(Player.Avatar.Object.Position, plot.Object.Position) < 1);
        me.Until(() => Player.Avatar.IsCanDoAction());
        Assert.True(me.Count("carrot") > 0 && plot.seedData == null);
    }

    [Fact]
    public void Only_a_hammer_takes_a_building_down_and_gives_it_back()
    {
        using var me = new Player().Begin();
        var place = Player.Avatar.Object.Position;
        Player.World.PlaceNew("beeHive", place + new Vector3(0, 0, 1.2f), 0);
        // Without a hammer the key leads to nothing, even with the hive right before him.
        me.StandAt(place, Vector3.UnitZ).Press("Interact4");
        me.Game.Run(1);
        Assert.Single(Player.World.Objects.OfType<TavroInteractableObjectBuilding>());
        Give("hammerOld");
        me.Hold("hammerOld").Press("Interact4");
        me.Until(() => me.Count("beeHive") == 1);
        Assert.Empty(Player.World.Objects.OfType<TavroInteractableObjectBuilding>());
    }

    [Fact]
    public void Who_has_fenced_himself_in_gets_out_without_a_hammer()
    {
        using var me = new Player().Begin();
        me.StandAt(56, 30, Vector3.UnitZ);
        var middle = TavroWorldMgr.MiddleOf(Player.Avatar.Object.Position);
        // Closes the four cells around him. The pieces to the left and right are turned by 90
        // degrees so that each one runs across the way out.
        foreach (var side in (Vector3[])[Vector3.UnitX, -Vector3.UnitX, Vector3.UnitZ, -Vector3.UnitZ])
            Player.World.PlaceNew("fenceWood", middle + side, side.X == 0 ? 0 : 90);
        me.StandAt(middle, Vector3.UnitZ).Game.Run(0.5);
        // Shut in on all sides he may take down one piece with his bare hands and gets it back.
        me.Press("Interact4").Game.Run(2);
        Assert.Equal(1, me.Count("fenceWood"));
        me.Press("Interact4").Game.Run(2);
        Assert.Equal(1, me.Count("fenceWood"));      // the way is open: the others take a hammer again
    }

    /// <summary>He was put into what stands on that way by now, and from there back again, for as long as he pushed.</summary>
    [Fact]
    public void Whoever_is_built_in_with_all_the_way_that_he_came_gets_out()
    {
        using var me = new Player().Begin();
        me.StandAt(50, 28, Vector3.UnitX);
        // Walks for a second first, so that there is a way he came by, which the buildings then
        // cover.
        me.Game.Push("MoveX", 1, 1);
        var cell = TavroWorldMgr.MiddleOf(Player.Avatar.Object.Position);
        Player.Avatar.Object.Position = cell;
        // Fills a block of nine by seven cells except his own, which makes 62 hives. It reaches
        // six cells back along his way and two ahead.
        for (int x = -6; x <= 2; x++)
            for (int z = -3; z <= 3; z++)
                if ((x, z) != (0, 0))
                    Player.World.PlaceNew("beeHive", cell + new Vector3(x, 0, z), 0);
        me.Game.Run(1);      // until they have landed
        me.Game.Push("MoveX", 1, 1.7);
        // It is enough that he is no longer shut in where he ends up; the message tells both
        // places if he is.
        Assert.False(TavroPlayerController.IsShutIn(Player.Avatar.Object.Position), $"He is at {Player.Avatar.Object.Position}, and was at {cell}.");
    }

    [Theory]
    [InlineData("workbenchOak", "Craft")]
    [InlineData("benchGarden", "Sit")]
    [InlineData("signWood", "Read")]
    public void What_players_have_built_can_be_used(string kind, string use)
    {
        using var me = new Player().Begin();
        var built = Player.World.PlaceNew(kind, Player.Avatar.Object.Position + new Vector3(0, 0, 1.6f), 0)!;
        // The use of a thing comes first and taking it down second. The calls to First below rely
        // on this order.
        Assert.Equal([use, "Destroy"], built.GetActions(First).Select(action => action.Label));
        built.GetActions(First).First().Do(First);
        me.Game.Run(0.5);
        // The workbench and the bench are in use at this moment, and the hammer must leave them
        // standing. A sign that is being read is left out of this.
        if (use != "Read")
            built.TakeHit(Player.Avatar, Item("hammerOld"));      // not while he is at it
        Assert.True(built.IsLive());
        built = Assert.Single(Player.World.Objects, item => item == built);
        // After coming back the thing is built again from the save and must offer the same use as
        // before.
        me.ComeBack();
        Assert.Contains(Player.World.Objects, item => item.Kind == kind && item.GetActions(First).First().Label == use);
    }

    [Fact]
    public void What_is_thrown_into_the_bin_is_gone_in_the_morning()
    {
        using var me = new Player().Begin();
        var bin = (TavroInteractableObjectTrashBin)Player.World.PlaceNew("binTrash", Player.Avatar.Object.Position + new Vector3(0, 0, 1.6f), 0)!;
        me.StandAt(bin.Object.Position - Vector3.UnitZ * 1.2f, Vector3.UnitZ).Game.Run(0.5);
        me.Press("Interact1").Game.Run(0.5);
        me.MustRead("Gone in the morning");
        // The id is kept as text, so the content can be read after the night without holding on to
        // the bin.
        string inside = bin.InventoryId;
        foreach (string thing in (string[])["log", "dynamite"])      // that one is not to be lost
            Player.Save.Items.GetNewItemData(inside, Item(thing), 3);
        // The bin's menu has to be closed before he can go to sleep.
        me.Press("BackClose").Game.Run(0.3);
        me.Sleep();
        Assert.Equal((0, 3), (Player.Save.Items.GetSavedItemQuantity(inside, Item("log")), Player.Save.Items.GetSavedItemQuantity(inside, Item("dynamite"))));
    }

    [Fact]
    public void A_building_covers_the_cells_that_it_stands_on_however_it_is_turned()
    {
        using var me = new Player().Begin();
        me.StandAt(57, 30, Vector3.UnitZ);
        var cells = First.gridAreaSelector;
        // Each row gives the direction he looks in, whether the building is turned, and the cells
        // it covers along X and Z. Looking elsewhere changes nothing; turning swaps 2 by 1 into 1
        // by 2.
        foreach (var (look, isTurned, extent) in ((Vector3, bool, (int, int))[])[
            (Vector3.UnitZ, false, (2, 1)), (Vector3.UnitX, false, (2, 1)), (Vector3.UnitZ, true, (1, 2)), (Vector3.UnitX, true, (1, 2)),
        ])
        {
            Player.Avatar.Object.TurnTowards(look);
            cells.Place(new(2, 1), isTurned);
            cells.UpdateSelectorPosition();
            Assert.Equal(extent, Extent());
        }
        cells.StopPlacing();

        Give("beeHive");
        TavroItemUse.Use(First, Player.Save.Items.GetInventorySaveData(First.SaveID, Item("beeHive"))!);
        // One press turns the hive by a quarter, so it has to stand at 90 degrees once it is put
        // down.
        me.Press("MoveToRightPanel").Game.Run(0.4);
        me.Press("Interact1");
        Assert.Equal((0, 90), (me.Count("beeHive"), (int)Player.World.Objects.OfType<TavroInteractableObjectBuilding>().Single().Object.Yaw));

        (int, int) Extent() => (cells.Cells.Select(cell => cell.X).Distinct().Count(), cells.Cells.Select(cell => cell.Z).Distinct().Count());
    }

    [Theory]
    [InlineData("bowlPet", "bread")]
    [InlineData("campfireKit", "log")]
    public void What_is_filled_is_used_up_by_the_morning(string kind, string takes)
    {
        using var me = new Player().Begin();
        // Empties the bag completely. The records are copied into a list first, because using them
        // up changes the collection they come from, and OfType also passes over places that are
        // null.
        foreach (var record in Player.Save.Items.GetInventoryData(First.SaveID)!.inventorySaveData.OfType<TavroSavePlayer.InventorySaveData>().ToList())
            Player.Save.Items.UseItemData(First.SaveID, record.itemSOData, record.quantity, record.id);
        Player.World.PlaceNew(kind, Player.Avatar.Object.Position + new Vector3(0, 0, 1.6f), 0);
        Fill();
        Assert.False(Built().IsFull);      // he has nothing to put in
        Give(takes, 2);
        Fill();
        me.ComeBack();
        Assert.True(Built() is { IsFull: true, Filling.Active: true });
        // Filling took one of the two pieces. Once it is full the filling is no longer offered,
        // which moves Destroy to the front.
        Assert.Equal((1, "Destroy"), (me.Count(takes), Built().GetActions(First).First().Label));
        me.Sleep();
        Assert.True(Built() is { IsFull: false, Filling.Active: false });

        // The mode tells the thing that was placed here from others of its type; Single fails if
        // that does not leave exactly one.
        static TavroInteractableObjectFillable Built() => Player.World.Objects.OfType<TavroInteractableObjectFillable>()
            .Single(static item => item.interactableObjectSaveData!.mode == TGC.IslandObjectMode.UGC);
        static void Fill() => Built().GetActions(First).First().Do(First);
    }

    [Fact]
    public void A_building_goes_where_the_mouse_points_until_its_player_walks_on()
    {
        using var me = new Player().Begin();
        me.StandAt(57, 30, Vector3.UnitZ);
        Give("fenceWood", 3);
        TavroItemUse.Use(First, Player.Save.Items.GetInventorySaveData(First.SaveID, Item("fenceWood"))!);
        me.Game.Run(1.5);      // until the camera rests
        var aside = TavroWorldMgr.MiddleOf(Player.Avatar.Object.Position + new Vector3(-3, 0, 0));
        Point(aside);
        // Placing does not end with the first piece. The cell under the pointer is now taken by a
        // fence running the same way.
        Click();
        var fence = Player.World.Objects.Single(item => item.Kind == "fenceWood");
        Assert.True(Vector3.Distance(aside, fence.Object.Position) < 0.5f);

        // A fence gets its corner from one that runs across, and from no other.
        Assert.False(First.gridAreaSelector.CanPlaceCurrentActiveStructure);
        // Turned by a quarter the next piece crosses the first, so the same cell accepts it. Two
        // of the three are then used up, and no third one fits in.
        me.Press("MoveToRightPanel").Game.Run(0.4);
        Assert.True(First.gridAreaSelector.CanPlaceCurrentActiveStructure);
        Click();
        Assert.Equal(1, me.Count("fenceWood"));
        Assert.False(First.gridAreaSelector.CanPlaceCurrentActiveStructure);

        // As soon as he moves, the selection must stop following the pointer.
        me.StandAt(57, 32, Vector3.UnitZ).Game.Run(0.2);
        Assert.False(First.gridAreaSelector.IsFollowMousePosition);

        void Click()
        {
            me.Game.Mouse.Tap("MouseLeft");
            me.Game.Run(0.2);
        }

        // Draws first, so the camera is set for the current picture, then projects the place and
        // scales the result by the size of the picture to get the pointer's position. The place
        // has to be in view, or the helper fails.
        void Point(Vector3 place)
        {
            var game = me.Game.Draw().Loop;
            Assert.True(game.Cameras.Main.Project(place, game.Cameras.Aspect, out var at));
            game.Interface.PointerAt = at * game.Interface.PictureSize;
            me.Game.Run(0.1);
        }
    }

    [Fact]
    public void Things_fly_to_whoever_is_near_and_has_room()
    {
        using var me = new Player().Begin();
        var here = Player.Avatar.Object.Position;
        // The two logs lie on either side of the limit: the one at 6.8 must come to him and the
        // one at 7.6 must stay.
        foreach (float distance in (float[])[6.8f, 7.6f])
            TavroItemObject.Spawn(Item("log"), 1, here + new Vector3(distance, 0.5f, 0), pops: false);
        me.Game.Run(2);
        Assert.Equal(1, me.Count("log"));
        Assert.Single(GameLoop.Current.Scenes.All<TavroItemObject>());
    }

    /// <summary>
    /// A marker names a list and an index into it, so %_ISLAND_0 becomes the shown name of
    /// pawVillage. Each list has one entry here; indexes 1 and 12 point past the end, and such
    /// markers stay as they are.
    /// </summary>
    [Theory]
    [InlineData("%_ISLAND_0, %_STR_0 %_ITEM_0", "Pawport, 3 Log")]
    [InlineData("%_STR_1 and %_STR_12", "%_STR_1 and %_STR_12")]
    public void A_sign_names_things_in_the_language_of_the_players(string text, string shown)
    {
        using var me = new Player();
        var sign = new TavroInteractableObjectRoadSign { islandData = ["pawVillage"], itemData = ["log"], stringData = ["3"] };
        Assert.Equal(shown, sign.DecryptText(text));
    }

    [Fact]
    public void Pins_come_up_under_whoever_stays_on_them()
    {
        using var me = new Player().Begin();
        var pins = new SceneObject("pins") { LocalPosition = Player.Avatar.Object.Position + new Vector3(0, 0, 3) };
        FurnitureUses.Spring(pins);
        pins.Spawn();
        float health = Player.Avatar.combatData.currentHealth;
        me.StandAt(pins.Position with { Y = Player.Avatar.Object.Position.Y }, -Vector3.UnitZ).Game.Run(0.3);
        Assert.Equal(health, Player.Avatar.combatData.currentHealth);      // there is time to go on
        // Altogether 1.3 seconds on the pins. They must have hurt him by one point at least, and
        // not have killed him.
        me.Game.Run(1);
        Assert.InRange(Player.Avatar.combatData.currentHealth, 1, health - 1);
    }

    [Fact]
    public void A_sign_is_read_for_as_long_as_somebody_stands_before_it()
    {
        using var me = new Player(players: 2).Begin();
        var sign = (TavroInteractableObjectRoadSign)Player.World.Objects.First(item => item.Object.Name == "sign_farm");
        var second = TavroPlayerController.core!.players[1];
        me.StandAt(sign.Object.Position + new Vector3(0, 0, 1.2f), -Vector3.UnitZ).Game.Run(0.2);      // he looks round ten times a second
        // Five seconds later the sign still belongs to the first player, and the second is offered
        // nothing as long as he stands there.
        me.Press("Interact1").Game.Run(5);
        Assert.Equal((First, 0), (sign.interactedPlayer, sign.GetActions(second).Count()));
        me.StandAt(sign.Object.Position + new Vector3(0, 0, 4), -Vector3.UnitZ);
        Assert.Single(sign.GetActions(second));
    }

    [Fact]
    public void A_note_that_two_read_stays_for_the_one_who_reads_on()
    {
        using var me = new Player(players: 2).Begin();
        var second = TavroPlayerController.core!.players[1];
        var mirror = new TavroInteractableObjectVanity { Note = "Island/pawVillage" };
        new SceneObject("mirror") { LocalPosition = Player.Avatar.Object.Position, Components = { mirror } }.Spawn();
        string shown = "";
        // Keeps the text that was announced last; an empty one means that the note has been taken
        // away.
        TavroWorldNews.ThingRead.Add(mirror, read => shown = read.Text);
        second.character!.Teleport(mirror.Object.Position);
        foreach (var player in TavroPlayerController.core.players)
            mirror.GetActions(player).Last().Do(player);
        // The first reader leaves and the note must stay, because the second still stands at the
        // mirror. It goes when he leaves as well.
        me.StandAt(mirror.Object.Position + new Vector3(0, 0, 4), -Vector3.UnitZ).Game.Run(0.2);
        Assert.NotEmpty(shown);
        second.character.Teleport(mirror.Object.Position + new Vector3(0, 0, 4));
        me.Game.Run(0.2);
        Assert.Empty(shown);
    }

    [Fact]
    public void The_pier_shows_more_of_the_sea_while_somebody_stands_on_it()
    {
        using var me = new Player().Begin();
        float before = GameLoop.Current.Cameras.Live!.Distance;
        me.StandAt(47, 13, -Vector3.UnitZ).Game.Run(0.2);
        Assert.True(GameLoop.Current.Cameras.Live!.Distance > before);
        me.StandAt(47, 24, -Vector3.UnitZ).Game.Run(0.2);
        // The distance has to return to exactly the value from before, so a visit to the pier
        // leaves nothing behind in the camera.
        Assert.Equal(before, GameLoop.Current.Cameras.Live!.Distance);
    }

    [Fact]
    public void What_goes_from_point_to_point_can_rest_on_its_way()
    {
        using var me = new Player().Begin();
        // Two points, 4 units apart, with two seconds for the way and one second of rest at each.
        // Half the way is therefore 2 units after one second.
        var patrol = new TavroObjectMoveInTransformPoints { targetPoints = [new(4, 0, 0), default], movementTime = 2, stopOnPointDelay = 1 };
        var boat = new SceneObject("boat") { Components = { patrol } }.Spawn();
        me.Game.Run(1);
        patrol.Deactivate();
        var rest = boat.Position;
        Assert.InRange(rest.X, 1.9f, 2.1f);
        me.Game.Run(1);
        Assert.Equal(rest, boat.Position);
        patrol.Activate();
        // After Activate the rest of the way takes a full two seconds, so at 2.2 the boat rests at
        // 4 and the index still names the first point. It leaves at 3, arrives at 5, and at 5.2
        // rests at 0 with index 1.
        me.Game.Run(2.2);
        Assert.Equal((4, 0), (boat.Position.X, patrol.curTargetPointIndex));
        me.Game.Run(3);
        Assert.Equal((0, 1), (boat.Position.X, patrol.curTargetPointIndex));
    }
}
