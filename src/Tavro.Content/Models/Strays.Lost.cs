/*
 * Builds seven posable figures and one still prop out of simple solids. Each private builder fills
 * a Rig: it places joints, draws on the Shape of each bone through chained calls, adds named
 * sockets and returns the rig; Mossy starts from a finished figure instead of an empty one. Points
 * are given in the figure's own space, not relative to a joint: y is up, +z is the front, and the
 * left limbs lie at +x. At and Glow stay in force on a Shape until they are set again, so the
 * order of calls matters. SewSuitcase serves both the still suitcase and the living one.
 */
using System.Numerics;
using Tavro.Engine.Rendering;
using static System.MathF;
using static Tavro.Content.Models.Ink;

namespace Tavro.Content.Models;

/// <summary>The strays of the paths: what slips out of hands, pockets and shop signs.</summary>
public static partial class Strays
{
    /// <summary>The first letter of a shop sign. It lies in the air so that it can be read, and its larger bow is its head.</summary>
    private static Rig LetterB()
    {
        var rig = new Rig();
        // Where a builder places a joint itself, it does so before it draws on that bone. Both
        // joints here lie in the plane of the letter, at the same height as y below.
        rig.Joints[Bone.Body] = V(0, .3f);
        rig.Joints[Bone.Head] = V(0, .3f, .1f);
        var s = rig[Bone.Body];
        const float thick = .1f, y = .3f;
        // The stripes run in threes by index: 0 is gold, 1 is dark, 2 is the paler yellow, and
        // then again from 0.
        Vector3 gold = Hex(0xF8C23C), sun = Hex(0xFFDE6E);
        // Bees have stripes.
        void Stroke(Vector3[] path) => Striped(s, 10, i => i % 3 == 1 ? Hex(0x4A3340) : i % 3 == 0 ? gold : sun, [.. path.Select(p => (p, thick))]);
        // A bow leaves the stem at x -.2, runs through nine points of a half ellipse and comes
        // back to the stem. The sine carries x from wide - .26 out to wide and back; the cosine
        // carries z from one end to the other. With (-.42, -.02, .26) the middle point, i = 4, is
        // x .26, z -.22. Height stays at y throughout, which is what keeps the letter flat.
        Vector3[] Bow(float from, float to, float wide) =>
            [V(-.2f, y, from),
                .. Enumerable.Range(0, 9).Select(i => V(wide - .26f + .26f * Sin(i * PI / 8), y, (from + to) / 2 - (to - from) / 2 * Cos(i * PI / 8))),
                V(-.2f, y, to)];
        // The two bows meet at z -.02, so a change to one end must be made to the other as well.
        // The second is longer, .48 against .40, and reaches further out; eyes, mouth and feelers
        // sit at its end.
        Stroke(Bow(-.42f, -.02f, .26f));
        Stroke(Bow(-.02f, .46f, .34f));
        // The radius swells from .02 to .11 within the first .04 of length and shrinks the same
        // way at the far end, which rounds off the stem.
        s.Tube(gold, sun, 10, (V(-.22f, y, -.5f), .02f), (V(-.22f, y, -.49f), thick * .9f), (V(-.22f, y, -.46f), thick * 1.1f),
            (V(-.22f, y, .5f), thick * 1.1f), (V(-.22f, y, .53f), thick * .9f), (V(-.22f, y, .54f), .02f));
        // The screws it hung on, and a sting that was the third.
        s.Ball(-.22f, y + .1f, -.32f, .035f, .02f, .035f, Iron, Steel, 7).Ball(-.22f, y + .1f, .3f, .035f, .02f, .035f, Iron, Steel, 7)
            .Tube(Iron, Steel, 7, (V(0, y, -.5f), .045f), (V(0, y, -.58f), .04f), (V(0, y - .02f, -.74f), .004f));
        foreach (int side in (int[])[-1, 1])
        {
            s.Tube(Dark, Dark, 6, (V(side * .1f, y + .06f, .48f), .014f), (V(side * .16f, y + .2f, .6f), .013f), (V(side * .2f, y + .22f, .68f), .012f))
                .Ball(side * .2f, y + .23f, .69f, .035f, .035f, .035f, Dark, null, 7);
            // Side -1 is the figure's right, so it takes ArmR. The same rule holds in the other
            // builders; swapping it would make a pose move the wrong limb.
            Bone wing = side < 0 ? Bone.ArmR : Bone.ArmL;
            rig.Joints[wing] = V(side * .26f, y + .08f, -.04f);
            // A wing is two flattened balls, a large one and a smaller one behind it, each with
            // its own placement. The last At(0, 0, 0) returns the bone to plain figure space.
            rig[wing].At(side * .53f, y + .11f, -.08f, side * 18).Ball(0, 0, 0, .29f, .012f, .16f, Hex(0xD9EEF5), Hex(0xF6FDFF), 12)
                .At(side * .43f, y + .1f, -.25f, side * 46).Ball(0, 0, 0, .2f, .01f, .1f, Hex(0xC6E2EC), Hex(0xECF8FC), 10).At(0, 0, 0);
        }
        // The pitch of -42 degrees turns the eyes upward out of the flat letter. The pupils shift
        // with side, towards the nose, but the glint is at +.005 for both, so both eyes catch the
        // light on the same side. The placement of the last eye is still in force after the loop:
        // anything more drawn on this bone needs a new At first.
        rig.Joints[Bone.Eyes] = V(0, y + .1f, .44f);
        foreach (int side in (int[])[-1, 1])
            rig[Bone.Eyes].At(side * .105f, y + .1f, .43f, side * 10, -42).Ball(0, 0, 0, .1f, .115f, .06f, Vector3.One, null, 11)
                .Ball(side * -.02f, .01f, .045f, .055f, .07f, .025f, Dark, null, 9)
                .Ball(.005f, .04f, .068f, .02f, .022f, .01f, Vector3.One, null, 5);
        Mouth(s, y - .02f, .565f, .06f, .02f);
        s.Socket("head", 0, .55f, .2f);
        rig.EyesOnHead = 0;
        return rig;
    }

