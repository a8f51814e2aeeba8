/*
 * Builds the things that travel, and some that wait for them: the trunk with its lid, bow and
 * blankets, mittens, a tag, a lantern, a suitcase, quilts and more. Each public method returns a
 * new Shape and keeps nothing, so the order of calls is free. Trunk and TrunkBow share one origin,
 * on the ground under the trunk's middle; TrunkLid has its own at its back edge and must be put at
 * TrunkHinge to fit. Writing comes from Lettering.Write, flat and centred on the origin, and a
 * matrix then moves it into place, standing it up first where it has to hang.
 */
using System.Numerics;
using Tavro.Engine.Rendering;
using static System.MathF;

namespace Tavro.Content.Models;

/// <summary>One person, slightly damp, and what came with them.</summary>
public static class Luggage
{
    /// <summary>
    /// Along x and along z. Trunk, TrunkHinge, TrunkLid and TrunkBow are worked out from one or
    /// both of these, but heights such as .64 and the slats at .5 either way are written out in
    /// several places and have to be changed together.
    /// </summary>
    private const float Width = 1.7f, Depth = .96f;
    private static readonly Vector3 _leather = Ink.Hex(0x9A5A3A), _lining = Ink.Hex(0xF0D3A6), _brass = Ink.Hex(0xE0AC4C), _wool = Ink.Hex(0xD8483F),
        _paper = Ink.Hex(0xFBF0D6);

    private static Vector3 V(float x, float y, float z) => new(x, y, z);

    /// <summary>Where the lid of the trunk turns: at its back.</summary>
    public static readonly Vector3 TrunkHinge = new(0, .64f, -Depth / 2);

    /// <summary>Open on top; its lid is a model of its own. It has been to places, and they have all stuck.</summary>
    public static Shape Trunk()
    {
        var s = new Shape(201);
        s.Box(0, .06f, 0, Width, .1f, Depth, _leather * .75f, .03f).Box(0, .12f, 0, Width - .14f, .03f, Depth - .14f, _lining * .92f, .01f);
        foreach (int side in (int[])[-1, 1])
        {
            // Walls are set in by half their thickness, so their outer face lies on Depth / 2
            // exactly; linings are set in by .085, which sinks them .005 into the wall and leaves
            // no gap.
            s.Box(0, .34f, side * (Depth / 2 - .035f), Width, .6f, .07f, _leather, .03f)
                .Box(0, .36f, side * (Depth / 2 - .085f), Width - .12f, .5f, .04f, _lining, .01f)
                .Box(side * (Width / 2 - .035f), .34f, 0, .07f, .6f, Depth, _leather * .95f, .03f)
                    .Box(side * (Width / 2 - .085f), .36f, 0, .04f, .5f, Depth - .12f, _lining, .01f)
                .Box(0, .625f, side * (Depth / 2 - .03f), Width + .03f, .05f, .09f, Ink.Wood, .02f);
            foreach (float x in (float[])[-.5f, .5f])
                s.Box(x, .34f, side * Depth / 2, .11f, .62f, .05f, s.Vary(Ink.WoodPale), .02f);
            foreach (int front in (int[])[-1, 1])
                s.Box(side * (Width / 2 - .03f), .08f, front * (Depth / 2 - .03f), .17f, .16f, .17f, _brass, .04f)
                    .Box(side * (Width / 2 - .03f), .596f, front * (Depth / 2 - .03f), .15f, .12f, .15f, _brass, .03f);
            s.Tube(_leather * .6f, _leather * .7f, 6, (V(side * Width / 2, .42f, -.17f), .03f), (V(side * (Width / 2 + .09f), .36f, -.13f), .035f),
                (V(side * (Width / 2 + .09f), .36f, .13f), .035f), (V(side * Width / 2, .42f, .17f), .03f));
        }
        s.Box(0, .52f, Depth / 2 + .02f, .2f, .2f, .05f, _brass, .03f).Ball(0, .5f, Depth / 2 + .05f, .03f, .04f, .015f, Ink.Dark, null, 7);
        // Labels keep clear of the slats at .5 either way and float .002 before the leather (.012
        // less half of .02), so that the two surfaces do not fight.
        foreach (var (x, y, turn, colour) in ((float, float, float, Vector3)[])[
            (-.27f, .36f, 9, Ink.Teal), (.27f, .3f, -12, Ink.Gold), (.69f, .36f, 6, Ink.Cream),
        ])
            s.At(x, y, Depth / 2 + .012f, 0, 0, turn).Box(0, 0, 0, .24f, .19f, .02f, colour, .01f)
                .Box(0, .02f, .012f, .14f, .05f, .01f, Ink.Mix(colour, Ink.Dark, .5f), .004f);
        return s.At(-.7f, .38f, Depth / 2 + .01f, 0, 90).Lathe(Ink.Red, Ink.Red, 12, 1, (0, 0), (.12f, 0), (.12f, .015f), (0, .015f)).At(0, 0, 0)
            .Socket("inside", 0, .16f, 0).Grounded(.35f);
    }

