/*
 * Models a scarecrow, a snow shooter, a goose, an albatross, an empty coat and a pair of mittens
 * out of simple solids. Strays.All holds the builders as delegates, and Rig(id) runs them through
 * Kit.Rig, so a builder only has to return a finished Rig. Each one places joints and fills the
 * shapes of the bones it uses, in model coordinates with the ground near y 0 and the front towards
 * +z. At gives a shape a placement that holds for what is added next, until another At replaces
 * it, so placed parts end with At(0, 0, 0). Albatross alone takes a feeling, which Pompous turns
 * into measurements for the face.
 */
using System.Numerics;
using Tavro.Engine.Rendering;
using Tavro.Game;
using static System.MathF;
using static Tavro.Content.Models.Ink;

namespace Tavro.Content.Models;

/// <summary>Those that are hit for practice, and those that nobody dares to.</summary>
public static partial class Strays
{
    /// <summary>For practice. The only crow that it ever impressed has stayed.</summary>
    private static Rig Scarecrow()
    {
        var rig = new Rig();
        rig.Joints[Bone.Body] = V(0, .12f);
        rig.Joints[Bone.Head] = V(0, 1.14f);
        // The left leg's bone carries the crow, so its joint lies on top of the sleeve, at about
        // 1.0 for the arm plus .125 for the cloth, and not at a hip.
        rig.Joints[Bone.LegL] = V(-.62f, 1.12f);
        Vector3 shirt = Hex(0xC9573F), sack = Hex(0xD9B27A), straw = Hex(0xF0CB74);
        // The mound of soil hangs on the hips and not on the body, so it is not part of what moves
        // with the post.
        rig[Bone.Hips].Ball(0, .05f, 0, .34f, .14f, .3f, Soil * .85f, Hex(0xB07A52), 10);
        var s = rig[Bone.Body];
        // The .8 flattens the shirt from front to back. At the height of the target, y .76, the
        // radius is about .297, which puts the cloth at z .24. The discs of the target are set
        // around that depth, each reaching a little further forward than the last, so a change to
        // this profile has to move them too.
        s.Tube(Wood, WoodPale, 8, (V(0, .05f), .06f), (V(0, 1.2f), .055f)).Tube(Wood, WoodPale, 8, (V(-.72f, 1.0f), .045f), (V(.72f, 1.0f), .045f))
            .Lathe(shirt * .82f, shirt * 1.12f, 14, .8f, (.2f, .42f), (.32f, .46f), (.3f, .68f), (.29f, .92f), (.2f, 1.08f), (0, 1.12f))
            .Tube(shirt, shirt * 1.05f, 10, (V(-.6f, 1.0f), .1f), (V(-.58f, 1.0f), .125f), (V(0, 1.0f), .14f), (V(.58f, 1.0f), .125f), (V(.6f, 1.0f), .1f));
        // A target is painted on, and has been useful.
        s.Ball(0, .76f, .222f, .2f, .2f, .03f, Cream, Vector3.One, 14).Ball(0, .76f, .24f, .14f, .14f, .022f, Red, null, 12)
            .Ball(0, .76f, .256f, .08f, .08f, .016f, Cream, null, 10).Ball(0, .76f, .268f, .035f, .035f, .012f, Red, null, 7)
            .At(.21f, .6f, .2f, 24, 0, 12).Box(0, 0, 0, .14f, .13f, .025f, Teal, .012f).At(0, 0, 0);
        foreach (int side in (int[])[-1, 1])
            for (int i = 0; i < 7; i++)
            {
                // Seven steps of .9 radians make 6.3, almost exactly one full turn, so the straws
                // spread evenly around the cuff. Another count needs another step.
                float a = i * .9f;
                // The root at .57 lies inside the sleeve, which ends at .6, so no gap shows
                // between straw and cloth.
                s.Leaf(V(side * .57f, 1.0f), V(side * .84f, .98f + .12f * Sin(a), .12f * Cos(a)), .055f, V(0, 1, .3f), straw * .9f, Hex(0xFFE49C));
            }
        // Twelve steps of .52 radians close the circle as well. The roots start at y .46, just
        // above the hem at .42, and the tips lie further out, so the straw flares like a skirt.
        for (int i = 0; i < 12; i++)
            s.Leaf(V(.24f * Sin(i * .52f), .46f, .2f * Cos(i * .52f)), V(.34f * Sin(i * .52f), .26f, .28f * Cos(i * .52f)), .07f,
                V(Sin(i * .52f), .6f, Cos(i * .52f)), straw * .9f, Hex(0xFFE49C));
        var head = rig[Bone.Head];
        head.Ball(0, 1.35f, 0, .27f, .26f, .25f, sack * .9f, Hex(0xF2D6A4), 13)
            .Lathe(WoodDark, WoodDark, 10, 1, (.1f, 1.09f), (.14f, 1.1f), (.14f, 1.13f), (.1f, 1.14f));
        foreach (int side in (int[])[-1, 1])
            head.Ball(side * .17f, 1.28f, .195f, .05f, .032f, .025f, Blush, null, 6);
        rig.Joints[Bone.Eyes] = V(0, 1.38f, .23f);
        // Button gets no position, only a shape, a size and a colour, so it draws wherever At has
        // put the shape. At must therefore come before each button, and the placement must be
        // cleared after the second.
        rig[Bone.Eyes].At(-.1f, 1.385f, .225f, -16, -6);
        Button(rig[Bone.Eyes], .05f, Hex(0x4B3A4E));
        rig[Bone.Eyes].At(.1f, 1.385f, .225f, 16, -6);
        Button(rig[Bone.Eyes], .06f, Hex(0x3A7E7A));
        rig[Bone.Eyes].At(0, 0, 0);
        Mouth(head, 1.255f, .235f, .09f, .035f, .013f);
        // The stitches run from y 1.275 to 1.235, centred on the mouth at 1.255. If the mouth
        // moves, they have to move by the same amount.
        for (int i = -1; i <= 1; i++)
            head.Tube(Dark, Dark, 4, (V(i * .05f, 1.275f, .242f), .007f), (V(i * .05f, 1.235f, .238f), .007f));
        // A bucket against the blows.
        head.At(0, 1.5f, -.02f, 0, -6, 7)
            .Lathe(Hex(0x8FA0B4), Hex(0xDCE6EE), 14, 1, (.3f, -.04f), (.33f, -.05f), (.33f, -.02f), (.3f, 0), (.225f, .3f), (.23f, .33f), (0, .32f))
            .Ball(.12f, .2f, .2f, .07f, .06f, .03f, Hex(0x7A8A9E), null, 7).Socket("head", 0, .4f, 0).At(0, 0, 0);

        // The crow is modelled in place and not around its own origin: -.62 is its middle in x,
        // here as in the joint. To seat it elsewhere, change all of them together.
        var crow = rig[Bone.LegL];
        Vector3 black = Hex(0x3B3A55), blue = Hex(0x5F6490);
        crow.Ball(-.62f, 1.24f, 0, .095f, .1f, .14f, black, blue, 10).Ball(-.62f, 1.37f, .07f, .08f, .08f, .08f, black, blue, 9)
            .Tube(Gold * .9f, Gold, 6, (V(-.62f, 1.365f, .13f), .03f), (V(-.62f, 1.35f, .22f), .004f))
            .Leaf(V(-.62f, 1.25f, -.1f), V(-.62f, 1.22f, -.32f), .13f, Vector3.UnitY, black, blue);
        // The pupil reaches z .145 and the white only .14, so the pupil shows in front. The legs
        // end at y 1.05, inside the sleeve, which makes the crow stand on it without a gap.
        foreach (int side in (int[])[-1, 1])
            crow.Ball(-.62f + side * .055f, 1.395f, .12f, .024f, .026f, .02f, Vector3.One, null, 6)
                .Ball(-.62f + side * .06f, 1.395f, .137f, .011f, .014f, .008f, Dark, null, 5)
                .Tube(Gold, Gold, 4, (V(-.62f + side * .03f, 1.16f), .01f), (V(-.62f + side * .03f, 1.05f, .02f), .01f));
        // Bend gets both bones and the stretch of post between y .5 and .05, from the shirt down
        // to the mound. It comes last, when the shapes of both are filled.
        return rig.Bend(Bone.Body, Bone.Hips, V(0, .5f), V(0, .05f));
    }

