/*
 * Models the things that stand on the islands, from house, plants and fences to well, chest, boat
 * and hand-held tools, each as a Shape put together from simple solids. At, Sway and Glow hold for
 * the parts added after them, so statements cannot be reordered freely. Lamp, Chest and SellingBox
 * each join two pieces that can also be had alone, using the public points LampHook, ChestHinge
 * and SellingBoxHinge; a change to a piece must keep to its point. House and Well hand their Shape
 * to Roof, and House also to Window, which draw into it and leave the placement at the origin.
 */
using System.Numerics;
using Tavro.Engine.Rendering;
using static System.MathF;

namespace Tavro.Content.Models;

/// <summary>Everything that stands on an island. One unit is a metre; the front faces the camera (+z).</summary>
public static class Props
{
    private static Vector3 V(float x, float y, float z) => new(x, y, z);

    public static Shape House()
    {
        var s = new Shape(5);
        for (int i = 0; i < 34; i++)         // a footing of field stones
        {
            // The whole part of t picks a wall and its fraction becomes u, which runs from -1 to 1
            // along it. The walls follow one another round the house: i = 10 gives t = 1.18, the
            // right wall, with u = -.65 and z = 1.13.
            float t = i / 34f * 4, u = t % 1 * 2 - 1;
            var (x, z) = ((int)t) switch { 0 => (u * 2.5f, 1.75f), 1 => (2.45f, -u * 1.75f), 2 => (-u * 2.5f, -1.75f), _ => (-2.45f, u * 1.75f) };
            s.Ball(x, .1f, z, s.Rnd(.26f, .36f), s.Rnd(.2f, .28f), s.Rnd(.2f, .28f), s.Vary(Ink.Rock * .8f), s.Vary(Ink.RockWarm), 6);
        }
        s.Box(0, 1.35f, 0, 4.9f, 2.6f, 3.4f, Ink.Plaster, .1f);
        foreach (float x in (float[])[-2.42f, -.95f, .95f, 2.42f])
            s.Box(x, 1.35f, 1.7f, .17f, 2.7f, .12f, s.Vary(Ink.Wood), .035f);
        s.Box(0, .32f, 1.7f, 4.95f, .15f, .1f, Ink.Wood, .03f).Box(0, 2.45f, 1.72f, 5f, .17f, .14f, Ink.Wood * 1.08f, .03f);
        for (int side = -1; side <= 1; side += 2)
        {
            // Height and centre shrink together, so the boards all stand at 2.575 while their tops
            // step down from 4.075 in the middle to 2.755 at the edges, under the slopes of the
            // roof.
            for (int i = -4; i <= 4; i++)    // boards close the gables
                s.Box(side * 2.4f, 2.55f + (1.55f - Abs(i) * .33f) / 2, i * .37f, .13f, 1.5f - Abs(i) * .33f, .36f, s.Vary(Ink.WoodPale), .03f);
            Window(s, side * 1.7f, 1.3f, 1.72f);
            // Dormers look out of the roof.
            s.Box(side * 1.65f, 3.15f, 1.0f, .95f, .9f, .9f, Ink.Plaster, .05f);
            // Any scale but 1 leaves out the shutters, which would not fit on a dormer.
            Window(s, side * 1.65f, 3.2f, 1.42f, .72f);
            // The yaw of 90 turns the ridge from front to back, so the dormer's gable faces the
            // camera and its slopes fall to the sides.
            Roof(s, side * 1.65f, 3.55f, .85f, 1.5f, .7f, .5f, 3, 90);
        }
        Roof(s, 0, 2.45f, 0, 5.9f, 2.3f, 1.75f, 9);

        // The porch: a small roof on two posts, steps, a round door.
        Roof(s, 0, 2.1f, 2.05f, 2.0f, .98f, .75f, 4, 90);
        foreach (int side in (int[])[-1, 1])
            s.Box(side * .78f, 1f, 2.72f, .15f, 2.0f, .15f, Ink.Wood, .04f).Ball(side * .78f, .08f, 2.72f, .17f, .13f, .17f, Ink.Rock, null, 8);
        s.Box(0, .09f, 2.25f, 1.7f, .2f, 1.2f, Ink.WoodPale, .05f).Box(0, .03f, 3.0f, 1.2f, .14f, .4f, Ink.RockWarm, .05f);
        s.Box(0, .95f, 1.74f, 1.0f, 1.6f, .12f, Ink.Wood * .9f, .04f);
        // The open doorway, .01 in front of the wood behind it so that it shows. HouseDoor is the
        // leaf that fits it: the hinge socket below lies on the left edge of this dark panel, just
        // in front of it.
        s.Box(0, .93f, 1.8f, .78f, 1.48f, .02f, Ink.Dark, .005f);

        // A chimney of stacked stones.
        for (int i = 0; i < 5; i++)
            for (int k = 0; k < 4; k++)
                s.Box(
                    (k % 2 - .5f) * .3f, 3.4f + i * .27f, .05f + (k / 2 - .5f) * .3f,
                    s.Rnd(.3f, .36f), .26f, s.Rnd(.3f, .36f), s.Vary(Ink.RockWarm, .1f), .05f);
        s.Box(0, 4.73f, .05f, .82f, .14f, .82f, Ink.Rock, .05f);
        return s.Socket("smoke", 0, 4.9f, .05f).Socket("lamp", -.78f, 1.7f, 2.95f).Socket("hinge", -.39f, .17f, 1.85f).Grounded(.6f, .3f);
    }

