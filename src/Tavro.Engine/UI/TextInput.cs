/*
 * Collects typed characters in a buffer and shows them through a child label. A click starts the
 * writing; each update then appends, erases and refreshes the label, until Enter ends it through
 * Finish. Whatever changes the buffer must also hand the text to the label.
 */
using System.Text;
using Tavro.Engine.Input;

namespace Tavro.Engine.UI;

/// <summary>One line of typed text. While it is being written, its keys do nothing else.</summary>
public class TextInput : Widget
{
    private const float FirstRepeat = 0.45f, NextRepeat = 0.05f, Blink = 1, BlinkOn = 0.55f;

    private readonly Label _label = new() { At = At.Fill, Margin = new(16, 6) };
    private readonly StringBuilder _text = new();
    private float _untilRepeat;

    public TextInput()
    {
        (Skin, H, CatchesPointer) = (Theme.Slot, 52, true);
        Children.Add(_label);
        Click = () => IsEditing = true;
    }

    public float Font { init => _label.Font = value; }

    public int MaxLength { get; init; } = 16;

    /// <summary>Which characters are taken.</summary>
    public Func<int, bool> Allow { get; init; } = static character => character >= ' ';

    /// <summary>Told when the writing ends.</summary>
    public Action<string>? Done { get; set; }

    /// <summary>
    /// Setting this to false stops the writing without calling Done; Finish does both.
    /// </summary>
    public bool IsEditing { get; set; }

    public string Text
    {
        get => _text.ToString();
        set
        {
            // Allow and MaxLength apply only to typing, not here.
            _text.Clear().Append(value);
            _label.SetText(value);
        }
    }

    protected override void OnUpdate(float seconds)
    {
        if (!IsEditing)
            return;
        int before = _text.Length;
        foreach (int character in Interface.Typed)
            if (Allow(character) && _text.Length < MaxLength)
                _text.Append(new Rune(character).ToString());
        // A character above 0xFFFF takes two chars, and both must go, or half a pair would stay.
        if (Erases(seconds) && _text.Length > 0)
            _text.Length -= _text.Length > 1 && char.IsLowSurrogate(_text[^1]) ? 2 : 1;
        // Erasing comes after appending, so an equal length means an unchanged text.
        if (_text.Length != before)
            _label.SetText(Text);
        if (Keyboard("Enter", static (device, key) => device.WentDown(key)))
            Finish();
    }

    /// <summary>The same as Enter.</summary>
    public void Finish()
    {
        // Cleared first, so that Done may start the writing again.
        IsEditing = false;
        Done?.Invoke(Text);
    }

    /// <summary>Held down, it goes on like in any text field.</summary>
    private bool Erases(float seconds)
    {
        if (Keyboard("Backspace", static (device, key) => device.WentDown(key)))
        {
            _untilRepeat = FirstRepeat;
            return true;
        }
        // The wait runs down only while the key is held: 0.45 seconds before the first repeat,
        // 0.05 before each later one, at most one per update.
        if (!Keyboard("Backspace", static (device, key) => device.IsHeld(key)) || (_untilRepeat -= seconds) > 0)
            return false;
        _untilRepeat = NextRepeat;
        return true;
    }

    private static bool Keyboard(string key, Func<Device, Element, bool> asks) =>
        GameLoop.Current.Input.Find(DeviceKind.Keyboard) is { } keyboard && Elements.TryParse(key, out var element) && asks(keyboard, element);

    protected override void OnDrawOver(in Transform2D at)
    {
        // Shown for the first 0.55 of each second, just behind the measured text.
        if (IsEditing && Interface.Time % Blink < BlinkOn)
            Canvas.Box(at, new(_label.Rect.X + _label.Measure(float.MaxValue).X + 2, Rect.Y + 12, 3, Rect.H - 24), 1, Theme.Ink);
    }
}
