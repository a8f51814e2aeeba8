/*
 * Builds the furniture of the Cellar as shapes, from shelves full of random goods to a desk, a
 * lift and a ladder. Each public method starts a new Shape and returns it; Shelf leaves the goods
 * on its boards to Fill, which adds to the same shape, and Desk puts a smaller Lamp on itself. The
 * static fields are fixed sizes and colours, so calls share nothing that changes. Sizes and places
 * vary through the shape's Rnd, drawn in order, so a draw that is added, dropped or moved shifts
 * those after it. Where At has moved the frame, it is set back before the shape is returned.
 */
using System.Numerics;
using Tavro.Engine.Rendering;
using static System.MathF;

namespace Tavro.Content.Models;

/// <summary>What a shelf of the Cellar is for.</summary>
public enum Filed { Boxes, Umbrellas, Instruments, Wheels, Teeth }

/// <summary>The furniture of the Cellar. Everything has a label; some labels are right.</summary>
public static class Shelves
{
    /// <summary>
    /// Shelf, LowShelf, Stairs and Lift take their width from here, so that one can stand in the
    /// place of another.
    /// </summary>
    public const float Width = 2, Height = 2.75f, Depth = 0.7f;
    /// <summary>
    /// Goes with the spacing of .66 in Shelf: .12 + 4 * .66 is 2.76, about Height. Another number
    /// of boards needs another spacing.
    /// </summary>
    private const int Boards = 4;

    private static readonly Vector3 _oak = Ink.Hex(0x7A5238), _brass = Ink.Hex(0xD0A04A), _green = Ink.Hex(0x2F8A5E), _card = Ink.Hex(0xC79A66);

    private static Vector3 V(float x, float y, float z) => new(x, y, z);

    /// <summary>Two metres of it. The front faces +z; its back is where the wall would be.</summary>
    public static Shape Shelf(Filed what, int seed, Vector3? wood = null)
    {
        // The factor 7 keeps the kinds apart for seeds 0 to 6. Seed 7 of Boxes gives 147, the same
        // number as seed 0 of Umbrellas.
        var s = new Shape(140 + seed + (int)what * 7);
        var oak = wood ?? _oak;
        // The panel is .08 thick and its middle is .04 in, so its back is flush with the sides at
        // -Depth / 2.
        s.At(0, Height / 2, -Depth / 2 + .04f).Tile(Width, Height, .08f, oak * .55f, .01f);
        foreach (float x in (float[])[-Width / 2 + .05f, Width / 2 - .05f])
            s.At(0, 0, 0).Box(x, Height / 2, 0, .1f, Height, Depth, s.Vary(oak), .025f);
        s.Box(0, Height + .02f, 0, Width + .04f, .1f, Depth + .06f, oak * 1.15f, .03f);
        // What did not fit in went on top.
        for (int i = 0; i < 3 - seed % 2; i++)
            s.At(-.6f + i * .6f + s.Rnd(-.08f, .08f), Height + .2f, s.Rnd(-.06f, .06f), s.Rnd(-16, 16))
                .Tile(s.Rnd(.3f, .52f), s.Rnd(.2f, .34f), .44f, s.Vary(i == 1 ? Ink.Hex(0x3F7F7A) : _card, .14f), .014f);
        for (int board = 0; board < Boards; board++)
        {
            // The boards are at .12, .78, 1.44 and 2.10, which leaves .57 between one and the next
            // for what Fill puts there.
            float y = .12f + board * .66f;
            s.At(0, y, 0).Tile(Width - .1f, .09f, Depth, s.Vary(oak * 1.1f), .01f);
            for (int label = 0; label < 2; label++)
                s.At(-.45f + label * .9f, y, Depth / 2 + .01f).Tile(.34f, .12f, .03f, Ink.Cream, .004f);
            // A board ends .045 above its middle, so goods start just over it. The row is shifted
            // by the seed, so that shelves side by side do not get their painted boxes at the same
            // height.
            Fill(s, what, y + .05f, board + seed);
        }
        return s.At(0, 0, 0).Grounded(.4f, .3f);
    }

