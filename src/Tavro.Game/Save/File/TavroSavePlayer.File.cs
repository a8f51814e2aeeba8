using System.Reflection;
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>The save as a file: seventy items in a fixed order, of which an older file lacks some, and behind them a sum by which damage is found.</summary>
public sealed partial class TavroSavePlayer
{
    private const float SecondsPerDay = 86_400;

    /// <summary>Nobody plays as many days; a file that says so is damaged, and things would live through them all.</summary>
    private const int MostDays = 100_000;

    /// <summary>What grows, grows no further in more days, and a damaged date must not hold up the game.</summary>
    private const int MostDaysAway = 112;

    /// <summary>The whole state as bytes.</summary>
    public byte[] GetSavePlayerDataByteArray()
    {
        TavroGameData.GAME_SAVEDATA_VERSION = TavroGameData.GAME_VERSION;
        lastPlayingEncryptedDate = TavroMath.GetEncodedCurrentTime();
        SaveTotalPlayTime();

        var stream = new TavroByteSerializer();
        stream.Serialize(RecordText.Escape(TavroGameData.GAME_VERSION_CODE));
        stream.Serialize(TavroGameData.GAME_VERSION);
        Describe(new SaveBytes(stream, isReading: false, TavroGameData.GAME_VERSION));
        stream.SerializeChecksum();
        return stream.ByteArray;
    }

    /// <summary>Takes over the state that the bytes hold. False when they are damaged, or of a newer version whose further fields would be lost with
    /// the next save: then nothing has changed.</summary>
    public bool LoadPlayerDataByteArray(byte[] byteData)
    {
        var loaded = new TavroSavePlayer();
        float version;
        try
        {
            loaded.Init(slotIndex, slotID);
            var stream = new TavroByteSerializer(byteData);
            _ = stream.DeserializeString();
            version = stream.DeserializeFloat();
            Log.Info($"Save Data Version: {version}, Current Game Version: {TavroGameData.GAME_VERSION}");
            if (version > TavroGameData.GAME_VERSION)
            {
                Log.Error($"The save '{slotID}' is of version {version}, and this game reads {TavroGameData.GAME_VERSION}.");
                TavroSaveFailure.Last = TavroSaveFailure.Newer;
                return false;
            }
            loaded.Describe(new SaveBytes(stream, isReading: true, version));
            stream.DeserializeChecksum();
            loaded.FinishReading();
        }
        catch (SaveDamagedException error)
        {
            Log.Error($"The save '{slotID}' is damaged: {error.Message}");
            TavroSaveFailure.Last = TavroSaveFailure.Damaged;
            return false;
        }
        TavroGameData.GAME_SAVEDATA_VERSION = version;
        TakeOver(loaded);
        return true;
    }

    /// <summary>What the item slots show is found again by what they name: a record, or an item of which there was none left.</summary>
    public void AutoFillPlayerItemDataIdSlots()
    {
        foreach (var player in playerSaveData)
        {
            Array.Resize(ref player.itemSlotIDs, player.itemSlots.Length);
            for (int i = 0; i < player.itemSlots.Length; i++)
            {
                if (player.itemSlots[i].Length == 0)
                    player.itemSlotIDs[i] = null;
                else if (Items.GetOwnedItem(player.id, player.itemSlots[i]) is { } record)
                    player.itemSlotIDs[i] = record.itemSOData;
                else if (Database.GetItemData(player.itemSlots[i]) is { } usedUp)
                    (player.itemSlots[i], player.itemSlotIDs[i]) = ("", usedUp);
            }
        }
    }

    /// <summary>Adds the time since the last call; a clock that was set back adds none.</summary>
    public void SaveTotalPlayTime()
    {
        var now = GameLoop.Current.Clock.Now;
        totalPlayTime += MathF.Max(0, (float)(now - loginTime).TotalSeconds);
        loginTime = now;
        TavroSavePref.Save("totalPlayTime", totalPlayTime, slotIndex);
    }

    /// <summary>Reads only what a list of saves shows, and leaves out the rest. Null for what is no save.</summary>
    public static (TavroSavePlayer Save, float Version)? ReadHeader(string text)
    {
        if (TryDecode(text) is not { } bytes)
            return null;
        try
        {
            var stream = new TavroByteSerializer(bytes);
            _ = stream.DeserializeString();
            float version = stream.DeserializeFloat();
            var save = new TavroSavePlayer();
            save.DescribeHeader(new SaveBytes(stream, isReading: true, version));
            return (save, version);
        }
        catch (SaveDamagedException)
        {
            return null;
        }
    }

    /// <summary>What a save consists of, in the order of the file.</summary>
    internal void Describe(SaveItems items)
    {
        DescribeHeader(items);
        DescribeBody(items);
    }

    private void DescribeHeader(SaveItems items)
    {
        items.Item("lastPlayingEncryptedDate", ref lastPlayingEncryptedDate);
        items.Item("ownerPlayerName", ref ownerPlayerName);
        items.Item("totalPlayTime", ref totalPlayTime);
        items.List("PlayersX", playerSaveData);
        items.Item("currentChapter", ref currentChapter);
        items.Item("currentSubChapter", ref currentSubChapter);
        items.Item("currentIslandID", ref currentIslandID);
        items.Item("previousIslandID", ref previousIslandID);
        items.Item("currentDay", ref currentDay);
        items.Item("currentTimeElapsed", ref currentTimeElapsed);
        items.Member("currentTimeEvent", ref currentTimeEvent);
        items.Member("currentWeather", ref currentWeather);
        items.Member("currentSeason", ref currentSeason);
        items.Item("totalGold", ref totalGold);
    }

