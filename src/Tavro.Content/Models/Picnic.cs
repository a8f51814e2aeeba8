/*
 * Builds the models of a picnic in code: each public method makes a new Shape, adds simple solids
 * to it in chained calls and returns it. The Shape carries state between those calls. The
 * placement set by At, and the values of Sway and Glow, hold for the parts that follow until they
 * are set again, so the order of statements matters and many methods end with At(0, 0, 0). The
 * public methods do not call one another and can run in any order. They share the V shorthand and
 * the _silks colours, which Tail, Hammock and CakeStand read.
 */
using System.Numerics;
using Tavro.Engine.Rendering;
using static System.MathF;

namespace Tavro.Content.Models;

/// <summary>A spring afternoon that somebody has left lying about.</summary>
public static class Picnic
{
    /// <summary>
    /// Hammock takes a colour for each of its nine ties by plain index, so the list must keep at
    /// least nine entries. Tail and CakeStand wrap round at its length.
    /// </summary>
    private static readonly Vector3[] _silks = [Ink.Red, Ink.Hex(0x4F7FB5), Ink.Gold, Ink.Hex(0x6FA85C), Ink.Violet * 1.2f, Ink.Hex(0xE98BA4), Ink.Teal,
        Ink.Hex(0xD98552), Ink.Hex(0x3D4F86)];

    private static Vector3 V(float x, float y, float z) => new(x, y, z);

    /// <summary>A checked cloth with enough on it for four.</summary>
    public static Shape Blanket(int seed, Vector3 colour)
    {
        var s = new Shape(seed);
        const int columns = 8, rows = 6;
        for (int i = 0; i < columns * rows; i++)
        {
            int column = i % columns, row = i / columns;
            // Squares with an even sum are cream. Of the rest, even columns take the full colour
            // and odd ones a paler mix: column 0, row 1 is full, column 1, row 0 is mixed.
            var check = (column + row) % 2 == 0 ? Ink.Cream : column % 2 == 0 ? colour : Ink.Mix(colour, Ink.Cream, .45f);
            s.At((column - 3.5f) * .33f, .03f + .015f * Sin(column * 1.7f + row), (row - 2.5f) * .33f, s.Rnd(-1, 1)).Tile(.34f, .05f, .34f, check, .003f);
        }
        // A cake with a piece missing, a jar, cups, strawberries.
        s.At(.25f, .06f, -.15f).Lathe(Ink.Cream * .92f, Ink.Cream, 16, 1, (0, 0), (.38f, 0), (.42f, .03f), (0, .035f));
        // Seven slices at steps of an eighth of a turn run from 0 to 270 degrees, so the missing
        // piece is at 315, towards -x and the front.
        for (int slice = 0; slice < 7; slice++)
        {
            float a = slice * Tau / 8;
            s.At(.25f + Sin(a) * .17f, .2f, -.15f + Cos(a) * .17f, a * 180 / PI).Box(0, 0, 0, .24f, .2f, .27f, Ink.Hex(0xE9B565), .03f)
                .Box(0, .11f, 0, .25f, .06f, .28f, Ink.BlossomSun, .025f).Ball(0, .17f, .05f, .05f, .05f, .05f, Ink.Red, null, 6);
        }
        s.At(-.55f, .06f, .3f).Lathe(Ink.Hex(0xC9463C), Ink.Hex(0xE2604A), 10, 1, (0, 0), (.13f, 0), (.14f, .22f), (.11f, .25f), (0, .25f))
            .Lathe(colour, colour, 10, 1, (.15f, .23f), (.15f, .29f), (0, .31f));
        foreach (var (x, z) in ((float, float)[])[(-.85f, -.5f), (.95f, .55f)])
            s.At(x, .06f, z).Lathe(Ink.Cream * .9f, Ink.Cream, 14, 1, (0, 0), (.25f, .01f), (.27f, .04f), (0, .03f))
                .Lathe(Ink.Teal * .9f, Ink.Teal, 10, 1, (.06f, .03f), (.11f, .05f), (.14f, .2f), (.11f, .2f), (0, .1f));
        for (int i = 0; i < 8; i++)
            s.At(-.3f + i % 4 * .12f, .11f, -.62f + i / 4 * .13f).Ball(0, 0, 0, .07f, .07f, .07f, Ink.Red, Ink.Hex(0xF4604C), 6);
        return s.At(0, 0, 0);
    }