    /// <summary>
    /// The leaf starts at x = 0, its hinge edge, and reaches to .76 with the knob on the far side,
    /// so a turn about its own origin opens it.
    /// </summary>
    public static Shape HouseDoor()
    {
        var s = new Shape(4);
        for (int i = 0; i < 3; i++)
            s.Box(.14f + i * .25f, .75f, 0, .24f, 1.5f, .08f, s.Vary(Ink.Teal, .08f), .03f);
        return s.Ball(.67f, .73f, .07f, .045f, .045f, .045f, Ink.Gold, null, 7);
    }

    /// <summary>
    /// Draws into the caller's Shape. It replaces the placement in force and ends at the origin, so
    /// a caller that needs its old placement must set it again. Only the pane gets the evening
    /// glow; the bars in front of it come after the reset to 0.
    /// </summary>
    internal static void Window(Shape s, float x, float y, float z, float scale = 1, float yaw = 0)
    {
        s.At(x, y, z, yaw, 0, 0, scale).Box(0, 0, 0, .84f, .84f, .1f, Ink.WoodDark, .03f);
        s.Glow = Shape.LitInTheEvening;
        s.Box(0, 0, .03f, .66f, .66f, .08f, Ink.Hex(0xFFC766), .02f);
        s.Glow = 0;
        s.Box(0, 0, .07f, .06f, .7f, .05f, Ink.WoodPale, .015f).Box(0, 0, .07f, .7f, .06f, .05f, Ink.WoodPale, .015f);
        if (scale == 1)
            foreach (int side in (int[])[-1, 1])
                s.Box(side * .53f, 0, .03f, .22f, .84f, .07f, Ink.Teal, .025f);
        s.Box(0, -.52f, .14f, .96f, .17f, .26f, Ink.Wood, .04f);
        for (int i = 0; i < 9; i++)
            s.Ball(
                -.4f + i * .1f, s.Rnd(-.41f, -.34f), s.Rnd(.08f, .22f), .085f, .075f, .085f,
                i % 2 == 0 ? Ink.Leaf : i % 4 == 1 ? Ink.Red : Ink.BlossomSun, null, 4);
        s.At(0, 0, 0);
    }

    /// <summary>Two slopes of single tiles that sag in the middle and flare at the eaves.</summary>
    private static void Roof(Shape s, float x, float y, float z, float width, float run, float rise, int rows, float yaw = 0)
    {
        // Rounded down, and the tiles are then stretched to fill the width: 5.9 gives 16 columns.
        // A width below .36 gives none, and neither tiles nor ridge are drawn.
        int columns = (int)(width / .36f);
        var turn = Matrix4x4.CreateRotationY(yaw * PI / 180);
        for (int side = -1; side <= 1; side += 2)
            for (int row = 0; row < rows; row++)
                for (int column = 0; column < columns; column++)
                {
                    // t goes from near 0 at the ridge to near 1 at the eaves. Even rows shift a
                    // quarter of a tile one way and odd rows a quarter the other, so the joints of
                    // neighbouring rows are half a tile apart.
                    float t = (row + .5f) / rows, along = ((column + .5f + row % 2 * .5f - .25f) / columns - .5f) * width;
                    float sag = .08f * (1 - Pow(along / width * 2, 2));
                    // The power 1.22 makes the roof steep at the ridge and flatter at the eaves.
                    // The sag is .08 in the middle of the width and fades to nothing at the
                    // gables.
                    var p = V(along, rise * Pow(1 - t, 1.22f) - sag, side * t * run);
                    // This is the derivative of the height above, turned into degrees, so the
                    // exponents 1.22 and .22 have to change together. On the main roof of the
                    // house, the row by the ridge gets about 42.5 degrees and the row by the eaves
                    // about 26.
                    float slope = Atan(rise * 1.22f * Pow(1 - t, .22f) / run) * 180 / PI;
                    p = Vector3.Transform(p, turn);
                    float edge = Abs(along) > width / 2 - .35f ? 1.08f : 1;
                    // Tiles lie 5 degrees flatter than the slope and are 1.75 times as long as a
                    // row, so each overlaps its neighbours and the lower edges stand up a little.
                    s.At(x + p.X, y + p.Y + .06f, z + p.Z, yaw, side * (slope - 5) + s.Rnd(-1.5f, 1.5f), s.Rnd(-1.5f, 1.5f))
                        .Tile(
                            width / columns * .98f, .085f, run / rows * 1.75f,
                            s.Vary(Vector3.Lerp(Ink.RoofSun, Ink.Roof, t * .9f + s.Rnd(-.2f, .4f)), .1f) * edge);
                }
        // The bound is not a whole number: 16 columns give 12.8, so 13 caps are set. They repeat
        // the sag of the slopes, or the ridge would float above the middle.
        for (int i = 0; i < columns * .8f; i++)
        {
            float along = ((i + .5f) / (columns * .8f) - .5f) * (width + .1f);
            var p = Vector3.Transform(V(along, rise + .06f - .08f * (1 - Pow(along / width * 2, 2)), 0), turn);
            s.At(x + p.X, y + p.Y, z + p.Z, yaw, 0, s.Rnd(-3, 3)).Ball(0, 0, 0, .26f, .13f, .17f, s.Vary(Ink.Roof * .86f), s.Vary(Ink.RoofSun), 6);
        }
        s.At(0, 0, 0);
    }