    /// <summary>Somebody lost the carrot. It found a stovepipe, and a purpose.</summary>
    private static Rig SnowShooter()
    {
        var rig = new Rig();
        rig.Joints[Bone.Body] = V(0, .2f);
        rig.Joints[Bone.Head] = V(0, .66f);
        Vector3 shade = Hex(0xBFD6EC);
        // The function works on points of a unit ball, before they are stretched to size. Max cuts
        // off the underside at -.8, which gives .34 - .8 * .4 = .02, so the snow sits flat just
        // above the ground. The noise then scales each point a little, which makes the surface
        // uneven and shifts that floor slightly.
        rig[Bone.Body]
            .Ball(0, .34f, 0, .5f, .4f, .48f, shade, Vector3.One, 16,
                p => V(p.X, Max(p.Y, -.8f), p.Z) * (.96f + .08f * Noise.Smooth(p.X * 2 + 4, p.Z * 2 + p.Y)));
        // The belly recedes towards the top, so the upper button sits at z .455 and the lower one
        // at .49. A button at a new height needs a depth of its own.
        foreach (float y in (float[])[.3f, .5f])
            rig[Bone.Body].Ball(0, y, y > .4f ? .455f : .49f, .045f, .045f, .03f, Dark, Hex(0x6A5468), 7);
        // The hanging end follows the belly outwards, from z .24 to .42. Its last ring shrinks to
        // .02 within .03 of height and so closes the tube.
        rig[Bone.Body].Lathe(Teal * .85f, Hex(0x5CC2B4), 14, 1, (.28f, .62f), (.37f, .63f), (.38f, .7f), (.28f, .74f))
            .Tube(Teal, Hex(0x5CC2B4), 7, (V(.24f, .67f, .24f), .06f), (V(.34f, .5f, .36f), .07f), (V(.35f, .34f, .42f), .075f), (V(.35f, .31f, .42f), .02f));
        // The order of the sockets at the end of this shape matters. "head" is set while the
        // placement is still that of the hat, so its .5 counts from the hat at y 1.2. "mouth" is
        // set after the reset and is in model coordinates, at the end of the pipe.
        var head = rig[Bone.Head];
        head.Ball(0, .93f, 0, .34f, .32f, .33f, shade, Vector3.One, 14);
        // The path runs forward to z .685 and then back to .56 with a smaller radius, which gives
        // the pipe an inner wall. The dark ball at z .6 is slightly wider than that wall and
        // closes the bore.
        head.Tube(Hex(0x4D5568), Hex(0x8E9AB0), 12, (V(0, .92f, .24f), .1f), (V(0, .94f, .42f), .1f), (V(0, .97f, .6f), .1f), (V(0, .97f, .61f), .135f),
            (V(0, .985f, .68f), .14f), (V(0, .985f, .685f), .105f), (V(0, .975f, .56f), .085f))
            .Ball(0, .98f, .6f, .09f, .09f, .03f, Dark, null, 9)
                .Tube(Hex(0x39404F), Hex(0x39404F), 12, (V(0, .93f, .38f), .1f), (V(0, .931f, .385f), .115f), (V(0, .936f, .42f), .115f),
                    (V(0, .937f, .425f), .1f));
        // Eyes also sets the joint of the eyes, at (0, 1.04, .295), so it is not among the joints
        // above.
        Eyes(rig, 1.04f, .295f, .155f, .045f, 20, 16, 1.2f);
        // With a slant of .03 the inner ends lie at x .085 and y 1.12 and the outer ends at x .225
        // and y 1.18, so the brows fall towards the pipe.
        Brows(head, WoodDark, 1.15f, .275f, .155f, .07f, .03f, .02f);
        // Top hat, dented; the dent is where the snow goes in.
        head.At(0, 1.2f, -.04f, 0, -10, -5)
            .Lathe(Hex(0x2F2B40), Hex(0x565073), 16, 1, (0, -.01f), (.34f, -.03f), (.36f, 0), (.23f, .03f), (.22f, .2f), (.245f, .38f), (.2f, .39f),
                (.17f, .32f), (0, .31f))
            .Lathe(Red, Red, 16, 1, (.225f, .03f), (.236f, .03f), (.234f, .1f), (.22f, .1f))
            .Ball(0, .36f, 0, .17f, .1f, .17f, shade, Vector3.One, 9).Socket("head", 0, .5f, 0).At(0, 0, 0).Socket("mouth", 0, .98f, .7f);
        foreach (int side in (int[])[-1, 1])
        {
            // The figure looks along +z, so its own right is at negative x.
            Bone arm = side < 0 ? Bone.ArmR : Bone.ArmL;
            rig.Joints[arm] = V(side * .42f, .48f);
            // The twig starts at (.66, .64, .08), exactly halfway between the second and third
            // ring of the arm. If those rings move, it has to follow or it will hang in the air.
            rig[arm]
                .Tube(WoodDark, Wood, 6, (V(side * .4f, .47f), .03f), (V(side * .58f, .6f, .06f), .026f), (V(side * .74f, .68f, .1f), .018f),
                    (V(side * .84f, .78f, .1f), .004f))
                .Tube(Wood, Wood, 5, (V(side * .66f, .64f, .08f), .016f), (V(side * .8f, .63f, .16f), .003f));
        }
        return rig;
    }

