/*
 * Keeps the save's running counts, museum donations, hunt rewards, pinned recipes and mail.
 * Records sit in lists and are found by a linear search on an id; the adding methods create a
 * record when none fits, while the getters leave the lists alone and give null, false or 0.
 * Counting runs through Count, which returns the very object held in the list, so a change to it
 * is a change to the save. Mail is built in two steps: AddMailItem makes the letter, then
 * AddMailItemData puts items into it.
 */
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>What was counted, donated, pinned and sent.</summary>
public sealed partial class TavroSavePlayer
{
    public CountSaveData KillMonster(string id) => Count(allMonsterKillSaveData, id, 1);
    public CountSaveData AddSoldItemCount(string id, int quantity) => Count(allItemSoldSaveData, id, quantity);
    public CountSaveData AddBoughtItemCount(string id, int quantity) => Count(allItemBoughtSaveData, id, quantity);

    /// <summary>By the id of the crop.</summary>
    public CountSaveData AddFarmHarvestCount(string id) => Count(allfarmHarvestSaveData, id, 1);

    public CountSaveData AddOwnedItemCount(string id, int quantity)
    {
        var record = Count(allItemOwnedSaveData, id, quantity);
        // Raised after the count has changed, so a handler that reads the total finds the new one.
        // It carries no id or quantity, and it comes even when quantity is 0.
        TavroSaveNews.OwnedCountChanged.Raise();
        return record;
    }

    public CountSaveData? GetMonsterKillSaveData(string id) => Find(allMonsterKillSaveData, id);
    public CountSaveData? GetSoldItemSaveData(string id) => Find(allItemSoldSaveData, id);
    public CountSaveData? GetOwnedItemSaveData(string id) => Find(allItemOwnedSaveData, id);
    public int GetTotalMonsterKillCount() => allMonsterKillSaveData.Sum(record => record.count);

    /// <summary>
    /// The rank is looked up in the database at each call, not stored with the kills. Either the
    /// category or the sub-category is enough, and an id the database doesn't know adds 0. Ten
    /// kills of a common monster and three of a MiniBoss give 3.
    /// </summary>
    public int GetTotalBossKillCount() => allMonsterKillSaveData.Sum(record => Database.GetUnitBasicInfoData(record.id) is { } unit
        && (unit.unitCategoryData?.id == TGC.UnitCategory.Monster_Boss || unit.unitSubCategory is TGC.UnitSubCategory.MiniBoss or TGC.UnitSubCategory.Boss) ? record.count : 0);

    /// <summary>Each thing once.</summary>
    public MuseumSaveData DonateToMuseum(string museumID, string itemDataID)
    {
        if (FindMuseum(museumID) is not { } museum)
            allMuseumSaveData.Add(museum = new() { museumSOData = Database.GetMuseumData(museumID) });
        // A repeated donation changes nothing and returns the same record, so the length of
        // donatedItems is the number of different items.
        if (!HasDonatedThisItem(museumID, itemDataID))
            museum.donatedItems.Add(new() { itemID = itemDataID });
        return museum;
    }

    public bool HasDonatedThisItem(string museumID, string itemDataID) =>
        allMuseumSaveData.Exists(museum => museum.museumSOData?.id == museumID && museum.donatedItems.Exists(item => item.itemID == itemDataID));

    public int GetTotalMuseumDonatedItem(string museumID) => FindMuseum(museumID)?.donatedItems.Count ?? 0;

    /// <summary>Takes the reward for a kind of stray; it is listed the first time.</summary>
    public QuestHunterSaveData QuestHunterClaimReward(string questHunterID, string objectID)
    {
        if (FindHunt(questHunterID) is not { } hunt)
            allQuestHunterSaveData.Add(hunt = new() { questHunterSOData = Database.GetQuestHunterData(questHunterID) });
        var target = hunt.questHunterItems.Find(item => item.objectID == objectID);
        // An entry is made only for an object that the hunt's own data lists. For any other id
        // target stays null and nothing is claimed, yet the hunt is still returned.
        if (target == null && hunt.questHunterSOData?.GetQuestHunterItemData(objectID) != null)
            hunt.questHunterItems.Add(target = new() { objectID = objectID });
        if (target != null)
            target.rewardClaimed = true;
        return hunt;
    }

