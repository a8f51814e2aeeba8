using System.Diagnostics;

namespace Tavro.Testing;

/// <summary>Measures on a machine that may be busy with other things.</summary>
public static class Pace
{
    private const int Goes = 6;

    /// <summary>The seconds of the best go; no further ones are tried when one was quick enough.</summary>
    public static double Best(double enough, Action action)
    {
        double best = double.MaxValue;
        for (int go = 0; go < Goes && best > enough; go++)
        {
            var watch = Stopwatch.StartNew();
            action();
            best = Math.Min(best, watch.Elapsed.TotalSeconds);
        }
        return best;
    }
}
