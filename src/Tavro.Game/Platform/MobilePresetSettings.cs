namespace Tavro.Game;

/// <summary>How a phone draws the game until its player chooses for himself: places in the lists of the options.</summary>
public sealed record MobilePresetSettings
{
    public int resolution { get; init; } = 2;
    public int fps { get; init; } = 2;
    public int vsyncCount { get; init; }
    public bool bloom { get; init; } = true;
    public bool ambientOcclusion { get; init; } = true;
    public bool enhanceColor { get; init; } = true;
    public int grassDensity { get; init; } = 2;
    public int textureQuality { get; init; } = 3;
    public int shadowQuality { get; init; } = 1;
    public int antiAliasing { get; init; } = 1;
    public int anisoTropic { get; init; }

    public void Apply()
    {
        (TavroGameData.Resolution.Value, TavroGameData.FPS.Value, TavroGameData.VsyncCount.Value) = (resolution, fps, vsyncCount);
        (TavroGameData.Bloom.Value, TavroGameData.AO.Value, TavroGameData.EnhanceColor.Value) = (bloom, ambientOcclusion, enhanceColor);
        (TavroGameData.GrassDensity.Value, TavroGameData.TextureQuality.Value, TavroGameData.ShadowQuality.Value) = (grassDensity, textureQuality, shadowQuality);
        (TavroGameData.AntiAliasing.Value, TavroGameData.AnisoTropic.Value) = (antiAliasing, anisoTropic);
    }
}
