using Tavro.Engine;

namespace Tavro.Game;

/// <summary>The whole state of the game being played. Everybody reads and changes it here; it reaches the disk only when it is saved.
/// Searches take the first that fits and give null when there is none.</summary>
public sealed partial class TavroSavePlayer
{
    /// <summary>The event that carries the main story.</summary>
    public const string MainEvent = "MainEvent";

    private const string NoIsland = "[ISLAND ID IS NULL]";
    private const string Nothing = "[NULL]";
    private const int MostPlayers = 2;

    public int slotIndex;
    public string slotID = "";
    public string ownerPlayerName = "";

    /// <summary>In seconds.</summary>
    public float totalPlayTime;
    public DateTime loginTime;
    public string lastPlayingEncryptedDate = "";
    public int currentChapter = 1;
    public int currentSubChapter = 1;
    public string currentIslandID = "";
    public string previousIslandID = "";
    public int currentDay = 1;

    /// <summary>The time of day in seconds of the game; -1 until the clock has run.</summary>
    public float currentTimeElapsed = -1;
    public TGC.TimeEvent currentTimeEvent = TGC.TimeEvent.Day;
    public TGC.Weather currentWeather;
    public TGC.Season currentSeason = TGC.Season.Summer;
    public string previousVisitedVillageIslandID = "";

    /// <summary>Where the players last went to bed.</summary>
    public string previousSleepIslandID = "";

    /// <summary>What the purse shows; the coins themselves are items.</summary>
    public int totalGold;
    public int magicLevel;
    public int magicExp;

    /// <summary>The new day has been counted.</summary>
    public bool dayJustChanged;
    public bool sellingBoxItemsSold;
    public int gameDifficulty = 1;

    public readonly SavedStory Story = new();
    public readonly SavedIslands Islands = new();
    public readonly SavedCounts Counts = new();
    public readonly SavedItems Items;
    public readonly SavedPins Pins = new();
    public readonly SavedMail Mail = new();
    public readonly SavedControls Controls = new();

    public List<PlayerSaveData> playerSaveData = [];
    public List<NPCSaveData> npcSaveData = [];
    public List<PetSaveData> petSaveData = [];
    public List<ShopSaveData> shopSaveData = [];
    public List<ObjectiveProgressSaveData> objectiveProgressSaveData = [];
    public List<ObjectiveDoneSaveData> objectiveDoneSaveData = [];
    public List<SkillAuthoritySaveData> ownedSkillSaveData = [];
    public List<SellingBoxSaveData> sellingBoxSaveData = [];
    public List<CharacterSkinSaveData> allCharacterSkinSaveData = [];
    public List<DLCSaveData> allDLCSaveData = [];

    public string farmName = "";

    private static SOGameConfig Config => SOGameConfig.core;
    private static SOGameDatabase Database => SOGameDatabase.core;

    public TavroSavePlayer() => Items = new(Counts);

    /// <summary>A new game in this slot.</summary>
    public void Init(int _slotIndex, string _slotID)
    {
        ChangeSlotID(_slotIndex, _slotID);
        SetInitialData();
    }

    /// <summary>Gives the game another slot: from now on it is saved there.</summary>
    public void ChangeSlotID(int _slotIndex, string _slotID) => (slotIndex, slotID) = (_slotIndex, _slotID);

    public void SetInitialData()
    {
        previousIslandID = currentIslandID = NoIsland;
        ownerPlayerName = "[OWNER NAME IS NULL]";
        previousVisitedVillageIslandID = Nothing;
        previousSleepIslandID = Nothing;
        Islands.currentCheckPointIslandID = Nothing;
        farmName = Nothing;
        currentWeather = Config.startingWeather;
        loginTime = GameLoop.Current.Clock.Now;
        dayJustChanged = true;

        Items.AddStore(Config.INVENTORY_QUEST_ID, Config.MAX_INVENTORY_QUEST_SLOTS);
        Items.AddStore(Config.INVENTORY_VC_ID, Config.MAX_INVENTORY_VC_SLOTS);
        Items.AddStore(Config.INVENTORY_SKILL_ID, Config.MAX_INVENTORY_SKILL_SLOTS);
        Items.AddStore(Config.INVENTORY_SHARED_HIDDEN_ID, Config.MAX_INVENTORY_SHARED_HIDDEN_SLOTS);
        Items.AddStore(Config.INVENTORY_COSTUME_ID, Config.MAX_INVENTORY_COSTUME_SLOTS);
        Islands.InitializeIslandStructureAreaData(currentDay);
        AddStartingSkins();
    }

