/*
 * Builds small props and animals in code and hands each one out as a new Shape. The methods keep
 * no state between calls: they read four shared colours, chain parts such as Ball, Box, Tube and
 * Lathe onto a Shape with a fixed seed, and return it. At sets the placement for the parts that
 * follow, so a method that moves it in a loop puts it back with At(0, 0, 0) before it goes on or
 * returns. Mirrored pairs come from a loop over -1 and 1 that multiplies a coordinate.
 */
using System.Numerics;
using Tavro.Engine.Rendering;
using static System.MathF;

namespace Tavro.Content.Models;

/// <summary>What people show to those whom they trust. It stands only in the scenes that tell of it.</summary>
public static class Confidences
{
    /// <summary>
    /// Several shapes share these, so one changed value recolours them together: _china, for
    /// instance, is in the bowls, the tub, the flag and the watch faces.
    /// </summary>
    private static readonly Vector3 _china = Ink.Hex(0xFFF8EA), _blue = Ink.Hex(0x3F7FB5), _brass = Ink.Hex(0xE0AC4C), _steel = Ink.Hex(0xC9D3DC);

    /// <summary>
    /// Left-out coordinates become 0, so V(-2.9f, .25f) lies in the plane z = 0 and V(0) is the
    /// origin.
    /// </summary>
    private static Vector3 V(float x, float y = 0, float z = 0) => new(x, y, z);

    /// <summary>It looks to the right, and is polite.</summary>
    public static Shape Whale()
    {
        Vector3 back = Ink.Hex(0x2F5877), belly = Ink.Hex(0x9DC3D6);
        // The function tapers only the half behind the middle. For p.X of 0 or more, Max gives 0
        // and the point stays; at p.X = -1 the height is multiplied by .65 and the width by .4,
        // which leads over into the tail.
        var s = new Shape(620).Ball(0, .1f, 0, 4.2f, 1.9f, 1.7f, belly, back, 20, p =>
            V(p.X, p.Y * (1 - .35f * Max(0, -p.X)), p.Z * (1 - .6f * Max(0, -p.X))));
        // The tail begins at x = -2.9, well within the body, which reaches to -4.2, so the two
        // overlap and no gap shows. From there the radii shrink from .9 to .2 while the points
        // climb.
        s.Tube(back, back, 12, (V(-2.9f, .25f), .9f), (V(-3.8f, .36f), .62f), (V(-4.6f, .62f), .42f),
            (V(-5.3f, 1.05f), .3f), (V(-5.8f, 1.55f), .24f), (V(-6.1f, 2.02f), .2f));
        // Side multiplies only z, so flukes, eyes, the lights in them and fins come in pairs to
        // the left and right of the body's long axis.
        foreach (int side in (int[])[-1, 1])
            s.Ball(-6.25f, 2.05f, side * .7f, .6f, .16f, .95f, back, back * 1.2f, 12).Ball(2.9f, .75f, side * 1.22f, .15f, .17f, .1f, Ink.Dark, null, 8)
                .Ball(2.95f, .82f, side * 1.31f, .05f, .05f, .04f, Vector3.One, null, 6).Ball(1.1f, .1f, side * 1.8f, .8f, .12f, .6f, back, back * 1.1f, 10);
        return s.Tube(belly, belly, 6, (V(4.1f, .35f, -.35f), .05f), (V(3.9f, .22f, .6f), .05f), (V(3.2f, .3f, 1.2f), .05f));
    }

    /// <summary>Where an albatross means to land.</summary>
    public static Shape ChalkCross() => new Shape(621).At(0, .03f, 0, 45).Box(0, 0, 0, 1.5f, .02f, .2f, Vector3.One, .008f)
        .Box(0, .003f, 0, .2f, .02f, 1.5f, Vector3.One, .008f).At(0, 0, 0);

    /// <summary>Four bowls, and five spoons.</summary>
    public static Shape LaidTable()
    {
        // Heights build on each other: the cloth is centred at .73 and .02 thick, so its top is at
        // .74, where the bowls are put. Move the table top and the legs, cloth, spoons and bowls
        // must follow.
        var s = new Shape(622).Box(0, .68f, 0, 2.7f, .09f, 1.1f, Ink.WoodPale, .03f).Box(0, .73f, 0, 2.3f, .02f, .7f, Ink.Hex(0xE8706A), .008f);
        foreach (var (x, z) in ((float, float)[])[(-1.2f, -.4f), (1.2f, -.4f), (-1.2f, .4f), (1.2f, .4f)])
            s.Box(x, .32f, z, .11f, .64f, .11f, Ink.Wood, .02f);
        for (int i = 0; i < 5; i++)
        {
            // Centres the five places on the table: i = 0 gives -1.04, i = 2 gives 0 and i = 4
            // gives 1.04.
            float x = (i - 2) * .52f;
            s.Tube(_steel, _steel, 5, (V(x + .2f, .77f, .34f), .018f), (V(x + .2f, .77f, .02f), .018f))
                .Ball(x + .2f, .77f, -.04f, .045f, .02f, .07f, _steel, Vector3.One, 8);
            // The last spoon, i = 4, gets no bowl; this test is what makes it four and five.
            if (i < 4)
                s.Add(Bowl(), Matrix4x4.CreateTranslation(x, .74f, .1f));
        }
        return s;
    }