    /// <summary>
    /// Puts goods on one board from left to right, with their feet at y. Each case draws one thing
    /// at x and leaves its width for the step to the next. The frame is moved for each part and
    /// cleared at the end, so the caller gets it back at the origin.
    /// </summary>
    private static void Fill(Shape s, Filed what, float y, int row)
    {
        Vector3[] paints = [Ink.Red, Ink.Teal, Ink.Gold, Ink.Violet, Ink.Hex(0x4F7FB5), Ink.Blossom, Ink.Hex(0x7FA35A)];
        for (float x = -.82f; x < .7f;)
        {
            // The factor .999 keeps the index below the length: .999 * 7 is 6.993, which is cut to
            // 6. The draw is made for every item, also for those that do not use the paint.
            var paint = s.Vary(paints[(int)(s.Rnd(0, .999f) * paints.Length)] * .9f, .08f);
            // Both are meant for boxes. The other cases set a width of their own and place
            // themselves by x, since middle still comes from the width drawn here.
            float width = s.Rnd(.22f, .42f), middle = x + width / 2;
            // About three in ten items are boxes on any shelf; the rest are what the shelf is for.
            switch (s.Rnd(0, 1) < .3f ? Filed.Boxes : what)
            {
                case Filed.Boxes:
                    // At most .46, which stays under the next board.
                    float height = s.Rnd(.2f, .46f);
                    // In every third row the boxes are painted, in the others they are card: with
                    // seed 0 these are boards 0 and 3, with seed 1 only board 2.
                    s.At(middle, y + height / 2, s.Rnd(-.06f, .06f), s.Rnd(-5, 5)).Tile(width, height, .46f, row % 3 == 0 ? paint : s.Vary(_card, .1f), .012f)
                        .At(middle, y + height * .55f, .25f).Tile(width * .5f, .09f, .03f, Ink.Cream, .004f);
                    break;
                case Filed.Umbrellas:
                    width = .13f;
                    // The profile starts at y 0, so the umbrella leans about its foot and the tip
                    // stays on the board.
                    s.At(x + .06f, y, s.Rnd(-.1f, .12f), 0, s.Rnd(-8, 8), s.Rnd(-10, 10))
                        .Lathe(paint * .7f, paint * 1.1f, 6, 1, (0, 0), (.045f, .03f), (.075f, .36f), (.02f, .44f))
                        .Tube(Ink.WoodPale, Ink.WoodPale, 4, (V(0, .42f, 0), .015f), (V(0, .52f, 0), .02f), (V(.06f, .53f, 0), .02f));
                    break;
                case Filed.Instruments:
                    width = .42f;
                    // The horn is turned by 78 degrees, so its mouth looks to the front. Its
                    // profile folds back from .2 to .14 at the end, which makes the mouth hollow.
                    if (s.Rnd(0, 1) < .5f)      // a drum
                        s.At(x + .2f, y + .02f, 0).Lathe(paint, paint * 1.1f, 10, 1, (0, 0), (.18f, 0), (.18f, .26f), (0, .27f))
                            .Lathe(Ink.Cream, Ink.Cream, 10, 1, (.185f, .22f), (.19f, .28f), (0, .285f));
                    else                        // a horn
                        s.At(x + .2f, y + .2f, .05f, s.Rnd(-20, 20), 78)
                            .Lathe(_brass * .75f, _brass * 1.15f, 10, 1, (.025f, -.22f), (.035f, .05f), (.09f, .16f), (.18f, .2f), (.05f, .14f))
                            .Tube(_brass, _brass, 5, (V(0, -.2f, 0), .03f), (V(.12f, -.12f, 0), .03f), (V(.1f, .02f, 0), .03f));
                    break;
                case Filed.Wheels:
                    width = .46f;
                    float r = s.Rnd(.15f, .23f);
                    // The frame is one radius above the board, so a wheel of any size touches it.
                    // 84 degrees stand it up with its face to the front. The hub reaches to .78 r
                    // and the tyre in to .75 r, so there is no gap between them.
                    s.At(x + .22f, y + r, .1f, s.Rnd(-12, 12), 84)
                        .Lathe(Ink.Dark, Ink.Dark * 1.5f, 12, 1, (r * .75f, -.05f), (r, -.04f), (r, .04f), (r * .75f, .05f))
                        .Lathe(paint, paint * 1.2f, 8, 1, (r * .78f, .01f), (.05f, .03f), (0, .06f));
                    break;
                case Filed.Teeth:
                    width = .26f;
                    // The two rows of teeth end at z .115, just outside the jar, whose radius is
                    // .11 at most; deeper in, the jar would hide them.
                    s.At(x + .12f, y, 0).Lathe(Ink.Hex(0x9CC7C2), Ink.Hex(0xCFE9E4), 9, 1, (0, 0), (.1f, 0), (.11f, .22f), (.08f, .27f), (0, .27f))
                        .Lathe(_brass, _brass, 9, 1, (.09f, .27f), (.09f, .32f), (0, .33f)).At(x + .12f, y + .07f, .09f)
                        .Tile(.1f, .05f, .05f, Vector3.One, .01f).At(x + .12f, y + .13f, .09f).Tile(.1f, .05f, .05f, Ink.Cream, .01f);
                    break;
                default:
                    // A new member of Filed needs a case above. A value without one ends here as
                    // soon as an item is not turned into a box.
                    throw new ArgumentOutOfRangeException(nameof(what), what, "This kind of shelf has no content yet.");
            }
            // Uses the width that the case has set. The least step is .13 + .03, so x grows each
            // time and the loop comes to an end.
            x += width + s.Rnd(.03f, .14f);
        }
        s.At(0, 0, 0);
    }

