/*
 * Builds people out of simple solids from a record of colours, style flags and an expression. Make
 * sets the joints of a Rig and fills the shapes of its bones, then leaves the features to Face and
 * the hair to Hair, which place their pieces with OnHead and Lock. Positions are in the model's
 * own space, with the feet near y = 0 and the face towards +z; they are not relative to a joint. A
 * placement set with At stays on a shape until the next At, so the head must be put back at the
 * origin before another part draws on it.
 */
using System.Numerics;
using Tavro.Engine.Rendering;
using Tavro.Game;
using static System.MathF;

namespace Tavro.Content.Models;

/// <summary>What tells one person from another.</summary>
public sealed record Person(Vector3 Skin, Vector3 Hair, Vector3 Top, Vector3 Trim, Vector3 Legs, Vector3 Boots, Style Style)
{
    /// <summary>
    /// Not a constructor parameter: left out, it holds the default value of its type, and a copy
    /// made using "with" can change it alone. Its value must be a key of Mien.All.
    /// </summary>
    public TGC.UnitExpression Face { get; init; }
}

/// <summary>
/// How a face is drawn. Brows: how much higher, and how much higher at the nose. Mouth: up at its ends, and how wide it opens. Eyes: how tall.
/// </summary>
internal readonly record struct Mien(float Brow, float Frown, float Smile, float Open, float Eyes = 1)
{
    /// <summary>
    /// Face reads this table without a fallback, so an expression with no entry throws
    /// KeyNotFoundException. A positive Frown raises the nose end of a brow and lowers the outer
    /// end by as much. Angry, with Brow -.03 and Frown -.055, puts the nose end at -.03 - .008 -
    /// .055 = -.093 and the outer end at .017.
    /// </summary>
    public static readonly Dictionary<TGC.UnitExpression, Mien> All = new()
    {
        [TGC.UnitExpression.Default] = new(0, 0, .014f, 0), [TGC.UnitExpression.Think] = new(.02f, -.02f, 0, 0, .7f),
        [TGC.UnitExpression.Smile] = new(.02f, 0, .034f, .012f, .8f),
        [TGC.UnitExpression.Laugh] = new(.035f, 0, .03f, .04f, .35f), [TGC.UnitExpression.Scared] = new(.03f, .045f, -.01f, .03f, 1.2f),
        [TGC.UnitExpression.Sad] = new(0, .05f, -.03f, 0, .8f),
        [TGC.UnitExpression.Surprised] = new(.05f, .01f, 0, .045f, 1.25f), [TGC.UnitExpression.Angry] = new(-.03f, -.055f, -.02f, .01f, .85f),
    };
}

/// <summary>
/// The values are separate bits because a person combines them with | and Make tests them with
/// &amp;. A new style needs the next free power of two, 64.
/// </summary>
[Flags]
public enum Style { Short = 1, Long = 2, Beard = 4, Skirt = 8, Scarf = 16, Strap = 32 }

/// <summary>People. A person is 1.5 m tall and almost half of that is head, to be read from above.</summary>
public static class Figures
{
    public static readonly Person
        Hero = new(Ink.Skin, Ink.Hex(0x7A452B), Ink.Teal, Ink.Cream, Ink.Hex(0x6B5A4E), Ink.WoodDark, Style.Short | Style.Scarf | Style.Strap),
        Heroine = new(Ink.Skin, Ink.Hex(0xE58B3C), Ink.Hex(0xE8615A), Ink.Cream, Ink.Cream, Ink.WoodDark, Style.Long | Style.Skirt);

    /// <summary>
    /// Centre and half-sizes of the head, which therefore reaches from y = .845 to y = 1.535.
    /// OnHead follows these measures, but the ears, the ponytail and the hood also use fixed
    /// numbers that have to be adjusted by hand if the skull changes.
    /// </summary>
    internal static readonly Vector3 Head = new(0, 1.19f, 0), Skull = new(.385f, .345f, .36f);

    /// <summary>A point on the head: degrees around from the face, degrees up, and how far out.</summary>
    internal static Vector3 OnHead(float around, float up, float reach = 1)
    {
        // With the angles in radians this is a point on a unit sphere, stretched by Skull and
        // moved to Head. OnHead(0, 0) is (0, 1.19, .36) on the face, 90 around is the +x side, and
        // 90 up is the crown. A reach below 1 is under the skin and above 1 is outside it.
        float a = around * PI / 180, e = up * PI / 180;
        return Head + Skull * reach * new Vector3(Sin(a) * Cos(e), Sin(e), Cos(a) * Cos(e));
    }

