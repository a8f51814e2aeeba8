namespace Tavro.Game;

/// <summary>What lies over the game or holds it up, for whoever has to wait for it.</summary>
public static class TavroGameState
{
    /// <summary>A menu or a question has stopped the time, or something of the computer lies over the game.</summary>
    public static bool gamePaused =>
        TavroMenu.IsTimeStopped || TavroDialogController.core is { IsTimeStopped: true } || TavroPlatformMainMgr.core is { IsOverlayShown: true };

    /// <summary>A story has the players' hands.</summary>
    public static bool unitPaused => TavroGameData.IsEventPlaying();

    /// <summary>A menu of the whole game is open.</summary>
    public static bool HasMenu => TavroMenu.IsExist;

    /// <summary>One of those is open, or a player's own.</summary>
    public static bool HasAnyMenu => HasMenu || TavroPlayerController.core is { PlayerHasActiveMenu: true };

    /// <summary>Somebody is asked something.</summary>
    public static bool IsAsking => TavroDialogController.core is { IsActive: true };

    /// <summary>One of both is there, or was when this step began: the players' keys mean that.</summary>
    public static bool WasCovered => TavroMenu.WasExisting || TavroDialogController.core is { WasActive: true };

    public static bool IsGameAndUnitPaused() => gamePaused || unitPaused;

    /// <summary>Open questions are answered with no, and menus close.</summary>
    public static void CloseAll()
    {
        TavroDialogController.core?.RefuseAll();
        foreach (var menu in TavroMenu.activeMenus.Reverse().ToList())
            menu.Deactivate();
    }
}
