using Tavro.Engine;

namespace Tavro.Game;

/// <summary>
/// What happens in the save, for whoever wants to know: quests count it, notices show it, achievements are unlocked by it. The save itself
/// knows none of them. It belongs to no save: one that is read from a file takes the place of another, and everybody goes on listening.
/// </summary>
public static class TavroSaveNews
{
    /// <summary>Items were got, or taken away when the number is negative.</summary>
    public static Signal<(SOItemData Item, int Quantity)> ItemChanged { get; } = new();

    /// <summary>Items have gone from one store to another.</summary>
    public static Signal ItemsMoved { get; } = new();

    /// <summary>Coins have come in: how many there were from the first day.</summary>
    public static Signal<int> IncomeCounted { get; } = new();

    /// <summary>The count of what was ever owned has grown.</summary>
    public static Signal OwnedCountChanged { get; } = new();

    public static Signal<SOSkillData> SkillLearnt { get; } = new();

    /// <summary>Something that players are to hear of: its picture, what kind of gain it is, and its name, as terms.</summary>
    public static Signal<(string Icon, string Before, string Name, string After)> Gained { get; } = new();

    /// <summary>Something could not be done: the save id of the player who is to hear it, and the reason as a term.</summary>
    public static Signal<(string PlayerId, string Reason)> Refused { get; } = new();

    /// <summary>An objective was accepted (in progress), reached, or handed in (done).</summary>
    public static Signal<ObjectiveNews> ObjectiveChanged { get; } = new();

    /// <summary>An objective has left the list for good.</summary>
    public static Signal<SOObjectiveData> ObjectiveClosed { get; } = new();

    public static Signal<TGC.GameAchievements> AchievementReached { get; } = new();

    public static Signal<TGC.EventSelfSwitch> MainEventChanged { get; } = new();

    /// <param name="Level">The level it was on, from 0; -1 when it was not accepted.</param>
    /// <param name="IsAnnounced">Players are to hear of it.</param>
    public readonly record struct ObjectiveNews(SOObjectiveData Objective, TGC.ObjectiveState State, int Level, bool IsAnnounced)
    {
        public bool IsAchieved => State == TGC.ObjectiveState.Completed && Objective.type == TGC.ObjectiveType.Achievement;
    }
}
