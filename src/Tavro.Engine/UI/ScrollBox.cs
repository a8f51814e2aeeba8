using System.Numerics;

namespace Tavro.Engine.UI;

/// <summary>Shows a part of a longer content. The wheel moves it, and so does whoever calls <see cref="ScrollTo"/>.</summary>
public sealed class ScrollBox : Widget
{
    private const float PixelsPerNotch = 70, Glide = 18, Room = 10;

    private float _offset, _target, _longest;
    private bool _wantsEnd;

    /// <summary>It was wanted before it had a place.</summary>
    private Widget? _wanted;

    /// <summary>It is never lower than this, however little place there is.</summary>
    public float Least { get; init; } = 300;

    public ScrollBox() => (ClipsChildren, CatchesPointer, Grow, Pad) = (true, true, 1, new(8, 8, 20, 8));

    /// <summary>Scrolls just far enough to show a part of the content; to a new one as soon as it has its place.</summary>
    public void ScrollTo(Widget part)
    {
        _wanted = part.Rect.H > 0 ? null : part;
        if (_wanted != null)
            return;
        float top = part.Rect.Y - Children[0].Rect.Y - Room, bottom = top + part.Rect.H + 2 * Room;
        _target = Math.Clamp(_target, MathF.Min(bottom - (Rect.H - Pad.Height), top), top);
    }

    /// <summary>Scrolls to what was added last, as soon as it has its place.</summary>
    public void ScrollToEnd() => _wantsEnd = true;

    /// <summary>Whether at least the middle of a part of the content is to be seen.</summary>
    public bool Shows(Widget part)
    {
        float middle = part.Rect.Y + part.Rect.H / 2 - Children[0].Rect.Y;
        return middle >= _target && middle <= _target + Rect.H;
    }

    /// <summary>It takes what its place offers: a long content does not make it higher.</summary>
    protected override Vector2 MeasureContent(float freeWidth)
    {
        var content = Children[0].Measure(freeWidth - Pad.Width);
        return new(content.X + Pad.Width, MathF.Min(content.Y + Pad.Height, Least));
    }

    protected override void ArrangeChildren(Rect room)
    {
        float height = Children[0].Measure(room.W).Y;
        _longest = MathF.Max(0, height - room.H);
        if (_wantsEnd)
        {
            _target = _longest;
            _wantsEnd = false;
        }
        _offset = Math.Clamp(_offset, 0, _longest);
        Children[0].Arrange(new(room.X, room.Y - _offset, room.W, MathF.Max(height, room.H)));
        if (_wanted is { Rect.H: > 0 } placed)
            ScrollTo(placed);
    }

    protected override void OnPointer(in PointerState pointer) => _target -= pointer.Wheel * PixelsPerNotch;

    protected override void OnUpdate(float seconds)
    {
        _target = Math.Clamp(_target, 0, _longest);
        _offset += (_target - _offset) * (1 - MathF.Exp(-seconds * Glide));
    }

    protected override void OnDrawOver(in Transform2D at)
    {
        if (_longest <= Room)
            return;
        float rail = Rect.H - 2 * Room, knob = rail * Rect.H / (Rect.H + _longest);
        Canvas.Box(at, new(Rect.Right - 9, Rect.Y + Room, 7, rail), 3.5f, Color.Hex(0xD9BD87, 110));
        Canvas.Box(at, new(Rect.Right - 9, Rect.Y + Room + (rail - knob) * _offset / _longest, 7, knob), 3.5f, Theme.Wood);
    }
}
