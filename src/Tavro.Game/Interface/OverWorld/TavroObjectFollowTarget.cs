using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Rendering;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Keeps a widget over a thing of the world, after both have moved.</summary>
public class TavroObjectFollowTarget(Widget widget) : TavroBehaviour
{
    private const float BehindViewer = -0.2f;

    /// <summary>Beyond every edge.</summary>
    internal static readonly Vector2 Nowhere = new(-5000);

    /// <summary>The size of a screen in its own units: a tall window has more of them.</summary>
    internal static Vector2 ScreenSize
    {
        get
        {
            float aspect = GameLoop.Current.Cameras.Aspect, height = MathF.Max(1080 / GameLoop.Current.Interface.UserScale, Screen.Narrowest / aspect);
            return new(height * aspect, height);
        }
    }

    public SceneObject? target { get => field.Live(); set; }
    public Vector3 offset { get; set; }

    /// <summary>It glides there, the quicker the farther it is.</summary>
    public bool interpolate { get; init; }
    public float interpolateSpeed { get; init; } = 6;

    /// <summary>For whom it is shown: what is behind him or too far from him is hidden, if so wished.</summary>
    public SceneObject? mainTarget { get => field.Live(); set; }

    /// <summary>The part that is hidden.</summary>
    public Widget? uiGraphic { get; init; }
    public bool optimizeVisibilityIn3D { get; init; }

    /// <summary>Across and up; how far behind or before him it is does not count.</summary>
    public bool optimizeVisibilityInDistance2D { get; init; }
    public bool optimizeVisibilityInDistance3D { get; init; }
    public float distanceToHide { get; init; }

    /// <summary>From the camera, in metres. What lies beyond is no part of the picture.</summary>
    public float farthest { get; init; } = TavroTransparentObjectCaster.Farthest;

    /// <summary>Gives it something to follow, and puts it there at once.</summary>
    public void Init(SceneObject target, Vector3 offset)
    {
        this.target = target;
        this.offset = offset;
        UpdateToTargetPosition();
    }

    /// <summary>It does not glide this time.</summary>
    public void UpdateToTargetPosition()
    {
        if (target is { } followed)
            widget.Pos = OnScreen(followed.Position + offset, farthest);
    }

    protected override void OnLateUpdate()
    {
        if (!widget.Active || target is not { } followed)
            return;
        var place = OnScreen(followed.Position + offset, farthest);
        widget.Pos = interpolate ? Vector2.Lerp(widget.Pos, place, Math.Clamp(interpolateSpeed * Clock.Delta, 0, 1)) : place;
        if (mainTarget is { } viewer && uiGraphic != null)
        {
            var way = followed.Position - viewer.Position;
            uiGraphic.Active = !(optimizeVisibilityIn3D && Vector3.Dot(viewer.Forward, way) < BehindViewer)
                && !(optimizeVisibilityInDistance2D && new Vector2(way.X, way.Y).Length() > distanceToHide)
                && !(optimizeVisibilityInDistance3D && way.Length() > distanceToHide);
        }
        Settle(followed);
    }

    /// <summary>The widget has come to its place: here it may go on to a better one.</summary>
    protected virtual void Settle(SceneObject followed) { }

    /// <summary>
    /// A place of the world in the units of a screen; outside of it for what lies behind the camera, or so far away that the picture shows something else.
    /// </summary>
    public static Vector2 OnScreen(Vector3 place, float farthest = TavroTransparentObjectCaster.Farthest)
    {
        var seen = Vector4.Transform(new Vector4(place, 1), GameLoop.Current.Cameras.Matrix);
        return seen.W <= 0 || seen.W > farthest
            ? Nowhere
            : new Vector2(seen.X / seen.W * 0.5f + 0.5f, 0.5f - seen.Y / seen.W * 0.5f) * ScreenSize;
    }
}
