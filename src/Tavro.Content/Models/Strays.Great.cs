/*
 * Builds the rigs of large characters: a hose, a jelly, a stone coat stand and two mittens. Each
 * builder sets joints, fills one Shape per bone through rig[bone], adds sockets and returns the
 * rig. Joints and parts use the same model coordinates, so a part's numbers are not relative to
 * its joint, and moving one means moving the other. At, Glow and the like stay in force on a Shape
 * until reset. The jelly and the coat stand take a feeling and build its face into the geometry;
 * the mittens share Mitten and Knit and then add their own details.
 */
using System.Numerics;
using Tavro.Engine.Rendering;
using static System.MathF;
using static Tavro.Content.Models.Ink;

namespace Tavro.Content.Models;

/// <summary>The great ones: lost for so long that they took a title.</summary>
public static partial class Strays
{
    /// <summary>A garden hose that found a tap wheel and made it a crown.</summary>
    private static Rig Hose()
    {
        // The coil on the ground is the Hips, the raised neck is the Body, and the loose end with
        // its coupling hangs on LegL, so that it can move by itself.
        var rig = new Rig();
        rig.Joints[Bone.Body] = V(0, .42f, -.28f);
        rig.Joints[Bone.Head] = V(0, 1.12f, -.3f);
        rig.Joints[Bone.LegL] = V(.5f, .12f, .45f);
        Vector3 green = Hex(0x2F8F5B), light = Hex(0x63C97E), band = Hex(0xF4D35E);

        // Every third ring has the yellow of its stripe.
        void Coil(Shape s, Func<float, (Vector3 P, float R)> path, int pieces) =>
            Striped(s, 9, i => i % 3 == 2 ? band : i % 3 == 0 ? green : Mix(green, light, .5f),
                [.. Enumerable.Range(0, pieces + 1).Select(i => path((float)i / pieces))]);
        // Coil calls the path for pieces + 1 values of t from 0 to 1. Here that makes 2.35 turns,
        // the radius shrinking from .64 to .44 and the height growing from .11 to .44.
        Coil(rig[Bone.Hips], t =>
        {
            float a = .6f + t * 2.35f * Tau, reach = .64f - .2f * t;
            return (V(reach * Sin(a), .11f + .33f * t, reach * Cos(a)), .125f);
        }, 45);
        // The end with the coupling rattles.
        rig[Bone.LegL].Tube(green, light, 9, (V(.36f, .11f, .53f), .1f), (V(.52f, .11f, .52f), .1f), (V(.68f, .13f, .5f), .095f), (V(.8f, .2f, .46f), .09f))
            .Tube(Gold * .8f, Gold * 1.1f, 10, (V(.78f, .185f, .47f), .07f), (V(.79f, .19f, .468f), .12f), (V(.86f, .25f, .44f), .125f),
                (V(.865f, .255f, .438f), .08f), (V(.93f, .31f, .41f), .085f), (V(.93f, .31f, .41f), .05f));

        var neck = rig[Bone.Body];
        Vector3[] spine =
            [V(.28f, .4f, -.34f), V(.1f, .52f, -.42f), V(0, .74f, -.46f), V(0, .98f, -.42f), V(0, 1.2f, -.3f), V(0, 1.38f, -.14f), V(0, 1.46f, .06f)];
        Coil(neck, t =>
        {
            // The .001 keeps the last step in the array. At t = 1 this gives 5.999, so i is 5 and
            // i + 1 the last of seven points; with a full 6, i + 1 would run past the end.
            float at = t * (spine.Length - 1.001f);
            int i = (int)at;
            return (Vector3.Lerp(spine[i], spine[i + 1], at - i), .125f);
        }, 18);
        // Its hood is a loop on either side, as hoses get them.
        foreach (int side in (int[])[-1, 1])
            neck.Tube(green, light, 8, (V(side * .07f, .74f, -.42f), .06f), (V(side * .26f, .84f, -.42f), .075f), (V(side * .4f, 1.02f, -.36f), .08f),
                (V(side * .4f, 1.2f, -.24f), .08f), (V(side * .26f, 1.33f, -.13f), .075f), (V(side * .08f, 1.36f, -.1f), .06f))
                .Leaf(V(side * .06f, .76f, -.4f), V(side * .12f, 1.34f, -.12f), .44f, V(side * .2f, .4f, 1), Hex(0xF4D35E), Hex(0xFFE99A), .55f)
                    .Leaf(V(side * .06f, .76f, -.42f), V(side * .12f, 1.34f, -.14f), .44f, V(side * .2f, .3f, -1), green, light, .55f);

        var head = rig[Bone.Head];
        Vector3 brass = Hex(0xC08A2E), shine = Hex(0xFFD975);
        // The last rings turn back, from z = .685 to .62, and get narrower, so the nozzle has a
        // lip and a hollow. The dark tube after it fills that hollow.
        head.Tube(brass, shine, 14, (V(0, 1.42f, -.05f), .1f), (V(0, 1.43f, -.03f), .17f), (V(0, 1.47f, .1f), .19f), (V(0, 1.47f, .3f), .2f),
            (V(0, 1.44f, .46f), .155f), (V(0, 1.42f, .56f), .15f), (V(0, 1.41f, .6f), .2f), (V(0, 1.4f, .68f), .21f), (V(0, 1.4f, .685f), .16f),
            (V(0, 1.41f, .62f), .1f))
            .Tube(Hex(0x4A3328), Dark, 12, (V(0, 1.4f, .68f), .165f), (V(0, 1.4f, .69f), .13f), (V(0, 1.4f, .69f), .01f));
        // One hole in the middle and six round it at 60 degrees; i = 0 is the middle one, and i =
        // 1 to 6 go once round the circle.
        for (int i = 0; i < 7; i++)
            head.Ball(i == 0 ? 0 : .085f * Sin(i * Tau / 6), 1.4f + (i == 0 ? 0 : .085f * Cos(i * Tau / 6)), .695f, .02f, .02f, .01f, shine, null, 5);
        head.Ball(0, 1.27f, .72f, .03f, .05f, .03f, Hex(0x7FD0F0), Hex(0xD8F4FF), 7);
        // The wheel of a tap, worn straight.
        head.At(0, 1.69f, .1f, 0, -6)
            .Tube(Hex(0xA8303A), Hex(0xF0685A), 9,
                [.. Enumerable.Range(0, 17).Select(i => (V(.21f * Sin(i * Tau / 16), .02f * Cos(i * PI), .21f * Cos(i * Tau / 16)), .042f))]);
        // Still in the frame of the wheel. The spokes start at .78 radians, about 45 degrees, and
        // so point between the four gold knobs, which stand at the quarter turns.
        for (int i = 0; i < 4; i++)
            head.Tube(Red, Red * 1.1f, 6, (V(0, 0), .03f), (V(.2f * Sin(i * PI / 2 + .78f), 0, .2f * Cos(i * PI / 2 + .78f)), .03f))
                .Ball(.225f * Sin(i * PI / 2), .06f, .225f * Cos(i * PI / 2), .05f, .055f, .05f, Gold, Hex(0xFFE9A0), 7);
        // The order counts: the "head" socket is set in the wheel's frame, .2 above its hub, then
        // the frame is reset, and "mouth" is given in model coordinates at the nozzle.
        head.Ball(0, .01f, 0, .07f, .06f, .07f, Gold, Hex(0xFFE9A0), 8).Tube(brass, shine, 8, (V(0, -.08f), .05f), (V(0, 0), .045f)).Socket("head", 0, .2f, 0)
            .At(0, 0, 0).Socket("mouth", 0, 1.4f, .72f);
        rig.Joints[Bone.Eyes] = V(0, 1.54f, .36f);
        foreach (int side in (int[])[-1, 1])
            rig[Bone.Eyes].At(side * .125f, 1.56f, .37f, side * 26, -30).Ball(0, 0, 0, .085f, .085f, .05f, Vector3.One, null, 10)
                .Ball(-side * .012f, -.012f, .04f, .03f, .058f, .018f, Dark, null, 8);
        Brows(head, brass * .8f, 1.655f, .385f, .125f, .08f, .03f, .026f);
        // Both points lie along the neck, between the third and the sixth point of the spine. If
        // the spine is reshaped, these have to follow.
        return rig.Bend(Bone.Body, Bone.Head, V(0, .7f, -.46f), V(0, 1.36f, -.2f));
    }

