namespace Tavro.Game;

/// <summary>A selling box beside the bag.</summary>
public sealed class TavroMenuSellingBox : TavroMenuChestInventory
{
    protected override TavroPanelChestInventory Panel { get; } = new TavroPanelSellingBox();
}
