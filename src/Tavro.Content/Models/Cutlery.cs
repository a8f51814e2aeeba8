/*
 * Builds the scenery of a land of tableware: spoons and forks, a teapot and what it pours, sugar,
 * cups, bridges, rails and a small train. Each public method makes its own Shape, adds parts to it
 * and returns it, and nothing is kept between calls. Within a method the order counts, because At,
 * Glow and Sway are settings that are switched on for some parts and then put back or left for the
 * last ones. Methods that take a seed or a number derive variants from it. Bridges start at z = 0
 * and run towards +z.
 */
using System.Numerics;
using Tavro.Engine.Rendering;
using static System.MathF;

namespace Tavro.Content.Models;

/// <summary>Every teaspoon that was ever missing from a drawer, and what came with them.</summary>
public static class Cutlery
{
    /// <summary>
    /// The metal and china of nearly everything here; darker and lighter tones are made by
    /// multiplying these, not by new colours.
    /// </summary>
    private static readonly Vector3 _steel = Ink.Hex(0xDCE6EF), _china = Ink.Hex(0xF7F3EA), _glaze = Ink.Hex(0x4F7FB5);

    private static Vector3 V(float x, float y, float z) => new(x, y, z);

    /// <summary>Three of them, as they lie in the gravel: flat, cheap, and by the thousand.</summary>
    public static Shape Teaspoons(int seed)
    {
        var s = new Shape(seed);
        for (int i = 0; i < 3; i++)
        {
            // 2.1 radians is about a third of a turn, so the three spoons lie around the middle,
            // and adding the seed turns the whole group.
            float a = i * 2.1f + seed, turn = s.Rnd(0, 360), size = s.Rnd(.95f, 1.3f);
            // Only the third spoon can be golden, and only when the seed is even.
            var colour = s.Vary(i == 2 && seed % 2 == 0 ? Ink.Hex(0xEFCB7C) : _steel, .05f);
            // Turn is in degrees for At, but Sin and Cos want radians, hence PI / 180. Way is the
            // direction in which the turned spoon points, as long as its size.
            Vector3 way = V(Sin(turn * PI / 180), 0, Cos(turn * PI / 180)) * size, at = V(Sin(a) * .34f, .03f, Cos(a) * .3f);
            s.At(at.X, at.Y, at.Z, turn, 0, 0, size).Lathe(colour * .5f, colour * 1.2f, 7, 1.5f, (.1f, .05f), (.078f, .045f), (0, .008f));
            // The handle is a part of its own with a slight tilt, so it cannot share the bowl's
            // placement. It is set back along way by .33 of the size, which keeps it joined to the
            // bowl at any turn.
            s.At(at.X - way.X * .33f, at.Y + .035f, at.Z - way.Z * .33f, turn, 4, 0, size).Tile(.042f, .03f, .4f, colour * 1.05f, .012f);
            // Only the glint glows. It belongs to the bowl, so the next line goes back to the
            // bowl's placement, which the handle has changed.
            s.Glow = .8f;
            s.At(at.X, at.Y, at.Z, turn, 0, 0, size).Leaf(V(-.03f, .03f, .03f), V(.02f, .035f, .09f), .045f, Vector3.UnitY, Vector3.One, Vector3.One);
            s.Glow = 0;
        }
        return s.At(0, 0, 0);
    }

    /// <summary>As tall as two people, and stuck in the ground by nobody knows whom. Its hollow looks south.</summary>
    public static Shape StandingSpoon(int seed)
    {
        // The second lean uses seed + 3, so that the two tilts of a spoon do not simply follow
        // each other. The stem begins .3 below the ground, so a leaning spoon shows no gap at its
        // foot.
        var s = new Shape(seed).At(0, 0, 0, 0, Lean(seed, 4), Lean(seed + 3, 5));
        s.Tube(
            _steel * .62f, _steel * .95f, 10, (V(0, -.3f, 0), .2f), (V(0, .35f, 0), .15f), (V(0, 1.3f, 0), .1f), (V(0, 1.85f, 0), .11f), (V(0, 2.1f, 0), .2f))
            .Ball(0, 2.72f, -.03f, .58f, .78f, .2f, _steel * .74f, _steel * 1.1f, 16).Ball(0, 2.75f, .1f, .46f, .64f, .12f, _steel * 1.08f, _steel * .66f, 14);
        s.Glow = .5f;
        s.Ball(-.16f, 3.05f, .2f, .1f, .17f, .03f, Vector3.One, null, 7);
        s.Glow = 0;
        // The rock stands upright, so the lean is reset before it is added. The matrices apply
        // from left to right: scale first, then move, or the offset would shrink too.
        return s.At(0, 0, 0).Add(Props.Rock(seed), Matrix4x4.CreateScale(.55f) * Matrix4x4.CreateTranslation(.22f, -.05f, .12f)).Grounded(.8f, .4f);

        // Turns a hash of 0 into -most, .5 into no lean and 1 into +most.
        static float Lean(int seed, float most) => (Noise.Hash(seed, 9) - .5f) * 2 * most;
    }

