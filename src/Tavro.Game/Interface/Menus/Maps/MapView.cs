using System.Numerics;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A painted map, or the part of it around a place. What stands on it keeps its place when the part changes.</summary>
public sealed class MapView : Widget
{
    private static readonly Skin _frame = new(new Layer(Color.Hex(0x7CC3D2)) { Radius = 18, Border = 4, Edge = Theme.WoodDark });
    private static readonly Skin _glass = new(
        new Layer(Color.Clear) { Radius = 18, Border = 4, Edge = Theme.WoodDark },
        new Layer(Color.Hex(0x5A3A1C, 70)) { Radius = 16, Inset = 4, Soft = 22, Inner = true });

    /// <summary>All of a painting, as parts of its sides.</summary>
    public static readonly Rect Whole = new(0, 0, 1, 1);

    private const int SpreadSteps = 24;
    private const float SignWidth = 66;

    private static readonly Vector2[] _corners = [new(0, 0), new(0, 1), new(1, 0), new(1, 1)];
    private static readonly Vector2 _titleMargin = new(20, 18);

    private readonly Dictionary<Widget, Vector2> _places = [];

    /// <summary>As they were put there, whichever lies on top now.</summary>
    private readonly List<Widget> _signs = [];
    private Vector2 _pointerWas;
    private Widget? _title;

    public MapView() => (Skin, ClipsChildren) = (_frame, true);

    /// <summary>The icon that is its picture.</summary>
    public string Map { get; set; } = "";

    /// <summary>What is in the middle, as parts of the sides of the painting.</summary>
    public Vector2 Middle { get; set; } = new(0.5f);

    /// <summary>What has to be seen around it, whatever shape the place has.</summary>
    public Vector2 Extent { get; set; } = Vector2.One;

    /// <summary>The part of the painting that is never left.</summary>
    public Rect Bounds { get; set; } = Whole;

    /// <summary>Signs make room for each other; otherwise they lie where they belong.</summary>
    public bool MakesRoom { get; init; }

    /// <summary>A round one lies over the world; its frame is up to its owner.</summary>
    public bool IsRound { get; init; }

    /// <summary>The part of the painting that is seen.</summary>
    private Rect Seen
    {
        get
        {
            Vector2 half = Half, middle = Within(Middle);
            return Rect.Between(middle - half, middle + half);
        }
    }

    private Vector2 Half => new Vector2(1, Rect.H / Rect.W) * (MathF.Max(Extent.X, Extent.Y * Rect.W / Rect.H) / 2);

    /// <summary>The nearest place that can be in the middle.</summary>
    public Vector2 Within(Vector2 middle)
    {
        if (Rect.W <= 0)
            return middle;
        var half = Half;
        return Vector2.Clamp(middle, Vector2.Min(Bounds.Corner + half, Bounds.Center), Vector2.Max(Bounds.Corner + Bounds.Size - half, Bounds.Center));
    }

    /// <summary>The pointer draws it along, in parts of the painting.</summary>
    public Action<Vector2>? Dragged { get; init; }

    /// <summary>The wheel was turned, by so many notches.</summary>
    public Action<float>? Wheeled { get; init; }

    public void Clear()
    {
        _places.Clear();
        _signs.Clear();
        Children.Clear();
    }

    /// <summary>What it is called. Where signs make room for each other, it lies in the first corner in which it covers none.</summary>
    public void PutTitle(Widget title)
    {
        _title = title;
        Children.Add(title);
        MoveTitle(_corners[0]);
    }

    private void MoveTitle(Vector2 corner)
    {
        _title!.Anchor = corner;
        _title.Pivot = corner;
        _title.Pos = _titleMargin * (Vector2.One - 2 * corner);
    }

    public void Put(Widget sign, Vector2 place)
    {
        sign.Pivot = new(0.5f);
        _places[sign] = place;
        _signs.Add(sign);
        Children.Add(sign);
        PutDown(sign, place, Seen);      // a picture may come before the next update
    }

    /// <summary>As long as the map has no size a sign waits outside.</summary>
    private void PutDown(Widget sign, Vector2 place, in Rect seen) =>
        sign.Anchor = Rect.W > 0 ? (place - seen.Corner) / seen.Size : new(-9);