    /// <summary>
    /// The profile is a list of (radius, height) pairs. It runs from the middle of the foot up the
    /// outside, over the lip and down the inside to the axis at .09. The filling lies at .1, just
    /// above that floor, so that the two surfaces do not coincide.
    /// </summary>
    public static Shape Bowl() => new Shape(623)
        .Lathe(_china * .9f, _china, 14, 1, (0, 0), (.08f, 0), (.16f, .1f), (.17f, .12f), (.15f, .12f), (.14f, .09f), (0, .09f))
        .Lathe(Ink.Hex(0xE58A3C), Ink.Hex(0xF2A65A), 12, 1, (.14f, .095f), (.1f, .1f), (0, .1f));

    /// <summary>
    /// The last point returns to the axis at .5, only .02 under the lip, so the mouth is closed by
    /// a shallow dip and there is no hollow inside.
    /// </summary>
    public static Shape Vase() => new Shape(624)
        .Lathe(_blue, _china, 14, 1, (0, 0), (.12f, 0), (.2f, .18f), (.17f, .34f), (.08f, .44f), (.12f, .52f), (0, .5f));

    /// <summary>
    /// The lid starts at .2, exactly the top of the box (.1 plus half of .2).
    /// </summary>
    public static Shape Inkwell() => new Shape(634).Box(0, .1f, 0, .26f, .2f, .26f, _blue * .6f, .05f)
        .Lathe(_brass, _brass, 10, 1, (.07f, .2f), (.09f, .24f), (0, .27f));

    /// <summary>
    /// The ball reaches down to .12 and the stand up to .14, so they overlap. The two green balls
    /// sit inside the blue one and only bulge through it, both on the +z side.
    /// </summary>
    public static Shape Globe() => new Shape(625).Lathe(_brass, _brass, 10, 1, (0, 0), (.15f, 0), (.04f, .06f), (.03f, .14f))
        .Ball(0, .34f, 0, .22f, .22f, .22f, _blue, Ink.Hex(0x7FC4DE), 14)
        .Ball(.06f, .38f, .13f, .12f, .1f, .1f, Ink.Grass, Ink.LeafSun, 8).Ball(-.12f, .28f, .12f, .08f, .09f, .07f, Ink.Grass, Ink.LeafSun, 8);

    /// <summary>Rolled up, and at home wherever it is put.</summary>
    public static Shape Cat()
    {
        Vector3 fur = Ink.Hex(0xE59A4E), pale = Ink.Hex(0xFFE2B8);
        var s = new Shape(626).Ball(0, .14f, 0, .27f, .15f, .19f, fur * .85f, fur, 14).Ball(.2f, .24f, .08f, .13f, .12f, .12f, fur, fur * 1.1f, 12)
            .Ball(.23f, .2f, .18f, .055f, .04f, .03f, pale, null, 8)
            .Tube(fur, fur * .7f, 7, (V(-.24f, .12f), .05f), (V(-.2f, .1f, .2f), .045f), (V(.04f, .08f, .24f), .03f));
        // Each ear needs its own placement, but the eye is given in the cat's coordinates; hence
        // the reset between the two.
        foreach (int side in (int[])[-1, 1])
            s.At(.2f + side * .07f, .34f, .06f).Lathe(fur, fur * .8f, 5, .6f, (.045f, 0), (0, .1f)).At(0, 0, 0)
                .Ball(.21f + side * .05f, .26f, .19f, .022f, .01f, .01f, Ink.Dark, null, 6);
        return s;
    }