    public static Shape Tree(int seed, Vector3 shade, Vector3 light)
    {
        var s = new Shape(seed);
        // Drawn once and used for trunk and crown alike, so the foliage stays over the top of the
        // leaning trunk.
        float lean = s.Rnd(-.15f, .15f);
        s.Tube(Ink.WoodDark, Ink.Wood, 7, (V(0, -.1f, 0), .34f), (V(0, .16f, 0), .2f), (V(lean * .5f, .9f, 0), .15f), (V(lean, 1.7f, 0), .11f));
        s.Sway = .35f;
        s.Foliage(V(lean, 2.5f, 0), .92f, shade, light, 66, .29f);
        for (int i = 0; i < 4; i++)
        {
            float a = i * PI / 2 + s.Rnd(-.4f, .4f), r = s.Rnd(.58f, .72f);
            s.Foliage(V(lean + Sin(a) * .72f, 1.9f + s.Rnd(-.12f, .22f), Cos(a) * .72f), r, shade * .93f, Ink.Mix(shade, light, .8f), 42, .28f);
        }
        return s;
    }

    public static Shape Pine(int seed, Vector3? shade = null, Vector3? light = null)
    {
        var s = new Shape(seed);
        Vector3 needles = shade ?? Ink.Pine, tips = light ?? Ink.PineSun;
        s.Tube(Ink.WoodDark, Ink.Wood, 7, (V(0, -.1f, 0), .24f), (V(0, .2f, 0), .15f), (V(0, .9f, 0), .12f));
        s.Sway = .25f;
        for (int tier = 0; tier < 4; tier++)
        {
            // Tiers narrow from 1.08 to .36 and rise by .62, less than the height of a cone, so
            // each covers the tip of the one below. The cone hides the gaps between the leaves.
            float r = 1.08f - tier * .24f, y = .62f + tier * .62f;
            var colour = Vector3.Lerp(needles * .85f, needles * 1.1f, tier / 3f);
            s.Lathe(colour * .8f, colour, 9, 1, (.05f, y + .1f), (r * .86f, y), (r * .5f, y + .42f), (0, y + .98f));
            int count = 15 - tier * 2;
            for (int ring = 0; ring < 2; ring++)
                for (int i = 0; i < count; i++)
                {
                    float a = (i + ring * .5f) / count * Tau + s.Rnd(-.1f, .1f), at = r * (ring == 0 ? .8f : .48f);
                    var n = V(Sin(a), 0, Cos(a));
                    var c = s.Vary(Ink.Mix(colour, tips, .3f + tier * .12f + ring * .12f), .07f);
                    // Each leaf starts inside the cone and ends beyond it and lower down, which
                    // makes the branches droop: for the outer ring of the lowest tier, from .62
                    // out at height .88 to 1.19 out at .52.
                    s.Leaf(n * at * .72f + V(0, y + .26f + ring * .26f, 0), n * at * 1.38f + V(0, y - .1f + ring * .24f, 0), .36f - tier * .03f,
                        Vector3.Normalize(n * .7f + Vector3.UnitY), c * .9f, c * 1.16f, .5f);
                }
        }
        return s;
    }

    public static Shape Palm(int seed)
    {
        var s = new Shape(seed);
        s.Tube(Ink.Wood * .85f, Ink.WoodPale, 8, (V(0, -.1f, 0), .24f), (V(.08f, .5f, 0), .16f), (V(.3f, 1.4f, 0), .125f), (V(.66f, 2.3f, 0), .11f),
            (V(.85f, 2.7f, 0), .13f));
        for (int i = 0; i < 3; i++)
            s.Ball(.85f + Sin(i * 2.1f) * .16f, 2.58f, Cos(i * 2.1f) * .16f, .13f, .14f, .13f, Ink.WoodDark, Ink.Wood, 8);
        s.Sway = .5f;
        for (int frond = 0; frond < 9; frond++)
        {
            float a = frond / 9f * Tau + s.Rnd(-.2f, .2f), length = s.Rnd(1.35f, 1.7f);
            Vector3 along = V(Sin(a), 0, Cos(a)), across = V(Cos(a), 0, -Sin(a));
            // The midrib of a frond, starting at the leaning trunk's top. It rises slightly until
            // t is about .22 and then falls ever faster, to .65 below its start at t = 1.
            Vector3 At(float t) => V(.85f, 2.74f, 0) + along * length * t + Vector3.UnitY * (.5f * t - 1.15f * t * t);
            for (int i = 0; i < 9; i++)
                foreach (int side in (int[])[-1, 1])
                {
                    // Leaflets are .25 wide of the rib at the trunk, .46 near the middle and .22
                    // at the end, which gives the frond its outline.
                    float t = .08f + i * .1f, spread = .46f * Sin(PI * (.12f + t * .82f));
                    var colour = s.Vary(Vector3.Lerp(Ink.Leaf, Ink.LeafSun, .35f + t * .5f));
                    s.Leaf(At(t), At(t + .16f) + across * side * spread - Vector3.UnitY * spread * .45f, .2f,
                        Vector3.Normalize(Vector3.UnitY + across * side * .5f + along * t * .5f), colour * .88f, colour * 1.1f);
                }
        }
        return s;
    }

