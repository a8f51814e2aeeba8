using Tavro.Engine;
using Tavro.Engine.Flow;

namespace Tavro.Game;

/// <summary>How far an errand of the main story is, in the words of the journal. They stand in English here, as those of a scene do.</summary>
/// <param name="Quest">The errand under which it is told.</param>
/// <param name="IsNow">The story stands here.</param>
/// <param name="Story">What has happened.</param>
/// <param name="Next">What is to be done.</param>
/// <param name="Aims">The same in a few words, one for each step. Without any the errand rests.</param>
public sealed record StoryPage(string Quest, Func<bool> IsNow, string Story, string Next, params string[] Aims)
{
    /// <summary>Instead of the errand's own name.</summary>
    public string Title { get; init; } = "";

    /// <summary>Which of the aims it is. If it is not said: the last one when the errand is completed, and until then the first.</summary>
    public Func<int>? Step { get; init; }

    /// <summary>The island of each aim, the last also for those after it. Empty where it can be done in more than one place, or the aim says it.</summary>
    [Names<SOIslandData>] public string[] On { get; init; } = [];

    /// <summary>The island that the map marks when <see cref="On"/> names none, because the aim itself says it.</summary>
    [Names<SOIslandData>] public string Place { get; init; } = "";

    /// <summary>Who or what each aim is about, by its name on the island, the last also for those after it. Empty where it is not one thing.</summary>
    [NamesNothing] public string[] At { get; init; } = [];

    /// <summary>For "0/3": how many there are. If it is not said, the errand knows.</summary>
    public Func<int>? Count { get; init; }

    public IEnumerable<string> Texts => [.. Title.Length > 0 ? (string[])[Title] : [], Story, Next, .. Aims];

    public string Read() => GameLoop.Current.Terms.Sentences(Stories.Translate("", Story), Stories.Translate("", Next));

    /// <summary>The place of the present aim among all of them; -1 for none.</summary>
    public int FindAim(TavroSavePlayer.ObjectiveProgressSaveData record) =>
        Math.Min(Aims.Length - 1, Step?.Invoke() ?? (record.state == TGC.ObjectiveState.Completed ? Aims.Length - 1 : 0));

    /// <summary>The one island where it can be done; null where there are several, or the aim says it.</summary>
    public SOIslandData? FindOnlyPlace(int aim) => SOGameDatabase.core.GetIslandData(IslandOf(aim));

    /// <summary>Where the map marks it; null when it can be done anywhere, or there is nothing to do.</summary>
    public SOIslandData? FindPlace(int aim) => aim < 0 ? null : SOGameDatabase.core.GetIslandData(IslandOf(aim) is { Length: > 0 } island ? island : Place);

    public string GoalOf(int aim) => Of(At, aim);

    private string IslandOf(int aim) => Of(On, aim);

    private static string Of(string[] each, int aim) => each.Length > 0 && aim >= 0 ? each[Math.Min(aim, each.Length - 1)] : "";

    public int CountFor(TavroSavePlayer.ObjectiveProgressSaveData record) => Count?.Invoke() ?? Math.Min(record.progress, record.CurrentLevel?.count ?? 0);
}