    /// <summary>Turns about its back edge, which is the origin.</summary>
    public static Shape TrunkLid()
    {
        var s = new Shape(202);
        // A point on the lid's arch: way 0 is the front edge, .5 the top, 1 the back. At size 1
        // these are z .96, .48 and 0, with y .02, .27 and .02. The shells below go out along one
        // size for the first half turn and come back along another for the second, which gives
        // them thickness.
        Vector3 Arc(float way, float x, float size) => V(x, .02f + .25f * size * Sin(way * PI), Depth / 2 + Depth / 2 * size * Cos(way * PI));
        // Two shells, one in the other: leather outside, lining inside.
        foreach (var (from, to, colour, width) in ((float, float, Vector3, float)[])[(.97f, 1.02f, _leather, Width), (.9f, .96f, _lining, Width - .1f)])
            s.Skin(2, 22, (ring, a) => a < PI ? Arc(a / PI, (ring - .5f) * width, to) : Arc(2 - a / PI, (ring - .5f) * width, from), _ => colour);
        // The same arch at size 1 in eleven points, but centred and without the .02, because the
        // At below adds both.
        Vector2[] end = [.. Enumerable.Range(0, 11).Select(i => new Vector2(Depth / 2 * Cos(i * PI / 10), .25f * Sin(i * PI / 10)))];
        foreach (int side in (int[])[-1, 1])
        {
            s.At(side * (Width / 2 - .03f), .02f, Depth / 2, 90).Plate(.07f, _leather, _leather * .85f, end).At(0, 0, 0);
            s.Tube(Ink.WoodPale, Ink.WoodPale, 6, [.. Enumerable.Range(0, 11).Select(i => (Arc(i / 10f, side * .5f, 1.02f), .045f))]);
            s.Tube(_brass * .9f, _brass, 6, [.. Enumerable.Range(0, 11).Select(i => (Arc(i / 10f, side * (Width / 2 - .03f), 1.02f), .045f))]);
        }
        return s.Box(0, .02f, Depth + .01f, .24f, .12f, .06f, _brass, .03f);
    }

