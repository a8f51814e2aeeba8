/*
 * Builds the props of a mountain of coats and hats as Shape values, out of lathes, tubes, boxes
 * and balls, with the origin at the foot of what stands and at the hook of what hangs. Larger
 * props take in smaller ones: Hat goes on to Hatstand and Snowman, Hatstand becomes Signstand and
 * GreatHatstand, and BoatLift adds Props.Boat. A place set with At and a light set with Glow hold
 * for the pieces that follow, so At(0, 0, 0) has to come before a piece meant for the prop's own
 * coordinates. Between calls nothing is kept but the colours at the top.
 */
using System.Numerics;
using Tavro.Engine.Rendering;
using static System.MathF;

namespace Tavro.Content.Models;

/// <summary>What a mountain needs to be a cloakroom.</summary>
public static class Cloakroom
{
    private static readonly Vector3 _brass = Ink.Hex(0xE3B04B), _snow = Ink.Hex(0xEEF4FB);

    /// <summary>What people wear to a mountain. White cloth here; each one gets its colour where it hangs.</summary>
    public static readonly Vector3[] Cloths =
    [
        Ink.Hex(0xD9594C), Ink.Hex(0x3F8F8A), Ink.Hex(0xE8A93E), Ink.Hex(0x6F5AA8), Ink.Hex(0x4F7FB5), Ink.Hex(0xB5654A), Ink.Hex(0x7FA35A), Ink.Hex(0xE48FA0),
        Ink.Hex(0x8A6A50), Ink.Hex(0x52607A),
    ];

    private static Vector3 V(float x, float y, float z) => new(x, y, z);

    /// <summary>Hangs down from its peg at the origin.</summary>
    public static Shape Coat(int kind)
    {
        // Kinds 0 to 2 give 80 to 82, just below the 83 that WornCoat uses.
        var s = new Shape(80 + kind);
        // Kind 0 is the long coat, 1 the short one, and 2 has the middle length with a wide hem.
        // Any other kind gets the middle length and the narrow hem.
        float length = kind switch { 0 => 1.35f, 1 => .95f, _ => 1.15f }, hem = kind == 2 ? .42f : .32f;
        Vector3 cloth = V(.98f, .98f, .98f), dark = cloth * .66f;
        // Pairs are radius and height, from the hem up, and start and end at radius 0 so that the
        // coat is closed. The hem and waist move with length while the shoulders stay put, so
        // length * .45 must stay above .28 or the profile folds back on itself: the shortest coat
        // has its waist at -.43, and a length under about .62 would be too short.
        s.Lathe(dark, cloth, 8, .5f, (0, -length + .03f), (hem, -length), (hem * .86f, -length * .72f), (.23f, -length * .45f), (.25f, -.28f), (.2f, -.15f),
            (.07f, -.07f), (0, -.05f));
        // The last two points of a sleeve lie .02 apart while the radius drops from .08 to .01,
        // which draws the cuff nearly shut.
        foreach (int side in (int[])[-1, 1])
            s.Tube(cloth * .95f, dark * 1.1f, 5, (V(side * .17f, -.15f, 0), .07f), (V(side * .3f, -.42f, .03f), .085f), (V(side * .33f, -.78f, .05f), .08f),
                (V(side * .33f, -.8f, .05f), .01f));
        // Lapels, one over the other, and a lining that peeps out.
        s.Leaf(V(-.03f, -.1f, .1f), V(-.02f, -.5f, .15f), .14f, Vector3.UnitZ, cloth * .8f, cloth * .72f)
            .Leaf(V(.03f, -.1f, .112f), V(.02f, -.5f, .162f), .14f, Vector3.UnitZ, cloth * 1.08f, cloth * .9f);
        return s.Tube(_brass, _brass, 4, (V(0, -.06f, 0), .02f), (V(0, .05f, 0), .018f));
    }

