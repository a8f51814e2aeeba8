/*
 * Builds the shapes of lost and found things in code, part by part. Each method starts a new
 * Shape, chains lathed, boxed, round and tubed parts onto it and returns it; the methods share
 * colours and a short way to write a vector. At sets the place and turn for the parts after it and
 * replaces the one before, so At(0, 0, 0) goes back to the shape's own origin. Sway and Glow also
 * hold for the parts after them until they are set back.
 */
using System.Numerics;
using Tavro.Engine.Rendering;
using static System.MathF;

namespace Tavro.Content.Models;

/// <summary>What somebody in Tavro has lost, and where it stands since it was found.</summary>
public static class Belongings
{
    private static readonly Vector3 _brass = Ink.Hex(0xE0AC4C), _paper = Ink.Hex(0xFBF0D6), _steel = Ink.Hex(0xC9D3DC);

    private static Vector3 V(float x, float y, float z) => new(x, y, z);

    /// <summary>Nana Pippin's temper. It whistles when somebody squeezes a cabbage.</summary>
    public static Shape Kettle()
    {
        var s = new Shape(310);
        Vector3 red = Ink.Hex(0xD93F34);
        // A lathe profile is a list of radius and height, here from the middle of the base up to
        // the neck. The handle is half a circle of nine points, i * PI / 8, from x = .2 over the
        // top at y = .57 to x = -.2.
        s.Lathe(red * .75f, red * 1.1f, 18, 1, (0, 0), (.24f, 0), (.31f, .08f), (.29f, .22f), (.18f, .34f), (.14f, .36f))
            .Lathe(red * .95f, red * 1.15f, 14, 1, (.15f, .35f), (.14f, .39f), (.05f, .42f), (0, .42f)).Ball(0, .45f, 0, .04f, .04f, .04f, Ink.Dark, null, 8)
            .Tube(red * .9f, red * 1.1f, 8, (V(.24f, .14f, 0), .07f), (V(.37f, .22f, 0), .055f), (V(.43f, .34f, 0), .04f), (V(.47f, .38f, 0), .045f),
                (V(.48f, .385f, 0), .01f))
            .Tube(Ink.Dark, Ink.Dark, 6, [.. Enumerable.Range(0, 9).Select(i => (V(Cos(i * PI / 8) * .2f, .32f + Sin(i * PI / 8) * .25f, 0), .024f))]);
        // Just beyond the spout's last point, (.48, .385), so that whatever is put there starts
        // outside the metal. Move both together.
        return s.Socket("spout", .5f, .4f, 0);
    }

    /// <summary>Dulcie's appetite. It is about this big, and bites.</summary>
    public static Shape Appetite()
    {
        var s = new Shape(311);
        Vector3 fur = Ink.Hex(0xE8A35A);
        s.Foliage(V(0, .17f, 0), .17f, fur * .75f, fur * 1.25f, 90, .09f);
        foreach (int side in (int[])[-1, 1])
            s.Ball(side * .065f, .24f, .15f, .033f, .042f, .02f, Ink.Dark, null, 8).Ball(side * .06f, .255f, .168f, .011f, .012f, .008f, Vector3.One, null, 5)
                .Ball(side * .08f, .02f, .05f, .05f, .03f, .07f, fur * .7f, fur, 7);
        s.Ball(0, .135f, .17f, .1f, .06f, .045f, Ink.Hex(0x7A2F3A), Ink.Hex(0xB5484E), 12);
        for (int i = 0; i < 4; i++)
            s.At((i - 1.5f) * .042f, .185f, .2f, 0, 0, 180).Lathe(Vector3.One, Vector3.One, 5, 1, (.02f, 0), (.018f, .015f), (0, .05f)).At(0, 0, 0);
        return s;
    }

