/*
 * Builds the things of a washing-day shore, from socks and their machine to a bathtub ship and a
 * puppet theatre. SockAt draws the basic sock onto a shape that it is given; Sock, Line, Drum,
 * SockHeap, Nest and SandCastle then place it by scaling, turning and moving. Canopy also draws
 * onto its caller's shape, while the other builders return new ones. Tides supplies the wool and
 * much of the cloth, mostly with an index wrapped to its length. Frame, Glow and Sway stay on a
 * shape until they are changed, so they are set before the pieces they concern and reset after.
 */
using System.Numerics;
using Tavro.Engine.Rendering;
using static System.MathF;

namespace Tavro.Content.Models;

/// <summary>One of each pair, and the machine that knows why.</summary>
public static class Laundry
{
    /// <summary>The colours of the tides, from the water up.</summary>
    public static readonly Vector3[] Tides = [Ink.Hex(0x4FA9C9), Ink.Hex(0xF3EBDD), Ink.Hex(0xE8705A), Ink.Hex(0xF6C453), Ink.Hex(0x6DB593), Ink.Hex(0xE99AB0)];

    private static readonly Vector3 _enamel = Ink.Hex(0xF3F1EA);

    private static Vector3 V(float x, float y, float z) => new(x, y, z);

    /// <summary>It lies flat, in the colour of its tide.</summary>
    public static Shape Sock(int tide)
    {
        // Unlike the other users, this doesn't wrap the index: tide has to be from 0 to 5.
        var wool = Tides[tide];
        // Tide 1 is itself nearly cream and takes the red of tide 2 for its stripes, which would
        // otherwise hardly show. Even tides get rings, odd ones a coloured toe. The z scale of .15
        // presses the widest radius, .35, to about .05, and the lift by the same amount lays the
        // sock on the ground.
        return new Shape(tide)
            .Add(SockAt(new Shape(tide), wool, tide == 1 ? Tides[2] : Ink.Cream, tide % 2 == 0),
                Matrix4x4.CreateScale(.42f, .38f, .15f) * Shape.Turn(0, -90, 0) * Matrix4x4.CreateTranslation(0, .05f, 0));
    }

    /// <summary>Upright in the plane of x and y, its opening at the origin.</summary>
    private static Shape SockAt(Shape s, Vector3 wool, Vector3 stripe, bool isRinged)
    {
        // Down the leg, round the heel and forward along +x to the toe, where the small last
        // radius closes it. Stripes follow the same line with a larger radius, .35 over .31 at the
        // cuff, or the wool would swallow them. The opening has to stay at the origin, as callers
        // turn and hang the sock from there.
        s.Tube(wool, wool * .94f, 6, (V(0, 0, 0), .31f), (V(0, -.78f, 0), .29f), (V(.06f, -1.12f, 0), .32f), (V(.46f, -1.32f, 0), .29f),
            (V(.86f, -1.34f, 0), .24f), (V(1.0f, -1.34f, 0), .05f))
            .Tube(stripe, stripe, 6, (V(0, .02f, 0), .35f), (V(0, -.24f, 0), .34f));
        // The toe cap runs on to x = 1.03, past the wool's end at 1, so that it covers the tip.
        return isRinged ? s.Tube(stripe, stripe, 6, (V(0, -.44f, 0), .325f), (V(0, -.64f, 0), .32f))
            : s.Tube(stripe, stripe, 6, (V(.68f, -1.34f, 0), .29f), (V(.92f, -1.34f, 0), .23f), (V(1.03f, -1.34f, 0), .06f));
    }

    /// <summary>A peg that holds up the sky, or at least a line.</summary>
    public static Shape Peg()
    {
        var s = new Shape(121);
        // Two halves that stand .52 apart at the foot and .08 at y = 2.2, just under the head.
        // They begin at y = -.2, below the ground.
        foreach (int side in (int[])[-1, 1])
            s.Tube(Ink.WoodPale * .85f, Ink.WoodPale, 9, (V(side * .26f, -.2f, 0), .1f), (V(side * .19f, .7f, 0), .13f), (V(side * .1f, 1.5f, 0), .15f),
                (V(side * .04f, 2.2f, 0), .17f));
        return s.Ball(0, 2.5f, 0, .27f, .27f, .25f, Ink.WoodPale, Ink.WoodPale * 1.1f, 12)
            .Lathe(Ink.WoodPale, Ink.WoodPale, 10, 1, (.17f, 2.15f), (.22f, 2.2f), (.2f, 2.3f)).Grounded(.5f, .3f);
    }

