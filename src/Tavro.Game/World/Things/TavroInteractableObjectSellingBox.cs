namespace Tavro.Game;

/// <summary>What lies in it in the morning has been sold.</summary>
public sealed class TavroInteractableObjectSellingBox : TavroInteractableObjectChestInventory
{
    public override string Title => "Menu/SellingBox";

    protected override TavroPlayerMenuResourcesRef.MenuName Menu => TavroPlayerMenuResourcesRef.MenuName.PlayerMenu_sellingBox;

    /// <summary>What players will get for all that is in it.</summary>
    public int SaleValue => Save.Items
        .GetInventoryData(InventoryId)?.inventorySaveData.Sum(static record => record?.itemSOData is { } item ? record.quantity * item.SellValue : 0) ?? 0;
}