    /// <summary>A wedding jelly of four tiers, two hundred guests ago. The bride on top is alone. It still has the glass for the speech.</summary>
    private static Rig Wobbliness(Game.TGC.UnitExpression feel)
    {
        // The face is read once and goes into the shapes of brows, moustache and eyes, so another
        // feeling needs another rig.
        var face = Mimic.Usual[feel];
        var rig = new Rig { EyesOnHead = .15f, Heart = V(0, 1.12f), Bust = 1.6f };
        rig.Joints[Bone.Body] = V(0, .3f);
        rig.Joints[Bone.Head] = V(0, 1.05f);
        Vector3 berry = Hex(0xC9567C), rose = Hex(0xF7A9B6), cream = Hex(0xFFF1DF);
        // Plate and lowest tier belong to the Hips, the three upper tiers to the Body. What sits
        // on a tier has to go to the same Shape, or it parts from its tier when the bones move.
        Shape foot = rig[Bone.Hips], s = rig[Bone.Body];
        // A ring of cream dabs. Each is a ball drawn in towards the top, down to 55 % of its size
        // there, and its cap above .7 is raised by .35, which pulls out a small peak: the top
        // point goes from 1 to .55 + .35 = .9. Clamp leaves the lower half round.
        void Pipe(Shape on, float y, float radius, int blobs, float size)
        {
            for (int i = 0; i < blobs; i++)
                on.Ball(radius * Sin(i * Tau / blobs), y, radius * Cos(i * Tau / blobs), size, size * .85f, size, cream * .95f, Vector3.One, 6,
                    p => p * (1 - .45f * Math.Clamp(p.Y, 0, 1)) + V(0, p.Y > .7f ? .35f : 0));
        }
        foot.Lathe(Steel * .8f, Vector3.One, 28, 1, (0, .0f), (.7f, 0), (.98f, .035f), (1.0f, .06f), (.9f, .05f), (0, .05f));
        // Each tier starts a little inside the one below: this one goes from .05 to .57 and the
        // next starts at .5, so no gap shows. The cream rings at .57, 1.01 and 1.38 cover the
        // seams. A new tier height means new numbers for those rings, the roses, the face and the
        // bride.
        Mould(foot, .05f, .88f, .52f, 14, berry, rose, .93f, .05f, 4);
        Mould(s, .5f, .7f, .52f, 11, Mix(berry, Hex(0xE5793F), .35f), Hex(0xFFC49E), .92f, .055f, 4);
        Mould(s, .95f, .52f, .44f, 9, berry, rose, .9f, .06f, 4);
        Mould(s, 1.34f, .35f, .36f, 7, Mix(berry, Hex(0xE5793F), .35f), Hex(0xFFC49E), .86f, .07f, 4);
        Pipe(foot, .57f, .76f, 18, .085f);
        Pipe(s, 1.01f, .585f, 15, .075f);
        Pipe(s, 1.38f, .425f, 12, .065f);
        Gleam(s, -.42f, .86f, .46f, .09f);
        Gleam(s, -.3f, 1.25f, .32f, .06f);
        // Angle from the front in radians, height, distance from the middle and size. Roses below
        // .7 lie on the lowest tier and go to its Shape, the others to the Body.
        foreach (var (around, y, radius, size) in ((float, float, float, float)[])[(-.75f, .62f, .8f, .12f), (-.5f, .585f, .84f, .085f),
            (2.6f, .63f, .78f, .12f), (1.1f, 1.06f, .58f, .1f), (.86f, 1.03f, .62f, .07f), (-2.2f, 1.06f, .57f, .1f), (-.55f, 1.44f, .4f, .085f),
            (3.1f, 1.44f, .4f, .085f)])
            Rose(y < .7f ? foot : s, V(radius * Sin(around), y, radius * Cos(around)), size);

        rig.Joints[Bone.Eyes] = V(0, .83f, .655f);
        foreach (int side in (int[])[-1, 1])
            People.Eye(
                rig[Bone.Eyes], _wedding, Mix(rose, Hex(0xFFC49E), .5f), face, side, roll => rig[Bone.Eyes].At(side * .21f, .83f, .655f, side * 16, -6, roll));
        // The eyes were placed through the function given to People.Eye, which sets the frame; it
        // is cleared once both are in.
        rig[Bone.Eyes].At(0, 0, 0);
        // The feeling is enlarged, since the small numbers of the face would be lost on a body
        // this wide.
        float brow = face.Brows * 1.4f, inner = face.Inner * 1.7f, ends = face.Smile * 1.6f;
        // Brows and a moustache of cream: a king must have something up there.
        foreach (int side in (int[])[-1, 1])
        {
            // A positive inner raises the inner end of the brow and lowers the outer one, which
            // slants it. In the moustache the middle stays put and the smile lifts the points by
            // 1, 2 and 2.6 times ends, so the tips curl most; a negative smile lets them hang.
            s.Tube(cream, Vector3.One, 7, (V(side * .11f, 1.0f + brow + inner, .675f), .025f), (V(side * .21f, 1.015f + brow, .665f), .042f),
                (V(side * .33f, .965f + brow - inner, .6f), .02f))
                .Tube(Vector3.One, cream, 8, (V(0, .69f, .72f), .035f), (V(side * .1f, .672f, .725f), .058f), (V(side * .23f, .67f + ends, .69f), .05f),
                    (V(side * .33f, .72f + ends * 2, .635f), .035f), (V(side * .35f, .775f + ends * 2.6f, .62f), .01f));
            s.Ball(side * .36f, .735f, .565f, .07f, .045f, .04f, Hex(0xF27C7C), null, 7);
            // Positive x is the character's left, so side -1 is the right arm.
            Bone arm = side < 0 ? Bone.ArmR : Bone.ArmL;
            rig.Joints[arm] = V(side * .64f, .8f, .1f);
            rig[arm].Glow = .25f;
            // The arm ends in a ball at .92, .78, .42. The glass and the spoon are placed beside
            // it by their own numbers on the same bones, so a moved hand needs both moved too.
            rig[arm].Tube(berry, rose, 9, (V(side * .58f, .8f, .08f), .1f), (V(side * .78f, .72f, .16f), .09f), (V(side * .9f, .74f, .34f), .085f))
                .Ball(side * .92f, .78f, .42f, .12f, .12f, .12f, rose, Hex(0xFFD3D6), 9);
            rig[arm].Glow = 0;
        }
        // A glass, and the spoon that asks for silence.
        rig[Bone.ArmR].At(-.94f, .86f, .46f, 0, 4, 6)
            .Lathe(Hex(0xDDEFF6), Vector3.One, 10, 1, (.1f, -.06f), (.1f, -.045f), (.02f, -.03f), (.018f, .14f), (.07f, .22f), (.1f, .36f), (.1f, .48f),
                (.088f, .48f), (.085f, .4f), (0, .4f))
            .Lathe(Hex(0xF3B93E), Hex(0xFFE08A), 10, 1, (.088f, .36f), (.092f, .415f), (0, .42f)).At(0, 0, 0);
        // The spoon is drawn along its own y axis, handle from -.16 to .34 and bowl above it, and
        // the frame tilts the whole.
        rig[Bone.ArmL].At(.94f, .8f, .44f, 30, 24, 0).Tube(Steel * .9f, Vector3.One, 7, (V(0, -.16f), .02f), (V(0, .34f), .02f))
            .Ball(0, .42f, 0, .06f, .1f, .03f, Steel, Vector3.One, 8).At(0, 0, 0);

        // The bride. Beside her there is room.
        s.At(.07f, 1.7f, 0, -14).Lathe(Hex(0xF2E9F0), Vector3.One, 10, 1, (0, -.02f), (.14f, -.01f), (.12f, .06f), (.055f, .19f), (.05f, .26f), (0, .29f))
            .Ball(0, .34f, 0, .066f, .07f, .066f, Skin, null, 8)
            .Ball(0, .365f, -.015f, .074f, .066f, .07f, Hex(0x7A452B), null, 8)
                .Leaf(V(0, .43f, -.03f), V(0, .02f, -.24f), .26f, V(0, .5f, -1), Vector3.One, cream, .7f).Ball(0, .43f, 0, .035f, .022f, .035f, Red, null, 5)
            .At(0, 0, 0).Lathe(Dark, Dark, 8, 1, (0, 1.695f), (0, 1.7f)).Socket("head", 0, 2.1f, 0);
        // His shoes are still there.
        s.At(-.13f, 1.705f, .03f).Ball(-.025f, 0, 0, .028f, .02f, .05f, Dark, null, 6).Ball(.035f, 0, 0, .028f, .02f, .05f, Dark, null, 6).At(0, 0, 0);
        // No part is built on Bone.Head. The two Bends name the stretches, .05 to .62 and .6 to
        // 1.75, over which one bone passes into the next, and together they span the jelly from
        // the plate to above the top tier.
        rig.Bend(Bone.Hips, Bone.Body, V(0, .05f), V(0, .62f));
        return rig.Bend(Bone.Body, Bone.Head, V(0, .6f), V(0, 1.75f));
    }

