/*
 * Holds the records that a save is made of: players, villagers, bags, islands and their objects,
 * objectives, shops and shared switches. Each record names its stored fields in Describe, passing
 * them by reference to a RecordText, and the same list serves for reading and for writing;
 * IsReading marks steps that belong to one direction. Definitions are passed together with the
 * SOGameDatabase lookup that finds them by id. Records nest: a player holds skills, and a bag
 * holds item records that hold bonuses. Fields that Describe leaves out stay in memory and do not
 * reach the save.
 */
using System.Numerics;

namespace Tavro.Game;

/// <summary>What a save consists of. Records are shared with whoever shows them, and written into by them.</summary>
public sealed partial class TavroSavePlayer
{
    /// <summary>
    /// Length of the skill bar and the item bar. Initialize builds both with it and
    /// PlayerSaveData.Describe passes it to Slots, so new and stored players go by the same number.
    /// </summary>
    public const int ShortcutSlots = 4;

    /// <summary>A player's avatar.</summary>
    public class PlayerSaveData : SaveRecord
    {
        /// <summary>"P_0", "P_1"; also the id of the player's bag.</summary>
        public string id = "";
        public int playerIndex;
        public string _name = "";
        public string unitSODataID = "";
        public int level = 1;
        public int exp;
        public int talentPoint;
        public int skillPoint;

        /// <summary>-1 until they are first set.</summary>
        public int currentHealth = -1;
        public int currentMana = -1;
        public int currentStamina = -1;
        public Vector3 currentPosition;
        public Vector3 currentEulerAngle;
        public List<SkillSaveData> skills = [];
        public List<ProficiencySaveData> proficiencyData = [];

        /// <summary>Skill ids, and save ids of items; an empty one is an empty slot.</summary>
        public string[] skillSlots = [];
        public string[] itemSlots = [];

        /// <summary>What the item slots hold, also when it is used up. Rebuilt when a file is read.</summary>
        public SOItemData?[] itemSlotIDs = [];
        public bool autoTarget = true;
        public int deathCount;
        public int npcTalkCount;
        public int npcBuyCount;
        public int npcSellCount;
        public int npcAcceptQuestCount;
        public int npcFinishQuestCount;
        public int sleepCount;
        public string skinID = "";
        /// <summary>
        /// The four costume fields point at item definitions, not at records in a bag, so they
        /// carry no quantity, upgrade level or durability.
        /// </summary>
        public SOItemData? costumeWeaponItemData;
        public SOItemData? costumeArmorItemData;
        public SOItemData? costumeHeadgearItemData;
        public SOItemData? costumeAccItemData;

        /// <summary>No skills, and empty shortcut bars.</summary>
        public void Initialize()
        {
            (skills, proficiencyData) = ([], []);
            (skillSlots, itemSlots, itemSlotIDs) = (EmptyTexts(ShortcutSlots), EmptyTexts(ShortcutSlots), new SOItemData?[ShortcutSlots]);
        }

        /// <summary>-1 for a skill that was not learnt.</summary>
        public int GetSkillLevel(string id) => FindSkill(id)?.level ?? -1;

        /// <summary>
        /// Gives -1 for a skill that was not learnt, which keeps it apart from a learnt one with 0
        /// experience.
        /// </summary>
        public int GetSkillEXP(string id) => FindSkill(id)?.exp ?? -1;

        /// <summary>
        /// Adds to the record that FindSkill returns; a skill that was not learnt is passed over
        /// without an error. No level follows from the sum here: 90 with 20 added makes 110 at the
        /// same level.
        /// </summary>
        public void AddSkillEXP(string id, int exp)
        {
            if (FindSkill(id) is { } skill)
                skill.exp += exp;
        }

        /// <summary>
        /// Raises a learnt skill but cannot teach a new one, since a missing record is skipped. No
        /// upper limit is applied here, and a negative number lowers the level.
        /// </summary>
        public void AddSkillLevel(string id, int level)
        {
            if (FindSkill(id) is { } skill)
                skill.level += level;
        }

