/*
 * Puts a player into a running game and checks the small things he sees or touches, such as
 * chests, gates, animals, maps, news and beds. A test begins the game, brings about a situation by
 * moving him, pressing, clicking or calling the game directly, and then reads the scene, the save
 * or the widgets. Where game time is run in between, its length is part of the test, as an effect
 * must have begun or ended by then. Where rectangles of widgets are compared, Draw comes first.
 */
using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Rendering;
using Tavro.Engine.UI;
using Tavro.Game;

namespace Tavro.Content.Tests;

/// <summary>Where the small pieces meet the player.</summary>
public class PiecesInPlayTests
{
    [Fact]
    public void A_locked_chest_trembles_and_stands_still_again()
    {
        using var me = new Player().Begin();
        // The selling box is passed over, so that an ordinary chest is locked.
        var chest = Player.World.Objects.OfType<TavroInteractableObjectChestInventory>().First(item => item is not TavroInteractableObjectSellingBox);
        var place = chest.Object.Position;
        chest.IsLocked = true;
        me.Use(chest.Object.Name).Game.Run(0.1);
        // After 0.1 s the trembling has moved it. Half a second later it must be back at exactly
        // the same place, as Equal is given no tolerance.
        Assert.NotEqual(place, chest.Object.Position);
        me.Game.Run(0.5);
        Assert.Equal(place, chest.Object.Position);
    }

    [Theory]
    [InlineData("armorIron", "ACV_ExtraProtection")]
    [InlineData("headBucket", "ACV_ItLooksGood")]
    [InlineData("backBananaLeaves", "ACV_CanIFly")]
    public void What_was_a_present_suits_as_well_as_what_was_bought(string present, string achievement)
    {
        using var me = new Player().Begin();
        // The item is simply handed over without a purchase, and the achievement is asked for at
        // once, with no game time in between.
        TavroMainController.core!.AddItem(TavroPlayer.First!, Item(present), 1);
        Assert.True(Player.Save.IsObjectiveState(achievement, TGC.ObjectiveState.Done));
    }

    [Fact]
    public void A_garden_gate_opens_away_from_whoever_comes_and_falls_shut_behind_him()
    {
        using var me = new Player().Begin();
        var gate = GameLoop.Current.Scenes.Find("gate_field")!;
        var wing = gate.FindBelow("wing")!;
        // When shut, the wing looks the same way as the gate; the checks below measure its turning
        // against that.
        Assert.Equal(gate.Forward, wing.Forward);
        me.StandAt(gate.Position + new Vector3(0, 0, 1), -Vector3.UnitZ).Game.Run(1);
        // The dot product of two directions is the cosine of the angle between them, so less than
        // 0.3 means that the wing has turned by more than 72 degrees.
        Assert.True(Vector3.Dot(wing.Forward, gate.Forward) < 0.3f);
        // He stands on the +Z side, so the middle of the wing must have swung past the gate
        // towards -Z. The var pattern matches in any case and only gives the middle its name.
        Assert.True(wing.Find<Model>()!.Mesh.Middle is var middle && wing.ToWorld(middle).Z < gate.Position.Z - 0.2f);
        // Now he is 5 beyond the gate, and within two seconds it must be shut again.
        me.StandAt(gate.Position + new Vector3(0, 0, -5), -Vector3.UnitZ).Game.Run(2);
        Assert.Equal(0, Vector3.Distance(gate.Forward, wing.Forward), 0.01f);
    }

    [Fact]
    public void Goslings_keep_up_with_the_goose_and_hide_with_her()
    {
        using var me = new Player().Begin();
        me.TravelTo("pawVillage");
        var goose = GameLoop.Current.Scenes.Find("goose")!;
        var goslings = GameLoop.Current.Scenes.Roots.Where(static root => root.Name == "gosling").ToList();
        Assert.Equal(3, goslings.Count);
        // They are looked at every 2 s, for 24 s in all: nearer than 0.2 they would stand inside
        // her, and farther than 4 they would be left behind.
        for (int i = 0; i < 12; i++)
        {
            me.Game.Run(2);
            Assert.All(goslings, gosling => Assert.InRange(Vector3.Distance(gosling.Position, goose.Position), 0.2f, 4));
        }
        // Only the goose is hidden here; the goslings must follow her example within 0.1 s.
        goose.Find<TavroCharacter>()!.Disable(hide: true);
        me.Game.Run(0.1);
        Assert.All(goslings, static gosling => Assert.False(gosling.Find<Figure>()!.Enabled));
    }

