/*
 * Turns an input element into what a hint draws: a picture name built from the element's name, and
 * a text looked up by kind of device. Keyboard texts come from the device's own letters first,
 * then from a fixed table, then from the name itself. Pad texts depend on the style that the
 * device's name suggests. Without a device, the table and Xbox signs serve.
 */
namespace Tavro.Engine.Input;

/// <summary>
/// The numeric values pick the row in Pads, so both must keep the same order.
/// </summary>
public enum PadStyle { Xbox, PlayStation, Nintendo }

/// <summary>A picture name and what is written on it: ("key", "W"), ("pad_south", "A"), ("mouse_left", "").</summary>
public readonly record struct Glyph(string Picture, string Text)
{
    /// <summary>
    /// Positions here are the columns of Pads: East is 1, which on a Nintendo pad (row 2) reads
    /// "A".
    /// </summary>
    private static readonly string[] Names = ["South", "East", "West", "North", "L1", "R1", "L2", "R2", "L3", "R3", "View", "Menu"];
    private static readonly string[][] Pads =
    [
        ["A", "B", "X", "Y", "LB", "RB", "LT", "RT", "LS", "RS", "", ""],
        ["\u2715", "\u25CB", "\u25A1", "\u25B3", "L1", "R1", "L2", "R2", "L3", "R3", "", ""],
        ["B", "A", "Y", "X", "L", "R", "ZL", "ZR", "LS", "RS", "-", "+"],
    ];
    /// <summary>
    /// Only keys whose sign differs from their name; "Kp7" is absent because cutting off "Kp"
    /// already leaves "7".
    /// </summary>
    private static readonly Dictionary<string, string> Keys = new()
    {
        ["Zero"] = "0", ["One"] = "1", ["Two"] = "2", ["Three"] = "3", ["Four"] = "4",
        ["Five"] = "5", ["Six"] = "6", ["Seven"] = "7", ["Eight"] = "8", ["Nine"] = "9",
        ["Up"] = "\u2191", ["Down"] = "\u2193", ["Left"] = "\u2190", ["Right"] = "\u2192", ["Escape"] = "Esc",
        ["Delete"] = "Del", ["Insert"] = "Ins", ["PageUp"] = "PgUp", ["PageDown"] = "PgDn",
        ["LeftShift"] = "Shift", ["RightShift"] = "R Shift", ["LeftControl"] = "Ctrl", ["RightControl"] = "R Ctrl", ["LeftAlt"] = "Alt", ["RightAlt"] = "R Alt",
        ["Minus"] = "-", ["Equal"] = "=", ["LeftBracket"] = "[", ["RightBracket"] = "]", ["Backslash"] = "\\", ["Semicolon"] = ";", ["Apostrophe"] = "'",
        ["Comma"] = ",", ["Period"] = ".", ["Slash"] = "/", ["Grave"] = "`", ["KpDecimal"] = ".",
        ["KpDivide"] = "/", ["KpMultiply"] = "*", ["KpSubtract"] = "-", ["KpAdd"] = "+", ["KpEnter"] = "Enter",
    };

    /// <param name="device">The one in the player's hands: signs differ from pad to pad, and letters from keyboard to keyboard.</param>
    public static Glyph Of(Element element, Device? device = null)
    {
        // The name leaves out the half, so "LeftX+" and "LeftX-" share the picture "pad_leftx".
        string name = element.Name;
        // Pad directions and stick axes aren't in Names, so IndexOf gives -1 and their text stays
        // empty.
        return element.Kind switch
        {
            DeviceKind.Keyboard => new(
                name.StartsWith("Kp", StringComparison.Ordinal) ? "key_pad" : "key",
                device?.Letters.GetValueOrDefault(name) ?? Keys.GetValueOrDefault(name, name.Replace("Kp", ""))),
            DeviceKind.Mouse => new("mouse_" + name.Replace("Mouse", "").ToLowerInvariant(), ""),
            DeviceKind.Gamepad or DeviceKind.Touch => new(
                "pad_" + name.ToLowerInvariant(), Array.IndexOf(Names, name) is >= 0 and var i ? Pads[(int)(device?.Style ?? PadStyle.Xbox)][i] : ""),
        };
    }
}
