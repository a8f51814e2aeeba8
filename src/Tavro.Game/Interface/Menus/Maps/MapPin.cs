using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A place on a map: its sign, and its name on a little plate.</summary>
public sealed class MapPin : Choice
{
    private static readonly Skin _plate = new(new Layer(Color.Hex(0xFFF7E2, 235)) { Radius = 12, Border = 2, Edge = Color.Hex(0x8E5C34) });

    private const float SmallMap = 900;

    private readonly Row? _name;
    private readonly bool _hasSign;

    /// <summary>Only the chosen one says its name, as on every small map.</summary>
    public bool IsQuiet { get; init; }

    public MapPin(string icon, string name, float size = 62)
    {
        (Flow, Items, Gap) = (Flow.Down, Place.Center, 0);
        _hasSign = icon.Length > 0;
        if (_hasSign)
            Children.Add(new Widget { Size = new(size), Skin = Sheet.Disc, Children = { new IconView(icon, size * 0.72f) { At = At.Center } } });
        if (name.Length > 0)
            Children.Add(_name = new Row { Skin = _plate, Pad = new(10, 0, 10, 2), Children = { new Label(name, 18) { Weight = Weight.Bold } } });
    }

    protected override void OnUpdate(float seconds)
    {
        if (_name != null)
            _name.Alpha = _hasSign && !IsHot && (IsQuiet || Parent!.Rect.W < SmallMap) ? 0 : 1;
    }
}
