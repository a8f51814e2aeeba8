/*
 * A square slot to choose from, whose picture and badge are sized as parts of the slot, so one
 * size number scales it whole.
 */
using Tavro.Engine.UI;
using static Tavro.Engine.UI.Color;

namespace Tavro.Game;

/// <summary>A thing that can be chosen, shown by its picture alone.</summary>
public sealed class SlotChoice : Choice
{
    public SlotChoice(string icon, float size, string badge = "", bool isThere = true)
    {
        (Size, Skin, HotSkin) = (new(size), isThere ? Theme.Slot : Theme.SlotShut, Theme.SlotHot);
        // A missing thing is faint at 0.35 even with a badge; one that is there is full with a
        // badge and 0.7 without.
        Children.Add([
            new IconView(icon, size * 0.8f) { At = At.Center, Alpha = !isThere ? 0.35f : badge.Length > 0 ? 1 : 0.7f },
            new Label(badge, size * 0.24f) { At = At.BottomRight, Pos = new(-6, -1), Weight = Weight.Bold, Color = Hex(0xDDF3A6), Outline = 3.5f },
        ]);
    }
}