    /// <summary>On somebody who stands at the origin, or on two side by side who have a sleeve each. Seen from behind.</summary>
    public static Shape WornCoat(bool isShared)
    {
        var s = new Shape(83);
        Vector3 cloth = Ink.Hex(0xC98F4E), dark = cloth * .62f;
        // apart is how far each wearer stands from the middle, and side is where the sleeves are
        // measured from. For one wearer side is .4 and the cuffs end at .58; for two it is .8 and
        // they end at .98.
        float apart = isShared ? .4f : 0, side = apart + .4f;
        (float R, float Y)[] profile = [(.5f, -.1f), (.56f, .02f), (.5f, .25f), (.43f, .5f), (.37f, .7f), (.27f, .83f), (.2f, .86f)];
        // Ring 0 is the hem and ring 6 the collar, so the colour runs from dark to cloth on the
        // way up. The f in 1f keeps this a float division; with whole numbers the rings below the
        // last would stay dark.
        s.Skin(profile.Length, 24, Around, ring => Vector3.Lerp(dark, cloth, ring / (profile.Length - 1f)));
        foreach (int way in (int[])[-1, 1])
        {
            Vector3 shoulder = V(way * (side - .12f), .76f, 0), elbow = V(way * (side + .04f), .56f, .04f), cuff = V(way * (side + .18f), .05f, .1f);
            s.Tube(cloth, dark * 1.2f, 8,
                (shoulder, .12f), (elbow, .14f), (V(way * (side + .16f), .22f, .08f), .15f), (cuff + V(0, .01f, 0), .16f), (cuff, .02f));
        }
        // Its seam, and a strap with two buttons.
        s.Tube(dark * 1.15f, dark, 4, (V(0, .78f, .33f), .012f), (V(0, .5f, .425f), .014f), (V(0, .25f, .49f), .014f), (V(0, .02f, .55f), .014f))
            .Box(0, .47f, .43f, .34f, .09f, .04f, cloth * 1.12f, .02f);
        // The strap reaches .17 to either side and its face is at z = .45, so buttons at .12 and
        // .455 sit on it and stand out a little.
        foreach (int way in (int[])[-1, 1])
            s.Ball(way * .12f, .47f, .455f, .028f, .028f, .02f, _brass, _brass * 1.1f, 7);
        return s;

        // Round about each of them, and straight across from one to the other.
        Vector3 Around(int ring, float angle)
        {
            var (sin, cos) = SinCos(angle);
            // Where sin is beyond .4 either way the clamp is full, and the ring is an arc about a
            // wearer at plus or minus apart. In between x slides evenly from one to the other,
            // which makes the front and back nearly flat. Ring 1 of a shared coat reaches .56 + .4
            // = .96 sideways; with apart at 0 this is a plain ring, slightly flattened in z.
            return V(profile[ring].R * sin + apart * Math.Clamp(sin * 2.5f, -1, 1), profile[ring].Y, profile[ring].R * cos * .96f);
        }
    }

    /// <summary>A brass peg with a board behind it, for one coat.</summary>
    public static Shape Peg() => new Shape(84).At(0, .04f, -.16f).Tile(.84f, .2f, .12f, Ink.WoodPale).At(0, 0, 0)
        .Tube(_brass, _brass * 1.1f, 5, (V(0, .04f, -.1f), .03f), (V(0, .03f, .05f), .03f), (V(0, .1f, .09f), .035f));

