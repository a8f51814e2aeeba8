/*
 * Builds a board of notes, one for each wanted stray, and calls back when a reward is to be
 * claimed. Layout turns the list into wrapped, scrolling rows through MakeNote, which hands each
 * note its own record. The page keeps no progress of its own: the counts come from the records,
 * and claiming is left to the callback given at construction.
 */
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A stray that is wanted, how many went pop already, and what there is for it.</summary>
public sealed record Wanted(string Icon, string Name, string Was, string Place, int Done, int Need, int Stubs);

/// <summary>The hunting board: notes on a wooden wall, none of them straight.</summary>
public sealed class HuntPage(IReadOnlyList<Wanted> all, Action<Wanted> claim) : MenuPage
{
    /// <summary>
    /// Picked by index modulo the length, so the tenth note starts over with -2.2. The tilt depends
    /// on the position alone and stays the same when the page is laid out again.
    /// </summary>
    private static readonly float[] _tilts = [-2.2f, 1.4f, -0.8f, 2.4f, -1.6f, 0.9f, 1.8f, -2.6f, 0.6f];
    private static readonly Skin _note = new(new Layer(Color.Hex(0x2E1A0C, 130)) { Radius = 6, Soft = 9, Drop = 6 }, new Layer(Color.Hex(0xFFF8E4), Color.Hex(0xF0DFB6)) { Radius = 5, Border = 2, Edge = Color.Hex(0xC9AE78), Grain = 0.08f }),
        _noteHot = new(new Layer(Color.Hex(0x2E1A0C, 130)) { Radius = 6, Soft = 9, Drop = 6 }, new Layer(Color.Hex(0xFFFDF2), Color.Hex(0xFFEFC0)) { Radius = 5, Border = 2, Edge = Theme.HoneyDeep });

    protected override Widget Layout()
    {
        var notes = new WrapRow { Gap = 22, LineGap = 34, Lines = Place.Center, Pad = new(0, 22, 0, 16), Children = { all.Select(MakeNote) } };
        Area.Children.Add(new Column { Grow = 1, Skin = Sheet.Board, Pad = new(14, 12, 14, 12), Children = { new ScrollBox { Children = { notes } } } });
        return Area;
    }

    private Choice MakeNote(Wanted wanted, int index)
    {
        // Decides between the claim button and the bar. A need of 0 counts as done with 0 caught,
        // so the division for the bar is not reached with it; 3 of 4 fills the bar to 0.75.
        bool isDone = wanted.Done >= wanted.Need;
        var note = new Choice { Flow = Flow.Down, Items = Place.Center, W = 252, Gap = 6, Pad = new(18, 28, 18, 18), Rotation = _tilts[index % _tilts.Length], Skin = _note, HotSkin = _noteHot, Confirmed = () => claim(wanted) };
        note.Children.Add([
            new IconView("pin", 40) { Margin = new(0, -46, 0, 0) }, new IconView(wanted.Icon, 118),
            new Label(wanted.Name, 25) { Weight = Weight.Title, MinFont = 16, Align = Align.Center }, new Label(wanted.Was, 17) { Color = Theme.InkSoft, Weight = Weight.Bold, Align = Align.Center, MinFont = 12 },
            isDone ? Sheet.Do(player, "General/Claim", "Select", () => claim(wanted)) : new Bar { Size = new(200, 26), Radius = 13, Margin = new(0, 6, 0, 0), Value = wanted.Done / (float)wanted.Need, Children = { new Label($"{wanted.Done}/{wanted.Need}", 18) { At = At.Center, Weight = Weight.Bold, Color = Color.White, Outline = 3 } } },
            new Row { Gap = 6, Children = { new IconView("claimStub", 38), new Label($"{wanted.Stubs}", 24) { Weight = Weight.Bold } } }]);
        return note;
    }
}
