namespace Tavro.Engine.Flow;

/// <summary>A named sequence of a story. Several may run at once.</summary>
public sealed class Block
{
    /// <summary>A line with where it leads: to the next one, or, for a branch that is not taken, past its body.</summary>
    internal sealed record Line(Command Command)
    {
        public int Next { get; set; }
        public int Otherwise { get; set; }
    }

    private readonly Routine _routine = new();
    private Action? _done;
    private Block? _caller;
    private int _at, _goTo;
    private bool _isStepping;

    internal Block(Flowchart flowchart, string name, IReadOnlyList<Command> commands)
    {
        (Flowchart, Name) = (flowchart, name);
        Lay(commands);
    }

    public string Name { get; }
    public Flowchart Flowchart { get; }
    public bool IsRunning { get; private set; }

    internal List<Line> Lines { get; } = [];

    /// <summary>All of them, also those that stand under a condition.</summary>
    public IEnumerable<Command> Commands => Lines.Select(static line => line.Command);

    /// <summary>Counts the commands entered; an entry with an older number is over.</summary>
    internal int Visit { get; private set; }

    /// <summary>Puts nested lines one after the other, each knowing where the story goes from there.</summary>
    private void Lay(IReadOnlyList<Command> commands)
    {
        int first = Lines.Count;
        foreach (var command in commands)
        {
            var line = new Line(command) { Next = Lines.Count + 1 };
            Lines.Add(line);
            if (command is Branch branch)
                Lay(branch.Body);
            line.Otherwise = Lines.Count;
        }

        int at = first;
        for (int i = 0; i < commands.Count; i++)
        {
            int end = Lines[at].Otherwise;
            if (commands[i] is Branch)
            {
                int chainEnd = EndOfChain(commands, i, end);
                LeadOut(at + 1, end, chainEnd);
                if (Lines[at].Next == end)      // it has no body
                    Lines[at].Next = chainEnd;
            }
            at = end;
        }
    }

    private static int Count(IReadOnlyList<Command> commands) => commands.Sum(command => 1 + (command is Branch branch ? Count(branch.Body) : 0));

    private static int EndOfChain(IReadOnlyList<Command> commands, int index, int at)
    {
        while (++index < commands.Count && commands[index] is Branch { IsElse: true } more)
            at += 1 + Count(more.Body);
        return at;
    }

    /// <summary>Whoever comes out of a branch passes over the rest of its chain.</summary>
    private void LeadOut(int first, int end, int chainEnd)
    {
        for (int i = first; i < end; i++)
        {
            if (Lines[i].Next == end)
                Lines[i].Next = chainEnd;
            if (Lines[i].Otherwise == end)
                Lines[i].Otherwise = chainEnd;
        }
    }

    /// <param name="caller">The one that waits for it.</param>
    internal void Start(Action? done, Block? caller = null)
    {
        Stop();
        IsRunning = true;
        _done = done;
        _caller = caller;
        GoTo(0);
    }

    internal void Stop()
    {
        if (!IsRunning)
            return;
        IsRunning = false;
        Visit++;
        _done = null;
        _routine.Stop();
        Lines[_at].Command.Stop();
    }

    internal void Continue() => GoTo(Lines[_at].Next);

    /// <summary>What comes next: past conditions, in a block that is called, or behind the call of this one.</summary>
    internal Command? Following => FindFrom(Lines[_at].Next) ?? _caller?.Following;

    private Command? FindFrom(int at)
    {
        while (at < Lines.Count)
        {
            var line = Lines[at];
            if (line.Command is not Branch branch)
                return line.Command is Call { IsWaiting: true } call ? Flowchart.Find(call.Block)?.FindFrom(0) : line.Command;
            at = branch.Test() ? line.Next : line.Otherwise;
        }
        return null;
    }

    /// <summary>False for the name of another block. A story that goes in circles takes at least a step for each round.</summary>
    internal bool Repeat(string block)
    {
        if (block != Name)
            return false;
        _routine.Start(IERepeat(), Flowchart);
        return true;
    }

    private IEnumerator<Wait> IERepeat()
    {
        yield return Wait.Frame;
        GoTo(0);
    }

    internal void Run(IEnumerator<Wait> steps, Entry entry) => _routine.Start(IERun(steps, entry), Flowchart);

    private static IEnumerator<Wait> IERun(IEnumerator<Wait> steps, Entry entry)
    {
        yield return Wait.For(steps);
        entry.Continue();
    }

    /// <summary>Commands that continue at once come back here while the loop still runs: a long block must not pile up calls.</summary>
    private void GoTo(int line)
    {
        _goTo = line;
        Visit++;
        if (_isStepping)
            return;
        _isStepping = true;
        try
        {
            for (int visit = -1; IsRunning && visit != Visit;)
            {
                visit = Visit;
                Step();
            }
        }
        finally
        {
            _isStepping = false;
        }
    }

    private void Step()
    {
        if (_goTo >= Lines.Count)
        {
            IsRunning = false;
            var done = _done;
            _done = null;
            done?.Invoke();
            return;
        }
        _at = _goTo;
        var line = Lines[_at];
        try
        {
            if (line.Command is not Branch branch)
                line.Command.Enter(new Entry(this, Visit));
            else
            {
                _goTo = branch.Test() ? line.Next : line.Otherwise;
                Visit++;
            }
        }
        catch (Exception error) when (GameLoop.Survives(error, line.Command))
        {
            // A broken line must not hold the players in a scene for ever.
            Continue();
        }
    }
}
