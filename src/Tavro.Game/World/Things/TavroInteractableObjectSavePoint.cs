/*
 * Offers one action, for the first player, which occupies the object, turns his character to it
 * and raises SavesAsked with a callback that clears interactedPlayer again.
 */
namespace Tavro.Game;

/// <summary>Writes the game down. Only the first player holds the pen.</summary>
public sealed class TavroInteractableObjectSavePoint : TavroInteractableObject
{
    public override IEnumerable<TavroIslandObjectUIKeyAction> GetActions(TavroPlayer player) => [new("SavePointInteract", Open) { IsForFirst = true }];

    private void Open(TavroPlayer player)
    {
        // Occupy is tried last, so a refusal by the other tests claims nothing.
        if (TavroPlayerController.core is { PlayerHasActiveMenu: true } || TavroGameState.IsAsking || !Occupy(player))
        {
            player.Warn("Notification/WaitForPartner");
            return;
        }
        player.character?.LookToTarget(Object.Position);
        player.SavesAsked.Raise(() => interactedPlayer = null);
    }
}