    public static Rig Make(Person who)
    {
        bool Is(Style style) => (who.Style & style) != 0;
        var rig = new Rig();
        rig.Joints[Bone.Body] = new(0, .46f, 0);
        rig.Joints[Bone.Head] = new(0, .86f, 0);
        rig.Joints[Bone.Eyes] = OnHead(0, -6);

        // Side is the sign of x. The person looks to +z, so their right hand is at negative x and
        // takes -1.
        foreach (var (side, leg, arm) in ((int, Bone, Bone)[])[(-1, Bone.LegR, Bone.ArmR), (1, Bone.LegL, Bone.ArmL)])
        {
            rig.Joints[leg] = new(side * .115f, .44f, 0);
            rig.Joints[arm] = new(side * .2f, .77f, 0);
            // Tube and Ball take their positions as arguments, but Lathe turns about the axis of
            // the current placement. The cuff of the boot therefore needs At first, and the last
            // At brings the leg back to the origin.
            rig[leg].Tube(who.Legs, who.Legs * .9f, 8, (new(side * .1f, .5f, 0), .1f), (new(side * .115f, .3f, 0), .098f), (new(side * .12f, .14f, 0), .085f))
                .Ball(side * .125f, .085f, .045f, .098f, .09f, .15f, who.Boots * .8f, who.Boots * 1.15f, 8)
                .At(side * .12f, .15f, 0).Lathe(who.Boots * 1.2f, who.Boots * 1.3f, 8, 1, (.06f, 0), (.108f, .01f), (.112f, .05f), (.06f, .06f)).At(0, 0, 0);
            // Sleeve, cuff and hand overlap along the arm so that no gap opens between them. The
            // cuff starts and ends with a smaller radius, .06 and .05 against .1, which closes its
            // ends over the sleeve.
            rig[arm].Tube(who.Top * 1.05f, who.Top * .95f, 8, (new(side * .15f, .79f, 0), .05f), (new(side * .2f, .76f, 0), .088f),
                    (new(side * .26f, .62f, .01f), .088f), (new(side * .295f, .54f, .02f), .092f), (new(side * .3f, .53f, .02f), .04f))
                .Tube(who.Trim, who.Trim, 8, (new(side * .288f, .555f, .02f), .06f), (new(side * .292f, .55f, .02f), .1f), (new(side * .302f, .52f, .02f), .1f),
                    (new(side * .305f, .515f, .02f), .05f))
                .Ball(side * .32f, .465f, .03f, .074f, .08f, .076f, who.Skin * .95f, who.Skin, 7)
                .Socket(side < 0 ? "hand.R" : "hand.L", side * .32f, .46f, .05f);
        }

        // The pairs are radius and height, from the hem up to the neck. Skirt and tunic share
        // their upper part, from (.15, .82) or (.16, .82) to a closed top at .88, so that the same
        // belt and collar fit both.
        var body = rig[Bone.Body];
        if (Is(Style.Skirt))
            body.Lathe(who.Top * .82f, who.Top * 1.08f, 12, .9f, (0, .36f), (.28f, .30f), (.33f, .29f), (.325f, .34f), (.235f, .56f), (.2f, .72f), (.15f, .82f),
                (.08f, .87f), (0, .88f))
                .Lathe(who.Trim, who.Trim, 12, .9f, (.28f, .285f), (.338f, .28f), (.342f, .33f), (.30f, .345f));
        else
            body.Lathe(
                who.Top * .82f, who.Top * 1.08f, 12, .86f, (0, .38f), (.2f, .37f), (.262f, .39f), (.258f, .45f), (.23f, .58f), (.215f, .72f), (.16f, .82f),
                (.08f, .87f), (0, .88f))
                .Lathe(who.Trim, who.Trim, 12, .86f, (.2f, .365f), (.268f, .37f), (.272f, .41f), (.2f, .42f));
        // Belt and buckle must agree: the belt's radius of .25 flattened by .88 gives a depth of
        // .22, and the buckle is centred at z = .222, so it stands out in front.
        body.Lathe(Ink.WoodDark, Ink.WoodDark * 1.2f, 12, .88f, (.2f, .55f), (.25f, .555f), (.248f, .605f), (.2f, .61f))
            .Box(0, .58f, .222f, .085f, .07f, .035f, Ink.Gold, .015f);
        // A roll of 38 degrees turns a level ring about the body into a strap across the chest.
        // The next At replaces that tilt and does not add to it, so the bag's place is given in
        // model space.
        if (Is(Style.Strap))
            body.At(0, .64f, 0, 0, 0, 38).Lathe(Ink.Wood, Ink.Wood, 12, .9f, (.2f, -.03f), (.262f, -.025f), (.262f, .025f), (.2f, .03f))
                .At(.25f, .47f, -.06f, 12, 0, 6).Box(0, 0, 0, .12f, .17f, .17f, Ink.Wood, .035f)
                .Box(.03f, .04f, 0, .1f, .1f, .185f, Ink.WoodPale, .03f).At(0, 0, 0);
        if (Is(Style.Scarf))
            body.Lathe(Ink.Red * .85f, Ink.Red * 1.1f, 11, .95f, (.1f, .78f), (.185f, .79f), (.205f, .83f), (.17f, .885f), (.09f, .89f))
                .Tube(Ink.Red, Ink.Red * .85f, 8, (new(-.08f, .82f, -.15f), .05f), (new(-.13f, .74f, -.25f), .062f), (new(-.17f, .6f, -.33f), .07f),
                    (new(-.19f, .52f, -.37f), .03f));
        else
            body.Lathe(who.Trim * .95f, who.Trim, 12, .95f, (.08f, .80f), (.15f, .81f), (.145f, .86f), (.08f, .87f));
        body.Socket("back", 0, .65f, -.24f);

        // The function reshapes a unit sphere before it is sized. The width grows by 7% around p.Y
        // = -.3, for the cheeks, and below -.5 it shrinks steadily, down to about .8 at the very
        // bottom, for the chin. Height and depth are left alone.
        var head = rig[Bone.Head];
        // A ball with round cheeks and a small chin.
        head.Ball(Head.X, Head.Y, Head.Z, Skull.X, Skull.Y, Skull.Z, who.Skin * .94f, who.Skin * 1.02f, 14, p =>
                p * new Vector3(1 + .07f * Exp(-8 * (p.Y + .3f) * (p.Y + .3f)) - (p.Y < -.5f ? (-.5f - p.Y) * .4f : 0), 1, 1))
            .Ball(0, Head.Y - .07f, Skull.Z + .005f, .026f, .022f, .026f, who.Skin * .93f, who.Skin, 6)
            .Socket("head", 0, Head.Y + Skull.Y, 0);
        // Face moves the head's placement about and ends at the origin. The ears and the hair
        // below give model positions and rely on that.
        Face(rig, who);
        foreach (int side in (int[])[-1, 1])
            head.Ball(side * .385f, Head.Y - .06f, -.01f, .05f, .075f, .055f, who.Skin * .92f, who.Skin, 8);
        Hair(head, who, Is);
        return rig;
    }

