namespace Tavro.Engine.Flow;

/// <summary>
/// One line of a story. Most commands are done at once: they override <see cref="Do"/>. Those that take their time override
/// <see cref="IEDo"/>, and the story goes on when it ends. Only those that wait for somebody else's call override <see cref="Enter"/>.
/// </summary>
public abstract class Command : IStoryPart
{
    /// <summary>Names the line in text ids; unique in its flowchart.</summary>
    public int ItemId { get; internal set; }

    public Flowchart Flowchart { get; internal set; } = null!;

    /// <summary>What must exist for it to work: blocks, terms, objects, definitions. Checked when stories are loaded.</summary>
    public virtual IEnumerable<Reference> References => [];

    public virtual IEnumerable<Reference> Needs => [];
    public virtual IEnumerable<Reference> Makes => [];

    /// <summary>Something it takes from the players ("control") until a later line gives it back.</summary>
    public virtual string? Takes => null;
    public virtual string? Gives => null;

    /// <summary>The story has come to this line. It goes on when the entry is told to continue.</summary>
    public virtual void Enter(Entry entry)
    {
        if (IEDo() is { } steps)
        {
            entry.Run(steps);
            return;
        }
        Do();
        entry.Continue();
    }

    /// <summary>The story was stopped while it stood here.</summary>
    public virtual void Stop() { }

    protected virtual void Do() { }
    protected virtual IEnumerator<Wait>? IEDo() => null;

    public override string ToString() => $"{GetType().Name} ({Flowchart?.Name}, line {ItemId})";
}

/// <summary>A name that a command relies on.</summary>
public readonly record struct Reference(string Kind, string Name);

/// <summary>Something that tells the check of stories what it relies on: a command, or the condition of an event.</summary>
public interface IStoryPart
{
    IEnumerable<Reference> References { get; }

    /// <summary>What it asks about or waits for: it would never matter if nothing made that.</summary>
    IEnumerable<Reference> Needs { get; }

    /// <summary>What others may ask about: a switch that it sets, an errand that it begins.</summary>
    IEnumerable<Reference> Makes { get; }
}

/// <summary>
/// One visit of a story to a command. A call that comes late, into a block that was stopped or began anew meanwhile, belongs to an older
/// visit and does nothing.
/// </summary>
public readonly struct Entry
{
    private readonly Block _block;
    private readonly int _visit;

    internal Entry(Block block, int visit) => (_block, _visit) = (block, visit);

    public bool IsCurrent => _block.Visit == _visit;

    /// <summary>The line after this one, if there is any: a question is asked while it can still be read.</summary>
    public Command? Next => _block.Following;

    /// <summary>The next line follows, in this very step.</summary>
    public void Continue()
    {
        if (IsCurrent)
            _block.Continue();
    }

    /// <summary>Goes on when that block has ended. False when there is none of this name.</summary>
    internal bool Call(string block) => _block.Flowchart.Execute(block, Continue, _block);

    /// <summary>From the first line again. Whoever waits for the block goes on waiting.</summary>
    internal bool Repeat(string block) => IsCurrent && _block.Repeat(block);

    /// <summary>Goes on when the routine ends. Stopping the story ends it too.</summary>
    public void Run(IEnumerator<Wait> steps) => _block.Run(steps, this);
}
