using Tavro.Engine;
using Tavro.Engine.Flow;

namespace Tavro.Game;

/// <summary>How an errand on its way is told: its name, what is to be done, and how far it is.</summary>
public static class TavroUIQuestItem
{
    /// <summary>What the story says about it now; null when it has only a description of its own.</summary>
    public static StoryPage? GetPage(SOObjectiveData quest) => quest.isMainQuest ? TavroGameEventMgr.core?.GetPage(quest.id) : null;

    public static string GetName(SOObjectiveData quest) =>
        GetPage(quest) is { Title.Length: > 0 } page ? Stories.Translate("", page.Title) : GameLoop.Current.Terms.Translate($"QuestName/{quest.id}");

    /// <summary>With everything filled in that its present level knows; a placeholder that stands for nothing is left.</summary>
    public static string GetDescription(TavroSavePlayer.ObjectiveProgressSaveData saveData)
    {
        if (saveData is not { objectiveSOData: { } quest, CurrentLevel: { } level })
            return "";
        return saveData.state == TGC.ObjectiveState.Completed && quest.useCompleteDescription
            ? QuestText.Of("QuestComplete", quest, level, saveData.progress)
            : GetPage(quest)?.Read() ?? QuestText.Of("QuestDescription", quest, level, saveData.progress);
    }

    /// <summary>The island on which it goes on, or where somebody waits to hear that it is done; null when that can be anywhere.</summary>
    public static SOIslandData? GetPlace(TavroSavePlayer.ObjectiveProgressSaveData saveData)
    {
        if (saveData.objectiveSOData is { } quest && GetPage(quest) is { } page)
            return page.FindPlace(page.FindAim(saveData));
        return saveData.state == TGC.ObjectiveState.Completed ? saveData.CurrentLevel?.questTargetLocation : saveData.CurrentLevel?.questProgressLocation;
    }

    /// <summary>What is left to say when it is over. Without closing words that is what it was about, and no more what is to be done.</summary>
    public static string GetEnd(SOObjectiveData quest) =>
        QuestText.Of("QuestComplete", quest, quest.incrementalData.LastOrDefault(), 0) is { Length: > 0 } end ? end
        : GetPage(quest) is { } page ? Stories.Translate("", page.Story)
        : QuestText.Of("QuestDescription", quest, quest.incrementalData.LastOrDefault(), 0);

    /// <summary>In a few words, for the edge of the picture. Empty while there is nothing to do for it.</summary>
    public static string GetAim(TavroSavePlayer.ObjectiveProgressSaveData saveData)
    {
        if (saveData.objectiveSOData is not { } quest)
            return "";
        if (GetPage(quest) is { } page)
            return GetAim(saveData, page);
        var terms = GameLoop.Current.Terms;
        if (FindWhoWaits(saveData, quest) is { } giver)
            return terms.Translate("Misc/QuestGiverWaits").Replace("%_NAME", terms.Translate(giver.NameTerm), StringComparison.Ordinal);
        if (GetWanted(saveData, quest) is not { } wanted)
            return GetDescription(saveData);
        return GetPlace(saveData) is { } place ? WithWay(wanted, place) : wanted;
    }

    private static string GetAim(TavroSavePlayer.ObjectiveProgressSaveData saveData, StoryPage page)
    {
        int aim = page.FindAim(saveData);
        if (aim < 0)
            return "";
        string text = Stories.Translate("", page.Aims[aim]).Replace("0/", $"{page.CountFor(saveData)}/", StringComparison.Ordinal);
        return page.FindOnlyPlace(aim) is { } island ? WithWay(text, island) : text;
    }

    /// <summary>Whoever is there already need not read where it is. The name of the island stays in one line.</summary>
    private static string WithWay(string text, SOIslandData island) => island == TavroIslandManager.core?.currentIslandSOData
        ? text
        : $"{text} ({GameLoop.Current.Terms.Translate($"Island/{island.id}").Replace(' ', '\u00A0')})";

    /// <summary>Who is to be visited, or what is to be got. Null when it takes more words.</summary>
    private static string? GetWanted(TavroSavePlayer.ObjectiveProgressSaveData saveData, SOObjectiveData quest)
    {
        var terms = GameLoop.Current.Terms;
        return quest.category switch
        {
            TGC.ObjectiveCategory.Greet => terms.Find($"QuestAim/{quest.id}"),
            TGC.ObjectiveCategory.Gather or TGC.ObjectiveCategory.Craft
                when saveData is { state: TGC.ObjectiveState.InProgress, CurrentLevel: { itemSOData: { } item } level } =>
                level.count > 1 ? $"{terms.Translate(item.NameTerm)} {saveData.progress}/{level.count}" : terms.Translate(item.NameTerm),
            _ => null,
        };
    }

    /// <summary>Whoever has asked for what the players have now. Null while there is more to do, or somebody else has a part in it.</summary>
    private static SOUnitData? FindWhoWaits(TavroSavePlayer.ObjectiveProgressSaveData saveData, SOObjectiveData quest) =>
        saveData.state != TGC.ObjectiveState.Completed || quest.category == TGC.ObjectiveCategory.Greet
            ? null
            : TavroNPCQuestAvailabilityMgr.FindGiver(quest);
}
