/*
 * Keeps a colour as four bytes and makes one from a packed number, a mix or text; TryParse brings
 * hex digits and names alike to a number that Hex splits.
 */
using System.Globalization;

namespace Tavro.Engine.UI;

public readonly record struct Color(byte R, byte G, byte B, byte A = 255)
{
    /// <summary>For the world, which knows colours as parts of one.</summary>
    public System.Numerics.Vector3 Rgb => new System.Numerics.Vector3(R, G, B) / 255;

    /// <summary>
    /// Clear stays at the struct's default, so its alpha is 0, not the 255 of the constructor.
    /// </summary>
    public static readonly Color White = new(255, 255, 255), Clear;

    /// <summary>
    /// The casts drop fractions: halfway from 0 to 255 gives 127. Nothing clamps t, so only 0 to 1
    /// surely keeps the sums within a byte.
    /// </summary>
    public static Color Lerp(Color a, Color b, float t) =>
        new((byte)(a.R + (b.R - a.R) * t), (byte)(a.G + (b.G - a.G) * t), (byte)(a.B + (b.B - a.B) * t), (byte)(a.A + (b.A - a.A) * t));

    public static Color Hex(uint rgb, byte alpha = 255) => new((byte)(rgb >> 16), (byte)(rgb >> 8), (byte)rgb, alpha);

    /// <summary>#RGB, #RRGGBB, #RRGGBBAA, or a name; names give tones that suit the paper panels.</summary>
    public static bool TryParse(ReadOnlySpan<char> s, out Color c)
    {
        c = default;
        if (s.Length > 0 && s[0] == '#')
        {
            if (!uint.TryParse(s[1..], NumberStyles.HexNumber, CultureInfo.InvariantCulture, out uint v))
                return false;
            // The length counts the '#'. Times 17 doubles a short digit: #F80 gives 255, 136, 0.
            // With nine, the lowest byte is alpha.
            c = s.Length switch
            {
                9 => Hex(v >> 8, (byte)v), 7 => Hex(v),
                4 => Hex((v >> 8 & 15) * 17 << 16 | (v >> 4 & 15) * 17 << 8 | (v & 15) * 17),
                _ => default,
            };
            return s.Length is 4 or 7 or 9;
        }
        uint? named = s switch
        {
            "red" => 0xC8452F, "green" => 0x4E8A2E, "blue" => 0x2F6FA3, "yellow" => 0xD9A21B, "orange" => 0xD9772B,
            "purple" => 0x8250A8, "white" => 0xFFFFFF, "black" => 0x2B1B10, "grey" or "gray" => 0x8A7660, _ => null
        };
        if (named is { } n)
            c = Hex(n);
        return named != null;
    }
}
