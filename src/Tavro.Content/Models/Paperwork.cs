using System.Numerics;
using Tavro.Engine.Rendering;
using static System.MathF;

namespace Tavro.Content.Models;

/// <summary>In Pawport nothing has happened before it has been written down. Sheets lie flat; hang them with <see cref="Lettering.Standing"/>.</summary>
public static class Paperwork
{
    private static readonly Vector3 _paper = Ink.Hex(0xFBF0D6), _ink = Ink.Hex(0x5A3A2E), _carrot = Ink.Hex(0xF07F26), _ticket = Ink.Hex(0xF2A65A);

    private static Vector3 V(float x, float y, float z) => new(x, y, z);

    private static Shape Sheet(int seed, float width, float depth)
    {
        var s = new Shape(seed);
        return s.At(0, .01f, 0).Tile(width, .02f, depth, _paper, .004f).At(0, 0, 0);
    }

    private static Shape Lines(Shape s, float width, float from, int count, float step)
    {
        for (int i = 0; i < count; i++)
        {
            float length = i == count - 1 ? .5f : s.Rnd(.8f, 1);
            s.At((length - 1) * width / 2, .022f, from + i * step).Tile(width * length, .006f, .016f, Ink.Mix(_ink, _paper, .35f), 0);
        }
        return s.At(0, 0, 0);
    }

    /// <summary>A pile of them, the pencil for "yes" on top, and one that has already left.</summary>
    public static Shape Forms()
    {
        var s = new Shape(220);
        for (int i = 0; i < 9; i++)
            s.At(s.Rnd(-.02f, .02f), .02f + i * .034f, s.Rnd(-.02f, .02f), s.Rnd(-7, 7))
                .Tile(.46f, .03f, .62f, s.Vary(i % 4 == 3 ? Ink.Hex(0xD8E7EC) : _paper, .03f), .006f);
        s.Add(Lines(new Shape(221), .32f, -.12f, 6, .06f), Matrix4x4.CreateTranslation(0, .3f, 0))
            .Add(Lettering.Write(Ink.Red, .014f, "FORM 12"), Matrix4x4.CreateTranslation(0, .33f, -.23f));
        s.At(.42f, .02f, .2f, 34).Tile(.42f, .02f, .56f, _paper * .97f, .01f).At(.05f, .36f, .05f, 0, 90, 62)
            .Lathe(Ink.Gold, Ink.Gold, 6, 1, (0, -.2f), (.022f, -.2f), (.022f, .15f)).Lathe(Ink.WoodPale, Ink.Dark, 6, 1, (.022f, .15f), (0, .23f));
        return s.At(0, 0, 0);
    }

    /// <summary>Keep the ticket. Without it we can't give you back.</summary>
    public static Shape TicketRoll()
    {
        var s = new Shape(222);
        s.Box(0, .05f, 0, .5f, .08f, .34f, Ink.Wood, .03f);
        foreach (int side in (int[])[-1, 1])
            s.Box(side * .2f, .22f, 0, .05f, .34f, .12f, Ink.WoodPale, .02f);
        s.At(0, .33f, 0, 0, 0, 90).Lathe(_ticket * .95f, _ticket, 18, 1, (0, -.15f), (.17f, -.15f), (.17f, .15f), (0, .15f))
            .Lathe(_paper, _paper, 12, 1, (0, -.155f), (.06f, -.155f), (.06f, .155f), (0, .155f));
        for (int i = 0; i < 5; i++)
            s.At(0, .2f - (i < 2 ? i * .09f : .18f - .005f * i), .17f + (i < 2 ? .012f * i : (i - 1.2f) * .14f), 0, i < 2 ? 86 - i * 20 : 4 * i - 10)
                .Tile(.27f, .014f, .145f, i % 2 == 0 ? _ticket : _ticket * 1.06f, .004f);
        return s.At(0, 0, 0);
    }

    /// <summary>Torn off the roll: a number, or a promise.</summary>
    public static Shape Ticket(params string[] lines)
    {
        var s = new Shape(223);
        float width = lines.Max(line => line.Length) * .1f + .16f, depth = lines.Length * .175f + .12f;
        s.At(0, .012f, 0).Tile(width, .024f, depth, _ticket, .006f).At(0, .02f, 0).Tile(width - .09f, .024f, depth - .07f, _paper, .004f);
        for (int i = 0; i < 5; i++)
            foreach (int side in (int[])[-1, 1])
                s.At(side * width / 2, .014f, (i - 2) * depth / 5).Tile(.03f, .025f, depth / 9, _ticket * .8f, .004f);
        return s.At(0, 0, 0).Add(Lettering.Write(_ink, .025f, lines), Matrix4x4.CreateTranslation(0, .035f, 0));
    }

