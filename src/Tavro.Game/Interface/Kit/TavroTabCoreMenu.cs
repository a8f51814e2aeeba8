/*
 * Builds a row of icon and name once, after which Select alone switches it between the chosen and
 * the unchosen look. The constructor sets no skin, so the look is settled only by the first
 * Select, which TavroTabList makes for each tab whenever its page changes.
 */
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A tab: its picture, and while it is chosen its name.</summary>
public sealed class TavroTabCoreMenu : Row
{
    /// <summary>
    /// The inner line lies 3 inside the outer one, so its radius is 20 - 3 = 17 and the corners
    /// stay parallel.
    /// </summary>
    private static readonly Skin _closed = new(
        new Layer(Color.Hex(0xA66C3B), Color.Hex(0x8B5629)) { Radius = 20, Border = 3, Edge = Theme.WoodDeep, Grain = -0.35f },
        new Layer(Color.Clear) { Radius = 17, Inset = 3, Border = 2, Edge = Color.Hex(0xE0B07A, 110) });
    private static readonly Skin _open = new(
        new Layer(Color.Hex(0xFFF7E3), Color.Hex(0xFBEDCB)) { Radius = 20, Border = 3, Edge = Theme.WoodDeep },
        new Layer(Color.Clear) { Radius = 17, Inset = 3, Border = 2, Edge = Color.Hex(0xFFFFFF, 160) });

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

    /// <summary>
    /// An unchosen tab borrows the chosen look as its HotSkin; the chosen one needs none.
    /// </summary>
    public void Select(bool isOn)
    {
        (Skin, HotSkin) = _isSmall
            ? (isOn ? Theme.CardHot : Theme.Chip, isOn ? null : Theme.CardHot)
            : (isOn ? _open : _closed, isOn ? null : _open);
        _name.Active = isOn;
    }
}