    [Fact]
    public void A_line_is_around_the_thing_he_can_use_and_around_no_other()
    {
        using var me = new Player().Begin();
        var chest = Player.World.Objects.OfType<TavroInteractableObjectChestInventory>().First(item => item is not TavroInteractableObjectSellingBox);
        // Asked anew at each call, so it tells the state before and after he moves.
        IEnumerable<SceneObject> Lined() => me.Game.Loop.Scenery.Models.Where(model => model.Outline != null).Select(model => model.Object);
        me.StandAt(chest.Object.Position + new Vector3(0, 0, 1.1f), -Vector3.UnitZ).Game.Run(1.2);
        Assert.NotEmpty(Lined());
        Assert.All(Lined(), item => Assert.True(item.IsBelow(chest.Object)));
        // From 6 away and with his back to it, the chest must have lost its line. Other things
        // near him may have one, so only the chest is checked.
        me.StandAt(chest.Object.Position + new Vector3(0, 0, 6), Vector3.UnitZ).Game.Run(0.3);
        Assert.DoesNotContain(Lined(), item => item.IsBelow(chest.Object));
    }

    [Fact]
    public void Whoever_rolls_leaves_images_behind_that_are_gone_a_moment_later()
    {
        using var me = new Player().Begin();
        int Figures() => me.Game.Loop.Scenery.Figures.Count;
        // Counted before the roll, so that only what the roll adds is measured: 2 to 6 figures
        // after 0.3 s, and none left a second after it began.
        int before = Figures();
        Player.Avatar.dodge.OnDodge(Vector3.UnitX);
        me.Game.Run(0.3);
        Assert.InRange(Figures() - before, 2, 6);
        // An image without parts would be counted and yet show nothing.
        Assert.All(me.Game.Loop.Scenery.Figures, figure => Assert.NotEmpty(figure.Rig.Parts));
        me.Game.Run(0.7);
        Assert.Equal(before, Figures());
    }

    [Fact]
    public void A_click_on_the_small_map_opens_the_large_one_and_strikes_nothing()
    {
        using var me = new Player().Begin();
        me.Game.Run(1);
        me.Game.Click(me.Widgets.OfType<Minimap>().Single());
        // Idle shows that the click went to the map alone and did not also make the avatar strike.
        Assert.Equal(TGC.UnitState.Idle, Player.Avatar.curState);
        Assert.Equal(TavroMenuGameCore.Menu.WorldMap, Assert.IsType<TavroMenuGameCore>(TavroPlayer.First!.activePlayerMenu).GetActiveMenuEnum());
    }

    [Fact]
    public void The_second_player_reads_who_decides_and_decides_nothing()
    {
        using var me = new Player(players: 2).Begin();
        var (first, second, bed) = (First, TavroPlayerController.core!.players[1].character!, GameLoop.Current.Scenes.Find("bed_porch")!);
        // The second player stands 1.4 before the bed and is then turned towards it, yet the words
        // he gets must carry the name of the first.
        second.Teleport(bed.Position + new Vector3(0, 0, 1.4f));
        second.Object.TurnTowards(-Vector3.UnitZ);
        me.Game.Run(0.5);
        me.MustRead($"{me.Game.Loop.Terms.Read(first.nameTerm)}: Sleep");
        // Players are counted from 0 here, so this is the second one, and his press must open no
        // dialog.
        me.Press("Interact1", player: 1).Game.Run(0.5);
        Assert.False(TavroDialogController.core!.IsActive);
    }

