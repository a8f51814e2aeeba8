/*
 * Models hair straight onto the Shape of a head, with strands, balls and tubes placed by degrees
 * around and up the skull. A hairdo is picked by its id from the table, or called by name for a
 * figure that has a fixed one. It lays a Cap in the hair colour first and then puts locks, curls
 * or plaits over it. Curls and Topknot gather their strands in a second Shape and soften that
 * before adding it to the head; the others build on the head itself.
 */
using System.Numerics;
using Tavro.Engine.Rendering;
using static System.MathF;
using static Tavro.Content.Models.Figures;
using static Tavro.Content.Models.Ink;

namespace Tavro.Content.Models;

/// <summary>Ways to wear one's hair. Each suits every head, and players may borrow them before a mirror.</summary>
public static partial class People
{
    /// <summary>By the ids of <see cref="Game.SOHairData"/>.</summary>
    public static readonly Dictionary<string, Action<Actor, Shape>> Hairdos = new()
    {
        ["curls"] = Curls, ["topknot"] = Topknot, ["plaits"] = Plaits, ["bunches"] = Bunches, ["braid"] = Braid, ["combed"] = Combed, ["startled"] = Startled,
    };

    private static void Curls(Actor who, Shape head)
    {
        Cap(head, who.Hair);
        // Kept apart from the head until the end, so that Soften works on the curls alone and not
        // on the face that may already be in the head.
        var curls = new Shape(7);
        void Curl(float around, float up, float reach, float size)
        {
            var at = OnHead(around, up, reach);
            // The sun has been at those on top.
            var hair = curls.Vary(who.Hair, .09f) * (1.02f + .2f * Sin(up * PI / 180));
            curls.Ball(at.X, at.Y, at.Z, size, size * .92f, size, hair * .82f, hair * 1.22f, 7);
        }
        // Evenly all over the head in a spiral, but for the face.
        for (int i = 0; i < 50; i++)
        {
            // Even steps in the sine give even cover on a ball. The height runs from about 75
            // degrees at i = 0 down to about -30 at i = 49, and 137.5 degrees between neighbours
            // keeps them from lining up. The next test drops what would hang in the face: i = 1
            // lands at -42.5 around and 69 up, above the limit of 40, and stays. Behind 100
            // degrees the limit of -60 is never reached.
            float up = Asin(.98f - 1.5f * (i + .5f) / 50) * 180 / PI, around = i * 137.5f % 360 - 180;
            if (up > (Abs(around) < 66 ? 40 : Abs(around) < 100 ? -6 : -60))
                Curl(around, up, 1.05f, curls.Rnd(.1f, .122f));
        }
        // The spiral leaves the brow bare below 40 degrees, so a row of smaller curls is set by
        // hand along the hairline, highest in the middle.
        foreach (var (around, up) in ((float, float)[])[(-62, 19), (-44, 29), (-22, 35), (0, 37), (22, 35), (44, 29), (62, 19)])
            Curl(around, up, 1.08f, .088f);
        head.Add(curls.Soften(Head, .5f), Matrix4x4.Identity);
    }

    private static void Topknot(Actor who, Shape head)
    {
        Cap(head, who.Hair);
        var combed = new Shape(7);
        foreach (var (from, to, up, thick) in ((float, float, float, float)[])[(-10, -58, 8, .1f), (-2, -34, 22, .1f), (8, -10, 29, .1f), (16, 16, 27, .1f),
            (24, 50, 11, .1f)])
            Lock(combed, combed.Vary(who.Hair), from, 66, to, up, thick);
        // Up from the nape to the knot.
        for (int i = 0; i < 9; i++)
        {
            // Nine strands from 72 degrees round the back to 288, which is -72 on the other side.
            // They start lowest at the nape, -22 for i = 4, and at -8 by the ears.
            float around = 72 + i * 27, low = -8 - 14 * Sin(i * PI / 8);
            Sweep(
                combed, combed.Vary(who.Hair), 6,
                t => (OnHead(around + (180 - around) * .4f * t * t, low + (70 - low) * t, 1.01f), .02f + .1f * Sqrt(Sin(PI * (.02f + .8f * t)))));
        }
        // A loose strand before each ear, falling from 20 to -44 degrees. The 1.01 keeps the root
        // above zero at t = 1, so the tip ends at a thickness of .0055 and not at nothing.
        foreach (int side in (int[])[-1, 1])
            Sweep(combed, who.Hair, 5, t => (OnHead(side * (72 + 8 * Sin(PI * t)), 20 - 64 * t, 1.02f + .08f * t), .055f * Sqrt(1.01f - t * t)));
        head.Add(combed.Soften(Head, .4f), Matrix4x4.Identity);
        Bun(head, who.Hair, 0, 1.6f, -.12f, .19f, Teal);
    }