    /// <summary>The back of a shelf that stands towards the viewer: so low that one sees over it.</summary>
    public static Shape LowShelf(Vector3? wood = null)
    {
        var s = new Shape(139);
        var oak = wood ?? _oak;
        s.Box(0, .26f, 0, Width, .52f, .44f, oak, .03f).Box(0, .54f, 0, Width + .04f, .08f, .52f, oak * 1.2f, .025f);
        // The middle box is .24 high and the outer two .14, all around y .64. Their undersides are
        // at .52 and .57, below the top at .58, so none of them floats.
        for (int i = 0; i < 3; i++)
            s.At(-.64f + i * .64f, .64f, 0, i * 7 - 8).Tile(.4f, .14f + i % 2 * .1f, .3f, s.Vary(_card, .1f), .012f);
        return s.At(0, 0, 0);
    }

    /// <summary>A lamp on a brass neck that looks over the edge of a shelf to see who is there.</summary>
    /// <param name="shade">The colour of its shade; green for whoever has to read.</param>
    public static Shape Lamp(Vector3? shade = null)
    {
        var s = new Shape(141);
        var green = shade ?? _green;
        // The neck ends at z .58 and y .56, at the head, whose parts share one frame tilted by 24
        // degrees. If the end of the neck moves, that frame has to move along.
        s.Lathe(_brass * .8f, _brass, 10, 1, (0, 0), (.14f, 0), (.12f, .06f), (0, .08f))
            .Tube(_brass, _brass * 1.1f, 6, (V(0, .05f, 0), .03f), (V(0, .5f, .04f), .03f), (V(0, .66f, .3f), .03f), (V(0, .56f, .58f), .03f))
            .At(0, .44f, .62f, 0, 24).Box(0, .05f, 0, .86f, .16f, .36f, green, .075f).Box(0, .13f, -.02f, .5f, .05f, .16f, green * 1.35f, .02f);
        foreach (int side in (int[])[-1, 1])
            s.Box(side * .42f, .04f, 0, .05f, .19f, .39f, _brass * 1.15f, .02f);
        s.Glow = 1;
        // The light reaches .055 below the shade, which ends at -.03 in this frame, so a lit strip
        // can be seen under its edge.
        s.Box(0, -.05f, .06f, .74f, .07f, .34f, Ink.Hex(0xFFF6CF), .03f);
        s.Glow = 0;
        return s.At(0, 0, 0).Socket("flame", 0, .3f, .75f);
    }