    /// <summary>What Dulcie calls a light lunch. The bread is as long as a boat.</summary>
    public static Shape Hamper()
    {
        var s = new Shape(111);
        for (int ring = 0; ring < 6; ring++)
            for (int i = 0; i < 18; i++)
            {
                // Odd rings are turned by half a box to stagger the joints. The radius grows from
                // 1.28 to 1.455, so the walls lean outwards, and z is squeezed by .78 into an
                // oval.
                float a = (i + ring % 2 * .5f) * Tau / 18, r = 1.28f + ring * .035f;
                s.At(Sin(a) * r, .16f + ring * .235f, Cos(a) * r * .78f, a * 180 / PI)
                    .Box(0, 0, 0, .52f, .25f, .15f, s.Vary(ring is 2 or 4 ? Ink.WoodPale : Ink.Hex(0xC98F4B), .09f), .06f);
            }
        s.At(0, 0, 0).Lathe(Ink.WoodDark, Ink.WoodDark, 18, .78f, (1.25f, 1.1f), (0, 1.15f));
        for (int i = 0; i < 14; i++)      // the cloth hangs out
        {
            float a = i * Tau / 14;
            s.At(Sin(a) * 1.56f, 1.37f, Cos(a) * 1.24f, a * 180 / PI, 58).Tile(.72f, .07f, .64f, i % 2 == 0 ? Ink.Red : Ink.Cream, .02f);
        }
        s.At(0, 0, 0)
            .Tube(Ink.Hex(0xC98F4B), Ink.Hex(0xD6A66A), 8,
                [.. Enumerable.Range(0, 13).Select(i => (V(Cos(i * PI / 12) * 1.42f, 1.35f + Sin(i * PI / 12) * 1.25f, 0), .1f))]);
        Vector3 crust = Ink.Hex(0xC47F38), crumb = Ink.Hex(0xF2C377);
        s.At(-.25f, 1.9f, .25f, 20, 0, 62)
            .Tube(crust, crumb, 11, (V(-1.5f, 0, 0), .08f), (V(-1.35f, 0, 0), .26f), (V(0, 0, 0), .33f), (V(1.35f, 0, 0), .27f), (V(1.55f, 0, 0), .07f));
        // The marks on the crust repeat the loaf's At exactly, since they are spaced along its own
        // axis; move one and the other has to follow.
        for (int i = 0; i < 5; i++)
            s.At(-.25f, 1.9f, .25f, 20, 0, 62).Ball(-1 + i * .5f, .27f, .1f, .14f, .08f, .2f, crumb, crumb * 1.06f, 7);
        s.At(.55f, 1.2f, -.3f, 0, 0, -12)
            .Lathe(Ink.Hex(0x3F7F5C), Ink.Hex(0x5FA97A), 12, 1, (0, 0), (.27f, 0), (.28f, .85f), (.1f, 1.2f), (.1f, 1.5f), (.14f, 1.5f), (.14f, 1.62f),
                (0, 1.64f))
            .Lathe(Ink.Cream, Ink.Cream, 12, 1, (.285f, .25f), (.29f, .27f), (.29f, .62f), (.28f, .64f));
        return s.At(.6f, 1.42f, .45f).Ball(0, 0, 0, .38f, .36f, .38f, Ink.Red * .9f, Ink.Hex(0xF4604C), 12)
            .Tube(Ink.WoodDark, Ink.WoodDark, 5, (V(0, .33f, 0), .025f), (V(.06f, .5f, 0), .02f)).At(0, 0, 0).Grounded(.5f, .3f);
    }

