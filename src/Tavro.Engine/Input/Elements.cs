namespace Tavro.Engine.Input;

public enum DeviceKind { Keyboard = 0, Mouse = 1, Gamepad = 2, Touch = 20 }

/// <summary>A key, button, stick axis or half of one: "W", "MouseLeft", "South", "LeftX", "LeftX+".</summary>
public readonly record struct Element(DeviceKind Kind, int Index, int Half)
{
    public string Name => Elements.Of(Kind)[Index];
    public bool Meets(Element other) => Kind == other.Kind && Index == other.Index && Half * other.Half >= 0;
    public override string ToString() => Name + (Half > 0 ? "+" : Half < 0 ? "-" : "");
}

/// <summary>What there is on each kind of device. Up and right are positive. A touch screen's own buttons are named like a gamepad's.</summary>
public static class Elements
{
    private static readonly string[] Keyboard = """
        A B C D E F G H I J K L M N O P Q R S T U V W X Y Z Zero One Two Three Four Five Six Seven Eight Nine F1 F2 F3 F4 F5 F6 F7 F8 F9 F10 F11 F12
        Space Enter Escape Tab Backspace Insert Delete Home End PageUp PageDown Up Down Left Right CapsLock Pause
        LeftShift RightShift LeftControl RightControl LeftAlt RightAlt Minus Equal LeftBracket RightBracket Backslash Semicolon Apostrophe Comma Period Slash Grave
        Kp0 Kp1 Kp2 Kp3 Kp4 Kp5 Kp6 Kp7 Kp8 Kp9 KpDecimal KpDivide KpMultiply KpSubtract KpAdd KpEnter
        """.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
    private static readonly string[] Mouse = ["MouseLeft", "MouseRight", "MouseMiddle", "MouseSide", "MouseExtra", "Wheel", "MouseX", "MouseY"];
    private static readonly string[] Gamepad =
        ["South", "East", "West", "North", "PadUp", "PadRight", "PadDown", "PadLeft", "L1", "R1", "L3", "R3", "View", "Menu",
            "L2", "R2", "LeftX", "LeftY", "RightX", "RightY"];

    internal const int Motion = 5, Triggers = 14, Sticks = 16;      // from here on: mouse movement, analog buttons, sticks

    public static IReadOnlyList<string> Of(DeviceKind kind) =>
        kind switch { DeviceKind.Keyboard => Keyboard, DeviceKind.Mouse => Mouse, DeviceKind.Gamepad or DeviceKind.Touch => Gamepad };

    /// <summary>How many of them are keys and buttons; those come first.</summary>
    public static int ButtonsOf(DeviceKind kind) =>
        kind switch { DeviceKind.Keyboard => Keyboard.Length, DeviceKind.Mouse => Motion, DeviceKind.Gamepad or DeviceKind.Touch => Sticks };

    private static readonly Dictionary<string, Element> Known = ((DeviceKind[])[DeviceKind.Keyboard, DeviceKind.Mouse, DeviceKind.Gamepad])
        .SelectMany(kind => Of(kind).Select((name, i) => (name, new Element(kind, i, 0)))).ToDictionary();

    public static bool TryParse(string text, out Element element)
    {
        int half = text.EndsWith('+') ? 1 : text.EndsWith('-') ? -1 : 0;
        bool known = Known.TryGetValue(half == 0 ? text : text[..^1], out element);
        element = element with { Half = half };
        return known;
    }
}

public enum PadStyle { Xbox, PlayStation, Nintendo }

/// <summary>A picture name and what is written on it: ("key", "W"), ("pad_south", "A"), ("mouse_left", "").</summary>
public readonly record struct Glyph(string Picture, string Text)
{
    private static readonly string[] Names = ["South", "East", "West", "North", "L1", "R1", "L2", "R2", "L3", "R3", "View", "Menu"];
    private static readonly string[][] Pads =
    [
        ["A", "B", "X", "Y", "LB", "RB", "LT", "RT", "LS", "RS", "", ""],
        ["\u2715", "\u25CB", "\u25A1", "\u25B3", "L1", "R1", "L2", "R2", "L3", "R3", "", ""],
        ["B", "A", "Y", "X", "L", "R", "ZL", "ZR", "LS", "RS", "-", "+"],
    ];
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
        string name = element.Name;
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