    /// <summary>The forks stand apart. Nobody has asked.</summary>
    public static Shape StandingFork(int seed)
    {
        // Whole degrees from the seed: for seeds from 0 up, the first tilt is between -3 and 3 and
        // the second between -5 and 5. Seed 4 gives 2 and 4. A negative seed leaves a negative
        // remainder and can lean further.
        var s = new Shape(seed).At(0, 0, 0, 0, seed * 3 % 7 - 3, seed * 5 % 11 - 5);
        s.Tube(_steel * .62f, _steel * .95f, 10, (V(0, -.3f, 0), .2f), (V(0, .35f, 0), .14f), (V(0, 1.3f, 0), .095f), (V(0, 1.8f, 0), .12f))
            .Ball(0, 2.12f, 0, .44f, .42f, .13f, _steel * .74f, _steel, 12);
        // Subtracting 1.5 centres the four tines: they start at x = -.3, -.1, .1 and .3, then
        // spread to .235 apart and bend a little towards +z.
        for (int tine = 0; tine < 4; tine++)
            s.Tube(_steel * .85f, _steel * 1.1f, 7, (V((tine - 1.5f) * .2f, 2.2f, 0), .085f), (V((tine - 1.5f) * .235f, 2.7f, .03f), .08f),
                (V((tine - 1.5f) * .235f, 3.2f, .1f), .03f));
        return s.At(0, 0, 0).Add(Props.Rock(seed + 3), Matrix4x4.CreateScale(.5f) * Matrix4x4.CreateTranslation(-.2f, -.05f, .14f)).Grounded(.8f, .4f);
    }

    /// <summary>It lies across two of them, so that the tall ones mean something.</summary>
    public static Shape SpoonLintel(float length)
    {
        var s = new Shape(83);
        // Lies along x with its middle at the origin. Length must be over 1.2, or the last point
        // of the stem, at length / 2 - .6, is no longer beyond the middle one. The bowl reaches
        // .53 past length / 2, so the whole is longer than the number says.
        return s.Tube(
            _steel * .8f, _steel, 9, (V(-length / 2, 0, 0), .06f), (V(-length / 2 + .15f, 0, 0), .13f), (V(0, .05f, 0), .1f), (V(length / 2 - .6f, 0, 0), .1f))
            .Ball(length / 2 - .15f, .02f, 0, .68f, .17f, .44f, _steel * .75f, _steel * 1.1f, 14)
                .Ball(length / 2 - .15f, .11f, 0, .53f, .1f, .33f, _steel * .7f, _steel * .86f, 12);
    }

