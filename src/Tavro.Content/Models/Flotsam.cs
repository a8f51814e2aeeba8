/*
 * Builds the props of a seaside town, each method returning a new Shape put together from boxes,
 * lathes, tubes and balls. Placement (At), Glow and Sway are settings of the shape that hold for
 * the pieces drawn after them, so the order of calls matters and most builders set them back
 * before going on. The methods share no changing state. Things that are lit or turn on their own,
 * such as the beacon and the pinwheel's sails, are shapes apart from what carries them.
 */
using System.Numerics;
using Tavro.Engine.Rendering;
using static System.MathF;

namespace Tavro.Content.Models;

/// <summary>What the sea has brought to Pawport, and what became of it.</summary>
public static class Flotsam
{
    private static Vector3 V(float x, float y, float z) => new(x, y, z);

    /// <summary>A board over a door. Wherever a letter is missing it is being looked for.</summary>
    /// <param name="whole">The same words once the letter has been found. It came from somewhere else, and hangs upside down from one nail.</param>
    public static Shape Sign(string text, string whole = "")
    {
        const float largest = .085f, widest = 4.8f;
        var s = new Shape(61);
        // Text that would be wider than 4.8 gets smaller dots in proportion: a width of 6 gives
        // .085 * 4.8 / 6 = .068. Short text keeps the largest dot. The board is measured again
        // with the final dot and has .4 to spare.
        float dot = largest * Min(1, widest / Lettering.Measure(largest, text)), width = Lettering.Measure(dot, text) + .4f;
        s.Box(0, 0, 0, width, .68f, .1f, Ink.Wood, .04f).Box(0, .33f, .02f, width + .06f, .07f, .14f, Ink.WoodDark, .02f)
            .Box(0, -.33f, .02f, width + .06f, .07f, .14f, Ink.WoodDark, .02f);
        // The board's face is at z = .05, so the letters at .06 stand just in front of it.
        s.Add(Lettering.Write(Ink.Cream, dot, text), Lettering.Standing * Matrix4x4.CreateTranslation(0, 0, .06f));
        if (whole.Length > 0)
        {
            // Counts the letters the two texts share from the start, which gives the place of the
            // first difference: "B KERY" and "BAKERY" give 1, and the letter is "A". The whole
            // text must have a letter there; if it equals the sign's text, the slice runs past the
            // end and throws.
            int gap = text.Zip(whole).TakeWhile(static pair => pair.First == pair.Second).Count();
            string letter = whole[gap..(gap + 1)];
            float x = Lettering.FindGap(dot, text);
            // The matrices apply from left to right. The letter is first turned by 173 degrees
            // where it lies, then stood up, then moved to the gap. At z = .09 it hangs in front of
            // the painted letters at .06.
            s.Add(Lettering.Write(Ink.Red, dot, letter), Shape.Turn(173, 0, 0) * Lettering.Standing * Matrix4x4.CreateTranslation(x, -.01f, .09f))
                .Ball(x + .02f, .22f, .1f, .03f, .03f, .03f, Ink.Iron, null, 6);
        }
        // Whoever reads it looks down on it.
        return new Shape().Add(s, Shape.Turn(0, -24, 0));
    }

    /// <summary>A page of yesterday's news, folded, on its way to tomorrow.</summary>
    public static Shape PaperBoat() => new Shape(71)
        .Lathe(Ink.Cream * .8f, Ink.Cream, 4, .42f, (0, -.05f), (.5f, -.02f), (.95f, .42f), (.88f, .42f), (.45f, .1f), (0, .08f))
        .Lathe(Ink.Cream * .88f, Ink.Cream * 1.04f, 4, .3f, (.42f, .05f), (.4f, .12f), (.02f, .85f), (0, .85f));

    /// <summary>A piece of a pier whose harbour has not been found. It keeps the feet dry.</summary>
    public static Shape Deck()
    {
        var s = new Shape(76);
        // Nine boards lie .32 apart, from -1.28 to 1.28, and are .3 deep, which leaves a gap of
        // about .02. Small random shifts, turns and lengths keep the edge uneven, and boards 1 and
        // 5 are of darker wood.
        for (int i = 0; i < 9; i++)
            s.At(s.Rnd(-.07f, .07f), .015f, -1.28f + i * .32f, s.Rnd(-.8f, .8f))
                .Tile(3.28f + s.Rnd(-.14f, .1f), .08f, .3f, s.Vary(i % 4 == 1 ? Ink.Wood : Ink.Mix(Ink.WoodPale, Ink.Wood, .35f), .09f), .025f);
        return s.At(0, 0, 0);
    }

