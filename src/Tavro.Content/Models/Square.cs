/*
 * Builds the props of a square as Shape objects, one static method per prop, out of boxes, balls,
 * tubes, lathed profiles and sheets. Each call starts a new Shape, chains parts onto it and
 * returns it; the methods share nothing but the cloth colours. Order matters within a method,
 * because the frame set by At and the values of Glow and Sway hold for the parts that follow until
 * they are set again. Hence the resets to At(0, 0, 0) and to 0. At takes its turns in degrees,
 * while Sin and Cos want radians, so both units occur side by side.
 */
using System.Numerics;
using Tavro.Engine.Rendering;
using static System.MathF;

namespace Tavro.Content.Models;

/// <summary>What makes a place of a square, and what lies about on Pawport's lawns.</summary>
public static class Square
{
    /// <summary>
    /// Callers pick from this list by remainder, so a number past the end starts over, but a
    /// negative one gives a negative index and throws. Stall and Bathtub count on there being six
    /// entries.
    /// </summary>
    private static readonly Vector3[] _cloths = [Ink.Red, Ink.Teal, Ink.Gold, Ink.Violet * 1.25f, Ink.Blossom, Ink.Hex(0x59AFD6)];

    private static Vector3 V(float x, float y, float z) => new(x, y, z);

    /// <summary>Plates, saucers and roof tiles, laid in the ground as a compass. North was not found yet.</summary>
    public static Shape Paving()
    {
        var s = new Shape(101);
        // The counts grow with the radius so that tiles stay about equally wide: 2.2 * Tau / 22 is
        // .63 and 3.9 * Tau / 40 is .61, less 7 % for the joint. Keep the counts even, or two
        // tiles of one colour meet where the ring closes.
        foreach (var (radius, count, depth, first, second) in ((float, int, float, Vector3, Vector3)[])[(2.2f, 22, .5f, Ink.RockWarm, Ink.Cream),
            (2.78f, 28, .5f, Ink.Teal, Ink.Hex(0x6FB8B0)), (3.36f, 34, .5f, Ink.RockWarm, Ink.Cream), (3.9f, 40, .4f, Ink.RoofSun, Ink.Roof)])
            for (int i = 0; i < count; i++)
            {
                // The angle is in radians for the place, and the same angle in degrees turns the
                // tile to face outwards. The small random lift and twist keep the ring from
                // looking machine-laid.
                float a = i * Tau / count;
                s.At(Sin(a) * radius, .03f + s.Rnd(-.008f, .008f), Cos(a) * radius, i * 360f / count + s.Rnd(-2, 2))
                    .Tile(radius * Tau / count * .93f, .07f, depth, s.Vary(Ink.Mix(first, second, i % 2 * .8f), .08f), .03f);
            }
        for (int i = 0; i < 8; i++)
        {
            // Here the angle is in degrees and is converted for Sin and Cos. The extra 45 turns
            // each tile so that a corner points outwards. Gold falls on 0, 90, 180 and 270
            // degrees, teal on the diagonals between.
            float a = i * 45;
            s.At(Sin(a * PI / 180) * 4.55f, .03f, Cos(a * PI / 180) * 4.55f, a + 45).Tile(.42f, .07f, .42f, i % 2 == 0 ? Ink.Gold : Ink.Teal, .03f);
        }
        // Back to the origin, so that parts a caller adds are not placed in the frame of the last
        // tile.
        return s.At(0, 0, 0);
    }