    /// <summary>
    /// The brim lies at the origin, so a caller moves the hat to where the brim should rest.
    /// </summary>
    public static Shape Hat(int kind)
    {
        // Callers may count on past 3: Hatstand asks for i + seed, and 4 + 6 = 10 becomes kind 2.
        // A negative kind keeps its sign in the remainder and gets the last colour.
        kind %= 4;
        var s = new Shape(85 + kind);
        var felt = kind switch { 0 => Ink.Hex(0x4A3F52), 1 => Ink.Hex(0xB5654A), 2 => Ink.Hex(0xF0CB74), _ => Ink.Hex(0x3F7F7A) };
        float crown = kind == 0 ? .42f : .22f, brim = kind == 2 ? .42f : .3f;
        // The second lathe is the band. It stands .012 out from the crown's radius of .2, so that
        // it isn't swallowed by the felt, and ends at .1, below the lowest crown.
        return s.Lathe(felt * .85f, felt * 1.1f, 12, .92f, (0, -.02f), (brim, -.02f), (brim + .03f, .015f), (.2f, .03f), (.2f, crown * .9f), (.16f, crown),
            (0, crown - .02f))
            .Lathe(kind == 0 ? Ink.Red : Ink.Cream, Ink.Cream, 12, .92f, (.2f, .04f), (.212f, .04f), (.212f, .1f), (.2f, .1f));
    }

    /// <summary>Grows where other mountains have trees.</summary>
    public static Shape Hatstand(int seed)
    {
        var s = new Shape(seed);
        float height = s.Rnd(2.3f, 2.6f);
        var wood = s.Vary(Ink.Wood, .08f);
        // The angles are in radians and 2.1 apart, about a third of a turn, so three feet stand
        // evenly and meet inside the pole at height .5.
        foreach (float a in (float[])[.5f, 2.6f, 4.7f])
            s.Tube(wood * .8f, wood, 6, (V(Sin(a) * .5f, .02f, Cos(a) * .5f), .06f), (V(Sin(a) * .3f, .16f, Cos(a) * .3f), .06f), (V(0, .5f, 0), .07f));
        s.Tube(wood, wood * 1.12f, 8, (V(0, .3f, 0), .085f), (V(0, .9f, 0), .07f), (V(0, .98f, 0), .1f), (V(0, 1.06f, 0), .07f), (V(0, height, 0), .06f))
            .Ball(0, height + .05f, 0, .1f, .1f, .1f, wood, wood * 1.2f, 8);
        for (int i = 0; i < 5; i++)
        {
            // Five arms are a fifth of a turn apart, and the seed, taken as radians, turns the
            // whole set so that stands with different seeds face different ways. Odd arms start
            // .28 lower: on a pole of 2.3 the heights alternate between 1.98 and 1.7.
            float a = i * Tau / 5 + seed, y = height - .32f - i % 2 * .28f;
            Vector3 along = V(Sin(a), 0, Cos(a)), tip = along * .52f + V(0, y + .26f, 0);
            s.Tube(wood, wood * 1.15f, 6, (V(0, y, 0), .05f), (along * .3f + V(0, y - .02f, 0), .045f), (tip, .04f))
                .Ball(tip.X, tip.Y, tip.Z, .06f, .06f, .06f, _brass, null, 6);
            // Arm 3 stays bare and shows its brass knob. With seed 3 the other arms carry kinds 3,
            // 0, 1 and 3, and the top gets kind 1. The matrices apply from left to right: size,
            // then tilt about the brim, then the move to the tip. With the move first, the hat
            // would swing about the foot of the stand.
            if (i != 3)
                s.Add(Hat(i + seed),
                    Matrix4x4.CreateScale(1.05f) * Shape.Turn(i * 40, s.Rnd(-12, 12), s.Rnd(-12, 12)) * Matrix4x4.CreateTranslation(tip + V(0, .04f, 0)));
        }
        // The knob on the pole reaches up to height + .15, so a hat moved to height + .1 is pulled
        // over it.
        s.Add(Hat(seed + 2), Matrix4x4.CreateScale(1.2f) * Shape.Turn(0, 0, 8) * Matrix4x4.CreateTranslation(0, height + .1f, 0));
        return s.Grounded(.4f, .25f);
    }