    /// <summary>It hangs in the crown of a tree of the same size. Each tree has one; the hue makes it its own.</summary>
    public static Shape Kite(int seed, Vector3? cloth = null)
    {
        Vector3 colour = cloth ?? Vector3.One;
        var s = new Shape(seed) { Sway = .3f };
        float side = seed % 2 == 0 ? 1 : -1;
        var turn = Shape.Turn(side * 24, -48, side * 18);
        Vector3 middle = V(side * .38f, 3.15f, .62f);
        // Maps a point in the kite's flat plane to its place in the tree: turn first, then shift.
        // It has to match the matrix that places the cloth below, or spars and tail come away from
        // the panels.
        Vector3 On(float x, float y, float z = 0) => middle + Vector3.Transform(V(x, y, z), turn);
        var kite = new Shape(seed) { Sway = .3f };
        foreach (var (corner, next, light) in ((Vector2, Vector2, float)[])[(new(0, .62f), new(.44f, .1f), 1), (new(.44f, .1f), new(0, -.7f), .74f),
            (new(0, -.7f), new(-.44f, .1f), 1), (new(-.44f, .1f), new(0, .62f), .74f)])
            kite.Plate(.03f, colour * light, colour * light * .8f, new(0, .1f), corner, next);
        s.Add(kite, turn * Matrix4x4.CreateTranslation(middle));
        s.Tube(new(.95f), new(.95f), 4, (On(-.42f, .1f, .03f), .016f), (On(.42f, .1f, .03f), .016f))
            .Tube(new(.95f), new(.95f), 4, (On(0, .6f, .03f), .016f), (On(0, -.68f, .03f), .016f));
        Vector3 tail = On(0, -.7f);
        for (int i = 0; i < 4; i++)
        {
            Vector3 next = tail + V(side * .13f * (i % 2 == 0 ? 1 : -.4f), -.3f, .17f);
            s.Sway = .4f + i * .15f;
            s.Leaf(tail, next, .025f, Vector3.UnitZ, new(.95f), new(.95f));
            foreach (int wing in (int[])[-1, 1])
                s.Leaf(next, next + V(wing * .16f, .05f, .02f), .14f, Vector3.Normalize(V(0, .6f, .8f)), new(i % 2 == 0 ? 1 : .7f), new(.9f), .7f);
            // Only now, because the link above still starts from the old end.
            tail = next;
        }
        return s;
    }

    /// <summary>The one that all the others followed. Its middle is at the origin, its tail begins at the socket.</summary>
    public static Shape GreatKite()
    {
        var s = new Shape(112) { Sway = .05f };
        (Vector2 From, Vector2 To, Vector3 Paint)[] quarters =
        [
            (new(0, 1.9f), new(1.45f, .35f), Ink.Red), (new(1.45f, .35f), new(0, -2.3f), Ink.Gold), (new(0, -2.3f), new(-1.45f, .35f), Ink.Teal),
            (new(-1.45f, .35f), new(0, 1.9f), Ink.Cream),
        ];
        foreach (var (from, to, paint) in quarters)
            s.Plate(.07f, paint, paint * .8f, new(0, .35f), from, to);
        s.Tube(Ink.WoodPale, Ink.WoodPale, 6, (V(-1.45f, .35f, .06f), .045f), (V(1.45f, .35f, .06f), .045f))
            .Tube(Ink.WoodPale, Ink.WoodPale, 6, (V(0, 1.9f, .06f), .045f), (V(0, -2.3f, .06f), .045f));
        // A face, because somebody loved it.
        foreach (int side in (int[])[-1, 1])
            s.Ball(side * .42f, .75f, .07f, .12f, .17f, .05f, Ink.Dark, null, 8).Ball(side * .39f, .81f, .12f, .035f, .05f, .02f, Vector3.One, null, 5)
                .Ball(side * .7f, .42f, .06f, .16f, .1f, .03f, Ink.Blush, null, 8);
        // The height grows with the square of the distance from the middle, from .36 at the centre
        // to .558 at both ends, which bends the line into a smile. The socket is the lowest corner
        // of the cloth and has to move with it.
        return s.Tube(Ink.Dark, Ink.Dark, 6, [.. Enumerable.Range(0, 7).Select(i => (V((i - 3) * .12f, .36f + (i - 3) * (i - 3) * .022f, .09f), .035f))])
            .Socket("tail", 0, -2.3f, 0);
    }

