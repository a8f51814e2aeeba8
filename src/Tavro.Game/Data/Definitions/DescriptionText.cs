using System.Text;
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>What the descriptions of items and skills have in common: terms, coloured names of attributes, changes in words.</summary>
internal static class DescriptionText
{
    public const string Good = "<color=green>";
    public const string Bad = "<color=red>";
    public const string Note = "<color=blue>";
    public const string End = "</color>";

    private static readonly (string Code, string Tag)[] _colors =
    [
        ("%_C_1", "<color=red>"), ("%_C_2", "<color=#B64700>"), ("%_C_3", "<color=#0070BB>"), ("%_C_4", "<color=#D27700>"),
        ("%_C_5", "<color=#C71585>"), ("%_C_6", "<color=#1E90FF>"), ("%_C_7", "<color=#AB2727>"), ("%_C", End),
    ];

    public static string Translate(string term) => GameLoop.Current.Terms.Translate(term);

    public static string Name(TGC.UnitAttributes attribute) => Translate($"Attributes/{attribute}");

    public static string Colored(TGC.UnitAttributes attribute)
    {
        var color = SOGameDatabase.core.GetAttributeData(attribute)?.color ?? Engine.UI.Color.White;
        return $"<color={TavroMath.ColorToRGBHex(color)}>{Name(attribute)}{End}";
    }

    public static bool IsPercent(TGC.UnitAttributes attribute) => SOGameDatabase.core.GetAttributeData(attribute)?.flatWithPercentageDisplay == true;

    public static string Number(float value) => TavroMath.Decimal(value);

    /// <summary>A sentence such as "Raises Attack by 7 points". Each language has an order of its own, so it says where name and amount belong.</summary>
    public static string Sentence(string term, string name, string amount) =>
        Translate(term).Replace("%_NAME", name, StringComparison.Ordinal).Replace("%_AMOUNT", amount, StringComparison.Ordinal);

    /// <summary>"7 points", "10%" or "20% of Magic".</summary>
    public static string Amount(float value, string color, TGC.AdditionalType type, TGC.UnitAttributes attribute, TGC.UnitAttributes from)
    {
        string number = $"{color}{Number(value)}";
        return type switch
        {
            TGC.AdditionalType.PercentageFrom => Sentence("General/of", Colored(from), $"{number}{End}%"),
            TGC.AdditionalType.Percentage => $"{number}{End}%",
            _ when IsPercent(attribute) => $"{number}%{End}",
            _ => Sentence(value == 1 ? "General/Point" : "General/Points", "", number + End),
        };
    }

    /// <summary>Fills in the placeholders of a text in their order, then the codes for colours.</summary>
    public static string Replace(string text, params ReadOnlySpan<(string Code, Func<string> Value)> codes)
    {
        if (!text.Contains("%_", StringComparison.Ordinal))
            return text;
        var result = new StringBuilder(text);
        foreach (var (code, value) in codes)
            if (text.Contains(code, StringComparison.Ordinal))
                result.Replace(code, value());
        foreach (var (code, tag) in _colors)
            result.Replace(code, tag);
        return result.ToString();
    }
}
