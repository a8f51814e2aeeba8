/*
 * Keeps the colours that the models share, as vectors of red, green and blue from 0 to 1, and
 * mixes them. The fields get their values through Hex when the type is set up.
 */
using System.Numerics;

namespace Tavro.Content.Models;

/// <summary>The palette. Everything drawn is one of these colours, or two of them mixed.</summary>
public static class Ink
{
    public static readonly Vector3
        Grass = Hex(0x86B84A), GrassDeep = Hex(0x5C9A48), GrassSun = Hex(0xB5CC5A), Leaf = Hex(0x458F4E), LeafSun = Hex(0xBAD94F),
        Pine = Hex(0x34755C), PineSun = Hex(0x84BD66), Blossom = Hex(0xE98BA4), BlossomSun = Hex(0xFFD0CF),
        Sand = Hex(0xF2DBA4), SandWet = Hex(0xCDAA77), Path = Hex(0xD9B680), Soil = Hex(0x8A5A3C), SoilWet = Hex(0x63402F),
        Rock = Hex(0xA39C98), RockWarm = Hex(0xC2AC93), Wood = Hex(0xA9713F), WoodDark = Hex(0x74492F), WoodPale = Hex(0xD6A66A),
        Plaster = Hex(0xFBEBCF), Roof = Hex(0xD9603F), RoofSun = Hex(0xF08A55), Teal = Hex(0x2F9C95),
        Gold = Hex(0xF6BE45), Iron = Hex(0x6E7687), Steel = Hex(0xD5DEE8), Cream = Hex(0xFFF4DC), Dark = Hex(0x3A2A33),
        Skin = Hex(0xFFD2AC), SkinTan = Hex(0xD99B6C), Blush = Hex(0xF79A86), Red = Hex(0xD94A45), Violet = Hex(0x7B5BB0),
        Slime = Hex(0x4FC2A0), SlimeSun = Hex(0xB6F2B8), Lamp = Hex(0xFFD27A), Rune = Hex(0x7CF0E6);

    /// <summary>
    /// Shifts bind tighter than the mask, so 0xF6BE45 gives 246, 190 and 69 over 255. Red has no
    /// mask: rgb must lie within 0 and 0xFFFFFF, or X leaves its range.
    /// </summary>
    public static Vector3 Hex(int rgb) => new Vector3(rgb >> 16, rgb >> 8 & 255, rgb & 255) / 255;
    /// <summary>
    /// A t beyond 0 or 1 gives the nearer end, not a colour past it.
    /// </summary>
    public static Vector3 Mix(Vector3 a, Vector3 b, float t) => Vector3.Lerp(a, b, Math.Clamp(t, 0, 1));
}
