using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>What the pages of all menus are written with: headings, texts, and things with their numbers.</summary>
public static class Sheet
{
    private static readonly Skin _page = new(
        new Layer(Color.Hex(0x8A5A30, 70)) { Radius = 20, Soft = 8, Drop = 4 },
        new Layer(Color.Hex(0xFFFBEE), Color.Hex(0xFDF3DA)) { Radius = 18, Border = 2.5f, Edge = Color.Hex(0xD9BD87), Grain = 0.05f });

    /// <summary>Wraps, and shrinks a little for words that are longer than the place.</summary>
    public static Label Text(string term, float font = 22, Weight weight = Weight.Body) =>
        new(term, font) { Wrap = true, MinFont = font * 0.65f, Weight = weight };

    /// <summary>The description of an item or a skill.</summary>
    public static Label About(string description, float font = 22) =>
        // In half a picture every empty line makes all the others smaller.
        Text(TavroGameData.IsForTwo ? Print(description).Replace("\n\n", "\n", StringComparison.Ordinal) : Print(description), font);

    /// <summary>A description as it is shown: with colons as each language writes them.</summary>
    public static string Print(string description) => description.Replace(" : ", GameLoop.Current.Terms.Colon, StringComparison.Ordinal).TrimEnd();

    /// <summary>How many of a thing somebody has: green, unless he has none.</summary>
    public static string Owned(int quantity)
    {
        string owned = Print($"{GameLoop.Current.Terms.Translate("General/Owned")} : {quantity}");
        return quantity > 0 ? $"<color=green>{owned}</color>" : owned;
    }

    public static Label Soft(string term, float font = 19) =>
        new(term, font) { Wrap = true, MinFont = font * 0.7f, Color = Theme.InkSoft, Weight = Weight.Bold };

    /// <summary>A card about one thing: what it looks like, what it is called, and what else there is to say.</summary>
    public static Column Card(params ReadOnlySpan<Widget?> content)
    {
        var card = new Column { Grow = 1, Skin = _page, Pad = new(28, 24, 28, 26), Gap = 14 };
        Fill(card, content);
        return card;
    }

    /// <summary>So much of a list stays in half a picture, two lines, where the card below it is long. With more of it all would be drawn smaller.</summary>
    public const float ShortList = 200;

    /// <summary>A list that scrolls, and the card about what is chosen in it: beside the list, or below it where there is no room.</summary>
    public static Sides ListWithCard(Widget list, Column card, float cardWidth, float leastList = 300) =>
        new() { Grow = 1, SideWidth = cardWidth, Children = { new ScrollBox { Least = leastList, Children = { list } }, new Column { Children = { card } } } };

    /// <summary>Takes everything off a card, and shows this in its place.</summary>
    public static void Fill(Widget card, params ReadOnlySpan<Widget?> content)
    {
        card.Children.Clear();
        foreach (var widget in content)
            card.Children.Add(widget);
    }

    public static Row Head(string icon, string title, string kind, float size = 92) => new()
    {
        Gap = 16,
        Children =
        {
            new Widget { Size = new(size), Skin = Theme.Disc, Children = { new IconView(icon, size * 0.74f) { At = At.Center } } },
            new Column { Grow = 1, Gap = 0, Children = { Text(title, 29, Weight.Title), kind.Length > 0 ? Soft(kind) : null } },
        },
    };

    /// <summary>A part of a card with its heading.</summary>
    public static Column Part(string term, params ReadOnlySpan<Widget?> content)
    {
        var part = new Column
        {
            Gap = 9, Margin = new(0, 4, 0, 0),
            Children =
            {
                new Row
                {
                    Gap = 12,
                    Children = { new Label(term, 18) { Weight = Weight.Title, Color = Theme.WoodDark }, new Widget { Grow = 1, H = 2, Skin = Theme.Line } },
                },
            },
        };
        foreach (var widget in content)
            part.Children.Add(widget);
        return part;
    }

    public static WrapRow Wrapped(IEnumerable<Widget> content, float gap = 10) => new() { Gap = gap, LineGap = gap, Children = { content } };

    /// <summary>A small sign with a word.</summary>
    public static Row Fact(string icon, string text) => new()
    {
        Skin = Theme.Chip, Pad = new(10, 4, 14, 5), Gap = 7, Children = { new IconView(icon, 30), new Label(text, 20) { Weight = Weight.Bold } },
    };

    /// <summary>A button with its key on it: both do the same.</summary>
    public static Widget Do(TavroPlayer player, string term, string action, Action act) =>
        new KeyButton(player, term, action) { Click = act, Self = Place.Center };
}