    /// <summary>Always empty, and always warm.</summary>
    public static Shape AppetiteBasket()
    {
        var s = new Shape(312);
        Vector3 straw = Ink.Hex(0xD2A05A);
        // Each ring is .018 wider and .05 higher than the one below. Nineteen points at steps of
        // Tau / 18 bring the last one back onto the first, which closes the ring.
        for (int ring = 0; ring < 4; ring++)
            s.Tube(straw * (ring % 2 == 0 ? .85f : 1), straw, 6,
                [.. Enumerable.Range(0, 19)
                    .Select(i => (V(-Sin(i * Tau / 18) * (.22f + ring * .018f), .035f + ring * .05f, -Cos(i * Tau / 18) * (.22f + ring * .018f)), .032f))]);
        // The upper half of the cushion is pressed in: its height is multiplied by .45 in the
        // middle and by 1 where x² + z² reaches 1.
        return s.Ball(0, .09f, 0, .22f, .07f, .22f, Ink.Hex(0xC9584A), Ink.Hex(0xF08A76), 14,
            p => p.Y > 0 ? V(p.X, p.Y * (.45f + .55f * (p.X * p.X + p.Z * p.Z)), p.Z) : p);
    }

    /// <summary>Two tin cans on a line, from the stores to the fort, over all the roofs. By the next morning there is washing on it.</summary>
    public static Shape CanLine(Vector3 from, Vector3 to, bool hasWashing)
    {
        var s = new Shape(313);
        float sag = Vector3.Distance(from, to) * .06f;
        // 4 * part * (1 - part) is 0 at both ends and 1 in the middle. A line of 10 sags by .6
        // there and by .45 at a quarter, and its ends stay on from and to.
        Vector3 At(float part) => Vector3.Lerp(from, to, part) - V(0, sag * 4 * part * (1 - part), 0);
        s.Tube(_paper, _paper, 4, [.. Enumerable.Range(0, 17).Select(i => (At(i / 16f), .014f))]);
        foreach (var (end, side) in ((Vector3, int)[])[(from, -1), (to, 1)])
            s.At(end.X, end.Y, end.Z, 0, 0, side * 90).Lathe(Ink.Iron, _steel, 12, 1, (0, 0), (.09f, 0), (.09f, .2f), (.1f, .21f), (.07f, .21f), (.07f, .04f))
                .Lathe(Ink.Red, Ink.Red, 12, 1, (.094f, .05f), (.094f, .14f));
        s.At(0, 0, 0);
        Vector3[] cloth = [Ink.Cream, Ink.Hex(0x59AFD6), Ink.Red, Ink.Gold, Ink.Blossom];
        // One step for each .75, with nothing hung at the very ends: a line of 10 gives 13 steps
        // and 12 pieces. Under 1.5, or without washing, the loop doesn't run, so nothing is
        // divided by 0.
        int pieces = hasWashing ? (int)(Vector3.Distance(from, to) / .75f) : 0;
        for (int i = 1; i < pieces; i++)
        {
            var place = At((float)i / pieces);
            // The cloth is wide along its own x, so a line along x needs a yaw of 0: Atan2 gives
            // 90 there, and 90 is taken off.
            float yaw = Atan2(to.X - from.X, to.Z - from.Z) * 180 / PI - 90;
            s.Sway = .25f;
            if (i % 3 == 0)       // one of Dulcie's aprons; they come back knowing things
                s.At(place.X, place.Y, place.Z, yaw).Box(0, -.14f, 0, .26f, .26f, .02f, Ink.Cream, .008f)
                    .Box(0, -.42f, .005f, .46f, .36f, .02f, Ink.Cream * .97f, .008f).Box(.07f, -.42f, .02f, .16f, .13f, .015f, cloth[i % 5], .005f);
            else
                s.At(place.X, place.Y, place.Z, yaw).Box(0, -.19f, 0, .17f, .36f, .035f, cloth[i % 5], .015f)
                    .Box(.06f, -.37f, 0, .27f, .12f, .035f, cloth[i % 5] * .95f, .015f);
            // The peg holds still, and so does what follows. It keeps the place and yaw of its
            // piece.
            s.Sway = 0;
            s.Box(0, .01f, 0, .025f, .07f, .04f, Ink.WoodPale, .005f);
        }
        return s.At(0, 0, 0);
    }

