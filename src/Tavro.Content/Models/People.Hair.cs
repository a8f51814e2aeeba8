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
        // Curls in a spiral over the head, lower at the nape than over the face.
        for (int i = 0; i < 34; i++)
        {
            float up = 84 - i * 3.6f, around = i * 137.5f % 360 - 180, front = Abs(around) < 62 ? 33 : Abs(around) < 105 ? -4 : -32;
            if (up < front)
                (up, around) = (front + 4, around * .96f);
            var at = OnHead(around, up, 1.06f);
            float size = head.Rnd(.088f, .118f);
            var hair = head.Vary(who.Hair, .1f);
            head.Ball(at.X, at.Y, at.Z, size, size * .92f, size, hair * .78f, hair * 1.22f, 7);
        }
        foreach (var (around, up) in ((float, float)[])[(-46, 28), (-24, 35), (0, 37), (24, 35), (46, 28)])
        {
            var at = OnHead(around, up, 1.1f);
            var hair = head.Vary(who.Hair, .1f);
            head.Ball(at.X, at.Y, at.Z, .085f, .075f, .075f, hair * .8f, hair * 1.25f, 8);
        }
    }

    private static void Topknot(Actor who, Shape head)
    {
        Cap(head, who.Hair);
        foreach (var (from, to, up, thick) in ((float, float, float, float)[])[(-10, -58, 8, .1f), (-2, -34, 22, .1f), (8, -10, 29, .1f), (16, 16, 27, .1f),
            (24, 50, 11, .1f)])
            Lock(head, head.Vary(who.Hair), from, 66, to, up, thick);
        for (int i = 0; i < 7; i++)
            Lock(head, head.Vary(who.Hair * .96f), 80 + i * 33.3f, 4 + 10 * Sin(i * PI / 6), 150 + i * 10, 66, .12f, 1.03f);
        Bun(head, who.Hair, 0, 1.6f, -.12f, .19f, Teal);
        foreach (int side in (int[])[-1, 1])
            head.Tube(who.Hair * 1.1f, who.Hair, 6, (OnHead(side * 74, 14, 1.03f), .05f), (OnHead(side * 78, -16, 1.08f), .045f), (OnHead(side * 72, -42, 1.12f), .006f));
    }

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
            Lock(head, who.Hair * 1.08f, side * -6, 66, side * 56, 20, .105f);
            Lock(head, who.Hair, side * 46, 50, side * 82, -22, .1f);
            Ear(head, who, side);
        }
        for (int i = -1; i <= 1; i++)
            Lock(head, who.Hair * .95f, 180 + i * 34, 40, 180 + i * 24, -34, .14f, 1.02f);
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
