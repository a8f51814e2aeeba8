using Tavro.Engine;

namespace Tavro.Game;

/// <summary>One level of an objective: how much of what.</summary>
public sealed class ObjectiveLevelData
{
    /// <summary>Progress needed to complete the level. One that asks for nothing asks for one.</summary>
    public int count { get; init => field = value == 0 ? 1 : value; } = 1;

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
    [NamesNothing] public string stringValue = "";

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
