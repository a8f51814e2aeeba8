/*
 * Builds small props as procedural meshes, each under a string key. Get returns a delegate, and
 * only when that delegate runs is the key looked up and the builder handed to Kit.Mesh, so an
 * unknown key throws at that point and not in Get. A builder creates one Shape and adds parts to
 * it; the calls change that Shape, which is why many results are dropped. At sets the placement
 * for the parts that follow and Glow their light, and both hold until set again, so the order of
 * calls matters.
 */
using System.Numerics;
using Tavro.Engine.Rendering;
using static System.MathF;
using static Tavro.Content.Models.Ink;

namespace Tavro.Content.Models;

/// <summary>
/// What appears for a moment when somebody fights: spells here are made of household goods. In metres, standing on the ground, looking along z.
/// </summary>
public static class Toys
{
    /// <summary>
    /// Colours are plain vectors, so a darker or lighter shade is made by multiplying, as in _crust
    /// * .8f. The builders only read them.
    /// </summary>
    private static readonly Vector3 _ice = Hex(0x4FB2EA), _paleIce = Hex(0xC4ECFF), _crust = Hex(0xB9763A), _crumb = Hex(0xF3CF8E), _bag = Hex(0x6E4AA0),
        _china = Hex(0xFFF8EA);

    /// <summary>
    /// The defaults keep points on an axis short: V(0, 1) lies one metre up, and V(0, 0) is the
    /// origin.
    /// </summary>
    private static Vector3 V(float x, float y = 0, float z = 0) => new(x, y, z);
    private static Vector2 P(float x, float y) => new(x, y);

    /// <summary>By name; each is built when it is first seen.</summary>
    public static Func<Mesh> Get(string name) => () => Kit.Mesh($"toy {name}", _all[name]);

