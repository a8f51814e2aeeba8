/*
 * Builds the furnishings of a home, from wallpaper and curtains to lamps and a basket of logs,
 * each as a new Shape that its method fills and returns. The methods don't call one another and
 * share only the helper V. Places set with At and light set with Glow stay in force for later
 * pieces, so their order within a method matters. The two lamps also leave a socket named "flame"
 * at their light.
 */
using System.Numerics;
using Tavro.Engine.Rendering;
using static System.MathF;

namespace Tavro.Content.Models;

/// <summary>What makes four walls a home.</summary>
public static class Comforts
{
    private static Vector3 V(float x, float y, float z) => new(x, y, z);

    /// <summary>Paper for a wall that runs along x, with stripes and a row of small umbrellas. It lies on the plaster.</summary>
    public static Shape Wallpaper(float length, float from, float to, Vector3 paper, Vector3 stripe)
    {
        const float width = 0.5f;
        var s = new Shape(150);
        // The strips are stretched or squeezed to fill the wall exactly: a length of 3.3 gives 7
        // strips of .47 each. A length of .25 or less rounds to 0 strips, and the shape comes back
        // without any.
        int count = (int)Round(length / width);
        float wide = length / count, tall = to - from;
        for (int i = 0; i < count; i++)
        {
            float x = (i + .5f) * wide - length / 2;
            // A pitch of 90 stands the tile up against the wall, so its third size becomes the
            // height and the .02 its thickness.
            s.At(x, from + tall / 2, .165f, 0, 90).Tile(wide, .02f, tall, i % 2 == 0 ? paper : stripe, 0);
            // Umbrellas go on the plain strips only. They lie .02 further out than the paper, so
            // that the two don't share a plane and flicker.
            if (i % 2 == 0)
                s.At(x, from + tall * .56f, .185f, 0, 90).Tile(.24f, .02f, .12f, Ink.Mix(stripe, Ink.Teal, .5f), .05f)
                    .At(x, from + tall * .56f - .08f, .185f, 0, 90).Tile(.03f, .02f, .16f, Ink.Mix(stripe, Ink.Wood, .6f), 0);
        }
        return s.At(0, 0, 0);
    }

    public static Shape Curtains(Vector3 cloth)
    {
        var s = new Shape(151);
        s.Tube(Ink.WoodDark, Ink.Wood, 6, (V(-1.15f, .78f, .24f), .035f), (V(1.15f, .78f, .24f), .035f));
        // Four folds a side, lighter and darker by turns. They are .15 thick at the top and .13
        // apart there, so they overlap and no wall shows between them.
        foreach (int side in (int[])[-1, 1])
            for (int i = 0; i < 4; i++)
                s.Tube(cloth * (.92f + i % 2 * .14f), cloth * .9f, 6, (V(side * (.62f + i * .13f), .76f, .25f), .075f),
                    (V(side * (.7f + i * .11f), .1f, .27f), .085f), (V(side * (.72f + i * .12f), -.62f, .27f), .09f),
                    (V(side * (.72f + i * .12f), -.64f, .27f), .02f));
        return s;
    }

    /// <summary>Somebody's relatives, or a good day at sea.</summary>
    public static Shape Picture(int kind)
    {
        var s = new Shape(152 + kind);
        float width = kind == 1 ? .9f : .6f, height = kind == 1 ? .6f : .76f;
        s.Box(0, 0, 0, width, height, .08f, kind == 0 ? Ink.Gold : Ink.WoodDark, .025f)
            .Box(0, 0, .03f, width - .14f, height - .14f, .06f, kind switch { 0 => Ink.Hex(0xF0C9B8), 1 => Ink.Hex(0x9FD6DC), _ => Ink.Hex(0xE6DCB0) }, .01f);
        // Kind 1 is the one wide picture and returns here; the portrait below serves the other
        // kinds.
        if (kind == 1)      // a boat
            return s.Box(0, -.12f, .065f, width - .14f, .2f, .02f, Ink.Hex(0x3F8FB0), .005f)
                .Leaf(V(-.12f, -.04f, .08f), V(.06f, .2f, .08f), .2f, Vector3.UnitZ, Ink.Cream, Vector3.One)
                .Box(.02f, -.06f, .08f, .26f, .06f, .02f, Ink.Red, .01f);
        // Body, face and hair lie at .055, .06 and .065, so that the hair covers the face and the
        // face covers the body.
        return s.Ball(0, .06f, .06f, .13f, .14f, .03f, Ink.Skin, null, 9).Ball(0, .15f, .065f, .15f, .08f, .03f, kind == 0 ? Ink.WoodDark : Ink.Cream, null, 9)
            .Ball(0, -.17f, .055f, .18f, .12f, .03f, kind == 0 ? Ink.Teal : Ink.Red, null, 9);
    }

