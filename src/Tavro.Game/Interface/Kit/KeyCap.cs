using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>The picture of a key, a mouse button or a pad button.</summary>
public sealed class KeyCap : Widget
{
    private const float Side = 34;

    private readonly Label _text = new("", 19) { At = At.Center, Weight = Weight.Bold, Align = Align.Center };
    private readonly IconView _picture = new() { At = At.Center, Size = new(Side) };
    private TavroPlayer? _player;
    private string _action = "";
    private (TGC.HintInputMode, int?) _shown;

    public KeyCap()
    {
        (H, Pad, Flow, Items) = (Side, new(9, 0), Flow.Across, Place.Center);
        Children.Add(_text);
        Children.Add(_picture);
    }

    /// <summary>Who plays with a finger touches the thing itself.</summary>
    public bool IsHiddenByTouch { get; init; }

    /// <summary>What stands on it for a finger, which knows no keys.</summary>
    public string ByTouch { get; init; } = "";

    /// <summary>From now on it is the key that this player has bound, on the device that he uses.</summary>
    public KeyCap Follow(TavroPlayer player, string action)
    {
        _player = player;
        _action = action;
        ShowBound();
        return this;
    }

    protected override void OnUpdate(float seconds)
    {
        if (_player?.baseInput is { } input && _shown != input.HintState)
            ShowBound();
    }

    private void ShowBound()
    {
        var input = _player!.baseInput;
        _shown = input.HintState;
        Alpha = IsHiddenByTouch && input.IsTouch ? 0 : 1;
        Show(input.IsTouch && ByTouch.Length > 0 ? new("key", ByTouch) : input.remapPlayer?.Hint(_action));
    }

    /// <summary>Null is a key that is not bound.</summary>
    public void Show(Engine.Input.Glyph? glyph)
    {
        var (picture, text) = glyph ?? new("key", "?");
        bool isPad = picture.StartsWith("pad_", StringComparison.Ordinal), isDrawn = Interface.Icons.Has(picture);
        // Keys with a name have it in the players' language; their letters are those of the keyboard.
        string name = "Keys/" + text.Replace(" ", "", StringComparison.Ordinal);
        if (text.Length > 1 && !isPad && GameLoop.Current.Terms.Find(name) != null)
            _text.Term = name;
        else
            _text.Text = text;
        _text.Color = isPad ? Theme.Cream : Theme.Ink;
        _text.Active = !isDrawn;
        _picture.Active = isDrawn;
        _picture.Icon = isDrawn ? picture : "";
        Skin = isDrawn ? null : isPad ? Theme.PadButton : Theme.Key;
        Pad = isDrawn ? default : new(text.Length > 1 ? 9 : 12, 0);
    }
}
