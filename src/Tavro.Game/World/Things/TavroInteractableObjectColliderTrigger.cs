using Tavro.Engine.Physics;

namespace Tavro.Game;

/// <summary>Another volume of a trigger: whoever comes or goes here has come or gone there.</summary>
public sealed class TavroInteractableObjectColliderTrigger : TavroBehaviour, IContactListener
{
    public required TavroInteractableObjectTrigger intTrigger { get; init; }

    void IContactListener.OnEntered(Collider own, Collider other) => ((IContactListener)intTrigger).OnEntered(own, other);
    void IContactListener.OnLeft(Collider own, Collider other) => ((IContactListener)intTrigger).OnLeft(own, other);
}
