/*
 * Lets a player pick a recipe and a count on WorkshopPage, or a building site on BuilderPage, and
 * hands the choice to a callback. In the workshop, reaching a slot sets _chosen and puts _count
 * back to 1; whatever changes either of them ends in Show, which fills the card anew. Recipe.Most
 * bounds the count: it is 0 for a locked recipe, else the smallest whole quotient of Have and
 * Need, so 7 for 2 and 4 for 1 give 3. Stepper clicks and the keys read in Update change the count
 * by the same wrapping sum.
 */
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Something that can be made, and what it takes.</summary>
public sealed record Recipe(string Item, string Facts, (string Icon, int Have, int Need)[] Needs, string LockedBy = "")
{
    /// <summary>How many the materials are enough for.</summary>
    public int Most => LockedBy.Length > 0 ? 0 : Needs.Min(static need => need.Have / need.Need);
}

/// <summary>A stove, a smithy, a workbench: pictures to choose from, and the one that is chosen on a card with all that goes into it.</summary>
public sealed class WorkshopPage(string verb, IReadOnlyList<(string Term, Recipe[] Recipes)> shelves, Action<Recipe, int> make) : MenuPage
{
    /// <summary>
    /// Layout only places this card; its content comes from Show, which runs when a slot is reached
    /// or the count changes.
    /// </summary>
    private readonly Column _card = Sheet.Card();
    /// <summary>
    /// The first shelf must hold at least one recipe, or constructing the page throws.
    /// </summary>
    private Recipe _chosen = shelves[0].Recipes[0];
    private int _count = 1;

    protected override Widget Layout()
    {
        var list = new Column { Gap = 12 };
        foreach (var (term, recipes) in shelves)
            list.Children.Add(Sheet.Part(term, Sheet.Wrapped(recipes.Select(MakeSlot), gap: 12)));
        Area.Children.Add(new Sides { Grow = 1, SideWidth = 560, Children = { new ScrollBox { Children = { list } }, new Column { Children = { _card } } } });
        return Area;
    }

    private SlotChoice MakeSlot(Recipe recipe)
    {
        // Make works on _chosen and not on this slot's recipe, so a slot has to be reached before
        // it is confirmed. A locked recipe has a Most of 0 and therefore shows no number.
        var slot = new SlotChoice(recipe.Item, 104, recipe.Most > 0 ? $"×{recipe.Most}" : "", recipe.LockedBy.Length == 0) { Reached = () => Choose(recipe), Confirmed = Make };
        if (recipe.LockedBy.Length > 0)
            slot.Children.Add(new IconView("lock", 34) { At = At.BottomRight, Pos = new(2, 2) });
        return slot;
    }

    /// <summary>
    /// The count starts over because the old one may be more than the new recipe's Most.
    /// </summary>
    private void Choose(Recipe recipe)
    {
        (_chosen, _count) = (recipe, 1);
        Show();
    }

    private void Show()
    {
        var recipe = _chosen;
        bool isLocked = recipe.LockedBy.Length > 0;
        // Needs are multiplied by the count, so 2 of a thing for one piece reads as 6 for three.
        // The stepper and the button are left out when Most is 0, which also keeps the stepper
        // from dividing by zero.
        Sheet.Fill(_card,
            new Widget { H = 190, Skin = UIKit.Stage, Children = { new IconView(recipe.Item, 180) { At = At.Center, Alpha = isLocked ? 0.35f : 1 }, _count > 1 ? new Label($"× {_count}", 40) { At = At.BottomRight, Pos = new(-18, -8), Weight = Weight.Title, Color = Theme.Cream, Outline = 4 } : null } },
            Sheet.Text("Items/" + recipe.Item, 31, Weight.Title), Sheet.Text("ItemDescription/" + recipe.Item, 21), recipe.Facts.Length > 0 ? Sheet.Wrapped([Sheet.Fact("heart", recipe.Facts)]) : null,
            isLocked ? Sheet.Soft(recipe.LockedBy, 21) : Sheet.Part("Menu/Needs", Sheet.Wrapped(recipe.Needs.Select(need => Sheet.Need(need.Icon, need.Have, need.Need * _count)))),
            new Space(), recipe.Most == 0 ? null : new Row { Self = Place.Center, Gap = 22, Children = { new Stepper(player, recipe.Most, _count, SetCount), Sheet.Do(player, verb, "Select", Make) } });
    }

    private void SetCount(int count)
    {
        _count = count;
        Show();
    }

