/*
 * Extends the chest page with a row below the chest that shows the sale value of the box, worked
 * out anew when the version of the items changes.
 */
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A selling box beside the bag, and what there will be for it in the morning.</summary>
public sealed class TavroPanelSellingBox : TavroPanelChestInventory
{
    private readonly Label _sale = UIKit.Bold("", 28);
    /// <summary>
    /// Starts at -1, a value meant to differ from any version, so that the first Update fills in
    /// the sum.
    /// </summary>
    private int _shownItems = -1;

    protected override Widget? BelowChest => new Row
    {
        Gap = 10, Skin = Theme.ChipGood, Pad = new(16, 6, 18, 7), Self = Place.Start,
        Children = { new Label("Menu/SoldInTheMorning", 22) { Weight = Weight.Bold }, new IconView(TavroGameplayResources.coinSprite, 36), _sale },
    };

    public override void Update()
    {
        base.Update();
        if (_shownItems == Save.Items.ItemsVersion)
            return;
        _shownItems = Save.Items.ItemsVersion;
        // Chest has to be a TavroInteractableObjectSellingBox here; with another kind the cast
        // throws.
        _sale.Text = TavroMath.PrettifyNumbers($"{((TavroInteractableObjectSellingBox)Chest).SaleValue}");
    }
}
