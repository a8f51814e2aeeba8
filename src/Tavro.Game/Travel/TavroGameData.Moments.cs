using Tavro.Engine;

namespace Tavro.Game;

/// <summary>What is going on at the moment, for whoever has to wait for it.</summary>
public static partial class TavroGameData
{
    /// <summary>A scene change is under way, or a level is still being made.</summary>
    public static bool IsIslandGeneratingAndTransitioning() =>
        TavroLoadingScreenController.core is { } screen && (screen.IsLoading || screen.IsTransitioning)
            || TavroDungeonMgr.core is { IsDungeonLoadComplete: false };

    /// <summary>A story has taken the players' keys: nobody hurts them, and what would run out waits.</summary>
    public static bool IsEventPlaying() => TavroGameEventMgr.core is { IsPlaying: true };

    /// <summary>The players are being brought home: to bed, or because they have fallen. A night is before them, until they have woken up.</summary>
    public static bool IsGoingHome => CurrentTeleportToHomeType != TGC.TeleportToHomeType.Default;

    /// <summary>The picture is open, and no scene has it: now players are told what they got, began and achieved. Whatever comes earlier waits.</summary>
    public static bool IsTimeForNews() => !IsEventPlaying() && !IsIslandGeneratingAndTransitioning();

    /// <summary>Signs hang over people and things while somebody plays: in a scene they would lie beside the faces.</summary>
    public static bool AreSignsShown => !IsEventPlaying() && TavroMainController.core is { IsPlayerSleeping: false };

    private static Clock Clock => GameLoop.Current.Clock;

    public static void StopTimeScale() => Clock.Scale = 0;

    /// <summary>Goes on, unless something else still holds it up.</summary>
    public static void ResetTimeScale()
    {
        if (!TavroGameState.gamePaused)
            Clock.Scale = 1;
    }
}
