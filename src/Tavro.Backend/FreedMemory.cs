using System.Runtime.InteropServices;
using Tavro.Engine;

namespace Tavro.Backend;

/// <summary>
/// Without a graphics card, the renderer takes large pieces of memory in each picture and lets go of them again. The C library of Linux returned them to the
/// system, and had to fetch them page by page for the next one: a picture could take 35 ms instead of 13.
/// </summary>
internal static class FreedMemory
{
    private const int TrimThreshold = -1, MapThreshold = -3;
    private const int Kept = 64 << 20, LargestInHeap = 32 << 20;

    /// <summary>So much of what is free stays at hand for the next picture.</summary>
    public static void KeepSomeAtHand()
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            if (SetOption(TrimThreshold, Kept) == 0 || SetOption(MapThreshold, LargestInHeap) == 0)
                Log.Info("The C library keeps no memory at hand: pictures may be slow for a while.");
        }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException)
        {
            // Another C library, with habits of its own.
        }
    }

    [DllImport("libc.so.6", EntryPoint = "mallopt")]
    private static extern int SetOption(int option, int value);
}