    /// <summary>Where the river comes from. It is always a little too full. It leans towards +z, over its spout.</summary>
    public static Shape Teapot()
    {
        // The pot and its lid have separate placements and share these two. The lid adds 13
        // degrees to the lean and sits at .55 + 2.5 * size, about 3.5 high, so a change here moves
        // both, though the lid's offset in z is fixed.
        const float lean = 21, size = 1.18f;
        var s = new Shape(84).At(0, .55f, 0, 0, lean, 0, size);
        s.Lathe(_china * .8f, _china * 1.02f, 28, 1, (0, -.05f), (1.05f, -.05f), (1.12f, .08f), (1.62f, .5f), (1.95f, 1.15f), (1.88f, 1.75f), (1.45f, 2.25f),
            (1.02f, 2.46f), (1.04f, 2.56f), (.9f, 2.6f), (0, 2.6f));
        // A blue band, a golden one, and a wreath of painted flowers on the shoulder.
        foreach (var (r, y, paint) in ((float, float, Vector3)[])[(1.96f, 1.22f, _glaze), (1.56f, 2.14f, Ink.Gold), (1.24f, .2f, _glaze)])
            s.Lathe(paint, paint * 1.12f, 28, 1, (r - .08f, y - .07f), (r + .03f, y - .04f), (r + .02f, y + .04f), (r - .1f, y + .08f));
        for (int i = 0; i < 12; i++)
        {
            // The half step puts the first flower at 15 degrees and the next at 45, so none lies
            // exactly behind the spout at 0 or the handle at 180.
            float a = (i + .5f) * Tau / 12;
            // Out3 points away from the axis, across runs around the pot, and up climbs the
            // shoulder while leaning inwards, much like the profile there, which goes in .43 for
            // .5 of height. Across and up span the plane in which a flower lies flat on the china.
            Vector3 out3 = V(Sin(a), 0, Cos(a)), across = V(Cos(a), 0, -Sin(a)), middle = out3 * 1.79f + V(0, 1.72f, 0),
                up = Vector3.Normalize(V(0, .75f, 0) - out3 * .66f);
            for (int petal = 0; petal < 5; petal++)
            {
                // 1.257 is about a fifth of a turn, so five petals close a circle of radius .16
                // around the middle.
                var at = middle + (across * Sin(petal * 1.257f) + up * Cos(petal * 1.257f)) * .16f;
                s.Ball(at.X, at.Y, at.Z, .11f, .11f, .11f, _glaze, _glaze * 1.25f, 5);
            }
            // Pushed out by 3 per cent, so that the golden heart stands in front of its petals.
            s.Ball(middle.X * 1.03f, middle.Y + .03f, middle.Z * 1.03f, .09f, .09f, .09f, Ink.Gold, null, 5);
        }
        s.Tube(_china * .85f, _china, 14, (V(0, .75f, 1.5f), .64f), (V(0, 1, 2.15f), .47f), (V(0, 1.75f, 2.7f), .32f), (V(0, 2.35f, 3), .27f),
            (V(0, 2.62f, 3.35f), .31f), (V(0, 2.66f, 3.42f), .22f), (V(0, 2.5f, 3.2f), .16f))
            .Tube(_glaze, _glaze, 14, (V(0, 2.5f, 3.2f), .33f), (V(0, 2.58f, 3.3f), .335f))
            .Tube(_china * .85f, _china, 10, (V(0, 2.05f, -1.5f), .2f), (V(0, 2.4f, -2.2f), .2f), (V(0, 2.1f, -2.85f), .19f), (V(0, 1.3f, -2.85f), .18f),
                (V(0, .7f, -2.2f), .18f), (V(0, .62f, -1.6f), .2f));
        // These points are in the pot's own coordinates, like the tubes above: the first is close
        // to the lip of the spout at 2.66, 3.42. Whoever reshapes the spout has to move it as
        // well.
        s.Socket("spout", 0, 2.62f, 3.42f).Socket("steam", 0, 2.75f, .9f);
        // The lid is on, more or less.
        s.At(.06f, .55f + 2.5f * size, 1.05f, 24, lean + 13, 5, size)
            .Lathe(_china * .88f, _china, 24, 1, (.6f, -.05f), (1.02f, 0), (1.06f, .09f), (.72f, .36f), (.3f, .47f), (0, .48f))
            .Lathe(_glaze, _glaze * 1.1f, 24, 1, (.97f, .08f), (1.07f, .08f), (1.0f, .18f), (.9f, .2f))
            .Ball(0, .64f, 0, .24f, .22f, .24f, Ink.Gold * .9f, Ink.Gold * 1.1f, 12);
        return s.At(0, 0, 0).Grounded(.8f, .35f);
    }

    /// <summary>What runs out of it: it begins at the spout and falls so many metres.</summary>
    public static Shape Pouring(float fall, float reach)
    {
        var s = new Shape(85) { Glow = .25f };
        Vector3 deep = Ink.Hex(0x7FD3D6), light = Ink.Hex(0xE9FBF6);
        for (int strand = 0; strand < 5; strand++)
        {
            // Spreads five strands around x = 0, from -.17 to .17.
            float side = (strand - 2) * .085f;
            // Height falls with the square of i while z grows evenly, which gives the curve of
            // falling water: at i = 4 it is half way out but only a quarter down, and at i = 8 it
            // has reached -fall and reach. The strands drift apart to 2.6 times their first
            // distance and thicken from .1 to about .21. Colours swap from strand to strand so
            // that neighbours can be told apart.
            s.Tube(strand % 2 == 0 ? light : deep, strand % 2 == 0 ? deep : light, 7,
                [.. Enumerable.Range(0, 9).Select(i => (V(side * (1 + i * .2f), -fall * i * i / 64f, reach * i / 8f + s.Rnd(-.01f, .01f)), .1f + i * .014f))]);
        }
        // The foam glows less than the stream, so this must stand between the two loops.
        s.Glow = .1f;
        for (int i = 0; i < 13; i++)
        {
            // A spiral around the point where the water lands: the radius grows from .2 to .86,
            // and steps of 2.4 radians keep the blobs from forming rows.
            float a = i * 2.4f, r = .2f + .055f * i;
            s.Ball(Sin(a) * r, -fall + .02f, reach + Cos(a) * r * .8f, s.Rnd(.16f, .3f), s.Rnd(.06f, .16f), s.Rnd(.14f, .26f), light * .95f, Vector3.One, 7);
        }
        return s;
    }

    /// <summary>Nobody took sugar. It had to go somewhere.</summary>
    public static Shape SugarLumps(int seed)
    {
        // The seed does two things: it feeds the random turns, and its parity picks the heap,
        // three lumps with one on top when it is even, two side by side when it is odd.
        var s = new Shape(seed);
        var white = Ink.Hex(0xF8F4EE);
        (float X, float Y, float Z, float Size)[] lumps = seed % 2 == 0 ? [(0, .3f, 0, .62f), (.62f, .22f, .2f, .46f), (-.2f, .76f, .02f, .4f)]
            : [(0, .26f, 0, .54f), (-.55f, .2f, .18f, .42f)];
        foreach (var (x, y, z, size) in lumps)
        {
            // The lump is .92 of its size in height, so its top face is at .46 of the size. The
            // grains below use that number and the same placement, and so they lie on the tilted
            // top.
            s.At(x, y, z, s.Rnd(-40, 40), s.Rnd(-7, 7), s.Rnd(-7, 7)).Box(0, 0, 0, size, size * .92f, size, s.Vary(white, .025f), size * .1f);
            // A grain's middle stays within .4 of the size and its half width is .05, so it does
            // not hang over the edge at .5.
            for (int i = 0; i < 4; i++)      // a few grains catch the light
                s.Box(s.Rnd(-.4f, .4f) * size, size * .46f, s.Rnd(-.4f, .4f) * size, size * .1f, .02f, size * .1f, Vector3.One, .005f);
        }
        return s.At(0, 0, 0).Grounded(.4f, .28f);
    }

