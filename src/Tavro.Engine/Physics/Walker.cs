using System.Numerics;

namespace Tavro.Engine.Physics;

/// <summary>Lets its object walk: it slides along walls, climbs steps and slopes, and is eased out of others. Writing the object's position
/// is a teleport and always holds.</summary>
/// <param name="girth">How wide it is for others, where that is more than it needs between walls.</param>
public sealed class Walker(float radius = 0.5f, float height = 2, float girth = 0) : Component
{
    private CharacterMover _mover = null!;

    /// <summary>What others touch. Switched off, nobody meets the unit, but it can still walk.</summary>
    public Collider Body => _mover.Body;

    /// <summary>Switched off, moves do nothing.</summary>
    public bool CanMove { get => _mover.Enabled; set => _mover.Enabled = value; }

    /// <summary>Whether the last move ended on the ground.</summary>
    public bool IsGrounded => _mover.IsGrounded;
    public float Radius => radius;
    public float Girth { get => _mover.Girth; set => _mover.Girth = value; }
    public float Height => height;
    public float SlopeLimit { get => _mover.SlopeLimit; set => _mover.SlopeLimit = value; }
    public float StepOffset { get => _mover.StepOffset; set => _mover.StepOffset = value; }

    /// <summary>How firmly it stands among others: 0 pushes and is never pushed.</summary>
    public float Weight { get => _mover.Weight; set => _mover.Weight = value; }

    /// <summary>How high it hovers over its feet: its body reaches up to there.</summary>
    public float Lift { get => _mover.Lift; set => _mover.Lift = value; }

    /// <summary>What is left of the way that others push it; without this, all of it.</summary>
    public Func<Vector3, Vector3>? Footing { get => _mover.Footing; set => _mover.Footing = value; }

    /// <summary>Several moves of a step add up.</summary>
    public void Move(Vector3 way)
    {
        _mover.Move(way);
        Follow();
    }

    /// <summary>Walks with a velocity a second; its height is ignored, falling is added.</summary>
    public void SimpleMove(Vector3 velocity)
    {
        _mover.SimpleMove(velocity);
        Follow();
    }

    /// <summary>Whoever only clips a corner, the post beside an open gate, is led round it; every other way stays as it is.</summary>
    public Vector3 RoundCorner(Vector3 way) => _mover.RoundCorner(way);

    protected override void OnWake()
    {
        _mover = new CharacterMover(GameLoop.Current.Physics, Object.Position, radius, height, girth) { Shifted = Follow };
        _mover.Body.Owner = Object;
        Touch.Listen(Object, _mover.Body);
    }

    protected override void OnEnable()
    {
        _mover.Body.Layer = Object.Layer;
        _mover.Position = Object.Position;
        _mover.Join();
    }

    protected override void OnMoved()
    {
        if (_mover.Position != Object.Position)
            _mover.Position = Object.Position;
    }

    protected override void OnDisable() => _mover.Leave();

    private void Follow() => Object.Position = _mover.Position;
}