    /// <summary>An umbrella that was left in the wet until it grew. Closing it makes it angry, and so does being open.</summary>
    private static Rig Brolly()
    {
        var rig = new Rig { EyesOnHead = 0 };
        rig.Joints[Bone.Body] = V(0, .12f);
        rig.Joints[Bone.Head] = V(0, .98f, -.06f);
        Vector3 flesh = Hex(0xF1DFC0), red = Hex(0xC23B4E), redSun = Hex(0xEE6B62);
        var s = rig[Bone.Body];
        // The handle is the foot: the tube goes down from inside the body, turns forward near the
        // ground and hooks up at z .24. In the Lathe calls each pair is a radius and a height,
        // from the bottom up, and the .95 before them flattens the depth a little.
        s.Tube(Wood, WoodPale, 9, (V(0, .26f), .07f), (V(0, .1f), .065f), (V(0, .05f, .05f), .06f), (V(0, .045f, .16f), .06f), (V(0, .12f, .235f), .055f),
            (V(0, .17f, .24f), .05f), (V(0, .19f, .24f), .01f))
            .Lathe(flesh * .82f, flesh, 14, .95f, (0, .17f), (.18f, .18f), (.275f, .27f), (.285f, .42f), (.235f, .58f), (.15f, .74f), (.12f, .95f), (0, .96f))
            .Lathe(flesh * .85f, flesh * 1.05f, 14, 1, (.14f, .7f), (.285f, .65f), (.305f, .67f), (.14f, .78f));
        Eyes(rig, .46f, .245f, .12f, .058f, 18, 6);
        Brows(s, Hex(0x7A2A36), .575f, .235f, .12f, .07f, .04f, .026f);
        Mouth(s, .33f, .29f, .06f, -.026f, .018f);
        foreach (int side in (int[])[-1, 1])
            s.Ball(side * .2f, .36f, .21f, .05f, .03f, .03f, Blush, null, 6);

        // The cloth sags between eight ribs and ends in points.
        var top = rig[Bone.Head].At(0, .98f, -.06f, 0, -25);
        (float R, float Y, bool IsUnder)[] profile = [(0, -.1f, true), (.36f, -.13f, true), (.63f, -.3f, true), (.67f, -.31f, false), (.6f, -.19f, false),
            (.46f, -.06f, false), (.28f, .04f, false), (.1f, .09f, false), (0, .1f, false)];
        // The profile runs from the centre of the underside out to the rim and back over the top
        // to the centre, so one skin makes both faces of the cloth. Its order must be kept. Both
        // ends have radius 0, which closes the skin there. On the upper face the colour goes by
        // height: the rim at -.31 gives 0, the crown at .1 gives .98, almost the full light red.
        top.Skin(profile.Length, 32, (r, a) =>
        {
            // The cosine of 4a is 1 in size at eight angles, the ribs, and 0 halfway between them.
            // Away from a rib the cloth draws in and changes height, more so further out: the two
            // height terms cancel at far = .7, so it sags inside that ring and lifts outside it.
            // At the rim, midway between ribs, the reach drops from .67 to .57 and the height goes
            // from -.31 to -.295. The .67 is the widest radius in the profile; if that changes,
            // this must follow.
            float rib = Abs(Cos(a * 4)), far = profile[r].R / .67f, reach = profile[r].R * (1 - (1 - rib) * .15f * far * far);
            return V(reach * Sin(a), profile[r].Y - (1 - rib) * .035f * far + (1 - rib) * .05f * far * far, reach * Cos(a));
        }, r => profile[r].IsUnder ? Hex(0x8A2C40) : Mix(red, redSun, (profile[r].Y + .31f) * 2.4f));
        for (int i = 0; i < 8; i++)
        {
            // Steps of an eighth turn hit exactly the angles where the cloth has its full reach.
            // The heights in the tube are the profile's plus about .01, so the ribs lie on the
            // cloth; a new profile needs new numbers here and for the gold tips.
            float a = i * PI / 4;
            Vector3 P(float reach, float y) => V(reach * Sin(a), y, reach * Cos(a));
            top.Tube(Hex(0x8A2C40), Hex(0x8A2C40), 5, (P(.04f, .105f), .012f), (P(.28f, .05f), .014f), (P(.47f, -.055f), .014f), (P(.67f, -.3f), .012f))
                .Ball(.69f * Sin(a), -.32f, .69f * Cos(a), .026f, .026f, .026f, Gold, null, 6);
        }
        // Each spot has an angle, a distance from the centre and a size. Its height comes from a
        // parabola that roughly follows the dome: .25 out gives .036, .47 out gives -.087. A spot
        // moved much beyond that range would leave the cloth.
        foreach (var (around, reach, size) in ((float, float, float)[])[(.4f, .3f, .085f), (1.25f, .43f, .07f), (2.0f, .25f, .07f), (2.75f, .45f, .085f),
            (3.55f, .27f, .075f), (4.3f, .44f, .065f), (5.1f, .3f, .09f), (5.9f, .47f, .07f)])
            top.At(0, .98f, -.06f, 0, -25)
                .Ball(reach * Sin(around), .085f - reach * reach * .78f, reach * Cos(around), size, size * .5f, size, Hex(0xFFE9CF), Cream, 8);
        // The spike and the socket are still in the tilted space of the canopy, so whatever sits
        // on the socket leans back with it. Only then is the placement cleared.
        top.Tube(Iron, Steel, 7, (V(0, .08f), .04f), (V(0, .13f), .035f), (V(0, .3f), .018f), (V(0, .31f), .004f)).Socket("head", 0, .35f, 0).At(0, 0, 0);
        return rig;
    }

