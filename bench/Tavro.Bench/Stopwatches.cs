using System.Diagnostics;

namespace Tavro.Bench;

internal static class Stopwatches
{
    /// <summary>Runs something many times and prints the median, the slowest in a hundred, and the garbage of one run.</summary>
    public static void Print(string what, int runs, Action run)
    {
        for (int i = 0; i < runs; i++)
            run();
        var times = new double[runs];
        long bytes = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < runs; i++)
        {
            long start = Stopwatch.GetTimestamp();
            run();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        Array.Sort(times);
        Console.WriteLine($"{what,-66}{times[runs / 2],8:F3} ms {times[runs * 99 / 100],8:F3} ms {bytes / runs,6} B");
    }
}
