using Tavro.Engine;

namespace Tavro.Game;

/// <summary>A bench or a stove: what can be made there is a shop without a keeper.</summary>
public sealed class TavroInteractableObjectWorkStation : TavroInteractableObject
{
    [Names<SOShopData>] public required string Shop { get; init; }

    public SOShopData? shopSOData => SOGameDatabase.core.GetShopData(Shop);

    public override IEnumerable<TavroIslandObjectUIKeyAction> GetActions(TavroPlayer player)
    {
        if (shopSOData is { } shop)
            yield return Offer(shop.IsCookeryShop ? "Cook" : "Craft", shop);
        if (CanBeTakenDown)
            yield return TakeDownAction;
    }

    /// <summary>Two can work at it, and nobody takes it from under their hands.</summary>
    protected override void TakeDown(TavroPlayer player)
    {
        if (TavroPlayerController.core!.players.Exists(worker => worker.OpenedThing == this))
            Tremble();
        else
            base.TakeDown(player);
    }
}