    /// <summary>
    /// The values are functions, so filling the table builds no shape, and each call starts from a
    /// new one. Entries are set through the indexer, so a key written twice would silently keep the
    /// later builder. Keys are case-sensitive. Both handbags come from one method, as do both
    /// coats, with only the arguments differing.
    /// </summary>
    private static readonly Dictionary<string, Func<Shape>> _all = new()
    {
        ["toaster"] = () => new Shape(301).Box(0, .5f, 0, 1.7f, .9f, 1.05f, Steel, .2f).Box(0, .1f, 0, 1.8f, .16f, 1.15f, Dark, .05f)
            .Box(0, .95f, .22f, 1.2f, .06f, .2f, Dark, .02f)
            .Box(0, .95f, -.22f, 1.2f, .06f, .2f, Dark, .02f).Box(.92f, .55f, 0, .16f, .14f, .34f, Red, .05f).Box(0, .5f, .53f, 1.1f, .16f, .04f, Red, .02f),
        ["toast"] = Toast,
        ["candle"] = Candle,
        ["handbagOpen"] = () => Handbag(true),
        ["handbag"] = () => Handbag(false),
        ["teacup"] = Teacup,
        ["crook"] = Crook,
        ["draughtDoor"] = DraughtDoor,
        ["revolvingDoor"] = RevolvingDoor,
        ["bowlingBall"] = () => new Shape(309).Ball(0, 0, 0, .8f, .8f, .8f, Hex(0x2E4A8C), Hex(0x5F8BE0), 16)
            .Ball(.12f, .66f, .36f, .11f, .11f, .11f, Dark, null, 7).Ball(-.16f, .68f, .32f, .11f, .11f, .11f, Dark, null, 7)
            .Ball(0, .5f, .56f, .12f, .12f, .12f, Dark, null, 7).Ball(-.3f, -.5f, -.52f, .2f, .2f, .2f, Hex(0xA9C4F2), null, 7),
        ["pin"] = () => new Shape(310)
            .Lathe(_china * .92f, _china, 10, 1, (0, 0), (.12f, .01f), (.2f, .25f), (.16f, .5f), (.08f, .68f), (.12f, .82f), (.07f, .95f), (0, .97f))
            .Lathe(Red, Red, 10, 1, (.1f, .6f), (.108f, .64f), (.1f, .7f), (.05f, .7f)),
        ["gardenStone"] = () => new Shape(311).Ball(0, .25f, 0, .42f, .32f, .36f, Hex(0x8D8278), Hex(0xD8CBB8), 8).Chisel(.7f)
            .Foliage(V(.05f, .5f, 0), .14f, Leaf, LeafSun, 8, .12f),
        ["flowerPot"] = () => new Shape(312)
            .Lathe(Roof * .8f, RoofSun, 11, 1, (0, 0), (.17f, .01f), (.25f, .32f), (.29f, .33f), (.29f, .42f), (.2f, .42f), (0, .38f))
            .Foliage(V(0, .58f), .2f, Leaf, LeafSun, 12, .16f)
            .Ball(.04f, .8f, .05f, .1f, .08f, .1f, Gold, Cream, 7).Ball(-.12f, .72f, .08f, .08f, .07f, .08f, Blossom, BlossomSun, 7),
        ["icicle"] = Ice,
        ["iceFoot"] = IceFoot,
        ["cloud"] = () => new Shape(316).Ball(0, 0, 0, .9f, .5f, .7f, Hex(0x8FA3B4), Hex(0xF4F8FA), 11)
            .Ball(.75f, -.06f, .1f, .55f, .36f, .5f, Hex(0x8FA3B4), Hex(0xEAF1F5), 9).Ball(-.75f, -.08f, 0, .6f, .38f, .5f, Hex(0x8FA3B4), Hex(0xEAF1F5), 9)
            .Ball(-.1f, .3f, .1f, .55f, .4f, .5f, Hex(0xB4C4D0), Vector3.One, 9),
        ["bang"] = () => new Shape(317).Lathe(Red * .85f, Hex(0xFF7A5C), 12, 1, (0, .75f), (.2f, .8f), (.42f, 2.25f), (.36f, 2.5f), (0, 2.58f))
            .Ball(0, .28f, 0, .3f, .28f, .3f, Red * .85f, Hex(0xFF7A5C), 11),
        ["arrow"] = () => new Shape(318).Add(Props.Arrow(), Matrix4x4.CreateRotationX(PI / 2) * Matrix4x4.CreateScale(1.5f)),
        ["parcelArrow"] = ParcelArrow,
        ["quilt"] = Quilt,
        ["pillow"] = () => new Shape(321)
            .Ball(0, .2f, 0, .6f, .2f, .42f, Hex(0xC9DCE8), Vector3.One, 12, p => new(p.X * (1 + .25f * p.Z * p.Z), p.Y, p.Z * (1 + .25f * p.X * p.X))),
        ["snowball"] = () => new Shape(322).Ball(0, 0, 0, .24f, .24f, .24f, _ice, Vector3.One, 10),
        ["waterDrop"] = () => new Shape(329).Ball(0, 0, 0, .26f, .26f, .3f, Hex(0x2F7FD0), Hex(0xA8E4FF), 10)
            .Ball(-.08f, .17f, .08f, .07f, .05f, .07f, Vector3.One, null, 6),
        ["ember"] = () => Glowing(new Shape(323), s => s.Ball(0, 0, 0, .32f, .32f, .32f, Hex(0xF2702A), Hex(0xFFE38A), 10)),
        ["coat"] = () => Coat(Hex(0x4F6E8C), Hex(0x86A8C4)),
        ["frozenCoat"] = () => Coat(Hex(0x4FB2EA), Hex(0xD6F4FF)),
        ["bulb"] = Bulb,
        ["umbrella"] = Umbrella,
        ["iceBlock"] = () => new Shape(327).Box(0, .85f, 0, 1.25f, 1.7f, 1.15f, _ice, .12f, .86f).Box(.5f, .3f, .4f, .6f, .6f, .5f, _paleIce, .08f, .8f)
            .Box(-.5f, .25f, .35f, .5f, .5f, .5f, _ice * 1.08f, .08f, .8f).Chisel(.6f),
        ["toadstool"] = Toadstool,
    };

