using Tavro.Engine;

namespace Tavro.Game;

/// <summary>A chest with an inventory. Chests of one id share what is in them.</summary>
public sealed class TavroInteractableObjectChestInventory : TavroInteractableObject
{
    private const float LidTime = 0.35f;

    /// <summary>Empty: it has an inventory of its own.</summary>
    public string sharedInventoryId { get; init; } = "";

    public string InventoryId => sharedInventoryId.Length > 0 ? sharedInventoryId : $"ChestInventory_{interactableObjectSaveData!.saveId}";

    /// <summary>Whether it sells over night what is put in.</summary>
    public bool IsSellingBox { get; init; }

    /// <summary>What lies in it when it is opened for the first time: item ids with their quantities.</summary>
    public (string Item, int Quantity)[] initialItems { get; init; } = [];

    public Leaf? Lid { get; init; }

    /// <summary>A story holds it shut.</summary>
    public bool IsLocked { get; set; }

    public override IEnumerable<TavroObjectAction> GetActions(TavroPlayer player)
    {
        if (interactedPlayer == null)
            yield return new(IsSellingBox ? "Sell" : "Open", Open);
    }

    private void Open(TavroPlayer player)
    {
        if (IsLocked)
        {
            Tremble();
            TavroMainController.core?.RequestGlobalNotification(TavroGameplayResources.notif_exclamationRedSprite, GameLoop.Current.Terms.Translate("Notification/ChestIsLocked"), TavroAudioResources.ui_invalidCue);
            return;
        }
        if (!Occupy(player))
            return;
        Fill(player);
        Lid?.Move(open: true, withAnimation: true);
        GameLoop.Current.Sound.Play(TavroAudioResources.openChestCue, Object.Position);
        player.character?.LookToTarget(Object.Position);
        Routine.After(Lid == null ? 0 : LidTime, () => player.SetActivePlayerMenu<TavroMenuChestInventory>(menu => menu.Chest = this), this);
    }

    /// <summary>The first time somebody looks into it. What belongs into no chest goes to him at once.</summary>
    private void Fill(TavroPlayer player)
    {
        var save = TavroUserData.GetSelectedPlayerData()!;
        if (save.GetInventoryData(InventoryId) != null)
            return;
        int slots = interactableSOData?.availableSlots ?? 15;
        save.AddInventoryData(InventoryId, Math.Max(slots, SOGameConfig.core.MAX_INVENTORY_CHEST_SLOTS), slots);
        foreach (var (id, quantity) in initialItems)
        {
            var item = SOGameDatabase.core.GetItemData(id)!;
            if (item.GetInventoryID(InventoryId) == InventoryId)
                save.GetNewItemData(InventoryId, item, quantity);
            else
                TavroMainController.core?.AddItem(player, item, quantity);
        }
    }

    /// <summary>The menu was closed.</summary>
    public void Close()
    {
        Lid?.Move(open: false, withAnimation: true);
        GameLoop.Current.Sound.Play(TavroAudioResources.closeChestCue, Object.Position);
        interactedPlayer = null;
    }
}
