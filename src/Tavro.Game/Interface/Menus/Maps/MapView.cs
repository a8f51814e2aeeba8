using System.Numerics;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A painted map, or the part of it around a place. What stands on it keeps its place when the part changes.</summary>
public sealed class MapView : Widget
{
    private static readonly Skin _frame = new(new Layer(Color.Hex(0x7CC3D2)) { Radius = 18, Border = 4, Edge = Theme.WoodDark }),
        _glass = new(new Layer(Color.Clear) { Radius = 18, Border = 4, Edge = Theme.WoodDark }, new Layer(Color.Hex(0x5A3A1C, 70)) { Radius = 16, Inset = 4, Soft = 22, Inner = true });

    public MapView() => (Skin, ClipsChildren) = (_frame, true);

    private readonly Dictionary<Widget, Vector2> _places = [];

    /// <summary>The icon that is its picture.</summary>
    public string Map { get; set; } = "";

    /// <summary>What is in the middle, as parts of the sides of the painting.</summary>
    public Vector2 Middle { get; set; } = new(0.5f);

    /// <summary>What has to be seen around it, whatever shape the place has.</summary>
    public Vector2 Extent { get; set; } = Vector2.One;

    /// <summary>A round one lies over the world; its frame is up to its owner.</summary>
    public bool IsRound { get; init; }

    /// <summary>The part of the painting that is seen: left, top, right, bottom.</summary>
    private Vector4 Seen
    {
        get
        {
            var half = new Vector2(1, Rect.H / Rect.W) * (MathF.Max(Extent.X, Extent.Y * Rect.W / Rect.H) / 2);
            var middle = Vector2.Clamp(Middle, Vector2.Min(half, new(0.5f)), Vector2.Max(Vector2.One - half, new(0.5f)));
            return new(middle - half, middle.X + half.X, middle.Y + half.Y);
        }
    }

    public void Put(Widget sign, Vector2 place)
    {
        (sign.Pivot, sign.AnchorMin) = (new(0.5f), place);
        _places[sign] = place;
        Children.Add(sign);
    }

    protected override void OnUpdate(float seconds)
    {
        if (Rect.W <= 0)
            return;
        var seen = Seen;
        foreach (var (sign, place) in _places)
            sign.AnchorMin = sign.AnchorMax = new((place.X - seen.X) / (seen.Z - seen.X), (place.Y - seen.Y) / (seen.W - seen.Y));
    }

    protected override void OnDraw(in Transform2D at)
    {
        if (Interface.Icons.Find(Map) is not { } sprite || Rect.W <= 0)
            return;
        // Beyond the painting there is more of the sea.
        Vector4 seen = Seen, part = Vector4.Clamp(seen, Vector4.Zero, Vector4.One);
        var room = IsRound ? Rect : Rect.Grow(-3);
        var scale = new Vector2(room.W / (seen.Z - seen.X), room.H / (seen.W - seen.Y));
        var painted = new Rect(room.X + (part.X - seen.X) * scale.X, room.Y + (part.Y - seen.Y) * scale.Y, (part.Z - part.X) * scale.X, (part.W - part.Y) * scale.Y);
        Canvas.Image(at, painted, sprite.Texture, part, Color.White, IsRound ? Rect.W / 2 : part == seen ? 15 : 0);
        if (!IsRound)
            _glass.Draw(at, Rect);
    }
}
