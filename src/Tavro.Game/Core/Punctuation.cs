using Tavro.Engine;

namespace Tavro.Game;

/// <summary>What stands between texts that are put together in play. Japanese and Chinese have marks of their own, with the blank in them.</summary>
public static class Punctuation
{
    extension(Terms terms)
    {
        private bool HasWideMarks => terms.Language is "ja" or "zh" or "zh-hant";

        public string Colon => terms.HasWideMarks ? "：" : terms.Language == "fr" ? " : " : ": ";

        public string List(IEnumerable<string> names) => string.Join(terms.HasWideMarks ? "、" : ", ", names);

        public string Sentences(params ReadOnlySpan<string> sentences) => string.Join(terms.HasWideMarks ? "" : " ", sentences);
    }
}
