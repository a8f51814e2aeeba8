/*
 * Plays the running game through simulated input and checks where the characters stand, what the
 * clock, music and menus say, and which device belongs to whom. A test creates a Player, calls
 * Begin, places the hero with StandAt or TravelTo, lets game time pass with Push, Run, Until or
 * Arrive, and then asserts. The results are read from static entry points such as Player.Avatar,
 * GameLoop.Current and TavroPlayerController.core, so they are only meaningful while that Player
 * is alive. The two pad tests connect devices before Begin, because they check how devices are
 * shared out from there on. Expected positions are mostly ranges, since movement is simulated over
 * time.
 */
using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Input;
using Tavro.Engine.Rendering;
using Tavro.Game;

namespace Tavro.Content.Tests.Islands;

/// <summary>Walking, doors, the hours, and who holds which controller.</summary>
public class IslandTests
{
    /// <summary>
    /// He starts at z -17.4 facing -Z and walks for 1.5 seconds. The upper bound of -18 proves that
    /// he really walked at least 0.6, the lower bound of -19 that something stopped him.
    /// </summary>
    [Theory]
    [InlineData(6)]
    [InlineData(10)]
    public void Nobody_walks_through_the_fence_of_the_upper_field_where_the_ground_falls_to_the_shore(float x)
    {
        using var me = new Player().Begin();
        me.StandAt(new Vector3(x, 0, -17.4f), -Vector3.UnitZ);
        me.Game.Push("MoveY", 1, 1.5);
        Assert.InRange(Player.Avatar.Object.Position.Z, -19, -18);
    }

    /// <summary>
    /// Distance divided by speed gives the seconds walked, so one second of input must yield about
    /// 1. He is placed facing +Z but pushed along MoveX: a way.Z near zero shows that the picture
    /// sets the direction, not his facing. The extra half second lets him come to rest before Idle
    /// is checked.
    /// </summary>
    [Fact]
    public void A_second_of_walking_leads_as_far_as_the_speed_says_along_the_picture_and_then_he_stands()
    {
        using var me = new Player().Begin();
        me.StandAt(57, 30, Vector3.UnitZ);
        var start = Player.Avatar.Object.Position;
        me.Game.Push("MoveX", 1, 1).Run(0.5);
        var way = Player.Avatar.Object.Position - start;
        Assert.InRange(way.X / Player.Avatar.combatData.currentMovementSpeed, 0.9f, 1.1f);
        Assert.InRange(way.Z, -0.1f, 0.1f);
        Assert.Equal(TGC.UnitState.Idle, Player.Avatar.curState);
    }

    /// <summary>
    /// How long the walk to the door takes is not fixed, so the stick is held directly on the input
    /// until the island id changes. It has to be let go before Arrive, or he would walk on after
    /// arriving and miss the expected ranges.
    /// </summary>
    [Fact]
    public void Whoever_walks_into_the_cottage_is_in_it_and_comes_out_at_its_door()
    {
        using var me = new Player().Begin();
        var way = GameLoop.Current.Scenes.All<TavroIslandTeleporter>().First(portal => portal.Island == "umbrellaCottage");
        var door = way.Object.Position;
        way.EnablePortal();      // as after the first breakfast
        me.StandAt(door + new Vector3(0, 0, 2.5f), -Vector3.UnitZ);
        me.Game.Loop.Input.Players[0].Push("MoveY", 1);
        me.Until(() => TavroIslandManager.core!.currentIslandSOData!.id == "umbrellaCottage");
        me.Game.Loop.Input.Players[0].Push("MoveY", 0);
        me.Arrive();
        Assert.InRange(Player.Avatar.Object.Position.Z, 2, 5);

        me.Game.Loop.Input.Players[0].Push("MoveY", -1);
        me.Until(() => TavroIslandManager.core!.currentIslandSOData!.id == "thunderbunnFarm");
        me.Game.Loop.Input.Players[0].Push("MoveY", 0);
        me.Arrive();
        // The upper bound ties him to the door he went in by, the lower one demands that he is set
        // down a little away from it.
        Assert.InRange(Vector3.Distance(Player.Avatar.Object.Position, door), 0.5f, 5);
    }

