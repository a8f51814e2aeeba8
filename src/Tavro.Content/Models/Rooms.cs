/*
 * Builds furniture, house parts and small garden buildings out of simple solids, with their sizes,
 * places and colours written in the code. Each public method makes a new Shape, adds parts to it
 * in chained calls and hands it back, so no state passes between calls. Order matters within a
 * method: At sets the frame for the parts after it, and a method that uses it goes back to At(0,
 * 0, 0) before it returns. Glow is raised just before the parts that shine and then put back to 0,
 * except in Pane, which is one lit part. Up is +y, and south is +z.
 */
using System.Numerics;
using Tavro.Engine.Rendering;
using static System.MathF;

namespace Tavro.Content.Models;

/// <summary>What stands in a house. Seen from above and from the south, like everything.</summary>
public static class Rooms
{
    private static Vector3 V(float x, float y, float z) => new(x, y, z);

    /// <summary>Plaster over boards, with a beam on top. It runs along x.</summary>
    public static Shape Wall(float length, float height)
    {
        var s = new Shape(31);
        s.Box(0, height / 2, 0, length, height, .3f, Ink.Plaster, .02f).Box(0, height + .05f, 0, length + .1f, .16f, .42f, Ink.Wood, .04f);
        // A wall lower than 1 stays plain plaster and beam: the boards below are 1 high, so they
        // would stick out over its top.
        if (height < 1)
            return s;
        // The cast drops the fraction, and the boards are stretched to fill the wall: a length of
        // 4 gives 9 boards that start .444 apart and are .414 wide. Under .42 there are none, and
        // the loop that divides by the count does not run.
        int boards = (int)(length / .42f);
        for (int i = 0; i < boards; i++)
            s.Box(-length / 2 + (i + .5f) * length / boards, .5f, .17f, length / boards - .03f, 1f, .06f, s.Vary(Ink.WoodPale, .07f), .02f);
        s.Box(0, 1.05f, .19f, length, .1f, .1f, Ink.Wood, .03f).Box(0, .06f, .2f, length, .14f, .1f, Ink.Wood * .9f, .03f);
        // Posts stand .1 in from both ends, about 3.2 apart: length 4 gives one step of 3.8 and
        // posts at -1.9 and 1.9, length 7 gives two steps of 3.4. The bound lies .1 past the last
        // post, so a rounding error in x cannot drop it. The length has to be over .2 for the step
        // to be positive.
        for (float x = -length / 2 + .1f; x <= length / 2; x += (length - .2f) / Max(1, Round(length / 3.2f)))
            s.Box(x, height / 2, .17f, .2f, height, .12f, s.Vary(Ink.Wood), .03f);
        return s;
    }

    /// <summary>
    /// Built around its own middle and not up from the floor, so whoever places it has to give the
    /// height.
    /// </summary>
    public static Shape Window()
    {
        var s = new Shape(32);
        s.Box(0, 0, 0, 1.5f, 1.2f, .12f, Ink.Wood, .04f);
        // The bars reach from z .065 to .115, so they stand out before the face of the Pane, which
        // is at .08 when both share one origin.
        return s.Box(0, 0, .09f, .07f, 1f, .05f, Ink.WoodPale, .015f).Box(0, 0, .09f, 1.3f, .07f, .05f, Ink.WoodPale, .015f)
            .Box(0, -.66f, .12f, 1.7f, .09f, .3f, Ink.WoodPale, .03f)
            .Box(-.72f, .02f, .14f, .28f, 1.25f, .06f, Ink.Teal, .03f).Box(.72f, .02f, .14f, .28f, 1.25f, .06f, Ink.Teal, .03f);
    }

    /// <summary>Takes its colour from the hour.</summary>
    public static Shape Pane() => new Shape(32) { Glow = .5f }.Box(0, 0, .05f, 1.26f, .96f, .06f, Vector3.One, .02f);

