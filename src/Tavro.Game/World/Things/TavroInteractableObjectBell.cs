/*
 * Ringing switches a group of barriers off together. The prompt shows only while the bell is
 * inactive, and its action goes through Activate; Switched then sets the barriers to match the new
 * state.
 */
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Whoever rings it opens what was closed, wherever that is. It can be rung once.</summary>
public sealed class TavroInteractableObjectBell : TavroInteractableObjectTrigger
{
    public required IReadOnlyList<SceneObject> Barriers { get; init; }

    public TavroInteractableObjectBell() => (activateOnTriggerEnter, deactivateOnTriggerExit) = (false, false);

    public override IEnumerable<TavroIslandObjectUIKeyAction> GetActions(TavroPlayer player)
    {
        if (!IsActive)
            yield return new("Ring", ringer => Activate(ringer.character));
    }

    /// <summary>
    /// Switching off is refused for everyone, so a rung bell cannot be unrung this way.
    /// </summary>
    protected override bool MaySwitch(TavroCharacter activator, bool on) => on && activator.isLocalPlayer;

    protected override void Switched(bool withAnimation)
    {
        foreach (var barrier in Barriers)
            barrier.Active = !IsActive;
        // The barriers are already set by here, so a switch without animation opens the way
        // silently.
        if (!IsActive || !withAnimation)
            return;
        GameLoop.Current.Sound.Play(TavroAudioResources.getRareItemCue, Object.Position);
        TavroMainController.core?.RequestGlobalNotification(
            TavroGameplayResources.notif_exclamationYellowSprite, GameLoop.Current.Terms.Translate("Notification/BellOpens"));
    }
}
