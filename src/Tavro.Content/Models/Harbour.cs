/*
 * Sculpts the buildings of a harbour village, one Shape for each public method. A method builds
 * its walls, roof and ornaments from primitives, then lets Doorway add the entrance and the hinge,
 * names the sign, smoke and lamp sockets, and ends with Grounded; CellarHatch has neither doorway
 * nor sockets. The Shape carries state from call to call: At sets the placement and Glow the light
 * for the parts that follow, so both must be set back before unrelated parts are added. Doorway
 * and Porthole do this themselves and leave the placement at the origin. The front of a house
 * faces positive z.
 */
using System.Numerics;
using Tavro.Engine.Rendering;
using static System.MathF;

namespace Tavro.Content.Models;

/// <summary>
/// The houses of Pawport. Nobody has ever built one: each was washed up, and somebody moved in. They all stand on 5 by 3.7 metres with the
/// door in the middle of the south side, and name the same sockets: hinge, sign, lamp, smoke.
/// </summary>
public static class Harbour
{
    private static readonly Vector3 _porcelain = Ink.Hex(0xF6F0E4), _blue = Ink.Hex(0x4F7FB5), _leather = Ink.Hex(0xA5622F), _clay = Ink.Hex(0xC8683E);

    private static Vector3 V(float x, float y, float z) => new(x, y, z);

    /// <summary>Frame, darkness and a step. The leaf itself hangs on the hinge and moves.</summary>
    private static Shape Doorway(this Shape s, float z, Vector3 frame)
    {
        // No hole is cut in the wall: the darkness is a thin panel whose face stands .01 in front
        // of the frame, so z must bring the frame out of the wall. The first At drops whatever
        // placement the caller left behind.
        s.At(0, 0, 0).Box(0, .98f, z, 1.12f, 1.72f, .2f, frame, .05f).Box(0, .93f, z + .1f, .8f, 1.5f, .02f, Ink.Dark, .005f)
            .Box(0, .08f, z + .55f, 1.5f, .17f, .95f, Ink.WoodPale, .05f).Box(0, .03f, z + 1.15f, 1.1f, .12f, .35f, Ink.RockWarm, .05f);
        // The hinge sits at the left edge of the dark panel, at height .17, just over the top of
        // the step at .165, so a leaf can swing without cutting into it.
        return s.Socket("hinge", -.39f, .17f, z + .15f);
    }

    /// <summary>A round window in an iron ring.</summary>
    private static Shape Porthole(this Shape s, float x, float y, float z, float yaw, float radius = .27f)
    {
        // The pitch of 90 lays the lathe's axis level, so heights in the profile become distances
        // out from the wall: the ring runs from -.05 to .06, and the pane at about .02 lies sunk
        // in it. The position counts from the model's origin, whatever placement was set before.
        s.At(x, y, z, yaw, 90).Lathe(Ink.Gold * .8f, Ink.Gold, 14, 1, (radius, -.05f), (radius + .09f, -.03f), (radius + .07f, .06f), (radius, .06f));
        // Set after the ring, so that the pane alone is lit.
        s.Glow = Shape.LitInTheEvening;
        s.Lathe(Ink.Hex(0xFFC766), Ink.Hex(0xFFC766), 14, 1, (radius + .01f, .02f), (0, .03f));
        // Without this, the parts added next would shine too. A glow the caller had set before is
        // lost here.
        s.Glow = 0;
        return s.At(0, 0, 0);
    }

    /// <summary>
    /// Lays stones over a plain core on the front and the two sides; the back shows the core alone.
    /// Width, height and depth are those of the whole wall, and the height is shared out evenly
    /// among the rows.
    /// </summary>
    private static void Stones(Shape s, float width, float height, float depth, int rows)
    {
        s.Box(0, height / 2, 0, width - .2f, height, depth - .2f, Ink.Rock * .7f, .05f);
        float high = height / rows;
        for (int row = 0; row < rows; row++)
            for (int i = 0; i < 9; i++)
            {
                // Even rows shift by -.225 of a stone and odd ones by +.225, so the joints of
                // neighbouring rows do not meet.
                float wide = width / 9, x = (i - 4 + (row % 2 - .5f) * .45f) * wide;
                // Leaves room for the door. In the smithy a row is .45 high, so rows 0 to 3 have
                // the gap, while row 4 starts at 1.8 and runs across above it.
                if (Abs(x) < .7f && row * high < 1.7f)
                    continue;
                s.Box(
                    x, (row + .5f) * high, depth / 2 - .06f, wide * .94f, high * .92f, .24f, s.Vary(Ink.Mix(Ink.Rock, Ink.RockWarm, s.Rnd(0, 1)), .09f), .07f);
            }
        // Those at the sides lie a little higher: at the corners they go through the others.
        foreach (int side in (int[])[-1, 1])
            for (int row = 0; row < rows; row++)
                for (int i = 0; i < 5; i++)
                    s.Box(side * (width / 2 - .06f), (row + .52f) * high, (i - 2 + (row % 2 - .5f) * .4f) * depth / 5, .24f, high * .92f, depth / 5 * .94f,
                        s.Vary(Ink.Mix(Ink.Rock, Ink.RockWarm, s.Rnd(0, 1)), .09f), .07f);
    }