    /// <summary>Thinner than the dark below feet is high, which would be hidden under it, as the rings of effects.</summary>
    public static Shape Rug()
    {
        var s = new Shape(33);
        s.Lathe(Ink.Red * .95f, Ink.Red, 30, .72f, (0, 0), (1.95f, 0), (2, .008f), (1.95f, .014f), (0, .014f));
        // The discs lie on top of each other, and what stays in sight of each is a ring, such as
        // Cream from 1.7 in to 1.5.
        foreach (var (r, colour) in ((float, Vector3)[])[(1.7f, Ink.Cream), (1.5f, Ink.Teal), (1, Ink.Gold), (.8f, Ink.Red)])
        {
            // A smaller disc lies higher, or the flat tops would share one plane and flicker: 1.7
            // gives .0164, 1.5 gives .018 and .8 gives .0236.
            float high = .014f + .008f * (2 - r);
            s.Lathe(colour, colour, 30, .72f, (r, .005f), (r + .01f, high - .003f), (r - .03f, high), (r * .5f, high), (0, high));
        }
        return s;
    }

    /// <summary>Shelves with books that lean on each other.</summary>
    public static Shape Bookshelf()
    {
        var s = new Shape(34);
        s.Box(0, 1.05f, -.16f, 1.5f, 2.1f, .08f, Ink.WoodDark, .02f).Box(-.74f, 1.05f, 0, .1f, 2.1f, .42f, Ink.Wood, .03f)
            .Box(.74f, 1.05f, 0, .1f, 2.1f, .42f, Ink.Wood, .03f);
        Vector3[] covers = [Ink.Red, Ink.Teal, Ink.Gold, Ink.Violet, Ink.Hex(0x4F7FB5), Ink.Leaf];
        for (int shelf = 0; shelf < 4; shelf++)
        {
            // The last book of the shelf below has left its own frame set, so it is cleared before
            // the next board is placed.
            s.At(0, 0, 0).Box(0, .1f + shelf * .5f, 0, 1.46f, .07f, .42f, Ink.Wood * 1.08f, .02f);
            // A book starts left of .58 and is at most .12 wide, so the row ends by .70, about
            // where the side board begins.
            for (float x = -.66f; shelf < 4 && x < .58f;)
            {
                // The tallest book ends .52 above the base of its shelf, and the next board begins
                // at .565, so heights may not grow much.
                float width = s.Rnd(.06f, .12f), height = s.Rnd(.27f, .38f);
                // At goes to the middle of the book, so one that leans turns about its own centre.
                // The factor .99 keeps the index in range: .99 * 6 is 5.94, which is cut to 5, the
                // last cover.
                s.At(x + width / 2, .14f + shelf * .5f + height / 2, .02f, 0, 0, s.Rnd(0, 1) < .15f ? 9 : 0)
                    .Box(0, 0, 0, width, height, .27f, s.Vary(covers[(int)(s.Rnd(0, .99f) * covers.Length)]), .012f);
                x += width + (s.Rnd(0, 1) < .1f ? .14f : .012f);
            }
        }
        return s.At(0, 0, 0).Box(0, 2.12f, 0, 1.62f, .1f, .5f, Ink.Wood * 1.1f, .03f).Ball(.3f, 2.3f, 0, .17f, .17f, .17f, Ink.Hex(0x59AFD6), Ink.Leaf, 12);
    }

    public static Shape Mirror()
    {
        var s = new Shape(35);
        // The profile is turned around the y axis, so 82 degrees stand the disc nearly upright.
        // The frame is closed at the back and stops at radius .5 in front, which leaves the hole
        // for the glass.
        s.Box(-.3f, .1f, .05f, .12f, .1f, .6f, Ink.Wood, .03f).Box(.3f, .1f, .05f, .12f, .1f, .6f, Ink.Wood, .03f).At(0, 1.1f, 0, 0, 82)
            .Lathe(Ink.Gold * .85f, Ink.Gold, 26, 1.5f, (0, -.05f), (.56f, -.05f), (.6f, 0), (.56f, .05f), (.5f, .05f));
        s.Glow = .06f;
        s.Lathe(Ink.Hex(0x86B4C4), Ink.Hex(0xBCDDE4), 26, 1.5f, (.5f, .03f), (.49f, .045f), (0, .045f));
        s.Glow = 0;
        return s.At(0, 0, 0).Grounded(.3f);
    }

