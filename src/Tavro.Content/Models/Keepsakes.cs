/*
 * Builds small props for the story out of turned profiles, balls, boxes, tubes and skins. The
 * methods don't depend on one another: each starts a new Shape, draws on it and returns it. At
 * sets the frame for the pieces that follow and replaces the one before, and Glow holds for what
 * is drawn while it is set, so both are put back before other pieces come. Finished shapes and
 * lettering are added through matrices that scale first, then turn, then move. Sockets name points
 * at which something else can be attached.
 */
using System.Numerics;
using Tavro.Engine.Rendering;
using static System.MathF;

namespace Tavro.Content.Models;

/// <summary>Single things on which the story turns: some are polite, some lean, some are gone as soon as nobody looks.</summary>
public static class Keepsakes
{
    private static readonly Vector3 _brass = Ink.Hex(0xE0AC4C), _steel = Ink.Hex(0xC9D3DC), _paper = Ink.Hex(0xFBF0D6), _wool = Ink.Hex(0xE24A40);

    private static Vector3 V(float x, float y, float z) => new(x, y, z);

    /// <summary>It wears a bow tie, and lets you finish.</summary>
    public static Shape Dynamite()
    {
        var s = new Shape(340);
        Vector3 red = Ink.Hex(0xD9443A);
        // Profile points are radius and height. The stick starts and ends at radius 0, which
        // closes both its ends. The cream band lies at .152 to .156, just outside the wall at .15,
        // so that the two surfaces don't coincide.
        s.Lathe(red * .8f, red * 1.08f, 14, 1, (0, 0), (.13f, .01f), (.15f, .04f), (.15f, .56f), (.13f, .6f), (0, .6f))
            .Lathe(Ink.Cream, Ink.Cream, 14, 1, (.152f, .2f), (.156f, .21f), (.156f, .33f), (.152f, .34f))
            .Tube(Ink.Cream * .8f, Ink.Dark, 6, (V(0, .58f, 0), .022f), (V(.02f, .68f, 0), .022f), (V(.09f, .74f, .02f), .02f), (V(.13f, .82f, .02f), .018f));
        // Side mirrors one half of the bow tie, an eye and a cheek. The warp sees a ball of radius
        // 1 and scales its height by .45 at the knot and by .45 + .77 = 1.22 at the outer end,
        // which makes a wing. The frame is reset before the eye, or that would be placed from the
        // wing.
        foreach (int side in (int[])[-1, 1])
            s.At(side * .07f, .27f, .165f, 0, 0, side * 8)
                .Ball(0, 0, 0, .075f, .05f, .028f, Ink.Dark, Ink.Hex(0x5A4656), 9, p => V(p.X, p.Y * (.45f + .55f * Abs(p.X + side) / 2 * 1.4f), p.Z))
                .At(0, 0, 0)
                .Ball(side * .055f, .46f, .143f, .02f, .028f, .013f, Ink.Dark, null, 8).Ball(side * .095f, .41f, .122f, .024f, .014f, .01f, Ink.Blush, null, 7);
        // The socket sits .01 above the last point of the fuse, so it has to move along when the
        // fuse is bent otherwise.
        return s.Ball(0, .27f, .175f, .024f, .026f, .022f, Ink.Hex(0x5A4656), null, 7).Socket("fuse", .13f, .83f, .02f);
    }

