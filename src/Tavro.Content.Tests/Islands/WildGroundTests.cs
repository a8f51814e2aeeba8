/*
 * Grows plants and rocks in a running world and checks how they age, fall, get picked, share cells
 * and spread over wild ground. Time is mostly faked: a test moves a saved lastModifiedDay back or
 * plants with an earlier day, then lets CatchUp, ComeBack or Activate work out what has grown
 * since. Only some tests really sleep through nights. World, save and database are reached through
 * statics, so each test begins a Player before touching them. Several checks look at both the
 * world's objects and the saved records, because a plant has to leave both.
 */
using System.Numerics;
using Tavro.Game;

namespace Tavro.Content.Tests.Islands;

/// <summary>Trees, rocks and whatever else gives way to tools.</summary>
public class WildGroundTests
{
    /// <summary>
    /// Looked up at each read, so it is taken from the database that is there once the test's
    /// Player has begun.
    /// </summary>
    private static SOVegetationData Oak => SOGameDatabase.core.GetVegetationData("veg_oak")!;
    private static readonly Vector3 _cell = new(-4.5f, 1, 8.5f);

    /// <summary>
    /// Finds the new plant as the last one in the list, which holds only as long as new objects are
    /// added at the end.
    /// </summary>
    private static TavroInteractableObjectVegetation Plant(int day)
    {
        Player.World.GrowNew(Oak, _cell, day);
        return Player.World.Objects.OfType<TavroInteractableObjectVegetation>().Last();
    }

    [Fact]
    public void A_tree_grows_by_the_day_falls_after_its_hits_and_stays_felled()
    {
        using var me = new Player().Begin();
        TavroMainController.core!.AddItem(First, Item("copperAxe"), 1);
        var tree = Plant(day: 1);
        Assert.Equal(0, tree.currentVegetationLevel);
        // Two days are made to pass without sleeping. Each such step lifts the oak one level and
        // its hit points with it: level 1 with 4, then level 2 with 8.
        tree.interactableObjectSaveData!.lastModifiedDay -= 2;
        tree.CatchUp();
        Assert.Equal((1, 4), (tree.currentVegetationLevel, tree.interactableObjectSaveData.currentHP));
        tree.interactableObjectSaveData.lastModifiedDay -= 2;
        tree.CatchUp();
        Assert.Equal((2, 8), (tree.currentVegetationLevel, tree.interactableObjectSaveData.currentHP));

        int before = Player.World.Objects.Count;
        me.Hold("copperAxe").StandAt(tree.Object.Position + new Vector3(0, 0, 1.4f), -Vector3.UnitZ);
        // Four blows for 8 hit points, so the axe must take 2 a blow on average.
        for (int hit = 0; hit < 4; hit++)
            me.Strike();
        Assert.Equal(before, Player.World.Objects.Count);      // it is still falling, and asks for no more blows
        Assert.False(tree.Object.Find<TavroIntObjectBar>()!.Root.Children[0].Active);
        // Lets the fall finish; only then are the logs and the apple there to be collected where
        // the tree stood.
        me.Game.Run(3);
        me.StandAt(tree.Object.Position, Vector3.UnitZ);
        me.Until(() => me.Count("log") == 5 && me.Count("apple") == 1);
        Assert.Equal(before - 1, Player.World.Objects.Count);
        // The record must go along with the object, or the save would still hold a felled tree.
        Assert.DoesNotContain(tree.interactableObjectSaveData, Player.Save.Islands.islandInteractableObjectSaveData);
    }

    [Fact]
    public void Rocks_of_several_sorts_come_by_chance_and_stay_what_they_are()
    {
        using var me = new Player().Begin();
        var rock = SOGameDatabase.core.GetVegetationData("veg_rock")!;
        // Borrows the rock's own island object data, so the second sort differs in id and hit
        // points only.
        var small = new SOInteractableObjectData { id = "veg_pebble", maxHP = 1, islandObjectData = rock.vegInteractableSOData[0].islandObjectData };
        SOGameDatabase.core.allInteractableObjectData.Add(small);
        rock.vegInteractableSOData = [.. rock.vegInteractableSOData, small];
        for (int i = 0; i < 8; i++)
            Player.World.GrowNew(rock, _cell + new Vector3(i, 0, 0), Player.Save.currentDay);
        // Ordered by X, so that sorts are compared place by place and the order of the world's
        // list does not matter.
        string[] Sorts() => [.. Player.World.Objects.OfType<TavroInteractableObjectVegetation>().Where(plant => plant.vegetationSOData == rock)
            .OrderBy(static plant => plant.Object.Position.X).Select(static plant => plant.interactableSOData!.id)];
        string[] sorts = Sorts();
        // Distinct and Order boil the row down to the set of ids, so both sorts must turn up,
        // however often and wherever.
        Assert.Equal(["veg_pebble", "veg_rock"], sorts.Distinct().Order());
        me.Sleep();
        Assert.Equal(sorts, Sorts());
    }