        /// <summary>
        /// Searches from the start of the list and gives the first match, or null. What comes back
        /// is the record itself and not a copy, which is how the Add methods change the save
        /// through it.
        /// </summary>
        internal SkillSaveData? FindSkill(string id) => skills.Find(skill => skill.skillSODataID == id);

        /// <summary>
        /// No call passes a field name, so the order of the calls is what ties a stored value to
        /// its field. Moving a call, or putting one in between, makes existing saves read into the
        /// wrong fields. itemSlotIDs is not named here and has to be worked out again from
        /// itemSlots.
        /// </summary>
        internal override void Describe(RecordText text)
        {
            text.Text(ref id);
            text.Number(ref playerIndex);
            text.Text(ref _name);
            text.Text(ref unitSODataID);
            text.Number(ref level);
            text.Number(ref exp);
            text.Number(ref talentPoint);
            text.Number(ref skillPoint);
            text.Number(ref currentHealth);
            text.Number(ref currentMana);
            text.Number(ref currentStamina);
            text.Place(ref currentPosition);
            text.Place(ref currentEulerAngle);
            text.List(ref skills, '~', '^');
            // The item bar comes before the skill bar, the reverse of the order in which the two
            // fields are declared.
            text.Slots(ref itemSlots, ShortcutSlots);
            text.Slots(ref skillSlots, ShortcutSlots);
            text.List(ref proficiencyData, '~', '^');
            text.Flag(ref autoTarget);
            text.Number(ref deathCount);
            text.Number(ref npcTalkCount);
            text.Number(ref npcBuyCount);
            text.Number(ref npcSellCount);
            text.Number(ref npcAcceptQuestCount);
            text.Number(ref npcFinishQuestCount);
            text.Number(ref sleepCount);
            // When Has answers false, skinID is not touched and keeps the value it had.
            if (text.Has(0.53f))
                text.Text(ref skinID);
            // The four costume pieces share one condition, so they are described as a group or
            // left alone as a group.
            if (text.Has(0.9972f))
            {
                text.Definition(ref costumeWeaponItemData, SOGameDatabase.core.GetItemData);
                text.Definition(ref costumeArmorItemData, SOGameDatabase.core.GetItemData);
                text.Definition(ref costumeHeadgearItemData, SOGameDatabase.core.GetItemData);
                text.Definition(ref costumeAccItemData, SOGameDatabase.core.GetItemData);
            }
        }
    }

    /// <summary>A villager the players have met.</summary>
    public sealed class NPCSaveData : PlayerSaveData
    {
        public string ownerId = "";
        public int friendshipPoint;
        public int playerTalkCount;
        public int playerBuyCount;
        public int playerSellCount;
        public int playerAcceptQuestCount;
        public int playerFinishQuestCount;

        /// <summary>What players have spent there.</summary>
        public int totalGold;

        /// <summary>
        /// Replaces the player's list without calling it, so a villager has a set and order of
        /// fields of its own. Inherited fields that are not named here, such as playerIndex,
        /// talentPoint, skills, the slots and the costume pieces, are not stored for villagers. A
        /// field added to PlayerSaveData must be named here too if villagers are to keep it.
        /// </summary>
        internal override void Describe(RecordText text)
        {
            text.Text(ref id);
            text.Text(ref _name);
            text.Text(ref unitSODataID);
            text.Text(ref ownerId);
            text.Number(ref level);
            text.Number(ref exp);
            text.Number(ref currentHealth);
            text.Number(ref currentMana);
            text.Number(ref currentStamina);
            text.Place(ref currentPosition);
            text.Place(ref currentEulerAngle);
            text.Number(ref friendshipPoint);
            text.Number(ref playerTalkCount);
            text.Number(ref playerBuyCount);
            text.Number(ref playerSellCount);
            text.Number(ref playerAcceptQuestCount);
            text.Number(ref playerFinishQuestCount);
            text.Number(ref totalGold);
        }
    }

