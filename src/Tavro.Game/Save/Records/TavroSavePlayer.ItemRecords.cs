namespace Tavro.Game;

/// <summary>What is held, sold and bought. Records are shared with whoever shows them, and written into by them.</summary>
public sealed partial class TavroSavePlayer
{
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

        public bool IsSavDataExist(string savId) => Array.Exists(inventorySaveData, record => record?.id == savId);

        /// <summary>A thing that this build does not know keeps its place, but nobody sees, uses or loses it.</summary>
        public InventorySaveData? GetSaveData(string? savId) => FindRecord(savId) is { itemSOData: not null } record ? record : null;

        internal InventorySaveData? FindRecord(string? savId) =>
            string.IsNullOrEmpty(savId) ? null : Array.Find(inventorySaveData, record => record?.id == savId);

        public InventorySaveData? GetSaveData(SOItemData itemData)
        {
            foreach (var record in inventorySaveData)
                if (record?.itemSOData?.id == itemData.id)
                    return record;
            return null;
        }

        /// <summary>How many usable places show nothing.</summary>
        internal int EmptyPlaces
        {
            get
            {
                int count = 0;
                for (int i = Math.Min(totalAvailableSlot, inventoryDisplayId.Length) - 1; i >= 0; i--)
                    count += inventoryDisplayId[i].Length == 0 ? 1 : 0;
                return count;
            }
        }

        internal override void Describe(RecordText text)
        {
            text.Text(ref inventoryID);
            text.Places(ref inventorySaveData, '#', '@');
            text.Slots(ref inventoryDisplayId, 0);
            text.Number(ref totalAvailableSlot);
            if (text.IsReading)
                Resize(Math.Max(inventorySaveData.Length, inventoryDisplayId.Length));
        }

        /// <summary>Both arrays get the same length. What is kept is never cut off, and everything kept has a place.</summary>
        internal void Resize(int count)
        {
            int occupied =
                Math.Max(Array.FindLastIndex(inventorySaveData, record => record != null), Array.FindLastIndex(inventoryDisplayId, id => id.Length > 0)) + 1;
            count = Math.Max(count, occupied);
            Array.Resize(ref inventorySaveData, count);
            Array.Resize(ref inventoryDisplayId, count);
            inventoryDisplayId = Array.ConvertAll(inventoryDisplayId, id => id ?? "");
            foreach (var record in inventorySaveData)
                if (record != null && !inventoryDisplayId.Contains(record.id) && Array.IndexOf(inventoryDisplayId, "") is >= 0 and var place)
                    inventoryDisplayId[place] = record.id;
        }
    }

    /// <summary>A stack of items, or one piece of equipment.</summary>
    public sealed class InventorySaveData : SaveRecord
    {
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
            var bonuses = bonusData.ConvertAll(bonus => new BonusRecord(bonus));
            text.List(ref bonuses, '~', '^');
            if (text.IsReading)
                bonusData = bonuses.ConvertAll(record => record.Bonus);
            text.Text(ref usedByUnitID);
            text.Number(ref curDurability);
            text.Number(ref curAmmunition);
        }

        private sealed class BonusRecord(TavroAttributesBonusData bonus) : SaveRecord
        {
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

    public sealed class ShopSaveData : SaveRecord
    {
        public SOShopData? shopSOData;
        public List<TavroMaterialData> shopItems = [];
        public bool isAvailable;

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

        internal override void Describe(RecordText text)
        {
            text.Text(ref id);
            text.Materials(ref materials, '~', '^');
        }
    }

    /// <summary>An item that a player wants to make, and where.</summary>
    public sealed class PinnedCraftItemSaveData : SaveRecord
    {
        public string id = "";
        public string islandShopId = "";
        public string islandShopUnitId = "";

        public SOItemData? itemData => SOGameDatabase.core.GetItemData(id);

        internal override void Describe(RecordText text)
        {
            text.Text(ref id);
            text.Text(ref islandShopId);
            text.Text(ref islandShopUnitId);
        }
    }
}