    /// <summary>Arms point to where the path goes, and a hat keeps the snow off them.</summary>
    public static Shape Signstand()
    {
        // A pole is at least 2.3 high, so its lowest arms start at 1.7 or above and clear the
        // upper board, whose top edge is at 1.63.
        var s = Hatstand(3);
        // The yaws are 180 degrees apart, so the two boards point opposite ways along one line.
        // The small second box overlaps the end of the first and gives the board its narrower tip.
        foreach (var (y, yaw, colour) in ((float, float, Vector3)[])[(1.5f, 12, Ink.WoodPale), (1.16f, -168, Ink.WoodPale * .92f)])
            s.At(0, y, .06f, yaw).Box(.42f, 0, 0, .8f, .26f, .07f, colour, .03f).Box(.85f, 0, 0, .18f, .18f, .07f, colour, .03f);
        return s.At(0, 0, 0);
    }

    /// <summary>Whoever has lost a scarf will find it here.</summary>
    public static Shape Snowman(int kind)
    {
        var s = new Shape(90 + kind);
        // Steps of 3 through ten cloths share no factor with ten, so ten kinds in a row get ten
        // different scarves: 0, 3, 6, 9, 2 and on. Keep that in mind when Cloths grows. kind must
        // not be negative, because the index would be too.
        Vector3 scarf = Cloths[kind * 3 % Cloths.Length], shade = Ink.Hex(0xC3D5EA);
        // Each ball sinks into the one below: the lowest ends at .9 and the next begins at .69,
        // that one ends at 1.43 and the head begins at 1.3.
        s.Ball(0, .42f, 0, .56f, .48f, .56f, shade, _snow, 14).Ball(0, 1.06f, 0, .41f, .37f, .41f, shade, _snow, 12)
            .Ball(0, 1.58f, .02f, .3f, .28f, .3f, shade * 1.04f, _snow, 12);
        // Eleven points at tenths of a turn bring the last one back above the first, which closes
        // the ring. The wave in height leaves the ends .018 apart, well within the scarf's
        // thickness.
        s.Tube(scarf * .85f, scarf * 1.1f, 7,
            [.. Enumerable.Range(0, 11).Select(i => (V(Sin(i * Tau / 10) * .27f, 1.35f + .02f * Sin(i * 2f), Cos(i * Tau / 10) * .27f), .085f))])
            .Tube(scarf, scarf * .9f, 7, (V(.14f, 1.32f, .26f), .06f), (V(.22f, 1.1f, .4f), .085f), (V(.25f, .84f, .46f), .09f), (V(.25f, .78f, .47f), .03f));
        s.Tube(Ink.Hex(0xF08A2E), Ink.Hex(0xF5A04E), 6, (V(0, 1.57f, .28f), .055f), (V(.04f, 1.55f, .52f), .008f));
        // The arms rise with kind: at 0 the hand, at 1.28, hangs a little below the elbow at 1.32,
        // and at 3 it is up at 1.88 over an elbow at 1.56.
        foreach (int side in (int[])[-1, 1])
            s.Ball(side * .1f, 1.66f, .28f, .034f, .042f, .03f, Ink.Dark, null, 6)
                .Tube(Ink.WoodDark, Ink.Wood, 5, (V(side * .36f, 1.12f, .05f), .03f), (V(side * .7f, 1.32f + kind * .08f, .12f), .024f),
                    (V(side * .86f, 1.28f + kind * .2f, .1f), .012f));
        for (int i = 0; i < 3; i++)
            s.Ball(0, .78f + i * .18f, .5f - i * .06f, .04f, .04f, .03f, Ink.Dark, null, 6);
        // Kinds 1, 4, 7 and so on wear an upturned bucket, the rest a hat. The head ends at 1.86,
        // so moving either to 1.82 sets it down over the top of the head.
        s.Add(kind % 3 == 1 ? new Shape(1).Lathe(Ink.Iron, Ink.Steel, 12, 1, (.26f, 0), (.19f, .34f), (0, .35f)) : Hat(kind),
            Shape.Turn(20, -6, 8) * Matrix4x4.CreateTranslation(0, 1.82f, 0));
        return s.Grounded(.3f, .18f);
    }