    /// <summary>Washing between two pegs: each sock hangs beside a stranger.</summary>
    public static Shape Line(float length, int seed)
    {
        var s = new Shape(seed);
        // Built once and added at both ends, with a lean that the side mirrors.
        Shape peg = Peg();
        foreach (int side in (int[])[-1, 1])
            s.Add(peg, Shape.Turn(90, 0, side * 3) * Matrix4x4.CreateTranslation(side * length / 2, 0, 0));
        // A parabola: 4t(1 - t) is 0 at both ends and 1 in the middle, so the line drops from 2.45
        // to 2.03. Line, socks and pegs all read their height here.
        float Sag(float t) => 2.45f - .42f * 4 * t * (1 - t);
        s.Tube(Ink.Cream, Ink.Cream, 4, [.. Enumerable.Range(0, 13).Select(i => (V((i / 12f - .5f) * length, Sag(i / 12f), 0), .02f))]);
        int socks = (int)(length / .62f);
        for (int i = 0; i < socks; i++)
        {
            // Keeps the socks off the end pegs, with the same space on both sides: eight socks run
            // from t = .093 to .907. With none the divisor is still .6.
            float t = (i + .8f) / (socks + .6f);
            // Steps of 5 among six tides go back by one each time, so neighbours differ and six
            // socks pass before a colour returns. The seed must not be negative, or the index
            // could be.
            var wool = s.Vary(Tides[(i * 5 + seed) % Tides.Length], .05f);
            // Sway is set on the new shape before SockAt draws, so that the wool takes it up.
            var sock = SockAt(new Shape(i) { Sway = .22f }, wool, i % 2 == 0 ? Ink.Cream : wool * .62f, i % 3 != 0);
            // The second of every four is 1.35 times larger. Scale and turn work about the
            // opening, so the sock swings from the line and not about its middle.
            s.Add(sock,
                Matrix4x4.CreateScale(.66f * (i % 4 == 1 ? 1.35f : 1), .66f * (i % 4 == 1 ? 1.35f : 1), .4f) * Shape.Turn(s.Rnd(-14, 14), 0,
                    s.Rnd(-4, 4)) * Matrix4x4.CreateTranslation((t - .5f) * length, Sag(t) + .02f, 0));
            s.Box((t - .5f) * length, Sag(t) + .03f, .03f, .05f, .17f, .09f, Ink.WoodPale, .01f);
        }
        return s;
    }

