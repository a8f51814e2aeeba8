/*
 * Turns the pointer's place into a number between two bounds and draws it as a knob on a groove.
 * Dragging and outside code both go through Value, which snaps, clamps and reports; drawing only
 * reads the result.
 */
namespace Tavro.Engine.UI;

public class Slider : Widget
{
    private const float KnobRadius = 15;
    private float _value;

    public Slider() => (CatchesPointer, H) = (true, 34);

    public float Min { get; init; }
    public float Max { get; init; } = 1;

    /// <summary>Above 0 the value moves in steps of this.</summary>
    public float Step { get; init; }

    /// <summary>Told when the value has changed, whoever changed it.</summary>
    public Action<float>? Changed { get; set; }

    public float Value
    {
        get => _value;
        set
        {
            // Steps count from Min, and clamping comes after: with Min 10 and Step 5, 18 becomes
            // 10 + 2 * 5 = 20.
            float stepped = Step > 0 ? Min + MathF.Round((value - Min) / Step) * Step : value;
            if (Math.Clamp(stepped, Min, Max) is var fitting && fitting == _value)
                return;
            _value = fitting;
            Changed?.Invoke(fitting);
        }
    }

    protected override void OnPointer(in PointerState pointer)
    {
        // The knob's centre stops one radius short of both ends, here as in OnDraw: at width 230
        // it travels 200, so 115 from the left is the middle.
        if (pointer.Held == this)
            Value = Min + (pointer.At.X - Rect.X - KnobRadius) / (Rect.W - 2 * KnobRadius) * (Max - Min);
    }

    protected override void OnDraw(in Transform2D at)
    {
        // A value never set is 0 and may lie outside the bounds; clamping keeps the knob on the
        // groove.
        float share = Max > Min ? Math.Clamp((_value - Min) / (Max - Min), 0, 1) : 0;
        float middle = Rect.Y + Rect.H / 2, knob = Rect.X + KnobRadius + (Rect.W - 2 * KnobRadius) * share;
        var groove = new Rect(Rect.X, middle - 7, Rect.W, 14);
        var button = new Rect(knob - KnobRadius, middle - KnobRadius, 2 * KnobRadius, 2 * KnobRadius);
        Canvas.Box(at, groove, 7, Color.Hex(0xD9BE8C), Color.Hex(0xE8D3A5), border: 2, edge: Color.Hex(0xB08B55));
        Canvas.Box(at, groove with { W = knob - Rect.X }, 7, Theme.Leaf, Theme.LeafDeep, border: 2, edge: Color.Hex(0x3F6E26));
        var shadow = new Color(60, 35, 15, 80);
        Canvas.Box(at, button with { Y = button.Y + 3 }, KnobRadius, shadow, shadow, soft: 4);
        Canvas.Box(at, button, KnobRadius, Color.Hex(0xFFF6DF), Color.Hex(0xF3D99E), border: 2.5f, edge: Theme.WoodDark);
    }
}