    /// <summary>An opera glove that has seen too many operas. Its fingers are its wings, and the long arm trails behind like a cape.</summary>
    private static Rig Cuffy()
    {
        var rig = new Rig { EyesOnHead = 0 };
        Vector3 satin = Hex(0x4A2E63), shine = Hex(0x9A6BC4), lining = Hex(0xC93A4E);
        rig.Joints[Bone.Body] = V(0, .45f);
        // The glove has no legs, so LegL carries the trailing arm, and its joint sits at the back
        // of the hand. A pose that moves the left leg swings the cape.
        rig.Joints[Bone.LegL] = V(0, .4f, -.14f);
        rig.Joints[Bone.Head] = V(0, .55f, 0);
        var s = rig[Bone.Body];
        s.Ball(0, .45f, .02f, .25f, .23f, .22f, satin, shine, 14);
        // The middle finger stands up like a crest.
        s.Tube(
            satin, shine, 9, (V(0, .58f, .02f), .1f), (V(0, .74f, -.02f), .085f),
            (V(0, .9f, -.1f), .075f), (V(0, .97f, -.15f), .055f), (V(0, .99f, -.17f), .01f));
        foreach (int side in (int[])[-1, 1])
        {
            s.Leaf(V(side * .045f - .024f, .375f, .225f), V(side * .045f, .27f, .25f), .05f, V(0, 0, 1), Vector3.One, Vector3.One, .15f);
            Bone wing = side < 0 ? Bone.ArmR : Bone.ArmL;
            rig.Joints[wing] = V(side * .18f, .5f, 0);
            var w = rig[wing];
            // Two fingers with the stretched cloth between them.
            w.Tube(satin, shine, 8, (V(side * .14f, .5f, .05f), .08f), (V(side * .38f, .54f, .12f), .078f), (V(side * .64f, .53f, .13f), .07f),
                (V(side * .82f, .49f, .08f), .055f), (V(side * .86f, .48f, .065f), .01f))
                .Tube(satin, shine * .95f, 8, (V(side * .14f, .49f, -.06f), .075f), (V(side * .34f, .52f, -.2f), .072f), (V(side * .52f, .5f, -.36f), .062f),
                    (V(side * .6f, .47f, -.47f), .048f), (V(side * .61f, .465f, -.495f), .01f))
                .At(0, .515f, 0, 0, 90)
                    .Plate(.03f, lining, lining * .8f, new(side * .1f, .05f), new(side * .45f, .12f), new(side * .8f, .07f), new(side * .62f, -.1f),
                        new(side * .6f, -.44f), new(side * .34f, -.2f), new(side * .1f, -.08f))
                    .At(0, 0, 0);
            w.Ball(side * .5f, .612f, .125f, .03f, .022f, .03f, Cream, Vector3.One, 6);
        }
        rig.Joints[Bone.Eyes] = V(0, .49f, .2f);
        // Glow applies to what is drawn while it is set, so both the yellow of the eyes and the
        // pupils get it. It goes back to 0 after the loop.
        rig[Bone.Eyes].Glow = .5f;
        foreach (int side in (int[])[-1, 1])
            rig[Bone.Eyes].At(side * .1f, .5f, .205f, side * 20, -12, side * -14).Ball(0, 0, 0, .07f, .058f, .035f, Hex(0xFFE27A), Hex(0xFFF3B8), 9)
                .Ball(-side * .012f, -.004f, .026f, .022f, .042f, .014f, Dark, null, 7);
        rig[Bone.Eyes].Glow = 0;
        Brows(s, Hex(0x2E1B40), .575f, .21f, .1f, .07f, .034f, .022f);
        Mouth(s, .385f, .232f, .085f, .022f, .014f);

        // The arm of the glove, open at its end; it bends where it leaves the hand.
        rig[Bone.LegL]
            .Tube(shine * .9f, satin, 12, (V(0, .45f, -.08f), .16f), (V(0, .4f, -.26f), .135f), (V(0, .34f, -.46f), .14f), (V(0, .27f, -.68f), .165f),
                (V(0, .2f, -.88f), .2f), (V(0, .195f, -.89f), .17f), (V(0, .24f, -.74f), .13f))
            .Tube(lining, lining, 12, (V(0, .2f, -.885f), .206f), (V(0, .19f, -.915f), .212f), (V(0, .185f, -.92f), .18f), (V(0, .235f, -.76f), .1f));
        // Three buttons along the top of the arm, at heights .535, .48 and .417. The first two are
        // the arm's centre height plus its radius at that place, as in .4 + .135, so they sit half
        // sunk in the cloth; the last gets .008 less.
        for (int i = 0; i < 3; i++)
            rig[Bone.LegL].Ball(0, .535f - i * .055f - (i == 2 ? .008f : 0), -.27f - i * .19f, .03f, .022f, .03f, Cream, Vector3.One, 6);
        s.Socket("head", 0, .95f, 0);
        // Bend comes last, when the arm, its lining and its buttons have all been drawn. It ties
        // LegL to Body between two points on the arm, z -.5 and z -.1, the latter close to the
        // joint.
        return rig.Bend(Bone.LegL, Bone.Body, V(0, .34f, -.5f), V(0, .44f, -.1f));
    }