    /// <summary>It takes one of each pair. This is where it puts them. Its drum is a thing of its own.</summary>
    public static Shape Machine()
    {
        // Sunk by .35 and tilted. The front of the cabinet lies at z = -.35 + 1.3 = .95 in this
        // frame, and dials and rust are placed close to that.
        var s = new Shape(122).At(0, -.35f, 0, 0, -7, 5);
        s.Box(0, 1.85f, -.35f, 3.5f, 3.7f, 2.6f, _enamel, .28f).Box(0, 3.25f, .93f, 3.1f, .58f, .16f, Ink.Hex(0xB9D4E4), .06f)
            .Box(-1.15f, 3.25f, 1, .62f, .38f, .14f, _enamel * .96f, .04f);
        foreach (var (x, paint) in ((float, Vector3)[])[(.15f, Ink.Red), (.62f, Ink.Gold), (1.15f, Ink.Teal)])
            s.Ball(x, 3.25f, 1.05f, .17f, .17f, .1f, paint * .9f, paint, 10).Box(x, 3.3f, 1.14f, .04f, .16f, .03f, Ink.Cream, .01f);
        // Rust where the sea has tried to get in.
        for (int i = 0; i < 12; i++)
            s.Ball(s.Rnd(-1.7f, 1.7f), s.Rnd(.2f, .9f), .96f, s.Rnd(.06f, .2f), s.Rnd(.05f, .14f), .02f, s.Vary(Ink.Hex(0xC58A5A), .1f), null, 6);
        // At replaces the frame, so the cabinet's tilt must be counted in again: 90 turns the
        // ring's axis to the front, less 7 makes 83. The cabinet has no hole; a dark disc inside
        // the ring, in front of its face, shows the opening.
        s.At(0, 1.25f, .6f, 0, 83, 5)
            .Lathe(Ink.Steel * .82f, Ink.Steel, 26, 1, (1.28f, .3f), (1.33f, .36f), (1.3f, .46f), (1.12f, .5f), (1.08f, .4f), (1.08f, .2f))
            .Lathe(Ink.Dark * .9f, Ink.Dark * 1.2f, 20, 1, (1.08f, .37f), (.7f, .345f), (0, .34f));
        // The door stands open. On its glass somebody has drawn a smile.
        s.At(-2.2f, 1.25f, 1.5f, 28, 90, 0).Lathe(Ink.Steel * .85f, Ink.Steel, 24, 1, (.86f, -.06f), (1.14f, -.07f), (1.18f, 0), (1.1f, .09f), (.86f, .08f));
        // A faint glow for the door's glass alone; the steel rim was drawn before it.
        s.Glow = .25f;
        s.Lathe(Ink.Hex(0x9CD3E0), Ink.Hex(0xE4F8FA), 20, 1, (.88f, 0), (.6f, .14f), (0, .2f));
        s.Glow = 0;
        // Back to the cabinet's frame after that of the door, so that the light lands on its
        // panel. These figures must match the ones at the top of the method.
        s.At(0, -.35f, 0, 0, -7, 5);
        s.Glow = 1;
        s.Ball(-1.15f, 3.25f, 1.08f, .2f, .09f, .03f, Ink.Rune, null, 7);
        s.Glow = 0;
        // The sockets are named before the frame is reset; keep that order.
        return s.Socket("drum", 0, 1.62f, 1.1f).Socket("lamp", -1.1f, 3.2f, 1.6f).At(0, 0, 0).Grounded(.9f, .35f);
    }

    /// <summary>Turns about z: everything in it is going round for the second time.</summary>
    public static Shape Drum()
    {
        var s = new Shape(123);
        for (int i = 0; i < 9; i++)
        {
            // Nine steps of .7 radians make about one full round, while the radius goes .45, .65,
            // .85 and starts again, so the socks don't form a plain ring.
            float a = i * .7f + .2f, r = .45f + i % 3 * .2f;
            var wool = Tides[i % Tides.Length];
            // A is in radians and Turn takes degrees, so 57 converts roughly. The angle is counted
            // clockwise from the top, hence the minus; the further 60 slants every sock equally
            // against its spoke.
            s.Add(SockAt(new Shape(i), wool, i % 2 == 0 ? Ink.Cream : wool * .65f, i % 2 == 0),
                Matrix4x4.CreateScale(.55f, .55f, .4f) * Shape.Turn(0, 0, -a * 57 - 60) * Matrix4x4.CreateTranslation(Sin(a) * r, Cos(a) * r, 0));
        }
        return s;
    }

    /// <summary>A heap of them, as a wave leaves it.</summary>
    public static Shape SockHeap(int seed, float radius, int socks)
    {
        var s = new Shape(seed);
        for (int i = 0; i < socks; i++)
        {
            // Steps of 2.4 radians, close to the golden angle, with the root of part spread the
            // socks evenly over the area. The height is nearly full in the middle and falls away
            // at the rim: with radius 2 and ten socks the first lies at r = .45 and height .84,
            // the last at 1.95 and .08.
            float part = (i + .5f) / socks, a = i * 2.4f, r = radius * Sqrt(part), height = radius * .42f * (1 - part * part);
            // The upper limit of .999 keeps the index inside: .999 * 6 is 5.994, which is cut to
            // 5.
            var wool = s.Vary(Tides[(int)(s.Rnd(0, .999f) * Tides.Length)], .07f);
            // Yaw is free and the pitch is about -72, so the socks lie nearly flat with some slope
            // left.
            s.Add(SockAt(new Shape(i), wool, i % 2 == 0 ? Ink.Cream : wool * .64f, i % 3 == 0),
                Matrix4x4.CreateScale(.5f, .5f, .34f) * Shape.Turn(s.Rnd(0, 360), -72 + s.Rnd(-14, 14),
                    s.Rnd(-20, 20)) * Matrix4x4.CreateTranslation(Sin(a) * r, height + .1f, Cos(a) * r));
        }
        return s;
    }