    /// <summary>The smithy: a fishing boat that came down on its head, on walls of ballast.</summary>
    public static Shape Smithy()
    {
        // The hull is drawn upside down: strake 0 lies along the keel at the top, strake 6 along
        // the gunwale at the bottom.
        const int columns = 15, strakes = 7;
        const float length = 6.5f, width = 4.9f, height = 2.05f, floor = 2;
        var s = new Shape(81);
        Stones(s, 4.7f, 2.25f, 3.3f, 5);
        // How full the hull is along its length: 1 in the middle, about .91 halfway to an end, 0
        // at u = -1 and 1. Max keeps a rounding error from giving Pow a negative base, which would
        // yield NaN.
        float Beam(float u) => Pow(Max(0, 1 - Pow(Abs(u), 2.8f)), .62f);
        foreach (int side in (int[])[-1, 1])
            for (int k = 0; k < strakes; k++)
            {
                // Counted from the keel, so the cream and teal strakes are the two lowest.
                var paint = s.Vary(k switch { 5 => Ink.Cream, 6 => Ink.Teal * .9f, _ => Ink.Mix(Ink.Red, Ink.WoodDark, .22f) }, .05f);
                s.Sheet(columns, 2, (column, row) =>
                {
                    float u = column * 2f / (columns - 1) - 1, beam = Beam(u);
                    // Reads as (row == 1) == (side > 0). The far side is a mirror image, which
                    // would turn the sheet inside out; swapping its rows turns it back, so both
                    // sides show the same face outward.
                    bool isLower = row == 1 == side > 0;
                    // Each plank lies a little over the next one below.
                    float round = (k + (isLower ? 1.12f : 0)) / strakes * PI / 2, swell = isLower ? 1.045f : 1;
                    // The angle runs from 0 at the keel to a quarter turn at the gunwale. For
                    // strake 0 the lower edge comes to 14.4 degrees, while the next strake starts
                    // at 12.9 and lies closer in, which makes the overlap. At the ends Beam is 0,
                    // so both sides meet on the centre line, and the keel drops from 4.05 to about
                    // 2.36.
                    return V(u * length / 2, floor + height * Cos(Min(round, 1.6f)) * (1 - .3f * Pow(Abs(u), 4)) * (.25f + .75f * beam),
                        side * beam * width / 2 * Sin(Min(round, 1.57f)) * swell);
                }, (column, row) => paint * (row == 1 == side > 0 ? 1.08f : .9f));
            }
        (Vector3,
            float)[] keel = [.. Enumerable.Range(0, columns).Select(i => i * 2f / (columns - 1) - 1)
                .Select(u => (V(u * length / 2, floor + .06f + height * (1 - .3f * Pow(Abs(u), 4)) * (.25f + .75f * Beam(u)), 0), .1f))];
        // The keel repeats the height formula of the strakes for angle 0, raised by .06. Change
        // the curve in one and the other must follow, or the keel floats off or sinks in.
        s.Tube(Ink.WoodDark, Ink.Wood, 6, keel);
        // A propeller at the stern. It turns when nobody looks.
        for (int i = 0; i < 4; i++)
            s.At(3.2f, 2.25f, 0, 90, 0, i * 90 + 20).Ball(0, .24f, 0, .12f, .24f, .03f, Ink.Gold * .85f, Ink.Gold, 8);
        // Ends the turned placement of the last propeller blade; the loop below sets its own.
        s.At(0, 0, 0);

        // The forge: a chimney that is never cold, and fire behind a grate.
        for (int i = 0; i < 6; i++)
            s.At(-1.5f, 2.9f + i * .3f, -.3f, i * 7).Box(0, 0, 0, .78f - i * .02f, .29f, .78f - i * .02f, s.Vary(Ink.Hex(0x9B5A45), .1f), .05f);
        // The iron cap closes the chimney, whose top course is centred at 4.4. The second box is
        // the plate behind the fire.
        s.At(0, 0, 0).Box(-1.5f, 4.62f, -.3f, .9f, .13f, .9f, Ink.Iron, .04f).Box(1.6f, .95f, 1.72f, 1.1f, .95f, .1f, Ink.Iron * .8f, .06f);
        // The three layers stand one before the other, plate to 1.77, fire to 1.79 and bars to
        // 1.82, so the dark bars show against the glow.
        s.Glow = 1;
        s.Box(1.6f, .95f, 1.76f, .84f, .68f, .06f, Ink.Hex(0xFF8A35), .04f);
        s.Glow = 0;
        for (int i = 0; i < 4; i++)
            s.Box(1.27f + i * .22f, .95f, 1.8f, .05f, .8f, .04f, Ink.Iron * .6f, .01f);
        s.Porthole(-1.6f, 1.15f, 1.74f, 0, .3f);
        // Smoke shares the chimney's x and z and starts just above the cap, whose top is at 4.685.
        // Move the chimney and this has to move too.
        return s.Doorway(1.66f, Ink.Wood).Socket("sign", 0, 2.2f, 2.55f)
            .Socket("smoke", -1.5f, 4.8f, -.3f).Socket("lamp", -.75f, 1.75f, 2.2f).Grounded(.5f, .3f);
    }