    [Fact]
    public void Whoever_is_first_at_the_door_of_the_cottage_waits_in_it_for_the_other_one()
    {
        using var me = new Player(players: 2).Begin();
        me.TravelTo("umbrellaCottage");
        var door = GameLoop.Current.Scenes.Find("door_out")!.Position;
        // He starts 2 units short of the door on its -Z side, and MoveY -1 leads him towards +Z.
        // After two seconds he must still be within 1.2 of it, waiting. Only when the second
        // player is put at the door as well does the island change.
        me.StandAt(door - 2 * Vector3.UnitZ, Vector3.UnitZ).Game.Push("MoveY", -1, 2);
        Assert.InRange(Vector3.Distance(Player.Avatar.Object.Position, door), 0, 1.2f);
        TavroPlayerController.core!.players[1].character!.Teleport(door);
        me.Until(() => TavroIslandManager.core!.currentIslandSOData!.id == "thunderbunnFarm");
    }

    /// <summary>
    /// Only the height is compared: a partner set on top of the rocks would stand more than 1 above
    /// the first player.
    /// </summary>
    [Fact]
    public void Who_is_called_to_a_partner_between_the_rocks_is_not_put_on_top_of_them()
    {
        using var me = new Player(players: 2).Begin();
        me.TravelTo("insidePocket").StandAt(new(25.01f, 0, 3.57f), Vector3.UnitZ);
        TavroMainController.Teleport2ndPlayerTo1stPlayer();
        Assert.InRange(TavroPlayerController.core!.players[1].character!.Object.Position.Y - Player.Avatar.Object.Position.Y, -1, 1);
    }

    [Fact]
    public void The_cottage_says_why_it_is_shut_and_later_opens_for_whoever_it_lets_in()
    {
        using var me = new Player().Begin();
        var step = GameLoop.Current.Scenes.Find("door_cottage")!;
        var leaf = GameLoop.Current.Scenes.Find("house_cottage")!.FindBelow("door")!;
        // The tuple is evaluated from left to right, so TurnAt has already brought him to the door
        // when Reads looks for the message.
        Assert.Equal((0, true), (TurnAt(0, 1.5f), me.Reads("There is no room left in it")));
        step.Find<TavroIslandTeleporter>()!.EnablePortal();
        Assert.Equal((0, -105), (TurnAt(-1.1f, 0), TurnAt(0, 1.5f)));      // at the end of the porch he would stand before a wall

        // Puts him at an offset from the step, facing the door, and gives the leaf 0.8 seconds to
        // swing before reading its angle. Rounding to whole degrees allows an exact comparison: 0
        // is shut, -105 is open.
        int TurnAt(float x, float z)
        {
            me.StandAt(step.Position + new Vector3(x, 0, z), -Vector3.UnitZ).Game.Run(0.8);
            return (int)MathF.Round(leaf.Yaw);
        }
    }

    [Fact]
    public void The_sign_of_the_office_is_in_the_players_language_and_keeps_its_letter_after_the_story()
    {
        using var me = new Player().Begin();
        me.TravelTo("pawVillage");
        // The number of triangles stands for the lettering, as other letters give another mesh.
        // The sign is looked up anew at each call, so the count after ComeBack is that of the sign
        // then in the scene.
        int Strokes() => GameLoop.Current.Scenes.Find("office")!.FindBelow("sign")!.Find<Model>()!.Mesh.Triangles.Length;
        int english = Strokes();
        me.Game.Loop.Terms.Use("de");
        Assert.NotEqual(english, Strokes());
        me.Game.Loop.Terms.Use("en");
        Assert.Equal(english, Strokes());
        // Both the global switch and the event's own switch are set before ComeBack, so that the
        // village is entered with the story already told.
        Player.Save.Story.SetGlobalSwitch(TavroSavePlayer.MainEvent, isON: true);
        Player.Save.Story.SetEventSelfSwitch(TavroSavePlayer.MainEvent, (int)TGC.EventSelfSwitch.Switch_A2);
        me.ComeBack();
        Assert.True(Strokes() > english);
    }

    /// <summary>One got there in older games, and no way leads back in.</summary>
    [Theory]
    [InlineData("umbrellaCottage", -1.5f, 0.9f, 9.4f)]      // in the dark before the door
    [InlineData("insidePocket", 15.2f, 5.7f, -10.8f)]      // on top of the wall
    public void Whoever_left_the_game_outside_the_walls_of_a_room_comes_back_inside(string room, float x, float y, float z)
    {
        // StandAt moves only the first player out of the room, but the check covers both
        // characters, so the second must not end up shut in either.
        using var me = new Player(players: 2).Begin();
        me.TravelTo(room).StandAt(new Vector3(x, y, z), Vector3.UnitZ).ComeBack();
        Assert.All(TavroPlayerController.core!.Characters, static character => Assert.False(TavroPlayerController.IsShutIn(character.Object.Position)));
    }

