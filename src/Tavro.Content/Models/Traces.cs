using System.Numerics;
using Tavro.Engine.Rendering;
using static System.MathF;

namespace Tavro.Content.Models;

/// <summary>What is left when something has gone: prints, chalk, threads. They lie on the land as it is, so they ask it for its height.</summary>
public static class Traces
{
    private static readonly Vector3 _chalk = Ink.Hex(0xFBF6EA), _wool = Ink.Hex(0xE24A40);

    private static Vector3 V(float x, float y, float z) => new(x, y, z);

    /// <summary>The edge of a mitten whose palm lies at the origin and whose cuff points south; about one long.</summary>
    public static Vector3 Mitten(float around)
    {
        float a = around > PI ? around - Tau : around;                                     // 0 is south
        float palm = 1 / Sqrt(Pow(Sin(a) / .82f, 2) + Pow(Cos(a) / (Abs(a) > PI / 2 ? 1.5f : 1.22f), 2));
        float cuff = Abs(a) < .75f ? Min(palm, 1.12f / Cos(a)) : palm, thumb = .85f * Exp(-Pow(Abs(a + 1.95f) / .31f, 3.2f)),
            notch = .2f * Exp(-Pow((a + 2.5f) / .2f, 2));
        return V(Sin(a), 0, Cos(a)) * (cuff + thumb - notch);
    }

    /// <summary>Not a foot. A thumb, and a lot of the rest.</summary>
    /// <param name="height">Of the land, in metres around the print.</param>
    /// <param name="ground">What it was pressed into.</param>
    public static Shape Print(Func<float, float, float> height, float size, Vector3 ground)
    {
        // So close to each other that no hump of the land comes through between two of them.
        (float Reach, float Lift, float Tone)[] rings = [(1.16f, -.03f, 1), (1.08f, .1f, 1.08f), (1, .12f, 1.02f), (.95f, .06f, .64f), (.78f, .06f, .67f),
            (.6f, .06f, .7f), (.42f, .06f, .72f), (.25f, .06f, .74f), (.12f, .06f, .75f), (0, .06f, .76f)];
        return new Shape(260).Skin(rings.Length, 56, (ring, a) =>
        {
            var place = Mitten(a) * rings[ring].Reach * size;
            return place with { Y = height(place.X, place.Z) + rings[ring].Lift + (ring is 1 or 2 ? .03f * Sin(a * 9) : 0) };
        }, ring => ground * rings[ring].Tone);
    }

    /// <summary>There are no footprints. There are only big soft rings, one in the other.</summary>
    public static Shape DanceRings(Func<float, float, float> height, Vector3 sand)
    {
        var s = new Shape(262);
        for (int ring = 0; ring < 4; ring++)
        {
            float r = 1.1f + ring * .78f, x = .16f * Sin(ring * 2), z = .16f * Cos(ring * 3);
            s.Skin(4, 44, (edge, a) =>
            {
                float reach = r + (1.5f - edge) * .17f + .05f * Sin(a * 3 + ring);
                return V(x + Sin(a) * reach, height(x + Sin(a) * reach, z + Cos(a) * reach) + (edge is 1 or 2 ? .07f : -.02f), z + Cos(a) * reach);
            }, edge => sand * (edge is 2 or 3 ? .84f : 1.03f));
        }
        return s;
    }

    /// <summary>A wall, a gate, two towers and a flag. It has been asked, and it said yes.</summary>
    public static Shape ChalkFort(Func<float, float, float> height, float width, float depth)
    {
        var s = new Shape(263);
        void Line(params (float X, float Z)[] way)
        {
            for (int i = 0; i + 1 < way.Length; i++)
            {
                Vector2 from = new(way[i].X, way[i].Z), to = new(way[i + 1].X, way[i + 1].Z);
                int parts = Math.Max(2, (int)(Vector2.Distance(from, to) / .5f));
                s.Tube(s.Vary(_chalk, .02f), s.Vary(_chalk, .02f), 5, [.. Enumerable.Range(0, parts + 1).Select(k =>
                {
                    var place = Vector2.Lerp(from, to, (float)k / parts) + new Vector2(s.Rnd(-.03f, .03f), s.Rnd(-.03f, .03f));
                    return (V(place.X, height(place.X, place.Y) + .015f, place.Y), s.Rnd(.035f, .055f));
                })]);
            }
        }
        float w = width / 2, d = depth / 2;
        // Battlements to the south, and a gap where the gate was. Somebody still guards it.
        for (int side = -1; side <= 1; side += 2)
        {
            Line((side * .9f, d), (side * (w - .9f), d));
            Line((side * w, d - .9f), (side * w, -d + .9f));
            foreach (int end in (int[])[-1, 1])
                Line([.. Enumerable.Range(0, 13).Select(i => (side * w + .9f * Sin(i * Tau / 12), end * d + .9f * Cos(i * Tau / 12)))]);
            Line((side * .9f, d), (side * .9f, d + .5f), (side * 1.2f, d + .5f));
        }
        Line((-w + .9f, -d), (w - .9f, -d));
        Line((0, .7f), (0, -.9f), (1.1f, -.6f), (0, -.3f));
        return s;
    }

    /// <summary>It shows somebody the way.</summary>
    /// <param name="note">What stands under it, sentence by sentence.</param>
    public static Shape ChalkArrow(string note)
    {
        var s = new Shape(264);
        s.At(0, .012f, .1f).Tile(.12f, .014f, .9f, _chalk, 0);
        foreach (int side in (int[])[-1, 1])
            s.At(side * .15f, .012f, -.22f, side * 42).Tile(.11f, .014f, .5f, _chalk, 0);
        s.At(0, 0, 0);
        string[] lines = note.Replace(". ", ".\n", StringComparison.Ordinal)
            .Replace("。", "。\n", StringComparison.Ordinal).Split('\n', StringSplitOptions.RemoveEmptyEntries);
        return s.Add(Lettering.Write(_chalk, .035f, lines), Matrix4x4.CreateTranslation(0, .012f, .68f + lines.Length * .12f));
    }

