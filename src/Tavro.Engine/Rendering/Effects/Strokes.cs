using System.Numerics;
using static System.MathF;

namespace Tavro.Engine.Rendering;

/// <summary>A ring that runs over the ground, sharp outside and fading inwards.</summary>
public sealed record Ring(float From, float To, float Width = 0.5f) : Stroke
{
    public override void Draw(Brush brush, in Moment now)
    {
        float radius = float.Lerp(From, To, now.Eased) * now.Size, width = MathF.Min(radius, Width * now.Size * (1 - now.Part * 0.7f)), alpha = now.Fading;
        int sides = Math.Clamp((int)(radius * 18), 18, 44);
        Rgba clear = Rgba.From(Inks.Main, 0), main = Rgba.From(Inks.Main, alpha), light = Rgba.From(Inks.Light, alpha);
        Vector3 inBefore = default, midBefore = default, outBefore = default;
        for (int i = 0; i <= sides; i++)
        {
            var (sin, cos) = SinCos(i * Tau / sides);
            var way = new Vector3(sin, 0, cos);
            Vector3 inner = brush.OnGround(now.Centre + way * (radius - width), now.IsOnLand);
            Vector3 mid = brush.OnGround(now.Centre + way * (radius - width * 0.22f), now.IsOnLand);
            Vector3 outer = brush.OnGround(now.Centre + way * radius, now.IsOnLand);
            if (i > 0)
            {
                brush.Triangle(inBefore, midBefore, mid, clear, main, main);
                brush.Triangle(inBefore, mid, inner, clear, main, clear);
                brush.Triangle(midBefore, outBefore, outer, light, light, light);
                brush.Triangle(midBefore, outer, mid, light, light, light);
            }
            inBefore = inner;
            midBefore = mid;
            outBefore = outer;
        }
    }
}

/// <summary>A stain on the ground: frost, soot, light, the shadow of what falls.</summary>
public sealed record Stain(float Radius, float Core = 0.55f) : Stroke
{
    /// <summary>The part of its life in which it spreads.</summary>
    public float Spreads { get; init; } = 0.2f;

    /// <summary>How uneven its rim is, 0 to 1.</summary>
    public float Ragged { get; init; }

    public override void Draw(Brush brush, in Moment now)
    {
        const int sides = 22;
        float grown = Spreads <= 0 ? 1 : 1 - Pow(1 - Math.Clamp(now.Part / Spreads, 0, 1), 3), radius = Radius * now.Size * grown, alpha = now.Fading;
        var middle = brush.OnGround(now.Centre, now.IsOnLand);
        var rimTone = Shines ? Inks.Main : Inks.Deep;
        Rgba inner = Rgba.From(Inks.Main, alpha), outer = Rgba.From(rimTone, alpha * 0.8f), clear = Rgba.From(rimTone, 0);
        Vector3 coreBefore = default, rimBefore = default;
        for (int i = 0; i <= sides; i++)
        {
            var (sin, cos) = SinCos(i * Tau / sides);
            float reach = radius * (1 - Ragged * Noise.Hash(i % sides, now.Number + 5));
            Vector3 core = brush.OnGround(now.Centre + new Vector3(sin, 0, cos) * reach * Core, now.IsOnLand);
            Vector3 rim = brush.OnGround(now.Centre + new Vector3(sin, 0, cos) * reach, now.IsOnLand);
            if (i > 0)
            {
                brush.Triangle(middle, coreBefore, core, inner, outer, outer);
                brush.Triangle(coreBefore, rimBefore, rim, outer, clear, clear);
                brush.Triangle(coreBefore, rim, core, outer, clear, outer);
            }
            (coreBefore, rimBefore) = (core, rim);
        }
    }
}

