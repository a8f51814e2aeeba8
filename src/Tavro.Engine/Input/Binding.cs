namespace Tavro.Engine.Input;

/// <summary>One element that drives one action. Side: which half of an axis action it pushes, 0 for a button or a whole axis.</summary>
public sealed record Binding(string Action, int Side, Element Element, bool Alone = false)
{
    public override string ToString() => $"{(Alone ? "~" : "")}{(Side > 0 ? "+" : Side < 0 ? "-" : "")}{Element}";

    internal static Binding? Parse(string action, string text)
    {
        bool alone = text.StartsWith('~');
        if (alone)
            text = text[1..];
        int side = text.StartsWith('+') ? 1 : text.StartsWith('-') ? -1 : 0;
        return Elements.TryParse(side == 0 ? text : text[1..], out var element) ? new(action, side, element, alone) : null;
    }
}
