using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A tab: its picture, and while it is chosen its name.</summary>
public sealed class TavroTabCoreMenu : Row
{
    private readonly Label _name;
    private readonly bool _isSmall;

    /// <param name="isSmall">It stands on a page, not on a window.</param>
    public TavroTabCoreMenu(string term, string icon, bool isSmall)
    {
        _isSmall = isSmall;
        _name = new(term, isSmall ? 21 : 27) { Weight = Weight.Title };
        (H, Gap, Pad, CatchesPointer) = (isSmall ? 46 : 64, 10, isSmall ? new(14, 3) : new(18, 6), true);
        Children.Add([new IconView(icon, isSmall ? 30 : 42), _name]);
    }

    public void Select(bool isOn)
    {
        (Skin, HotSkin) = _isSmall
            ? (isOn ? UIKit.CardHot : Sheet.Chip, isOn ? null : UIKit.CardHot)
            : (isOn ? UIKit.TabOn : UIKit.Tab, isOn ? null : UIKit.TabOn);
        _name.Active = isOn;
    }
}