    /// <summary>A sock, a button and a teaspoon on one string. You have lost it already.</summary>
    public static Shape Bait()
    {
        var s = new Shape(341);
        // Scaling and turning happen about the sock's own origin and the move comes last; in
        // another order the turn would swing it away from its place on the string.
        s.Add(Laundry.Sock(2), Matrix4x4.CreateScale(1.15f) * Shape.Turn(-24, 0, 0) * Matrix4x4.CreateTranslation(-.3f, .03f, .02f));
        s.At(.12f, .05f, .1f, 0, 6)
            .Lathe(_brass * .8f, _brass * 1.12f, 16, 1, (0, -.03f), (.15f, -.025f), (.16f, .02f), (.13f, .035f), (.11f, .015f), (0, .015f));
        foreach (var (x, z) in ((float, float)[])[(-.035f, -.035f), (.035f, -.035f), (-.035f, .035f), (.035f, .035f)])
            s.Ball(x, .02f, z, .018f, .01f, .018f, Ink.Dark, null, 6);
        // The spoon is modelled upright along y, and the pitch of 88 lays it down almost flat. The
        // reset at its end matters, as the string is measured from the origin.
        s.At(.45f, .05f, -.04f, 62, 88).Tube(_steel, _steel * 1.05f, 6, (V(0, -.24f, 0), .026f), (V(0, -.1f, 0), .014f), (V(0, .12f, 0), .014f))
            .Ball(0, .2f, 0, .068f, .1f, .028f, _steel * .9f, _steel * 1.12f, 9).At(0, 0, 0);
        // The points run from the sock on the left through the button around x = .12 to the spoon
        // near .45. Whoever moves one of the three has to move the string too.
        return s.Tube(_wool, _wool, 5, (V(-.34f, .1f, -.12f), .014f), (V(-.12f, .05f, -.17f), .014f), (V(.06f, .09f, .02f), .014f), (V(.2f, .06f, .16f), .014f),
            (V(.36f, .04f, .12f), .014f), (V(.34f, .07f, .0f), .014f), (V(.5f, .1f, -.06f), .014f));
    }

    /// <summary>It has icing on it. Stood up, it bends to +x, which is the north for whoever turns it there.</summary>
    public static Shape Wick()
    {
        var s = new Shape(342);
        s.Glow = .55f;
        // Two strands, plaited: each is where the other is not.
        (Vector3 P, float R)[] Strand(float turn) => [.. Enumerable.Range(0, 29).Select(i =>
        {
            // Way runs from 0 to 1 along the strand. Its square makes the bend, so the foot stays
            // straight and the tip leans most; the plait tightens from .042 to about .017 around
            // the middle line.
            float way = i / 28f, bend = way * way, out0 = .042f * (1 - .6f * way);
            // At the tip the middle line has reached x = .34 and y = .6 - .14 = .46. The last
            // radius is 0 instead of .022, which closes the strand in a point. Over the whole
            // length the angle grows by 15 radians, about 2.4 turns.
            return (V(.34f * bend + out0 * Sin(way * 15 + turn), .6f * way - .14f * bend, out0 * Cos(way * 15 + turn)), i == 28 ? 0 : .052f - .03f * way);
        })];
        s.Tube(Ink.Hex(0xD9A85A), Ink.Hex(0xFFDF9A), 8, Strand(0));
        // Half a turn of offset keeps this strand opposite the first all the way up.
        s.Tube(Ink.Hex(0xF3DDA8), Ink.Hex(0xFFF0C4), 8, Strand(PI));
        s.Glow = 0;
        // The icing is drawn after the glow is off. The socket lies .01 above the end of the
        // plait's middle line.
        return s.Ball(.01f, .05f, .02f, .1f, .045f, .1f, Ink.BlossomSun, Vector3.One, 10)
            .Ball(.09f, .07f, .04f, .032f, .05f, .03f, Ink.BlossomSun, Vector3.One, 7).Socket("tip", .34f, .47f, 0);
    }

    /// <summary>A lamp glass in a striped sock, so that it won't be cold.</summary>
    /// <param name="isTucked">Somebody has folded the sock over its top; else it has been pulled down, and one sees it shine.</param>
    public static Shape GlassInSock(bool isTucked)
    {
        var s = new Shape(343);
        Vector3 first = Ink.Hex(0x59AFD6), second = Ink.Hex(0xF2C453);
        // Under a tucked sock the glass would be hidden, so it is left out altogether.
        if (!isTucked)
        {
            s.Glow = .45f;
            // The profile climbs over the lip at .72 and then goes back down inside to the axis at
            // .5, which gives the glass a mouth with some depth.
            s.Lathe(Ink.Hex(0xCFEFF6), Ink.Hex(0xF6FEFF), 16, 1, (.17f, .1f), (.2f, .25f), (.19f, .4f), (.12f, .55f), (.1f, .7f), (.12f, .72f), (.09f, .72f),
                (.07f, .6f), (0, .5f));
            s.Glow = 0;
            s.Ball(-.08f, .36f, .16f, .022f, .07f, .015f, Vector3.One, null, 7);
        }
        // At .78 the sock covers the full height of the glass, which ends at .72. At .24 it leaves
        // everything above that bare.
        float top = isTucked ? .78f : .24f;
        for (int i = 0; i < 7; i++)
        {
            float low = i * top / 7, high = (i + 1) * top / 7;
            // The sine makes a belly halfway up. A tucked sock also narrows, from .2 at the foot
            // to .11 at the top. A pulled-down one widens by i instead of y, so its bands step
            // outward a little, by about .017 in the last.
            float Radius(float y) => .2f + .035f * Sin(y / top * PI) - (isTucked ? .09f * y / top : -.02f * i / 7);
            // Each band is .012 thicker in its middle than the curve, so the seven look like
            // separate rolls. Colours alternate, beginning with the first at the foot.
            s.Lathe(i % 2 == 0 ? first * .92f : second * .95f, i % 2 == 0 ? first : second, 16, 1, (Radius(low), low),
                (Radius((low + high) / 2) + .012f, (low + high) / 2), (Radius(high), high));
        }
        s.Tube(first, first, 9, (V(0, .09f, .1f), .15f), (V(0, .08f, .24f), .13f), (V(0, .07f, .35f), .09f), (V(0, .07f, .39f), 0));
        // The fold is centred on y = .78, the same as top, and closes the sock there.
        return isTucked ? s.Ball(0, .78f, 0, .13f, .06f, .13f, second * .9f, second, 12).Ball(.03f, .82f, .02f, .07f, .04f, .07f, first, null, 8) : s;
    }