    private void DescribeBody(SaveItems items)
    {
        items.Item("magicLevel", ref magicLevel);
        items.Item("magicExp", ref magicExp);
        items.Item("previousSleepIslandID", ref previousSleepIslandID, from: 0.2f);
        items.Item("previousVisitedVillageIslandID", ref previousVisitedVillageIslandID, from: 0.2f);
        items.Item("farmName", ref farmName, from: 0.9f);
        items.Item("totalGoldObtained", ref Items.totalGoldObtained, from: 0.9f);
        items.Item("totalGoldSpent", ref Items.totalGoldSpent, from: 0.9f);
        items.Item("gameDifficulty", ref gameDifficulty, from: 0.983f);
        items.List("CharacterSkins", allCharacterSkinSaveData, from: 0.9962f, add: skin => UpdateCharacterSkin(skin.skinId, skin.usedByPlayerId, skin.someVal));
        items.List("DLCs", allDLCSaveData, from: 0.9962f);
        items.Item("sellingBoxItemsSold", ref sellingBoxItemsSold);
        items.Item("dayJustChanged", ref dayJustChanged, from: 0.5f);
        items.List("IslandsX", Islands.allIslandSaveData);
        Controls.Describe(items);
        items.List("InventoriesX", Items.allInventorySaveData, separator: '?', add: Items.TakeInventory);
        items.List("IslandInteractableObjectsX", Islands.islandInteractableObjectSaveData, add: Islands.TakeIslandObject);
        items.List("NPCsX", npcSaveData);
        items.List("PetsX", petSaveData);
        items.List("ShopsX", shopSaveData);
        items.List("ObjectivesProgressX", objectiveProgressSaveData, separator: '~', add: TakeObjective);
        items.List("ObjectivesDoneX", objectiveDoneSaveData, separator: '~');
        items.List("EventsX", Story.eventSaveData);
        items.List("GlobalSwitchesX", Story.globalSwitchSaveData);
        items.List("GlobalVariablesX", Story.globalVariableSaveData);
        items.List("SkillAuthoritiesX", ownedSkillSaveData);
        items.List("SellingBoxes", sellingBoxSaveData);
        items.List("IslandStructureAreas", Islands.allIslandStructureArea, add: area => Islands.AddIslandStructureAreaData(area.id, area.lastModifiedDay));
        items.List("IslandSpawners", Islands.allIslandSpawnerData);
        items.Item("currentCheckPointIslandID", ref Islands.currentCheckPointIslandID, from: 0.54f);
        items.List("MonsterKills", Counts.allMonsterKillSaveData, from: 0.59f);
        items.List("Museums", Counts.allMuseumSaveData, from: 0.59f, separator: '?');
        items.List("QuestHunters", Counts.allQuestHunterSaveData, from: 0.59f, separator: '?');
        items.List("ItemSold", Counts.allItemSoldSaveData, from: 0.9f);
        items.List("PinnedCraftItem", Pins.allPinnedCraftItemSaveData, from: 0.9f);
        items.List("FarmHarvest", Counts.allfarmHarvestSaveData, from: 0.9f);
        items.List("ItemBought", Counts.allItemBoughtSaveData, from: 0.9f);
        items.List("ItemOwned", Counts.allItemOwnedSaveData, from: 0.9f);
        items.List("CheckPoints", Islands.allCheckPoints, from: 0.987f);
        items.List("Mails", Mail.allMailSaveData, from: 0.9965f);
        items.List("Loots", Islands.allLootSaveData, from: 0.997f);
    }

    internal void FinishReading()
    {
        if (currentDay is < 0 or > MostDays)
            throw new SaveDamagedException($"It is day {currentDay}.");
        foreach (var thing in Islands.islandInteractableObjectSaveData)
            thing.lastModifiedDay = Math.Max(thing.lastModifiedDay, currentDay - MostDaysAway);
        foreach (var area in Islands.allIslandStructureArea)
            area.lastModifiedDay = Math.Max(area.lastModifiedDay, currentDay - MostDaysAway);
        for (int i = 0; i < MostPlayers; i++)
        {
            if (GetPlayerSaveData($"P_{i}") is not { } player)
                continue;
            player.playerIndex = i;
            Items.AddStoresOf(player.id);
        }
        loginTime = GameLoop.Current.Clock.Now;
        AutoFillPlayerItemDataIdSlots();
    }

    /// <summary>Becomes the game that was read: all fields, also those that somebody adds later. Whoever holds this one need not look for another.</summary>
    internal void TakeOver(TavroSavePlayer loaded)
    {
        foreach (var field in typeof(TavroSavePlayer).GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
            if (field.Name != nameof(OnGameFileSuccessfullyLoaded))
                field.SetValue(this, field.GetValue(loaded));
        Items.ItemsChanged();
    }
}
