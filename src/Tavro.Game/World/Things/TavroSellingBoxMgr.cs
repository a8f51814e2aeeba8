/*
 * Turns the sellable contents of the box into coins, once for each reset of a saved flag.
 * SellAllStoredItems starts a routine only while the flag is unset; the routine waits until the
 * island is ready, nobody sleeps and the box is closed, then sells in one go and sets the flag.
 * ResetSellingBoxSaveData has to clear it before another sale can begin.
 */
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Sells over night what players have put into the box, for half the price.</summary>
public sealed class TavroSellingBoxMgr : TavroCore<TavroSellingBoxMgr>
{
    private const float Delay = 3;

    private readonly Routine _sale = new();

    private static TavroSavePlayer Save => TavroUserData.GetSelectedPlayerData()!;

    /// <summary>Sells what lies in the box; once a day, in the morning.</summary>
    public void SellAllStoredItems()
    {
        if (!Save.sellingBoxItemsSold)
            _sale.Start(IESell(), this);
    }

    public static void ResetSellingBoxSaveData() => Save.sellingBoxItemsSold = false;

    private IEnumerator<Wait> IESell()
    {
        // Whoever still lies in bed would neither see nor hear what was paid.
        while (TavroGameData.IsIslandGeneratingAndTransitioning() || TavroMainController.core is { IsPlayerSleeping: true })
            yield return Wait.Frame;
        yield return Wait.Seconds(Delay);
        // Nobody has his hand in the box.
        while (TavroPlayerController.core?.players.Exists(player => player.OpenedThing is TavroInteractableObjectSellingBox) == true)
            yield return Wait.Frame;
        Sell();
        // Set last: a routine that is stopped while it waits leaves the flag unset, and the next
        // call tries again.
        Save.sellingBoxItemsSold = true;
    }

    private static void Sell()
    {
        var (config, terms) = (SOGameConfig.core, GameLoop.Current.Terms);
        // Copied first, as using up items may change the inventory while it is walked; OfType
        // passes over empty slots.
        foreach (var record in Save.Items.GetInventoryData(config.SELLING_BOX_MAIN_ID)?.inventorySaveData.OfType<TavroSavePlayer.InventorySaveData>()
            .ToList() ?? [])
        {
            if (record.itemSOData is not { IsSellable: true, priceItem.item: { } coin } item)
                continue;
            // Paid is what was really taken out, not what the record said: 3 taken at a SellValue
            // of 20 bring 60.
            int quantity = Save.Items.UseItemData(config.SELLING_BOX_MAIN_ID, item, record.quantity, record.id), amount = quantity * item.SellValue;
            Save.Items.GetNewItemData(config.INVENTORY_VC_ID, coin, amount);
            TavroMainController.core?.UpdateGoldDisplay();
            Save.Counts.AddSoldItemCount(item.id, quantity);
            if (TavroPlayerController.core?.players.FirstOrDefault()?.playerSaveData is { } first)
                first.npcSellCount += quantity;
            TavroMainController.core?.RequestGlobalNotification(
                item.icon, $"{terms.Translate("General/Sold")} x{quantity} {terms.Translate("Items/" + item.id)} {terms.Translate("General/for")} "
                    + $"<color=orange>{TavroMath.PrettifyNumbers($"{amount}")} {terms.Translate("Items/" + coin.id)}</color>", coin.getCue);
        }
    }
}
