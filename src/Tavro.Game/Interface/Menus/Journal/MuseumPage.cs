/*
 * Shows a shelf of things, a bar with presents along it, and a card for the chosen thing. Layout
 * builds the shelf through MakePlace and measures the bar by how many things are found. Reaching a
 * place calls Show, which refills the one shared card, so the card follows the selection without a
 * new layout.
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

    private static readonly Color _unknown = Color.Hex(0x3B2110, 120);

    private readonly Column _card = Sheet.Card();

    protected override Widget Layout()
    {
        // No gap between places, because each brings its own piece of plank and the pieces have to
        // meet to look like one board.
        var shelf = new WrapRow { Gap = 0, LineGap = 10, Lines = Place.Center, Children = { curios.Select(MakePlace) } };
        // The last present sets the full length of the bar, so the presents must not be empty and
        // have to come in rising order. With a last one at 40 and 10 things found, the bar is a
        // quarter full.
        int found = curios.Count(static curio => curio.IsThere), all = presents[^1].At;
        var way = new Bar { H = 34, Radius = 17, Value = found / (float)all, Top = Theme.Honey, Bottom = Theme.HoneyDeep, Margin = new(30, 34, 52, 34) };
        foreach (var (at, icon, count) in presents)
        {
            var present = Sheet.Thing(icon, count, 68);
            (present.AnchorMin, present.AnchorMax, present.Pivot) = (new(at / (float)all, 0.5f), new(at / (float)all, 0.5f), new(0.5f));
            // Each present is centred on its own share of the bar, so the fill reaches its middle
            // just as it is earned. An earned one gets a check, a later one the number of things
            // it asks for.
            present.Children.Add(at <= found ? new IconView("check", 40) { At = At.Center } : new Label($"{at}", 20) { At = At.TopLeft, Pos = new(6, 0), Weight = Weight.Bold, Color = Theme.Cream, Outline = 3 });
            way.Children.Add(present);
        }
        var board = new Column { Grow = 1, Gap = 12, Children = { new Column { Grow = 1, Skin = Sheet.Board, Pad = new(8, 12, 8, 12), Children = { new ScrollBox { Children = { shelf } } } }, way } };
        Area.Children.Add(new Sides { Grow = 1, SideWidth = 400, Children = { board, new Column { Children = { _card } } } });
        return Area;
    }

    private Choice MakePlace(Curio curio)
    {
        var place = new Choice { Size = new(Width, Height), Reached = () => Show(curio) };
        place.Children.Add([
            new Widget { At = At.FillBottom, H = 24, Skin = _plank }, new IconView(curio.Item, 138) { At = At.Bottom, Pos = new(0, -15), Tint = curio.IsThere ? Color.White : _unknown }]);
        return place;
    }

    /// <summary>
    /// A missing thing gets only the general text for an empty place, so neither its name nor its
    /// label is given away.
    /// </summary>
    private void Show(Curio curio)
    {
        if (curio.IsThere)
            Sheet.Fill(_card, new Widget { H = 190, Skin = UIKit.Stage, Children = { new IconView(curio.Item, 170) { At = At.Center } } }, Sheet.Text("Items/" + curio.Item, 29, Weight.Title), UIKit.Separator(), Sheet.Text(curio.Label, 22));
        else
            Sheet.Fill(_card, Sheet.Head("question", "Menu/EmptyPlace", ""), Sheet.Text("Menu/EmptyPlaceText", 22));
    }
}
