/*
 * Lets players save, record an island, build and craft through things in the world, and sells the
 * contents of the selling box. The usable things offer actions through GetActions, and a chosen
 * action opens a menu or dialog, whose callback does the rest where there is something to finish.
 * The selected player's save data is what they have in common: check points, building costs and
 * sales are read from it and written to it. The sale runs apart from the things, as a delayed
 * routine behind a flag that has to be reset before the next one.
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
        // Occupy is reached only when no menu is active, so a refusal for that reason leaves the
        // object unclaimed.
        if (TavroPlayerController.core is { PlayerHasActiveMenu: true } || !Occupy(player))
        {
            TavroAudioResources.Play(TavroAudioResources.ui_invalidCue);
            return;
        }
        player.character?.LookToTarget(Object.Position);
        // The menu is handed the callback that clears interactedPlayer, so the release is up to
        // the menu and not to this method.
        TavroMenuSaveAndLoad.core?.Activate(player, TGC.MenuSaveAndLoadType.SaveMode, () => interactedPlayer = null);
    }
}

/// <summary>A stone that remembers the island: rings can find the way back to it. It asks once.</summary>
public sealed class TavroInteractableObjectCheckPoint : TavroInteractableObject
{
    /// <summary>
    /// Looked up at each use, and it needs an island manager with a current island.
    /// </summary>
    private static SOIslandData Island => TavroIslandManager.core!.currentIslandSOData!;

    public override IEnumerable<TavroObjectAction> GetActions(TavroPlayer player)
    {
        // The save decides, so cancelling leaves the offer standing; it goes once the island is
        // recorded.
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

/// <summary>A place where something could stand. Whoever brings what it takes sees it built, for good.</summary>
public sealed class TavroInteractableObjectBuilder : TavroInteractableObject
{
    private const string Yes = "2", No = "1";
    private const float BuildTime = 0.95f;

    private readonly Routine _building = new();

    /// <summary>The term of its name.</summary>
    public required string buildNameTerm { get; init; }

    /// <summary>Item ids with their quantities.</summary>
    public required (string Item, int Quantity)[] buildRequirement { get; init; }

    /// <summary>What marks the place, and what stands there in the end.</summary>
    public required SceneObject Site { get; init; }
    public required SceneObject Finished { get; init; }

    public bool IsBuilt { get; private set; }

    public override string Param => IsBuilt ? Yes : No;
    protected override bool HasIndicator => true;
    public override string IndicatorIcon => IsBuilt ? "" : "hammerOld";

    protected override void Restore(string[] parameters)
    {
        // Anything but "2" counts as not built. Show must follow, since the two scene objects
        // don't watch IsBuilt.
        IsBuilt = Field(parameters, 0) == Yes;
        Show();
    }

    public override IEnumerable<TavroObjectAction> GetActions(TavroPlayer player)
    {
        if (!IsBuilt)
            yield return new("Build", Ask);
    }

    /// <summary>
    /// Pairs each requirement with what the player has saved: 5 needed and 3 owned give (item, 3,
    /// 5). It is evaluated lazily, so each pass over it reads the quantities anew.
    /// </summary>
    private IEnumerable<(SOItemData Item, int Have, int Need)> Costs(TavroPlayer player) =>
        buildRequirement.Select(row => (Item: SOGameDatabase.core.GetItemData(row.Item)!, row.Quantity)).Select(row => (row.Item, TavroUserData.GetSelectedPlayerData()!.GetSavedItemQuantity(player.SaveID, row.Item), row.Quantity));

    private void Ask(TavroPlayer player)
    {
        var terms = GameLoop.Current.Terms;
        // One line for each item, red when short and green when there is enough, such as 3/5 in
        // red and 5/5 in green.
        string costs = string.Join("\n", Costs(player).Select(cost => $"<color={(cost.Have < cost.Need ? "#C8452F" : "#4F8631")}>{terms.Translate(cost.Item.NameTerm)}  {cost.Have}/{cost.Need}</color>"));
        // With no requirements this is true, and the building is free.
        bool canPay = Costs(player).All(cost => cost.Have >= cost.Need);
        TavroAudioResources.Play(canPay ? TavroAudioResources.ui_selectCue : TavroAudioResources.ui_invalidCue);
        string text = $"{terms.Translate(buildNameTerm)}\n{costs}";
        if (canPay)
            TavroDialogController.core?.AddDialog(TavroDialog.DialogType.Confirm, text, player, new("General/Build", () => Build(player)), new("General/Cancel"));
        else
            TavroDialogController.core?.AddDialog(TavroDialog.DialogType.Ok, text, player, new("General/Close"));
    }

    /// <summary>Takes what it costs. False when something is missing: then nothing is taken.</summary>
    public bool Build(TavroPlayer player)
    {
        // Checked again although Ask has done so, because things can change while the dialog is
        // open. The list fixes the figures, and all of them are tested before the first item is
        // taken.
        var costs = Costs(player).ToList();
        if (IsBuilt || costs.Exists(cost => cost.Have < cost.Need))
            return false;
        foreach (var (item, _, need) in costs)
            TavroUserData.GetSelectedPlayerData()!.UseItemData(player.SaveID, item, need);
        // Set and saved before the hammering starts, so that what is paid for is kept if the
        // routine is cut short, and a second call takes nothing. The finished building shows only
        // after BuildComplete.
        IsBuilt = true;
        SaveParam();
        player.character?.LookToTarget(Object.Position);
        _building.Start(IEBuild(), this);
        return true;
    }

    private IEnumerator<Wait> IEBuild()
    {
        for (int blow = 0; blow < 3; blow++)
        {
            TavroVFX.Play("dust", Object.Position, TavroAudioResources.hammer_Cue);
            yield return Wait.Seconds(BuildTime / 4);
        }
        // Three blows with a quarter of BuildTime after each, and this last quarter, make 0.95
        // seconds in all.
        yield return Wait.Seconds(BuildTime / 4);
        BuildComplete();
    }

    /// <summary>It stands there, whoever has paid.</summary>
    public void BuildComplete()
    {
        // Repeats what Build has set, because this can also be called by itself, without payment.
        IsBuilt = true;
        SaveParam();
        Show();
        TavroVFX.Play("sparkle", Object.Position + Vector3.UnitY, TavroAudioResources.buildingDropCue);
    }

    private void Show() => (Site.Active, Finished.Active) = (!IsBuilt, IsBuilt);
}

/// <summary>A bench or a stove: what can be made there is a shop without a keeper.</summary>
public sealed class TavroInteractableObjectWorkStation : TavroInteractableObject
{
    public required string Shop { get; init; }

    public SOShopData? shopSOData => SOGameDatabase.core.GetShopData(Shop);

    public override IEnumerable<TavroObjectAction> GetActions(TavroPlayer player)
    {
        // Without shop data there is no action. The shop found here is the one that the menu gets.
        if (shopSOData is { } shop)
            yield return new(shop.IsCookeryShop ? "Cook" : "Craft", maker =>
            {
                maker.character?.LookToTarget(Object.Position);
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
        // The flag is set at the end of IESell, not here, so it is still false while a sale is
        // waiting.
        if (!Save.sellingBoxItemsSold)
            _sale.Start(IESell(), this);
    }

    public static void ResetSellingBoxSaveData() => Save.sellingBoxItemsSold = false;

    private IEnumerator<Wait> IESell()
    {
        // After the delay it looks again each frame until no player has the box open. Without a
        // player controller the comparison is false and the sale goes ahead.
        yield return Wait.Seconds(Delay);
        // Nobody has his hand in the box.
        while (TavroPlayerController.core?.players.Exists(player => player.activePlayerMenu is TavroMenuChestInventory { Chest.IsSellingBox: true }) == true)
            yield return Wait.Frame;
        Sell();
        // Set even when the box was empty: what is put in later stays there until the flag is
        // reset and a new sale is started.
        Save.sellingBoxItemsSold = true;
    }

    private static void Sell()
    {
        var (config, terms) = (SOGameConfig.core, GameLoop.Current.Terms);
        // Works on a copy, since items are taken out of the inventory during the loop. Empty slots
        // are dropped, and a missing inventory gives an empty list.
        foreach (var record in Save.GetInventoryData(config.SELLING_BOX_MAIN_ID)?.inventorySaveData.OfType<TavroSavePlayer.InventorySaveData>().ToList() ?? [])
        {
            // An item without a coin or with a price quantity of 0 or less is skipped and stays in
            // the box.
            if (record.itemSOData is not { priceItem: { item: { } coin, quantity: > 0 } } item)
                continue;
            // Payment follows the quantity that UseItemData returns, not the one in the record: 3
            // at a SellValue of 5 bring 15 coins.
            int quantity = Save.UseItemData(config.SELLING_BOX_MAIN_ID, item, record.quantity, record.id), amount = quantity * item.SellValue;
            Save.GetNewItemData(config.INVENTORY_VC_ID, coin, amount);
            TavroMainController.core?.UpdateGoldDisplay();
            Save.AddSoldItemCount(item.id, quantity);
            // The whole quantity counts for the first player, whoever put it in.
            if (TavroPlayerController.core?.players.FirstOrDefault()?.playerSaveData is { } first)
                first.npcSellCount += quantity;
            // Raised for each record, so two stacks of the same item are announced separately.
            TavroMainController.core?.RequestGlobalNotification(item.icon, $"{terms.Translate("General/Sold")} x{quantity} {terms.Translate("Items/" + item.id)} {terms.Translate("General/for")} "
                + $"<color=#B5762A>{TavroMath.PrettifyNumbers($"{amount}")} {terms.Translate("Items/" + coin.id)}</color>", coin.getCue);
        }
    }
}
