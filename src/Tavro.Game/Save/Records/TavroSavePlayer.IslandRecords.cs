/*
 * Defines the save records for islands, their objects, structure areas, spawners, loot and
 * checkpoints. Each Describe names the saved fields in a fixed order to a RecordText, which fills
 * them when reading and takes them when writing. Fields that came with a later save version stand
 * at the end behind text.Has, so that older saves still read correctly. Island objects do more:
 * the live object may write its timers into the record before it is saved, and building timers
 * from older saves are converted after reading.
 */
using System.Numerics;

namespace Tavro.Game;

/// <summary>Islands and what stands and lies on them. Records are shared with whoever shows them, and written into by them.</summary>
public sealed partial class TavroSavePlayer
{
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
            // A save from before 0.51 has no text for this flag, so it is skipped and stays false.
            // That works because it is the last field, although it is declared further up.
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
        /// <summary>
        /// Neither this nor IsDestroying is named in Describe, so a record that was just read has
        /// null and false here until something sets them.
        /// </summary>
        public ISavedThing? interactableObject;

        /// <summary>
        /// The state and IsDestroying rule first, whatever the hit points are. After that, -1 and
        /// 30 can be hit, while 0 cannot.
        /// </summary>
        public bool IsHitable() =>
            state is not (TGC.IslandObjectState.Built or TGC.IslandObjectState.Destroyed or TGC.IslandObjectState.Decayed)
            && !IsDestroying && (currentHP == -1 || currentHP > 0);

        /// <summary>
        /// The order here is the saved one and differs from the order of the fields above: islandID
        /// and lastModifiedDay, for example, come last.
        /// </summary>
        internal override void Describe(RecordText text)
        {
            // Has to run before the fields are named, so that what the live object writes into the
            // record still gets into this save. When reading, the text is the source and the
            // object is not asked.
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
            // Has to come after the fields, since it needs the definition, the level and both
            // elapsed times. The version check keeps times that are in seconds already from being
            // multiplied again.
            if (!text.Has(1.01f) && interactableObjectSOData?.IsBuilding() == true)
                CountInSeconds(interactableObjectSOData.upgradeData);
        }

        /// <summary>Buildings counted days until then. Nobody waits longer than from the beginning.</summary>
        private void CountInSeconds(TavroBuildingUpgradeData[] levels)
        {
            // The seconds that one counted day is worth at the configured world speed. If this
            // came to 600, a payout of 0.5 days would become 300 seconds, and a restockTime of 240
            // would cut it to 240.
            float day = SecondsPerDay / SOGameConfig.core.worldSpeed;
            // Levels count from 1 and the array from 0, so level 1 takes its restock time from
            // entry 0. A level without an entry gives a limit of 0, which resets the timer.
            payoutElapsed = MathF.Min(payoutElapsed * day, levels.ElementAtOrDefault(level - 1)?.restockTime ?? 0);
            // Without the -1 this is the entry of the next level: a building at level 1 is limited
            // by the upgradeTime of entry 1. At the highest level there is no such entry, so the
            // time becomes 0.
            upgradeElapsed = MathF.Min(upgradeElapsed * day, levels.ElementAtOrDefault(level)?.upgradeTime ?? 0);
        }
    }

    /// <summary>Ground with cells for fields and buildings.</summary>
    public sealed class IslandStructureArea : SaveRecord
    {
        public string id = "";
        public int lastModifiedDay;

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
        /// <summary>The day of what is not gone with the next one.</summary>
        public const int AnyDay = int.MaxValue;

        public string saveId = "";
        public string islandID = "";
        public Vector3 position;
        public SOItemData? itemData;
        public int quantity;
        public int dropDay;
        public string encryptedDate = "";

        /// <summary>The item record it carries, if any.</summary>
        public string embededSaveId = "";

        /// <summary>For which of two players it waits, by his id; empty is for both.</summary>
        public string owner = "";

        internal override void Describe(RecordText text)
        {
            text.Text(ref saveId);
            text.Text(ref islandID);
            text.Place(ref position);
            text.Definition(ref itemData, SOGameDatabase.core.GetItemData);
            text.Number(ref quantity);
            text.Number(ref dropDay);
            // Named with Text, while the dates of an island object go through Stamp. Keep each
            // with its own call, or existing saves may no longer read the same.
            text.Text(ref encryptedDate);
            text.Text(ref embededSaveId);
            // Loot from before 1.03 has no owner in its text and keeps the empty one, so it waits
            // for both players.
            if (text.Has(1.03f))
                text.Text(ref owner);
        }
    }

    public sealed class CheckPointSaveData : SaveRecord
    {
        public string islandId = "";
        public int someVal;

        /// <summary>
        /// A further field would belong at the end behind a Has check, as with owner in
        /// LootSaveData, because older saves hold no text for it.
        /// </summary>
        internal override void Describe(RecordText text)
        {
            text.Text(ref islandId);
            text.Number(ref someVal);
        }
    }
}
