using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Lost until somebody brings it back. Then it stays.</summary>
public sealed class TavroInteractableObjectBridge : TavroInteractableObjectTrigger
{
    public required SceneObject brokenTF { get; init; }
    public required SceneObject fixedTF { get; init; }

    /// <summary>Monsters repair nothing, and nobody takes it down.</summary>
    protected override bool MaySwitch(TavroCharacter activator, bool on) => on && activator.isLocalPlayer;

    protected override void Switched(bool withAnimation)
    {
        (brokenTF.Active, fixedTF.Active) = (!IsActive, IsActive);
        if (IsActive && !IsLocked)
            SetLocked(true);
        if (IsActive && withAnimation)
            TavroVFXResources.Play("dust", Object.Position, TavroAudioResources.buildingDropCue);
    }
}
