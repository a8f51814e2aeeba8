using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>
/// Lets a part of the interface slide, grow and fade between two states, shown and hidden, in real time. While it goes it can no longer be touched.
/// </summary>
public sealed class TavroObjectUIShowAndHide(Widget widget)
{
    private readonly Routine _waiting = new();
    private Action? _completeCallback;

    public float showDelay { get; init; }
    public float showDuration { get; init; } = 0.35f;
    public float hideDelay { get; init; }
    public float hideDuration { get; init; } = 0.2f;

    public bool animateAnchorPos { get; init; }
    public Vector2 hideAnchorPos { get; set; }
    public Vector2 showAnchorPos { get; set; }

    public bool animateAlpha { get; init; }
    public float hideAlpha { get; set; }
    public float showAlpha { get; set; } = 1;

    public bool animateScale { get; init; }
    public float hideScale { get; set; } = 1;
    public float showScale { get; set; } = 1;

    /// <summary>What was asked for last.</summary>
    public bool IsShowing { get; private set; } = true;
    public bool IsAnimating => _waiting.IsRunning;

    /// <summary>Asked each step; only a change does anything.</summary>
    public void Set(bool isShown)
    {
        if (isShown != IsShowing)
            Go(isShown, null);
    }

    /// <summary>Calls back once it is there, unless something else is asked for before. Where nobody can see it, nothing happens at all.</summary>
    public void Show(Action? showCompleteCallback = null) => Go(true, showCompleteCallback);
    public void Hide(Action? hideCompleteCallback = null) => Go(false, hideCompleteCallback);

    public void SnapToShow() => Snap(true);
    public void SnapToHide() => Snap(false);

    private void Go(bool isShown, Action? callback)
    {
        if (!widget.IsActive)
            return;
        IsShowing = isShown;
        widget.Interactable = isShown;
        _completeCallback = callback;
        var (delay, duration) = isShown ? (showDelay, showDuration) : (hideDelay, hideDuration);
        if (animateAnchorPos)
            widget.MoveTo(isShown ? showAnchorPos : hideAnchorPos, duration).After(delay).InRealTime();
        if (animateScale)
            widget.ScaleTo(isShown ? showScale : hideScale, duration).After(delay).InRealTime();
        if (animateAlpha)
            widget.FadeTo(isShown ? showAlpha : hideAlpha, duration).After(delay).InRealTime();
        _waiting.Start(IEWaitForAnimationDelay(delay + duration), widget, Phase.RealTime);
    }

    private IEnumerator<Wait> IEWaitForAnimationDelay(float delay)
    {
        yield return Wait.Seconds(delay);
        // Forgotten first: what it calls may ask for the next.
        var callback = _completeCallback;
        _completeCallback = null;
        callback?.Invoke();
    }

    private void Snap(bool isShown)
    {
        GameLoop.Current.Tweens.Stop(widget);
        _waiting.Stop();
        IsShowing = isShown;
        widget.Interactable = isShown;
        _completeCallback = null;
        if (animateAnchorPos)
            widget.Pos = isShown ? showAnchorPos : hideAnchorPos;
        if (animateScale)
            widget.Scale = new(isShown ? showScale : hideScale);
        if (animateAlpha)
            widget.Alpha = isShown ? showAlpha : hideAlpha;
    }
}
