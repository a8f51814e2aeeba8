using Tavro.Engine;

namespace Tavro.Game;

/// <summary>What lies over the game or holds it up, for whoever has to wait for it.</summary>
public static class TavroGameState
{
    private static readonly List<IOpenMenu> _menus = [];
    private static long _menuClosedAt = -1;

    /// <summary>A menu or a question has stopped the time, or something of the computer lies over the game.</summary>
    public static bool gamePaused => _menus.Exists(static menu => menu.StopsTime)
        || TavroDialogController.core is { IsTimeStopped: true } || TavroPlatformMainMgr.core is { IsOverlayShown: true };

    /// <summary>A story has the players' hands.</summary>
    public static bool unitPaused => TavroGameData.IsEventPlaying();

    /// <summary>Open menus of the whole game, on one stack: the newest lies above the others.</summary>
    public static IReadOnlyList<IOpenMenu> activeMenus => _menus;

    public static bool HasMenu => _menus.Count > 0;

    /// <summary>One of those is open, or a player's own.</summary>
    public static bool HasAnyMenu => HasMenu || TavroPlayerController.core is { PlayerHasActiveMenu: true };

    /// <summary>Somebody is asked something.</summary>
    public static bool IsAsking => TavroDialogController.core is { IsActive: true };

    /// <summary>A menu or a question is there, or was when this step began: the players' keys mean that.</summary>
    public static bool WasCovered => HasMenu || GameLoop.Current.Clock.Steps == _menuClosedAt || TavroDialogController.core is { WasActive: true };

    public static bool IsGameAndUnitPaused() => gamePaused || unitPaused;

    internal static void Opened(IOpenMenu menu) => _menus.Add(menu);

    /// <summary>False when it was not open.</summary>
    internal static bool Closed(IOpenMenu menu)
    {
        if (!_menus.Remove(menu))
            return false;
        _menuClosedAt = GameLoop.Current.Clock.Steps;
        return true;
    }

    /// <summary>It will not come again: the next game counts its steps anew.</summary>
    internal static void Forget(IOpenMenu menu)
    {
        _menus.Remove(menu);
        _menuClosedAt = -1;
    }

    /// <summary>Open questions are answered with no, and menus close.</summary>
    public static void CloseAll()
    {
        TavroDialogController.core?.RefuseAll();
        foreach (var menu in _menus.AsEnumerable().Reverse().ToList())
            menu.Deactivate();
    }
}
