/*
 * Carries one device tier's picture settings, mostly as list indices, and copies them into the
 * shared options. The bare defaults serve as the High tier; Low and Medium override some of them.
 */
namespace Tavro.Game;

/// <summary>How a phone draws the game until its player chooses for himself: places in the lists of the options.</summary>
public sealed record MobilePresetSettings
{
    public int resolution { get; init; } = 2;
    /// <summary>
    /// Index 2 picks 60 from TavroGameData.fps.
    /// </summary>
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

    /// <summary>
    /// Sets only Value, not Temp, so IsChanged becomes true wherever the preset differs, and the
    /// SaveChanges that follows writes just those options. No effect is run here.
    /// </summary>
    public void Apply()
    {
        TavroGameData.Resolution.Value = resolution;
        TavroGameData.FPS.Value = fps;
        TavroGameData.VsyncCount.Value = vsyncCount;
        TavroGameData.Bloom.Value = bloom;
        TavroGameData.AO.Value = ambientOcclusion;
        TavroGameData.EnhanceColor.Value = enhanceColor;
        TavroGameData.GrassDensity.Value = grassDensity;
        TavroGameData.TextureQuality.Value = textureQuality;
        TavroGameData.ShadowQuality.Value = shadowQuality;
        (TavroGameData.AntiAliasing.Value, TavroGameData.AnisoTropic.Value) = (antiAliasing, anisoTropic);
    }
}