    /// <summary>On a board beside the forge. Everybody stamps in their own way; the sixth one is a foot.</summary>
    /// <param name="stamps">0 to 6. Before the goose got up, there was a bite where the fifth was.</param>
    public static Shape Committee(int stamps, string name = "The Bridge Committee")
    {
        const float widest = .7f;
        var s = new Shape(224);
        s.At(0, .02f, 0).Tile(.92f, .05f, 1.2f, Ink.WoodPale, .015f).At(0, .055f, 0).Tile(.8f, .02f, 1.06f, _paper, .006f).At(0, .07f, -.55f)
            .Tile(.2f, .07f, .09f, Ink.Gold, .015f).At(0, 0, 0);
        // Two lines of about the same length, where the language has a blank.
        name = name.ToUpperInvariant();
        int middle = Enumerable.Range(0, name.Length).Where(i => name[i] == ' ').DefaultIfEmpty(-1).MinBy(i => Math.Abs(2 * i - name.Length));
        string[] lines = middle < 0 ? [name] : [name[..middle], name[(middle + 1)..]];
        float dot = Min(middle < 0 ? .028f : .0175f, widest / lines.Max(static line => Lettering.Measure(1, line)));
        s.Add(Lettering.Write(_ink, dot, lines), Matrix4x4.CreateTranslation(0, .07f, -.34f));
        Vector3[] inks = [Ink.Mix(Ink.Hex(0x4F7FB5), _paper, .55f), Ink.Red, Ink.Hex(0xB5742E), Ink.Hex(0x3F8FC4), Ink.Leaf];
        for (int i = 0; i < Math.Min(stamps, 5); i++)
        {
            float x = i % 2 * .34f - .17f, z = -.1f + i / 2 * .21f, r = .085f;
            int sides = i switch { 2 => 10, 4 => 4, _ => 14 };                // a biscuit cutter, and a potato
            s.At(x, .068f, z, i * 17).Lathe(inks[i], inks[i], sides, 1, (0, 0), (r, 0), (r, .01f), (0, .01f))
                .Lathe(_paper, _paper, sides, 1, (0, .008f), (r * .72f, .008f), (r * .72f, .014f), (0, .014f))
                .Lathe(inks[i], inks[i], i == 2 ? 5 : 9, 1, (0, .01f), (r * .45f, .01f), (r * .45f, .017f), (0, .017f));
        }
        s.At(0, 0, 0);
        if (stamps == 4)
            for (int tooth = 0; tooth < 5; tooth++)       // there were five
                s.At(.27f + tooth * .035f, .062f, .5f - tooth * .065f).Lathe(Ink.WoodPale, Ink.WoodPale, 9, 1, (0, 0), (.085f, 0), (.085f, .014f), (0, .014f))
                    .At(0, 0, 0);
        if (stamps == 6)
            for (int toe = -1; toe <= 1; toe++)
                s.At(.16f, .07f, .36f, 150 + toe * 28).Tile(.035f, .012f, .17f, Ink.Hex(0x9A8A74), .004f)
                    .At(.16f + .08f * Sin((150 + toe * 28) * PI / 180), .07f, .36f + .08f * Cos((150 + toe * 28) * PI / 180))
                    .Lathe(Ink.Hex(0x9A8A74), Ink.Hex(0x9A8A74), 7, 1, (0, 0), (.03f, 0), (0, .012f));
        return s.At(0, 0, 0);
    }

    /// <summary>What hangs on the board. From the day on which the pencils are gone, it is written in carrot.</summary>
    public static Shape Notice(bool isInCarrot, params string[] lines)
    {
        var s = Sheet(225, lines.Max(line => line.Length) * .1f + .14f, lines.Length * .175f + .2f);
        s.Add(Lettering.Write(isInCarrot ? _carrot : _ink, .025f, lines), Matrix4x4.CreateTranslation(0, .03f, .03f));
        return s.At(0, .03f, -lines.Length * .0875f - .04f).Lathe(Ink.Red * .9f, Ink.Red, 8, 1, (0, 0), (.035f, 0), (.03f, .03f), (0, .04f)).At(0, 0, 0);
    }

