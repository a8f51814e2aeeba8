namespace Tavro.Engine.Flow;

/// <summary>A pause in game time.</summary>
public sealed class Pause(float seconds) : Command
{
    protected override IEnumerator<Wait> IEDo()
    {
        yield return Wait.Seconds(seconds);
    }
}

/// <summary>Runs another block of the same story, and by default waits for its end. A block that calls itself begins anew.</summary>
public sealed class Call(string block, bool waits = true) : Command
{
    public string Block => block;
    public bool IsWaiting => waits;
    public override IEnumerable<Reference> References => [new("block", block)];

    public override void Enter(Entry entry)
    {
        if (entry.Repeat(block))
            return;
        bool isFound = waits ? entry.Call(block) : Flowchart.Execute(block);
        if (!waits || !isFound)
            entry.Continue();
    }

    /// <summary>Stops the block that it waits for. Who calls himself has ended himself already.</summary>
    public override void Stop()
    {
        if (waits)
            Flowchart.Stop(block);
    }
}

public sealed class Broadcast(string message) : Command
{
    public override IEnumerable<Reference> Makes => [new("message", message)];
    protected override void Do() => GameLoop.Current.Messages.Send(message);
}

/// <summary>A message that was sent before is not remembered.</summary>
public class WaitForMessage(string awaited = "") : Command
{
    public string message { get; init; } = awaited;
    public override IEnumerable<Reference> Needs => [new("message", message)];
    public override void Enter(Entry entry) => GameLoop.Current.Messages.On(message).Once(Flowchart, entry.Continue);
}

public sealed class SetVariable(string name, Func<string> value) : Command
{
    protected override void Do() => Flowchart.Variables[name] = value();
}

/// <summary>Anything that is worth no command of its own.</summary>
public sealed class Act(Action action) : Command
{
    protected override void Do() => action();
}
