using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Something that was shown once and can be read again.</summary>
public sealed record NotebookEntry(string Icon, string Title, string Text, params (string Label, string Action)[] Keys);

/// <summary>The notebook: every card that was ever shown.</summary>
public sealed class NotesPage(IReadOnlyList<NotebookEntry> notes) : MenuPage
{
    private readonly Column _card = new();

    protected override Widget Layout()
    {
        Area.Children.Add(new Sides
        {
            Grow = 1, SideWidth = 660,
            Children = { new ScrollBox { Children = { new Column { Gap = 9, Children = { notes.Select(note => new ListRow(note.Icon, note.Title) { Reached = () => Sheet.Fill(_card, new TutorialCard(player, note)) }) } } } }, new Column { Children = { _card } } },
        });
        return Area;
    }
}
