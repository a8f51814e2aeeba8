using Tavro.Engine;

namespace Tavro.Game;

/// <summary>How an errand on its way is told: its name, what is to be done, and how far it is.</summary>
public static class TavroUIQuestItem
{
    private static string Translate(string term) => GameLoop.Current.Terms.Translate(term);

    public static string GetName(TavroSavePlayer.ObjectiveProgressSaveData saveData) => Translate($"QuestName/{saveData.objectiveSOData?.id}");

    /// <summary>With everything filled in that its present level knows; a placeholder that stands for nothing is left.</summary>
    public static string GetDescription(TavroSavePlayer.ObjectiveProgressSaveData saveData)
    {
        if (saveData is not { objectiveSOData: { } quest, CurrentLevel: { } level })
            return "";
        bool isDone = saveData.state == TGC.ObjectiveState.Completed && quest.useCompleteDescription;
        string text = Translate($"{(isDone ? "QuestComplete" : "QuestDescription")}/{quest.id}");
        foreach (var (placeholder, value) in new (string, string?)[]
        {
            ("%_NAME", GetName(saveData)), ("%_COUNT", $"{level.count}"), ("%_TARGET", $"{level.target}"), ("%_INT", $"{level.intValue}"), ("%_STR", level.stringValue),
            ("%_FLOAT", $"{level.floatValue}"), ("%_BOOL", $"{level.boolValue}"), ("%_UNIT", Name("Units/", level.unitSOData?.id)), ("%_R_UNIT", Name("Units/", level.r_unitSOData?.id)),
            ("%_ITEM", Name("Items/", level.itemSOData?.id)), ("%_ISLAND", Name("Island/", level.islandSOData?.id)), ("%_SKILL", Name("Skills/", level.skillSOData?.id)), ("%_PROGRESS", $"{saveData.progress}"),
        })
            if (value != null)
                text = text.Replace(placeholder, value, StringComparison.Ordinal);
        return text;
    }

    private static string? Name(string family, string? id) => id == null ? null : Translate(family + id);
}
