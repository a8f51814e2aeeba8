namespace Tavro.Engine.Flow;

/// <summary>
/// Proves at load what would otherwise leave players stuck in the middle of a scene: every name that a story uses exists, and whatever a
/// path takes from the players it gives back, on every way through every branch.
/// </summary>
public static class StoryCheck
{
    /// <param name="knows">Whether a name of a kind exists; blocks are looked up in the story itself.</param>
    /// <returns>All faults at once.</returns>
    public static List<string> Find(IEnumerable<Flowchart> stories, Func<Reference, bool> knows)
    {
        var faults = new List<string>();
        foreach (var story in stories)
        {
            foreach (var block in story)
                foreach (var line in block.Lines)
                    foreach (var reference in line.Command.References)
                        if (reference.Kind == "block" ? story.Find(reference.Name) == null : !knows(reference))
                            faults.Add($"{story.Name}/{block.Name}, {line.Command.GetType().Name}: there is no {reference.Kind} '{reference.Name}'.");
            var called = story.SelectMany(block => block.Lines).Select(line => line.Command).OfType<Call>().Select(call => call.Block).ToHashSet();
            foreach (var block in story)
                if (!called.Contains(block.Name))      // what is only called is walked with its callers
                    foreach (string kept in Walk(block, new Held([]), []).SelectMany(held => held.Things).Distinct())
                        faults.Add($"{story.Name}/{block.Name}: a way through it takes '{kept}' and never gives it back.");
        }
        return faults;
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

    /// <summary>All that may be held when a block has ended, following every branch and the blocks it waits for.</summary>
    private static HashSet<Held> Walk(Block block, Held start, HashSet<Block> walking)
    {
        var ends = new HashSet<Held>();
        if (!walking.Add(block))
            return [start];      // a story that calls itself: the first round tells all
        var seen = new HashSet<(int, Held)>();
        var open = new Stack<(int Line, Held Held)>([(0, start)]);
        while (open.TryPop(out var point))
        {
            if (!seen.Add(point))
                continue;
            if (point.Line >= block.Lines.Count)
            {
                ends.Add(point.Held);
                continue;
            }
            var line = block.Lines[point.Line];
            if (line.Command is Branch and not Else)
                open.Push((line.Otherwise, point.Held));
            IEnumerable<Held> after = line.Command is Call { IsWaiting: true } call && block.Flowchart.Find(call.Block) is { } called
                ? Walk(called, point.Held, walking)
                : [point.Held.After(line.Command)];
            foreach (var held in after)
                open.Push((line.Next, held));
        }
        walking.Remove(block);
        return ends;
    }
}