    /// <summary>The surgery: a teapot for giants, with a crack that was treated at once.</summary>
    public static Shape Surgery()
    {
        // Depth as a share of width. What is set on the belly by hand must multiply its Cos by
        // this as well, or it floats in front of the pot.
        const float flat = .82f;
        var s = new Shape(82);
        // Profiles are pairs of radius and height. The blue bands run slightly outside the
        // porcelain: at height .3 the lower one has 1.86 against about 1.82, then turns in to 1.8,
        // so its edge is hidden.
        s.Lathe(_porcelain * .88f, _porcelain, 30, flat, (1.5f, -.05f), (1.62f, .08f), (1.95f, .45f), (2.14f, 1), (2.14f, 1.55f), (1.92f, 2.2f), (1.45f, 2.7f),
            (1.3f, 2.78f))
            .Lathe(_blue, _blue, 30, flat, (1.66f, .06f), (1.71f, .1f), (1.86f, .3f), (1.8f, .3f))
                .Lathe(_blue, _blue * 1.08f, 30, flat, (2.0f, 2.12f), (2.02f, 2.1f), (1.88f, 2.36f), (1.8f, 2.36f))
            .Lathe(_porcelain * .94f, _porcelain * 1.02f, 26, flat, (1.42f, 2.72f), (1.5f, 2.76f), (1.4f, 2.9f), (1.0f, 3.16f), (.4f, 3.34f), (0, 3.36f))
                .Lathe(_blue, _blue, 26, flat, (1.5f, 2.77f), (1.52f, 2.8f), (1.4f, 2.92f), (1.36f, 2.9f))
            .Ball(0, 3.55f, 0, .27f, .25f, .27f, _blue * .9f, _blue * 1.15f, 12);
        // Blue flowers run around its belly.
        for (int i = 0; i < 13; i++)
        {
            // Angle 0 is the front. The thirteen steps run from -1.8 to 1.8, and the test below
            // drops -.3, 0 and .3, so ten flowers remain and none is over the door.
            float a = (i - 6) * .3f;
            if (Abs(a) < .34f)
                continue;
            // At these heights the pot's radius is between about 2.06 and 2.11, so 2.13 holds the
            // flowers just clear of the glaze.
            Vector3 n = V(Sin(a), 0, Cos(a) * flat), middle = n * 2.13f + V(0, 1.72f + .08f * Sin(i * 2), 0);
            for (int petal = 0; petal < 5; petal++)
            {
                // This is the direction along the wall at angle a. Mixed with straight up in steps
                // of 1.257 radians, a fifth of a turn, it spreads five petals flat against the
                // pot.
                var side = Vector3.Normalize(V(Cos(a), 0, -Sin(a) * flat));
                var way = side * Sin(petal * 1.257f) + Vector3.UnitY * Cos(petal * 1.257f);
                s.Leaf(middle, middle + way * .17f, .13f, Vector3.Normalize(V(Sin(a), .3f, Cos(a))), _blue, _blue * 1.2f, .6f);
            }
            s.Ball(middle.X, middle.Y, middle.Z, .05f, .05f, .05f, Ink.Gold, null, 6);
        }
        // Spout and handle.
        s.Tube(_porcelain * .92f, _porcelain, 12, (V(1.75f, .8f, .1f), .5f), (V(2.4f, 1.15f, .1f), .38f), (V(2.75f, 1.9f, .1f), .27f),
            (V(3.05f, 2.55f, .1f), .23f), (V(3.22f, 2.72f, .1f), .27f))
            .Tube(Ink.Dark, Ink.Dark, 12, (V(3.16f, 2.68f, .1f), .22f), (V(3.25f, 2.76f, .1f), .01f))
            .Tube(_porcelain * .92f, _blue, 10, (V(-1.7f, 2.25f, 0), .17f), (V(-2.45f, 2.5f, 0), .17f), (V(-2.95f, 2, 0), .17f), (V(-2.85f, 1.25f, 0), .17f),
                (V(-2.35f, .8f, 0), .15f), (V(-1.9f, .7f, 0), .14f));
        // The crack and its two plasters.
        foreach (int way in (int[])[-1, 1])
        {
            float up = way * .005f;      // one lies over the other
            // The rolls of -45 and 45 degrees cross the strips at a right angle. What follows is
            // measured in the strip's own frame, so the pad and the holes turn with it.
            s.At(1.42f, 2.25f, 1.12f, 42, -34, way * 45).Box(0, 0, up, 1.05f, .3f, .06f, Ink.Hex(0xF0B98C), .03f)
                .Box(0, 0, .025f + up, .34f, .25f, .05f, Ink.Hex(0xFBDCBC), .02f);
            // The remainder picks the end of the strip and the whole division the row, which gives
            // the four spots at x = -.37 or .37 and y = -.06 or .06.
            for (int i = 0; i < 4; i++)
                s.Box((i % 2 - .5f) * .74f, (i / 2 - .5f) * .12f, .03f + up, .04f, .04f, .03f, Ink.Hex(0xC98B5E), .01f);
        }
        s.At(0, 0, 0).Porthole(-1.25f, 1.05f, 1.42f, -37, .32f).Porthole(1.25f, 1.05f, 1.42f, 37, .32f);
        // There is no chimney: the smoke rises from the mouth of the spout, near (3.25, 2.76).
        return s.Doorway(1.68f, _blue).Socket("sign", 0, 2.08f, 1.98f).Socket("smoke", 3.25f, 2.85f, .1f).Socket("lamp", -.85f, 1.7f, 2.2f).Grounded(.4f, .25f);
    }

