using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Rendering;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Keeps a widget over a thing of the world, after both have moved.</summary>
public class TavroObjectFollowTarget(Widget widget) : TavroBehaviour
{
    private const float BehindViewer = -0.2f, FaceHeight = 1.1f;

    /// <summary>Beyond every edge.</summary>
    private static readonly Vector2 _nowhere = new(-5000);

    private float _aside;

    /// <summary>The height of a screen in its own units: a tall window has more of them.</summary>
    private static float ScreenHeight => MathF.Max(1080 / GameLoop.Current.Interface.UserScale, Screen.Narrowest / GameLoop.Current.Cameras.Aspect);

    public SceneObject? target { get => field.Live(); set; }
    public Vector3 offset { get; set; }

    /// <summary>
    /// For what is to be read: it is not cut off at the edge, steps aside from what always lies there, and leaves the players' faces free. While the thing is
    /// not in the picture, the widget is not either. Its pivot has to be the middle of its lower edge.
    /// </summary>
    public bool StaysInPicture { get; init; }

    /// <summary>While the thing is not in the picture, a widget that stays in it waits at the edge on that side.</summary>
    public bool WaitsAtEdge { get; set; }

    /// <summary>Where it waits; null while its place is in the picture.</summary>
    public At? Edge { get; private set; }

    /// <summary>It leaves the players' faces free, and does nothing else of what <see cref="StaysInPicture"/> does.</summary>
    public bool SparesFaces { get; init; }