    /// <summary>
    /// Lights just the parts that build adds. The shape itself is returned, so the call can stand
    /// as a whole table entry or end a builder.
    /// </summary>
    private static Shape Glowing(Shape shape, Action<Shape> build)
    {
        shape.Glow = .85f;
        build(shape);
        // Glow goes back to zero, not to its earlier value, so a shape that already had a glow of
        // its own would lose it for later parts.
        shape.Glow = 0;
        return shape;
    }

    private static Shape Toadstool()
    {
        // Lathe points are radius and height, turned about the upright axis. The stalk ends at .45
        // while the underside of the cap begins at .36, so the two overlap and no gap shows.
        var s = new Shape(325).Lathe(Cream * .9f, Cream, 9, 1, (0, 0), (.13f, .01f), (.09f, .4f), (0, .45f))
            .Lathe(Violet, Hex(0xB98BE8), 14, 1, (0, .36f), (.4f, .38f), (.36f, .54f), (.18f, .68f), (0, .71f));
        // Each spot is x, y, z and radius. Its height is half its radius, so it lies on the cap as
        // a low button and not as a ball.
        foreach (var (x, y, z, r) in ((float, float, float, float)[])[(.04f, .7f, .02f, .09f), (.2f, .6f, .16f, .08f), (-.2f, .6f, .14f, .09f),
            (.02f, .56f, .29f, .08f), (-.1f, .62f, -.2f, .08f), (.26f, .54f, -.1f, .07f)])
            s.Ball(x, y, z, r, r * .5f, r, Cream, null, 6);
        return s;
    }

    private static Shape Toast()
    {
        // The points go once round the edge from the lower left, mirrored about x = 0. The crust
        // bulges to .5 at y = .3, above sides of about .42.
        Vector2[] slice = [P(-.4f, -.42f), P(.4f, -.42f), P(.42f, .12f), P(.5f, .3f), P(.4f, .48f), P(0, .54f), P(-.4f, .48f), P(-.5f, .3f), P(-.42f, .12f)];
        // The crumb is the same outline shrunk to .8 about the origin, but .19 thick against .16.
        // Were it no thicker than the crust, it would not stand out from the face.
        return new Shape(302).Plate(.16f, _crust, _crust * .8f, slice).Plate(.19f, _crumb, _crumb, [.. slice.Select(p => p * .8f)]);
    }

    private static Shape Candle()
    {
        var s = new Shape(303).Lathe(Blossom, BlossomSun, 9, 1, (0, 0), (.13f, .01f), (.12f, .95f), (0, 1));
        // Four raised stripes at heights .16, .38, .6 and .82. Each is tilted by 18 degrees and
        // turned 40 further than the last, so they do not all slope the same way.
        for (int i = 0; i < 4; i++)
            s.At(0, .16f + i * .22f, 0, i * 40, 18).Lathe(Vector3.One, Vector3.One, 9, 1, (.12f, -.04f), (.14f, 0), (.12f, .04f));
        // Without this reset the wick would be placed from the last stripe, raised and tilted.
        s.At(0, 0, 0).Tube(Dark, Dark, 5, (V(0, 1), .015f), (V(.01f, 1.1f), .012f));
        // The flame starts at 1.06, below the wick's tip at 1.1, so the wick ends inside it.
        return Glowing(s, flame => flame.Lathe(Hex(0xFF8A3C), Hex(0xFFF3B0), 8, 1, (0, 1.06f), (.1f, 1.18f), (.07f, 1.34f), (0, 1.52f)));
    }

