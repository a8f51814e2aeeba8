using System.Numerics;
using Tavro.Engine.Rendering;
using Tavro.Game;
using static System.MathF;

namespace Tavro.Content.Models;

/// <summary>Tilled ground and what belongs to a field. Cells are a metre wide and join with their neighbours.</summary>
public static class Fields
{
    private const int Ridges = 3;

    private static Vector3 V(float x, float y, float z) => new(x, y, z);

    /// <summary>A field that nobody has cleared yet.</summary>
    public static Shape Rubble(float width, float depth)
    {
        var s = new Shape(29);
        for (int i = 0; i < width * depth; i++)
        {
            float size = s.Rnd(.08f, .3f);
            s.At(s.Rnd(-.5f, .5f) * (width - 1.6f), size * .25f, s.Rnd(-.5f, .5f) * (depth - 1.6f), s.Rnd(0, 360))
                .Lathe(s.Vary(Ink.Rock * .8f), s.Vary(Ink.Rock * 1.1f), 7, .83f, (size * 1.2f, -size * .25f), (size * .88f, size * .48f), (0, size * .7f));
        }
        return s.Chisel(.8f);
    }

    /// <summary>Ridges that run on into the next cell; where there is none, the earth crumbles into the grass.</summary>
    public static Shape Soil(bool isWet, PlotSides joined = PlotSides.None)
    {
        const int rows = Ridges * 4 + 1;
        var s = new Shape(11 + (int)joined * 2);
        Vector3 earth = isWet ? Ink.SoilWet * .74f : Ink.Soil * .74f, crest = isWet ? Ink.SoilWet * .96f : Ink.Soil * .95f, sheen = Ink.Hex(0x9DBBCB);
        bool isOpenNorth = !joined.HasFlag(PlotSides.North), isOpenSouth = !joined.HasFlag(PlotSides.South), isOpenWest = !joined.HasFlag(PlotSides.West),
            isOpenEast = !joined.HasFlag(PlotSides.East);
        // A field has hundreds of them: only where the earth crumbles it is cut more finely.
        float[] across = [-.5f, .. isOpenWest ? (float[])[-.42f] : [], -.17f, .17f, .. isOpenEast ? (float[])[.42f] : [], .5f];

        float Crest(float z) => .5f + .5f * Cos(z * Tau * Ridges);
        bool IsRim(int column, int row) =>
            column == 0 && isOpenWest || column == across.Length - 1 && isOpenEast || row == 0 && isOpenNorth || row == rows - 1 && isOpenSouth;
        s.Sheet(across.Length, rows, (column, row) =>
        {
            float x = across[column], z = row / (rows - 1f) - .5f;
            bool isCorner = Abs(x) > .49f && Abs(z) > .49f;
            if (IsRim(column, row))
            {
                // Corners keep their place, or neighbours would not meet there.
                float spread = isCorner ? 1.08f : 1.1f + .14f * Noise.Hash(column * 7 + row, (int)joined);
                return V(Abs(x) > .49f && (x < 0 ? isOpenWest : isOpenEast) ? x * spread : x, -.05f,
                    Abs(z) > .49f && (z < 0 ? isOpenNorth : isOpenSouth) ? z * spread : z);
            }
            float end = column == 1 && isOpenWest || column == across.Length - 2 && isOpenEast ? .5f : 1,
                loose = Abs(x) < .4f ? (Noise.Hash(column + 31, row + (int)joined) - .5f) * .022f : 0;
            return V(x, .035f + .085f * Crest(z) * end + loose, z);
        }, (column, row) =>
        {
            float z = row / (rows - 1f) - .5f, high = Crest(z);
            var colour = s.Vary(Ink.Mix(earth * .74f, crest, high), .05f);
            if (IsRim(column, row))
                return earth * .86f;
            if (!isWet)
                return colour;
            // Wet earth mirrors the sky: on the near side of the ridges, and where water stands between them.
            bool isNearSide = Crest(z + .02f) < high - .01f;
            return Ink.Mix(colour, sheen,
                isNearSide && Noise.Hash(column + (int)joined, row) > .35f ? .1f : high < .1f && Noise.Hash(column, row + (int)joined) > .76f ? .42f : 0);
        });

        foreach (var (isOpen, x, z) in ((bool, float, float)[])[(isOpenNorth, 0, -1), (isOpenSouth, 0, 1), (isOpenWest, -1, 0), (isOpenEast, 1, 0)])
            for (int i = 0; isOpen && i < 4; i++)
            {
                float along = s.Rnd(-.48f, .48f), away = s.Rnd(.5f, .66f), size = s.Rnd(.03f, .07f);
                s.Ball(x * away + (x == 0 ? along : 0), .015f, z * away + (z == 0 ? along : 0), size * 1.2f, size, size, earth * .85f, s.Vary(crest), 5);
            }
        return s;
    }