    /// <summary>The stores: a steamer that ran aground with its cargo, and sold it.</summary>
    public static Shape Stores()
    {
        const int columns = 13;
        var s = new Shape(83);
        Vector3 hull = Ink.Hex(0x35566E), deck = Ink.WoodPale;
        // Half the width of the hull, with u from 0 at the blunt end to 1 at the bow. The inner
        // Max holds the first tenth at the full 1.72 and keeps the base of Pow from going
        // negative. At u = 1 about .17 is left, so the bow is blunt, not a knife edge.
        float Side(float u) => 1.72f * Pow(Max(0, 1 - Pow(Max(0, u - .1f) / .92f, 2.6f)), .8f);
        foreach (int side in (int[])[-1, 1])
            for (int k = 0; k < 5; k++)
            {
                var paint = s.Vary(k switch { 0 => Ink.Cream, 4 => Ink.Red * .9f, _ => hull }, .05f);
                s.Sheet(columns, 2, (column, row) =>
                {
                    // Strakes are .4 high and reach 1.08 of that: the first runs from 1.9 down to
                    // 1.468, the next starts at 1.5. The last ends at -.132, below the ground.
                    float u = column / (columns - 1f), y = 1.9f - .4f * (k + (row == 1 == side > 0 ? 1.08f : 0));
                    // The square of u lifts the bow by up to .5. The flare uses y before that
                    // lift, from .86 of the width at the ground to all of it at the rail; Max
                    // stops it narrowing further below the ground.
                    return V(-2.75f + u * 6f, y + .5f * u * u, side * Side(u) * (.86f + .14f * Max(0, y) / 1.9f) * (row == 1 == side > 0 ? 1.02f : 1));
                }, (_, row) => paint * (row == 1 == side > 0 ? 1.05f : .9f));
            }
        // Closes the blunt end, then lays the deck. The deck takes the same Side and the same lift
        // as the hull, so it stays .12 under the rail and inside the planks; a new hull shape must
        // reach all three.
        s.Box(-2.7f, .95f, 0, .14f, 1.9f, 3.2f, hull * .95f, .04f)
            .Sheet(columns, 5,
                (column, row) => V(-2.7f + column / (columns - 1f) * 5.9f, 1.78f + .5f * Pow(column / (columns - 1f), 2),
                    (row / 2f - 1) * Side(column / (columns - 1f)) * .97f),
                (_, row) => s.Vary(deck * (row % 2 == 0 ? .92f : 1), .05f));
        // A deckhouse in white with a red funnel, a mast, and what is left of the cargo.
        s.Box(-.75f, 2.4f, -.2f, 2.9f, 1.2f, 2.2f, Ink.Cream, .08f).Box(-.75f, 3.06f, -.2f, 3.2f, .14f, 2.5f, Ink.Teal, .05f)
            .Box(-.75f, 2.05f, -.2f, 2.96f, .1f, 2.26f, Ink.Teal, .02f);
        s.Porthole(-1.7f, 2.5f, .92f, 0, .2f).Porthole(-.75f, 2.5f, .92f, 0, .2f).Porthole(.2f, 2.5f, .92f, 0, .2f).Porthole(-1.7f, 1.15f, 1.68f, 0, .25f)
            .Porthole(1.5f, 1.3f, 1.52f, 14, .25f);
        // The last points of the dark profile turn inward and down, so the funnel has a mouth. Its
        // lean of 4 degrees carries the top about .08 to the left, which is why the smoke socket
        // is at x = -1.4 and not at -1.3.
        s.At(-1.3f, 3.1f, -.3f, 0, 0, 4).Lathe(Ink.Red * .9f, Ink.Red, 16, 1, (.5f, 0), (.46f, .75f))
            .Lathe(Ink.Cream, Ink.Cream, 16, 1, (.465f, .75f), (.45f, 1))
            .Lathe(Ink.Dark, Ink.Dark * 1.3f, 16, 1, (.455f, 1), (.44f, 1.2f), (.34f, 1.2f), (.33f, 1), (0, .95f)).At(0, 0, 0);
        s.Tube(Ink.WoodDark, Ink.WoodPale, 7, (V(1.75f, 1.9f, 0), .08f), (V(1.75f, 4.6f, 0), .05f))
            .Tube(Ink.Wood, Ink.Wood, 6, (V(1.1f, 3.9f, 0), .04f), (V(2.4f, 3.9f, 0), .04f));
        // Steps of .26 along and .3 down keep the five pieces close to the line that is strung
        // after the loop. The colours are picked by i, so more pieces need more colours.
        for (int i = 0; i < 5; i++)      // washing, or signals
            s.At(1.75f + (i + 1) * .26f, 4.4f - (i + 1) * .3f, .02f, 0, 0, -12)
                .Box(0, -.12f, 0, .2f, .25f, .02f, new[] { Ink.Red, Ink.Gold, Ink.Teal, Ink.Cream, Ink.Blossom }[i], .005f);
        s.At(0, 0, 0).Tube(Ink.Cream, Ink.Cream, 4, (V(1.75f, 4.55f, 0), .012f), (V(3.2f, 2.6f, 0), .012f));
        // Half the size is added to the height so that a crate stands on its bottom, and .03 * x
        // follows the rising deck. The first one, .55 wide at x = 1.15, has its middle at about
        // 2.36.
        foreach (var (x, z, size, yaw) in ((float, float, float, float)[])[(1.15f, .75f, .55f, 10), (1.2f, -.5f, .62f, -15), (2.15f, .45f, .42f, 30)])
            s.At(x, 2.05f + size / 2 + .03f * x, z, yaw).Box(0, 0, 0, size, size, size, s.Vary(Ink.WoodPale), .03f)
                .Box(0, 0, 0, size * 1.04f, size * .16f, size * 1.04f, Ink.Wood, .02f).At(0, 0, 0);
        // A lifebelt that holds nobody.
        s.At(1.05f, 1.32f, 1.68f, 6, 90);
        // Eight pieces of .785 radians make the circle. Each runs on to .8, a little into the
        // next, so no gap opens; the even count lets red and cream alternate all the way round.
        for (int i = 0; i < 8; i++)
            s.Tube(i % 2 == 0 ? Ink.Red : Ink.Cream, i % 2 == 0 ? Ink.Red : Ink.Cream, 7, (V(Sin(i * .785f) * .27f, 0, Cos(i * .785f) * .27f), .075f),
                (V(Sin(i * .785f + .39f) * .28f, 0, Cos(i * .785f + .39f) * .28f), .078f),
                (V(Sin(i * .785f + .8f) * .27f, 0, Cos(i * .785f + .8f) * .27f), .075f));
        return s.At(0, 0, 0).Doorway(1.66f, Ink.Gold * .9f).Socket("sign", 0, 2.06f, 1.9f).Socket("smoke", -1.4f, 4.4f, -.3f).Socket("lamp", -.75f, 1.75f, 2.2f)
            .Grounded(.4f, .3f);
    }

