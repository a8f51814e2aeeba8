/*
 * Makes the model of a crop from its name and its growth stage. Make creates the Shape and draws
 * the sprout itself for stage 0; for later stages it looks up a Plant method in _plants and lets
 * it add parts to that Shape. A plant method gets a size and whether the crop is ripe, and many
 * build their leaves with Rosette. They may leave the placement moved, because Make resets it at
 * the end. Ask Has before Make, since a name missing from the table makes the later stages throw.
 */
using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Rendering;
using Tavro.Game;
using static System.MathF;

namespace Tavro.Content.Models;

/// <summary>What grows on the fields. Each crop has three stages: a sprout, a young plant, and ripe.</summary>
public static class Crops
{
    /// <summary>
    /// Adds to the given Shape and returns nothing. Make passes isRipe as true only together with
    /// size 1, which is why fruits below use fixed measures while leaves and stems are multiplied
    /// by size.
    /// </summary>
    private delegate void Plant(Shape s, float size, bool isRipe);

    /// <summary>
    /// The keys are matched exactly, upper and lower case included. A new crop needs an entry here;
    /// carrot and turnip show how two can share one method through a lambda that fixes colours and
    /// leaf style.
    /// </summary>
    [Names<SOFarmSeedData>] private static readonly Dictionary<string, Plant> _plants = new()
    {
        ["carrot_orange"] = (s, size, isRipe) => Roots(s, size, isRipe, Ink.Hex(0xE8752A), Ink.Hex(0xFF9B45), feathery: true),
        ["turnip_pink"] = (s, size, isRipe) => Roots(s, size, isRipe, Ink.Hex(0xE7A3C4), Ink.Hex(0xFBE6EE), feathery: false),
        ["wheat_gold"] = Wheat, ["cabbage_green"] = Cabbage, ["tomato_red"] = Tomato, ["sock_plant"] = Socks, ["strawberry_red"] = Strawberry,
        ["pumpkin_orange"] = Pumpkin, ["pineapple_gold"] = Pineapple, ["bulb_light"] = Bulb,
    };

    private static Vector3 V(float x, float y, float z) => new(x, y, z);

    /// <summary>
    /// False for an unknown name; null throws, as it does for any dictionary key.
    /// </summary>
    public static bool Has(string crop) => _plants.ContainsKey(crop);

    /// <summary>
    /// Stage 0 never reads the table, so it gives the same kind of sprout for whatever name it
    /// gets. Only from stage 1 on does an unknown name throw KeyNotFoundException.
    /// </summary>
    public static Shape Make(string crop, int stage)
    {
        // The seed comes from the length of the name, not its letters: carrot_orange has 13, so
        // its stages use 39, 40 and 41, and cabbage_green shares them.
        var s = new Shape(crop.Length * 3 + stage) { Sway = .08f };
        // Stage 1 is drawn at .62 of full size and stage 2 at full size and ripe. A higher stage
        // would be full size but unripe, since ripeness asks for exactly 2.
        if (stage > 0)
            _plants[crop](s, stage == 1 ? .62f : 1, stage == 2);
        else
            for (int i = 0; i < 4; i++)
            {
                // 1.57 is about a quarter turn, so the four leaves form a cross; every second tip
                // is .05 lower.
                float a = i * 1.57f + .4f;
                s.Leaf(V(0, .12f, 0), V(Sin(a) * .19f, .3f - i % 2 * .05f, Cos(a) * .19f), .13f, Vector3.UnitY, Ink.Grass, Ink.LeafSun * 1.1f, .6f);
            }
        // Roots and Pineapple return with the placement still on their last part; this puts it
        // back for all of them.
        return s.At(0, 0, 0);
    }

    /// <summary>Leaves in a circle around a middle.</summary>
    private static void Rosette(Shape s, int count, float reach, float height, float width, Vector3 dark, Vector3 light, float turn = 0)
    {
        for (int i = 0; i < count; i++)
        {
            // Divides the full circle evenly by count and starts at turn, which callers use to set
            // one ring's leaves between those of another. Only length and height are random, not
            // the angle.
            float a = i * Tau / count + turn, far = reach * s.Rnd(.85f, 1.1f);
            // Leaves start at .08 above the current placement, so a caller can move a whole
            // rosette with At. The normal tilts outwards by .3 for 1 upwards, about 17 degrees.
            s.Leaf(V(0, .08f, 0), V(Sin(a) * far, height * s.Rnd(.85f, 1.1f), Cos(a) * far), width, Vector3.Normalize(V(Sin(a) * .3f, 1, Cos(a) * .3f)),
                s.Vary(dark), light, .6f);
        }
    }

