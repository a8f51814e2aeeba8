/*
 * Keeps a list of craft items pinned by id. PinCraftItem asks IsCraftItemPinned first, so it adds
 * no second pin for an item, even when the shop or unit differs.
 */
using static Tavro.Game.TavroSavePlayer;

namespace Tavro.Game;

/// <summary>What the players want to make, and keep in sight.</summary>
public sealed class SavedPins
{
    public List<PinnedCraftItemSaveData> allPinnedCraftItemSaveData = [];

    /// <summary>Null when it is pinned already.</summary>
    public PinnedCraftItemSaveData? PinCraftItem(string itemID, string islandShopId, string islandShopUnitId)
    {
        if (IsCraftItemPinned(itemID))
            return null;
        var pin = new PinnedCraftItemSaveData { id = itemID, islandShopId = islandShopId, islandShopUnitId = islandShopUnitId };
        allPinnedCraftItemSaveData.Add(pin);
        return pin;
    }

    public bool IsCraftItemPinned(string itemID) => allPinnedCraftItemSaveData.Exists(pin => pin.id == itemID);

    public void RemovePinnedCraftItem(string itemID)
    {
        if (allPinnedCraftItemSaveData.FindLast(pin => pin.id == itemID) is { } pinned)
            allPinnedCraftItemSaveData.Remove(pinned);
    }

    /// <summary>
    /// Follows each pin's id to its item definition at the time of the call. A pin whose id finds
    /// no definition counts as needing nothing, since null == true is false.
    /// </summary>
    public bool IsRequirementForPinnedCraftItem(string itemID) =>
        allPinnedCraftItemSaveData.Exists(pin => pin.itemData?.craftingRequirement.Any(material => material.item?.id == itemID) == true);
}
