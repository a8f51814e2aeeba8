/*
 * Lets a player pick a recipe, set how many to make and confirm. Reaching a slot calls Choose,
 * which resets the count and has Show build the card anew; the stepper and the keys read in Update
 * both end in SetCount, which builds it again. Make hands _chosen and _count, the state that all
 * of these share, to the callback.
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
    private readonly Column _card = Sheet.Card();
    /// <summary>
    /// The first shelf must hold a recipe, since this reads it as soon as the page is constructed.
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
        // Confirmed takes no recipe: Make uses _chosen, which Reached has set to the one of this
        // slot.
        var slot = new SlotChoice(recipe.Item, 104, recipe.Most > 0 ? $"×{recipe.Most}" : "", recipe.LockedBy.Length == 0) { Reached = () => Choose(recipe), Confirmed = Make };
        if (recipe.LockedBy.Length > 0)
            slot.Children.Add(new IconView("lock", 34) { At = At.BottomRight, Pos = new(2, 2) });
        return slot;
    }

    /// <summary>
    /// The count goes back to 1 because the last one may be more than the new recipe's materials
    /// allow.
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

    private void Make()
    {
        // Slots of recipes that are locked or short of materials carry Make too; Most is 0 for
        // them, and nothing is made.
        if (_chosen.Most > 0)
            make(_chosen, _count);
    }

    public override void Update()
    {
        int by = player.baseInput.KeyDown("MoveToRightSubPanel") ? 1 : player.baseInput.KeyDown("MoveToLeftSubPanel") ? -1 : 0;
        // Wraps while counting from zero, then goes back to counting from one. With Most at 5, a
        // step up from 5 gives (4 + 1 + 5) % 5 + 1 = 1, and a step down from 1 gives (0 - 1 + 5) %
        // 5 + 1 = 5. Adding Most keeps the sum from going negative.
        if (by != 0 && _chosen.Most > 0)
            SetCount((_count - 1 + by + _chosen.Most) % _chosen.Most + 1);
    }
}

/// <summary>A number between the keys that change it. Beyond the ends it begins again.</summary>
public sealed class Stepper : Row
{
    /// <summary>
    /// Keeps the count it was built with, so set must lead to a new Stepper, as WorkshopPage.Show
    /// does, or the next click starts from the old number. most has to be above zero because the
    /// keys divide by it.
    /// </summary>
    public Stepper(TavroPlayer player, int most, int count, Action<int> set)
    {
        (Gap, Skin, Pad) = (12, Theme.Slot, new(12, 5, 12, 6));
        Children.Add([Key("MoveToLeftSubPanel", -1), new Label($"{count}", 34) { Weight = Weight.Title, W = 54, Align = Align.Center }, Key("MoveToRightSubPanel", 1)]);

        Widget Key(string action, int by)
        {
            var key = new KeyCap { CatchesPointer = true, Click = () => set((count - 1 + by + most) % most + 1) };
            key.Show(player.baseInput.remapPlayer?.Hint(action));
            return key;
        }
    }
}
