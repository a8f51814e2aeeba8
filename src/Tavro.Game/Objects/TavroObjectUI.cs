using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Keeps a widget over a thing of the world, after both have moved.</summary>
public class TavroObjectFollowTarget(Widget widget) : TavroBehaviour
{
    private const float ScreenHeight = 1080;

    public SceneObject? target { get => field.Live(); set; }
    public Vector3 offset { get; set; }

    /// <summary>What is to be read is not cut off at the edge, as long as its place is in the picture. For widgets that stand on that place.</summary>
    public bool StaysInPicture { get; init; }

    protected override void OnLateUpdate()
    {
        if (!widget.Active || target is not { } followed)
            return;
        widget.Pos = OnScreen(followed.Position + offset);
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

/// <summary>Lets a part of the interface come and go softly, in real time. While it goes it can no longer be touched.</summary>
public sealed class TavroObjectUIShowAndHide(Widget widget)
{
    public float showDuration { get; init; } = 0.35f;
    public float hideDuration { get; init; } = 0.2f;
    public bool IsShowing { get; private set; } = true;

    /// <summary>Asked each step; only a change does anything.</summary>
    public void Set(bool isShown)
    {
        if (isShown == IsShowing)
            return;
        (IsShowing, widget.Interactable) = (isShown, isShown);
        widget.FadeTo(isShown ? 1 : 0, isShown ? showDuration : hideDuration).InRealTime();
    }

    public void SnapToHide() => (IsShowing, widget.Interactable, widget.Alpha) = (false, false, 0);
}
