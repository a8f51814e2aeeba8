namespace Tavro.Engine.Flow;

/// <summary>What stories speak through: the dialogue that is active now.</summary>
public sealed class Stories
{
    /// <summary>The game's dialog boxes put theirs here in turn.</summary>
    public Dialogue Dialogue { get; set; } = new();

    /// <summary>The text of a line in the players' language. English stands in the story itself: the table is searched for what is said there,
    /// unless the line has a translation of its own.</summary>
    public static string Translate(string id, string text)
    {
        var terms = GameLoop.Current.Terms;
        return terms.Find(id) ?? (terms.TermOf(text) is { } term ? terms.Translate(term) : text);
    }

    /// <summary>Marks that writers set in what is said, each with what stands for it in the text: "{" with &lt;color=blue&gt;, and "}" with its end.</summary>
    public List<(string Symbol, string Replacement)> CustomTags { get; } = [];

    public string FillTags(string text) =>
        CustomTags.Aggregate(text, static (filled, tag) => filled.Replace(tag.Symbol, tag.Replacement, StringComparison.Ordinal));

    internal void Step() => Dialogue.Step();
}