    /// <summary>A sail with patches, tied to two posts: its ship is missing, the rain is not.</summary>
    public static Shape Sail()
    {
        const float width = 4.6f;
        var s = new Shape(77);
        // The ropes end at x = 2.3 - .2 = 2.1, which is where the sail's upper corners are,
        // because Cloth takes .4 off the width. Change the two together.
        foreach (int side in (int[])[-1, 1])
            s.Tube(Ink.Wood, Ink.WoodPale, 7, (V(side * width / 2, -.1f, -.2f), .075f), (V(side * width / 2, 2.75f, -.2f), .055f))
                .Ball(side * width / 2, 2.8f, -.2f, .09f, .09f, .09f, Ink.Gold, null, 7)
                .Tube(Ink.Cream, Ink.Cream, 4, (V(side * width / 2, 2.65f, -.2f), .014f), (V(side * (width / 2 - .2f), 2.5f, -.1f), .014f));
        // Nine columns and six rows have last indexes of 8 and 5, so dividing by these makes both
        // shares run from 0 to 1.
        s.Sheet(9, 6, (column, row) => Cloth(column / 8f, row / 5f), (_, row) => Ink.Cream * (1 - row * .02f));
        // Patches ask the same Cloth function for their points and so follow every sag. The small
        // offset lifts them off the sail, or the two surfaces would coincide. The first spans .08
        // to .25 along and .42 to .72 down.
        foreach (var (x, down, wide, colour) in ((float, float, float, Vector3)[])[
            (.08f, .42f, .17f, Ink.Blossom), (.31f, .1f, .13f, Ink.Teal), (.52f, .5f, .2f, Ink.Gold),
            (.79f, .16f, .14f, Ink.Hex(0x59AFD6)), (.8f, .62f, .12f, Ink.Roof),
        ])
            s.Sheet(3, 3, (column, row) => Cloth(x + column * wide / 2, down + row * .15f) + V(0, .014f, .01f), (_, _) => colour);
        return s;

        // Along and down are shares from 0 to 1. The term 1 - 4x² is zero at both sides and one in
        // the middle, so the cloth sags by .3 at the centre of its upper edge and by half of that
        // at the lower edge. The sine draws the sides in by 7% halfway down.
        Vector3 Cloth(float along, float down)
        {
            float x = along - .5f;
            return V(x * (width - .4f) * (1 - .07f * Sin(down * PI)), 2.52f - down * .62f - .3f * (1 - 4 * x * x) * (1 - .5f * down), -.1f + down * 1.25f);
        }
    }

    public static Shape Buoy()
    {
        Vector3 red = Ink.Hex(0xD9503F);
        // The cream band reaches a radius of .375 where the red body is at most .36, so it stays
        // visible on the outside.
        return new Shape(72).Lathe(red * .85f, red, 12, 1, (0, -.25f), (.34f, -.2f), (.36f, .1f), (.24f, .34f), (0, .36f))
            .Lathe(Ink.Cream, Ink.Cream, 12, 1, (.37f, -.02f), (.375f, .1f), (.33f, .18f))
            .Tube(Ink.WoodDark, Ink.WoodDark, 6, (V(0, .3f, 0), .03f), (V(0, .78f, 0), .03f)).Ball(0, .84f, 0, .09f, .09f, .09f, Ink.Gold, null, 8);
    }

    /// <summary>The light on a buoy.</summary>
    public static Shape Beacon() => new Shape(75) { Glow = 1 }.Ball(0, 0, 0, .13f, .13f, .13f, Ink.Hex(0xFFD06A), null, 10);

