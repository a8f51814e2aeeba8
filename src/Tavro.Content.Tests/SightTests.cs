using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Rendering;
using Tavro.Engine.UI;
using Tavro.Game;

namespace Tavro.Content.Tests;

/// <summary>What players see of themselves, their fields and the hour.</summary>
public class SightTests
{
    [Fact]
    public void Who_walks_behind_a_house_or_a_tree_is_seen_through_it()
    {
        using var me = new Player().Begin();
        var eye = Player.Avatar.Object.Find<TavroTransparentObjectCaster>()!;
        var house = GameLoop.Current.Scenes.All<Model>().First(model => model.Object.Name == "house_cottage").Object;
        Player.Avatar.Teleport(house.Position + new Vector3(0, 0, 8));
        me.Game.Run(2);
        Assert.Equal(0, eye.Openness);
        Player.Avatar.Teleport(house.Position - new Vector3(0, 0, 4));
        me.Game.Run(2);
        Assert.Equal(1, eye.Openness);

        // One that was a sapling when it was made.
        var oak = Player.World.Objects.OfType<TavroInteractableObjectVegetation>()
            .First(static plant => plant.vegetationSOData.id == "veg_oak" && plant.Object.Get<Model>().Mesh.IsTall);
        Player.Avatar.Teleport(oak.Object.Position - new Vector3(0, 0, 1.2f));
        me.Game.Run(2);
        Assert.Equal(1, eye.Openness);
    }

    [Fact]
    public void Who_has_fallen_behind_a_tree_is_seen_through_it()
    {
        using var me = new Player(players: 2).Begin();
        var oak = Player.World.Objects.OfType<TavroInteractableObjectVegetation>()
            .First(static plant => plant.vegetationSOData.id == "veg_oak" && plant.Object.Get<Model>().Mesh.IsTall);
        var fallen = TavroPlayerController.core!.players[1].character!;
        var eye = fallen.Object.Find<TavroTransparentObjectCaster>()!;
        // He stands beside it with his back to it, and falls on his back.
        Player.Avatar.Teleport(oak.Object.Position + new Vector3(3, 0, 1));
        fallen.Teleport(oak.Object.Position - new Vector3(2.2f, 0, 1));
        fallen.Object.TurnTowards(-Vector3.UnitX);
        me.Game.Run(2);
        Assert.Equal(0, eye.Openness);
        fallen.GetDamage(new(1000));
        me.Game.Run(2);
        Assert.Equal((TGC.UnitState.Death, 1f), (fallen.curState, eye.Openness));
    }

    [Fact]
    public void No_chimney_hides_who_talks_by_the_mailbox()
    {
        using var me = new Player(players: 2).Begin();
        me.TravelTo("pawVillage");
        var speaker = GameLoop.Current.Scenes.Find("npc_bertram")!;
        SceneObject[] players = [.. TavroPlayerController.core!.Characters.Select(static character => character.Object)];
        Player.Avatar.Teleport(speaker.Position - new Vector3(1.4f, 0, -0.5f));
        TavroPlayerController.core.players[1].character!.Teleport(speaker.Position - new Vector3(3, 0, -0.8f));
        TavroCameraOrbitImproved.core!.SwitchToTalk(speaker, players);
        me.Game.Run(2);
        var eye = GameLoop.Current.Cameras.Main.Position;
        foreach (float aside in (float[])[-0.6f, 0, 0.6f])
            Assert.DoesNotContain([speaker, .. players], person => GameLoop.Current.Scenery.IsHidden(person, new(aside, 0.7f, 0), eye));
    }

    /// <summary>He had come from the side, and still looked there when the talk began: his partner came to stand before Wren.</summary>
    [Fact]
    public void The_second_player_does_not_hide_whom_the_first_talks_to()
    {
        using var me = new Player(players: 2).Begin();
        me.TravelTo("pawVillage");
        var wren = GameLoop.Current.Scenes.Find("npc_wren")!;
        var partner = TavroPlayerController.core!.players[1].character!;
        Player.Avatar.Teleport(wren.Position + new Vector3(-0.2f, 0, 1));
        Player.Avatar.Object.TurnTowards(-Vector3.UnitX);
        partner.Teleport(wren.Position + new Vector3(0, 0, 4));
        me.Game.Run(0.5);
        Player.Events.BeginTalk(wren.Get<TavroCharacterNPC>(), wren.Forward);
        Player.Events.ActivateEvent();
        me.Game.Run(2);
        var cameras = GameLoop.Current.Cameras;
        cameras.Main.Project(wren.Position, cameras.Aspect, out var speaker);
        cameras.Main.Project(partner.Object.Position, cameras.Aspect, out var second);
        Assert.True(MathF.Abs(second.X - speaker.X) > 0.07f, $"{speaker} {second}");
    }

