using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Here hangs who wants what: errands that people ask for today, strays that are wanted, and what is lost and found.</summary>
public sealed class TavroInteractableObjectQuestBoard : TavroInteractableObject
{
    /// <summary>Who is wanted here.</summary>
    [Names<SOQuestHunterData>] public string questHunterData { get; init; } = "";

    /// <summary>What stands on the notice for a stray; null while nobody pays for it.</summary>
    public Func<string, string?> GetHunt { get; init; } = static _ => null;

    /// <summary>The islands on which a stray is met.</summary>
    public Func<string, IEnumerable<string>> GetHomes { get; init; } = static _ => [];

    /// <summary>When it is out, as a term; empty for a stray that can be met at any hour.</summary>
    public Func<string, string> GetHours { get; init; } = static _ => "";

    /// <summary>Two can read it at once.</summary>
    public override IEnumerable<TavroIslandObjectUIKeyAction> GetActions(TavroPlayer player) => [new("Read", Open)];

    private void Open(TavroPlayer reader)
    {
        reader.character?.LookToTarget(Object.Position);
        reader.SetActivePlayerMenu(TavroPlayerMenuResourcesRef.MenuName.PlayerMenu_quest, this);
    }

    /// <summary>The notice that one reads first: what the story or the day has written, or else the usual one.</summary>
    public string News => Written ?? GameLoop.Current.Terms.Translate(Note);

    /// <summary>What somebody would ask for now if he were spoken to, in the order of the town's register.</summary>
    public static IEnumerable<(SOUnitData Giver, SOObjectiveData Quest)> GetErrands()
    {
        foreach (var villager in SOGameDatabase.core.allUnitData)
            if (TavroNPCQuestAvailabilityMgr.GetCurrentAvailableQuest(villager) is { isMainQuest: false } quest
                && Save.GetObjectiveSaveDataState(quest.id) is TGC.ObjectiveState.NotExist or TGC.ObjectiveState.Done)
                yield return (villager, quest);
    }

    /// <summary>Strays that are still wanted, how many have been caught, and what is written about them.</summary>
    public IEnumerable<(TavroQuestHunterItemData Hunt, int Caught, string Notice)> GetHunts()
    {
        foreach (var hunt in SOGameDatabase.core.GetQuestHunterData(questHunterData)?.questHunterItems ?? [])
            if (hunt.targetData is { } stray && GetHunt(stray.id) is { } notice)
                yield return (hunt, Math.Min(hunt.count, Save.Counts.GetMonsterKillSaveData(stray.id)?.count ?? 0), notice);
    }
}
