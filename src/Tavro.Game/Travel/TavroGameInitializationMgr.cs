using System.Numerics;
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Turns the chosen slot into a running game: its file, the players, and the way to the island they were on.</summary>
public sealed class TavroGameInitializationMgr : TavroBehaviour
{
    private readonly Routine _starting = new();

    /// <summary>Makes the objects of a running game.</summary>
    public required Func<TavroMainController> MakeGame { get; init; }

    protected override void OnStart() => _starting.Start(IEInitialize(), this, Phase.RealTime);

    private IEnumerator<Wait> IEInitialize()
    {
        new TavroUserData().Init(TavroGameData.CurrentSaveSlotIndex, TavroGameData.CurrentSaveSlotID);
        yield return Wait.Frame;
        var save = TavroUserData.GetSelectedPlayerData()!;
        bool? isLoaded = null;
        save.LoadAndInitializeGameData(success => isLoaded = success);
        yield return Wait.Until(() => isLoaded != null);
        yield return Wait.Until(static () => TavroLoadingScreenController.core is { IsLoading: false });
        if (isLoaded == false)
        {
            ReturnToTitle();
            yield break;
        }

        yield return Wait.Seconds(0.25f);
        var main = MakeGame();
        main.Initialize();
        yield return Wait.Seconds(0.3f);
        TavroPlatformActivityMgr.core?.ResetActivityData();
        save.Story.SetGlobalSwitch(SOGameConfig.core.GAME_EVENT_GLOBALSWITCH, false);

        var config = SOGameConfig.core;
        var island = SOGameDatabase.core.GetIslandData(save.currentIslandID) ?? config.startingIslandData ?? config.defaultHomeIslandData!;
        TavroLoadingScreenController.core!.ExecuteLoading(new(island.scene)
        {
            Arrival = new(island, island.defaultSpawnDirection, StoredPlace(save, island)),
            Bar = (0.5f, 1), ShowsDisplay = true, LoadFinishDelay = 0.15f, FadeOut = new(1),
        });
    }

    /// <summary>Whoever comes back to his island finds himself where he was, unless it has been made anew since.</summary>
    private static Vector3? StoredPlace(TavroSavePlayer save, SOIslandData island) =>
        save.currentIslandID == island.id && island.islandType != TGC.IslandType.Dungeon
            && save.GetPlayerSaveData("P_0") is { } record && TavroPlayerController.HasPlace(record.currentPosition)
            ? record.currentPosition
            : null;

    /// <summary>The file stays as it is; the players hear why nothing happens.</summary>
    private static void ReturnToTitle()
    {
        var loading = TavroLoadingScreenController.core!;
        loading.ExecuteLoading(new(TavroGameFlow.Title) { Bar = (0.5f, 1), ShowsDisplay = true });
        loading.OnLoadSceneComplete.Once(
            null, () => loading.screenOverlay.OnFadeOutComplete.Once(null, static () => Routine.Run(IETell(), null, Phase.RealTime)));
    }

    private static IEnumerator<Wait> IETell()
    {
        yield return Wait.Frame;      // the title takes the focus for its buttons when its picture is open
        TavroDialogController.core?.AddDialog(TavroDialog.DialogType.Ok, TavroSaveFailure.Last, null, new("General/OK"));
    }
}