    /// <summary>A roof or a tree stood where the picture is taken from aside, and it was taken from behind him.</summary>
    [Theory]
    [InlineData("npc_nana")]
    [InlineData("npc_bertram")]
    public void Whoever_comes_from_the_south_does_not_hide_whom_he_talks_to(string who)
    {
        using var me = new Player().Begin();
        me.TravelTo("pawVillage");
        var speaker = GameLoop.Current.Scenes.Find(who)!;
        Player.Avatar.Teleport(speaker.Position + new Vector3(0, 0, 1.6f));
        TavroCameraOrbitImproved.core!.SwitchToTalk(speaker, [Player.Avatar.Object]);
        me.Game.Run(2);
        var cameras = GameLoop.Current.Cameras;
        cameras.Main.Project(speaker.Position, cameras.Aspect, out var his);
        cameras.Main.Project(Player.Avatar.Object.Position, cameras.Aspect, out var own);
        Assert.True(MathF.Abs(his.X - own.X) > 0.03f, $"{his} {own}");
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]      // or a scene that nobody has asked for
    public void A_greeting_is_over_when_the_talk_begins(bool isAsked)
    {
        using var me = new Player().Begin();
        me.TravelTo("pawVillage");
        var wren = GameLoop.Current.Scenes.Find("npc_wren")!.Get<TavroCharacterNPC>();
        wren.expressions.DoChat("Good morning.");
        me.Game.Run(0.5);
        var tolliver = GameLoop.Current.Scenes.Find("npc_tolliver")!.Get<TavroCharacterNPC>();      // she stands beside him
        if (isAsked)
            Player.Events.BeginTalk(tolliver, tolliver.Object.Forward);
        else
            Player.Events.ActivateEvent();
        me.Game.Run(0.5);
        Assert.False(wren.Find<TavroBubbleDialog>()!.IsSpeaking);
    }

    [Theory]
    [InlineData(-1.5f, -0.3f)]
    [InlineData(0, -1.5f)]
    [InlineData(0.75f, -1.3f)]
    public void The_roof_of_the_stores_does_not_fill_the_picture_of_a_talk(float fromX, float fromZ)
    {
        using var me = new Player().Begin();
        me.TravelTo("pawVillage");
        var speaker = GameLoop.Current.Scenes.Find("npc_bertram")!;
        Player.Avatar.Teleport(speaker.Position + new Vector3(fromX, 0, fromZ));
        TavroCameraOrbitImproved.core!.SwitchToTalk(speaker, [Player.Avatar.Object]);
        me.Game.Run(2);
        var view = GameLoop.Current.Cameras.Main;
        var back = Vector3.Normalize((view.Position - speaker.Position) with { Y = 0 });
        Assert.False(GameLoop.Current.Scenery.IsHidden(speaker.Position + back * 1.5f, view.Position));
    }

    [Theory]
    [InlineData("npc_nana", -1.4f)]      // before a tree
    [InlineData("npc_nana", 1.4f)]
    [InlineData("npc_tolliver", -1.4f)]
    public void In_a_talk_one_looks_at_people_and_not_down_on_their_hats(string who, float fromX)
    {
        using var me = new Player().Begin();
        me.TravelTo("pawVillage");
        var speaker = GameLoop.Current.Scenes.Find(who)!;
        Player.Avatar.Teleport(speaker.Position + new Vector3(fromX, 0, 0));
        TavroCameraOrbitImproved.core!.SwitchToTalk(speaker, [Player.Avatar.Object]);
        me.Game.Run(2);
        var way = GameLoop.Current.Cameras.Main.Position - speaker.Position;
        Assert.True(way.Y < 0.65f * way.Length(), $"{way}");
    }

    [Fact]
    public void The_second_of_two_comes_back_beside_the_first_and_in_nobody_else()
    {
        using var me = new Player(players: 2).Begin();
        me.TravelTo("pawVillage");
        Player.Avatar.Teleport(GameLoop.Current.Scenes.Find("npc_bertram")!.Position - new Vector3(1.2f, 0, 0));
        me.ComeBack();
        var (bertram, second) = (GameLoop.Current.Scenes.Find("npc_bertram")!.Position, TavroPlayerController.core!.players[1].character!.Object.Position);
        Assert.InRange(Vector3.Distance(bertram, second), 0.8f, 4);
    }

    [Fact]
    public void Neither_of_two_stands_behind_the_small_map()
    {
        using var me = new Player(players: 2).Begin();
        var partner = TavroPlayerController.core!.players[1].character!;
        Player.Avatar.Teleport(new(58, 0, 34));
        partner.Teleport(new(36, 0, 34));
        me.Game.Run(2);
        var cameras = GameLoop.Current.Cameras;
        Assert.True(cameras.Main.Project(partner.Object.Position, cameras.Aspect, out var left) && left.X > 0.13f, $"{left}");
        Assert.True(cameras.Main.Project(Player.Avatar.Object.Position, cameras.Aspect, out var right) && right.X < 0.97f, $"{right}");
    }