    public static Shape Stove()
    {
        var s = new Shape(36);
        s.Box(0, .48f, 0, 1.3f, .96f, .85f, Ink.Hex(0x4D7F86), .07f).Box(0, 1, 0, 1.42f, .09f, .95f, Ink.Iron, .03f)
            .Box(-.26f, .5f, .44f, .6f, .5f, .05f, Ink.Iron * 1.1f, .03f);
        s.Glow = .9f;
        // The fire's face is at z .48 and that of the door at .465; further back it would vanish
        // inside the iron.
        s.Box(-.26f, .5f, .465f, .42f, .3f, .03f, Ink.Hex(0xFF9A3C), .02f);
        s.Glow = 0;
        for (int i = 0; i < 3; i++)
            s.Ball(.28f + i * .14f, .8f, .44f, .04f, .04f, .03f, Ink.Gold, null, 7);
        // The pot is built from 0 up in a frame at 1.05, just over the top plate, which ends at
        // 1.045. Its knob at .27 therefore comes to 1.32.
        return s.Tube(Ink.Iron * .8f, Ink.Iron, 10, (V(.45f, 1, -.25f), .11f), (V(.45f, 2.5f, -.25f), .11f), (V(.45f, 2.62f, -.25f), .13f))
            .At(-.28f, 1.05f, .05f).Lathe(Ink.Red * .9f, Ink.Red, 14, 1, (0, 0), (.2f, 0), (.24f, .14f), (.2f, .2f), (.05f, .24f), (0, .25f))
                .Ball(0, .27f, 0, .04f, .03f, .04f, Ink.Gold, null, 7).At(0, 0, 0).Grounded(.3f);
    }

    public static Shape Table()
    {
        var s = new Shape(37);
        // The foot ends at .66, where the underside of the top begins, so these two heights have
        // to change together.
        s.Lathe(Ink.WoodPale, Ink.WoodPale * 1.06f, 22, 1, (0, .66f), (.78f, .66f), (.82f, .72f), (.78f, .77f), (0, .77f))
            .Lathe(Ink.Wood, Ink.Wood, 10, 1, (.3f, 0), (.32f, .06f), (.09f, .14f), (.08f, .66f));
        // These are placed in the table's own frame, over its top at .77, so they come before the
        // loop that moves the frame to the stools.
        s.Ball(.2f, .8f, .1f, .15f, .05f, .15f, Ink.Cream * .9f, Ink.Cream, 12).Ball(-.25f, .86f, -.1f, .1f, .1f, .1f, Ink.Red, Ink.Hex(0xF4604C), 9)
            .Ball(-.08f, .85f, -.18f, .09f, .09f, .09f, Ink.Leaf, Ink.LeafSun, 9);
        foreach (var (x, z) in ((float, float)[])[(-1.25f, .15f), (1.2f, -.2f)])
            s.At(x, 0, z).Lathe(Ink.Wood, Ink.WoodPale, 12, 1, (.14f, 0), (.1f, .3f), (.26f, .38f), (.26f, .45f), (0, .46f))
                .Ball(0, .48f, 0, .24f, .06f, .24f, Ink.Teal * .9f, Ink.Teal, 12);
        return s.At(0, 0, 0);
    }

    public static Shape Pot()
    {
        var s = new Shape(38);
        // The profile goes up the outside, over the rim at .5 and back down to .42, so the filling
        // lies a little below the rim.
        s.Lathe(Ink.Roof * .85f, Ink.RoofSun, 14, 1, (0, 0), (.24f, .01f), (.32f, .4f), (.36f, .42f), (.36f, .5f), (.28f, .5f), (.27f, .42f), (0, .42f))
            .Foliage(V(0, .85f, 0), .34f, Ink.Leaf, Ink.LeafSun, 30, .26f);
        return s.Foliage(V(.12f, 1.2f, .03f), .22f, Ink.Leaf, Ink.LeafSun, 18, .22f).Grounded(.3f);
    }

    /// <summary>A big book on a stand, with a quill that nobody has claimed.</summary>
    /// <param name="hasBook">Nobody reads in it just now.</param>
    public static Shape Diary(bool hasBook = true)
    {
        var s = new Shape(39);
        s.Lathe(Ink.WoodDark, Ink.Wood, 12, 1, (0, 0), (.3f, .01f), (.3f, .08f), (.08f, .16f), (.07f, .78f), (.16f, .86f), (0, .87f));
        // The quill rests on the page, so it goes away with the book and only the stand is left.
        if (!hasBook)
            return s.Grounded(.3f);
        // Book, writing and quill share this tilted frame, so they keep together if the angle or
        // the height changes.
        s.At(0, .96f, 0, 0, -32).Box(0, 0, 0, .84f, .06f, .58f, Ink.Red, .02f).Box(-.2f, .05f, 0, .37f, .06f, .52f, Ink.Cream, .02f)
            .Box(.2f, .05f, 0, .37f, .06f, .52f, Ink.Cream, .02f);
        // Four lines on the left page, at z -.17 to .13. They reach from y .081 to .089, just
        // clear of the paper, which ends at .08.
        for (int i = 0; i < 4; i++)
            s.Box(-.2f, .085f, -.17f + i * .1f, .26f, .008f, .02f, Ink.WoodDark, .003f);
        return s.Leaf(V(.12f, .09f, .1f), V(.46f, .5f, -.1f), .14f, Vector3.UnitZ, Ink.Cream * .9f, Vector3.One).At(0, 0, 0).Grounded(.3f);
    }