    /// <summary>A castle of it, after rain.</summary>
    public static Shape SugarRuin()
    {
        var s = new Shape(88);
        var white = Ink.Hex(0xF8F4EE);
        for (int i = 0; i < 11; i++)
        {
            // A round wall that is highest at the back, with a gate to the south.
            float a = (i + 1.1f) * Tau / 12.2f;
            // Cos is 1 to the south and -1 at the back, so the wall rises from about one block
            // beside the gate to three or four behind. The cast cuts off the fraction and can give
            // 0 near the gate; Math.Max then still lays one block. The angles run from about 32 to
            // 328 degrees, and the missing part is the gate.
            int layers = (int)(2.2f - 1.9f * Cos(a) + s.Rnd(-.4f, .5f));
            // Layers are .74 apart, as high as a block, so they rest on each other without a gap.
            for (int layer = 0; layer < Math.Max(1, layers); layer++)
                s.At(Sin(a) * 2.1f, .38f + layer * .74f, Cos(a) * 1.9f, a * 180 / PI + s.Rnd(-7, 7), 0, s.Rnd(-2, 2))
                    .Box(0, 0, 0, .86f, .74f, .74f, s.Vary(white, .03f), .09f);
        }
        foreach (var (x, z, yaw) in ((float, float, float)[])[(1.35f, 2.7f, 30), (-2.2f, 2.5f, -20), (.3f, -.5f, 12)])
            s.At(x, .3f, z, yaw, 0, 9).Box(0, 0, 0, .7f, .62f, .66f, s.Vary(white, .03f), .11f);
        // Without the reset the pole would stand in the tilted placement of the last fallen lump.
        s.At(0, 0, 0).Tube(_steel * .8f, _steel, 7, (V(-1.3f, 2.2f, -1.5f), .05f), (V(-1.3f, 4.1f, -1.5f), .045f));
        // Set only now, after walls and pole, since it is the flag that should move.
        s.Sway = .2f;
        return s.Box(-.85f, 3.75f, -1.5f, .85f, .5f, .04f, _glaze, .015f).Ball(-.85f, 3.75f, -1.46f, .13f, .13f, .03f, Ink.Cream, null, 8).Grounded(.4f, .25f);
    }

    /// <summary>A cup that went to sea under an umbrella.</summary>
    public static Shape CupBoat(int colour)
    {
        var s = new Shape(86 + colour);
        // Colour is a number, not a paint: even gives a blue band and odd a red one. It also goes
        // into the seed and, plus one, to the umbrella.
        s.Lathe(_china * .8f, _china, 18, 1, (0, -.12f), (.3f, -.12f), (.52f, .08f), (.6f, .42f), (.63f, .46f), (.57f, .46f), (.5f, .2f), (0, .14f))
            .Lathe(colour % 2 == 0 ? _glaze : Ink.Red, colour % 2 == 0 ? _glaze : Ink.Red, 18, 1, (.56f, .26f), (.6f, .27f), (.62f, .36f), (.58f, .37f))
            .Tube(_china * .9f, _china, 8, (V(.56f, .36f, 0), .05f), (V(.82f, .34f, 0), .055f), (V(.84f, .12f, 0), .055f), (V(.52f, .04f, 0), .05f));
        // The umbrella is scaled and tilted around its own origin and only then moved into the
        // cup. In another order the tilt would swing it out of its place.
        return s.Add(Rooms.Umbrella(colour + 1, true), Matrix4x4.CreateScale(1.15f) * Shape.Turn(0, -8, 12) * Matrix4x4.CreateTranslation(-.05f, .3f, 0));
    }