    public static Shape Bush(int seed, Vector3 berries, Vector3? shade = null, Vector3? light = null)
    {
        var s = new Shape(seed) { Sway = .12f };
        Vector3 leaf = shade ?? Ink.Leaf, sun = light ?? Ink.LeafSun;
        s.Foliage(V(0, .34f, 0), .48f, leaf, sun, 34, .22f).Foliage(V(.36f, .24f, .12f), .33f, leaf * .95f, sun, 20, .2f)
            .Foliage(V(-.34f, .22f, .1f), .32f, leaf, sun, 20, .2f);
        for (int i = 0; i < 11; i++)
        {
            // The berries climb in four levels, and the higher ones sit closer to the middle to
            // follow the round of the bush.
            float a = i * 2.4f, y = .42f + (i % 4) * .1f, r = .44f - (i % 4) * .07f;
            s.Ball(Sin(a) * r, y, Cos(a) * r + .06f, .06f, .06f, .06f, berries, berries * 1.15f, 4);
        }
        return s;
    }

    public static Shape Rock(int seed, Vector3? shade = null, Vector3? light = null)
    {
        var s = new Shape(seed);
        for (int i = 0; i < 3; i++)
        {
            // Shifts the noise for every seed and every ball, so the three stones in one rock get
            // different dents.
            float r = .46f - i * .13f, k = seed * 3.7f + i * 5;
            s.Ball(i * .42f * (i % 2 * 2 - 1), r * .35f, i * .12f, r * 1.1f, r * .82f, r, (shade ?? Ink.Rock) * .78f, (light ?? Ink.RockWarm) * 1.08f, 8,
                p => p * (.78f + .42f * Noise.Smooth(p.X * 1.6f + k, p.Z * 1.6f + p.Y * 1.3f + k)));
        }
        return s.Chisel();
    }

    /// <summary>A flat stone, trodden into a path. It takes the colour of the place, so here it is white.</summary>
    public static Shape PavingStone(int seed)
    {
        (float Reach, float Height)[] rings = [(.2f, -.05f), (.21f, .014f), (.175f, .034f), (0, .04f)];
        // Noise is read at the sine and cosine of a, so the outline closes without a seam after a
        // full turn. It does not depend on the ring, so the rings all keep one outline. The first
        // starts below the ground and the last has no reach, which closes the top.
        return new Shape(seed).Skin(rings.Length, 9,
            (ring, a) => V(Sin(a) * 1.15f, 0, Cos(a)) * (rings[ring].Reach * (.75f + .5f * Noise.Smooth(Sin(a) * 1.5f + seed * 9, Cos(a) * 1.5f + 9)))
                + V(0, rings[ring].Height, 0),
            ring => Vector3.Lerp(V(.74f, .7f, .7f), Vector3.One, ring / 2f));
    }

    /// <summary>Four tufts: few patches draw faster than many blades. The ground they stand on tints them, so here they are shades of white.</summary>
    public static Shape Grass(int seed)
    {
        var s = new Shape(seed) { Sway = .5f };
        for (int i = 0; i < 24; i++)
        {
            float a = i * 2.4f, lean = s.Rnd(.06f, .15f), root = s.Rnd(.01f, .07f), size = s.Rnd(.8f, 1.15f);
            // The whole division i / 6 gives four groups of six blades; each group shares a centre
            // .3 from the origin, in a direction that depends on the seed.
            Vector3 flat = V(Sin(a), 0, Cos(a)), tuft = V(Sin(i / 6 * 1.7f + seed), 0, Cos(i / 6 * 1.7f + seed)) * .3f;
            s.Leaf(tuft + flat * root, tuft + flat * (root + lean) + V(0, s.Rnd(.2f, .36f) * size, 0), .075f, Vector3.UnitY, V(.74f, .8f, .8f), V(1, 1, .9f));
        }
        return s;
    }

    public static Shape Flowers(int seed, Vector3 petal, Vector3 heart)
    {
        var s = new Shape(seed) { Sway = .25f };
        for (int f = 0; f < 6; f++)
        {
            float a = f * 2.4f + seed, size = s.Rnd(.075f, .1f), r = .1f + f * .05f;
            var top = V(Sin(a) * r, s.Rnd(.16f, .27f), Cos(a) * r);
            for (int p = 0; p < 5; p++)
                s.Leaf(top, top + V(Sin(p * Tau / 5), .18f, Cos(p * Tau / 5)) * size, size * .95f, Vector3.UnitY, petal * .9f, petal, .62f);
            s.Leaf(top + V(0, .03f, -.035f), top + V(0, .03f, .035f), .07f, Vector3.UnitY, heart, heart, .5f);
        }
        return s;
    }