    private static void Face(Rig rig, Person who)
    {
        // The eyeballs go into the shape of their own bone, while brows, cheeks and mouth belong
        // to the head.
        Shape eyes = rig[Bone.Eyes], head = rig[Bone.Head];
        var mien = Mien.All[who.Face];
        // Puts the placement on the skin and turns it to face outwards, so that what follows can
        // be drawn flat around (0, 0, 0).
        void On(Shape shape, float around, float up, float reach = 1)
        {
            var p = OnHead(around, up, reach);
            shape.At(p.X, p.Y, p.Z, around * .9f, -up);
        }
        foreach (int side in (int[])[-1, 1])
        {
            On(eyes, side * 25, -5);
            // Only the height of the eye follows the expression: Surprised gives .082 * 1.25 =
            // .1025. The glints are not mirrored by side, so both eyes catch the light from the
            // same direction.
            eyes.Ball(0, 0, 0, .054f, .082f * mien.Eyes, .022f, Ink.Hex(0x5A3A3C), Ink.Dark, 8)
                .Ball(.016f, .034f, .018f, .02f, .025f, .009f, Vector3.One, null, 5)
                .Ball(-.018f, -.035f, .018f, .012f, .014f, .007f, Ink.Hex(0xC9A59A), null, 4);
            On(head, side * 26, 15, 1.01f);
            // The end at the nose is on the left of the right brow.
            head.Tube(
                who.Hair * .8f, who.Hair * .8f, 6, (new(-.05f, mien.Brow - .008f + side * mien.Frown, 0), .01f), (new(0, mien.Brow + .012f, .006f), .017f),
                (new(.05f, mien.Brow - .008f - side * mien.Frown, 0), .01f));
            On(head, side * 43, -21, .985f);
            head.Ball(0, 0, 0, .062f, .04f, .02f, Ink.Mix(who.Skin, Ink.Blush, .75f), null, 6);
        }
        On(head, 0, -24, .995f);
        // A smile of either sign widens the mouth, but its sign lifts or drops the corners.
        // Default, .014, gives a half width of .035 and corners at .0098; Sad, -.03, gives .041
        // and -.021. An open mouth is a plain oval, so there Smile changes only the width.
        float wide = .03f + Abs(mien.Smile) * .36f, corner = mien.Smile * .7f;
        if (mien.Open > 0)
            head.Ball(0, -.006f, 0, wide * .8f, mien.Open, .008f, Ink.Hex(0x7A2F33), Ink.Hex(0xB5524E), 8);
        else
            head.Tube(
                Ink.Hex(0x9C4A45), Ink.Hex(0x9C4A45), 6, (new(-wide, corner, 0), .007f), (new(0, -corner * .4f, .003f), .012f), (new(wide, corner, 0), .007f));
        head.At(0, 0, 0);
    }

