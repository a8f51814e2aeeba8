using System.Collections.Concurrent;
using System.Globalization;
using Tavro.Content.Stories;
using Tavro.Engine;
using Tavro.Game;

namespace Tavro.Content.Tests;

/// <summary>
/// Somebody does whatever comes to his mind, alone or with a partner, somewhere in the story. Each seed is a game of its own.
/// TAVRO_MONKEY="100 200 30" plays the seeds from 100 to 199 for half an hour each, which takes some ten seconds a seed.
/// </summary>
public class MonkeyTests
{
    private static readonly int[] _play =
        [.. (Environment.GetEnvironmentVariable("TAVRO_MONKEY") ?? "1 4 5").Split(' ').Select(static word => int.Parse(word, CultureInfo.InvariantCulture))];

    public static TheoryData<int> Seeds => [.. Enumerable.Range(_play[0], _play[1] - _play[0])];

    [Theory]
    [MemberData(nameof(Seeds))]
    public void Nothing_breaks_whatever_is_done(int seed)
    {
        var errors = new ConcurrentQueue<string>();
        var output = Log.Output;
        Log.Output = (level, text) =>
        {
            if (level >= LogLevel.Warning)
                errors.Enqueue(text);
        };
        try
        {
            bool isTold = seed % 3 != 0;
            PlatformDefinitionSO.Current.buildType = TGC.GameBuildType.Development;
            using var me = new Player(players: seed % 2 + 1, seed, isTold);
            if (isTold && seed % 9 != 1)
                BeginAt(me, (TavroDebugGameEvent.GameCheat)(1 + seed / 3 % (int)TavroDebugGameEvent.GameCheat.FinishMainEventZ1));
            else
                me.Begin();
            PlatformDefinitionSO.Current.buildType = TGC.GameBuildType.Full;      // he finds the list of commands, too
            new Wanderer(me, seed).Play(minutes: _play[2]);
        }
        finally
        {
            Log.Output = output;
            PlatformDefinitionSO.Current.buildType = TGC.GameBuildType.Full;
        }
        Assert.Empty(errors);
    }

    /// <summary>He comes back to a save in which the story has come as far as that.</summary>
    private static void BeginAt(Player me, TavroDebugGameEvent.GameCheat part)
    {
        NewGame.SkipPrologue();
        TavroGameData.disableAutoRunEvent = true;
        me.Begin();
        TavroDebugCheatConsole.core!.FinishStory(part);
        TavroGameData.disableAutoRunEvent = false;
        TavroGameFlow.BackToTitleScreen();
        me.Until(static () => TavroMainController.core == null && !TavroGameData.IsIslandGeneratingAndTransitioning()).Begin();
    }
}
