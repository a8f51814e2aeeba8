using System.Numerics;

namespace Tavro.Game;

/// <summary>A place to sleep.</summary>
public sealed class TavroInteractableSpawnedObjectBed : TavroInteractableObject
{
    /// <summary>Where one climbs in, and where one's feet lie, seen from the bed.</summary>
    public Vector3 sleepEdge { get; init; } = new(1, 0, 0.2f);
    public Vector3 sleepPlace { get; init; } = new(0, 0.2f, 0.93f);

    /// <summary>The first player says when the day is over.</summary>
    public override IEnumerable<TavroIslandObjectUIKeyAction> GetActions(TavroPlayer player) =>
        [new("Sleep", LieDown) { IsForFirst = true }, .. ReadNote(key: 1)];

    /// <summary>Nobody is sent to bed out of a shop. The story may have a night of its own for it.</summary>
    private void LieDown(TavroPlayer player)
    {
        if (TavroPlayerController.core is { PlayerHasActiveMenu: true })
            player.Warn("Notification/WaitForPartner");
        else if (!TavroIslandGameEvents.Play(Object.Name, player))
            TavroMainController.core?.PlayerShowSleepConfirmation(this);
    }
}
