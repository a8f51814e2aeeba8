using Tavro.Engine.Flow;

namespace Tavro.Game;

internal static class ItemCommands
{
    /// <summary>Takes as many as there are: from this player first, and what he lacks from the other one.</summary>
    /// <param name="isForAll">Both are told, and not only this player.</param>
    public static void Take(TavroPlayer player, SOItemData item, int quantity, bool isTold, bool isForAll)
    {
        int taken = TavroUserData.GetSelectedPlayerData()?.UseOwnedItems(player.SaveID, item, quantity) ?? 0;
        if (isTold && taken > 0)
            TavroMainController.core?.UseItemNotification(player, item, taken, forceGlobalNotification: isForAll);
        TavroMainController.core?.UpdateGoldDisplay();
    }

    /// <param name="isForAll">Both are told who has it now, and not only this player.</param>
    public static void Give(TavroPlayer player, SOItemData item, int quantity, bool isForAll) =>
        TavroMainController.core!.AddItem(player, item, quantity, additionalIcon: isForAll ? player.portrait : "", forceGlobalNotification: isForAll);

    /// <summary>
    /// Gives what was earned. A tool lies at hand, if there is room; whoever has bought one before, or such a costume, gets what it costs instead.
    /// </summary>
    public static void Reward(TavroPlayer player, SOItemData item, int quantity, bool isForAll)
    {
        var items = TavroUserData.GetSelectedPlayerData()!.Items;
        bool isOwned = (item.IsTool() || item.isCostume) && items.GetOwnedQuantity(player.SaveID, item) > 0;
        if (isOwned && item.priceItem is { item: { } coin, quantity: > 0 and var price })
            Give(player, coin, price, isForAll);
        else
            Give(player, item, quantity, isForAll);
        if (item.IsTool() && player.playerSaveData is { } record)
            items.PutAtHand(record, item);
    }

    public static void PlayCue(string cue, bool hasDefault) =>
        TavroAudioResources.Play(cue.Length > 0 ? cue : hasDefault ? TavroAudioResources.ui_finalSelectionCue : "");
}

/// <summary>
/// Gives something: to whoever has begun the scene, to everybody, or into the large chest at home. Tools, food and what is worn are always for everybody.
/// </summary>
public sealed class TavroFlow_GetItem : StoryCommand
{
    public string itemData = "";
    public int quantity = 1;
    public bool addToAllPlayer;

    /// <summary>It also lies at hand, if there is room.</summary>
    public bool addToEmptySlot;
    public bool addToMainChest;

    /// <inheritdoc cref="TavroFlow_GiveQuestRewards.useGlobalNotification"/>
    public bool useGlobalNotification;
    public string getItemCue = "";
    public bool useDefaultCueIfNull = true;

    public override IEnumerable<Reference> References => Names(("item", itemData), ("cue", getItemCue));

    /// <summary>It cannot be lost or sold: whoever has it need not be given it again.</summary>
    public bool IsQuestItem => SOGameDatabase.core.GetItemData(itemData) is { itemType: TGC.ItemType.Quest };

    protected override void Do()
    {
        if (SOGameDatabase.core.GetItemData(itemData) is not { } item || Save is not { } save || Player is not { } owner)
        {
            Miss($"item '{itemData}', or nobody to have it");
            return;
        }
        if (addToMainChest)
        {
            var (chest, slots) = (SOGameConfig.core.CHEST_MAIN_ID, SOGameConfig.core.MAX_INVENTORY_CHEST_SLOTS);
            if (save.Items.GetInventoryData(chest) == null)
                save.Items.AddInventoryData(chest, slots, slots);      // nobody has looked into it yet
            if (!save.Items.CheckIfInventoryFullAndShowNotification(chest, item, quantity, owner.SaveID))
                save.Items.GetNewItemData(chest, item, quantity);
        }
        else
            foreach (var player in addToAllPlayer ? Players : TavroMainController.Owners(owner, item))
            {
                ItemCommands.Give(player, item, quantity, useGlobalNotification);
                if (addToEmptySlot && player.playerSaveData is { } record)
                    save.Items.PutAtHand(record, item);
            }
        if (addToAllPlayer && !addToMainChest)
            foreach (var away in save.playerSaveData.Where(record => !Players.Any(player => player.SaveID == record.id)))
            {
                save.Items.GetNewItemData(away.id, item, quantity);      // he finds it when he plays along again
                if (addToEmptySlot)
                    save.Items.PutAtHand(away, item);
            }
        ItemCommands.PlayCue(getItemCue, useDefaultCueIfNull);
    }
}

public sealed class TavroFlow_UseItem : StoryCommand
{
    public string itemData = "";
    public int quantity = 1;
    public bool showNotification = true;

    /// <summary>Both players are told.</summary>
    public bool useGlobalNotification = true;

    public override IEnumerable<Reference> References => Names(("item", itemData));

    protected override void Do()
    {
        if (Player is { } player && SOGameDatabase.core.GetItemData(itemData) is { } item)
            ItemCommands.Take(player, item, quantity, showNotification, useGlobalNotification);
    }
}

/// <summary>Exchanges an item of the players for another one.</summary>
public sealed class TavroFlow_SwitchItem : StoryCommand
{
    public string fromItemData = "";
    public string toItemData = "";

    public override IEnumerable<Reference> References => Names(("item", fromItemData), ("item", toItemData));

    protected override void Do()
    {
        if (Player is { } player && SOGameDatabase.core.GetItemData(fromItemData) is { } from && SOGameDatabase.core.GetItemData(toItemData) is { } to)
            Save?.Items.SwitchItem(player.SaveID, from, to);
    }
}

public sealed class TavroFlow_UnlockSkill : StoryCommand
{
    public string skillSOData = "";
    public bool playNotification = true;

    public override IEnumerable<Reference> References => Names(("skill", skillSOData));
    protected override void Do() => Save?.UnlockAndAddPlayerSkill(skillSOData, playNotification);
}