    /// <summary>A goose. It cannot be reasoned with.</summary>
    private static Rig Goose()
    {
        var rig = new Rig();
        rig.Joints[Bone.Body] = V(0, .34f);
        rig.Joints[Bone.Head] = V(0, .56f, .24f);
        rig.Joints[Bone.Eyes] = V(0, 1.0f, .36f);
        Vector3 shade = Hex(0xD5DCE6), orange = Hex(0xF08A35);
        var s = rig[Bone.Body];
        // The function turns up the tail. In front of -.4 on the unit ball nothing changes. From
        // there the lift grows from zero, so no step shows, up to .6 * .5 = .3 at the very end, or
        // about .07 once stretched by .23.
        s.Ball(0, .46f, -.06f, .24f, .23f, .37f, shade, Vector3.One, 16, p => V(p.X, p.Y + (p.Z < -.4f ? (-.4f - p.Z) * .5f : 0), p.Z))
            .Tube(Vector3.One, Vector3.One, 10, (V(0, .44f, .16f), .16f), (V(0, .58f, .27f), .125f), (V(0, .72f, .3f), .088f), (V(0, .86f, .3f), .078f),
                (V(0, .98f, .31f), .08f), (V(0, 1.0f, .32f), .02f));
        // The ribbon was somebody's idea. He has apologised.
        s.Tube(Red, Hex(0xF0685A), 10, (V(0, .74f, .3f), .06f), (V(0, .74f, .3f), .098f), (V(0, .785f, .302f), .094f), (V(0, .785f, .302f), .06f));
        for (int i = -1; i <= 1; i++)
            s.Leaf(V(i * .05f, .58f, -.34f), V(i * .11f, .7f - Abs(i) * .04f, -.55f), .13f, V(0, 1, -.2f), shade, Vector3.One);
        var head = rig[Bone.Head];
        head.Ball(0, 1.02f, .35f, .108f, .105f, .13f, shade, Vector3.One, 11)
            .Tube(orange, Hex(0xFFB25E), 9, (V(0, 1.01f, .44f), .062f), (V(0, 1.0f, .54f), .058f), (V(0, .985f, .63f), .048f), (V(0, .98f, .645f), .012f))
            .Ball(0, 1.055f, .46f, .04f, .035f, .05f, orange, Hex(0xFFB25E), 7)
                .Tube(Hex(0xC96424), Hex(0xC96424), 4, (V(-.05f, .992f, .5f), .007f), (V(0, .975f, .655f), .007f), (V(.05f, .992f, .5f), .007f))
                .Socket("head", 0, 1.15f, .35f);
        foreach (int side in (int[])[-1, 1])
        {
            // Small eyes. It has made up its mind.
            rig[Bone.Eyes].Ball(side * .092f, 1.045f, .4f, .022f, .03f, .024f, Dark, null, 7)
                .Ball(side * .106f, 1.057f, .414f, .008f, .009f, .007f, Vector3.One, null, 5);
            // A ridge close above each eye, .015 lower at the beak than over the eye, which makes
            // the goose look cross.
            head.Tube(
                shade * .85f, shade * .85f, 5, (V(side * .075f, 1.085f, .46f), .01f), (V(side * .105f, 1.1f, .39f), .014f), (V(side * .1f, 1.1f, .33f), .006f));
            Bone wing = side < 0 ? Bone.ArmR : Bone.ArmL, leg = side < 0 ? Bone.LegR : Bone.LegL;
            (rig.Joints[wing], rig.Joints[leg]) = (V(side * .2f, .54f, .1f), V(side * .1f, .3f));
            rig[wing].Ball(side * .235f, .45f, -.07f, .055f, .19f, .3f, shade * .97f, Vector3.One, 11);
            // Each lower feather is also shorter: its tip lies at z -.46, then -.43, then -.4, so
            // the three are stepped.
            for (int i = 0; i < 3; i++)
                rig[wing].Leaf(
                    V(side * .25f, .52f - i * .06f, -.2f), V(side * .24f, .5f - i * .07f, -.46f + i * .03f), .1f, V(side, .4f, 0), shade, Vector3.One);
            // Folded away under the belly until they are needed.
            for (int i = 0; i < 5; i++)
                for (int face = -1; face <= 1; face += 2)
                    rig[wing]
                        .Leaf(V(side * .225f, .38f, .12f - i * .08f), V(side * .13f, .1f + Abs(i - 1.5f) * .03f, .1f - i * .115f), .13f, V(face * side, .2f, 0),
                            shade, Vector3.One);
            // Plate takes a flat outline in x and y. The pitch of 90 lays it on the ground with
            // its y pointing forwards, so the points at .14, .17 and .14 are the toes and those at
            // .12 the web between them. The yaw of 10 turns the toes outwards on either side.
            rig[leg].Tube(orange, orange, 6, (V(side * .1f, .3f), .03f), (V(side * .1f, .05f), .025f)).At(side * .1f, .025f, .02f, side * 10, 90)
                .Plate(.03f, orange, orange * .85f, new(0, -.05f), new(.1f, .14f), new(.03f, .12f), new(0, .17f), new(-.03f, .12f), new(-.1f, .14f))
                .At(0, 0, 0);
        }
        // The neck is modelled in the shape of the body but has to meet the head, so Bend gets
        // both bones and the stretch of neck from y .58 to .92. These points follow the axis of
        // the neck; if its path changes, change them as well.
        return rig.Bend(Bone.Body, Bone.Head, V(0, .58f, .24f), V(0, .92f, .3f));
    }

