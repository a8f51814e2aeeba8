/*
 * Builds three pages of the journal from lists that are handed in: a shelf of found things, a
 * board of hunting notes and a notebook of cards. Each page makes its widgets in Layout, and the
 * counts shown there are those of that moment. On the shelf and in the notebook, reaching an entry
 * refills a card at the side; on the hunting board a confirmed note is passed to the claim
 * callback. TutorialCard draws one notebook entry together with its keys.
 */
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A thing of the shelf; until it is found there is only the place where it would stand.</summary>
public sealed record Curio(string Item, string Label, bool IsThere);

/// <summary>The Unclaimed Shelf: wooden boards, a label under each thing, and a string of presents for whoever fills it.</summary>
public sealed class MuseumPage(IReadOnlyList<Curio> curios, IReadOnlyList<(int At, string Icon, int Count)> presents) : MenuPage
{
    private const float Width = 228, Height = 186;
    private static readonly Skin _plank = new(new Layer(Color.Hex(0x2E1A0C, 90)) { Drop = 9 }, new Layer(Color.Hex(0xDBA66C), Color.Hex(0xB57E48)), new Layer(Color.Hex(0xF3CB96)) { Height = 4 }, new Layer(Theme.WoodDeep) { Height = 3, Drop = 21 });

    /// <summary>
    /// Laid over the picture of a thing not yet found, so that only its dark shape is seen.
    /// </summary>
    private static readonly Color _unknown = Color.Hex(0x3B2110, 120);

    /// <summary>
    /// One card for the whole shelf, refilled by Show whenever a place is reached.
    /// </summary>
    private readonly Column _card = Sheet.Card();

    protected override Widget Layout()
    {
        var shelf = new WrapRow { Gap = 0, LineGap = 10, Lines = Place.Center, Children = { curios.Select(MakePlace) } };
        // The last present sets the length of the way, so the list must not be empty and has to
        // end with the highest At.
        int found = curios.Count(static curio => curio.IsThere), all = presents[^1].At;
        // The cast keeps this from being a division of whole numbers, which would give 0 until
        // everything is found. With 12 found and a last present at 30 the bar stands at 0.4.
        var way = new Bar { H = 34, Radius = 17, Value = found / (float)all, Top = Theme.Honey, Bottom = Theme.HoneyDeep, Margin = new(30, 34, 52, 34) };
        foreach (var (at, icon, count) in presents)
        {
            // Each present is centred on the bar at its share of the way: one at 10 of 30 sits a
            // third along, the last at the right end.
            var present = Sheet.Thing(icon, count, 68);
            (present.AnchorMin, present.AnchorMax, present.Pivot) = (new(at / (float)all, 0.5f), new(at / (float)all, 0.5f), new(0.5f));
            // A present whose number is reached carries a check, the others the number of things
            // they need.
            present.Children.Add(at <= found ? new IconView("check", 40) { At = At.Center } : new Label($"{at}", 20) { At = At.TopLeft, Pos = new(6, 0), Weight = Weight.Bold, Color = Theme.Cream, Outline = 3 });
            way.Children.Add(present);
        }
        var board = new Column { Grow = 1, Gap = 12, Children = { new Column { Grow = 1, Skin = Sheet.Board, Pad = new(8, 12, 8, 12), Children = { new ScrollBox { Children = { shelf } } } }, way } };
        Area.Children.Add(new Sides { Grow = 1, SideWidth = 400, Children = { board, new Column { Children = { _card } } } });
        return Area;
    }

    private Choice MakePlace(Curio curio)
    {
        // Reaching the place, by keys or pointer, is what fills the card; nothing has to be
        // confirmed.
        var place = new Choice { Size = new(Width, Height), Reached = () => Show(curio) };
        place.Children.Add([
            new Widget { At = At.FillBottom, H = 24, Skin = _plank }, new IconView(curio.Item, 138) { At = At.Bottom, Pos = new(0, -15), Tint = curio.IsThere ? Color.White : _unknown }]);
        return place;
    }

    private void Show(Curio curio)
    {
        // An empty place gets the same card whichever thing belongs there, so neither its name nor
        // its label is given away.
        if (curio.IsThere)
            Sheet.Fill(_card, new Widget { H = 190, Skin = UIKit.Stage, Children = { new IconView(curio.Item, 170) { At = At.Center } } }, Sheet.Text("Items/" + curio.Item, 29, Weight.Title), UIKit.Separator(), Sheet.Text(curio.Label, 22));
        else
            Sheet.Fill(_card, Sheet.Head("question", "Menu/EmptyPlace", ""), Sheet.Text("Menu/EmptyPlaceText", 22));
    }
}

/// <summary>A stray that is wanted, how many went pop already, and what there is for it.</summary>
public sealed record Wanted(string Icon, string Name, string Was, string Place, int Done, int Need, int Stubs);