    /// <summary>Six hundred and eleven socks, laid in a long ring. Where they are softest, somebody has lain, who is as long as a boat.</summary>
    public static Shape Nest()
    {
        // Stretches the nest along x. The socks' positions and the hollow both use it, or the
        // lining would no longer fit the ring.
        const float Long = 1.35f;
        var s = new Shape(124);
        for (int ring = 0; ring < 4; ring++)
        {
            // The rings hold 24, 22, 20 and 18 socks, fewer as they get narrower.
            int count = 24 - ring * 2;
            for (int i = 0; i < count; i++)
            {
                // The .37 shifts each ring against the one below, so that the socks don't stack in
                // columns. From ring to ring the radius shrinks by .2 and the height grows by .2.
                float a = (i + ring * .37f) * Tau / count, r = 1.95f - ring * .2f + s.Rnd(-.06f, .06f), y = .12f + ring * .2f;
                var wool = s.Vary(Tides[(i + ring * 2) % Tides.Length], .07f);
                // First the sock is laid almost flat, then turned about y by its place in the ring
                // with some scatter, then moved out. Turning after the move would shift it along
                // the ring instead.
                s.Add(SockAt(new Shape(i), wool, i % 2 == 0 ? Ink.Cream : wool * .64f, i % 3 == 0),
                    Matrix4x4.CreateScale(.52f, .52f, .42f) * Shape.Turn(0, -80,
                        90) * Matrix4x4.CreateRotationY(a + s.Rnd(-.3f, .3f)) * Matrix4x4.CreateTranslation(Sin(a) * r * Long, y, Cos(a) * r));
            }
        }
        var soft = Tides[5];
        var hollow = new Shape(125).Lathe(soft * .5f, soft * 1.05f, 24, 1, (1.5f, .1f), (1.4f, .66f), (1.22f, .78f), (1.08f, .72f), (.96f, .5f), (.8f, .32f),
            (.5f, .24f), (0, .22f));
        // Made round and stretched here, in x alone, so its height stays as it was drawn.
        s.Add(hollow, Matrix4x4.CreateScale(Long, 1, 1));
        return s.Grounded(.5f, .25f);
    }