    /// <summary>Everything is in there somewhere.</summary>
    private static Shape Handbag(bool isOpen)
    {
        var s = new Shape(304);
        // Half the depth of the opening. The skin, rim, dark inside and handles all use it, so
        // they stay together whether the bag is open or shut.
        float mouth = isOpen ? .62f : .12f;
        // Wide at the foot, gathered at the frame.
        s.Skin(6, 20, (ring, a) =>
        {
            // Here up runs from 0 at the foot to 1 at the top ring. Squaring it leaves most of the
            // narrowing to the upper part: at ring 3, up is .6 and only .36 of the taper is done.
            // The sine adds a belly that vanishes at both ends.
            float up = ring / 5f, wide = float.Lerp(1.25f, .98f, up * up), deep = float.Lerp(.62f, mouth, up * up) + .1f * Sin(up * PI);
            // Ten folds round the bag, growing from nothing at the foot to 3.5 percent at the
            // frame.
            float pleat = 1 + .035f * Cos(a * 10) * up;
            return V(Sin(a) * wide * pleat, ring == 0 ? .02f : .1f + up * 1.15f, Cos(a) * deep * pleat);
        }, ring => Vector3.Lerp(_bag * .65f, _bag * 1.3f, ring / 5f));
        // The rim is 24 short tubes, the last ending at a full turn where the first began. At
        // height 1.27 and .08 thick, it covers the skin's top edge at 1.25.
        for (int i = 0; i < 24; i++)
        {
            float a = i * Tau / 24, b = (i + 1) * Tau / 24;
            s.Tube(Gold, Gold * 1.15f, 6, (V(Sin(a), 1.27f, Cos(a) * mouth), .08f), (V(Sin(b), 1.27f, Cos(b) * mouth), .08f));
        }
        // Nobody knows how deep it is.
        s.Ball(0, 1.24f, 0, .96f, .04f, mouth * .95f, Hex(0x150C26), Hex(0x24143E), 14);
        // Each handle is a half circle of eleven points, from x = .62 to -.62. Open, it leans out
        // by up to .55 and rises .5; shut, it stands nearly upright and rises .95. The clasp balls
        // sit on opposite rims when open, and side by side at x = -.12 and .12 when shut.
        foreach (int side in (int[])[-1, 1])
            s.Tube(_bag * .55f, _bag * .75f, 8,
                [.. Enumerable.Range(0, 11)
                    .Select(i => (V(.62f * Cos(i * PI / 10), 1.3f + (isOpen ? .5f : .95f) * Sin(i * PI / 10),
                        side * (mouth + (isOpen ? .55f : .03f) * Sin(i * PI / 10))),
                        .075f))])
                .Ball(side * (isOpen ? 0 : .12f), 1.42f, isOpen ? side * mouth : .05f, .13f, .13f, .13f, Gold, Cream, 9);
        return s.Box(0, .72f, .68f, .5f, .34f, .08f, Gold, .05f).Ball(0, .72f, .74f, .08f, .08f, .05f, Red, null, 7);
    }

    private static Shape Teacup()
    {
        // The cup's profile climbs the outside, crosses the lip at .95 and comes down the inside,
        // which gives the wall its thickness. The tea's edge, .72 at height .76, reaches just into
        // the inner wall, about .714 there, so no ring of daylight is left.
        var s = new Shape(305).Lathe(_china * .9f, _china, 18, 1, (0, 0), (1.05f, .06f), (1.12f, .13f), (.5f, .1f), (0, .1f))
            .Lathe(_china * .9f, _china, 18, 1, (0, .1f), (.4f, .12f), (.72f, .45f), (.84f, .95f), (.78f, .95f), (.7f, .72f), (0, .7f))
                .Lathe(Hex(0xB0642E), Hex(0xD98A45), 16, 1, (.72f, .76f), (0, .78f))
            .Lathe(Teal, Teal * 1.1f, 18, 1, (.79f, .74f), (.845f, .8f), (.85f, .88f), (.8f, .9f));
        // The handle swings out along half a sine wave, from x = .74 to about 1.07 and back, while
        // climbing from .3 to .825.
        return s.Tube(_china, _china, 7, [.. Enumerable.Range(0, 8).Select(i => (V(.74f + .34f * Sin(i * PI / 7), .3f + i * .075f), .06f))]);
    }