    /// <summary>A bath for birds, who find it a little strong.</summary>
    public static Shape CupAndSaucer()
    {
        var s = new Shape(89);
        // The cup starts at .1, the level of the saucer's inside. The tea lies between .86 and
        // .875, above the cup's inner floor at .84, and hides it.
        s.Lathe(_china * .82f, _china, 24, 1, (0, 0), (.7f, 0), (1.25f, .16f), (1.28f, .21f), (.8f, .1f), (0, .1f))
            .Lathe(_glaze, _glaze, 24, 1, (1.08f, .15f), (1.1f, .17f), (1.2f, .2f), (1.18f, .18f))
            .Lathe(_china * .82f, _china, 22, 1, (0, .1f), (.42f, .1f), (.44f, .18f), (.78f, .55f), (.86f, .95f), (.9f, 1), (.82f, 1), (.78f, .84f), (0, .84f))
                .Lathe(_glaze, _glaze * 1.1f, 22, 1, (.82f, .72f), (.855f, .73f), (.87f, .86f), (.84f, .87f))
            .Lathe(Ink.Hex(0xB9783F), Ink.Hex(0xD79A55), 20, 1, (.79f, .86f), (.4f, .875f), (0, .875f))
            .Tube(_china * .9f, _china, 9, (V(.8f, .82f, 0), .07f), (V(1.2f, .8f, 0), .075f), (V(1.22f, .45f, 0), .075f), (V(.7f, .34f, 0), .07f));
        return s.Grounded(.4f, .25f);
    }

    /// <summary>Spilt long ago, and still too hot.</summary>
    public static Shape TeaPuddle()
    {
        var s = new Shape(92);
        Vector3 tea = Ink.Hex(0x9C5A2C), rim = Ink.Hex(0xC98A4B);
        // Each pool is a wide rim with its top at .045 and a narrower disc of tea at .055. Because
        // the tea is higher, it covers the rims of its neighbours where pools overlap, and the
        // five read as one puddle. A radius must be over .05, or the inner points pass the axis.
        foreach (var (x, z, r) in ((float, float, float)[])[(0, 0, .82f), (.62f, .22f, .46f), (-.6f, -.16f, .5f), (.2f, -.5f, .36f), (-.95f, .42f, .16f)])
            s.At(x, 0, z).Lathe(rim, rim, 22, 1, (r + .05f, 0), (r, .045f), (0, .045f))
                .Lathe(tea, tea * 1.12f, 22, 1, (r - .03f, .04f), (r - .05f, .055f), (0, .055f));
        s.At(0, 0, 0);
        // Sugar that did not make it.
        foreach (var (x, z, turn) in ((float, float, float)[])[(.3f, .1f, 24), (-.25f, .2f, -12)])
            s.At(x, .1f, z, turn).Box(0, 0, 0, .17f, .13f, .17f, Ink.Hex(0xFBF6EC), .03f);
        return s.At(0, 0, 0);
    }

    /// <summary>Propped up with a spoon, a string and great patience. Something is under it.</summary>
    public static Shape Colander()
    {
        var s = new Shape(90).At(0, .12f, -.35f, 0, -32);
        s.Lathe(_steel * .66f, _steel, 22, 1, (1.42f, 0), (1.5f, .03f), (1.42f, .08f), (1.3f, .5f), (1, .95f), (.5f, 1.2f), (0, 1.26f));
        // The rings hold 14, 10 and 6 holes, fewer as the bowl narrows. Both the loop and the
        // angle use 14 - ring * 4, so they have to change together.
        for (int ring = 0; ring < 3; ring++)
            for (int i = 0; i < 14 - ring * 4; i++)
            {
                float a = i * Tau / (14 - ring * 4), r = 1.3f - ring * .3f, y = .5f + ring * .3f;
                // Nothing is cut out: the holes are small dark balls set into the metal.
                s.Ball(Sin(a) * r, y, Cos(a) * r, .075f, .075f, .075f, Ink.Dark * 1.2f, null, 4);
            }
        foreach (int side in (int[])[-1, 1])
            s.Tube(_steel * .8f, _steel, 7, (V(side * 1.4f, .04f, .3f), .05f), (V(side * 1.75f, .06f, .2f), .05f), (V(side * 1.75f, .06f, -.2f), .05f),
                (V(side * 1.4f, .04f, -.3f), .05f));
        // The spoon stands on the ground, not in the tilted bowl, so the placement is reset first.
        return s.At(0, 0, 0).Tube(_steel * .8f, _steel, 7, (V(.75f, 0, 1.0f), .05f), (V(.72f, 1.05f, .85f), .045f))
            .Ball(.72f, 1.2f, .84f, .13f, .19f, .06f, _steel * .8f, _steel * 1.1f, 8).Grounded(.3f);
    }

