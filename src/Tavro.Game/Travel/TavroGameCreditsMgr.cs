/*
 * Shows the credits as a text that starts below and glides up over a shaded screen. Activate
 * resets the whole state and starts the fades and the glide, whose end calls the callback once.
 * Deactivate fades the screen out and only then switches it off.
 */
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>The names at the end, gliding up over the picture. Stories show and hide them.</summary>
public sealed class TavroGameCreditsMgr : TavroUIBehaviour
{
    private const float RootFade = 0.5f, TextFade = 8, TextDelay = 1.5f, FadeOut = 1, Below = 1100, PerLine = 1.4f;

    private readonly Label _text = new("Story/credits", 32) { At = At.Top, W = 1200, Wrap = true, Align = Align.Center, Color = Theme.Cream, Weight = Weight.Bold };
    private Action? _completed;

    public static TavroGameCreditsMgr? core { get => field.Live(); private set; }

    public bool IsActive { get; private set; }

    protected override Widget Layout() => new Screen { Order = UIKit.CoverOrder - 1, Children = { new Widget { At = At.Fill, Skin = UIKit.Shade }, _text } };

    protected override void OnWake()
    {
        base.OnWake();
        (core, Root.Active) = (this, false);
    }

    /// <summary>From the beginning, whatever is shown. The callback hears the end of the last line.</summary>
    public void Activate(Action? completeCallback = null)
    {
        (_completed, IsActive, Root.Active, Root.Alpha, _text.Alpha, _text.Pos) = (completeCallback, true, true, 0, 0, new(0, Below));
        // Counts line breaks in the translated text, plus one for the last line; lines that come
        // from wrapping are not counted.
        int lines = Translate("Story/credits").Count(letter => letter == '\n') + 1;
        Root.FadeTo(1, RootFade);
        _text.FadeTo(1, TextFade).After(TextDelay);
        // Distance and duration both grow with the lines: ten lines end at -460 after 10 * 1.4 + 8
        // = 22.
        _text.MoveTo(new(0, -lines * 46), lines * PerLine + 8).With(Ease.Linear).Then(() =>
        {
            // The field is emptied before the call, so a callback that activates the credits again
            // does not lose its new callback.
            var completed = _completed;
            _completed = null;
            completed?.Invoke();
        });
    }

    public void Deactivate(Action? deactivateCallback = null)
    {
        IsActive = false;
        Root.FadeTo(0, FadeOut).Then(() =>
        {
            // Reads IsActive when the fade ends, so credits activated again meanwhile are not
            // hidden.
            Root.Active = IsActive;
            deactivateCallback?.Invoke();
        });
    }
}