    /// <summary>
    /// One instance serves each jelly that is built, so treat it as fixed.
    /// </summary>
    private static readonly Features _wedding = new() { Eye = new(.088f, .119f) };

    /// <summary>
    /// A rose of two balls, the smaller raised out of the larger, with two leaves. It works in
    /// model coordinates and expects the frame to be at the origin.
    /// </summary>
    private static void Rose(Shape s, Vector3 at, float size)
    {
        s.Ball(at.X, at.Y, at.Z, size, size * .7f, size, Hex(0xD2455A), Hex(0xF58A8A), 8)
            .Ball(at.X, at.Y + size * .35f, at.Z, size * .6f, size * .5f, size * .6f, Hex(0xB8324A), Hex(0xFFB0A8), 7);
        for (int i = 0; i < 2; i++)
        {
            // The turn of the leaves comes from the rose's x, so roses differ from one another yet
            // look the same at each build. The two leaves are 2.6 radians, about 149 degrees,
            // apart.
            float a = i * 2.6f + at.X * 9;
            s.Leaf(at, at + V(Sin(a) * size * 1.9f, -size * .1f, Cos(a) * size * 1.9f), size * .9f, Vector3.UnitY, Leaf, LeafSun);
        }
    }

    /// <summary>A coat stand that a mountain grew around. The coats are brushed on Mondays.</summary>
    private static Rig Attendant(Game.TGC.UnitExpression feel)
    {
        var face = Mimic.Usual[feel];
        var rig = new Rig { Bust = 1.6f };
        Vector3 stone = Hex(0x66738F), pale = Hex(0xB4C2D8), snow = Hex(0xDDEBF8), wood = Hex(0x7A4630), shine = Hex(0xC47E4C);
        rig.Joints[Bone.Body] = V(0, .55f);
        rig.Joints[Bone.Head] = V(0, 1.4f, .05f);
        rig.Joints[Bone.Eyes] = V(0, 1.68f, .52f);
        // A ball with lumps. With a peak the top narrows and the foot widens: at .34, points at
        // height .5 shrink to .83 of their width and those at -.5 grow to 1.17. With 0 the sides
        // stay as they are.
        void Boulder(Bone bone, float x, float y, float z, float rx, float ry, float rz, int sides = 9, float peak = 0)
        {
            // The place of the boulder shifts the noise, so each gets its own lumps, left and
            // right do not mirror each other, and the result is the same at each build.
            float k = x * 7 + y * 11 + z * 5 + 40;
            // One tint for both the dark and the light colour, so that a boulder differs from its
            // neighbours as a whole.
            var tint = rig[bone].Vary(Vector3.One, .06f);
            rig[bone]
                .Ball(x, y, z, rx, ry, rz, stone * .72f * tint, pale * tint, sides,
                    p => V(p.X * (1 - peak * p.Y), p.Y, p.Z * (1 - peak * p.Y)) * (.88f + .24f * Noise.Smooth(p.X * 1.9f + k, p.Y * 1.9f + p.Z * 1.5f + k)));
        }
        // A flattened ball; flat is its height as a share of r. The noise is shifted by the place,
        // as with the boulders.
        void Snow(Bone bone, float x, float y, float z, float r, float flat = .42f) => rig[bone]
            .Ball(x, y, z, r, r * flat, r, snow, Vector3.One, 9, p => p * (.9f + .2f * Noise.Smooth(p.X * 2 + x * 5, p.Z * 2 + z * 5)));

        var body = rig[Bone.Body];
        Boulder(Bone.Body, 0, .98f, -.05f, .86f, .66f, .62f, 13, .16f);
        foreach (int side in (int[])[-1, 1])
        {
            Boulder(Bone.Body, side * .66f, 1.24f, -.06f, .38f, .36f, .38f);
            Boulder(Bone.Body, side * .5f, .66f, .2f, .36f, .3f, .34f);
        }
        // Chisel works on what the Shape holds already. It has to come after the boulders and
        // before snow, shirt and bow tie, which are to stay smooth.
        body.Chisel(.55f);
        Snow(Bone.Body, -.68f, 1.52f, -.08f, .34f);
        Snow(Bone.Body, .68f, 1.52f, -.08f, .34f);
        Snow(Bone.Body, 0, 1.46f, -.34f, .46f);
        // A white shirt front, two studs and somebody's tiny bow tie.
        body.At(0, .8f, .54f, 0, -4).Ball(0, 0, 0, .25f, .36f, .1f, Hex(0xE3E9F2), Vector3.One, 12).Ball(0, .02f, .1f, .03f, .03f, .02f, Gold, null, 6)
            .Ball(0, -.14f, .095f, .03f, .03f, .02f, Gold, null, 6);
        foreach (int side in (int[])[-1, 1])
            body.Tube(Red * .85f, Red * 1.15f, 8, (V(0, .24f, .13f), .03f), (V(side * .08f, .245f, .14f), .055f), (V(side * .19f, .25f, .12f), .1f),
                (V(side * .2f, .25f, .12f), .01f));
        // The knot closes the bow tie in the frame of the shirt front; just then may the frame go
        // back.
        body.Ball(0, .24f, .15f, .05f, .055f, .04f, Red, Red * 1.1f, 8).At(0, 0, 0);

        var head = rig[Bone.Head];
        Boulder(Bone.Head, 0, 1.72f, .12f, .5f, .5f, .46f, 12, .34f);
        head.Chisel(.55f);
        Snow(Bone.Head, 0, 2.08f, .08f, .34f, .5f);
        head.Ball(0, 1.6f, .58f, .085f, .075f, .085f, stone, pale, 8);
        // A closed mouth has no part at all, because with Open at 0 the ball would have no height.
        // The moustache covers the place.
        if (face.Open > 0)
            head.Ball(0, 1.46f, .565f, .09f + face.Wide * .5f, face.Open * 1.5f, .05f, Hex(0x2C3650), Hex(0x4A5C8C), 9);
        head.Glow = .25f;
        // Nine icicles in an arc of one radian to either side of the chin. Their length falls from
        // .4 in the middle to .4 - 4 * .085 = .06 at the ends.
        for (int i = 0; i < 9; i++)
        {
            // The beard is ice, kept tidy.
            float around = (i - 4) * .25f, fall = .4f - Abs(i - 4) * .085f;
            Vector3 root = V(.42f * Sin(around), 1.5f, .12f + .42f * Cos(around));
            head.Tube(Vector3.One, Hex(0x8FCBE8), 7, (root + V(0, .07f), .05f), (root, .078f), (root + V(0, -fall * .55f, .035f), .062f),
                (root + V(0, -fall, .03f), .004f));
        }
        head.Glow = 0;
        foreach (int side in (int[])[-1, 1])
        {
            head.Tube(Vector3.One, snow, 7, (V(side * .02f, 1.535f, .585f), .04f), (V(side * .15f, 1.51f, .575f), .06f), (V(side * .3f, 1.57f, .47f), .03f),
                (V(side * .34f, 1.61f, .42f), .008f))
                .Tube(snow, Vector3.One, 6, (V(side * .06f, 1.8f + face.Brows + face.Inner * 1.6f, .5f), .03f),
                    (V(side * .18f, 1.83f + face.Brows, .49f), .055f), (V(side * .32f, 1.77f + face.Brows - face.Inner * 1.4f, .4f), .02f));
            // Eyes glow; the value is taken back after each side, before other parts follow.
            rig[Bone.Eyes].Glow = .8f;
            // A laughing or smiling face gets shut eyes, drawn as small arches, and then Look,
            // White and Lid play no part. Otherwise the eye is a ball that moves by Look, grows
            // with White and is pressed flat by Lid: at .5 its height is 1 - .7 = .3 of the full
            // one. Lid has to stay below about .71, where the height reaches 0.
            if (face.Gaze == Gaze.Laughing || feel == Game.TGC.UnitExpression.Smile)
                rig[Bone.Eyes]
                    .Tube(Rune, Vector3.One, 6, (V(side * .09f, 1.665f, .545f), .014f), (V(side * .17f, 1.715f, .54f), .027f),
                        (V(side * .25f, 1.665f, .49f), .014f));
            else
                rig[Bone.Eyes]
                    .Ball(side * .17f + face.Look.X * .02f, 1.69f + face.Look.Y * .02f, .5f, .07f * face.Size * (1 + .16f * face.White),
                        .08f * (1 + .3f * face.White) * (1 - face.Lid * 1.4f), .05f, Rune, Vector3.One, 9);
            rig[Bone.Eyes].Glow = 0;
            // Bent wood with a ball at each end, as on every stand.
            head.Tube(wood, shine, 9, (V(side * .03f, 2.2f, .06f), .055f), (V(side * .3f, 2.42f, .08f), .055f), (V(side * .62f, 2.46f, .1f), .05f),
                (V(side * .8f, 2.6f, .1f), .045f), (V(side * .77f, 2.79f, .1f), .042f))
                .Ball(side * .76f, 2.82f, .1f, .085f, .085f, .085f, Gold, Hex(0xFFE49A), 8)
                .Tube(wood, shine, 8, (V(side * .22f, 2.36f, .06f), .045f), (V(side * .34f, 2.38f, -.2f), .042f), (V(side * .44f, 2.52f, -.32f), .036f))
                    .Ball(side * .45f, 2.56f, -.34f, .065f, .065f, .065f, Gold, Hex(0xFFE49A), 7);
        }
        head.Tube(wood, shine, 9, (V(0, 2.0f, .06f), .09f), (V(0, 2.5f, .06f), .07f), (V(0, 2.86f, .06f), .055f))
            .Ball(0, 2.93f, .06f, .11f, .12f, .11f, Gold, Hex(0xFFE49A), 10);
        // They were promised to be back in an hour.
        Coat(head, V(-.66f, 2.46f, .1f), 14, Hex(0x2F8F8C), 1);
        // The front pair hangs at full size, each turned 14 degrees to its side. The hooks are
        // numbers of their own, so antlers and coats have to be moved together; all four coats are
        // on the head's Shape and go where it goes.
        Coat(head, V(.66f, 2.46f, .1f), -14, Hex(0xC9503F), 1);
        // Behind, a yaw of 190 and 170 points the fronts to the rear, as a coat's front is +z.
        // They are smaller, to fit the short back branches.
        Coat(head, V(.44f, 2.5f, -.34f), 190, Hex(0xE3A93C), .8f);
        Coat(head, V(-.44f, 2.5f, -.34f), 170, Hex(0x6A5AA8), .8f);
        // The hat sits askew on the right antler's knob. The frame is reset before the socket, so
        // its 3.1 is a height in the model, just above the top ball at 2.93 + .12.
        head.At(-.77f, 2.86f, .1f, 0, 0, 12)
            .Lathe(Hex(0x2F3A5E), Hex(0x4A5C8C), 14, 1, (0, -.02f), (.24f, -.03f), (.25f, 0), (.155f, .02f), (.165f, .2f), (0, .22f))
            .Lathe(Red, Red, 14, 1, (.158f, .02f), (.17f, .02f), (.17f, .07f), (.15f, .07f)).At(0, 0, 0).Socket("head", 0, 3.1f, .06f);

        foreach (int side in (int[])[-1, 1])
        {
            // Side -1 is right for leg and arm alike. Choose both here, so the joints, boulders
            // and the name of the hand socket cannot disagree.
            Bone leg = side < 0 ? Bone.LegR : Bone.LegL, arm = side < 0 ? Bone.ArmR : Bone.ArmL;
            (rig.Joints[leg], rig.Joints[arm]) = (V(side * .38f, .5f), V(side * .84f, 1.26f, .05f));
            Boulder(leg, side * .4f, .26f, .06f, .31f, .3f, .36f);
            rig[leg].Chisel(.55f);
            Boulder(arm, side * 1.0f, 1.02f, .08f, .24f, .26f, .24f);
            Boulder(arm, side * 1.1f, .6f, .26f, .3f, .28f, .3f);
            // Again the chisel comes once both boulders are in. The waiter's cloth is added to the
            // left arm after this loop and so keeps its soft form.
            rig[arm].Chisel(.55f).Socket(side < 0 ? "hand.R" : "hand.L", side * 1.1f, .5f, .45f);
        }
        // The cloth of a good waiter.
        rig[Bone.ArmL].At(1.07f, .8f, .2f, 0, 0, -8).Ball(0, 0, 0, .28f, .08f, .27f, Hex(0xE9EEF4), Vector3.One, 10)
            .Box(.25f, -.16f, 0, .045f, .36f, .4f, Vector3.One, .02f).Box(.252f, -.28f, 0, .05f, .04f, .41f, Teal, .012f).At(0, 0, 0);
        // No Bend here: each stone belongs whole to one bone and moves stiffly, as stone should.
        return rig;
    }

