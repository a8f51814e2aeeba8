using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A number between the keys that change it. They can be clicked as well.</summary>
public sealed class Stepper : Row
{
    /// <param name="change">One more, or one less.</param>
    /// <param name="jump">As many as there can be, or one again: a click on the number.</param>
    public Stepper(TavroPlayer player, int count, Action<int> change, Action jump)
    {
        (Gap, Skin, Pad) = (12, Theme.Slot, new(12, 5, 12, 6));
        Children.Add([
            Key("LessQuantity", -1),
            new Label($"{count}", 34) { Weight = Weight.Title, W = 54, MinFont = 18, Align = Align.Center, CatchesPointer = true, Click = jump },
            Key("AddQuantity", 1),
        ]);

        Widget Key(string action, int by) =>
            new KeyCap { ByTouch = by < 0 ? "–" : "+", CatchesPointer = true, Click = () => change(by) }.Follow(player, action);
    }
}
