/*
 * Builds the furniture, food and props of a feast as Shape models out of simple pieces such as
 * balls, boxes, tubes and lathed profiles. Every public method starts a new Shape with a number of
 * its own, chains pieces onto it and returns it, so no model is shared between calls. At places
 * the pieces that follow it and holds until the next At, which starts from the model's origin
 * again; that is why many chains end with At(0, 0, 0). Both tables begin with Cloth, which fixes
 * the height of everything standing on them, and the wedding table also adds scaled copies of
 * Swan.
 */
using System.Numerics;
using Tavro.Engine.Rendering;
using static System.MathF;

namespace Tavro.Content.Models;

/// <summary>What people in Tavro sit down to, and what is left of it eleven years later.</summary>
public static class Feasts
{
    private static readonly Vector3 _linen = Ink.Hex(0xFDF6E8), _crust = Ink.Hex(0xC98237), _crumb = Ink.Hex(0xF2C377), _silver = Ink.Hex(0xD3DCE4);

    /// <summary>The names of the four macarons.</summary>
    public static readonly string[] Macarons = ["Marguerite", "Old Tom", "The Contessa", "Kevin"];

    private static Vector3 V(float x, float y, float z) => new(x, y, z);

    /// <summary>As large as a cushion, or nobody would see who it is. Kevin is the ugly one.</summary>
    public static Shape Macaron(int who)
    {
        // Numbers 280 to 283 go to the four macarons; 285 onwards belong to the models below.
        var s = new Shape(280 + who);
        // The index follows the order of Macarons. Anything but 0, 1 or 2 falls through to the
        // last colours, and to the default decoration further down.
        var (shell, cream) = who switch { 0 => (Ink.Hex(0xF7B7C8), Ink.Gold), 1 => (Ink.Hex(0xA9714B), Ink.Cream), 2 => (Ink.Hex(0xA98BD0), Ink.Cream),
            _ => (Ink.Hex(0xB9C06E), Ink.Hex(0xD98A4A)) };
        // Squash expects unit coordinates, before any radius is applied. For Kevin (1, 0, 0)
        // becomes (1, .12, 0), so both ends in X curl upwards, while depth shrinks to .78 at X =
        // -1 and .98 at X = 1. The others pass through unchanged.
        bool isKevin = who == 3;
        // He was in the corner of the tray.
        Vector3 Squash(Vector3 p) => isKevin ? V(p.X * (1 + .16f * p.Z), p.Y * (1 - .22f * p.X) + .12f * p.X * p.X, p.Z * (.88f + .1f * p.X)) : p;
        // The lower shell is centred at .15 - .062 = .088, the upper at .212. Where half * p.Y is
        // negative the point faces the cream, and is flattened to .35 before Squash bends it. The
        // frilled rim takes 19 points for 18 steps, so that the last returns to the first angle
        // and closes the ring. Only Kevin's upper shell slips sideways and tilts.
        foreach (int half in (int[])[-1, 1])
            s.At(isKevin && half > 0 ? .035f : 0, .15f + half * .062f, 0, 0, 0, isKevin && half > 0 ? -11 : 0)
                .Ball(0, 0, 0, .21f, .075f, .21f, shell * .88f, shell * 1.08f, 18, p => Squash(V(p.X, half * p.Y < 0 ? p.Y * .35f : p.Y, p.Z)))
                .Tube(shell * .8f, shell * .8f, 5,
                    [.. Enumerable.Range(0, 19)
                        .Select(i => (Squash(V(-Sin(i * Tau / 18), 0, -Cos(i * Tau / 18))) * .2f + V(0, -half * .02f + .008f * Sin(i * 2.6f), 0), .022f))]);
        // The cream reaches from .105 to .195 and so overlaps the flattened inner faces at about
        // .114 and .186, leaving no gap. Its radius stays below the shells' .21.
        s.At(0, .15f, 0).Ball(0, 0, 0, .185f, .045f, .185f, cream * .92f, cream, 14);
        // The upper shell ends at .212 + .075 = .287, which is why the toppings sit between .27
        // and .3. Move the shells and these heights must follow.
        switch (who)
        {
            case 0:
                // The factor .09 scales the whole direction, so a petal reaches .09 outwards but
                // rises only .009.
                for (int i = 0; i < 7; i++)
                    s.At(0, .295f, 0).Leaf(default, V(Sin(i * Tau / 7), .1f, Cos(i * Tau / 7)) * .09f, .05f, Vector3.UnitY, Ink.Cream, Vector3.One);
                // Still placed by the petals' last At, so its centre is at .295 + .005 = .3.
                s.Ball(0, .005f, 0, .028f, .02f, .028f, Ink.Gold, null, 7);
                break;
            case 1:
                foreach (var (x, z, yaw) in ((float, float, float)[])[(-.05f, .06f, 20), (.07f, -.03f, -50), (-.02f, -.08f, 80)])
                    s.At(x, .288f, z, yaw).Tile(.016f, .012f, .1f, shell * .6f, 0);
                break;
            case 2:
                for (int i = 0; i < 8; i++)
                    s.At(Sin(i * Tau / 8) * .12f, .28f, Cos(i * Tau / 8) * .12f).Ball(0, 0, 0, .018f, .018f, .018f, Ink.Gold, Ink.Gold * 1.15f, 6);
                s.At(0, .3f, 0).Ball(0, 0, 0, .035f, .035f, .035f, Ink.Cream, Vector3.One, 8);
                break;
            default:
                // One lump sits on top, one sticks to the side, and the last lies beside him: .36
                // from the middle, with its underside at height 0.
                s.At(-.13f, .27f, .09f).Ball(0, 0, 0, .05f, .035f, .05f, shell * .8f, shell, 7).At(.2f, .1f, .13f)
                    .Ball(0, 0, 0, .035f, .05f, .03f, cream, null, 7).At(.3f, .02f, .2f).Ball(0, 0, 0, .025f, .02f, .025f, shell * .9f, null, 6);
                break;
        }
        return s.At(0, 0, 0);
    }