    /// <summary>Captain Barge's ship. Two taps, one plug, and a towel for a sail.</summary>
    public static Shape Bathtub()
    {
        var s = new Shape(125);
        // Cuts off the top of a ball of radius 1, before it is scaled: at .3 in the middle and
        // higher towards both ends, which gives the tub its raised head and foot.
        Vector3 Tub(Vector3 p) => new(p.X, Min(p.Y, .3f + .14f * p.X * p.X), p.Z);
        // The inner ball is the water. It is cut flat at .08 and so lies at .67 + .62 * .08, about
        // .72, below the rim at .62 + .72 * .3, about .84.
        s.Ball(0, .62f, 0, 1.35f, .72f, .72f, _enamel * .82f, _enamel, 20, Tub)
            .Ball(0, .67f, 0, 1.22f, .62f, .6f, Ink.Hex(0x8FD0DC), Ink.Hex(0xD2F2F2), 18, p => Tub(p) with { Y = Min(p.Y, .08f) });
        // The rim follows the cut edge, from .84 beside the middle to .94 at the ends. The last of
        // the 25 points repeats the first and closes the loop, and the tube's thickness hides the
        // edge.
        s.Tube(_enamel, _enamel * 1.03f, 8,
            [.. Enumerable.Range(0, 25)
                .Select(i => (V(Sin(i * Tau / 24) * 1.3f, .84f + .1f * Sin(i * Tau / 24) * Sin(i * Tau / 24), Cos(i * Tau / 24) * .68f), .07f))]);
        foreach (var (x, z) in ((float, float)[])[(-.75f, -.4f), (.75f, -.4f), (-.75f, .45f), (.75f, .45f)])
            s.Ball(x, .1f, z, .15f, .14f, .17f, Ink.Gold * .85f, Ink.Gold, 8);
        foreach (int side in (int[])[-1, 1])
            s.Tube(Ink.Gold, Ink.Gold, 7, (V(1.3f, .9f, side * .17f), .05f), (V(1.3f, 1.16f, side * .17f), .045f), (V(1.05f, 1.2f, side * .17f), .045f),
                (V(1.02f, 1.08f, side * .17f), .05f))
                .Ball(1.3f, 1.24f, side * .17f, .1f, .05f, .1f, side > 0 ? Ink.Red : Ink.Hex(0x4F7FB5), null, 7);
        s.Tube(Ink.WoodPale, Ink.WoodPale, 7, (V(-.1f, .3f, 0), .05f), (V(-.1f, 3.1f, 0), .04f))
            .Tube(Ink.WoodPale, Ink.WoodPale, 6, (V(-.95f, 2.85f, 0), .03f), (V(.75f, 2.85f, 0), .03f));
        // The sail alone moves in the wind; mast and yard were drawn before.
        s.Sway = .1f;
        // Strips of .24 at steps of .22 overlap by .02. The sine pushes the middle one forward to
        // z = .25, and the pitch goes from -14 to 16 with the curve, which makes a filled sail.
        for (int i = 0; i < 7; i++)
            s.At(-.1f, 2.72f - i * .22f, .08f + .17f * Sin(i / 6f * PI), 0, -14 + i * 5)
                .Box(0, 0, 0, 1.5f, .24f, .04f, i % 2 == 0 ? Ink.Cream : Ink.Hex(0x59AFD6), .012f);
        s.Sway = 0;
        // Frees the frame from the last strip before the knob on the mast and the duck are placed.
        s.At(0, 0, 0).Box(-.1f, 3.12f, 0, .05f, .05f, .05f, Ink.Gold, .01f);
        // The first mate.
        return s.Ball(-.85f, .86f, .1f, .2f, .15f, .17f, Ink.Gold * .95f, Ink.Gold * 1.05f, 10).Ball(-.74f, 1.06f, .1f, .12f, .12f, .12f, Ink.Gold, null, 9)
            .Ball(-.61f, 1.04f, .1f, .07f, .03f, .06f, Ink.RoofSun, null, 6).Ball(-.66f, 1.1f, .19f, .02f, .025f, .02f, Ink.Dark, null, 5);
    }

    /// <summary>An umbrella that has found the other kind of weather, a deck chair and a towel.</summary>
    public static Shape Parasol(int colour)
    {
        var s = new Shape(126 + colour);
        var cloth = Tides[colour % Tides.Length];
        // The result can be dropped, as Canopy draws on s itself, in the tilted frame set here.
        Canopy(s.At(0, 0, 0, 0, 9, -10), cloth);
        for (int i = 0; i < 6; i++)
            s.At(1.35f, .05f, -.62f + i * .3f, 6).Tile(.95f, .04f, .31f, i % 2 == 0 ? cloth : Ink.Cream, .005f);
        for (int i = 0; i < 7; i++)
        {
            // T runs from the front of the seat to the head. The square keeps the seat low and
            // lifts the back, from .22 to .94, while the pitch grows to 40 along with it.
            float t = i / 6f;
            s.At(-1.15f, .22f + .72f * t * t, .55f - t * 1.15f, 0, 40 * t)
                .Tile(.72f, .04f, .24f, i % 2 == 0 ? Tides[(colour + 2) % Tides.Length] : Ink.Cream, .005f);
        }
        s.At(0, 0, 0);
        // For either side two straight rails, which slope in opposite directions and cross.
        foreach (int side in (int[])[-1, 1])
            s.Tube(Ink.Wood, Ink.WoodPale, 6, (V(-1.15f + side * .4f, .02f, .75f), .035f), (V(-1.15f + side * .4f, 1.05f, -.72f), .035f))
                .Tube(Ink.Wood, Ink.WoodPale, 6, (V(-1.15f + side * .4f, .02f, -.6f), .035f), (V(-1.15f + side * .4f, .45f, .3f), .035f));
        return s;
    }

