namespace Tavro.Game;

/// <summary>What scenes of the story ask of the running game.</summary>
public sealed partial class TavroMainController
{
    /// <summary>Health, clock and everything else that always stands there. A scene has the picture for itself.</summary>
    public bool IsGameStaticUIShown { get; private set; } = true;

    public void HideGameStaticUI() => IsGameStaticUIShown = false;
    public void ShowGameStaticUI() => IsGameStaticUIShown = true;

    /// <summary>Closes whatever menus the players have open.</summary>
    public void DeactivatePlayerMenus()
    {
        foreach (var player in Players.players)
            player.activePlayerMenu?.Deactivate();
    }

    /// <summary>To bed at once, without being asked.</summary>
    public void GoToSleep(TavroInteractableObjectBed bed) => PlayerGoToSleep(bed);

    /// <summary>A scene has shown the whole night: only the morning is missing.</summary>
    public void EndNight()
    {
        Players.players[0].playerSaveData!.sleepCount++;
        Save.previousSleepIslandID = Save.currentIslandID;
        TeleportToHome(TGC.TeleportToHomeType.Sleep, delay: 0);
        IsPlayerSleeping = true;
    }
}