    /// <summary>From up there, outside, no way led down.</summary>
    [Theory]
    [InlineData(13.9f, -9.2f)]
    [InlineData(25.3f, 3.4f)]      // where it is no higher than a man
    public void Whoever_leaves_the_game_at_the_foot_of_a_wall_does_not_come_back_on_top_of_it(float x, float z)
    {
        using var me = new Player().Begin();
        // He is put down at height 1.7 and gets 1.5 seconds to settle before he leaves, so the
        // place he comes back from is one the game itself has let him take.
        me.TravelTo("insidePocket").StandAt(new Vector3(x, 1.7f, z), -Vector3.UnitZ).Game.Run(1.5);
        me.ComeBack();
        Assert.InRange(Player.Avatar.Object.Position.Y, 0, 3);
    }

    /// <summary>
    /// 25,200 is 7:00 in seconds of the day. The elapsed time is rounded down to the hour because
    /// the clock may already have run on a little since Begin.
    /// </summary>
    [Fact]
    public void The_day_takes_twelve_minutes_until_night_and_stands_still_in_menus()
    {
        using var me = new Player().Begin();
        Assert.Equal(
            (1, 25_200f, TGC.TimeEvent.Day), (Player.Clock.curDay, MathF.Floor(Player.Clock.curTimeElapsed / 3600) * 3600, Player.Clock.GetTimeEvent()));
        me.Press("OpenMenu");
        float before = Player.Clock.curTimeElapsed;
        me.Game.Run(6);
        Assert.Equal(before, Player.Clock.curTimeElapsed);
        me.Press("BackClose");

        // From 7:00, 479 * 1.5 = 718.5 seconds of play must still be dusk, and 3 more, 721.5 in
        // all, must be night: the border lies at twelve minutes, or 720 seconds. The menu has to
        // be closed first, since the clock stands still in it.
        Player.Clock.JumpTime(25_200);
        me.Game.Run(479 * 1.5);
        Assert.Equal(TGC.TimeEvent.Dusk, Player.Clock.GetTimeEvent());
        me.Game.Run(3);
        Assert.Equal(TGC.TimeEvent.Night, Player.Clock.GetTimeEvent());
        me.Game.Run(6);
        Assert.True(GameLoop.Current.Scenery.Sky.Lamps > 1);
    }

    [Fact]
    public void The_hours_change_the_music_unless_a_story_has_its_own()
    {
        using var me = new Player().Begin();
        var clock = Player.Clock;
        List<TGC.TimeEvent> heard = [];
        GameLoop.Current.Messages.On<(TGC.TimeEvent Hour, TGC.Weather)>("GM_DayAndNightChange").Add(clock, change => heard.Add(change.Hour));
        Assert.Equal("mus_farm", Player.Mood.lastMusicCue);
        // The jump to 70,000 (19:26) falls into the two seconds of the pause: the change of hour
        // is announced once, yet the cue stays. Only after 2.5 seconds, with the pause over, does
        // setting the parameters again choose the night music.
        Player.Mood.PauseIslandMusicForSeconds(2);
        clock.JumpTime(70_000);
        Assert.Equal(("mus_farm", TGC.TimeEvent.Night), (Player.Mood.lastMusicCue, heard.Single()));
        me.Game.Run(2.5);
        Player.Mood.InitializeAllTargetParameters(useTransition: true);
        Assert.Equal("mus_farm_night", Player.Mood.lastMusicCue);
        // A fight keeps its music also when the hour changes, and a scene that was broken off does not keep its own.
        Player.Mood.UseMusic("mus_boss");
        clock.JumpTime(30_000);
        Assert.Equal("mus_boss", me.Game.Loop.Sound.Music);
        // Passing null gives up the story's claim on the music. The boss track is then started on
        // the sound directly, without the mood knowing, so ResumeIslandMusic must compare or
        // replace what really plays and bring back the day cue.
        Player.Mood.UseMusic(null);
        me.Game.Loop.Sound.PlayMusic("mus_boss");
        Player.Mood.ResumeIslandMusic();
        Assert.Equal("mus_farm", me.Game.Loop.Sound.Music);
    }