    /// <summary>A garden gnome gone to seed. The paint has faded, the moss has not.</summary>
    private static Rig Mossy()
    {
        // Make returns a complete figure with its joints and limbs, so the rest only adds to bones
        // that already have something on them. The numbers below are fitted to that figure.
        var rig = Figures.Make(new(Hex(0xD9BE9C), Hex(0xE3E8CF), Hex(0x5F8C9E), Hex(0x87A050), Hex(0x6B6152), Hex(0x5A4A3C), Style.Beard)
            { Face = Game.TGC.UnitExpression.Angry });
        var head = rig[Bone.Head];
        Vector3 faded = Hex(0xB14A3C), pale = Hex(0xE0806A);
        // The nose is placed in figure space, the hat after At in its own: height 0 is the brim,
        // .93 the point, leaning back 13 degrees. The second Lathe lays a ring of moss around the
        // brim.
        head.Ball(0, 1.11f, .4f, .07f, .062f, .07f, Hex(0xD98A6C), Hex(0xE9A688), 9)
            .At(0, 1.34f, -.03f, 0, -13, 4)
                .Lathe(faded, pale, 16, 1, (.3f, -.04f), (.47f, -.06f), (.49f, -.02f), (.45f, .03f), (.36f, .1f), (.3f, .26f), (.23f, .46f), (.15f, .66f),
                    (.08f, .84f), (0, .93f))
            .Lathe(Leaf, Hex(0x9CB84E), 16, 1, (.4f, .02f), (.475f, .02f), (.455f, .075f), (.36f, .1f));
        // The hat's placement still holds, so these tufts and the mushrooms are measured from the
        // brim and tilt with it. Clearing it earlier would drop them to the ground.
        head.Foliage(V(-.2f, .3f, .06f), .15f, Leaf, Hex(0xA9C85A), 22, .1f).Foliage(V(.08f, .62f, .06f), .1f, Leaf, Hex(0xA9C85A), 14, .08f)
            .Foliage(V(.27f, .13f, -.14f), .15f, Leaf, Hex(0xA9C85A), 18, .1f);
        // A chip out of the point, and two mushrooms that have moved in.
        foreach (var (x, y, z, size) in ((float, float, float, float)[])[(.27f, .18f, .2f, .09f), (.33f, .12f, .1f, .06f)])
            head.Tube(Cream, Cream, 6, (V(x, y, z), size * .3f), (V(x + .03f, y + size * 1.2f, z + .02f), size * .26f))
                .Ball(x + .035f, y + size * 1.3f, z + .02f, size, size * .6f, size, Hex(0xD9A441), Hex(0xF4CB6A), 8);
        head.At(0, 0, 0);
        rig[Bone.Body].Foliage(V(-.2f, .72f, -.08f), .13f, Leaf, Hex(0xA9C85A), 14, .1f);
        // His arrow was a plant label: "Begonia".
        rig[Bone.ArmR].At(-.33f, .46f, .09f).Tube(WoodPale, Wood, 6, (V(0, .34f), .018f), (V(0, -.42f), .018f))
            .Plate(.03f, Cream, Cream * .9f, new(-.075f, -.36f), new(.075f, -.36f), new(.075f, -.5f), new(0, -.62f), new(-.075f, -.5f))
            .Plate(.02f, Red, Red, new(0, .2f), new(.07f, .26f), new(.07f, .4f), new(0, .34f), new(-.07f, .4f), new(-.07f, .26f)).At(0, 0, 0);
        return rig;
    }

