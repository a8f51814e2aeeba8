using Tavro.Engine;

namespace Tavro.Game;

/// <summary>A chest with an inventory. Chests of one id share what is in them.</summary>
public class TavroInteractableObjectChestInventory : TavroInteractableObject
{
    private const float LidTime = 0.35f;

    private bool _isGiven;

    /// <summary>Empty: it has an inventory of its own.</summary>
    [NamesNothing] public string sharedInventoryId { get; init; } = "";

    public string InventoryId => sharedInventoryId.Length > 0 ? sharedInventoryId : $"ChestInventory_{interactableObjectSaveData!.saveId}";

    /// <summary>What its side of the menu is called, and what its prompt says.</summary>
    public virtual string Title => "Menu/Chest";
    protected virtual string Prompt => "Open";

    /// <summary>The term of what one should know before one puts something in; empty for nothing.</summary>
    public virtual string Warning => "";

    /// <summary>What lies in it when it is opened for the first time, whoever has shared it before: item ids with their quantities.</summary>
    [Names<SOItemData>] public (string Item, int Quantity)[] initialItems { get; init; } = [];

    /// <summary>How much room it has; -1 is as much as others of its kind.</summary>
    public int availableSlot { get; init; } = -1;

    public Leaf? Lid { get; init; }

    /// <summary>A story holds it shut.</summary>
    public bool IsLocked { get; set; }

    public override bool HasIndicator => base.HasIndicator || interactableSOData is { lockedIcon.Length: > 0 };
    public override string IndicatorIcon => IsLocked ? interactableSOData?.lockedIcon ?? "" : base.IndicatorIcon;
    public override string Param => initialItems.Length == 0 ? "" : _isGiven ? Yes : No;

    protected override void Restore(string[] parameters) =>
        _isGiven = initialItems.Length == 0 || Field(parameters, 0) switch
        {
            Yes => true, No => false,
            _ => Save.Items.GetInventoryData(InventoryId) != null,
        };

    public override IEnumerable<TavroIslandObjectUIKeyAction> GetActions(TavroPlayer player)
    {
        yield return new(Prompt, Open) { TakenBy = interactedPlayer };
        if (interactedPlayer != null)
            yield break;
        foreach (var note in ReadNote(key: 1))
            yield return note;
        if (CanBeTakenDown)
            yield return TakeDownAction;
    }

    /// <summary>Only an empty one: what is in it would have nowhere to go.</summary>
    protected override void TakeDown(TavroPlayer player)
    {
        var inventories = Save.Items.allInventorySaveData;
        var inventory = inventories.Find(inventory => inventory.inventoryID == InventoryId);
        if (interactedPlayer != null || inventory != null && Array.Exists(inventory.inventorySaveData, record => record != null))
        {
            Tremble();
            player.Warn("Notification/ChestIsNotEmpty");
            return;
        }
        if (inventory != null)
            inventories.Remove(inventory);
        base.TakeDown(player);
    }

    private void Open(TavroPlayer player)
    {
        if (IsLocked)
        {
            Tremble();
            TavroMainController.core?.RequestGlobalNotification(
                TavroGameplayResources.notif_exclamationRedSprite,
                GameLoop.Current.Terms.Translate("Notification/ChestIsLocked"), TavroAudioResources.ui_invalidCue);
            return;
        }
        if (!Occupy(player))
            return;
        Fill(player);
        Lid?.Move(open: true, withAnimation: true);
        GameLoop.Current.Sound.Play(TavroAudioResources.openChestCue, Object.Position);
        player.character?.LookToTarget(Object.Position);
        Routine.After(Lid == null ? 0 : LidTime, () => Show(player), this);
    }

    /// <summary>While the lid went up he may have fallen, opened his bag, or a story begun: then it falls shut again.</summary>
    private void Show(TavroPlayer player)
    {
        if (player.character is null or { curState: TGC.UnitState.Death } || player.HasActiveMenu || TavroGameData.IsEventPlaying())
            Close();
        else
            player.SetActivePlayerMenu(Menu, this);
    }

    protected virtual TavroPlayerMenuResourcesRef.MenuName Menu => TavroPlayerMenuResourcesRef.MenuName.PlayerMenu_chestInventory;

    /// <summary>The first time somebody looks into it. What belongs into no chest goes to him at once.</summary>
    private void Fill(TavroPlayer player)
    {
        int slots = availableSlot >= 0 ? availableSlot : interactableSOData?.availableSlots ?? 15;
        if (Save.Items.GetInventoryData(InventoryId) == null)
            Save.Items.AddInventoryData(InventoryId, Math.Max(slots, SOGameConfig.core.MAX_INVENTORY_CHEST_SLOTS), slots);
        if (_isGiven)
            return;
        _isGiven = true;
        SaveParam();
        // A tool for each of two players: whoever found none could fell no tree until he had bought an axe.
        foreach (var (item, quantity) in SOGameDatabase.core.GetItems(initialItems))
            for (int owner = 0; owner < TavroMainController.Owners(player, item).Count; owner++)
                if (item.GetInventoryID(InventoryId) == InventoryId && !Save.Items.IsInventoryFull(InventoryId, item, quantity))
                    Save.Items.GetNewItemData(InventoryId, item, quantity);
                else
                    TavroMainController.core?.AddItem(player, item, quantity);
    }

    /// <summary>Called when the menu of the chest was closed.</summary>
    public void Close()
    {
        Lid?.Move(open: false, withAnimation: true);
        GameLoop.Current.Sound.Play(TavroAudioResources.closeChestCue, Object.Position);
        interactedPlayer = null;
    }
}