    /// <summary>
    /// Shared by all albatross rigs whatever they feel. Only the eye is given; the other features
    /// keep their defaults.
    /// </summary>
    private static readonly Features _sharp = new() { Eye = new(.044f, .062f) };

    /// <summary>He looks down at you along the beak, kindly.</summary>
    private static Mimic Pompous(TGC.UnitExpression feel)
    {
        var usual = Mimic.Usual[feel];
        // Each arm copies the usual face and replaces only what it names, so the shared entry
        // stays as it is and the rest follows any change to it. There is no arm for other values,
        // which would throw, so a new feeling has to be added here.
        return feel switch
        {
            TGC.UnitExpression.Default => usual with { Brows = .03f, Inner = .006f, Lid = .18f },
            TGC.UnitExpression.Think => usual with { Lid = .2f, Look = new(-.8f, .3f) },
            TGC.UnitExpression.Smile => usual with { Gaze = Gaze.Shut, Brows = .03f, Open = .012f },
            TGC.UnitExpression.Surprised => usual with { Size = 1.14f, Open = .05f },
            TGC.UnitExpression.Scared => usual with { Size = 1.1f, Open = .03f },
            TGC.UnitExpression.Angry => usual with { Open = .04f, Lid = .26f },
            TGC.UnitExpression.Laugh or TGC.UnitExpression.Sad => usual,
        };
    }

