using System.Numerics;

namespace Tavro.Engine.UI;

public enum PointerButton { Left = -1, Right = -2 }

/// <summary>What the pointer does to a widget. A press belongs to the widget it began on until it is let go.</summary>
public partial class Widget
{
    /// <summary>Up to this alpha nothing of it reaches the picture: it is neither drawn nor clicked.</summary>
    private const float Unseen = 0.003f;

    private Transform2D _matrix;
    private Vector4 _clip;

    /// <summary>The left button went down and up on it.</summary>
    public Action? Click;

    /// <summary>The same with the right button.</summary>
    public Action? AltClick;
    public Action? PointerEntered;
    public Action<PointerButton>? PointerDown, PointerUp;

    /// <summary>It catches the pointer even when nobody listens: nothing behind it is hit.</summary>
    public bool CatchesPointer;

    /// <summary>It is pointed at, or something that stands on it; or a player's focus is on it.</summary>
    public bool IsHot => Interface.IsPointerInUse && Interface.IsPointedAt(this) || Interface.IsFocused(this);

    /// <summary>Where it was drawn last: there it can be clicked.</summary>
    public Vector2 CenterInPixels => _matrix.Apply(Rect.Center.X, Rect.Center.Y);

    /// <summary>A pixel in its own units, and back, as it was drawn last.</summary>
    public Vector2 FromPixels(Vector2 pixel) => _matrix.Inverse(pixel);
    public Vector2 ToPixels(Vector2 place) => _matrix.Apply(place.X, place.Y);

    /// <summary>Where it was drawn last, in the units of another widget: menus may be scaled.</summary>
    public Rect RectIn(Widget other)
    {
        var from = other._matrix.Inverse(_matrix.Apply(Rect.X, Rect.Y));
        var to = other._matrix.Inverse(_matrix.Apply(Rect.Right, Rect.Bottom));
        return new(from.X, from.Y, to.X - from.X, to.Y - from.Y);
    }

    /// <summary>The part of <see cref="RectIn"/> that is not cut off: around the hidden end of a row nobody draws a frame.</summary>
    public Rect SeenIn(Widget other)
    {
        var (whole, from, to) = (RectIn(other), other._matrix.Inverse(new(_clip.X, _clip.Y)), other._matrix.Inverse(new(_clip.Z, _clip.W)));
        float left = MathF.Max(whole.X, from.X), top = MathF.Max(whole.Y, from.Y);
        return new(left, top, MathF.Max(0, MathF.Min(whole.Right, to.X) - left), MathF.Max(0, MathF.Min(whole.Bottom, to.Y) - top));
    }

    /// <summary>The pointer is on it or was pressed on it.</summary>
    protected virtual void OnPointer(in PointerState pointer) { }

    internal void Tell(in PointerState pointer) => OnPointer(pointer with { At = _matrix.Inverse(pointer.At) });

    private bool IsOpen => Active && Interactable && Alpha > Unseen;

    /// <summary>It can be pressed, and so can all that it lies in.</summary>
    internal bool IsAtHand => IsOpen && Parent is null or { IsAtHand: true };

    /// <summary>The frontmost widget at a pixel that cares for the pointer.</summary>
    internal Widget? Pick(Vector2 pixel)
    {
        if (!IsOpen)
            return null;
        for (int i = Children.Count - 1; i >= 0; i--)
            if (Children[i].Pick(pixel) is { } found)
                return found;
        bool cares = CatchesPointer || Click != null || AltClick != null || PointerEntered != null || PointerDown != null || PointerUp != null;
        bool isSeen = pixel.X >= _clip.X && pixel.Y >= _clip.Y && pixel.X < _clip.Z && pixel.Y < _clip.W;
        return cares && isSeen && Rect.Contains(_matrix.Inverse(pixel)) ? this : null;
    }
}

/// <summary>The pointer or a finger in one step, in the units of the widget that hears of it.</summary>
/// <param name="Held">What it was pressed on.</param>
public readonly record struct PointerState(Vector2 At, bool IsPressed, bool IsHeld, bool IsReleased, float Wheel, Widget? Held);