    /// <summary>The gate was never shut: it is a garden chair.</summary>
    public static Shape GardenChair()
    {
        var s = new Shape(314);
        Vector3 paint = Ink.Hex(0x7FB9A8);
        // Slats are .105 wide at steps of .125, which leaves gaps of .02. In the back the middle
        // one is .74 long, its neighbours .7 and the outer ones .66, for a rounded top.
        for (int i = 0; i < 5; i++)
            s.Box((i - 2) * .125f, .48f, 0, .105f, .05f, .56f, s.Vary(paint, .04f), .015f).At((i - 2) * .125f, .82f, -.3f, 0, -12)
                .Box(0, 0, 0, .105f, .66f + (i == 2 ? .08f : i is 1 or 3 ? .04f : 0), .045f, s.Vary(paint, .04f), .015f).At(0, 0, 0);
        foreach (int side in (int[])[-1, 1])
            s.Box(side * .28f, .24f, .24f, .07f, .5f, .07f, paint * .9f, .02f).Box(side * .28f, .24f, -.25f, .07f, .5f, .07f, paint * .9f, .02f)
                .Box(side * .34f, .7f, .02f, .09f, .05f, .6f, paint, .02f).Box(side * .34f, .58f, .27f, .06f, .26f, .06f, paint * .95f, .02f);
        return s.Grounded(.2f);
    }

    /// <summary>Another one, tidied away: the seat against the back, the legs behind it, and it leans a little.</summary>
    public static Shape FoldedChair(bool hasBow)
    {
        // The lean of -14 holds for all the boxes below, so none of them may set a place of its
        // own with At. It ends before the bow, which has its own matrix.
        var s = new Shape(363).At(0, 0, 0, 0, -14);
        Vector3 paint = Ink.Hex(0x7FB9A8);
        for (int i = 0; i < 5; i++)
            s.Box((i - 2) * .125f, .78f, 0, .105f, .7f + (i == 2 ? .08f : i is 1 or 3 ? .04f : 0), .045f, s.Vary(paint, .04f), .015f)
                .Box((i - 2) * .125f, .48f, .07f, .105f, .56f, .05f, s.Vary(paint * .93f, .04f), .015f);
        foreach (int side in (int[])[-1, 1])
            s.Box(side * .34f, .44f, .02f, .06f, .88f, .07f, paint * .9f, .02f).Box(side * .28f, .36f, -.07f, .06f, .7f, .05f, paint * .85f, .02f);
        s.At(0, 0, 0);
        return (hasBow ? s.Add(Traces.WoolBow(), Lettering.Standing * Matrix4x4.CreateTranslation(0, .82f, -.05f)) : s).Grounded(.2f);
    }

    /// <summary>The board with the password, which Moss holds up. It is the secret one.</summary>
    public static Shape PasswordBoard(string password = "I don't know.")
    {
        // Measure(1, text) is the width at size 1, so widest divided by it is the size that just
        // fits. A text 100 wide gets .0136; up to about 50 wide it stays at .027. The board is 1.5
        // wide, so at least .07 is left free on both sides.
        const float largest = .027f, widest = 1.36f;
        string text = password.TrimEnd('.', '。').ToUpperInvariant();
        return new Shape(315).Box(0, .3f, 0, 1.5f, .46f, .06f, Ink.WoodPale, .025f).Box(0, -.2f, -.02f, .08f, .7f, .05f, Ink.Wood, .02f)
            .Add(
                Lettering.Write(Ink.Hex(0x3F5F4A), Min(largest, widest / Lettering.Measure(1, text)), text),
                Lettering.Standing * Shape.Turn(0, 0, 180) * Matrix4x4.CreateTranslation(0, .3f, .035f));
    }