/// <summary>The first moment of a blow: a star of spikes that is there at once and shrinks away.</summary>
public sealed record Flash(float Size, int Spikes = 8) : Stroke
{
    public override void Draw(Brush brush, in Moment now)
    {
        float size = Size * now.Size * (1 - now.Part * now.Part), alpha = now.Fading;
        var side = brush.Up;
        for (int i = 0; i < Spikes; i++)
        {
            var (sin, cos) = SinCos(i * Tau / Spikes + Noise.Hash(now.Number, 3) * 2);
            float length = size * (i % 2 == 0 ? 1.15f : 0.62f) * (0.85f + 0.3f * Noise.Hash(i, now.Number));
            var way = brush.Right * cos + brush.Up * sin;
            side = (brush.Up * cos - brush.Right * sin) * size * 0.15f;
            Rgba main = Rgba.From(Inks.Main, alpha), light = Rgba.From(Inks.Light, alpha);
            brush.Triangle(now.Centre + side, now.Centre - side, now.Centre + way * length, main, main, main);
            brush.Triangle(now.Centre + side * 0.6f, now.Centre - side * 0.6f, now.Centre + way * length * 0.66f, light, light, light);
        }
        brush.Glow(now.Centre, size * 0.42f, Inks.Light, alpha, 0.7f);
    }
}

/// <summary>A soft ball of light or haze.</summary>
public sealed record Haze(float From, float To, float Core = 0.1f) : Stroke
{
    /// <summary>So large it stands free of the ground.</summary>
    private const float Free = 1.5f;

    public override void Draw(Brush brush, in Moment now)
    {
        // It faces the camera, and the ground would cut a large one in half: that comes nearer to the eye, and looks as large as before.
        var way = brush.View.Position - now.Centre;
        float size = float.Lerp(From, To, now.Eased) * now.Size, nearer = MathF.Min(0.5f, MathF.Max(0, size - Free) / MathF.Max(way.Length(), Free));
        brush.Glow(now.Centre + way * nearer, size * (1 - nearer), Inks.Main, now.Fading * 0.7f, Core);
    }
}

/// <summary>Many small things that fly: sparks, splinters, petals, hearts, clouds.</summary>
public sealed record Bits(int Count, Symbol Symbol, float Size = 0.12f) : Stroke
{
    /// <summary>Metres a second: away from the middle, up, and ahead. Each flies between 60 and 100 percent of it.</summary>
    public float Out { get; init; } = 2;
    public float Up { get; init; } = 2;
    public float Ahead { get; init; }
    public float Gravity { get; init; } = 6;

    /// <summary>How soon the air stops them.</summary>
    public float Drag { get; init; } = 2;

    /// <summary>They begin on a ring of this radius; flying inwards, they end at its middle.</summary>
    public float From { get; init; }

    /// <summary>Degrees around where it looks.</summary>
    public float Arc { get; init; } = 360;

    /// <summary>How large they are at the end, as a part of the size at first.</summary>
    public float Grows { get; init; } = 0.4f;

    /// <summary>Turns a second; sheets also turn over.</summary>
    public float Spin { get; init; } = 0.6f;

    /// <summary>Degrees a second about the middle.</summary>
    public float Orbit { get; init; }

    public override void Draw(Brush brush, in Moment now)
    {
        float floor = brush.OnGround(now.Centre, now.IsOnLand).Y;
        for (int i = 0; i < Count; i++)
        {
            int seed = now.Number * 131 + i;
            float life = 0.6f + 0.4f * Noise.Hash(seed, 1), part = now.Part / life;
            if (part >= 1)
                continue;
            float even = (i + 0.5f + (Noise.Hash(seed, 2) - 0.5f) * 0.8f) / Count - 0.5f, strength = 0.6f + 0.4f * Noise.Hash(seed, 3);
            float slowed = Drag <= 0 ? now.Age : (1 - Exp(-Drag * now.Age)) / Drag;
            float distance = MathF.Max(From + Out * strength * slowed, 0);
            var (sin, cos) = SinCos((even * Arc + Orbit * now.Age) * PI / 180);
            float height = Up * strength * slowed - Gravity * now.Age * now.Age / 2;
            var at = now.ToWorld(new(sin * distance, height, cos * distance + Ahead * strength * slowed));
            float size = Size * now.Size * (0.7f + 0.6f * Noise.Hash(seed, 4)) * float.Lerp(1, Grows, part) * MathF.Min(1, 0.4f + part * 8);
            // Whole on the ground: what is half in it looks cut off.
            at.Y = MathF.Max(at.Y, MathF.Min(floor, now.Centre.Y) + size * brush.Up.Y);
            float turn = Spin == 0 ? 0 : Noise.Hash(seed, 5) * Tau + now.Age * Spin * Tau * (i % 2 == 0 ? 1 : -1);
            float flip = Symbol is Symbol.Page or Symbol.Leaf ? Cos(now.Age * Spin * 9 + i) : 1;
            brush.Draw(Symbol, at, size, turn, Inks, now.Alpha * MathF.Min(1, (1 - part) * 3), flip);
        }
    }
}