    /// <summary>Doors that opened into nothing. Now they open into the north.</summary>
    public static Shape DoorBridge(int doors, float width)
    {
        var s = new Shape(91);
        Vector3[] paints = [Ink.Teal, Ink.Red, Ink.Gold, Ink.Hex(0x7FA9CF), Ink.Cream, Ink.Hex(0x86B06A), Ink.Violet * 1.25f];
        for (int i = 0; i < doors; i++)
        {
            // Stepping by 3 through seven paints visits each before one returns, 0, 3, 6, 2, 5, 1,
            // 4, and keeps list neighbours apart. With a number of paints divisible by 3, some
            // would never be used.
            var paint = s.Vary(paints[i * 3 % paints.Length], .05f);
            // Doors are .95 long and laid every .98, so a narrow gap remains. Half a step puts the
            // first one's edge near z = 0, and the bridge is doors * .98 long. The small random
            // shifts make it look laid by hand.
            s.At(s.Rnd(-.06f, .06f), .46f + s.Rnd(-.015f, .015f), (i + .5f) * .98f, s.Rnd(-1.6f, 1.6f)).Box(0, 0, 0, width, .1f, .95f, paint * .92f, .03f);
            foreach (float x in (float[])[-.3f, .02f, .3f])
                s.Box(x * width, .05f, 0, width * .24f, .03f, .62f, paint * 1.1f, .015f);
            s.Ball(width * .45f, .1f, .1f, .06f, .06f, .06f, Ink.Gold, null, 7);
            if (i % 3 == 1)
                s.Box(-width * .45f, .055f, 0, .05f, .03f, .3f, Ink.Dark * 1.4f, .01f);
        }
        s.At(0, 0, 0);
        // Posts stand at every second door's edge, .06 outside the width. An even number of doors
        // gives posts at both ends: with 4 they are at z = 0, 1.96 and 3.92.
        for (int side = -1; side <= 1; side += 2)
            for (int i = 0; i <= doors; i += 2)
            {
                s.Tube(Ink.WoodDark, Ink.WoodPale, 8, (V(side * (width / 2 + .06f), -1.2f, i * .98f), .1f),
                    (V(side * (width / 2 + .06f), 1.05f, i * .98f), .085f))
                    .Ball(side * (width / 2 + .06f), 1.08f, i * .98f, .12f, .08f, .12f, Ink.Gold * .95f, Ink.Gold, 7);
                // A rope needs a post to go to, so the last one on a side gets none. The middle
                // point hangs at .78 against .95 at the ends.
                if (i + 2 <= doors)
                    s.Tube(Ink.Cream * .85f, Ink.Cream * .85f, 5, (V(side * (width / 2 + .06f), .95f, i * .98f), .025f),
                        (V(side * (width / 2 + .06f), .78f, (i + 1) * .98f), .025f), (V(side * (width / 2 + .06f), .95f, (i + 2) * .98f), .025f));
            }
        return s;
    }

    /// <summary>Fresh red paint on every plank, and a rope before it until that is dry.</summary>
    public static Shape PaintedBridge(float length, float width)
    {
        var s = new Shape(93);
        // Rounds to whole planks near half a metre; the spacing is then length / planks, so they
        // fill the length exactly. A length of 3.2 gives 6 planks, .53 apart. Below .25 there are
        // none, and the loop does not run.
        int planks = (int)MathF.Round(length / .5f);
        for (int i = 0; i < planks; i++)
            s.At(0, .46f, (i + .5f) * length / planks).Box(0, 0, 0, width, .1f, .44f, s.Vary(Ink.Red, .06f), .03f);
        s.At(0, 0, 0);
        foreach (int side in (int[])[-1, 1])
        {
            float x = side * (width / 2 + .06f);
            // Counting to 3 inclusive gives four posts a side, at 0, a third, two thirds and the
            // full length.
            for (int i = 0; i <= 3; i++)
                s.Tube(Ink.WoodDark, Ink.WoodPale, 8, (V(x, -1.2f, i * length / 3), .1f), (V(x, 1.1f, i * length / 3), .085f))
                    .Ball(x, 1.14f, i * length / 3, .12f, .08f, .12f, Ink.Gold, null, 7);
            s.Tube(Ink.Red, Ink.Red, 6, (V(x, .95f, 0), .05f), (V(x, .95f, length), .05f));
        }
        // The rope crosses the far end, at z = length, and sags in the middle from .85 to .62.
        return s.Tube(Ink.Cream, Ink.Cream, 5, (V(-width / 2, .85f, length), .04f), (V(0, .62f, length), .04f), (V(width / 2, .85f, length), .04f));
    }

    /// <summary>Two posts and a polite sign.</summary>
    public static Shape LostBridge(float width)
    {
        var s = new Shape(92);
        // The loose rope falls from the post towards +z and ends below the ground level, where a
        // bridge would have gone on.
        foreach (int side in (int[])[-1, 1])
            s.Tube(Ink.WoodDark, Ink.WoodPale, 8, (V(side * (width / 2 + .06f), -.8f, 0), .11f), (V(side * (width / 2 + .06f), 1.1f, 0), .09f))
                .Ball(side * (width / 2 + .06f), 1.14f, 0, .12f, .08f, .12f, Ink.Gold, null, 7)
                .Tube(Ink.Cream * .85f, Ink.Cream * .8f, 5, (V(side * (width / 2 + .06f), .95f, 0), .025f), (V(side * (width / 2 + .1f), .3f, .5f), .025f),
                    (V(side * (width / 2 + .2f), -.2f, .8f), .02f));
        s.Tube(Ink.Red, Ink.Red, 5, (V(-width / 2, .8f, 0), .025f), (V(0, .66f, 0), .025f), (V(width / 2, .8f, 0), .025f));
        s.At(0, .64f, .05f, 0, 0, -4).Box(0, 0, 0, 1.05f, .52f, .07f, Ink.WoodPale, .03f).Box(0, 0, .03f, .94f, .42f, .04f, Ink.Cream, .015f);
        // The third line is shorter and moved left by .12, so its left edge, -.34, nearly meets
        // that of the others at -.35, like the end of a paragraph.
        for (int line = 0; line < 3; line++)
            s.Box(line == 2 ? -.12f : 0, .11f - line * .11f, .055f, line == 2 ? .44f : .7f, .035f, .01f, Ink.WoodDark, .003f);
        return s.At(0, 0, 0);
    }

