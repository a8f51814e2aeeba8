/*
 * Builds the props that figures hold and settles how they sit in the hand. In looks a name up in
 * _all, runs the model delegate it finds and puts the mesh, the grip matrix and the upright flag
 * into a HeldThing tied to one arm. The meshes come from the private sculpting methods by way of
 * Kit.Mesh, from other model classes, or from Things. A name without an entry goes to Things.Find
 * with a general grip, so In takes more names than Names lists.
 */
using System.Numerics;
using Tavro.Engine.Rendering;
using static System.MathF;
using static Tavro.Content.Models.Ink;

namespace Tavro.Content.Models;

/// <summary>Small things for the hands of people who tell a story. What hangs or must not be spilt stays upright, whatever the arm does.</summary>
public static class HandThings
{
    private static Vector3 V(float x, float y = 0, float z = 0) => new(x, y, z);

    /// <summary>Grips: along the arm, forward like a tool, or like a page to be read.</summary>
    private static readonly Matrix4x4 _tool = Shape.Turn(0, 62, 0), _page = Shape.Turn(0, 118, 0) * Matrix4x4.CreateTranslation(0, -.02f, .06f),
        _still = Matrix4x4.Identity;

    /// <summary>
    /// Static fields are set in the order they are written, so the grips must stay above this
    /// table. Matrix products act from left to right: the ticket shrinks to .13 first, and _page
    /// then turns and shifts it by its full offset. The boat hook slides down by .9 before it is
    /// tilted, so it tilts about a point up its shaft.
    /// </summary>
    private static readonly Dictionary<string, (Func<Mesh> Model, Matrix4x4 Grip, bool IsUpright)> _all = new()
    {
        ["pencil"] = (() => Kit.Mesh("hand pencil", Pencil), _tool, false),
        ["spoon"] = (() => Kit.Mesh("hand spoon", Spoon), _tool, false),
        ["form"] = (() => Kit.Mesh("hand form", Form), _page, false),
        ["letter"] = (() => Kit.Mesh("hand letter", Letter), _page, false),
        ["book"] = (() => Kit.Mesh("hand book", OpenBook), _page, false),
        ["ticket"] = (() => Things.Find("cloakTicket"), Matrix4x4.CreateScale(.13f) * _page, false),
        ["handkerchief"] = (() => Kit.Mesh("hand handkerchief", Handkerchief), _still, true),
        ["duster"] = (() => Kit.Mesh("hand duster", Duster), _tool, false),
        ["tinCan"] = (() => Things.Find("tinCan"), Matrix4x4.CreateScale(.12f) * _tool, false),
        ["carrot"] = (() => Things.Find("carrot"), Matrix4x4.CreateScale(.2f) * Shape.Turn(0, 62, 120), false),
        ["lantern"] = (() => Kit.Mesh("Lantern", Luggage.Lantern), Matrix4x4.CreateScale(1.05f), true),
        ["teacup"] = (() => Kit.Mesh("hand teacup", Teacup), Matrix4x4.CreateTranslation(0, .01f, .05f), true),
        ["bell"] = (() => Kit.Mesh("Hand bell", Keepsakes.HandBell), Matrix4x4.CreateScale(.56f) * Shape.Turn(0, 242, 0), false),
        ["boatHook"] = (() => Kit.Mesh("Boat hook", Luggage.BoatHook), Matrix4x4.CreateTranslation(0, -.9f, 0) * Shape.Turn(0, 8, 4), false),
        ["umbrella"] = (() => Kit.Mesh("hand umbrella", Umbrella), Shape.Turn(0, -9, 0), true),
    };

    public static IEnumerable<string> Names => _all.Keys;