    /// <summary>The seed shop: a flowerpot. Nana lives below, her customers grow on the roof.</summary>
    public static Shape Seeds()
    {
        const float flat = .8f;
        var s = new Shape(84);
        // The second profile is the thick rim, and it goes on to radius 0 at height 2.4 to close
        // the pot. The soil starts just above that and is heaped to 2.66 in the middle.
        s.Lathe(_clay * .82f, _clay, 28, flat, (1.82f, -.05f), (1.84f, .05f), (2.16f, 2.05f), (2.2f, 2.05f))
            .Lathe(_clay * .95f, _clay * 1.12f, 28, flat, (2.18f, 2.02f), (2.46f, 2.06f), (2.5f, 2.55f), (2.42f, 2.62f), (2.26f, 2.6f), (2.24f, 2.42f),
                (0, 2.4f))
            .Lathe(Ink.Soil * .8f, Ink.Soil, 22, flat, (2.25f, 2.44f), (1.4f, 2.58f), (0, 2.66f));
        for (int i = 0; i < 24; i++)      // a band of thumbprints
        {
            float a = i * Tau / 24;
            s.Ball(Sin(a) * 2.47f, 2.32f, Cos(a) * 2.47f * flat, .1f, .07f, .06f, _clay * .8f, _clay * .95f, 6);
        }
        // Mind the order: depth comes before height in these tuples, and V below puts them back as
        // x, y, z.
        foreach (var (x, z, y, r) in ((float, float, float, float)[])[(-1.5f, -.2f, 2.85f, .55f), (-.7f, -.75f, 3.0f, .62f), (.5f, -.8f, 2.95f, .6f),
            (1.5f, -.3f, 2.85f, .52f), (-1.15f, .75f, 2.75f, .4f), (1.2f, .75f, 2.72f, .42f)])
            s.Foliage(V(x, y, z), r, Ink.Leaf, Ink.LeafSun, 30, .26f);
        for (int i = 0; i < 9; i++)       // strawberries hang over the rim
        {
            // The angles run from -1.1 to 1.06. Those at -.29, -.02 and .25 are dropped below,
            // which keeps the sign and door free and leaves six plants.
            float a = -1.1f + i * .27f;
            if (Abs(a) < .3f)
                continue;
            var rim = V(Sin(a) * 2.5f, 2.6f, Cos(a) * 2.5f * flat);
            // The shoot starts inside the pot, crosses the rim and hangs down by .3, .45 or .6.
            // The berry uses the same i % 3 term and so sits .08 below its tip; change both
            // together.
            s.Tube(Ink.Leaf, Ink.LeafSun, 5, (rim * .93f + V(0, .1f, 0), .03f), (rim + V(0, .03f, .04f), .03f), (rim + V(0, -.3f - i % 3 * .15f, .08f), .02f))
                .Ball(rim.X, rim.Y - .38f - i % 3 * .15f, rim.Z + .09f, .08f, .11f, .08f, Ink.Red, Ink.Hex(0xF4604C), 7);
        }
        // Five in the first row and four in the second, which stands .55 further forward.
        for (int i = 0; i < 9; i++)       // this year's seedlings
            s.Foliage(V(-1.2f + i % 5 * .6f, 2.72f, .45f + i / 5 * .55f), .16f, Ink.Leaf, Ink.LeafSun, 9, .17f);
        // Two sunflowers lean out to see who is coming.
        foreach (var (x, lean, height) in ((float, float, float)[])[(-.35f, -.3f, 1.75f), (.55f, .35f, 1.35f)])
        {
            Vector3 root = V(x, 2.6f, .1f), top = V(x + lean, 2.6f + height, .55f);
            s.Tube(Ink.Leaf, Ink.LeafSun, 7, (root, .07f), (V(x + lean * .4f, 2.6f + height * .6f, .12f), .055f), (top, .05f));
            // From here on the head has its own frame, tipped 52 degrees forward, so the petals
            // can be laid out as a flat ring around its axis.
            s.At(top.X, top.Y, top.Z, lean * 30, 52).Lathe(Ink.WoodDark, Ink.Wood, 12, 1, (.26f, 0), (.25f, .08f), (0, .12f));
            // Fourteen steps of .449 radians close the circle. Odd petals end .05 lower, so
            // neighbours do not lie in one plane.
            for (int i = 0; i < 14; i++)
                s.Leaf(V(Sin(i * .449f) * .22f, .05f, Cos(i * .449f) * .22f), V(Sin(i * .449f) * .56f, .03f - i % 2 * .05f, Cos(i * .449f) * .56f), .2f,
                    Vector3.UnitY, Ink.Gold * .95f, Ink.Hex(0xFFE070), .5f);
            s.At(0, 0, 0);
        }
        Props.Window(s, -1.3f, 1.15f, 1.36f, 1, -40);
        Props.Window(s, 1.3f, 1.15f, 1.36f, 1, 40);
        s.Tube(Ink.Iron * .8f, Ink.Iron, 9, (V(1.5f, 2.4f, -.9f), .13f), (V(1.5f, 4, -.9f), .13f), (V(1.5f, 4.1f, -.9f), .18f));
        return s.Doorway(1.62f, Ink.WoodPale).Socket("sign", 0, 2.3f, 2.12f)
            .Socket("smoke", 1.5f, 4.2f, -.9f).Socket("lamp", -.85f, 1.7f, 2.15f).Grounded(.5f, .3f);
    }