    /// <summary>A line that somebody has drawn by hand, and thought about.</summary>
    private static Shape Stroke(Shape s, Vector3 ink, float width, params (float X, float Z)[] way)
    {
        for (int i = 0; i + 1 < way.Length; i++)
        {
            var ((x, z), (toX, toZ)) = (way[i], way[i + 1]);
            float length = Sqrt((toX - x) * (toX - x) + (toZ - z) * (toZ - z));
            s.At((x + toX) / 2, .026f, (z + toZ) / 2, Atan2(toX - x, toZ - z) * 180 / PI)
                .Tile(width * s.Rnd(.8f, 1.2f), .008f, length + width * .7f, s.Vary(ink, .05f), 0);
        }
        return s.At(0, 0, 0);
    }

    private static (float, float)[] Round(float x, float z, float wide,
        float deep) => [.. Enumerable.Range(0, 13).Select(i => (x + Sin(i * Tau / 12) * wide, z + Cos(i * Tau / 12) * deep))];

    /// <summary>Tall. No feet, waves, cries. It does not look like a thief, drawn.</summary>
    public static Shape WantedInCarrot()
    {
        var s = Sheet(226, .9f, 1.2f);
        Stroke(s, _carrot, .03f, (-.14f, -.42f), (-.14f, -.26f), (.14f, -.26f), (.14f, -.42f), (-.14f, -.42f));
        Stroke(s, _carrot, .03f, (-.22f, -.26f), (.22f, -.26f));
        Stroke(s, _carrot, .03f, (-.12f, -.24f), (-.2f, .36f), (-.12f, .3f), (-.04f, .37f), (.04f, .3f), (.12f, .37f), (.2f, .34f), (.12f, -.24f));
        Stroke(s, _carrot, .03f, (.14f, -.1f), (.32f, -.26f), (.36f, -.2f));
        Stroke(s, _carrot, .03f, (-.15f, -.08f), (-.28f, .12f));
        foreach (int side in (int[])[-1, 1])
            Stroke(s, _carrot, .03f, (side * .05f, -.16f), (side * .05f, -.13f));
        // Drops, one under the other.
        for (int i = 0; i < 3; i++)
            Stroke(s, Ink.Hex(0x7FB4D6), .03f, (.09f, -.07f + i * .09f), (.09f, -.03f + i * .09f));
        return s;
    }

    /// <summary>Drawn on the wall of the cottage: sock and button and spoon are one string. It lies like a sheet, but there is no sheet.</summary>
    public static Shape PlanInCarrot()
    {
        var s = new Shape(227);
        Stroke(s, _carrot, .05f, (-1.25f, -.4f), (-.95f, -.4f), (-.95f, .05f), (-.7f, .2f), (-.78f, .36f), (-1.1f, .3f), (-1.25f, .1f), (-1.25f, -.4f));
        Stroke(s, _carrot, .05f, [.. Round(0, 0, .3f, .3f)]);
        foreach (var (x, z) in ((float, float)[])[(-.08f, -.08f), (.08f, -.08f), (-.08f, .08f), (.08f, .08f)])
            Stroke(s, _carrot, .05f, (x, z - .01f), (x, z + .02f));
        Stroke(s, _carrot, .05f, [.. Round(1.08f, -.24f, .14f, .2f)]);
        Stroke(s, _carrot, .05f, (1.08f, -.04f), (1.06f, .42f));
        foreach (float x in (float[])[-.5f, .62f])
        {
            Stroke(s, _carrot, .05f, (x - .1f, 0), (x + .1f, 0));
            Stroke(s, _carrot, .05f, (x, -.1f), (x, .1f));
        }
        return Stroke(s, _carrot, .04f, (-1.1f, .56f), (-.6f, .66f), (0, .6f), (.6f, .68f), (1.15f, .58f));
    }

    /// <summary>Eleven carrots, one of them eaten as far as the theory.</summary>
    public static Shape Carrots(int count)
    {
        var s = new Shape(228);
        for (int i = 0; i < count; i++)
        {
            float length = i == 0 ? .12f : s.Rnd(.24f, .32f);
            s.At((i % 6 - 2.5f) * .09f, .05f + i / 6 * .07f, s.Rnd(-.03f, .03f), s.Rnd(-14, 14), 90)
                .Lathe(Ink.Hex(0xE87C26), Ink.Hex(0xF7A346), 7, 1, (0, length), (.02f, length * .8f), (.045f, 0), (0, -.02f));
            for (int leaf = -1; leaf <= 1; leaf++)
                s.Leaf(V(0, 0, 0), V(leaf * .06f, -.17f, .03f), .05f, Vector3.UnitY, Ink.Leaf, Ink.LeafSun);
        }
        return s.At(0, 0, 0);
    }

