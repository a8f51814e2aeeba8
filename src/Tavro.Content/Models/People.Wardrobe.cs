/*
 * Models coats, hair and small ornaments by adding rings, balls, plates and boxes to the shape of
 * a body part. Sizes and places are those of the usual body, because Make calls an actor's Wears
 * before Build stretches the parts. Ornaments that move the shape's placement with At draw around
 * their own origin and then set it back with At(0, 0, 0). Helpers without At, such as Star, Daisy
 * and Watch, draw wherever the caller has placed the shape.
 */
using System.Numerics;
using Tavro.Engine.Rendering;
using static System.MathF;
using static Tavro.Content.Models.Figures;
using static Tavro.Content.Models.Ink;

namespace Tavro.Content.Models;

/// <summary>What several people have in their wardrobe, or on their heads.</summary>
public static partial class People
{
    // ---- cloth

    /// <summary>It stands open in front and shows its lining.</summary>
    /// <param name="low">How high its hem is, and how wide.</param>
    /// <param name="gap">Half of the opening at the hem, in radians.</param>
    /// <param name="closes">How much narrower that is at the neck.</param>
    private static void Coat(Shape s, Vector3 cloth, Vector3 lining, float low, float flare, float gap, float closes = .72f)
    {
        const int half = 13;
        (float R, float Y)[] cut = [(flare, low), (float.Lerp(flare, .262f, .4f), float.Lerp(low, .5f, .45f)), (.262f, .5f), (.248f, .62f), (.236f, .73f),
            (.178f, .815f), (.13f, .86f)];
        // Each row is one closed loop of 26 points: columns 0 to 12 run round the outside from one
        // front edge to the other, and 13 to 25 come back .02 further in as the lining.
        s.Skin(cut.Length, half * 2, (r, a) =>
        {
            int i = (int)Round(a / Tau * half * 2);
            bool isInside = i >= half;
            // Angle 0 is the front. The opening narrows evenly towards the neck: a gap of .5 with
            // the usual .72 ends at .14. On the inside t runs backwards, so columns 12 and 13
            // share an angle, as do 25 and 0, and the two layers join at the edges.
            float open = gap * (1 - r / (cut.Length - 1f) * closes), t = (isInside ? half * 2 - 1 - i : i) / (half - 1f), angle = open + t * (Tau - 2 * open);
            float reach = cut[r].R - (isInside ? .02f : 0);
            return V(reach * Sin(angle), cut[r].Y, reach * Cos(angle) * .9f);
        }, (r, i) => i >= half ? lining : Mix(cloth * .82f, cloth * 1.08f, r / 6f));
    }

    /// <summary>
    /// Goes over the arms from Limbs and is wider than they are, .098 against .088 at the shoulder.
    /// The last two rings lie almost in one place and drop from .108 to .06, which turns the cuff
    /// inwards.
    /// </summary>
    private static void Sleeves(Rig rig, Vector3 cloth)
    {
        foreach (int side in (int[])[-1, 1])
            rig[side < 0 ? Bone.ArmR : Bone.ArmL]
                .Tube(cloth * 1.06f, cloth * .95f, 9, (V(side * .145f, .795f), .06f), (V(side * .2f, .765f), .098f), (V(side * .26f, .62f, .01f), .097f),
                    (V(side * .294f, .535f, .02f), .108f), (V(side * .296f, .53f, .02f), .06f));
    }

    private static void Apron(Shape body, Vector3 cloth) => body.Skin(5, 20, (r, a) =>       // lies on the dress in front and sinks into it at the sides
    {
        var (radius, y) = (new[] { .335f, .29f, .245f, .215f, .17f }[r], new[] { .33f, .44f, .56f, .70f, .79f }[r]);
        // The angle is brought to -PI..PI so that left and right of the front count alike. At
        // height .44, where the dress has radius .284, the apron lies at .311 in front and at .24,
        // hidden, elsewhere. The two upper rows have the smaller limit and form a narrower bib.
        radius += Abs(a > PI ? a - Tau : a) < (r > 2 ? .6f : .95f) ? .021f : -.05f;
        return V(radius * Sin(a), y, radius * Cos(a) * .9f);
    }, _ => cloth);

