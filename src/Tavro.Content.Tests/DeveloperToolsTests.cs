/*
 * Gives the developer commands as a player would, by button, by menu and by typed line, and as
 * plain text to the console, then checks the answer and what became of the world. Begin sets the
 * build type, starts the game and turns the log into a list, from which the tests read the
 * answers. Build type and log are shared by the whole process, so Dispose has to set them again
 * after each test.
 */
using Tavro.Engine;
using Tavro.Engine.UI;
using Tavro.Game;

namespace Tavro.Content.Tests;

public sealed class DeveloperToolsTests : IDisposable
{
    private readonly List<string> _log = [];
    /// <summary>
    /// xUnit makes a new instance for each test, so this is taken before Begin replaces the log's
    /// output, and Dispose can put it back.
    /// </summary>
    private readonly (LogLevel, Action<LogLevel, string>) _before = (Log.Level, Log.Output);

    private static TavroDebugCheatConsole Console => TavroDebugCheatConsole.core!;

    /// <summary>
    /// The build type is set before the game starts, so the game begins under it. The log is
    /// redirected afterwards, so messages from the start don't end up in the list.
    /// </summary>
    private Player Begin(TGC.GameBuildType build = TGC.GameBuildType.Development, int players = 1)
    {
        PlatformDefinitionSO.Current.buildType = build;
        var me = new Player(players).Begin();
        Log.Level = LogLevel.Info;
        Log.Output = (_, text) => _log.Add(text);
        return me;
    }

    /// <summary>
    /// Runs after a failed test too. The build type goes to Full whatever it was before, while the
    /// log gets back its former level and output.
    /// </summary>
    public void Dispose()
    {
        PlatformDefinitionSO.Current.buildType = TGC.GameBuildType.Full;
        (Log.Level, Log.Output) = _before;
    }

    [Theory]
    [InlineData(TGC.GameBuildType.Development, 0.6, true)]
    [InlineData(TGC.GameBuildType.Development, 0.3, false)]
    [InlineData(TGC.GameBuildType.Full, 0.6, false)]
    public void Holding_the_lock_on_opens_the_commands_in_our_own_builds_only(TGC.GameBuildType build, double time, bool isOpen)
    {
        using var me = Begin(build);
        // The button is held down while the game runs and then let go. Since 0.6 s opens the menu
        // and 0.3 s doesn't, the time needed lies between the two.
        me.Game.Loop.Input.Players[0].Press("Lockon");
        me.Game.Run(time);
        me.Game.Loop.Input.Players[0].Release("Lockon");
        Assert.Equal(isOpen, TavroPlayer.First!.HasActiveMenu);
        if (!isOpen)
            return;
        me.Game.Draw();
        me.Press("Select");
        Assert.True(TavroGameData.unlimitedHP);
        // The row is found by its one label, and Single fails if there is none or more than one.
        // Confirming it directly spares the test from knowing its place in the list.
        me.Widgets.OfType<Choice>().Single(static row => row.Children is [Label { Text: "Change Time" }]).Confirmed!();
        me.MustRead("Dusk");
        // The first press leaves the page with the times of day, the second the command menu
        // itself.
        me.Press("BackClose");
        me.Press("BackClose");
        Assert.False(TavroPlayer.First.HasActiveMenu);
    }

