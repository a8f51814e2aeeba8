using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>The frames around what each player has chosen, over all menus.</summary>
public sealed class TavroFocusFrames : TavroUIBehaviour
{
    protected override Widget Layout() => new Screen { Order = UIKit.FocusOrder, Children = { new FocusFrame(0), new FocusFrame(1) } };
}