    /// <summary>A table for two under somebody's largest umbrella.</summary>
    public static Shape ParasolTable(int colour)
    {
        var s = new Shape(102 + colour);
        // The table brings its own measures and is added unmoved. The pole starts at .7 and ends
        // at 2.5, just under the cloth's tip at 2.55.
        s.Add(Rooms.Table(), Matrix4x4.Identity).Tube(Ink.WoodPale, Ink.WoodPale, 7, (V(0, .7f, 0), .04f), (V(0, 2.5f, 0), .035f));
        Vector3 cloth = _cloths[colour % _cloths.Length];
        // Must be even: panel 9 is cream and lies beside panel 0 in cloth colour. An odd count
        // would put two coloured panels together.
        const int panels = 10;
        for (int i = 0; i < panels; i++)
        {
            float from = i * Tau / panels, to = (i + 1) * Tau / panels;
            var paint = i % 2 == 0 ? cloth : Ink.Cream;
            // Three columns by four rows per panel. Row 0 has radius 0, so the panels meet in the
            // tip; row 3 lies at radius 1.5 and height 2.55 - .585 = 1.965. Just the middle column
            // sags, by another .15 at the rim, because the outer columns must match those of the
            // neighbouring panels or gaps would open.
            s.Sheet(3, 4, (column, row) =>
            {
                float a = float.Lerp(from, to, column / 2f), r = row * .5f, sag = column == 1 ? .05f * row : 0;
                return V(Sin(a) * r, 2.55f - row * row * .065f - sag, Cos(a) * r);
            }, (_, row) => paint * (1.04f - row * .04f));
        }
        return s.Ball(0, 2.6f, 0, .06f, .08f, .06f, Ink.Gold, null, 7).Grounded(.3f);
    }

    /// <summary>What was washed up this morning, sorted by colour, under a striped awning.</summary>
    public static Shape Stall(int look)
    {
        var s = new Shape(125 + look);
        const int stripes = 8;
        const float width = 2.5f;
        var cloth = _cloths[look % _cloths.Length];
        s.Box(0, .4f, .1f, 2.2f, .74f, .8f, s.Vary(Ink.WoodPale), .04f).Box(0, .81f, .14f, 2.36f, .08f, .98f, s.Vary(Ink.Wood), .025f);
        for (int i = 0; i < 3; i++)
        {
            float x = (i - 1) * .74f;
            // Steps of two through six colours give three different wares: look 0 takes entries 1,
            // 3 and 5, look 1 takes 3, 5 and 1. With another number of colours this could repeat.
            var ware = _cloths[(look * 2 + i * 2 + 1) % _cloths.Length];
            // The crate tips 16 degrees to the front. The nine balls are placed in the same frame,
            // three by three through j % 3 and j / 3, and so tip with it; the reset has to wait
            // until they are in.
            s.At(x, .93f, .2f, 0, 16).Box(0, 0, 0, .66f, .18f, .62f, s.Vary(Ink.Wood), .02f);
            for (int j = 0; j < 9; j++)
                s.Ball((j % 3 - 1) * .19f, .11f + s.Rnd(0, .03f), (j / 3 - 1) * .18f, .1f, .09f, .1f, s.Vary(ware * .85f, .08f), s.Vary(ware * 1.12f, .08f), 6);
            s.At(0, 0, 0);
        }
        // The back posts stand on the ground, the front ones start at .8 inside the counter top.
        // Their tops, 2.3 and 1.84, end just below the slope of the awning, so a change to one
        // calls for a change to the other.
        foreach (int side in (int[])[-1, 1])
            s.Tube(Ink.Wood, Ink.WoodPale, 6, (V(side * 1.12f, 0, -.42f), .05f), (V(side * 1.12f, 2.3f, -.42f), .045f))
                .Tube(Ink.Wood, Ink.WoodPale, 6, (V(side * 1.12f, .8f, .5f), .04f), (V(side * 1.12f, 1.84f, .5f), .035f));
        for (int i = 0; i < stripes; i++)
        {
            // Without the cast, i / stripes would be a whole division and 0 for each stripe.
            // Stripe 0 runs from -1.25 to -.9375, stripe 7 from .9375 to 1.25.
            float from = (i / (float)stripes - .5f) * width, to = from + width / stripes;
            var paint = i % 2 == 0 ? cloth : Ink.Cream;
            // The last row hangs down in scallops.
            s.Sheet(3, 4, (column, row) => V(
                float.Lerp(from, to, column / 2f), row < 3 ? 2.36f - row * .26f : 1.84f - (column == 1 ? .24f : .15f),
                row < 3 ? -.5f + row * .56f : .66f), (_, row) => paint * (1.04f - row * .05f));
        }
        return s.Grounded(.3f);
    }