    /// <summary>Three to a plot: a shoulder looks out of the ground when they are ripe.</summary>
    private static void Roots(Shape s, float size, bool isRipe, Vector3 dark, Vector3 light, bool feathery)
    {
        foreach (var (x, z) in ((float, float)[])[(-.22f, -.16f), (.24f, -.08f), (-.02f, .22f)])
        {
            s.At(x, 0, z, s.Rnd(0, 360));
            // Feathery tops are two rings, the second narrower and taller: at full size the reach
            // goes from .17 to .10 and the height from .42 to .54.
            if (feathery)
                for (int ring = 0; ring < 2; ring++)
                    Rosette(s, 7, .17f * size - ring * .07f, (.42f + ring * .12f) * size, .06f, Ink.Leaf * 1.1f, Ink.LeafSun, ring * .4f);
            else
                Rosette(s, 6, .2f * size, .4f * size, .14f, Ink.Leaf, Ink.LeafSun);
            if (isRipe)
                s.Ball(0, .13f, .05f, .14f, .13f, .14f, dark, light, 9);
        }
    }

    private static void Wheat(Shape s, float size, bool isRipe)
    {
        // Replaces the .08 that Make has set, so wheat moves more in the wind than the rest.
        s.Sway = .35f;
        Vector3 stalk = isRipe ? Ink.Hex(0xD9A94A) : Ink.Grass, ear = isRipe ? Ink.Hex(0xF7D270) : Ink.LeafSun;
        for (int i = 0; i < 16; i++)
        {
            // A grid of four by four, .21 apart, with i % 4 for x and i / 4 for z. The shift of up
            // to .05 hides the rows and is too small to let stalks change places.
            float x = -.32f + i % 4 * .21f + s.Rnd(-.05f, .05f), z = -.32f + i / 4 * .21f + s.Rnd(-.05f, .05f), lean = s.Rnd(-.07f, .07f),
                top = .62f * size * s.Rnd(.88f, 1.1f);
            s.Tube(stalk * .85f, stalk, 4, (V(x, .05f, z), .018f), (V(x + lean, top, z), .016f))
                .Ball(x + lean, top + .06f, z, .06f * size, .14f * size, .06f * size, ear * .86f, ear, 6);
        }
    }

    /// <summary>A rosette around a pale heart.</summary>
    private static void Cabbage(Shape s, float size, bool isRipe)
    {
        // Each ring inwards is narrower, taller and paler. Dividing by 2.2f keeps fractions, 0,
        // .45 and .91, where an integer division would give 0 for the first two.
        for (int ring = 0; ring < 3; ring++)
            Rosette(s, 7, (.46f - ring * .11f) * size, (.2f + ring * .13f) * size + .08f, .36f * size, Vector3.Lerp(Ink.Leaf, Ink.Hex(0xCFE69A), ring / 2.2f),
                Vector3.Lerp(Ink.Leaf * 1.3f, Ink.Hex(0xE4F2B8), ring / 2.2f), ring * .36f);
        s.Ball(0, .12f + .13f * size, 0, .19f * size, .17f * size, .19f * size, Ink.LeafSun, Ink.Hex(0xE4F2B8), 7);
    }

    /// <summary>A bush on a stake.</summary>
    private static void Tomato(Shape s, float size, bool isRipe)
    {
        s.Box(0, .45f * size, 0, .045f, .95f * size, .045f, Ink.WoodPale, .012f)
            .Foliage(V(0, .32f * size + .06f, 0), .27f * size, Ink.Leaf, Ink.LeafSun, 22, .17f)
                .Foliage(V(.02f, .62f * size, 0), .2f * size, Ink.Leaf, Ink.LeafSun, 16, .15f);
        // With isRipe in the loop's condition an unripe bush makes no pass at all. Steps of 2.4
        // radians keep the fruits from standing above each other as they climb.
        for (int i = 0; isRipe && i < 7; i++)
            s.Ball(Sin(i * 2.4f) * .25f, .26f + i * .07f, Cos(i * 2.4f) * .23f + .04f, .085f, .08f, .085f, Ink.Red * .9f, Ink.Hex(0xF56A4E), 6);
    }

