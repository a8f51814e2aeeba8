/*
 * Builds the models around the lighthouse in code: the great lamp and its glass, the burner, and
 * the bench, bent tree, windsock, pocket hill and bottle nearby. Each public method starts a Shape
 * of its own, adds pieces in a chain and returns it, so calls share nothing but two fixed colours
 * and may come in any order. Inside a method the order matters: At sets the place for the pieces
 * after it, until the next At. Lamp and Glass are measured from the same origin and fit only when
 * both stand at one spot.
 */
using System.Numerics;
using Tavro.Engine.Rendering;
using static System.MathF;

namespace Tavro.Content.Models;

/// <summary>What stands around the lamp that shows lost things the way home.</summary>
public static class Lighthouse
{
    private static readonly Vector3 _brass = Ink.Hex(0xC9973F), _verdigris = Ink.Hex(0x6FA594);

    private static Vector3 V(float x, float y, float z) => new(x, y, z);

    /// <summary>A table lamp for somebody whose table is the sea. Its glass is another model, dark or lit.</summary>
    public static Shape Lamp()
    {
        var s = new Shape(110);
        for (int ring = 0; ring < 4; ring++)
            for (int i = 0; i < 18; i++)
            {
                // Degrees, twenty to a stone. Odd rings start half a stone on, so ring 1 begins at
                // 10 and covers the joints below; the radius shrinks from 3 to 2.49 at ring 3.
                float a = (i + ring % 2 * .5f) * 20, r = 3 - ring * .17f;
                s.At(Sin(a * PI / 180) * r, .24f + ring * .46f, Cos(a * PI / 180) * r, a)
                    .Box(0, 0, 0, 1.08f, .47f, .6f, s.Vary(Ink.Mix(Ink.Rock, Ink.RockWarm, s.Rnd(0, .8f)), .07f), .07f);
            }
        // Back to the middle first, or this would turn about the last stone. The pairs are radius
        // and height; starting at 1.8, below the top of the stones, it leaves no slit.
        s.At(0, 0, 0).Lathe(Ink.Rock * .9f, Ink.RockWarm, 22, 1, (2.6f, 1.8f), (2.65f, 2), (1.9f, 2.05f), (0, 2.06f));
        // The bowl for the oil, with a band of verdigris, and the burner with its wheel.
        s.Lathe(_brass * .6f, _brass * 1.15f, 24, 1, (1.3f, 2), (1.35f, 2.2f), (.7f, 2.5f), (.75f, 2.7f), (1.9f, 3.3f), (2.15f, 3.9f), (1.9f, 4.5f), (1, 4.85f),
            (.8f, 5), (.85f, 5.3f), (1.15f, 5.4f), (1.15f, 5.6f), (.9f, 5.62f), (0, 5.62f))
            .Lathe(_verdigris * .85f, _verdigris, 24, 1, (2.1f, 3.75f), (2.19f, 3.78f), (2.2f, 4), (2.1f, 4.05f));
        for (int i = 0; i < 14; i++)
        {
            float a = i * Tau / 14;
            s.Tube(_brass, _brass * 1.2f, 5, (V(Sin(a) * 1.08f, 5.5f, Cos(a) * 1.08f), .05f), (V(Sin(a) * 1.25f, 5.95f, Cos(a) * 1.25f), .035f));
        }
        s.Tube(_brass, _brass, 7, (V(1, 5.25f, .3f), .07f), (V(1.75f, 5.25f, .52f), .07f)).At(1.8f, 5.25f, .54f, -73, 0, 90)
            .Lathe(_brass * .8f, _brass * 1.2f, 14, 1, (0, -.06f), (.34f, -.06f), (.34f, .06f), (0, .06f)).At(0, 0, 0);
        // A door for the Keeper, and steps.
        s.Box(0, .85f, 2.98f, 1.1f, 1.7f, .25f, Ink.WoodDark, .05f).Box(0, .82f, 3.1f, .86f, 1.5f, .1f, Ink.Teal, .04f)
            .Ball(.3f, .8f, 3.18f, .05f, .05f, .05f, Ink.Gold, null, 7);
        for (int i = 0; i < 3; i++)
            s.Box(0, .06f - i * .04f, 3.4f + i * .35f, 1.7f, .2f, .4f, Ink.RockWarm, .05f);
        // The flame sits where the chimney from Glass is widest, at 6.9: move one and the other
        // must follow.
        return s.Socket("flame", 0, 6.9f, 0).Grounded(.8f, .3f);
    }