    /// <summary>One cell of a fence. Its rails end where those of the next piece begin, and two that cross share the post in the middle.</summary>
    public static Shape FencePiece()
    {
        var s = new Shape(6);
        foreach (var (x, high, wide) in ((float, float, float)[])[(-.34f, .68f, .11f), (0, .84f, .12f), (.34f, .68f, .11f)])
            s.At(x, high / 2 - .06f, 0).Box(0, 0, 0, wide, high, wide, s.Vary(Ink.WoodPale), .035f)
                .Ball(0, high / 2 + .01f, 0, wide * .56f, .06f, wide * .56f, Ink.WoodPale * 1.05f, null, 7);
        // Exactly 1 long, from -.5 to .5, so that rails meet between neighbouring cells.
        foreach (float y in (float[])[.2f, .46f])
            s.At(0, y, 0).Box(0, 0, 0, 1, .07f, .05f, s.Vary(Ink.WoodPale * .95f), .025f);
        return s;
    }

    public static Shape Fence(float length)
    {
        var s = new Shape((int)(length * 7));
        // The number of spans, with one more post than that: a length of 4 gives 4 spans and posts
        // at -2, -1, 0, 1 and 2. The length has to be more than .55, because posts is a divisor
        // below and must not round to 0.
        int posts = (int)Round(length / 1.1f);
        for (int i = 0; i <= posts; i++)
        {
            float x = (i / (float)posts - .5f) * length;
            s.At(x, .32f, 0, s.Rnd(-8, 8), s.Rnd(-3, 3), s.Rnd(-3, 3)).Box(0, 0, 0, .13f, .78f, .13f, s.Vary(Ink.WoodPale), .035f)
                .Ball(0, .4f, 0, .085f, .06f, .085f, Ink.WoodPale * 1.05f, null, 7);
            // The last post has no span after it.
            if (i == posts)
                break;
            // Rails are centred between this post and the next and are .06 longer than the span,
            // so their ends vanish in the posts.
            foreach (float y in (float[])[.25f, .5f])
                s.At(x + length / posts / 2, y, .02f, 0, 0, s.Rnd(-2.5f, 2.5f))
                    .Box(0, 0, 0, length / posts + .06f, .09f, .06f, s.Vary(Ink.WoodPale * .95f), .025f);
        }
        return s.At(0, 0, 0).Grounded(.35f, .3f);
    }

    /// <summary>Where the lantern hangs on its post.</summary>
    public static readonly Vector3 LampHook = new(.36f, 1.96f, 0);

    public static Shape Lamp()
    {
        var lantern = Lantern();
        // The lantern's socket is relative to its own top, so the hook is added before the lamp
        // registers it: .29 below the hook gives a height of 1.67.
        var flame = LampHook + lantern.Sockets["flame"];
        return LampPost().Add(lantern, Matrix4x4.CreateTranslation(LampHook)).Socket("flame", flame.X, flame.Y, flame.Z);
    }

    /// <summary>Hangs from its highest point.</summary>
    public static Shape Lantern()
    {
        var s = new Shape(3).Lathe(Ink.Iron * .8f, Ink.Iron * 1.1f, 8, 1, (0, -.1f), (.17f, -.16f), (.15f, -.12f), (.05f, -.01f), (0, 0))
            .Lathe(Ink.Iron, Ink.Iron, 8, 1, (.08f, -.46f), (.12f, -.46f), (.13f, -.42f), (.05f, -.41f));
        // Set after the ironwork so that only the flame glows. It is not set back, so new unlit
        // parts belong above this line.
        s.Glow = 1;
        return s.Ball(0, -.29f, 0, .125f, .15f, .125f, Ink.Lamp, Ink.Hex(0xFFF0BE), 9).Socket("flame", 0, -.29f, 0);
    }

    public static Shape LampPost()
    {
        var s = new Shape(3);
        s.Lathe(Ink.Rock * .8f, Ink.RockWarm, 9, 1, (.2f, 0), (.21f, .1f), (.13f, .17f), (0, .18f))
            .Tube(Ink.WoodDark, Ink.Wood, 7, (V(0, .1f, 0), .07f), (V(0, 1.2f, 0), .055f), (V(0, 1.85f, 0), .05f), (V(.12f, 2.02f, 0), .045f),
                (V(.36f, 2.02f, 0), .03f))
            .Box(.36f, 1.97f, 0, .05f, .1f, .05f, Ink.Iron, .015f);
        return s;
    }

    /// <summary>Where the lid of a chest turns: at its back, on the edge of the box.</summary>
    public static readonly Vector3 ChestHinge = new(0, .45f, -.28f);

    /// <summary>
    /// Closed. The lid is built around its hinge, so a turn about x put before this translation
    /// would open it.
    /// </summary>
    public static Shape Chest() => ChestBox().Add(ChestLid(), Matrix4x4.CreateTranslation(ChestHinge));

    public static Shape ChestBox()
    {
        var s = new Shape(2);
        for (int i = 0; i < 4; i++)
            s.Box(-.33f + i * .22f, .24f, 0, .215f, .4f, .56f, s.Vary(Ink.Wood, .08f), .03f);
        foreach (float x in (float[])[-.36f, .36f])
            s.Box(x, .24f, 0, .1f, .42f, .6f, Ink.Gold, .03f);
        // The dark sheet lies .005 above the planks and below the gold bands, so an open chest
        // looks hollow although the planks are solid.
        return s.Box(0, .435f, 0, .8f, .02f, .48f, Ink.Dark, .005f).Grounded(.3f);
    }