    /// <summary>A bear, a rabbit, and a knitted giraffe with a stiff neck.</summary>
    public static Shape Patients()
    {
        var s = new Shape(627);
        // Both arrays are read with the same i, in the order bear, rabbit, giraffe. The tests for
        // i == 1 and i == 2 below rely on that order.
        Vector3[] quilts = [Ink.Hex(0xE8706A), Ink.Hex(0x6FAFC9), Ink.Hex(0xF0C25A)], furs = [Ink.Hex(0x8E5A36), Ink.Hex(0xE9DED2), Ink.Hex(0xF0B64A)];
        for (int i = 0; i < 3; i++)
        {
            var fur = furs[i];
            s.At((i - 1) * 1.05f, 0, 0).Box(0, .18f, 0, .8f, .16f, 1.3f, Ink.WoodPale, .03f).Box(0, .4f, -.64f, .84f, .62f, .08f, Ink.Wood, .03f)
                .Ball(0, .32f, -.38f, .3f, .08f, .16f, _china, Vector3.One, 10)
                .Ball(0, .32f, .2f, .34f, .14f, .44f, quilts[i] * .85f, quilts[i], 14);
            // Muzzle, eyes and ears are all measured from this height, so it is enough to raise it
            // for the giraffe. Its neck ends at .9, inside the head, which reaches down to .83.
            float head = i == 2 ? .98f : .46f;
            if (i == 2)
                s.Tube(fur, fur, 8, (V(0, .34f, -.2f), .1f), (V(0, .9f, -.3f), .08f)).Ball(0, .62f, -.25f, .13f, .12f, .13f, Vector3.One, null, 10);
            s.Ball(0, head, -.32f, .17f, .15f, .16f, fur * .9f, fur * 1.1f, 12).Ball(0, head - .04f, -.17f, .07f, .05f, .05f, _china * .95f, null, 8);
            foreach (int side in (int[])[-1, 1])
            {
                s.Ball(side * .07f, head + .03f, -.175f, .02f, .024f, .012f, Ink.Dark, null, 6);
                // Only the rabbit gets long ears: .18 in half height against .055 for the other
                // two.
                if (i == 1)
                    s.Ball(side * .08f, head + .26f, -.36f, .045f, .18f, .03f, fur, fur * 1.05f, 9);
                else
                    s.Ball(side * .13f, head + .13f, -.34f, .055f, .055f, .035f, fur * .85f, fur, 8);
            }
        }
        return s.At(0, 0, 0);
    }

    /// <summary>FIRST, FIRST, FIRST, FIRST, and in the best place a SECOND. They hang on a wall, and look to +z.</summary>
    public static Shape Ribbons()
    {
        var s = new Shape(628);
        for (int row = 0; row < 3; row++)
            for (int column = 0; column < 7; column++)
            {
                // The middle cell of the three by seven, which lands at x = 0, y = 1.78.
                bool isSecond = row == 1 && column == 3;
                // The blue must be tested first, because row 1, column 3 would otherwise be red by
                // the chequered rule: both numbers are odd.
                Vector3 silk = isSecond ? _blue : row % 2 == column % 2 ? Ink.Red : Ink.Hex(0xD98A2E);
                float size = isSecond ? 1.5f : 1;
                var place = V((column - 3) * .78f, 2.6f - row * .82f, .04f);
                s.At(place.X, place.Y, place.Z, 0, 0, 0, size);
                foreach (int side in (int[])[-1, 1])
                    s.Box(side * .06f, -.27f, 0, .1f, .34f, .02f, silk * .85f, .006f);
                // The china disc ends at z = .05 and the silk at .035, so the disc stays in front.
                s.Ball(0, 0, 0, .2f, .2f, .035f, silk * .9f, silk, 14).Ball(0, 0, .03f, .13f, .13f, .02f, _china, null, 12)
                    .Add(
                        Lettering.Write(Ink.Dark, .026f * size, isSecond ? "2" : "1"),
                        Lettering.Standing * Matrix4x4.CreateTranslation(place + V(0, 0, .055f * size)));
            }
        return s.At(0, 0, 0);
    }

    /// <summary>It hangs open on its hook, and ticks.</summary>
    public static Shape WatchCoat()
    {
        Vector3 cloth = Ink.Hex(0x54406E), lining = Ink.Hex(0xB5543F);
        var s = new Shape(629).Box(0, .1f, -.05f, .5f, .14f, .08f, Ink.WoodPale, .02f).Tube(_brass, _brass, 5, (V(0, .1f), .03f), (V(0, .06f, .12f), .03f));
        foreach (int side in (int[])[-1, 1])
        {
            // Everything in this loop is placed relative to one half of the coat. The sleeve
            // multiplies x by side, so that it is on the outer edge of either half.
            s.At(side * .55f, -.85f, 0, side * -12).Box(0, 0, 0, 1.12f, 1.75f, .06f, cloth, .03f, .7f)
                .Box(0, -.02f, .035f, .96f, 1.55f, .03f, lining, .01f, .72f)
                .Tube(cloth, cloth * .8f, 7, (V(side * .34f, .75f), .14f), (V(side * .72f, .2f), .13f), (V(side * .78f, -.3f), .12f));
            for (int i = 0; i < 20; i++)
            {
                // The integer division i / 4 gives the row and i % 4 the column, five rows of
                // four. Rows widen downwards: the first watch is at x = -.255, y = .58, the last
                // at x = .327, y = -.58.
                float y = .58f - i / 4 * .29f, x = (i % 4 - 1.5f) * (.17f + .012f * (i / 4));
                // Case, face and hand end at z = .085, .092 and .096, each a little in front of
                // the one before, or it would vanish inside it.
                s.Ball(x, y, .065f, .062f, .062f, .02f, _brass * .9f, _brass * 1.15f, 9).Ball(x, y, .08f, .042f, .042f, .012f, _china, null, 8)
                    .Box(x + .008f, y + .012f, .094f, .008f, .03f, .004f, Ink.Dark, .001f);
            }
        }
        return s.At(0, 0, 0);
    }