    /// <summary>A coat on a hook, its front along +z.</summary>
    private static void Coat(Shape s, Vector3 hook, float yaw, Vector3 cloth, float size)
    {
        // The hook is the origin and the coat hangs below it, down to -.93 * size. Size scales the
        // whole coat, so the numbers here are those of a coat of size 1.
        s.At(hook.X, hook.Y, hook.Z, yaw, 0, 0, size)
            .Lathe(cloth * .78f, cloth * 1.15f, 14, .62f, (.2f, -.9f), (.29f, -.93f), (.28f, -.86f), (.24f, -.52f), (.23f, -.26f), (.19f, -.14f), (.08f, -.07f),
                (.04f, 0), (0, .02f))
            .Tube(cloth * .6f, cloth * .7f, 6, (V(0, -.1f, .13f), .012f), (V(0, -.5f, .155f), .012f), (V(0, -.9f, .18f), .012f))
                .Lathe(cloth * .65f, cloth * .75f, 12, .8f, (.06f, -.12f), (.13f, -.13f), (.12f, -.05f), (.06f, -.02f));
        foreach (int side in (int[])[-1, 1])
            s.Tube(cloth * 1.1f, cloth * .85f, 8, (V(side * .15f, -.16f), .06f), (V(side * .25f, -.26f, .02f), .075f), (V(side * .31f, -.5f, .04f), .07f),
                (V(side * .32f, -.68f, .05f), .075f), (V(side * .32f, -.69f, .05f), .04f));
        // Three buttons beside the seam. Their z grows by .012 each, because the coat widens
        // towards the hem and would swallow the lower ones.
        for (int i = 0; i < 3; i++)
            s.Ball(.05f, -.28f - i * .17f, .155f + i * .012f, .026f, .026f, .018f, Gold, null, 5);
        // This clears the frame the caller had set as well; a caller has to set its own again
        // before adding more.
        s.At(0, 0, 0);
    }