    private static void Scarf(Shape body) =>
        body.Lathe(Red * .85f, Red * 1.1f, 11, .95f, (.1f, .78f), (.185f, .79f), (.205f, .83f), (.17f, .885f), (.09f, .89f))
            .Tube(
                Red, Red * .85f, 8, (V(-.08f, .82f, -.15f), .05f), (V(-.13f, .74f, -.25f), .062f), (V(-.17f, .6f, -.33f), .07f), (V(-.19f, .52f, -.37f), .03f));

    /// <summary>The blanket from the trunk: cream, with teal and red threads.</summary>
    private static Vector3 Plaid(int row, int column) => (row % 3 == 1, column % 4 == 0) switch
    {
        (true, true) => Hex(0xB5524A), (true, false) => Hex(0x5FB0A6), (false, true) => Hex(0xE08A72), (false, false) => Cream,
    };

    private static void Roll(Shape s)
    {
        // Twelve rings make six bands. Rings 1 and 2 share a place but not a colour, as do 3 and 4
        // and so on, so the colour changes at an edge and not across a band. With column 1, rows 1
        // and 4 come out teal and the others cream.
        s.Tube(i => Plaid(i / 2, 1), 10, [.. Enumerable.Range(0, 12).Select(i => (V(-.2f + (i + 1) / 2 * .066f, 0), .078f))]);
        foreach (int side in (int[])[-1, 1])
            s.Ball(side * .2f, 0, 0, .02f, .072f, .072f, Hex(0xE8D8B4), null, 8)
                .Tube(Wood, Wood, 8, (V(side * .1f - .015f, 0), .086f), (V(side * .1f + .015f, 0), .086f));
    }

    /// <summary>The luggage tag. If found, please return to:</summary>
    private static void Tag(Shape body, float x, float y, float z, float roll)
    {
        // The string is drawn before At, in the body's own coordinates, and ends just inside the
        // top edge of the tag.
        body.Tube(WoodPale, WoodPale, 4, (V(x * .3f, .845f, .17f), .007f), (V(x, y + .075f, z), .007f));
        body.At(x, y, z, x * 60, -8, roll)
            .Plate(.02f, _card * 1.08f, _card * .8f, new(-.055f, -.09f), new(.055f, -.09f), new(.055f, .05f), new(.028f, .085f), new(-.028f, .085f),
                new(-.055f, .05f))
            .Ball(0, .058f, .008f, .013f, .013f, .006f, Red, null, 6)
            .Box(0, .012f, .011f, .07f, .009f, .004f, WoodDark, .001f).Box(-.012f, -.015f, .011f, .046f, .009f, .004f, WoodDark, .001f).At(0, 0, 0);
    }

    // ---- hair

    /// <summary>Hair close to the head; it dips under the skin along the hairline, high over the face and low at the nape.</summary>
    private static void Cap(Shape head, Vector3 hair) => head.Ball(Head.X, Head.Y + .012f, Head.Z - .012f, Figures.Skull.X, Figures.Skull.Y, Figures.Skull.Z,
        hair * .82f, hair * 1.15f, 20, p =>
    {
        // The line climbs with p.Z in front and falls behind: .198 at p.Z .4, but -.25 at -.4.
        float line = p.Z > 0 ? -.05f + p.Z * .62f : -.05f + p.Z * .5f;
        // On the line the factor is .98, so the edge sinks in. It passes 1 at .02 above, and the
        // clamp holds it at 1.1 from .12 above and at .9 from .08 below.
        return p * (.9f + .2f * Math.Clamp((p.Y - line) * 5 + .4f, 0, 1));
    });

    private static void Ear(Shape head, Actor who, int side) => head.Ball(side * .385f, Head.Y - .06f, -.01f, .05f, .075f, .055f, who.Skin * .92f, who.Skin, 8);

