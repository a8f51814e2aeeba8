namespace Tavro.Game;

/// <summary>A counter, a bench, a stove, a library: a page for each kind of things.</summary>
public sealed class TavroMenuShop : TavroMenuPages
{
    public SOShopData shopSOData { get; set; } = null!;

    protected override void Opened()
    {
        var shopping = new TavroShopping(player, shopSOData);
        var tabs = shopSOData.shopItemData;
        if (tabs is [var only])
            Show(shopSOData.shopLocalizeName, new TavroPanelShop(shopSOData, shopping, only, only.category!.localizeName));
        else
            Show(0, [.. tabs.Select(tab => (tab.category!.localizeName, tab.category.icon, (MenuPage)new TavroPanelShop(shopSOData, shopping, tab, shopSOData.shopLocalizeName)))]);
        base.Opened();
    }
}