/// <summary>A crescent that a blade leaves: it runs ahead, and its end catches up.</summary>
/// <param name="Sweep">Degrees; below 0 it is a backhand.</param>
/// <param name="Tilt">0 lies flat, 90 stands upright before the unit.</param>
public sealed record Slash(float Radius, float Sweep = 170, float Tilt = 0) : Stroke
{
    public float Width { get; init; } = 0.5f;

    public override void Draw(Brush brush, in Moment now)
    {
        const int steps = 18;
        float head = 1 - Pow(1 - MathF.Min(1, now.Part * 2.6f), 2), tail = MathF.Max(0, now.Part * 1.5f - 0.5f), alpha = now.Alpha * (1 - now.Part * now.Part);
        if (head - tail < 0.02f)
            return;
        var (sinTilt, cosTilt) = SinCos(Tilt * PI / 180);
        float radius = Radius * (1 + now.Part * 0.12f);
        Moment here = now;
        Vector3 At(float way, float reach)
        {
            var (sin, cos) = SinCos(Sweep * (way - 0.5f) * PI / 180);
            return here.ToWorld(new(sin * reach * cosTilt, sin * reach * -sinTilt, cos * reach));
        }
        Vector3 inBefore = default, midBefore = default, outBefore = default;
        Rgba edgeBefore = default, coreBefore = default;
        var clear = Rgba.From(Inks.Main, 0);
        for (int i = 0; i <= steps; i++)
        {
            float along = i / (float)steps, way = float.Lerp(tail, head, along), width = radius * Width * Sin(PI * Pow(along, 2.4f)) * (1 - now.Part * 0.6f);
            Vector3 inner = At(way, radius - width), mid = At(way, radius - width * 0.3f), outer = At(way, radius);
            // White where the blade has just been, coloured at its rim, and clear towards the unit.
            Rgba edge = Rgba.From(Vector3.Lerp(Inks.Deep, Inks.Main, MathF.Min(1, along * 1.4f)), alpha * MathF.Min(1, along * 1.5f));
            Rgba core = Rgba.From(Vector3.Lerp(Inks.Main, Inks.Light, along), alpha * MathF.Min(1, along * 1.3f));
            if (i > 0)
            {
                brush.Triangle(inBefore, midBefore, mid, clear, coreBefore, core);
                brush.Triangle(inBefore, mid, inner, clear, core, clear);
                brush.Triangle(midBefore, outBefore, outer, coreBefore, edgeBefore, edge);
                brush.Triangle(midBefore, outer, mid, coreBefore, edge, core);
            }
            inBefore = inner;
            midBefore = mid;
            outBefore = outer;
            edgeBefore = edge;
            coreBefore = core;
        }
    }
}

/// <summary>A lance of light straight ahead: thrusts, dashes, the way of an arrow.</summary>
public sealed record Lance(float Length, float Width = 0.35f) : Stroke
{
    /// <summary>The part of its life in which it reaches its length; then its end follows.</summary>
    public float Reaches { get; init; } = 0.25f;

