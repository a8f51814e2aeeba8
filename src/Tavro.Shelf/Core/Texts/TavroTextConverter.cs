using System.Text;

namespace Tavro.Shelf;

/// <summary>Turns colours in brackets, "[col=#ffffffff]red[-]", into the tags that labels know.</summary>
public sealed class TavroTextConverter
{
    private const string TEXT_COLOR = "[col=#ffffffff]", ENDING = "[-]", COLOR_END_FORMAT = "</color>";

    private readonly StringBuilder _stripped = new(), _final = new();

    /// <summary>A tag as it was written, where its last letter stood in the source, and how long it was there.</summary>
    public readonly record struct ElemenContent(string elemenVal, int valIndex, int lengthFromIndex);

    public List<ElemenContent> elemens { get; } = [];

    public string GetStrippedText() => _stripped.ToString();
    public string GetFinalTextWithElemen() => _final.ToString();

    public void SetOriginalText(string text)
    {
        _stripped.Clear();
        _final.Clear();
        elemens.Clear();
        bool isOpen = false;
        for (int at = 0; at < text.Length; at++)
        {
            var rest = text.AsSpan(at);
            if (!isOpen && rest.Length >= TEXT_COLOR.Length && rest.StartsWith("[col"))
                Tag($"<color={rest[5..(TEXT_COLOR.Length - 1)]}>", TEXT_COLOR.Length, ref at);
            else if (isOpen && rest.StartsWith(ENDING))
                Tag(COLOR_END_FORMAT, ENDING.Length, ref at);
            else
            {
                _stripped.Append(text[at]);
                _final.Append(text[at]);
            }
        }

        void Tag(string tag, int length, ref int at)
        {
            at += length - 1;
            isOpen = !isOpen;
            _final.Append(tag);
            elemens.Add(new(tag, at, length));
        }
    }
}