    /// <summary>A line with bows, from point to point; it sags between them.</summary>
    public static Shape Tail(params Vector3[] points)
    {
        var s = new Shape(113);
        // Counts on through all stretches, so the colours keep their order past each point instead
        // of starting afresh.
        int bow = 0;
        // With no point or a single one the body is not entered, and the shape comes back empty.
        for (int i = 0; i + 1 < points.Length; i++)
        {
            float length = Vector3.Distance(points[i], points[i + 1]);
            // One bow for each .8 of length, rounded down, but at least two: 4.4 gives 5, and 1
            // gives 2. A single part would be a straight line with no sag.
            int parts = Math.Max(2, (int)(length / .8f));
            // The sag is zero at t = 0 and t = 1, so stretches meet exactly at the given points.
            // Halfway it is .07 of the length, or .28 for a stretch of 4.
            Vector3 At(float t) => Vector3.Lerp(points[i], points[i + 1], t) - V(0, length * .28f * t * (1 - t), 0);
            s.Tube(Ink.Cream * .9f, Ink.Cream * .9f, 4, [.. Enumerable.Range(0, parts + 1).Select(k => (At((float)k / parts), .022f))]);
            // The bows open along the ground direction of the line. Neighbouring points must
            // therefore differ in x or z, or nothing is left to normalise once the height is
            // removed.
            var along = Vector3.Normalize((points[i + 1] - points[i]) with { Y = 0 });
            for (int k = 0; k < parts; k++, bow++)
            {
                var at = At((k + .5f) / parts);
                var silk = _silks[bow % _silks.Length];
                s.Sway = .35f;
                foreach (int wing in (int[])[-1, 1])
                    s.Leaf(at, at + along * wing * .27f + V(0, .06f, .03f), .25f, Vector3.Normalize(V(0, .8f, .6f)), silk * .9f, silk * 1.08f, .72f)
                        .Leaf(at, at + along * wing * .1f - V(0, .3f, 0), .1f, Vector3.Normalize(V(0, .5f, .9f)), silk * .85f, silk, .6f);
                // The knot and the next stretch of line are to stay still, so the sway of the silk
                // ends here.
                s.Sway = 0;
                s.Ball(at.X, at.Y, at.Z, .05f, .05f, .05f, silk, null, 5);
            }
        }
        return s;
    }

    /// <summary>Woven of neckties from nine offices. It hangs along x between two hooks.</summary>
    public static Shape Hammock(float length)
    {
        var s = new Shape(114);
        // The curve that cloth, cords and pillow share: 1.35 at the ends and .575 in the middle.
        // It is symmetrical, so Sag(.09) serves the cords on both sides.
        float Sag(float t) => 1.35f - 3.1f * t * (1 - t);
        const int parts = 11;
        for (int tie = 0; tie < 9; tie++)
        {
            var silk = _silks[tie];
            // Leaves out the first and last of the eleven parts, where the cords run to the hooks.
            for (int i = 1; i < parts - 1; i++)
            {
                // The slope is the rise between two points .08 apart in t, divided by that
                // distance along x. With length 3 and i = 1 it is about -.75, a tilt of -37
                // degrees. The spread between ties is the full .17 except at i = 1 and i = 9,
                // where it falls to .6 of that and gathers the cloth. The length must be above
                // zero.
                float t = (i + .5f) / parts, slope = (Sag(t + .04f) - Sag(t - .04f)) / (.08f * length), spread = .17f * Min(1, Min(t, 1 - t) * 4.4f);
                s.At((t - .5f) * length, Sag(t) + (tie - 4) * (tie - 4) * .014f, (tie - 4) * spread, 0, 0, Atan(slope) * 180 / PI)
                    .Tile(length / parts * 1.06f, .035f, spread * 1.02f, (i + tie) % 3 == 0 ? Ink.Mix(silk, Ink.Cream, .45f) : silk, .006f);
            }
        }
        // The cords are given in the hammock's own coordinates, so the tilt of the last tile has
        // to go first.
        s.At(0, 0, 0);
        foreach (int side in (int[])[-1, 1])
            for (int tie = -4; tie <= 4; tie += 2)
                s.Tube(Ink.Cream * .85f, Ink.Cream * .85f, 4, (V(side * length / 2, 1.5f, 0), .02f),
                    (V(side * length * .41f, Sag(.09f) + tie * tie * .01f, tie * .07f), .018f));
        // Somebody has left a pillow and the afternoon paper.
        return s.Ball(-length * .2f, Sag(.3f) + .16f, 0, .3f, .12f, .36f, Ink.Cream * .95f, Vector3.One, 10).At(.25f, Sag(.55f) + .12f, .1f, 24, 8)
            .Box(0, 0, 0, .5f, .03f, .36f, Ink.Hex(0xEDE6D6), .008f).At(0, 0, 0);
    }

