using Tavro.Engine;

namespace Tavro.Game;

/// <summary>The board before a shop, or its counter. While somebody serves one can buy there; at all other times it says why not.</summary>
/// <param name="isOpen">Whether it does business at all; stories change that.</param>
public sealed class TavroInteractableObjectShop(bool isOpen = true) : TavroInteractableObject
{
    /// <summary>Its shop, by its id.</summary>
    [Names<SOShopData>] public required string shopData { get; init; }

    public SOShopData? shopSOData => SOGameDatabase.core.GetShopData(shopData);
    public bool isOpen { get; private set; } = isOpen;

    /// <summary>It does business, and it is the hour for it.</summary>
    public bool IsServing => isOpen && shopSOData?.IsOpen() == true;

    public override bool HasIndicator => shopSOData is { hasIndicator: true };
    public override string IndicatorIcon => IsServing ? shopSOData!.indicatorIcon : "";

    public void SetOpen(bool open) => isOpen = open;

    public override IEnumerable<TavroIslandObjectUIKeyAction> GetActions(TavroPlayer player) => IsServing ? [Offer("Shop", shopSOData!)] : ReadNote();

    /// <summary>Serves a customer; two can be served at once. While it is shut nothing happens.</summary>
    public void Activate(TavroPlayer customer)
    {
        if (IsServing)
            Offer("Shop", shopSOData!).Do(customer);
    }
}
