/*
 * Follows one player's wait from the start of the program to a new game in which one can walk, in
 * a real window with sound. The stages must run in this order: splash, title, then the loading of
 * the game, and each ends when the game's static state says so. DrawUntil draws the frames and
 * remembers the slowest in a shared field; Print reports the stage and clears that field for the
 * next.
 */
using System.Diagnostics;
using Tavro.Backend;
using Tavro.Content;
using Tavro.Content.Stories;
using Tavro.Content.Islands;
using Tavro.Content.Sounds;
using Tavro.Engine;
using Tavro.Engine.Audio;
using Tavro.Engine.Host;
using Tavro.Game;

namespace Tavro.Bench;

/// <summary>How long players wait, as they see it: to the first picture, to the title, and from there to their first step.</summary>
internal static class Waiting
{
    /// <summary>
    /// In seconds. Raised by DrawUntil and set back to zero by Print, so it belongs to the stage
    /// being waited for.
    /// </summary>
    private static double _slowest;

    public static void Measure()
    {
        DataFolder.Path = Directory.CreateTempSubdirectory("tavro").FullName;
        using var host = new DesktopHost("Tavro", new Resolution(1280, 720));
        using var game = new GameLoop(seed: 1, Controls.Table);
        game.Sound.Bank = new SoundBank(CueList.All);
        game.Scenes.Register(LookIsland.Scene, LookIsland.Build);
        host.Show(game);
        GameScenes.Open(game);
        NewGame.SkipPrologue();
        game.Scenes.Load(TavroGameFlow.Splash);
        game.Step();
        // Drawn directly and not through DrawUntil, so the first line of the report shows a
        // slowest picture of zero.
        host.RunFrame();
        Print("the first picture", since: default);

        // The title has to exist before the end of the transition means anything: before that, no
        // transition may have begun, and the second wait could end at once.
        DrawUntil(host, static () => TavroTitleScreenController.core != null);
        DrawUntil(host, static () => !TavroGameData.IsIslandGeneratingAndTransitioning());
        Print("the title", since: default);

        // From here a watch of its own runs, because the wait for a new game starts with the
        // choice on the title and not with the program.
        long chosen = Stopwatch.GetTimestamp();
        TavroGameData.TOTAL_PLAYER = 1;
        TavroGameData.disableAutoRunEvent = true;
        TavroGameData.CurrentSaveSlotID = "bench";
        TavroLoadingScreenController.core!.ExecuteLoading(new(TavroGameFlow.Initialization));
        DrawUntil(host, static () => TavroWorldMgr.core is { IsActivated: true } && !TavroGameData.IsIslandGeneratingAndTransitioning());
        Print("a new game, until one can walk", Stopwatch.GetElapsedTime(chosen));
        Console.WriteLine($"drawn with {(host.Renderer.Quality.IsSimple ? "the setting for machines without a graphics card" : "the full setting")}");
        Directory.Delete(DataFolder.Path, recursive: true);
    }

    private static void DrawUntil(DesktopHost host, Func<bool> isOver)
    {
        // No steps are called here: drawing a frame has to carry the game forward, or the
        // condition would never come true. The condition is asked between frames, so a wait ends
        // with a whole frame.
        while (!isOver())
        {
            long start = Stopwatch.GetTimestamp();
            host.RunFrame();
            _slowest = Math.Max(_slowest, Stopwatch.GetElapsedTime(start).TotalSeconds);
        }
    }

    /// <param name="since">Nothing: since the program was started.</param>
    private static void Print(string what, TimeSpan since)
    {
        using var program = Process.GetCurrentProcess();
        // A default TimeSpan is zero, which a measured wait does not reach in practice, so it can
        // stand for "since the process began". That includes the start of the runtime, before any
        // code here ran.
        var waited = since == default ? DateTime.Now - program.StartTime : since;
        Console.WriteLine($"{what,-34}{waited.TotalSeconds,6:F1} s   slowest picture {_slowest,5:F2} s   processor {Environment.CpuUsage.TotalTime.TotalSeconds,5:F1} s{Stopwatches.Load}");
        _slowest = 0;
    }
}