    /// <summary>The thumb's thimble, with a door in it. It is dry inside, and smells of buttons.</summary>
    public static Shape Thimble()
    {
        var s = new Shape(115);
        Vector3 silver = Ink.Hex(0xC6CFDA), dark = Ink.Hex(0x8E98AA);
        s.Lathe(silver * .8f, silver * 1.12f, 28, 1, (2.05f, -.2f), (2.12f, 0), (2.12f, .22f), (1.98f, .3f), (1.86f, 1.4f), (1.72f, 2.5f), (1.55f, 3.05f),
            (1.1f, 3.4f), (.5f, 3.52f), (0, 3.54f))
            .Lathe(Ink.Gold * .9f, Ink.Gold, 28, 1, (2.0f, .38f), (2.03f, .4f), (2.0f, .62f), (1.9f, .64f));
        for (int row = 0; row < 8; row++)      // dimples
        {
            float y = .86f + row * .3f, r = 1.945f - row * .052f - (row > 5 ? (row - 5) * .035f : 0);
            int count = 24 - row;
            for (int i = 0; i < count; i++)
            {
                float a = (i + row % 2 * .5f) * Tau / count;
                // Cos(a) is near 1 at the front, so the four lower rows skip about 26 degrees on
                // both sides of it. Row 4 is at 2.06, above the arch of the door, and goes all the
                // way round.
                if (Cos(a) < .9f || row > 3)      // not in the door
                    s.At(Sin(a) * r, y, Cos(a) * r, a * 180 / PI, 80).Lathe(dark * 1.08f, dark * .8f, 7, 1, (.105f, 0), (.06f, .012f), (0, .014f));
            }
        }
        for (int ring = 0; ring < 3; ring++)
            for (int i = 0; i < 13 - ring * 5; i++)
            {
                float a = i * Tau / (13 - ring * 5), r = 1.16f - ring * .42f;
                s.At(Sin(a) * r, 3.4f + ring * .085f, Cos(a) * r, a * 180 / PI, 20 - ring * 6)
                    .Lathe(dark * 1.08f, dark * .8f, 7, 1, (.1f, 0), (.06f, .012f), (0, .014f));
            }
        // This placement serves the frame, planks, knob, window and step; it lasts until the At(0,
        // 0, 0) ahead of the pipe.
        s.At(0, .05f, 1.93f, 0, -4).Box(0, .72f, 0, 1.02f, 1.5f, .14f, Ink.WoodDark, .06f).Ball(0, 1.42f, 0, .51f, .34f, .08f, Ink.WoodDark, null, 12);
        // The middle plank is .16 taller and its centre .08 higher, so all three feet stay level
        // at .06.
        for (int i = 0; i < 3; i++)
            s.Box(-.27f + i * .27f, .74f + (i == 1 ? .08f : 0), .07f, .26f, 1.36f + (i == 1 ? .16f : 0), .08f, s.Vary(Ink.Red, .07f), .03f);
        s.Ball(.3f, .72f, .14f, .06f, .06f, .05f, Ink.Gold, null, 7);
        s.Glow = 1;
        s.Ball(0, 1.22f, .12f, .13f, .13f, .03f, Ink.Lamp, null, 8);
        s.Glow = 0;
        return s.Box(0, .02f, .45f, 1.5f, .12f, .7f, Ink.RockWarm, .05f).At(0, 0, 0)
            .Tube(Ink.Iron * .8f, Ink.Iron, 8, (V(.7f, 3.2f, -.3f), .12f), (V(.7f, 4.05f, -.3f), .12f), (V(.7f, 4.1f, -.3f), .18f))
            .Socket("smoke", .7f, 4.2f, -.3f).Socket("lamp", .2f, 1.7f, 3).Grounded(.5f, .3f);
    }