    /// <summary>A helmet; something moved in. Nobody has seen more of it than two eyes and its socks, which do not match.</summary>
    private static Rig Helmet()
    {
        var rig = new Rig();
        rig.Joints[Bone.Body] = V(0, .3f, -.25f);
        rig.Joints[Bone.Head] = V(0, .22f, .1f);
        Vector3 steel = Hex(0x77839A), shine = Hex(0xD3DEEA);
        var s = rig[Bone.Body];
        // The profile starts at the middle of the underside, goes down to the rim at .2 and then
        // up the outside to the crown. The underside is thus a shallow hollow that hides the tops
        // of the socks. The 1.1 stretches the depth, so the shell is longer than it is wide.
        s.Lathe(steel * .75f, shine, 20, 1.1f, (0, .34f), (.42f, .28f), (.56f, .2f), (.58f, .24f), (.55f, .34f), (.53f, .5f), (.46f, .68f), (.32f, .82f),
            (.14f, .89f), (0, .9f))
            .Lathe(Gold * .85f, Gold * 1.05f, 20, 1.1f, (.53f, .2f), (.615f, .19f), (.625f, .245f), (.545f, .28f));
        // The dark it looks out of, and the bar in front of its nose.
        s.Ball(0, .37f, .5f, .36f, .13f, .13f, Hex(0x2B2430), Dark, 12)
            .Tube(Gold * .9f, Gold * 1.1f, 8, (V(0, .2f, .66f), .04f), (V(0, .36f, .665f), .045f), (V(0, .56f, .6f), .045f), (V(0, .72f, .47f), .03f));
        for (int i = 0; i < 9; i++)
        {
            // Nine rivets with eight gaps, from .75 to a full turn less .75, leave 1.5 radians
            // free around the front, where the eyes look out. The .625 is about .57 times the
            // shell's stretch of 1.1, so the ring follows the shell.
            float a = .75f + i * (Tau - 1.5f) / 8;
            s.Ball(.57f * Sin(a), .31f, .625f * Cos(a), .03f, .03f, .03f, Gold, Hex(0xFFE49A), 6);
        }
        // The brush, from the brow to the nape.
        s.Tube(
            Gold * .9f, Gold, 7, (V(0, .72f, .47f), .03f), (V(0, .88f, .22f), .04f),
            (V(0, .93f, 0), .045f), (V(0, .86f, -.3f), .04f), (V(0, .64f, -.53f), .03f));
        for (int i = 0; i < 13; i++)
        {
            // Thirteen tufts in steps of 12.5 degrees go from -64 at the brow, where z is .52,
            // over the crown to 86 at the nape. The sine makes the length wave between .21 and
            // .31, once every eight tufts.
            float a = (-64 + i * 12.5f) * PI / 180, tall = .26f + .05f * Sin(i * .25f * PI);
            // The -.25 combs each tuft backwards. The direction is not brought to length 1, so
            // changing that number also changes how long the tufts are.
            Vector3 root = V(0, .42f + .5f * Cos(a), -.58f * Sin(a)), way = V(0, Cos(a), -Sin(a) * 1.05f - .25f);
            s.Tube(s.Vary(Hex(0xB92F3A)), s.Vary(Hex(0xF06A56), .1f), 6, (root, .055f), (root + way * tall * .6f, .085f), (root + way * tall * 1.05f, .07f),
                (root + way * tall * 1.15f, .01f));
        }
        s.Socket("head", 0, 1.2f, 0);

        // Two eyes on stalks.
        var head = rig[Bone.Head];
        rig.Joints[Bone.Eyes] = V(0, .42f, .68f);
        foreach (int side in (int[])[-1, 1])
        {
            // The stalks belong to the head and the eyeballs to the Eyes bone, whose joint lies
            // near the stalk ends. The eyes can therefore move by themselves without leaving their
            // stalks.
            head.Tube(
                Hex(0xE08A5C), Hex(0xF2AE7C), 8, (V(side * .1f, .3f, .34f), .05f), (V(side * .15f, .36f, .56f), .045f), (V(side * .16f, .42f, .66f), .04f));
            rig[Bone.Eyes].Ball(side * .16f, .46f, .69f, .095f, .1f, .09f, Vector3.One, null, 11)
                .Ball(side * .15f, .465f, .765f, .048f, .058f, .028f, Dark, null, 8)
                .Ball(side * .15f + .018f, .49f, .788f, .016f, .018f, .01f, Vector3.One, null, 5);
            Bone claw = side < 0 ? Bone.ArmR : Bone.ArmL, foot = side < 0 ? Bone.LegR : Bone.LegL;
            (rig.Joints[claw], rig.Joints[foot]) = (V(side * .42f, .24f, .3f), V(side * .26f, .26f, 0));
            // Colour and stripe are both chosen by side, teal with cream on the right and yellow
            // with red on the left.
            Vector3 sock = side < 0 ? Hex(0x3FA39B) : Hex(0xF2C14E), stripe = side < 0 ? Cream : Red;
            rig[foot]
                .Tube(sock, sock, 9, (V(side * .26f, .34f, -.02f), .1f), (V(side * .28f, .13f, 0), .105f), (V(side * .3f, .09f, .08f), .11f),
                    (V(side * .31f, .085f, .22f), .105f), (V(side * .31f, .08f, .28f), .03f))
                .Ball(side * .31f, .088f, .19f, .116f, .108f, .05f, stripe, null, 9).Ball(side * .27f, .2f, -.01f, .113f, .035f, .113f, stripe, null, 9);
            // Two tubes form the pincer. Their tips bend towards each other, from .49 to .53 and
            // from .65 to .58, so it looks half closed.
            rig[claw].Tube(Hex(0xD9774E), Hex(0xF2AE7C), 8, (V(side * .4f, .22f, .3f), .06f), (V(side * .54f, .2f, .5f), .055f))
                .Ball(side * .56f, .2f, .62f, .115f, .09f, .14f, Hex(0xD9774E), Hex(0xF7BE90), 9)
                .Tube(
                    Hex(0xE08A5C), Hex(0xF7BE90), 7, (V(side * .5f, .22f, .7f), .05f), (V(side * .49f, .23f, .8f), .035f), (V(side * .53f, .23f, .86f), .005f))
                .Tube(
                    Hex(0xE08A5C), Hex(0xF7BE90), 7, (V(side * .62f, .2f, .7f), .055f), (V(side * .65f, .2f, .81f), .04f), (V(side * .58f, .21f, .88f), .005f));
        }
        return rig;
    }

