namespace Tavro.Game;

/// <summary>A quest or an achievement.</summary>
public sealed class SOObjectiveData : IDefinition
{
    /// <summary>Objective id; key of the save records and of the text terms "QuestName/" + id, "QuestDescription/" + id, "QuestComplete/" + id and "QuestNote/" + id.</summary>
    public string id = "";

    /// <summary>Achievement or quest.</summary>
    public TGC.ObjectiveType type;

    /// <summary>Main-story quest (chooses the notification icon; counts as main quest).</summary>
    public bool isMainQuest;

    /// <summary>The objective stands for a platform achievement.</summary>
    public bool useBaseAchievementId;

    /// <summary>That achievement; the objective's id is then the achievement's enumeration name, and finishing such an achievement objective unlocks it on the platform.</summary>
    public TGC.GameAchievements baseAchievementId;

    public TGC.ObjectiveSeason season;

    /// <summary>Which happenings advance it.</summary>
    public TGC.ObjectiveCategory category;

    /// <summary>A Gather objective's progress is the player's current holding of its item rather than a running sum.</summary>
    public bool recordOwnedItems = true;

    /// <summary>How a reported amount changes progress.</summary>
    public TGC.ObjectiveProgressMode progressMode;

    /// <summary>ProgressReset sets progress back to 0 when a level completes.</summary>
    public TGC.ObjectiveCompletionMode completionMode;

    /// <summary>A Completed quest is described by the term "QuestComplete/" + id instead of "QuestDescription/" + id in the quest display.</summary>
    public bool useCompleteDescription;

    /// <summary>The achievement banner appends the level number after the name for levels above the first.</summary>
    public bool useAutomatedRomanNumber;

    /// <summary>The levels, in order; the progress record's level index points into it.</summary>
    public ObjectiveLevelData[] incrementalData = [];

    string IDefinition.Id => id;
}

/// <summary>One level of an objective: how much of what.</summary>
public sealed class ObjectiveLevelData
{
    /// <summary>Progress needed to complete the level; 0 counts as 1.</summary>
    public int count;

    /// <summary>Target progress also needed.</summary>
    public int target;

    /// <summary>Where progress is made (the world map marks the island).</summary>
    public SOUnitBasicInfoData? questProgressUnit;

    public SOIslandData? questProgressLocation;

    /// <summary>Where the quest ends (marked on the world map).</summary>
    public SOUnitBasicInfoData? questTargetUnit;

    public SOIslandData? questTargetLocation;

    /// <summary>Rewards given by the scripted reward command.</summary>
    public TavroMaterialData[] itemRewards = [];

    /// <summary>Free values for texts and scripts (floatValue is a bool).</summary>
    public string stringValue = "";

    public int intValue;
    public bool boolValue;
    public bool floatValue;

    /// <summary>Unit named by Kill and Greet levels.</summary>
    public SOUnitData? unitSOData;

    /// <summary>A second unit for texts.</summary>
    public SOUnitData? r_unitSOData;

    /// <summary>Item named by Gather, Craft and Profit levels.</summary>
    public SOItemData? itemSOData;

    /// <summary>Island for texts.</summary>
    public SOIslandData? islandSOData;

    /// <summary>Skill named by a single-skill SkillUnlock level.</summary>
    public SOSkillData? skillSOData;

    /// <summary>Main-story switch value named by a MainEvent level.</summary>
    public TGC.EventSelfSwitch mainEventSelfSwitch = TGC.EventSelfSwitch.Switch_None;

    /// <summary>Objective named by an ObjectiveCompletion level.</summary>
    public SOObjectiveData? objectiveSOData;

    /// <summary>The level names a list instead of one item or skill.</summary>
    public bool useArrayData;

    /// <summary>Items an Own level needs.</summary>
    public SOItemData[] arrayItemSOData = [];

    /// <summary>Skills a list-type SkillUnlock level needs.</summary>
    public SOSkillData[] arraySkillSOData = [];
}
