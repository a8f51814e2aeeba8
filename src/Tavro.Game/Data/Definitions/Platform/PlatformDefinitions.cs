namespace Tavro.Game;

/// <summary>What each platform switches on.</summary>
public sealed class SOGamePlatformSettings
{
    public TavroPlatformSettingData[] platformData = [];

    /// <summary>The one of this game; set when its data is made.</summary>
    public static SOGamePlatformSettings? core { get; set; }

    public TavroPlatformSettingData? GetPlatformSettingData(TavroPlatformMgr.Platform platform) => Array.Find(platformData, data => data.platform == platform);
}

public sealed class TavroPlatformSettingData
{
    public TavroPlatformMgr.Platform platform;

    /// <summary>Keys can be changed.</summary>
    public bool enableKeyMapping;
    public bool enableKeyboardAndMouse;
    public bool enableBatcher = true;
    public bool enableFog = true;
    public bool showIslandDetail = true;
    public bool enableGrass = true;
    public bool enableGrassComputeShaders = true;
    public bool enablePostProcessing = true;
    public bool enableScreenFx = true;
}

/// <summary>The names that a store gives to our achievements.</summary>
public sealed class AchievementPlatformStoreDefinition
{
    public List<achievementID> achievements = [];

    /// <summary>None when the store does not know it.</summary>
    public string? GetID(TGC.GameAchievements achievement) => achievements.Find(entry => entry.achievement == achievement)?.id;

    public sealed record achievementID(TGC.GameAchievements achievement, string id);
}