    /// <summary>
    /// A square cushion with a gold button, made from one ball whose points are pushed out towards
    /// the corners.
    /// </summary>
    public static Shape Cushion(int colour)
    {
        var s = new Shape(110 + colour);
        Vector3 cloth = _cloths[colour % _cloths.Length];
        // The function gets points of a ball of radius 1, before the radii are applied. A power
        // below 1 leaves 0 and 1 alone but raises what lies between: .707 becomes .81, so the
        // diagonals bulge into corners. Sign and Abs are needed because Pow of a negative number
        // with a broken exponent is NaN.
        return s.Ball(0, .12f, 0, .42f, .13f, .42f, cloth * .82f, cloth * 1.06f, 16,
            p => new(Sign(p.X) * Pow(Abs(p.X), .6f), p.Y, Sign(p.Z) * Pow(Abs(p.Z), .6f)))
            .Ball(0, .235f, 0, .05f, .025f, .05f, Ink.Gold, null, 7);
    }

    /// <summary>Small flags between two posts.</summary>
    public static Shape Bunting(float length)
    {
        var s = new Shape(116);
        const int count = 15;
        // A parabola: 4 * part * (1 - part) is 0 at both ends and 1 in the middle, so the string
        // hangs from 3.2 down to 2.78.
        float Sag(float part) => 3.2f - .42f * 4 * part * (1 - part);
        for (int i = 0; i < count; i++)
        {
            // The string is cut into 15 pieces whatever the length; with a length of 6 each is .4
            // wide. A piece ends where the next begins, at the same Sag, so the string has no
            // breaks.
            float part = (float)i / count, next = (i + 1f) / count, x = (part - .5f) * length, to = (next - .5f) * length, middle = (x + to) / 2;
            s.Tube(Ink.Cream, Ink.Cream, 4, (V(x, Sag(part), 0), .012f), (V(to, Sag(next), 0), .012f));
            // Sway is set for the flags alone and put back to 0 afterwards, so that string and
            // posts keep still.
            s.Sway = .16f;
            // Two leaves back to back, their normals turned to opposite sides and a little apart,
            // so the flag can be seen from the front and from behind.
            foreach (int face in (int[])[-1, 1])
                s.Leaf(V(middle, Sag((part + next) / 2) + .02f, face * .005f), V(middle, Sag((part + next) / 2) - .34f, face * .04f), .32f,
                    V(0, .6f, face * .8f), _cloths[i % _cloths.Length], _cloths[i % _cloths.Length] * 1.05f, .08f);
            s.Sway = 0;
        }
        foreach (int side in (int[])[-1, 1])
            s.Tube(Ink.Wood, Ink.WoodPale, 7, (V(side * length / 2, -.2f, 0), .07f), (V(side * length / 2, 3.3f, 0), .05f))
                .Ball(side * length / 2, 3.36f, 0, .09f, .09f, .09f, Ink.Gold, null, 8);
        return s;
    }

    /// <summary>Somebody left it in a hurry. It is in bloom now.</summary>
    public static Shape Bathtub()
    {
        var s = new Shape(117);
        Vector3 white = Ink.Hex(0xF4F1EA);
        // The pairs are radius and height. The profile climbs outside to the rim at .76 to .82,
        // then turns inwards and closes at .64, which makes the bed for the plants. The .55
        // flattens the round into an oval.
        s.Lathe(
            white * .85f, white, 22, .55f, (0, .14f), (.62f, .16f), (.82f, .4f), (.9f, .72f), (1.0f, .76f), (.98f, .82f), (.86f, .8f), (.82f, .66f), (0, .64f));
        foreach (var (x, z) in ((float, float)[])[(-.5f, .2f), (.5f, .2f), (-.5f, -.2f), (.5f, -.2f)])
            s.Ball(x, .09f, z, .09f, .1f, .09f, Ink.Gold * .85f, Ink.Gold, 7);
        for (int i = 0; i < 7; i++)
        {
            // Seven plants from -.62 to .64, set by turns .11 before and behind the middle. The
            // flower colours use a plain 6, so the cloth list must not become shorter; the seventh
            // flower has the first colour again.
            float x = -.62f + i * .21f;
            s.Foliage(V(x, .84f, (i % 2 - .5f) * .22f), .22f, Ink.Leaf, Ink.LeafSun, 12, .17f)
                .Ball(x + .05f, 1.05f + i % 3 * .05f, (i % 2 - .5f) * .2f + .08f, .09f, .07f, .09f, _cloths[i % 6], _cloths[i % 6] * 1.12f, 7);
        }
        return s.Tube(Ink.Gold * .85f, Ink.Gold, 7, (V(-.98f, .6f, 0), .04f), (V(-.98f, 1.12f, 0), .04f), (V(-.8f, 1.2f, 0), .04f), (V(-.68f, 1.08f, 0), .035f))
            .Grounded(.3f);
    }