    /// <summary>Somebody has oiled it, and tied a bow round it, and hopes that he has not.</summary>
    public static Shape TrunkBow()
    {
        var s = new Shape(203);
        Vector3 silk = Ink.Hex(0xE9664B);
        // Over the closed lid from front to back, in the trunk's coordinates: the top is at .66 +
        // .275 = .935, where the lid ends at .915.
        s.Tube(silk, silk, 6, [.. Enumerable.Range(0, 13).Select(i => (V(0, .66f + .275f * Sin(i * PI / 12), (Depth / 2 + .03f) * Cos(i * PI / 12)), .05f))]);
        // Side means front and back for the upright ribbon, then left and right for loops and
        // tails. The function squeezes a loop to .55 of its height in its middle and less towards
        // its ends.
        foreach (int side in (int[])[-1, 1])
            s.Box(0, .34f, side * (Depth / 2 + .035f), .1f, .64f, .07f, silk * .95f, .01f).At(side * .22f, 1, 0, 0, 0, side * 14)
                .Ball(0, 0, 0, .23f, .13f, .1f, silk * .85f, silk * 1.1f, 12, p => p * V(1, .55f + .45f * Abs(p.X), 1))
                .At(side * .14f, .94f, .12f, 0, 30, side * 24).Box(0, -.1f, 0, .1f, .3f, .025f, silk * .92f, .01f).At(0, 0, 0);
        return s.Ball(0, 1, 0, .085f, .08f, .1f, silk * .9f, silk * 1.1f, 9);
    }

    /// <summary>It lies in the trunk as somebody got out of it.</summary>
    public static Shape Blanket()
    {
        var s = new Shape(204);
        for (int row = 0; row < 6; row++)
            for (int column = 0; column < 10; column++)
            {
                // Tiles are .165 by .15 but stand .148 by .132 apart, so they still overlap when
                // the waves tilt them. Subtracting 4.5 and 2.5 centres ten columns and six rows.
                float x = (column - 4.5f) * .148f, z = (row - 2.5f) * .132f, y = .11f + .07f * Sin(column * .9f + row * .5f) + .05f * Cos(row * 1.4f);
                s.At(x, y, z, 0, 7 * Cos(row * 1.4f), 9 * Cos(column * .9f + row * .5f))
                    .Tile(.165f, .1f, .15f, (row + column) % 2 == 0 ? Ink.Teal : (row % 2 == 0 ? Ink.Cream : Ink.Mix(Ink.Teal, Ink.Cream, .55f)), .012f);
            }
        return s.At(0, 0, 0);
    }

    /// <summary>Folded, with its corner turned back: there is something under it.</summary>
    public static Shape BlanketFolded()
    {
        var s = new Shape(205);
        for (int layer = 0; layer < 3; layer++)
            for (int i = 0; i < 5; i++)
                s.At((i - 2) * .2f, .05f + layer * .09f, 0, s.Rnd(-2, 2))
                    .Tile(.21f, .1f, .62f - layer * .02f, (i + layer) % 2 == 0 ? Ink.Teal : Ink.Cream, .025f);
        return s.At(.38f, .32f, .22f, 40, 0, 24).Tile(.26f, .05f, .2f, Ink.Mix(Ink.Teal, Ink.Cream, .55f), .02f).At(0, 0, 0);
    }

    /// <summary>As small as a hand. Its letter is its name.</summary>
    public static Shape Mitten(string letter)
    {
        var s = new Shape(206);
        // Any letter but R makes a left mitten. Only the thumb changes sides; the writing shows
        // the letter as given.
        int side = letter == "R" ? -1 : 1;
        // Flattened to .62 from front to back: at its widest, .128, the front lies at about .079,
        // which is why the letter goes to .083 and the marks on the back to -.077.
        s.Lathe(_wool * .82f, _wool * 1.1f, 16, .62f, (.08f, .09f), (.115f, .13f), (.128f, .2f), (.128f, .28f), (.112f, .35f), (.07f, .4f), (0, .418f));
        s.Tube(_wool * .9f, _wool * 1.08f, 9, (V(side * .06f, .15f, 0), .045f), (V(side * .13f, .19f, 0), .048f), (V(side * .172f, .25f, 0), .046f),
            (V(side * .178f, .3f, 0), .036f), (V(side * .175f, .325f, 0), .008f));
        for (int i = 0; i < 14; i++)       // a ribbed cuff
            s.Tube(Ink.Cream * .9f, Ink.Cream, 5, (V(Sin(i * Tau / 14) * .088f, 0, Cos(i * Tau / 14) * .06f), .012f),
                (V(Sin(i * Tau / 14) * .1f, .02f, Cos(i * Tau / 14) * .066f), .026f), (V(Sin(i * Tau / 14) * .1f, .095f, Cos(i * Tau / 14) * .066f), .026f),
                (V(Sin(i * Tau / 14) * .09f, .12f, Cos(i * Tau / 14) * .058f), .01f));
        for (int row = 0; row < 2; row++)  // and knitted on the back of the hand
            foreach (int way in (int[])[-1, 1])
                s.At(way * .042f, .185f + row * .075f, -.077f + row * .002f, 0, 0, way * 38).Box(0, 0, 0, .1f, .018f, .014f, _wool * 1.2f, .005f);
        // Matrices work from left to right: the letter is stood up about its own middle, then
        // moved. The other way round, the move would be turned as well.
        return s.At(0, 0, 0).Add(Lettering.Write(Ink.Cream, .019f, letter), Lettering.Standing * Matrix4x4.CreateTranslation(0, .25f, .083f));
    }

