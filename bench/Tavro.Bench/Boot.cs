/*
 * Times, without a window, how long the engine takes to come up with its first step, then how long
 * the look island takes to load. Loading moves on only while the loop is stepped, so each visit
 * steps the game until the load reports that it is done.
 */
using System.Diagnostics;
using Tavro.Content;
using Tavro.Content.Islands;
using Tavro.Engine;

namespace Tavro.Bench;

/// <summary>How long players wait.</summary>
internal static class Boot
{
    public static void Measure()
    {
        long start = Stopwatch.GetTimestamp();
        using var game = new GameLoop(seed: 1, Controls.Table);
        game.Step();
        Console.WriteLine($"the engine is up after {Stopwatch.GetElapsedTime(start).TotalMilliseconds:F0} ms");
        game.Scenes.Register(LookIsland.Scene, LookIsland.Build);
        // The second visit uses the same loop in the same process, so what had to be done or
        // compiled just once is no longer in its time.
        for (int visit = 1; visit <= 2; visit++)
        {
            start = Stopwatch.GetTimestamp();
            var load = game.Scenes.Load(LookIsland.Scene);
            while (!load.IsDone)
                game.Step();
            Console.WriteLine($"the look island is built after {Stopwatch.GetElapsedTime(start).TotalMilliseconds:F0} ms (visit {visit})");
        }
    }
}
