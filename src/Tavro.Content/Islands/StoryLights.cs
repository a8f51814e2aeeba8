using System.Numerics;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Rendering;
using static System.MathF;

namespace Tavro.Content.Islands;

/// <summary>
/// The great lamp, as it is seen from another island: every few seconds its light goes over everything, and over every face. Put it in the middle of what it
/// shall pass.
/// </summary>
public sealed class PassingBeam : Effect
{
    private const float Half = 24, Width = 3.4f, Sweep = 0.5f, Step = 3;
    private static readonly Vector3 _warm = Ink.Hex(0xFFD08A), _along = Vector3.Normalize(new(0.2f, 0, 1)), _across = new(_along.Z, 0, -_along.X);

    /// <summary>From one pass to the next.</summary>
    public float Seconds { get; init; } = 8;

    /// <summary>Where in a pass it begins, 0 to 1.</summary>
    public float From { get; init; }

    public override void Draw(Brush brush)
    {
        float away = Away(brush.Time), strength = 0.24f * Math.Clamp((Half - Abs(away)) / 5, 0, 1);
        if (strength <= 0)
            return;
        brush.Shine = true;
        for (float z = -Half; z < Half; z += Step)
            for (int side = -1; side <= 1; side += 2)
            {
                brush.Quad(At(0, z), At(0, z + Step), At(side * Width * 0.5f, z + Step), At(side * Width * 0.5f, z), _warm, strength, strength * 0.7f);
                brush.Quad(
                    At(side * Width * 0.5f, z), At(side * Width * 0.5f, z + Step), At(side * Width, z + Step), At(side * Width, z), _warm, strength * 0.7f, 0);
            }

        // It lies on the land and on the sea.
        Vector3 At(float x, float z)
        {
            var place = Object.Position + _across * (away + x) + _along * z;
            return place with { Y = GameLoop.Current.Scenery.SurfaceAt(place.X, place.Z) + 0.12f };
        }
    }

    private float Away(double time)
    {
        float way = ((float)time / Seconds + From) % 1;
        return way < Sweep ? (way / Sweep * 2 - 1) * (Half + Width) : Half * 2;
    }
}

/// <summary>From above one sees the moon only where there is water. On the morning on which everything is gone it is still up, red, and looks away.</summary>
public sealed class MoonInThePond : Effect
{
    private const int Strips = 13;
    private const float Radius = 1, Shy = 7, AboveTheWater = 0.07f;

    public bool IsEmbarrassed { get; set; }

    public override void Draw(Brush brush)
    {
        Vector3 colour = IsEmbarrassed ? Ink.Hex(0xE0604A) : Ink.Hex(0xFFF3CC);
        Vector3 middle = (Object.Position + new Vector3(0.3f * Sin(brush.Time * 0.1f), 0, 0)) with { Y = AboveTheWater };
        // Whoever looks at it from near sees the back of its head.
        if (IsEmbarrassed && Habit.Visitor(Object.Position, Shy) is var guest && guest != default)
            middle -= Vector3.Normalize(guest with { Y = 0 }) * 0.9f * (1 - guest.Length() / Shy);
        brush.Shine = true;
        brush.Glow(middle, Radius * 2.2f, colour, 0.3f);
        brush.Shine = false;
        for (int i = 0; i < Strips; i++)
        {
            // Small waves cut it into slices.
            float near = (i / (float)Strips * 2 - 1) * Radius, far = near + 2 * Radius / Strips * 0.84f, drift = 0.07f * Sin(brush.Time * 1.6f + i * 1.1f);
            float a = Sqrt(Max(0, Radius * Radius - near * near)), b = Sqrt(Max(0, Radius * Radius - far * far));
            brush.Quad(At(-a, near), At(a, near), At(b, far), At(-b, far), colour, 0.9f, 0.9f);

            Vector3 At(float x, float z) => middle + new Vector3(x + drift, 0, z);
        }
        foreach (var (x, z, size) in (ReadOnlySpan<(float, float, float)>)[(-0.35f, -0.2f, 0.2f), (0.3f, 0.25f, 0.26f), (0.2f, -0.5f, 0.13f)])
            brush.Disc(middle + new Vector3(x, 0.01f, z), size, 0, 360, colour * 0.82f, 0.6f);
    }
}

/// <summary>The smell of bread: a thin golden thread in the air. Whoever follows it finds where it is kept.</summary>
public sealed class SmellOfBread : Effect
{
    private const float Step = 0.45f;

    /// <summary>Over the land, from the nose to the loaf.</summary>
    public required Vector3[] Way { get; init; }

    public override void Draw(Brush brush)
    {
        Vector3 gold = Ink.Hex(0xFFCF6A), before = default;
        brush.Shine = true;
        float along = 0;
        for (int i = 0; i + 1 < Way.Length; i++)
        {
            float length = Vector3.Distance(Way[i], Way[i + 1]);
            var across = Vector3.Normalize(Vector3.Cross(Way[i + 1] - Way[i], Vector3.UnitY));
            for (float part = 0; part < length; part += Step, along += Step)
            {
                var place = Curve(i, part / length) + new Vector3(0, 1.1f + 0.22f * Sin(along * 0.8f - brush.Time * 1.5f), 0)
                    + across * 0.35f * Sin(along * 0.5f - brush.Time * 0.9f);
                // A brighter piece runs ahead, as if somebody had just opened the oven.
                float warm = 0.35f + 0.65f * Pow(Max(0, Sin(along * 0.35f - brush.Time * 2.2f)), 3);
                if (before != default)
                    brush.Beam(before, place, 0.11f + 0.08f * warm, gold, 0.5f * warm);
                if ((int)(along / Step) % 5 == 0)
                    brush.Glow(place, 0.2f + 0.16f * warm, gold, 0.35f * warm);
                before = place;
            }
        }
    }

    /// <summary>Smells do not turn corners, they go round them.</summary>
    private Vector3 Curve(int i, float t)
    {
        Vector3 a = Way[Math.Max(0, i - 1)], b = Way[i], c = Way[i + 1], d = Way[Math.Min(Way.Length - 1, i + 2)];
        return 0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t);
    }
}