    /// <summary>
    /// An empty last value means that the plant offers nothing: a bush of age 0 is too young, while
    /// an oak offers nothing by hand even at age 4.
    /// </summary>
    [Theory]
    [InlineData("veg_bush", 0, "")]
    [InlineData("veg_bush", 2, "vine 3")]
    [InlineData("veg_pineapple", 6, "pineapple 1")]
    [InlineData("veg_oak", 4, "")]
    public void Grown_plants_are_picked_by_hand_and_once(string kind, int age, string gives)
    {
        using var me = new Player(players: 2).Begin();
        Player.World.GrowNew(SOGameDatabase.core.GetVegetationData(kind)!, _cell, Player.Save.currentDay - age);
        var plant = Player.World.Objects.OfType<TavroInteractableObjectVegetation>().Last();
        // Both players' offers are collected, and fixed by ToList, before anyone acts. The second
        // player therefore holds an offer for a plant that the first has already picked.
        var offers = TavroPlayerController.core!.players.ConvertAll(player => (player, Actions: plant.GetActions(player).ToList()));
        Assert.Equal(gives.Length > 0 ? 1 : 0, offers[0].Actions.Count);
        // Splitting "vine 3" gives two parts, which match; an empty string gives one part, and the
        // test ends here with nothing to pick.
        if (gives.Split(' ') is not [var item, var count])
            return;
        // The second action runs on a plant already gone and must give P_1 nothing.
        foreach (var (player, actions) in offers)
            actions[0].Do(player);
        Assert.Equal(int.Parse(count), Player.Save.Items.GetSavedItemQuantity("P_0", Item(item)));
        Assert.Equal(0, Player.Save.Items.GetSavedItemQuantity("P_1", Item(item)));
        Assert.DoesNotContain(plant, Player.World.Objects);
        Assert.DoesNotContain(plant.interactableObjectSaveData, Player.Save.Islands.islandInteractableObjectSaveData);
    }

    [Fact]
    public void Tools_that_do_not_fit_do_nothing()
    {
        using var me = new Player().Begin();
        Assert.False(Plant(day: 1).IsWorkableWith(Item("swordRusty")));
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 2)]
    public void A_plant_has_its_cell_for_itself_unless_it_leaves_room(bool wantsAll, int grown)
    {
        using var me = new Player().Begin();
        var wild = Player.World.Areas.First(static area => area.Definition == "area_farmWild");
        // Walks all columns times rows of the area by index and takes the first empty cell; First
        // throws if there is none.
        var cell = Enumerable.Range(0, wild.totalColumn * wild.totalRow).Select(index => new TavroStructureAreaGrid(wild, index))
            .First(static cell => cell.isSpotEmpty);
        int before = Player.World.Objects.Count;
        // The same oak is listed twice at 100 percent. If it consumes the cell, the second finds
        // no room and one grows; otherwise both do.
        var oak = new SOIslandStructureAreaData.VegetationData { vegetationSOData = Oak, percentage = 100, consumeOnSpawn = wantsAll };
        cell.SpawnVegetation(new() { vegetationData = [oak, oak] }, day: 1);
        Assert.Equal(grown, Player.World.Objects.Count - before);
    }

    [Fact]
    public void Ground_without_cells_is_no_field()
    {
        using var me = new Player().Begin();
        var middle = Player.World.Areas.First(static area => area.Definition == "area_home").Min;
        // Half a unit in from the area's lowest corner, to be inside it and not on its edge. Min.Y
        // is the world's Z. Reading Data on the result also proves that an area was there before.
        var field = Player.World.GetArea(new(middle.X + 0.5f, 0, middle.Y + 0.5f))!;
        field.Data!.hasArea = false;
        me.ComeBack();
        Assert.Null(Player.World.GetArea(new(middle.X + 0.5f, 0, middle.Y + 0.5f)));
    }

    [Fact]
    public void Nobody_comes_back_into_a_tree()
    {
        using var me = new Player().Begin();
        var wild = Player.World.Areas.First(static area => area.Definition == "area_farmWild");
        for (int visit = 0; visit < 6; visit++)
        {
            // Copied with ToList because removing plants changes the list being walked.
            foreach (var plant in Player.World.Objects.OfType<TavroInteractableObjectVegetation>().ToList())
                Player.World.RemoveIslandInteractableObject(plant);
            me.Game.Run(0.1);
            me.StandAt(new((wild.Min.X + wild.Max.X) / 2, 1, (wild.Min.Y + wild.Max.Y) / 2), Vector3.UnitZ);
            // With the ground cleared and 800 days owed, coming back has plenty to grow just where
            // the player stands, in the middle of the area. Six rounds give chance several goes at
            // his spot.
            Player.Save.Islands.GetIslandStructureAreaData("area_farmWild")!.lastModifiedDay -= 800;
            me.ComeBack().Game.Run(0.2);
            Assert.False(Player.World.IsOccupied(Player.Avatar.Object.Position));
        }
    }

    [Fact]
    public void Wild_ground_is_grown_over_when_a_game_begins_and_grows_on()
    {
        using var me = new Player().Begin();
        int Count() => Player.World.Objects.OfType<TavroInteractableObjectVegetation>().Count();
        int first = Count();
        Assert.InRange(first, 8, 60);
        Assert.Contains(Player.World.Objects.OfType<TavroInteractableObjectVegetation>(), item => item.vegetationSOData.id == "veg_rock");
        for (int night = 0; night < 4; night++)
            me.Sleep();
        // The lower bound says that no plant vanishes overnight: starting from 20, anything from
        // 20 to 24 passes.
        Assert.InRange(Count(), first, first + 4);      // two cycles of at most two

        Player.Save.Islands.GetIslandStructureAreaData("area_farmWild")!.lastModifiedDay -= 800;
        // Activates the areas directly, so the 800 days are caught up without leaving the island.
        foreach (var area in Engine.GameLoop.Current.Scenes.All<TavroStructureArea>())
            area.Activate();
        Assert.InRange(Count(), first, 30);      // even if nobody ever takes an axe to it one can walk there
    }
}
