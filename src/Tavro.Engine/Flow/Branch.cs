using System.Collections;

namespace Tavro.Engine.Flow;

/// <summary>A branch that goes on a chain instead of beginning one.</summary>
public interface IElse;

/// <summary>
/// Lines that are only passed when a condition holds. An <see cref="ElseIf"/> or <see cref="Else"/> right after one belongs to it:
/// of such a chain at most one branch is taken.
/// </summary>
public abstract class Branch : Command, IEnumerable<Command>
{
    internal List<Command> Body { get; } = [];

    internal bool IsElse => this is IElse;

    /// <summary>Whether what it needs is there. If not, it is said in the log and the lines are passed over.</summary>
    protected virtual bool HasNeededProperties => true;

    protected abstract bool Holds { get; }

    public void Add(Command command) => Body.Add(command);

    internal bool Test()
    {
        if (HasNeededProperties)
            return Holds;
        Log.Warn($"{this} lacks what it asks about.");
        return false;
    }

    IEnumerator<Command> IEnumerable<Command>.GetEnumerator() => Body.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => Body.GetEnumerator();
}

public sealed class If(Func<bool> condition) : Branch
{
    protected override bool Holds => condition();
}

/// <summary>
/// Whatever can be asked at the beginning of a chain can be asked later in it: <c>new ElseIf(new HasBread()) { … }</c>. The lines are its own.
/// </summary>
public sealed class ElseIf(Branch asked) : Branch, IElse
{
    public ElseIf(Func<bool> condition) : this(new If(condition)) { }

    internal Branch Asked => asked;

    public override IEnumerable<Reference> References => asked.References;
    public override IEnumerable<Reference> Needs => asked.Needs;
    protected override bool Holds => asked.Test();
}

public sealed class Else : Branch, IElse
{
    protected override bool Holds => true;
}
