using Tavro.Engine;

namespace Tavro.Game;

/// <summary>What holds for the whole process: developer switches, versions, and the game being played.</summary>
public static partial class TavroGameData
{
    /// <summary>
    /// The newest form of save files that this build writes; it must not fall below any version that the reader asks for. docs/saves.md says when it grows.
    /// </summary>
    public const float Version = 1.03f;

    // Developer switches.
    public static bool cheatON, disableAutoRunEvent, StopTime, unlimitedHP, unlimitedMana,
        unlimitedStamina, noSkillCooldown, steersSkillArea, freeShoping, showEventLogs;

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

    /// <summary>Two share the screen, and so the room for all that is on it.</summary>
    public static bool IsForTwo => TOTAL_PLAYER > 1;

    public static bool PVP_MODE_ACTIVE;

    /// <summary>Why the players are being brought home, by which they wake up more or less well; Default while they are not.</summary>
    public static TGC.TeleportToHomeType CurrentTeleportToHomeType;

    /// <summary>A stored index may be from another version, or from a damaged file.</summary>
    public static T Choose<T>(IReadOnlyList<T> values, int index) => values[Math.Clamp(index, 0, values.Count - 1)];

    /// <summary>As the process begins. Each game that is opened in it calls this: it has neither the switches nor the options of the last one.</summary>
    public static void Restart()
    {
        cheatON = false;
        disableAutoRunEvent = false;
        StopTime = false;
        unlimitedHP = false;
        unlimitedMana = false;
        unlimitedStamina = false;
        noSkillCooldown = false;
        steersSkillArea = false;
        freeShoping = false;
        showEventLogs = false;
        hasShownPressAnyKeyAtTitleScreen = false;
        hasShownLanguagesAtTitleScreen = false;
        PVP_MODE_ACTIVE = false;
        (GAME_VERSION, GAME_SAVEDATA_VERSION) = (Version, 0);
        CurrentSaveSlotIndex = 0;
        CurrentSaveSlotID = DefaultSaveSlotID;
        TOTAL_PLAYER = -1;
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