    [Fact]
    public void Commands_are_known_by_their_names_and_say_what_they_did()
    {
        using var me = Begin(players: 2);
        // The lines run in this order in one game, and some need those before them: the kill count
        // answers 40 because the line before has set it. An empty answer means that the command
        // logs nothing of its own.
        foreach (var (line, answer) in ((string, string)[])
        [
            ("GodMode on", "God Mode ON!"), ("AddItem carrot 5", "P_1: Item Added!"), ("AddItem carot", "Item ID : carot Not Found!"),
            ("SetMonsterKillCount 40", ""), ("MonsterKillCount monster_bee", "Total Monster Kill monster_bee: 40"),
            ("SetQuest packageAlby Done", "Set Quest Succeeded!"), ("CheckQuestState packageAlby", "Quest packageAlby -> Done"),
            ("CancelQuest packageAlby", "Cancel Quest: packageAlby Failed!"), ("JumpTime 8 30 PM", "Date Time Updated!"), ("ChangeDay 12", "Day Changed!"),
            ("SetEventSelfSwitch MainEvent Switch_C", "Set Event Self Switch Succeeded!"), ("CheckEventState MainEvent", "Event MainEvent -> Switch_C"),
            ("CheatCode nonsense", "There is no code 'nonsense'."), ("ShowProgressInfo", "-- End --"), ("AddItem", "There is no command 'AddItem'."),
            ("JumpTime x y z", "There is no command 'JumpTime x y z'."),
            ("TimeScale NaN", "Time goes from 0 to 100 times as fast."), ("ChangeDay -5", "There are the days 1 to 9999."), ("AddItem log -5", "Nobody can have less than nothing."),
            ("RandomizeSkin", ""), ("SteerSkills on", "Steer Skills ON!"), ("OrbitCamera on", "Orbit Camera ON!"),
        ])
        {
            _log.Clear();
            Console.Execute(line);
            // The last message counts, leaving out those whose first word is Achievement or
            // Progress, which a command may set off besides its answer. The split at blank and
            // colon lets "Progress: 3" be known by "Progress".
            Assert.Equal(answer, _log.LastOrDefault(static text => text.Split(' ', ':')[0] is not ("Achievement" or "Progress")) ?? "");
        }
        // The refused lines must have changed nothing: the day is still 12 after "ChangeDay -5".
        // The carrots are looked for in the second player's bag, as the answer named P_1.
        Assert.Equal(
            (12, TGC.TimeEvent.Night, 5), (Player.Clock.curDay, Player.Clock.GetTimeEvent(), Player.Save.Items.GetSavedItemQuantity("P_1", Item("carrot"))));
    }

    [Fact]
    public void The_camera_that_goes_round_him_is_led_by_the_mouse()
    {
        using var me = Begin();
        Console.Execute("OrbitCamera on");
        me.Game.Run(4);
        var camera = me.Game.Loop.Cameras.Live!;
        // Yaw and distance are taken after the camera has had four seconds, and the mouse is
        // judged by the change from there: 100 sideways must give 20 degrees more yaw, 5 on the
        // wheel a distance shorter by 5.
        var (yaw, distance) = (camera.Yaw, camera.Distance);
        me.Game.Mouse.Set("MouseX", 100);
        me.Game.Mouse.Set("Wheel", 5);
        me.Game.Run(4);
        Assert.Equal(yaw + 20, camera.Yaw, 0.1f);
        Assert.Equal(distance - 5, camera.Distance, 0.2f);
    }

    [Fact]
    public void Before_the_first_command_the_save_is_kept_as_it_was()
    {
        using var me = Begin();
        int coins = Player.Save.totalGold;
        Console.Execute("AddItem pawCoin 100");
        Console.Execute("AddItem pawCoin 100");
        // Two commands have been given, yet there must be exactly one copy, made before the first
        // of them.
        string copy = Assert.Single(Directory.GetFiles(DataFolder.File("saves"), "*before commands*"));
        var before = new TavroSavePlayer();
        // The copy holds the save's bytes as Base64 text, so it is decoded before a fresh save
        // object loads it.
        Assert.True(before.LoadPlayerDataByteArray(Convert.FromBase64String(SafeFile.Read(copy)!)));
        Assert.Equal((coins, coins + 200), (before.totalGold, Player.Save.totalGold));

        // Another game, and this one again: by now it has been changed, and the first copy stays as it is.
        string kept = SafeFile.Read(copy)!;
        foreach (string slot in (string[])["other", "test"])
        {
            TavroGameFlow.BackToTitleScreen();
            // The next game may begin only when the old one is gone and no island is still being
            // built or left.
            me.Until(static () => TavroMainController.core == null && !TavroGameData.IsIslandGeneratingAndTransitioning()).Begin(slot);
            me.Game.Loop.Clock.Now = me.Game.Loop.Clock.Now.AddMinutes(1);
            Console.Execute("AddItem pawCoin 100");
        }
        // The first copy is read again by its own path. Further copies may have appeared beside
        // it; this asks only that the first is unchanged.
        Assert.Equal(kept, SafeFile.Read(copy));
    }