    /// <summary>A drainpipe on two wheels. The goose sleeps on it.</summary>
    public static Shape Cannon()
    {
        var s = new Shape(316);
        s.At(0, .55f, 0, 0, 72)
            .Lathe(Ink.Iron * .9f, _steel * .9f, 14, 1, (0, -.6f), (.17f, -.6f), (.17f, .7f), (.21f, .71f), (.21f, .82f), (.13f, .82f), (.12f, .3f))
            .Lathe(_steel, _steel, 14, 1, (.18f, -.25f), (.2f, -.22f), (.2f, -.15f), (.18f, -.12f)).At(0, 0, 0)
            .Box(0, .34f, -.2f, .34f, .12f, .9f, Ink.Wood, .03f);
        foreach (int side in (int[])[-1, 1])
        {
            s.At(side * .27f, .3f, .06f, 0, 0, 90).Lathe(Ink.Wood, Ink.WoodPale, 16, 1, (.22f, -.05f), (.3f, -.05f), (.3f, .05f), (.22f, .05f), (.22f, -.05f))
                .Lathe(_brass, _brass, 9, 1, (0, -.07f), (.06f, -.07f), (.06f, .07f), (0, .07f));
            // Three bars through the hub, at 0, 60 and 120 degrees, make six spokes. Each end
            // reaches .23 from the middle, just into the rim, which begins at .22.
            for (int spoke = 0; spoke < 3; spoke++)
                s.At(side * .27f, .3f, .06f, 0, spoke * 60).Box(0, 0, 0, .04f, .46f, .05f, Ink.WoodPale, .01f);
        }
        return s.At(0, 0, 0).Socket("seat", 0, .78f, -.1f).Grounded(.3f);
    }

    /// <summary>The medal of the goose. The ribbon it has eaten.</summary>
    public static Shape Medal()
    {
        // Tilted by 90, so that the flat side looks ahead. Its face is at z = .012 and the number
        // at .014, which keeps the number from sinking into the disc.
        var s = new Shape(317).At(0, -.1f, 0, 0, 90)
            .Lathe(Ink.Hex(0xC9A06A), Ink.Hex(0xE2BE86), 10, 1, (0, -.01f), (.1f, -.01f), (.1f, .012f), (0, .012f)).At(0, 0, 0);
        return s.Add(Lettering.Write(Ink.Red, .018f, "1"), Lettering.Standing * Matrix4x4.CreateTranslation(0, -.1f, .014f))
            .Box(0, .02f, 0, .09f, .06f, .015f, Ink.Red, .005f);
    }

    /// <summary>Lost and found: one marble, in an egg cup.</summary>
    public static Shape EggCup()
    {
        var s = new Shape(318)
            .Lathe(Ink.Cream * .85f, Ink.Cream, 14, 1, (0, 0), (.11f, 0), (.1f, .03f), (.035f, .07f), (.04f, .13f), (.13f, .2f), (.14f, .28f), (.11f, .28f),
                (.08f, .2f), (0, .18f))
            .Lathe(Ink.Hex(0x4F8FB5), Ink.Hex(0x4F8FB5), 14, 1, (.138f, .215f), (.143f, .245f));
        // Of all the parts just the marble glows. Its lowest point, .3 - .11 = .19, lies a little
        // over the bottom of the cup at .18.
        s.Glow = .2f;
        s.Ball(0, .3f, 0, .11f, .11f, .11f, Ink.Hex(0x2F7F9C), Ink.Hex(0x9BE0E6), 14);
        s.Glow = 0;
        return s.Ball(-.035f, .35f, .085f, .02f, .02f, .012f, Vector3.One, null, 6).Ball(.03f, .29f, .1f, .04f, .015f, .012f, Ink.Gold, null, 7);
    }