    /// <summary>Each guest has one, whoever it was.</summary>
    public static Shape PlaceCard(string name)
    {
        var s = new Shape(285);
        // The card grows with the name: five letters give .34, an empty name .08. ToUpperInvariant
        // below keeps the length, so the width still fits the capitals.
        float width = name.Length * .052f + .08f;
        foreach (int side in (int[])[-1, 1])
            s.At(0, .075f, side * .045f, 0, side * 62).Tile(width, .012f, .17f, _linen, .003f);
        // The text leans by the same 62 degrees as the front tile and lies slightly before it, at
        // .056 against .045. Turning comes before moving, or the offset would be turned as well.
        return s.At(0, 0, 0)
            .Add(Lettering.Write(Ink.Hex(0x7A4A5A), .013f, name.ToUpperInvariant()), Shape.Turn(0, 62, 0) * Matrix4x4.CreateTranslation(0, .08f, .056f));
    }

    /// <summary>For what is kept. The glass over it is a model of its own.</summary>
    public static Shape Cushion()
    {
        var s = new Shape(286);
        Vector3 velvet = Ink.Hex(0x8E3F5E);
        // Pairs are radius and height. The top ends at height .47 with radius .46; GlassCover
        // starts at .47 with radius .41, so the two must change together.
        s.Lathe(Ink.WoodDark, Ink.Wood, 20, 1, (0, 0), (.46f, 0), (.5f, .06f), (.42f, .12f), (.34f, .3f), (.46f, .42f), (.46f, .47f), (0, .47f));
        // The power pushes a round outline towards a square one: on the diagonal .707 becomes
        // about .81, which times .34 is .27, just where the gold knobs below sit. Abs and Sign are
        // needed because a fractional power of a negative number is NaN.
        s.Ball(0, .54f, 0, .34f, .11f, .34f, velvet * .75f, velvet * 1.15f, 16, p => V(Sign(p.X) * Pow(Abs(p.X), .62f), p.Y, Sign(p.Z) * Pow(Abs(p.Z), .62f)));
        foreach (var (x, z) in ((float, float)[])[(-1, -1), (1, -1), (-1, 1), (1, 1)])
            s.Ball(x * .27f, .53f, z * .27f, .04f, .04f, .04f, Ink.Gold, null, 7);
        return s.Socket("top", 0, .5f, 0);
    }

