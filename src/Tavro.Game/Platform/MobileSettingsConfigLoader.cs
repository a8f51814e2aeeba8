using Tavro.Engine;

namespace Tavro.Game;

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
