using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Between a game and the title: the game is taken down, and then the way is free.</summary>
public sealed class TavroGameBackToTitleScreenMgr : TavroBehaviour
{
    private const float Rest = 0.2f;

    private readonly Routine _leaving = new();

    protected override void OnStart()
    {
        if (TavroGamePersistentMgr.core is { } game)
            game.DestroyEverything(DestroyCompleteCallback);
        else
            DestroyCompleteCallback();
    }

    private void DestroyCompleteCallback() => _leaving.StartIfIdle(IELeave(), this, Phase.RealTime);

    private IEnumerator<Wait> IELeave()
    {
        yield return Wait.Seconds(Rest);
        TavroPlatformControllerMgr.core?.TakeSecondPlayerDevices();
        yield return Wait.Until(static () => TavroLoadingScreenController.core is { IsLoading: false });
        // A story that kept the picture dark is over too.
        TavroLoadingScreenController.core!.LockFadeOutTransition(locked: false, fullFadeIn: false);
        TavroLoadingScreenController.core.ExecuteLoading(new(TavroGameFlow.Title));
    }
}
