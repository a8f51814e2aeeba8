namespace Tavro.Game;

public enum DevicePerformanceTier { Low, Medium, High }

/// <summary>What a device is made of; memory in megabytes.</summary>
public readonly record struct ZT_MobileDeviceInfo(int gpuMemory, int systemMemory, int cpuCores)
{
    /// <summary>Phones share their memory with the picture: a quarter of it counts for that.</summary>
    public static ZT_MobileDeviceInfo Read()
    {
        int memory = (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);
        return new(memory / 4, memory, Environment.ProcessorCount);
    }

    public DevicePerformanceTier Tier => (Score(gpuMemory, 1024, 2048, 4096) + Score(systemMemory, 2000, 4000, 6000) + Score(cpuCores, 2, 4, 8)) switch
    {
        > 7 => DevicePerformanceTier.High,
        > 4 => DevicePerformanceTier.Medium,
        _ => DevicePerformanceTier.Low,
    };

    private static int Score(int value, int one, int two, int three) => value >= three ? 3 : value >= two ? 2 : value >= one ? 1 : 0;
}
