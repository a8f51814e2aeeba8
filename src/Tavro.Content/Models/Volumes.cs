using System.Numerics;
using Tavro.Engine.Rendering;

namespace Tavro.Content.Models;

/// <summary>A book that refuses to be opened, and sulks. It stands on its lower edge and looks to the south.</summary>
public static class Volumes
{
    private const float Width = .62f, Height = .8f, Thick = .2f;
    private static readonly Vector3 _cover = Ink.Hex(0xB5382E), _paper = Ink.Hex(0xFBF0D6), _brass = Ink.Hex(0xE0AC4C);

    private static Vector3 V(float x, float y, float z) => new(x, y, z);

    /// <summary>Where its front cover turns: at the spine.</summary>
    public static readonly Vector3 Spine = new(-Width / 2, 0, Thick / 2);

    /// <summary>The pages and the back. What is written on them comes up through the paper, like fish.</summary>
    /// <param name="text">Nothing as long as it is empty.</param>
    public static Shape Pages(string text)
    {
        var s = new Shape(300);
        s.Box(0, Height / 2, -Thick / 2 - .02f, Width + .05f, Height, .045f, _cover, .02f)
            .Box(-Width / 2 - .01f, Height / 2, 0, .06f, Height, Thick + .05f, _cover * .85f, .025f)
            .Box(.01f, Height / 2, 0, Width - .04f, Height - .07f, Thick - .02f, _paper, .02f);
        for (int i = 0; i < 5; i++)
            s.Box(.012f, Height / 2, -.06f + i * .03f, Width - .034f, Height - .065f, .006f, _paper * .82f, .001f);
        for (int i = 0; i < 4; i++)
            s.Box(-Width / 2 - .035f, .12f + i * .19f, 0, .03f, .035f, Thick + .03f, _brass, .01f);
        if (text.Length == 0)
            return s;
        s.Glow = .35f;
        string[] lines = text.Split("<br>");
        float dot = MathF.Min(.0163f, (Width - .12f) / lines.Max(static line => Lettering.Measure(1, line)));
        s.Add(Lettering.Write(Ink.Hex(0x4E9A4A), dot, lines),
            Lettering.Standing * Matrix4x4.CreateTranslation(.02f, Height / 2, Thick / 2 - .004f));
        s.Glow = 0;
        return s;
    }

    /// <summary>Turns about the spine, which is the origin. With its clasp it looks offended.</summary>
    public static Shape Cover()
    {
        var s = new Shape(301);
        s.Box(Width / 2 + .01f, Height / 2, .02f, Width + .04f, Height, .045f, _cover * 1.05f, .02f);
        foreach (var (x, y) in ((float, float)[])[(.05f, .05f), (Width - .03f, .05f), (.05f, Height - .05f), (Width - .03f, Height - .05f)])
            s.Box(x, y, .03f, .11f, .11f, .05f, _brass, .02f);
        // Two rivets and a clasp: nobody has ever called it a face.
        foreach (int side in (int[])[-1, 1])
            s.Ball(Width / 2 + side * .11f, .48f, .045f, .045f, .05f, .025f, _brass * .9f, _brass * 1.15f, 9)
                .At(Width / 2 + side * .115f, .56f, .05f, 0, 0, side * 17).Box(0, 0, 0, .11f, .026f, .02f, _cover * .6f, .008f).At(0, 0, 0);
        return s.Tube(
            _brass * .9f, _brass, 6, [.. Enumerable.Range(0, 7).Select(i => (V(Width / 2 + (i - 3) * .045f, .31f - .011f * (i - 3) * (i - 3), .05f), .016f))]);
    }

    /// <summary>The ribbon of the book, which puts it into the ink and drinks.</summary>
    public static Shape Ribbon() => new Shape(302)
        .Tube(Ink.Gold, Ink.RoofSun, 5, (V(.22f, Height - .04f, 0), .02f), (V(.23f, Height + .05f, .02f), .02f), (V(.27f, Height - .04f, .12f), .019f),
            (V(.285f, .5f, .15f), .019f), (V(.3f, .32f, .17f), .024f));

    /// <summary>Jelly makes good ink. Lime: it will be a bit sour towards the end.</summary>
    public static Shape Inkwell()
    {
        var s = new Shape(303)
            .Lathe(Ink.Hex(0x4F7F86), Ink.Hex(0x7FB4B6), 10, 1, (0, 0), (.17f, 0), (.19f, .07f), (.1f, .17f), (.1f, .22f), (.13f, .23f), (.09f, .23f),
                (.07f, .14f));
        s.Glow = .3f;
        s.Ball(0, .2f, 0, .09f, .045f, .09f, Ink.Slime, Ink.SlimeSun, 9);
        s.Glow = 0;
        return s.At(.02f, .2f, 0, 0, 0, -32).Tube(Ink.Cream, Ink.Cream, 5, (V(0, 0, 0), .01f), (V(0, .5f, 0), .008f))
            .Leaf(V(0, .12f, 0), V(0, .56f, 0), .13f, V(0, .2f, 1), Ink.Hex(0x59AFD6), Ink.Cream).At(0, 0, 0);
    }
}
