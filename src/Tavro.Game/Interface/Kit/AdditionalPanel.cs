using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Lies over a menu until it has its answer. The focus goes back to where it was.</summary>
public abstract class AdditionalPanel : Widget
{
    /// <summary>With these margins a shade covers all of the paper, up to the frame of the window.</summary>
    public static readonly Edges OverPage = new(-22, -18, -22, -8);

    private TavroGamePadUISelectionItem? _before;

    protected AdditionalPanel(TavroPlayer player)
    {
        this.player = player;
        (At, Skin, Margin, Active, CatchesPointer) = (At.Fill, Theme.PageShade, OverPage, false, true);
    }

    protected TavroPlayer player { get; }

    protected void Open()
    {
        _before = player.gamepadUISelectionMgr.currentActiveItem;
        Active = true;
    }

    public void Close()
    {
        if (!Active)
            return;
        Active = false;
        _before?.Activate(_before.parentItem);
    }
}