    /// <summary>
    /// The hub is at a height of 1.1 and a little forward. The sails are modelled about their own
    /// middle and have to be put there.
    /// </summary>
    public static Shape PinwheelStick() => new Shape(73).Tube(Ink.WoodPale, Ink.Wood, 6, (V(0, 0, 0), .03f), (V(0, 1.1f, 0), .028f))
        .Ball(0, 1.1f, .05f, .05f, .05f, .07f, Ink.Gold, null, 8);

    /// <summary>Turns about its own middle.</summary>
    public static Shape PinwheelSails()
    {
        var s = new Shape(74);
        Vector3[] colours = [Ink.Hex(0xE9664B), Ink.Hex(0xF6C453), Ink.Teal, Ink.Cream];
        // Each sail lies off the axis and is turned a quarter further, so one pair of boxes gives
        // the whole wheel. There must be a colour for each of the four turns.
        for (int i = 0; i < 4; i++)
            s.At(0, 0, 0, 0, 0, i * 90).Box(.13f, .07f, 0, .24f, .14f, .02f, colours[i], .02f).Box(.19f, .13f, .015f, .12f, .1f, .02f, colours[i] * .86f, .02f);
        return s.At(0, 0, 0);
    }

    /// <summary>A bus that missed its stop by some miles of water. It bakes now.</summary>
    public static Shape Bus()
    {
        var s = new Shape(62);
        Vector3 red = Ink.Hex(0xD9503F), cream = Ink.Cream;
        s.Box(0, .95f, 0, 5, 1.3f, 2.5f, red, .22f).Box(0, 2.15f, 0, 4.9f, 1.2f, 2.4f, cream, .2f).Box(0, 2.85f, 0, 5.1f, .22f, 2.6f, red * .92f, .1f)
            .Box(0, 1.58f, 0, 5.06f, .14f, 2.56f, Ink.Gold, .04f);
        // Only the windows light up, so the glow is set just before them and put out again before
        // the counter.
        s.Glow = Shape.LitInTheEvening;
        // The last window ends at x = .61 + .33 = .94, just short of the counter, which begins at
        // 1.0.
        for (int i = 0; i < 4; i++)
            s.Box(-1.85f + i * .82f, 2.15f, 1.2f, .66f, .7f, .06f, Ink.Hex(0xFFDF9C), .06f);
        s.Glow = 0;
        // The counter, under an awning.
        s.Box(1.65f, 1.15f, 1.3f, 1.3f, 1.9f, .1f, Ink.WoodDark, .05f).Box(1.65f, 1.0f, 1.5f, 1.5f, .12f, .5f, Ink.WoodPale, .04f);
        // Slats .25 wide at steps of .24 overlap slightly, so the tilted awning has no gaps.
        for (int i = 0; i < 6; i++)
            s.At(1.05f + i * .24f, 2.25f, 1.62f, 0, 28).Box(0, 0, 0, .25f, .05f, .95f, i % 2 == 0 ? red : cream, .02f);
        s.At(0, 0, 0);
        for (int i = 0; i < 3; i++)
            s.Ball(1.25f + i * .38f, 1.13f, 1.5f, .16f, .09f, .12f, Ink.Hex(0xC98237), Ink.Hex(0xF2C377), 9);
        // A lathe stands upright, so it is tipped by 90 degrees to make the axle run along z. The
        // radius of .45 about a height of .42 sinks the tyre .03 into the ground.
        foreach (float x in (float[])[-1.6f, 1.7f])
            foreach (int side in (int[])[-1, 1])
                s.At(x, .42f, side * 1.15f, 0, 90)
                    .Lathe(Ink.Dark, Ink.Dark * 1.3f, 16, 1, (0, -.14f), (.42f, -.14f), (.45f, 0), (.42f, .14f), (.2f, .15f), (0, .12f)).At(0, 0, 0);
        foreach (int side in (int[])[-1, 1])
            s.Ball(-2.52f, .95f, side * .75f, .06f, .17f, .17f, Ink.Lamp, null, 9);
        // The sockets are named points for things that are not part of the mesh. The one for smoke
        // is .1 above the top of the chimney, so it must move along with the tube.
        return s.Tube(Ink.Iron * .8f, Ink.Iron, 9, (V(-1.2f, 2.8f, -.4f), .14f), (V(-1.2f, 3.7f, -.4f), .14f), (V(-1.2f, 3.8f, -.4f), .2f))
            .Ball(1.7f, 3.35f, .2f, .62f, .38f, .42f, Ink.Hex(0xC98237), Ink.Hex(0xF2C377), 14)
            .Socket("smoke", -1.2f, 3.9f, -.4f).Socket("lamp", .9f, 2.1f, 1.75f).Socket("sign", -.6f, 2.95f, 1.42f).Grounded(.6f, .3f);
    }