    /// <summary>A lock with a bow in it, lighter towards its end.</summary>
    private static void Sweep(Shape hair, Vector3 colour, int rings, Func<float, (Vector3, float)> path) =>
        hair.Tube(colour * .94f, colour * 1.12f, 7, [.. Enumerable.Range(0, rings).Select(i => path(i / (rings - 1f)))]);

    private static void Plaits(Actor who, Shape head)
    {
        Cap(head, who.Hair);
        foreach (var (from, to, up) in ((float, float, float)[])[(-4, -46, 16), (0, -20, 27), (4, 8, 29), (8, 38, 22)])
            Lock(head, head.Vary(who.Hair), from, 52, to, up, .09f, 1.02f);
        foreach (int side in (int[])[-1, 1])
            Plait(head, who.Hair, OnHead(side * 96, -16, 1.08f), side);
    }

    private static void Braid(Actor who, Shape head)
    {
        Cap(head, who.Hair);
        foreach (int side in (int[])[-1, 1])
        {
            // The two sides start 6 degrees beyond the middle, so they cross on the crown and
            // leave no parting. The second lock begins at 46, before the first has ended at 56,
            // which hides the join.
            Lock(head, who.Hair * 1.08f, side * -6, 66, side * 56, 20, .105f);
            Lock(head, who.Hair, side * 46, 50, side * 82, -22, .1f);
            Ear(head, who, side);
        }
        for (int i = -2; i <= 2; i++)
            Lock(head, head.Vary(who.Hair * .95f), 180 + i * 22, 60, 180 + i * 26, -50 + Abs(i) * 7, .13f, 1.01f);
        // One thick plait over the shoulder.
        for (int i = 0; i < 5; i++)
            head.Ball(.27f + .035f * Sin(i * 2f), 1.0f - i * .085f, .02f + .055f * i, .078f - i * .005f, .06f, .07f, who.Hair * .8f, who.Hair * 1.25f, 8);
        head.Tube(who.Hair, who.Hair * .8f, 6, (V(.28f, .6f, .28f), .045f), (V(.28f, .52f, .31f), .006f));
    }

    private static void Startled(Actor who, Shape head)
    {
        Cap(head, who.Hair);
        for (int i = -2; i <= 2; i++)
            Lock(head, head.Vary(who.Hair), i * 14 + 10, 62, i * 24 - 4, 30 - Abs(i) * 4, .09f);
        // It stands on end.
        for (int i = 0; i < 9; i++)
        {
            // Spikes 40 degrees apart, in turn low and high. They are rooted at a reach of .98 so
            // that no gap shows beneath them, and end almost in a point at 1.36.
            float around = i * 40 + 12, up = i % 2 == 0 ? 58 : 76;
            head.Tube(who.Hair, who.Hair * 1.4f, 6, (OnHead(around, up, .98f), .09f), (OnHead(around, up, 1.2f), .06f), (OnHead(around + 5, up, 1.36f), .006f));
        }
        foreach (int side in (int[])[-1, 1])
            Ear(head, who, side);
    }

    private static void Combed(Actor who, Shape head)
    {
        Cap(head, who.Hair);
        foreach (var (from, to, up) in ((float, float, float)[])[(30, -50, 14), (30, -26, 25), (34, 2, 30)])
            Lock(head, who.Hair * 1.25f, from, 58, to, up, .085f, 1.03f);
        Lock(head, who.Hair * 1.15f, 34, 56, 60, 8, .09f);
        foreach (int side in (int[])[-1, 1])
        {
            Ear(head, who, side);
            Lock(head, who.Hair, side * 74, 24, side * 70, -18, .05f, 1.03f);
        }
    }

    private static void Bunches(Actor who, Shape head)
    {
        Cap(head, who.Hair);
        foreach (var (from, to, up) in ((float, float, float)[])[(-30, -52, 4), (-16, -26, 13), (-2, 2, 18), (16, 28, 12), (34, 54, 2)])
            Lock(head, head.Vary(who.Hair), from, 36, to, up, .075f, .99f);
        // The side also shifts the height, which breaks the mirror: for side 1 the tip is at -20
        // degrees, for side -1 at -40.
        foreach (int side in (int[])[-1, 1])
        {
            Ear(head, who, side);
            // Two bunches that point in different directions.
            head.Tube(who.Hair * 1.1f, who.Hair * .9f, 8, (OnHead(side * 104, -6, 1), .05f), (OnHead(side * 106, -10, 1.25f), .09f),
                (OnHead(side * 110, -22 + side * 6, 1.55f), .07f), (OnHead(side * 112, -30 + side * 10, 1.72f), .006f))
                .Ball(OnHead(side * 104, -7, 1.1f).X, OnHead(side * 104, -7, 1.1f).Y, OnHead(side * 104, -7, 1.1f).Z, .055f, .055f, .055f, Red, null, 7);
        }
    }
}
