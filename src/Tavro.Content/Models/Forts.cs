/*
 * Builds the pieces of a children's fort as separate shapes: a wall of any length, a tower, a tent
 * and a gate of any width. Each method starts a new Shape with a seed, adds its parts in model
 * space and returns it, using At, Glow and Sway as settings that last until they are changed. The
 * wall alone picks from the shared list of paints, and the tower borrows its umbrella from Rooms.
 */
using System.Numerics;
using Tavro.Engine.Rendering;

namespace Tavro.Content.Models;

/// <summary>Rivero Fort: built in one afternoon by somebody of nine, with help from somebody of moss.</summary>
public static class Forts
{
    /// <summary>
    /// Five of the eight entries are shades of wood, so about three planks in eight come out
    /// coloured.
    /// </summary>
    private static readonly Vector3[] _paints =
        [Ink.WoodPale, Ink.Wood, Ink.WoodPale, Ink.Teal, Ink.WoodPale * .95f, Ink.Red * .95f, Ink.Wood * 1.1f, Ink.Hex(0x8FB9D9)];

    private static Vector3 V(float x, float y, float z) => new(x, y, z);

    /// <summary>Planks, half a door, an oar. It runs along x and looks to +z.</summary>
    public static Shape Palisade(float length, int seed)
    {
        var s = new Shape(seed);
        // Rounded down, then the length is shared out again so that the planks fill it exactly: a
        // length of 4 gives 11 planks of .364 each, less .02 for the gap. Below .34 there are no
        // planks, only the rails.
        int planks = (int)(length / .34f);
        for (int i = 0; i < planks; i++)
        {
            float x = (i + .5f) * length / planks - length / 2, height = 1.35f + s.Rnd(-.15f, .32f);
            // The upper bound of .999 keeps the index inside the list: .999 * 8 is 7.99, which
            // becomes 7.
            var paint = s.Vary(_paints[(int)(s.Rnd(0, .999f) * _paints.Length)], .08f);
            // The foot goes .05 into the ground, which hides the lower corners when a plank leans.
            s.At(x, height / 2 - .05f, s.Rnd(-.03f, .03f), 0, 0, s.Rnd(-2.5f, 2.5f)).Box(0, 0, 0, length / planks - .02f, height, .1f, paint, .03f);
            // The square is centred on the plank's upper edge, at height - .05, so half of it
            // shows as a point.
            if (i % 2 == 0)      // cut to a point, so that nobody sits on it
                s.At(x, height - .05f, 0, 0, 0, 45).Box(0, 0, 0, .2f, .2f, .08f, paint * 1.04f, .02f);
        }
        s.At(0, 0, 0);
        foreach (float y in (float[])[.42f, 1.02f])
            s.Box(0, y, .09f, length, .12f, .08f, Ink.WoodDark * 1.1f, .03f);
        // Shields: tea trays and a frying pan.
        for (float x = -length / 2 + 1.1f; x < length / 2 - .5f; x += 2.3f)
        {
            // One draw decides colour, roundness and whether there is a red middle, so pans and
            // trays are not mixed. Shields start 1.1 from the left end and follow every 2.3: a
            // length of 4 has them at -.9 and 1.4, and a wall shorter than 1.6 has none.
            bool isPan = s.Rnd(0, 1) < .35f;
            s.At(x, .85f, .17f, 0, 90)
                .Lathe(isPan ? Ink.Dark * 1.3f : Ink.Gold * .9f, isPan ? Ink.Dark * 1.6f : Ink.Gold, 16, isPan ? 1 : 1.25f, (0, -.02f), (.34f, -.02f),
                    (.36f, .03f), (.3f, .04f), (0, .03f));
            if (!isPan)
                s.Lathe(Ink.Red, Ink.Red, 12, 1.25f, (.2f, .035f), (.19f, .055f), (0, .055f));
            s.At(0, 0, 0);
        }
        return s.Grounded(.4f, .3f);
    }

