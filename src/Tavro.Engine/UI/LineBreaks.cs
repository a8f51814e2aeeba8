using System.Text;

namespace Tavro.Engine.UI;

/// <summary>Where a line may end. Chinese and Japanese break between almost any two characters, all others at spaces.</summary>
internal static class LineBreaks
{
    private const string NeverFirst = "、。，．・：；？！）」』】〕〉》”’…ー々ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮ%)]},.!?:;~～";
    private const string NeverLast = "（「『【〔〈《“‘([{$￥#";
    private const string EndsClause = "、。，！？；：」』）”…";

    /// <summary>After these a Japanese word is over, unless more hiragana follow.</summary>
    private const string EndsWord = "はがにでともへやのかたなるうくすぐてだ";

    /// <summary>Behind a name in katakana they always end it, unless one more of them follows.</summary>
    private const string EndsName = "はがにと", FollowsAnEnd = "はもの";

    public static bool Between(int before, int after)
    {
        if (before is ' ' or '-' or 0x200B)
            return true;
        return before != 0 && (IsIdeograph(before) || IsIdeograph(after)) && !Has(NeverFirst, after) && !Has(NeverLast, before);
    }

    /// <summary>Whether a reader pauses there. Japanese has no blanks between its words, and this takes no dictionary: some pauses are missed.</summary>
    /// <param name="last">What stands before these two.</param>
    public static bool IsPause(int last, int before, int after) =>
        before is ' ' or '-' or 0x200B or 'を' || Has(EndsClause, before) || (Has(EndsWord, before) && after is < 0x3040 or > 0x309F)
            || (last is >= 0x30A0 and <= 0x30FF && Has(EndsName, before) && !Has(FollowsAnEnd, after));

    /// <summary>"Port-Patte" stays together, as long as the line can end somewhere else.</summary>
    public static bool IsInName(int before, int after) => before == '-' && Rune.IsUpper(new(after));

    private static bool IsIdeograph(int c) => c is >= 0x2E80 and <= 0x9FFF or >= 0xF900 and <= 0xFAFF or >= 0xFF00 and <= 0xFFEF or >= 0x20000;

    private static bool Has(string set, int c) => c <= 0xFFFF && set.Contains((char)c);
}
