using System.Collections.Concurrent;
using System.Globalization;
using Tavro.Content.Stories;
using Tavro.Engine;
using Tavro.Game;
using static Tavro.Game.TGC.EventSelfSwitch;

namespace Tavro.Content.Tests;

/// <summary>
/// Somebody does whatever comes to his mind, alone or with a partner, somewhere in the story. Each seed is a game of its own.
/// TAVRO_MONKEY="100 200 30" plays the seeds from 100 to 199 for half an hour each, which takes some ten seconds a seed.
/// </summary>
public class MonkeyTests
{
    private static readonly int[] _play =
        [.. (Environment.GetEnvironmentVariable("TAVRO_MONKEY") ?? "1 4 5").Split(' ').Select(static word => int.Parse(word, CultureInfo.InvariantCulture))];

    private static readonly (TGC.EventSelfSwitch Value, string Quest)[] _stages =
    [
        (Switch_A, "droppedBelonging"), (Switch_J, "findRelic_1"), (Switch_L, "defeatBoss_1"),
        (Switch_T, "pathToTheNorth_8"), (Switch_X, "defeatBoss_2"), (Switch_B1, "findRelic_2"),
        (Switch_G1, "lightTheLamp"), (Switch_R1, "whoIsThat"), (Switch_W1, "theOtherMitten"),
    ];

    public static TheoryData<int> Seeds => [.. Enumerable.Range(_play[0], _play[1] - _play[0])];

    [Theory]
    [MemberData(nameof(Seeds))]
    public void Nothing_breaks_whatever_is_done(int seed)
    {
        var errors = new ConcurrentQueue<string>();
        var output = Log.Output;
        Log.Output = (level, text) =>
        {
            if (level == LogLevel.Error)
                errors.Enqueue(text);
        };
        try
        {
            bool isTold = seed % 3 != 0;
            using var me = new Player(players: seed % 2 + 1, seed, isTold);
            if (isTold && seed % 9 != 1)
                BeginAt(me, _stages[seed / 3 % _stages.Length]);
            else
                me.Begin();
            new Wanderer(me, seed).Play(minutes: _play[2]);
        }
        finally
        {
            Log.Output = output;
        }
        Assert.Empty(errors);
    }

    private static void BeginAt(Player me, (TGC.EventSelfSwitch Value, string Quest) stage)
    {
        NewGame.SkipPrologue();
        SOGameConfig.core.initialSwitches = [.. SOGameConfig.core.initialSwitches, TavroSavePlayer.MainEvent, "Portal_Cove"];
        me.Begin();
        Player.Save.Story.SetEventSelfSwitch(TavroSavePlayer.MainEvent, (int)stage.Value);
        Player.Save.AcceptQuest(SOGameDatabase.core.GetObjectiveData(stage.Quest)!, showNotification: false);
    }
}