    /// <summary>Where cans are filled: a step into the water, and a ladle for those who have lost theirs.</summary>
    public static Shape LadleStep()
    {
        var s = new Shape(99);
        // Planks are .33 deep and .36 apart, from z = -.55 to .53, with a small random turn each.
        for (int i = 0; i < 4; i++)
            s.At(0, .1f, -.55f + i * .36f, s.Rnd(-3, 3)).Box(0, 0, 0, 1.7f, .1f, .33f, s.Vary(Ink.WoodPale, .08f), .03f);
        s.At(0, 0, 0);
        foreach (int side in (int[])[-1, 1])
            s.Tube(Ink.WoodDark, Ink.WoodPale, 7, (V(side * .86f, -.6f, -.6f), .09f), (V(side * .86f, .5f, -.6f), .08f));
        // The water is a second ball inside the ladle's: its top at .38 is just over the ladle's
        // at .37, so only a shallow cap of it shows.
        return s.Tube(_steel * .8f, _steel, 8, (V(.55f, .2f, .35f), .05f), (V(.62f, .75f, -.2f), .05f), (V(.7f, 1.35f, -.62f), .05f),
            (V(.72f, 1.42f, -.78f), .05f), (V(.7f, 1.3f, -.86f), .045f))
            .Ball(.52f, .2f, .45f, .26f, .17f, .26f, _steel * .7f, _steel, 11).Ball(.52f, .28f, .45f, .19f, .1f, .19f, Ink.Hex(0x5FC3CC), Ink.Hex(0x9BE0E6), 9);
    }

    /// <summary>A slab with something to read, for those who want to know.</summary>
    public static Shape LostPlaque()
    {
        var s = new Shape(98).At(0, .42f, 0, 0, -28).Box(0, 0, 0, 1.05f, .74f, .16f, Ink.RockWarm, .05f)
            .Box(0, 0, .06f, .86f, .56f, .08f, Ink.Rock * .9f, .02f);
        // As on a written page, the fourth line is short and moved left so that the left edges
        // agree within .01.
        for (int line = 0; line < 4; line++)
            s.Box(line == 3 ? -.14f : 0, .17f - line * .115f, .11f, line == 3 ? .4f : .66f, .035f, .02f, Ink.Cream, .005f);
        return s.At(0, 0, 0).Grounded(.4f);
    }

    /// <summary>It has a knocker, and a mat. Nobody answers.</summary>
    public static Shape Boulder()
    {
        var s = new Shape(93);
        // K shifts where the noise is read, so the three stones do not get the same dents. The
        // noise scales each point: 0 gives .82 of the radius and 1 gives 1.12.
        foreach (var (x, y, z, r, k) in ((float, float, float, float, float)[])[
            (0, 1.15f, 0, 1.5f, 3), (-1.15f, .5f, .3f, .75f, 9), (1.2f, .45f, .25f, .7f, 14),
        ])
            s.Ball(x, y, z, r, r * .96f, r * .78f, Ink.Rock * .7f, Ink.RockWarm * 1.08f, 18,
                p => p * (.82f + .3f * Noise.Smooth(p.X * 1.9f + k, p.Z * 1.9f + p.Y * 1.6f + k)));
        s.Chisel(.4f);
        // The ring takes 11 points at steps of .628, about a tenth of a turn, so the last meets
        // the first and closes it.
        s.At(0, 1.25f, 1.12f, 0, -12).Ball(0, .12f, 0, .17f, .17f, .08f, Ink.Gold * .9f, Ink.Gold * 1.1f, 10)
            .Tube(Ink.Gold, Ink.Gold * 1.1f, 7, [.. Enumerable.Range(0, 11).Select(i => (V(Sin(i * .628f) * .2f, -.1f - Cos(i * .628f) * .2f, .08f), .035f))]);
        return s.At(0, .05f, 1.95f, 4).Box(0, 0, 0, 1.2f, .06f, .62f, Ink.Hex(0xB98A56), .02f).Box(0, .03f, 0, .82f, .03f, .12f, Ink.WoodDark, .01f).At(0, 0, 0)
            .Grounded(.5f);
    }