    /// <summary>Two of them on a string, the way it is done, so that nobody loses one.</summary>
    public static Shape MittensOnAString()
    {
        var s = new Shape(207);
        // L goes to -x and R to +x, so that the thumbs point at each other. The lean comes before
        // the move and so turns a mitten about its own cuff.
        foreach (var (letter, x, lean) in ((string, float, float)[])[("L", -.22f, -7), ("R", .22f, 7)])
            s.Add(Mitten(letter), Shape.Turn(0, 0, lean) * Matrix4x4.CreateTranslation(x, 0, 0));
        return s.Tube(_wool, _wool, 5, [.. Enumerable.Range(0, 13).Select(i => (V((i - 6) * .04f, .03f, .03f + .2f * Cos((i - 6) * .26f)), .014f))]);
    }

    /// <summary>Half a sentence on the front, and a stamp on the back that the sea has read. It hangs from its string at the origin.</summary>
    /// <param name="isWhole">Somebody has written the other half, with his tongue between his teeth.</param>
    public static Shape Tag(bool isWhole)
    {
        var s = new Shape(208);
        Vector3 card = Ink.Hex(0xE8C58C), ink = Ink.Hex(0x5A3A2E);
        // Card and red ring are measured from the card's middle, .44 below the origin. After the
        // reset the string runs from the ring, -.44 + .25 = -.19, up to the origin.
        s.At(0, -.44f, 0)
            .Plate(.03f, card, card * .75f, new(-.26f, -.34f), new(.26f, -.34f), new(.26f, .22f), new(.14f, .34f), new(-.14f, .34f), new(-.26f, .22f))
            .Ball(0, .25f, .012f, .045f, .045f, .014f, Ink.Red, null, 9).At(0, 0, 0)
                .Tube(Ink.Red, Ink.Red, 5, (V(0, -.19f, .03f), .012f), (V(.03f, -.08f, .02f), .012f), (V(0, 0, 0), .012f));
        s.Add(Lettering.Write(ink, .0125f, "IF FOUND", "PLEASE", "RETURN TO:"), Lettering.Standing * Matrix4x4.CreateTranslation(0, -.4f, .017f));
        s = isWhole
            ? s.Add(Lettering.Write(Ink.Hex(0x2F5F9C), .0135f, "PAWPORT.", "ANY DOOR."), Lettering.Standing * Matrix4x4.CreateTranslation(0, -.64f, .017f))
            : s.Box(0, -.66f, .016f, .38f, .008f, .006f, ink, .002f);
        var stamp = isWhole ? Ink.Hex(0xC2452F) : Ink.Mix(Ink.Hex(0xC2452F), card, .62f);
        // Stood up, then turned by 180 degrees to be read from behind. The ring has seventeen
        // points for sixteen steps: the last is the first again and closes it.
        return s.Add(Lettering.Write(stamp, .021f, "A.L.", "B.Y."), Lettering.Standing * Shape.Turn(180, 0, 8) * Matrix4x4.CreateTranslation(0, -.5f, -.017f))
            .At(0, -.5f, -.016f, 0, 0, 8)
                .Tube(stamp, stamp, 5, [.. Enumerable.Range(0, 17).Select(i => (V(Sin(i * Tau / 16) * .2f, Cos(i * Tau / 16) * .17f, 0), .008f))]).At(0, 0, 0);
    }