    /// <summary>Under a roof of its own, with a notice for everybody and some for nobody.</summary>
    public static Shape NoticeBoard()
    {
        var s = new Shape(121);
        foreach (int side in (int[])[-1, 1])
            s.Box(side * .74f, .85f, 0, .13f, 1.76f, .13f, s.Vary(Ink.Wood), .035f).Ball(side * .74f, .06f, 0, .17f, .1f, .15f, Ink.Rock * .9f, Ink.Rock, 8)
                .Box(side * .74f, 1.68f, -.2f, .09f, .09f, .4f, Ink.Wood, .025f);      // carries the roof
        // The tilt of -32 degrees and the place (0, 1.12, .06) are repeated in the matrix of the
        // notes below. Change both together, or the notes leave the board.
        s.At(0, 1.12f, .06f, 0, -32).Box(0, 0, 0, 1.42f, .96f, .08f, Ink.WoodDark, .03f).Box(0, 0, .035f, 1.28f, .82f, .04f, Ink.Hex(0xC99A62), .015f);
        // Centre, size, turn in degrees, paper and pin. The cork is 1.28 by .82, so a note stays
        // on it while x plus half its width is within .64 and y plus half its height within .41.
        foreach (var (x, y, w, h, turn, paper, pin) in ((float, float, float, float, float, Vector3, Vector3)[])
        [
            (-.42f, .14f, .34f, .42f, 5, Ink.Cream, Ink.Red), (-.03f, .2f, .3f, .3f, -6, Ink.Hex(0xFFE08A), Ink.Teal),
            (.4f, .12f, .36f, .44f, 3, Ink.Hex(0xFBF6EC), Ink.Red),
            (-.4f, -.27f, .3f, .18f, -4, Ink.Hex(0xBFE3DC), Ink.Gold), (0, -.18f, .32f, .34f, 4, Ink.Cream, Ink.Red),
            (.42f, -.29f, .26f, .16f, -8, Ink.Hex(0xF3B9A8), Ink.Teal),
        ])
        {
            var note = new Shape(3).Box(0, 0, 0, w, h, .012f, paper, .004f).Ball(0, h * .4f, .018f, .028f, .028f, .02f, pin, null, 7);
            // Taller notes get more lines: .42 / .09 is cut to 4, .16 / .09 to 1. Odd lines shift
            // left by .02, so the writing looks uneven.
            for (int line = 0; line < (int)(h / .09f); line++)
                note.Box(-.02f * (line % 2), h * .24f - line * .075f, .009f, w * .72f, .018f, .006f, Ink.WoodDark, .002f);
            // The matrices work from left to right: turn the note about its own centre, move it to
            // its spot just before the cork, tilt it like the board, then lift it to the board's
            // place. In another order the note would swing round the wrong point.
            s.Add(
                note, Shape.Turn(0, 0, turn) * Matrix4x4.CreateTranslation(x, y, .066f) * Shape.Turn(0, -32, 0) * Matrix4x4.CreateTranslation(0, 1.12f, .06f));
        }
        // The roof keeps the rain off and leaves the view to whoever looks down.
        s.At(0, 1.74f, -.34f, 0, 24).Box(0, 0, 0, 1.76f, .07f, .3f, s.Vary(Ink.Teal), .025f);
        return s.At(0, 0, 0).Grounded(.35f);
    }

    /// <summary>What goes round a door, and the step before it. The house is missing.</summary>
    public static Shape DoorFrame()
    {
        var s = new Shape(119);
        s.Box(0, .03f, .04f, 1.24f, .1f, .5f, s.Vary(Ink.Rock), .03f);
        // The posts reach from .03 to 1.69 and so end inside the step and the lintel, which hides
        // the joints. The opening between them is .85 wide.
        foreach (int side in (int[])[-1, 1])
            s.Box(side * .5f, .86f, 0, .15f, 1.66f, .18f, s.Vary(Ink.WoodPale), .035f);
        s.Box(0, 1.74f, 0, 1.24f, .16f, .22f, s.Vary(Ink.WoodPale), .04f).Box(0, 1.86f, .02f, 1.36f, .07f, .3f, Ink.RoofSun, .025f);
        // Somebody still waters what grew beside it.
        for (int i = 0; i < 6; i++)
            s.Ball(.6f + .05f * (i % 2), .1f + i * .16f, .08f - .05f * (i % 3), .1f, .09f, .1f, Ink.Leaf, Ink.LeafSun, 7);
        return s.Grounded(.3f);
    }

