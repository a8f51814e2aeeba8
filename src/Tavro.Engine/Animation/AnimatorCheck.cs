namespace Tavro.Engine.Animation;

/// <summary>Proves at load what would otherwise freeze a unit in the middle of a fight.</summary>
public static class AnimatorCheck
{
    /// <summary>What is wrong with the table itself. Unknown names already throw when it is first used.</summary>
    public static List<string> Table(AnimatorController table)
    {
        var graph = table.Graph;
        List<string> found = [];
        HashSet<int> reached = [0];
        for (int before = 0; before != reached.Count;)
        {
            before = reached.Count;
            reached.UnionWith(graph.FromAny.Select(r => r.To).Concat(reached.SelectMany(i => graph.Nodes[i].Ways).Select(r => r.To)).ToArray());
        }

        for (int i = 0; i < table.States.Length; i++)
        {
            var state = table.States[i];
            if (!reached.Contains(i))
                found.Add($"{state.Name}: no transition leads here.");
            if (FindWhereItStays(graph, i) is { } stuck)
                found.Add($"{state.Name}: never ends; with nothing more asked of the unit it stays in {table.States[stuck].Name}.");
            if (table.States[graph.Nodes[i].Head] is { IsFree: false, Hooks.Length: 0, EndedBy: null })
                found.Add($"{state.Name}: no hook hears its end, so the unit would stay busy. Add one, or say in EndedBy who frees it.");
        }
        return found;
    }

    /// <summary>What a unit's clips lack. An action without its event plays, ends and has done nothing.</summary>
    public static List<string> Clips(AnimatorController table, ClipSet clips, IReadOnlySet<string> knownEvents)
    {
        var all = clips.Over(table.Clips);
        List<string> found = [];
        foreach (var (slot, clip) in all)
            found.AddRange(clip.Events.Where(e => !knownEvents.Contains(e.Name)).Select(e => $"{slot}: nobody knows the event {e.Name}."));
        foreach (var state in table.States)
            foreach (string slot in SlotsOf(state, all))
                if (!all.TryGetValue(slot, out var clip))
                    found.Add($"{slot}: no clip; {state.Name} makes do with half a second of nothing.");
                else
                    found.AddRange(state.Needs.Where(need => !need.Split('|').Any(name => clip.Events.Any(e => e.Name == name)))
                    .Select(need => $"{slot}: {state.Name} has no effect without the event {need.Replace("|", " or ")}."));
        return found;
    }

    /// <summary>Follows a state with every parameter off, as the game leaves them behind. Null: it comes to rest.</summary>
    private static int? FindWhereItStays(Graph graph, int state)
    {
        var calm = new float[graph.Start.Length];
        for (int steps = 0; state != 0; steps++)
        {
            if (steps > graph.Nodes.Length || Array.Find(graph.Nodes[state].Ways, r => r.Holds(calm)) is not { } way || way.To == state)
                return state;
            state = way.To;
        }
        return null;
    }

    private static IEnumerable<string> SlotsOf(State state, ClipSet all) => state.Blend.Length > 0 ? state.Blend
        : state.Number == null ? [state.Slot] : Enumerable.Range(1, 15).Select(i => state.Slot + i).Where((slot, i) => i == 0 || all.ContainsKey(slot));
}
