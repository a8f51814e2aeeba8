using System.Numerics;

namespace Tavro.Engine.Rendering;

/// <summary>A way to look at the scene: it follows its targets softly, keeps within its bounds and can shake.</summary>
public sealed class VirtualCamera : Component
{
    private readonly List<SceneObject> _targets = [];
    private Vector3 _focus, _lean;
    private float _back;
    private bool _hasFocus;
    private float _shakeStrength, _shakeLeft, _shakeLasts, _shakeTime;

    public int Priority { get; set; }

    /// <summary>Seconds until it is fully shown; 0 cuts. Null leaves it to the director.</summary>
    public float? BlendTime { get; set; }

    public float Distance { get; set; } = 22;
    public float Pitch { get; set; } = 52;
    public float Yaw { get; set; }
    public float FieldOfView { get; set; } = 32;

    /// <summary>Above the ground on which the targets stand.</summary>
    public Vector3 Offset { get; set; } = new(0, 0.6f, 0);

    /// <summary>Seconds to catch up along each axis; 0 is at once.</summary>
    public Vector3 Damping { get; set; } = new(0.25f, 0.4f, 0.25f);

    /// <summary>The focus stays within this box of the level.</summary>
    public (Vector2 Min, Vector2 Max)? Bounds { get; set; }

    /// <summary>Several targets are all kept in the picture: it moves back by this for each metre between them.</summary>
    public float WidenBy { get; set; } = 0.7f;

    /// <summary>
    /// What the interface covers along the upper, the lower and the left edge, as parts of the picture: no target is left behind it, or beside the picture.
    /// </summary>
    public (float Above, float Below, float Left) Covered { get; init; }

    /// <summary>Multiplies every shake: the players' own setting.</summary>
    public static float ShakeScale { get; set; } = 1;

    public View View { get; private set; }

    public void Follow(params ReadOnlySpan<SceneObject> targets)
    {
        _targets.Clear();
        foreach (var target in targets)
            _targets.Add(target);
    }

    /// <summary>Stands over its targets at once, without gliding there.</summary>
    public void Snap()
    {
        _hasFocus = false;
        OnLateUpdate();
    }

    public void Shake(float strength, float seconds)
    {
        _shakeStrength = MathF.Max(strength, _shakeLeft > 0 ? _shakeStrength : 0);
        _shakeLeft = _shakeLasts = MathF.Max(seconds, _shakeLeft);
    }

    /// <summary>How much of a shake there still is: all for its first half, then less and less.</summary>
    public static float DampShake(float left, float lasts) => Math.Clamp(2 * left / lasts, 0, 1);

    /// <summary>After followers and before the cameras are compared.</summary>
    protected internal override int Order => 1000;

    protected override void OnEnable() => GameLoop.Current.Cameras.Add(this);
    protected override void OnDisable() => GameLoop.Current.Cameras.Remove(this);

    protected override void OnLateUpdate()
    {
        var (goal, spread) = FindGoal();
        float distance = Distance + spread * WidenBy;
        if (Bounds is { } bounds)
            goal = new(Math.Clamp(goal.X, bounds.Min.X, bounds.Max.X), goal.Y, Math.Clamp(goal.Z, bounds.Min.Y, bounds.Max.Y));
        if (Covered != default)
        {
            Uncover(ref goal, ref distance, default);
            LeanTowardsGuest(ref goal, ref distance);
        }
        _focus = _hasFocus ? new(Glide(_focus.X, goal.X, Damping.X), Glide(_focus.Y, goal.Y, Damping.Y), Glide(_focus.Z, goal.Z, Damping.Z)) : goal;
        _hasFocus = true;
        View = LookAt(_focus + ShakeNow(), distance);
    }

    private View LookAt(Vector3 focus, float distance) => View.Above(focus, distance, Pitch, Yaw) with { FieldOfView = FieldOfView };

    /// <summary>Where it would have to go too far back for him it only does a part of it: then he stands at the edge.</summary>
    private void LeanTowardsGuest(ref Vector3 goal, ref float distance)
    {
        const float glide = 0.7f;
        var guest = GameLoop.Current.Cameras.Guest;
        var lean = Vector3.Zero;
        float back = 0;
        if (guest.Seen.IsLive())
        {
            var (wide, far) = (goal, distance);
            Uncover(ref wide, ref far, guest);
            float part = far <= guest.Farthest ? 1 : MathF.Max(0, (guest.Farthest - distance) / (far - distance));
            (lean, back) = ((wide - goal) * part, (far - distance) * part);
        }
        _lean = _hasFocus ? new(Glide(_lean.X, lean.X, glide), Glide(_lean.Y, lean.Y, glide), Glide(_lean.Z, lean.Z, glide)) : lean;
        _back = _hasFocus ? Glide(_back, back, glide) : back;
        goal += _lean;
        distance += _back;
    }