    /// <summary>A striped roof on a pole.</summary>
    public static Shape Canopy(Shape s, Vector3 cloth)
    {
        // The pole goes down to -.3, so that it still reaches into the ground when the caller has
        // tilted it.
        s.Tube(Ink.WoodPale, Ink.WoodPale, 7, (V(0, -.3f, 0), .05f), (V(0, 2.75f, 0), .045f)).Ball(0, 2.78f, 0, .09f, .1f, .09f, Ink.Gold, null, 7);
        // Must be even: colours alternate around the circle, and with an odd number the last gore
        // would match the first.
        const int gores = 10;
        for (int gore = 0; gore < gores; gore++)
        {
            float middle = gore * Tau / gores;
            var paint = gore % 2 == 0 ? cloth : Ink.Cream;
            s.Skin(6, 4, (ring, a) =>
            {
                // The four sides are corners a quarter turn apart, at which the cosine is .707 or
                // -.707. Times 1.42 that is just over 1, so a gore reaches half its width to both
                // sides of its middle and meets its neighbours without a slit.
                float t = ring / 5f, across = middle + Cos(a + PI / 4) * 1.42f * PI / gores;
                // The roof falls with the square of t, from 2.7 at the pole to 1.85 at radius
                // 1.85. The sine term sets an upper and a lower face about .057 apart.
                return V(Sin(across) * t * 1.85f, 2.7f - .85f * t * t + Sin(a + PI / 4) * .04f, Cos(across) * t * 1.85f);
            }, ring => paint * (1.04f - .05f * ring));
        }
        return s;
    }

    /// <summary>Every evening two of them play that they have found each other.</summary>
    public static Shape Theatre()
    {
        var s = new Shape(129);
        for (int i = 0; i < 9; i++)      // the striped booth
            s.Box(-1.2f + i * .3f, .72f, .5f, .3f, 1.44f, .08f, i % 2 == 0 ? Tides[2] : Ink.Cream, .015f);
        foreach (int side in (int[])[-1, 1])
            s.Box(side * 1.35f, 1.5f, 0, .12f, 3, 1.1f, Ink.WoodPale, .03f).Box(side * .98f, 2.05f, .42f, .5f, 1.2f, .14f, Ink.Red * .95f, .06f)
                .Box(side * 1.06f, 1.72f, .5f, .5f, .09f, .1f, Ink.Gold, .03f);
        s.Box(0, 1.48f, .55f, 2.75f, .1f, .42f, Ink.WoodPale, .03f).Box(0, 2.1f, -.35f, 2.6f, 1.3f, .08f, Ink.Hex(0x3D4F86), .02f);
        // The awning's strips are .33 wide at steps of .32, so they overlap slightly. The scallop
        // is drawn in the strip's own frame and therefore follows its slope.
        for (int i = 0; i < 9; i++)
            s.At(-1.28f + i * .32f, 3.02f, -.18f, 0, 24).Tile(.33f, .06f, .86f, i % 2 == 0 ? Tides[2] : Ink.Cream, .01f)
                .Ball(0, -.06f, .43f, .16f, .07f, .07f, i % 2 == 0 ? Tides[2] : Ink.Cream, null, 7);
        s.At(0, 0, 0);
        for (int i = 0; i < 7; i++)      // stars on the backdrop
            s.Ball(-1 + i * .33f, 2.25f + .25f * Sin(i * 2.1f), -.3f, .045f, .045f, .02f, Ink.Lamp, null, 5);
        // Both puppets come from the same points, mirrored by side. They rise behind the counter
        // at x = .46 and bend inward until their noses end .07 from the middle, face to face.
        foreach (var (side, wool, stripe) in ((int, Vector3, Vector3)[])[(-1, Tides[0], Ink.Cream), (1, Tides[3], Ink.Red)])
        {
            s.At(0, -.06f, .34f)
                .Tube(wool * .9f, wool, 10, (V(side * .46f, 1.45f, 0), .2f), (V(side * .46f, 1.9f, 0), .19f), (V(side * .4f, 2.1f, .04f), .23f),
                    (V(side * .18f, 2.14f, .1f), .2f), (V(side * .07f, 2.1f, .12f), .05f))
                .Tube(stripe, stripe, 10, (V(side * .46f, 1.6f, 0), .21f), (V(side * .46f, 1.74f, 0), .206f));
            // The pupils sit .02 nearer to the middle than the whites, so the two look at each
            // other.
            foreach (float eye in (float[])[-.09f, .1f])
                s.Ball(side * .38f + eye, 2.3f, .14f, .075f, .085f, .07f, Vector3.One, null, 8)
                    .Ball(side * .36f + eye, 2.32f, .2f, .036f, .042f, .03f, Ink.Dark, null, 6);
        }
        // The puppets' frame served for their eyes too, so it is given up only here; the benches
        // are measured from the origin.
        s.At(0, 0, 0);
        // The front row is free.
        foreach (float x in (float[])[-.75f, .75f])
            s.Box(x, .26f, 2.4f, 1.2f, .09f, .4f, Ink.WoodPale, .03f).Box(x - .45f, .12f, 2.4f, .09f, .26f, .34f, Ink.Wood, .02f)
                .Box(x + .45f, .12f, 2.4f, .09f, .26f, .34f, Ink.Wood, .02f);
        return s.Socket("lamp", 0, 2.2f, 1).Grounded(.4f, .25f);
    }

