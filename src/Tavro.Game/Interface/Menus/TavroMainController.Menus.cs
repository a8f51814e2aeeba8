namespace Tavro.Game;

/// <summary>What players open without a thing of the world.</summary>
public sealed partial class TavroMainController
{
    public void ShowGamePauseSelectionUI(TavroPlayer player) => TavroUIGamePauseSelection.core?.Activate(player);
    public void ShowWorldMapUI(TavroPlayer player) => TavroMenuAdvanceWorldMap.core?.Activate(player);

    // Whoever plays with the mouse clicks on what he sees.
    public static void ShowQuestUIByMouseClick() => ShowPageByMouseClick(TavroMenuGameCore.Menu.Quest);
    public static void ShowWorldMapUIbyMouseClick() => ShowPageByMouseClick(TavroMenuGameCore.Menu.WorldMap);

    private static void ShowPageByMouseClick(TavroMenuGameCore.Menu page)
    {
        if (Save.Controls.controlMenuUsage)
            Players.players.Find(static player => player.baseInput.HasKeyboardMouse
                && player.gameGlobalInput.IsActionKeyEnabled && player.character?.IsImmobilized() == false)
                ?.SetActivePlayerMenu<TavroMenuGameCore>(menu => menu.startMenu = page);
    }
}