    public static Shape ChestLid()
    {
        var s = new Shape(3);
        // Moves the lid forward by the hinge's distance behind the middle, so that x runs through
        // the hinge at the origin and the lid still covers the box. Changing ChestHinge.Z moves
        // both.
        float z = -ChestHinge.Z;
        // Full drums laid on their side by the roll of 90; with the lid shut, the lower half is
        // hidden in the box.
        for (int i = 0; i < 4; i++)
            s.At(-.33f + i * .22f, 0, z, 0, 0, 90)
            .Lathe(s.Vary(Ink.Wood * 1.1f), s.Vary(Ink.WoodPale), 14, 1, (0, -.107f), (.26f, -.107f), (.285f, -.08f), (.285f, .08f), (.26f, .107f), (0, .107f));
        foreach (float x in (float[])[-.36f, .36f])
            s.At(x, 0, z, 0, 0, 90).Lathe(Ink.Gold * .9f, Ink.Gold, 14, 1, (.2f, -.05f), (.305f, -.05f), (.31f, .05f), (.2f, .05f));
        return s.At(0, 0, 0).Box(0, -.01f, z + .29f, .88f, .05f, .04f, Ink.Gold * .85f, .015f).Box(0, -.03f, z + .315f, .17f, .2f, .06f, Ink.Gold, .03f)
            .Ball(0, -.03f, z + .35f, .028f, .04f, .015f, Ink.Dark, null, 7);
    }

    public static Shape Well()
    {
        var s = new Shape(4);
        for (int ring = 0; ring < 3; ring++)
            for (int i = 0; i < 12; i++)
            {
                // In degrees here, because At takes it as it stands; Sin and Cos need the
                // conversion. Odd rings turn by 15 degrees, half a stone.
                float a = (i + ring % 2 * .5f) / 12 * 360;
                s.At(Sin(a * PI / 180) * .68f, .13f + ring * .24f, Cos(a * PI / 180) * .68f, a)
                    .Box(0, 0, 0, .36f, .235f, .26f, s.Vary(Ink.Mix(Ink.Rock, Ink.RockWarm, s.Rnd(0, 1)), .08f), .06f);
            }
        s.At(0, 0, 0).Lathe(Ink.Hex(0x2E7E9C), Ink.Hex(0x4FB3BF), 14, 1, (.6f, .4f), (.58f, .42f), (0, .43f));
        foreach (int side in (int[])[-1, 1])
            s.Box(side * .68f, 1.1f, 0, .13f, 1.3f, .13f, Ink.Wood, .035f);
        s.At(0, 1.3f, 0, 0, 0, 90).Lathe(Ink.WoodPale, Ink.WoodPale, 9, 1, (0, -.62f), (.07f, -.6f), (.07f, .6f), (0, .62f)).At(0, 0, 0)
            .Tube(Ink.WoodPale, Ink.WoodPale, 5, (V(.1f, 1.28f, .05f), .018f), (V(.1f, .92f, .05f), .018f))
            .At(.1f, .66f, .05f).Lathe(Ink.Wood, Ink.WoodPale, 10, 1, (0, 0), (.13f, .01f), (.17f, .24f), (.14f, .25f), (.12f, .12f), (0, .11f)).At(0, 0, 0);
        Roof(s, 0, 1.62f, 0, 1.9f, .82f, .6f, 4);
        return s.Grounded(.5f);
    }

    public static Shape Bed()
    {
        var s = new Shape(6);
        s.Box(0, .2f, 0, 1.15f, .2f, 2.0f, Ink.Wood, .05f).Box(0, .36f, 0, 1.06f, .22f, 1.9f, Ink.Cream, .09f);
        s.Box(0, .5f, -.98f, 1.25f, .85f, .13f, Ink.Wood * 1.1f, .05f).Ball(0, .92f, -.98f, .5f, .17f, .07f, Ink.Wood * 1.1f, Ink.WoodPale, 12)
            .Box(0, .36f, .99f, 1.25f, .52f, .12f, Ink.Wood * 1.05f, .05f);
        // The power .7 pushes points outwards and makes the ball squarer: .5 becomes .62. Abs and
        // Sign go round it because a negative number to a fractional power is NaN.
        s.Ball(
            0, .53f, -.62f, .42f, .12f, .24f, Ink.Cream * .95f, Vector3.One, 14, p => new(Sign(p.X) * Pow(Abs(p.X), .7f), p.Y, Sign(p.Z) * Pow(Abs(p.Z), .7f)));
        // A quilt of patches, soft at the edges.
        for (int row = 0; row < 4; row++)
            for (int column = 0; column < 4; column++)
                s.Box(-.42f + column * .28f, .54f + (column is 1 or 2 ? .06f : 0) + .02f * Sin(column * 1.3f + row), -.12f + row * .28f, .3f, .26f, .3f,
                    s.Vary(((row + column) % 3) switch { 0 => Ink.Teal, 1 => Ink.Cream, _ => Ink.Blossom }, .05f), .05f);
        return s.Box(0, .6f, -.3f, 1.17f, .26f, .16f, Vector3.One, .05f).Socket("sleep", 0, .5f, -.5f).Grounded(.3f);
    }

    public static readonly Vector3 SellingBoxHinge = new(0, .78f, -.42f);