    /// <summary>Suitcases, a crate, and an umbrella against the rain and dragons. A tin can on a string leads to the kitchen.</summary>
    public static Shape Tower()
    {
        var s = new Shape(102);
        // The cases are .76 high, so these heights stack them: the first ends at .80, where the
        // second begins, and the third sinks a little into the second. They get smaller and turn
        // to alternate sides.
        foreach (var (y, yaw, size, paint) in ((float, float, float, Vector3)[])[(.42f, 4, 1.5f, Ink.Hex(0x8A5030)), (1.18f, -7, 1.36f, Ink.Hex(0x3F8F86)),
            (1.84f, 5, 1.22f, Ink.Hex(0xB98A56))])
        {
            s.At(0, y, 0, yaw).Box(0, 0, 0, size, .76f, size * .86f, paint, .09f).Box(0, .06f, 0, size + .03f, .07f, size * .88f, paint * .72f, .02f);
            foreach (int side in (int[])[-1, 1])
                s.Box(side * size * .3f, 0, size * .44f, .12f, .78f, .05f, Ink.WoodDark, .02f)
                    .Ball(side * size * .3f, .07f, size * .47f, .06f, .05f, .04f, Ink.Gold, null, 6);
        }
        s.At(0, 0, 0);
        // Integer arithmetic turns i into the four corners: i % 2 gives the sign of x and i / 2
        // the sign of z.
        for (int i = 0; i < 4; i++)
            s.Box((i % 2 * 2 - 1) * .5f, 2.5f, (i / 2 * 2 - 1) * .42f, .1f, .62f, .1f, Ink.WoodPale, .02f);
        s.Box(0, 2.52f, .45f, 1.05f, .08f, .06f, Ink.WoodPale, .02f).Box(0, 2.52f, -.45f, 1.05f, .08f, .06f, Ink.WoodPale, .02f);
        s.Add(Rooms.Umbrella(0, true), Matrix4x4.CreateScale(2.1f) * Shape.Turn(0, 7, -8) * Matrix4x4.CreateTranslation(.05f, 2.25f, 0));
        // Each rung goes back .05 for .36 of height, close to the lean of the side rails, .32 over
        // 2.4. Change both together.
        for (int i = 0; i < 6; i++)      // a ladder
            s.Box(0, .3f + i * .36f, .84f - i * .05f, .5f, .06f, .06f, Ink.WoodPale, .02f);
        foreach (int side in (int[])[-1, 1])
            s.Tube(Ink.Wood, Ink.WoodPale, 6, (V(side * .27f, 0, .92f), .04f), (V(side * .27f, 2.4f, .6f), .04f));
        return s.Grounded(.5f, .3f);
    }

    /// <summary>A bed sheet over a broom, with a lamp inside and stars on it.</summary>
    public static Shape Tent()
    {
        var s = new Shape(103);
        Vector3 sheet = Ink.Hex(0xF3EBDD), stripe = Ink.Hex(0x8FB9D9);
        // Two slopes lean against each other. Half a strip, .96, at 52 degrees rises .76 from its
        // centre at .78, so the upper edges meet near 1.54, just under the broomstick at 1.56.
        // Strips .37 wide at steps of .36 overlap and leave no slit.
        foreach (int side in (int[])[-1, 1])
            for (int i = 0; i < 6; i++)
                s.At(side * .62f, .78f, -1 + i * .36f, 0, 0, side * -52).Tile(1.92f, .05f, .37f, i % 2 == 0 ? sheet : stripe, .01f);
        s.At(0, 0, 0).Tube(Ink.WoodPale, Ink.WoodPale, 6, (V(0, 1.56f, -1.35f), .04f), (V(0, 1.56f, 1.15f), .04f))
            .Ball(0, 1.56f, -1.5f, .14f, .12f, .24f, Ink.Gold * .9f, Ink.Gold, 7);
        s.Glow = .8f;
        s.Ball(0, .45f, .35f, .16f, .2f, .16f, Ink.Lamp, null, 8);
        s.Glow = 0;
        return s.Box(0, .06f, .3f, 1.5f, .1f, 1.5f, Ink.Blossom, .04f)
            .Ball(-.35f, .18f, -.1f, .34f, .12f, .22f, Ink.Cream, null, 9).Socket("flame", 0, .6f, .4f);
    }

    /// <summary>Two spades and a banner with a mitten on it.</summary>
    public static Shape Gate(float width)
    {
        var s = new Shape(104);
        foreach (int side in (int[])[-1, 1])
            s.Tube(Ink.Wood * .9f, Ink.WoodPale, 9, (V(side * width / 2, -.1f, 0), .15f), (V(side * width / 2, 2.7f, 0), .11f))
                .Ball(side * width / 2, 2.85f, 0, .2f, .2f, .2f, Ink.Red, Ink.Hex(0xF4604C), 10);
        s.Tube(Ink.Wood, Ink.WoodPale, 7, (V(-width / 2, 2.5f, 0), .06f), (V(width / 2, 2.5f, 0), .06f));
        // Only the banner and its mitten sway; the posts and the bar are drawn before this.
        s.Sway = .06f;
        s.Box(0, 2.1f, .04f, width * .72f, .8f, .04f, Ink.Teal, .015f);
        // Five steps of .144 make .72, the banner's share of the width, so the tails span it at
        // any size. The mitten keeps its size.
        for (int i = 0; i < 5; i++)
            s.Box((i - 2) * width * .144f, 1.66f, .04f, width * .13f, .14f, .04f, i % 2 == 0 ? Ink.Teal : Ink.Gold, .015f);
        s.Ball(-.04f, 2.08f, .08f, .21f, .25f, .03f, Ink.Cream, null, 10).Ball(.2f, 2.02f, .08f, .08f, .13f, .03f, Ink.Cream, null, 8)
            .Box(-.04f, 1.84f, .08f, .34f, .11f, .05f, Ink.Red, .02f);
        s.Sway = 0;
        return s;
    }
}