    /// <summary>A skill that a player has learnt.</summary>
    public sealed class SkillSaveData : SaveRecord
    {
        public string skillSODataID = "";
        public int level;
        public int exp;

        internal override void Describe(RecordText text)
        {
            text.Text(ref skillSODataID);
            text.Number(ref level);
            // The experience stands last and depends on Has; without it, exp stays at the 0 that a
            // new record starts with.
            if (text.Has(0.954f))
                text.Number(ref exp);
        }
    }

    /// <summary>
    /// Refers to its definition directly, unlike SkillSaveData, which keeps the id as text and
    /// leaves the lookup to its users.
    /// </summary>
    public sealed class ProficiencySaveData : SaveRecord
    {
        public SOProficiencyData? proficiencySOData;
        public int level;
        public int exp;

        internal override void Describe(RecordText text)
        {
            text.Definition(ref proficiencySOData, SOGameDatabase.core.GetProficiencyData);
            text.Number(ref level);
            text.Number(ref exp);
        }
    }

    /// <summary>A skill that the players own together.</summary>
    public sealed class SkillAuthoritySaveData : SaveRecord
    {
        public string skillSODataID = "";

        internal override void Describe(RecordText text) => text.Text(ref skillSODataID);
    }

    /// <summary>A bag, chest or shared store.</summary>
    public sealed class InventoryData : SaveRecord
    {
        public string inventoryID = "";

        /// <summary>Where items are kept; the order means nothing.</summary>
        public InventorySaveData?[] inventorySaveData = [];

        /// <summary>Where they are shown: the save id in each place, or nothing. As long as the store.</summary>
        public string[] inventoryDisplayId = [];

        /// <summary>How many places, from the first, may be used.</summary>
        public int totalAvailableSlot;

        /// <summary>
        /// Asks the store and not the display: an id that is shown in a place but has no record
        /// gives false.
        /// </summary>
        public bool IsSavDataExist(string savId) => Array.Exists(inventorySaveData, record => record?.id == savId);

        /// <summary>
        /// A display place that shows nothing holds an empty text, so an empty or null id gives
        /// null at once and is not compared with any record. Otherwise the first record with that
        /// id is returned, itself and not a copy.
        /// </summary>
        public InventorySaveData? GetSaveData(string? savId) =>
            string.IsNullOrEmpty(savId) ? null : Array.Find(inventorySaveData, record => record?.id == savId);

        /// <summary>
        /// Compares the ids of the definitions, so it gives the first stack of that item, whatever
        /// its grade or upgrade level; further stacks are not looked at. itemData must not be null.
        /// </summary>
        public InventorySaveData? GetSaveData(SOItemData itemData) => Array.Find(inventorySaveData, record => record?.itemSOData?.id == itemData.id);

        /// <summary>How many usable places show nothing.</summary>
        internal int EmptyPlaces => inventoryDisplayId.Take(Math.Max(totalAvailableSlot, 0)).Count(id => id.Length == 0);

        internal override void Describe(RecordText text)
        {
            text.Text(ref inventoryID);
            text.Places(ref inventorySaveData, '#', '@');
            text.Slots(ref inventoryDisplayId, 0);
            text.Number(ref totalAvailableSlot);
            // Store and display are described separately and can come back with different lengths.
            // Taking the longer one evens them out: 3 records and 5 places give 5 of both. Writing
            // changes neither array.
            if (text.IsReading)
                Resize(Math.Max(inventorySaveData.Length, inventoryDisplayId.Length));
        }