    /// <summary>It plays flowers.</summary>
    public static Shape Piano()
    {
        var s = new Shape(63);
        s.Box(0, .62f, -.25f, 1.9f, 1.24f, .5f, Ink.Hex(0x4A2E2A), .05f).Box(0, .68f, .2f, 1.8f, .12f, .5f, Ink.Hex(0x5B3833), .03f)
            .Box(-.85f, .33f, .3f, .12f, .66f, .12f, Ink.Hex(0x4A2E2A), .03f).Box(.85f, .33f, .3f, .12f, .66f, .12f, Ink.Hex(0x4A2E2A), .03f);
        for (int i = 0; i < 14; i++)
            s.Box(-.78f + i * .12f, .76f, .24f, .11f, .05f, .36f, i == 5 ? Ink.LeafSun : Ink.Cream, .01f);
        // Leaving out 2 and 6 makes groups of two, three and two black keys. The brackets matter:
        // "not 2 or 6" would read as "(not 2) or 6" and let 6 through.
        for (int i = 0; i < 9; i++)
            if (i % 7 is not (2 or 6))
                s.Box(-.72f + i * .17f, .8f, .16f, .06f, .05f, .2f, Ink.Dark, .01f);
        Vector3[] petals = [Ink.Red, Ink.Gold, Ink.Blossom, Ink.Violet * 1.3f, Ink.Cream];
        for (int i = 0; i < 9; i++)
            s.Foliage(V(-.8f + i * .2f, 1.3f, -.24f), .2f, Ink.Leaf, Ink.LeafSun, 9, .15f)
                .Ball(-.8f + i * .2f, 1.5f + s.Rnd(-.04f, .08f), -.14f + s.Rnd(-.1f, .1f), .085f, .07f, .085f, petals[i % 5], petals[i % 5] * 1.1f, 7);
        return s.Grounded(.4f);
    }

    public static Shape Anchor()
    {
        // This placement leans the whole anchor, so the parts below are drawn as if it stood
        // straight. It is undone at the end.
        var s = new Shape(64).At(0, .1f, 0, 20, 0, 24);
        s.Tube(Ink.Iron * .85f, Ink.Iron, 8, (V(0, 0, 0), .09f), (V(0, 1.35f, 0), .075f)).Box(0, 1.15f, 0, .75f, .11f, .12f, Ink.Wood, .03f);
        // Nine points on an arc of 1.44 radians to either side. The middle one is (0, 0), at the
        // foot of the shank, and the ends rise to about (.62, .5), where the tube is thinner.
        s.Tube(Ink.Iron * .85f, Ink.Iron, 8,
            [.. Enumerable.Range(0, 9).Select(i => (V(Sin((i - 4) * .36f) * .62f, .58f - Cos((i - 4) * .36f) * .58f, 0), i is 0 or 8 ? .05f : .08f))]);
        // Steps of .785 are an eighth of a turn, so the ninth point falls almost on the first and
        // closes the ring. Its lowest point, 1.48 - .13 = 1.35, is the top of the shank.
        return s.Tube(Ink.Iron, Ink.Iron, 7, [.. Enumerable.Range(0, 9).Select(i => (V(Sin(i * .785f) * .13f, 1.48f + Cos(i * .785f) * .13f, 0), .035f))])
            .At(0, 0, 0).Grounded(.4f);
    }