    /// <summary>The handle of an umbrella, which has always wanted to be a shepherd's crook.</summary>
    private static Shape Crook()
    {
        // Nine points on a half circle about (.6, 0, 1), from (0, 0, 1) over (.6, 0, 1.6) to (1.2,
        // 0, 1). The first carries on the line of the shaft, so the two join without a kink.
        var hook = Enumerable.Range(0, 9).Select(i => (V(.6f - .6f * Cos(i * PI / 8), 0, 1 + .6f * Sin(i * PI / 8)), .15f));
        // The shaft lies along z but Lathe turns about y, so the collar and grip are tipped by 90
        // degrees to line up with it.
        return new Shape(306).Tube(Hex(0xC9803E), Hex(0xF2B46A), 9, [(V(0, 0, -1.6f), .1f), (V(0, 0, 0), .12f), .. hook, (V(1.2f, 0, .6f), .17f)])
            .At(0, 0, -.2f, 0, 90).Lathe(Gold, Gold, 10, 1, (.12f, -.08f), (.18f, 0), (.12f, .08f)).At(0, 0, -1.9f, 0, 90)
                .Lathe(Hex(0x3FA88F), Hex(0xB8EBC9), 8, 1, (.05f, -1.2f), (.26f, -.5f), (.32f, .3f), (.12f, .6f)).At(0, 0, 0);
    }

    private static Shape DraughtDoor()
    {
        // The door leaf is built from x = 0 to 1.2 in its own space, its hinge edge at the origin.
        // Placing that origin at -.62, by the left post, makes the 72 degrees swing it about the
        // hinge; a leaf centred on zero would spin about its middle.
        var s = new Shape(307);
        foreach (int side in (int[])[-1, 1])
            s.Box(side * .72f, 1.1f, 0, .18f, 2.2f, .26f, WoodPale, .04f);
        s.Box(0, 2.25f, 0, 1.7f, .2f, .3f, WoodPale, .05f).Box(0, .05f, 0, 1.6f, .1f, .4f, Rock, .03f);
        // Somebody has left it open.
        return s.At(-.62f, 0, .1f, -72).Box(.6f, 1.1f, 0, 1.2f, 2.05f, .1f, Teal, .04f).Box(.6f, 1.5f, .04f, .8f, .7f, .08f, Teal * 1.25f, .03f)
            .Box(.6f, .6f, .04f, .8f, .6f, .08f, Teal * 1.25f, .03f)
            .Ball(1.08f, 1.05f, .1f, .07f, .07f, .07f, Gold, Cream, 7).At(0, 0, 0);
    }

    private static Shape RevolvingDoor()
    {
        var s = new Shape(308).Tube(Gold, Gold * 1.1f, 8, (V(0, 0), .09f), (V(0, 2), .09f)).Ball(0, 2.1f, 0, .16f, .14f, .16f, Gold, Cream, 9);
        for (int i = 0; i < 4; i++)
        {
            // Each wing is built along z and turned a quarter further than the last. Its rails
            // start at z = .05, inside the post's radius of .09, so they meet the post without a
            // gap.
            s.At(0, 0, 0, i * 90);
            foreach (float y in (float[])[.12f, 1.85f])
                s.Box(0, y, 1.3f, .1f, .14f, 2.5f, Gold, .03f);
            s.Box(0, 1, 2.5f, .1f, 1.85f, .14f, Gold, .03f).Box(0, 1, 1.3f, .08f, .1f, 2.4f, WoodDark, .02f);
        }
        return s.At(0, 0, 0);
    }

