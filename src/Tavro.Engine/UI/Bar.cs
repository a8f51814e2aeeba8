using System.Numerics;

namespace Tavro.Engine.UI;

/// <summary>A bar with a value, and a paler one that waits a moment and catches up when it falls.</summary>
public class Bar : Widget
{
    private const float WidestPadding = 5, PipGap = 3, TrailWaits = 0.15f, TrailTakes = 0.25f, PipWaits = 0.05f, PipTakes = 0.2f, PartDims = 0.5f;

    private static readonly Color _tray = Color.Hex(0x3B2314, 235);

    /// <summary>What it showed before its last change, and how long ago that was.</summary>
    private float _before, _value = float.NaN, _since;

    /// <summary>0 to 1.</summary>
    public float Value = 1;
    public float Radius = 12;
    public Color Top = Theme.Leaf, Bottom = Theme.LeafDeep, TrailColor = Color.Hex(0xFFF1C9);

    /// <summary>Above 0 it consists of so many cells. They fill at once and run empty one after the other, the last one first.</summary>
    public int Pips;

    /// <summary>A low bar has a thinner frame, so that one sees what is in it.</summary>
    private float Padding => MathF.Min(WidestPadding, Rect.H / 4);

    protected override void OnUpdate(float seconds)
    {
        if (Value != _value)
        {
            // What it shows first has not fallen to there.
            _before = float.IsNaN(_value) ? Value : Pips > 0 ? Filled() : _value;
            _value = Value;
            _since = 0;
        }
        _since += seconds;
    }

    private float Trail => _before > Value ? float.Lerp(_before, Value, Ease.QuadOut.At(Math.Clamp((_since - TrailWaits) / TrailTakes, 0, 1))) : Value;

    /// <summary>A cell goes to its new amount a little later than the one behind it.</summary>
    private float Cell(int index, float goal)
    {
        float from = Math.Clamp(_before * Pips - index, 0, 1), to = Math.Clamp(goal * Pips - index, 0, 1);
        int behind = Math.Max(0, (int)MathF.Ceiling(_before * Pips) - 1 - index);
        return to == 1 ? 1 : float.Lerp(from, to, Math.Clamp((_since - behind * PipWaits) / PipTakes, 0, 1));
    }

    private float Filled()
    {
        float sum = 0;
        for (int i = 0; i < Pips; i++)
            sum += Cell(i, _value);
        return sum / Pips;
    }

    protected override void OnDraw(in Transform2D at)
    {
        Canvas.Box(at, Rect, Radius, _tray, Color.Hex(0x54341F, 235), border: 3, edge: Color.Hex(0x2F1A0C));
        var inside = Rect.Grow(-Padding);
        if (Pips > 0)
        {
            float width = (inside.W - PipGap * (Pips - 1)) / Pips;
            for (int i = 0; i < Pips; i++)
            {
                // One that is not full yet is darker: a few pixels more or less at its end would not be seen, and it buys nothing.
                float amount = Cell(i, Value), dims = amount < 1 ? PartDims : 0;
                DrawPart(
                    at, inside with { X = inside.X + i * (width + PipGap), W = width }, amount, Color.Lerp(Top, _tray, dims), Color.Lerp(Bottom, _tray, dims));
            }
            return;
        }
        if (Trail is var trail && trail > Value)
            DrawPart(at, inside, trail, TrailColor, TrailColor);
        DrawPart(at, inside, Value, Top, Bottom);
    }

    private void DrawPart(in Transform2D at, Rect rect, float amount, Color top, Color bottom)
    {
        if (amount <= 0)
            return;
        // A nearly empty bar keeps its round end: the shape stays as wide as it is high and is cut off.
        var clip = Canvas.Clip;
        Vector2 end = at.Apply(rect.X + rect.W * amount, rect.Y);
        var filled = rect with { W = MathF.Max(rect.W * amount, MathF.Min(rect.H, rect.W)) };
        if (filled.W > rect.W * amount)
            Canvas.Clip = clip with { Z = MathF.Min(clip.Z, end.X) };
        float radius = Radius - Padding + 1;
        Canvas.Box(at, filled, radius, top, bottom);
        Canvas.Box(at, new(rect.X + 3, rect.Y + 2, filled.W - 6, rect.H * 0.32f), radius, Color.White with { A = 95 }, Color.White with { A = 40 });
        Canvas.Clip = clip;
    }
}