    /// <summary>A very large albatross in a very small cap. He carries the post and, where he lands, no blame.</summary>
    private static Rig Albatross(TGC.UnitExpression feel)
    {
        // The feeling goes into the geometry of beak, brows and eyes, so each feeling needs a rig
        // of its own. That is why this method also serves as WithFace in Strays.All.
        var face = Pompous(feel);
        var rig = new Rig();
        rig.Joints[Bone.Body] = V(0, .34f);
        rig.Joints[Bone.Head] = V(0, .8f, .12f);
        rig.Joints[Bone.Eyes] = V(0, 1.13f, .2f);
        Vector3 shade = Hex(0xD8DDE4), grey = Hex(0x5C6678), pale = Hex(0x8E9AAE), beak = Hex(0xF2B35A), blue = Hex(0x3D6FA8);
        var s = rig[Bone.Body];
        s.Lathe(shade, Vector3.One, 18, .92f, (0, .22f), (.2f, .24f), (.34f, .36f), (.37f, .52f), (.32f, .7f), (.21f, .86f), (.15f, .96f), (.1f, 1.02f));
        for (int i = -1; i <= 1; i++)
            s.Leaf(V(i * .07f, .42f, -.28f), V(i * .16f, .3f, -.56f), .18f, V(0, 1, -.3f), pale, grey);
        // The strap, and the bag that is sometimes on it.
        s.At(0, .56f, 0, 0, 0, 36).Lathe(Wood, WoodPale, 16, .94f, (.3f, -.035f), (.376f, -.03f), (.376f, .03f), (.3f, .035f)).At(.34f, .36f, .1f, 16)
            .Box(0, 0, 0, .15f, .26f, .3f, Wood, .04f).Box(.02f, .054f, 0, .14f, .16f, .315f, WoodPale, .03f).Box(.095f, .02f, 0, .02f, .06f, .07f, Gold, .01f)
            .At(0, 0, 0);
        var head = rig[Bone.Head];
        // Open lowers the under beak more the further a ring is from the hinge, which itself stays
        // at y 1.03. For Surprised, with .05, the rings drop by .045, .095 and .115, so the tip
        // goes from .975 to .86. The upper beak stays still.
        head.Ball(0, 1.12f, .06f, .235f, .22f, .23f, shade, Vector3.One, 14)
            .Tube(beak, Hex(0xFFD28A), 10, (V(0, 1.07f, .22f), .1f), (V(0, 1.06f, .36f), .085f), (V(0, 1.05f, .5f), .07f), (V(0, 1.03f, .58f), .062f),
                (V(0, .97f, .615f), .035f), (V(0, .94f, .61f), .005f))
            // The lower half hangs down as far as he is astonished.
            .Tube(Hex(0x8A3A38), beak * .92f, 8, (V(0, 1.03f, .2f), .07f), (V(0, 1.005f - face.Open * .9f, .34f), .062f),
                (V(0, .985f - face.Open * 1.9f, .48f), .044f), (V(0, .975f - face.Open * 2.3f, .545f), .006f))
            .Tube(Hex(0xC07E34), Hex(0xC07E34), 4, (V(-.08f, 1.035f, .3f), .007f), (V(-.062f, 1.025f, .5f), .007f))
                .Tube(Hex(0xC07E34), Hex(0xC07E34), 4, (V(.08f, 1.035f, .3f), .007f), (V(.062f, 1.025f, .5f), .007f))
            .At(.03f, 1.3f, .03f, 0, -6, -8).Lathe(blue * .9f, blue * 1.15f, 14, 1, (.1f, -.02f), (.15f, -.01f), (.165f, .06f), (.15f, .1f), (0, .115f))
                .Lathe(Gold, Gold, 14, 1, (.13f, -.02f), (.157f, -.015f), (.16f, .02f), (.13f, .022f))
                .Ball(0, -.005f, .15f, .12f, .014f, .08f, Dark, Hex(0x5A4658), 9).Ball(0, .055f, .16f, .03f, .025f, .012f, Gold, null, 6).At(0, 0, 0)
                .Socket("head", 0, 1.42f, .03f);
        rig.Joints[Bone.Eyes] = V(0, 1.16f, .2f);
        foreach (int side in (int[])[-1, 1])
        {
            // Eye chooses the roll and calls back for the placement, so the position and the
            // outward turn of 24 degrees stay in this method. The callback moves the same shape
            // that Eye gets, which is why it is reset after the loop.
            People.Eye(rig[Bone.Eyes], _sharp, Vector3.One * .97f, face, side, roll => rig[Bone.Eyes].At(side * .115f, 1.165f, .238f, side * 24, -8, roll));
            // Brows lifts both sides and Doubt only the one at positive x. By default the height
            // is 1.25 + .03 * .8 = 1.274, plus any doubt. Inner raises the end at the beak and
            // lowers the other by as much: .006 gives .006 inside and -.01 outside.
            head.At(side * .12f, 1.25f + face.Brows * .8f + (side > 0 ? face.Doubt : 0), .235f, side * 24, -18)
                .Tube(grey, grey, 6, (V(-side * .055f, face.Inner, 0), .014f), (V(0, .01f, .006f), .021f), (V(side * .06f, -.004f - face.Inner, -.004f), .009f))
                .At(0, 0, 0);
        }
        rig[Bone.Eyes].At(0, 0, 0);
        foreach (int side in (int[])[-1, 1])
        {
            Bone wing = side < 0 ? Bone.ArmR : Bone.ArmL, leg = side < 0 ? Bone.LegR : Bone.LegL;
            (rig.Joints[wing], rig.Joints[leg]) = (V(side * .27f, .74f, .02f), V(side * .13f, .28f));
            rig[wing].Ball(side * .37f, .5f, -.04f, .075f, .3f, .21f, grey, pale, 12);
            for (int i = 0; i < 4; i++)
                rig[wing]
                    .Leaf(V(side * .4f, .42f - i * .03f, .05f - i * .07f), V(side * (.42f + i * .01f), .12f + i * .02f, -.02f - i * .09f), .12f,
                        V(side, .3f, 0), grey, Hex(0x454D5E));
            rig[leg].Tube(beak, beak, 6, (V(side * .13f, .28f), .035f), (V(side * .13f, .05f), .03f)).At(side * .13f, .025f, .02f, side * 12, 90)
                .Plate(.03f, beak, beak * .85f, new(0, -.05f), new(.12f, .16f), new(.04f, .14f), new(0, .2f), new(-.04f, .14f), new(-.12f, .16f)).At(0, 0, 0);
        }
        // The body narrows into a neck that ends at y 1.02, inside the head. The stretch from .66
        // to 1.0 covers that neck, so it has to be adjusted along with the profile above.
        return rig.Bend(Bone.Body, Bone.Head, V(0, .66f, 0), V(0, 1.0f, .04f));
    }

