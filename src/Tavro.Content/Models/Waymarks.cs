using System.Numerics;
using Tavro.Engine.Rendering;
using static System.MathF;

namespace Tavro.Content.Models;

/// <summary>What the first Keeper has left on the islands.</summary>
public static class Waymarks
{
    /// <summary>A pillar with an open hand of stone on top. Something is missing in it.</summary>
    /// <param name="hasThread">A thread of red wool is caught on a finger.</param>
    public static Shape RelicPillar(bool hasThread)
    {
        var s = new Shape(141);
        s.Lathe(Ink.Rock * .8f, Ink.RockWarm, 8, 1, (1.25f, -.2f), (1.25f, .16f), (1.1f, .2f), (1.1f, .36f), (.9f, .4f), (0, .42f)).Chisel(.5f);
        s.Lathe(Ink.Rock * .85f, Ink.RockWarm * 1.05f, 10, 1, (.62f, .36f), (.5f, .55f), (.42f, 1.5f), (.6f, 1.66f), (.62f, 1.8f), (0, 1.84f));
        for (int i = 0; i < 5; i++)      // fingers around a hollow
        {
            float a = i * Tau / 5.6f - .6f;
            s.Tube(Ink.RockWarm, Ink.RockWarm * 1.1f, 7, (V(Sin(a) * .3f, 1.74f, Cos(a) * .3f), .13f), (V(Sin(a) * .5f, 2.05f, Cos(a) * .5f), .115f),
                (V(Sin(a) * .42f, 2.36f, Cos(a) * .42f), .09f), (V(Sin(a) * .36f, 2.42f, Cos(a) * .36f), .03f));
        }
        s.Glow = 1;
        s.Lathe(Ink.Rune * .8f, Ink.Rune, 16, 1, (.86f, .405f), (.8f, .44f), (.72f, .44f), (.68f, .41f));
        for (int i = 0; i < 4; i++)
            s.At(0, .95f, 0, i * 90).Box(0, 0, .47f, .07f, .36f, .05f, Ink.Rune, .02f).At(0, 0, 0);
        s.Glow = 0;
        if (hasThread)
            s.Tube(Ink.Red, Ink.Red * 1.2f, 5, (V(-.1f, 1.9f, .1f), .025f), (V(.1f, 1.96f, 0), .025f), (V(.26f, 1.94f, .24f), .025f),
                (V(.5f, 1.8f, .5f), .025f), (V(.56f, 1.5f, .52f), .025f), (V(.52f, 1.1f, .5f), .02f));
        return s.Socket("relic", 0, 2.1f, 0).Grounded(.5f, .35f);
    }

    private static Vector3 V(float x, float y, float z) => new(x, y, z);
}