    /// <summary>One of 4,112, open, with a patch or two: it has come far.</summary>
    public static Shape HomingUmbrella(int colour)
    {
        // Three sides to a panel, so that side / 3 below gives the panel's number. The two figures
        // have to change together.
        const int panels = 8, sides = panels * 3;
        var s = new Shape(353 + colour);
        // Colour wraps after six, but must not be negative, as the remainder would then be a
        // negative index.
        var cloth = new[] { Ink.Red, Ink.Teal, Ink.Gold, Ink.Violet * 1.2f, Ink.Hex(0x59AFD6), Ink.Blossom }[colour % 6];
        // Colours 0 and 3 of the six, red and violet, alternate with plain cream; the others
        // alternate with a paler tone of themselves.
        var other = colour % 3 == 0 ? Ink.Cream : Ink.Mix(cloth, Ink.Cream, .42f);
        Vector3 Cloth(int ring, float a, float lower)
        {
            // Ring 0 is the rim and ring 5 the crown. Scallop is 0 at the eight ribs and 1 halfway
            // between them.
            float part = ring / 5f, scallop = Abs(Sin(a * panels / 2));
            // At the rim a rib ends at radius .7 * .93 = .651 and height .38, while the cloth
            // between two ribs reaches .7 and hangs down to .33. Both effects fade with 1 - part,
            // so the panels meet smoothly at the crown, at height .8.
            return V(Sin(a), 0, Cos(a)) * (.7f * Cos(part * PI / 2) * (1 - .07f * (1 - scallop) * (1 - part))) + V(0,
                .38f + .42f * Sin(part * PI / 2) - .05f * (1 - part) * scallop - lower, 0);
        }
        // The lining is the same surface .025 lower, with its rings taken from crown to rim. That
        // reverses the order of its points and lets it face downward, where it is seen from below.
        s.Skin(6, sides, (ring, a) => Cloth(ring, a, 0), (ring, side) => (side / 3 % 2 == 0 ? cloth : other) * (.86f + .045f * ring))
            .Skin(6, sides, (ring, a) => Cloth(5 - ring, a, .025f), (ring, side) => (side / 3 % 2 == 0 ? cloth : other) * .6f);
        // The gold tips use the angles at which scallop is 0, so they sit on the rib ends.
        for (int i = 0; i < panels; i++)
            s.Ball(Sin(i * Tau / panels) * .66f, .37f, Cos(i * Tau / panels) * .66f, .022f, .022f, .022f, Ink.Gold, null, 5);
        return s.Tube(Ink.WoodPale, Ink.WoodPale, 6, (V(0, .92f, 0), .008f), (V(0, .8f, 0), .022f), (V(0, .1f, 0), .02f), (V(0, -.1f, 0), .026f),
            (V(.06f, -.17f, 0), .026f), (V(.12f, -.1f, 0), .024f));
    }