    // ---- mittens

    /// <summary>A knitted mitten that stands on its cuff, 1.3 m tall; its fingers are its head, its thumb is an arm.</summary>
    /// <param name="side">Where the thumb is: 1 for a left mitten.</param>
    private static Rig Mitten(int side, Vector3 wool, Vector3 sun, Vector3 cuff, int rows = 24, int sides = 32)
    {
        // Side has to be 1 or -1: it picks the arm bone and also mirrors the thumb's numbers, so
        // another value would stretch or flatten the thumb.
        var rig = new Rig { EyesOnHead = .6f };
        Bone thumb = side < 0 ? Bone.ArmR : Bone.ArmL;
        rig.Joints[Bone.Body] = V(0, .2f);
        rig.Joints[Bone.Head] = V(0, .68f);
        rig.Joints[thumb] = V(side * .3f, .5f);
        Knit(rig[Bone.Body], rig[thumb], side, wool, sun, cuff, rows, sides);
        rig[Bone.Body].Socket("head", 0, 1.32f, 0);
        // The thumb is a separate Shape with its root inside the hand; the two points run from out
        // on the thumb to its root, so it bends there.
        rig.Bend(thumb, Bone.Body, V(side * .42f, .58f), V(side * .2f, .46f));
        // The whole hand is one Shape on the Body, with nothing built on the Head. This stretch,
        // .52 to .98, is what lets the fingers nod as a head.
        return rig.Bend(Bone.Body, Bone.Head, V(0, .52f), V(0, .98f));
    }

