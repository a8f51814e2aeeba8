/*
 * Turns a vegetation kind into an item that stands in the scene, with its meshes, its collider and
 * its prompt height. Make looks the kind up by id, swaps the builder for Vein when it is
 * underground, and has Kit.Mesh make one mesh for each size. Ore, Vein and Ribbon do the
 * modelling; Ribbon draws into the very shape it is handed and returns it. The builders in the
 * table are lambdas, so no model is built just by filling it.
 */
using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Physics;
using Tavro.Engine.Rendering;
using Tavro.Game;
using static System.MathF;

namespace Tavro.Content.Models;

/// <summary>Trees, bushes and rocks that may be taken. Trees and rocks among them wear a red ribbon, so that nobody asks.</summary>
public static class Wilds
{
    /// <summary>How each kind looks when it is grown, how thick its trunk is, and how high the number of its hits stands.</summary>
    private static readonly Dictionary<string, (Func<Shape> Build, float Radius, float Height)> _kinds = new()
    {
        ["veg_oak"] = (() => Ribbon(Props.Tree(7, Ink.Leaf, Ink.LeafSun), new(0, 2.5f, 0), .96f), .35f, 2.4f),
        ["veg_pine"] = (() => Ribbon(Props.Pine(8, Ink.Hex(0x587F94), Ink.Hex(0xF2F7FC)), new(0, 1.5f, 0), .78f), .35f, 2.4f),
        ["veg_palm"] = (() => Ribbon(Props.Palm(9), new(.85f, 2.84f, 0), .2f), .35f, 2.4f),
        ["veg_bush"] = (() => Props.Bush(5, Ink.Cream), .4f, 1.2f), ["veg_pineapple"] = (() => Crops.Make("pineapple_gold", 2), .3f, 1.1f),
        ["veg_rock"] = (() => Ore(11, null), .5f, 1.2f), ["veg_copper"] = (() => Ore(12, Ink.Hex(0xDD8047)), .5f, 1.2f),
        ["veg_iron"] = (() => Ore(13, Ink.Hex(0xE0A46C), isSnowy: true), .5f, 1.2f),
        ["veg_crystal"] = (() => Ore(14, Ink.Hex(0xB58CF0), isSnowy: true), .5f, 1.2f),
    };

    /// <summary>
    /// Steps of growth, smallest first. The last is 1, the size that kinds which don't grow have
    /// from the start.
    /// </summary>
    private static readonly float[] _sizes = [.38f, .68f, 1];

    public static TavroInteractableObjectVegetation Make(SOVegetationData kind) => Make(kind, isUnderground: false);

    /// <param name="isUnderground">Dark rock without snow, and ore that shines by lamplight.</param>
    public static TavroInteractableObjectVegetation Make(SOVegetationData kind, bool isUnderground)
    {
        // An id that is not in the table throws here, so a new kind needs its entry first.
        var (build, radius, height) = _kinds[kind.id];
        // Only the look changes below ground; radius and height still come from the table.
        if (isUnderground)
            build = () => Vein(kind.id);
        // The key names all that changes the mesh: id, size and place. Whatever else comes to
        // alter the look must go into it too, or two looks would share one key.
        Mesh Look(float size) => Kit.Mesh($"{kind.id} {size} {isUnderground}", () => new Shape().Add(build(), Matrix4x4.CreateScale(size)));
        // A kind that doesn't grow repeats one and the same mesh, once for each entry of its data.
        // There must be at least one entry, because looks[0] is read below.
        Mesh[] looks = kind.isGrowing ? [.. _sizes.Select(Look)] : [.. Enumerable.Repeat(Look(1), kind.vegInteractableSOData.Length)];
        var item = new TavroInteractableObjectVegetation { vegetationSOData = kind, Looks = looks, PromptHeight = height };
        var trunk = Collider.Capsule(default, radius, 2);
        trunk.Center = new(0, 1, 0);
        // The object is not kept in a variable: the item is one of its components, and the item is
        // what the caller gets.
        _ = new SceneObject(kind.id) { Layer = Layers.Buildings, Components = { new Model(looks[0]), new Hull(trunk), item } };
        return item;
    }

