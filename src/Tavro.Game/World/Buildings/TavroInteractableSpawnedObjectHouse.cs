using Tavro.Engine.Physics;

namespace Tavro.Game;

/// <summary>A house whose door opens for whoever of the players comes to it, and closes behind the last.</summary>
public sealed class TavroInteractableSpawnedObjectHouse : TavroBehaviour, IContactListener
{
    private readonly HashSet<TavroCharacter> _near = [];

    public required Leaf door { get; init; }

    /// <summary>Where it leads. While that is shut there is no room inside: it opens for nobody, and whoever comes is told why.</summary>
    public required TavroIslandTeleporter way { get; init; }

    public void OpenDoor() => door.Move(open: true, withAnimation: true);
    public void CloseDoor() => door.Move(open: false, withAnimation: true);

    void IContactListener.OnEntered(Collider own, Collider other)
    {
        if (!own.IsTrigger || other.Owner?.Find<TavroCharacterPlayer>() is not { } character || !_near.Add(character))
            return;
        if (!way.IsOpen)
            character.player?.WarnOnce("Notification/ChestFull");
        else if (_near.Count == 1)
            OpenDoor();
    }

    void IContactListener.OnLeft(Collider own, Collider other)
    {
        if (own.IsTrigger && other.Owner?.Find<TavroCharacterPlayer>() is { } character && _near.Remove(character) && _near.Count == 0)
            CloseDoor();
    }
}