    /// <summary>What comes up on a field that nobody works: blades, a dandelion, a clod.</summary>
    public static Shape Weeds(int seed)
    {
        var s = new Shape(seed) { Sway = .3f };
        for (int i = 0; i < 11; i++)
        {
            float a = i * 2.4f, root = s.Rnd(0, .12f), lean = s.Rnd(.07f, .2f);
            var green = s.Vary(Ink.Mix(Ink.GrassDeep, Ink.GrassSun, s.Rnd(0, .7f)), .08f);
            s.Leaf(V(Sin(a) * root, 0, Cos(a) * root), V(Sin(a) * (root + lean), s.Rnd(.09f, .22f), Cos(a) * (root + lean)), .07f, Vector3.UnitY, green * .82f,
                green * 1.1f);
        }
        if (seed % 2 == 0)
            for (int i = 0; i < 6; i++)
                s.Leaf(V(.03f, .2f, 0), V(.03f + Sin(i * 1.05f) * .06f, .215f, Cos(i * 1.05f) * .06f), .05f, Vector3.UnitY, Ink.Gold, Ink.Gold * 1.1f);
        s.Sway = 0;
        for (int i = 0; i < 2; i++)
            s.Ball(s.Rnd(-.3f, .3f), .01f, s.Rnd(-.3f, .3f), s.Rnd(.05f, .09f), .045f, .05f, Ink.Soil * .85f, Ink.Mix(Ink.Soil, Ink.Path, .3f), 5);
        return s;
    }

    /// <summary>Two tall posts; between them hang two of <see cref="GateWing"/>.</summary>
    public static Shape GatePosts(float width)
    {
        var s = new Shape(14);
        foreach (int side in (int[])[-1, 1])
            s.At(side * width / 2, 0, 0, side * 4).Box(0, .55f, 0, .19f, 1.25f, .19f, s.Vary(Ink.Wood), .05f)
                .Ball(0, 1.2f, 0, .135f, .1f, .135f, Ink.WoodPale, Ink.WoodPale * 1.08f, 9).Box(0, .98f, 0, .23f, .07f, .23f, Ink.Teal, .02f);
        return s.At(0, 0, 0).Grounded(.35f, .3f);
    }

    /// <summary>From its hinge to the middle of the gate, which is lower there.</summary>
    /// <param name="side">Of the gate: -1 is the left one.</param>
    public static Shape GateWing(int side, float length)
    {
        const int pales = 4;
        var s = new Shape(14 + side);
        float apart = (length - .1f) / pales;
        for (int i = 0; i < pales; i++)
            s.Box(-side * (.1f + (i + .5f) * apart), .42f, 0, .1f, .7f - i * .045f, .05f, s.Vary(Ink.WoodPale), .02f);
        foreach (float y in (float[])[.26f, .54f])
            s.Box(-side * length / 2, y, .03f, length, .075f, .045f, s.Vary(Ink.WoodPale * .94f), .02f);
        return s.Grounded(.35f, .3f);
    }

    /// <summary>Ripe: a golden star.</summary>
    public static Shape RipeSign()
    {
        var s = new Shape(15) { Glow = .45f };
        static Vector2[] Star(float size) =>
            [.. Enumerable.Range(0, 10).Select(i => new Vector2(Sin(i * PI / 5), Cos(i * PI / 5)) * (i % 2 == 0 ? size : size * .52f))];
        return s.Plate(.05f, Ink.Hex(0x7A4A1E), Ink.Hex(0x7A4A1E), Star(.185f)).At(0, 0, .03f).Plate(.05f, Ink.Gold * 1.05f, Ink.Hex(0xFFE9A0), Star(.14f));
    }

    /// <summary>Wilted: a pale cross.</summary>
    public static Shape WiltedSign()
    {
        var s = new Shape(16) { Glow = .35f };
        foreach (var (depth, size, thick, colour) in ((float, float, float, Vector3)[])[(0, .33f, .13f, Ink.Dark), (.03f, .27f, .07f, Ink.Hex(0xE9D9C6))])
            foreach (int way in (int[])[-45, 45])
                s.At(0, 0, depth, 0, 0, way).Box(0, 0, 0, size, thick, .05f, colour, .02f);
        return s.At(0, 0, 0);
    }
}
