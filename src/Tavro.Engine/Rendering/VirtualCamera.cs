using System.Numerics;

namespace Tavro.Engine.Rendering;

/// <summary>A way to look at the scene: it follows its targets softly, keeps within its bounds and can shake.</summary>
public sealed partial class VirtualCamera : Component
{
    private readonly List<SceneObject> _targets = [];
    private Vector3 _focus;
    private bool _hasFocus;
    private float _distance;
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

    /// <summary>Seconds to catch up along each axis; 0 is at once. How far away it stands follows as fast as along the last one.</summary>
    public Vector3 Damping { get; set; } = new(0.25f, 0.4f, 0.25f);

    /// <summary>The focus stays within this box of the level.</summary>
    public (Vector2 Min, Vector2 Max)? Bounds { get; set; }

    /// <summary>Several targets are all kept in the picture: it moves back by this for each metre between them.</summary>
    public float WidenBy { get; set; } = 0.7f;

    /// <summary>
    /// What the interface covers along the upper, the lower and the left edge, as parts of the picture: no target is left behind it, or beside the picture.
    /// </summary>
    public (float Above, float Below, float Left) Covered { get; init; }

    /// <summary>Where it covers more of a side than that. Only several targets far apart come so near to a corner.</summary>
    public CoveredCorner[] Corners { get; init; } = [];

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
        _distance = _hasFocus ? Glide(_distance, distance, Damping.Z) : distance;
        _hasFocus = true;
        View = LookAt(_focus + ShakeNow(), _distance);
    }

    private View LookAt(Vector3 focus, float distance) => View.Above(focus, distance, Pitch, Yaw) with { FieldOfView = FieldOfView };

    /// <summary>Where its targets are; always the same for one that has none.</summary>
    internal Vector3 Followed => _targets.Count > 0 ? FindGoal().Middle : default;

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