    /// <summary>A standing stone with a hand on it that points the way back.</summary>
    public static Shape WayStone()
    {
        var s = new Shape(40);
        // The function moves each point in or out by a noise of its x and y, which makes the stone
        // uneven.
        s.Ball(0, .7f, 0, .5f, .85f, .36f, Ink.Rock * .8f, Ink.RockWarm, 12, p => p * (.86f + .2f * Noise.Smooth(p.X * 2 + 4, p.Y * 2)));
        s.Chisel(.5f).Ball(0, .08f, 0, .75f, .16f, .6f, Ink.Rock * .75f, Ink.RockWarm * .9f, 9);
        s.Glow = 1;
        s.Ball(0, .86f, .33f, .13f, .15f, .05f, Ink.Rune, null, 9);
        // Fingers at x -.12, -.04, .04 and .12; the middle two sit .04 higher, so that it reads as
        // a hand.
        for (int i = 0; i < 4; i++)
            s.Ball(-.12f + i * .08f, 1.08f + (i is 1 or 2 ? .04f : 0), .31f, .033f, .1f, .04f, Ink.Rune, null, 6);
        s.Ball(.17f, .9f, .31f, .08f, .035f, .04f, Ink.Rune, null, 6);
        s.Glow = 0;
        return s.Socket("flame", 0, 1, .6f).Grounded(.4f);
    }

    /// <summary>
    /// The inner bed ends at y .08 and the soil at .06, so the soil shows as a border. Its 2.8 by 2
    /// just holds the pegs of Site, whose outer sides are at 1.4 and 1.
    /// </summary>
    public static Shape Ground() => new Shape(50).Box(0, .02f, 0, 3.1f, .08f, 2.3f, Ink.Soil, .03f)
        .Box(0, .05f, 0, 2.8f, .06f, 2, Ink.Mix(Ink.Soil, Ink.Path, .5f), .02f);

    /// <summary>Pegs, a rope, and a plan that is upside down.</summary>
    public static Shape Site()
    {
        var s = new Shape(51);
        foreach (var (x, z) in ((float, float)[])[(-1.35f, -.95f), (1.35f, -.95f), (1.35f, .95f), (-1.35f, .95f)])
            s.Box(x, .3f, z, .1f, .6f, .1f, s.Vary(Ink.WoodPale), .02f).Box(x, .5f, z, .12f, .06f, .12f, Ink.Red, .02f);
        s.Tube(Ink.Cream, Ink.Cream, 4, (V(-1.35f, .5f, .95f), .014f), (V(0, .44f, .95f), .014f), (V(1.35f, .5f, .95f), .014f))
            .Tube(Ink.Cream, Ink.Cream, 4, (V(-1.35f, .5f, -.95f), .014f), (V(0, .44f, -.95f), .014f), (V(1.35f, .5f, -.95f), .014f));
        // Whole-number division makes the layers: three planks below and two above. For i = 4 that
        // is x -.4, y .32 and a turn of 16 degrees.
        for (int i = 0; i < 5; i++)
            s.At(-.6f + i % 3 * .2f, .16f + i / 3 * .16f, -.3f, 4 * i).Box(0, 0, 0, .17f, .14f, 1.1f, s.Vary(Ink.Wood), .03f);
        // The post gets a frame of its own after the plan, so that it stands straight while the
        // plan is tilted.
        return s.At(.75f, .55f, .1f, 0, -25).Box(0, 0, 0, .8f, .04f, .6f, Ink.WoodPale, .02f).Box(0, .03f, 0, .66f, .02f, .46f, Ink.Hex(0x7FB6DD), .005f)
            .At(.75f, .25f, .1f).Box(0, 0, 0, .08f, .5f, .08f, Ink.Wood, .02f).At(0, 0, 0);
    }

