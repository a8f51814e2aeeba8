/*
 * Lists the notes of TavroUIInstructionDisplay.Notebook beside a card. Layout makes one row for
 * each note, and reaching a row calls Show, which fills the shared card with picture, title, text
 * and keys.
 */
using Tavro.Engine.Flow;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>The notebook: whatever a card has explained can be read again, with the keys of whoever reads it.</summary>
public sealed class NotesPage : TavroMenuPanel
{
    private readonly Column _card = new();

    protected override Widget Layout()
    {
        var notes = TavroUIInstructionDisplay.Notebook.Select(note => new ListRow(note.Icon, note.Title) { Reached = () => Show(note) });
        Area.Children.Add(Sheet.ListWithCard(new Column { Gap = 9, Children = { notes } }, _card, cardWidth: 660));
        return Area;
    }

    public override void Opened()
    {
        // Reaches the current row once more, so that its card is built again with the words and
        // keys of now; with no current row nothing happens.
        Area.Current?.Reached?.Invoke();      // in another language by now, perhaps
        base.Opened();
    }

    private void Show(Instruction note)
    {
        // The keys are made anew for each note, from its actions and for the player of this panel.
        var keys = new TavroGamePadUIHintGroup { Lines = Place.Center };
        keys.Show(player, [.. note.Actions.Select(static action => ("", action))]);
        Sheet.Fill(_card, new Column
        {
            Grow = 1, Skin = Theme.Note, Pad = new(34, 30, 34, 34), Gap = 18,
            Children =
            {
                new Widget { H = 270, Skin = Theme.Stage, Children = { new IconView(note.Icon, 210) { At = At.Center } } },
                new Label(note.Title, 32) { Weight = Weight.Title, Wrap = true, MinFont = 20, Align = Align.Center },
                new Label(Stories.Translate("", note.Text), 25) { Wrap = true, Align = Align.Center }, keys,
            },
        });
    }
}