    /// <summary>A heap of snowballs, made yesterday to be ready.</summary>
    public static Shape Snowballs()
    {
        var s = new Shape(97);
        Vector3 shade = Ink.Hex(0xC3D5EA);
        // Five lie at the bottom, two on them and one on top. Layers are about .16 apart and a
        // ball is .22 high, so they press into each other and leave no gaps between layers.
        foreach (var (x, y, z) in ((float, float, float)[])[
            (-.2f, .1f, 0), (.02f, .1f, .08f), (.22f, .1f, -.02f), (-.08f, .1f, -.18f),
            (.12f, .1f, -.2f), (-.08f, .26f, -.04f), (.1f, .26f, -.06f), (.01f, .41f, -.05f),
        ])
            s.Ball(x, y, z, .115f, .11f, .115f, shade, _snow, 10);
        return s.Grounded(.25f, .3f);
    }

    /// <summary>The counter at the foot of the cloakroom. No ticket, no mountain.</summary>
    public static Shape Counter()
    {
        var s = new Shape(94);
        // Eight panels of .48 at steps of .5 leave a slit of .02 between neighbours and run from
        // -1.99 to 1.99.
        for (int i = 0; i < 8; i++)
            s.Box(-1.75f + i * .5f, .55f, 0, .48f, 1.1f, .7f, s.Vary(Ink.Hex(0x8A4B3A), .07f), .04f);
        s.Box(0, 1.14f, .04f, 4.32f, .12f, .95f, Ink.WoodPale, .04f).Box(0, .12f, .05f, 4.2f, .2f, .8f, Ink.WoodDark, .04f)
            .Tube(_brass, _brass, 7, (V(-2, .32f, .52f), .04f), (V(2, .32f, .52f), .04f));
        foreach (float x in (float[])[-2.05f, 2.05f])
            s.Box(x, 1.6f, -.2f, .2f, 3.2f, .2f, Ink.Wood, .04f).Ball(x, 3.28f, -.2f, .15f, .15f, .15f, _brass, _brass * 1.15f, 9);
        // An awning with snow on it, striped like a deck chair.
        for (int i = 0; i < 11; i++)
            s.At(-2.1f + i * .42f, 2.86f, .25f, 0, 24).Box(0, 0, 0, .42f, .07f, 1.5f, i % 2 == 0 ? Ink.Red : Ink.Cream, .02f);
        // The stripes were placed with a tilt of 24 degrees, so the place is set back first, or
        // the snow would tilt along with the last stripe.
        s.At(0, 0, 0).Ball(0, 3.12f, -.32f, 2.3f, .17f, .32f, Ink.Hex(0xC9D9EC), _snow, 14);
        // A bell, a spike of stubs, a roll of tickets, and a lamp.
        s.At(-1, 1.2f, .2f).Lathe(_brass * .8f, _brass * 1.15f, 12, 1, (0, 0), (.2f, 0), (.2f, .04f), (.17f, .13f), (.05f, .2f), (0, .2f))
            .Ball(0, .22f, 0, .04f, .04f, .04f, Ink.Dark, null, 6)
            .At(.3f, 1.2f, .1f, 0, 0, 90)
            .Lathe(Ink.Hex(0xE2604A), Ink.Hex(0xF28A6E), 12, 1, (0, -.1f), (.17f, -.1f), (.17f, .1f), (.05f, .1f), (0, .06f)).At(0, 0, 0)
            .At(.95f, 1.2f, .15f, 14).Box(0, .03f, 0, .5f, .06f, .36f, Ink.Cream, .02f).At(0, 0, 0);
        // Only the lamp's ball may glow, so the light goes off again before the brass foot is
        // added.
        s.Glow = 1;
        s.Ball(1.62f, 1.5f, .1f, .14f, .17f, .14f, Ink.Lamp, Ink.Hex(0xFFF0BE), 9);
        s.Glow = 0;
        // The socket is set while At stands on the lamp's foot: 1.2 + .3 = 1.5 is the middle of
        // the glowing ball.
        return s.At(1.62f, 1.2f, .1f).Lathe(_brass * .8f, _brass, 9, 1, (0, 0), (.13f, 0), (.05f, .08f), (.04f, .14f), (0, .15f)).Socket("flame", 0, .3f, 0)
            .At(0, 0, 0).Grounded(.4f);
    }

