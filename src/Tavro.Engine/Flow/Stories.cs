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

    internal void Step() => Dialogue.Step();
}
