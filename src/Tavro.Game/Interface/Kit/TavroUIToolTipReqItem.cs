using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>How much there is of what is needed. Everybody knows what is in his purse: of money only the price is told.</summary>
public sealed class TavroUIToolTipReqItem : Row
{
    private const int MostCounted = 99;

    public TavroUIToolTipReqItem(TavroShopCost cost)
    {
        bool isMoney = cost.Item.itemType == TGC.ItemType.VirtualCurrency;
        (Skin, Pad, Gap) = (cost.IsMet ? Theme.ChipGood : Theme.ChipBad, new(10, 4, 14, 5), 8);
        Children.Add([
            new IconView(cost.Item.icon, 46),
            new Column
            {
                Gap = 3,
                Children =
                {
                    new Label(isMoney || cost.Need > MostCounted ? TavroMath.PrettifyNumbers($"{cost.Need}") : $"{cost.Have}/{cost.Need}", 23)
                        { Weight = Weight.Bold, Color = cost.IsMet ? Theme.LeafDeep : Theme.BerryDeep },
                    isMoney ? null : new Bar { Size = new(60, 16), Radius = 8, Value = Math.Clamp(cost.Have / MathF.Max(1, cost.Need), 0, 1) },
                },
            },
        ]);
        if (cost.IsMet)
            Children.Add(new IconView("check", 26));
    }
}