    /// <summary>The library: four volumes, and a fifth one face down to keep the rain out. Quill knows the page.</summary>
    public static Shape Library()
    {
        var s = new Shape(85);
        (Vector3 Cover, float High, float Turn, float Shift)[] books = [(Ink.Hex(0x3F6E8C), .78f, 0, 0), (Ink.Hex(0x8E3E46), .62f, 2.5f, .06f),
            (Ink.Hex(0x4E8466), .74f, -1.5f, -.04f), (Ink.Gold * .86f, .45f, 1.5f, .02f)];
        // The top of the stack so far. After the loop it is .78 + .62 + .74 + .45 = 2.59, and
        // roof, gables, chimney and smoke are measured from it. Door, window and sign have fixed
        // heights and do not follow when a book changes.
        float y = 0;
        foreach (var (cover, high, turn, shift) in books)
        {
            // The pages are .12 lower than the book, which leaves room for the two covers.
            s.At(shift, y, 0, turn).Box(0, high / 2, -.04f, 4.62f, high - .12f, 3.2f, Ink.Cream * .93f, .02f);
            // The strips are .04 wider than the block of pages but shallower, so they stand out at
            // the short ends and stay hidden along the front and back.
            for (int line = 0; line < 4; line++)      // pages, seen at the short sides
                s.Box(0, high * (.22f + line * .19f), -.04f, 4.66f, .022f, 3.14f, Ink.RockWarm, .004f);
            // The last box is the spine. It faces the front, so the gold bands below are set on
            // it.
            s.Box(0, .05f, 0, 4.9f, .1f, 3.46f, cover, .035f).Box(0, high - .05f, 0, 4.9f, .1f, 3.46f, cover * 1.05f, .035f)
                .Box(0, high / 2, 1.68f, 4.86f, high - .02f, .13f, cover, .05f);
            foreach (float x in (float[])[-2.1f, -1.85f, 1.85f, 2.1f])
                s.Box(x, high / 2, 1.75f, .07f, high * .94f, .035f, Ink.Gold, .01f);
            y += high;
        }
        // The open one: two covers from the ridge, the pages below them.
        const float slope = 33, run = 2.35f;
        // Both halves turn about the ridge at y + 1.28, and distances along z run down the slope.
        // A run of 2.35 at 33 degrees falls by 1.28, so the eaves come down to the top of the
        // stack; a new slope or run needs a new ridge height.
        foreach (int side in (int[])[-1, 1])
        {
            s.At(0, y + 1.28f, 0, 0, side * slope).Box(0, 0, side * run / 2, 5.7f, .13f, run, Ink.Hex(0xB5483C), .04f)
                .Box(0, -.14f, side * (run / 2 - .06f), 5.36f, .2f, run - .18f, Ink.Cream, .03f)
                .Box(0, -.14f, side * (run / 2 - .04f), 5.4f, .03f, run - .12f, Ink.RockWarm, .005f)
                .Box(0, .075f, side * run / 2, 5.1f, .02f, run - .5f, Ink.Hex(0xC65A48), .01f);
            foreach (float x in (float[])[-2.35f, 2.35f])
                s.Box(x, .08f, side * run / 2, .09f, .03f, run - .4f, Ink.Gold, .01f);
            foreach (float z in (float[])[.26f, run - .26f])
                s.Box(0, .08f, side * z, 4.8f, .03f, .09f, Ink.Gold, .01f);
        }
        // Its title, for whoever flies over: a feather.
        s.At(-.1f, y + 1.28f, 0, 0, slope).Leaf(V(-.75f, .12f, 1.75f), V(.85f, .12f, .55f), .52f, Vector3.UnitY, Ink.Gold, Ink.Hex(0xFFE9A0), .55f);
        // Leaves the slope of the feather first, so that the rounded spine lies level along the
        // ridge and the ribbon hangs straight down at the edge of the eaves.
        s.At(0, 0, 0).Tube(Ink.Hex(0xA03A34), Ink.Hex(0xA03A34), 9, (V(-2.82f, y + 1.31f, 0), .15f), (V(2.82f, y + 1.31f, 0), .15f))
            .Box(-1.45f, y - .35f, 1.98f, .36f, 1.5f, .03f, Ink.Violet, .01f).Box(-1.45f, y - 1.14f, 1.98f, .22f, .14f, .03f, Ink.Violet, .01f);
        // The rows rise by .3 and lose .85 in depth, from 2.7 to 1, and so fill the triangle under
        // the two slopes.
        foreach (int side in (int[])[-1, 1])
            for (int i = 0; i < 3; i++)      // gables of small books
                s.Box(side * 2.25f, y + .16f + i * .3f, 0, .22f, .26f, 2.7f - i * .85f, s.Vary(new[] { Ink.Teal, Ink.Cream, Ink.Violet }[i]), .03f);
        Props.Window(s, 1.45f, 1.25f, 1.78f, .9f);
        s.Box(1.4f, y + 1.25f, -.9f, .5f, 1.7f, .5f, Ink.Hex(0x4F6F8F), .05f).Box(1.4f, y + 2.12f, -.9f, .6f, .1f, .6f, Ink.Gold, .03f);
        return s.Doorway(1.7f, Ink.WoodDark).Socket("sign", 0, 2.12f, 1.98f)
            .Socket("smoke", 1.4f, y + 2.25f, -.9f).Socket("lamp", -.75f, 1.7f, 2.2f).Grounded(.5f, .3f);
    }

