using System.Numerics;
using Tavro.Content.Models;
using Tavro.Engine.Rendering;

namespace Tavro.Content.Islands;

/// <summary>What an island is painted with, what grows on it, and how high it lies. What is not named is as it is at home.</summary>
public sealed record Land
{
    /// <summary>What an island is made of.</summary>
    public static Land Of(string island) => island switch
    {
        "hatstandPeak" => HatstandPeak.Ground, "homingLight" => HomingLight.Ground, "insidePocket" => InsidePocket.Ground,
        "oddSockCove" => OddSockCove.Ground, "upriverField" => TeaspoonReach.Ground, "westPawField" => TheThumb.Ground, _ => Home,
    };

    public static readonly Land Home = new();

    /// <summary>Three shades of whatever covers the land: grass, snow, heath.</summary>
    public Vector3 Grass { get; init; } = Ink.Grass;
    public Vector3 GrassDeep { get; init; } = Ink.GrassDeep;
    public Vector3 GrassSun { get; init; } = Ink.GrassSun;

    /// <summary>How strongly the strokes of the brush show: blades of grass do, snow hardly.</summary>
    public float Strokes { get; init; } = 0.13f;

    public Vector3 Sand { get; init; } = Ink.Sand;
    public Vector3 SandWet { get; init; } = Ink.SandWet;
    public Vector3 Path { get; init; } = Ink.Path;
    public Vector3 PathDry { get; init; } = Ink.Sand;

    /// <summary>The flat stones in a path.</summary>
    public Vector3 Paving { get; init; } = Ink.RockWarm;

    /// <summary>Two layers of rock, which shows wherever the land is steep.</summary>
    public (Vector3 Dark, Vector3 Light) Rock { get; init; } = (new(0.50f, 0.42f, 0.41f), new(0.76f, 0.66f, 0.57f));

    /// <summary>A beach that is not of sand alone: from the colour of the sand, the place and the metres to the water to the colour it has.</summary>
    public Func<Vector3, float, float, float, Vector3>? Beach { get; init; }

    /// <summary>What lies over everything, such as a carpet: from the colour so far, the place and a soft cloud that breaks up edges.</summary>
    public Func<Vector3, float, float, float, Vector3>? Cover { get; init; }

    /// <summary>Two common kinds, one that keeps to its own kind, and one that stands alone.</summary>
    public (string Name, Func<Shape> Build)[] Trees { get; init; } =
    [
        ("Tree 1", () => Props.Tree(1, Ink.Leaf, Ink.LeafSun)), ("Tree 2", () => Props.Tree(2, Ink.Hex(0x4E8C48), Ink.Hex(0xC3D25A))),
        ("Pine", () => Props.Pine(3)), ("Cherry", () => Props.Tree(4, Ink.Blossom, Ink.BlossomSun)),
    ];

    /// <summary>Trees that grew up in one wind all lean this way, in degrees.</summary>
    public float? TreesLean { get; init; }

    public (string Name, Func<Shape> Build)[] Bushes { get; init; } =
        [("Bush 1", () => Props.Bush(1, Ink.Red)), ("Bush 2", () => Props.Bush(2, Ink.Violet * 1.2f))];

    public (string Name, Func<Shape> Build)[] Rocks { get; init; } = [("Rock 1", () => Props.Rock(1)), ("Rock 5", () => Props.Rock(5))];

    /// <summary>Neighbours are mostly of one kind.</summary>
    public (string Name, Func<Shape> Build)[] Flowers { get; init; } =
    [
        ("Flowers 1", () => Props.Flowers(1, Vector3.One, Ink.Gold)), ("Flowers 2", () => Props.Flowers(2, Ink.Gold, Ink.RoofSun)),
        ("Flowers 3", () => Props.Flowers(3, Ink.Blossom, Ink.Cream)), ("Flowers 4", () => Props.Flowers(4, Ink.Hex(0x8C9CF0), Ink.Cream)),
    ];

    /// <summary>How high the land lies at some places of the drawing. Between them it slopes softly; without any it is flat.</summary>
    public (float X, float Z, float Height)[] Heights { get; init; } = [];

    /// <summary>What stands up from the land around it. Cliffs are drawn.</summary>
    public Hill[] Hills { get; init; } = [];
}

/// <summary>An oval by the places of the drawing. Its sides are rock; a path climbs them gently.</summary>
/// <param name="Side">Metres from its foot to its top: a small number is a wall, a large one a slope.</param>
public readonly record struct Hill(float X, float Z, float Width, float Depth, float Height, float Side);
