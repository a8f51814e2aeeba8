/*
 * Draws a band through the last places of its object, newest first. Each late update records one
 * place, and Draw joins neighbours with a broad coloured strip and a narrow light one over it.
 */
using System.Numerics;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>The tapering band behind what flies.</summary>
public sealed class TavroStreakTrail : Effect
{
    private const int Length = 16;

    private readonly (Vector3 Place, float At)[] _sections = new (Vector3, float)[Length];
    private int _count;

    public Inks Inks { get; init; } = new(Vector3.One, Vector3.One, Vector3.One);

    /// <summary>How broad it is at its head.</summary>
    public float height { get; init; } = 0.3f;

    /// <summary>Seconds until a place has faded.</summary>
    public float time { get; init; } = 0.22f;

    protected override void OnEnable()
    {
        base.OnEnable();
        // Else an object switched on again elsewhere would drag a band from its last place.
        _count = 0;
    }

    protected override void OnLateUpdate()
    {
        // Array.Copy copes with the overlap; the oldest place drops out.
        Array.Copy(_sections, 0, _sections, 1, Length - 1);
        _sections[0] = (Object.Position, (float)Clock.Time);
        _count = Math.Min(_count + 1, Length);
    }

    public override void Draw(Brush brush)
    {
        brush.Shine = false;
        for (int i = 0; i + 1 < _count; i++)
        {
            var ((newer, newerAt), (older, olderAt)) = (_sections[i], _sections[i + 1]);
            // Strength falls from 1 to 0 over time: at 0.22 seconds, a place 0.11 old has 0.5. The
            // older end may have run out first, so it is held at 0.
            float a = 1 - (brush.Time - newerAt) / time, b = MathF.Max(0, 1 - (brush.Time - olderAt) / time);
            // Equal places have no direction, and normalizing a zero vector gives NaN.
            if (a <= 0 || newer == older)
                continue;
            // Square to both flight and view, so the band turns its breadth to the camera.
            var side = Vector3.Normalize(Vector3.Cross(newer - older, brush.View.Direction)) * height / 2;
            Rgba near = Rgba.From(Vector3.Lerp(Inks.Deep, Inks.Main, a), a * 0.85f);
            Rgba far = Rgba.From(Vector3.Lerp(Inks.Deep, Inks.Main, b), b * 0.85f);
            Rgba light = Rgba.From(Inks.Light, a);
            Rgba lightFar = Rgba.From(Inks.Light, b);
            brush.Triangle(newer - side * a, newer + side * a, older + side * b, near, near, far);
            brush.Triangle(newer - side * a, older + side * b, older - side * b, near, far, far);
            side *= 0.4f;
            brush.Triangle(newer - side * a, newer + side * a, older + side * b, light, light, lightFar);
            brush.Triangle(newer - side * a, older + side * b, older - side * b, light, lightFar, lightFar);
        }
    }
}