    /// <summary>It was in the tub. One kick, and it is a road again.</summary>
    public static Shape RoadRoll()
    {
        var s = new Shape(344);
        // Two rings are the two edges of the road, at x = -.75 and .75; the angle runs through the
        // cross-section.
        s.Skin(2, 40, (ring, a) =>
        {
            // Out along a spiral and back beneath it: a strip with a thickness.
            bool isOut = a < PI;
            // Way goes from 0 to 1 in the first half of the angle and back to 0 in the second. At
            // a quarter and at three quarters it is .5 both times, with radius .15 on the way out
            // and .11 on the way back: .04 is the thickness of the road.
            float way = isOut ? a / PI : 2 - a / PI, turn = way * Tau * 2.6f, r = .05f + .2f * way - (isOut ? 0 : .04f);
            return V((ring - .5f) * 1.5f, .28f + r * Cos(turn), r * Sin(turn));
        }, _ => Ink.Path);
        // The stones lie on radius .25, the outermost winding, at steps of .7 radians.
        for (int i = 0; i < 8; i++)
            s.Ball(s.Rnd(-.6f, .6f), .28f + .25f * Cos(i * .7f - 1), .25f * Sin(i * .7f - 1), .045f, .03f, .04f, s.Vary(Ink.RockWarm), null, 6);
        return s.At(0, .02f, .34f).Tile(1.5f, .035f, .55f, Ink.Path, .01f).At(-.78f, .02f, .34f).Tile(.1f, .05f, .55f, Ink.Grass, .02f).At(.78f, .02f, .34f)
            .Tile(.1f, .05f, .55f, Ink.Grass, .02f).At(0, 0, 0);
    }

    /// <summary>Freshly painted, and roped off. It isn't going anywhere. It runs along z and begins at the origin.</summary>
    public static Shape PaintedBridge(float length, float width, bool isRopedOff)
    {
        var s = new Shape(345);
        Vector3 paint = Ink.Hex(0xD9584A), white = Ink.Cream;
        // Rounded down, and the planks then share the full length: 4 long gives 11 planks at about
        // .364 each. A length below .34 gives none, and the loop with its division is skipped.
        int planks = (int)(length / .34f);
        // Height of the deck: .45 at both ends and .95 in the middle. Planks, posts and rails take
        // it from here and so stay together.
        float Rise(float z) => .45f + .5f * Sin(z / length * PI);
        for (int i = 0; i < planks; i++)
        {
            // The slope is measured over .1 to either side. The minus is needed because a positive
            // pitch tips the +z end down, while a rising deck must tip it up.
            float z = (i + .5f) * length / planks, pitch = -Atan2(Rise(z + .1f) - Rise(z - .1f), .2f) * 180 / PI;
            s.At(0, Rise(z), z, 0, pitch).Box(0, 0, 0, width, .09f, length / planks - .02f, s.Vary(Ink.Mix(paint, white, .12f), .04f), .025f);
        }
        s.At(0, 0, 0);
        // These are spans, and the loop below counts to posts inclusive: a length of 4 gives 2
        // spans and 3 posts a side. At least 2 spans keep a post in the middle of a short bridge.
        int posts = Math.Max(2, (int)(length / 1.5f));
        foreach (int side in (int[])[-1, 1])
        {
            for (int i = 0; i <= posts; i++)
                s.Box(side * width / 2, Rise(i * length / posts) + .34f, i * length / posts, .13f, .86f, .13f, white, .035f)
                    .Ball(side * width / 2, Rise(i * length / posts) + .8f, i * length / posts, .1f, .09f, .1f, paint, paint * 1.15f, 9);
            foreach (float up in (float[])[.36f, .62f])
                s.Tube(
                    white * .97f, white, 6,
                    [.. Enumerable.Range(0, 17).Select(i => (V(side * width / 2, Rise(i * length / 16) + up, i * length / 16), .045f))]);
        }
        if (!isRopedOff)
            return s;
        // The rope hangs across the far end only, sagging from .95 at its ends to .75.
        s.Tube(Ink.Hex(0xD8B27A), Ink.Hex(0xD8B27A), 6,
            [.. Enumerable.Range(0, 9).Select(i => (V((i / 8f - .5f) * width, .95f - .2f * Sin(i / 8f * PI), length + .1f), .03f))]);
        // The board's front is at length + .16 and the writing at length + .165, so the letters
        // stand just clear of the wood.
        return s.Box(0, .68f, length + .14f, .86f, .32f, .04f, white, .02f)
            .Add(Lettering.Write(paint, .026f, "WET PAINT"),
                Matrix4x4.CreateScale(.86f) * Lettering.Standing * Matrix4x4.CreateTranslation(0, .68f, length + .165f));
    }