    private static void Bun(Shape head, Vector3 hair, float x, float y, float z, float size, Vector3 ribbon)
    {
        // The sine swells and shrinks the ball by 5 percent in three ridges, which wind round it
        // because p.Y shifts the phase.
        head.Ball(x, y, z, size, size * .86f, size, hair * .85f, hair * 1.25f, 12, p => p * (1 + .05f * Sin(Atan2(p.X, p.Z) * 3 + p.Y * 5)));
        head.At(x, y - size * .62f, z + size * .2f, 0, -20)
            .Lathe(ribbon, ribbon, 12, 1, (size * .45f, -.024f), (size * .78f, 0), (size * .45f, .032f)).At(0, 0, 0);
    }

    private static void Plait(Shape head, Vector3 hair, Vector3 from, int side)
    {
        for (int i = 0; i < 6; i++)
        {
            var at = from + V(side * (.02f + .012f * i), -.075f * i, .03f + .024f * i);
            // Even and odd knots shift .013 to opposite sides for the zigzag. They hang .075 apart
            // with a radius of .056, so they overlap.
            head.Ball(at.X + (i % 2 - .5f) * .026f, at.Y, at.Z, .074f - i * .004f, .056f, .066f - i * .003f, hair * .82f, hair * 1.22f, 8);
        }
        var end = from + V(side * .09f, -.455f, .175f);
        head.Ball(end.X, end.Y + .012f, end.Z, .045f, .028f, .045f, Teal, Hex(0x5CC2B4), 7)
            .Tube(hair, hair * 1.2f, 6, (end, .036f), (end + V(side * .01f, -.05f, .01f), .046f), (end + V(side * .02f, -.11f, .02f), .005f));
    }

    // ---- small things

    private static void StrawHat(Shape head, float y, float tilt, Vector3 band, float brim, Vector3? straw = null) => head.At(0, y, -.045f, 0, tilt)
        .Lathe((straw ?? _straw) * new Vector3(.8f, .7f, .5f), straw ?? _straw, 22, 1, (.3f, -.015f), (brim * .97f, -.05f), (brim, -.03f), (brim * .93f, .01f),
            (.37f, .05f), (.34f, .17f), (.27f, .25f), (.12f, .28f), (0, .285f))
        .Lathe(band, band * 1.15f, 22, 1, (.3f, .05f), (.378f, .055f), (.362f, .115f), (.3f, .12f)).At(0, 0, 0).Socket("head", 0, y + .2f, -.08f);

    private static Shape Daisy(Shape s, float size)
    {
        for (int i = 0; i < 8; i++)
            s.Leaf(V(0, 0), V(size * Sin(i * .785f), size * Cos(i * .785f), .02f), size * .56f, V(0, 0, 1), Vector3.One, Cream);
        return s.Ball(0, 0, .012f, size * .36f, size * .36f, size * .24f, Gold, null, 7);
    }

    private static void Flower(Shape head, Vector3 at, float yaw, float pitch, float size)
    {
        head.At(at.X, at.Y, at.Z, yaw, pitch);
        // 1.257 is about a fifth of a turn. Petal centres lie some .73 * size apart and the radius
        // is .42 * size, so neighbours overlap.
        for (int i = 0; i < 5; i++)
            head.Ball(size * .62f * Sin(i * 1.257f), size * .62f * Cos(i * 1.257f), 0, size * .42f, size * .42f, size * .2f, Hex(0x6F9FE0), Hex(0xB9D4FF), 7);
        head.Ball(0, 0, .016f, size * .3f, size * .3f, size * .2f, Gold, null, 6).At(0, 0, 0);
    }

