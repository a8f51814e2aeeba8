using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>An errand as the journal tells it. Whoever gave it is its picture.</summary>
public sealed record JournalEntry(string Id, string Giver, string Place, bool IsMain, (string Icon, string Text, int Have, int Need)[] Goals, (string Icon, int Count)[] Rewards)
{
    public bool IsReady => Array.TrueForAll(Goals, static goal => goal.Have >= goal.Need);
}

/// <summary>Who wants what, where, and what there is for it.</summary>
public sealed class JournalPage(IReadOnlyList<JournalEntry> entries, Func<string, bool> isFollowed, Action<string> follow) : MenuPage
{
    private readonly Column _card = Sheet.Card();
    private JournalEntry? _shown;

    protected override Widget Layout()
    {
        var list = new Column { Gap = 9 };
        foreach (var group in entries.GroupBy(static entry => entry.IsMain))
        {
            list.Children.Add(Sheet.Part(group.Key ? "Menu/MainQuests" : "Menu/SideQuests"));
            list.Children.Add(group.Select(MakeRow));
        }
        Area.Children.Add(new Sides { Grow = 1, SideWidth = 640, Children = { new ScrollBox { Children = { list } }, new Column { Children = { _card } } } });
        return Area;
    }

    private ListRow MakeRow(JournalEntry entry)
    {
        string count = entry.Goals is [var (_, _, have, need)] && need > 1 ? $"{have}/{need}" : "";
        Widget end = entry.IsReady ? new IconView("check", 38) : new Label(count, 22) { Weight = Weight.Bold, Color = Theme.InkSoft };
        return new(entry.Giver, "QuestName/" + entry.Id, entry.Place, end) { Reached = () => Show(entry), Confirmed = Follow };
    }

    private void Show(JournalEntry entry)
    {
        _shown = entry;
        Sheet.Fill(_card,
            Sheet.Head(entry.Giver, "QuestName/" + entry.Id, entry.Place, 112), Sheet.Text("QuestDescription/" + entry.Id, 24),
            Sheet.Part("Menu/ToDo", new Column { Gap = 8, Children = { entry.Goals.Select(Goal) } }),
            Sheet.Part("Menu/Rewards", Sheet.Wrapped(entry.Rewards.Select(static reward => Sheet.Thing(reward.Icon, reward.Count, 76)))),
            new Space(), Sheet.Do(player, isFollowed(entry.Id) ? "General/Unfollow" : "General/Follow", "Select", Follow));
    }

    private static Row Goal((string Icon, string Text, int Have, int Need) goal) => new()
    {
        Gap = 12,
        Children =
        {
            new IconView(goal.Have >= goal.Need ? "check" : goal.Icon, 44), new Column { Grow = 1, Children = { Sheet.Text(goal.Text, 22, Weight.Bold) } },
            goal.Need > 1 ? new Bar { Size = new(150, 24), Radius = 12, Value = goal.Have / (float)goal.Need } : null, goal.Need > 1 ? new Label($"{goal.Have}/{goal.Need}", 22) { Weight = Weight.Bold } : null,
        },
    };

    private void Follow()
    {
        if (_shown == null)
            return;
        follow(_shown.Id);
        Show(_shown);
    }
}
