using Tavro.Engine.Flow;
using Tavro.Game;

namespace Tavro.Content.Stories;

/// <summary>
/// Players may leave while somebody speaks, and their save is written as it is then. So all that a scene sets and gives comes in one breath, with
/// nothing said or awaited between. What comes later is allowed only where another event does it for those who have left.
/// </summary>
internal sealed class TornScenes(IReadOnlyList<TavroGameEvent> events)
{
    /// <summary>Lines that a way has passed, the last first. Two ways with the same ones are one.</summary>
    private sealed record Trail(Command Last, Trail? Before)
    {
        public static IEnumerable<Command> Read(Trail? trail)
        {
            for (; trail != null; trail = trail.Before)
                yield return trail.Last;
        }
    }

    /// <param name="Remembered">By what the save knows, since an earlier breath, that the scene was played.</param>
    /// <param name="Breath">What was set and given since the last word.</param>
    private readonly record struct Point(Trail? Remembered, Trail? Breath);

    private readonly HashSet<string> _faults = [];

    public IEnumerable<string> Find(IEnumerable<Flowchart> stories)
    {
        foreach (var story in stories)
        {
            var called = story.SelectMany(static block => block.Commands).OfType<Call>().Select(static call => call.Block).ToHashSet();
            foreach (var block in story.Where(block => !called.Contains(block.Name)))      // what is only called is walked with its callers
                foreach (var end in StoryCheck.Walk(block, default(Point), Pass))
                    EndBreath(end);
        }
        return _faults;
    }

    private Point Pass(Point point, Command command) =>
        CanBeLeft(command) ? EndBreath(point) : IsSaved(command) ? point with { Breath = new(command, point.Breath) } : point;

    private static bool CanBeLeft(Command command) => command is TavroFlow_Say or TavroFlow_MenuOptions or Pause or WaitForMessage or DelayedCommand
        or TimedCommand { waitUntilFinished: true } or TavroFlow_ActivateGameCredits { waitUntilFinished: true }
        or TavroFlow_CharacterMoveTo { waitUntilFinished: true } or TavroFlow_CharacterChangeDirection { waitUntilFinished: true };

    private static bool IsSaved(Command command) => Remembers(command) || IsGift(command)
        || command is TavroFlow_SetEventSelfSubSwitch or TavroFlow_GetItem or TavroFlow_UnlockSkill or TavroFlow_CompleteQuest;

    /// <summary>A step of an errand is only a note on the way: the scene that has made it may still go on.</summary>
    private static bool Remembers(Command command) =>
        command is TavroFlow_SetEventSelfSwitch or TavroFlow_SetGlobalSwitch or TavroFlow_AcceptQuest or TavroFlow_FinishQuest or Now.NoteDay;

    /// <summary>Whoever gets it again has it twice.</summary>
    private static bool IsGift(Command command) =>
        command is TavroFlow_GetItem { IsQuestItem: false } or TavroFlow_SwitchItem or TavroFlow_GiveQuestRewards or TavroFlow_AddNPCFriendshipPoint;

    private Point EndBreath(Point point)
    {
        List<Command> breath = [.. Trail.Read(point.Breath)];
        if (point.Remembered is { } remembered)
        {
            if (breath.Find(command => command is not TavroFlow_AddNPCFriendshipPoint && !IsDoneLater(command, remembered)) is { } late)
                _faults.Add($"{Place(late)} comes when the scene is remembered already. Whoever leaves never gets it.");
        }
        else if (breath.Find(IsGift) is { } gift
            && !breath.Exists(static command => Remembers(command) || command is TavroFlow_SetEventSelfSubSwitch or TavroFlow_GetItem { IsQuestItem: true }))
            _faults.Add($"{Place(gift)} is not remembered at once. Whoever leaves gets it twice.");
        return new(breath.Where(Remembers).Reverse().Aggregate(point.Remembered, static (trail, command) => new(command, trail)), null);
    }

    private static string Place(Command command) => $"{command.Flowchart.Name}/{command.Flowchart.First(block => block.Commands.Contains(command)).Name}: {command}";

    /// <summary>An event waits for what was set last, and does the same.</summary>
    private bool IsDoneLater(Command late, Trail remembered)
    {
        var switches = Trail.Read(remembered).OfType<TavroFlow_SetEventSelfSwitch>().DistinctBy(static command => command.eventID).ToList();
        return events.Any(item => switches.Exists(set => set.eventID == item.targetEventID && set.selfSwitch == item.targetEventSelfSwitch)
            && item.flowchart?.Find(item.eventID) is { } scene
            && StoryCheck.Walk(scene, false, (does, command) => does || IsSame(command, late)).Contains(true));
    }

    private static bool IsSame(Command one, Command other) =>
        one.GetType() == other.GetType() && one.Makes.SequenceEqual(other.Makes) && one.References.SequenceEqual(other.References);
}