    /// <summary>One person. Deliver to wherever there is a light on.</summary>
    public static Shape Receipt() => new Shape(209).At(0, .02f, 0).Tile(.3f, .015f, .44f, _paper, .005f).At(.02f, .035f, -.14f, 4, 0, 0)
        .Tile(.3f, .015f, .14f, _paper * .95f, .005f).At(0, 0, 0)
        .Add(Lettering.Write(Ink.Hex(0x5A3A2E), .008f, "1 PERSON", "", "A LIGHT", "ON. O."), Matrix4x4.CreateTranslation(0, .032f, .08f));

    /// <summary>For whatever comes down the river. It is two and a half metres long.</summary>
    public static Shape BoatHook() => new Shape(210).Tube(Ink.WoodPale, Ink.Wood, 7, (V(0, 0, 0), .035f), (V(0, 2.2f, 0), .03f))
        .Tube(Ink.Iron, Ink.Steel * .9f, 7, (V(0, 2.12f, 0), .04f), (V(0, 2.3f, 0), .035f), (V(0, 2.52f, 0), .012f))
        .Tube(Ink.Iron, Ink.Steel * .9f, 7, (V(0, 2.28f, 0), .03f), (V(.13f, 2.36f, 0), .03f), (V(.2f, 2.27f, 0), .026f), (V(.17f, 2.16f, 0), .01f))
            .Tube(Ink.Red, Ink.Red, 7, (V(0, .7f, 0), .037f), (V(0, 1, 0), .037f)).Socket("tip", .17f, 2.16f, 0);

    /// <summary>Tolliver's. It was in the window all night. No reason. Its handle is the origin, so it can be carried and hung up.</summary>
    public static Shape Lantern()
    {
        var s = new Shape(211);
        // The arch is .12 high and starts at -.12, so its top is the origin and everything else
        // hangs below.
        s.Tube(_brass * .8f, _brass, 6, [.. Enumerable.Range(0, 9).Select(i => (V(Cos(i * PI / 8) * .14f, -.12f + Sin(i * PI / 8) * .12f, 0), .014f))])
            .Lathe(_brass * .8f, _brass * 1.1f, 10, 1, (0, -.1f), (.05f, -.11f), (.07f, -.16f), (.17f, -.21f), (.16f, -.24f), (0, -.24f))
                .Lathe(_brass * .75f, _brass, 10, 1, (.12f, -.5f), (.18f, -.52f), (.17f, -.6f), (.13f, -.62f), (0, -.62f));
        for (int i = 0; i < 4; i++)
            s.Tube(_brass, _brass, 5, (V(Sin(i * PI / 2 + .78f) * .15f, -.23f, Cos(i * PI / 2 + .78f) * .15f), .014f),
                (V(Sin(i * PI / 2 + .78f) * .15f, -.52f, Cos(i * PI / 2 + .78f) * .15f), .014f));
        s.Glow = 1;
        s.Lathe(Ink.Lamp, Ink.Hex(0xFFF2C8), 10, 1, (.08f, -.51f), (.125f, -.44f), (.12f, -.32f), (.07f, -.24f));
        s.Glow = 0;
        return s.Socket("flame", 0, -.38f, 0);
    }