    /// <summary>What stands on it has gone somewhere else.</summary>
    public void Move(Widget sign, Vector2 place) => _places[sign] = place;

    public void Remove(Widget sign)
    {
        _places.Remove(sign);
        _signs.Remove(sign);
        Children.Remove(sign);
    }

    protected override void OnPointer(in PointerState pointer)
    {
        if (pointer.IsHeld && !pointer.IsPressed)
            Dragged?.Invoke((pointer.At - _pointerWas) / Rect.Size * Seen.Size);
        _pointerWas = pointer.At;
        if (pointer.Wheel != 0)
            Wheeled?.Invoke(pointer.Wheel);
    }

    protected override void OnUpdate(float seconds)
    {
        if (Rect.W <= 0)
            return;
        var seen = Seen;
        foreach (var (sign, place) in _places)
            PutDown(sign, place, seen);
        for (int i = 0; MakesRoom && i < SpreadSteps; i++)
            Spread();
        if (MakesRoom && _title != null)
            MoveTitle(FindFreeCorner());
    }

    private Vector2 FindFreeCorner()
    {
        Vector2 size = Rect.Size, room = _title!.Rect.Size;
        foreach (var corner in _corners)
            if (!IsCovered(corner * size + (_titleMargin + room / 2) * (Vector2.One - 2 * corner)))
                return corner;
        return _corners[0];

        bool IsCovered(Vector2 middle)
        {
            foreach (var sign in _places.Keys)
            {
                var apart = Vector2.Abs(sign.Anchor * size - middle) - (room + sign.Rect.Size) / 2;
                if (apart is { X: < 0, Y: < 0 })
                    return true;
            }
            return false;
        }
    }

    /// <summary>Where much stands close together, each sign gives way a little, to the side where it is the shortest. None is cut by the frame.</summary>
    private void Spread()
    {
        var size = Rect.Size;
        foreach (var sign in _places.Keys)
        {
            var half = Vector2.Min(sign.Rect.Size / size / 2, new(0.5f));
            sign.Anchor = Vector2.Clamp(sign.Anchor, half, Vector2.One - half);
        }
        for (int i = 0; i < _signs.Count; i++)
            for (int other = i + 1; other < _signs.Count; other++)
            {
                var way = (_signs[other].Anchor - _signs[i].Anchor) * size;
                var missing = (RoomOf(_signs[i]) + RoomOf(_signs[other])) / 2 - Vector2.Abs(way);
                if (missing.X <= 0 || missing.Y <= 0)
                    continue;
                var push =
                    (missing.X < missing.Y ? new Vector2(MathF.CopySign(missing.X, way.X), 0) : new Vector2(0, MathF.CopySign(missing.Y, way.Y))) / 2 / size;
                _signs[i].Anchor -= push;
                _signs[other].Anchor += push;
            }
    }

    /// <summary>With its name, where names are shown.</summary>
    private Vector2 RoomOf(Widget sign) => new(Rect.W < TavroWorldMapItem.SmallMap ? SignWidth : sign.Rect.W + 4, sign.Rect.H);

    protected override void OnDraw(in Transform2D at)
    {
        if (Interface.Icons.Find(Map) is not { } sprite || Rect.W <= 0)
            return;
        var seen = Seen;
        if (IsRound)
        {
            // Beyond the painting there is more of the sea: its edge is drawn out.
            Canvas.Image(at, Rect, sprite.Texture, new(seen.X, seen.Y, seen.Right, seen.Bottom), Color.White, Rect.W / 2);
            return;
        }
        Vector2 from = Vector2.Max(seen.Corner, Vector2.Zero), to = Vector2.Min(seen.Corner + seen.Size, Vector2.One);
        var room = Rect.Grow(-3);
        var scale = room.Size / seen.Size;
        var painted = Rect.Between(room.Corner + (from - seen.Corner) * scale, room.Corner + (to - seen.Corner) * scale);
        bool isFull = painted.W > room.W - 0.5f && painted.H > room.H - 0.5f;
        Canvas.Image(at, painted, sprite.Texture, new(from, to.X, to.Y), Color.White, isFull ? 15 : 0);
        _glass.Draw(at, Rect);
    }
}