    /// <summary>A crab that lives in the left one.</summary>
    public static Shape SlipperCrab(int colour)
    {
        var s = new Shape(130 + colour);
        // Even colours give a blue slipper, others a pink one; the crab keeps its red.
        Vector3 shell = Ink.Hex(0xE8614A), wool = colour % 2 == 0 ? Ink.Hex(0x6E93C4) : Ink.Hex(0xC46E9A);
        s.Ball(0, .2f, -.08f, .2f, .15f, .34f, wool * .8f, wool, 11)
            .Lathe(Ink.Cream, Ink.Cream, 12, 1.15f, (.15f, .24f), (.2f, .27f), (.17f, .33f), (.11f, .3f))
            .Ball(0, .3f, -.3f, .08f, .08f, .08f, Ink.Cream, null, 7);
        s.Ball(0, .2f, .16f, .17f, .11f, .12f, shell * .9f, shell * 1.05f, 9);
        foreach (int side in (int[])[-1, 1])
        {
            s.Tube(shell, shell, 5, (V(side * .06f, .27f, .22f), .015f), (V(side * .08f, .4f, .25f), .015f))
                .Ball(side * .08f, .42f, .26f, .042f, .042f, .042f, Vector3.One, null, 7).Ball(side * .08f, .425f, .295f, .02f, .024f, .014f, Ink.Dark, null, 5)
                .Tube(shell, shell, 6, (V(side * .14f, .18f, .2f), .035f), (V(side * .32f, .2f, .3f), .035f))
                    .Ball(side * .37f, .22f, .38f, .085f, .065f, .1f, shell, shell * 1.1f, 8);
            // At the body the legs are .07 apart, at the feet .11, so they fan out backward.
            for (int leg = 0; leg < 3; leg++)
                s.Tube(shell * .9f, shell, 5, (V(side * .12f, .16f, .08f - leg * .07f), .022f), (V(side * .28f, .17f, .08f - leg * .1f), .022f),
                    (V(side * .34f, .01f, .07f - leg * .11f), .014f));
        }
        return s;
    }

    /// <summary>A red thread over the sand. Whoever follows it finds where it was pulled out.</summary>
    public static Shape Thread(IReadOnlyList<Vector3> way) =>
        new Shape(131).Tube(Ink.Red * .95f, Ink.Hex(0xF4604C), 5, [.. way.Select(point => (point, .038f))]);

    /// <summary>The sea sorts these by size.</summary>
    public static Shape Shells(int seed)
    {
        var s = new Shape(seed);
        // The first two are ribbed shells, the third a starfish. Places are 2.2 radians apart, and
        // the seed turns the whole group.
        for (int i = 0; i < 3; i++)
        {
            var paint = s.Vary(i == 0 ? Ink.Blossom : i == 1 ? Ink.Cream : Tides[3], .06f);
            float turn = s.Rnd(0, 360);
            s.At(Sin(i * 2.2f + seed) * .42f, .02f, Cos(i * 2.2f + seed) * .36f, turn, 0, 0, s.Rnd(.7f, 1.2f));
            // The starfish has five arms at 1.257 radians, a fifth of a circle. A shell has five
            // ribs that spread from one hinge at z = .09, up to .84 radians to either side.
            if (i == 2)
                for (int arm = 0; arm < 5; arm++)
                    s.Leaf(V(0, .05f, 0), V(Sin(arm * 1.257f), .06f, Cos(arm * 1.257f)) * .25f, .13f, Vector3.UnitY, paint, paint * .85f, .3f);
            else
                for (int rib = -2; rib <= 2; rib++)
                    s.Leaf(V(0, .03f, .09f), V(Sin(rib * .42f) * .2f, .05f, .09f - Cos(rib * .42f) * .22f), .1f, Vector3.Normalize(V(rib * .2f, 1, 0)),
                        paint * .78f, paint * 1.05f, .75f);
        }
        return s.At(0, 0, 0);
    }

