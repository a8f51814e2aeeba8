/*
 * Hands Chest to the panel before the page is shown; Chest must be set before opening and kept
 * until closing, which closes it too.
 */
namespace Tavro.Game;

/// <summary>A chest beside the bag.</summary>
public class TavroMenuChestInventory : TavroMenuWithTab
{
    public TavroInteractableObjectChestInventory? Chest { get; set; }

    protected virtual TavroPanelChestInventory Panel { get; } = new();

    protected override void Opened()
    {
        Panel.Chest = Chest!;
        Show(Chest!.Title, Panel);
        base.Opened();
    }

    protected override void Closed()
    {
        base.Closed();
        Chest!.Close();
    }
}