    /// <summary>Opened, and closed again with great care.</summary>
    public static Shape Letter(int seed)
    {
        var s = new Shape(230 + seed);
        s.At(0, .025f, 0, 0, s.Rnd(-3, 3), s.Rnd(-3, 3)).Tile(.42f, .03f, .28f, s.Vary(Ink.Cream, .02f), .008f);
        Stroke(s, Ink.Mix(_ink, _paper, .6f), .012f, (-.2f, -.13f), (0, .02f), (.2f, -.13f));
        return s.At(0, .045f, .01f).Lathe(Ink.Red * .85f, Ink.Red, 9, 1, (0, 0), (.045f, 0), (.035f, .015f), (0, .012f)).At(0, 0, 0);
    }

    /// <summary>Fluff, red, one piece. Large enough to be seen in a hand.</summary>
    public static Shape Fluff()
    {
        var s = new Shape(243);
        for (int i = 0; i < 12; i++)
            s.Ball(s.Rnd(-.07f, .07f), s.Rnd(-.05f, .07f), s.Rnd(-.07f, .07f), .06f, .055f, .06f, Ink.Red * .9f, Ink.Red * 1.15f, 6);
        return s;
    }

    /// <summary>The fluff again, filed.</summary>
    public static Shape Matchbox()
    {
        var s = new Shape(240);
        s.Box(0, .05f, -.05f, .2f, .09f, .32f, Ink.Hex(0x4F8FB5), .01f).Box(0, .045f, .14f, .18f, .06f, .3f, _paper, .01f)
            .Box(0, .07f, .15f, .15f, .02f, .25f, _paper * .8f, .005f).Box(0, .1f, -.05f, .13f, .005f, .16f, Ink.Gold, .002f);
        for (int i = 0; i < 7; i++)
            s.Ball(s.Rnd(-.03f, .03f), .09f + s.Rnd(0, .03f), .16f + s.Rnd(-.04f, .04f), .032f, .028f, .032f, Ink.Red * .9f, Ink.Red * 1.15f, 6);
        return s;
    }

    /// <summary>Tavro, as a balloonist drew it. He always thought it looked like a duck.</summary>
    public static Shape Map()
    {
        var s = Sheet(241, 1.3f, 1);
        s.At(0, .022f, 0).Tile(1.18f, .01f, .88f, Ink.Hex(0x9AD0D2), .01f).At(0, 0, 0);
        s.Skin(3, 40, (ring, a) => ring == 2 ? V(.02f, .034f, 0) : V(.02f, ring == 1 ? .034f : .026f, 0) + Traces.Mitten(a) * (ring == 1 ? .235f : .25f),
            ring => ring == 2 ? Ink.GrassSun : Ink.Grass);
        foreach (var (x, z) in ((float, float)[])[(.02f, .16f), (.04f, -.02f), (-.3f, -.03f), (.06f, -.26f)])
            s.At(x, .036f, z).Lathe(Ink.Red, Ink.Red, 7, 1, (0, 0), (.022f, 0), (0, .02f));
        Stroke(s, Ink.Path, .014f, (.02f, .16f), (.04f, -.02f), (.06f, -.26f));
        return Stroke(s, Ink.Path, .014f, (.04f, -.02f), (-.3f, -.03f));
    }

    /// <summary>Thank-you notes on a string over the counter: along x, the string at the origin.</summary>
    public static Shape Notes(int count)
    {
        var s = new Shape(242);
        float length = count * .42f + .3f;
        float Sag(float x) => -.16f * (1 - 4 * x * x / length / length);
        s.Tube(_paper * .8f, _paper * .8f, 4, [.. Enumerable.Range(0, 9).Select(i => (V((i / 8f - .5f) * length, Sag((i / 8f - .5f) * length), 0), .008f))]);
        for (int i = 0; i < count; i++)
        {
            float x = (i - (count - 1) / 2f) * .42f;
            s.Add(Lines(Sheet(243 + i, .32f, .38f), .22f, -.09f, 4, .055f),
                Lettering.Standing * Shape.Turn(0, 0, s.Rnd(-6, 6)) * Matrix4x4.CreateTranslation(x, Sag(x) - .2f, .02f))
                .Box(x, Sag(x), .03f, .03f, .09f, .04f, i % 2 == 0 ? Ink.WoodPale : Ink.Red, .01f);
        }
        return s;
    }

    /// <summary>A frame without a picture, for the next one. Wren likes to have room for it.</summary>
    public static Shape EmptyFrame() => new Shape(250).Box(0, 0, 0, .6f, .74f, .05f, Ink.Gold, .025f).Box(0, 0, .015f, .48f, .62f, .05f, _paper, .01f);
}