    /// <summary>Shown thin, so that one sees who is in it.</summary>
    public static Shape GlassCover() => new Shape(287)
        .Lathe(Ink.Hex(0xCDE9F0), Ink.Hex(0xF2FBFD), 20, 1, (.41f, .47f), (.42f, .8f), (.36f, 1), (.2f, 1.13f), (0, 1.16f))
        .Ball(0, 1.2f, 0, .055f, .055f, .055f, Ink.Gold, Ink.Gold * 1.1f, 9);

    /// <summary>A napkin, folded into a swan. It points at what you are looking for.</summary>
    public static Shape Swan(bool isOld)
    {
        var s = new Shape(288);
        var cloth = isOld ? Ink.Hex(0xEDE6D2) : _linen;
        // Neck and beak reach towards +Z, so that is the way the swan points before a caller turns
        // it.
        s.Ball(0, .1f, -.03f, .12f, .1f, .2f, cloth * .88f, cloth, 10)
            .Tube(cloth * .95f, cloth, 7, (V(0, .12f, .1f), .055f), (V(0, .24f, .17f), .04f), (V(0, .36f, .13f), .036f), (V(0, .42f, .15f), .034f),
                (V(0, .41f, .24f), .012f))
            .Ball(0, .4f, .25f, .012f, .012f, .03f, Ink.RoofSun, null, 5);
        // Higher folds start further back, end higher and closer to the body, and are paler, so
        // the wings look layered.
        for (int fold = 0; fold < 4; fold++)
            foreach (int side in (int[])[-1, 1])
                s.Leaf(V(side * .07f, .1f + fold * .02f, .09f - fold * .03f), V(side * (.15f - fold * .02f), .15f + fold * .05f, -.22f + fold * .02f), .1f,
                    V(side, .8f, .2f), cloth * (.84f + fold * .045f), cloth);
        if (isOld)
            s.Foliage(V(.03f, .17f, -.1f), .075f, Ink.Leaf, Ink.LeafSun, 14, .07f).Foliage(V(-.05f, .05f, .03f), .06f, Ink.Leaf, Ink.GrassSun, 10, .06f);
        return s;
    }

    /// <summary>Taps on it with a spoon: ting, ting, ting.</summary>
    public static Shape GlassAndSpoon() => new Shape(289)
        .Lathe(Ink.Hex(0xCFE6EC), Ink.Hex(0xF3FBFD), 12, 1, (0, 0), (.1f, 0), (.1f, .015f), (.02f, .03f), (.02f, .2f), (.1f, .3f), (.11f, .46f), (.085f, .46f),
            (.08f, .34f), (0, .3f))
        .Lathe(Ink.Gold, Ink.Gold, 12, 1, (0, .36f), (.09f, .37f), (0, .375f))
        .At(.2f, .02f, .06f, 24, 84).Tube(_silver, _silver, 6, (V(0, -.2f, 0), .016f), (V(0, .12f, 0), .012f))
            .Ball(0, .18f, 0, .05f, .08f, .022f, _silver * .9f, _silver * 1.1f, 8).At(0, 0, 0);