    /// <summary>An umbrella that hangs the other way round and holds a light instead of the rain off.</summary>
    public static Shape UmbrellaLamp()
    {
        var s = new Shape(156);
        s.Tube(Ink.Dark, Ink.Dark, 4, (V(0, .3f, 0), .012f), (V(0, 1.6f, 0), .012f));
        s.Glow = .5f;
        // The profile runs out along the underside to the rim at .52 and back along the inside,
        // which leaves a bowl open at the top.
        s.Lathe(Ink.Hex(0xE8734A), Ink.Hex(0xFFC37A), 12, 1, (0, -.2f), (.2f, -.16f), (.42f, 0), (.52f, .2f), (.47f, .2f), (.3f, .02f), (0, -.1f));
        s.Glow = 1;
        return s.Ball(0, .06f, 0, .13f, .13f, .13f, Ink.Lamp, Ink.Hex(0xFFF3CF), 9).Socket("flame", 0, 0, 0);
    }

    /// <summary>Two pairs of boots, wet since Tuesday, and a mat that says something kind.</summary>
    public static Shape Doormat()
    {
        var s = new Shape(157);
        s.Box(0, .01f, 0, 1.5f, .02f, .8f, Ink.Hex(0xB98A55), .008f).Box(0, .015f, 0, 1.2f, .02f, .5f, Ink.Hex(0xD9B27A), .008f);
        // x, z and colour of each boot; two of a colour make a pair. The mat ends at .75, so they
        // stand beside it. The profile goes up to .4 and back down inside to .2, which makes the
        // boot hollow.
        foreach (var (x, z, paint) in ((float, float, Vector3)[])[
            (1.05f, -.1f, Ink.Gold), (1.3f, -.05f, Ink.Gold), (1.65f, -.12f, Ink.Red), (1.88f, -.02f, Ink.Red),
        ])
            s.At(x, 0, z).Lathe(paint * .8f, paint * 1.05f, 8, 1, (0, .02f), (.1f, .02f), (.095f, .4f), (.07f, .4f), (.06f, .2f), (0, .2f))
                .Ball(0, .08f, .1f, .095f, .08f, .15f, paint * .8f, paint, 8).At(0, 0, 0);
        return s;
    }

    public static Shape Nightstand()
    {
        var s = new Shape(158);
        s.Box(0, .3f, 0, .6f, .6f, .5f, Ink.Wood, .04f).Box(0, .62f, 0, .68f, .06f, .58f, Ink.WoodPale, .025f)
            .Box(0, .38f, .25f, .46f, .2f, .03f, Ink.WoodPale, .015f).Ball(0, .38f, .28f, .03f, .03f, .03f, Ink.Gold, null, 6)
            .At(-.12f, .69f, .02f, 20).Box(0, 0, 0, .28f, .07f, .2f, Ink.Teal, .01f).At(.14f, .65f, -.04f)
                .Lathe(Ink.Gold * .8f, Ink.Gold, 9, 1, (0, 0), (.11f, .01f), (.1f, .04f), (0, .04f))
                .Tube(Ink.Cream, Ink.Cream, 7, (V(0, .03f, 0), .04f), (V(0, .22f, 0), .038f));
        // At still stands on the candlestick, at height .65, so the flame sits on the candle and
        // the socket ends up at .95. Setting the place back any earlier would drop both to the
        // floor.
        s.Glow = 1;
        s.Ball(0, .29f, 0, .03f, .06f, .03f, Ink.Hex(0xFFB04A), Ink.Hex(0xFFF0BE), 7);
        s.Glow = 0;
        return s.Socket("flame", 0, .3f, 0).At(0, 0, 0).Grounded(.3f);
    }