    /// <summary>In, out, and neither.</summary>
    public static Shape Desk()
    {
        var s = new Shape(142);
        s.Box(0, .74f, 0, 2.2f, .1f, 1, _oak * 1.25f, .03f).Box(-.75f, .36f, 0, .55f, .7f, .86f, _oak, .03f).Box(.75f, .36f, 0, .55f, .7f, .86f, _oak, .03f)
            .Box(0, .8f, .05f, 1, .02f, .6f, _green, .01f);
        // Each sheet is .035 thick and lies .035 above the last, with a small turn of its own. The
        // pile of 14 has its top sheet at 1.275.
        foreach (var (x, sheets) in ((float, int)[])[(-.85f, 9), (.85f, 3), (.35f, 14)])
            for (int i = 0; i < sheets; i++)
                s.At(x, .82f + i * .035f, -.12f, s.Rnd(-9, 9)).Tile(.34f, .035f, .46f, s.Vary(Ink.Cream, .04f), .004f);
        // The matrix on the left works first, so the lamp is made smaller and then moved to y .79,
        // the top of the desk. The other way round the move would shrink too, to .632, and the
        // lamp's foot would sink into the wood.
        return s.At(-.2f, .8f, .2f).Lathe(_brass * .8f, _brass * 1.15f, 12, 1, (0, 0), (.12f, 0), (.11f, .08f), (0, .13f)).At(0, 0, 0)
            .Add(Lamp(), Matrix4x4.CreateScale(.8f) * Matrix4x4.CreateTranslation(-.35f, .79f, -.4f)).Grounded(.3f);
    }

    /// <summary>The speaking tube to the office above. It is usually Wren.</summary>
    public static Shape Tube() => new Shape(143)
        .Tube(_brass * .75f, _brass, 9, (V(0, 3.4f, -.1f), .09f), (V(0, 1.75f, -.1f), .09f), (V(0, 1.4f, 0), .09f), (V(0, 1.36f, .22f), .1f))
        .At(0, 1.36f, .22f, 0, 90).Lathe(_brass * .8f, _brass * 1.25f, 14, 1, (.09f, 0), (.13f, .08f), (.27f, .2f), (.2f, .18f), (.05f, .06f)).At(0, 0, 0);

    /// <summary>Up to Pawport, in the place of one shelf.</summary>
    public static Shape Stairs()
    {
        var s = new Shape(144);
        // Each step goes down to the floor: its height is twice its middle. Tops are at .28, .56
        // and so on to 1.96, each .42 farther back. The carpet ends .025 above the tread.
        for (int i = 0; i < 7; i++)
            s.Box(0, .14f + i * .14f, -i * .42f, Width, .28f + i * .28f, .5f, s.Vary(Ink.Mix(Ink.RockWarm, _oak, .35f)), .04f)
                .Box(0, .29f + i * .28f, -i * .42f + .03f, 1.1f, .03f, .46f, _green, .01f);
        // The frame begins at 1.95, by the top of the seventh step, so the door has to move if the
        // number of steps changes.
        s.Box(0, 3.1f, -3.1f, 1.7f, 2.3f, .2f, _oak, .06f);
        s.Glow = .9f;
        s.Box(0, 3.05f, -3, 1.3f, 2, .1f, Ink.Hex(0xFFE3A8), .04f);
        s.Glow = 0;
        // The rail climbs 1.95 over a depth of 2.8, close to the .28 over .42 of the steps, so it
        // stays nearly level with them.
        foreach (int side in (int[])[-1, 1])
            s.Tube(_brass * .8f, _brass, 7, (V(side * .9f, .95f, .2f), .045f), (V(side * .9f, 2.9f, -2.6f), .045f))
                .Tube(_brass, _brass, 6, (V(side * .9f, 0, .2f), .04f), (V(side * .9f, 1, .2f), .04f));
        return s;
    }