    /// <summary>
    /// Comparing with true turns a missing hunt or a missing entry into false.
    /// </summary>
    public bool QuestHunterHasClaimReward(string questHunterID, string objectID) =>
        FindHunt(questHunterID)?.questHunterItems.Find(item => item.objectID == objectID)?.rewardClaimed == true;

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
        // Takes away one pin at most; an id that isn't pinned is ignored.
        if (allPinnedCraftItemSaveData.FindLast(pin => pin.id == itemID) is { } pinned)
            allPinnedCraftItemSaveData.Remove(pinned);
    }

    /// <summary>
    /// Looks only at the direct materials of each pinned item, not at what those materials are made
    /// of. A pin without item data matches nothing.
    /// </summary>
    public bool IsRequirementForPinnedCraftItem(string itemID) =>
        allPinnedCraftItemSaveData.Exists(pin => pin.itemData?.craftingRequirement.Any(material => material.item?.id == itemID) == true);

    public MailSaveData AddMailItem(string mailID, string _data, string _parameters, string _senderId, TGC.MailType mailType)
    {
        // The id decides alone: a letter already held is returned unchanged, and the other
        // arguments are dropped.
        if (GetMailSaveData(mailID) is { } known)
            return known;
        var mail = new MailSaveData
        {
            id = mailID,
            data = _data,
            parameters = _parameters,
            senderId = _senderId,
            mailType = mailType,
            encryptedDate = TavroMath.GetEncodedCurrentTime(),
            inGameDay = currentDay,
        };
        allMailSaveData.Add(mail);
        return mail;
    }

    /// <summary>
    /// The letter must exist before its items are added; otherwise the item is dropped and only an
    /// error is logged. Each call appends its own entry, so giving the same item twice leaves two
    /// entries.
    /// </summary>
    public void AddMailItemData(string mailID, SOItemData itemData, int quantity)
    {
        if (GetMailSaveData(mailID) is { } mail)
            mail.items.Add(new() { item = itemData, quantity = quantity });
        else
            Log.Error($"Add Mail Item Data Failed! Invalid Mail ID: {mailID}");
    }

    public MailSaveData? GetMailSaveData(string mailID) => allMailSaveData.Find(mail => mail.id == mailID);

    public void RemoveMailItem(string mailID)
    {
        if (allMailSaveData.FindLast(mail => mail.id == mailID) is { } last)
            allMailSaveData.Remove(last);
    }

    /// <summary>Only marks it: the mailbox hands out what it holds.</summary>
    public MailSaveData? ClaimMailItem(string mailID)
    {
        var last = allMailSaveData.FindLast(mail => mail.id == mailID);
        if (last != null)
            last.isItemClaimed = true;
        return last;
    }

    /// <summary>
    /// False also when there is no such letter or when it holds no items.
    /// </summary>
    public bool IsMailHasItemAndNotClaimed(string mailID) => GetMailSaveData(mailID) is { isItemClaimed: false, items.Count: > 0 };

    private static CountSaveData? Find(List<CountSaveData> counts, string id) => counts.Find(record => record.id == id);

    /// <summary>
    /// Finds the record or adds one, then adds quantity to it. There is no lower limit: a record at
    /// 5 goes to 8 with quantity 3, and to 3 with quantity -2. Even quantity 0 leaves a record
    /// behind for a new id.
    /// </summary>
    private static CountSaveData Count(List<CountSaveData> counts, string id, int quantity)
    {
        if (Find(counts, id) is not { } record)
            counts.Add(record = new() { id = id });
        record.count += quantity;
        return record;
    }

    /// <summary>
    /// Matches on the id inside the linked museum data, since the record is created with no id of
    /// its own; FindHunt does the same for hunts.
    /// </summary>
    private MuseumSaveData? FindMuseum(string id) => allMuseumSaveData.Find(record => record.museumSOData?.id == id);
    private QuestHunterSaveData? FindHunt(string id) => allQuestHunterSaveData.Find(record => record.questHunterSOData?.id == id);
}