    /// <summary>Turrets from a bucket, flags from a drawer.</summary>
    public static Shape SandCastle()
    {
        var s = new Shape(132);
        Vector3 wet = Ink.SandWet, dry = Ink.Sand;
        s.Lathe(wet, dry, 16, 1, (1.15f, 0), (1, .2f), (0, .22f));
        // Towers are sunk to .18, under the mound's top at .22. Size scales walls and battlements
        // alike: the largest ends at about .18 + .72 * 1.25 = 1.08, where the pole, which begins
        // at y = 1, stands in it.
        foreach (var (x, z, size) in ((float, float, float)[])[(0, -.1f, 1.25f), (-.62f, .1f, .8f), (.62f, .08f, .85f), (-.25f, .52f, .6f), (.3f, .55f, .62f)])
        {
            s.At(x, .18f, z, 0, 0, 0, size).Lathe(wet * .96f, dry, 12, 1, (.32f, 0), (.24f, .62f), (.27f, .64f), (.27f, .72f), (0, .72f));
            for (int i = 0; i < 6; i++)
                s.Box(Sin(i * Tau / 6) * .21f, .77f, Cos(i * Tau / 6) * .21f, .11f, .12f, .1f, dry, .02f);
        }
        s.At(0, 0, 0).Tube(Ink.WoodPale, Ink.WoodPale, 5, (V(0, 1, -.1f), .02f), (V(0, 2.05f, -.1f), .018f));
        // The flag is a sock. The roll of 84 swings it from hanging down to pointing along +x with
        // a slight droop, and its opening stays by the pole, since it is the point about which it
        // turns.
        return s.Add(SockAt(new Shape(4) { Sway = .3f }, Tides[2], Ink.Cream, true),
            Matrix4x4.CreateScale(.42f) * Shape.Turn(0, 0, 84) * Matrix4x4.CreateTranslation(.06f, 1.92f, -.1f));
    }

    /// <summary>A way of clothes pegs, side by side, one end here and the other there.</summary>
    public static Shape PegBridge(float length, float width)
    {
        var s = new Shape(133);
        // Rounded down, after which the pegs share the length: 3 long gives 12 at .25 each. Below
        // .24 there are none, and nothing is divided by zero.
        int pegs = (int)(length / .24f);
        for (int i = 0; i < pegs; i++)
        {
            // Gives -1 and 1 in turn, so that the heads lie on alternate sides.
            int side = i % 2 * 2 - 1;
            // The body is moved .1 away from its head. At width 2 it runs from .95 on one side to
            // .75 on the other, where the head covers .73 to 1.03.
            s.At(0, .42f, (i + .5f) * length / pegs).Box(-side * .1f, 0, 0, width - .3f, .09f, length / pegs * .9f, s.Vary(Ink.WoodPale, .08f), .03f)
                .Ball(side * (width / 2 - .12f), .01f, 0, .15f, .08f, length / pegs * .5f, Ink.WoodPale * 1.05f, null, 7);
        }
        return s.At(0, 0, 0);
    }

    /// <summary>Press here. The shape of a crate is worn into it.</summary>
    public static Shape Plate()
    {
        var s = new Shape(134).Box(0, .05f, 0, 1.5f, .14f, 1.5f, Ink.Rock, .05f).Box(0, .1f, 0, 1.25f, .12f, 1.25f, Ink.RockWarm, .04f);
        s.Glow = .7f;
        // Four strips of .9 at .42 from the middle meet at the corners, as .42 + .03 is half of
        // .9. They are sunk .005 into the upper stone, whose top is at .16, and rise .015 above
        // it.
        foreach (int side in (int[])[-1, 1])
            s.Box(side * .42f, .165f, 0, .06f, .02f, .9f, Ink.Rune, .006f).Box(0, .165f, side * .42f, .9f, .02f, .06f, Ink.Rune, .006f);
        s.Glow = 0;
        return s;
    }
}