    public static Shape Tub()
    {
        var s = new Shape(635);
        foreach (int side in (int[])[-1, 1])
            foreach (int end in (int[])[-1, 1])
                s.Ball(end * .55f, .07f, side * .28f, .1f, .09f, .1f, _brass, null, 8);
        // The wall's profile stops inside at radius .84, height .56. The water starts at radius
        // .87 on the same height, wider than that opening, so no gap is left and the inside below
        // needs no surface.
        return s.Lathe(_china * .85f, _china, 22, .62f, (0, .1f), (.6f, .1f), (.86f, .32f), (.95f, .62f), (1.02f, .66f), (.98f, .7f), (.88f, .66f),
            (.84f, .56f))
            .Lathe(Ink.Hex(0x3F9CB8), Ink.Hex(0x7FD0DA), 20, .62f, (.87f, .56f), (0, .57f));
    }

    /// <summary>A general wears it, unless she is too surprised.</summary>
    public static Shape Saucepan() => new Shape(636)
        .Lathe(_steel * .7f, _steel, 16, 1, (0, 0), (.26f, 0), (.29f, .05f), (.3f, .26f), (.32f, .28f), (.28f, .27f), (.26f, .05f), (0, .05f))
        .Tube(Ink.Dark, Ink.Wood, 6, (V(.3f, .22f), .04f), (V(.74f, .27f), .045f));

    /// <summary>For somebody who has never been in it.</summary>
    public static Shape Lifebelt(float radius)
    {
        // One more ring than parts is made, so ring 24 falls on ring 0 and closes the circle.
        // Colours change every three rings, so parts should stay a multiple of 6: here ring 24 is
        // red again, like ring 0.
        const int parts = 24;
        return new Shape(630).Tube(static ring => ring / 3 % 2 == 0 ? Ink.Red : Vector3.One, 9,
            [.. Enumerable.Range(0, parts + 1).Select(i => (V(Sin(i * Tau / parts) * radius, 0, Cos(i * Tau / parts) * radius), .1f))]);
    }

    /// <summary>A tea towel on a very long stick.</summary>
    public static Shape HighFlag() => new Shape(631).Tube(Ink.Wood, Ink.WoodPale, 7, (V(0), .07f), (V(0, 4.1f), .05f))
        .Ball(0, 4.15f, 0, .08f, .08f, .08f, _brass, null, 8)
        .Box(.6f, 3.6f, 0, 1.1f, .8f, .03f, _china, .01f).Box(.6f, 3.82f, 0, 1.11f, .07f, .035f, Ink.Red, .01f)
            .Box(.6f, 3.38f, 0, 1.11f, .07f, .035f, Ink.Red, .01f);

    /// <summary>It is put down where it makes no sound.</summary>
    public static Shape Hammer() => new Shape(632).Tube(Ink.WoodPale, Ink.Wood, 7, (V(-.5f, .07f), .045f), (V(.26f, .07f), .05f))
        .Box(.34f, .08f, 0, .24f, .2f, .5f, Ink.Iron, .04f);

    /// <summary>The cards of the Attendant: what he says to customers, and what they say.</summary>
    public static Shape Cards()
    {
        var s = new Shape(633);
        // Cards are .018 thick and .022 apart, so they never share a surface, and the random turn
        // of up to 12 degrees makes the pile untidy.
        for (int i = 0; i < 14; i++)
            s.At(0, .02f + i * .022f, 0, s.Rnd(-12, 12)).Box(0, 0, 0, .46f, .018f, .3f, s.Vary(_china, .05f), .004f);
        return s.At(0, .34f, 0).Add(Lettering.Write(Ink.Red, .014f, "HELLO"), Matrix4x4.Identity).At(0, 0, 0);
    }
}
