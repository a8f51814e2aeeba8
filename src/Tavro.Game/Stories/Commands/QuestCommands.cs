using Tavro.Engine.Flow;
using static Tavro.Game.TGC.ObjectiveCategory;

namespace Tavro.Game;

/// <summary>Concerns an errand, by its id.</summary>
public abstract class QuestCommand : StoryCommand
{
    public string objectiveSOData = "";

    protected SOObjectiveData? Quest => SOGameDatabase.core.GetObjectiveData(objectiveSOData);

    /// <summary>Its present level; null, with a line in the log, while it is not accepted.</summary>
    protected ObjectiveLevelData? Level
    {
        get
        {
            var level = Save?.GetObjectiveProgressSaveData(objectiveSOData)?.CurrentLevel;
            if (level == null)
                Miss($"accepted errand '{objectiveSOData}'");
            return level;
        }
    }

    public override IEnumerable<Reference> References => Names(("objective", objectiveSOData));
}

public sealed class TavroFlow_AcceptQuest : QuestCommand
{
    public bool playNotification;

    public override IEnumerable<Reference> Makes => [new("accepted quest", objectiveSOData)];

    /// <summary>Somebody must take it back, and what it asks for must be possible.</summary>
    public override IEnumerable<Reference> Needs
    {
        get
        {
            yield return new("finished quest", objectiveSOData);
            foreach (var level in Quest?.incrementalData ?? [])
                switch (Quest!.category)
                {
                    case Escort or FedX or Defend or Active or Search or Clear or Custom: yield return new("completed quest", objectiveSOData); break;
                    case MainEvent: yield return StoryFacts.Event(TavroSavePlayer.MainEvent, level.mainEventSelfSwitch); break;
                    case ObjectiveCompletion when level.objectiveSOData != null: yield return new("finished quest", level.objectiveSOData.id); break;
                }
        }
    }

    protected override void Do()
    {
        if (Quest is { } quest)
            Save?.AcceptQuest(quest, playNotification);
        TavroIslandCharacterEvents.RefreshAllNPCQuestIndicator();
    }
}

/// <summary>Counts an errand as done, whatever was counted: now it can be handed in.</summary>
public sealed class TavroFlow_CompleteQuest : QuestCommand
{
    public bool showNotification;

    public override IEnumerable<Reference> Makes => [new("completed quest", objectiveSOData)];
    protected override void Do() => Save?.SetQuestComplete(objectiveSOData, showNotification);
}

public sealed class TavroFlow_FinishQuest : QuestCommand
{
    public bool showNotification;

    public override IEnumerable<Reference> Makes => [new("finished quest", objectiveSOData)];
    public override IEnumerable<Reference> Needs => [new("accepted quest", objectiveSOData)];

    protected override void Do()
    {
        if (Quest is { } quest)
            Save?.FinishQuest(quest, showNotification);
        TavroIslandCharacterEvents.RefreshAllNPCQuestIndicator();
    }
}

/// <summary>Reports what the errand counts as if it had happened once. What it wants to have gathered is counted in the bag all the same.</summary>
public sealed class TavroFlow_TriggerQuest : QuestCommand
{
    protected override void Do()
    {
        if (TavroUIQuest.core is not { } quests || Quest is not { incrementalData: [var first, ..] } quest)
            return;
        switch (quest.category, first)
        {
            case (Kill, { unitSOData: { } unit }): quests.TriggerQuest_Kill(unit); break;
            case (Greet, { unitSOData: { } unit }): quests.TriggerQuest_Greet(unit); break;
            case (Gather, { itemSOData: { } item }): quests.TriggerQuest_Gather(item, 1); break;
            case (Profit, { itemSOData: { } item }): quests.TriggerQuest_Profit(item, 1); break;
        }
    }
}

/// <summary>Takes from the players what the errand has asked for.</summary>
public sealed class TavroFlow_ConsumeQuestItems : QuestCommand
{
    public bool showNotification = true;

    /// <summary>Both players are told.</summary>
    public bool useGlobalNotification = true;

    protected override void Do()
    {
        if (Player is { } player && Level is { itemSOData: { } item } level)
            ItemCommands.Take(player, item, level.count, showNotification, useGlobalNotification);
    }
}

/// <summary>Pays what an errand brings. It stands before the line that finishes the errand: after that nobody knows what was promised.</summary>
public sealed class TavroFlow_GiveQuestRewards : QuestCommand
{
    /// <summary>Both players are told who has got it. Otherwise each reads what is his own.</summary>
    public bool useGlobalNotification;
    public string getItemCue = "";
    public bool useDefaultCueIfNull = true;

    protected override void Do()
    {
        if (Player is not { } player || Level is not { } level)
            return;
        foreach (var reward in level.itemRewards)
            if (reward.item is { } item)
                foreach (var owner in TavroMainController.Owners(player, item))
                    ItemCommands.Reward(owner, item, reward.quantity, useGlobalNotification);
        ItemCommands.PlayCue(getItemCue, useDefaultCueIfNull);
    }
}

public sealed class TavroFlow_ShowQuestIndicator : VillagerCommand
{
    public TGC.ObjectiveState objectiveState;
    public bool isMainQuest;

    protected override void Do(TavroCharacter unit) => unit.Object.GetOrAdd<TavroQuestIndicator>().ShowQuestIndicator(objectiveState, isMainQuest);
}

public sealed class TavroFlow_HideQuestIndicator : VillagerCommand
{
    protected override void Do(TavroCharacter unit) => unit.Find<TavroQuestIndicator>()?.HideQuestIndicator();
}

/// <summary>Lets somebody like the players better: whoever is being talked to, if it is not said who.</summary>
public sealed class TavroFlow_AddNPCFriendshipPoint : StoryCommand
{
    public string unitSOData = "";
    public int friendshipPoint = 1;

    public override IEnumerable<Reference> References => Names(("unit", unitSOData));
    protected override void Do() => Save?.AddNPCFriendshipPoint(unitSOData.Length > 0 ? unitSOData : OwnEvent, friendshipPoint);
}
