using Tavro.Engine;
using Tavro.Engine.Input;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A read-out for us, in development builds only: F3 shows and hides it.</summary>
public abstract class TavroReadOut(float top) : TavroUIBehaviour
{
    private const string Key = "F3";

    // Two parts of a hundred of the height of the picture.
    private readonly Label _text = new("", 21.6f) { Color = new(0, 0, 128), Active = false, Pos = new(8, top) };

    protected bool IsShown => _text.Active;

    protected override Widget Layout() => new Screen { Order = UIKit.CoverOrder + 10, Children = { _text } };

    protected override void OnUpdate()
    {
        if (GameLoop.Current.Input.Find(DeviceKind.Keyboard) is { } keys && Elements.TryParse(Key, out var key) && keys.WentDown(key))
            _text.Active = !_text.Active;
        if (Measure() is { } news)
            _text.Text = news;
    }

    /// <summary>Null when there is nothing new to say.</summary>
    protected abstract string? Measure();
}
