using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A place on a map: its sign, and its name on a little plate.</summary>
public sealed class TavroWorldMapItem : Choice
{
    internal static readonly Skin Plate = new(new Layer(Color.Hex(0xFFF7E2, 235)) { Radius = 12, Border = 2, Edge = Color.Hex(0x8E5C34) });

    /// <summary>On narrower ones a name shows only while its sign is chosen.</summary>
    internal const float SmallMap = 900;

    private readonly Row? _name;
    private readonly bool _hasSign;

    public TavroWorldMapItem(string icon, string name, float size = 62)
    {
        (Flow, Items, Gap) = (Flow.Down, Place.Center, 0);
        _hasSign = icon.Length > 0;
        if (_hasSign)
            Children.Add(new Widget { Size = new(size), Skin = Theme.Disc, Children = { new IconView(icon, size * 0.72f) { At = At.Center } } });
        if (name.Length > 0)
            Children.Add(_name = new Row { Skin = Plate, Pad = new(10, 0, 10, 2), Children = { new Label(name, 18) { Weight = Weight.Bold } } });
    }

    protected override void OnUpdate(float seconds)
    {
        if (_name != null)
            _name.Alpha = _hasSign && !IsHot && Parent!.Rect.W < SmallMap ? 0 : 1;
    }
}

/// <summary>"You are here": the player's face on a needle that nods.</summary>
public sealed class HereSign : Widget
{
    private static readonly Skin _ring = new(
        new Layer(Theme.Shadow(110)) { Radius = 200, Soft = 6, Drop = 4 },
        new Layer(Color.Hex(0xFFF7E2)) { Radius = 200, Border = 5, Edge = Theme.Berry });

    public HereSign(string portrait, float size = 66)
    {
        Size = new(size);
        Children.Add(new Widget { At = At.Fill, Skin = _ring, Children = { new IconView(portrait, size * 0.86f) { At = At.Center } } });
    }

    protected override void OnUpdate(float seconds) => Children[0].Pos = new(0, -4 - 4 * MathF.Abs(MathF.Sin(Interface.Time * 3)));
}