    /// <summary>Red wool that leads the eye: over the land, and tied at its end in a bow.</summary>
    /// <param name="way">From place to place; it wanders a little between them.</param>
    public static Shape Thread(Func<float, float, float> height, bool endsInABow, params Vector2[] way)
    {
        var s = new Shape(265);
        List<(Vector3, float)> points = [];
        for (int i = 0; i + 1 < way.Length; i++)
        {
            int parts = Math.Max(2, (int)(Vector2.Distance(way[i], way[i + 1]) / .3f));
            var across = Vector2.Normalize(way[i + 1] - way[i]);
            for (int k = 0; k < parts; k++)
            {
                var place = Vector2.Lerp(way[i], way[i + 1], (float)k / parts) + new Vector2(-across.Y, across.X) * .14f * Sin(points.Count * .7f);
                points.Add((V(place.X, height(place.X, place.Y) + .05f, place.Y), .035f));
            }
        }
        var end = V(way[^1].X, height(way[^1].X, way[^1].Y) + .06f, way[^1].Y);
        points.Add((end, .035f));
        s.Tube(_wool * .95f, _wool * 1.08f, 5, [.. points]);
        return endsInABow ? s.Add(WoolBow(), Matrix4x4.CreateTranslation(end)) : s;
    }

    /// <summary>Tied by somebody who has a lot of hand, and takes care.</summary>
    public static Shape WoolBow()
    {
        var s = new Shape(266);
        foreach (int side in (int[])[-1, 1])
            s.Tube(_wool, _wool * 1.1f, 5,
                [.. Enumerable.Range(0, 11)
                    .Select(i => (V(side * (.02f + .3f * Sin(i * PI / 10)), .05f + .04f * Sin(i * PI / 10), .15f * Sin(i * Tau / 10)), .035f))])
                .Tube(_wool, _wool * .95f, 5, (V(0, .05f, 0), .035f), (V(side * .15f, .03f, .2f), .033f), (V(side * .2f, .02f, .36f), .03f));
        return s.Ball(0, .07f, 0, .065f, .055f, .06f, _wool * .9f, _wool * 1.1f, 8);
    }

    /// <summary>Six times round one trunk. Somebody was dancing.</summary>
    public static Shape WoundThread(float radius) => new Shape(267).Tube(_wool * .95f, _wool * 1.08f, 5, [.. Enumerable.Range(0, 85).Select(i =>
        (V(Sin(i * Tau / 14) * (radius + .03f * Sin(i)), .5f + i * .011f + .05f * Sin(i * Tau / 14), Cos(i * Tau / 14) * (radius + .03f * Cos(i))), .032f))])
            .Add(WoolBow(), Lettering.Standing * Matrix4x4.CreateTranslation(0, 1, radius + .06f));

    /// <summary>A puddle with a ribbon on it. Pardon.</summary>
    public static Shape JellyPuddle()
    {
        var s = new Shape(268);
        Vector3 raspberry = Ink.Hex(0xD23A62);
        s.Skin(5, 36, (ring, a) =>
        {
            float reach = new[] { 1, .97f, .86f, .5f, 0 }[ring] * (1.5f + .3f * Sin(a * 3 + 1) + .16f * Sin(a * 7));
            return V(Sin(a) * reach, new[] { -.02f, .06f, .11f, .13f, .14f }[ring], Cos(a) * reach * .66f);
        }, ring => raspberry * (.85f + ring * .08f));
        s.Glow = .2f;
        foreach (var (x, z, r) in ((float, float, float)[])[(-.8f, .2f, .13f), (.5f, -.35f, .17f), (.95f, .25f, .1f)])
            s.Ball(x, .15f, z, r, r * .6f, r, raspberry, Ink.Hex(0xF68AA6), 10);
        s.Glow = 0;
        for (int i = 0; i < 9; i++)
            s.At(-1.05f + i * .26f, .17f, .1f * Sin(i * 1.1f), 20 * Cos(i * 1.1f), 0, 5 * Sin(i * 2)).Tile(.29f, .03f, .17f, Ink.Cream, .004f);
        foreach (int side in (int[])[-1, 1])
            s.At(side * .17f, .27f, .05f, side * 20, 0, side * 12).Ball(0, 0, 0, .18f, .09f, .11f, Ink.Cream * .92f, Vector3.One, 10);
        return s.At(0, .27f, .07f).Ball(0, 0, 0, .07f, .07f, .08f, Ink.Cream, null, 8).At(0, 0, 0);
    }

    /// <summary>The fort has a dent. One can see who it was.</summary>
    public static Shape GooseDent()
    {
        Vector2[] goose = [new(-.5f, .28f), new(-.42f, .1f), new(-.2f, -.02f), new(.14f, -.02f), new(.32f, .16f), new(.3f, .5f), new(.34f, .72f),
            new(.56f, .78f), new(.36f, .9f), new(.2f, .86f), new(.14f, .7f), new(.13f, .46f), new(-.2f, .42f)];
        return new Shape(269).Plate(.04f, Ink.WoodDark * .6f, Ink.WoodPale, goose).Box(-.04f, -.1f, 0, .04f, .16f, .04f, Ink.WoodDark * .6f, .005f)
            .Box(.08f, -.1f, 0, .04f, .16f, .04f, Ink.WoodDark * .6f, .005f);
    }
}
