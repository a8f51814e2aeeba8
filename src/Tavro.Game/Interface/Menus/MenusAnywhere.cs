/*
 * Hangs the opening of menus on the player and on the main controller as extension members. The
 * pause and world map calls hand the player to a shared core, and do nothing while there is none.
 * The mouse calls take no player: they look for one themselves and set the start page of his game
 * menu.
 */
namespace Tavro.Game;

/// <summary>What players see and open without a thing of the world.</summary>
public static class MenusAnywhere
{
    extension(TavroPlayer player)
    {
        public TavroUIPlayerHUD? uiPlayerHUD => player.Find<TavroPlayerInterface>()?.Hud;
    }

    extension(TavroMainController controller)
    {
        public void ShowGamePauseSelectionUI(TavroPlayer player) => TavroUIGamePauseSelection.core?.Activate(player);
        public void ShowWorldMapUI(TavroPlayer player) => TavroMenuAdvanceWorldMap.core?.Activate(player);
    }

    extension(TavroMainController)
    {
        // Whoever plays with the mouse clicks on what he sees.
        public static void ShowQuestUIByMouseClick() => ShowPageByMouseClick(TavroMenuGameCore.Menu.Quest);
        public static void ShowWorldMapUIbyMouseClick() => ShowPageByMouseClick(TavroMenuGameCore.Menu.WorldMap);
    }

    private static void ShowPageByMouseClick(TavroMenuGameCore.Menu page)
    {
        // Only the first player who passes every test gets the menu. Comparing with false also
        // refuses somebody without a character, since null is not false.
        if (TavroUserData.GetSelectedPlayerData() is { Controls.controlMenuUsage: true })
            TavroPlayerController.core?.players.Find(static player => player.baseInput.HasKeyboardMouse
                && player.gameGlobalInput.IsActionKeyEnabled && player.character?.IsImmobilized() == false)
                ?.SetActivePlayerMenu<TavroMenuGameCore>(menu => menu.startMenu = page);
    }
}