    public static Shape Greenhouse()
    {
        var s = new Shape(52);
        // The front wall is in two pieces that end .425 from the middle, which leaves a way in .85
        // wide.
        s.Box(0, .25f, -.95f, 2.8f, .5f, .14f, Ink.RockWarm, .05f).Box(-1.35f, .25f, 0, .14f, .5f, 2, Ink.RockWarm, .05f)
            .Box(1.35f, .25f, 0, .14f, .5f, 2, Ink.RockWarm, .05f)
            .Box(-.9f, .25f, .95f, .95f, .5f, .14f, Ink.RockWarm, .05f).Box(.9f, .25f, .95f, .95f, .5f, .14f, Ink.RockWarm, .05f);
        // Five plants in the back row and four in the front one: i = 7 is column 2 of row 1, at x
        // -.01, y .65, z .3.
        for (int i = 0; i < 9; i++)
            s.Foliage(V(-1.05f + i % 5 * .52f, .55f + i / 5 * .1f, i / 5 * .8f - .5f), .24f, Ink.Leaf, Ink.LeafSun, 12, .16f);
        s.Glow = .25f;
        // The roof panes slope down to the outside. Half of 1.66 at 32 degrees is .70 across, so
        // both meet at x 0, near y 2.39, under the ridge beam. Width, angle and the .7 belong
        // together.
        foreach (int side in (int[])[-1, 1])
            s.Box(side * 1.35f, 1.05f, 0, .04f, 1.1f, 1.8f, Ink.Hex(0xCDEFF0), .01f).At(side * .7f, 1.95f, 0, 0, 0, side * -32)
                .Box(0, 0, 0, 1.66f, .04f, 2, Ink.Hex(0xD8F4F4), .01f).At(0, 0, 0);
        s.Glow = 0;
        foreach (float x in (float[])[-1.38f, -.46f, .46f, 1.38f])
            foreach (int z in (int[])[-1, 1])
                s.Box(x, 1, z * .96f, .09f, 1.5f, .09f, Ink.Cream, .02f);
        // The rafters repeat the slope of the panes, a little higher and longer, so they have to
        // follow any change to it.
        foreach (float z in (float[])[-.97f, 0, .97f])
            foreach (int side in (int[])[-1, 1])
                s.At(side * .7f, 1.98f, z, 0, 0, side * -32).Box(0, 0, 0, 1.72f, .07f, .08f, Ink.Cream, .02f).At(0, 0, 0);
        return s.Box(0, 2.42f, 0, .12f, .1f, 2.1f, Ink.Cream, .03f).Grounded(.4f);
    }

    /// <summary>For the band. There is no band yet.</summary>
    public static Shape Bandstand()
    {
        const int posts = 8;
        var s = new Shape(53);
        s.Lathe(Ink.Rock * .95f, Ink.RockWarm, posts, 1, (1.95f, -.1f), (1.95f, .34f), (1.86f, .38f), (0, .38f))
            .Lathe(Ink.Wood, Ink.WoodPale, posts, 1, (1.7f, .37f), (1.66f, .43f), (0, .43f));
        for (int i = 0; i < posts; i++)
        {
            // The half step puts posts on both sides of south and none in front of it: the first
            // is at 22.5 degrees, x .62 and z 1.50, the last at x -.62.
            float a = (i + .5f) * MathF.Tau / posts, x = MathF.Sin(a) * 1.62f, z = MathF.Cos(a) * 1.62f;
            s.Tube(Ink.Cream * .94f, Ink.Cream, 7, (V(x, .4f, z), .075f), (V(x, .75f, z), .05f), (V(x, 2.3f, z), .05f), (V(x, 2.42f, z), .1f));
            // A rail all around, and a way in from the south.
            float b = (i + 1.5f) * MathF.Tau / posts, nextX = MathF.Sin(b) * 1.62f, nextZ = MathF.Cos(b) * 1.62f;
            // The last post would be joined to the first across the south side, and that is the
            // entrance. Its b is 382.5 degrees, which sine and cosine take as 22.5, so no wrap is
            // needed.
            if (i != posts - 1)
                s.Tube(Ink.Teal, Ink.Teal * 1.15f, 5, (V(x, .95f, z), .04f), (V(nextX, .95f, nextZ), .04f))
                    .Tube(Ink.Cream, Ink.Cream, 5, (V(x, .66f, z), .025f), (V(nextX, .66f, nextZ), .025f));
            s.Tube(Ink.Red, Ink.Red * 1.15f, 5, (V(x, 2.36f, z), .045f), (V((x + nextX) / 2, 2.2f, (z + nextZ) / 2), .04f), (V(nextX, 2.36f, nextZ), .045f));
        }
        // An umbrella that was lost by somebody very large.
        s.Lathe(Ink.Teal * .9f, Ink.Teal * 1.2f, posts * 2, 1, (2.1f, 2.34f), (2.02f, 2.48f), (1.45f, 2.95f), (.7f, 3.3f), (.1f, 3.42f), (0, 3.42f));
        for (int i = 0; i < posts; i++)
        {
            // Without the half step of the posts, so each rib runs between two of them.
            float a = i * MathF.Tau / posts, sin = MathF.Sin(a), cos = MathF.Cos(a);
            // The ribs follow the profile of the roof about .03 above it: 2.95 there is 2.98 here.
            // Change one and the ribs sink in or float.
            s.Tube(Ink.Cream, Ink.Cream, 5, (V(sin * 2.1f, 2.37f, cos * 2.1f), .05f), (V(sin * 1.47f, 2.98f, cos * 1.47f), .055f),
                (V(sin * .7f, 3.33f, cos * .7f), .045f), (V(0, 3.45f, 0), .03f));
        }
        s.Tube(Ink.Gold, Ink.Gold * 1.15f, 7, (V(0, 3.4f, 0), .07f), (V(0, 3.75f, 0), .03f)).Ball(0, 3.82f, 0, .11f, .11f, .11f, Ink.Gold);
        return s.Box(0, .1f, 1.95f, 1, .24f, .4f, Ink.RockWarm, .05f).Socket("flame", 0, 2.1f, 0).Grounded(.5f);
    }

