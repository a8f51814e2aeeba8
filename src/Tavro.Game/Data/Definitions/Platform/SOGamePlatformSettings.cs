namespace Tavro.Game;

/// <summary>What each platform switches on.</summary>
public sealed class SOGamePlatformSettings
{
    public TavroPlatformSettingData[] platformData = [];

    /// <summary>The one of this game; set when its data is made.</summary>
    public static SOGamePlatformSettings? core { get; set; }

    /// <summary>What holds for this build.</summary>
    public static TavroPlatformSettingData Current => core?.GetPlatformSettingData(PlatformDefinitionSO.Current.platform) ?? new();

    public TavroPlatformSettingData? GetPlatformSettingData(TGC.Platform platform) => Array.Find(platformData, data => data.platform == platform);
}

public sealed class TavroPlatformSettingData
{
    public TGC.Platform platform;

    /// <summary>Keys can be changed.</summary>
    public bool enableKeyMapping;

    /// <summary>Also those of keyboard and mouse.</summary>
    public bool enableKeyboardAndMouse;
    public bool enableFog = true;

    /// <summary>What drifts about for its beauty alone.</summary>
    public bool showIslandDetail = true;
    public bool enableGrass = true;
    public bool enablePostProcessing = true;

    /// <summary>The edges of the picture flash.</summary>
    public bool enableScreenFx = true;
}
