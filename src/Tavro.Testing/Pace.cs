using System.Diagnostics;

namespace Tavro.Testing;

/// <summary>Measures on a machine that may be busy with other things.</summary>
public static class Pace
{
    private const int Goes = 6;

    /// <summary>
    /// The seconds of the best go; no further ones are tried when one was quick enough. The time in which others had the processor does not count.
    /// </summary>
    public static double Best(double enough, Action action)
    {
        double best = double.MaxValue;
        for (int go = 0; go < Goes && best > enough; go++)
        {
            var watch = Stopwatch.StartNew();
            var before = Environment.CpuUsage.TotalTime;
            action();
            var worked = Environment.CpuUsage.TotalTime - before;
            best = Math.Min(best, Math.Min(watch.Elapsed.TotalSeconds, worked.TotalSeconds));
        }
        return best;
    }
}
