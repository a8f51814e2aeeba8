using Tavro.Engine;

namespace Tavro.Game;

public enum DevicePerformanceTier { Low, Medium, High }

/// <summary>What a device is made of; memory in megabytes.</summary>
public readonly record struct MobileDeviceInfo(int gpuMemory, int systemMemory, int cpuCores)
{
    /// <summary>Phones share their memory with the picture: a quarter of it counts for that.</summary>
    public static MobileDeviceInfo Read()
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

/// <summary>On the very first run on a phone the picture is set to what the phone can do. Later the player's own choice holds.</summary>
public static class MobileSettingsConfigLoader
{
    private const string FirstTime = "Mobile.FirstTime";

    private static readonly Dictionary<DevicePerformanceTier, (int Shadows, int Grass, int Textures, bool HasEffects)> _presets = new()
    {
        [DevicePerformanceTier.Low] = (0, 0, 0, false), [DevicePerformanceTier.Medium] = (1, 1, 1, false), [DevicePerformanceTier.High] = (1, 2, 2, true),
    };

    public static void CheckFirstTime(MobileDeviceInfo device)
    {
        if (TavroSavePref.Load(FirstTime, 0, 1) == 0)
            return;
        var (shadows, grass, textures, hasEffects) = _presets[device.Tier];
        (TavroGameData.ShadowQuality.Value, TavroGameData.GrassDensity.Value, TavroGameData.TextureQuality.Value) = (shadows, grass, textures);
        (TavroGameData.Bloom.Value, TavroGameData.AO.Value) = (hasEffects, hasEffects);
        Log.Info($"This device counts as {device.Tier}.");
        TavroGameOption.SaveAll();
        TavroSavePref.Save(FirstTime, 0, 0);
    }
}
