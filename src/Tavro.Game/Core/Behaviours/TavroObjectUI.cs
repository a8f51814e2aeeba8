using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Keeps a widget over a thing of the world, after both have moved.</summary>
public class TavroObjectFollowTarget(Widget widget) : TavroBehaviour
{
    private const float ScreenHeight = 1080, BehindHim = -0.2f;

    public SceneObject? target { get => field.Live(); set; }
    public Vector3 offset { get; set; }

    /// <summary>What is to be read is not cut off at the edge, as long as its place is in the picture. For widgets that stand on that place.</summary>
    public bool StaysInPicture { get; init; }

    /// <summary>It glides there, the quicker the farther it is.</summary>
    public bool interpolate { get; init; }
    public float interpolateSpeed { get; init; } = 6;

    /// <summary>For whom it is shown: what is behind him or too far from him is hidden, if so wished.</summary>
    public SceneObject? mainTarget { get => field.Live(); set; }

    /// <summary>The part that is hidden.</summary>
    public Widget? uiGraphic { get; init; }
    public bool optimizeVisibilityIn3D { get; init; }
    public bool optimizeVisibilityInDistance3D { get; init; }
    public float distanceToHide { get; init; }

    protected override void OnLateUpdate()
    {
        if (!widget.Active || target is not { } followed)
            return;
        var place = OnScreen(followed.Position + offset);
        widget.Pos = interpolate ? Vector2.Lerp(widget.Pos, place, Math.Clamp(interpolateSpeed * Clock.Delta, 0, 1)) : place;
        if (mainTarget is { } viewer && uiGraphic != null)
        {
            var way = followed.Position - viewer.Position;
            uiGraphic.Active = !(optimizeVisibilityIn3D && Vector3.Dot(viewer.Forward, way) < BehindHim) && !(optimizeVisibilityInDistance3D && way.Length() > distanceToHide);
        }
        if (StaysInPicture)
            KeepInPicture();
    }

    private void KeepInPicture()
    {
        const float margin = 16;
        var game = GameLoop.Current;
        float height = ScreenHeight / game.Interface.UserScale, width = height * game.Cameras.Aspect, half = widget.Rect.W / 2 + margin;
        if (widget.Pos.X < 0 || widget.Pos.X > width || widget.Pos.Y < 0 || widget.Pos.Y > height)
            return;
        widget.Pos = new(Math.Clamp(widget.Pos.X, half, MathF.Max(half, width - half)), Math.Clamp(widget.Pos.Y, widget.Rect.H + margin, MathF.Max(widget.Rect.H + margin, height - margin)));
    }

    /// <summary>A place of the world in the units of a screen.</summary>
    public static Vector2 OnScreen(Vector3 place)
    {
        var game = GameLoop.Current;
        float width = ScreenHeight * game.Cameras.Aspect;
        var seen = Vector4.Transform(new Vector4(place, 1), game.Cameras.Main.Matrix(game.Cameras.Aspect));
        return new Vector2((seen.X / seen.W * 0.5f + 0.5f) * width, (0.5f - seen.Y / seen.W * 0.5f) * ScreenHeight) / game.Interface.UserScale;
    }
}

/// <summary>The same for what is seen only for a while: it goes by itself, and each call begins the time anew.</summary>
public sealed class TavroObjectFollowWithShowDelay(Widget widget) : TavroObjectFollowTarget(widget)
{
    private readonly Widget _widget = widget;
    private float _left;

    public float showDelay { get; init; } = 1;

    public void SetActive(bool active) => (_widget.Active, _left) = (active, showDelay);

    protected override void OnUpdate()
    {
        _left -= Clock.Delta;
        if (_left <= 0)
            _widget.Active = false;
    }
}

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
        (IsShowing, widget.Interactable, _completeCallback) = (isShown, isShown, callback);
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
        (IsShowing, widget.Interactable, _completeCallback) = (isShown, isShown, null);
        if (animateAnchorPos)
            widget.Pos = isShown ? showAnchorPos : hideAnchorPos;
        if (animateScale)
            widget.Scale = new(isShown ? showScale : hideScale);
        if (animateAlpha)
            widget.Alpha = isShown ? showAlpha : hideAlpha;
    }
}
