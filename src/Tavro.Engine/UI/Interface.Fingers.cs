using System.Numerics;

namespace Tavro.Engine.UI;

/// <summary>A finger on the screen, in pixels. It keeps its number until it is lifted.</summary>
public readonly record struct Finger(int Number, Vector2 At);

/// <summary>Several fingers at once. The first to come is the pointer, so one is enough for everything; each other one presses what it comes down on.</summary>
public sealed partial class Interface
{
    private const int Nobody = -1;

    private readonly List<Grip> _grips = [];
    private int _first = Nobody;

    /// <summary>How far apart the two fingers on the screen are, in pixels; 0 with more or fewer.</summary>
    public float FingerDistance { get; private set; }

    private sealed class Grip
    {
        public Finger Finger;
        public bool IsNew = true, IsDown;
        public Widget? Held;
    }

    /// <summary>All fingers that are on the screen now, told by the host before its steps.</summary>
    public void Touch(ReadOnlySpan<Finger> fingers)
    {
        FingerDistance = fingers.Length == 2 ? Vector2.Distance(fingers[0].At, fingers[1].At) : 0;
        if (_first == Nobody && _grips.Count == 0 && fingers.Length > 0)
            _first = fingers[0].Number;
        foreach (var grip in _grips)
            grip.IsDown = false;
        bool isFirstDown = false;
        foreach (var finger in fingers)
            if (finger.Number == _first)
            {
                PointerAt = finger.At;
                isFirstDown = true;
            }
            else
                Follow(finger);
        if (!isFirstDown)
            _first = Nobody;
        _input.Find(Input.DeviceKind.Mouse)?.Set(_left.Index, isFirstDown ? 1 : 0);
    }

    private void Follow(Finger finger)
    {
        foreach (var known in _grips)
            if (known.Finger.Number == finger.Number)
            {
                known.Finger = finger;
                known.IsDown = true;
                return;
            }
        _grips.Add(new() { Finger = finger, IsDown = true });
    }

    private void PressWithOthers()
    {
        for (int i = _grips.Count - 1; i >= 0; i--)
        {
            var grip = _grips[i];
            var (at, isNew) = (grip.Finger.At, grip.IsNew);
            grip.Held = LetGoOfGone(grip.Held, at);
            if (isNew)
            {
                grip.IsNew = false;
                grip.Held = PickFree(at);
                grip.Held?.PointerDown?.Invoke(PointerButton.Left);
            }
            Tell(grip.Held, new(at, isNew, grip.IsDown, !grip.IsDown, Wheel: 0, grip.Held));
            if (grip.IsDown)
                continue;
            _grips.RemoveAt(i);
            grip.Held?.PointerUp?.Invoke(PointerButton.Left);
            if (grip.Held != null && grip.Held == Pick(at))
                grip.Held.Click?.Invoke();
        }
    }

    /// <summary>A menu has come over it, or a story: a stick must not stay pushed.</summary>
    private static Widget? LetGoOfGone(Widget? held, Vector2 at)
    {
        if (held is null or { IsAtHand: true })
            return held;
        Tell(held, new(at, IsPressed: false, IsHeld: false, IsReleased: true, Wheel: 0, held));
        held.PointerUp?.Invoke(PointerButton.Left);
        return null;
    }

    /// <summary>What one finger holds is no business of another one.</summary>
    private Widget? PickFree(Vector2 pixel)
    {
        var found = Pick(pixel);
        foreach (var grip in _grips)
            if (grip.Held == found)
                return null;
        return found == _held ? null : found;
    }
}