    private static Shape Ice()
    {
        // Glow is set before the first part and not changed, so all three spikes carry it.
        var s = new Shape(313) { Glow = .3f };
        // Each row is x, z, tilt and size. The side spikes tilt in opposite directions and are
        // about half as tall: 1.9 becomes 1.14 and .95. The profile begins at -.1, so a tilted
        // foot stays sunk in the ground.
        foreach (var (x, z, tilt, size) in ((float, float, float, float)[])[(0, 0, 0, 1), (.26f, .1f, -16, .6f), (-.22f, .16f, 18, .5f)])
            s.At(x, 0, z, 0, 0, tilt, size).Lathe(_ice, Vector3.One, 6, 1, (.1f, -.1f), (.3f, .1f), (.24f, .85f), (0, 1.9f));
        return s.At(0, 0, 0).Chisel(.85f);
    }

    /// <summary>An idea, and how it is screwed in.</summary>
    private static Shape Bulb()
    {
        // The radius swings between .24 and .27 every .05 of height, giving three ridges that pass
        // for a screw thread.
        var s = new Shape(328)
            .Lathe(Iron, Steel, 10, 1, (0, -.62f), (.12f, -.6f), (.24f, -.5f), (.27f, -.45f), (.24f, -.4f), (.27f, -.35f), (.24f, -.3f), (.27f, -.25f),
                (.26f, -.16f));
        // Set only after the metal cap is in, so the cap stays unlit and the glass glows. The
        // glass begins at -.18, just inside the cap, which ends at -.16.
        s.Glow = .35f;
        return s.Lathe(Hex(0xF2A92E), Hex(0xFFF0A0), 16, 1, (.25f, -.18f), (.34f, .02f), (.62f, .36f), (.68f, .66f), (.56f, .98f), (.3f, 1.16f), (0, 1.22f));
    }

    private static Shape IceFoot()
    {
        // Narrow at the instep, or it is a snowman.
        var s = new Shape(314) { Glow = .2f };
        // Heel, instep and ball of the foot overlap along z, so they read as one sole.
        s.Ball(0, .07f, -.28f, .17f, .1f, .2f, _ice, _paleIce, 9).Ball(.02f, .06f, 0, .2f, .09f, .36f, _ice, _paleIce, 9)
            .Ball(0, .08f, .26f, .27f, .11f, .2f, _ice, _paleIce, 10);
        // Toes run from the big one at x = -.22 to the small one at .252, shrinking from .1 to
        // .064. The squared term makes the tips fall back faster and faster: 0, .013, .052, .117,
        // .208.
        for (int i = 0; i < 5; i++)
            s.Ball(-.22f + i * .118f, .1f, .54f - i * i * .013f, .1f - i * .009f, .1f, .11f - i * .009f, _paleIce, Vector3.One, 7);
        return s;
    }

    private static Shape ParcelArrow()
    {
        // The quarter turn about x lays the arrow's y axis along z, the way these models look. The
        // scale is uniform, so its order with the turn makes no difference.
        var s = new Shape(319).Add(Props.Arrow(), Matrix4x4.CreateRotationX(PI / 2) * Matrix4x4.CreateScale(3.4f));
        // The ribbons are .03 larger than the box across its faces, so they stand .015 proud and
        // do not share a surface with it. The label's underside rests on the lid at .31.
        s.Box(0, 0, 0, .85f, .62f, .85f, Hex(0xD0A36A), .06f).Box(0, 0, 0, .88f, .65f, .14f, Red, .03f).Box(0, 0, 0, .14f, .65f, .88f, Red, .03f)
            .Box(.24f, .33f, .24f, .26f, .04f, .22f, Cream, .01f);
        // It has somewhere to be.
        foreach (int side in (int[])[-1, 1])
            for (int i = 0; i < 3; i++)
                s.Leaf(V(side * .42f, .2f, .2f - i * .16f), V(side * (1.25f - i * .22f), .5f, -.25f - i * .2f), .34f, Vector3.UnitY, Cream, Vector3.One);
        return s;
    }

