namespace Tavro.Game;

/// <summary>Says at the start which version is running: to the saves, to the title, and in the log.</summary>
public sealed class TavroGameVersionInit : TavroBehaviour
{
    /// <summary>Not below the newest form of saves, or they would not be read back whole.</summary>
    public float gameVersion { get; init; } = TavroGameData.Version;

    protected override void OnWake()
    {
        // Whoever works on the game wants to read everything; players only what went wrong.
        TavroGameData.showLogs |= TavroGameConfig.DeveloperMode;
        TavroGameData.GAME_VERSION = gameVersion;
        TavroGameData.GAME_VERSION_CODE = PlatformDefinitionSO.Current.gameVersionDefinitionSO.GetStoreVersionText();
    }
}