    /// <summary>The chimney of the lamp.</summary>
    public static Shape Glass(bool isLit)
    {
        var s = new Shape(111) { Glow = isLit ? 1 : 0 };
        Vector3 low = isLit ? Ink.Hex(0xFFC45E) : Ink.Hex(0x4F6570), high = isLit ? Ink.Hex(0xFFF3CF) : Ink.Hex(0x8FA6AE);
        s.Lathe(low, high, 20, 1, (.85f, 5.6f), (1.15f, 6.2f), (1.2f, 6.9f), (.8f, 7.8f), (.62f, 8.6f), (.7f, 8.75f), (.5f, 8.7f), (0, 8.6f));
        // Off again before the crack and the brass collar are added, so that only the glass
        // shines.
        s.Glow = 0;
        if (!isLit)      // ninety-nine years of dust, and a crack
            s.Tube(Ink.Hex(0xD9E4E8), Ink.Hex(0xD9E4E8), 4, (V(.5f, 6.1f, 1.04f), .02f), (V(.28f, 6.5f, 1.16f), .02f), (V(.46f, 6.9f, 1.13f), .02f),
                (V(.2f, 7.3f, 1.02f), .015f));
        return s.Lathe(_brass * .8f, _brass, 20, 1, (.6f, 8.6f), (.76f, 8.62f), (.76f, 8.82f), (.6f, 8.84f));
    }

    /// <summary>Three places in brass: one for the wick, one for the glass, and one that is warm.</summary>
    public static Shape Burner()
    {
        var s = new Shape(112);
        s.Lathe(Ink.Rock * .85f, Ink.RockWarm, 14, 1, (0, -.1f), (1.1f, -.05f), (1.1f, .16f), (.9f, .22f), (0, .22f))
            .Lathe(_brass * .7f, _brass * 1.1f, 14, 1, (.34f, .2f), (.14f, .35f), (.14f, .85f), (.5f, 1.05f), (.54f, 1.12f), (.44f, 1.12f), (0, 1.02f));
        // 2.1 radians is close to a third of a turn, so the cups stand evenly; .26 + .12 = .38
        // keeps them inside the rim at .44.
        for (int i = 0; i < 3; i++)
            s.At(Sin(i * 2.1f) * .26f, 1.08f, Cos(i * 2.1f) * .26f).Lathe(_brass, _brass * 1.2f, 9, 1, (.12f, 0), (.12f, .07f), (.08f, .07f), (0, .02f));
        return s.At(0, 0, 0).Tube(_brass * .8f, _brass, 7, (V(0, .3f, -.1f), .07f), (V(0, .16f, -.9f), .08f), (V(0, .12f, -2.4f), .08f), (V(0, .3f, -5), .08f))
            .Grounded(.3f);
    }

    /// <summary>A bench for two with a rug on it. E. and O. are carved into the back.</summary>
    public static Shape Bench()
    {
        var s = new Shape(113);
        for (int i = 0; i < 3; i++)
            s.Box(0, .48f, -.14f + i * .17f, 2, .07f, .15f, s.Vary(Ink.WoodPale), .025f)
                .Box(0, .68f + i * .17f, -.3f - i * .03f, 2, .14f, .06f, s.Vary(Ink.WoodPale), .025f);
        foreach (int side in (int[])[-1, 1])
            s.Box(side * .85f, .25f, -.02f, .12f, .5f, .5f, Ink.Iron, .03f).Box(side * .85f, .75f, -.33f, .1f, .8f, .1f, Ink.Iron, .03f);
        s.Box(.45f, .54f, .02f, .8f, .06f, .62f, Ink.Red, .02f).Box(.45f, .35f, .32f, .78f, .36f, .05f, Ink.Red * .92f, .02f)
            .Box(.45f, .3f, .355f, .78f, .07f, .02f, Ink.Cream, .01f);
        return s.Ball(-.5f, .6f, 0, .1f, .1f, .1f, Ink.Teal, Ink.Cream, 9).Grounded(.3f);
    }