        /// <summary>Both arrays get the same length. What is kept is never cut off, and everything kept has a place.</summary>
        internal void Resize(int count)
        {
            // One past the last index in use in either array. FindLastIndex gives -1 when it finds
            // nothing, so two empty arrays make 0. With the last record at index 5, the last shown
            // id at index 2 and a count of 4, this is 6, and both arrays get 6 places. The display
            // must hold no null yet, as the Length of its texts is read.
            int occupied = Math.Max(Array.FindLastIndex(inventorySaveData, record => record != null), Array.FindLastIndex(inventoryDisplayId, id => id.Length > 0)) + 1;
            count = Math.Max(count, occupied);
            // Array.Resize puts a new array into the field when the length changes, so a reference
            // to the array taken before this call no longer follows the record.
            Array.Resize(ref inventorySaveData, count);
            Array.Resize(ref inventoryDisplayId, count);
            // Places gained by growing are null after Array.Resize. They have to become empty
            // texts, because EmptyPlaces reads their Length and the loop below searches for an
            // empty text to find a free place.
            inventoryDisplayId = Array.ConvertAll(inventoryDisplayId, id => id ?? "");
            // A record whose id is shown nowhere gets the first free place. A store of a, b, null
            // with a display of "b", "", "" ends with "b", "a", "". When no place is free, IndexOf
            // gives -1 and the pattern skips the record. The search covers the whole display, so
            // the place found may lie beyond totalAvailableSlot.
            foreach (var record in inventorySaveData)
                if (record != null && !inventoryDisplayId.Contains(record.id) && Array.IndexOf(inventoryDisplayId, "") is >= 0 and var place)
                    inventoryDisplayId[place] = record.id;
        }
    }

    /// <summary>A stack of items, or one piece of equipment.</summary>
    public sealed class InventorySaveData : SaveRecord
    {
        /// <summary>
        /// Display places, a player's itemSlots and the embededSaveId of loot refer to a record by
        /// this id, so changing it cuts those links.
        /// </summary>
        public string id = "";
        public SOItemData? itemSOData;
        public int quantity;
        public int upgradeLevel;
        public TGC.GradeTier gradeTier;
        public List<TavroAttributesBonusData> bonusData = [];
        public string usedByUnitID = "";
        public int curDurability;

        /// <summary>What is left of a charge: the water in a can.</summary>
        public int curAmmunition;

        internal override void Describe(RecordText text)
        {
            text.Text(ref id);
            text.Definition(ref itemSOData, SOGameDatabase.core.GetItemData);
            text.Number(ref quantity);
            text.Number(ref upgradeLevel);
            text.Member(ref gradeTier);
            // Each bonus is wrapped in a BonusRecord so that List can describe it like other
            // records. List works on this temporary list, which is why the bonuses must be taken
            // out of it again after a read; a write leaves bonusData as it is.
            var bonuses = bonusData.ConvertAll(bonus => new BonusRecord(bonus));
            text.List(ref bonuses, '~', '^');
            if (text.IsReading)
                bonusData = bonuses.ConvertAll(record => record.Bonus);
            text.Text(ref usedByUnitID);
            text.Number(ref curDurability);
            text.Number(ref curAmmunition);
        }

        /// <summary>
        /// Gives a bonus a Describe without the bonus type having to be a SaveRecord. The
        /// constructor parameter is the state of the record: Describe passes its fields by
        /// reference, and Bonus hands out the result.
        /// </summary>
        private sealed class BonusRecord(TavroAttributesBonusData bonus) : SaveRecord
        {
            /// <summary>
            /// Starts from a new bonus, for a record that is made before its content is known.
            /// </summary>
            public BonusRecord() : this(new()) { }

            public TavroAttributesBonusData Bonus => bonus;

            internal override void Describe(RecordText text)
            {
                text.Member(ref bonus.attribute);
                text.Member(ref bonus.addType);
                text.Member(ref bonus.fromAttribute);
                text.Number(ref bonus.value);
            }
        }
    }

    public sealed class PetSaveData : SaveRecord
    {
        public string id = "";
        public string petId = "";
        public int curHunger;
        public int curHappiness;
        public Vector3 curPosition;
        public int totalSpawnedLoot;

        internal override void Describe(RecordText text)
        {
            text.Text(ref id);
            text.Text(ref petId);
            text.Number(ref curHunger);
            text.Number(ref curHappiness);
            text.Place(ref curPosition);
            text.Number(ref totalSpawnedLoot);
        }
    }

