/*
 * Draws a flat ring about its object, worked out anew from the brush's time. Begin sets the start
 * and length that Draw reads; Draw fills the ring, then widens and fades it, and shows nothing
 * more until the next Begin.
 */
using System.Numerics;
using static System.MathF;

namespace Tavro.Engine.Rendering;

/// <summary>A ring at the feet that closes while a skill is gathered, and flashes when it is ready.</summary>
public sealed class ChargeRing : Effect
{
    private const float Radius = 0.72f, Width = 0.13f, Flashes = 0.22f;
    private const int Steps = 40;

    private float _startedAt, _time = 1;

    public Inks Inks { get; set; } = new(Vector3.One, new(1, 0.8f, 0.4f), new(0.3f, 0.2f, 0.2f));

    public void Begin(float seconds)
    {
        _startedAt = (float)Clock.Time;
        // Draw divides by this, so it must stay above zero.
        _time = MathF.Max(seconds, 0.01f);
    }

    public override void Draw(Brush brush)
    {
        float age = brush.Time - _startedAt, part = Math.Clamp(age / _time, 0, 1), over = Math.Clamp((age - _time) / Flashes, 0, 1);
        if (over >= 1 || age < 0)
            return;
        // The brush keeps this setting from one effect to the next.
        brush.Shine = false;
        var centre = Object.Drawn(GameLoop.Current).Translation;
        bool isOnLand = brush.StandsOnLand(centre);
        // Halfway through the flash the ring is 1.25 times as large and half as solid.
        float scale = Object.Scale.X * (1 + over * 0.5f), alpha = 1 - over;
        for (int i = 0; i < Steps; i++)
        {
            // At part 0.5, steps 0 to 19 of 40 are full; during the flash all are.
            bool isFull = i < part * Steps;
            var colour = over > 0 ? Inks.Light : isFull ? Vector3.Lerp(Inks.Main, Inks.Light, i / (float)Steps) : Inks.Deep;
            float strength = isFull ? alpha : alpha * 0.45f, inner = Radius - Width * (isFull ? 1 : 0.7f);
            Vector3 At(int step, float radius)
            {
                // It begins behind the figure, farthest from the eye, and closes there.
                var (sin, cos) = SinCos(PI - step * Tau / Steps);
                return brush.OnGround(centre + new Vector3(sin, 0, cos) * radius * scale, isOnLand);
            }
            brush.Quad(At(i, inner), At(i + 1, inner), At(i + 1, Radius), At(i, Radius), colour, strength, strength);
        }
    }
}
