/*
 * Keeps running totals by id, and what was handed in or claimed, as records in lists that
 * TavroSavePlayer writes and reads. The totals are changed through Count, which finds or adds a
 * record, and looked up through Find, which gives null for an id never counted. Records of museums
 * and quest hunters hold a list of their own and are found by the id of their database entry.
 * Methods that change something return the record itself, so the caller sees the new state.
 */
using static Tavro.Game.TavroSavePlayer;

namespace Tavro.Game;

/// <summary>What the players have caught, sold, bought, owned and harvested, and what they have handed in.</summary>
public sealed class SavedCounts
{
    public List<CountSaveData> allMonsterKillSaveData = [];
    public List<CountSaveData> allItemSoldSaveData = [];
    public List<CountSaveData> allItemBoughtSaveData = [];
    public List<CountSaveData> allItemOwnedSaveData = [];
    public List<CountSaveData> allfarmHarvestSaveData = [];
    public List<MuseumSaveData> allMuseumSaveData = [];
    public List<QuestHunterSaveData> allQuestHunterSaveData = [];

    public CountSaveData KillMonster(string id) => Count(allMonsterKillSaveData, id, 1);
    public CountSaveData AddSoldItemCount(string id, int quantity) => Count(allItemSoldSaveData, id, quantity);
    public CountSaveData AddBoughtItemCount(string id, int quantity) => Count(allItemBoughtSaveData, id, quantity);

    /// <summary>Counts one more harvest of a crop, by its id.</summary>
    public CountSaveData AddFarmHarvestCount(string id) => Count(allfarmHarvestSaveData, id, 1);

    /// <summary>
    /// The news is raised after the count has changed, so whoever listens can already read the new
    /// number.
    /// </summary>
    public CountSaveData AddOwnedItemCount(string id, int quantity)
    {
        var record = Count(allItemOwnedSaveData, id, quantity);
        TavroSaveNews.OwnedCountChanged.Raise();
        return record;
    }

    public CountSaveData? GetMonsterKillSaveData(string id) => Find(allMonsterKillSaveData, id);
    public CountSaveData? GetSoldItemSaveData(string id) => Find(allItemSoldSaveData, id);
    public CountSaveData? GetOwnedItemSaveData(string id) => Find(allItemOwnedSaveData, id);
    public int GetTotalMonsterKillCount() => allMonsterKillSaveData.Sum(record => record.count);

    /// <summary>
    /// Only ids and counts are stored, so each record is looked up in the database at every call.
    /// With 5 kills of a boss and 40 of an ordinary monster the result is 5.
    /// </summary>
    public int GetTotalBossKillCount() => allMonsterKillSaveData.Sum(record => IsBoss(record.id) ? record.count : 0);

    /// <summary>Notes that a thing was handed in at a museum. Each counts once.</summary>
    public MuseumSaveData DonateToMuseum(string museumID, string itemDataID)
    {
        // The record is made with the first gift and gets its database entry at once, because
        // FindMuseum goes by the id in that entry.
        if (FindMuseum(museumID) is not { } museum)
            allMuseumSaveData.Add(museum = new() { museumSOData = SOGameDatabase.core.GetMuseumData(museumID) });
        // A repeated gift leaves the list as it is, so its length is the number of different
        // items.
        if (!HasDonatedThisItem(museumID, itemDataID))
            museum.donatedItems.Add(new() { itemID = itemDataID });
        return museum;
    }

    public bool HasDonatedThisItem(string museumID, string itemDataID) =>
        allMuseumSaveData.Exists(museum => museum.museumSOData?.id == museumID && museum.donatedItems.Exists(item => item.itemID == itemDataID));

    public bool HasDonatedAnywhere(string itemDataID) =>
        allMuseumSaveData.Exists(museum => museum.donatedItems.Exists(item => item.itemID == itemDataID));

    /// <summary>
    /// Zero for a museum without a record; asking does not add one.
    /// </summary>
    public int GetTotalMuseumDonatedItem(string museumID) => FindMuseum(museumID)?.donatedItems.Count ?? 0;

    /// <summary>Takes the reward for a kind of stray; it is listed the first time.</summary>
    public QuestHunterSaveData QuestHunterClaimReward(string questHunterID, string objectID)
    {
        if (FindHunt(questHunterID) is not { } hunt)
            allQuestHunterSaveData.Add(hunt = new() { questHunterSOData = SOGameDatabase.core.GetQuestHunterData(questHunterID) });
        var target = hunt.questHunterItems.Find(item => item.objectID == objectID);
        // Only an object that the hunter's data lists gets an entry. For any other, target stays
        // null and no claim is noted, though the hunter itself may just have been added.
        if (target == null && hunt.questHunterSOData?.GetQuestHunterItemData(objectID) != null)
            hunt.questHunterItems.Add(target = new() { objectID = objectID });
        if (target != null)
            target.rewardClaimed = true;
        return hunt;
    }

    /// <summary>
    /// A missing hunter or item gives null, which is not equal to true, so the answer is false
    /// until a claim is noted.
    /// </summary>
    public bool QuestHunterHasClaimReward(string questHunterID, string objectID) =>
        FindHunt(questHunterID)?.questHunterItems.Find(item => item.objectID == objectID)?.rewardClaimed == true;

    /// <summary>
    /// Either the category or one of the two subcategories is enough. An id that the database does
    /// not know is no boss.
    /// </summary>
    private static bool IsBoss(string id) => SOGameDatabase.core.GetUnitBasicInfoData(id) is { } unit
        && (unit.unitCategoryData?.id == TGC.UnitCategory.Monster_Boss || unit.unitSubCategory is TGC.UnitSubCategory.MiniBoss or TGC.UnitSubCategory.Boss);

    private static CountSaveData? Find(List<CountSaveData> counts, string id) => counts.Find(record => record.id == id);

    /// <summary>
    /// Adds the quantity to the record of the id: a count of 3 and a quantity of 2 give 5. Nothing
    /// here limits the quantity, so a negative one lowers the count.
    /// </summary>
    private static CountSaveData Count(List<CountSaveData> counts, string id, int quantity)
    {
        if (Find(counts, id) is not { } record)
            counts.Add(record = new() { id = id });
        record.count += quantity;
        return record;
    }

    private MuseumSaveData? FindMuseum(string id) => allMuseumSaveData.Find(record => record.museumSOData?.id == id);
    private QuestHunterSaveData? FindHunt(string id) => allQuestHunterSaveData.Find(record => record.questHunterSOData?.id == id);
}