    public sealed class CharacterSkinSaveData : SaveRecord
    {
        public string skinId = "";

        /// <summary>-1 when nobody wears it.</summary>
        public int usedByPlayerId = -1;
        public int someVal;

        internal override void Describe(RecordText text)
        {
            text.Text(ref skinId);
            text.Number(ref usedByPlayerId);
            text.Number(ref someVal);
        }
    }

    public sealed class DLCSaveData : SaveRecord
    {
        public string dlcId = "";

        /// <summary>What it brings has been handed over.</summary>
        public bool IsImplemented;

        /// <summary>
        /// The flag is stored beside the id, so what was handed over once still counts as handed
        /// over after the next load.
        /// </summary>
        internal override void Describe(RecordText text)
        {
            text.Text(ref dlcId);
            text.Flag(ref IsImplemented);
        }
    }

    public sealed class MailSaveData : SaveRecord
    {
        public string id = "";
        public List<TavroMaterialData> items = [];
        public string data = "";
        public string parameters = "";
        public string senderId = "";
        public string encryptedDate = "";
        public int inGameDay;
        public bool isItemClaimed;
        public TGC.MailType mailType;

        /// <summary>
        /// The gifts go through Materials and not through List. isItemClaimed is stored apart from
        /// them, so a claimed letter can keep its list of items.
        /// </summary>
        internal override void Describe(RecordText text)
        {
            text.Text(ref id);
            text.Materials(ref items, '^', '#');
            text.Text(ref data);
            text.Text(ref parameters);
            text.Text(ref senderId);
            text.Text(ref encryptedDate);
            text.Number(ref inGameDay);
            text.Flag(ref isItemClaimed);
            text.Member(ref mailType);
        }
    }

    public sealed class IslandSaveData : SaveRecord
    {
        public SOIslandData? islandSOData;
        public int selfSwitch;
        public bool IsDiscovered;
        public bool IsCheckPointActive;
        public bool IsAllMonsterSpawned;
        public bool IsAllMonsterDied;
        public bool IsSpecialMonsterAlreadySpawned;

        internal override void Describe(RecordText text)
        {
            text.Definition(ref islandSOData, SOGameDatabase.core.GetIslandData);
            text.Number(ref selfSwitch);
            text.Flag(ref IsDiscovered);
            text.Flag(ref IsAllMonsterSpawned);
            text.Flag(ref IsAllMonsterDied);
            text.Flag(ref IsSpecialMonsterAlreadySpawned);
            // Stands last and under a condition, although the field is declared among the other
            // flags. When Has answers false, the fields above are still described and this flag
            // keeps its initial false.
            if (text.Has(0.51f))
                text.Flag(ref IsCheckPointActive);
        }
    }

    /// <summary>An object of an island. Save id and island together say which.</summary>
    public sealed class IslandInteractableObjectSaveData : SaveRecord
    {
        public string saveId = "";
        public SOInteractableObjectData? interactableObjectSOData;
        public int level;

        /// <summary>-1 when nothing can break it.</summary>
        public int currentHP;
        public string islandID = "";
        public int lastModifiedDay;
        public bool IsMarked;
        public bool IsUpgrading;

        /// <summary>It is being built for the first time.</summary>
        public bool IsNewStructure;
        public bool IsDiscovered;
        public bool IsCollected;
        public int selfSwitch;
        public TGC.IslandObjectState state;
        public TGC.IslandObjectMode mode;
        public Vector3 interactablePosition;
        public Vector3 interactableEulerAngle;
        public float payoutElapsed;
        public string encryptedDate = "";
        public float upgradeElapsed;
        public string upgradeEncryptedDate = "";

        /// <summary>What its kind keeps, between colons.</summary>
        public string param = "";