    /// <summary>
    /// A slot can be confirmed even when its recipe is locked or short of materials; the check
    /// stops it here.
    /// </summary>
    private void Make()
    {
        if (_chosen.Most > 0)
            make(_chosen, _count);
    }

    public override void Update()
    {
        // If both keys go down at once, right wins.
        int by = player.baseInput.KeyDown("MoveToRightSubPanel") ? 1 : player.baseInput.KeyDown("MoveToLeftSubPanel") ? -1 : 0;
        // Taking 1 off makes the count start at zero for the remainder, and adding Most keeps it
        // from going negative. With a Most of 5, a step up from 5 gives 9 % 5... that is (4 + 1 +
        // 5) % 5 + 1 = 1, and a step down from 1 gives (0 - 1 + 5) % 5 + 1 = 5.
        if (by != 0 && _chosen.Most > 0)
            SetCount((_count - 1 + by + _chosen.Most) % _chosen.Most + 1);
    }
}

/// <summary>A number between the keys that change it. Beyond the ends it begins again.</summary>
public sealed class Stepper : Row
{
    /// <summary>
    /// It does not keep the number: count is fixed for its lifetime, and set has to lead to a new
    /// Stepper, as SetCount does through Show. most must be above zero, since the keys take a
    /// remainder by it.
    /// </summary>
    public Stepper(TavroPlayer player, int most, int count, Action<int> set)
    {
        (Gap, Skin, Pad) = (12, Theme.Slot, new(12, 5, 12, 6));
        Children.Add([Key("MoveToLeftSubPanel", -1), new Label($"{count}", 34) { Weight = Weight.Title, W = 54, Align = Align.Center }, Key("MoveToRightSubPanel", 1)]);

        Widget Key(string action, int by)
        {
            var key = new KeyCap { CatchesPointer = true, Click = () => set((count - 1 + by + most) % most + 1) };
            // Without a remapPlayer the key is shown with a null hint.
            key.Show(player.baseInput.remapPlayer?.Hint(action));
            return key;
        }
    }
}

/// <summary>A thing that the islands still lack.</summary>
public sealed record Site(string Icon, string Name, string Place, string Text, (string Icon, int Have, int Need)[] Needs);

/// <summary>What can be built: pictures of how it will be, and how much of it lies there already.</summary>
public sealed class BuilderPage(string builder, IReadOnlyList<Site> sites, Action<Site> build) : MenuPage
{
    /// <summary>
    /// The cards are laid out from the sites as given; a change in what the player has needs new
    /// Site records to show up.
    /// </summary>
    protected override Widget Layout()
    {
        var cards = sites.Select(site =>
        {
            var card = new Choice { Flow = Flow.Down, W = 400, Gap = 12, Pad = new(22, 20, 22, 22), Skin = Sheet.Page, HotSkin = UIKit.CardHot, Confirmed = () => build(site) };
            card.Children.Add([
                new Widget { H = 250, Skin = UIKit.Stage, Children = { new IconView(site.Icon, 244) { At = At.Center } } },
                Sheet.Text(site.Name, 28, Weight.Title), Sheet.Soft(site.Place), Sheet.Text(site.Text, 20), new Space(), new Column { Gap = 8, Children = { site.Needs.Select(Pile) } }]);
            // One need that is short hides the button; with no needs at all it is shown.
            if (Array.TrueForAll(site.Needs, static need => need.Have >= need.Need))
                card.Children.Add(Sheet.Do(player, "General/Build", "Select", () => build(site)));
            return card;
        });
        var says = new Row { Gap = 16, Children = { Sheet.Thing(builder, 1, 84), new Row { Skin = Theme.Note, Pad = new(22, 10, 22, 12), Children = { new Label("Talk/builder", 22) { MinFont = 14 } } } } };
        Area.Children.Add([says, new ScrollBox { Least = 660, Children = { new WrapRow { Gap = 22, LineGap = 22, Items = Place.Stretch, Lines = Place.Stretch, Children = { cards } } } }]);
        return Area;
    }

    /// <summary>
    /// What lies there beyond the need is not counted: 12 of 10 fills the bar and reads "10/10".
    /// </summary>
    private static Row Pile((string Icon, int Have, int Need) need) => new()
    {
        Gap = 10, Children = { new IconView(need.Icon, 40), new Bar { Grow = 1, H = 24, Radius = 12, Value = Math.Min(1, need.Have / (float)need.Need) }, new Label($"{Math.Min(need.Have, need.Need)}/{need.Need}", 20) { Weight = Weight.Bold, W = 84, Align = Align.Right } },
    };
}
