namespace Tavro.Engine.Flow;

/// <summary>
/// Proves at load what would otherwise leave players stuck in the middle of a scene: every name that a story uses exists, whatever it asks
/// about is made somewhere, and what a path takes from the players it gives back, on every way through every branch.
/// </summary>
public static class StoryCheck
{
    /// <param name="knows">Whether a name of a kind exists, or is made by the game itself; blocks are looked up in the story.</param>
    /// <param name="others">What belongs to stories without being a line of them, such as conditions, and what to call it.</param>
    /// <returns>All faults at once.</returns>
    public static List<string> Find(IReadOnlyList<Flowchart> stories, Func<Reference, bool> knows, params IEnumerable<(string Place, IStoryPart Part)> others)
    {
        var parts = new List<(string Place, IStoryPart Part)>(others);
        foreach (var story in stories)
            foreach (var block in story)
                parts.AddRange(block.Lines.Select(line => ($"{story.Name}/{block.Name}, {line.Command.GetType().Name}", (IStoryPart)line.Command)));
        return [.. stories.SelectMany(FindFaultyWays).Concat(FindUnknownNames(parts, knows)).Distinct()];
    }

    /// <summary>Blocks that are missing, that wait for themselves, or that keep what they take from the players.</summary>
    private static IEnumerable<string> FindFaultyWays(Flowchart story)
    {
        var calls = story.ToDictionary(block => block.Name, block => block.Lines.Select(line => line.Command).OfType<Call>().ToList());
        foreach (var (name, called) in calls)
            foreach (var call in called)
                if (story.Find(call.Block) == null)
                    yield return $"{story.Name}/{name}: there is no block '{call.Block}'.";
        foreach (string name in calls.Keys)
            if (IsWaitedForByItself(name, calls))
                yield return $"{story.Name}/{name} waits for a block that begins it anew: neither would ever end.";
        var walkedWithCallers = calls.Values.SelectMany(list => list).Select(call => call.Block).ToHashSet();
        foreach (var block in story)
            if (!walkedWithCallers.Contains(block.Name))
                foreach (string kept in Walk(block, new Held([]), static (held, command) => held.After(command)).SelectMany(held => held.Things).Distinct())
                    yield return $"{story.Name}/{block.Name}: a way through it takes '{kept}' and never gives it back.";
    }

    private static IEnumerable<string> FindUnknownNames(List<(string Place, IStoryPart Part)> parts, Func<Reference, bool> knows)
    {
        var made = parts.SelectMany(part => part.Part.Makes).ToHashSet();
        foreach (var (place, part) in parts)
        {
            foreach (var reference in part.References)
                if (reference.Kind != "block" && !knows(reference))
                    yield return $"{place}: there is no {reference.Kind} '{reference.Name}'.";
            foreach (var need in part.Needs)
                if (!made.Contains(need) && !knows(need))
                    yield return $"{place}: nothing makes the {need.Kind} '{need.Name}'.";
        }
    }

    /// <summary>Through others; a block that calls itself directly only begins anew.</summary>
    private static bool IsWaitedForByItself(string name, Dictionary<string, List<Call>> calls)
    {
        var seen = new HashSet<string>();
        var open = new Stack<string>(calls[name].Where(call => call.IsWaiting && call.Block != name).Select(call => call.Block));
        while (open.TryPop(out string? next))
        {
            if (!seen.Add(next) || !calls.TryGetValue(next, out var further))
                continue;
            if (further.Exists(call => call.Block == name))
                return true;
            foreach (var call in further)
                if (call.IsWaiting)
                    open.Push(call.Block);
        }
        return false;
    }

    /// <summary>What the players lack at some point of a path.</summary>
    private sealed class Held(IEnumerable<string> things) : IEquatable<Held>
    {
        public readonly SortedSet<string> Things = new(things, StringComparer.Ordinal);

        public Held After(Command command)
        {
            var after = new Held(Things);
            if (command.Takes is { } taken)
                after.Things.Add(taken);
            if (command.Gives is { } given)
                after.Things.Remove(given);
            return after;
        }

        public bool Equals(Held? other) => other != null && Things.SetEquals(other.Things);
        public override bool Equals(object? obj) => Equals(obj as Held);
        public override int GetHashCode() => Things.Aggregate(0, (hash, thing) => hash ^ thing.GetHashCode(StringComparison.Ordinal));
    }

    /// <summary>Goes every way through a block, also through the blocks that it calls.</summary>
    /// <param name="after">What a command makes of what was so before it.</param>
    /// <returns>All that can be so when the block has ended.</returns>
    public static HashSet<T> Walk<T>(Block block, T start, Func<T, Command, T> after) => Walk(block, start, after, []);

    private static HashSet<T> Walk<T>(Block block, T start, Func<T, Command, T> after, HashSet<Block> walking)
    {
        var ends = new HashSet<T>();
        if (!walking.Add(block))
            return [start];      // a story that calls itself: the first round tells all
        var seen = new HashSet<(int, T)>();
        var open = new Stack<(int Line, T State)>([(0, start)]);
        while (open.TryPop(out var point))
        {
            if (!seen.Add(point))
                continue;
            if (point.Line >= block.Lines.Count)
            {
                ends.Add(point.State);
                continue;
            }
            var line = block.Lines[point.Line];
            if (line.Command is Call again && again.Block == block.Name)
            {
                open.Push((0, point.State));      // it begins anew, and nothing after this line is reached
                continue;
            }
            if (line.Command is Branch and not Else)
                open.Push((line.Otherwise, point.State));
            IEnumerable<T> next = line.Command is Call call && block.Flowchart.Find(call.Block) is { } called
                ? Walk(called, point.State, after, walking)
                : [after(point.State, line.Command)];
            foreach (var state in next)
                open.Push((line.Next, state));
        }
        walking.Remove(block);
        return ends;
    }
}
