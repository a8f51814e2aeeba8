/*
 * A pointer press sets one value to 1; updates then run it down to 0 and derive the scale from it.
 */
namespace Tavro.Engine.UI;

/// <summary>A button with any children; it gives way a little when it is pressed.</summary>
public class Button : Widget
{
    private const float Depth = 0.05f, Seconds = 1 / 6f;
    private float _press;

    public Button()
    {
        (Pad, Flow, Items, Gap) = (new(22, 10), Flow.Across, Place.Center, 10);
        (Skin, HotSkin, CatchesPointer) = (Theme.Button, Theme.ButtonHot, true);
    }

    public Button(string term, Action? click = null, float font = 24) : this()
    {
        Children.Add(new Label(term, font) { Weight = Weight.Bold, Align = Align.Center, Grow = 1 });
        Click = click;
    }

    protected override void OnPointer(in PointerState pointer)
    {
        if (pointer.IsPressed)
            _press = 1;
    }

    protected override void OnUpdate(float seconds)
    {
        // At rest Scale is left alone; the step that reaches 0 still gets past here and sets it
        // back to exactly 1.
        if (_press <= 0)
            return;
        // A first frame of 1/60 s leaves 0.9, so Scale is 0.955.
        _press = MathF.Max(0, _press - seconds / Seconds);
        Scale = new(1 - Depth * _press);
    }
}
