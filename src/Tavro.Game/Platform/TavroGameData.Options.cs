/*
 * Holds the player's options as shared static objects, beside the tables that give their indices a
 * meaning. TavroGameOption loads them through the Options list, turns Value into engine settings
 * and writes back what has changed. Options such as FPS or Resolution store a place in a table and
 * not the quantity, so reordering a table, or inserting before its end, changes what saved choices
 * mean.
 */
namespace Tavro.Game;

/// <summary>What players can choose in the options, and between what.</summary>
public static partial class TavroGameData
{
    /// <summary>
    /// The first argument becomes part of the stored key, here "GameOption.CurrentLanguage"; after
    /// a renaming, what players saved under the old key is no longer read.
    /// </summary>
    public static readonly Option<int> Language = new("CurrentLanguage", 0);
    public static readonly Option<int> FPS = new("FPS", 2);
    /// <summary>
    /// Has no entry among TavroGameOption's effects, so Apply does nothing for it; GetUIScaleFloat
    /// reads the value at each call.
    /// </summary>
    public static readonly Option<int> UIScale = new("UIScale", 1);
    public static readonly Option<bool> DamageDisplay = new("DamageDisplay", true);
    public static readonly Option<int> ScreenShake = new("ScreenShake", 4);
    public static readonly Option<bool> HitEffect = new("HitEffect", true);
    public static readonly Option<bool> CriticalEffect = new("CriticalEffect", true);
    public static readonly Option<bool> CombatArrow = new("CombatArrow", true);
    /// <summary>
    /// Index 1 means 720 lines, cut to the room on the display. The first-run check on phones also
    /// looks for this key, and leaves the settings alone if it is stored.
    /// </summary>
    public static readonly Option<int> Resolution = new("ResolutionScreen", 1);
    public static readonly Option<bool> FullScreen = new("FullScreen", true);
    /// <summary>
    /// Full screen subtracts 1 before choosing among Borderless, Maximized and Exclusive, so 1 is
    /// Borderless. Windowed play ignores it.
    /// </summary>
    public static readonly Option<int> FullScreenMode = new("FullScreenMode", 1);
    public static readonly Option<int> VsyncCount = new("VSyncCount", 1);
    public static readonly Option<float> Brightness = new("Brightness", 100);
    public static readonly Option<bool> Bloom = new("Bloom", true);
    public static readonly Option<bool> AO = new("AO", true);
    public static readonly Option<bool> EyeAdaptation = new("EyeAdaptation", false);
    public static readonly Option<bool> Fog = new("Fog", true);
    public static readonly Option<bool> EnhanceColor = new("EnhanceColor", true);
    public static readonly Option<int> GrassDensity = new("GrassDensity", 3);
    public static readonly Option<int> TextureQuality = new("TextureQuality", 3);
    public static readonly Option<int> ShadowQuality = new("ShadowQuality", 2);
    public static readonly Option<int> AntiAliasing = new("AntiAliasing", 2);
    public static readonly Option<int> AnisoTropic = new("AnisoTropic", 0);
    /// <summary>
    /// Volumes are percentages, divided by 100 when applied: 80 for the music becomes 0.8.
    /// </summary>
    public static readonly Option<float> MasterVolume = new("MasterVolume", 100);
    public static readonly Option<float> MusicVolume = new("MusicVolume", 80);
    public static readonly Option<float> SFXVolume = new("SFXVolume", 100);
    public static readonly Option<float> AmbientVolume = new("AmbientVolume", 100);
    public static readonly Option<float> VoiceoverVolume = new("VoiceoverVolume", 100);
    public static readonly Option<bool> FootStepSound = new("FootStepSound", true);
    public static readonly Option<bool> DialogueTypingSound = new("DialogueTypingSound", true);

    /// <summary>On gamepads confirm and back change places.</summary>
    public static readonly Option<bool> swapEnterButtonMode = new("SwapEnterButton", false);

    /// <summary>Cards explain the keys.</summary>
    public static readonly Option<bool> gameTutorial = new("gameTutorial", true);

    /// <summary>
    /// Static fields are initialised in the order of the text, so this list must stay below the
    /// options it names, or it would hold nulls. A new option has to be added here too, or loading,
    /// applying at the start and SaveAll pass it by.
    /// </summary>
    public static IReadOnlyList<IOption> Options { get; } =
    [
        Language, FPS, UIScale, DamageDisplay, ScreenShake, HitEffect, CriticalEffect,
        CombatArrow, Resolution, FullScreen, FullScreenMode, VsyncCount, Brightness,
        Bloom, AO, EyeAdaptation, Fog, EnhanceColor, GrassDensity, TextureQuality, ShadowQuality, AntiAliasing, AnisoTropic,
        MasterVolume, MusicVolume, SFXVolume, AmbientVolume, VoiceoverVolume, FootStepSound, DialogueTypingSound, gameTutorial, swapEnterButtonMode,
    ];

    /// <summary>By the option's index; -1 is as fast as the platform likes.</summary>
    public static readonly int[] fps = [-1, 30, 60, 120];

    /// <summary>In percent.</summary>
    public static readonly float[] ScreenShakes = [0, 25, 50, 75, 100];

    public static readonly string[] UIScaleNames = ["Small", "Normal", "Large"];
    public static readonly float[] UIScales = [1, 2.5f, 4];

    /// <summary>Lines of the window, and in full screen those of the world. There the last one is as sharp as the display.</summary>
    public static readonly int[] MobileResolutions = [540, 720, 900, 1080];

    /// <summary>
    /// In full screen a lower index limits the renderer to the chosen lines; this one, now 3, lifts
    /// the limit.
    /// </summary>
    public static int SharpestResolution => MobileResolutions.Length - 1;

    public static readonly string[] VSyncNames = ["OFF", "Always", "Half"];
    public static readonly string[] QualityNames = ["Low", "Medium", "High", "VeryHigh"];
    /// <summary>
    /// Same order as the ShadowQuality values listed in ApplyQuality; change both together.
    /// </summary>
    public static readonly string[] ShadowQualityNames = ["OFF", "Low", "High", "VeryHigh"];
    /// <summary>
    /// ApplyQuality turns these places into render scales 1, 1.5, 2 and 2, so the last two look
    /// alike.
    /// </summary>
    public static readonly string[] AntiAliasingNames = ["X0", "X2", "X4", "X8"];
    public static readonly string[] AnisotropicNames = ["Disable", "Enable", "ForceEnable"];
    public static readonly string[] FullScreenModeNames = ["OFF", "Default", "Maximized", "Exclusive"];

    /// <summary>By the option's index: the code of its texts, its name, and what it calls itself.</summary>
    public static readonly (string ID, string Name, string Display)[] Languages =
    [
        ("EN", "English", "English"), ("DE", "German", "Deutsch"), ("ES", "Spanish", "Español"), ("RU", "Russian", "Русский"),
        ("FR", "French", "Français"), ("ID", "Indonesian", "Bahasa Indonesia"), ("JA", "Japanese", "日本語"), ("ZH", "Simplified Chinese", "简体中文"),
        ("ZH-HANT", "Traditional Chinese", "繁體中文"), ("KO", "Korean", "한국어"), ("BR", "Portuguese/Brazil", "Português (Brasil)"), ("IT", "Italian", "Italiano"),
    ];

    public static float GetUIScaleFloat() => Choose(UIScales, UIScale);
}
