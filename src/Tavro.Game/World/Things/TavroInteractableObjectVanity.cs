namespace Tavro.Game;

/// <summary>A mirror in which players change what is seen of them. Both can look into it at once.</summary>
public sealed class TavroInteractableObjectVanity : TavroInteractableObject
{
    public override IEnumerable<TavroIslandObjectUIKeyAction> GetActions(TavroPlayer player) => [new("VanityInteract", Open), .. ReadNote(key: 1)];

    internal static void Open(TavroPlayer player)
    {
        if (player.character is not { } character)
            return;
        character.ChangeDirection(TGC.UnitDirection.Down);
        player.SetActivePlayerMenu(TavroPlayerMenuResourcesRef.MenuName.PlayerMenu_vanity);
    }
}
