using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.UI;
using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>Darkens the picture around one thing of the interface and points at it; or shows a picture that explains something.</summary>
public sealed class TavroRootTutorialUI : TavroUIBehaviour
{
    private const float ShowTime = 0.35f, HideTime = 0.2f, Room = 10, Pointer = 64, Hop = 12, HopsPerSecond = 5;

    private readonly Widget[] _shades = [.. Enumerable.Range(0, 4).Select(_ => new Widget { Skin = Theme.Shade, CatchesPointer = true, Active = false })];
    private readonly IconView _arrow = new("arrow", Pointer) { Active = false }, _picture = new() { At = At.Center };
    private readonly Widget _panel;
    private Widget? _lifted, _shown;
    private SceneObject? _liftedThing;

    public static TavroRootTutorialUI? core { get => field.Live(); private set; }

    public TavroRootTutorialUI() =>
        _panel = new Widget { At = At.Fill, Skin = Theme.Shade, CatchesPointer = true, Active = false, Children = { _picture }, Click = HideTutorialImg };

    protected override Widget Layout() => new Screen { Order = UIKit.FocusOrder - 1, Children = { _shades, _arrow, _panel } };

    protected override void OnWake()
    {
        base.OnWake();
        core = this;
        TavroWorldNews.SceneBrokenOff.Add(this, RemoveAllTutorialObject);
    }

    public bool IsTutorialArrowParticleActive => _arrow.Active;

    /// <summary>Darkens all of the picture, or lights it again.</summary>
    public void SetActiveRootTutorialOverlay(bool cond)
    {
        foreach (var shade in _shades)
            shade.Active = cond;
    }

    /// <summary>Leaves only this part of the interface in the light, and in reach.</summary>
    public void SetToTutorialObject(Widget element) => Lift(element, null);

    /// <summary>The same with something of the island, wherever it goes.</summary>
    public void SetToTutorialSpriteRendererObject(SceneObject thing) => Lift(null, thing);

    private void Lift(Widget? element, SceneObject? thing)
    {
        (_lifted, _liftedThing) = (element, thing);
        SetActiveRootTutorialOverlay(true);
    }

    /// <summary>By the name that its menu has given it; nothing happens when there is none.</summary>
    public void SetToTutorialObjectByName(string objectName)
    {
        if (FindWidget(objectName) is { } element)
            SetToTutorialObject(element);
    }

    /// <summary>Points at a part of the interface; without one, at what lies in the light.</summary>
    /// <param name="eulerAngleZ">Where it points: 0 is up.</param>
    public void ShowTutorialArrowParticle(float eulerAngleZ, Widget? element = null)
    {
        _shown = element;
        _arrow.Active = true;
        _arrow.Rotation = eulerAngleZ;
    }

    /// <inheritdoc cref="SetToTutorialObjectByName"/>
    public void ShowTutorialArrowParticleByName(string objectName, float eulerAngleZ)
    {
        if (FindWidget(objectName) is { } element)
            ShowTutorialArrowParticle(eulerAngleZ, element);
    }

    public void HideTutorialArrowParticle() => _arrow.Active = false;

    public void RemoveAllTutorialObject()
    {
        _lifted = null;
        _liftedThing = null;
        HideTutorialArrowParticle();
        SetActiveRootTutorialOverlay(false);
    }

    public void ShowTutorialImg(string icon, float size)
    {
        _picture.Icon = icon;
        _picture.Size = new(size);
        _panel.Active = true;
        _panel.Alpha = 0;
        _panel.FadeTo(1, ShowTime).InRealTime();
    }

    public void HideTutorialImg()
    {
        TavroAudioResources.Play(TavroAudioResources.ui_selectCue);
        _panel.FadeTo(0, HideTime).InRealTime().Then(() => _panel.Active = false);
    }

    /// <summary>A part of the interface fades, by the name that its menu has given it; nothing happens when there is none.</summary>
    public static void FadeCanvasGroupByName(string cgName, float to, float time) => FindWidget(cgName)?.FadeTo(to, time).InRealTime();

    private static Widget? FindWidget(string name)
    {
        static Widget? Below(Widget widget, string name)
        {
            if (widget.Name == name)
                return widget;
            foreach (var child in widget.Children)
                if (child.Active && Below(child, name) is { } found)
                    return found;
            return null;
        }
        return Interface.Screens.Where(screen => screen.Active).Select(screen => Below(screen, name)).FirstOrDefault(found => found != null);
    }

    protected override void OnUpdate()
    {
        var lifted = FindLifted();
        if (lifted == null && (_lifted != null || _liftedThing != null))
            RemoveAllTutorialObject();
        Darken(lifted ?? new(0, Root.Rect.H + Room, 0, 0));
        if ((_shown == null ? lifted : _shown.IsActive ? _shown.RectIn(Root) : null) is { } aim)
            _arrow.Pos = new(aim.Center.X - Pointer / 2, aim.Bottom + 2 * Room + Hop * MathF.Abs(MathF.Sin(Interface.Time * HopsPerSecond)));
        else
            HideTutorialArrowParticle();
    }

    /// <summary>Four shades leave a hole where it is, wherever it goes.</summary>
    private void Darken(Rect hole)
    {
        var all = Root.Rect;
        float left = hole.X - Room, top = hole.Y - Room, right = hole.Right + Room, bottom = hole.Bottom + Room;
        Put(_shades[0], 0, 0, all.W, top);
        Put(_shades[1], 0, bottom, all.W, all.H - bottom);
        Put(_shades[2], 0, top, left, bottom - top);
        Put(_shades[3], right, top, all.W - right, bottom - top);
    }

    /// <summary>Where it is in the picture; null when it is gone. A thing has as much room as somebody who stands there.</summary>
    private Rect? FindLifted()
    {
        const float Tall = 2;
        if (_lifted is { } element)
            return element.IsActive ? element.RectIn(Root) : null;
        if (_liftedThing.Live() is not { IsActive: true } thing)
            return null;
        var (foot, head) = (TavroObjectFollowTarget.OnScreen(thing.Position), TavroObjectFollowTarget.OnScreen(thing.Position + new Vector3(0, Tall, 0)));
        float size = foot.Y - head.Y;
        return new(head.X - size / 2, head.Y, size, size);
    }

    private static void Put(Widget shade, float x, float y, float width, float height)
    {
        shade.Pos = new Vector2(x, y);
        shade.Size = new Vector2(MathF.Max(0, width), MathF.Max(0, height));
    }
}
