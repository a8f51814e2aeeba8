using Tavro.Engine;

namespace Tavro.Game;

/// <summary>The scenes between the islands, and how a game is kept when its players leave.</summary>
public static class TavroGameFlow
{
    public const string Splash = "Scene_Splash", Title = "Scene_TitleScreen", Initialization = "Scene_GameInitialization", NextDay = "Scene_NextDayTransition",
        BackToTitle = "Scene_BackToTitleScreen";

    /// <summary>
    /// Writes the game down for players who leave, at whatever moment: they find everything as they left it. A night that has begun is over when they come
    /// back.
    /// </summary>
    /// <returns>False when it could not be written.</returns>
    public static bool KeepGame()
    {
        TavroGameOption.SaveChanges(TavroGameData.Options);      // they may be open, at the title too
        if (TavroMainController.core is not { } main || TavroPlayerController.core is not { players.Count: > 0 } players)
            return true;
        players.LetGoOfEverything();
        KeepRecords();
        main.SpendNight();
        return TavroUserData.GetSelectedPlayerData()?.SaveNow() != false;
    }

    /// <summary>Writes the game down as it is now, and says so when that fails: who plays on can still make room.</summary>
    internal static void WriteGame()
    {
        KeepRecords();
        TavroUserData.GetSelectedPlayerData()?.BeginDailyObjectivesAnew();
        TavroUserData.GetSelectedPlayerData()?.SaveMeanwhile(static isWritten =>
        {
            if (!isWritten)
                TavroMainController.core?.RequestGlobalNotification(
                    TavroGameplayResources.notif_exclamationRedSprite,
                    GameLoop.Current.Terms.Translate(TavroSaveFailure.Last), TavroAudioResources.ui_invalidCue);
        });
    }

    private static void KeepRecords()
    {
        if (TavroWorldMgr.core is { IsActivated: true } world)
            world.KeepLoot();
        foreach (var character in TavroPlayerController.core?.Characters ?? [])
            character.KeepRecord();
    }

    /// <summary>From an island to the title; the game being played is taken down on the way.</summary>
    public static void BackToTitleScreen() => KeepAnd(Leave);

    /// <summary>Ends the program, however its players have asked for it.</summary>
    public static void ExitGame() => KeepAnd(GameLoop.Current.Window.Close);

    /// <summary>What could not be saved is given up only by the players themselves.</summary>
    private static void KeepAnd(Action leave)
    {
        if (KeepGame() || TavroDialogController.core?.AddDialog(TavroDialog.DialogType.Confirm, TavroSaveFailure.Last, null,
            new("General/LeaveAnyway", leave), new("General/Cancel"), TavroDialog.ButtonSelectionMode.Right) == null)
            leave();
    }

    private static void Leave()
    {
        if (TavroLoadingScreenController.core is not { } loading || !loading.ExecuteLoading(new(BackToTitle) { CleanTime = 1.1f, FadeIn = new(0.5f) }))
        {
            TavroGameData.ResetTimeScale();      // they are on a journey, and may ask again
            return;
        }
        TavroPlayerController.core?.DisableAllPlayerCharacter(hide: false);
        IslandMood.core?.Silence();
        loading.OnCleaningState.Once(loading, TavroWorldNews.GameLeft.Raise);
    }
}