    /// <summary>The thing in one of his hands. An item that is not among these is held as it lies in the bag.</summary>
    public static HeldThing In(bool isLeft, string name)
    {
        // After a miss, own holds defaults and its Model is null, so the fallback must supply all
        // three values. A null name makes TryGetValue throw.
        var (model, grip, isUpright) = _all.TryGetValue(name, out var own) ? own
            : (() => Things.Find(name), Matrix4x4.CreateScale(.18f) * Matrix4x4.CreateTranslation(0, .04f, .08f), true);
        // The delegate runs here, not when the table is made. Left and right differ in bone and
        // socket; the grip is the same for both and is not mirrored.
        return new(model(), isLeft ? Bone.ArmL : Bone.ArmR, isLeft ? "hand.L" : "hand.R", grip) { IsUpright = isUpright };
    }

    /// <summary>
    /// Eight colours go with eight points. The heights .14 and .12 occur twice, so two colours meet
    /// there in a sharp edge instead of blending.
    /// </summary>
    private static Shape Pencil() => new Shape(61)
        .Tube(i => new[] { Blossom, Blossom, Gold, Gold, Hex(0x4E93B8), Hex(0x4E93B8), WoodPale, Dark }[i], 6, (V(0, .17f), .012f), (V(0, .14f), .019f),
            (V(0, .14f), .02f), (V(0, .12f), .02f), (V(0, .12f), .019f), (V(0, -.1f), .019f), (V(0, -.14f), .011f), (V(0, -.17f), .001f));

    /// <summary>
    /// The darker ball is the hollow of the spoon: it reaches forward to .013 + .017 = .03, past
    /// the .024 of the bowl, and so shows on the front.
    /// </summary>
    private static Shape Spoon() => new Shape(62).Tube(Wood, WoodPale, 6, (V(0, -.1f), .014f), (V(0, .2f), .016f))
        .Ball(0, .26f, 0, .055f, .08f, .024f, Wood, WoodPale, 10).Ball(0, .265f, .013f, .038f, .058f, .017f, Wood * .8f, null, 8);

    /// <summary>In triplicate.</summary>
    private static Shape Form()
    {
        var s = new Shape(63).Box(0, .13f, 0, .27f, .36f, .018f, Wood, .008f);
        // The sheets lie at depths .011, .014 and .017, one thickness of .003 apart, and are
        // turned by -2, 0 and 2 degrees so that all three can be seen.
        for (int i = 0; i < 3; i++)
            s.At(i * .005f, .125f - i * .004f, .011f + i * .003f, 0, 0, i * 2 - 2).Box(0, 0, 0, .235f, .31f, .003f, i == 1 ? BlossomSun : Cream, .001f);
        s.At(0, 0, 0).Box(0, .305f, .016f, .1f, .035f, .022f, Gold, .008f);
        // Odd lines are .04 shorter and move .02 to the left, so both kinds begin at x = -.085,
        // like written lines.
        for (int i = 0; i < 5; i++)
            s.Box(i % 2 * -.02f, .225f - i * .042f, .021f, .17f - i % 2 * .04f, .01f, .003f, Iron, .001f);
        return s.Box(.06f, .02f, .021f, .05f, .035f, .003f, Red, .001f);
    }

    private static Shape Letter()
    {
        var s = new Shape(64).Box(0, .09f, 0, .26f, .2f, .01f, Cream, .004f);
        for (int i = 0; i < 4; i++)
            s.Box(-.01f - i % 2 * .01f, .155f - i * .036f, .006f, .19f - i % 2 * .02f, .009f, .003f, Iron, .001f);
        return s;
    }

    private static Shape OpenBook()
    {
        var s = new Shape(65);
        // The two halves mirror in place and turn, but the short third line is shifted by -.02 on
        // both, which keeps the text flush left on either page.
        foreach (int side in (int[])[-1, 1])
            s.At(side * .1f, .12f, .012f, side * -16).Box(0, 0, -.012f, .215f, .28f, .014f, Hex(0xB5382E), .005f)
                .Box(0, 0, .004f, .19f, .25f, .022f, Cream, .006f).Box(0, .05f, .016f, .13f, .01f, .002f, Iron, .001f)
                .Box(0, .015f, .016f, .13f, .01f, .002f, Iron, .001f).Box(-.02f, -.02f, .016f, .09f, .01f, .002f, Iron, .001f);
        return s;
    }