    /// <summary>A row of hooks on two posts, each with a number and a cushion for whoever comes next.</summary>
    /// <param name="first">The number on the first plate.</param>
    public static Shape Hooks(int first, int count, int takenUntil, int cushions)
    {
        var s = new Shape(346);
        s.Box(0, 1.7f, -.05f, count * .62f + .1f, .3f, .08f, Ink.Wood, .03f);
        float end = count * .31f;
        foreach (float x in (float[])[-end, end])
            s.Box(x, .94f, -.08f, .1f, 1.88f, .1f, Ink.WoodDark, .02f).Box(x, .04f, -.05f, .14f, .08f, .6f, Ink.WoodDark, .02f);
        for (int i = 0; i < count; i++)
        {
            // Centres the row: three hooks stand at -.62, 0 and .62.
            float x = (i - (count - 1) / 2f) * .62f;
            int number = first + i;
            // Thousands and the rest are written apart, with three digits for the rest: 4112
            // becomes 4,112 and 57 becomes 0,057. No culture has a say in the comma.
            s.Box(x, 1.78f, 0, .44f, .14f, .03f, _brass, .01f)
                .Add(Lettering.Write(Ink.Dark, .0165f, $"{number / 1000},{number % 1000:000}"),
                    Lettering.Standing * Matrix4x4.CreateTranslation(x, 1.78f, .02f));
            s.Tube(_brass * .85f, _brass, 6, (V(x, 1.64f, 0), .022f), (V(x, 1.6f, .12f), .022f), (V(x, 1.66f, .19f), .022f), (V(x, 1.7f, .19f), .028f));
            // TakenUntil is the last number with an umbrella, hung upside down by the roll of 180.
            // The hook after it gets the cushions; if that number isn't in the row, none are
            // drawn. The power of .65 pushes a round cushion towards a square, as .5 becomes about
            // .64.
            if (number <= takenUntil)
                s.Add(Rooms.Umbrella(i, false), Shape.Turn(i * 40, 0, 180) * Matrix4x4.CreateTranslation(x - .05f, 1.5f, .15f));
            else if (number == takenUntil + 1)
                for (int k = 0; k < cushions; k++)
                    s.Ball(x + (k - (cushions - 1) / 2f) * .22f, .1f + .04f * k, .14f, .22f, .1f, .2f, k == 0 ? Ink.Teal * .85f : Ink.Red * .85f,
                        k == 0 ? Ink.Teal * 1.15f : Ink.Red * 1.15f, 12, p => V(Sign(p.X) * Pow(Abs(p.X), .65f), p.Y, Sign(p.Z) * Pow(Abs(p.Z), .65f)));
        }
        return s;
    }

    /// <summary>Toes to the front, from small to large. He has found them all, except the one.</summary>
    public static Shape LeftShoes(int count)
    {
        var s = new Shape(347);
        Vector3[] leather = [Ink.WoodDark, Ink.Red, Ink.Hex(0x4F7FB5), Ink.Gold, Ink.Hex(0x4A4250), Ink.LeafSun, Ink.Blossom];
        for (int i = 0; i < count; i++)
        {
            // The 7 is the number of leathers above and has to follow it.
            var one = leather[i % 7];
            // Size grows with i / count: five shoes are .7, .8, .9, 1 and 1.1. Every third one,
            // starting with the second, is a boot with its shaft at .34 instead of .18, and the
            // dark opening below makes the same choice.
            s.At((i - (count - 1) / 2f) * .31f, 0, 0, 0, 0, 0, .7f + .5f * i / count).Ball(0, .075f, .1f, .105f, .085f, .2f, one * .8f, one * 1.1f, 12)
                .Tube(one * .9f, one * 1.1f, 9, (V(0, .07f, -.08f), .095f), (V(0, .15f, -.09f), .08f), (V(0, i % 3 == 1 ? .34f : .18f, -.09f), .088f))
                .Ball(0, i % 3 == 1 ? .335f : .175f, -.09f, .075f, .012f, .075f, Ink.Dark, null, 9).Box(0, .02f, .02f, .17f, .04f, .36f, Ink.Dark, .015f);
            for (int lace = 0; lace < 2; lace++)
                s.Box(0, .155f - lace * .015f, .03f + lace * .06f, .11f, .018f, .02f, Ink.Cream, .005f);
        }
        return s.At(0, 0, 0);
    }