    [Fact]
    public void The_errands_at_the_edge_can_be_put_away_and_come_back()
    {
        using var me = new Player().Begin();
        Accept("farmingTrial");
        me.Game.Run(1);
        me.Game.Draw();
        var list = me.Widgets.OfType<QuestTracker>().Single();
        // The right edge of the list while it is out. Put away, its left side lies beyond this;
        // after the second click it no longer does.
        float edge = list.Rect.Right;
        foreach (bool isAway in (bool[])[true, false])
        {
            // What he clicks is the last child of the list's parent, so its place among the
            // children matters.
            me.Game.Click(list.Parent!.Children[^1]).Run(0.6).Draw();
            Assert.Equal(isAway, list.Rect.X > edge);
        }
    }

    [Fact]
    public void What_can_be_done_here_has_a_place_among_the_errands_at_the_edge()
    {
        using var me = new Player().Begin();
        foreach (string errand in (string[])["visitRiveroFortress", "myDearNiece", "packageMsApple", "farmingTrial"])
            Accept(errand);
        me.Game.Run(1);
        var rows = me.Widgets.OfType<QuestTracker>().Single().Children;
        // Four errands were accepted, but only three get a row. farmingTrial was accepted last and
        // must still stand in the first one.
        Assert.Equal(3, rows.Count);
        Assert.Contains(Player.All(rows[0]).OfType<Label>(), label => label.Text == me.Game.Loop.Terms.Translate("QuestName/farmingTrial"));
    }

    [Fact]
    public void What_was_earned_is_told_below_the_ribbon_that_shows_it()
    {
        using var me = new Player().Begin();
        me.Game.Run(1);
        // The ribbon and the coins are set off in the same moment, so both are on the screen when
        // they are compared 0.8 s later.
        TavroQuestNews.core!.Show(SOGameDatabase.core.GetObjectiveData("macaron_kill_lyme")!, TGC.ObjectiveState.Done, 0);
        TavroMainController.core!.AddItem(TavroPlayer.First!, SOGameConfig.core.pawCoin!, 40);
        for (int picture = 0; picture < 8; picture++)
            me.Game.Run(0.1).Draw();
        var all = me.Widgets.ToList();
        var gift = all.OfType<QuestBanner>().Single().Children.SelectMany(Player.All).OfType<TavroGameSlot>().First();
        var told = all.OfType<Label>().Single(static label => label.Text.Contains("+40", StringComparison.Ordinal));
        // Y grows downwards, so the panel with the coins must begin where the gift ends, or lower.
        Assert.True(told.Parent!.Rect.Y >= gift.Rect.Bottom, $"{told.Parent.Rect} lies on {gift.Rect}");
    }

    [Theory]
    [InlineData(TGC.ObjectiveState.InProgress)]
    [InlineData(TGC.ObjectiveState.Done)]
    public void The_name_of_an_island_makes_room_for_news_of_errands(TGC.ObjectiveState state)
    {
        using var me = new Player().Begin();
        TavroWorldNews.PlaceNamed.Raise("Elsewhere");
        // The name has been up for 1.5 s when the errand comes, so it has to make room for
        // something that appears later.
        me.Game.Run(1.5);
        TavroQuestNews.core!.Show(SOGameDatabase.core.GetObjectiveData("macaron_kill_lyme")!, state, 0);
        for (int picture = 0; picture < 15; picture++)
            me.Game.Run(0.1).Draw();
        var all = me.Widgets.ToList();
        var sign = all.OfType<Label>().Single(static label => label.Text == "Elsewhere").Parent!.Rect;
        // The lowest edge of anything on the banner counts, not just that of the banner itself;
        // the check below lets a difference of 1 pass.
        float lowest = all.OfType<QuestBanner>().Single().Children.SelectMany(Player.All).Max(static widget => widget.Rect.Bottom);
        Assert.True(sign.Y >= lowest - 1, $"{sign} lies under news down to {lowest}");
    }

