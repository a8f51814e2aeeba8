using static Tavro.Engine.UI.Color;

namespace Tavro.Engine.UI;

/// <summary>
/// How the interface looks: its colours, and every surface that more than one widget has. What a single widget alone looks like stands there.
/// </summary>
public static class Theme
{
    public static readonly Color
        Ink = Hex(0x4B3222), InkSoft = Hex(0x75583F), Cream = Hex(0xFFF6E0),
        Wood = Hex(0xB67A45), WoodDark = Hex(0x7C4D2A), WoodDeep = Hex(0x53321C), Honey = Hex(0xF2B33D), HoneyDeep = Hex(0xD98B22),
        Leaf = Hex(0x7DB249), LeafDeep = Hex(0x4F8631), Berry = Hex(0xE2604A), BerryDeep = Hex(0xB53E33), Sky = Hex(0x59AFD6), SkyDeep = Hex(0x2F7FB0),
        Sun = Hex(0xFFD75E);

    /// <summary>What all shadows are made of: 0 is none, 255 black.</summary>
    public static Color Shadow(byte strength) => Hex(0x2E1A0C, strength);

    /// <summary>A sheet of paper in a wooden frame: windows.</summary>
    public static readonly Skin Window = new(
        new Layer(Shadow(120)) { Radius = 34, Soft = 22, Drop = 14, Inset = -2 },
        new Layer(Hex(0xC98C52), Hex(0xA36A3A)) { Radius = 30, Border = 3, Edge = WoodDeep, Grain = -0.42f },
        new Layer(Clear) { Radius = 27, Inset = 3, Border = 2, Edge = Hex(0xF0C48A, 150) },
        new Layer(Hex(0xFDF3DA), Hex(0xF6E6C3)) { Radius = 19, Inset = 15, Border = 3, Edge = Hex(0x7A4B29), Grain = 0.07f },
        new Layer(Hex(0x8A5A30, 70)) { Radius = 17, Inset = 18, Soft = 12, Inner = true });

    /// <summary>A paper card: groups inside a window, lists, tooltips.</summary>
    public static readonly Skin Card = new(
        new Layer(Hex(0xF3E1B9), Hex(0xEED9AC)) { Radius = 16, Border = 2, Edge = Hex(0xD9BD87) });

    public static readonly Skin CardHot = new(
        new Layer(Hex(0xFFF3CF), Hex(0xFBE4AE)) { Radius = 16, Border = 2, Edge = Hex(0xE0A94A) });

    /// <summary>A line between the parts of a card.</summary>
    public static readonly Skin Line = new(new Layer(Hex(0xDDBF88)));

    /// <summary>Behind a few words or a number on a page: as it is, enough of something, and too little.</summary>
    public static readonly Skin Chip = new(new Layer(Hex(0xF3E1B9)) { Radius = 14, Border = 2, Edge = Hex(0xD9BD87) }),
        ChipGood = new(new Layer(Hex(0xE3EFC4)) { Radius = 14, Border = 2, Edge = Hex(0xA9C673) }),
        ChipBad = new(new Layer(Hex(0xF9DCCB)) { Radius = 14, Border = 2, Edge = Hex(0xE0A48C) });

    /// <summary>A round plate under a single picture.</summary>
    public static readonly Skin Disc = new(
        new Layer(Hex(0xFFF7E2), Hex(0xF3DDAE)) { Radius = 200, Border = 3, Edge = Hex(0xC9A76D) },
        new Layer(Hex(0x8A5A30, 60)) { Radius = 200, Inset = 3, Soft = 10, Inner = true });

    /// <summary>A piece of sky behind whatever is shown large.</summary>
    public static readonly Skin Stage = new(
        new Layer(Hex(0xBFE3EE), Hex(0xDDF0D0)) { Radius = 18, Border = 3, Edge = Hex(0xB58A55) },
        new Layer(Hex(0x4A7A88, 90)) { Radius = 16, Inset = 3, Soft = 14, Inner = true });

    /// <summary>A slip of paper with a rim of its own, for what lies over the world or over a menu.</summary>
    public static readonly Skin Note = new(
        new Layer(Shadow(90)) { Radius = 20, Soft = 12, Drop = 6, Inset = -1 },
        new Layer(Hex(0xFFF7E2), Hex(0xF8E9C8)) { Radius = 18, Border = 3, Edge = Hex(0x8E5C34), Grain = 0.06f },
        new Layer(Clear) { Radius = 14, Inset = 6, Border = 2, Edge = Hex(0xE5CB98) });

