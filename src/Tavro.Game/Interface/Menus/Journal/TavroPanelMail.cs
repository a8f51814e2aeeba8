/*
 * Lists letters beside a sheet of paper that shows the one being read. Layout makes a row for each
 * letter in the order given; reaching a row calls Show, which replaces everything on the paper.
 * Confirming a row and pressing the button under the gifts both run the same take callback. The
 * rows are made once from the list, so what take changes does not show up in them by itself.
 */
using Tavro.Engine.UI;

namespace Tavro.Game;

public sealed record Letter(string From, string Sender, string Day, string Text, bool IsNew, params (string Icon, int Count)[] Holds);

/// <summary>Letters in a pile, and the one that is being read: on its own paper, with a stamp, and with what was in it.</summary>
public sealed class TavroPanelMail(IReadOnlyList<Letter> letters, Action<Letter> take) : MenuPage
{
    private static readonly Skin _paper = new(
        new Layer(Color.Hex(0x5A3A1C, 90)) { Radius = 8, Soft = 12, Drop = 6 }, new Layer(Color.Hex(0xFFFDF4), Color.Hex(0xF8EFD8)) { Radius = 6, Border = 2, Edge = Color.Hex(0xDCC8A0), Grain = 0.08f });
    private static readonly Skin _stamp = new(new Layer(Color.Hex(0xFFFFFF)) { Radius = 4, Border = 3, Edge = Color.Hex(0xE2604A) }, new Layer(Color.Hex(0xFBE3D2)) { Radius = 2, Inset = 7 });
    private static readonly Skin _postmark = new(new Layer(Color.Clear) { Radius = 200, Border = 3, Edge = Color.Hex(0x6C5A78, 130) }, new Layer(Color.Clear) { Radius = 200, Inset = 10, Border = 2, Edge = Color.Hex(0x6C5A78, 130) });

    private readonly Column _letter = new() { Grow = 1, Skin = _paper, Pad = new(44, 34, 44, 30), Gap = 20, Rotation = -0.6f };

    protected override Widget Layout()
    {
        // A new letter hides its sender's picture behind the plain mail icon and gets a spark; one
        // that is not new shows the sender and no spark.
        var pile = new Column { Gap = 9, Children = { letters.Select(letter => new ListRow(letter.IsNew ? "mail" : letter.From, letter.Sender, letter.Day, letter.IsNew ? new IconView("spark", 32) : null) { Reached = () => Show(letter), Confirmed = () => take(letter) }) } };
        Area.Children.Add(new Sides { Grow = 1, SideWidth = 780, Children = { new ScrollBox { Children = { pile } }, new Column { Pad = new(10, 8, 10, 12), Children = { _letter } } } });
        return Area;
    }

    private void Show(Letter letter)
    {
        // The postmark is a child of the stamp, placed 56 to the left of its corner so that it
        // runs over the edge, and it turns along with the stamp.
        var stamp = new Widget
        {
            Size = new(118, 134), Rotation = 4, Skin = _stamp,
            Children = { new IconView(letter.From, 92) { At = At.Center }, new Widget { At = At.BottomLeft, Pos = new(-56, 22), Size = new(96), Skin = _postmark, Children = { new Label(letter.Day, 17) { At = At.Center, Weight = Weight.Bold, Color = Color.Hex(0x6C5A78, 190) } } } },
        };
        // The part for the gifts, and the button with it, is left out when the letter holds
        // nothing.
        Sheet.Fill(_letter,
            new Row { Items = Place.Start, Children = { new Column { Grow = 1, Gap = 4, Margin = new(0, 12, 0, 0), Children = { Sheet.Soft("Menu/DearFinder", 22) } }, stamp } },
            new Column { Grow = 1, Children = { Sheet.Text(letter.Text, 29) } },
            new Label(letter.Sender, 27) { Weight = Weight.Title, Align = Align.Right, Color = Color.Hex(0x6C5A78) },
            letter.Holds.Length == 0 ? null : Sheet.Part("Menu/InTheLetter", new Row { Gap = 12, Children = { letter.Holds.Select(static gift => Sheet.Thing(gift.Icon, gift.Count, 80)), new Space(), Sheet.Do(player, "General/Obtain", "Select", () => take(letter)) } }));
    }
}