    /// <summary>A book that somebody has put down face down, for trains to go under.</summary>
    public static Shape BookTunnel()
    {
        var s = new Shape(94);
        foreach (int side in (int[])[-1, 1])
        {
            // Tilted by 52 degrees in opposite directions, the two covers meet near x = 0 at a
            // height of about 1.23 and touch the ground near x = .98 on either side. Angle, length
            // and position depend on each other.
            s.At(side * .5f, .62f, 0, 0, 0, -side * 52).Box(0, 0, 0, 1.55f, .07f, 2.0f, Ink.Hex(0xB5382E), .02f)
                .Box(0, -.07f, 0, 1.45f, .09f, 1.86f, Ink.Cream, .02f);
            s.Box(side * .8f, -.06f, 0, .04f, .1f, 1.9f, Ink.Cream, .01f).Box(-.1f, .045f, 0, .8f, .02f, 1.3f, Ink.Gold, .008f)
                .Box(-.1f, .05f, 0, .7f, .025f, 1.18f, Ink.Hex(0xB5382E), .008f);
        }
        // The spine lies along the ridge and covers the slit between the covers. It is in the
        // shape's own coordinates, hence the reset.
        return s.At(0, 0, 0).Tube(Ink.Hex(0x8E2A24), Ink.Hex(0x8E2A24), 7, (V(0, 1.22f, -1), .08f), (V(0, 1.22f, 1), .08f));
    }

    public static Shape Rails(float radius)
    {
        var s = new Shape(95);
        // Eleven to a metre of radius keeps them about .57 apart on any circle; radius 2 gives 22.
        // The cast drops the fraction, so a radius under 1/11 has none.
        int sleepers = (int)(radius * 11);
        for (int i = 0; i < sleepers; i++)
            s.At(Sin(i * Tau / sleepers) * radius, .05f, Cos(i * Tau / sleepers) * radius, i * 360f / sleepers)
                .Tile(.13f, .07f, .62f, s.Vary(i % 5 == 0 ? Ink.Hex(0xE8A13C) : Ink.WoodPale, .09f), .02f);
        s.At(0, 0, 0);
        // Each rail is a closed tube: 41 points for 40 steps, so the last falls on the first. The
        // radius should be well over .19, or the inner rail shrinks to nothing.
        foreach (float rail in (float[])[-.19f, .19f])
            s.Tube(_steel * .9f, _steel * .9f, 5,
                [.. Enumerable.Range(0, 41).Select(i => (V(Sin(i * Tau / 40) * (radius + rail), .12f, Cos(i * Tau / 40) * (radius + rail)), .03f))]);
        return s;
    }

    /// <summary>An engine and two cars of thought, bent to their circle; they go towards -x.</summary>
    public static Shape TrainCar(int car)
    {
        var s = new Shape(96 + car);
        var paint = (Vector3[])[Ink.Red, Ink.Teal, Ink.Gold];
        s.Box(0, .3f, 0, .95f, .1f, .46f, Ink.WoodDark, .03f);
        // The 90 degrees lay the wheel's axis along z. The reset after each wheel lets the bodies
        // below be given in the car's coordinates.
        foreach (float x in (float[])[-.28f, .28f])
            foreach (int side in (int[])[-1, 1])
                s.At(x, .22f, side * .24f, 0, 90).Lathe(Ink.Dark * 1.2f, Ink.Gold, 10, 1, (0, -.03f), (.13f, -.03f), (.13f, .03f), (0, .05f)).At(0, 0, 0);
        // Number 0 is the engine, and higher ones are cars: 1 is teal, 2 is gold, and 3 would be
        // red again through % 3. The cargo starts one colour further for each car.
        if (car > 0)
        {
            s.Box(0, .5f, 0, .88f, .32f, .48f, paint[car % 3], .04f);
            for (int i = 0; i < 5; i++)
                s.Ball(-.3f + i * .15f, .7f, s.Rnd(-.1f, .1f), .13f, .12f, .13f, s.Vary(paint[(i + car) % 3], .1f), null, 7);
            return s;
        }
        // Reached only by the engine, because cars have returned above. The boiler, chimney and
        // lamp are on the -x side, the way it travels, and the smoke socket sits just over the
        // chimney's top at 1.05.
        return s.Tube(paint[0] * .9f, paint[0], 12, (V(-.52f, .55f, 0), .1f), (V(-.5f, .55f, 0), .2f), (V(.12f, .55f, 0), .21f))
            .Box(.28f, .66f, 0, .38f, .62f, .46f, paint[0] * .95f, .04f).Box(.28f, 1, 0, .5f, .08f, .58f, Ink.Gold, .03f)
            .Tube(Ink.Dark * 1.2f, Ink.Dark * 1.4f, 9, (V(-.34f, .7f, 0), .06f), (V(-.34f, .95f, 0), .07f), (V(-.34f, 1.05f, 0), .12f))
                .Ball(-.05f, .79f, 0, .09f, .09f, .09f, Ink.Gold, null, 8).Ball(-.56f, .58f, 0, .06f, .08f, .08f, Ink.Lamp, null, 7)
            .Socket("smoke", -.34f, 1.1f, 0);
    }
}
