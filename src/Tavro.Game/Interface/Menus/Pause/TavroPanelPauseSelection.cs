/*
 * Shows the entries of the pause and carries out the chosen one. Each entry first asks IsChosen,
 * which turns it away while the menu still refuses to close. Resume and options then act at once,
 * while the two ways out of the game share Ask, which puts a question first and leaves only when
 * it is confirmed.
 */
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>To go on, to set something right, or to leave.</summary>
public sealed class TavroPanelPauseSelection(TavroMenu menu) : TavroMenuPanel
{
    private TavroTextSelectionHighlightList _entries = null!;

    public override (string, string)[]? Hints => null;

    protected override Widget Layout()
    {
        // Quitting must stay the last entry, because all[..^1] drops whatever stands last:
        // platforms other than Default get the first three of these four.
        ReadOnlySpan<(string, Action)> all =
            [("Menu/Resume", Resume), ("Menu/Options", OpenOptions), ("Menu/BackToTitle", AskForTitle), ("Menu/QuitGame", AskForExit)];
        // A phone or a console ends games by itself.
        _entries = new(PlatformDefinitionSO.Current.platform == TGC.Platform.Default ? all : all[..^1]);
        return new Column { Gap = 20, Children = { new IconView("headTeapot", 130) { Self = Place.Center }, _entries } };
    }

    public override void Opened()
    {
        _entries.player = player;
        _entries.Select(0);
        HintLine.Show(player, ("Select", "Select"), ("Back", "BackClose"));
    }

    public override void Update()
    {
        if (player.baseInput.KeyReleased("OpenPauseMenu"))
            menu.DeactivateFromBackButton();
    }

    private void Resume()
    {
        if (IsChosen())
            menu.Deactivate();
    }

    private void OpenOptions()
    {
        if (!IsChosen())
            return;
        // The pause closes before the options open, so that the two menus are not up together for
        // the same player.
        menu.Deactivate();
        TavroMenuGameOptions.core?.Activate(player);
    }

    private void AskForTitle() => Ask("Notification/BackToTitleScreen", "General/NO", TavroGameFlow.BackToTitleScreen);
    private void AskForExit() => Ask("Notification/ExitGameConfirmation", "General/Later", TavroGameFlow.ExitGame);

    private void Ask(string question, string no, Action leave)
    {
        if (IsChosen())
            TavroDialogController.core?.AddDialog(TavroDialog.DialogType.Confirm, question, player, new("General/OK", Leave),
                TavroDialog.Answer.No(no), TavroDialog.ButtonSelectionMode.Right);

        // Runs on the answer, not on the press of the entry. The pause is closed first, and leave
        // comes last because it takes the game away.
        void Leave()
        {
            TavroAudioResources.Play(TavroAudioResources.ui_finalSelectionCue);
            menu.Deactivate();
            leave();
        }
    }

    /// <summary>The press that has opened the pause must not choose in it.</summary>
    private bool IsChosen()
    {
        if (menu.IsDisableDeactivate)
            return false;
        TavroAudioResources.Play(TavroAudioResources.ui_selectCue);
        return true;
    }
}
