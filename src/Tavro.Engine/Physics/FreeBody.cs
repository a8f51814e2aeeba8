/*
 * Ties a scene object to an ItemBody ball that the physics world moves. OnWake builds the ball, so
 * the forwarding properties and Throw work only after it. While the ball is awake, OnUpdate copies
 * its position to the object; OnMoved goes the other way.
 */
using System.Numerics;

namespace Tavro.Engine.Physics;

/// <summary>Lets its object fly, bounce and come to rest like a ball.</summary>
public sealed class FreeBody(float radius) : Component
{
    private ItemBody _body = null!;

    public Collider Body => _body.Body;
    public Vector3 Velocity { get => _body.Velocity; set => _body.Velocity = value; }
    public float Drag { get => _body.Drag; set => _body.Drag = value; }
    public float Bounce { get => _body.Bounce; set => _body.Bounce = value; }
    public bool IsResting => _body.IsResting;

    /// <summary>Sends it off anew.</summary>
    public void Throw(Vector3 velocity)
    {
        _body.Velocity = velocity;
        // A new velocity alone would not end a rest, as a resting ball's Step returns at once.
        _body.Wake();
    }

    protected override void OnWake()
    {
        _body = new ItemBody(GameLoop.Current.Physics, Object.Position, radius);
        _body.Body.Owner = Object;
        Touch.Listen(Object, _body.Body);
    }

    protected override void OnEnable()
    {
        _body.Body.Layer = Object.Layer;
        _body.Body.Position = Object.Position;
        _body.Wake();
        _body.Join();
    }

    protected override void OnUpdate()
    {
        if (!_body.IsResting)
            Object.Position = _body.Body.Position;
    }

    protected override void OnMoved() => _body.Body.Position = Object.Position;

    protected override void OnDisable() => _body.Leave();
}