    /// <summary>From small to big, as one keeps doors. Behind the first one, somebody is occupied.</summary>
    public static Shape Doors(int count)
    {
        var s = new Shape(360);
        Vector3[] paint = [Ink.Teal, Ink.Red, Ink.Gold, Ink.Hex(0x4F7FB5), Ink.Violet * 1.2f, Ink.Leaf];
        // From .55 for the first to 1.5 for the last. The lower bound of 1 saves a single door
        // from a division by zero and leaves it at .55.
        float Size(int i) => .55f + .95f * i / Math.Max(1, count - 1);
        // Starts at the left end, half of the total width. A door takes 1.12 of its size: half is
        // added before it is drawn and half after. For three doors x starts at -1.72, and they
        // stand at -1.41, -.53 and .88.
        float x = -.56f * Enumerable.Range(0, count).Sum(Size);
        for (int i = 0; i < count; i++)
        {
            float size = Size(i);
            var one = paint[i % paint.Length];
            x += .56f * size;
            s.At(x, 0, -.04f * i, -10, 0, 0, size).Box(0, .78f, 0, .86f, 1.56f, .08f, one, .03f);
            foreach (int side in (int[])[-1, 1])
                s.Box(side * .47f, .8f, 0, .09f, 1.64f, .14f, Ink.WoodPale, .025f).Box(side * .19f, 1.12f, .045f, .27f, .5f, .03f, one * 1.14f, .015f)
                    .Box(side * .19f, .48f, .045f, .27f, .56f, .03f, one * 1.1f, .015f);
            s.Box(0, 1.62f, 0, 1.03f, .1f, .14f, Ink.WoodPale, .025f).Ball(.34f, .8f, .075f, .04f, .04f, .04f, _brass, _brass * 1.1f, 8);
            x += .56f * size;
        }
        return s.At(0, 0, 0).Grounded(.3f);
    }

    /// <summary>It comes up to her knee. Where it stood is a square mark.</summary>
    public static Shape Anvil()
    {
        var s = new Shape(361);
        s.Lathe(Ink.WoodDark, Ink.Wood, 12, 1, (0, 0), (.34f, 0), (.32f, .34f), (0, .35f))
            .Lathe(Ink.Iron, Ink.Iron, 12, 1, (.335f, .22f), (.345f, .23f), (.34f, .29f), (.33f, .3f));
        // Foot, waist and body overlap in height by .03 and .015, so no gap shows between them.
        s.Box(0, .4f, 0, .5f, .12f, .3f, Ink.Iron * .8f, .03f).Box(0, .5f, 0, .26f, .14f, .2f, Ink.Iron * .85f, .03f)
            .Box(.02f, .64f, 0, .62f, .17f, .28f, Ink.Iron, .035f);
        // The roll of 90 turns the profile's axis from y to -x, so the horn points left and starts
        // .01 inside the body. The socket is on the upper face: .64 + .17 / 2 = .725.
        return s.At(-.28f, .65f, 0, 0, 0, 90).Lathe(Ink.Iron, Ink.Iron * 1.15f, 10, 1, (.1f, 0), (.08f, .16f), (0, .36f))
            .At(0, 0, 0).Socket("top", .05f, .725f, 0);
    }

    /// <summary>Is everybody here? Its handle is the origin.</summary>
    public static Shape HandBell() => new Shape(362)
        .Tube(Ink.Wood, Ink.WoodPale, 8, (V(0, -.05f, 0), .02f), (V(0, 0, 0), .035f), (V(0, .12f, 0), .03f), (V(0, .16f, 0), .01f))
        .Lathe(_brass * .8f, _brass * 1.15f, 14, 1, (.05f, -.34f), (.17f, -.35f), (.18f, -.32f), (.11f, -.2f), (.09f, -.08f), (0, -.03f))
        .Ball(0, -.35f, 0, .035f, .035f, .035f, Ink.Iron, null, 7);