    /// <summary>Down to what nobody has claimed. Somebody has left a lamp on.</summary>
    public static Shape CellarHatch()
    {
        var s = new Shape(87);
        foreach (int side in (int[])[-1, 1])
            s.At(side * .98f, .26f, 0, 0, 0, side * -3).Box(0, 0, 0, .3f, .6f, 1.7f, s.Vary(Ink.RockWarm * .8f, .06f), .08f);
        s.At(0, .42f, -.82f).Box(0, 0, 0, 2.2f, .95f, .3f, Ink.RockWarm * .75f, .09f).At(0, 0, 0);
        // The innermost boards end .065 from the middle, which leaves a slit of .13. The lit strip
        // is .16 wide and lies lower than their upper faces, so its edges are tucked under the
        // wood.
        s.Glow = .8f;
        s.At(0, .5f, 0, 0, 24).Box(0, -.03f, 0, .16f, .04f, 1.5f, Ink.Hex(0xDDE79A), .01f);
        s.Glow = 0;
        foreach (int side in (int[])[-1, 1])
        {
            // The boards are .25 wide at steps of .27, so a joint of .02 stays open. Strip, boards
            // and fittings share one placement with a slope of 24 degrees; change it in all of
            // them or the hatch comes apart.
            for (int board = 0; board < 3; board++)
                s.At(0, .5f, 0, 0, 24).Box(side * (.19f + board * .27f), 0, 0, .25f, .09f, 1.6f, s.Vary(Ink.Hex(0x3F7F62), .07f), .025f);
            s.At(0, .5f, 0, 0, 24).Box(side * .46f, .06f, -.5f, .8f, .05f, .14f, Ink.Iron, .015f).Box(side * .46f, .06f, .5f, .8f, .05f, .14f, Ink.Iron, .015f)
                .Ball(side * .2f, .1f, .1f, .06f, .05f, .06f, Ink.Gold, null, 8);
        }
        // Nothing is named here, so a caller cannot look for a hinge, sign, lamp or smoke on this
        // model.
        return s.At(0, 0, 0).Grounded(.4f, .3f);
    }

    /// <summary>The Lost &amp; Found Office: the luggage itself. Its door is a wardrobe, and what is behind it is not a coat.</summary>
    public static Shape Office()
    {
        var s = new Shape(86);
        // The gold band is .08 larger than the trunk in width and depth, so it stands out by .04
        // all round.
        s.Box(0, 1.3f, 0, 5, 2.5f, 3.3f, _leather, .2f).Box(0, 1.42f, 0, 5.08f, .1f, 3.38f, Ink.Gold * .85f, .03f);
        foreach (float x in (float[])[-1.85f, 1.85f])
            s.Box(x, 1.3f, 0, .36f, 2.58f, 3.4f, Ink.WoodDark, .04f).Box(x, 1.75f, 1.74f, .5f, .36f, .08f, Ink.Gold, .03f)
                .Box(x, 1.75f, 1.78f, .22f, .14f, .05f, Ink.WoodDark, .02f);
        foreach (int side in (int[])[-1, 1])
            foreach (int end in (int[])[-1, 1])
                foreach (float y in (float[])[.22f, 2.4f])
                    s.Ball(side * 2.4f, y, end * 1.55f, .24f, .24f, .24f, Ink.Gold * .8f, Ink.Gold, 8);
        // Upstairs a smaller one in blue, a hat box, and a violin that waits for its owner.
        s.At(.55f, 2.55f, -.15f, -5).Box(0, .62f, 0, 2.7f, 1.2f, 2.1f, _blue, .16f).Box(0, .66f, 0, 2.76f, .07f, 2.16f, Ink.Steel, .02f);
        // Still in the frame of the blue trunk, which is turned by -5 degrees, so straps and
        // handle turn with it. The window after them is given the same -5.
        foreach (float x in (float[])[-.9f, .9f])
            s.Box(x, .62f, 0, .2f, 1.25f, 2.19f, _blue * .7f, .03f);
        s.Tube(_leather * .8f, _leather, 8, (V(-.4f, 1.2f, 0), .06f), (V(-.32f, 1.42f, 0), .065f), (V(.32f, 1.42f, 0), .065f), (V(.4f, 1.2f, 0), .06f));
        Props.Window(s, .55f, 3.15f, .95f, .75f, -5);
        // The two ribbons on the lid differ in thickness, .03 and .035, so their upper faces do
        // not fall into one plane where they cross.
        s.At(-1.55f, 2.55f, -.1f).Lathe(Ink.Blossom * .9f, Ink.Blossom, 22, 1, (.82f, 0), (.82f, .72f))
            .Lathe(Ink.Cream * .95f, Ink.Cream, 22, 1, (.9f, .66f), (.9f, .9f), (.84f, .94f), (0, .95f)).Box(0, .95f, 0, 1.7f, .03f, .16f, Ink.Red, .01f)
            .Box(0, .95f, 0, .16f, .035f, 1.7f, Ink.Red, .01f)
            .Ball(-.17f, 1.03f, 0, .2f, .09f, .12f, Ink.Red, null, 8).Ball(.17f, 1.03f, 0, .2f, .09f, .12f, Ink.Red, null, 8).At(0, 0, 0);
        // Labels from everywhere.
        foreach (var (x, y, turn, colour) in ((float, float, float, Vector3)[])[(-1.15f, .75f, 12, Ink.Cream), (1.2f, .72f, -9, Ink.Teal),
            (-2.25f, .8f, -14, Ink.Red), (1.15f, 1.95f, 8, Ink.Gold), (2.28f, .75f, 6, Ink.Blossom)])
            s.At(x, y, 1.67f, 0, 0, turn).Box(0, 0, 0, .5f, .36f, .03f, colour, .01f).Box(0, .04f, .015f, .34f, .05f, .02f, colour * .6f, .005f)
                .Box(0, -.08f, .015f, .26f, .04f, .02f, colour * .6f, .005f).At(0, 0, 0);
        // The wardrobe.
        s.Box(0, 1.15f, 1.74f, 1.7f, 2.3f, .36f, Ink.Wood, .06f).Box(0, 2.34f, 1.78f, 1.95f, .16f, .5f, Ink.Wood * 1.1f, .04f)
            .Ball(0, 2.42f, 1.82f, .62f, .2f, .14f, Ink.Wood * 1.05f, Ink.WoodPale, 12);
        foreach (int side in (int[])[-1, 1])
            s.Box(side * .69f, 1.15f, 1.94f, .2f, 2.1f, .06f, Ink.WoodPale, .03f).Ball(side * .7f, .06f, 1.9f, .12f, .09f, .12f, Ink.WoodDark, null, 7);
        s.Tube(Ink.Iron * .8f, Ink.Iron, 9, (V(1.6f, 3.5f, -.6f), .13f), (V(1.6f, 4.4f, -.6f), .13f), (V(1.6f, 4.5f, -.6f), .2f));
        // The wardrobe's front is at 1.92; a doorway at 1.86 brings its frame to 1.96, just ahead
        // of it. The sign hangs at 2.78 to clear the carved top, which reaches 2.62.
        return s.Doorway(1.86f, Ink.WoodDark).Socket("sign", 0, 2.78f, 2.05f)
            .Socket("smoke", 1.6f, 4.6f, -.6f).Socket("lamp", -.95f, 1.75f, 2.3f).Grounded(.5f, .3f);
    }

