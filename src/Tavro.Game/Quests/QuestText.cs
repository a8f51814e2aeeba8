using System.Globalization;
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>The texts of an errand, with its numbers and names filled in.</summary>
public static class QuestText
{
    /// <param name="section">The family of the text. One that does not exist is empty.</param>
    public static string Of(string section, SOObjectiveData quest, ObjectiveLevelData? level, int progress)
    {
        var terms = GameLoop.Current.Terms;
        string text = terms.Find($"{section}/{quest.id}") ?? "";
        if (!text.Contains("%_", StringComparison.Ordinal))
            return text;
        if (level != null)
            foreach (var (code, value) in (ReadOnlySpan<(string, string?)>)
            [
                ("%_NAME", Name("QuestName", quest.id)), ("%_COUNT", Number(level.count)),
                ("%_TARGET", Number(level.target)), ("%_INT", Number(level.intValue)), ("%_STR", level.stringValue),
                ("%_FLOAT", $"{level.floatValue}"), ("%_BOOL", $"{level.boolValue}"),
                ("%_UNIT", Name("Units", level.unitSOData?.id)), ("%_R_UNIT", Name("Units", level.r_unitSOData?.id)),
                ("%_ITEM", Name("Items", level.itemSOData?.id)), ("%_ISLAND", Name("Island", level.islandSOData?.id)),
                ("%_SKILL", Name("Skills", level.skillSOData?.id)), ("%_PROGRESS", Number(progress)),
            ])
                // What is not set stays in the text: one sees that it is missing.
                if (value != null)
                    text = text.Replace(code, value, StringComparison.Ordinal);
        return TavroMath.ConvertTextCode(text);

        string? Name(string family, string? id) => id == null ? null : terms.Translate($"{family}/{id}");
        static string Number(int value) => value.ToString(CultureInfo.InvariantCulture);
    }
}