    /// <summary>Raspberry, out of moulds as high as a door. It melts for whoever can warm it.</summary>
    public static Shape JellyWall(float width)
    {
        var s = new Shape(116);
        Vector3 deep = Ink.Hex(0xB8284F), light = Ink.Hex(0xFF8FA8), china = Ink.Hex(0xF7F3EA);
        // Picks the count that brings each mould nearest to 1.6, then lets the moulds fill the
        // wall: a width of 5 gives 3 moulds of 1.67. A width of .8 or less gives none, and the
        // shape comes back empty.
        int moulds = (int)Round(width / 1.6f);
        (float Wide, float Y)[] outline = [(1, .05f), (1, .3f), (.96f, .62f), (.84f, .7f), (.8f, .8f), (.72f, .95f), (.5f, 1.02f), (.24f, 1), (0, .96f)];
        for (int i = 0; i < moulds; i++)
        {
            // The radius is .56 of the step, so neighbours overlap and leave no gap. Odd and even
            // moulds differ in height and stand .3 apart in depth.
            float x = (i + .5f) * width / moulds - width / 2, r = width / moulds * .56f, height = i % 2 == 0 ? 1.75f : 2.05f;
            s.At(x, 0, (i % 2 - .5f) * .3f, i * 22).Lathe(china * .85f, china, 18, 1, (0, 0), (r * 1.02f, .02f), (r * 1.16f, .12f), (r, .09f));
            s.Glow = .15f;
            // The 9 must equal the length of outline, because ring is used as its index.
            s.Skin(9, 32, (ring, a) =>
            {
                var (wide, y) = outline[ring];
                // Eight flutes, at most .09 of the radius deep. Min fades them out towards the
                // closed top; it has to read wide as a share, before r is multiplied in.
                wide *= r * (1 + .09f * Cos(a * 8) * Min(1, wide * 2));
                return V(Sin(a) * wide, y * height, Cos(a) * wide);
            }, ring => Ink.Mix(deep, light, ring / 7f));
            s.Glow = 0;
            s.At(x, height * .98f, (i % 2 - .5f) * .3f)
                .Lathe(Ink.Cream * .92f, Ink.Cream, 10, 1, (0, -.12f), (.34f, -.04f), (.24f, .12f), (.09f, .24f), (0, .27f))
                .Ball(0, .34f, 0, .15f, .15f, .15f, Ink.Red, Ink.Hex(0xF4604C), 8);
        }
        return s.At(0, 0, 0);
    }

    /// <summary>For the king of all picnics: three plates, one on the other, and none of them clean.</summary>
    public static Shape CakeStand()
    {
        var s = new Shape(117);
        Vector3 china = Ink.Hex(0xF7F3EA);
        foreach (var (r, y) in ((float, float)[])[(1.5f, .35f), (1.05f, 1.15f), (.62f, 1.85f)])
        {
            s.Lathe(china * .85f, china, 22, 1, (.1f, y - .08f), (r * .6f, y - .04f), (r, y + .07f), (r + .04f, y + .12f), (r * .8f, y + .05f), (0, y + .04f));
            int cakes = (int)(r * 6);
            for (int i = 0; i < cakes; i++)
            {
                float a = i * Tau / cakes + y, at = r * .76f;
                // A step of 2 through nine colours meets each once before repeating, so the nine
                // cakes on the lowest plate all differ. The height adds 1, 3 or 5, which starts
                // each plate on another colour.
                var icing = _silks[(i * 2 + (int)(y * 3)) % _silks.Length];
                s.Ball(Sin(a) * at, y + .17f, Cos(a) * at, .17f, .14f, .17f, Ink.Hex(0xD9A05A), Ink.Mix(icing, Ink.Cream, .55f), 7)
                    .Ball(Sin(a) * at, y + .32f, Cos(a) * at, .05f, .05f, .05f, Ink.Red, null, 5);
            }
        }
        return s.Lathe(china * .85f, china, 12, 1, (.62f, 0), (.3f, .1f), (.1f, .3f), (.09f, 2.2f), (.16f, 2.3f), (0, 2.5f)).Grounded(.4f, .25f);
    }

