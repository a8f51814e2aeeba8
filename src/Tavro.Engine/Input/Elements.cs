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
        LeftShift RightShift LeftControl RightControl LeftAlt RightAlt Minus Equal LeftBracket RightBracket Backslash
        Semicolon Apostrophe Comma Period Slash Grave
        Kp0 Kp1 Kp2 Kp3 Kp4 Kp5 Kp6 Kp7 Kp8 Kp9 KpDecimal KpDivide KpMultiply KpSubtract KpAdd KpEnter
        """.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
    private static readonly string[] Mouse = ["MouseLeft", "MouseRight", "MouseMiddle", "MouseSide", "MouseExtra", "Wheel", "MouseX", "MouseY"];
    private static readonly string[] Gamepad =
        ["South", "East", "West", "North", "PadUp", "PadRight", "PadDown", "PadLeft", "L1", "R1", "L3", "R3", "View", "Menu",
            "L2", "R2", "LeftX", "LeftY", "RightX", "RightY"];

    /// <summary>Where in these lists what moves on a mouse begins, and the analog buttons and the sticks of a pad.</summary>
    internal const int Motion = 5, Triggers = 14, Sticks = 16;

    internal const int Wheel = Motion;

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
