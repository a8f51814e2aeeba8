namespace Tavro.Game;

/// <summary>What holds up the game, for whoever counts a time of his own.</summary>
public static class TavroGameState
{
    /// <summary>A menu or a question has stopped the time, or something of the computer lies over the game.</summary>
    public static bool gamePaused => TavroMenu.IsTimeStopped || TavroDialogController.core is { IsTimeStopped: true } || TavroPlatformMainMgr.core is { IsOverlayShown: true };

    /// <summary>A story has the players' hands.</summary>
    public static bool unitPaused => TavroGameData.IsEventPlaying();

    public static bool IsGameAndUnitPaused() => gamePaused || unitPaused;
}