    /// <summary>Round the crown, with a bow: on the trunk nobody saw it from above.</summary>
    private static Shape Ribbon(Shape tree, Vector3 middle, float radius)
    {
        // Half the height of the band. Its edges turn in by .1, so they disappear into the crown;
        // radius must therefore fit the crown at the height of middle.
        const float wide = .075f;
        tree.At(middle.X, middle.Y, middle.Z).Lathe(
            Ink.Red * .9f, Ink.Red, 18, 1, (radius - .1f, -wide), (radius, -wide * .9f), (radius, wide * .9f), (radius - .1f, wide));
        // Each At gives a full place counted from middle, not a step from the last one. The bow is
        // on the +Z side only.
        foreach (float side in (float[])[-1, 1])
            tree.At(middle.X + side * .17f, middle.Y + .03f, middle.Z + radius + .03f, 0, 0, side * 24).Box(0, 0, 0, .24f, .2f, .08f, Ink.Red, .03f)
                .At(middle.X + side * .1f, middle.Y - .2f, middle.Z + radius + .02f, 0, 0, side * 18).Box(0, 0, 0, .1f, .3f, .04f, Ink.Red * .9f, .015f);
        // The knot sits furthest out and covers where loops and tails meet. The last At puts the
        // shape back to its origin for whoever draws on.
        return tree.At(middle.X, middle.Y, middle.Z + radius + .05f).Box(0, 0, 0, .12f, .13f, .1f, Ink.Red * .8f, .03f).At(0, 0, 0);
    }

    private static Shape Vein(string kind)
    {
        // Any id but copper and iron, veg_crystal too, becomes plain grey stone here.
        var (seed, metal) = kind switch { "veg_copper" => (12, Ink.Hex(0xE8793A)), "veg_iron" => (13, Ink.Hex(0xB9C6D8)), _ => (11, Ink.Hex(0x77727E)) };
        var s = new Shape(seed).Add(Props.Rock(seed, Ink.Hex(0x4C4854), Ink.Hex(0x7D7683)), Matrix4x4.CreateScale(1.3f));
        for (int i = 0; i < 12; i++)
        {
            // up runs through .2, .38, .56 and .74, and r shrinks from .55 to .38 with it, so the
            // lumps lie on a dome. a * 57 is roughly the angle in degrees, which turns each lump
            // outwards.
            float a = i * 2.4f, up = .2f + .72f * (i % 4) / 4, r = .56f * Sqrt(1 - up * up);
            s.At(Sin(a) * r, .2f + .46f * up, Cos(a) * r, a * 57, 35, 20).Box(0, 0, 0, .2f, .17f, .18f, s.Vary(metal, .12f), .05f);
        }
        return s.At(0, 0, 0).Chisel();
    }

    /// <param name="isSnowy">What grows on the Peak only.</param>
    private static Shape Ore(int seed, Vector3? metal, bool isSnowy = false)
    {
        var s = new Shape(seed).Add(isSnowy ? Props.Rock(seed, Ink.Hex(0x7C829A), Ink.Hex(0xDCE5F0)) : Props.Rock(seed), Matrix4x4.CreateScale(1.25f));
        // Without a metal the pattern fails at once and the loop never runs: plain rock gets its
        // ribbon and no lumps.
        for (int i = 0; metal is { } colour && i < 11; i++)
        {
            // Four rows, from .15 high and .52 out to .51 high and .25 out, so the lumps follow
            // the rock as it narrows.
            float a = i * 2.4f, y = .15f + i % 4 * .12f, r = .52f - i % 4 * .09f;
            s.At(Sin(a) * r, y, Cos(a) * r, a * 57, 30).Box(0, 0, 0, .13f, .15f, .13f, s.Vary(colour), .04f);
        }
        return Ribbon(s, new(0, .7f, 0), .12f);
    }
}
