/*
 * Puts avatars and villagers in awkward places, lets the camera settle and checks where they and
 * the interface end up in the picture. Positions from Project are fractions of the picture, with X
 * to the right and Y downwards, while plates and labels are measured in units of the interface,
 * 1080 high. Labels get their size and place by being drawn, so a test draws before it reads them
 * through PlateOf or LabelOf. VisitWren travels to the village and hands over the villager about
 * whom many of the tests turn.
 */
using System.Numerics;
using Tavro.Content.Stories;
using Tavro.Engine;
using Tavro.Engine.Flow;
using Tavro.Engine.Rendering;
using Tavro.Engine.UI;
using Tavro.Game;
using static Tavro.Game.TGC.EventSelfSwitch;

namespace Tavro.Content.Tests;

/// <summary>Whom players look at is not covered, neither by others nor by the interface.</summary>
public class FramingTests
{
    [Fact]
    public void Two_players_far_apart_are_both_seen_between_bars_and_tools()
    {
        using var me = new Player(players: 2).Begin();
        // Each pair is a new place for both: across the farm, far apart in depth, and side by side
        // near its lower edge.
        foreach (var (first, second) in new (Vector3, Vector3)[]
        {
            (new(2, 0, -14), new(-12, 0, 14)), (new(0, 0, 16), new(0, 0, -10)), (new(0, 0, 17), new(2, 0, 17)),
        })
        {
            Player.Avatar.Teleport(first);
            TavroPlayerController.core!.players[1].character!.Teleport(second);
            me.Game.Run(4);
            foreach (var player in TavroPlayerController.core.players)
            {
                var cameras = GameLoop.Current.Cameras;
                Assert.True(cameras.Main.Project(player.character!.Object.Position, cameras.Aspect, out var feet));
                Assert.InRange(feet.Y, 0.17f, 0.87f);
                Assert.InRange(feet.X, 0.02f, 0.98f);
            }
        }
    }

