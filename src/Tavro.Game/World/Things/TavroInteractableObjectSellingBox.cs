namespace Tavro.Game;

/// <summary>What lies in it in the morning has been sold.</summary>
public sealed class TavroInteractableObjectSellingBox : TavroInteractableObjectChestInventory
{
    public override string Title => "Menu/SellingBox";
    protected override string Prompt => "Sell";
}