    /// <summary>
    /// Adds to the caller's shape instead of making one. The top is .06 thick around .78, so its
    /// surface lies at .81, the height both tables build upon.
    /// </summary>
    private static void Cloth(Shape s, float length, Vector3 colour, float depth = 1)
    {
        s.Box(0, .78f, 0, length, .06f, depth, colour, .025f);
        // Rounded down, then stretched to fill the length: 3.4 gives 11 folds of about .309, plus
        // .01 so that they overlap. Below .3 there are none, and the divisions by folds are never
        // reached.
        int folds = (int)(length / .3f);
        for (int i = 0; i < folds; i++)
            foreach (int side in (int[])[-1, 1])
                s.At((i - (folds - 1) / 2f) * length / folds, .66f, side * (depth / 2 + .012f), 0, side * (i % 2 == 0 ? 5 : -4))
                    .Box(0, 0, 0, length / folds + .01f, .26f + (i % 2 == 0 ? .03f : 0), .03f, colour * (i % 2 == 0 ? .97f : .9f), .01f);
        // The legs are given from the table's origin; without this they would hang from the last
        // fold.
        s.At(0, 0, 0);
        foreach (int end in (int[])[-1, 1])
            foreach (int side in (int[])[-1, 1])
                s.Box(end * (length / 2 - .18f), .38f, side * (depth / 2 - .14f), .1f, .76f, .1f, Ink.Wood, .03f);
    }

    /// <summary>For two hundred, eleven years ago. Nobody has cleared it, because nobody has begun.</summary>
    public static Shape WeddingTable()
    {
        var s = new Shape(290);
        Cloth(s, 3, Ink.Hex(0xF4EBDA));
        for (int seat = 0; seat < 4; seat++)
            foreach (int side in (int[])[-1, 1])
            {
                // Seats stand at -1.05, -.35, .35 and 1.05, on both long sides.
                float x = (seat - 1.5f) * .7f, z = side * .3f;
                s.At(x, .81f, z).Lathe(_linen * .92f, _linen, 14, 1, (0, 0), (.17f, .005f), (.19f, .03f), (.13f, .015f), (0, .015f))
                    .At(x + .24f, .825f, z, side * 4).Tile(.025f, .015f, .2f, _silver, .003f).At(0, 0, 0);
                // The remainder is zero just twice: seat 1 on side -1 and seat 2 on side 1. Seat 0
                // on side -1 gives -1 in C#, so that swan stands. Standing ones on the +Z side are
                // turned by 180 degrees, so both rows look across the table. Scale, turn and move
                // must keep this order, so that the first two work around the swan's own origin.
                if ((seat + side) % 3 != 0)
                    s.Add(Swan(isOld: true),
                        Matrix4x4.CreateScale(.8f) * Shape.Turn(side > 0 ? 180 + seat * 9 : seat * 9, 0, 0) * Matrix4x4.CreateTranslation(x, .82f, z));
                else
                    // It has fallen over.
                    s.Add(Swan(isOld: true), Matrix4x4.CreateScale(.8f) * Shape.Turn(70, 0, 88) * Matrix4x4.CreateTranslation(x + .1f, .9f, z));
            }
        s.At(0, .81f, 0).Lathe(Ink.Gold * .8f, Ink.Gold, 12, 1, (0, 0), (.13f, 0), (.04f, .05f), (.03f, .3f), (.09f, .36f), (0, .37f)).At(0, 0, 0);
        s.Foliage(V(-1.2f, .84f, -.05f), .12f, Ink.Leaf, Ink.GrassSun, 20, .09f).Foliage(V(.6f, .82f, .02f), .1f, Ink.Leaf, Ink.LeafSun, 16, .08f)
            .Foliage(V(1.42f, .74f, .42f), .14f, Ink.Leaf, Ink.GrassSun, 22, .1f);
        return s.Grounded(.4f);
    }