    /// <summary>On the farm one stood at the porch, under bars, and the other one in the orchard, under keys.</summary>
    [Fact]
    public void Two_players_in_opposite_corners_are_not_behind_bars_errands_and_keys()
    {
        using var me = new Player(players: 2).Begin();
        var second = TavroPlayerController.core!.players[1].character!;
        // The two change sides in the second round, so both avatars stand once in either corner.
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            Player.Avatar.Teleport(new(18 * side, 0, -9));
            second.Teleport(new(-18 * side, 0, 11));
            me.Game.Run(4);
            var cameras = GameLoop.Current.Cameras;
            foreach (var who in (ReadOnlySpan<TavroCharacter>)[Player.Avatar, second])
            {
                Assert.True(cameras.Main.Project(who.Object.Position + new Vector3(0, 1, 0), cameras.Aspect, out var at));
                // Three corners of the picture are forbidden: the upper left, the upper right and
                // the lower right. The point tested is 1 m above the feet, so it stands for the
                // body.
                Assert.False(at is { X: < 0.25f, Y: < 0.32f } or { X: > 0.79f, Y: < 0.32f } or { X: > 0.88f, Y: > 0.72f }, $"{who.Object.Name} at {at}");
            }
        }
    }

    /// <summary>Beside a menu there is less to keep clear, and the camera comes nearer.</summary>
    [Fact]
    public void The_picture_does_not_jump_when_one_of_two_who_are_far_apart_opens_his_bag()
    {
        using var me = new Player(players: 2).Begin();
        Player.Avatar.Teleport(new(-18, 0, -9));
        TavroPlayerController.core!.players[1].character!.Teleport(new(18, 0, 11));
        me.Game.Run(4);
        var cameras = GameLoop.Current.Cameras;
        float before = cameras.Main.Distance;
        me.Game.Loop.Input.Players[0].Tap("OpenMenu");
        // Goes step by step, because a jump would not show in a longer run. The distance may
        // change by at most 2 per step, yet by at least 3 in the whole second.
        for (int step = 0; step < 60; step++)
        {
            float last = cameras.Main.Distance;
            me.Game.Run(GameLoop.StepTime);
            Assert.InRange(MathF.Abs(cameras.Main.Distance - last), 0, 2);
        }
        Assert.InRange(before - cameras.Main.Distance, 3, 30);
    }

    /// <summary>For a second one saw the sea between them.</summary>
    [Fact]
    public void A_scene_that_has_looked_elsewhere_cuts_back_to_the_players()
    {
        using var me = new Player().Begin();
        Player.Events.ActivateEvent();
        me.Game.Run(2);
        var eye = new VirtualCamera { Enabled = false };
        new SceneObject("elsewhere") { LocalPosition = new(300, 0, 0), Components = { eye } }.Spawn();
        TavroCameraOrbitImproved.core!.SwitchCamRigVirtualCamera(eye, 0);
        me.Game.Run(1);
        TavroCameraOrbitImproved.core.SwitchCamRigDefaultCamera(0);
        // Only 0.05 s pass after the switch. The other camera was 300 m away, so a slow blend
        // would still be far from the avatar, and only a cut gets within 5 m.
        me.Game.Run(0.05);
        Assert.InRange(Vector3.Distance(GameLoop.Current.Cameras.Main.Target, Player.Avatar.Object.Position), 0, 5);
    }

    [Fact]
    public void What_a_partner_looked_at_is_over_when_a_scene_has_fetched_him()
    {
        using var me = new Player(players: 2).Begin();
        var pier = GameLoop.Current.Scenes.Find("view_pier")!.Position;
        me.StandAt(pier - new Vector3(0, 0, 10), Vector3.UnitZ);
        TavroPlayerController.core!.players[1].character!.Teleport(pier);
        me.Game.Run(0.5);
        // Makes sure that the view of the pier is really on before the scene starts; without it
        // the last check would prove nothing.
        Assert.True(TavroCameraOrbitImproved.core!.IsShowingPlace);
        var story = new Flowchart("scene") { ["Scene"] = [new TavroFlow_ActivateEvent(), new Pause(1), new TavroFlow_DeactivateEvent()] };
        new SceneObject("scene") { Components = { story } }.Spawn();
        Assert.True(Events.ExecuteEvent(null, story, "Scene", isGameStateEvent: false, hideGameStaticUI: true));
        me.Game.Run(0.5);
        me.Until(static () => !Events.IsPlaying).Game.Run(0.5);
        Assert.False(TavroCameraOrbitImproved.core.IsShowingPlace);
    }

    /// <summary>He stood behind the tools for a second, with the strays that he walked up to.</summary>
    [Fact]
    public void Whoever_walks_out_of_a_view_is_seen_all_the_way()
    {
        using var me = new Player().Begin();
        Player.Avatar.Teleport(new(0, 0, -14));
        var (rig, cameras, view) = (TavroCameraOrbitImproved.core!, GameLoop.Current.Cameras, new VirtualCamera
        {
            Enabled = false, Distance = 28, Pitch = 38, Offset = new(0, 1.8f, -4), Covered = TavroCameraOrbitImproved.UsuallyCovered,
        });
        new SceneObject("view") { Components = { view } }.Spawn();
        view.Follow(Player.Avatar.Object);
        rig.SwitchCamRigVirtualCamera(view, 0);
        me.Game.Run(1);
        // Blending back takes 1.6 s, and the loop below pushes 16 times for 0.1 s, so he is
        // watched during the whole blend.
        rig.SwitchCamRigDefaultCamera(1.6f);
        float first = HowLow();
        for (int i = 0; i < 16; i++)
        {
            me.Game.Push("MoveY", -1, 0.1);
            // Y grows downwards, so the upper bound keeps him from sinking below where he started,
            // towards the tools, and the lower one keeps him out of the upper half.
            Assert.InRange(HowLow(), 0.5f, first + 0.01f);
        }

        float HowLow()
        {
            Assert.True(cameras.Main.Project(Player.Avatar.Object.Position, cameras.Aspect, out var feet));
            return feet.Y;
        }
    }

    /// <summary>In the picture if he lies near enough, and always in his bar.</summary>
    [Theory]
    [InlineData(12, true)]
    [InlineData(30, false)]
    public void Of_a_fallen_partner_both_see_how_soon_he_gets_up(float away, bool isInPicture)
    {
        using var me = new Player(players: 2).Begin();
        Player.Avatar.Teleport(new(2, 0, 14));
        var partner = TavroPlayerController.core!.players[1].character!;
        // With 12 he lies at Z 2, with 30 at Z -16, while the first avatar stays at Z 14.
        partner.Teleport(new(2, 0, 14 - away));
        partner.GetDamage(new(500));
        me.Game.Run(10);
        me.Game.Draw();
        var cameras = GameLoop.Current.Cameras;
        bool isSeen = cameras.Main.Project(partner.Object.Position, cameras.Aspect, out var place) && place is { X: > 0 and < 1, Y: > 0 and < 1 };
        Assert.Equal(isInPicture, isSeen);
        // Ten seconds after the fall the countdown must read 20 or 21. Either number is accepted,
        // since the fall itself takes some of that time.
        Assert.Contains(me.Widgets.OfType<Label>(), static label => label.Text is "20" or "21");
    }

    [Theory]
    [InlineData("pawVillage", -22, 23, 0, 0, 4 / 3f)]
    [InlineData("pawVillage", 0, 0, -21, 25, 16 / 9f)]      // from one end of the town to the other
    [InlineData("upriverField", 2, 2, -6, 12, 16 / 9f)]      // one of them looks at the teapot
    public void Two_players_are_both_seen_in_a_narrow_window_and_where_there_is_a_view(
        string island, float x, float otherX, float z, float otherZ, float aspect)
    {
        using var me = new Player(players: 2).Begin();
        me.TravelTo(island);
        var cameras = GameLoop.Current.Cameras;
        // Set before the 4 s run, so that the camera finds its distance for this shape of window
        // and not for the usual one.
        cameras.Aspect = aspect;
        Player.Avatar.Teleport(new(x, 0, z));
        TavroPlayerController.core!.players[1].character!.Teleport(new(otherX, 0, otherZ));
        me.Game.Run(4);
        me.Game.Draw();
        foreach (var (i, character) in TavroPlayerController.core.Characters.Index())
        {
            Assert.True(cameras.Main.Project(character.Center, aspect, out var seen));
            Assert.True(seen is { X: > 0.02f and < 0.98f, Y: > 0.05f and < 0.95f }, $"{character.Object.Name}: {seen}");
            // Finding the label is not enough: one with a negative X lies outside the picture, so
            // its place is checked too.
            Assert.Contains(me.Widgets.OfType<Label>(), label => label.Text == $"P{i + 1}" && label.Rect.X > 0);
        }
    }

    [Fact]
    public void Whoever_waits_at_a_way_out_sees_himself_and_what_he_waits_for()
    {
        using var me = new Player(players: 2).Begin();
        var gate = GameLoop.Current.Scenes.All<TavroIslandTeleporter>().First(static portal => portal.IsOpen);
        Player.Avatar.Teleport(gate.Object.Position);
        // Sixty rounds of 0.05 s are 3 s of waiting. Drawing in each round lets the notice settle
        // by the size it was last drawn with.
        for (int i = 0; i < 60; i++)
        {
            me.Game.Run(0.05);
            me.Game.Draw();
        }
        Rect notice = PlateOf("1/2"), clock = PlateOf("Day 1");
        var face = TavroObjectFollowTarget.OnScreen(Player.Avatar.Object.Position + new Vector3(0, 1.1f, 0));
        Assert.False(notice.Contains(face), $"{notice} hides {face}");
        // Two ways of not overlapping are accepted: the notice ends to the left of the clock, or
        // it begins below it.
        Assert.True(notice.Right <= clock.X || notice.Y >= clock.Bottom, $"{notice} lies under {clock}");
    }

    [Fact]
    public void Words_of_somebody_outside_the_picture_are_outside_as_well()
    {
        using var me = new Player().Begin();
        var speaker = VisitWren(me);
        speaker.GetOrAdd<TavroBubbleDialog>().Say("Notification/YouHaveDied");
        int seen = 0;
        for (float away = 6; away < 16; away += 0.5f)
        {
            Player.Avatar.Teleport(speaker.Position + new Vector3(away, 0, 3));
            TavroCameraOrbitImproved.core!.SnapToTarget();
            me.Game.Run(0.1);
            me.Game.Draw();
            var words = PlateOf(GameLoop.Current.Terms.Translate("Notification/YouHaveDied"));
            bool isThere = words.X >= 0;
            // The avatar moves off to the right, so the speaker leaves on the left. His plate must
            // be wholly inside that edge or wholly beyond it; one that is cut by the edge fails.
            Assert.True(isThere || words.Right <= 0, $"{away} m away: {words}");
            seen += isThere ? 1 : 0;
        }
        // The loop tries 20 places. At least one must show the words and at least two must not, or
        // the check above would have seen only one of the cases.
        Assert.InRange(seen, 1, 18);
    }

    [Fact]
    public void A_bubble_is_as_wide_as_what_is_said()
    {
        using var me = new Player().Begin();
        var speaker = VisitWren(me);
        me.StandAt(speaker.Position + new Vector3(2, 0, 2), Vector3.UnitX);
        // Says the term, gives the bubble a second and a drawing to take its size, and then
        // measures the plate behind the words.
        float WidthOf(string term)
        {
            speaker.GetOrAdd<TavroBubbleDialog>().Say(term);
            me.Game.Run(1);
            me.Game.Draw();
            return PlateOf(GameLoop.Current.Terms.Translate(term)).W;
        }
        Assert.True(WidthOf("General/Player1Mark") < WidthOf("Notification/YouHaveDied"));
    }

    [Fact]
    public void Who_speaks_in_a_scene_is_in_the_picture()
    {
        using var me = new Player().Begin();
        var wren = VisitWren(me);
        me.StandAt(wren.Position - new Vector3(0, 0, 10), Vector3.UnitZ).Game.Run(2);
        var story = new Flowchart("scene") { ["Scene"] = [new TavroFlow_ActivateEvent(),
            new TavroFlow_Say { unitSOData = wren.Name, storyText = "Over here." }, new TavroFlow_DeactivateEvent()] };
        new SceneObject("scene") { Components = { story } }.Spawn();
        Assert.True(TavroGameEventMgr.core!.ExecuteEvent(null, story, "Scene", isGameStateEvent: false, hideGameStaticUI: true));
        me.Game.Run(2);
        var cameras = GameLoop.Current.Cameras;
        foreach (var person in (SceneObject[])[wren, Player.Avatar.Object])
            Assert.True(cameras.Main.Project(person.Position, cameras.Aspect, out var feet) && feet is { X: > 0 and < 1, Y: > 0 and < 0.75f },
                $"{person.Name}: {feet}");
        // Listening to the end finishes the scene, after which the camera must have let go of the
        // place it showed.
        me.Listen(static () => true);
        Assert.False(TavroCameraOrbitImproved.core!.IsShowingPlace);
    }

    [Fact]
    public void No_name_sticks_out_from_under_the_clock()
    {
        using var me = new Player().Begin();
        var wren = VisitWren(me);
        int covered = 0;
        for (float away = 5; away < 12; away += 0.5f)
        {
            Player.Avatar.Teleport(wren.Position + new Vector3(-10, 0, away));
            TavroCameraOrbitImproved.core!.SnapToTarget();
            me.Game.Run(0.5);
            me.Game.Draw();
            var (name, clock) = (LabelOf("Wren"), PlateOf("Day 1"));
            // The clock sits at the right, so a name counts as under it when it reaches past its
            // left side at the same height.
            bool isUnder = name.Rect.Right > clock.X && name.Rect.Bottom > clock.Y && name.Rect.Y < clock.Bottom;
            // A name may lie under the clock as long as its parent is fully transparent.
            Assert.False(isUnder && name.Parent!.Alpha > 0, $"{away} m away: {name.Rect}");
            covered += isUnder ? 1 : 0;
        }
        // Of 14 places at least one has the name under the clock and at least two do not, so both
        // cases have occurred.
        Assert.InRange(covered, 1, 12);
    }

    [Theory]
    [InlineData(25, 0)]
    [InlineData(-25, 0)]
    [InlineData(0, 25)]
    [InlineData(0, -25)]
    public void Words_of_the_story_wait_at_the_edge_towards_whoever_says_them(float x, float z)
    {
        using var me = new Player().Begin();
        var speaker = VisitWren(me);
        // The avatar stands 25 m from the speaker, on the side opposite to (x, z), so (x, z) is
        // the way from him to the speaker: 25, 0 means to the right.
        me.StandAt(speaker.Position - new Vector3(x, 0, z), Vector3.UnitZ).Game.Run(2);
        speaker.Get<TavroCharacter>().expressions.DoChat("Notification/YouHaveDied", isForPlayers: true);
        for (int i = 0; i < 3; i++)      // it has to be seen to know how large it is
        {
            me.Game.Run(0.1);
            me.Game.Draw();
        }
        var words = PlateOf(GameLoop.Current.Terms.Translate("Notification/YouHaveDied"));
        float width = 1080 * GameLoop.Current.Cameras.Aspect;
        Assert.True(words is { X: > 0, Y: > 0, Bottom: < 1080 } && words.Right < width, $"{words}");
        // From the middle of the picture to the middle of the plate. Z grows towards the lower
        // edge, so this can be compared with (x, z) directly.
        var way = new Vector2(words.X + words.W / 2 - width / 2, words.Y + words.H / 2 - 540);
        // Both directions have length 1, so a product above 0.7 means that they differ by less
        // than about 46 degrees.
        Assert.True(Vector2.Dot(Vector2.Normalize(way), Vector2.Normalize(new(x, z))) > 0.7f, $"{way}");
    }

    [Fact]
    public void Who_stands_beside_a_villager_can_talk_to_him_and_who_stands_behind_him_is_seen()
    {
        using var me = new Player().Begin();
        var villager = VisitWren(me);
        var talk = villager.Get<TavroInteractableObjectDialogTrigger>();
        // At 1.9 m he is too far away to talk, and at 1 m near enough, so the reach ends somewhere
        // between the two.
        me.StandAt(villager.Position + new Vector3(1.9f, 0, 0), Vector3.UnitX).Game.Run(0.5);
        Assert.False(talk.IsHighlighted);
        me.StandAt(villager.Position + new Vector3(1, 0, 0), Vector3.UnitX).Game.Run(0.5);
        Assert.True(talk.IsHighlighted);

        me.StandAt(villager.Position - new Vector3(0, 0, 1), Vector3.UnitZ).Game.Run(2);
        me.Game.Draw();
        var face = TavroObjectFollowTarget.OnScreen(Player.Avatar.Object.Position + new Vector3(0, 1.1f, 0));
        Assert.False(PlateOf("Talk").Contains(face));
    }

    /// <summary>His words would lie over what the first one can do with him.</summary>
    [Fact]
    public void A_villager_stays_lit_up_for_the_first_player_when_the_second_one_comes_and_goes()
    {
        using var me = new Player(players: 2).Begin();
        var villager = VisitWren(me);
        me.StandAt(villager.Position + new Vector3(1, 0, 0), -Vector3.UnitX);
        // The second player stands at 6 m, comes to 1 m and goes back to 6 m, while the first one
        // stays at 1 m. The light must not go out in any of the three.
        foreach (float apart in (float[])[6, 1, 6])
        {
            TavroPlayerController.core!.players[1].character!.Teleport(villager.Position + new Vector3(0, 0, apart));
            me.Game.Run(0.5);
            Assert.True(villager.Get<TavroInteractableObjectDialogTrigger>().IsHighlighted);
        }
    }

    /// <summary>
    /// The villager is looked up after the journey, because the objects of the village are there
    /// only once it has been opened.
    /// </summary>
    private static SceneObject VisitWren(Player me)
    {
        me.TravelTo("pawVillage");
        return GameLoop.Current.Scenes.Find(Cast.Wren)!;
    }

    /// <summary>
    /// Climbs from the label to the nearest widget with a skin, which is the plate one sees behind
    /// the words. It needs a label with exactly this text and such a widget above it.
    /// </summary>
    private static Rect PlateOf(string text)
    {
        Widget widget = LabelOf(text);
        while (widget.Skin == null)
            widget = widget.Parent!;
        return widget.Rect;
    }

    private static Label LabelOf(string text) => GameLoop.Current.Interface.Screens.SelectMany(Player.All).OfType<Label>().First(label => label.Text == text);

    [Fact]
    public void A_speaker_who_stands_before_a_player_is_seen_from_aside()
    {
        using var me = new Player().Begin();
        // The state of the story is set before the journey, so that using Wren starts a scene and
        // not ordinary talk, as the check of IsPlaying confirms.
        Player.Save.Story.SetGlobalSwitch(TavroSavePlayer.MainEvent, true);
        Player.Save.Story.SetEventSelfSwitch(TavroSavePlayer.MainEvent, (int)Switch_F1);
        me.TravelTo("pawVillage");
        var wren = GameLoop.Current.Scenes.Find(Cast.Wren)!;
        me.StandAt(wren.Position - new Vector3(0, 0, 1.1f), Vector3.UnitZ).Use(Cast.Wren).Game.Run(1.5);
        Assert.True(TavroGameEventMgr.core!.IsPlaying);
        var cameras = GameLoop.Current.Cameras;
        // The single & calls Project for both even if the first one fails, so both places are
        // assigned and can be read below.
        Assert.True(cameras.Main.Project(
            Player.Avatar.Object.Position, cameras.Aspect, out var player) & cameras.Main.Project(wren.Position, cameras.Aspect, out var speaker));
        // X is a fraction of the width. Multiplied by the aspect it becomes a fraction of the
        // height, so the limit does not depend on the shape of the window.
        Assert.True(MathF.Abs(player.X - speaker.X) * cameras.Aspect > 0.05f);
        me.Listen(static () => true).Game.Run(1.5);
        // After the scene the camera must have turned back and not keep looking from aside.
        Assert.Equal(0, cameras.Live!.Yaw);
    }
}
