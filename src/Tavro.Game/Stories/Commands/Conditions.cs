using Tavro.Engine.Flow;
using GlobalVariable = Tavro.Game.TGC_GlobalVariable.GlobalVariable;

namespace Tavro.Game;

// Each has its lines in braces. A TavroFlow_ElseIf_… is an ElseIf around it: it is asked only when nothing before it was taken.

// ---- players

public sealed class TavroFlow_If_CharacterAlive : StoryBranch
{
    protected override bool Holds => TavroPlayerController.core?.Characters.Any(character => character.curState != TGC.UnitState.Death) == true;
}

public sealed class TavroFlow_If_CharacterDeath : StoryBranch
{
    protected override bool Holds => TavroPlayerController.core?.Characters.All(character => character.curState == TGC.UnitState.Death) == true;
}

public sealed class TavroFlow_If_CharacterDeathCount(int deathCount) : StoryBranch
{
    protected override bool Holds => TavroPlayer.First?.playerSaveData?.deathCount == deathCount;
}

public sealed class TavroFlow_If_CharacterSleepCount(int sleepCount) : StoryBranch
{
    protected override bool Holds => TavroPlayer.First?.playerSaveData?.sleepCount == sleepCount;
}

public sealed class TavroFlow_If_CharacterUsesWeapon : StoryBranch
{
    protected override bool Holds => Events?.InteractedPlayer?.character?.equipment.currentUsedWeaponItemData?.IsWeapon() == true;
}

/// <summary>Somebody has an item: all players together, with what they wear; or only who began the scene: what he wears counts when his bag has none.</summary>
public sealed class TavroFlow_If_HasItem(string itemData, int quantity = 1, bool checkOnAllPlayer = true) : StoryBranch
{
    private SOItemData? Item => Data.GetItemData(itemData);

    public override IEnumerable<Reference> References => [new("item", itemData)];
    protected override bool HasNeededProperties => Item != null;

    protected override bool Holds =>
        (checkOnAllPlayer ? StoryTests.CountOfAll(Item!, withWorn: true) : Events?.InteractedPlayer is { } player ? CountOf(player) : 0) >= quantity;

    private int CountOf(TavroPlayer player) => StoryTests.CountOf(player, Item!) is > 0 and var count ? count : StoryTests.CountWorn(player, Item!);
}

public sealed class TavroFlow_if_HasSkill(string skillSOData) : StoryBranch
{
    public override IEnumerable<Reference> References => [new("skill", skillSOData)];
    protected override bool HasNeededProperties => Data.GetSkillData(skillSOData) != null;
    protected override bool Holds => Save?.GetSkillAuthorityData(skillSOData) != null;
}

// ---- days and hours

public sealed class TavroFlow_If_DayAndNight_Season(TGC.Season season) : StoryBranch
{
    protected override bool Holds => TavroUIDayAndNightTime.core != null && Save?.currentSeason == season;
}

public sealed class TavroFlow_If_DayAndNight_TimeEvent(TGC.TimeEvent timeEvent) : StoryBranch
{
    protected override bool Holds => TavroUIDayAndNightTime.core?.GetTimeEvent() == timeEvent;
}

public sealed class TavroFlow_If_DayAndNight_Weather(TGC.Weather weather) : StoryBranch
{
    protected override bool Holds => TavroUIDayAndNightTime.core?.GetWeather() == weather;
}

/// <summary>True on every third day, or whatever number is given.</summary>
public sealed class TavroFlow_If_DayInterval(int dayInterval = 1) : StoryBranch
{
    protected override bool Holds => Save is { } save && (dayInterval == 0 ? save.currentDay == 0 : save.currentDay % dayInterval == 0);
}

public sealed class TavroFlow_If_GameDay(VariableComparator dayComparator, int day) : StoryBranch
{
    protected override bool Holds => Save is { } save && dayComparator.IsMatch(save.currentDay, day);
}

// ---- what the save remembers

/// <summary>How far an event is, by its own switch. An empty id is the event that is played.</summary>
public sealed class TavroFlow_If_EventSelfSwitch(string eventID, VariableComparator selfSwitchComparator, TGC.EventSelfSwitch selfSwitch) : StoryBranch
{
    public override IEnumerable<Reference> Needs => StoryFacts.AskEvent(eventID, selfSwitch, selfSwitchComparator);

    protected override bool Holds =>
        Save != null && StoryTests.IsEventSwitch(eventID.Length > 0 ? eventID : OwnEvent, isSub: false, selfSwitch, selfSwitchComparator);
}

public sealed class TavroFlow_If_EventSelfSubSwitch(string eventID, VariableComparator selfSubSwitchComparator, TGC.EventSelfSwitch selfSubSwitch) : StoryBranch
{
    public override IEnumerable<Reference> Needs => selfSubSwitch == TGC.EventSelfSwitch.Switch_A ? [] : [new("sub switch of the event", eventID)];

