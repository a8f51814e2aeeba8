namespace Tavro.Game;

/// <summary>A chest or a selling box, beside the bag.</summary>
public sealed class TavroMenuChestInventory : TavroMenuPages
{
    private readonly TavroPanelChestInventory _page = new();

    public TavroInteractableObjectChestInventory? Chest { get; set; }

    protected override void Opened()
    {
        _page.Chest = Chest!;
        Show(Chest!.Title, _page);
        base.Opened();
    }

    protected override void Closed()
    {
        base.Closed();
        Chest!.Close();
    }
}
