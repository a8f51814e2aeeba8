using System.Numerics;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>The day as a ring of its 24 hours, each in the colour of its light, midnight below. The present one is marked.</summary>
public sealed class HourRing : Widget
{
    private const int Hours = 24;
    private const float Dot = 6, Mark = 13;

    private static readonly Color[] _hours = [.. Enumerable.Range(0, Hours).Select(static hour => ColourOf(TavroUIDayAndNightTime.EventAt(hour * 3600)))];

    /// <summary>How much of the day is over, from 0 to 1.</summary>
    public float Now { get; set; }

    protected override void OnDraw(in Transform2D at)
    {
        for (int hour = 0; hour < Hours; hour++)
            DrawDot(at, hour / (float)Hours, Dot, _hours[hour]);
        DrawDot(at, Now, Mark + 4, Theme.Cream);
        DrawDot(at, Now, Mark, _hours[Math.Min((int)(Now * Hours), Hours - 1)]);
    }

    private void DrawDot(in Transform2D at, float ratio, float size, Color colour)
    {
        var (sin, cos) = MathF.SinCos(ratio * MathF.Tau);
        var place = Rect.Center + new Vector2(-sin, cos) * (Rect.W - Mark) / 2;
        Canvas.Box(at, new(place.X - size / 2, place.Y - size / 2, size, size), size / 2, colour);
    }

    private static Color ColourOf(TGC.TimeEvent part) => part switch
    {
        TGC.TimeEvent.Dawn => Color.Hex(0xF2A48C), TGC.TimeEvent.Day => Theme.Sun,
        TGC.TimeEvent.Noon => Theme.Honey, TGC.TimeEvent.Dusk => Theme.Berry, TGC.TimeEvent.Night => Theme.SkyDeep,
    };
}