    /// <summary>Tolliver's bag of marbles, which he shakes next to his ear. It is larger since the sixth.</summary>
    public static Shape MarbleBag(int marbles)
    {
        var s = new Shape(319);
        Vector3 cloth = Ink.Hex(0x6F86B8);
        // marbles goes from 0 to 6: glass has six colours, and a seventh marble would reach past
        // its end.
        float full = marbles / 6f;
        // Middle and half height grow alike, so the bag stands on y = 0 however full it is.
        s.Ball(0, .11f + .05f * full, 0, .14f + .05f * full, .11f + .05f * full, .14f + .04f * full, cloth * .8f, cloth * 1.1f, 12,
            p => p * (1 + .05f * Sin(p.X * 9 + p.Z * 7) * full))
            .Lathe(cloth, cloth * 1.1f, 9, 1, (.06f, .2f + .1f * full), (.05f, .24f + .1f * full), (.11f, .32f + .1f * full), (.05f, .29f + .1f * full))
            .Lathe(Ink.Red, Ink.Red, 9, 1, (.055f, .22f + .1f * full), (.07f, .235f + .1f * full), (.055f, .25f + .1f * full));
        Vector3[] glass = [Ink.Hex(0x59AFD6), Ink.Red, Ink.LeafSun, Ink.Gold, Ink.Violet * 1.3f, Ink.Hex(0xDFF3F6)];
        // Rows of three: i / 3 is a whole number, so i = 4 lies at x = .43, z = -.02.
        for (int i = 0; i < marbles; i++)
            s.Ball(.3f + i % 3 * .13f, .055f, .12f - i / 3 * .14f, .055f, .055f, .055f, glass[i] * .7f, glass[i] * 1.2f, 9);
        return s;
    }

    /// <summary>A hat that you will not see anywhere.</summary>
    public static Shape HatBox()
    {
        var s = new Shape(320);
        Vector3 card = Ink.Hex(0x6E5A94);
        s.Lathe(card * .85f, card * 1.05f, 20, 1, (0, 0), (.3f, 0), (.31f, .34f), (.28f, .34f), (.27f, .05f), (0, .04f));
        for (int i = 0; i < 10; i++)
            s.At(Sin(i * Tau / 10) * .308f, .17f, Cos(i * Tau / 10) * .308f, i * 36).Box(0, 0, 0, .05f, .33f, .012f, Ink.Gold, .004f);
        s.At(0, .06f, 0).Ball(0, 0, 0, .25f, .04f, .25f, Ink.Cream * .9f, Vector3.One, 12).At(.46f, .3f, 0, 0, 0, 74)
            .Lathe(card * .95f, card * 1.1f, 20, 1, (.29f, -.08f), (.33f, -.08f), (.33f, .03f), (0, .04f))
            .Lathe(Ink.Gold, Ink.Gold, 8, 1, (0, .04f), (.07f, .04f), (0, .09f));
        return s.At(0, 0, 0);
    }

