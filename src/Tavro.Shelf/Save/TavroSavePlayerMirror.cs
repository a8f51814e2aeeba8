/*
 * Copies a save to and from the preferences of its slot, whole or by named items. Both directions
 * go through Describe with a SavePreferences, which is told whether it reads and which names are
 * meant; no names means everything. A marker key tells whether a slot has a copy at all. Writing
 * single items neither sets that marker nor calls Save, so the caller does both where they are
 * needed.
 */
using Tavro.Engine;
using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>The save: a copy of it in the preferences, of everything or of single items. Only <c>Save</c> brings it to the disk.</summary>
public static class TavroSavePlayerMirror
{
    /// <summary>
    /// The key whose presence means that a copy exists. With another text here, copies already
    /// stored would no longer be found.
    /// </summary>
    private const string Marker = "orleniaFantasyGlyphWardens";

    private static readonly string[] _chapter = ["currentChapter", "currentSubChapter"];
    /// <summary>
    /// Taken from the public fields of SavedControls, so a field added there joins the group by
    /// itself, and renaming one changes the name that is asked for.
    /// </summary>
    private static readonly string[] _controls = [.. typeof(SavedControls).GetFields().Select(static control => control.Name)];
    private static readonly string[] _shared =
        ["totalGold", "magicLevel", "magicExp", "farmName", "totalGoldObtained", "totalGoldSpent", "gameDifficulty"];
    private static readonly string[] _island =
    [
        "currentIslandID", "previousIslandID", "currentDay", "currentTimeElapsed", "currentTimeEvent", "currentWeather", "currentSeason",
        "sellingBoxItemsSold", "dayJustChanged", "previousSleepIslandID", "previousVisitedVillageIslandID", "currentCheckPointIslandID",
    ];

    /// <summary>
    /// Items are named by plain text, so the compiler does not notice a misspelt one. A name must
    /// be the same for writing and reading.
    /// </summary>
    extension(TavroSavePlayer save)
    {
        public bool HasSavePrefData() => TavroSavePref.HasKey(Marker, save.slotIndex);
        public void SetSavePrefData() => TavroSavePref.Save(Marker, TavroGameData.GAME_VERSION_CODE, save.slotIndex);
        public void Save() => TavroSavePref.Save();

        /// <summary>A copy of everything.</summary>
        public void SavePlayerPrefData()
        {
            Log.Info("Saving Player Pref Data..");
            save.SetSavePrefData();
            // The date is renewed before the full write, so that the copy carries the new one.
            // Save comes last, when everything has been handed over.
            save.SaveLastPlayingDate();
            save.SaveTotalPlayTime();
            save.Write();
            save.Save();
            Log.Info("Save Player Pref Data Completed!");
        }

        /// <summary>False when there is no copy, or it cannot be read.</summary>
        public bool LoadPlayerPrefData()
        {
            Log.Info("Loading Player Pref Data..");
            if (!save.HasSavePrefData())
                return false;
            // Read into a fresh save of the same slot, so that damage found halfway leaves the
            // running game untouched.
            var loaded = new TavroSavePlayer();
            loaded.Init(save.slotIndex, save.slotID);
            try
            {
                loaded.Read();
                // Belongs inside the try: a SaveDamagedException from this step also means that
                // the copy is refused.
                loaded.FinishReading();
            }
            catch (SaveDamagedException error)
            {
                Log.Error($"The copy in the preferences is damaged: {error.Message}");
                return false;
            }
            // Reached only when the whole copy was read; until here nothing in the running save
            // has changed.
            save.TakeOver(loaded);
            Log.Info("Load Player Pref Data Completed!");
            return true;
        }

        // ---- single values
        public void SaveOwnerData() => save.Write("ownerPlayerName");
        // The single loads read straight into the running save, without the fresh object,
        // FinishReading or the catch of LoadPlayerPrefData. A SaveDamagedException therefore goes
        // on to the caller.
        public void LoadOwnerData() => save.Read("ownerPlayerName");
        public void SaveChapterData() => save.Write(_chapter);
        public void LoadChapterData() => save.Read(_chapter);
        public void SaveIslandData() => save.Write(_island);
        public void LoadIslandData() => save.Read(_island);
        public void SaveSharedData() => save.Write(_shared);
        public void LoadSharedData() => save.Read(_shared);
        public void SaveControlData() => save.Write(_controls);
        public void LoadControlData() => save.Read(_controls);

        public void SaveLastPlayingDate()
        {
            // The field is set first, because Write takes its value from the save.
            save.lastPlayingEncryptedDate = TavroMath.GetEncodedCurrentTime();
            save.Write("lastPlayingEncryptedDate");
        }

        public void LoadLastPlayingDate() => save.Read("lastPlayingEncryptedDate");

        /// <summary>From now on time is added to it.</summary>
        public void LoadTotalPlayTime()
        {
            save.Read("totalPlayTime");
            // The total and the start of the session change together, so that play is counted from
            // this load on.
            save.loginTime = GameLoop.Current.Clock.Now;
        }

        // ---- lists
        public void SavePlayerData() => save.Write("PlayersX");
        public void SaveNPCData() => save.Write("NPCsX");
        public void SavePetData() => save.Write("PetsX");
        public void SaveCharacterSkinSaveData() => save.Write("CharacterSkins");
        public void SaveSkillAuthoritySaveData() => save.Write("SkillAuthoritiesX");
        public void SaveInventoryData() => save.Write("InventoriesX");
        public void SaveShopData() => save.Write("ShopsX");
        public void SaveSellingBoxSaveData() => save.Write("SellingBoxes");
        public void SavePinnedCraftItemSaveData() => save.Write("PinnedCraftItem");
        public void SaveDLCSaveData() => save.Write("DLCs");
        public void SaveMailSaveData() => save.Write("Mails");
        public void SaveIslandDetailData() => save.Write("IslandsX");
        public void SaveIslandInteractableObjectData() => save.Write("IslandInteractableObjectsX");
        public void SaveIslandStructureAreaData() => save.Write("IslandStructureAreas");
        public void SaveIslandSpawnerData() => save.Write("IslandSpawners");
        public void SaveCheckPointsData() => save.Write("CheckPoints");
        public void SaveLootSaveData() => save.Write("Loots");
        public void SaveObjectiveProgressData() => save.Write("ObjectivesProgressX");
        public void SaveObjectiveDoneData() => save.Write("ObjectivesDoneX");
        public void SaveEventData() => save.Write("EventsX");
        public void SaveGlobalSwitchData() => save.Write("GlobalSwitchesX");
        public void SaveGlobalVariableData() => save.Write("GlobalVariablesX");
        public void SaveMonsterKillSaveData() => save.Write("MonsterKills");
        public void SaveItemSoldSaveData() => save.Write("ItemSold");
        public void SaveItemBoughtSaveData() => save.Write("ItemBought");
        public void SaveItemOwnedSaveData() => save.Write("ItemOwned");
        public void SaveFarmHarvestSaveData() => save.Write("FarmHarvest");
        public void SaveMuseumSaveData() => save.Write("Museums");
        public void SaveQuestHunterSaveData() => save.Write("QuestHunters");

        // Called without names, the array is empty, and that stands for all items. Passing an
        // empty list by mistake would thus write everything.
        private void Write(params string[] items) => save.Describe(new SavePreferences(save.slotIndex, isReading: false, items));
        private void Read(params string[] items) => save.Describe(new SavePreferences(save.slotIndex, isReading: true, items));
    }
}