    /// <summary>A long coat, a tall hat, a scarf, and nothing visible in between. One sleeve is empty. So is the other.</summary>
    private static Rig Stranger()
    {
        var rig = new Rig();
        rig.Joints[Bone.Body] = V(0, .1f);
        rig.Joints[Bone.Head] = V(0, 1.7f);
        Vector3 coat = Hex(0x4B4A66), light = Hex(0x7C7A9C);
        var s = rig[Bone.Body];
        // Depth is .8 of the radius here, and the seam down the front is laid out by that. At y
        // 1.4 the coat is about .295 wide, which gives z .236, and the seam runs at .24. A wider
        // coat would swallow it.
        s.Lathe(
            coat * .7f, light, 18, .8f, (.34f, .1f), (.46f, .04f), (.45f, .12f), (.36f, .6f),
            (.31f, 1.0f), (.33f, 1.3f), (.26f, 1.48f), (.12f, 1.56f), (0, 1.57f))
            .Tube(coat * .6f, coat * .7f, 6, (V(0, .08f, .375f), .014f), (V(0, .8f, .275f), .014f), (V(0, 1.4f, .24f), .014f))
                .Lathe(coat * .8f, light * .9f, 14, .85f, (.2f, 1.4f), (.3f, 1.42f), (.27f, 1.6f), (.2f, 1.62f))
            .Lathe(Red * .85f, Hex(0xF0685A), 14, .95f, (.14f, 1.5f), (.235f, 1.52f), (.25f, 1.6f), (.2f, 1.7f), (.12f, 1.7f))
                .Lathe(Dark, Dark, 14, .95f, (.125f, 1.699f), (0, 1.6f))      // nobody looks through his collar
                .Tube(Red, Red * .85f, 8, (V(.1f, 1.56f, .2f), .06f), (V(.18f, 1.36f, .3f), .075f), (V(.19f, 1.05f, .33f), .08f), (V(.2f, .86f, .35f), .07f),
                    (V(.2f, .85f, .35f), .02f));
        for (int i = 0; i < 4; i++)
            s.Ball(.07f, 1.24f - i * .2f, .262f + i * .024f, .028f, .028f, .02f, Gold, null, 6);
        // Whoever looks under the hat sees the inside of the hat.
        rig[Bone.Head].At(0, 1.93f, 0, 0, 6).Lathe(Dark, Hex(0x2C2836), 16, 1, (0, .02f), (.2f, .02f), (.36f, -.04f))
            .Lathe(Hex(0x34324A), Hex(0x5E5B80), 18, 1, (.35f, -.045f), (.4f, -.03f), (.38f, 0), (.235f, .04f), (.225f, .34f), (.25f, .6f), (0, .62f))
            .Lathe(Red, Red, 18, 1, (.22f, .04f), (.243f, .05f), (.238f, .13f), (.22f, .13f)).Socket("head", 0, .7f, 0).At(0, 0, 0);
        foreach (int side in (int[])[-1, 1])
        {
            Bone arm = side < 0 ? Bone.ArmR : Bone.ArmL;
            rig.Joints[arm] = V(side * .27f, 1.38f);
            // The last two rings turn inwards and back up, from y .695 to .8, with a smaller
            // radius. That gives the sleeve a lining, so one looks into an opening and not at a
            // closed end.
            rig[arm]
                .Tube(light, coat, 11, (V(side * .24f, 1.4f), .09f), (V(side * .36f, 1.24f), .12f), (V(side * .42f, .95f, .02f), .105f),
                    (V(side * .45f, .7f, .05f), .12f), (V(side * .45f, .695f, .05f), .1f), (V(side * .43f, .8f, .04f), .07f));
        }
        // No eyes are drawn, but their joint still gets a place, in the gap between the scarf,
        // which ends at 1.7, and the brim of the hat.
        rig.Joints[Bone.Eyes] = V(0, 1.72f);
        return rig;
    }

