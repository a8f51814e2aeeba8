using Tavro.Engine;

namespace Tavro.Game;

/// <summary>
/// Something of the computer lies over the game: a shop's window, a console's menu, or everything else while our own window is minimised. The world waits for
/// its players.
/// </summary>
public sealed class TavroPlatformMainMgr : TavroPlatformService<TavroPlatformMainMgr>
{
    public bool IsOverlayShown { get; private set; }

    protected override void OnWake()
    {
        base.OnWake();
        if (!IsCore)
            return;
        GameLoop.Current.Suspended.Add(this, isMinimized =>
        {
            if (isMinimized)
                ShowPlatformOverlay();
            else
                HidePlatformOverlay();
        });
    }

    public void ShowPlatformOverlay()
    {
        IsOverlayShown = true;
        TavroGameData.StopTimeScale();
        Tell();
    }

    public void HidePlatformOverlay()
    {
        IsOverlayShown = false;
        TavroGameData.ResetTimeScale();
        Tell();
    }
}