    /// <summary>Socks hang from a twig, each with a partner that it has never met.</summary>
    private static void Socks(Shape s, float size, bool isRipe)
    {
        s.Tube(Ink.WoodDark, Ink.Wood, 6, (V(0, 0, 0), .05f), (V(.03f, .4f * size, 0), .035f), (V(0, .85f * size, 0), .02f))
            .Foliage(V(0, .78f * size, 0), .22f * size, Ink.Leaf, Ink.LeafSun, 18, .15f);
        for (int i = 0; isRipe && i < 5; i++)
        {
            // 1.26 is about a fifth of a turn, one step for each sock.
            float a = i * 1.26f, x = Sin(a) * .3f, z = Cos(a) * .3f;
            var wool = (i % 3) switch { 0 => Ink.Red, 1 => Ink.Hex(0x59AFD6), _ => Ink.Gold };
            // The tube runs down the leg and then turns to +x for the foot, whatever the angle, so
            // the toes all point the same way.
            s.Tube(Ink.Cream, wool, 8, (V(x, .62f, z), .03f), (V(x, .6f, z), .066f), (V(x, .42f, z), .062f), (V(x + .03f, .34f, z), .066f),
                (V(x + .13f, .3f, z), .055f), (V(x + .17f, .3f, z), .02f));
        }
    }

    private static void Strawberry(Shape s, float size, bool isRipe)
    {
        Rosette(s, 9, .4f * size, .26f * size, .2f * size, Ink.Leaf, Ink.LeafSun);
        Rosette(s, 6, .22f * size, .34f * size, .18f * size, Ink.Leaf * 1.1f, Ink.LeafSun, .3f);
        for (int i = 0; isRipe && i < 8; i++)
        {
            // .785 is about an eighth of a turn, which spreads eight berries evenly.
            float a = i * .785f + .2f;
            s.Ball(Sin(a) * .36f, .17f, Cos(a) * .36f, .09f, .11f, .09f, Ink.Red * 1.05f, Ink.Hex(0xF4604C), 7)
                .Ball(Sin(a) * .36f, .27f, Cos(a) * .36f, .055f, .025f, .055f, Ink.LeafSun, null, 5);
        }
    }

    /// <summary>Lobes under broad leaves.</summary>
    private static void Pumpkin(Shape s, float size, bool isRipe)
    {
        Rosette(s, 6, .48f * size, .2f * size + .05f, .3f * size, Ink.Leaf, Ink.LeafSun, .3f);
        // Abs(Cos(4 * angle)) peaks eight times around, which cuts eight grooves. The eighth power
        // matters only near the top: at p.Y = .5 it takes off about .001, at 1 it takes off .25
        // and makes the hollow for the stem.
        if (isRipe)
            s.Ball(0, .28f, 0, .31f, .22f, .31f, Ink.Hex(0xDB6A2C), Ink.Hex(0xFFA642), 16,
                p => p * (1 - .09f * Abs(Cos(Atan2(p.X, p.Z) * 4)) - .25f * Pow(Math.Max(p.Y, 0), 8)))
                .Tube(Ink.Leaf, Ink.LeafSun, 6, (V(0, .42f, 0), .05f), (V(.03f, .53f, 0), .03f), (V(.09f, .58f, .02f), .028f));
    }

    private static void Pineapple(Shape s, float size, bool isRipe)
    {
        for (int ring = 0; ring < 2; ring++)
            Rosette(s, 9, (.46f - ring * .16f) * size, (.3f + ring * .16f) * size, .09f, Ink.Pine, Ink.LeafSun, ring * .35f);
        if (!isRipe)
            return;
        // Seven ribs around, and p.Y * 9 shifts them with height, so they wind. The radius varies
        // between .94 and 1.06.
        s.Ball(0, .42f, 0, .17f, .23f, .17f, Ink.Hex(0xC9822A), Ink.Hex(0xF7C04A), 14, p => p * (1 + .06f * Cos(Atan2(p.X, p.Z) * 7 + p.Y * 9)));
        // Lifts the crown: its leaves start .08 higher, at .64, just inside the fruit, which ends
        // at .65.
        s.At(0, .56f, 0);
        Rosette(s, 7, .13f, .24f, .06f, Ink.Leaf, Ink.LeafSun);
    }

    /// <summary>It shines when it is ripe; moths are very pleased.</summary>
    private static void Bulb(Shape s, float size, bool isRipe)
    {
        Rosette(s, 6, .3f * size, .22f * size, .14f * size, Ink.Leaf, Ink.LeafSun);
        s.Tube(Ink.Leaf, Ink.LeafSun, 6, (V(0, .05f, 0), .03f), (V(.04f, .4f * size, 0), .025f), (V(0, .6f * size, 0), .03f));
        if (!isRipe)
            return;
        s.Lathe(Ink.Iron, Ink.Steel, 10, 1, (.05f, .58f), (.065f, .62f), (.06f, .68f), (.05f, .7f));
        // Glow is on for the glass alone and goes back to 0, so that no later part shines.
        s.Glow = 1;
        s.Ball(0, .83f, 0, .15f, .17f, .15f, Ink.Hex(0xD98A2E), Ink.Hex(0xF2B648), 12);
        s.Glow = 0;
    }
}