    /// <summary>Grew up in one wind.</summary>
    public static Shape Windbent(int seed, Vector3 shade, Vector3 light)
    {
        var s = new Shape(seed);
        s.Tube(Ink.WoodDark, Ink.Wood * .9f, 7, (V(0, -.1f, 0), .3f), (V(.05f, .2f, 0), .19f), (V(.35f, .95f, 0), .15f), (V(1f, 1.6f, .05f), .11f),
            (V(1.7f, 1.85f, .1f), .07f));
        // Set between trunk and leaves, because it counts for what is added after it.
        s.Sway = .5f;
        return s.Foliage(V(1.1f, 1.95f, 0), .62f, shade, light, 40, .28f).Foliage(V(1.85f, 2.05f, .1f), .56f, shade, light, 36, .27f)
            .Foliage(V(2.5f, 2, .1f), .38f, shade * .95f, light, 24, .25f).Foliage(V(.6f, 1.6f, .25f), .4f, shade * .9f, light, 22, .24f);
    }

    /// <summary>Somebody's trousers know where the wind is going.</summary>
    public static Shape Windsock()
    {
        var s = new Shape(114);
        s.Tube(Ink.Wood, Ink.WoodPale, 7, (V(0, -.2f, 0), .08f), (V(0, 3.1f, 0), .05f)).Ball(0, 3.15f, 0, .09f, .09f, .09f, Ink.Gold, null, 8);
        Vector3 cloth = Ink.Hex(0xE8A93E);
        // Both legs start at one point, which makes the waist, then part along z while trailing
        // towards +x, the way Windbent leans.
        foreach (int leg in (int[])[-1, 1])
            s.Tube(cloth, cloth * .85f, 9, (V(.08f, 2.8f, 0), .2f), (V(.5f, 2.75f, leg * .1f), .23f), (V(1.1f, 2.62f + leg * .05f, leg * .24f), .2f),
                (V(1.75f, 2.7f + leg * .1f, leg * .3f), .17f), (V(1.8f, 2.7f + leg * .1f, leg * .3f), .1f))
                .Ball(1.1f, 2.8f + leg * .05f, leg * .28f, .1f, .08f, .1f, Ink.Red, null, 6);
        return s;
    }