    /// <summary>The moon, barely used. It gets thinner night by night, and after two weeks it is whole again.</summary>
    /// <param name="phase">How much of it is left: 1 is full, 0 is a rind.</param>
    public static Shape Cheese(float phase)
    {
        var s = new Shape(321);
        Vector3 rind = Ink.Hex(0xE0A83C), dough = Ink.Hex(0xFFE9A0);
        const int parts = 18;
        const float radius = .3f;
        // Pushes values towards -1 and 1, .5 to about .76, so the cut through the cheese is nearly
        // a box instead of an ellipse.
        static float Flat(float value) => Sign(value) * Pow(Abs(value), .4f);
        // From tip to tip; it is eaten from the left.
        s.At(0, radius + .02f, 0).Skin(parts + 1, 16, (ring, a) =>
        {
            float edge = Sin(ring * PI / parts) * radius;
            // The right side stays at edge, and the left one moves to edge * (1 - 2 * phase): at
            // phase .5 the middle ring goes from 0 to .3. At phase 0 both sides meet, and the rind
            // alone is left.
            return V(edge * (1 - phase) + edge * phase * Flat(Sin(a)), -Cos(ring * PI / parts) * radius, .075f * Flat(Cos(a)));
        }, _ => dough)
            .Tube(rind, rind, 7,
                [.. Enumerable.Range(0, parts + 1)
                    .Select(i => (V(Sin(i * PI / parts) * radius, -Cos(i * PI / parts) * radius, 0), i is 0 or parts ? .03f : .06f))]);
        // A hole is kept if its own left side is clear of the eaten one. At phase .5 that means x
        // > r, which leaves the first two of the five.
        foreach (var (x, y, r) in ((float, float, float)[])[
            (.17f, .08f, .035f), (.19f, -.08f, .028f), (-.08f, .12f, .045f), (-.12f, -.08f, .04f), (.03f, -.03f, .04f),
        ])
            if (x > Sqrt(radius * radius - y * y) * (1 - 2 * phase) + r)
                s.Ball(x, y, .073f, r, r, .012f, rind * .85f, rind, 8);
        s.At(0, 0, 0).Lathe(Ink.Hex(0x6F8FA5), Ink.Hex(0x9CC0D0), 16, 1, (0, 0), (.2f, 0), (.24f, .03f), (.1f, .025f), (0, .02f));
        return s;
    }

    /// <summary>The first thing that was ever good enough for this shelf.</summary>
    public static Shape ShelfWithBell()
    {
        var s = new Shape(322).Box(0, 0, 0, 1.2f, .08f, .36f, Ink.Wood, .025f);
        foreach (int side in (int[])[-1, 1])
            s.Box(side * .42f, -.14f, -.06f, .06f, .24f, .22f, Ink.WoodDark, .02f);
        return s.Tube(_brass, _brass, 6, (V(-.12f, .05f, 0), .018f), (V(-.12f, .46f, 0), .018f), (V(0, .5f, 0), .018f), (V(.12f, .46f, 0), .018f),
            (V(.12f, .05f, 0), .018f))
            .Lathe(_brass * .8f, _brass * 1.15f, 14, 1, (.02f, .12f), (.13f, .12f), (.14f, .15f), (.08f, .24f), (.06f, .36f), (0, .4f))
            .Ball(0, .12f, 0, .035f, .035f, .035f, Ink.Iron, null, 7);
    }

    /// <summary>Fourth prize. We don't want it getting ideas.</summary>
    public static Shape PrizeCabbage()
    {
        var s = new Shape(323).Ball(0, .22f, 0, .2f, .19f, .2f, Ink.Hex(0x9CCB6A), Ink.Hex(0xD5EBA2), 12);
        // Place and yaw use the same angle, one in radians and one in degrees, so each flat leaf
        // faces outwards from the head.
        for (int i = 0; i < 7; i++)
            s.At(Sin(i * Tau / 7) * .13f, .15f, Cos(i * Tau / 7) * .13f, i * 360f / 7, -30)
                .Ball(0, 0, 0, .16f, .15f, .04f, Ink.Hex(0x6FA63E), Ink.Hex(0xA9D46A), 9);
        s.At(.02f, .24f, .22f, 0, 14).Ball(0, 0, 0, .09f, .09f, .025f, Ink.Hex(0x3F7FC4), Ink.Hex(0x7FB4E6), 11)
            .Ball(0, 0, .02f, .055f, .055f, .015f, Ink.Cream, null, 9);
        foreach (int side in (int[])[-1, 1])
            s.At(.02f + side * .035f, .13f, .26f, 0, 10, side * 12).Box(0, 0, 0, .045f, .14f, .012f, Ink.Hex(0x4F8FD0), .004f);
        return s.At(0, 0, 0);
    }
}
