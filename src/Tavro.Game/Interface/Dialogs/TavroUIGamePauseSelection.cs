/*
 * Shows the pause menu with four entries and closes it again by entry or key. Resume and Options
 * close it at once; returning to the title and quitting first ask through a Confirm dialog, and
 * the menu stays open beneath until the answer is yes. While IsDisableDeactivate holds, the
 * entries do nothing.
 */
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>The pause: the world stands still until somebody chooses.</summary>
public sealed class TavroUIGamePauseSelection : TavroMenu
{
    private TavroTextSelectionHighlightList _entries = null!;

    public static TavroUIGamePauseSelection? core { get => field.Live(); internal set; }

    protected override float ClosingGuard => 0.5f;

    protected override Widget Body()
    {
        _entries = new(("Menu/Resume", Resume), ("Menu/Options", OpenOptions), ("Menu/BackToTitle", AskForTitle), ("Menu/QuitGame", AskForExit)) { Self = Place.Stretch };
        var window = UIKit.Window(UIKit.Title("Menu/Paused"), 560, _entries);
        window.At = At.Center;
        return window;
    }

    protected override void Opened()
    {
        // Handed over at each opening, because the player who opens the menu may differ; the
        // selection starts again at the first entry.
        _entries.player = player;
        _entries.Select(0);
        Hints.Show(player, ("Select", "Select"), ("Back", "BackClose"));
    }

    protected override void OnUpdate()
    {
        // WasActive also covers a dialog closed within this same step, so the key that closed it
        // does not close the pause as well. Without a player the comparison with true fails.
        if (player?.baseInput.KeyReleased("OpenPauseMenu") == true && TavroDialogController.core is not { WasActive: true })
            DeactivateFromBackButton();
    }

    private void Resume()
    {
        if (IsDisableDeactivate)
            return;
        TavroAudioResources.Play(TavroAudioResources.ui_selectCue);
        Deactivate();
    }

    private void OpenOptions()
    {
        if (IsDisableDeactivate)
            return;
        // Read before Deactivate, so that the options open for the same player whatever closing
        // does to it.
        var opener = player;
        TavroAudioResources.Play(TavroAudioResources.ui_selectCue);
        Deactivate();
        TavroMenuGameOptions.core?.Activate(opener);
    }

    private void AskForTitle() => Ask("Notification/BackToTitleScreen", "General/NO", BackToTitleScreen);
    private void AskForExit() => Ask("Notification/ExitGameConfirmation", "General/Later", ExitGame);

    /// <summary>
    /// Right puts the focus on the refusing button, so a hasty second press does not quit. The back
    /// key gives the same answer, with its cancel sound. If another player is already being asked,
    /// AddDialog shows nothing.
    /// </summary>
    private void Ask(string question, string no, Action yes)
    {
        if (IsDisableDeactivate)
            return;
        TavroAudioResources.Play(TavroAudioResources.ui_selectCue);
        TavroDialogController.core?.AddDialog(TavroDialog.DialogType.Confirm, question, player,
            new("General/OK", yes), new(no, static () => TavroAudioResources.Play(TavroAudioResources.ui_cancelCue)), TavroDialog.ButtonSelectionMode.Right);
    }

    /// <summary>
    /// Runs after the dialog has been removed, so only the menu is left to close before the window.
    /// </summary>
    private void ExitGame()
    {
        TavroAudioResources.Play(TavroAudioResources.ui_finalSelectionCue);
        Deactivate();
        GameLoop.Current.Window.Close();
    }

    private void BackToTitleScreen()
    {
        TavroAudioResources.Play(TavroAudioResources.ui_finalSelectionCue);
        Deactivate();
        TavroGameFlow.BackToTitleScreen();
    }
}