    /// <summary>Full to the top with sea. The fish takes the calls.</summary>
    public static Shape PhoneBox()
    {
        var s = new Shape(118);
        Vector3 red = Ink.Hex(0xD33F3A);
        s.Box(0, .14f, 0, 1.16f, .28f, 1.16f, red * .85f, .04f).Box(0, 2.42f, 0, 1.16f, .3f, 1.16f, red, .05f)
            .Ball(0, 2.56f, 0, .52f, .2f, .52f, red * .95f, red * 1.1f, 14);
        // Just the water glows, so the value goes back to 0 before the next part.
        s.Glow = .22f;
        s.Box(0, 1.3f, 0, .9f, 2.05f, .9f, Ink.Hex(0x6CC4D2), .02f);
        s.Glow = 0;
        s.Box(0, 2.42f, .585f, .86f, .16f, .03f, Ink.Cream, .01f);
        foreach (var (x, z) in ((int, int)[])[(-1, -1), (1, -1), (-1, 1), (1, 1)])
            s.Box(x * .49f, 1.3f, z * .49f, .14f, 2.1f, .14f, red, .03f);
        // Bars on the front and both sides at .8, 1.32 and 1.84; the back has none.
        foreach (int row in (int[])[0, 1, 2])
            s.Box(0, .8f + row * .52f, .46f, .9f, .05f, .05f, red, .01f).Box(.46f, .8f + row * .52f, 0, .05f, .05f, .9f, red, .01f)
                .Box(-.46f, .8f + row * .52f, 0, .05f, .05f, .9f, red, .01f);
        // It looks out.
        Vector3 gold = Ink.Hex(0xF59A3C);
        // The fish sits at z = .47, just outside the water's front face at .45, since inside the
        // solid block it would be hidden.
        s.Ball(.06f, 1.58f, .47f, .2f, .13f, .06f, gold * .9f, Ink.Hex(0xFFC46A), 12)
            .Leaf(V(-.1f, 1.58f, .5f), V(-.34f, 1.7f, .5f), .14f, Vector3.UnitZ, gold, gold * 1.1f)
            .Leaf(V(-.1f, 1.58f, .5f), V(-.34f, 1.46f, .5f), .14f, Vector3.UnitZ, gold, gold * 1.1f)
            .Ball(.17f, 1.62f, .52f, .035f, .035f, .02f, Vector3.One, null, 7).Ball(.18f, 1.62f, .54f, .018f, .018f, .01f, Ink.Dark, null, 6);
        for (int i = 0; i < 4; i++)
            s.Ball(.3f + i % 2 * .05f, 1.72f + i * .13f, .47f, .025f + i * .006f, .025f + i * .006f, .02f, Vector3.One, null, 6);
        return s.Grounded(.3f);
    }

