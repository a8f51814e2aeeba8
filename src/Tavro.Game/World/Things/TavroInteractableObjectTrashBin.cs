namespace Tavro.Game;

/// <summary>What lies in it in the morning is gone for good. What nobody may drop stays.</summary>
public sealed class TavroInteractableObjectTrashBin : TavroInteractableObjectChestInventory
{
    public override string Title => interactableSOData!.itemData!.NameTerm;
    protected override string Prompt => "Check";
    public override string Warning => "Menu/GoneInTheMorning";

    protected override void PassDay(bool isRaining)
    {
        if (interactedPlayer != null)
            return;      // somebody still looks for something
        foreach (var record in Save.Items.GetInventoryData(InventoryId)?.inventorySaveData.ToArray() ?? [])
            if (record?.itemSOData is { canBeDropped: true })
                Save.Items.RemoveItem(InventoryId, record.id);
    }
}