    /// <summary>A night light that is afraid of the dark. It has brought a night light.</summary>
    private static Rig NightLight()
    {
        var rig = new Rig { EyesOnHead = 0 };
        rig.Joints[Bone.Body] = V(0, .28f);
        rig.Joints[Bone.Head] = V(0, .86f);
        Vector3 brass = Hex(0xB57B2E), shine = Hex(0xF4C65A);
        var s = rig[Bone.Body];
        s.Lathe(brass * .8f, shine, 14, 1, (0, .22f), (.26f, .22f), (.33f, .26f), (.32f, .33f), (.25f, .37f));
        // Only the glass is drawn with this glow. If it were not set back, the cage, the rings
        // under the eyes and the mouth would shine too, as they are drawn on the same bone.
        s.Glow = .85f;
        s.Lathe(Hex(0xFF9E42), Hex(0xFFE79A), 14, 1, (.2f, .35f), (.27f, .4f), (.3f, .55f), (.27f, .72f), (.19f, .8f));
        s.Glow = 0;
        for (int i = 0; i < 4; i++)
        {
            // The quarter turns start at 45 degrees, so no bar crosses the face. At its widest a
            // bar stands .33 out and the glass .3, which keeps them just apart.
            float a = PI / 4 + i * PI / 2;
            s.Tube(brass, shine, 6, (V(.27f * Sin(a), .34f, .27f * Cos(a)), .022f), (V(.33f * Sin(a), .56f, .33f * Cos(a)), .022f),
                (V(.22f * Sin(a), .81f, .22f * Cos(a)), .022f));
        }
        // Wide awake, with rings under its eyes.
        rig.Joints[Bone.Eyes] = V(0, .59f, .27f);
        foreach (int side in (int[])[-1, 1])
        {
            s.Ball(side * .105f, .565f, .272f, .088f, .105f, .022f, Hex(0xD98A3A), null, 9);
            rig[Bone.Eyes].At(side * .105f, .59f, .285f, side * 12, -6).Ball(0, 0, 0, .08f, .098f, .03f, Vector3.One, null, 10)
                .Ball(-side * .018f, -.005f, .025f, .032f, .04f, .012f, Dark, null, 7);
        }
        rig[Bone.Eyes].At(0, 0, 0);
        s.Tube(Hex(0x8A3F2C), Hex(0x8A3F2C), 6, (V(-.075f, .445f, .288f), .01f), (V(-.035f, .46f, .3f), .014f), (V(0, .442f, .302f), .014f),
            (V(.035f, .46f, .3f), .014f), (V(.075f, .445f, .288f), .01f));

        var head = rig[Bone.Head];
        // The lid starts at .78, below the top of the glass at .8, so the two overlap and no gap
        // shows between the bones.
        head.Lathe(brass * .85f, shine, 14, 1, (0, .79f), (.25f, .78f), (.3f, .81f), (.23f, .87f), (.16f, .93f));
        // Its cap hangs down behind.
        Vector3 blue = Hex(0x4F74B5), light = Hex(0xA9C6EA);
        // The cap starts at .88 inside the white band drawn next, which covers the seam, and
        // narrows to .04 just above the bobble.
        Striped(head, 12, i => i % 2 == 0 ? blue : light, (V(0, .88f), .24f), (V(0, .98f, -.01f), .235f), (V(.01f, 1.08f, -.06f), .2f),
            (V(.03f, 1.14f, -.17f), .165f), (V(.06f, 1.12f, -.3f), .13f), (V(.1f, 1.02f, -.41f), .1f), (V(.13f, .9f, -.46f), .07f),
            (V(.145f, .82f, -.47f), .04f));
        head.Lathe(Cream * .95f, Vector3.One, 14, 1, (.2f, .86f), (.285f, .87f), (.29f, .93f), (.2f, .95f))
            .Ball(.145f, .78f, -.48f, .075f, .075f, .075f, Cream, Vector3.One, 8).Socket("head", 0, 1.2f, 0);

        foreach (int side in (int[])[-1, 1])
        {
            Bone arm = side < 0 ? Bone.ArmR : Bone.ArmL, leg = side < 0 ? Bone.LegR : Bone.LegL;
            (rig.Joints[arm], rig.Joints[leg]) = (V(side * .31f, .52f), V(side * .13f, .26f));
            rig[arm].Tube(brass, shine, 7, (V(side * .29f, .53f), .032f), (V(side * .4f, .42f, .08f), .03f), (V(side * .34f, .34f, .24f), .028f))
                .Ball(side * .33f, .34f, .28f, .062f, .058f, .062f, Cream, Vector3.One, 8)
                .Socket(side < 0 ? "hand.R" : "hand.L", side * .33f, .34f, .3f);
            rig[leg].Tube(brass, brass, 7, (V(side * .13f, .27f), .034f), (V(side * .14f, .1f), .03f))
                .Ball(side * .145f, .055f, .05f, .08f, .06f, .13f, Hex(0x4F74B5), Hex(0x86A8DC), 9)
                .Ball(side * .145f, .11f, .12f, .032f, .03f, .032f, Cream, null, 6);
        }
        // A candle in a cup, held tight.
        var cup = rig[Bone.ArmR].At(-.3f, .36f, .34f).Lathe(Hex(0xD9E2EA), Vector3.One, 10, 1, (0, 0), (.09f, .01f), (.1f, .04f), (.05f, .05f))
            .Lathe(Cream, Cream, 9, 1, (.045f, .04f), (.045f, .17f), (0, .18f));
        // The cup variable is the right arm's own shape, not a new one, so this glow is set on the
        // arm. The wax is already drawn and stays dull; only the flame gets it. The socket is at
        // .25, inside the flame, and is set before the placement is cleared.
        cup.Glow = 1;
        cup.Lathe(Hex(0xFF9A3C), Hex(0xFFF0A8), 8, 1, (0, .18f), (.035f, .22f), (.025f, .27f), (0, .35f)).Socket("flame", 0, .25f, 0).At(0, 0, 0);
        cup.Glow = 0;
        return rig;
    }