    /// <summary>Each has his menu over his own half of the picture, wherever he stands.</summary>
    [Theory]
    [InlineData(0, 36, 0.5f, 1)]
    [InlineData(1, 58, 0, 0.5f)]
    public void Who_plays_on_is_not_hidden_by_the_menu_of_the_other_one(int reader, float x, float from, float to)
    {
        using var me = new Player(players: 2).Begin();
        var players = TavroPlayerController.core!.players;
        players[reader].character!.Teleport(new(94 - x, 0, 34));
        players[1 - reader].character!.Teleport(new(x, 0, 34));
        me.Press("OpenMenu", reader).Game.Run(2);
        var cameras = GameLoop.Current.Cameras;
        cameras.Main.Project(players[1 - reader].character!.Object.Position, cameras.Aspect, out var place);
        Assert.InRange(place.X, from, to);

        TavroMainController.core!.AddItem(players[1 - reader], Player.Item("log"), 1);
        me.Game.Run(1);
        me.Game.Draw();
        var picture = GameLoop.Current.Interface.Screens[0];
        var news = me.Widgets.OfType<Label>().First(static label => label.Text.Contains("+1")).RectIn(picture);
        Assert.True(news.Bottom < picture.Rect.H * 0.85f, $"{news} lies on what he has at hand.");
        var health = me.Widgets.OfType<Bar>().Select(bar => bar.RectIn(picture)).Where(static bar => bar.W > 300).ToList();
        Assert.True(health.Exists(bar => bar.X > picture.Rect.W * from && bar.Right < picture.Rect.W * to), string.Join(' ', health));

        TavroMainController.core.RequestGlobalNotification("pawCoin", "Both have learnt something");
        me.Game.Run(1);
        me.Game.Draw();
        var told = me.Widgets.OfType<Label>().First(static label => label.Text.StartsWith("Both", StringComparison.Ordinal)).RectIn(picture);
        Assert.DoesNotContain(health, bar => bar.Overlaps(told));
    }

    [Fact]
    public void Tilled_ground_joins_its_neighbours_and_parts_when_they_go()
    {
        using var me = new Player().Begin();
        me.StandAt(57, 30, Vector3.UnitZ);
        var at = TavroWorldMgr.MiddleOf(Player.Avatar.Object.Position) + new Vector3(0, 0, 2);
        var plot = Player.World.MakePlot(at);
        string Ground() => plot.Object.Children.Single().Origin!.Name;
        Assert.Equal("soil False None", Ground());
        var east = Player.World.MakePlot(at + Vector3.UnitX);
        Assert.Equal("soil False East", Ground());
        Player.World.RemoveIslandInteractableObject(east);
        Assert.Equal("soil False None", Ground());
    }

    [Fact]
    public void Dusk_is_seen_coming_and_water_on_the_lawn_costs_nothing()
    {
        using var me = new Player().Begin();
        Player.Clock.JumpTime(55_000);
        me.Game.Run(4);
        Assert.Equal(0, GameLoop.Current.Scenery.Sky.Lamps);
        Player.Clock.JumpTime(59_000);
        me.Game.Run(4);
        Assert.InRange(GameLoop.Current.Scenery.Sky.Lamps, 0.3f, 0.54f);

        me.StandAt(30, 34, Vector3.UnitZ).Hold("canTin");
        int water = Player.Avatar.equipment.currentUsedWeaponSaveData!.curAmmunition;
        me.Strike();
        Assert.Equal(water, Player.Avatar.equipment.currentUsedWeaponSaveData!.curAmmunition);
    }

    [Fact]
    public void Who_is_left_behind_on_a_bench_is_brought_along_on_his_feet()
    {
        using var me = new Player(players: 2).Begin();
        me.TravelTo("pawVillage");
        var partner = TavroPlayerController.core!.players[1].character!;
        me.Use("bench_east", player: 1).Game.Run(1.5);
        Assert.Equal(TGC.UnitState.Sit, partner.curState);
        Player.Avatar.Teleport(new(-44, 0, 10));
        me.Game.Run(3);
        Assert.Equal(TGC.UnitState.Idle, partner.curState);
        Assert.InRange(Vector3.Distance(partner.Object.Position, Player.Avatar.Object.Position), 0, 4);
    }

    [Fact]
    public void Who_sits_on_a_bench_gets_up_by_walking()
    {
        using var me = new Player().Begin();
        me.TravelTo("pawVillage");
        me.Use("bench_west").Game.Run(1);
        Assert.Equal(TGC.UnitState.Sit, Player.Avatar.curState);
        me.Game.Push("MoveX", 1, 1);
        me.Game.Run(2);
        Assert.True(Player.Avatar.IsCanDoAction());
    }
}