    /// <summary>A rope between brass posts: this way, please.</summary>
    public static Shape Rope(float length)
    {
        var s = new Shape(95);
        // Spans are as near to 1.7 as fits the length: 5 gives three spans of 1.67 and four posts.
        // A very short rope still gets one span and two posts.
        int spans = Math.Max(1, (int)Round(length / 1.7f));
        for (int i = 0; i <= spans; i++)
        {
            float x = (i / (float)spans - .5f) * length;
            s.At(x, 0, 0)
                .Lathe(_brass * .75f, _brass * 1.1f, 9, 1, (0, 0), (.17f, 0), (.17f, .05f), (.05f, .1f), (.035f, .8f), (.07f, .84f), (.07f, .9f), (0, .95f))
                .At(0, 0, 0);
            // There is one post more than there are spans, so the last post starts no rope. Points
            // hold x already, which is why At was set back after the post. The sine is 0 at both
            // posts and lets the rope sag from .82 to about .63.
            if (i < spans)
                s.Tube(
                    Ink.Red * .85f, Ink.Red, 6,
                    [.. Enumerable.Range(0, 6).Select(k => (V(x + k / 5f * length / spans, .82f - .2f * Sin(k / 5f * PI), 0), .04f))]);
        }
        return s;
    }

    /// <summary>A tread of the stairs that lead to the counter, with a runner on it.</summary>
    public static Shape Tread() => new Shape(96).At(0, .03f, 0).Tile(2.3f, .14f, .74f, Ink.Hex(0xB98E66), .03f).At(0, .06f, 0)
        .Tile(1.75f, .12f, .75f, Ink.Hex(0xC94A42), .01f)
        .At(-.8f, .07f, 0).Tile(.09f, .125f, .75f, _brass, .01f).At(.8f, .07f, 0).Tile(.09f, .125f, .75f, _brass, .01f).At(0, 0, 0);

    /// <summary>The one that all others look up to: as high as a house, with the hats of giants.</summary>
    public static Shape GreatHatstand()
    {
        var s = new Shape(98);
        // Only the stand is scaled, to between 6.2 and 7 high; the scarf added after it is given
        // in full-size coordinates.
        s.Add(Hatstand(6), Matrix4x4.CreateScale(2.7f));
        Vector3 scarf = Ink.Red;
        s.Tube(scarf * .85f, scarf, 8, (V(-.1f, 4.9f, .25f), .2f), (V(.6f, 4.7f, .5f), .24f), (V(1.5f, 4.9f, .55f), .26f), (V(2.5f, 4.6f, .7f), .28f),
            (V(3.3f, 4.85f, .6f), .26f), (V(3.4f, 4.86f, .6f), .05f));
        // The balls are thin along x and .3 in radius, more than the scarf's .28 at its widest, so
        // they show as stripes round it.
        for (int i = 0; i < 3; i++)
            s.Ball(1.1f + i * .8f, 4.82f - i % 2 * .14f, .56f + i * .05f, .1f, .3f, .3f, Ink.Cream, null, 8);
        return s.Grounded(1, .3f);
    }

