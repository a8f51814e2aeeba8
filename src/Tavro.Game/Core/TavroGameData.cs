using Tavro.Engine;

namespace Tavro.Game;

/// <summary>What holds for the whole process: developer switches, versions, the game being played, and the player's options.</summary>
public static partial class TavroGameData
{
    /// <summary>The newest form of save files that this build writes; it must not fall below any version that the reader asks for. docs/saves.md says when it grows.</summary>
    public const float Version = 1.02f;

    // Developer switches.
    public static bool cheatON, disableAutoRunEvent, StopTime, unlimitedHP, unlimitedMana, unlimitedStamina, noSkillCooldown, steersSkillArea, freeShoping, showEventLogs;

    /// <summary>The framework's own lines reach the log.</summary>
    public static bool showLogs
    {
        get => Log.Level == LogLevel.Info;
        set => Log.Level = value ? LogLevel.Info : LogLevel.Warning;
    }

    /// <summary>What the title does once a run.</summary>
    public static bool hasShownPressAnyKeyAtTitleScreen, hasShownLanguagesAtTitleScreen;

    public static float GAME_VERSION = Version;
    public static string GAME_VERSION_CODE = "Ver. 1.0";

    /// <summary>That of the save file read last.</summary>
    public static float GAME_SAVEDATA_VERSION;

    public const string DefaultSaveSlotID = "00000000";
    public static int CurrentSaveSlotIndex;
    public static string CurrentSaveSlotID = DefaultSaveSlotID;

    /// <summary>Local players; -1 until the title has asked.</summary>
    public static int TOTAL_PLAYER = -1;
    public static bool PVP_MODE_ACTIVE;

    /// <summary>Why the players were last sent home: it decides how well they wake up.</summary>
    public static TGC.TeleportToHomeType CurrentTeleportToHomeType;

    public static readonly Option<int> Language = new("CurrentLanguage", 0);
    public static readonly Option<int> FPS = new("FPS", 2);
    public static readonly Option<int> UIScale = new("UIScale", 1);
    public static readonly Option<bool> DamageDisplay = new("DamageDisplay", true);
    public static readonly Option<int> ScreenShake = new("ScreenShake", 4);
    public static readonly Option<bool> HitEffect = new("HitEffect", true);
    public static readonly Option<bool> CriticalEffect = new("CriticalEffect", true);
    public static readonly Option<bool> CombatArrow = new("CombatArrow", true);
    public static readonly Option<int> Resolution = new("ResolutionScreen", 1);
    public static readonly Option<bool> FullScreen = new("FullScreen", false);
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

    public static IReadOnlyList<IOption> Options { get; } =
    [
        Language, FPS, UIScale, DamageDisplay, ScreenShake, HitEffect, CriticalEffect, CombatArrow, Resolution, FullScreen, FullScreenMode, VsyncCount, Brightness,
        Bloom, AO, EyeAdaptation, Fog, EnhanceColor, GrassDensity, TextureQuality, ShadowQuality, AntiAliasing, AnisoTropic,
        MasterVolume, MusicVolume, SFXVolume, AmbientVolume, VoiceoverVolume, FootStepSound, DialogueTypingSound, gameTutorial, swapEnterButtonMode,
    ];

    /// <summary>By the option's index; -1 is as fast as the platform likes.</summary>
    public static readonly int[] fps = [-1, 30, 60, 120];

    /// <summary>In percent.</summary>
    public static readonly float[] ScreenShakes = [0, 25, 50, 75, 100];

    public static readonly string[] UIScaleNames = ["Small", "Normal", "Large"];
    public static readonly float[] UIScales = [1, 2.5f, 4];

    /// <summary>Lines of the window.</summary>
    public static readonly int[] MobileResolutions = [540, 720, 900, 1080];

    public static readonly string[] VSyncNames = ["OFF", "Always", "Half"];
    public static readonly string[] QualityNames = ["Low", "Medium", "High", "VeryHigh"];
    public static readonly string[] ShadowQualityNames = ["OFF", "Low", "High", "VeryHigh"];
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

    private static Clock Clock => GameLoop.Current.Clock;

    /// <summary>A scene change is under way, or a level is still being made.</summary>
    public static bool IsIslandGeneratingAndTransitioning() =>
        TavroLoadingScreenController.core is { } screen && (screen.IsLoading || screen.IsTransitioning) || TavroDungeonMgr.core is { IsDungeonLoadComplete: false };

    /// <summary>A story has taken the players' keys: nobody hurts them, and what would run out waits.</summary>
    public static bool IsEventPlaying() => TavroGameEventMgr.core is { IsPlaying: true };

    /// <summary>The picture is open, and no scene has it: now players are told what they got, began and achieved. Whatever comes earlier waits.</summary>
    public static bool IsTimeForNews() => !IsEventPlaying() && !IsIslandGeneratingAndTransitioning();

    /// <summary>Signs hang over people and things while somebody plays: in a scene they would lie beside the faces.</summary>
    public static bool AreSignsShown => !IsEventPlaying() && TavroMainController.core is { IsPlayerSleeping: false };

    /// <summary>A stored index may be from another version, or from a damaged file.</summary>
    public static T Choose<T>(IReadOnlyList<T> values, int index) => values[Math.Clamp(index, 0, values.Count - 1)];

    public static float GetUIScaleFloat() => Choose(UIScales, UIScale);

    public static void StopTimeScale() => Clock.Scale = 0;

    /// <summary>Goes on, unless something else still holds it up.</summary>
    public static void ResetTimeScale()
    {
        if (!TavroGameState.gamePaused)
            Clock.Scale = 1;
    }

    /// <summary>As the process begins; a second game in it keeps what the first has set.</summary>
    public static void Restart()
    {
        cheatON = disableAutoRunEvent = StopTime = unlimitedHP = unlimitedMana = unlimitedStamina = noSkillCooldown = steersSkillArea = freeShoping = showEventLogs = false;
        hasShownPressAnyKeyAtTitleScreen = hasShownLanguagesAtTitleScreen = PVP_MODE_ACTIVE = false;
        (GAME_VERSION, GAME_SAVEDATA_VERSION) = (Version, 0);
        (CurrentSaveSlotIndex, CurrentSaveSlotID, TOTAL_PLAYER) = (0, DefaultSaveSlotID, -1);
        CurrentTeleportToHomeType = TGC.TeleportToHomeType.Default;
        foreach (var option in Options)
            option.Reset();
    }

    /// <summary>Experience for the next level.</summary>
    public static int GetEXPToLevel(int level) => BaseEXP(level) * 6;

    public static int GetEXPToLevelPlayer(int level) => BaseEXP(level) * 10;

    public static float GetEXPMonster(int level, int totalMonsterInMap) =>
        MathF.Round(GetEXPToLevel(level) / (level * 2.2f) / totalMonsterInMap, MidpointRounding.ToEven);

    private static int BaseEXP(int level) => (int)MathF.Round(2 * level + 0.06f * level * level * level + 1.3f * level * level, MidpointRounding.ToEven);
}