    /// <summary>Goes as far back and aside as it takes until all targets, from head to foot, are in the free part of the picture.</summary>
    private void Uncover(ref Vector3 goal, ref float distance, in Guest guest)
    {
        const int tries = 4;
        const float head = 1.9f, edge = 0.04f;
        var cameras = GameLoop.Current.Cameras;
        var curtain = cameras.Curtain.Seen is { } seen && _targets.Contains(seen) ? cameras.Curtain : default;
        float atTop = MathF.Max(Covered.Above, curtain.Above), atBottom = MathF.Max(Covered.Below, curtain.Below);
        float atLeft = MathF.Max(edge, MathF.Max(Covered.Left, curtain.Left)), atRight = MathF.Max(edge, curtain.Right);
        float aspect = cameras.Aspect;
        for (int i = 0; i < tries; i++)
        {
            var matrix = LookAt(goal, distance).Matrix(aspect);
            float top = 1, bottom = 0, left = 1, right = 0;
            foreach (var target in _targets)
                if (target.IsLive() && (curtain.Seen ?? target) == target)
                    Include(target.Position, new(0, head, 0));
            if (guest.Seen.IsLive() && curtain.Seen == null)
                foreach (float side in (ReadOnlySpan<float>)[-guest.Girth, guest.Girth])
                {
                    Include(guest.Seen.Position + new Vector3(side, 0, 0), new(0, guest.Height, 0));
                    Include(guest.Seen.Position + new Vector3(0, 0, side), new(0, guest.Height, 0));
                }
            float off = MathF.Min(0, top - atTop) + MathF.Max(0, bottom - 1 + atBottom);
            float aside = MathF.Min(0, left - atLeft) + MathF.Max(0, right - 1 + atRight);
            float tooLarge = MathF.Max((bottom - top) / (1 - atTop - atBottom), (right - left) / (1 - atLeft - atRight));
            if (top > bottom || off == 0 && aside == 0 && tooLarge <= 1)
                return;
            distance *= MathF.Max(1, tooLarge);
            var (sin, cos) = MathF.SinCos(Yaw * MathF.PI / 180);
            float height = 2 * distance * MathF.Tan(FieldOfView * MathF.PI / 360);
            goal += new Vector3(sin, 0, cos) * (off * height / MathF.Sin(Pitch * MathF.PI / 180)) + new Vector3(cos, 0, -sin) * (aside * height * aspect);

            void Include(Vector3 feet, Vector3 up)
            {
                if (!View.Project(feet + up, matrix, out var above) || !View.Project(feet, matrix, out var below))
                    return;
                top = MathF.Min(top, above.Y);
                bottom = MathF.Max(bottom, below.Y);
                left = MathF.Min(left, below.X);
                right = MathF.Max(right, below.X);
            }
        }
    }

    /// <summary>The middle of the living targets, and how far they are apart.</summary>
    private (Vector3 Middle, float Spread) FindGoal()
    {
        Vector3 min = new(float.MaxValue), max = new(float.MinValue);
        foreach (var target in _targets)
            if (target.IsLive())
                (min, max) = (Vector3.Min(min, target.Position), Vector3.Max(max, target.Position));
        if (min.X > max.X)
            return (_targets.Count == 0 ? Object.Position : _focus, 0);
        return ((min + max) / 2 + Offset, Vector3.Distance(min, max));
    }

    private static float Glide(float from, float to, float seconds) =>
        seconds <= 0 ? to : from + (to - from) * (1 - MathF.Exp(-Clock.Delta / seconds * 2));

    private Vector3 ShakeNow()
    {
        if (_shakeLeft <= 0)
            return default;
        _shakeLeft -= Clock.Delta;
        _shakeTime += Clock.Delta * 22;
        float strength = _shakeStrength * ShakeScale * DampShake(_shakeLeft, _shakeLasts);
        return new Vector3(Noise.Smooth(_shakeTime, 0) - 0.5f, Noise.Smooth(_shakeTime, 7) - 0.5f, Noise.Smooth(_shakeTime, 13) - 0.5f) * strength * 2;
    }
}