    /// <summary>
    /// Fills two Shapes: hand takes the cuff and the wool up to the finger tips, thumb takes the
    /// thumb. Rows has to be at least 2, since the row number is divided by rows - 1, and sides has
    /// to be even, or the ribs and the light and dark stitches do not meet at the seam.
    /// </summary>
    private static void Knit(Shape hand, Shape thumb, int side, Vector3 wool, Vector3 sun, Vector3 cuff, int rows, int sides)
    {
        // Stitch by stitch: light and dark by turns, in rows and in columns.
        void Sleeve(Shape s, int sides, Vector3 low, Vector3 high, float rib, float depth, params (Vector3 P, float R)[] rings) =>
            s.Skin(rings.Length, sides, (r, a) =>
            {
                // At column i the angle is i * Tau / sides, so the cosine is taken of i * PI and
                // is 1 and -1 by turns. With a rib of .06 a ring of .35 thus goes between .371 and
                // .329.
                float reach = rings[r].R * (1 + rib * Cos(a * sides / 2));
                return rings[r].P + V(reach * Sin(a), 0, reach * Cos(a) * depth);
            }, (r, i) => Mix(low, high, r / (rings.Length - 1f)) * ((r + i) % 2 == 0 ? 1.12f : .86f));
        (Vector3, float) Row(int i)
        {
            // Up goes from 0 to 1 over the rows. The first part is a gentle swell, the part from
            // .62 on an arc that closes the finger tips; at up = 1 the radius is still about .08,
            // and the extra ring at 1.285 shuts it. Max guards the root against a negative number.
            float up = i / (rows - 1f), wide = up < .62f ? .31f + .1f * Sin(up * 4.4f) : .4f * Sqrt(Max(0, 1.02f - (up - .62f) * (up - .62f) / .147f));
            return (V(0, .25f + up * 1.02f), wide);
        }
        // The cuff starts with radius 0 to close the bottom and turns inwards at the top. The wool
        // starts at .22, inside it, so no gap shows at the wrist.
        Sleeve(hand, sides, cuff * .88f, cuff, .06f, .8f, (V(0, 0), 0), (V(0, 0), .3f), (V(0, .03f), .345f), (V(0, .1f), .35f), (V(0, .18f), .345f),
            (V(0, .24f), .32f), (V(0, .25f), .28f));
        Sleeve(hand, sides, wool, sun, .012f, .72f, [(V(0, .22f), .27f), .. Enumerable.Range(0, rows).Select(Row), (V(0, 1.285f), 0)]);
        // The thumb goes along this direction in steps of .039, while i * i * .0019 curves it
        // upwards, by .23 at the last point. The radius stays near .14 up to i = 8 and then rounds
        // off: about .133, .105 and .014.
        var way = Vector3.Normalize(V(side * .9f, .55f));
        (Vector3 P,
            float R)[] finger = [.. Enumerable.Range(0, 12)
                .Select(i => (V(side * .24f, .42f, .02f) + way * (i * .039f) + V(0, i * i * .0019f),
                    i < 9 ? .135f + .012f * Sin(i * .4f) : .14f * Sqrt(Max(0, 1.01f - (i - 8) * (i - 8) / 9f))))];
        thumb.Tube(r => Mix(wool, sun, r / 12f) * (r % 2 == 0 ? 1.07f : .92f), 14, finger);
    }