    /// <summary>
    /// Turns the lid about its hinge first and moves it into place after; the other order would
    /// swing it about the box's origin. The angle of 1.85 radians is about 106 degrees, so the lid
    /// stands open and leans back.
    /// </summary>
    public static Shape SellingBox() => SellingBoxBase().Add(SellingBoxLid(), Matrix4x4.CreateRotationX(-1.85f) * Matrix4x4.CreateTranslation(SellingBoxHinge));

    public static Shape SellingBoxLid() =>
        new Shape(9).Box(0, 0, .43f, 1.25f, .07f, .92f, Ink.Teal, .03f).Ball(0, .035f, .43f, .19f, .03f, .19f, Ink.Gold, null, 12);

    public static Shape SellingBoxBase()
    {
        var s = new Shape(8);
        for (int i = 0; i < 3; i++)
            s.Box(0, .13f + i * .2f, .36f, 1.15f, .19f, .08f, s.Vary(Ink.WoodPale), .03f)
            .Box(0, .13f + i * .2f, -.36f, 1.15f, .19f, .08f, s.Vary(Ink.WoodPale), .03f);
        foreach (int side in (int[])[-1, 1])
        {
            s.Box(side * .56f, .33f, 0, .09f, .6f, .74f, Ink.WoodPale * .95f, .03f);
            foreach (int front in (int[])[-1, 1])
                s.Box(side * .57f, .34f, front * .38f, .13f, .7f, .13f, Ink.Teal, .035f);
        }
        s.Box(0, .4f, 0, 1.05f, .1f, .68f, Ink.Soil, .03f);
        for (int i = 0; i < 14; i++)
        {
            var colour = (i % 4) switch { 0 => Ink.Red, 1 => Ink.Gold, 2 => Ink.RoofSun, _ => Ink.LeafSun };
            // Five to a row by remainder and whole division, so fourteen fill two rows and leave
            // the third one short.
            s.Ball(-.42f + i % 5 * .21f, .52f + s.Rnd(0, .09f), -.22f + i / 5 * .22f, .125f, .115f, .125f, colour * .85f, colour * 1.08f, 8);
        }
        return s.At(0, .34f, .41f).Ball(0, 0, 0, .13f, .13f, .03f, Ink.Gold * .95f, Ink.Gold * 1.1f, 12).At(0, 0, 0).Grounded(.3f);
    }

    public static Shape Signpost()
    {
        var s = new Shape(9);
        s.Box(0, .8f, 0, .13f, 1.65f, .13f, Ink.Wood, .04f).Ball(0, 1.65f, 0, .1f, .07f, .1f, Ink.WoodPale, null, 8);
        foreach (var (y, yaw, way, colour) in ((float, float, int, Vector3)[])[(1.4f, 14, 1, Ink.WoodPale), (1.08f, -12, -1, Ink.WoodPale * .93f)])
        {
            // way mirrors a board: 1 points it to the right and -1 to the left, with the small box
            // as its tip. The strokes below are placed on the same tilted board.
            s.At(way * .2f, y, .1f, yaw, 0, way * 3).Box(0, 0, 0, .8f, .24f, .07f, colour, .03f).Box(way * .42f, 0, 0, .17f, .17f, .065f, colour, .03f);
            for (int i = 0; i < 3; i++)
                s.Box(-.22f + i * .2f, 0, .045f, .13f, .045f, .02f, Ink.WoodDark, .01f);
        }
        // Scales before it moves, so the offset is not halved along with the rock.
        return s.At(0, 0, 0).Add(Rock(3), Matrix4x4.CreateScale(.5f) * Matrix4x4.CreateTranslation(.05f, 0, .08f)).Grounded();
    }

    /// <summary>A ring of stones with a draught in it. At rest its runes only shimmer.</summary>
    public static Shape Teleporter(bool isAwake)
    {
        var s = new Shape(10);
        // Only colours and glow depend on isAwake; the geometry is the same, so one state can take
        // the place of the other without a jump.
        Vector3 rune = isAwake ? Ink.Rune : Ink.Mix(Ink.Rune, Ink.Rock, .62f) * .9f, heart = isAwake ? Ink.Hex(0xD8FFF8) : Ink.Mix(Ink.Rune, Ink.Rock, .45f);
        float glow = isAwake ? 1 : .1f;
        s.Lathe(Ink.Rock * .85f, Ink.RockWarm * 1.1f, 20, 1, (1.35f, -.1f), (1.35f, .1f), (1.27f, .17f), (1.0f, .18f), (.97f, .13f), (0, .13f));
        for (int i = 0; i < 14; i++)
        {
            float a = i * 360f / 14;
            s.At(Sin(a * PI / 180) * 1.14f, .17f, Cos(a * PI / 180) * 1.14f, a).Box(0, 0, 0, .46f, .1f, .3f, s.Vary(Ink.RockWarm, .09f), .04f);
        }
        s.Glow = glow;
        s.At(0, 0, 0).Lathe(rune * .8f, rune, 24, 1, (.88f, .13f), (.86f, .18f), (.74f, .18f), (.72f, .13f))
            .Ball(0, .13f, 0, .3f, .04f, .3f, rune * .85f, heart, 12);
        for (int i = 0; i < 6; i++)
            s.At(Sin(i * PI / 3) * .53f, .15f, Cos(i * PI / 3) * .53f, i * 60).Box(0, 0, 0, .07f, .04f, .22f, rune, .015f);
        // Off for the pillars' stone; the loop below lights its runes and crystals and puts it out
        // again each time.
        s.Glow = 0;
        for (int i = 0; i < 4; i++)
        {
            float a = 45 + i * 90, x = Sin(a * PI / 180) * 1.22f, z = Cos(a * PI / 180) * 1.22f;
            // The yaw turns the pillar's front outwards, and the pitch of -7 then leans its top in
            // towards the ring.
            s.At(x, 0, z, a, -7).Box(0, .55f, 0, .34f, 1.05f, .3f, s.Vary(Ink.Rock * 1.05f), .07f, .8f).Box(0, 1.12f, 0, .36f, .13f, .34f, Ink.RockWarm, .05f);
            s.Glow = glow;
            s.Ball(0, 1.38f, 0, .1f, .2f, .1f, rune * .75f, heart, 6).Box(0, .62f, .14f, .07f, .3f, .05f, rune, .02f);
            s.Glow = 0;
        }
        return s.At(0, 0, 0).Grounded(.5f);
    }

