/*
 * Shows each Site as a card with a picture, its texts and one bar for each need, under a line
 * spoken by the builder. The page changes no stock and keeps no state: confirming a card or its
 * button passes the Site to the build callback, and the bars show the Have and Need it was given.
 */
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A thing that the islands still lack.</summary>
public sealed record Site(string Icon, string Name, string Place, string Text, (string Icon, int Have, int Need)[] Needs);

/// <summary>What can be built: pictures of how it will be, and how much of it lies there already.</summary>
public sealed class BuilderPage(string builder, IReadOnlyList<Site> sites, Action<Site> build) : MenuPage
{
    protected override Widget Layout()
    {
        var cards = sites.Select(site =>
        {
            var card = new Choice { Flow = Flow.Down, W = 400, Gap = 12, Pad = new(22, 20, 22, 22), Skin = Sheet.Page, HotSkin = UIKit.CardHot, Confirmed = () => build(site) };
            card.Children.Add([
                new Widget { H = 250, Skin = UIKit.Stage, Children = { new IconView(site.Icon, 244) { At = At.Center } } },
                Sheet.Text(site.Name, 28, Weight.Title), Sheet.Soft(site.Place), Sheet.Text(site.Text, 20), new Space(), new Column { Gap = 8, Children = { site.Needs.Select(Pile) } }]);
            // The button appears once no need is short. A site without needs gets it too, because
            // TrueForAll is true for an empty array.
            if (Array.TrueForAll(site.Needs, static need => need.Have >= need.Need))
                card.Children.Add(Sheet.Do(player, "General/Build", "Select", () => build(site)));
            return card;
        });
        var says = new Row { Gap = 16, Children = { Sheet.Thing(builder, 1, 84), new Row { Skin = Theme.Note, Pad = new(22, 10, 22, 12), Children = { new Label("Talk/builder", 22) { MinFont = 14 } } } } };
        Area.Children.Add([says, new ScrollBox { Least = 660, Children = { new WrapRow { Gap = 22, LineGap = 22, Items = Place.Stretch, Lines = Place.Stretch, Children = { cards } } } }]);
        return Area;
    }

    /// <summary>
    /// Both figures stop at the need: 8 of 5 gives a full bar and "5/5", 3 of 5 gives 0.6 and
    /// "3/5". Without the cast to float, 3 / 5 would be 0.
    /// </summary>
    private static Row Pile((string Icon, int Have, int Need) need) => new()
    {
        Gap = 10, Children = { new IconView(need.Icon, 40), new Bar { Grow = 1, H = 24, Radius = 12, Value = Math.Min(1, need.Have / (float)need.Need) }, new Label($"{Math.Min(need.Have, need.Need)}/{need.Need}", 20) { Weight = Weight.Bold, W = 84, Align = Align.Right } },
    };
}
