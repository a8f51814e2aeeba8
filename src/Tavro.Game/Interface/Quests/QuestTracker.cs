using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>What is told of an errand at the edge of the picture.</summary>
/// <param name="Step">What to do next.</param>
/// <param name="Need">How many of it; a single one is not counted.</param>
public readonly record struct TrackedQuest(string Icon, string Title, string Step, int Have, int Need);

/// <summary>The errands that are being followed: of each its next step, and nothing else.</summary>
public sealed class QuestTracker : Column
{
    public QuestTracker() => (Gap, Items) = (8, Place.End);

    /// <summary>
    /// What would lie under the controls of a touch screen is left out. Where two play, the corner below belongs to the second: an errand that would reach
    /// into it keeps only its name.
    /// </summary>
    protected override void OnUpdate(float seconds)
    {
        float top = Rect.Y, corner = AtEdge.Find(EdgePiece.MenuKeys, player: 1)?.Y ?? float.MaxValue;
        foreach (Errand errand in Children)
        {
            errand.Step.Active = top + errand.WholeHeight < corner;
            errand.Active = top + errand.Rect.H < MobileUIController.FreeHeight;
            top += errand.Rect.H + Gap;
        }
    }

    public void Show(params ReadOnlySpan<TrackedQuest> quests)
    {
        Children.Clear();
        foreach (var quest in quests)
            Children.Add(new Errand(quest));
    }

    private sealed class Errand : Row
    {
        public Errand(TrackedQuest quest)
        {
            (Skin, Pad, Gap) = (Theme.Plate, new(14, 8, 20, 10), 12);
            Step = new(Sheet.Print(quest.Step), 19) { Color = Theme.Cream, Wrap = true };
            var title = new Label(quest.Title, 21) { Weight = Weight.Bold, Color = Theme.Sun, MinFont = 14 };
            Children.Add([
                new Widget { Size = new(54), Skin = Theme.Disc, Children = { new IconView(quest.Icon, 40) { At = At.Center } } },
                new Column { W = 270, Gap = -1, Children = { title, Step } },
            ]);
            if (quest.Need > 1)
                Children.Add(new Label($"{quest.Have}/{quest.Need}", 23) { Weight = Weight.Bold, Color = Theme.Cream });
        }

        public Label Step { get; }

        /// <summary>With its next step, also while that is left out.</summary>
        public float WholeHeight { get; private set; }

        protected override void OnUpdate(float seconds) => WholeHeight = Step.Active ? Rect.H : WholeHeight;
    }
}