    /// <summary>Four more on a bed that has one.</summary>
    public static Shape Quilts()
    {
        var s = new Shape(46);
        Vector3[] cloths = [Ink.Red, Ink.Gold, Ink.Violet * 1.2f, Ink.Teal];
        // Each quilt is .17 thick and .17 higher than the last, so they lie without gaps, from y
        // .735 up, where the bed has to end. Odd ones are shifted by .05 and turned by 1 degree,
        // even ones by -2.
        for (int i = 0; i < cloths.Length; i++)
            s.At(.05f * (i % 2), .82f + i * .17f, .12f, 3 * (i % 2) - 2).Box(0, 0, 0, 1.28f - i * .04f, .17f, 1.26f - i * .05f, s.Vary(cloths[i], .05f), .07f)
                .Box(0, .03f, -.5f + i * .02f, 1.3f - i * .04f, .15f, .14f, Ink.Cream, .05f);
        return s.At(0, 0, 0);
    }

    public static Shape Umbrella(int colour, bool isOpen)
    {
        var s = new Shape(41 + colour);
        // Colours repeat after six, so 7 is Teal again. The number should not be negative, since %
        // keeps the sign and the index would fall outside the array.
        var cloth = new[] { Ink.Red, Ink.Teal, Ink.Gold, Ink.Violet * 1.2f, Ink.Hex(0x59AFD6), Ink.Blossom }[colour % 6];
        // Open, the cloth gets a hem: ring 0 lies on the rim at .4, and ring 1 hangs up to .05
        // lower by the sine of 4a, which makes eight points around. Closed, it is a narrow roll on
        // the same stick.
        if (isOpen)
            s.Lathe(cloth * .85f, cloth * 1.08f, 16, 1, (.62f, .4f), (.66f, .42f), (.5f, .62f), (.26f, .74f), (0, .79f)).Skin(2, 16, (ring, a) =>
                V(Sin(a) * .62f, .4f - (ring == 0 ? 0 : .05f * Abs(Sin(a * 4))), Cos(a) * .62f), _ => cloth * .75f);
        else
            s.Lathe(cloth * .8f, cloth * 1.05f, 9, 1, (0, .1f), (.035f, .12f), (.1f, .62f), (.06f, .8f), (0, .82f));
        // The origin is on the stick just above the hook, not at the lowest point, so the umbrella
        // is placed by its handle.
        return s.Tube(Ink.WoodPale, Ink.WoodPale, 6, (V(0, .86f, 0), .014f), (V(0, .1f, 0), .016f), (V(0, -.06f, 0), .02f), (V(.05f, -.11f, 0), .02f),
            (V(.1f, -.06f, 0), .02f));
    }
}