    /// <summary>For something large. Its thread is red.</summary>
    public static Shape Spool()
    {
        var s = new Shape(131).At(0, .95f, 0, 0, 0, 78);
        s.Lathe(Ink.Wood * .9f, Ink.WoodPale, 22, 1, (0, -1), (.9f, -1), (.95f, -.94f), (.95f, -.82f), (.5f, -.74f), (.5f, .74f), (.95f, .82f), (.95f, .94f),
            (.9f, 1), (.24f, 1), (.2f, .9f), (0, .9f));
        // Eleven bands at a step of .134 run from -.74 to .73 and so fill the barrel between its
        // rims; a new count needs a new step.
        for (int i = 0; i < 11; i++)
            s.Lathe(s.Vary(Ink.Red, .08f), s.Vary(Ink.Hex(0xF4604C), .08f), 18, 1, (.6f, -.74f + i * .134f), (.79f, -.7f + i * .134f),
                (.79f, -.65f + i * .134f), (.6f, -.61f + i * .134f));
        return s.At(0, 0, 0).Grounded(.5f, .3f);
    }

    /// <summary>Stuck in the meadow, with the end of the thread in its eye.</summary>
    public static Shape Needle()
    {
        var s = new Shape(132).At(0, 0, 0, 0, 0, 24);
        Vector3 steel = Ink.Hex(0xDCE6EF);
        // The ring takes 17 points for 16 steps, so the last repeats the first and closes the eye.
        // It starts at 3.08, inside the shaft's end at 3.1. The socket uses the same tilted
        // coordinates and stays ahead of the reset.
        return s.Tube(steel * .7f, steel, 9, (V(0, -.3f, 0), .07f), (V(0, 2.9f, 0), .11f), (V(0, 3.1f, 0), .1f))
            .Tube(steel, steel, 7, [.. Enumerable.Range(0, 17).Select(i => (V(Sin(i * Tau / 16) * .17f, 3.5f - Cos(i * Tau / 16) * .42f, 0), .075f))])
            .Socket("eye", 0, 3.5f, 0).At(0, 0, 0).Grounded(.5f, .3f);
    }

    /// <summary>A seat on two ropes, for the branch of a large tree.</summary>
    public static Shape Swing()
    {
        var s = new Shape(118).Box(0, .55f, 0, .95f, .08f, .36f, Ink.Red, .03f);
        foreach (int side in (int[])[-1, 1])
            s.Tube(Ink.Cream * .85f, Ink.Cream * .85f, 5, (V(side * .42f, .55f, 0), .03f), (V(side * .42f, 3.1f, 0), .025f));
        return s;
    }

    /// <summary>Petals on the water.</summary>
    public static Shape PetalRaft(int seed)
    {
        var s = new Shape(seed);
        for (int i = 0; i < 22; i++)
        {
            // A turn of 2.4 radians, close to the golden angle, and a radius that grows as the
            // square root of i spread the petals evenly instead of in spokes. The last, i = 21, is
            // at .95 before the random factor and the stretch along x.
            float a = i * 2.4f, r = .12f * Sqrt(i * 3f) * s.Rnd(.8f, 1.2f), turn = s.Rnd(0, Tau);
            Vector3 at = V(Sin(a) * r * 1.5f, .045f, Cos(a) * r), way = V(Sin(turn), 0, Cos(turn)) * .09f;
            var petal = s.Vary(Ink.Mix(Ink.Blossom, Ink.BlossomSun, s.Rnd(.3f, 1)), .04f);
            s.Leaf(at - way, at + way, .12f, Vector3.UnitY, petal, petal * 1.04f, .6f);
        }
        return s;
    }
}