    public override void Draw(Brush brush, in Moment now)
    {
        float head = MathF.Min(1, now.Part / Reaches + 0.25f);
        float tail = MathF.Max(0, (now.Part - Reaches) / (1 - Reaches));
        float width = Width * now.Size * (1 - now.Part) / 2;
        float alpha = now.Fading;
        Vector3 from = now.ToWorld(new(0, 0, Length * tail * tail)), to = now.ToWorld(new(0, 0, Length * head));
        if (Vector3.DistanceSquared(from, to) < 0.0001f)
            return;
        var side = Vector3.Normalize(Vector3.Cross(to - from, brush.View.Direction)) * width;
        var belly = Vector3.Lerp(from, to, 0.72f);
        for (int layer = 0; layer < 2; layer++)
        {
            Rgba bright = Rgba.From(layer == 0 ? Inks.Main : Inks.Light, alpha), clear = Rgba.From(layer == 0 ? Inks.Deep : Inks.Main, 0);
            brush.Triangle(from, belly + side, belly - side, clear, bright, bright);
            brush.Triangle(belly + side, to, belly - side, bright, bright, bright);
            side *= 0.45f;
        }
    }
}

/// <summary>Bands that wind around an axis: wind, whirls, what is drawn in.</summary>
public sealed record Swirl(int Bands, float Radius, float Height) : Stroke
{
    /// <summary>The radius above, as a part of that below, and how far a band reaches around in degrees.</summary>
    public float Top { get; init; } = 1;
    public float Reach { get; init; } = 200;
    public float Width { get; init; } = 0.22f;

    /// <summary>Turns a second, and how much narrower it has become in the end.</summary>
    public float Spin { get; init; } = 1.6f;
    public float Closes { get; init; }

    public override void Draw(Brush brush, in Moment now)
    {
        const int steps = 14;
        float alpha = now.Alpha * MathF.Min(1, now.Part * 6) * (1 - now.Part * now.Part), closed = 1 - Closes * now.Part;
        for (int band = 0; band < Bands; band++)
        {
            float level = (band + 0.5f) / Bands, begin = band * Tau * 0.382f + now.Age * Spin * Tau * (1 + 0.25f * (band % 2));
            Vector3 lowBefore = default, highBefore = default;
            Rgba before = default;
            for (int i = 0; i <= steps; i++)
            {
                float along = i / (float)steps, thick = Sin(PI * Pow(along, 1.5f)), height = Height * (level + 0.12f * along);
                var (sin, cos) = SinCos(begin + along * Reach * PI / 180);
                float radius = Radius * float.Lerp(1, Top, level) * closed * (0.94f + 0.1f * along);
                Vector3 low = now.ToWorld(new(sin * radius, height - Width * thick / 2, cos * radius));
                Vector3 high = now.ToWorld(new(sin * radius * 1.06f, height + Width * thick / 2, cos * radius * 1.06f));
                var tone = Rgba.From(Vector3.Lerp(Inks.Main, Inks.Light, along), alpha * MathF.Min(1, along * 2));
                if (i > 0)
                {
                    brush.Triangle(lowBefore, highBefore, high, before, before, tone);
                    brush.Triangle(lowBefore, high, low, before, tone, tone);
                }
                lowBefore = low;
                highBefore = high;
                before = tone;
            }
        }
    }
}

/// <summary>Lightning from above: it finds another way every moment.</summary>
public sealed record Bolt(float Height = 7, float Width = 0.3f) : Stroke
{
    private const float NewWay = 0.05f, Strays = 0.11f;

    /// <summary>Where it comes from, aside of where it strikes.</summary>
    public Vector3 Lean { get; init; } = new(1.2f, 0, -0.6f);

