using Tavro.Engine;

namespace Tavro.Game;

/// <summary>On the very first run on a phone the picture is set to what the phone can do. Later the player's own choice holds.</summary>
public static class MobileSettingsConfigLoader
{
    private const string FirstTime = "Mobile.FirstTime";

    private static readonly Dictionary<DevicePerformanceTier, MobilePresetSettings> _presets = new()
    {
        [DevicePerformanceTier.Low] = new()
        {
            resolution = 0, fps = 1, bloom = false, ambientOcclusion = false, enhanceColor = false,
            grassDensity = 0, textureQuality = 0, shadowQuality = 0, antiAliasing = 0,
        },
        [DevicePerformanceTier.Medium] = new()
            { resolution = 1, bloom = false, ambientOcclusion = false, grassDensity = 1, textureQuality = 1, antiAliasing = 0 },
        [DevicePerformanceTier.High] = new(),
    };

    public static void CheckFirstTime(ZT_MobileDeviceInfo device)
    {
        // Whoever has all his keys reset loses the mark, and not what he has chosen.
        if (TavroSavePref.Load(FirstTime, 0, 1) == 0 || TavroSavePref.HasKey(TavroGameData.Resolution.Save, 0))
            return;
        // What was chosen on another device, such as the language, stays as it is.
        foreach (var option in TavroGameData.Options)
            option.Load();
        _presets[device.Tier].Apply();
        Log.Info($"Using {device.Tier.ToString().ToLowerInvariant()} settings for:\n{device}");
        TavroGameOption.SaveChanges(TavroGameData.Options);      // and not the language, for which the title still asks
        TavroSavePref.Save(FirstTime, 0, 0);
        TavroSavePref.Save();
    }
}