        // Only while the game runs.
        public bool IsDestroying;
        public bool IsOccupied;
        /// <summary>
        /// The running object that belongs to this record, or null while there is none. Describe
        /// asks it for its timers before a write.
        /// </summary>
        public TavroInteractableObject? interactableObject;

        public SOIslandObjectData? islandObjectSOData => interactableObjectSOData?.islandObjectData;
        /// <summary>
        /// Gives 0 when the definition is missing, so code that divides by it has to check first.
        /// </summary>
        public int maxHP => interactableObjectSOData?.maxHP ?? 0;

        /// <summary>
        /// The state must be none of the three listed, destruction must not have begun, and the hit
        /// points must be above 0 or exactly -1. The -1 passes because an object that nothing can
        /// break may still be hit, while 0 and -2 do not pass. A new record has 0 and gives false
        /// until its hit points are set.
        /// </summary>
        public bool IsHitable() =>
            state is not (TGC.IslandObjectState.Built or TGC.IslandObjectState.Destroyed or TGC.IslandObjectState.Decayed)
            && !IsDestroying && (currentHP == -1 || currentHP > 0);

        /// <summary>
        /// IsDestroying, IsOccupied and interactableObject are not named, so a save says nothing of
        /// them.
        /// </summary>
        internal override void Describe(RecordText text)
        {
            // The running object brings the record up to date before the fields are described;
            // called any later, its values would miss the text. It is skipped on reading, when the
            // text is the source.
            if (!text.IsReading)
                interactableObject?.WriteTimers();
            text.Text(ref saveId);
            text.Definition(ref interactableObjectSOData, SOGameDatabase.core.GetInteractableObjectData);
            text.Number(ref level);
            text.Number(ref currentHP);
            text.Flag(ref IsMarked);
            text.Member(ref state);
            text.Member(ref mode);
            text.Place(ref interactablePosition);
            text.Place(ref interactableEulerAngle);
            text.Rounded(ref payoutElapsed);
            text.TextOrNone(ref param);
            text.Stamp(ref encryptedDate);
            text.Rounded(ref upgradeElapsed);
            text.Stamp(ref upgradeEncryptedDate);
            text.Flag(ref IsUpgrading);
            text.Flag(ref IsNewStructure);
            text.Flag(ref IsDiscovered);
            text.Flag(ref IsCollected);
            text.Number(ref selfSwitch);
            text.Text(ref islandID);
            text.Number(ref lastModifiedDay);
        }
    }

    /// <summary>Ground with cells for fields and buildings.</summary>
    public sealed class IslandStructureArea : SaveRecord
    {
        public string id = "";
        public int lastModifiedDay;

        /// <summary>Only while the game runs.</summary>
        public bool isGeneratedObject;

        /// <summary>
        /// isGeneratedObject is left out, so a stored area does not tell whether it was generated.
        /// </summary>
        internal override void Describe(RecordText text)
        {
            text.Text(ref id);
            text.Number(ref lastModifiedDay);
        }
    }

    public sealed class IslandSpawnerData : SaveRecord
    {
        public string id = "";
        public int dayOfDeath;

        internal override void Describe(RecordText text)
        {
            text.Text(ref id);
            text.Number(ref dayOfDeath);
        }
    }

    /// <summary>An item that lies on an island.</summary>
    public sealed class LootSaveData : SaveRecord
    {
        public string saveId = "";
        public string islandID = "";
        public Vector3 position;
        public SOItemData? itemData;
        public int quantity;
        public int dropDay;
        public string encryptedDate = "";

        /// <summary>The item record it carries, if any.</summary>
        public string embededSaveId = "";

        /// <summary>
        /// Item and quantity are stored beside embededSaveId, so loot that carries no item record
        /// is still complete.
        /// </summary>
        internal override void Describe(RecordText text)
        {
            text.Text(ref saveId);
            text.Text(ref islandID);
            text.Place(ref position);
            text.Definition(ref itemData, SOGameDatabase.core.GetItemData);
            text.Number(ref quantity);
            text.Number(ref dropDay);
            text.Text(ref encryptedDate);
            text.Text(ref embededSaveId);
        }
    }