    /// <summary>Tolliver's small suitcase. He packed once. Then it rained.</summary>
    public static Shape SmallSuitcase()
    {
        var s = new Shape(212);
        Vector3 tweed = Ink.Hex(0x6F7F6A);
        s.Box(0, .26f, 0, .82f, .5f, .26f, tweed, .06f).Box(0, .26f, 0, .84f, .05f, .28f, tweed * .7f, .02f);
        foreach (int side in (int[])[-1, 1])
            s.Box(side * .24f, .26f, 0, .07f, .53f, .29f, Ink.WoodDark, .02f).Box(side * .24f, .33f, .15f, .06f, .08f, .02f, _brass, .01f);
        s.Tube(Ink.WoodDark, Ink.WoodDark, 6, (V(-.11f, .5f, 0), .02f), (V(-.08f, .59f, 0), .024f), (V(.08f, .59f, 0), .024f), (V(.11f, .5f, 0), .02f));
        // Folded things on the lid, each .02 narrower and 3 degrees further round; at .045 apart
        // and .05 thick they touch.
        for (int fold = 0; fold < 3; fold++)
            s.At(.02f, .55f + fold * .045f, .01f, fold * 3).Tile(.5f - fold * .02f, .05f, .22f, fold % 2 == 0 ? Ink.Hex(0xC9584A) : Ink.Hex(0xE7B04C), .02f);
        return s.At(0, 0, 0).Grounded(.2f);
    }

    /// <summary>A pile of quilts for the guests: Tolliver could not decide.</summary>
    public static Shape Quilts(int count)
    {
        var s = new Shape(213);
        Vector3[] cloth = [Ink.Blossom, Ink.Teal, Ink.Gold, Ink.Violet * 1.25f, Ink.Red];
        // A count of 0 gives an empty Shape. Cloths repeat after five quilts, and the 5 below has
        // to follow the length of the list. Turns are -8, -4, 0 and on by 4, and given to single
        // tiles, not to the pile.
        for (int i = 0; i < count; i++)
            for (int row = 0; row < 4; row++)
                for (int column = 0; column < 4; column++)
                    s.At((column - 1.5f) * .29f + s.Rnd(-.015f, .015f), .07f + i * .12f + (column is 1 or 2 ? .03f : 0), (row - 1.5f) * .3f, i * 4 - 8)
                        .Tile(.31f, .13f, .32f, s.Vary((row + column) % 2 == 0 ? cloth[i % 5] : Ink.Mix(cloth[i % 5], Ink.Cream, .3f), .04f), .03f);
        return s.At(0, 0, 0);
    }

    /// <summary>Tucked in up to the chin. Nobody in Pawport owns that many blankets. It lies over whoever sits on a step.</summary>
    public static Shape TuckedIn(int colour)
    {
        var s = new Shape(214 + colour);
        Vector3[] cloth = [Ink.Red, Ink.Teal, Ink.Gold, Ink.Violet * 1.25f, Ink.Hex(0x59AFD6), Ink.Blossom, Ink.LeafSun];
        // Wraps round: 7 is red again. A colour below 0 can leave a negative index and fail, so
        // callers count from 0.
        var one = cloth[colour % cloth.Length];
        s.Skin(7, 18, (ring, a) =>
        {
            // Ring 0 is the hem on the ground (part 1, half width .5) and ring 6 the neck (part 0,
            // .3).
            float part = 1 - ring / 6f, wide = .3f + .2f * part;
            // Height goes from .02 to .72. The sine of five times the angle gives five folds, only
            // the hem ripples up and down, and .1 * part pushes the lower rings forward.
            return V(Sin(a) * wide * (1 + .05f * Sin(a * 5)), .72f - .7f * part + (ring == 0 ? .02f * Sin(a * 7) : 0), Cos(a) * wide * .95f + .1f * part);
        }, ring => ring % 2 == 0 ? one : Ink.Mix(one, Ink.Cream, .65f));
        return s.Lathe(Ink.Cream * .95f, Ink.Cream, 14, 1, (.26f, .68f), (.32f, .7f), (.3f, .77f), (.22f, .78f));
    }
}