    /// <summary>Dark plate for read-outs over the world.</summary>
    public static readonly Skin Plate = new(
        new Layer(Shadow(80)) { Radius = 22, Soft = 9, Drop = 4 },
        new Layer(Hex(0x6A4226, 238), Hex(0x56341D, 238)) { Radius = 20, Border = 3, Edge = Hex(0x3F2513), Grain = -0.2f },
        new Layer(Clear) { Radius = 17, Inset = 3, Border = 1.5f, Edge = Hex(0xC08A55, 110) });

    /// <summary>A place for a thing: as it is, chosen, and not to be used yet.</summary>
    public static readonly Skin Slot = new(
        new Layer(Hex(0xE6CF9F), Hex(0xEEDBB1)) { Radius = 14, Border = 2.5f, Edge = Hex(0xC9A76D) },
        new Layer(Hex(0x8A5A30, 90)) { Radius = 12, Inset = 2.5f, Soft = 9, Inner = true });

    public static readonly Skin SlotHot = new(
        new Layer(Hex(0xFFF3CF), Hex(0xFFE9B0)) { Radius = 14, Border = 2.5f, Edge = Hex(0xC9A76D) });

    public static readonly Skin SlotShut = new(new Layer(Hex(0xE9D8B2, 150)) { Radius = 14, Border = 2.5f, Edge = Hex(0xD8C295, 150) });

    /// <summary>A wooden board with a name on it.</summary>
    public static readonly Skin Sign = new(
        new Layer(Shadow(90)) { Radius = 20, Soft = 9, Drop = 6 },
        new Layer(Hex(0x8A5630), Hex(0x6E4223)) { Radius = 18, Border = 3, Edge = WoodDeep, Grain = -0.35f },
        new Layer(Clear) { Radius = 15, Inset = 3, Border = 2, Edge = Hex(0xD9A267, 130) });

    /// <summary>A key of a keyboard, and a button of a pad.</summary>
    public static readonly Skin Key = new(
        new Layer(Hex(0x8E6239)) { Radius = 9, Drop = 3 },
        new Layer(Hex(0xFFFBF0), Hex(0xF4E4C2)) { Radius = 9, Border = 2, Edge = Hex(0x6E4A2B) });

    public static readonly Skin PadButton = new(
        new Layer(Hex(0x2E2438)) { Radius = 30, Drop = 3 },
        new Layer(Hex(0x6E6384), Hex(0x4C4360)) { Radius = 30, Border = 2, Edge = Hex(0x2E2438) });

    /// <summary>A button under a thumb, on the glass of a phone.</summary>
    public static readonly Skin TouchPad = new(
        new Layer(Hex(0xFFF7E3, 150), Hex(0xF0DCB0, 150)) { Radius = 200, Border = 4, Edge = Hex(0x6E4A2B, 190) });

    /// <summary>What darkens the game behind a menu, a page behind a question, and what hides the game altogether.</summary>
    public static readonly Skin Shade = new(new Layer(Hex(0x24140A, 120), Hex(0x24140A, 165))),
        PageShade = new(new Layer(Hex(0x24140A, 130), Hex(0x24140A, 150)) { Radius = 22 }),
        Night = new(new Layer(Hex(0x24304E), Hex(0x141A2E)));

    private static Skin Push(Color top, Color bottom, Color edge, Color shine) => new(
        new Layer(Shadow(60)) { Radius = 20, Soft = 6, Drop = 5 },
        new Layer(edge) { Radius = 18, Drop = 4 },
        new Layer(top, bottom) { Radius = 18, Border = 2.5f, Edge = edge },
        new Layer(Clear) { Radius = 15, Inset = 2.5f, Border = 2, Edge = shine });

    public static readonly Skin Button = Push(Hex(0xFFF3D4), Hex(0xF2DCA9), Hex(0xA97540), Hex(0xFFFFFF, 140)),
        ButtonHot = Push(Hex(0xFFE08A), Hex(0xF6B945), Hex(0xA4651C), Hex(0xFFF6D0, 190)),
        ButtonGood = Push(Hex(0x9CCB5F), Hex(0x6FA63E), Hex(0x3F6E26), Hex(0xE4F7C0, 150)),
        ButtonGoodHot = Push(Hex(0xBCE47C), Hex(0x86BF4A), Hex(0x3F6E26), Hex(0xF1FFD6, 190));
}