    public static Shape Barrels()
    {
        var s = new Shape(65);
        foreach (var (x, z, top) in ((float, float, Vector3)[])[(-.42f, 0, Ink.Hex(0x59AFD6)), (.36f, -.1f, Ink.WoodPale), (.02f, .55f, Ink.Red)])
        {
            // The profile climbs the outside, crosses the rim at .78 and comes down inside to .72,
            // which leaves a shallow hollow for the heap of balls.
            s.At(x, 0, z).Lathe(Ink.Wood, Ink.WoodPale, 14, 1, (0, 0), (.28f, 0), (.36f, .38f), (.28f, .78f), (.25f, .78f), (.25f, .72f), (0, .72f));
            // The staves are about .315 wide at these two heights, so the hoops start inside them
            // at .3 and stand out at .345.
            foreach (float y in (float[])[.16f, .6f])
                s.Lathe(Ink.Iron, Ink.Iron, 14, 1, (.3f, y - .03f), (.345f, y - .03f), (.345f, y + .03f), (.3f, y + .03f));
            for (int i = 0; i < 6; i++)
                s.Ball(Sin(i * 1.05f) * .13f, .76f, Cos(i * 1.05f) * .13f, .09f, .06f, .09f, top, top * 1.12f, 6);
        }
        return s.At(0, 0, 0).Grounded(.3f);
    }

    /// <summary>A round basin in which umbrellas go to sea.</summary>
    public static Shape Fountain()
    {
        var s = new Shape(66);
        // The position uses .349 radians and the turn uses 20 degrees, which are the same angle,
        // so each stone faces outwards and eighteen close the circle.
        for (int i = 0; i < 18; i++)
            s.At(Sin(i * .349f) * 1.75f, .25f, Cos(i * .349f) * 1.75f, i * 20)
                .Box(0, 0, 0, .62f, .5f, .36f, s.Vary(Ink.Mix(Ink.Rock, Ink.RockWarm, s.Rnd(0, 1)), .06f), .07f);
        // The stones' inner faces are at about 1.57, so the rim of the water at 1.7 is hidden
        // inside them.
        s.At(0, 0, 0).Lathe(Ink.Hex(0x2E7E9C), Ink.Hex(0x5FC3CC), 24, 1, (1.7f, .3f), (1.66f, .34f), (.8f, .35f), (0, .35f))
            .Lathe(Ink.Rock * .9f, Ink.RockWarm, 14, 1, (.42f, .2f), (.3f, .5f), (.18f, 1.1f), (.5f, 1.32f), (.66f, 1.36f), (.6f, 1.42f), (0, 1.34f))
                .Ball(0, 1.55f, 0, .17f, .24f, .17f, Ink.Hex(0x9BE0E6), Vector3.One, 10);
        for (int i = 0; i < 4; i++)
        {
            float a = i * 1.57f + .6f;
            // Scale comes first and the move last; the other way round, the distance of 1.1 from
            // the middle would be halved too.
            s.Add(
                Rooms.Umbrella(i, true),
                Matrix4x4.CreateScale(.5f) * Shape.Turn(i * 80, 16, 14) * Matrix4x4.CreateTranslation(Sin(a) * 1.1f, .13f, Cos(a) * 1.1f));
        }
        return s.Grounded(.5f);
    }

    /// <summary>Paper lanterns on a line between two posts.</summary>
    public static Shape Lanterns(float length)
    {
        var s = new Shape(71);
        const int count = 7;
        int[] paper = [0xFFB04A, 0xFF8A6B, 0xFFE08A, 0x8FD8C8];
        // A parabola: 3.1 at both posts and 2.55 halfway. Line and lanterns both use it, so the
        // lanterns stay on the line.
        float Sag(float part) => 3.1f - .55f * 4 * part * (1 - part);
        for (int i = 0; i <= count; i++)
        {
            // Without the casts this would be integer division. Next goes past 1 in the last
            // round, but no line is drawn then.
            float part = (float)i / count, next = (float)(i + 1) / count;
            if (i < count)
                s.Tube(Ink.Dark, Ink.Dark, 4, (V((part - .5f) * length, Sag(part), 0), .012f), (V((next - .5f) * length, Sag(next), 0), .012f));
            // The first and last points are posts and skip the lantern, so a count of seven gives
            // seven pieces of line and six lanterns.
            if (i is 0 or count)
            {
                s.Tube(Ink.Wood, Ink.WoodPale, 7, (V((part - .5f) * length, -.2f, 0), .07f), (V((part - .5f) * length, 3.2f, 0), .05f));
                continue;
            }
            s.Glow = .45f;
            s.Ball((part - .5f) * length, Sag(part) - .2f, 0, .15f, .18f, .15f, Ink.Hex(paper[i % paper.Length]) * .85f, Ink.Hex(paper[i % paper.Length]), 9);
            s.Glow = 0;
            s.Ball((part - .5f) * length, Sag(part) - .02f, 0, .05f, .025f, .05f, Ink.Dark, null, 6);
        }
        return s;
    }