    /// <param name="tilt">Up and forward, in degrees; behind an ear it lies flat.</param>
    private static void Pencil(Shape s, Vector3 at, float yaw, Vector3 colour, float tilt = 78) =>
        s.At(at.X, at.Y, at.Z, yaw, tilt)
            .Tube(i => new[] { Blossom, Blossom, Gold, Gold, colour, colour, WoodPale, Dark }[i], 6, (V(0, -.17f), .012f), (V(0, -.14f), .019f),
                (V(0, -.14f), .02f), (V(0, -.12f), .02f), (V(0, -.12f), .019f), (V(0, .11f), .019f), (V(0, .15f), .011f), (V(0, .18f), .001f))
            .At(0, 0, 0);

    /// <summary>
    /// The second, darker ball makes the bowl look hollow: it reaches .014 + .018 = .032 to the
    /// front, past the wood's .026, and is smaller across, so a rim stays.
    /// </summary>
    private static void Spoon(Shape s, float length) => s.Tube(Wood, WoodPale, 6, (V(0, -length * .35f), .014f), (V(0, length * .35f), .017f))
        .Ball(0, length * .48f, 0, length * .11f, length * .16f, .026f, Wood, WoodPale, 9)
        .Ball(0, length * .49f, .014f, length * .075f, length * .115f, .018f, Wood * .8f, null, 7);

    private static void Rosette(Shape body, float x, float y, Vector3 colour)
    {
        // Estimates the slope of the chest from the height: about .2 at y .7. The placement then
        // follows the curve sideways: at x .1 it goes back by .015 and turns by 17 degrees.
        float z = .315f - y * .165f;
        body.At(x, y, z - x * x * 1.5f + .02f, x * 170, -10)
            .Plate(.014f, colour * .85f, colour * .7f, new(-.034f, 0), new(.0f, 0), new(-.014f, -.1f), new(-.03f, -.085f), new(-.046f, -.095f))
            .Plate(.014f, colour * .85f, colour * .7f, new(0, 0), new(.034f, 0), new(.046f, -.095f), new(.03f, -.085f), new(.014f, -.1f))
            .Ball(0, 0, .012f, .054f, .054f, .014f, colour, colour * 1.15f, 8).Ball(0, 0, .024f, .028f, .028f, .01f, Cream, Vector3.One, 6).At(0, 0, 0);
    }

    /// <summary>Cardboard, cut out with some force.</summary>
    private static void Medal(Shape body, float x, float y, Vector3 ribbon)
    {
        body.At(x, y, .205f - x * x * 1.2f + (.72f - y) * .12f, x * 130, -6).Box(0, .035f, 0, .042f, .07f, .012f, ribbon, .004f)
            .Ball(0, -.03f, .006f, .048f, .048f, .012f, Hex(0xC9955A), Hex(0xE8C08A), 8);
        // Star draws in the medal's placement, lowered by .03 like the disc, so the reset has to
        // come after it.
        Star(body, .034f, Gold, -.03f);
        body.At(0, 0, 0);
    }

    /// <summary>
    /// Ten corners, 36 degrees apart, alternate between size and .46 of it, beginning with a point
    /// straight up.
    /// </summary>
    private static void Star(Shape s, float size, Vector3 colour, float y = 0) => s.Plate(.032f, colour, colour * .85f,
        [.. Enumerable.Range(0, 10)
            .Select(i => new Vector2(size * (i % 2 == 0 ? 1 : .46f) * Sin(i * PI / 5), y + size * (i % 2 == 0 ? 1 : .46f) * Cos(i * PI / 5)))]);

    /// <summary>
    /// The layers step forward so that each shows: the case reaches .016, the face .02, and the
    /// hands are centred there.
    /// </summary>
    private static void Watch(Shape s, float size) => s.Ball(0, 0, 0, size, size, .016f, Gold * .9f, Hex(0xFFE08A), 8)
        .Ball(0, 0, .012f, size * .74f, size * .74f, .008f, Cream, Vector3.One, 7).Ball(0, size * 1.12f, 0, size * .2f, size * .2f, .012f, Gold, null, 5)
        .Box(0, size * .22f, .02f, .007f, size * .5f, .004f, Dark, .001f).Box(size * .16f, 0, .02f, size * .36f, .007f, .004f, Dark, .001f);
}
