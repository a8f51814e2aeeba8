namespace Tavro.Game;

/// <summary>A quest or an achievement.</summary>
public sealed class SOObjectiveData : IDefinition
{
    /// <summary>
    /// Objective id; key of the save records and of the text terms "QuestName/" + id, "QuestDescription/" + id, "QuestComplete/" + id and
    /// "QuestNote/" + id; of a visit also "QuestAim/" + id.
    /// </summary>
    public string id = "";

    /// <summary>Achievement or quest.</summary>
    public TGC.ObjectiveType type;

    /// <summary>Main-story quest (chooses the notification icon; counts as main quest).</summary>
    public bool isMainQuest;

    /// <summary>What a console would show as the activity of the moment: the errands of the story.</summary>
    public bool trackedByActivity => type == TGC.ObjectiveType.Quest && isMainQuest;

    /// <summary>The objective stands for a platform achievement.</summary>
    public bool useBaseAchievementId;

    /// <summary>
    /// That achievement; the objective's id is then the achievement's enumeration name, and finishing such an achievement objective unlocks it on the
    /// platform.
    /// </summary>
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