    /// <summary>A hill with a button is a pocket: tweed, sewn onto the grass, with a flap.</summary>
    public static Shape Seam()
    {
        var s = new Shape(115);
        Vector3 size = V(3.3f, 2.25f, 2.3f), tweed = Ink.Hex(0xB8604C), check = Ink.Hex(0xE3A95A), thread = Ink.Cream;
        s.Ball(0, 0, 0, size.X, size.Y, size.Z, Ink.Hex(0x4C6B52), Ink.Hex(0x93A86A), 22);
        for (int i = 0; i < 70; i++)      // it is a hill, after all
        {
            // Steps of 2.4 radians, about 137.5 degrees, scatter the blades without rows; 50 to 88
            // degrees up keeps them near the top.
            float a = i * 2.4f, e = s.Rnd(50, 88) * PI / 180;
            var foot = V(Sin(a) * Cos(e), Sin(e), Cos(a) * Cos(e)) * size;
            s.Leaf(foot, foot + V(s.Rnd(-.04f, .16f), s.Rnd(.18f, .34f), 0), .1f, Vector3.UnitY, Ink.Hex(0x6C8A5C), Ink.Hex(0xB4BE7C));
        }
        // An odd count puts a column in the middle: 13 / 2 is 6, so the angles run from -45.6 to
        // 45.6, and upwards from 6 to 52.2.
        const int columns = 13, rows = 8;
        for (int row = 0; row < rows; row++)
            for (int column = 0; column < columns; column++)
                Patch((column - columns / 2) * 7.6f, 6 + row * 6.6f, V(.47f, .09f, .31f),
                    s.Vary((row + column) % 2 == 0 ? tweed : row % 2 == 0 ? check : tweed * .72f, .05f));
        // Columns -2 to 2 get three rows, the others two. At .2 these patches are thicker than the
        // pocket's .09 and stand out over it.
        for (int column = -6; column <= 6; column++)      // the flap hangs over the opening, longest in the middle
            for (int row = 0; row < (Abs(column) < 3 ? 3 : 2); row++)
                Patch(column * 7.7f, 62 - row * 6.4f, V(.5f, .2f, .33f), s.Vary(tweed * .84f, .04f));
        for (int i = -7; i <= 7; i++)
            Patch(i * 6.9f, 3.5f, V(.26f, .14f, .08f), thread);
        for (int i = 0; i < 9; i++)
            foreach (int side in (int[])[-1, 1])
                Patch(side * 51, 7 + i * 6.3f, V(.08f, .14f, .2f), thread);
        // Pushed out from the hill by 7 percent to clear the cloth: about (0, 1.70, 1.74).
        var button = OnHill(0, 45) * 1.07f;
        s.At(button.X, button.Y, button.Z, 0, 48)
            .Lathe(_brass * .75f, _brass * 1.25f, 20, 1, (0, -.08f), (.4f, -.08f), (.46f, .03f), (.38f, .1f), (.28f, .06f), (0, .06f));
        foreach (var (x, z) in ((float, float)[])[(-.11f, -.11f), (.11f, -.11f), (-.11f, .11f), (.11f, .11f)])
            s.Ball(x, .07f, z, .055f, .03f, .055f, Ink.Dark, null, 7);
        return s.At(0, 0, 0).Socket("button", button.X, button.Y, button.Z).Grounded(.5f, .3f);

        // Degrees to a point on the hill: around is 0 at +z and grows towards +x; up is 0 at the
        // foot and 90 at the top, (0, 2.25, 0).
        Vector3 OnHill(float around, float up) =>
            V(Sin(around * PI / 180) * Cos(up * PI / 180), Sin(up * PI / 180), Cos(around * PI / 180) * Cos(up * PI / 180)) * size;

        // Puts the place back to the origin when done, so callers need not.
        void Patch(float around, float up, Vector3 room, Vector3 colour)
        {
            var place = OnHill(around, up);
            // A tile lies flat at the top and stands upright at the foot. The hill is wider than
            // deep, so its side faces further forward than the angle says: at 45.6 the tile turns
            // 34.2, close to the surface's own 35.
            s.At(place.X, place.Y, place.Z, around * .75f, 90 - up).Tile(room.X, room.Y, room.Z, colour, .02f).At(0, 0, 0);
        }
    }

    /// <summary>Post that was on its way when the lamp went out.</summary>
    public static Shape Bottle()
    {
        // Made upright and laid over by 78 degrees in one go: glass, cork and letter share this
        // place, which the last line clears.
        var s = new Shape(116).At(0, .14f, 0, 24, 0, 78);
        s.Lathe(Ink.Hex(0x5F9A86), Ink.Hex(0xA9D6C2), 10, 1, (0, -.34f), (.14f, -.33f), (.15f, .08f), (.05f, .24f), (.06f, .36f), (0, .36f))
            .Ball(0, .4f, 0, .045f, .06f, .045f, Ink.Wood, null, 6).Box(0, -.08f, .13f, .12f, .3f, .04f, Ink.Cream, .02f);
        return s.At(0, 0, 0);
    }
}