    /// <summary>
    /// Ring 0 is the narrow lower end at height -.182, ring 4 the wide upper one at .06. The folds
    /// grow with r / 4, so the lower end has none.
    /// </summary>
    private static Shape Handkerchief() => new Shape(66)
        .Skin(5, 12,
            (r, a) => V((.02f + .03f * r) * Sin(a) * (1 + .3f * Cos(a * 4) * r / 4), .05f - .058f * (4 - r) + (r == 4 ? .01f : 0), (.02f + .022f * r) * Cos(a)),
            (r, c) => c % 3 == 0 ? Hex(0xBFE0EA) : Vector3.One);

    private static Shape Duster()
    {
        var s = new Shape(67).Tube(WoodDark, Wood, 6, (V(0, -.08f), .016f), (V(0, .16f), .014f));
        for (int i = 0; i < 14; i++)
        {
            // A step of 2.4 radians is about 137.5 degrees, so tufts that follow one another do
            // not line up. They start where the stick ends, at .16, and climb past it.
            float a = i * 2.4f, up = .16f + i * .012f;
            s.Tube(Blossom * (.9f + i % 3 * .08f), BlossomSun, 5, (V(0, up), .02f), (V(.07f * Sin(a), up + .05f, .07f * Cos(a)), .034f),
                (V(.12f * Sin(a), up + .03f, .12f * Cos(a)), .004f));
        }
        return s;
    }

    /// <summary>Long enough for large heads.</summary>
    private static Shape Umbrella()
    {
        Vector3 cloth = Teal;
        // The hem hangs from the canopy's first ring, radius .62 at height .82. With sixteen
        // columns 22.5 degrees apart, Sin(a * 4) is zero and full in turn, which gives eight
        // points; eight columns would hit the zeros alone and leave it straight.
        var s = new Shape(71).Lathe(cloth * .85f, Hex(0x5CC2B4), 16, 1, (.62f, .82f), (.66f, .84f), (.5f, 1.02f), (.26f, 1.13f), (0, 1.17f))
            .Skin(2, 16, (ring, a) => V(Sin(a) * .62f, .82f - (ring == 0 ? 0 : .05f * Abs(Sin(a * 4))), Cos(a) * .62f), _ => cloth * .75f);
        return s.Tube(WoodPale, WoodPale, 6, (V(0, 1.24f), .014f), (V(0, .1f), .016f), (V(0, -.06f), .02f), (V(.05f, -.11f), .02f), (V(.1f, -.06f), .02f));
    }

    private static Shape Teacup()
    {
        // The cup's profile turns inward at the rim and closes at height .076. The flat ball of
        // tea reaches .084 and covers that floor, still below the rim at .1.
        var s = new Shape(69).Lathe(Hex(0xE8EEF2), Vector3.One, 14, 1, (0, -.01f), (.1f, 0), (.11f, .012f), (.04f, .016f))
            .Lathe(Cream, Vector3.One, 14, 1, (.03f, .015f), (.05f, .02f), (.076f, .09f), (.08f, .1f), (.07f, .098f), (.062f, .078f), (0, .076f))
            .Lathe(Teal, Teal, 14, 1, (.06f, .068f), (.073f, .07f), (.076f, .082f), (.06f, .084f))
            .Ball(0, .078f, 0, .06f, .006f, .06f, Hex(0xB5743A), null, 10);
        return s.Tube(Vector3.One, Vector3.One, 5, (V(.07f, .08f), .009f), (V(.112f, .07f), .01f), (V(.105f, .038f), .01f), (V(.06f, .035f), .009f));
    }
}