    /// <summary>Two red mittens, hand in hand on your fence.</summary>
    private static Rig Pair()
    {
        var rig = new Rig();
        rig.Joints[Bone.Body] = V(0, 0);
        Vector3 wool = Hex(0xB8333C), sun = Hex(0xF0776A), cuff = Hex(0xF6E8D2);
        // Each is an arm of the same body, and they lean on one another.
        foreach (int side in (int[])[-1, 1])
        {
            Bone bone = side < 0 ? Bone.ArmR : Bone.ArmL;
            rig.Joints[bone] = V(side * .2f, .02f);
            // Each mitten is modelled at full size around its own origin, in a shape that belongs
            // to no bone yet. All measures down to the Add are in that larger scale.
            var small = new Shape(side + 9);
            Knit(small, small, -side, wool, sun, cuff, rows: 12, sides: 20);
            foreach (int eye in (int[])[-1, 1])
            {
                small.At(eye * .14f, .86f, .28f, eye * 14, -8);
                Button(small, .085f, side < 0 ? Hex(0x3A5E7E) : Hex(0x4B3A4E));
            }
            // Mouth, cheeks and letter give their positions from the mitten's origin, so the
            // placement of the last eye has to be cleared first.
            small.At(0, 0, 0);
            Mouth(small, .66f, .3f, .1f, .05f, .018f);
            foreach (int cheek in (int[])[-1, 1])
                small.Ball(cheek * .25f, .72f, .225f, .06f, .04f, .03f, Hex(0xFFA08E), null, 6);
            // The letter is sewn on in solids: an upright and a foot make the L of the left
            // mitten; an upright, a bow and a leg tilted by 28 degrees make the R of the right
            // one.
            if (side > 0)
                small.Box(-.035f, .135f, .285f, .03f, .13f, .025f, Red * .8f, .008f).Box(.005f, .083f, .285f, .1f, .028f, .025f, Red * .8f, .008f);
            else
                small.Box(-.035f, .135f, .285f, .03f, .13f, .025f, Red * .8f, .008f).Ball(0, .165f, .285f, .05f, .04f, .018f, Red * .8f, null, 7)
                    .At(.02f, .1f, .285f, 0, 0, 28).Box(0, 0, 0, .028f, .09f, .025f, Red * .8f, .008f).At(0, 0, 0);
            // The scale is applied first and the shift after it, so .235 is in the units of the
            // finished rig. An eye at x .14 and y .86 ends up .064 from the middle of its mitten
            // and at y .396. In the other order the shift would shrink to about .108 and the
            // mittens would run into each other.
            rig[bone].Add(small, Matrix4x4.CreateScale(.46f) * Matrix4x4.CreateTranslation(side * .235f, 0, 0));
        }
        // The string that kept them together, all along.
        rig[Bone.Body]
            .Tube(cuff, cuff, 5,
                [.. Enumerable.Range(0, 9).Select(i => (V(-.3f + i * .075f, .02f + (i - 4) * (i - 4) * .005f, -.15f - .1f * Sin(i * PI / 8)), .011f))]);
        // The eyes themselves belong to the mittens on the arm bones. The joint lies midway
        // between the two, at the height the eyes have after scaling.
        rig.Joints[Bone.Eyes] = V(0, .4f);
        return rig;
    }
}