    /// <summary>Washing day. None of it matches, and one of the pegs is a clothes moth.</summary>
    public static Shape WashingLine()
    {
        const float length = 4.6f;
        var s = new Shape(75);
        // Takes x itself and not a share: 1.72 at the posts, where x is 2.3 either way, and 1.52
        // in the middle. Anything hung on the line takes its height from here.
        static float Sag(float x) => 1.72f - .2f * (1 - x * x / (length * length / 4));
        foreach (int side in (int[])[-1, 1])
            s.Tube(Ink.WoodDark, Ink.WoodPale, 7, (V(side * length / 2, -.1f, 0), .07f), (V(side * length / 2, 1.8f, 0), .055f))
                .Box(side * length / 2, 1.72f, 0, .1f, .08f, .5f, Ink.Wood, .02f);
        for (int i = 0; i < 10; i++)
        {
            float from = (i / 10f - .5f) * length, to = ((i + 1) / 10f - .5f) * length;
            s.Tube(Ink.Cream, Ink.Cream, 4, (V(from, Sag(from), 0), .012f), (V(to, Sag(to), 0), .012f));
        }
        // What hangs on the line moves in the wind. Posts and line come before this and the basket
        // after the reset, so they stay still.
        s.Sway = .1f;
        Vector3[] wool = [Ink.Red, Ink.Hex(0x59AFD6), Ink.Gold, Ink.Violet * 1.25f, Ink.Blossom];
        foreach (var (index, x) in ((int, float)[])[(0, -1.9f), (1, -1.55f), (2, .55f), (3, .9f), (4, 1.95f)])
        {
            float top = Sag(x);
            s.Tube(Ink.Cream, wool[index], 8, (V(x, top, 0), .03f), (V(x, top - .03f, 0), .08f), (V(x, top - .34f, 0), .075f),
                (V(x + .04f, top - .46f, 0), .085f), (V(x + .18f, top - .5f, 0), .07f), (V(x + .23f, top - .5f, 0), .02f))
                .Box(x, top + .01f, 0, .035f, .12f, .05f, Ink.WoodPale, .01f);
        }
        // A shirt for somebody with three arms.
        float line = Sag(-.6f);
        // One sleeve is on the left at -1.06 and two are on the right at -.14, one below the
        // other.
        s.Box(-.6f, line - .42f, 0, .74f, .8f, .07f, Ink.Cream, .04f).Box(-1.06f, line - .2f, 0, .34f, .26f, .07f, Ink.Cream * .95f, .03f)
            .Box(-.14f, line - .2f, 0, .34f, .26f, .07f, Ink.Cream * .95f, .03f).Box(-.14f, line - .52f, 0, .34f, .24f, .07f, Ink.Cream * .95f, .03f);
        for (int i = 0; i < 3; i++)
            s.Box(-.6f, line - .2f - i * .2f, .04f, .74f, .06f, .02f, Ink.Teal, .01f);
        s.Box(1.42f, Sag(1.42f) - .3f, 0, .46f, .58f, .05f, Ink.Teal, .02f).Box(1.42f, Sag(1.42f) - .3f, .03f, .3f, .4f, .02f, Ink.Hex(0x7FC8C0), .01f);
        s.Sway = 0;
        // The basket below.
        return s.At(2.0f, 0, .7f)
            .Lathe(Ink.Wood, Ink.WoodPale, 14, .75f, (0, 0), (.32f, .01f), (.4f, .3f), (.43f, .3f), (.42f, .34f), (.36f, .33f), (.33f, .2f), (0, .19f))
            .Ball(-.05f, .28f, 0, .26f, .1f, .18f, Ink.Blossom, Ink.BlossomSun, 9).Ball(.14f, .31f, .05f, .13f, .08f, .12f, Ink.Hex(0x59AFD6), null, 8)
            .At(0, 0, 0);
    }
}