    [Fact]
    public void By_day_one_takes_a_nap_and_whoever_changes_his_mind_can_walk()
    {
        using var me = new Player().Begin();
        // The cast gives the collection expression its type. The times are 8:20, 12:30 and 19:26,
        // and the order matters: all three share one game, and only the last sleep leads into day
        // 2, while the first two must still find day 1.
        foreach (var (time, wakesAt, question) in ((float, TGC.TimeEvent, string)[])[
            (30_000, TGC.TimeEvent.Dusk, "until 4:30 PM"), (45_000, TGC.TimeEvent.Night, "until 7:00 PM"), (70_000, TGC.TimeEvent.Day, "until morning"),
        ])
        {
            Player.Clock.JumpTime(time);
            me.Use("bed_porch").Game.Run(1);
            me.MustRead(question);
            me.Press("BackClose").Game.Run(1);
            Assert.True(Player.Avatar.IsCanMove());
            me.Use("bed_porch").Press("Select").Until(() => TavroMainController.core!.IsPlayerSleeping).Arrive();
            Assert.Equal((wakesAt == TGC.TimeEvent.Day ? 2 : 1, wakesAt), (Player.Clock.curDay, Player.Clock.GetTimeEvent()));
            // A dot product above 0.9 means that he wakes turned within about 26 degrees of the
            // picture's own direction for +Z.
            Assert.True(Vector3.Dot(Player.Avatar.Object.Forward, GameLoop.Current.Cameras.AlongPicture(Vector3.UnitZ)) > 0.9f);
        }
    }

    [Fact]
    public void Whoever_goes_to_bed_lies_in_it()
    {
        using var me = new Player().Begin();
        var bed = (TavroInteractableSpawnedObjectBed)Player.World.Objects.First(item => item.Object.Name == "bed_porch");
        Player.Clock.JumpTime(70_000);
        // He is placed facing +X, 2 units from the bed, so that both his place and his turn at the
        // end have to come from lying down. sleepPlace is relative to the bed and is brought into
        // the world before comparing.
        me.StandAt(bed.Object.Position + new Vector3(0, 0, 2), Vector3.UnitX).Use("bed_porch")
            .Press("Select").Until(() => Player.Avatar.curState == TGC.UnitState.Sleep);
        me.Game.Run(1.4);
        Assert.Equal(bed.Object.Yaw, Player.Avatar.Object.Yaw, 1f);
        Assert.InRange(Vector3.Distance(bed.Object.ToWorld(bed.sleepPlace), Player.Avatar.Object.Position), 0, 0.05f);
    }

    [Fact]
    public void Nobody_gets_up_while_it_gets_dark_after_the_scene_of_a_night()
    {
        using var me = new Player(players: 2).Begin();
        var main = TavroMainController.core!;
        TavroGameEventMgr.core!.ActivateEvent();
        main.PutToBed((TavroInteractableSpawnedObjectBed)Player.World.Objects.First(static item => item.Object.Name == "bed_porch"));
        // The positions are copied into an array at once. A bare Select would only be evaluated in
        // the later comparison and would then compare the new positions with themselves.
        Vector3[] places = [.. TavroPlayerController.core!.Characters.Select(static sleeper => sleeper.Object.Position)];
        TavroGameEventMgr.core.DeactivateEvent();
        main.EndNight();
        Assert.DoesNotContain(TavroPlayerController.core.players, static player => player.gameGlobalInput.IsPlayerControlActive);
        me.Game.Run(0.8);
        Assert.Equal(places, TavroPlayerController.core.Characters.Select(static sleeper => sleeper.Object.Position));
        Assert.False(main.IsGameStaticUIShown);
    }

    [Fact]
    public void What_a_scene_still_says_after_a_fight_has_the_picture_to_itself()
    {
        using var me = new Player().Begin();
        TavroGameEventMgr.core!.ActivateEvent();      // the event that has begun the fight is over
        Assert.False(TavroMainController.core!.IsGameStaticUIShown);
        TavroGameEventMgr.core.DeactivateEvent();
        Assert.True(TavroMainController.core.IsGameStaticUIShown);
    }