    /// <summary>Somebody large was here, and left in a hurry. Hangs on the mountain itself.</summary>
    public static Shape GreatCoat()
    {
        var s = new Shape(99);
        Vector3 cloth = Ink.Hex(0x3F7FA0), lining = Ink.Hex(0xE8A93E);
        s.Lathe(
            cloth * .6f, cloth * 1.1f, 18, .4f, (0, -6.3f), (1.75f, -6.4f), (1.6f, -5f), (1.2f, -3f), (1.25f, -1.7f), (1.05f, -.8f), (.4f, -.35f), (0, -.3f));
        foreach (int side in (int[])[-1, 1])
        {
            // The lining tube is a turned-up cuff: its .455 is wider than the sleeve's .42 there,
            // so it covers the cloth.
            s.Tube(cloth, cloth * .72f, 10, (V(side * .9f, -.85f, .05f), .36f), (V(side * 1.5f, -2.1f, .2f), .44f), (V(side * 1.75f, -3.9f, .35f), .42f),
                (V(side * 1.75f, -4.05f, .35f), .1f))
                .Tube(lining, lining, 10, (V(side * 1.74f, -3.55f, .33f), .3f), (V(side * 1.75f, -3.6f, .34f), .455f), (V(side * 1.76f, -3.86f, .35f), .45f),
                    (V(side * 1.76f, -3.9f, .35f), .3f))
                .Leaf(V(side * .12f, -.4f, .42f), V(side * .1f, -2.6f, .56f), .95f, V(side * .3f, 0, 1), lining * .9f, lining);
            s.Box(side * .85f, -4.1f, .58f, .75f, .5f, .12f, cloth * .9f, .06f);
        }
        // The coat is .4 as deep as it is wide and widens downwards, so its front moves from .48
        // at -3 to .64 at -5. Each lower button is put .04 further out to follow it, and a pitch
        // of 90 turns its face to the front.
        for (int i = 0; i < 4; i++)
            s.At(.1f, -2.8f - i * .85f, .56f + i * .04f, 0, 90)
                .Lathe(_brass * .8f, _brass * 1.1f, 12, 1, (0, -.04f), (.17f, -.04f), (.19f, .03f), (.12f, .06f), (0, .03f)).At(0, 0, 0);
        s.Tube(Ink.Wood, Ink.WoodPale, 8, (V(-1.2f, -.75f, 0), .1f), (V(0, -.28f, 0), .12f), (V(1.2f, -.75f, 0), .1f))
            .Tube(_brass, _brass, 8, (V(0, -.3f, 0), .07f), (V(0, .1f, 0), .07f), (V(.14f, .3f, 0), .07f), (V(0, .48f, 0), .07f), (V(-.14f, .34f, 0), .06f));
        // Snow has settled on its shoulders.
        return s.Ball(-.62f, -.5f, 0, .5f, .14f, .3f, Ink.Hex(0xC9D9EC), _snow, 10).Ball(.62f, -.5f, 0, .5f, .14f, .3f, Ink.Hex(0xC9D9EC), _snow, 10);
    }

    /// <summary>A gondola that was a rowing boat, and the wheel that lets it down to the sea.</summary>
    public static Shape BoatLift()
    {
        var s = new Shape(100);
        foreach (int side in (int[])[-1, 1])
            s.Tube(Ink.WoodDark, Ink.Wood, 7, (V(side * 1.7f, -.2f, 0), .16f), (V(side * 1.45f, 3.5f, -.3f), .12f))
                .Tube(Ink.Wood, Ink.Wood, 6, (V(side * 1.6f, 1.5f, -.1f), .07f), (V(side * .7f, 3.4f, -.3f), .07f));
        s.Box(0, 3.5f, -.3f, 3.5f, .24f, .3f, Ink.WoodPale, .05f).At(0, 3.1f, -.3f, 0, 90)
            .Lathe(_brass * .8f, _brass, 18, 1, (.2f, -.08f), (.5f, -.08f), (.56f, 0), (.5f, .08f), (.2f, .08f)).At(0, 0, 0);
        foreach (int side in (int[])[-1, 1])
            s.Tube(Ink.Cream * .8f, Ink.Cream * .8f, 5, (V(side * .52f, 3.1f, -.3f), .03f), (V(side * .95f, .75f, -.2f), .03f));
        // The boat is turned a quarter about its own middle and only then moved under the wheel;
        // the other order would swing it round the origin.
        return s.Add(Props.Boat(), Matrix4x4.CreateRotationY(PI / 2) * Matrix4x4.CreateTranslation(0, .4f, -.2f));
    }