/// <summary>The hunting board: notes on a wooden wall, none of them straight.</summary>
public sealed class HuntPage(IReadOnlyList<Wanted> all, Action<Wanted> claim) : MenuPage
{
    /// <summary>
    /// Picked by the position of the note, not by chance, so a note hangs the same way each time
    /// the page is laid out. After nine notes the row begins again.
    /// </summary>
    private static readonly float[] _tilts = [-2.2f, 1.4f, -0.8f, 2.4f, -1.6f, 0.9f, 1.8f, -2.6f, 0.6f];
    private static readonly Skin _note = new(new Layer(Color.Hex(0x2E1A0C, 130)) { Radius = 6, Soft = 9, Drop = 6 }, new Layer(Color.Hex(0xFFF8E4), Color.Hex(0xF0DFB6)) { Radius = 5, Border = 2, Edge = Color.Hex(0xC9AE78), Grain = 0.08f }),
        _noteHot = new(new Layer(Color.Hex(0x2E1A0C, 130)) { Radius = 6, Soft = 9, Drop = 6 }, new Layer(Color.Hex(0xFFFDF2), Color.Hex(0xFFEFC0)) { Radius = 5, Border = 2, Edge = Theme.HoneyDeep });

    protected override Widget Layout()
    {
        // MakeNote also takes the index that Select passes along, which chooses the tilt.
        var notes = new WrapRow { Gap = 22, LineGap = 34, Lines = Place.Center, Pad = new(0, 22, 0, 16), Children = { all.Select(MakeNote) } };
        Area.Children.Add(new Column { Grow = 1, Skin = Sheet.Board, Pad = new(14, 12, 14, 12), Children = { new ScrollBox { Children = { notes } } } });
        return Area;
    }

    private Choice MakeNote(Wanted wanted, int index)
    {
        // Decides between the claim button and the bar: 3 of 5 shows a bar at 0.6 with "3/5",
        // while 5 or more of 5 shows the button. A Need of 0 counts as done, so the bar does not
        // divide by it.
        bool isDone = wanted.Done >= wanted.Need;
        var note = new Choice { Flow = Flow.Down, Items = Place.Center, W = 252, Gap = 6, Pad = new(18, 28, 18, 18), Rotation = _tilts[index % _tilts.Length], Skin = _note, HotSkin = _noteHot, Confirmed = () => claim(wanted) };
        // The margin of -46 outweighs the padding of 28 above, so the pin starts 18 over the upper
        // edge of the note.
        note.Children.Add([
            new IconView("pin", 40) { Margin = new(0, -46, 0, 0) }, new IconView(wanted.Icon, 118),
            new Label(wanted.Name, 25) { Weight = Weight.Title, MinFont = 16, Align = Align.Center }, new Label(wanted.Was, 17) { Color = Theme.InkSoft, Weight = Weight.Bold, Align = Align.Center, MinFont = 12 },
            isDone ? Sheet.Do(player, "General/Claim", "Select", () => claim(wanted)) : new Bar { Size = new(200, 26), Radius = 13, Margin = new(0, 6, 0, 0), Value = wanted.Done / (float)wanted.Need, Children = { new Label($"{wanted.Done}/{wanted.Need}", 18) { At = At.Center, Weight = Weight.Bold, Color = Color.White, Outline = 3 } } },
            new Row { Gap = 6, Children = { new IconView("claimStub", 38), new Label($"{wanted.Stubs}", 24) { Weight = Weight.Bold } } }]);
        return note;
    }
}

/// <summary>Something that was shown once and can be read again.</summary>
public sealed record NotebookEntry(string Icon, string Title, string Text, params (string Label, string Action)[] Keys);

/// <summary>The notebook: every card that was ever shown.</summary>
public sealed class NotesPage(IReadOnlyList<NotebookEntry> notes) : MenuPage
{
    /// <summary>
    /// Stays empty until the first entry is reached.
    /// </summary>
    private readonly Column _card = new();

    protected override Widget Layout()
    {
        // A new TutorialCard is made each time an entry is reached, so its key hints are made anew
        // for the player as well.
        Area.Children.Add(new Sides
        {
            Grow = 1, SideWidth = 660,
            Children = { new ScrollBox { Children = { new Column { Gap = 9, Children = { notes.Select(note => new ListRow(note.Icon, note.Title) { Reached = () => Sheet.Fill(_card, new TutorialCard(player, note)) }) } } } }, new Column { Children = { _card } } },
        });
        return Area;
    }
}

/// <summary>Shows one thing that is new: a picture, two sentences, and the keys for it.</summary>
public sealed class TutorialCard : Column
{
    public TutorialCard(TavroPlayer player, NotebookEntry note)
    {
        (Grow, Skin, Pad, Gap) = (1, Theme.Note, new(34, 30, 34, 34), 18);
        // The hints are filled before the group joins the card; an entry without keys passes an
        // empty array.
        var keys = new TavroGamePadUIHintGroup { Lines = Place.Center };
        keys.Show(player, note.Keys);
        Children.Add([
            new Widget { H = 270, Skin = UIKit.Stage, Children = { new IconView(note.Icon, 210) { At = At.Center } } },
            new Label(note.Title, 32) { Weight = Weight.Title, Wrap = true, MinFont = 20, Align = Align.Center }, new Label(note.Text, 25) { Wrap = true, Align = Align.Center }, keys]);
    }
}