    private static Shape Quilt()
    {
        Vector3[] patches = [Red, Gold, Teal, BlossomSun, Hex(0x6FA8DC), Cream, LeafSun];
        var s = new Shape(320);
        for (int x = -2; x <= 2; x++)
            for (int z = -2; z <= 2; z++)
            {
                // The drop grows with the square of the distance from the middle: the centre patch
                // lies at .3, a corner at .3 - .44 = -.14.
                float sag = (x * x + z * z) * .055f;
                // Adding 21 keeps the index from going negative, since x * 3 + z * 2 can be -10
                // and % keeps the sign in C#. A step in x moves the colour by 3 and in z by 2, so
                // neighbours differ as long as there are seven patches. Each is .43 wide on a .42
                // grid, so the edges overlap, and the 9 degree tilts follow the sag.
                s.At(x * .42f, .3f - sag, z * .42f, 0, z * 9, -x * 9).Box(0, 0, 0, .43f, .12f, .43f, s.Vary(patches[(x * 3 + z * 2 + 21) % 7], .05f), .05f);
            }
        return s.At(0, 0, 0);
    }

    /// <summary>Open, seen from above; it stops nearly everything.</summary>
    private static Shape Umbrella()
    {
        var s = new Shape(326).Tube(WoodPale, Wood, 7, (V(0, -.9f), .035f), (V(0, .5f), .035f)).Ball(0, .56f, 0, .06f, .09f, .06f, Gold, null, 7);
        // Eight panels of 45 degrees close the circle, and the even count keeps the two colours
        // alternating all the way round.
        for (int i = 0; i < 8; i++)
        {
            var colour = i % 2 == 0 ? Teal * 1.15f : Cream;
            // A panel is drawn flat with its point at the crown, then tipped 108 degrees, 18 past
            // level, so the hem hangs about .34 below the crown. At the hem it is slightly wider
            // than its 45 degree share, so neighbours overlap. The hem's middle, 1.02 against 1.1
            // at the corners, gives the scalloped edge.
            s.At(0, .5f, 0, i * 45, 108).Plate(.03f, colour, colour * .8f, P(0, 0), P(.26f, .62f), P(.47f, 1.1f), P(0, 1.02f), P(-.47f, 1.1f), P(-.26f, .62f))
                .Ball(.47f, 1.1f, 0, .04f, .04f, .04f, Gold, null, 5);
        }
        s.At(0, 0, 0);
        return s;
    }

    /// <summary>On its hook, as it was left.</summary>
    private static Shape Coat(Vector3 cloth, Vector3 lining)
    {
        // The .6 flattens the body from front to back, where the other lathes here pass 1. The
        // buttons depend on it.
        var s = new Shape(324).Lathe(cloth * .8f, lining, 12, .6f, (.0f, 0), (.62f, .02f), (.55f, .5f), (.42f, 1.15f), (.3f, 1.35f), (.12f, 1.42f));
        // The last point of each sleeve shrinks from .17 to .02, which closes the cuff.
        foreach (int side in (int[])[-1, 1])
            s.Tube(cloth, cloth * .9f, 8, (V(side * .34f, 1.22f), .17f), (V(side * .62f, .95f, .05f), .16f), (V(side * .72f, .5f, .12f), .17f),
                (V(side * .72f, .42f, .12f), .02f));
        // Buttons step back by .03 as they rise by .3, following the flattened front: at height .4
        // the body's radius is about .565, and .6 of that is .34. Change the profile or the
        // flattening and these must move too.
        for (int i = 0; i < 3; i++)
            s.Ball(0, .4f + i * .3f, .34f - i * .03f, .06f, .06f, .04f, Gold, null, 6);
        // The hook starts at 1.4, just under the collar's top at 1.42, so it is rooted in the
        // coat.
        return s.Tube(Steel, Steel, 6, (V(0, 1.4f), .03f), (V(0, 1.62f), .03f), (V(.12f, 1.76f), .03f), (V(.2f, 1.62f), .03f));
    }
}