    /// <summary>The way down, in the place of one shelf: a lift for files. Whoever fits in may come along.</summary>
    public static Shape Lift()
    {
        var s = new Shape(147);
        s.Box(0, 1.55f, -.75f, Width, 3.1f, .1f, _oak * .35f, .02f).Box(0, .04f, -.35f, Width - .2f, .08f, .9f, _oak * .8f, .02f)
            .Box(0, 3.1f, -.3f, Width + .1f, .3f, 1, _oak * 1.1f, .05f);
        // The sides take their place from Width, but the brass rods are fixed at .8 and would not
        // follow a change of it.
        foreach (int side in (int[])[-1, 1])
            s.Box(side * (Width / 2 - .08f), 1.5f, -.3f, .16f, 3, .9f, _oak, .03f)
                .Tube(_brass * .8f, _brass * 1.15f, 7, (V(side * .8f, 0, .2f), .05f), (V(side * .8f, 2.95f, .2f), .05f));
        // The gate is folded to the left. It always is.
        for (int i = 0; i < 5; i++)
            s.Tube(_brass * .7f, _brass, 5, (V(-.78f + i * .1f, .1f, .16f), .02f), (V(-.7f + i * .1f, 2.8f, .16f), .02f))
                .Tube(_brass * .7f, _brass, 5, (V(-.7f + i * .1f, .1f, .18f), .02f), (V(-.78f + i * .1f, 2.8f, .18f), .02f));
        s.Glow = .95f;
        // The light stands in front of the back wall, -.655 against -.70. The three-sided piece
        // over the opening is lit as well, so Glow is cleared only after both.
        s.Box(0, 1.5f, -.68f, 1.25f, 2.3f, .05f, Ink.Hex(0xFFC46B), .03f).At(0, 3.12f, .24f, 0, 0, 180)
            .Lathe(Ink.Hex(0xFFE7A6), Ink.Hex(0xFFE7A6), 3, 1, (0, -.02f), (.2f, 0), (0, .05f));
        s.Glow = 0;
        return s.At(0, 0, 0);
    }

    /// <summary>Ring for service. It is heard farther away than one would think.</summary>
    public static Shape Bell()
    {
        Vector3 steel = Ink.Hex(0xC4CFD8);
        var s = new Shape(148);
        foreach (var (x, z) in ((float, float)[])[(-.26f, -.2f), (.26f, -.2f), (-.26f, .2f), (.26f, .2f)])
            s.Box(x, .38f, z, .08f, .76f, .08f, _oak, .02f);
        s.Box(0, .8f, 0, .76f, .08f, .62f, _oak * 1.3f, .025f).Box(0, .86f, 0, .5f, .05f, .5f, Ink.Dark, .02f);
        // The button starts at .14, inside the dome that ends at .16, so that no gap shows between
        // them.
        return s.At(0, .88f, 0).Lathe(steel * .6f, steel, 14, 1, (.21f, 0), (.215f, .03f), (.17f, .1f), (.08f, .15f), (0, .16f))
            .Lathe(Ink.Red * .8f, Ink.Red, 8, 1, (.03f, .14f), (.05f, .19f), (.045f, .23f), (0, .24f)).At(0, 0, 0).Grounded(.3f);
    }

    /// <summary>Red tape, quite literally. It comes down for whoever finds the bell.</summary>
    public static Shape RedTape(float length)
    {
        var s = new Shape(145);
        foreach (int side in (int[])[-1, 1])
            s.At(side * length / 2, 0, 0)
                .Lathe(_brass * .75f, _brass * 1.1f, 9, 1, (0, 0), (.2f, 0), (.2f, .05f), (.06f, .1f), (.05f, 1.15f), (.1f, 1.2f), (0, 1.28f)).At(0, 0, 0);
        // Two tapes cross and one is level, and each hangs .06 lower in the middle. All three come
        // to .64 there: (.35 + 1.05) / 2 - .06, and .7 - .06. The card below is in front of that
        // point and hides the crossing.
        foreach (var (left, right) in ((float, float)[])[(.35f, 1.05f), (1.05f, .35f), (.7f, .7f)])
            s.Tube(Ink.Red, Ink.Red * 1.15f, 4, (V(-length / 2, left, 0), .06f), (V(0, (left + right) / 2 - .06f, 0), .06f), (V(length / 2, right, 0), .06f));
        return s.Box(0, .74f, .09f, .5f, .34f, .03f, Ink.Cream, .01f).Box(0, .74f, .11f, .3f, .06f, .02f, Ink.Red, .005f);
    }