    [Fact]
    public void News_of_errands_and_achievements_cover_no_menu()
    {
        using var me = new Player().Begin();
        (bool, bool) Sees() => (Shows<QuestBanner>(me), Shows<Row>(me, me.Game.Loop.Terms.Translate("Misc/Achieved")));
        TavroPlayer.First!.SetActivePlayerMenu<TavroMenuQuest>();
        TavroQuestNews.core!.Show(SOGameDatabase.core.GetObjectiveData("macaron_kill_lyme")!, TGC.ObjectiveState.InProgress, 0);
        TavroAchievementBroadcastMgr.core!.RequestBroadcast(SOGameDatabase.core.GetAchievementData(nameof(TGC.GameAchievements.ACV_DefeatChompy))!, 0);
        me.Game.Run(1);
        // The first value is the news of the errand, the second the achievement. Both were asked
        // for while the menu was open, and must wait until it is closed.
        Assert.Equal((false, false), Sees());
        TavroPlayer.First!.activePlayerMenu!.Deactivate();
        me.Game.Run(1);
        Assert.Equal((true, true), Sees());

        // What he achieved a moment before he opened it can still be read afterwards.
        TavroPlayer.First!.SetActivePlayerMenu<TavroMenuQuest>();
        // Four seconds behind the menu are enough for the news of the errand to be over, while the
        // achievement must still be there to read.
        me.Game.Run(4);
        Assert.Equal((false, false), Sees());
        TavroPlayer.First!.activePlayerMenu!.Deactivate();
        me.Game.Run(0.5);
        Assert.Equal((false, true), Sees());
    }

    [Fact]
    public void Somebody_great_is_not_covered_by_news_and_names()
    {
        using var me = new Player().Begin();
        me.Game.Run(1);
        TavroWorldNews.PlaceNamed.Raise("Elsewhere");
        TavroQuestNews.core!.Show(SOGameDatabase.core.GetObjectiveData("macaron_kill_lyme")!, TGC.ObjectiveState.InProgress, 0);
        me.Game.Run(1.5);
        // Both must be seen first, or their absence after the boss has come would prove nothing.
        Assert.Equal((true, true), (Shows<QuestBanner>(me), Shows<FitBox>(me, "Elsewhere")));
        var king = SOGameDatabase.core.GetUnitData("boss_kingGooey")!.unitObject!.Spawn(Player.Avatar.Object.Position + new Vector3(4, 0, 0));
        me.Game.Run(0.5);
        Assert.Equal((false, false), (Shows<QuestBanner>(me), Shows<FitBox>(me, "Elsewhere")));

        // What happens meanwhile is told when he is gone.
        TavroQuestNews.core.Show(SOGameDatabase.core.GetObjectiveData("macaron_kill_lyme")!, TGC.ObjectiveState.Done, 0);
        me.Game.Run(4);
        // Held back for as long as he is there, but not lost: within a second of his end the news
        // must appear.
        Assert.False(Shows<QuestBanner>(me));
        king.Destroy();
        me.Game.Run(1);
        Assert.True(Shows<QuestBanner>(me));
    }

    /// <summary>Whether there is such a piece on the screen, with these words.</summary>
    private static bool Shows<T>(Player me, string text = "") where T : Widget =>
        me.Game.Loop.Interface.Screens.Where(static screen => screen is { Active: true, Alpha: > 0 })
            .SelectMany(OnScreen.Shown)
            .OfType<T>()
            .Any(piece => piece.Shown().OfType<Label>().Any(label => label.Text.Contains(text, StringComparison.Ordinal)));

    [Fact]
    public void What_players_put_beside_their_bed_keeps_nobody_awake()
    {
        using var me = new Player().Begin();
        var bed = Player.World.Objects.OfType<TavroInteractableSpawnedObjectBed>().First().Object.Position;
        // The fence is nearer to where he will stand than the bed is, about 0.64 against 1.61, but
        // it lies behind him. His press must still reach the bed and open its dialog.
        Player.World.PlaceNew("fenceWood", bed + new Vector3(0.6f, 0, 2.1f), 0);
        me.StandAt(bed + new Vector3(0.2f, 0, 1.6f), -Vector3.UnitZ).Game.Run(0.5);
        me.Press("Interact1").Game.Run(0.5);
        Assert.True(TavroDialogController.core!.IsActive);
    }
}
