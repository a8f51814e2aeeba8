using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Lies over a menu until it has its answer. The focus goes back to where it was.</summary>
public abstract class TavroMenuPanel : Widget
{
    private TavroGamePadUISelectionItem? _before;

    protected TavroMenuPanel(TavroPlayer player)
    {
        this.player = player;
        (At, Skin, Active, CatchesPointer) = (At.Fill, UIKit.PageShade, false, true);
    }

    protected TavroPlayer player { get; }

    protected void Open() => (_before, Active) = (player.gamepadUISelectionMgr.currentActiveItem, true);

    public void Close()
    {
        if (!Active)
            return;
        Active = false;
        _before?.Activate(_before.parentItem);
    }
}