    /// <summary>It stands there, shut, and nobody would think anything of it.</summary>
    public static Shape SleepingSuitcase()
    {
        var s = new Shape(637);
        // Passing the same shape twice sews case and lid into one piece, so this one cannot open.
        // The label added afterwards is at z .37, on the front face at .36.
        SewSuitcase(s, s);
        return s.At(0, .53f, .37f).Box(0, 0, 0, .42f, .17f, .02f, Cream, .01f).Box(0, .035f, .012f, .32f, .03f, .01f, Dark, .004f)
            .Box(0, -.035f, .012f, .24f, .03f, .01f, Red, .004f).At(0, 0, 0);
    }

    /// <summary>Leather, corners, and where it has been.</summary>
    private static void SewSuitcase(Shape s, Shape lid)
    {
        Vector3 leather = Hex(0xA8562F), dark = Hex(0x6B3322);
        // Box takes a centre and full sizes. The case goes from .08 to .42 and the lid from .42 to
        // .64, so they meet without a gap. The smaller red boxes poke a little past that seam on
        // both sides and become the lining when the lid lifts.
        s.Box(0, .25f, 0, 1.12f, .34f, .72f, leather, .07f).Box(0, .4f, 0, 1.0f, .05f, .6f, Hex(0x8E3448), .02f);
        lid.Box(0, .53f, 0, 1.12f, .22f, .72f, leather * 1.06f, .075f).Box(0, .435f, 0, 1.0f, .05f, .6f, Hex(0x6E2438), .02f);
        foreach (int side in (int[])[-1, 1])
        {
            s.Box(side * .3f, .25f, 0, .12f, .36f, .75f, dark, .03f);
            lid.Box(side * .3f, .535f, 0, .12f, .235f, .75f, dark, .03f);
            for (int z = -1; z <= 1; z += 2)
            {
                s.Ball(side * .53f, .12f, z * .33f, .075f, .075f, .075f, Gold * .85f, Gold, 7);
                lid.Ball(side * .53f, .6f, z * .33f, .075f, .065f, .075f, Gold * .9f, Gold * 1.08f, 7);
            }
        }
        // The lid's top is at .64, so stickers .014 thick and centred at .645 are slightly sunk in
        // it. Each At replaces the one before and is measured from the figure's origin, not from
        // the last sticker. The handle needs the cleared placement.
        lid.At(-.08f, .645f, .02f, 24).Box(0, 0, 0, .26f, .014f, .18f, Hex(0x3FA39B), .006f).Box(0, .006f, 0, .2f, .014f, .05f, Cream, .004f)
            .At(.13f, .645f, -.2f, -18).Lathe(Hex(0xF2C14E), Hex(0xF2C14E), 12, 1, (.11f, 0), (.1f, .01f), (0, .01f))
            .Ball(0, .01f, 0, .05f, .01f, .05f, Red, null, 7)
            .At(-.44f, .645f, -.14f, 70).Box(0, 0, 0, .2f, .014f, .13f, Hex(0xE7889A), .005f).At(0, 0, 0)
            .Tube(dark, dark, 7, (V(-.14f, .56f, -.36f), .03f), (V(-.12f, .57f, -.46f), .03f), (V(.12f, .57f, -.46f), .03f), (V(.14f, .56f, -.36f), .03f));
    }

