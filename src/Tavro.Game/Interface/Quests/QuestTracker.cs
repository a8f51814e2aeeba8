using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>The errand that is being followed: its next step, and nothing else.</summary>
public sealed class QuestTracker : Column
{
    private const float CornerOfSecond = 330;

    public QuestTracker() => (Gap, Items) = (8, Place.End);

    /// <summary>
    /// What would lie under the controls of a touch screen is left out. Where two play, the corner below belongs to the second: an errand that would reach
    /// into it keeps only its name.
    /// </summary>
    protected override void OnUpdate(float seconds)
    {
        foreach (var row in Children)
        {
            row.Active = row.Rect.Bottom < MobileUIController.FreeHeight;
            if (TavroGameData.TOTAL_PLAYER > 1 && row.Rect.Bottom > Parent!.Rect.Bottom - CornerOfSecond && row.Children[1].Children is [_, var step])
                step.Active = false;
        }
    }

    public void Show(params ReadOnlySpan<(string Icon, string Title, string Step, int Have, int Need)> quests)
    {
        Children.Clear();
        foreach (var (icon, title, step, have, need) in quests)
            Children.Add(new Row
            {
                Skin = Theme.Plate, Pad = new(14, 8, 20, 10), Gap = 12,
                Children =
                {
                    new Widget { Size = new(54), Skin = Sheet.Disc, Children = { new IconView(icon, 40) { At = At.Center } } },
                    new Column
                    {
                        W = 270, Gap = -1,
                        Children =
                        {
                            new Label(title, 21) { Weight = Weight.Bold, Color = Theme.Sun, MinFont = 14 },
                            new Label(Sheet.Print(step), 19) { Color = Theme.Cream, Wrap = true },
                        },
                    },
                    need > 1 ? new Label($"{have}/{need}", 23) { Weight = Weight.Bold, Color = Theme.Cream } : null,
                },
            });
    }
}