    /// <summary>A row of pattern around the wrist, stitch for stitch.</summary>
    private static void Pattern(Shape s, float y, Vector3 colour, int count = 15)
    {
        // Follows the swell of the wool in Knit and lies about .01 outside it: at y = .33 this
        // gives .352 against .344. The .72 below is Knit's depth too. If the hand's form changes,
        // both have to change here. It fits the lower hand, not the rounded finger tips.
        float reach = .325f + .1f * Sin((y - .27f) / .074f * .34f);
        for (int i = 0; i < count; i++)
            foreach (int side in (int[])[-1, 1])
            {
                // Two stitches for each i, a fifth of a step to either side and leaning 34 degrees
                // against each other, which makes the V of a knitted stitch. The default of 15
                // gives 30 balls.
                float a = (i + side * .2f) * Tau / count;
                s.At(reach * Sin(a), y, reach * .72f * Cos(a), a * 180 / PI, 0, side * 34).Ball(0, 0, 0, .019f, .042f, .012f, colour * .92f, colour, 5);
            }
        s.At(0, 0, 0);
    }

    /// <summary>
    /// Draws at the origin of the current frame, facing +z, and leaves the frame alone. The caller
    /// sets At before and resets it after.
    /// </summary>
    private static void Button(Shape s, float size, Vector3 colour)
    {
        s.Ball(0, 0, 0, size, size, size * .28f, colour * .85f, colour, 10)
            .Ball(0, 0, size * .16f, size * .74f, size * .74f, size * .2f, colour * .9f, colour * 1.1f, 9);
        // The holes are dark balls set a little proud of the button's face, and scale with size
        // like the rest.
        foreach (var (x, y) in ((float, float)[])[(-1, -1), (1, -1), (-1, 1), (1, 1)])
            s.Ball(x * size * .24f, y * size * .24f, size * .32f, size * .11f, size * .11f, size * .07f, Dark, null, 5);
    }

    /// <summary>Half of a pair. The other half is warm somewhere, and it knows.</summary>
    private static Rig SnowMitten()
    {
        Vector3 wool = Hex(0x4E7FB8), sun = Hex(0x9CC7EC);
        // Thumb on the right, so it is ArmR. Fewer rows and columns than the default make the
        // stitches coarser; 24 is still even, as Knit needs.
        var rig = Mitten(-1, wool, sun, Hex(0xE6F1FA), rows: 18, sides: 24);
        var s = rig[Bone.Body];
        Pattern(s, .33f, Vector3.One);
        // Snow on its finger tips, and a snow star knitted in.
        s.Ball(0, 1.2f, -.02f, .3f, .16f, .24f, Hex(0xDCEBF8), Vector3.One, 11, p => p * (.9f + .2f * Noise.Smooth(p.X * 2.4f + 3, p.Z * 2.4f + 7)))
            .Ball(.1f, 1.31f, -.04f, .16f, .1f, .14f, Hex(0xE9F3FB), Vector3.One, 9);
        // Three bars turned by 0, 60 and 120 degrees cross in the middle and make a star of six
        // points. The tilt of 8 lays them against the wool.
        for (int i = 0; i < 3; i++)
            s.At(0, .46f, .275f, 0, 8, i * 60).Box(0, 0, 0, .035f, .26f, .03f, Vector3.One, .012f);
        s.At(0, 0, 0);
        // Six icicles under the cuff's edge, from x = -.3 to .3. Abs(i - 2.5) draws the outer ones
        // back by up to .075 to follow the round, and i % 2 ends each second one .05 higher.
        for (int i = 0; i < 6; i++)
            s.Tube(Vector3.One, Hex(0xA9DDF0), 5, (V(-.3f + i * .12f, .25f, .27f - Abs(i - 2.5f) * .03f), .035f),
                (V(-.3f + i * .12f, .12f + i % 2 * .05f, .3f - Abs(i - 2.5f) * .03f), .003f));
        // This snow goes to the thumb's own bone, so that it stays on when the arm moves.
        rig[Bone.ArmR].Ball(-.58f, .76f, .02f, .13f, .08f, .12f, Hex(0xE9F3FB), Vector3.One, 8);
        Eyes(rig, .82f, .3f, .135f, .07f, 14, 10, 1.25f);
        Brows(s, Hex(0x2F5288), .97f, .285f, .135f, .085f, .035f, .026f);
        Mouth(s, .68f, .318f, .07f, -.03f, .018f);
        // Blue with cold.
        foreach (int side in (int[])[-1, 1])
            s.Ball(side * .24f, .72f, .235f, .055f, .035f, .03f, Hex(0xC9B3E6), null, 6);
        // The same Bend as in Mitten, asked for again now that snow, star and face are on the
        // Body. Keep it last and its points equal to those in Mitten.
        return rig.Bend(Bone.Body, Bone.Head, V(0, .52f), V(0, .98f));
    }

