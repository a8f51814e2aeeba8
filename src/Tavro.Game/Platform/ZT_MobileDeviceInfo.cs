/*
 * Measures the device and sorts it into one of three performance tiers. Read takes a snapshot of
 * system, card, processor and memory, which the platform manager hands to the mobile settings on
 * builds with a touch screen. Tier is worked out anew from the stored numbers whenever it is asked
 * for.
 */
using System.Globalization;
using System.Runtime.InteropServices;
using Tavro.Engine;

namespace Tavro.Game;

public enum DevicePerformanceTier { Low, Medium, High }

/// <summary>What a device is made of; memory in megabytes.</summary>
public sealed record ZT_MobileDeviceInfo(
    string deviceModel, string operatingSystem, string gpuName, int gpuMemory, bool supportsShadows, string cpuName, int cpuCores, int systemMemory)
{
    /// <summary>Phones share their memory with the picture: a quarter of it counts for that.</summary>
    public static ZT_MobileDeviceInfo Read()
    {
        // Shifting by 20 bits turns bytes into megabytes, the unit Score's limits are compared in.
        int memory = (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);
        string card = GameLoop.Current.Renderer.CardName;
        return new(
            $"{RuntimeInformation.OSArchitecture}", RuntimeInformation.OSDescription, card,
            memory / 4, card.Length > 0, ReadProcessor(), Environment.ProcessorCount, memory);
    }

    /// <summary>
    /// The sum runs from 0 to 9. With 8192 MB, a quarter is 2048: 2 + 3 points, and 8 cores add 3,
    /// so 8 is High; 4 cores make it 7, Medium.
    /// </summary>
    public DevicePerformanceTier Tier => (Score(gpuMemory, 1024, 2048, 4096) + Score(systemMemory, 2000, 4000, 6000) + Score(cpuCores, 2, 4, 8)) switch
    {
        > 7 => DevicePerformanceTier.High,
        > 4 => DevicePerformanceTier.Medium,
        _ => DevicePerformanceTier.Low,
    };

    public override string ToString() => string.Create(CultureInfo.InvariantCulture,
        $"Device Model: {deviceModel}\nOS: {operatingSystem}\nGPU: {gpuName} (Memory: {gpuMemory}MB)\nSupports Shadows: {supportsShadows}\nCPU: {cpuName} (Cores: {cpuCores})\nMemory: {systemMemory} MB\n");

    /// <summary>
    /// Limits must rise from one to three, and a value equal to a limit reaches it.
    /// </summary>
    private static int Score(int value, int one, int two, int three) => value >= three ? 3 : value >= two ? 2 : value >= one ? 1 : 0;

    /// <summary>Each system tells it elsewhere; where none does, the kind has to do.</summary>
    private static string ReadProcessor() =>
        Environment.GetEnvironmentVariable("PROCESSOR_IDENTIFIER")
        ?? SafeFile.Read("/proc/cpuinfo")?.Split('\n')
            .FirstOrDefault(static line => line.StartsWith("model name", StringComparison.Ordinal))?.Split(':')[^1].Trim()
        ?? $"{RuntimeInformation.ProcessArchitecture}";
}
