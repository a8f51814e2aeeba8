using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A thing in its place, with its number if there are several.</summary>
public sealed class TavroGameSlot : Widget
{
    public TavroGameSlot(string icon, int count = 1, float size = 72)
    {
        (Size, Skin) = (new(size), Theme.Slot);
        Children.Add(new IconView(icon, size * 0.8f) { At = At.Center });
        if (count > 1)
            Children.Add(new Label($"{count}", size * 0.29f)
            {
                At = At.BottomRight, Pos = new(-6, -1), Weight = Weight.Bold, Color = Theme.Cream, Outline = 3,
            });
    }
}
