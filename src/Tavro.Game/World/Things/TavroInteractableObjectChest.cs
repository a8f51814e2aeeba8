using System.Numerics;
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>A treasure chest. It is opened once, and stays open.</summary>
public sealed class TavroInteractableObjectChest : TavroInteractableObjectLocked
{
    private const float ShownAfter = 1;

    /// <summary>Item ids with their quantities.</summary>
    [Names<SOItemData>] public required (string Item, int Quantity)[] loots { get; init; }

    private IEnumerable<(SOItemData Item, int Quantity)> Loots => SOGameDatabase.core.GetItems(loots);

    protected override bool HasRoom(TavroPlayer player) =>
        Save.Items.CheckIfAllFitsAndShowNotification(player.SaveID, [.. Loots]);

    protected override void Switched(bool withAnimation)
    {
        Leaf?.Move(IsActive, withAnimation);
        if (!IsActive)
            return;
        if (!IsLocked)
            SetLocked(true);
        if (interactedPlayer is not { } player)
            return;
        // It is theirs as soon as it is open; what one sees comes after.
        TavroAudioResources.Play(TavroAudioResources.openChestCue);
        foreach (var (item, count) in Loots)
            TavroMainController.core?.AddItem(player, item, count, showNotification: false);
        Routine.After(ShownAfter, () => Show(player), this);
    }

    private void Show(TavroPlayer player)
    {
        interactedPlayer = null;
        TavroVFXResources.Play("sparkle", Object.Position + Vector3.UnitY * 0.7f, TavroAudioResources.getRareItemCue);
        foreach (var (item, count) in Loots)
            TavroMainController.core?.ShowAddedItem(player, item, count);
    }
}
