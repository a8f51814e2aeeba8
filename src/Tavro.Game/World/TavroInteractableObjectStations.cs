/*
 * Gives players things to use on an island, and sells what lies in the selling box. The
 * interactable objects offer their actions through GetActions, which yields nothing when the
 * player, the save or the shop data does not allow it; a chosen action then opens a menu or a
 * dialog. The selling box works apart from them, as a routine that waits, empties the box and
 * marks the day's sale in the save. That mark blocks further sales until ResetSellingBoxSaveData
 * clears it.
 */
using System.Numerics;
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Writes the game down. Only the first player holds the pen.</summary>
public sealed class TavroInteractableObjectSavePoint : TavroInteractableObject
{
    public override IEnumerable<TavroObjectAction> GetActions(TavroPlayer player)
    {
        if (player.character is { isMaster: true })
            yield return new("SavePointInteract", Open);
    }

    private void Open(TavroPlayer player)
    {
        // The menu is checked first, so that Occupy is not even tried while one is open.
        if (TavroPlayerController.core is { PlayerHasActiveMenu: true } || !Occupy(player))
        {
            TavroAudioResources.Play(TavroAudioResources.ui_invalidCue);
            return;
        }
        player.character?.Face(Object.Position);
        // The callback clears interactedPlayer, so the menu must call it before the point counts
        // as free again.
        TavroMenuSaveAndLoad.core?.Activate(player, TGC.MenuSaveAndLoadType.SaveMode, () => interactedPlayer = null);
    }
}

/// <summary>A stone that remembers the island: rings can find the way back to it. It asks once.</summary>
public sealed class TavroInteractableObjectCheckPoint : TavroInteractableObject
{
    private static SOIslandData Island => TavroWorldMgr.core!.currentIslandSOData!;

    public override IEnumerable<TavroObjectAction> GetActions(TavroPlayer player)
    {
        // Once the island is recorded no action is yielded, which is why SetCheckPoint need not
        // check for a second time.
        if (!TavroUserData.GetSelectedPlayerData()!.IsCheckPointExist(Island.id))
            yield return new("CheckPoint", Ask);
    }

    private void Ask(TavroPlayer player) =>
        TavroDialogController.core?.AddDialog(TavroDialog.DialogType.Confirm, "Misc/SaveCheckPoint", player, new("General/Confirm", SetCheckPoint), new("General/Cancel"));

    public void SetCheckPoint()
    {
        TavroUserData.GetSelectedPlayerData()!.SetCheckPoint(Island);
        TavroVFX.Play("sparkle", Object.Position + Vector3.UnitY, TavroAudioResources.getRareItemCue);
        TavroMainController.core?.RequestGlobalNotification("flag", GameLoop.Current.Terms.Translate("Misc/CheckPointSaved"));
    }
}

/// <summary>Takes blows: until it breaks, or for ever.</summary>
public sealed class TavroInteractableObjectBreakable : TavroInteractableObject;

/// <summary>A bench or a stove: what can be made there is a shop without a keeper.</summary>
public sealed class TavroInteractableObjectWorkStation : TavroInteractableObject
{
    public required string Shop { get; init; }

    public SOShopData? shopSOData => SOGameDatabase.core.GetShopData(Shop);

    public override IEnumerable<TavroObjectAction> GetActions(TavroPlayer player)
    {
        // Without shop data there is nothing to do here. The action keeps the shop found now, so
        // the menu shows the one that the label was chosen for.
        if (shopSOData is { } shop)
            yield return new(shop.IsCookeryShop ? "Cook" : "Craft", maker =>
            {
                maker.character?.Face(Object.Position);
                maker.SetActivePlayerMenu<TavroMenuShop>(menu => menu.shopSOData = shop);
            });
    }
}

/// <summary>Sells over night what players have put into the box, for half the price.</summary>
public sealed class TavroSellingBoxMgr : TavroCore<TavroSellingBoxMgr>
{
    private const float Delay = 3;

    private readonly Routine _sale = new();

    private static TavroSavePlayer Save => TavroUserData.GetSelectedPlayerData()!;

    /// <summary>Once a day, in the morning.</summary>
    public void SellAllStoredItems()
    {
        // The mark is set only after the sale, so a call during the wait still reaches Start.
        if (!Save.sellingBoxItemsSold)
            _sale.Start(IESell(), this);
    }

    public static void ResetSellingBoxSaveData() => Save.sellingBoxItemsSold = false;

    private IEnumerator<Wait> IESell()
    {
        yield return Wait.Seconds(Delay);
        // Nobody has his hand in the box.
        while (TavroPlayerController.core?.players.Exists(player => player.activePlayerMenu is TavroMenuChestInventory { Chest.IsSellingBox: true }) == true)
            yield return Wait.Frame;
        // Sell has no waits, so no frame passes between emptying the box and setting the mark.
        Sell();
        Save.sellingBoxItemsSold = true;
    }

    private static void Sell()
    {
        var (config, terms) = (SOGameConfig.core, GameLoop.Current.Terms);
        // Walks over a copy, since UseItemData may change the list. A missing inventory gives an
        // empty one.
        foreach (var record in Save.GetInventoryData(config.SELLING_BOX_MAIN_ID)?.inventorySaveData.OfType<TavroSavePlayer.InventorySaveData>().ToList() ?? [])
        {
            // What has no coin or no positive price stays in the box.
            if (record.itemSOData is not { priceItem: { item: { } coin, quantity: > 0 } } item)
                continue;
            // Pay and counts follow what UseItemData returns, not what the record held: 3 taken at
            // a SellValue of 10 make 30.
            int quantity = Save.UseItemData(config.SELLING_BOX_MAIN_ID, item, record.quantity, record.id), amount = quantity * item.SellValue;
            Save.GetNewItemData(config.INVENTORY_VC_ID, coin, amount);
            TavroMainController.core?.UpdateGoldDisplay();
            Save.AddSoldItemCount(item.id, quantity);
            // The count goes to the first player alone, whoever filled the box.
            if (TavroPlayerController.core?.players.FirstOrDefault()?.playerSaveData is { } first)
                first.npcSellCount += quantity;
            TavroMainController.core?.RequestGlobalNotification(item.icon, $"{terms.Translate("General/Sold")} x{quantity} {terms.Translate("Items/" + item.id)} {terms.Translate("General/for")} "
                + $"<color=#B5762A>{TavroMath.PrettifyNumbers($"{amount}")} {terms.Translate("Items/" + coin.id)}</color>", coin.getCue);
        }
    }
}