    [Fact]
    public void A_try_begins_where_the_story_and_the_world_are_wanted()
    {
        using var me = Begin();
        // The wishes are set on the component first, because Execute is what applies them; the
        // eight seconds after it give the world time to follow.
        var world = Console.Object.GetOrAdd<TavroDebugGameEvent>();
        world.eventCheat = TavroDebugGameEvent.GameCheat.FinishMainEventC;
        world.startDay = 9;
        world.startTimeEvent = TGC.TimeEvent.Dusk;
        world.startWeather = TGC.Weather.Rainy;
        world.Execute();
        me.Game.Run(8);
        Assert.Equal(
            (3, 9, TGC.TimeEvent.Dusk, TGC.Weather.Rainy),
            (Player.Save.Story.GetEventSaveData("MainEvent")!.selfSwitch, Player.Clock.curDay, Player.Clock.GetTimeEvent(), Player.Clock.GetWeather()));
    }

    [Fact]
    public void What_is_written_is_said_over_his_head_and_a_command_is_answered_where_it_was_given()
    {
        using var me = Begin();
        var player = TavroPlayer.First!;
        // Letters go straight into the interface's queue of typed characters, and the game runs to
        // take them in before Enter sends the line. Without that run Enter could come before the
        // text.
        void Write(string line)
        {
            me.Game.Loop.Interface.Typed.AddRange(line.Select(static letter => (int)letter));
            me.Game.Run(0.1);
            me.Game.Keys.Tap("Enter");
            me.Game.Run(0.1);
        }
        Console.Open(player);
        me.Press("MoveToRightPanel").Game.Run(0.3);
        me.Press("MoveToRightPanel").Game.Run(0.3);
        Write("/AddItem bread 3");
        me.Press("MoveToLeftPanel").Game.Run(0.3);      // a letter, as long as he writes
        // Two turns to the right have led to the tab with index 2. Had the press to the left
        // turned the page, it would be 1.
        Assert.Equal((3, 2, true), (me.Count("bread"), ((TavroMenuWithTab)player.activePlayerMenu!).selectedTabIndex, me.Reads("System : P_0: Item Added!")));
        // Without the leading slash the line is speech: it closes the menu and appears over the
        // head of the one who wrote it.
        Write("Who has the letter N?");
        Assert.False(player.HasActiveMenu);
        Assert.True(Player.Avatar.Object.Find<TavroBubbleDialog>()!.IsSpeaking);
        me.Press("OpenMenu").Game.Run(0.2);      // his keys are his again
        Assert.True(player.HasActiveMenu);
    }

    [Fact]
    public void The_story_can_be_wound_forward_to_its_end_and_saved()
    {
        using var me = Begin();
        // An errand is already under way when the story is wound forward, so the jump has to
        // finish it too: otherwise it would stand beside theOtherMitten in the list below.
        Accept("prologue_damp");
        Console.FinishStory(TavroDebugGameEvent.GameCheat.FinishMainEventV1);
        Assert.Equal(["theOtherMitten"], Player.Save.objectiveProgressSaveData
            .Where(static errand => errand is { objectiveSOData.isMainQuest: true, state: not TGC.ObjectiveState.Done })
            .Select(static errand => errand.objectiveSOData!.id));
        // This goes on from the state the first jump has left, not from a new game.
        Console.FinishStory(TavroDebugGameEvent.GameCheat.FinishMainEventZ1);
        Assert.Equal((int)TGC.EventSelfSwitch.Switch_A2, Player.Save.Story.GetEventSaveData("MainEvent")!.selfSwitch);
        // The list hasn't been cleared since Begin, so this covers both jumps. An unknown name is
        // answered with "Not Found", as "AddItem carot" is.
        Assert.DoesNotContain(_log, static text => text.Contains("Not Found", StringComparison.OrdinalIgnoreCase));
        Assert.True(Player.Save.SaveNow());
    }
}
