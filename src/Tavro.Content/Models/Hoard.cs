using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Rendering;
using static System.MathF;

namespace Tavro.Content.Models;

/// <summary>Everything ever lost, as somebody has arranged it who could not find the one thing.</summary>
public static class Hoard
{
    private static readonly Vector3 _thread = Ink.Hex(0xF3E3C3), _brass = Ink.Hex(0xD9A441);

    private static Vector3 V(float x, float y, float z) => new(x, y, z);

    /// <summary>What lies under the things of a heap, so that they need not reach the ground.</summary>
    public static Shape Mound(int seed)
    {
        var s = new Shape(seed);
        Vector3 felt = s.Vary(Ink.Hex(0x8A5A5E), .1f);
        return s.Ball(0, 0, 0, 1.5f, .8f, 1.25f, felt * .6f, felt, 12, p => p * (.84f + .3f * Noise.Smooth(p.X * 2 + seed * 7, p.Z * 2 + p.Y)));
    }

    /// <summary>Line 4, to the end and a little further.</summary>
    public static Shape Tram()
    {
        var s = new Shape(120);
        Vector3 paint = Ink.Hex(0x2F8A80), cream = Ink.Cream;
        s.Box(0, .95f, 0, 5.4f, 1.05f, 2, paint, .16f).Box(0, 1.95f, 0, 5.3f, 1.1f, 1.94f, cream, .14f).Box(0, 2.62f, 0, 5.7f, .22f, 2.2f, paint * .9f, .1f)
            .Box(0, 2.82f, 0, 3.6f, .26f, 1.3f, cream * .94f, .1f).Box(0, 1.48f, 0, 5.46f, .1f, 2.06f, _brass, .04f);
        s.Glow = .85f;
        for (int i = 0; i < 6; i++)
            s.Box(-2.05f + i * .82f, 1.98f, .96f, .62f, .74f, .06f, Ink.Hex(0xFFD98C), .05f);
        s.Glow = 0;
        foreach (float x in (float[])[-1.5f, 1.5f])
            foreach (int side in (int[])[-1, 1])
                s.At(x, .36f, side * .86f, 0, 90)
                    .Lathe(Ink.Iron * .7f, Ink.Iron, 14, 1, (0, -.08f), (.36f, -.08f), (.38f, .04f), (.3f, .08f), (0, .05f)).At(0, 0, 0);
        s.Tube(Ink.Iron, Ink.Iron, 6, (V(.2f, 2.9f, 0), .04f), (V(-.7f, 3.5f, 0), .035f), (V(.3f, 4, 0), .035f))
            .Box(.3f, 4, 0, .08f, .05f, 1.1f, Ink.Iron, .02f);
        // It says where it was going. Nobody can read it.
        return s.Box(0, 2.56f, 1.12f, 1.3f, .3f, .06f, Ink.Dark, .03f).Box(0, 2.56f, 1.16f, .9f, .09f, .02f, Ink.Lamp, .01f)
            .Ball(-2.72f, 1, 0, .06f, .16f, .16f, Ink.Lamp, null, 9).Grounded(.5f, .3f);
    }

    /// <summary>The sound that Pawport has lost is written with a level bar in Russian, where its signs lack that letter.</summary>
    public static bool IsBarLevel => GameLoop.Current.Terms.Language == "ru";

    /// <summary>It belongs over a door in Pawport.</summary>
    public static Shape LetterN()
    {
        var s = new Shape(121);
        foreach (int side in (int[])[-1, 1])
            s.Box(side * .55f, .95f, 0, .34f, 1.9f, .34f, Ink.Cream, .06f).Box(side * .55f, .95f, .02f, .2f, 1.74f, .36f, Vector3.One, .04f);
        var (lean, length) = IsBarLevel ? (90, 1.1f) : (32, 1.95f);
        return s.At(0, .95f, 0, 0, 0, lean).Box(0, 0, 0, .34f, length, .32f, Ink.Cream * .96f, .06f).At(0, 0, 0).Grounded(.3f);
    }