    /// <summary>Cases and boxes that wait for a number.</summary>
    public static Shape Stack(int seed)
    {
        var s = new Shape(150 + seed);
        float y = 0;
        Vector3[] paints = [Ink.Hex(0x8A5030), Ink.Hex(0x3F8F86), _card, Ink.Hex(0xB5543F), Ink.Hex(0x6A6F8F)];
        // Three cases for an even seed, four for an odd one.
        for (int i = 0; i < 3 + seed % 2; i++)
        {
            // Upper cases lose .1 of width for each place, so the stack tends to get narrower.
            float height = s.Rnd(.26f, .42f), width = s.Rnd(.7f, 1.05f) - i * .1f;
            // Seed 1 takes paints 2, 3, 4 and 0. With at most four cases and five paints, none
            // comes twice in a stack. The seed may not be negative, or the index could be too.
            var paint = s.Vary(paints[(seed * 2 + i) % paints.Length], .08f);
            s.At(s.Rnd(-.07f, .07f), y + height / 2, s.Rnd(-.05f, .05f), s.Rnd(-14, 14)).Box(0, 0, 0, width, height, .62f, paint, .05f)
                .Box(-width * .28f, 0, 0, .07f, height + .02f, .64f, paint * .7f, .02f).Box(width * .28f, 0, 0, .07f, height + .02f, .64f, paint * .7f, .02f)
                .Box(0, .02f, .32f, .22f, .12f, .03f, Ink.Cream, .01f);
            // y is the top of the stack so far: heights of .3 and .4 put the middles at .15 and
            // .5.
            y += height;
        }
        return s.At(0, 0, 0).Grounded(.3f);
    }

    /// <summary>It rolls along the shelves by itself when nobody looks.</summary>
    public static Shape Ladder()
    {
        // Everything is built upright in a frame that leans by 14 degrees about the foot. The
        // rails are 2.9 long, so their top comes to about 2.81, just over a Shelf.
        var s = new Shape(155).At(0, 0, 0, 0, -14);
        foreach (int side in (int[])[-1, 1])
            s.Tube(Ink.Wood, Ink.WoodPale, 6, (V(side * .28f, 0, 0), .045f), (V(side * .24f, 2.9f, 0), .04f));
        // The rails come closer towards the top, from .28 to .24. A rung reaches .27 to each side,
        // which ends inside the rails at both heights, so one width does for all eight.
        for (int i = 0; i < 8; i++)
            s.Box(0, .3f + i * .34f, 0, .54f, .05f, .09f, s.Vary(Ink.WoodPale), .015f);
        return s.At(0, 0, 0);
    }

    /// <summary>Coal, in the buckets it was lost in.</summary>
    public static Shape Scuttles()
    {
        var s = new Shape(146);
        foreach (var (x, z, size) in ((float, float, float)[])[(-.5f, 0, 1), (.35f, -.25f, 1.15f), (.3f, .5f, .8f)])
        {
            // The last argument scales the frame, so the coal that follows grows and shrinks with
            // its bucket.
            s.At(x, 0, z, 0, 0, 0, size).Lathe(Ink.Iron * .7f, Ink.Iron * 1.1f, 12, 1, (0, 0), (.25f, 0), (.36f, .45f), (.3f, .42f), (0, .36f));
            // Each lump is 2.4 radians on from the last, about 137.5 degrees, so the eight spread
            // around without lining up, at three heights in turn.
            for (int i = 0; i < 8; i++)
                s.Ball(Sin(i * 2.4f) * .2f, .44f + i % 3 * .05f, Cos(i * 2.4f) * .2f, .12f, .1f, .12f, Ink.Hex(0x2B2830), Ink.Hex(0x5A5562), 5);
        }
        return s.At(0, 0, 0).Grounded(.3f);
    }
}
