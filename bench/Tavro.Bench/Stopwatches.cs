using System.Diagnostics;
using System.Runtime;

namespace Tavro.Bench;

internal static class Stopwatches
{
    private const int Rounds = 8, RestMilliseconds = 150;

    /// <summary>Runs something many times and prints the median, the slowest in a hundred, and the garbage of one run.</summary>
    public static void Print(string what, int runs, Action run)
    {
        WarmUp(runs, run);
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

    /// <summary>
    /// What runs often is compiled anew, twice and in the background. Players have the best of it after a few seconds, and a measure that does not wait for it
    /// tells how busy the compiler is: three times as much, and never the same.
    /// </summary>
    private static void WarmUp(int runs, Action run)
    {
        for (int round = 0; round < Rounds; round++)
        {
            for (int i = 0; i < runs / 4; i++)
                run();
            long compiled;
            do
            {
                compiled = JitInfo.GetCompiledMethodCount();
                Thread.Sleep(RestMilliseconds);
            }
            while (compiled != JitInfo.GetCompiledMethodCount());
        }
    }

    /// <summary>Prints what a picture takes by the clock, and the processor time of all threads: on a busy machine only that is worth comparing.</summary>
    public static void PrintPictures(string what, int count, Action draw)
    {
        var times = new double[count];
        var processor = Environment.CpuUsage.TotalTime;
        for (int i = 0; i < count; i++)
        {
            long start = Stopwatch.GetTimestamp();
            draw();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        double busy = (Environment.CpuUsage.TotalTime - processor).TotalMilliseconds / count;
        Array.Sort(times);
        Console.WriteLine($"{what,-34}{times[count / 2],8:F1} ms {times[count * 9 / 10],8:F1} ms {busy,9:F1} ms{Load}");
    }

    /// <summary>How many programs want a processor now, where the system says so.</summary>
    public static string Load => File.Exists("/proc/loadavg") ? $"   load {File.ReadAllText("/proc/loadavg").Split(' ')[0]} on {Environment.ProcessorCount}" : "";
}
