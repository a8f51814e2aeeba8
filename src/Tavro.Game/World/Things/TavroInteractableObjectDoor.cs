using Tavro.Engine;
using Tavro.Engine.Physics;

namespace Tavro.Game;

/// <summary>A door with a leaf. Behind it there may be a way to somewhere else, which opens with it.</summary>
public sealed class TavroInteractableObjectDoor : TavroInteractableObjectLocked
{
    /// <summary>Blocks the doorway while it is closed.</summary>
    public Hull? midCollider { get; init; }

    /// <summary>Once opened it stays so.</summary>
    public bool lockWhenActivate { get; init; }
    public TavroIslandTeleporter? activatedPortal { get; init; }

    protected override void Switched(bool withAnimation)
    {
        Leaf?.Move(IsActive, withAnimation);
        if (midCollider != null)
            midCollider.Enabled = !IsActive;
        if (withAnimation)
            GameLoop.Current.Sound.Play(IsActive ? TavroAudioResources.openDoorCue : TavroAudioResources.closeDoorCue, Object.Position);
        if (IsActive && lockWhenActivate && !IsLocked)
            SetLocked(true);
        Routine.After(withAnimation ? Leaf?.TimeTo(IsActive) ?? 0 : 0, MoveComplete, this);
    }

    private void MoveComplete()
    {
        interactedPlayer = null;
        if (IsActive)
            activatedPortal?.EnablePortal();
        else
            activatedPortal?.DisablePortal();
    }
}