    /// <summary>A lock of hair lies on the head from one place to another, thick first and then pointed.</summary>
    internal static void Lock(Shape s, Vector3 colour, float from, float fromUp, float to, float toUp, float thick, float lift = 1.04f)
    {
        // Both angles run in a straight line from start to end and do not wrap. A lock across the
        // nape must go from 170 to 190, since 170 to -170 would travel round by the face.
        var path = new (Vector3, float)[4];
        for (int i = 0; i < 4; i++)
        {
            float t = i / 3f;
            // The factors on thick are .6, .95, .76 and .14: a narrow root, the full body, then a
            // point. The 1.02 keeps the root above zero at t = 1. The lift grows by .05 towards
            // the tip, which stands off the head.
            path[i] = (OnHead(from + (to - from) * t, fromUp + (toUp - fromUp) * t, lift + .05f * t * t), thick * (i == 0 ? .6f : Sqrt(1.02f - t * t)));
        }
        s.Tube(colour * 1.12f, colour * .95f, 6, path);
    }

    private static void Hair(Shape head, Person who, Func<Style, bool> Is)
    {
        var hair = who.Hair;
        // The cap of hair dips under the skin along the hairline: high over the face, low at the nape.
        head.Ball(Head.X, Head.Y + .012f, Head.Z - .012f, Skull.X, Skull.Y, Skull.Z, hair * .82f, hair * 1.15f, 14, p =>
        {
            // Line is the height of the hairline on the unit sphere: .57 at the very front, -.05
            // at the sides and -.55 at the back. The cap goes from .9, hidden under the skin, to
            // 1.1 outside it, between .08 below that line and .12 above.
            float line = p.Z > 0 ? -.05f + p.Z * .62f : -.05f + p.Z * .5f;
            return p * (.9f + .2f * Math.Clamp((p.Y - line) * 5 + .4f, 0, 1));
        });
        if (Is(Style.Short) || Is(Style.Long))
            foreach (var (from, to, up, thick) in ((float, float, float, float)[])
                [(-12, -52, 8, .105f), (-4, -30, 13, .11f), (6, -6, 18, .115f), (14, 22, 15, .11f), (22, 48, 8, .1f)])
                Lock(head, head.Vary(hair), from, 66, to, up, thick);
        if (Is(Style.Short))
        {
            // Each lock starts at four fifths of its final angle, so the locks spread as they
            // fall: the one ending at 110 starts at 88.
            foreach (var (around, up) in ((float, float)[])[(70, 2), (-70, 2), (110, -18), (-110, -18), (145, -32), (-145, -32), (180, -36)])
                Lock(head, head.Vary(hair), around * .8f, 50, around, up, .12f);
            // A few tufts stand up: the silhouette from above.
            foreach (var (around, up, tall) in ((float, float, float)[])[
                (150, 62, 1.36f), (-140, 58, 1.32f), (60, 74, 1.3f), (-165, 80, 1.38f), (-70, 66, 1.25f),
            ])
                head.Tube(hair * 1.05f, hair * 1.2f, 7, (OnHead(around, up, .95f), .11f), (OnHead(around, up - 6, 1.15f), .085f),
                    (OnHead(around + 8, up - 16, tall), .015f));
        }
        if (Is(Style.Long))
        {
            foreach (int side in (int[])[-1, 1])
            {
                Lock(head, hair, side * 60, 40, side * 66, -48, .1f, 1.06f);
                Lock(head, hair * .95f, side * 88, 40, side * 96, -40, .13f, 1.03f);
            }
            // The angles go on past 180, up to 236 for the last lock, because Lock would take -124
            // the long way round.
            for (int i = -2; i <= 2; i++)
                Lock(head, head.Vary(hair * .95f), 180 + i * 26, 40, 180 + i * 28, -52, .15f, 1.02f);
            // A high ponytail with a ribbon.
            head.Tube(hair * 1.1f, hair * .9f, 10, (new(0, 1.42f, -.26f), .07f), (new(0, 1.5f, -.42f), .13f), (new(.02f, 1.38f, -.58f), .155f),
                (new(.05f, 1.14f, -.64f), .13f), (new(.09f, .92f, -.6f), .07f), (new(.12f, .8f, -.54f), .01f));
            foreach (int side in (int[])[-1, 1])
                head.Ball(side * .1f, 1.47f, -.33f, .095f, .07f, .045f, Ink.Teal * .9f, Ink.Teal * 1.2f, 8);
            head.Ball(0, 1.46f, -.33f, .05f, .05f, .05f, Ink.Teal, null, 7);
        }
        // The outer locks start and end higher than the middle one, along the jaw: i = 0 runs from
        // -24 up to -58, while i = 3 runs from -12 to -43 and leans inwards from 54 to 36.
        if (Is(Style.Beard))
            for (int i = -3; i <= 3; i++)
                Lock(head, head.Vary(hair), i * 18, -24 + Abs(i) * 4, i * 12, -58 + Abs(i) * 5, .09f, 1);
    }

