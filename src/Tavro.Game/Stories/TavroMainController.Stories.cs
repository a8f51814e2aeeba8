using System.Numerics;

namespace Tavro.Game;

/// <summary>What scenes of the story ask of the running game.</summary>
public sealed partial class TavroMainController
{
    /// <summary>Health, clock and everything else that always stands there. A scene has the picture for itself.</summary>
    public bool IsGameStaticUIShown { get; private set; } = true;

    public void HideGameStaticUI() => IsGameStaticUIShown = false;
    public void ShowGameStaticUI() => IsGameStaticUIShown = true;

    /// <summary>Closes whatever menus the players have open. They listen, and put their weapons away for it.</summary>
    public void DeactivatePlayerMenus()
    {
        foreach (var player in Players.players)
        {
            player.CloseMenu();
            player.character?.equipment.SheathWeapon();
        }
    }

    /// <summary>To bed at once, without being asked: the scene has shown how they get there.</summary>
    public void GoToSleepWithoutAnimation()
    {
        PlayerGoToSleep(bed: null);
        IslandMood.core?.Silence();
    }

    /// <summary>Lays the players down in a bed, side by side: they sleep while a scene goes on around them.</summary>
    public void PutToBed(TavroInteractableSpawnedObjectBed bed)
    {
        const float Apart = 0.62f;
        float aside = -Apart * (Players.Characters.Count() - 1) / 2;
        foreach (var sleeper in Players.Characters)
        {
            sleeper.Disable(hide: false);
            sleeper.Walker.CanMove = false;
            sleeper.characterSkin.HideShadow();
            sleeper.Object.Position = bed.Object.ToWorld(bed.sleepPlace + new Vector3(aside, 0, 0));
            FallAsleep(sleeper, bed);
            aside += Apart;
        }
    }

    /// <summary>A scene has shown the whole night: only the morning is missing.</summary>
    public void EndNight()
    {
        Players.players[0].playerSaveData!.sleepCount++;
        Save.previousSleepIslandID = Save.currentIslandID;
        TeleportToHome(TGC.TeleportToHomeType.Sleep, delay: 0);
        IsPlayerSleeping = true;
        // The scene that ends here has given everything back. Nobody gets up yet, and nothing comes up, while it gets dark.
        HideGameStaticUI();
        foreach (var sleeper in Players.Characters)
        {
            sleeper.Disable(hide: false);
            sleeper.Walker.CanMove = false;
        }
    }
}