    /// <summary>Still packed. When nobody looks it is a chest; when somebody does, it is a chest with a tie hanging out.</summary>
    private static Rig Suitcase()
    {
        var rig = new Rig();
        rig.Joints[Bone.Body] = V(0, .1f);
        // The head joint is the hinge: it lies at the height of the seam, .42, near the back edge.
        // Since the lid is the head, tilting the head opens the mouth.
        rig.Joints[Bone.Head] = V(0, .42f, -.34f);
        Shape s = rig[Bone.Body], lid = rig[Bone.Head];
        SewSuitcase(s, lid);
        // The zip has teeth, and they fit.
        for (int i = 0; i < 9; i++)
        {
            // Lower teeth stand .115 apart from -.46 to .46. The upper ones are shifted by .057,
            // half a step, and point down, so they mesh when shut. Change the spacing and the
            // shift must change with it.
            float x = -.46f + i * .115f;
            s.Tube(Hex(0xFFE9A8), Vector3.One, 5, (V(x, .4f, .34f), .045f), (V(x, .46f, .345f), .035f), (V(x, .52f, .34f), .004f));
            lid.Tube(Hex(0xFFE9A8), Vector3.One, 5, (V(x + .057f, .45f, .335f), .045f), (V(x + .057f, .4f, .34f), .035f), (V(x + .057f, .34f, .345f), .004f));
        }
        // Locks for eyes: they flip open.
        rig.Joints[Bone.Eyes] = V(0, .57f, .38f);
        foreach (int side in (int[])[-1, 1])
            rig[Bone.Eyes].At(side * .3f, .575f, .375f, 0, -14).Ball(0, 0, 0, .105f, .1f, .05f, Vector3.One, null, 11)
                .Ball(-side * .02f, -.005f, .04f, .05f, .06f, .02f, Dark, null, 8)
                .Ball(-side * .02f + .018f, .022f, .056f, .017f, .018f, .008f, Vector3.One, null, 5);
        rig[Bone.Eyes].At(0, 0, 0);
        Brows(lid, Gold * .9f, .685f, .39f, .3f, .1f, .035f, .032f);
        lid.Socket("head", 0, .7f, 0);

        // What was packed: shirts, a vest with dots, and the tie for a tongue.
        s.Ball(-.22f, .42f, -.05f, .24f, .08f, .2f, Hex(0xBFD6EA), Hex(0xE4F0FA), 9).Ball(.24f, .42f, -.02f, .24f, .085f, .2f, Cream, Vector3.One, 9)
            .Ball(.02f, .44f, -.14f, .2f, .08f, .14f, Hex(0xF2C14E), Hex(0xFFE08A), 8);
        // The tie hangs on ArmL, as there is no arm to use it. Its joint is just inside the front
        // edge, where the cloth bends over and out.
        rig.Joints[Bone.ArmL] = V(.02f, .45f, .3f);
        rig[Bone.ArmL]
            .Tube(Red * .9f, Hex(0xF06A56), 8, (V(.02f, .45f, .1f), .05f), (V(.02f, .452f, .34f), .06f), (V(.02f, .42f, .43f), .062f),
                (V(.03f, .27f, .46f), .075f), (V(.035f, .14f, .5f), .085f), (V(.04f, .07f, .53f), .01f))
            .Ball(.03f, .3f, .525f, .06f, .02f, .02f, Cream, null, 6).Ball(.035f, .2f, .56f, .07f, .02f, .02f, Cream, null, 6);
        // Four sleeves to run on.
        foreach (int side in (int[])[-1, 1])
        {
            Bone leg = side < 0 ? Bone.LegR : Bone.LegL;
            // Two bones carry four sleeves: front and back on one side share a joint midway
            // between them, so they move as a pair.
            rig.Joints[leg] = V(side * .36f, .14f);
            foreach (float z in (float[])[-.2f, .2f])
                rig[leg].Tube(Hex(0xBFD6EA), Hex(0xE4F0FA), 8, (V(side * .36f, .14f, z), .07f), (V(side * .39f, .05f, z + .02f), .085f))
                    .Ball(side * .39f, .035f, z + .04f, .1f, .045f, .11f, Cream, Vector3.One, 8);
        }
        return rig;
    }
}