    /// <summary>It hums. Somebody very large has a very small voice without it.</summary>
    public static Shape VoiceInAJar()
    {
        var s = new Shape(348);
        s.Lathe(Ink.Hex(0xBFE0E8), Ink.Hex(0xE6F6F9), 16, 1, (0, 0), (.17f, 0), (.19f, .04f), (.19f, .32f), (.14f, .38f), (.14f, .41f))
            .Lathe(Ink.Hex(0xC9584A), Ink.Hex(0xE2705F), 16, 1, (.16f, .4f), (.17f, .41f), (.17f, .47f), (.15f, .49f), (0, .49f));
        s.Glow = .8f;
        // The note is sunk into the wall: its front reaches .165 + .03 = .195, where the jar has
        // radius .19. Further in, it would be hidden by the jar.
        s.Ball(0, .19f, .165f, .06f, .05f, .03f, Ink.Gold, Ink.Hex(0xFFF0BE), 9)
            .Tube(Ink.Gold, Ink.Hex(0xFFF0BE), 5, (V(.05f, .2f, .18f), .014f), (V(.055f, .32f, .175f), .014f), (V(.1f, .29f, .16f), .012f));
        s.Glow = 0;
        return s.Box(0, .08f, .19f, .2f, .08f, .01f, _paper, .003f);
    }

    /// <summary>All seven, in their little tin.</summary>
    public static Shape Bearings()
    {
        var s = new Shape(349).Lathe(Ink.Hex(0x3F6F9C), Ink.Hex(0x5F94BE), 18, 1, (0, 0), (.22f, 0), (.23f, .1f), (.21f, .1f), (.2f, .03f), (0, .03f));
        // Six in a ring and the last in the middle. Neighbours are .13 apart and .12 wide, so they
        // nearly touch; they rest on the tin's floor at .03.
        for (int i = 0; i < 7; i++)
            s.Ball(i == 6 ? 0 : Sin(i * Tau / 6) * .13f, .09f, i == 6 ? 0 : Cos(i * Tau / 6) * .13f, .06f, .06f, .06f, _steel * .7f, _steel * 1.15f, 9);
        return s.At(.3f, .1f, -.04f, 0, 0, 66)
            .Lathe(Ink.Hex(0x3F6F9C), Ink.Hex(0x5F94BE), 18, 1, (.2f, -.03f), (.235f, -.03f), (.235f, .02f), (0, .025f)).At(0, 0, 0);
    }

    /// <summary>A whole day, folded. The committee has been waiting for it.</summary>
    public static Shape Thursday()
    {
        var s = new Shape(350);
        // Steps of .055 are less than the .06 of a layer, so the folds lie close. They are turned
        // by -3, -1, 1 and 3, and the colour goes from the first to the second in thirds.
        for (int i = 0; i < 4; i++)
            s.At(.012f * i, .03f + i * .055f, 0, i * 2 - 3).Tile(.82f, .06f, .6f, Ink.Mix(Ink.Hex(0x8FC4E6), Ink.Hex(0xFFE0A8), i / 3f), .03f);
        s.Glow = .5f;
        s.At(.22f, .235f, -.08f).Lathe(Ink.Gold, Ink.Hex(0xFFF0BE), 14, 1, (0, 0), (.1f, 0), (.09f, .025f), (0, .03f)).At(0, 0, 0);
        s.Glow = 0;
        // Without Lettering.Standing the word lies flat on the top fold.
        return s.Add(Lettering.Write(Ink.Hex(0x4A5F86), .021f, "THURSDAY"), Matrix4x4.CreateTranslation(0, .235f, .17f));
    }

    /// <summary>Stuck into a pudding with a past: there was also cake. The stick begins at the origin.</summary>
    public static Shape PaperFlag() => new Shape(351).Tube(Ink.WoodPale, Ink.WoodPale, 5, (V(0, 0, 0), .012f), (V(0, .42f, 0), .01f)).At(.11f, .34f, 0, 0, 0, 4)
        .Box(0, 0, 0, .2f, .13f, .012f, Ink.Cream, .003f).Box(0, 0, .008f, .2f, .04f, .01f, Ink.Red, .002f).At(0, 0, 0);

    /// <summary>A napkin, worn under the chin. It is how one tells who did it.</summary>
    public static Shape Napkin() => new Shape(352).At(0, 0, 0, 0, -14)
        .Plate(.02f, Ink.Cream, Ink.Cream * .9f, new(-.2f, .08f), new(.2f, .08f), new(.02f, -.2f), new(-.02f, -.2f))
        .Box(0, .08f, .005f, .4f, .05f, .03f, Ink.Red, .01f).At(0, 0, 0);
}
