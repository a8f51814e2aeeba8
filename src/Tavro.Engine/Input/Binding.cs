namespace Tavro.Engine.Input;

/// <summary>One element that drives one action.</summary>
/// <param name="Side">Which half of an axis action it pushes, -1 or 1; 0 for a button or a whole axis.</param>
/// <param name="IsForOneAlone">Only while nobody else has keys on the same keyboard.</param>
public sealed record Binding(string Action, int Side, Element Element, bool IsForOneAlone = false)
{
    /// <summary>As players' files and the table of controls have it: "~+Up".</summary>
    public override string ToString() => $"{(IsForOneAlone ? "~" : "")}{(Side > 0 ? "+" : Side < 0 ? "-" : "")}{Element}";

    /// <summary>Whether it drives this side of the action; 0 asks for any.</summary>
    internal bool Pushes(int side) => side == 0 || Side == side || Side == 0;

    /// <summary>Whether it can be pressed on this device now. A touch screen has the buttons of a gamepad.</summary>
    internal bool IsOn(Device device) =>
        (Element.Kind == device.Kind || Element.Kind == DeviceKind.Gamepad && device.Kind == DeviceKind.Touch) && !(IsForOneAlone && device.Owners > 1);

    internal static Binding? Parse(string action, string text)
    {
        bool isForOneAlone = text.StartsWith('~');
        if (isForOneAlone)
            text = text[1..];
        int side = text.StartsWith('+') ? 1 : text.StartsWith('-') ? -1 : 0;
        return Elements.TryParse(side == 0 ? text : text[1..], out var element) ? new(action, side, element, isForOneAlone) : null;
    }
}