    protected override bool Holds =>
        Save != null && StoryTests.IsEventSwitch(eventID.Length > 0 ? eventID : OwnEvent, isSub: true, selfSubSwitch, selfSubSwitchComparator);
}

/// <summary>A switch of the story is on, or off. One that was never set is off.</summary>
public sealed class TavroFlow_If_GlobalSwitch(string switchID, bool isON = true) : StoryBranch
{
    public override IEnumerable<Reference> Needs => isON ? [new("switch", switchID)] : [];
    protected override bool Holds => Save?.Story.GetGlobalSwitchSaveData(switchID).isON == isON;
}

/// <summary>A variable of the story holds exactly these four values. One that was never written is neither this nor that.</summary>
public sealed class TavroFlow_If_GlobalVariable(
    GlobalVariable variable, int intValue = 0, string stringValue = "", bool boolValue = false, float floatValue = 0) : StoryBranch
{
    public override IEnumerable<Reference> Needs => [new("variable", $"{(int)variable}")];

    protected override bool Holds => Save?.Story.GetGlobalVariableSaveData($"{(int)variable}") is { } saved
        && (saved.intValue, saved.stringValue, saved.boolValue, saved.floatValue) == (intValue, stringValue, boolValue, floatValue);
}

// ---- errands and villagers

public sealed class TavroFlow_If_ObjectiveState(string objectiveSOData, TGC.ObjectiveState state) : StoryBranch
{
    public override IEnumerable<Reference> References => [new("objective", objectiveSOData)];

    public override IEnumerable<Reference> Needs =>
        state is TGC.ObjectiveState.InProgress or TGC.ObjectiveState.Completed or TGC.ObjectiveState.Done or TGC.ObjectiveState.Exist
            ? [new("accepted quest", objectiveSOData)]
            : [];

    protected override bool HasNeededProperties => Data.GetObjectiveData(objectiveSOData) != null;
    protected override bool Holds => Save?.IsObjectiveState(objectiveSOData, state) == true;
}

/// <summary>An errand came to this state at least so many days ago.</summary>
public sealed class TavroFlow_If_ObjectiveStateDayOffset(string objectiveSOData, TGC.ObjectiveState state, int dayOffset) : StoryBranch
{
    public override IEnumerable<Reference> References => [new("objective", objectiveSOData)];
    public override IEnumerable<Reference> Needs => [new("accepted quest", objectiveSOData)];
    protected override bool HasNeededProperties => Data.GetObjectiveData(objectiveSOData) != null;
    protected override bool Holds => Save is { } save && StoryTests.DayOf(objectiveSOData, state) is { } day && save.currentDay - day >= dayOffset;
}

/// <summary>Exactly so many hearts has whoever is being talked to.</summary>
public sealed class TavroFlow_If_NPCFriendshipPoint(int friendshipPoint) : StoryBranch
{
    protected override bool Holds => Save?.GetNPCSaveData(OwnEvent)?.friendshipPoint == friendshipPoint;
}

/// <summary>A villager speaks of an errand now: of any, or of this one, in this state.</summary>
public sealed class TavroFlow_If_NPCQuestAvailability(string npcData, string questData = "", TGC.ObjectiveState? questState = null) : StoryBranch
{
    public override IEnumerable<Reference> References => questData.Length > 0 ? [new("unit", npcData), new("objective", questData)] : [new("unit", npcData)];

    protected override bool Holds =>
        Save is { } save && Data.GetUnitData(npcData) is { } unit && TavroNPCQuestAvailabilityMgr.GetCurrentAvailableQuest(unit) is { } offered
            && (questData.Length == 0 || offered.id == questData) && (questState == null || save.GetObjectiveSaveDataState(offered.id) == questState);
}

// ---- the rest

public sealed class TavroFlow_If_GameBuildType(TGC.GameBuildType buildType) : StoryBranch
{
    protected override bool Holds => TavroGameBuildType.buildType == buildType;
}

/// <summary>A thing of the scene is on, or off.</summary>
public sealed class TavroFlow_If_InteractableObjectTrigger(SceneItem intTrigger, bool isActive = true) : StoryBranch
{
    protected override bool Holds => intTrigger.Find<TavroInteractableObjectTrigger>()?.IsActive == isActive;
}

public sealed class TavroFlow_If_IsShopOpen(string shopData) : StoryBranch
{
    public override IEnumerable<Reference> References => [new("shop", shopData)];
    protected override bool Holds => Data.GetShopData(shopData)?.IsOpen() == true;
}

/// <summary>What was answered last; the first answer is 0.</summary>
public class TavroFlow_If_MenuOptionSelectionIndex(int selectionIndex) : StoryBranch
{
    protected override bool Holds => Events?.menuOptionIndex == selectionIndex;
}