    public override void Draw(Brush brush, in Moment now)
    {
        int steps = Height > 3 ? 8 : 4, seed = now.Number * 17 + (int)(now.Age / NewWay);
        // It flickers, and is gone before it could look like a thing.
        float alpha = now.Fading * (seed % 3 == 2 ? 0.55f : 1), width = Width * now.Size * (1 - now.Part * 0.6f);
        for (int layer = 0; layer < 2; layer++)
        {
            var before = now.Centre;
            var sideBefore = brush.Right * width * 0.5f;
            for (int i = 1; i <= steps; i++)
            {
                float up = i / (float)steps, off = Height * Strays * (i == steps ? 0 : i % 2 == 0 ? 1 : -1) * (0.4f + Noise.Hash(i, seed));
                var at = now.Centre + ((new Vector3(0, Height, 0) + Lean) * up + brush.Right * off) * now.Size;
                var side = brush.Right * width * (layer == 0 ? 1 : 0.4f) * (0.55f + 0.45f * up);
                Rgba colour = Rgba.From(layer == 0 ? Inks.Main : Inks.Light, alpha * (layer == 0 ? 0.85f : 1));
                brush.Triangle(before - sideBefore, before + sideBefore, at + side, colour, colour, colour);
                brush.Triangle(before - sideBefore, at + side, at - side, colour, colour, colour);
                if (layer == 0 && i % 3 == 1 && i < steps)
                    brush.Triangle(
                        at - side, at + side, at + brush.Right * off * 2.2f - new Vector3(0, Height * 0.14f, 0) * now.Size,
                        colour, colour, Rgba.From(Inks.Deep, 0));
                (before, sideBefore) = (at, side);
            }
        }
    }
}

/// <summary>A column of light, brightest at its foot.</summary>
public sealed record Pillar(float Radius, float Height) : Stroke
{
    public override void Draw(Brush brush, in Moment now)
    {
        float radius = Radius * now.Size * (1 - 0.6f * now.Part * now.Part), alpha = now.Fading;
        Vector3 side = brush.Right * radius, top = new(0, Height * now.Size * MathF.Min(1, 0.3f + now.Eased), 0);
        Rgba main = Rgba.From(Inks.Main, alpha * 0.65f), light = Rgba.From(Inks.Light, alpha), clear = Rgba.From(Inks.Main, 0);
        foreach (int way in (ReadOnlySpan<int>)[-1, 1])
        {
            Vector3 foot = now.Centre + side * way * 0.5f, rim = now.Centre + side * way;
            brush.Triangle(now.Centre, foot, foot + top, light, main, clear);
            brush.Triangle(now.Centre, foot + top, now.Centre + top, light, clear, clear);
            brush.Triangle(foot, rim, foot + top, main, clear, clear);
        }
    }
}

/// <summary>The ground breaks: dark jagged lines that run from the middle.</summary>
public sealed record Cracks(float Radius, int Count = 7) : Stroke
{
    public override void Draw(Brush brush, in Moment now)
    {
        const int steps = 4;
        float reach = Radius * now.Size * (1 - Pow(1 - MathF.Min(1, now.Part * 5), 2)), alpha = now.Fading;
        Rgba dark = Rgba.From(Inks.Deep, alpha), light = Rgba.From(Inks.Main, alpha * 0.9f);
        for (int i = 0; i < Count; i++)
        {
            float angle = (i + Noise.Hash(i, now.Number) * 0.6f) * Tau / Count, length = reach * (0.6f + 0.4f * Noise.Hash(i, now.Number + 3));
            var before = now.Centre;
            float wide = 0.16f * now.Size;
            for (int s = 1; s <= steps; s++)
            {
                float bend = angle + (Noise.Hash(i * 7 + s, now.Number) - 0.5f) * 0.7f;
                var at = now.Centre + new Vector3(Sin(bend), 0, Cos(bend)) * length * s / steps;
                var side = Vector3.Normalize(Vector3.Cross(at - before + new Vector3(0.0001f), Vector3.UnitY)) * wide;
                Vector3 a = brush.OnGround(before - side, now.IsOnLand), b = brush.OnGround(before + side, now.IsOnLand);
                side *= 0.55f;
                wide *= 0.55f;
                Vector3 c = brush.OnGround(at + side, now.IsOnLand), d = brush.OnGround(at - side, now.IsOnLand);
                brush.Triangle(a, b, c, dark, light, light);
                brush.Triangle(a, c, d, dark, light, dark);
                before = at;
            }
        }
    }
}