    public sealed class ShopSaveData : SaveRecord
    {
        public SOShopData? shopSOData;
        public List<TavroMaterialData> shopItems = [];
        public bool isAvailable;

        /// <summary>
        /// isAvailable comes before the items although it is declared after them; the order of the
        /// calls is the one that counts.
        /// </summary>
        internal override void Describe(RecordText text)
        {
            text.Definition(ref shopSOData, SOGameDatabase.core.GetShopData);
            text.Flag(ref isAvailable);
            text.Materials(ref shopItems, '^', '#');
        }
    }

    public sealed class SellingBoxSaveData : SaveRecord
    {
        public string id = "";
        public List<TavroMaterialData> materials = [];

        /// <summary>
        /// The separators are '~' and '^' here, while letters and shops pass '^' and '#'. They are
        /// part of the stored text, so changing a pair makes existing saves unreadable for that
        /// list.
        /// </summary>
        internal override void Describe(RecordText text)
        {
            text.Text(ref id);
            text.Materials(ref materials, '~', '^');
        }
    }

    /// <summary>A finished objective.</summary>
    public class ObjectiveDoneSaveData : SaveRecord
    {
        public SOObjectiveData? objectiveSOData;
        public string encryptedDate = "";
        public int acceptedDay;

        /// <summary>-1 until then.</summary>
        public int completedDay;
        public int doneDay;

        /// <summary>
        /// ObjectiveProgressSaveData overrides this without calling it, because its own fields
        /// stand between the objective and the days.
        /// </summary>
        internal override void Describe(RecordText text)
        {
            text.Definition(ref objectiveSOData, FindObjective);
            DescribeDays(text);
        }

        /// <summary>
        /// Turns to the achievements when no objective has the id, so both kinds fit the same
        /// records. An id known to both gives the objective.
        /// </summary>
        protected static SOObjectiveData? FindObjective(string id) => SOGameDatabase.core.GetObjectiveData(id) ?? SOGameDatabase.core.GetAchievementData(id);

        /// <summary>
        /// The tail that finished and accepted objectives have in common; a change here alters the
        /// stored text of both.
        /// </summary>
        private protected void DescribeDays(RecordText text)
        {
            text.Text(ref encryptedDate);
            text.Number(ref acceptedDay);
            text.Number(ref completedDay);
            text.Number(ref doneDay);
        }
    }

    /// <summary>An accepted objective.</summary>
    public sealed class ObjectiveProgressSaveData : ObjectiveDoneSaveData
    {
        /// <summary>Which of the objective's levels is on.</summary>
        public int incLevel;
        /// <summary>
        /// Stored with the record and not read from CurrentLevel, so it is there even when the
        /// definition is not.
        /// </summary>
        public int targetProgress;
        public int progress;
        public TGC.ObjectiveState state;

        /// <summary>Null when this build does not know the objective.</summary>
        public ObjectiveLevelData? CurrentLevel => objectiveSOData?.incrementalData.ElementAtOrDefault(incLevel);

        internal override void Describe(RecordText text)
        {
            text.Definition(ref objectiveSOData, FindObjective);
            text.Number(ref incLevel);
            text.Member(ref state);
            text.Number(ref progress);
            text.Number(ref targetProgress);
            DescribeDays(text);
            // A definition may have fewer levels than when the save was written. With 3 levels, a
            // stored 7 becomes 2 and a stored -1 becomes 0. The inner Max keeps the upper bound at
            // 0 for an objective without levels, as Math.Clamp throws when the upper bound is
            // below the lower. Without a definition the stored number is kept.
            if (text.IsReading && objectiveSOData != null)
                incLevel = Math.Clamp(incLevel, 0, Math.Max(objectiveSOData.incrementalData.Length - 1, 0));
        }
    }

    public sealed class EventSaveData : SaveRecord
    {
        public string id = "";
        public int selfSwitch;
        public int selfSubSwitch;

