using System.Numerics;

namespace Tavro.Engine.Rendering;

/// <summary>
/// Whatever hides its object shows it through a hole, which opens and closes like an eye. Models, groves and figures say with MayHide whether they
/// take part; by themselves all things do that are as tall as a person.
/// </summary>
public sealed class TavroTransparentObjectCaster : Component
{
    /// <summary>Whatever is so far from the eye is not what one looks at: the picture shows something else.</summary>
    public const float Farthest = 100;

    private const float LookEvery = 0.1f, OpensIn = 0.28f, ClosesIn = 0.5f, StaysOpen = 0.35f;

    /// <summary>What has to be seen of a person: head and chest. Whoever has fallen lies behind where he stood.</summary>
    private static readonly Vector3[] _standing = [new(0, 1.25f, 0), new(0, 0.7f, 0)], _fallen = [new(0, 0.25f, -1.1f), new(0, 0.25f, -0.5f)];

    private float _untilLook, _stays, _open;

    /// <summary>Somebody else who is to be seen, as long as there is anybody. Left out, it is the object itself.</summary>
    public Func<SceneObject?>? Other { get; init; }

    /// <summary>Whether he lies on the ground now, where other things hide him.</summary>
    public Func<bool>? HasFallen { get; init; }

    /// <summary>Who is to be seen now.</summary>
    public SceneObject? Shown { get => field.Live(); private set; }

    /// <summary>How far from the middle of its object the hole reaches, in metres.</summary>
    public float Reach { get; init; } = 2.1f;

    /// <summary>Where the middle of the hole is above its object.</summary>
    public float Height { get; init; } = 0.75f;

    /// <summary>0 is shut, 1 is open.</summary>
    public float Openness => _open * _open * (3 - 2 * _open);

    protected override void OnEnable() => GameLoop.Current.Scenery.SeenThrough.Add(this);

    protected override void OnDisable()
    {
        GameLoop.Current.Scenery.SeenThrough.Remove(this);
        _open = 0;
        _stays = 0;
    }

    protected override void OnLateUpdate()
    {
        _untilLook -= Clock.RealDelta;
        _stays -= Clock.RealDelta;
        if (_untilLook <= 0)
        {
            _untilLook = LookEvery;
            Shown = Other == null ? Object : Other();
            if (Shown is { } shown && IsHidden(shown))
                _stays = StaysOpen;      // between two trees it does not blink
        }
        _open = Math.Clamp(_open + Clock.RealDelta * (_stays > 0 ? 1 / OpensIn : -1 / ClosesIn), 0, 1);
    }

    private bool IsHidden(SceneObject shown)
    {
        var game = GameLoop.Current;
        var eye = game.Cameras.Main.Position;
        if (Vector3.DistanceSquared(eye, shown.Position) > Farthest * Farthest)
            return false;
        foreach (var part in HasFallen?.Invoke() == true ? _fallen : _standing)
            if (game.Scenery.IsHidden(shown, part, eye))
                return true;
        return false;
    }
}