    public static Shape Pier(int planks)
    {
        var s = new Shape(12);
        // The pier starts at the origin and grows along +z by .3 a plank, with .02 of open space
        // between planks.
        for (int i = 0; i < planks; i++)
            s.At(s.Rnd(-.04f, .04f), .42f + s.Rnd(-.012f, .012f), i * .3f, s.Rnd(-1.5f, 1.5f))
            .Box(0, 0, 0, 1.6f, .09f, .28f, s.Vary(Ink.WoodPale * .96f, .08f), .025f);
        s.At(0, 0, 0);
        // A pair of posts at plank 1, 6, 11 and so on; a pier of a single plank gets none.
        for (int i = 1; i < planks; i += 5)
            foreach (int side in (int[])[-1, 1])
                s.Tube(Ink.WoodDark, Ink.WoodPale, 8, (V(side * .84f, -1, i * .3f), .1f), (V(side * .84f, .7f, i * .3f), .095f),
                    (V(side * .84f, .74f, i * .3f), .05f));
        return s;
    }

    public static Shape Boat()
    {
        var s = new Shape(13);
        // A hull is half a ball, pinched at the ends and hollow.
        Vector3 Hull(Vector3 p, float lift) => new(p.X * (1 - .25f * p.Z * p.Z), Math.Min(p.Y, .12f + .38f * p.Z * p.Z) + lift, p.Z);
        // Hull caps the ball's height at .12 in the middle and lets it rise towards the ends,
        // about .36 at p.Z = .8, while the sides draw in by up to a quarter. The inner ball is
        // smaller and lifted by .06, so its wood shows above the flat top of the outer one.
        s.Ball(0, .1f, 0, .62f, .42f, 1.35f, Ink.Teal * .8f, Ink.Teal * 1.1f, 16, p => Hull(p, 0))
            .Ball(0, .14f, 0, .52f, .36f, 1.2f, Ink.Wood, Ink.WoodPale, 16, p => Hull(p, .06f));
        return s.Box(0, .3f, -.35f, .95f, .06f, .24f, Ink.Wood, .02f).Box(0, .3f, .45f, .9f, .06f, .24f, Ink.Wood, .02f)
            .Tube(Ink.WoodPale, Ink.WoodPale, 6, (V(-.85f, .5f, -.5f), .03f), (V(.5f, .36f, .5f), .028f)).At(-.95f, .52f, -.6f, 30)
                .Box(0, 0, 0, .16f, .04f, .36f, Ink.Cream, .015f).At(0, 0, 0);
    }

    // Held things have their grip at the origin and point up.

    public static Shape Sword()
    {
        var s = new Shape(20);
        // The square turned by 45 degrees makes the point of the blade. The placement goes back to
        // the origin before the tip socket, whose height is measured from the grip.
        return s.Tube(Ink.WoodDark, Ink.Wood, 7, (V(0, -.1f, 0), .03f), (V(0, .08f, 0), .03f)).Ball(0, -.12f, 0, .045f, .045f, .045f, Ink.Gold, null, 7)
            .Box(0, .1f, 0, .28f, .06f, .08f, Ink.Gold, .025f).Box(0, .42f, 0, .12f, .6f, .04f, Ink.Steel, .018f, .85f)
                .Box(0, .4f, 0, .035f, .5f, .052f, Vector3.One, .012f)
            .At(0, .71f, 0, 0, 0, 45).Box(0, 0, 0, .078f, .078f, .034f, Ink.Steel * 1.05f, .014f).At(0, 0, 0).Socket("tip", 0, .75f, 0);
    }

    /// <summary>
    /// The feathers are two thin boxes crossed at right angles, so they do not vanish when seen
    /// edge on.
    /// </summary>
    public static Shape Arrow() => new Shape(22)
        .Tube(Ink.WoodPale, Ink.WoodPale, 5, (V(0, -.35f, 0), .016f), (V(0, .3f, 0), .016f))
            .Lathe(Ink.Steel * .8f, Ink.Steel, 5, 1, (0, .28f), (.05f, .3f), (0, .42f))
        .Box(0, -.3f, 0, .1f, .14f, .012f, Ink.Red, .005f).Box(0, -.3f, 0, .012f, .14f, .1f, Ink.Red, .005f);
}