    /// <summary>The long table of the feast. The bread smells of nothing, so there are eleven kinds.</summary>
    public static Shape FeastTable()
    {
        var s = new Shape(291);
        Cloth(s, 3.4f, Ink.Hex(0xF6E3C0), 1.1f);
        // Twelve stripes centred on the table, from -1.57 to 1.57; at .815 they rise just above
        // the cloth.
        for (int i = 0; i < 12; i++)
            s.At((i - 5.5f) * .285f, .815f, 0).Tile(.14f, .012f, 1.09f, i % 2 == 0 ? Ink.Red : Ink.RoofSun, 0);
        s.At(-1.3f, .9f, .12f, 20).Ball(0, 0, 0, .24f, .13f, .15f, _crust, _crumb, 12).At(-.85f, .9f, -.2f, -30)
            .Ball(0, 0, 0, .19f, .14f, .19f, _crust * .8f, _crumb * .85f, 12).At(-.4f, .86f, .2f, 64)
            .Tube(_crust, _crumb, 9, (V(-.32f, 0, 0), .02f), (V(-.26f, 0, 0), .07f), (V(.26f, 0, 0), .07f), (V(.32f, 0, 0), .02f));
        // The fifteenth point repeats the first and closes the ring.
        s.At(.06f, .86f, -.22f)
            .Tube(_crust, _crumb, 8, [.. Enumerable.Range(0, 15).Select(i => (V(Sin(i * Tau / 14) * .17f, 0, Cos(i * Tau / 14) * .17f), .065f))]);
        // Whole-number division stacks the rolls: 0 to 2 lie below, 3 and 4 one layer up and a
        // little back. Roll 4 lands at (.58, .96, .15).
        for (int i = 0; i < 5; i++)
            s.At(.42f + i % 3 * .16f, .87f + i / 3 * .09f, .2f - i / 3 * .05f).Ball(0, 0, 0, .085f, .065f, .085f, _crust, _crumb, 9);
        s.At(1.02f, .84f, -.2f).Lathe(Ink.Wood, Ink.WoodPale, 14, 1, (0, 0), (.24f, 0), (.28f, .1f), (.24f, .1f), (.2f, .04f), (0, .04f));
        // 1.26 is close to a fifth of a turn, matching the 72 degrees of yaw. The centre (1.02,
        // -.2) is the basket's, so move both together.
        for (int i = 0; i < 5; i++)
            s.At(1.02f + Sin(i * 1.26f) * .12f, .93f, -.2f + Cos(i * 1.26f) * .12f, i * 72).Ball(0, 0, 0, .1f, .05f, .055f, _crust * .9f, _crumb, 8);
        // The profile climbs outside to .17 and comes back down inside to .08, which leaves the
        // cups hollow.
        foreach (var (x, z, colour) in ((float, float, Vector3)[])[(-1.45f, -.32f, Ink.Teal), (-.55f, -.38f, Ink.Red), (.3f, .4f, Ink.Gold),
            (1.45f, .3f, Ink.Teal), (1.5f, -.36f, Ink.Red)])
            s.At(x, .82f, z).Lathe(colour * .85f, colour, 10, 1, (0, 0), (.07f, 0), (.08f, .17f), (.06f, .17f), (.05f, .08f), (0, .08f));
        return s.At(0, 0, 0).Grounded(.4f);
    }

    /// <summary>A crate full of regrets. Somebody has already sat down on them: there is a dent in its lid.</summary>
    public static Shape Regrets()
    {
        var s = new Shape(292);
        // Rows are .17 apart and slats .15 high, leaving gaps of .02.
        for (int i = 0; i < 3; i++)
            foreach (int side in (int[])[-1, 1])
                s.Box(0, .1f + i * .17f, side * .3f, .86f, .15f, .05f, s.Vary(Ink.WoodPale), .02f)
                    .Box(side * .41f, .1f + i * .17f, 0, .05f, .15f, .56f, s.Vary(Ink.WoodPale * .95f), .02f);
        // Two halves tilted by 24 degrees in opposite ways make the dent.
        foreach (int side in (int[])[-1, 1])
            s.At(side * .23f, .42f, 0, 0, 0, side * 24).Box(0, 0, 0, .5f, .06f, .68f, s.Vary(Ink.Wood), .02f);
        // Placement is reset first, or the label would tilt with the lid. Its face lies at .345,
        // so the letters at .35 stand just before it.
        s.At(0, 0, 0).Box(0, .27f, .335f, .5f, .24f, .02f, Ink.Cream, .01f);
        return s.Add(Lettering.Write(Ink.Hex(0x4F6FA5), .016f, "REGRETS"), Lettering.Standing * Matrix4x4.CreateTranslation(0, .27f, .35f)).Grounded(.2f);
    }
}
