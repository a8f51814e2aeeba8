using System.Numerics;

namespace Tavro.Engine.Physics;

/// <summary>For components that want to hear of contacts on their own object.</summary>
public interface IContactListener
{
    void OnEntered(Collider own, Collider other);
    void OnLeft(Collider own, Collider other);
}

/// <summary>Gives its object a shape that others can touch; an object may have several. Layer and tag are those of the object.</summary>
public sealed class Hull(Collider collider) : Component
{
    public Collider Collider => collider;

    /// <param name="middle">In the space of its object.</param>
    /// <param name="isTrigger">It stops nobody, and only tells its object who comes and goes.</param>
    public static Hull Box(Vector3 size, Vector3 middle = default, bool isTrigger = false)
    {
        var box = Collider.Box(size);
        box.Center = middle;
        box.IsTrigger = isTrigger;
        return new(box);
    }

    /// <summary>A box that stands on the ground where its object does.</summary>
    public static Hull StandingBox(Vector3 size, bool isTrigger = false) => Box(size, new(0, size.Y / 2, 0), isTrigger);

    protected override void OnWake()
    {
        collider.Owner = Object;
        Touch.Listen(Object, collider);
    }

    protected override void OnEnable()
    {
        Place();
        GameLoop.Current.Physics.Add(collider);
    }

    protected override void OnMoved() => Place();

    protected override void OnDisable() => GameLoop.Current.Physics.Remove(collider);

    private void Place()
    {
        collider.Layer = Object.Layer;
        collider.SetPose(Object.Position, Object.Rotation, Object.Scale);
    }
}

internal static class Touch
{
    /// <summary>Passes what a collider meets on to the components of its object.</summary>
    public static void Listen(SceneObject item, Collider collider)
    {
        // By number: whoever hears of it may add a component.
        collider.Entered += (own, other) =>
        {
            for (int i = 0; i < item.Components.Count; i++)
                (item.Components[i] as IContactListener)?.OnEntered(own, other);
        };
        collider.Left += (own, other) =>
        {
            for (int i = 0; i < item.Components.Count; i++)
                (item.Components[i] as IContactListener)?.OnLeft(own, other);
        };
    }
}
