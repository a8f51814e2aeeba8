/*
 * Runs the night as one routine, started with the scene: the night is spent, the game saved, and
 * the home island loaded. The result of the save only decides which notification appears on
 * arrival; a failed save does not stop the journey. A selected save and a main controller must
 * already exist.
 */
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Between evening and morning: everybody wakes, the game is saved, and the way leads home.</summary>
public sealed class TavroGameNextDayTransitionMgr : TavroBehaviour
{
    private readonly Routine _night = new();

    protected override void OnStart() => _night.Start(IENight(), this, Phase.RealTime);

    /// <summary>Where the players last went to bed, if there is such a place.</summary>
    public static SOIslandData GetHome(TavroSavePlayer save) =>
        SOGameDatabase.core.GetIslandData(save.previousSleepIslandID) ?? SOGameConfig.core.defaultHomeIslandData!;

    private IEnumerator<Wait> IENight()
    {
        var (save, main) = (TavroUserData.GetSelectedPlayerData()!, TavroMainController.core!);
        var home = GetHome(save);
        main.StayAsleep();
        // Must come before the save, or the file would hold the evening instead of the spent
        // night.
        main.SpendNight();
        yield return Wait.Seconds(0.25f);

        // Null means that no answer has come yet; true and false both end the wait below.
        bool? isSaved = null;
        save.SavePlayerPersistentData(isANewFile: false, (success, _) => isSaved = success, saveToCloud: true);
        yield return Wait.Until(() => isSaved != null);
        yield return Wait.Seconds(0.25f);
        // Picked now but shown only when loading has completed, so a later failure cannot change
        // the reason given.
        string term = isSaved == true ? "Notification/SaveDataComplete" : TavroSaveFailure.Last;
        string icon = isSaved == true ? TavroGameplayResources.notif_saveSprite : TavroGameplayResources.notif_exclamationRedSprite;

        yield return Wait.Until(static () => TavroLoadingScreenController.core is { IsLoading: false });
        var loading = TavroLoadingScreenController.core!;
        // Registered before loading starts, so the signal cannot be missed. The players get up
        // once the scene is loaded; being ready for the day waits for Completed.
        loading.OnLoadSceneComplete.Once(main, static () => TavroPlayerController.core?.GetUp());
        loading.ExecuteLoading(new(home.scene)
        {
            Arrival = new(home), LoadFinishDelay = 0.15f, FadeOut = new(1, FinishDelay: 0), Completed = () =>
            {
                main.PlayerReadyForTheDay();
                main.RequestGlobalNotification(icon, GameLoop.Current.Terms.Translate(term), TavroAudioResources.ui_finalSelectionCue);
            },
        });
    }
}