    /// <summary>A sink under a shelf with plates, next to which something is always drying.</summary>
    public static Shape Dresser()
    {
        var s = new Shape(159);
        // The water's surface is at 1.005 and the steel's at .995, so the water shows instead of
        // being hidden in the basin.
        s.Box(0, .45f, 0, 1.7f, .9f, .7f, Ink.Hex(0x6FA39A), .05f).Box(0, .93f, .02f, 1.84f, .08f, .8f, Ink.WoodPale, .03f)
            .Box(-.42f, .97f, .04f, .62f, .05f, .46f, Ink.Steel, .02f).Box(-.42f, .985f, .04f, .5f, .04f, .34f, Ink.Hex(0x7FC0D0), .01f)
            .Tube(
                Ink.Gold, Ink.Gold, 6, (V(-.42f, .95f, -.24f), .03f), (V(-.42f, 1.26f, -.24f), .03f),
                (V(-.42f, 1.28f, -.05f), .03f), (V(-.42f, 1.2f, -.02f), .03f));
        foreach (int side in (int[])[-1, 1])
            s.Box(side * .42f, .45f, .36f, .74f, .66f, .04f, Ink.Hex(0x8BBDB2), .02f).Ball(side * .12f, .5f, .4f, .035f, .035f, .035f, Ink.Gold, null, 6);
        s.Box(0, 1.75f, -.2f, 1.7f, .07f, .3f, Ink.Wood, .02f);
        Vector3[] plates = [Ink.Cream, Ink.Hex(0x59AFD6), Ink.Red, Ink.Cream, Ink.Gold];
        // The plates are .32 wide and .32 apart, so they stand rim to rim. At 76 degrees rather
        // than 90 they lean, and their lower edge just meets the shelf's top at 1.785. The count
        // has to match the colours above.
        for (int i = 0; i < 5; i++)
            s.At(-.64f + i * .32f, 1.94f, -.24f, 0, 76).Lathe(plates[i] * .85f, plates[i], 12, 1, (0, -.02f), (.14f, 0), (.16f, .03f), (.1f, .02f), (0, .01f));
        return s.At(.42f, .98f, 0).Lathe(Ink.Roof, Ink.RoofSun, 10, 1, (0, 0), (.12f, 0), (.16f, .2f), (0, .2f))
            .Foliage(V(0, .3f, 0), .16f, Ink.Leaf, Ink.LeafSun, 16, .14f).At(0, 0, 0).Grounded(.3f);
    }

    public static Shape Basket()
    {
        var s = new Shape(160);
        // The profile turns in at the rim and ends at .2, which is the floor the logs lie over.
        s.Lathe(Ink.Wood * .9f, Ink.WoodPale, 12, .8f, (0, 0), (.36f, 0), (.44f, .34f), (.38f, .34f), (0, .2f));
        // Three logs side by side in two layers: i / 3 is a whole number, so log 4 is the middle
        // one of the upper layer, at .47. A pitch of 90 lays them along z.
        for (int i = 0; i < 6; i++)
            s.At(-.2f + i % 3 * .2f, .34f + i / 3 * .13f, s.Rnd(-.05f, .05f), s.Rnd(-9, 9), 90)
                .Lathe(s.Vary(Ink.Wood), s.Vary(Ink.WoodPale), 7, 1, (0, -.3f), (.085f, -.3f), (.085f, .3f), (0, .3f));
        return s.At(0, 0, 0).Grounded(.3f);
    }
}