    /// <summary>A player with a bag, equipment and what everybody starts with.</summary>
    public PlayerSaveData AddNewPlayer(string saveId, int playerIndex, string playerName, string characterId, SOPlayerSkinData? skinData)
    {
        var player = new PlayerSaveData { id = saveId, playerIndex = playerIndex, _name = playerName, unitSODataID = characterId, skinID = skinData?.id ?? "" };
        player.Initialize();
        playerSaveData.Add(player);

        Items.AddStoresOf(saveId);

        if (!TavroGameData.cheatON)
            AddStartingSkills(player);
        else if (saveId == "P_0")
            AddTestKit(player);

        foreach (var material in IsDeluxe ? Config.deluxe_initialStartingItems : Config.initialStartingItems)
            if (material.item != null)
                Items.GetNewItemData(saveId, material.item, material.quantity);
        foreach (string opened in Config.initialSwitches)
            Story.SetGlobalSwitch(opened, true);
        AddStartingSkins();
        FillShortcuts(player);
        return player;
    }

    /// <summary>Begins every achievement: all are on their way from the first day.</summary>
    public void InitializeAchievementData()
    {
        string now = TavroMath.GetEncodedCurrentTime();
        foreach (var achievement in Database.allAchievementData)
            if (GetObjectiveProgressSaveData(achievement.id) == null && GetObjectiveDoneSaveData(achievement.id) == null)
                objectiveProgressSaveData.Add(NewObjective(achievement, now, day: 0));
    }

    /// <summary>Gives players all skills, where developers want that.</summary>
    public void OverrideLoadedData()
    {
        if (TavroGameData.cheatON)
            foreach (var skill in Database.allSkillData)
                UnlockSkill(skill);
    }

    private static bool IsDeluxe => TavroGameBuildType.buildType == TGC.GameBuildType.Deluxe;

    private void AddStartingSkins()
    {
        foreach (var skin in IsDeluxe ? Config.deluxe_initialPlayerSkins : Config.initialPlayerSkins)
            UnlockCharacterSkin(skin.id, showNotification: false);
    }

    /// <summary>The first tools lie ready at hand. The last place is left for a weapon: who comes from the field must not look for it in the bag.</summary>
    private void FillShortcuts(PlayerSaveData player)
    {
        var tools = Items.GetInventoryData(player.id)!.inventorySaveData.OfType<InventorySaveData>()
            .Where(record => record.itemSOData!.IsFarmingTool()).Take(ShortcutSlots - 1);
        foreach (var (slot, tool) in tools.Index())
            (player.itemSlots[slot], player.itemSlotIDs[slot]) = (tool.id, tool.itemSOData);
    }

    private void AddStartingSkills(PlayerSaveData player)
    {
        foreach (var skill in Config.initialUnlockedSkill)
            if (skill.parentData != null)
                UnlockSkill(skill.parentData);
        for (int i = 0; i < Math.Min(ShortcutSlots, Config.initialSkillSlots.Length); i++)
            player.skillSlots[i] = Config.initialSkillSlots[i]?.parentData?.id ?? "";
    }

    private void AddTestKit(PlayerSaveData player)
    {
        foreach (var material in Config.cheatStartingItems)
            Items.GetNewItemData(player.id, material.item, material.quantity);
        player.skillSlots = Array.ConvertAll(Config.cheatSkillSlots, skill => skill.id);
    }
}