    /// <summary>
    /// The first position is read after the teleport, so only a move made by ActivateEvent counts.
    /// At 2 units apart the second player is left where he is, at 9 he is fetched.
    /// </summary>
    [Theory]
    [InlineData(2, false)]
    [InlineData(9, true)]
    public void A_scene_fetches_the_second_player_if_he_is_not_there(float apart, bool isFetched)
    {
        using var me = new Player(players: 2).Begin();
        var second = TavroPlayerController.core!.players[1].character!;
        second.Teleport(Player.Avatar.Object.Position + new Vector3(apart, 0, 0));
        var place = second.Object.Position;
        TavroGameEventMgr.core!.ActivateEvent();
        Assert.Equal(isFetched, Vector3.Distance(place, second.Object.Position) > 1);
    }

    [Fact]
    public void A_second_player_gets_the_pad_and_losing_it_stops_the_game()
    {
        using var me = new Player(players: 2);
        var input = GameLoop.Current.Input;
        var pad = input.Connect(new Device(DeviceKind.Gamepad, 3, "Pad"));
        // The pad goes to the first player before Begin, yet afterwards the second must hold it:
        // starting with two players hands it over.
        input.Players[0].Devices.Take(pad);
        me.Begin();
        Assert.True(input.Players[1].Devices.Has(DeviceKind.Gamepad));
        var (first, second) = (First.character!, TavroPlayerController.core!.players[1].character!);
        var (stays, walks) = (first.Object.Position, second.Object.Position);
        pad.Set("LeftX", 1);
        me.Game.Run(0.5);
        pad.Set("LeftX", 0);
        me.Game.Run(0.3);
        Assert.Equal(stays, first.Object.Position);
        Assert.True(second.Object.Position.X - walks.X > 1);
        Assert.Equal(TGC.HintInputMode.Joystick, TavroPlayerController.core!.players[1].baseInput.currentHintInputMode);

        // Without his pad the second player falls back to the keyboard and the menu opens. A new
        // pad goes to him as soon as it is connected, without a step of the game, and takes the
        // keyboard's place.
        input.Disconnect(pad);
        me.Game.Run(0.2);
        Assert.True(TavroMenu.IsExist);
        Assert.True(input.Players[1].Devices.Has(DeviceKind.Keyboard));
        input.Connect(new Device(DeviceKind.Gamepad, 4, "Pad"));
        Assert.Equal((false, true), (input.Players[0].Devices.Has(DeviceKind.Gamepad), input.Players[1].Devices.Has(DeviceKind.Gamepad)));
        Assert.False(input.Players[1].Devices.Has(DeviceKind.Keyboard));

        // When his batteries are empty he takes up the one that lies beside them.
        input.Players[0].Devices.Give(input.Connect(new Device(DeviceKind.Gamepad, 5, "Pad")));
        // Pad 5 was given to the first player, so pad 6 is the free one. Pressing a button on it
        // after the second player's pad is gone must make it the device he uses.
        var spare = input.Connect(new Device(DeviceKind.Gamepad, 6, "Pad"));
        input.Disconnect(input.Players[1].Devices.First(DeviceKind.Gamepad)!);
        spare.Set("R1");
        me.Game.Run(0.1);
        Assert.Equal(spare, input.Players[1].Devices.InUse);
    }

    [Fact]
    public void Who_plays_alone_can_take_up_any_pad()
    {
        using var me = new Player();
        var input = GameLoop.Current.Input;
        Device own = input.Connect(new(DeviceKind.Gamepad, 0, "Pad")), other = input.Connect(new(DeviceKind.Gamepad, 1, "Pad"));
        me.Begin();
        // Holds a control for 0.1 seconds, lets it go and waits a second, so that a menu has time
        // to open or close before the next check.
        void Push(Device pad, string button)
        {
            pad.Set(button);
            me.Game.Run(0.1);
            pad.Set(button, 0);
            me.Game.Run(1);
        }
        Push(other, "Menu");
        Assert.True(TavroMenu.IsExist);
        Push(own, "East");
        Assert.False(TavroMenu.IsExist);

        input.Disconnect(own);
        var place = Player.Avatar.Object.Position;
        // The stick goes through the same helper as a button, so he walks only briefly, and any
        // step towards +X is enough.
        Push(other, "LeftX");
        Assert.True(Player.Avatar.Object.Position.X > place.X);
    }
}