    /// <summary>The left one. It has one of everything, because it cannot find the one thing.</summary>
    private static Rig Lefty()
    {
        var rig = Mitten(1, Hex(0xA82E38), Hex(0xE7685C), Hex(0xF3E3CC));
        var s = rig[Bone.Body];
        // The eyes are buttons placed by hand, so their joint is set by hand too, between the two.
        rig.Joints[Bone.Eyes] = V(0, .84f, .29f);
        foreach (int side in (int[])[-1, 1])
        {
            // Button draws in this frame, so it has to be set anew for each eye. The right button
            // is larger and of another colour, as they come from different coats.
            rig[Bone.Eyes].At(side * .15f, .85f, .285f, side * 14, -8);
            Button(rig[Bone.Eyes], side < 0 ? .092f : .078f, side < 0 ? Hex(0x4B3A4E) : Hex(0x3A5E7E));
        }
        rig[Bone.Eyes].At(0, 0, 0);
        Pattern(s, .33f, Hex(0xFBEBD6));
        Pattern(s, .41f, Hex(0xF2B84B));
        // Sad stitches for brows, and a mouth that has been mended.
        Brows(s, Hex(0x5E1A26), 1.0f, .265f, .155f, .07f, -.03f, .018f);
        Mouth(s, .67f, .305f, .09f, -.03f, .014f);
        // Three short stitches across the mouth; the outer two sit .01 lower, along its curve.
        for (int i = -1; i <= 1; i++)
            s.Tube(
                Hex(0x5E1A26), Hex(0x5E1A26), 5, (V(i * .06f, .695f - Abs(i) * .01f, .31f), .008f), (V(i * .06f + .01f, .645f - Abs(i) * .01f, .315f), .008f));
        // L, on the cuff.
        s.Box(-.035f, .135f, .29f, .03f, .13f, .025f, Red * .8f, .008f).Box(.005f, .083f, .29f, .1f, .028f, .025f, Red * .8f, .008f);
        // A patch, a loose thread, and a little of what it holds on to.
        s.At(-.22f, .48f, .235f, -28, 2, 12).Box(0, 0, 0, .16f, .15f, .02f, Hex(0x4F8F8C), .01f);
        // In the frame of the patch, whose upper edge is at .075: the stitches run from .06 to
        // .095 and so hold the edge to the wool.
        for (int i = 0; i < 4; i++)
            s.Tube(Cream, Cream, 4, (V(-.06f + i * .04f, .06f, .012f), .006f), (V(-.06f + i * .04f, .095f, .005f), .006f));
        s.At(0, 0, 0)
            .Tube(Hex(0xC23E44), Hex(0xE7685C), 6, (V(-.2f, .24f, -.2f), .022f), (V(-.38f, .1f, -.3f), .02f), (V(-.5f, .025f, -.2f), .02f),
                (V(-.62f, .022f, -.32f), .02f), (V(-.78f, .02f, -.26f), .018f), (V(-.84f, .02f, -.36f), .006f));
        // Each At in this chain replaces the one before, so the finds are placed independently and
        // can be moved or taken out singly. The last one clears the frame.
        s.At(.13f, 1.17f, -.06f, 30, -16, -20).Tube(Steel, Steel, 6, (V(0, 0), .014f), (V(0, .2f), .012f))
            .Ball(0, .24f, 0, .035f, .055f, .016f, Steel, Vector3.One, 7)
            .At(-.14f, 1.19f, -.05f, 0, -10, 18)
                .Lathe(Hex(0x34406E), Hex(0x5468A6), 10, 1, (0, 0), (.1f, 0), (.105f, .012f), (.065f, .02f), (.07f, .12f), (0, .125f))
                .Lathe(Gold, Gold, 10, 1, (.066f, .018f), (.072f, .018f), (.072f, .04f), (.06f, .04f))
            .At(.31f, .92f, -.08f, 70, 0, -34).Lathe(Hex(0x3FA39B), Hex(0x7CCFC4), 8, 1, (0, .02f), (.012f, .02f), (.05f, .09f), (.03f, .26f), (0, .3f))
                .Tube(Wood, WoodPale, 5, (V(0, -.1f), .012f), (V(0, .03f), .012f))
            .At(.03f, 1.235f, .02f, 0, 60, 40).Box(0, 0, 0, .05f, .11f, .022f, Gold, .008f).At(0, 0, 0);
        // Repeats Mitten's Bend once patch, thread and finds are on the Body, so it has to stay
        // after them.
        return rig.Bend(Bone.Body, Bone.Head, V(0, .52f), V(0, .98f));
    }
}