    /// <summary>A left one, size 412.</summary>
    public static Shape Shoe()
    {
        var s = new Shape(119);
        Vector3 leather = Ink.Hex(0x9C5A32);
        // Max cuts the toe's ball off flat at .5 - .8 * .52 = .084, which lies within the sole.
        s.Ball(0, .5f, .75f, .68f, .52f, .95f, leather * .85f, leather * 1.1f, 16, p => new(p.X, Max(p.Y, -.8f), p.Z))
            .Lathe(leather * .9f, leather * 1.08f, 18, 1.12f, (.62f, .1f), (.66f, .6f), (.6f, 1.3f), (.7f, 1.62f), (.74f, 1.68f), (.66f, 1.7f), (.6f, 1.5f),
                (0, 1.46f))
            .Box(0, .06f, .42f, 1.36f, .16f, 2.5f, Ink.Dark * 1.5f, .07f).Box(0, .17f, -.35f, 1.3f, .2f, .9f, Ink.Dark * 1.5f, .05f);
        for (int i = 0; i < 4; i++)
            s.Tube(Ink.Cream, Ink.Cream, 6, (V(-.3f, .92f + i * .17f, .86f - i * .08f), .035f), (V(0, 1.0f + i * .17f, .93f - i * .08f), .04f),
                (V(.3f, .92f + i * .17f, .86f - i * .08f), .035f));
        s.Foliage(V(0, 1.85f, 0), .56f, Ink.Leaf, Ink.LeafSun, 34, .26f);
        // Steps of 2.4 radians, about 137 degrees, spread the blossoms round the leg without
        // letting them line up.
        for (int i = 0; i < 8; i++)
            s.Ball(Sin(i * 2.4f) * .42f, 2.0f + i % 3 * .13f, Cos(i * 2.4f) * .42f + .08f, .1f, .08f, .1f, Ink.Blossom, Ink.BlossomSun, 7);
        return s.Grounded(.4f);
    }

    /// <summary>A knight of chess, as large as a horse. It has been its move since Tuesday.</summary>
    public static Shape Knight()
    {
        var s = new Shape(120);
        Vector3 white = Ink.Hex(0xF1E3C6);
        s.Lathe(white * .8f, white, 22, 1, (0, 0), (.72f, .01f), (.74f, .14f), (.6f, .26f), (.62f, .34f), (.42f, .5f), (0, .52f))
            .Tube(white * .92f, white, 14, (V(0, .4f, -.05f), .42f), (V(0, .85f, -.12f), .36f), (V(0, 1.35f, -.02f), .3f), (V(0, 1.62f, .14f), .27f),
                (V(0, 1.7f, .3f), .2f))
            .Tube(white * .95f, white, 12, (V(0, 1.68f, .05f), .25f), (V(0, 1.6f, .4f), .21f), (V(0, 1.44f, .66f), .17f), (V(0, 1.38f, .74f), .1f));
        foreach (int side in (int[])[-1, 1])
            s.Ball(side * .13f, 1.95f, .05f, .06f, .14f, .05f, white, null, 7).Ball(side * .2f, 1.68f, .36f, .035f, .05f, .05f, Ink.Dark, null, 7);
        // The mane follows the bend of the neck: z goes from -.16 at the top to about -.38 at the
        // fourth ball and back to -.25.
        for (int i = 0; i < 7; i++)
            s.Ball(0, 1.86f - i * .19f, -.16f - .22f * Sin(i * .45f), .09f, .14f, .14f, white * .86f, white * .94f, 7);
        return s.Grounded(.4f);
    }

    /// <summary>It is red for geese. The head is bent back, as if it waited for something from above.</summary>
    public static Shape TrafficLight()
    {
        var s = new Shape(121);
        s.Lathe(Ink.Rock * .8f, Ink.RockWarm, 10, 1, (.24f, 0), (.24f, .1f), (.1f, .16f))
            .Tube(Ink.Iron * .7f, Ink.Iron, 8, (V(0, .1f, 0), .06f), (V(0, 1.5f, 0), .055f));
        // The head is built upright about its own zero and tilted as a whole when it is added, so
        // lamps and visors need no slanted numbers.
        var head = new Shape(122);
        head.Box(0, .6f, 0, .5f, 1.3f, .3f, Ink.Hex(0x3E4A46), .06f);
        foreach (var (y, colour, isLit) in ((float, Vector3, bool)[])[(1.0f, Ink.Red, true), (.6f, Ink.Gold * .6f, false), (.2f, Ink.Leaf * .7f, false)])
        {
            // Glow is on for the lit lamp's ball alone; the visor after it must not shine.
            head.Glow = isLit ? .8f : 0;
            head.Ball(0, y, .15f, .15f, .15f, .07f, colour, colour, 14);
            head.Glow = 0;
            head.Box(0, y + .17f, .2f, .32f, .03f, .12f, Ink.Hex(0x3E4A46), .01f);
        }
        // The socket has its own numbers on the finished light. Moving or turning the head does
        // not take it along.
        return s.Add(head, Shape.Turn(0, -30, 0) * Matrix4x4.CreateTranslation(0, 1.45f, .05f)).Socket("flame", 0, 2.38f, .4f);
    }
}