    public static Shape Crown()
    {
        var s = new Shape(122);
        s.Lathe(_brass * .7f, _brass * 1.15f, 20, 1, (.72f, 0), (.8f, .02f), (.84f, .5f), (.76f, .5f), (.7f, .06f))
            .Lathe(Ink.Red * .7f, Ink.Red, 16, 1, (.7f, .1f), (.72f, .45f), (.4f, .72f), (0, .76f));
        for (int i = 0; i < 8; i++)
        {
            float a = i * Tau / 8;
            s.Tube(_brass, _brass * 1.2f, 5, (V(Sin(a) * .8f, .45f, Cos(a) * .8f), .13f), (V(Sin(a) * .9f, .95f, Cos(a) * .9f), .04f))
                .Ball(Sin(a) * .91f, 1, Cos(a) * .91f, .1f, .1f, .1f, i % 2 == 0 ? Ink.Red : Ink.Teal, null, 7)
                .Ball(Sin(a + .4f) * .84f, .26f, Cos(a + .4f) * .84f, .09f, .09f, .09f, Ink.Hex(0x59AFD6), null, 7);
        }
        return s;
    }

    /// <summary>The duster with which Lefty goes over everything, every day.</summary>
    public static Shape Duster()
    {
        var s = new Shape(123).At(0, 0, 0, 0, -16, 14);
        s.Tube(Ink.Wood, Ink.WoodPale, 7, (V(0, 0, 0), .06f), (V(0, 2.2f, 0), .05f));
        return s.Foliage(V(0, 2.7f, 0), .5f, Ink.Hex(0x8A6CC0), Ink.Hex(0xE8C7F0), 60, .4f)
            .Foliage(V(0, 3.2f, 0), .36f, Ink.Hex(0x8A6CC0), Ink.Hex(0xF0DDF6), 36, .36f).At(0, 0, 0);
    }

    /// <summary>A button as large as a table, on the lining.</summary>
    public static Shape Button(int colour)
    {
        var s = new Shape(124 + colour).At(0, 0, 0, 0, 62);
        var paint = new[] { _brass, Ink.Hex(0x3F8F8A), Ink.Hex(0xE9DDC8) }[colour % 3];
        s.Lathe(paint * .7f, paint * 1.12f, 24, 1, (0, -.12f), (.95f, -.12f), (1.08f, .04f), (.95f, .16f), (.72f, .08f), (0, .08f));
        foreach (var (x, z) in ((float, float)[])[(-.24f, -.24f), (.24f, -.24f), (-.24f, .24f), (.24f, .24f)])
            s.Ball(x, .09f, z, .12f, .04f, .12f, Ink.Dark, null, 8);
        return s.Tube(_thread, _thread, 6, (V(-.24f, .1f, -.24f), .06f), (V(0, .2f, 0), .07f), (V(.24f, .1f, .24f), .06f))
            .Tube(_thread, _thread, 6, (V(.24f, .1f, -.24f), .06f), (V(0, .22f, 0), .07f), (V(-.24f, .1f, .24f), .06f)).At(0, 0, 0);
    }

    /// <summary>One stitch of a seam that holds a coat together.</summary>
    public static Shape Stitch() => new Shape(128)
        .Tube(_thread * .85f, _thread, 7, (V(-.62f, -.25f, 0), .12f), (V(-.5f, .14f, 0), .15f), (V(0, .3f, 0), .17f), (V(.5f, .14f, 0), .15f),
            (V(.62f, -.25f, 0), .12f));

    /// <summary>Half a metre of zip, lying in the wool.</summary>
    public static Shape ZipTeeth()
    {
        var s = new Shape(129);
        s.At(0, .03f, 0).Tile(.62f, .1f, .52f, Ink.Hex(0x4A2A3A), .02f);
        foreach (int side in (int[])[-1, 1])
            s.At(side * .1f, .1f, side * .12f).Tile(.36f, .12f, .17f, _brass, .03f);
        return s.At(0, 0, 0);
    }

    /// <summary>The slider of the zip. Pulled up, nobody gets past it.</summary>
    public static Shape ZipSlider()
    {
        var s = new Shape(130);
        s.Box(0, .5f, 0, .9f, .9f, .5f, _brass, .14f, .75f).Box(0, 1, 0, .4f, .22f, .62f, _brass * 1.12f, .08f).At(0, 1.06f, .22f, 0, 18)
            .Tube(_brass * .85f, _brass * 1.15f, 8,
                [.. Enumerable.Range(0, 13).Select(i => (V(Sin(i * Tau / 12) * .3f, .72f + Cos(i * Tau / 12) * .62f, 0), .07f))]);
        return s.At(0, 0, 0).Grounded(.3f);
    }
}