    /// <summary>
    /// Draws in model space, so the head's placement must be at the origin. The cap uses the same
    /// trick as the one in Hair, but its edge falls to -.9 at the back and covers the neck.
    /// </summary>
    internal static void Hood(Shape head, Vector3 skin, Vector3 hair, Vector3 trim)
    {
        // Long ears come out of a hood sewn from leaves.
        foreach (int side in (int[])[-1, 1])
            head.Tube(skin, skin * 1.1f, 8, (new(side * .33f, 1.16f, 0), .08f), (new(side * .48f, 1.2f, -.03f), .095f),
                (new(side * .64f, 1.28f, -.09f), .06f), (new(side * .78f, 1.35f, -.16f), .008f))
                .Ball(side * .5f, 1.215f, .045f, .1f, .045f, .02f, Ink.Blush, null, 7);
        head.Ball(0, Head.Y + .02f, -.02f, Skull.X, Skull.Y, Skull.Z, hair, trim, 18, p =>
            p * (.9f + .22f * Math.Clamp((p.Y - (p.Z > 0 ? p.Z * .5f : p.Z * .9f)) * 5 + .4f, 0, 1)));
        for (int ring = 0; ring < 4; ring++)
            for (int i = 0; i < 9; i++)
            {
                // The two lower rings leave the face open: they cover 230 degrees, from 65 to 295,
                // which is -65. The upper two go all round in steps of 40. Odd rings shift by half
                // a step, and each tip hangs 8 degrees below the roots of the ring beneath, like
                // tiles.
                float around = 65 + (i + ring % 2 * .5f) * 230 / 8.5f, up = 8 + ring * 22;
                if (ring > 1)
                    around = (i + ring % 2 * .5f) * 40;
                Vector3 root = OnHead(around, up + 22, 1.12f), tip = OnHead(around, up - 8, 1.28f);
                head.Leaf(root, tip, .19f, Vector3.Normalize(root - Head), head.Vary(hair, .12f), head.Vary(trim, .12f));
            }
        head.Tube(trim, hair, 7, (OnHead(180, 80, 1.05f), .09f), (OnHead(180, 72, 1.4f), .05f), (OnHead(178, 50, 1.62f), .008f));
    }
}