    /// <summary>It fades where it would stick out from under what always lies at the edge.</summary>
    public bool FadesUnderPanels { get; init; }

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
            uiGraphic.Active = !(optimizeVisibilityIn3D && Vector3.Dot(viewer.Forward, way) < BehindViewer)
                && !(optimizeVisibilityInDistance3D && way.Length() > distanceToHide);
        }
        if (StaysInPicture)
            KeepInPicture(followed.Position);
        else if (SparesFaces)
            SpareFaces();
        if (FadesUnderPanels)
            FadeUnderPanels();
    }

    private void FadeUnderPanels()
    {
        const float perSecond = 8;
        bool isCovered = false;
        foreach (var screen in GameLoop.Current.Interface.Layer(UIKit.HudOrder))
            isCovered = isCovered || Meets(screen.Rect) && IsUnder(screen);      // most of them are not in the picture at all
        widget.Alpha = Math.Clamp(widget.Alpha + (isCovered ? -perSecond : perSecond) * Clock.RealDelta, 0, 1);
    }

    private bool IsUnder(Widget part)
    {
        if (!part.Active || part.Alpha <= 0)
            return false;
        if (part.Skin != null || part is Label or Picture)
            return Meets(part.Rect);
        foreach (var child in part.Children)
            if (IsUnder(child))
                return true;
        return false;
    }

    private bool Meets(Rect place) =>
        MathF.Abs(widget.Pos.X - place.Center.X) < (widget.Rect.W + place.W) / 2 && widget.Pos.Y > place.Y && widget.Pos.Y - widget.Rect.H < place.Bottom;

    private void KeepInPicture(Vector3 place)
    {
        const float margin = 16;
        var game = GameLoop.Current;
        float height = ScreenHeight, width = height * game.Cameras.Aspect, half = widget.Rect.W / 2 + margin;
        bool isOutside = widget.Pos.X < 0 || widget.Pos.X > width || widget.Pos.Y < 0 || widget.Pos.Y > height;
        Edge = null;
        if (isOutside && !WaitsAtEdge)
        {
            widget.Pos = _nowhere;      // or a strip of it would hang in at the edge
            return;
        }
        if (isOutside)
            widget.Pos = GoToEdge(place, new(width, height));
        SpareFaces();
        widget.Pos = new(
            Math.Clamp(widget.Pos.X, half, MathF.Max(half, width - half)),
            Math.Clamp(widget.Pos.Y, widget.Rect.H + margin, MathF.Max(widget.Rect.H + margin, height - margin)));
        foreach (var screen in game.Interface.Layer(UIKit.HudOrder))
            StepAside(screen);
        if (TavroUIInstructionDisplay.core is { } cards)      // they are read once, as the words are
            StepAside(cards.Root);
    }

    /// <summary>From the middle of the picture towards a place on the ground, which may lie behind the camera.</summary>
    private Vector2 GoToEdge(Vector3 place, Vector2 picture)
    {
        var view = GameLoop.Current.Cameras.Main;
        Vector3 way = (place - view.Target) with { Y = 0 }, ahead = Vector3.Normalize(view.Direction with { Y = 0 }), right = new(-ahead.Z, 0, ahead.X);
        var side = new Vector2(Vector3.Dot(way, right), Vector3.Dot(way, ahead) * view.Direction.Y);      // seen from above, the way up is shorter
        float across = picture.X / 2 / MathF.Max(MathF.Abs(side.X), 0.01f), down = picture.Y / 2 / MathF.Max(MathF.Abs(side.Y), 0.01f);
        Edge = across < down ? side.X < 0 ? At.Left : At.Right : side.Y < 0 ? At.Top : At.Bottom;
        return picture / 2 + side * MathF.Min(across, down);
    }

    /// <summary>Words over one head do not lie on the face of another player: they glide to his left or right.</summary>
    private void SpareFaces()
    {
        const float face = 62, quick = 8, undecided = 24;
        float half = widget.Rect.W / 2 + face, goal = 0;
        foreach (var player in TavroPlayerController.core?.players ?? [])
            if (player.character is { IsHidden: false } avatar && avatar.Object != target)
            {
                var way = OnScreen(avatar.Object.Position + new Vector3(0, FaceHeight, 0)) - widget.Pos;
                if (MathF.Abs(way.X) < half && way.Y > -widget.Rect.H - face && way.Y < face)
                    goal = way.X + (MathF.Abs(way.X) < undecided && _aside != 0 ? MathF.CopySign(half, _aside) : MathF.CopySign(half, -way.X));
            }
        _aside = float.Lerp(_aside, goal, MathF.Min(1, quick * Clock.RealDelta));
        widget.Pos += new Vector2(_aside, 0);
    }

    /// <summary>Beside each panel that always lies there, or below one that is too wide for that.</summary>
    private void StepAside(Widget part)
    {
        const float gap = 12;
        if (!part.Active || part.Alpha <= 0)
            return;
        if (part.Skin == null && part is not Bar)
        {
            foreach (var child in part.Children)
                StepAside(child);
            return;
        }
        var (panel, half) = (part.Rect, widget.Rect.W / 2 + gap);
        float top = widget.Pos.Y - widget.Rect.H - gap;
        if (widget.Pos.X + half <= panel.X || widget.Pos.X - half >= panel.Right || top >= panel.Bottom || widget.Pos.Y + gap <= panel.Y)
            return;
        bool isRight = panel.X + panel.W / 2 > ScreenHeight * GameLoop.Current.Cameras.Aspect / 2, isBelow = panel.Y + panel.H / 2 > ScreenHeight / 2;
        float across = isRight ? panel.X - half - widget.Pos.X : panel.Right + half - widget.Pos.X;
        float down = isBelow ? panel.Y - gap - widget.Pos.Y : panel.Bottom - top;
        // Rather aside: below, it would lie on what it belongs to.
        widget.Pos += MathF.Abs(across) < 3 * MathF.Abs(down) ? new(across, 0) : new(0, down);
    }

    /// <summary>
    /// A place of the world in the units of a screen; outside of it for what lies behind the camera, or so far away that the picture shows something else.
    /// </summary>
    public static Vector2 OnScreen(Vector3 place)
    {
        var game = GameLoop.Current;
        float height = ScreenHeight, width = height * game.Cameras.Aspect;
        var seen = Vector4.Transform(new Vector4(place, 1), game.Cameras.Main.Matrix(game.Cameras.Aspect));
        return seen.W is <= 0 or > TavroTransparentObjectCaster.Farthest
            ? _nowhere
            : new((seen.X / seen.W * 0.5f + 0.5f) * width, (0.5f - seen.Y / seen.W * 0.5f) * height);
    }
}
