using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Takes the running game down, piece by piece, and goes on to the title.</summary>
public sealed class TavroGameBackToTitleScreenMgr : TavroBehaviour
{
    private const float Each = 0.2f;

    private readonly Routine _leaving = new();

    protected override void OnStart() => _leaving.Start(IELeave(), this, Phase.RealTime);

    private IEnumerator<Wait> IELeave()
    {
        // The game's own objects, as the running game has named them; services stay. All of them rest before the first one goes.
        var leaving = TavroMainController.core?.persistentObject ?? [];
        foreach (var item in leaving)
            if (item.IsLive())
                item.Active = false;
        foreach (var item in leaving)
        {
            yield return Wait.Seconds(Each);
            item.Live()?.Destroy();
        }
        yield return Wait.Seconds(Each);
        TavroPlatformControllerMgr.core?.TakeSecondPlayerDevices();
        yield return Wait.Until(static () => TavroLoadingScreenController.core is { IsLoading: false });
        // A story that kept the picture dark is over too.
        TavroLoadingScreenController.core!.LockFadeOutTransition(locked: false, fullFadeIn: false);
        TavroLoadingScreenController.core.ExecuteLoading(new(TavroGameFlow.Title));
    }
}
