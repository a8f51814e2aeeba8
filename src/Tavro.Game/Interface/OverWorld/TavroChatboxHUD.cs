/*
 * Shows a short text 2.5 above the object it belongs to. ShowText fills the label and switches the
 * follower, which is made on waking and so has to exist before the first text.
 */
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A few words over somebody, as long as they are said again and again.</summary>
public sealed class TavroChatboxHUD : TavroUIBehaviour
{
    private const float showDelay = 0.4f, Height = 2.5f;

    private readonly Label _text = new("", 15)
    {
        Weight = Weight.Bold, Color = Theme.Cream, Outline = 2, Align = Align.Center, Pivot = new(0.5f, 1), Active = false,
    };
    private TavroObjectFollowWithShowDelay _follower = null!;

    protected override Widget Layout() => new Screen { Order = UIKit.WorldOrder + 1, Children = { _text } };

    protected override void OnWake()
    {
        base.OnWake();
        _follower = Object.Add(new TavroObjectFollowWithShowDelay(_text) { target = Object, offset = new(0, Height, 0), showDelay = showDelay });
    }

    public void ShowText(string text)
    {
        _text.Text = text;
        // An empty text is the way to take the words away.
        _follower.SetActive(text.Length > 0);
    }
}
