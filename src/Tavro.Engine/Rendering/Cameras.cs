using System.Numerics;

namespace Tavro.Engine.Rendering;

/// <summary>Looks through the virtual camera with the highest priority that is on; of equal ones the one switched on last. A change is blended.</summary>
public sealed class Cameras
{
    /// <summary>Whoever goes farther at once has not walked.</summary>
    private const float LongestStep = 1;

    private readonly List<VirtualCamera> _on = [];
    private View _before, _now, _blendFrom;
    private VirtualCamera? _live;
    private float _blended = 1, _blendTime;
    private Matrix4x4? _matrix;
    private Vector3 _followed;
    private Sight? _sight;

    /// <summary>Seconds for changes that name no time of their own.</summary>
    public float DefaultBlend { get; set; } = 1;

    public VirtualCamera? Live => _live.Live();

    /// <summary>Where the camera was at the end of the last step.</summary>
    public View Main => _now;

    /// <summary>Width by height of the window.</summary>
    public float Aspect
    {
        get;
        set
        {
            field = value;
            ForgetPicture();
        }
    } = 16 / 9f;

    /// <summary>Leads from the world into the picture of <see cref="Main"/>: worked out once for all that hangs over heads.</summary>
    public Matrix4x4 Matrix => _matrix ??= _now.Matrix(Aspect);

    /// <summary>Whether something there, or its shadow, may be in the picture. What only looks alive rests while it is not.</summary>
    public bool MaySee(Vector3 place)
    {
        const float radius = 4;
        if (_now.Position == _now.Target)
            return true;      // no camera has looked yet
        _sight ??= new(Matrix);
        return _sight.Value.Sees(place, radius);
    }

    /// <summary>Between the last two steps, for drawing.</summary>
    public View Drawn(float blend) => Vector3.DistanceSquared(_before.Target, _now.Target) > 16 ? _now : View.Mix(_before, _now, blend);

    /// <summary>What lies over a part of the picture for a while. Cameras that know what covers them keep somebody out from behind it.</summary>
    public Curtain Curtain { get; set; }

    /// <summary>Whom the same cameras show beside those whom they follow.</summary>
    public Guest Guest { get; set; }

    /// <summary>A way of the picture, its right and its lower edge, as a way over the ground.</summary>
    public Vector3 AlongPicture(Vector3 way) => Vector3.Transform(way, Quaternion.CreateFromAxisAngle(Vector3.UnitY, (Live?.Yaw ?? 0) * MathF.PI / 180));

    /// <summary>Shakes the camera that is shown.</summary>
    public void Shake(float strength, float seconds) => Live?.Shake(strength, seconds);

    /// <summary>The next change is a cut.</summary>
    public void Cut() => _live = null;

    internal void Add(VirtualCamera camera) => _on.Add(camera);
    internal void Remove(VirtualCamera camera) => _on.Remove(camera);

    internal void Step()
    {
        _before = _now;
        ForgetPicture();
        VirtualCamera? best = null;
        foreach (var camera in _on)
            if (best == null || camera.Priority >= best.Priority)
                best = camera;
        if (best == null)
            return;
        if (best != _live)
        {
            _blendTime = _live == null ? 0 : best.BlendTime ?? DefaultBlend;
            _blendFrom = _now;
            _followed = best.Followed;
            _live = best;
            _blended = _blendTime > 0 ? 0 : 1;
        }
        _blended = _blendTime > 0 ? MathF.Min(1, _blended + Clock.RealDelta / _blendTime) : 1;
        // The old picture goes along: else whoever walks on would leave it before the new one is there.
        var step = best.Followed - _followed;
        _followed = best.Followed;
        if (step.LengthSquared() < LongestStep * LongestStep)
            _blendFrom = _blendFrom.Moved(step);
        float eased = _blended * _blended * (3 - 2 * _blended);
        _now = _blended < 1 ? View.Mix(_blendFrom, best.View, eased) : best.View;
    }

    private void ForgetPicture()
    {
        _matrix = null;
        _sight = null;
    }
}

/// <summary>A part of the picture that is not to be seen, measured from its edges, and who has to be seen beside it; nobody while there is none.</summary>
public readonly record struct Curtain(SceneObject? Seen, float Above = 0, float Below = 0, float Left = 0, float Right = 0);

/// <summary>Somebody who is in the picture as far as there is room for him; nobody while there is none.</summary>
/// <param name="Girth">From his middle.</param>
/// <param name="Farthest">No camera goes farther back than this for his sake.</param>
public readonly record struct Guest(SceneObject? Seen, float Height = 0, float Girth = 0, float Farthest = 0);