        internal override void Describe(RecordText text)
        {
            text.Text(ref id);
            text.Number(ref selfSwitch);
            text.Number(ref selfSubSwitch);
        }
    }

    public sealed class GlobalSwitchSaveData : SaveRecord
    {
        public string id = "";
        public bool isON;

        internal override void Describe(RecordText text)
        {
            text.Text(ref id);
            text.Flag(ref isON);
        }
    }

    /// <summary>
    /// Holds a value of each of four types side by side, and all four are stored. Nothing in the
    /// record says which one is in use, so that is up to whoever reads the variable.
    /// </summary>
    public sealed class GlobalVariableSaveData : SaveRecord
    {
        public string id = "";
        public int intValue;
        public string stringValue = "";
        public bool boolValue;
        public float floatValue;

        internal override void Describe(RecordText text)
        {
            text.Text(ref id);
            text.Number(ref intValue);
            text.Text(ref stringValue);
            text.Flag(ref boolValue);
            text.Number(ref floatValue);
        }
    }

    /// <summary>How often something happened with one thing.</summary>
    public sealed class CountSaveData : SaveRecord
    {
        public string id = "";
        public int count;

        internal override void Describe(RecordText text)
        {
            text.Text(ref id);
            text.Number(ref count);
        }
    }

    public sealed class MuseumSaveData : SaveRecord
    {
        public SOMuseumData? museumSOData;
        public List<DonatedItem> donatedItems = [];

        internal override void Describe(RecordText text)
        {
            text.Definition(ref museumSOData, SOGameDatabase.core.GetMuseumData);
            // Donations are kept as item ids and not as definitions, so reading them needs no
            // lookup.
            text.List(ref donatedItems, '~', '^');
        }

        public sealed class DonatedItem : SaveRecord
        {
            public string itemID = "";
            public bool someBool;

            internal override void Describe(RecordText text)
            {
                text.Text(ref itemID);
                text.Flag(ref someBool);
            }
        }
    }

    public sealed class QuestHunterSaveData : SaveRecord
    {
        public SOQuestHunterData? questHunterSOData;
        public List<HunterItem> questHunterItems = [];

        internal override void Describe(RecordText text)
        {
            text.Definition(ref questHunterSOData, SOGameDatabase.core.GetQuestHunterData);
            text.List(ref questHunterItems, '~', '^');
        }

        /// <summary>
        /// The claim is kept for each object by itself, so taking one reward leaves the others
        /// open.
        /// </summary>
        public sealed class HunterItem : SaveRecord
        {
            public string objectID = "";
            public bool rewardClaimed;

            internal override void Describe(RecordText text)
            {
                text.Text(ref objectID);
                text.Flag(ref rewardClaimed);
            }
        }
    }

    /// <summary>An item that a player wants to make, and where.</summary>
    public sealed class PinnedCraftItemSaveData : SaveRecord
    {
        public string id = "";
        public string islandShopId = "";
        public string islandShopUnitId = "";

        /// <summary>
        /// Looked up from the id at each access and not stored, so it follows a change of id at
        /// once. It can be null.
        /// </summary>
        public SOItemData? itemData => SOGameDatabase.core.GetItemData(id);

        internal override void Describe(RecordText text)
        {
            text.Text(ref id);
            text.Text(ref islandShopId);
            text.Text(ref islandShopUnitId);
        }
    }

    public sealed class CheckPointSaveData : SaveRecord
    {
        public string islandId = "";
        public int someVal;

        internal override void Describe(RecordText text)
        {
            text.Text(ref islandId);
            text.Number(ref someVal);
        }
    }

    /// <summary>
    /// A new string array would hold nulls, while an empty slot is an empty text, so the places are
    /// filled at once. A count of 4 gives four empty texts, 0 gives an empty array, and a negative
    /// count throws.
    /// </summary>
    private static string[] EmptyTexts(int count) => [.. Enumerable.Repeat("", count)];
}
