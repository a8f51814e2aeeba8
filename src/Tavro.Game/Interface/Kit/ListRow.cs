using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A row of a list: a picture, what it is, and what there is to know at a glance.</summary>
public class ListRow : Choice
{
    public ListRow(string icon, string title, string note = "", Widget? end = null)
    {
        (Flow, Items, Gap, Pad, Skin, HotSkin) = (Flow.Across, Place.Center, 14, new(12, 7, 16, 8), Theme.Card, Theme.CardHot);
        var picture = new Widget { Size = new(58), Children = { new IconView(icon, 58) { At = At.Center } } };
        Children.Add([
            picture,
            new Column { Grow = 1, Gap = -1, Children = { Sheet.Text(title, 23, Weight.Bold), note.Length > 0 ? Sheet.Soft(note, 18) : null } },
        ]);
        Children.Add(end);
    }
}
