/*
 * Builds three plants, a willow, a birch and reeds by the water, each as a new Shape from the seed
 * it is given. Each method works from the bottom up: wood or foot first, then leaves laid around
 * it on circles of Sin and Cos. Sway is state on the shape and is set before the pieces that
 * should move, so the order of the calls matters. What differs between two plants of a kind comes
 * from Rnd and Vary on that shape.
 */
using System.Numerics;
using Tavro.Engine.Rendering;
using static System.MathF;

namespace Tavro.Content.Models;

/// <summary>Trees that do not grow everywhere.</summary>
public static class Trees
{
    private static Vector3 V(float x, float y, float z) => new(x, y, z);

    /// <summary>It weeps, but only because that is what it does.</summary>
    public static Shape Willow(int seed)
    {
        var s = new Shape(seed);
        Vector3 shade = Ink.Hex(0x4F9A72), light = Ink.Hex(0xC9E38A);
        s.Tube(Ink.WoodDark, Ink.Wood, 7, (V(0, -.1f, 0), .36f), (V(.03f, .2f, 0), .22f), (V(.16f, 1, 0), .16f), (V(0, 1.9f, 0), .14f));
        s.Sway = .4f;
        s.Foliage(V(0, 2.55f, 0), .95f, shade, light, 74, .36f);
        const int strands = 25, leaves = 6;
        for (int i = 0; i < strands; i++)
        {
            // Strands stand Tau / 25, about .251, apart; a shift of .12 either way is less than
            // half of that, so two neighbours never change places.
            float a = i * Tau / strands + s.Rnd(-.12f, .12f), length = s.Rnd(1.35f, 1.95f), reach = s.Rnd(1.05f, 1.45f);
            Vector3 way = V(Sin(a), 0, Cos(a)), normal = Vector3.Normalize(way + V(0, .55f, 0));
            // A strand goes outwards until t = 2/3, where the sine is full, and from there only
            // falls. At t = 1 it has dropped length + .1, so tips hang between .8 and 1.4 above
            // the ground.
            Vector3 At(float t) => V(0, 2.85f, 0) + way * (reach * Sin(Min(1, t * 1.5f) * PI / 2)) - V(0, length * t * t + .1f * t, 0);
            for (int leaf = 0; leaf < leaves; leaf++)
            {
                float t = (leaf + .5f) / leaves;
                // From about .39 at the crown to .81 at the tip, so the ends swing furthest.
                s.Sway = .35f + t * .5f;
                var colour = s.Vary(Ink.Mix(shade, light, .35f + .5f * t), .06f);
                // Each leaf spans .26 of the strand while leaves follow each other every .167, so
                // they overlap without a gap. The last would end at 1.08 and is held at 1.
                s.Leaf(At(t - .1f), At(Min(1, t + .16f)), .38f - .14f * t, normal, colour * .9f, colour * 1.08f, .5f);
            }
        }
        s.Sway = 0;
        return s;
    }

    public static Shape Birch(int seed)
    {
        var s = new Shape(seed);
        Vector3 bark = Ink.Hex(0xF1EBDF), shade = Ink.Hex(0x5FA067), light = Ink.Hex(0xDCE98C);
        // One lean for trunk, marks and crown; move one without the others and the crown slips off
        // its trunk.
        float lean = s.Rnd(-.2f, .2f);
        s.Tube(bark * .8f, bark, 7, (V(0, -.1f, 0), .22f), (V(0, .2f, 0), .14f), (V(lean * .4f, 1.2f, 0), .11f), (V(lean, 2.4f, 0), .07f));
        // The front of each mark lies .145 out, while the trunk narrows from about .135 to .10
        // over these heights, so none sinks into the bark.
        for (int i = 0; i < 6; i++)
            s.Box(lean * .07f * i + s.Rnd(-.03f, .03f), .35f + i * .24f, .11f, s.Rnd(.07f, .13f), .045f, .07f, Ink.Dark * 1.3f, .01f);
        s.Sway = .4f;
        s.Foliage(V(lean, 3.05f, 0), .6f, shade, light, 40, .25f).Foliage(V(lean * .9f, 2.45f, 0), .76f, shade * .95f, light, 50, .25f);
        for (int i = 0; i < 3; i++)
        {
            // A third of a turn apart, moved by at most .4 radians, so the side clumps keep at
            // least 74 degrees between them.
            float a = i * Tau / 3 + s.Rnd(-.4f, .4f);
            s.Foliage(V(lean * .7f + Sin(a) * .52f, 1.95f + s.Rnd(-.1f, .15f), Cos(a) * .52f), .48f, shade * .92f, Ink.Mix(shade, light, .8f), 26, .24f);
        }
        s.Sway = 0;
        return s;
    }

    /// <summary>Reeds with their feet in the water.</summary>
    public static Shape Reeds(int seed)
    {
        var s = new Shape(seed) { Sway = .4f };
        for (int i = 0; i < 13; i++)
        {
            float a = i * 2.4f, root = s.Rnd(.05f, .42f), height = s.Rnd(.7f, 1.25f);
            // The foot is .2 below the origin and the tip adds the same .2, so the tip ends
            // exactly height above it.
            Vector3 foot = V(Sin(a) * root, -.2f, Cos(a) * root), tip = foot + V(s.Rnd(-.16f, .16f), height + .2f, s.Rnd(-.16f, .16f));
            var colour = s.Vary(Ink.Mix(Ink.Hex(0x5F9A5B), Ink.Hex(0xBFD079), s.Rnd(0, 1)));
            s.Leaf(foot, tip, .1f, Vector3.Normalize(V(Sin(a) * .4f, .7f, .6f)), colour * .7f, colour * 1.08f, .3f);
            // Reeds 0, 4, 8 and 12 also carry a head. It starts at .23, below the stalk's end at
            // .3, so the two join.
            if (i % 4 == 0)
                s.Tube(colour * .8f, colour, 3, (foot, .015f), (foot + V(0, height + .3f, 0), .013f))
                    .Tube(Ink.WoodDark, Ink.Wood, 5, (foot + V(0, height + .23f, 0), .045f), (foot + V(0, height + .47f, 0), .05f),
                        (foot + V(0, height + .52f, 0), .01f));
        }
        return s;
    }
}
