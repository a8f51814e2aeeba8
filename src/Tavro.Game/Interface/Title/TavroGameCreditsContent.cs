using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A long text that glides up over the picture, out of the dark.</summary>
public sealed class TavroGameCreditsContent : TavroUIBehaviour
{
    private const float RootFade = 0.5f, TextFade = 8, TextDelay = 1.5f, FadeOut = 1, LineHeight = 46;

    private readonly Label _text = new("", 32) { At = At.Top, W = 1200, Wrap = true, Align = Align.Center, Color = Theme.Cream, Weight = Weight.Bold };
    private Action? _completed, _deactivated;

    [Names<Terms>] public string term { get; init; } = "Story/credits";

    /// <summary>Otherwise it is there at once.</summary>
    public bool fadeInFirst { get; init; } = true;

    public Vector2 textStartAnchorPos { get; init; } = new(0, 1100);

    /// <summary>For each line, and for the way through the picture.</summary>
    public float slideTimePerLine { get; init; } = 0.9f;
    public float slideTime { get; init; } = 8;

    /// <summary>There the last line stays.</summary>
    public float lastLineAnchorPos { get; init; } = 560;

    protected override Widget Layout() => new Screen { Order = UIKit.CoverOrder - 1, Children = { new Widget { At = At.Fill, Skin = Theme.Shade }, _text } };

    protected override void OnWake()
    {
        base.OnWake();
        Root.Active = false;
    }

    /// <summary>From the start, also when it is shown already.</summary>
    public void Activate(Action? completeCallback)
    {
        _completed = completeCallback;
        _deactivated = null;
        _text.Term = term;
        _text.Pos = textStartAnchorPos;
        Root.Active = true;
        Root.Alpha = _text.Alpha = fadeInFirst ? 0 : 1;
        Root.FadeTo(1, RootFade);
        _text.FadeTo(1, TextFade).After(TextDelay);
        int lines = Translate(term).Count(static letter => letter == '\n') + 1;
        _text.MoveTo(new(0, lastLineAnchorPos - lines * LineHeight), lines * slideTimePerLine + slideTime).With(Ease.Linear).Then(SlideTextPanelComplete);
    }

    /// <summary>Fades away, wherever it has come to.</summary>
    public void Deactivate(Action? deactivateCallback)
    {
        _deactivated = deactivateCallback;
        Root.FadeTo(0, FadeOut).Then(DeactivateComplete);
    }

    private void SlideTextPanelComplete() => Call(ref _completed);

    private void DeactivateComplete()
    {
        Root.Active = false;
        Call(ref _deactivated);
    }

    /// <summary>At most once.</summary>
    private static void Call(ref Action? callback)
    {
        var heard = callback;
        callback = null;
        heard?.Invoke();
    }
}