    /// <summary>Fenwick's hats: under the largest one.</summary>
    public static Shape Hats()
    {
        const float flat = .82f;
        var s = new Shape(87);
        Vector3 felt = Ink.Hex(0x4B3F66), wall = Ink.Hex(0xF3E3C4);
        s.Lathe(wall * .86f, wall, 26, flat, (2.02f, -.05f), (2.02f, 2.1f), (1.9f, 2.12f));
        // The same angle is needed twice: in radians for Sin and Cos, in degrees for At. The yaw
        // turns each stripe outward as it goes round the wall.
        for (int i = 0; i < 22; i++)      // striped like its boxes
            s.At(Sin(i * Tau / 22) * 2.01f, 1.05f, Cos(i * Tau / 22) * 2.01f * flat, i * 360f / 22).Box(0, 0, 0, .2f, 2.1f, .05f, Ink.Blossom * .95f, .01f);
        s.At(0, 0, 0).Skin(6, 34, (ring, a) =>
        {
            // The rings go from the crown out along the underside, round the edge at 2.86 and back
            // over the top, so the brim has thickness. The first two get the darker felt.
            var (r, y) = ring switch { 0 => (1.7f, 2.08f), 1 => (2.62f, 2.12f), 2 => (2.86f, 2.3f), 3 => (2.8f, 2.4f), 4 => (2.55f, 2.3f), _ => (1.6f, 2.32f) };
            // The lift is greatest at the sides, where the edge rises from 2.3 to 2.54, and zero
            // at front and back. Rings 0 and 5 are left out so that the inner edge stays level
            // against the crown.
            return V(Sin(a) * r * 1.05f, y + (ring is > 0 and < 5 ? .24f * Abs(Sin(a)) : 0), Cos(a) * r * flat);      // the brim curls at the sides
        }, ring => felt * (ring < 2 ? .75f : 1.08f));
        // The ribbon lies just outside the crown and turns in to 1.6 at height 2.82, where the
        // felt is at about 1.607, so its upper edge is buried.
        s.Lathe(felt * .9f, felt * 1.15f, 30, flat, (1.66f, 2.25f), (1.62f, 2.6f), (1.58f, 3.3f), (1.7f, 4.2f), (1.72f, 4.28f), (1.6f, 4.34f), (0, 4.28f))
            .Lathe(Ink.Red, Ink.Hex(0xE8625A), 30, flat, (1.7f, 2.32f), (1.7f, 2.36f), (1.655f, 2.82f), (1.6f, 2.82f))
            .Box(1.1f, 2.6f, 1.18f, .5f, .58f, .12f, Ink.Gold, .04f).Box(1.1f, 2.6f, 1.24f, .26f, .3f, .06f, Ink.Red * .8f, .02f);
        // A feather from a bird that is also looked for.
        for (int i = 0; i < 12; i++)
        {
            // Divided by 11, so the twelve steps run from exactly 0 to 1. The shaft climbs from
            // 2.65 to 4, bending as it goes, while the barbs shrink from 1.1 to .65 of their
            // length.
            float t = i / 11f;
            Vector3 quill = V(-1.05f - t * 1.25f, 2.65f + t * 1.7f - t * t * .35f, 1.15f - t * .35f);
            foreach (int side in (int[])[-1, 1])
                s.Leaf(quill, quill + V(-.2f + side * .28f, .3f, .05f + side * .08f) * (1.1f - t * .45f), .26f, Vector3.Normalize(V(0, .7f, .7f)),
                    Ink.Teal * (side < 0 ? .85f : 1.05f), Ink.Hex(0x8FE0C8), .5f);
        }
        s.Porthole(-1.28f, 1.1f, 1.3f, -38, .32f).Porthole(1.28f, 1.1f, 1.3f, 38, .32f);
        // A small hat on the chimney.
        s.Tube(Ink.RockWarm, Ink.RockWarm, 9, (V(.7f, 4.2f, -.4f), .2f), (V(.7f, 4.8f, -.4f), .2f)).At(.7f, 4.95f, -.4f, 0, 0, 12)
            .Lathe(Ink.Red * .8f, Ink.Red, 14, 1, (.38f, 0), (.4f, .04f), (.22f, .06f), (.22f, .34f), (0, .36f)).At(0, 0, 0);
        // The brim reaches 2.86 * .82, about 2.35, at the front, so the sign hangs at 2.42, just
        // beyond it.
        return s.Doorway(1.66f, Ink.Gold * .9f).Socket("sign", 0, 2.02f, 2.42f)
            .Socket("smoke", .7f, 5.2f, -.4f).Socket("lamp", -.85f, 1.7f, 2.2f).Grounded(.5f, .3f);
    }
}
