using Tavro.Engine;

namespace Tavro.Game;

/// <summary>The counter of a shop. While it is open a sign hangs over it, and whoever comes is served, also when its keeper is elsewhere.</summary>
public sealed class TavroInteractableObjectShop : TavroInteractableObject
{
    [Names<SOShopData>] public required string shopData { get; init; }

    /// <summary>Shut by a story, whatever the hour.</summary>
    public bool isOpen { get; private set; } = true;

    private SOShopData? Shop => SOGameDatabase.core.GetShopData(shopData);
    private bool Serves => isOpen && Shop?.IsOpen() == true;

    protected override bool HasIndicator => Shop is { hasIndicator: true };
    public override string IndicatorIcon => Serves ? Shop!.indicatorIcon : "";

    public void SetOpen(bool open) => isOpen = open;

    public override IEnumerable<TavroObjectAction> GetActions(TavroPlayer player)
    {
        if (Serves)
            yield return Offer("Shop", Shop!);
    }
}
