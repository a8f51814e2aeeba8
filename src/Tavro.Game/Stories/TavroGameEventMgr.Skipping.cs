namespace Tavro.Game;

/// <summary>Scenes that somebody has seen before can be left.</summary>
public sealed partial class TavroGameEventMgr
{
    private SceneItem _skipsTo;
    private bool _isSkippable;

    /// <param name="teleporter">The way that is taken instead; none stays here.</param>
    public void ActivateSkipEvent(SceneItem teleporter)
    {
        _skipsTo = teleporter;
        _isSkippable = true;
        TavroWorldNews.SkipOffered.Raise(InteractedPlayer);
    }

    public void DeactivateSkipEvent()
    {
        if (_isSkippable)
            TavroWorldNews.SkipOffered.Raise(null);
        _isSkippable = false;
    }

    /// <summary>Ends the scene that is played, with all that it has begun, and gives control back.</summary>
    public void SkipTutorial()
    {
        currentActiveFlowchart?.StopAll();
        _running.Clear();
        RestorePicture();
        DeactivateEvent();
    }

    /// <summary>Asks first.</summary>
    public void OnConfirmSkipTutorial()
    {
        TavroAudioResources.Play(TavroAudioResources.ui_selectCue);
        TavroDialogController.core?.AddDialog(
            TavroDialog.DialogType.Confirm, "Story/skip_tutorial", InteractedPlayer, new("General/Skip", SkipTutorial), new("General/Cancel"));
    }

    /// <summary>Asks whether anybody still wants to be told which key does what.</summary>
    public void OnConfirmHideTutorial(TavroPlayer player)
    {
        TavroAudioResources.Play(TavroAudioResources.ui_selectCue);
        TavroDialogController.core?.AddDialog(
            TavroDialog.DialogType.Confirm, "Story/disable_tutorial", player, new("Story/disable", HideTutorial), new("General/Cancel"));
    }

    private static void HideTutorial()
    {
        TavroGameData.gameTutorial.Value = false;
        TavroGameData.gameTutorial.Keep();
        TavroWorldNews.Understood.Raise((null, null));
    }

    /// <summary>A player has held the key for it. What the scene does not allow is not done.</summary>
    public void SkipEvent()
    {
        if (!_isSkippable)
            return;
        DeactivateSkipEvent();
        var portal = _skipsTo.IsNamed ? _skipsTo.Find<TavroIslandTeleporter>() : null;
        SkipTutorial();
        portal?.TeleportToScene();
    }

    /// <summary>What a scene that was broken off has left standing: what lies over the picture, a strange view, its own music.</summary>
    private void RestorePicture()
    {
        TavroWorldNews.SceneBrokenOff.Raise();
        if (TavroLoadingScreenController.core is { IsLoading: false } screen)
        {
            if (screen.IsFadeOutLocked)
                screen.LockFadeOutTransition(locked: false, fullFadeIn: false);      // or nobody would see the next island
            if (screen.screenOverlay.IsCovered)
                screen.screenOverlay.FadeOutOverlay(new(0.5f, FinishDelay: 0));
        }
        TavroCameraOrbitImproved.core?.SwitchCamRigDefaultCamera(1);
        StopVoice(immediately: false);
        IslandMood.core?.UseSky(null);
        IslandMood.core?.ResumeIslandMusic();
    }
}