    /// <summary>Hat pins, points up.</summary>
    public static Shape Hatpins()
    {
        var s = new Shape(101);
        s.Box(0, .03f, 0, 2.1f, .08f, 1.6f, Ink.Iron, .03f);
        for (int i = 0; i < 20; i++)
        {
            // Five columns by four rows. i / 5 is a whole-number division that gives the row, so
            // pin 7 stands in column 2 of row 1, at x = 0 and z = -.2.
            float x = -.84f + i % 5 * .42f, z = -.6f + i / 5 * .4f;
            s.Tube(Ink.Steel * .8f, Ink.Steel, 5, (V(x, .05f, z), .035f), (V(x + s.Rnd(-.05f, .05f), s.Rnd(.5f, .7f), z), .006f))
                .Ball(x, .09f, z, .06f, .06f, .06f, Cloths[i % Cloths.Length], null, 6);
        }
        return s;
    }

    /// <summary>
    /// This is just the rock it stands on. LeverHandle is a shape of its own with its foot at the
    /// origin, so it can be turned about that point.
    /// </summary>
    public static Shape Lever()
    {
        var s = new Shape(102);
        return s.Box(0, .14f, 0, .7f, .28f, .5f, Ink.Rock, .06f).Grounded(.3f);
    }

    /// <summary>It leans to one side, and is pulled to the other.</summary>
    public static Shape LeverHandle() =>
        new Shape(102).At(0, 0, 0, 0, 0, -28).Tube(Ink.Wood, Ink.WoodPale, 7, (V(0, 0, 0), .05f), (V(0, .85f, 0), .04f))
            .Ball(0, .92f, 0, .12f, .12f, .12f, Ink.Red, Ink.Red * 1.2f, 9).At(0, 0, 0);

    /// <summary>Ice that bears, with the figures of somebody who could skate.</summary>
    public static Shape Ice(float width, float depth)
    {
        var s = new Shape(104);
        // The radius follows width and the flattening is depth / width, so a pond of 8 by 4
        // reaches about 4 along x and 2 along z. width must not be zero.
        s.Lathe(Ink.Hex(0x7FAACB), Ink.Hex(0xB4D3E8), 40, depth / width, (width * .5f, -.1f), (width * .52f, .02f), (width * .5f, .05f), (width * .3f, .055f),
            (0, .055f));
        for (int i = 0; i < 7; i++)      // the wind has swept the snow to the rim
            s.Ball(
                Sin(i * .95f + .4f) * width * .44f, .03f, Cos(i * .95f + .4f) * depth * .42f,
                s.Rnd(.9f, 1.7f), .07f, s.Rnd(.4f, .8f), Ink.Hex(0xD9E5F2), _snow, 12);
        // z swings twice while x swings once, which draws a figure of eight, and point 32 falls on
        // point 0 to close it. The lines lie at .065, just over the ice at .055; each is larger
        // than the one before and shifted by .5.
        for (int line = 0; line < 3; line++)
            s.Tube(Vector3.One, _snow, 3,
                [.. Enumerable.Range(0, 33)
                    .Select(i => (V(Sin(i * Tau / 32) * width * (.16f + line * .05f) + line * .5f - .4f, .065f,
                        Sin(i * Tau / 16) * depth * (.13f + line * .05f)),
                        .035f))]);
        return s;
    }
}
